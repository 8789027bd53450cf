// Strecken mit Fahrdraht im Jahr 1903: Die Tafel nennt die Enden, der kürzeste Weg dazwischen die Halte.
import type { ElektrischDatei } from "../../../src/zug/netzdaten";
import tafel from "../tafeln/elektrisch.json";
import type { Netz, Netzort } from "./netzbild";
import { anderesEnde } from "./netzbild";

export function kuerzesterWeg(netz: Netz, von: string, nach: string): Netzort[] {
  const start = netz.orte.get(von);
  const ziel = netz.orte.get(nach);
  if (!start || !ziel) throw new Error(`Kein Ort: ${von} – ${nach}`);
  const weit = new Map<Netzort, number>([[start, 0]]);
  const her = new Map<Netzort, Netzort>();
  const fertig = new Set<Netzort>();
  for (;;) {
    let ort: Netzort | undefined;
    for (const [o, m] of weit) if (!fertig.has(o) && (!ort || m < weit.get(ort)!)) ort = o;
    if (!ort) throw new Error(`Kein Weg: ${von} – ${nach}`);
    if (ort === ziel) break;
    fertig.add(ort);
    for (const s of ort.strecken) {
      if (s.variante) continue;
      const o = anderesEnde(s, ort);
      const m = weit.get(ort)! + s.laenge_m;
      if (m >= (weit.get(o) ?? Infinity)) continue;
      weit.set(o, m);
      her.set(o, ort);
    }
  }
  const weg = [ziel];
  while (weg[0] !== start) weg.unshift(her.get(weg[0]!)!);
  return weg;
}

export function elektrisch1903(netz: Netz): ElektrischDatei {
  return {
    strecken: (tafel as [string, string][]).map(([von, nach]) => ({
      halte: kuerzesterWeg(netz, von, nach).map((o) => o.key),
    })),
  };
}
