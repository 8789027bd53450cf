// Bekannte Abschnitte aus älteren Netzen: jeder wird zu den heutigen, über die sein Weg führt.

import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { knoten, neuerSchluessel } from "../../zug/netz/schluessel.ts";
import { entfalleneAbschnitte } from "../../zug/netz/umlegung.ts";
import { abschnittSchluessel } from "../../zug/strecke/streckenkunde.ts";
import { ohneDoppelte } from "./lesehilfen.ts";

/** Seit die Linien um Solingen über Ohligs führen */
const OHLIGS_ABSCHNITTE: Readonly<Record<string, readonly string[]>> = {
  "Gruiten|Haan": ["Gruiten|Haan", "Haan|Ohligs"],
  "Haan|Solingen": ["Ohligs|Solingen"],
  "Leichlingen|Solingen": ["Ohligs|Solingen", "Leichlingen|Ohligs"],
  "Hilden|Solingen": ["Hilden|Ohligs", "Ohligs|Solingen"],
  "Solingen Nord|Weyersberg": ["Solingen|Solingen Nord"],
  "Solingen|Weyersberg": ["Solingen|Solingen Nord"],
};

interface Nachbar {
  ziel: string;
  laengeM: number;
  schluessel: string;
  /** Abschnitt, aus dem dieser durch Teilung entstand */
  ausPaar?: string;
}

interface Abschnittnetz {
  schluessel: ReadonlySet<string>;
  nachbarn: ReadonlyMap<string, readonly Nachbar[]>;
}

let netz: Abschnittnetz | undefined;
const zerlegte = new Map<string, readonly string[]>();
beiDatenwechsel(() => {
  netz = undefined;
  zerlegte.clear();
});

function ordnePaar(paar: string): string {
  const [a, b = ""] = paar.split("|");
  return abschnittSchluessel(a, b);
}

function baueAbschnittNetz(): Abschnittnetz {
  if (netz) return netz;
  const nachbarn = new Map<string, Nachbar[]>();
  const schluesselmenge = new Set<string>();
  const lege = (ort: string, nachbar: Nachbar) => {
    const liste = nachbarn.get(ort);
    if (liste) liste.push(nachbar);
    else nachbarn.set(ort, [nachbar]);
  };
  for (const { von, nach, laenge_m: laengeM, aus_paar } of abschnitte) {
    const schluessel = abschnittSchluessel(von, nach);
    schluesselmenge.add(schluessel);
    const ausPaar = aus_paar ? ordnePaar(aus_paar) : undefined;
    lege(von, { ziel: nach, laengeM, schluessel, ausPaar });
    lege(nach, { ziel: von, laengeM, schluessel, ausPaar });
  }
  netz = { schluessel: schluesselmenge, nachbarn };
  return netz;
}

/** Der Weg in heutigen Abschnitten; leer, wenn es keinen vernünftigen gibt. */
function sucheWeg(alter: string, von: string, nach: string, hoechstensM: number): string[] {
  const { nachbarn } = baueAbschnittNetz();
  const offen = new Map<string, number>([[von, 0]]);
  const her = new Map<string, { ort: string; schluessel: string }>();
  const fertig = new Set<string>();
  while (offen.size > 0) {
    let [ort, kosten] = offen.entries().next().value as [string, number];
    for (const eintrag of offen) if (eintrag[1] < kosten) [ort, kosten] = eintrag;
    if (ort === nach) break;
    offen.delete(ort);
    fertig.add(ort);
    for (const { ziel, laengeM, schluessel, ausPaar } of nachbarn.get(ort) ?? []) {
      const neu = kosten + (ausPaar === alter ? laengeM / 2 : laengeM);
      if (fertig.has(ziel) || neu > hoechstensM || neu >= (offen.get(ziel) ?? Number.POSITIVE_INFINITY)) continue;
      offen.set(ziel, neu);
      her.set(ziel, { ort, schluessel });
    }
  }
  if (!offen.has(nach)) return [];
  const weg: string[] = [];
  for (let schritt = her.get(nach); schritt; schritt = her.get(schritt.ort)) weg.push(schritt.schluessel);
  return weg.reverse();
}

/** So viel länger als die Luftlinie darf der Weg sein, der einen alten Abschnitt ersetzt. */
const UMWEG = 3;
/** Über gestrichene Halte sind die Stücke länger: Ein weiterer Umweg wäre dort schon eine andere Linie. */
const UMWEG_UEBER_HALTE = 2;
const UMWEG_M = 2000;

function heutigerWeg(schluessel: string, umweg: number): string[] {
  const { nachbarn } = baueAbschnittNetz();
  const [von, nach = ""] = schluessel.split("|").map(neuerSchluessel);
  const [a, b] = [von, nach].map((ort) => (nachbarn.has(ort) ? knoten[ort]?.lage : undefined));
  return a && b ? sucheWeg(schluessel, von, nach, umweg * luftlinieM(a, b) + UMWEG_M) : [];
}

/** Ein heutiger Abschnitt bleibt; ein alter bleibt auch, und die heutigen auf seinem Weg kommen dazu. */
export function zerlegeAbschnitt(schluessel: string): readonly string[] {
  if (baueAbschnittNetz().schluessel.has(schluessel)) return [schluessel];
  const bekannt = zerlegte.get(schluessel);
  if (bekannt) return bekannt;
  const ergebnis = [schluessel, ...heutigerWeg(schluessel, UMWEG)];
  zerlegte.set(schluessel, ergebnis);
  return ergebnis;
}

type Nachbarorte = Map<string, Set<string>>;

function verbinde(nachbarn: Nachbarorte, [a, b = ""]: readonly string[]): void {
  nachbarn.set(a, (nachbarn.get(a) ?? new Set()).add(b));
  nachbarn.set(b, (nachbarn.get(b) ?? new Set()).add(a));
}

/**
 * Paare heutiger Orte, zwischen denen die Liste nur über Halte führt, die es nicht mehr gibt. An einem gestrichenen Halt
 * ohne Abzweigung genügt einer der beiden Abschnitte: Wer ihn kannte, kennt den, der beide ersetzt.
 */
function ueberGestrichene(liste: readonly string[]): string[] {
  const { schluessel: heutige, nachbarn } = baueAbschnittNetz();
  const alteNachbarn: Nachbarorte = new Map();
  for (const schluessel of liste) {
    if (heutige.has(schluessel)) continue;
    const orte = schluessel.split("|").map(neuerSchluessel);
    if (!orte.every((ort) => nachbarn.has(ort))) verbinde(alteNachbarn, orte);
  }
  const damals: Nachbarorte = new Map();
  for (const schluessel of entfalleneAbschnitte()) verbinde(damals, schluessel.split("|"));
  // Die Karte wächst, während sie durchlaufen wird: Auch der nächste Halt kann gestrichen sein.
  for (const ort of alteNachbarn.keys()) {
    const enden = damals.get(ort);
    if (nachbarn.has(ort) || enden?.size !== 2) continue;
    for (const ende of enden) verbinde(alteNachbarn, [ort, ende]);
  }
  const paare = new Set<string>();
  for (const anfang of alteNachbarn.keys()) {
    if (!nachbarn.has(anfang)) continue;
    // Die Menge wächst, während sie durchlaufen wird; an einem heutigen Ort ist der Weg zu Ende.
    const erreicht = new Set([anfang]);
    for (const ort of erreicht) {
      if (ort !== anfang && nachbarn.has(ort)) paare.add(abschnittSchluessel(anfang, ort));
      else for (const nachbar of alteNachbarn.get(ort) ?? []) erreicht.add(nachbar);
    }
  }
  return [...paare];
}

/** Fast jeder Spielstand kennt nur heutige Abschnitte; das Netz zu verknüpfen hielte ihn beim Laden auf. */
function sindHeutig(liste: readonly string[]): boolean {
  const orte = new Set(liste.flatMap((schluessel) => schluessel.split("|")));
  const heutige = new Set<string>();
  for (const { von, nach } of abschnitte) {
    if (orte.has(von) && orte.has(nach)) heutige.add(abschnittSchluessel(von, nach));
  }
  return liste.every((schluessel) => heutige.has(schluessel));
}

export function zerlegeAbschnitte(liste: readonly string[]): string[] {
  if (sindHeutig(liste)) return ohneDoppelte(liste);
  const { schluessel: heutige } = baueAbschnittNetz();
  const ersetzte = ueberGestrichene(liste).flatMap((paar) =>
    heutige.has(paar) ? paar : heutigerWeg(paar, UMWEG_UEBER_HALTE),
  );
  return ohneDoppelte([...liste.flatMap(zerlegeAbschnitt), ...ersetzte]);
}

export function ersetzeOhligsAbschnitte(liste: readonly string[]): string[] {
  return ohneDoppelte(
    liste.flatMap((schluessel) =>
      Object.hasOwn(OHLIGS_ABSCHNITTE, schluessel) ? OHLIGS_ABSCHNITTE[schluessel] : schluessel,
    ),
  );
}
