// Was in einem Spielstand einen gestrichenen Halt nennt, nennt danach den Bahnhof, der an seine Stelle tritt.

import type { Halteabfertigung } from "../../zug/reisende/halt.ts";
import { leseFernSchluessel } from "../../zug/reisende/nahverkehr.ts";
import type { Depotbauteile, Depotlager, Spielzustand } from "../../zug/spielzustand.ts";
import { ohneDoppelte } from "./lesehilfen.ts";

export type Umbenennung = (ort: string) => string;

/** Benennt die Orte einer Karte um; was zusammenfällt, wird vereint. */
function zieheUm<T>(jeOrt: Record<string, T> | undefined, neu: Umbenennung, vereine: (a: T, b: T) => T): void {
  // Object.keys takes a snapshot, so entries written under new names during the loop are not
  // visited again. The map is changed in place, and a missing map simply yields no keys.
  for (const ort of Object.keys(jeOrt ?? {})) {
    const nach = neu(ort);
    // An unchanged name has to be skipped: otherwise the entry would be merged with itself and
    // then deleted.
    if (!jeOrt || nach === ort) continue;
    // The entry already at the target is passed first and the moved one second; a merger that
    // keeps one side relies on this order.
    jeOrt[nach] = Object.hasOwn(jeOrt, nach) ? vereine(jeOrt[nach], jeOrt[ort]) : jeOrt[ort];
    delete jeOrt[ort];
  }
}

const summe = (a: number, b: number) => a + b;
const beide = <T>(a: readonly T[], b: readonly T[]) => [...a, ...b];

function vereineLager(hier: Depotlager, dazu: Depotlager): Depotlager {
  const lager = { ...hier };
  for (const [gut, ware] of Object.entries(dazu)) {
    const { kg = 0, preisJeKg = 0, chargen = [] } = lager[gut] ?? {};
    const alleChargen = [...chargen, ...(ware.chargen ?? [])].sort((a, b) => a.bisMs - b.bisMs);
    // The price is the average weighted by kg: 100 kg at 2 and 300 kg at 4 give 400 kg at 3.5. If
    // both amounts are 0, the divisor becomes 1 and the price 0.
    lager[gut] = {
      kg: kg + ware.kg,
      preisJeKg: (kg * preisJeKg + ware.kg * ware.preisJeKg) / (kg + ware.kg || 1),
      ...(alleChargen.length > 0 && { chargen: alleChargen }),
    };
  }
  return lager;
}

export const vereineBauteile = (a: Depotbauteile, b: Depotbauteile): Depotbauteile => ({
  masten: a.masten + b.masten,
  trommeln: a.trommeln + b.trommeln,
});

function zieheLagerUm(zustand: Spielzustand, neu: Umbenennung): void {
  zieheUm(zustand.depotLager, neu, vereineLager);
  zieheUm(zustand.depotBauteile, neu, vereineBauteile);
  zieheUm(zustand.bauteilAuftraege, neu, beide);
  zieheUm(zustand.lagerAusbau, neu, (a, b) => ({ kg: a.kg + b.kg, bau: [...a.bau, ...b.bau] }));
  zieheUm(zustand.bauteilAbgaben, neu, (a, b) => ({
    gab: vereineBauteile(a.gab, b.gab),
    dort: vereineBauteile(a.dort, b.dort),
  }));
  for (const rueckgabe of zustand.lagerRueckgaben ?? []) rueckgabe.depot = neu(rueckgabe.depot);
}

/** Ein Topf Wartender: "^" oder "~" vor dem Ziel, "#" und die Klasse dahinter. */
function neuerTopf(topf: string, neu: Umbenennung): string {
  // "^Olten#2" splits into "^", "Olten" and "#2". The target is matched lazily so that the class
  // stays out of it; a missing prefix gives an empty string, a missing class undefined.
  const [, art, ziel, klasse] = /^([~^]?)(.*?)(#[12])?$/.exec(topf)!;
  return art + neu(ziel) + (klasse ?? "");
}

function zieheWartendeUm(zustand: Spielzustand, neu: Umbenennung): void {
  const { reisendeUmsteiger: umsteiger, reisendeRueck } = zustand;
  zieheUm(
    umsteiger,
    (schluessel) => {
      // Both halves of the key can name a struck halt, so two pots may end up under one key; their
      // counts are then added.
      const [bahnhof, topf = ""] = schluessel.split(">");
      return `${neu(bahnhof)}>${neuerTopf(topf, neu)}`;
    },
    summe,
  );
  // Wer dorthin wollte, wo er nun wartet, ist am Ziel.
  for (const schluessel of Object.keys(umsteiger ?? {})) {
    // This has to follow the renaming: "Walldorf (Hess.)>^Zeppelinheim" points at its own station
    // only once Zeppelinheim has become Walldorf (Hess.).
    const [bahnhof, topf = ""] = schluessel.split(">");
    if (leseFernSchluessel(topf)?.endziel === bahnhof) delete umsteiger![schluessel];
  }
  zieheUm(zustand.reisendeAnkuenfte, neu, (a, b) => {
    const tage = { ...a };
    for (const [tag, leute] of Object.entries(b)) tage[tag] = (tage[tag] ?? 0) + leute;
    return tage;
  });
  zieheUm(reisendeRueck, neu, beide);
  for (const gruppe of Object.values(reisendeRueck ?? {}).flat()) if (gruppe.h) gruppe.h = neu(gruppe.h);
  // Nothing is combined here: an entry already at the target stays and the moved one is dropped.
  zieheUm(zustand.reisendeKarten, neu, (hier) => hier);
}

function benenneHaltUm({ ein = [], fernMit }: Halteabfertigung, neu: Umbenennung): void {
  for (const gruppe of ein) {
    gruppe.ziel = neu(gruppe.ziel);
    if (gruppe.endziel) gruppe.endziel = neu(gruppe.endziel);
  }
  fernMit?.forEach((topf, i) => {
    fernMit[i] = neuerTopf(topf, neu);
  });
}

/** Bei doppelten gilt der erste. */
function jeBahnhofEiner<T extends { bahnhof: string }>(liste: readonly T[], neu: Umbenennung): T[] {
  // A Map keeps insertion order, so the list keeps its sequence. Entries are copied before the new
  // name is set, which leaves the old list unchanged.
  const neue = new Map<string, T>();
  for (const eintrag of liste) {
    const bahnhof = neu(eintrag.bahnhof);
    if (!neue.has(bahnhof)) neue.set(bahnhof, { ...eintrag, bahnhof });
  }
  return [...neue.values()];
}

function benenneBaustellenUm(zustand: Spielzustand, neu: Umbenennung): void {
  for (const auftrag of Object.values(zustand.bauauftraege ?? {})) {
    auftrag.bahnhoefe = ohneDoppelte(auftrag.bahnhoefe.map(neu));
    if (auftrag.abnehmer) auftrag.abnehmer = jeBahnhofEiner(auftrag.abnehmer, neu);
  }
  for (const { schutt, rueckgabe } of zustand.zugLadung) {
    if (schutt) schutt.abnehmer = jeBahnhofEiner(schutt.abnehmer, neu);
    // Purchases stay separate entries even when two of them now name the same station.
    for (const kauf of rueckgabe ?? []) kauf.bahnhof = neu(kauf.bahnhof);
  }
  const bau = zustand.gesellschaftsBau;
  if (bau?.depots) bau.depots = ohneDoppelte(bau.depots.map(neu));
  if (bau?.lokstationen) bau.lokstationen = ohneDoppelte(bau.lokstationen.map(neu));
}

/** Alles, was nur ein gestrichener Halt betrifft; Depots, Aufträge und Besuche benennt der Umzug selbst um. */
export function zieheZumErsatz(zustand: Spielzustand, neu: Umbenennung): void {
  // A field missing from the save stays missing. Duplicates are removed because a struck halt and
  // its replacement may both be in the list.
  zustand.lokstationen &&= ohneDoppelte(zustand.lokstationen.map(neu));
  zustand.durchfahreneBahnhoefe &&= ohneDoppelte(zustand.durchfahreneBahnhoefe.map(neu));
  zieheLagerUm(zustand, neu);
  zieheWartendeUm(zustand, neu);
  for (const gruppe of zustand.reisende) if (gruppe.endziel) gruppe.endziel = neu(gruppe.endziel);
  if (zustand.reisendeHalt) benenneHaltUm(zustand.reisendeHalt, neu);
  benenneBaustellenUm(zustand, neu);
}
