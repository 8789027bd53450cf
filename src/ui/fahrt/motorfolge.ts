// Was neben der Bremse steht, während die Mannschaft die Lok an- oder abstellt.

import type { Laufzustand } from "../../lauf/laufzustand.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { dauerText } from "../../zug/grund/texte.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Sequenzschritt } from "../../zug/lok/lokModelle.ts";

/** Weiter voraus liegende Schritte treten zurück. */
const FERN_AB_SCHRITTEN = 2;
const WARM = 0.15;
const KALT = 0.9;

/**
 * Limits the share to 0 to 1 and keeps one decimal: 0.1234 becomes 12.3%.
 */
export function breiteProzent(anteil: number): string {
  return `${Math.round(begrenze(anteil, 0, 1) * 1000) / 10}%`;
}

export function kesselWaermeText(kaeltegrad: number): string {
  if (kaeltegrad < WARM) return "Kessel betriebs\u00adwarm";
  if (kaeltegrad < 0.5) return "Kessel noch warm";
  return kaeltegrad < KALT ? "Kessel kühlt aus" : "Kessel kalt";
}

/**
 * Shares its threshold with the text for a boiler at working temperature, so both change at the
 * same degree of cold.
 */
export const bremsluftVoll = (kaeltegrad: number): boolean => kaeltegrad < WARM;

/**
 * Maps the plain word to the same word with soft hyphens, which stay invisible until a line breaks
 * there. The space at the end of each joined piece matters: without it two words would merge into
 * one entry.
 */
const TRENNSTELLEN = new Map(
  (
    "Ent|wässe|rungs|hähne Was|ser|stands|glas Was|ser|stand Schmier|stel|len Dampf|ven|tile Dampf|druck Asch|kas|ten " +
    "Hand|brem|se Brems|probe aus|räu|men schlie|ßen an|zie|hen an|zün|den durch|bla|sen auf|bau|en vor|wär|men " +
    "Zy|lin|der In|jek|tor auf|le|gen Klap|pen"
  )
    .split(" ")
    .map((wort) => [wort.replaceAll("|", ""), wort.replaceAll("|", "\u00ad")]),
);

/** Die Schrittliste ist schmal: lange Wörter dürfen darin brechen. */
export function setzeTrennstellen(text: string): string {
  // Looks up whole runs of letters with exact case, and unknown words pass unchanged.
  return text.replace(/[A-Za-zÄÖÜäöüß]+/g, (wort) => TRENNSTELLEN.get(wort) ?? wort);
}

interface Folgeschritt {
  text: string;
  stand: "erledigt" | "laeuft" | "kommt";
  anteil: number;
  restS: number;
  fern: boolean;
}

export interface Folge {
  titel: string;
  schritte: Folgeschritt[];
  erledigt: number;
  weitere: number;
  restS: number;
  anteil: number;
}

/**
 * Steps of 10, 20 and 30 s at stelle 1 and fortschritt 0.5 give 10 + 10 = 20 of 60 s done: restS
 * is 40, anteil a third, erledigt 1, and weitere 2, which includes the running step.
 */
export function fasseSequenzZusammen(
  typ: Laufzustand["sequenzTyp"],
  schritte: readonly Sequenzschritt[],
  stelle: number,
  fortschritt: number,
  fernAb = FERN_AB_SCHRITTEN,
): Folge | undefined {
  if (typ === "keine" || schritte.length === 0) return undefined;
  // A position beyond the end stays on the last step, which then still counts as running.
  const jetzt = begrenze(stelle, 0, schritte.length - 1);
  const getan = begrenze(fortschritt, 0, 1);
  let gesamtS = 0;
  let getanS = 0;
  const folge = schritte.map(({ beschreibung, dauer_s }, i): Folgeschritt => {
    // A negative duration counts as 0 so that it cannot reduce the sums.
    const dauerS = Math.max(0, dauer_s);
    const anteil = i < jetzt ? 1 : i === jetzt ? getan : 0;
    gesamtS += dauerS;
    getanS += dauerS * anteil;
    const stand = i < jetzt ? "erledigt" : i === jetzt ? "laeuft" : "kommt";
    // With the running step at 1 and fernAb 2, steps from index 4 on are far.
    return { text: beschreibung, stand, anteil, restS: dauerS * (1 - anteil), fern: i - jetzt > fernAb };
  });
  return {
    titel: typ === "start" ? "heizt an" : "stellt ab",
    schritte: folge,
    erledigt: jetzt,
    weitere: schritte.length - jetzt,
    restS: Math.max(0, gesamtS - getanS),
    anteil: gesamtS > 0 ? getanS / gesamtS : 1,
  };
}

function motorSchluessel(stand: Anzeigestand): string {
  const { entgleist, sequenzLaeuft, steht, ausgeloest, sequenzFortschritt } = stand;
  // While rolling without a sequence or a trip, the key stays constant, so changing temperatures
  // or times do not alter it.
  if (entgleist || !(sequenzLaeuft || steht || ausgeloest)) return `leer|${entgleist}`;
  // Built from the rounded texts rather than the raw values, so small changes that nobody would
  // read leave the key as it is. Progress counts in thousandths, and just while a sequence runs.
  return [
    steht,
    stand.motorAn,
    kesselWaermeText(stand.kaeltegrad),
    dauerText(stand.startdauerS),
    dauerText(stand.abstelldauerS),
    sequenzLaeuft,
    stand.sequenzTyp,
    stand.sequenzSchritt,
    sequenzLaeuft ? sequenzFortschritt.toFixed(3) : "",
    ausgeloest ?? "",
  ].join("|");
}

/**
 * Splits the state into the values for display, the shutdown time and the key by which a change
 * can be noticed. A new field in anzeige does not enter the key by itself; motorSchluessel has to
 * take it up.
 */
export function liesMotorfeld(stand: Anzeigestand) {
  return {
    anzeige: {
      entgleist: stand.entgleist,
      steht: stand.steht,
      motorAn: stand.motorAn,
      kaeltegrad: stand.kaeltegrad,
      startdauerS: stand.startdauerS,
      sequenzLaeuft: stand.sequenzLaeuft,
      sequenzTyp: stand.sequenzTyp,
      sequenzSchritt: stand.sequenzSchritt,
      sequenzFortschritt: stand.sequenzFortschritt,
      elektro: stand.elektro !== null,
      ausgeloest: stand.ausgeloest,
    },
    abstellS: stand.abstelldauerS,
    schluessel: motorSchluessel(stand),
  };
}

/**
 * Derived from the return value, so a field added to anzeige appears here too.
 */
export type Motoranzeige = ReturnType<typeof liesMotorfeld>["anzeige"];
