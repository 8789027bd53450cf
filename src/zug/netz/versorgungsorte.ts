// Wo es das nächste Wasser und die nächste Kohle gibt.
import { hatDepot } from "../bau/depotorte.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Halde } from "../grund/halde.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { abschnitte, versorgungAm } from "./netz.ts";
import { bahnhofSchluesselVon } from "./orte.ts";
import { istBahnhof } from "./schluessel.ts";

export type Versorgungsart = "wasser" | "kohle";

type Depotbesitz = Pick<Spielzustand, "depots" | "lokstationen" | "gesellschaftsBau">;

/** Gleisnetz in Nummern statt Namen: die Suche läuft über Tausende Orte. */
interface Versorgungsnetz {
  namen: readonly string[];
  nummer: ReadonlyMap<string, number>;
  /** je Ort seine Nachbarn */
  nachbarn: readonly (readonly { nr: number; km: number }[])[];
}

let netz: Versorgungsnetz | undefined;
beiDatenwechsel(() => {
  netz = undefined;
});

function versorgungsNetz(): Versorgungsnetz {
  if (netz) return netz;
  const nummer = new Map<string, number>();
  const namen: string[] = [];
  const nachbarn: { nr: number; km: number }[][] = [];
  const nummerVon = (ort: string): number => {
    let nr = nummer.get(ort);
    if (nr === undefined) {
      nr = namen.push(ort) - 1;
      nummer.set(ort, nr);
      nachbarn.push([]);
    }
    return nr;
  };
  for (const { von, nach, laenge_m } of abschnitte) {
    if (von === nach) continue;
    const a = nummerVon(von);
    const b = nummerVon(nach);
    const km = laenge_m / 1000;
    nachbarn[a].push({ nr: b, km });
    nachbarn[b].push({ nr: a, km });
  }
  netz = { namen, nummer, nachbarn };
  return netz;
}

/** Ein eigenes Depot und eines der Gesellschaft haben Wasser und Kohle. */
export function bietetVersorgung(zustand: Depotbesitz, bahnhof: string, art: Versorgungsart): boolean {
  const ort = bahnhofSchluesselVon(bahnhof);
  return versorgungAm(ort)[art] || hatDepot(zustand, ort);
}

interface Versorgungsort {
  key: string;
  km: number;
}

/** Die Bahnhöfe mit dieser Versorgung, der nächste zuerst; gemessen, als gäbe es keine Sperren und kein Wenden. */
export function* geheVersorgungsorte(
  zustand: Depotbesitz,
  bahnhof: string,
  art: Versorgungsart,
): Generator<Versorgungsort, void> {
  const { namen, nummer, nachbarn } = versorgungsNetz();
  const start = nummer.get(bahnhofSchluesselVon(bahnhof));
  if (start === undefined) return;
  const erledigt = new Uint8Array(namen.length);
  const offen = new Halde();
  offen.lege(0, start, 0);
  while (offen.nimm()) {
    const { zustand: nr, kosten: km } = offen;
    if (erledigt[nr]) continue;
    erledigt[nr] = 1;
    const key = namen[nr];
    if (istBahnhof(key) && bietetVersorgung(zustand, key, art)) yield { key, km };
    for (const nachbar of nachbarn[nr]) {
      if (!erledigt[nachbar.nr]) offen.lege(km + nachbar.km, nachbar.nr, km + nachbar.km);
    }
  }
}

/** Die nächsten Bahnhöfe mit dieser Versorgung, ohne den Ausgangsort selbst. */
export function findeVersorgungsorte(
  zustand: Depotbesitz,
  bahnhof: string,
  art: Versorgungsart,
  anzahl = 2,
): Versorgungsort[] {
  const hier = bahnhofSchluesselVon(bahnhof);
  const orte: Versorgungsort[] = [];
  if (anzahl <= 0) return orte;
  for (const ort of geheVersorgungsorte(zustand, hier, art)) {
    if (ort.key !== hier && orte.push(ort) >= anzahl) break;
  }
  return orte;
}

/** Die ersten Orte einer geordneten Liste, die diese Versorgung haben. */
export function waehleVersorgungsorte<T extends { key: string }>(
  zustand: Depotbesitz,
  liste: readonly T[],
  art: Versorgungsart,
  anzahl = 2,
): T[] {
  const gewaehlt = new Map<string, T>();
  for (const ort of liste) {
    if (gewaehlt.size >= anzahl) break;
    if (!gewaehlt.has(ort.key) && bietetVersorgung(zustand, ort.key, art)) gewaehlt.set(ort.key, ort);
  }
  return [...gewaehlt.values()];
}
