// Wo unter einer Brücke Züge fahren, und wie ihre Pfeiler ihnen ausweichen.
import type { Schrittspanne } from "../gleis/bodenhoehe.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { richtungBei } from "../gleis/querschnitt.ts";
import { weltModell3d } from "../weltstand.ts";
import { feldreihe } from "./beruehmte.ts";
import type { Brueckenfeld } from "./brueckenplan.ts";
import { rueckePfeiler } from "./brueckenwasser.ts";

/** In Metern der Linie */
export interface Durchfahrt {
  von: number;
  bis: number;
  /** vom unteren Planum zum oberen */
  hochM: number;
}

/** Näher unter dem Planum liegt kein Gleis, das man unterqueren könnte. */
const HOEHE_M = 4.5;
/** Zwei Gleise mit ihrem Lichtraum, ab ihrer Mitte */
const BAHN_HALB_M = 4;
const PFEILER_HALB_M = 2;
/** Weiter wölbt sich kein Bogen; darüber liegt ein Fachwerk. */
const WEITESTER_BOGEN_M = 24;
const KUERZESTES_FELD_M = 6;
/** Darunter ist nur für die Fahrbahn Platz. */
const PLATTE_BIS_M = 9;

export function durchfahrtenUnter({ von, bis }: Schrittspanne, breiteM: number): Durchfahrt[] {
  const { gx, gz, gh } = linie;
  const halb = breiteM / 2 + BAHN_HALB_M;
  const enden = [von, (von + bis) >> 1, bis];
  const grenzen = (werte: Float64Array) => {
    const an = enden.map((i) => werte[i]);
    return [Math.min(...an) - 2 * halb, Math.max(...an) + 2 * halb] as const;
  };
  const [[x0, x1], [z0, z1]] = [grenzen(gx), grenzen(gz)];
  const hoch = new Float64Array(bis - von + 2).fill(Infinity);
  for (const { x, z, h, n, tunnel } of weltModell3d.netzGleise(x0, z0, x1, z1)) {
    for (let k = 0; k <= n; k++) {
      if (tunnel[k] || x[k] < x0 || x[k] > x1 || z[k] < z0 || z[k] > z1) continue;
      let weiter = 1;
      for (let i = von; i <= bis; i += weiter) {
        const [dx, dz] = [x[k] - gx[i], z[k] - gz[i]];
        // So viele Proben weiter liegt die Linie frühestens über dem Gleis.
        weiter = Math.max(1, Math.floor((Math.hypot(dx, dz) - 2 * halb) / SCHRITT));
        if (weiter > 1 || gh[i] - h[k] < HOEHE_M) continue;
        const [tx, tz] = richtungBei(i);
        if (Math.abs(dx * tx + dz * tz) < BAHN_HALB_M && Math.abs(dz * tx - dx * tz) < halb) {
          hoch[i - von] = Math.min(hoch[i - von], gh[i] - h[k]);
        }
      }
    }
  }
  const durchfahrten: Durchfahrt[] = [];
  for (let i = 0; i < hoch.length; i++) {
    if (hoch[i] === Infinity) continue;
    const anfang = i;
    while (hoch[i + 1] < Infinity) i++;
    const hochM = Math.min(...hoch.subarray(anfang, i + 1));
    durchfahrten.push({ von: SCHRITT * (von + anfang), bis: SCHRITT * (von + i), hochM });
  }
  return durchfahrten;
}

const stehtImWeg = (felder: readonly Brueckenfeld[], durchfahrten: readonly Durchfahrt[]): boolean =>
  felder
    .slice(1)
    .some((feld) =>
      durchfahrten.some(({ von, bis }) => feld.von > von - PFEILER_HALB_M && feld.von < bis + PFEILER_HALB_M),
    );

/** Rückt die Pfeiler beiseite, so weit es die Bögen nicht entstellt. */
export function rueckeVonGleisen(felder: Brueckenfeld[], durchfahrten: readonly Durchfahrt[]): Brueckenfeld[] {
  if (!stehtImWeg(felder, durchfahrten)) return felder;
  const [anfang, ende] = [felder[0].von, felder[felder.length - 1].bis];
  return durchfahrten.reduce(
    (neu, { von, bis }) => rueckePfeiler(neu, anfang, ende, (von + bis) / 2, Infinity),
    felder,
  );
}

/** Genügt es nicht, die Pfeiler zu rücken, überspannt ein eigenes Feld die Gleise. */
export function ueberspanneGleise(felder: Brueckenfeld[], durchfahrten: readonly Durchfahrt[]): Brueckenfeld[] {
  const gerueckt = rueckeVonGleisen(felder, durchfahrten);
  if (!stehtImWeg(gerueckt, durchfahrten)) return gerueckt;
  const [{ typ, von: anfang, bis }, ende] = [felder[0], felder[felder.length - 1].bis];
  const neu: Brueckenfeld[] = [];
  let s = anfang;
  for (const d of durchfahrten) {
    let [a, b] = [d.von - PFEILER_HALB_M, d.bis + PFEILER_HALB_M];
    if (a - s < KUERZESTES_FELD_M) a = s;
    if (ende - b < KUERZESTES_FELD_M) b = ende;
    if (b <= s) continue;
    neu.push(...feldreihe(typ, s, a, bis - anfang));
    const traeger = b - a > WEITESTER_BOGEN_M ? "fachwerk" : typ;
    neu.push({ typ: d.hochM < PLATTE_BIS_M ? "platte" : traeger, von: a, bis: b });
    s = b;
  }
  return [...neu, ...feldreihe(typ, s, ende, bis - anfang)];
}
