// Die Flur: Gewanne von etwa 260 m, jedes nach den Straßen gedreht und in Streifen geteilt. Der Bodenshader teilt
// genauso, darum steht das Korn auf dem gelben Feld.
import type { Gewannrichtung } from "../strassen/strassenrichtung.ts";
import { bruch, hashZ } from "../zellen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";

export const GEWANN_M = 260;
export const FELDZEILE_M = 140;
/** Vier mal vier Gewanne teilen ihren Anbau: Um so viele Bits ist ihre Nummer kürzer. */
export const ANBAU_BITS = 2;
export const ANBAUZELLE_M = GEWANN_M << ANBAU_BITS;

export interface Gewann {
  ci: number;
  cj: number;
  /** Mitte, um die es gedreht ist */
  sx: number;
  sz: number;
  winkel: number;
  cos: number;
  sin: number;
  /** So weit sind die Saatreihen versetzt. */
  versatz: number;
}

export interface Feldparzelle {
  /** Los in [0, 1): entscheidet über die Frucht */
  art: number;
  /** Meter bis zum Feldrand */
  rand: number;
  feld: number;
  zeile: number;
  winkel: number;
  /** Mitte des Feldes */
  mx: number;
  mz: number;
  /** der Punkt längs und quer zu den Reihen */
  rx: number;
  ry: number;
  gewann: Gewann;
  /** Meter bis zum nächsten Gewann */
  zurGrenze: number;
}

export function gewannVon(ci: number, cj: number, richtung?: Gewannrichtung): Gewann {
  const sx = (ci + 0.15 + 0.7 * hashZ(ci, cj)) * GEWANN_M;
  const sz = (cj + 0.15 + 0.7 * hashZ(ci + 7, cj + 13)) * GEWANN_M;
  const [a, b] = richtung?.wert(sx, sz) ?? [0, 0];
  const winkel = Math.hypot(a, b) > 0.12 ? Math.atan2(b, a) / 2 : Math.PI * hashZ(ci + 3, cj + 9);
  return { ci, cj, sx, sz, winkel, cos: Math.cos(winkel), sin: Math.sin(winkel), versatz: 33 * hashZ(ci + 5, cj + 11) };
}

/** Ein Gewann am Rand gehört vielleicht schon zur nächsten Zelle: So verläuft keine Grenze schnurgerade. */
export const anbauzelleVon = ({ ci, cj }: Pick<Gewann, "ci" | "cj">): [i: number, j: number] => [
  (ci + Math.floor(5 * hashZ(ci + 17, cj)) - 2) >> ANBAU_BITS,
  (cj + Math.floor(5 * hashZ(ci, cj + 17)) - 2) >> ANBAU_BITS,
];

const UNGEDREHT: Gewann = { ci: 0, cj: 0, sx: 0, sz: 0, winkel: 0, cos: 1, sin: 0, versatz: 33 * hashZ(5, 11) };

const umkreise = new WeakMap<Gewannrichtung, Zellenspeicher<Gewann[]>>();

/** Die neun Gewanne um eine Zelle. */
function gewanneUm(ci: number, cj: number, richtung: Gewannrichtung): Gewann[] {
  let speicher = umkreise.get(richtung);
  if (!speicher) umkreise.set(richtung, (speicher = new Zellenspeicher(2000)));
  const bekannt = speicher.hole(ci, cj);
  if (bekannt) return bekannt;
  const neun = [-1, 0, 1].flatMap((a) => [-1, 0, 1].map((b) => gewannVon(ci + a, cj + b, richtung)));
  return speicher.merke(ci, cj, neun);
}

export function feldParzelle(x: number, z: number, richtung?: Gewannrichtung): Feldparzelle {
  let gewann = UNGEDREHT;
  let zurGrenze = 100_000;
  if (richtung) {
    let naechstes = Infinity;
    let zweites = Infinity;
    for (const anderes of gewanneUm(Math.floor(x / GEWANN_M), Math.floor(z / GEWANN_M), richtung)) {
      const d2 = (x - anderes.sx) ** 2 + (z - anderes.sz) ** 2;
      if (d2 < naechstes) {
        zweites = naechstes;
        naechstes = d2;
        gewann = anderes;
      } else if (d2 < zweites) zweites = d2;
    }
    zurGrenze = (Math.sqrt(zweites) - Math.sqrt(naechstes)) / 2;
  }
  const { sx, sz, winkel, cos, sin, versatz } = gewann;
  const laengs = cos * (x - sx) + sin * (z - sz);
  const quer = -sin * (x - sx) + cos * (z - sz);
  const zeilen = (quer + 0.37 * sz) / FELDZEILE_M;
  const zeile = Math.floor(zeilen);
  const schub = 500 * hashZ(zeile, 3);
  const laenge = 90 + 170 * hashZ(zeile, 7);
  const felder = (laengs + 0.37 * sx + schub) / laenge;
  const feld = Math.floor(felder);
  const p = bruch(felder) * laenge;
  const q = bruch(zeilen) * FELDZEILE_M;
  const w = (feld + 0.5) * laenge - schub - 0.37 * sx;
  const v = (zeile + 0.5) * FELDZEILE_M - 0.37 * sz;
  return {
    art: hashZ(feld, zeile),
    rand: Math.min(p, laenge - p, q, FELDZEILE_M - q, zurGrenze),
    feld,
    zeile,
    winkel,
    mx: sx + cos * w - sin * v,
    mz: sz + sin * w + cos * v,
    rx: laengs,
    ry: quer + versatz,
    gewann,
    zurGrenze,
  };
}

export const gleichesFeld = (a: Feldparzelle, b: Feldparzelle): boolean => a.feld === b.feld && a.zeile === b.zeile;
