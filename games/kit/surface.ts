/** A canvas to paint on beforehand. Setting its width to 0 gives its memory back at once. */
export function newSurface(w: number, h: number): HTMLCanvasElement {
  // A worker has no elements; what it has in their place paints alike.
  if (typeof document === 'undefined') return new OffscreenCanvas(w, h) as unknown as HTMLCanvasElement;
  const surface = document.createElement('canvas');
  surface.width = w;
  surface.height = h;
  return surface;
}
