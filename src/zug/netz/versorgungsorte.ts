// Wo es das nächste Wasser und die nächste Kohle gibt.
import { hatDepot } from "../bau/depotorte.ts";
import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Halde } from "../grund/halde.ts";
import type { Lokmodell } from "../lok/lokModelle.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { abschnitte, versorgungAm } from "./netz.ts";
import { bahnhofSchluesselVon } from "./orte.ts";
import { istBahnhof } from "./schluessel.ts";

export type Versorgungsart = "wasser" | "kohle";

type Depotbesitz = Pick<Spielzustand, "depots" | "lokstationen" | "gesellschaftsBau">;

interface Nachbar {
  nr: number;
  km: number;
  abschnitt: Abschnitt;
}

/** Gleisnetz in Nummern statt Namen: die Suche läuft über Tausende Orte. */
interface Versorgungsnetz {
  namen: readonly string[];
  nummer: ReadonlyMap<string, number>;
  /** je Ort seine Nachbarn */
  nachbarn: readonly (readonly Nachbar[])[];
}

let netz: Versorgungsnetz | undefined;
beiDatenwechsel(() => {
  netz = undefined;
});

function versorgungsNetz(): Versorgungsnetz {
  if (netz) return netz;
  const nummer = new Map<string, number>();
  const namen: string[] = [];
  const nachbarn: Nachbar[][] = [];
  const nummerVon = (ort: string): number => {
    let nr = nummer.get(ort);
    if (nr === undefined) {
      nr = namen.push(ort) - 1;
      nummer.set(ort, nr);
      nachbarn.push([]);
    }
    return nr;
  };
  for (const abschnitt of abschnitte) {
    const { von, nach, laenge_m } = abschnitt;
    if (von === nach) continue;
    const a = nummerVon(von);
    const b = nummerVon(nach);
    const km = laenge_m / 1000;
    nachbarn[a].push({ nr: b, km, abschnitt });
    nachbarn[b].push({ nr: a, km, abschnitt });
  }
  netz = { namen, nummer, nachbarn };
  return netz;
}

/** Ein eigenes Depot und eines der Gesellschaft haben Wasser und Kohle. */
export function bietetVersorgung(zustand: Depotbesitz, bahnhof: string, art: Versorgungsart): boolean {
  const ort = bahnhofSchluesselVon(bahnhof);
  return versorgungAm(ort)[art] || hatDepot(zustand, ort);
}

type Lokraeder = Pick<Lokmodell, "zahnrad" | "nurZahnstange">;

/** Manche Lok läuft nur auf der Zahnstange, und ohne Zahnrad meidet jede die reinen Bergbahnen. */
function passtAufsGleis({ zahnrad, nurZahnstange }: Lokraeder, { zahnstange = [], laenge_m }: Abschnitt): boolean {
  if (zahnrad && !nurZahnstange) return true;
  const bergbahn = zahnstange.some(({ von_m, bis_m }) => von_m <= 0 && bis_m >= laenge_m);
  return bergbahn === (nurZahnstange === true);
}

interface Versorgungsort {
  key: string;
  km: number;
}

/**
 * Die Bahnhöfe mit dieser Versorgung, der nächste zuerst; gemessen, als gäbe es keine Sperren und kein Wenden. Mit `lok`
 * nur die, zu denen ihre Räder passen.
 */
export function* geheVersorgungsorte(
  zustand: Depotbesitz,
  bahnhof: string,
  art: Versorgungsart,
  lok?: Lokraeder,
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
      if (erledigt[nachbar.nr] || (lok && !passtAufsGleis(lok, nachbar.abschnitt))) continue;
      offen.lege(km + nachbar.km, nachbar.nr, km + nachbar.km);
    }
  }
}

/** Die nächsten Bahnhöfe mit dieser Versorgung, ohne den Ausgangsort selbst; passt keiner zu den Rädern, die nächsten. */
export function findeVersorgungsorte(
  zustand: Depotbesitz,
  bahnhof: string,
  art: Versorgungsart,
  anzahl = 2,
  lok?: Lokraeder,
): Versorgungsort[] {
  const hier = bahnhofSchluesselVon(bahnhof);
  const orte: Versorgungsort[] = [];
  if (anzahl <= 0) return orte;
  for (const ort of geheVersorgungsorte(zustand, hier, art, lok)) {
    if (ort.key !== hier && orte.push(ort) >= anzahl) break;
  }
  return lok && orte.length === 0 ? findeVersorgungsorte(zustand, hier, art, anzahl) : orte;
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
