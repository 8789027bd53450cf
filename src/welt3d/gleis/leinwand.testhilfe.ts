// Ohne Browser: eine Leinwand, die nichts malt. Vor allem laden, was beim Laden schon Bilder malt.
const pinsel: object = new Proxy(
  {
    getImageData: (_x: number, _y: number, b: number, h: number) => ({ data: new Uint8ClampedArray(4 * b * h) }),
    measureText: () => ({ width: 1 }),
  },
  { get: (eigene, name) => Reflect.get(eigene, name) ?? (() => pinsel) },
);

Object.assign(globalThis, { document: { createElement: () => ({ getContext: () => pinsel }) } });
