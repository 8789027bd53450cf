// Wo das Gleis an einem Bahnhof endet. Spiel und Landschaft fragen beide hier: Der ganze Bahnsteig liegt davor, und am
// Ende steht der Prellbock.

import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { ortsfaecher } from "../netz/abgaenge.ts";
import { abschnitte } from "../netz/netz.ts";
import { istBahnhof, perronM } from "../netz/schluessel.ts";
import { mussWenden } from "../netz/wenden.ts";
import { STARTABSTAND_M } from "./bahnsteig.ts";

/** Zwischen Bahnsteig und Prellbock */
export const PRELLBOCK_M = 10;
/** So viel bleibt einem Abschnitt neben dem Bahnsteig an seinem Ende. */
const FREI_M = 20;

/** So weit reicht der Bahnsteig über den Ort, sobald ein Neubau dort weiterführt: Jede Fahrt sucht dort ihren Start. */
const UEBER_DEN_ORT_M = STARTABSTAND_M + 1;

let enden = new Map<string, boolean>();
beiDatenwechsel(() => {
  enden = new Map();
});

const abschnitteAm = (ort: string) =>
  ortsfaecher()
    .am(ort)
    .map((nummer) => {
      const abschnitt = abschnitte[nummer];
      return { abschnitt, nachbar: abschnitt.von === ort ? abschnitt.nach : abschnitt.von };
    });

const alteNachbarn = (ort: string) =>
  abschnitteAm(ort).flatMap(({ abschnitt, nachbar }) => (abschnitt.variante ? [] : [nachbar]));

/** Alle Strecken kommen am selben Ende herein; was noch nicht gebaut ist, zählt nicht. */
function kommenVonEinerSeite(ort: string): boolean {
  const [erster, ...weitere] = new Set(alteNachbarn(ort));
  return erster !== undefined && weitere.every((nachbar) => mussWenden(ort, erster, nachbar));
}

/** Wo 1903 die Schienen enden. Der Bahnhof bleibt, wo er ist, auch wenn der Spieler sie später weiterführt. */
export function endetGleisIn(ort: string): boolean {
  let endet = enden.get(ort);
  if (endet === undefined) enden.set(ort, (endet = istBahnhof(ort) && kommenVonEinerSeite(ort)));
  return endet;
}

/** Ob der Bahnsteig eines Gleisendes an der Strecke zu diesem Nachbarn liegt: nicht, wenn sie erst hinter ihm beginnt. */
export function hatDenSteig(ort: string, nachbar: string): boolean {
  const [erster] = alteNachbarn(ort);
  return nachbar === erster || mussWenden(ort, erster, nachbar);
}

/** Neubauten, die von einem Gleisende aus weiterführen, offen oder nicht. */
export function neubautenHinter(ort: string): Abschnitt[] {
  if (!endetGleisIn(ort)) return [];
  return abschnitteAm(ort).flatMap(({ abschnitt, nachbar }) => (hatDenSteig(ort, nachbar) ? [] : [abschnitt]));
}

/** Ob hinter dem Ort noch Gleis liegt. */
export function fuehrtGleisWeiter(ort: string, freischaltungen: readonly string[]): boolean {
  if (!endetGleisIn(ort)) return true;
  return neubautenHinter(ort).some(
    ({ variante = "", freigeschaltet }) => freigeschaltet || freischaltungen.includes(variante),
  );
}

/** Bahnsteig vor dem Gleisende, in Metern ab dem Prellbock. */
export function steigAmGleisende(ort: string, abschnittM: number): { abM: number; bisM: number } {
  const steigM = perronM(ort);
  return { abM: PRELLBOCK_M, bisM: Math.min(PRELLBOCK_M + steigM, Math.max(2 * PRELLBOCK_M, abschnittM - FREI_M)) };
}

/** Die Strecke von einem Ort zu einem Nachbarn. */
export interface Anschluss {
  nachbar: string;
  laengeM: number;
}

/**
 * Der Bahnsteig eines Gleisendes auf einer Fahrt, die bei `ortM` ankommt, abfährt oder auf einen Neubau durchfährt:
 * immer an derselben Stelle, woher der Zug auch kommt. undefined, wo das Gleis durchläuft.
 */
export function legeSteig(
  ort: string,
  ortM: number,
  davor: Anschluss | undefined,
  danach: Anschluss | undefined,
  fuehrtWeiter: boolean,
): { vonM: number; bisM: number } | undefined {
  if (!endetGleisIn(ort)) return undefined;
  const richtung = davor && hatDenSteig(ort, davor.nachbar) ? -1 : 1;
  const anschluss = richtung < 0 ? davor : danach;
  if (!anschluss || !hatDenSteig(ort, anschluss.nachbar)) return undefined;
  const { abM, bisM } = steigAmGleisende(ort, anschluss.laengeM);
  // An beiden Enden gleich viel: So bleibt seine Mitte am Empfangsgebäude.
  const laengerM = fuehrtWeiter ? abM + UEBER_DEN_ORT_M : 0;
  const [a, b] = [ortM + richtung * (abM - laengerM), ortM + richtung * (bisM + laengerM)];
  return { vonM: Math.min(a, b), bisM: Math.max(a, b) };
}

interface Wendestelle {
  bahnhof: string;
  vonM: number;
  bisM: number;
  prellbockM: number;
}

/**
 * Der Ort einer Wende, auf dem Hin- wie auf dem Rückweg: Wo der Zug `x` Meter vor ihm hält, steht er `x` Meter hinter ihm,
 * sobald er weiterfährt. Im Durchgangsbahnhof liegt er mitten im Bahnsteig, sonst am Gleisende.
 */
export const kehrpunktM = ({ bahnhof, vonM, bisM, prellbockM }: Wendestelle): number =>
  endetGleisIn(bahnhof) ? prellbockM : (vonM + bisM) / 2;
