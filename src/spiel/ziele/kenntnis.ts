// Was der Spieler vom Netz kennt. Karte und Bildschirme fragen das viele Male je Bild, darum ist jede Antwort gemerkt;
// die Listen und Mengen gehören dem Spiel und sind nur zu lesen.
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { zerlegeAbschnitt } from "../../stand/format/abschnittwechsel.ts";
import { bekannteKnoten, netzKnoten, UNBEKANNT } from "../../zug/netz/orte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import type { Spiel } from "../spiel.ts";

/** Der Name, wie ihn der Spieler sehen darf. Baustellen sind keine Bahnhöfe: wer hinfahren kann, kennt sie. */
function bahnhofFuerSpieler(spiel: Spiel, schluessel: string | null | undefined): string {
  if (!schluessel) return "";
  const bahnhof = netzKnoten(schluessel);
  return !bahnhof || spiel.bahnhofBekannt(bahnhof) ? zielName(bahnhof ?? schluessel) : UNBEKANNT;
}

/** Wie ein Satz von einem Bahnhof spricht, dessen Namen der Spieler noch nicht kennt. */
const UNGENANNT = {
  nach: "zu einem Bahnhof, den du noch nicht kennst",
  bis: "bis zu einem Bahnhof, den du noch nicht kennst",
  in: "in einem Bahnhof, den du noch nicht kennst",
  über: "über einen Bahnhof, den du noch nicht kennst",
} as const;

/** Der Bahnhof mitten im Satz, samt dem Wort davor: „nach Olten“. */
function bahnhofImSatz(spiel: Spiel, wort: keyof typeof UNGENANNT, schluessel: string): string {
  const name = bahnhofFuerSpieler(spiel, schluessel);
  return name === UNBEKANNT ? UNGENANNT[wort] : `${wort} ${name}`;
}

interface KenntnisFelder {
  besuchtCache: { schluessel: string; liste: readonly string[] } | null;
  aufgedecktCache: { eigene: readonly string[]; stand: number; liste: readonly string[] } | null;
  nurGesellschaftCache: { eigene: readonly string[]; stand: number; karte: ReadonlyMap<string, string> } | null;
  bekanntCache: { schluessel: string; menge: ReadonlySet<string> } | null;
  /** der Takt verwirft sie, wenn ein Abschnitt dazukommt */
  bekannteMenge: ReadonlySet<string> | null;
  bekannteMengeMerk: string;
}

export const kenntnisFelder = (): KenntnisFelder => ({
  besuchtCache: null,
  aufgedecktCache: null,
  nurGesellschaftCache: null,
  bekanntCache: null,
  bekannteMenge: null,
  bekannteMengeMerk: "",
});

/** Wo die jetzige Fahrt begonnen hat. */
function ausgangsbahnhof({ strecke }: Spiel): string {
  return strecke.richtungVorwaerts ? strecke.startBahnhof : strecke.zielBahnhof;
}

/** Wo der Zug war, ist und losgefahren ist; jeder Bahnhof einmal. */
function besuchteBahnhoefeRechnen({ zustand }: Spiel, ausgang: string): string[] {
  const besucht = new Set<string>();
  for (const name of [...zustand.besuchteBahnhoefe, ausgang, zustand.aktuellerBahnhofName]) {
    const bahnhof = netzKnoten(name);
    if (bahnhof) besucht.add(bahnhof);
  }
  return [...besucht];
}

function besuchteBahnhoefe(spiel: Spiel): readonly string[] {
  const { besuchteBahnhoefe: namen, aktuellerBahnhofName } = spiel.zustand;
  const ausgang = ausgangsbahnhof(spiel);
  const schluessel = `${namen.length}|${namen.at(-1) ?? ""}|${aktuellerBahnhofName}|${ausgang}`;
  if (spiel.besuchtCache?.schluessel !== schluessel) {
    spiel.besuchtCache = { schluessel, liste: besuchteBahnhoefeRechnen(spiel, ausgang) };
  }
  return spiel.besuchtCache.liste;
}

function aufgedeckteBahnhoefe(spiel: Spiel): readonly string[] {
  const eigene = besuchteBahnhoefe(spiel);
  const { kunde, kundeStand: stand } = spiel;
  if (!kunde?.halte.size) return eigene;
  const cache = spiel.aufgedecktCache;
  if (cache?.eigene === eigene && cache.stand === stand) return cache.liste;
  const liste = [...new Set([...eigene, ...kunde.halte.keys()])];
  spiel.aufgedecktCache = { eigene, stand, liste };
  return liste;
}

/** Bahnhof -> wer in der Gesellschaft ihn gemeldet hat */
function nurAusGesellschaft(spiel: Spiel): ReadonlyMap<string, string> {
  const eigene = besuchteBahnhoefe(spiel);
  const { kunde, kundeStand: stand } = spiel;
  const cache = spiel.nurGesellschaftCache;
  if (cache?.eigene === eigene && cache.stand === stand) return cache.karte;
  const selbst = new Set(eigene);
  const karte = new Map<string, string>();
  for (const [bahnhof, { von }] of kunde?.halte ?? []) if (!selbst.has(bahnhof)) karte.set(bahnhof, von);
  spiel.nurGesellschaftCache = { eigene, stand, karte };
  return karte;
}

function bekanntSchluessel(spiel: Spiel): string {
  const { besuchteBahnhoefe: besucht, durchfahreneBahnhoefe, aktuellerBahnhofName, warenAuftraege } = spiel.zustand;
  const auftraege = warenAuftraege?.length ? warenAuftraege.map(({ ziel }) => ziel).join() : "";
  const zahlen = `${besucht.length}|${durchfahreneBahnhoefe?.length ?? 0}`;
  return `${zahlen}|${aktuellerBahnhofName}|${ausgangsbahnhof(spiel)}|${auftraege}|${spiel.kundeStand}`;
}

function bekannteBahnhoefe(spiel: Spiel): ReadonlySet<string> {
  const schluessel = bekanntSchluessel(spiel);
  if (spiel.bekanntCache?.schluessel === schluessel) return spiel.bekanntCache.menge;
  const { durchfahreneBahnhoefe = [], warenAuftraege = [] } = spiel.zustand;
  const menge = bekannteKnoten([
    ...besuchteBahnhoefe(spiel),
    ...durchfahreneBahnhoefe,
    ...warenAuftraege.map(({ ziel }) => ziel),
  ]);
  for (const name of spiel.kunde?.namen ?? []) menge.add(name);
  for (const bahnhof of spiel.kunde?.halte.keys() ?? []) menge.add(bahnhof);
  spiel.bekanntCache = { schluessel, menge };
  return menge;
}

function bekannteAbschnitte(spiel: Spiel): ReadonlySet<string> {
  const { bekannteAbschnitte: gefahren } = spiel.zustand;
  const merk = `${gefahren.length}|${spiel.kundeStand}`;
  if (!spiel.bekannteMenge || spiel.bekannteMengeMerk !== merk) {
    const menge = new Set(gefahren);
    for (const abschnitt of spiel.kunde?.abschnitte ?? []) {
      for (const teil of zerlegeAbschnitt(abschnitt)) menge.add(teil);
    }
    spiel.bekannteMenge = menge;
    spiel.bekannteMengeMerk = merk;
  }
  return spiel.bekannteMenge;
}

const TRENNER = " · ";

/**
 * Die Vorschau nennt Bahnhöfe mit ihrem Schlüssel. Der Spieler liest, was auf dem Schild steht, solange er den Ort kennt,
 * und erfährt, wo der Zug noch nie hielt.
 */
function verbirgUnbekannte(spiel: Spiel, eintrag: Vorschauzeile): Vorschauzeile {
  if (eintrag.art === "bahnhof") {
    const bahnhof = netzKnoten(eintrag.text);
    const text = bahnhofFuerSpieler(spiel, eintrag.text);
    const genannt = text === eintrag.text ? eintrag : { ...eintrag, text };
    if (!bahnhof || text === UNBEKANNT || besuchteBahnhoefe(spiel).includes(bahnhof)) return genannt;
    return { ...genannt, neuland: true, ...(spiel.kunde?.halte.has(bahnhof) && { gesellschaft: true }) };
  }
  if (eintrag.art === "signal") {
    const [ort, ...uebrige] = eintrag.detail.split(TRENNER);
    const name = bahnhofFuerSpieler(spiel, ort);
    if (name !== ort) return { ...eintrag, detail: [name, ...uebrige].join(TRENNER) };
  }
  return eintrag;
}

export const kenntnisMethoden = {
  bahnhofFuerSpieler,
  bahnhofImSatz,
  besuchteBahnhoefe,
  aufgedeckteBahnhoefe,
  nurAusGesellschaft,
  bekannteBahnhoefe,
  bekannteAbschnitte,
  verbirgUnbekannte,
};
