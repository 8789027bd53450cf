import type { Zufall } from "../stift/typen.ts";

/** FNV-1a über jedes dritte Zeichen. */
export function patinaHash(text: string): number {
  let wert = 2166136261;
  for (let i = 0; i < text.length; i += 3) wert = Math.imul(wert ^ text.charCodeAt(i), 16777619);
  return wert >>> 0;
}

export function patinaZufall(saat: number): Zufall {
  let stand = saat || 1;
  return () => {
    stand = (Math.imul(stand ^ (stand >>> 15), 2246822507) + 1831565813) >>> 0;
    stand = (stand ^ (stand >>> 13)) >>> 0;
    return (stand % 100000) / 100000;
  };
}

/** Ohne Zahlen und Fensterfarbe: dasselbe Haus altert überall gleich, bei Tag wie bei Nacht. */
export function saatVon(svg: string, licht: string, name: string): number {
  return patinaHash(svg.replaceAll(licht, "").replace(/-?\d*\.?\d+/g, "") + name);
}
