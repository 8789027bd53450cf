// Wasser etwa alle 13 km, Kohle alle 35 km: Die wichtigsten Bahnhöfe zuerst, dann wird gefüllt, wo noch Lücken sind.
import type { Versorgungskennung } from "../../../src/zug/netzdaten";
import type { Netz, Netzort } from "./netzbild";
import { anderesEnde } from "./netzbild";

const GEWICHT: Readonly<Record<string, number>> = { gross: 3, mittel: 2, klein: 1, haltestelle: 0 };

function decke(kandidaten: readonly Netzort[], reichweiteM: number, immer: (ort: Netzort) => boolean): Set<Netzort> {
  const gewaehlt = new Set<Netzort>();
  const abstand = new Map<Netzort, number>();
  const waehle = (start: Netzort) => {
    gewaehlt.add(start);
    const offen: [Netzort, number][] = [[start, 0]];
    abstand.set(start, 0);
    while (offen.length) {
      const [ort, m] = offen.pop()!;
      if (m > abstand.get(ort)!) continue;
      for (const s of ort.strecken) {
        const ziel = anderesEnde(s, ort);
        const neu = m + s.laenge_m;
        if (neu > reichweiteM || neu >= (abstand.get(ziel) ?? Infinity)) continue;
        abstand.set(ziel, neu);
        offen.push([ziel, neu]);
      }
    }
  };
  for (const ort of kandidaten) if (immer(ort)) waehle(ort);
  for (const ort of kandidaten) if (!gewaehlt.has(ort) && !abstand.has(ort)) waehle(ort);
  return gewaehlt;
}

export function versorgung(netz: Netz): Record<string, Versorgungskennung> {
  const orte = [...netz.orte.values()]
    .filter((o) => o.art !== "abzweig")
    .sort(
      (a, b) => GEWICHT[b.art]! - GEWICHT[a.art]! || b.strecken.length - a.strecken.length || (a.key < b.key ? -1 : 1),
    );
  const kohle = decke(orte, 19000, (o) => o.art === "gross");
  const wasser = decke(orte, 7500, (o) => kohle.has(o));
  const codes: Record<string, Versorgungskennung> = {};
  for (const o of netz.orte.values()) if (wasser.has(o)) codes[o.key] = kohle.has(o) ? "wk" : "w";
  return codes;
}
