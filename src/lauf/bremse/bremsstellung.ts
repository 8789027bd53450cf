// Der Bremsgriff und was ihm folgt: die Bremse der Lok, die Bremser auf ihren Wagen, einer nach dem anderen, und die
// Druckluft der Personenwagen, deren Signal die Leitung entlangläuft.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Lokbremse, Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bremserZeit, wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { PERSONENWAGEN_LUEP_M } from "../../zug/wagen/wagenmasse.ts";
import { holeZugaufbau } from "../bewegung/zugaufbau.ts";
import type { Kontext } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";

/**
 * Time constants, not durations: after 1 s a spindle has covered about 63 percent of the way.
 * Applying is stretched by crew and cold, releasing is not.
 */
const ANLEGE_S: Readonly<Record<Lokbremse["art"], number>> = { spindel: 1, hebel: 0.3, luft: 0.6 };
export const LOESE_S: Readonly<Record<Lokbremse["art"], number>> = { spindel: 0.22, hebel: 0.22, luft: 2.5 };
const BREMSER_VERZUG_S = 1.5;
const BREMSER_VERZUG_JE_PLATZ_S = 0.35;
export const BREMSER_ANZIEH_S = 5;
export const BREMSER_LOESE_S = 1.2;
/** So schnell läuft das Signal die Leitung entlang. */
export const LUFT_ANLEGE_MS = 60;
/**
 * A third of the applying speed: along a 20 m wagon the signal takes 1 s instead of 0.33 s.
 */
export const LUFT_LOESE_MS = 20;
export const LUFT_FUELL_S = 0.8;
export const LUFT_LEER_S = 2.5;

/**
 * The air brakes advance by this much per call whatever dt is, so stelleBremsen has to be called
 * once per step of this length.
 */
const SCHRITT_S = 1 / 60;
const WAGEN_OHNE_MASS_M = 10;
/**
 * An exponential approach never quite arrives; from this distance on, the value is set to the
 * target.
 */
const ANGEKOMMEN = 0.002;
/** Wirkung eines Handrads, das um den Anteil w zugedreht ist. */
export function glaetteBremsweg(w: number): number {
  const x = begrenze(w);
  return x * x * (3 - 2 * x);
}

/** Umkehrung von `glaetteBremsweg` */
export function rechneBremswegFuer(a: number): number {
  // Written as a negation so that NaN ends up here as well.
  if (!(a > 0)) return 0;
  if (a >= 1) return 1;
  let unten = 0;
  let oben = 1;
  // The curve rises steadily between 0 and 1, so halving finds the one solution, to about 6e-8. An
  // effect of 0.104 leads back to a turn of 0.2.
  for (let i = 0; i < 24; i++) {
    const mitte = (unten + oben) / 2;
    if (glaetteBremsweg(mitte) < a) unten = mitte;
    else oben = mitte;
  }
  return (unten + oben) / 2;
}

/** Stellt alle Bremsen ohne Verzug. */
export function setzeBremsen(lauf: Laufzustand, anteil: number): void {
  lauf.bremseLokIst = anteil;
  lauf.bremseWagenIst = anteil;
  // Undefined marks a train without air brakes and must stay so.
  if (lauf.bremseLuftIst !== undefined) lauf.bremseLuftIst = anteil;
  lauf.bremseLuftLeitung?.fill(anteil);
  lauf.bremseLuftWagen?.fill(anteil);
  lauf.bremserWeg.fill(rechneBremswegFuer(anteil));
  // The next application then waits its full time again.
  lauf.bremserVerzugS = 0;
}

/** Güterwagen mit Bremserhaus, als Plätze ab der Lok. */
export function listeBremserPlaetze(zustand: Spielzustand): readonly number[] {
  return holeZugaufbau(zustand).bremserPlaetze;
}

/** Ohne Druckluft auf der Lok bremst kein Personenwagen mit. */
export function zaehleLuftbremsWagen(
  zustand: Pick<Spielzustand, "personenwagen">,
  lok: Pick<Lokmodell, "bremse">,
): number {
  return lok.bremse.art === "luft" ? zustand.personenwagen.length : 0;
}

/** Nähert sich dem Ziel mit der Zeitkonstante, um einen Schritt der Länge dt. */
function naehere(ist: number, ziel: number, konstanteS: number, dt: number): number {
  // Cannot overshoot, however large dt is. From 0 towards 1 with 0.8 s, one sixtieth of a second
  // gives about 0.021.
  return ziel + (ist - ziel) * Math.exp(-dt / Math.max(konstanteS, 0.001));
}

export function wagenLaengeM(art: string): number {
  return PERSONENWAGEN_LUEP_M[art as keyof typeof PERSONENWAGEN_LUEP_M] ?? WAGEN_OHNE_MASS_M;
}

function stelleLuftbremsen(kontext: Kontext, n: number, griff: number, reaktion: number): void {
  const { zustand, lauf } = kontext;
  lauf.bremseLuftLeitung ??= [];
  lauf.bremseLuftWagen ??= [];
  const { bremseLuftLeitung: leitung, bremseLuftWagen: zylinder } = lauf;
  if (leitung.length !== n || zylinder.length !== n) {
    // After a change in the number of wagons all of them start from the previous mean effect; a
    // negative value, meaning not set yet, becomes 0.
    const anfang = Math.max(0, lauf.bremseLuftIst ?? lauf.bremseWagenIst);
    leitung.length = 0;
    zylinder.length = 0;
    for (let i = 0; i < n; i++) {
      leitung.push(anfang);
      zylinder.push(anfang);
    }
  }
  let davor = griff;
  let fertig = true;
  for (let i = 0; i < n; i++) {
    const signalMs = davor > leitung[i] ? LUFT_ANLEGE_MS : LUFT_LOESE_MS;
    // Runs from front to back: each wagon follows the already updated pipe value of the one ahead,
    // the first follows the handle. This chain creates the delay along the train.
    leitung[i] = naehere(leitung[i], davor, wagenLaengeM(zustand.personenwagen[i]) / signalMs, SCHRITT_S);
    davor = leitung[i];
    const zeitS = davor > zylinder[i] ? LUFT_FUELL_S * reaktion : LUFT_LEER_S;
    zylinder[i] = naehere(zylinder[i], davor, zeitS, SCHRITT_S);
    if (Math.abs(davor - griff) > ANGEKOMMEN || Math.abs(zylinder[i] - griff) > ANGEKOMMEN) fertig = false;
  }
  let summe = 0;
  for (let i = 0; i < n; i++) {
    // Snaps only when the whole train has arrived, so no wagon jumps ahead while the signal is
    // still travelling.
    if (fertig) leitung[i] = zylinder[i] = griff;
    summe += zylinder[i];
  }
  lauf.bremseLuftIst = summe / n;
}

function loescheLuftbremsen(lauf: Laufzustand): void {
  if (lauf.bremseLuftIst === undefined && !lauf.bremseLuftLeitung) return;
  lauf.bremseLuftIst = undefined;
  lauf.bremseLuftLeitung = undefined;
  lauf.bremseLuftWagen = undefined;
}

function stelleBremser(lauf: Laufzustand, plaetze: readonly number[], griff: number, tB: number, dt: number): void {
  const wege = lauf.bremserWeg;
  const ziel = rechneBremswegFuer(griff);
  let hinten = false;
  for (let i = 0; i < wege.length; i++) if (wege[i] < ziel - 1e-6) hinten = true;
  // One clock for all brakemen. It runs while any wheel is short of the target, so raising the
  // handle further in the meantime does not restart the wait; once all have caught up it returns
  // to 0.
  lauf.bremserVerzugS = hinten ? lauf.bremserVerzugS + dt : 0;
  let wirkung = 0;
  for (let i = 0; i < wege.length; i++) {
    if (wege[i] > ziel) wege[i] = Math.max(ziel, wege[i] - dt / BREMSER_LOESE_S);
    else if (lauf.bremserVerzugS >= rechneStartverzugS(plaetze[i], tB)) {
      // With tB = 1 and dt = 1/60 the wheel moves 1/300 per step, which makes 5 s for the full
      // way.
      wege[i] = Math.min(ziel, wege[i] + dt / (BREMSER_ANZIEH_S * tB));
    }
    wirkung += glaetteBremsweg(wege[i]);
  }
  // With no brakemen the value simply follows the handle; it also serves as the starting point
  // when some join later.
  lauf.bremseWagenIst = wege.length > 0 ? wirkung / wege.length : griff;
}

/** Je weiter hinten, desto später hört ein Bremser den Pfiff. */
export function rechneStartverzugS(platz: number, tB: number): number {
  // Place 10 with tB = 1 starts after 1.5 + 3.5 = 5 s.
  return (BREMSER_VERZUG_S + BREMSER_VERZUG_JE_PLATZ_S * platz) * tB;
}

/** Führt alle Bremsen dem Griff nach; `reaktion` ist die Trägheit einer frierenden Mannschaft. */
export function stelleBremsen(kontext: Kontext, dt: number, reaktion = 1): void {
  const { zustand, lauf, eigenschaften } = kontext;
  const griff = zustand.zugBremse;
  const plaetze = listeBremserPlaetze(zustand);
  const tB = bremserZeit(wirksameStufe(zustand.personal, "bremser"));
  // Negative means not set yet. The brakes then take the handle's position at once, before the
  // code below derives starting values from them.
  if (lauf.bremseLokIst < 0 || lauf.bremseWagenIst < 0) setzeBremsen(lauf, griff);

  const luftWagen = zaehleLuftbremsWagen(zustand, eigenschaften);
  if (luftWagen > 0) stelleLuftbremsen(kontext, luftWagen, griff, reaktion);
  else loescheLuftbremsen(lauf);

  if (lauf.bremserWeg.length !== plaetze.length) {
    // New handwheels take over the mean effect, converted back into a turn, so coupling wagons
    // does not release the brake.
    const weg = rechneBremswegFuer(Math.max(0, lauf.bremseWagenIst));
    lauf.bremserWeg = plaetze.map(() => weg);
  }

  const { art } = eigenschaften.bremse;
  const konstanteS = griff > lauf.bremseLokIst ? ANLEGE_S[art] * reaktion * tB : LOESE_S[art];
  lauf.bremseLokIst = naehere(lauf.bremseLokIst, griff, konstanteS, dt);
  if (Math.abs(lauf.bremseLokIst - griff) <= ANGEKOMMEN) lauf.bremseLokIst = griff;

  stelleBremser(lauf, plaetze, griff, tB, dt);
}
