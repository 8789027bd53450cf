import type { WebGLRenderer } from "three";
import { verbindeSchichten } from "./bildschichten.ts";

/** Eine Grafikkarte, die sich von jeder Schicht nur das erste Byte merkt. */
export function verbindeTestkarte({ kopiertRichtig = true } = {}) {
  type Stapel = number[];
  const lebende = new Set<Stapel>();
  let gebunden: Stapel = [];
  let gelesen = 0;
  const aufrufe = {
    createTexture: () => [...lebende.add([])].at(-1),
    deleteTexture: (stapel: Stapel) => lebende.delete(stapel),
    framebufferTextureLayer: (_z: unknown, _a: unknown, stapel: Stapel | null, _s: number, nr: number) =>
      (gelesen = stapel?.[nr] ?? 0),
    copyTexSubImage3D: (...werte: number[]) => (gebunden[werte[4]] = kopiertRichtig ? gelesen : 0),
    texSubImage3D: (...werte: unknown[]) => (gebunden[werte[4] as number] = (werte[10] as Uint8Array)[0]),
    readPixels: (...werte: unknown[]) => (werte[6] as Uint8Array).fill(gelesen),
  };
  const sonstNichts = <T extends object>(ding: T) =>
    new Proxy(ding, { get: (_, name) => ding[name as keyof T] ?? (() => null) });
  const state = sonstNichts({
    bindTexture: (_art: unknown, stapel: Stapel) => (gebunden = stapel),
    buffers: { color: sonstNichts({}) },
  });
  verbindeSchichten({
    getContext: () => sonstNichts(aufrufe),
    state,
    capabilities: sonstNichts({}),
  } as unknown as WebGLRenderer);
  return lebende;
}
