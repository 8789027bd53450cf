// Wechselt der stehende Zug die Linie, weil er wendet oder ein neues Ziel bekommt, bleibt er, wo er steht: Die neue Linie
// beginnt unter ihm und schwenkt erst vor seiner Spitze in ihr eigenes Gleis ein.
import { glatt } from "../../welt/glatt.ts";
import { type Bahnlinie, GLEISVERSATZ_EIGEN, type Gleislage, gleisBei, mitLinie, SCHRITT } from "../gleis/linie.ts";

export interface Zugstand {
  linie: Bahnlinie;
  /** Mitte des Zuges */
  s: number;
}

/** Weiter weg steht er anderswo: Er wurde geschleppt. */
const UMZUG_M = 120;
/** Was die neue Linie näher liegt, bemerkt niemand. */
const GENAU_M = 0.2;
/** So viel vom alten Gleis bleibt vor und hinter dem Zug. */
const VORN_M = 4;
const HINTEN_M = 40;
/** Schräger schneiden sich nur Strecken, die einander kreuzen. */
const GLEICHLAUF_COS = 0.85;
/** der weiteste Bogen zuerst */
const HALBMESSER_M = [180, 130, 95];
const EINSCHWENKEN_M = { von: 40, bis: 320, schritt: 20 };
/** So weit neben dem neuen Gleis darf er dabei fahren: Dort liegen noch die Weichen. */
const NEBEN_DEM_GLEIS_M = 8;
/** So viel schneller oder langsamer darf er dabei aussehen. */
const TEMPO_ANTEIL = 0.3;
const SUCHE_M = 150;

interface Abweichung {
  /** Meter weiter auf der neuen Linie */
  laengs: number;
  /** nach rechts */
  quer: number;
  /** Meter nach rechts je Meter voraus */
  steigung: number;
  hoehe: number;
}

/** Wo der Punkt neben der Linie liegt, von `s` aus gesucht. */
function vergleiche(linie: Bahnlinie, s: number, punkt: Readonly<Gleislage>): Abweichung {
  return mitLinie(linie, () => {
    let naechstes = s;
    let abstand = Infinity;
    for (let m = -SUCHE_M; m <= SUCHE_M; m += SCHRITT / 2) {
      const { x, z, tx, tz } = gleisBei(s + m, 0);
      const d = Math.hypot(punkt.x - x, punkt.z - z);
      if (d >= abstand || tx * punkt.tx + tz * punkt.tz <= 0) continue;
      abstand = d;
      naechstes = s + m;
    }
    const { x, z, h, tx, tz } = gleisBei(naechstes, 0);
    const voraus = tx * punkt.tx + tz * punkt.tz;
    return {
      laengs: naechstes - s,
      quer: (punkt.z - z) * tx - (punkt.x - x) * tz,
      steigung: (tx * punkt.tz - tz * punkt.tx) / Math.max(0.3, voraus),
      hoehe: punkt.h - h,
    };
  });
}

/** Meter nach rechts, wenn so viel vom Weg zurückgelegt ist; am Anfang und am Ende ohne Knick. */
const querBei = ({ quer, steigung }: Abweichung, weitM: number, t: number): number =>
  quer * (1 - glatt(0, 1, t)) + steigung * weitM * t * (1 - t) ** 2;

const bleibtNah = (ab: Abweichung, weitM: number): boolean =>
  [0, 0.15, 0.3, 0.45].every((t) => Math.abs(querBei(ab, weitM, t)) <= NEBEN_DEM_GLEIS_M);

/** Der kürzeste Weg, auf dem die Abweichung ohne engen Bogen verschwindet; undefined, wo keine Weiche hinüberführt. */
function bemesseWeg(ab: Abweichung): number | undefined {
  const { laengs, quer, steigung } = ab;
  const { von, bis, schritt } = EINSCHWENKEN_M;
  for (const halbmesser of HALBMESSER_M) {
    for (let weit = von; weit <= bis; weit += schritt) {
      const [anfang, ende] = [4, 2].map((anteil) => Math.abs(6 * quer + anteil * weit * steigung));
      if (Math.max(anfang, ende) * halbmesser > weit ** 2 || 1.5 * Math.abs(laengs) > TEMPO_ANTEIL * weit) continue;
      if (bleibtNah(ab, weit)) return weit;
      break;
    }
  }
  return undefined;
}

/** So weit liegen zwei Linien unter dem Zug höchstens auseinander; unendlich, wenn er auf der neuen andersherum stünde. */
export function versatzUnterDemZug(alt: Zugstand, neu: Zugstand, halbM: number): number {
  const abstaende = [-halbM, 0, halbM].map((voraus) => {
    const [a, b] = [alt, neu].map(({ linie, s }) => mitLinie(linie, () => gleisBei(s + voraus, 0)));
    return a.tx * b.tx + a.tz * b.tz > 0 ? Math.hypot(a.x - b.x, a.z - b.z) : Infinity;
  });
  return Math.max(...abstaende);
}

/**
 * Legt die Linie `neu` unter den Zug, der bis eben auf `alt` stand. `halbM` ist die halbe Länge des Zuges; false, wenn er
 * anderswo weiterfährt.
 */
export function leiteUeber(alt: Zugstand, neu: Zugstand, halbM: number): boolean {
  const bisher = mitLinie(alt.linie, () => gleisBei(alt.s, 0));
  const jetzt = mitLinie(neu.linie, () => gleisBei(neu.s, 0));
  const gleichlauf = bisher.tx * jetzt.tx + bisher.tz * jetzt.tz;
  const wegM = Math.hypot(bisher.x - jetzt.x, bisher.z - jetzt.z);
  if (!(wegM < UMZUG_M) || Math.abs(gleichlauf) < GLEICHLAUF_COS) return false;
  const sinn = gleichlauf < 0 ? -1 : 1;
  // Wer umkehrt, steht von seiner Linie aus auf dem Gleis der Gegenrichtung.
  const versatz = sinn < 0 ? 2 * GLEISVERSATZ_EIGEN : 0;
  const altesGleis = (voraus: number): Gleislage => {
    const lage = mitLinie(alt.linie, () => gleisBei(alt.s + sinn * voraus, versatz));
    return Object.assign(lage, { tx: sinn * lage.tx, tz: sinn * lage.tz });
  };

  const { gx, gz, gh, N } = neu.linie;
  const spitzeM = halbM + VORN_M;
  const abweichung = vergleiche(neu.linie, neu.s + spitzeM, altesGleis(spitzeM));
  const weitM = bemesseWeg(abweichung);
  if (weitM === undefined) return false;
  const erste = Math.max(0, Math.ceil((neu.s - halbM - HINTEN_M) / SCHRITT));
  const letzte = Math.min(N, Math.floor((neu.s + spitzeM + weitM) / SCHRITT));
  const proben: [x: number, z: number, h: number][] = [];
  for (let i = erste; i <= letzte; i++) {
    const voraus = i * SCHRITT - neu.s;
    const { x, z, h } = voraus <= spitzeM ? altesGleis(voraus) : schwenkeEin(neu, voraus, spitzeM, weitM, abweichung);
    proben.push([x, z, h]);
  }
  if (proben.every(([x, z], k) => Math.hypot(x - gx[erste + k], z - gz[erste + k]) < GENAU_M)) return true;
  for (const [k, [x, z, h]] of proben.entries()) {
    gx[erste + k] = x;
    gz[erste + k] = z;
    gh[erste + k] = h;
  }
  return true;
}

function schwenkeEin(neu: Zugstand, voraus: number, spitzeM: number, weitM: number, ab: Abweichung): Gleislage {
  const t = (voraus - spitzeM) / weitM;
  const rest = 1 - glatt(0, 1, t);
  const lage = mitLinie(neu.linie, () => gleisBei(neu.s + voraus + ab.laengs * rest, querBei(ab, weitM, t)));
  lage.h += ab.hoehe * rest;
  return lage;
}
