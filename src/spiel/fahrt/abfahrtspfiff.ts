// Der Pfiff bei der Abfahrt und was die Pfeife kostet.
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";

/** Spätestens bei diesem Tempo ist der Zug wirklich abgefahren. */
const ABFAHRT_MS = 10 / 3.6;
const PFIFF_STEHEN_S = 1;
/** Wer schneller rollt, ist schon abgefahren und pfeift nicht mehr. */
const PFIFF_UNTER_M_JE_S = 0.1;
const BREMSE_FEST = 0.98;
/** Die Klangseite meldet sich je Bild; so langsam darf es höchstens kommen. */
const PFEIFE_HAELT_MS = 300;

interface AbfahrtspfiffFelder {
  /** zählt die Abfahrtspfiffe */
  pfiffNr: number;
  pfiffMs: number;
  /** so lange kostet die Pfeife Dampf */
  pfeifeBisMs: number;
  gepfiffenImHalt: boolean;
  /** der nächste Stillstand ist ein neuer Halt */
  neuerHalt: boolean;
  /** null, solange der Zug fährt */
  stehtSeitS: number | null;
  /** null, solange die andere Steuerung gilt */
  gasVorher: number | null;
  gesehenVorher: number | null;
}

export const abfahrtspfiffFelder = (): AbfahrtspfiffFelder => ({
  pfiffNr: 0,
  pfiffMs: 0,
  pfeifeBisMs: 0,
  gepfiffenImHalt: false,
  neuerHalt: false,
  stehtSeitS: null,
  gasVorher: null,
  gesehenVorher: null,
});

/** Je Halt wird einmal gepfiffen: wenn der Regler aufgeht oder, war er schon offen, wenn der Zug anrollt. */
function pruefeAbfahrtPfiff(spiel: Spiel): void {
  const { zustand } = spiel;
  const { zugGashebel: gas, zugMotorAn } = zustand;
  const tempoMs = Math.abs(zustand.zugGeschwindigkeitMs);
  const steht = tempoMs < PFIFF_UNTER_M_JE_S;
  const bereit = steht && zugMotorAn;
  const vorherNr = spiel.pfiffNr;
  const indirekt = zustand.steuerung === "indirekt";
  const gesehen = indirekt ? spiel.fahrregler.gesehenKmh : 0;

  const ruht = indirekt ? gesehen === 0 : gas <= 0 || zustand.zugBremse >= BREMSE_FEST;
  if (tempoMs >= ABFAHRT_MS || ruht) spiel.neuerHalt = true;
  if (steht && spiel.neuerHalt) {
    spiel.gepfiffenImHalt = false;
    spiel.neuerHalt = false;
  }

  if (indirekt) {
    if (bereit && spiel.gesehenVorher === 0 && gesehen !== 0) spiel.pfiffNr++;
    spiel.gesehenVorher = gesehen;
    spiel.gasVorher = null;
  } else {
    if (bereit && spiel.gasVorher !== null && spiel.gasVorher <= 0 && gas > 0) spiel.pfiffNr++;
    spiel.gasVorher = gas;
    spiel.gesehenVorher = null;
  }

  if (steht) spiel.stehtSeitS = spiel.stehtSeitS === null ? 0 : spiel.stehtSeitS + SCHRITT_S;
  else {
    const standS = spiel.stehtSeitS ?? 0;
    if (standS >= PFIFF_STEHEN_S && !spiel.gepfiffenImHalt && zugMotorAn && gas > 0) spiel.pfiffNr++;
    spiel.stehtSeitS = null;
  }

  if (spiel.pfiffNr === vorherNr) return;
  spiel.gepfiffenImHalt = true;
  spiel.neuerHalt = false;
  spiel.pfiffMs = Date.now();
}

/** Solange die Pfeife tönt, kostet sie Dampf. */
function pfeift(spiel: Spiel, an: boolean): void {
  spiel.pfeifeBisMs = an ? Date.now() + PFEIFE_HAELT_MS : 0;
}

export const abfahrtspfiffMethoden = { pruefeAbfahrtPfiff, pfeift };
