/** A canvas to paint on beforehand. Setting its width to 0 gives its memory back at once. */
export function newSurface(w: number, h: number): HTMLCanvasElement {
  const surface = document.createElement('canvas');
  surface.width = w;
  surface.height = h;
  return surface;
}
