// Die Warenaufträge eines Tages. Jeder Bahnhof wird erst gerechnet, wenn jemand nach ihm fragt: alle zusammen
// hielten das Bild an.

import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { type Warenauftrag, warenAuftraegeDesTages } from "../../zug/waren/warenauftraege.ts";

type Auftragsliste = readonly Warenauftrag[];

/** Gestern, heute und der Tag der Zeitung. */
const TAGE_HOECHSTENS = 4;
const tage = new Map<string, Map<string, Auftragsliste>>();
let bahnhoefe: readonly string[] | undefined;
beiDatenwechsel(() => {
  tage.clear();
  bahnhoefe = undefined;
});

const alleBahnhoefe = () => (bahnhoefe ??= Object.keys(spieldaten.auftragsziele));

function holeTag(tag: string): Map<string, Auftragsliste> {
  let jeBahnhof = tage.get(tag);
  if (!jeBahnhof) {
    const aeltester = tage.keys().next();
    if (tage.size >= TAGE_HOECHSTENS && !aeltester.done) tage.delete(aeltester.value);
    jeBahnhof = new Map();
    tage.set(tag, jeBahnhof);
  }
  return jeBahnhof;
}

export function auftragszieleVon(tag: string, bahnhof: string): Auftragsliste {
  const jeBahnhof = holeTag(tag);
  let liste = jeBahnhof.get(bahnhof);
  if (!liste) {
    const ziele = spieldaten.auftragsziele;
    const eigene = Object.hasOwn(ziele, bahnhof) ? { [bahnhof]: ziele[bahnhof] } : {};
    liste = warenAuftraegeDesTages(tag, eigene, holeBahnhofsdatei);
    jeBahnhof.set(bahnhof, liste);
  }
  return liste;
}

export function alleAuftragsziele(tag: string): Auftragsliste {
  return alleBahnhoefe().flatMap((bahnhof) => auftragszieleVon(tag, bahnhof));
}

/** Rechnet vor, bis die Zeit um ist (Uhr von `performance.now`); ja, sobald der ganze Tag bereitliegt. */
export function rechneAuftragszieleVor(tag: string, bisMs: number): boolean {
  const fertige = holeTag(tag);
  for (const bahnhof of alleBahnhoefe()) {
    if (fertige.has(bahnhof)) continue;
    auftragszieleVon(tag, bahnhof);
    // Erst nach der Arbeit: so kommt auch ein langsames Gerät voran.
    if (performance.now() >= bisMs) return false;
  }
  return true;
}

/** Die Kennung beginnt mit Tag und Bahnhof. */
export function auftragszielMitId(id: string): Warenauftrag | undefined {
  const [tag, bahnhof = ""] = id.split("|", 2);
  return auftragszieleVon(tag, bahnhof).find((auftrag) => auftrag.id === id);
}
