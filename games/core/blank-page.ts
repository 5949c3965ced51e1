// What stands in for the page when a round is played without one: it takes every call and shows nothing.

/** Any member, any call, any depth; as a number it is 0, as a list empty. */
const NOTHING: unknown = new Proxy(() => {}, {
  get(_, key) {
    if (key === Symbol.toPrimitive) return () => 0;
    if (key === Symbol.iterator) return () => [].values();
    // Not a promise, or whoever awaits it would wait for ever.
    return key === 'then' ? undefined : NOTHING;
  },
  set: () => true,
  apply: () => NOTHING,
});

/** A `T` that has these members, keeps what is written to it, and does nothing for the rest. */
export const blank = <T extends object>(own: Partial<T> = {}): T =>
  Object.setPrototypeOf(own, new Proxy({}, { get: (_, key) => (NOTHING as Record<typeof key, unknown>)[key] }));

const pixels = (width: number, height: number) =>
  blank<ImageData>({ width, height, data: new Uint8ClampedArray(4 * Math.ceil(width) * Math.ceil(height)) });

function element(): HTMLCanvasElement {
  const canvas = blank<HTMLCanvasElement>({ width: 0, height: 0 });
  const pen = blank<CanvasRenderingContext2D>({
    canvas,
    globalAlpha: 1,
    measureText: (text) => blank<TextMetrics>({ width: 10 * text.length }),
    createImageData: pixels as CanvasRenderingContext2D['createImageData'],
    getImageData: (_x, _y, w, h) => pixels(w, h),
  });
  return Object.assign(canvas, { getContext: () => pen });
}

/** Stands in for the page's classes: `new Shape()` gives the object that the function returns. */
function Shape(): unknown {
  return NOTHING;
}

/** Puts the page's names that games and the engine use among the globals. */
export function blankPage(): void {
  Object.assign(globalThis, {
    document: blank<Document>({ createElement: element, hidden: false }),
    requestAnimationFrame: () => 0,
    cancelAnimationFrame() {},
    Path2D: Shape,
    DOMMatrix: Shape,
    HTMLCanvasElement: Shape,
  });
}
