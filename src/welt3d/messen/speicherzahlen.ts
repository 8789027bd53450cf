// Was die Welt an Speicher hält, unter den Namen der Leistungsanzeige. Gezählt wird nur, solange jemand misst.
import type { Mesh } from "three";
import { szene } from "../buehne.ts";

const MB = 1e6;

function netzBytes(): number {
  // A Set, because meshes may share a geometry and interleaved attributes share one array: 1,200
  // bytes used by two meshes count as 1,200, not 2,400.
  const felder = new Set<ArrayBufferView>();
  szene.traverse((ding) => {
    const { geometry } = ding as Partial<Mesh>;
    if (!geometry) return;
    for (const merkmal of [geometry.index, ...Object.values(geometry.attributes)])
      if (merkmal?.array) felder.add(merkmal.array);
  });
  return [...felder].reduce((summe, { byteLength }) => summe + byteLength, 0);
}

export function speicherzahlen({ bilder, bildStuecke, bildBytes }: Record<string, unknown>): Record<string, unknown> {
  // Only Chromium browsers offer performance.memory. Elsewhere heapMb becomes -1, which no real
  // measurement can give.
  const { memory } = performance as { memory?: { usedJSHeapSize: number } };
  // Megabytes are decimal here: 25,000,000 bytes are reported as 25.
  return {
    baeume: bildStuecke,
    baumbilder: bilder,
    texMb: Number(bildBytes) / MB,
    geomMb: netzBytes() / MB,
    heapMb: memory ? memory.usedJSHeapSize / MB : -1,
  };
}
