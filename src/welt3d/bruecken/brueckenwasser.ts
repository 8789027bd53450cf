// Was unter einer Brücke fließt, und wie ihre Pfeiler ihm ausweichen.
import type { Schrittspanne } from "../gleis/bodenhoehe.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import type { Brueckenfeld } from "./brueckenplan.ts";

/** Schmaleres Wasser überspannt ein Gewölbe, breiteres das Eisen. */
const FLUSS_AB_M = 50;
/** Proben zwischen zwei Fragen nach dem Wasser */
const WASSER_ALLE = 4;
const BOGEN_M = 11;
/** Zwischen zwei Fragen kommt man einem Lauf, den man quert, höchstens so viel näher. */
const QUERUNG_M = 2 * SCHRITT * WASSER_ALLE;
/** So nah an einem Pfeiler spült ihn der Bach frei. */
const AM_PFEILER_M = 4;
/** So viel weiter dürfen die Bögen werden, damit er ihm ausweicht. */
const RUECKT_HOECHSTENS = 1.2;

/** Wie breit das Wasser ist, über dem ein Punkt liegt: 0 an Land, in einem See ohne Ende. */
export function wasserbreiteBei(x: number, z: number, h: number): number {
  if ((gegendDaten?.uferBei(x, z)?.abstand ?? 0) < 0) return Infinity;
  const [abstand, halb] = weltModell3d.wasserLage(x, z, h);
  return Math.abs(abstand) < halb ? 2 * halb : 0;
}

/** Die Mitte eines breiten Flusses liegt oft weit neben der Mitte der Brücke. */
export function kreuztBreitesWasser({ von, bis }: Schrittspanne): boolean {
  for (let i = von; i <= bis; i += WASSER_ALLE) {
    if (wasserbreiteBei(linie.gx[i], linie.gz[i], linie.gh[i]) > FLUSS_AB_M) return true;
  }
  return false;
}

/** Wo ein Wasserlauf die Brücke quert; neben ihm zählt der Abstand auf der einen Seite negativ. */
export function querungBei({ von, bis }: Schrittspanne): number | undefined {
  let davor = Number.NaN;
  for (let i = von; i <= bis; i += WASSER_ALLE) {
    const [abstand] = weltModell3d.wasserLage(linie.gx[i], linie.gz[i], linie.gh[i]);
    const weg = abstand - davor;
    if (abstand * davor <= 0 && Math.abs(weg) < QUERUNG_M) return SCHRITT * (i - (WASSER_ALLE * abstand) / (weg || 1));
    davor = abstand;
  }
  return undefined;
}

/** Rückt alle Pfeiler ein wenig, bis die Mitte eines Bogens über einem Bach liegt, dem ein Pfeiler zu nahe steht. */
export function rueckePfeiler(
  felder: Brueckenfeld[],
  von: number,
  bis: number,
  bach: number,
  abstandM = AM_PFEILER_M,
): Brueckenfeld[] {
  const feld = felder.find((f) => f.von <= bach && bach <= f.bis);
  if (!feld || Math.min(bach - feld.von, feld.bis - bach) > abstandM) return felder;
  const mitte = (feld.von + feld.bis) / 2;
  const [links, rechts] = [(bach - von) / (mitte - von), (bis - bach) / (bis - mitte)];
  if (Math.max(links, rechts) > RUECKT_HOECHSTENS) return felder;
  const neu = (s: number) => (s < mitte ? von + (s - von) * links : bis - (bis - s) * rechts);
  return felder.map((f) => ({ ...f, von: neu(f.von), bis: neu(f.bis) }));
}

/** Fließt ein Bach unter der Mitte hindurch, wölbt sich dort ein Bogen, und kein Pfeiler steht im Wasser. */
export function boegenUeberBach({ von, bis }: Schrittspanne): number | undefined {
  const mitte = (von + bis + 1) >> 1;
  if (!weltModell3d.imFluss(linie.gx[mitte], linie.gz[mitte])) return undefined;
  return 1 + 2 * Math.round((((bis - von) * SCHRITT) / BOGEN_M - 1) / 2);
}
