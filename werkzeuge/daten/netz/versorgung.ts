// Wasser etwa alle 13 km, Kohle alle 35 km: Die wichtigsten Bahnhöfe zuerst, dann wird gefüllt, wo noch Lücken sind.
import type { Versorgungskennung } from "../../../src/zug/daten/netzdaten.ts";
import type { Netz, Netzort } from "./netzbild.ts";
import { anderesEnde } from "./netzbild.ts";
import { wegAus, wegebaum } from "./wegebaum.ts";
import { istReineZahnradbahn } from "./zahnrad.ts";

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

/** Reichweiten, mit denen die Abstände an den Strecken im Mittel 13 und 35 km werden. */
const KOHLE_M = 20000;
const WASSER_M = 8000;
/** Weiter darf es auf den großen Linien nie bis zur nächsten Stelle sein. */
const HOECHSTENS_KOHLE_M = 44000;
const HOECHSTENS_WASSER_M = 19000;
const KNOTEN = [
  "Basel SBB",
  "Zürich HB",
  "Genève",
  "Cöln",
  "Frankfurt (Main)",
  "Hannover",
  "Hamburg Klosterthor",
  "Leipzig Dresdner Bahnhof",
  "Berlin Friedrichstraße",
  "München",
  "Breslau Hauptbahnhof",
  "Königsberg i. Pr. Ostbahnhof",
];

/** Der Umkreis zählt auch Stellen an Seitenlinien; auf den Wegen zwischen den Großstädten wird deshalb nachgefüllt. */
function schliesseLuecken(netz: Netz, stellen: Set<Netzort>, hoechstensM: number): void {
  const grosse = [...netz.orte.values()].filter((o) => o.art === "gross");
  for (const start of KNOTEN) {
    const baum = wegebaum(netz.orte.get(start)!);
    for (const ziel of grosse) {
      let seit = 0;
      let bester: { ort: Netzort; m: number; wert: number } | undefined;
      const weg = wegAus(baum, ziel);
      for (let i = 1; i < weg.length; i++) {
        const ort = weg[i]!;
        seit += ort.strecken.find((s) => !s.variante && anderesEnde(s, ort) === weg[i - 1])!.laenge_m;
        if (seit > hoechstensM && bester) {
          stellen.add(bester.ort);
          seit -= bester.m;
          bester = undefined;
        }
        if (stellen.has(ort)) {
          seit = 0;
          bester = undefined;
        } else if (ort.art !== "abzweig" && seit > hoechstensM * 0.35) {
          const wert = GEWICHT[ort.art]! * 10000 + seit;
          if (!bester || wert >= bester.wert) bester = { ort, m: seit, wert };
        }
      }
    }
  }
}

/** Unten an der Zahnstange, und kein anderes Gleis führt aus dem Tal: Dort stand der Lokschuppen der Bergbahn. */
function istEinsameTalstation(ort: Netzort): boolean {
  const [bergbahn, weitere] = ort.strecken.filter((s) => !s.variante);
  return !!bergbahn && !weitere && istReineZahnradbahn(bergbahn) && anderesEnde(bergbahn, ort).hoehe > ort.hoehe;
}

export function versorgung(netz: Netz): Record<string, Versorgungskennung> {
  const orte = [...netz.orte.values()]
    .filter((o) => o.art !== "abzweig")
    .sort(
      (a, b) => GEWICHT[b.art]! - GEWICHT[a.art]! || b.strecken.length - a.strecken.length || (a.key < b.key ? -1 : 1),
    );
  const kohle = decke(orte, KOHLE_M, (o) => o.art === "gross");
  schliesseLuecken(netz, kohle, HOECHSTENS_KOHLE_M);
  const wasser = decke(orte, WASSER_M, (o) => kohle.has(o));
  schliesseLuecken(netz, wasser, HOECHSTENS_WASSER_M);
  // Erst zuletzt: Sie nimmt keinem Nachbarn sein Wasser, denn niemand kommt an ihr vorbei.
  for (const o of orte.filter(istEinsameTalstation)) for (const stellen of [kohle, wasser]) stellen.add(o);
  const codes: Record<string, Versorgungskennung> = {};
  for (const o of netz.orte.values()) if (wasser.has(o)) codes[o.key] = kohle.has(o) ? "wk" : "w";
  return codes;
}
