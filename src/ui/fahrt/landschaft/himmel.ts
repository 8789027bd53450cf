// Himmel, Gestirn, Wolken und was aus ihnen fällt.

import { imKreis } from "../../../zug/grund/kreis.ts";
import { begrenze } from "../../../zug/grund/zahlen.ts";
import type { Blick } from "./blick.ts";
import { streue } from "./welle.ts";

/**
 * Positions are fractions of the picture, scaled on drawing. Halving y keeps the stars in the
 * upper part of the sky, well above the rail.
 */
const STERNE = Array.from({ length: 46 }, (_, i) => ({
  x: streue(i, 1),
  y: streue(i, 2) * 0.5,
  r: 0.5 + streue(i, 3) * 0.9,
}));

/**
 * One gradient for the whole module. Its marke does not name the stift, so a new canvas has to go
 * through vergissHimmel first.
 */
let verlauf: { marke: string; himmel: CanvasGradient } | undefined;

function holeHimmel({ stift, schieneY, stimmung: { farbe } }: Blick): CanvasGradient {
  const marke = `${schieneY}|${farbe.himmelOben}|${farbe.himmelUnten}`;
  if (verlauf?.marke !== marke) {
    const himmel = stift.createLinearGradient(0, 0, 0, schieneY);
    // The lower colour is reached at 80 percent of schieneY, and canvas carries the last stop on
    // below that, so the fill may cover the full height.
    himmel.addColorStop(0, farbe.himmelOben);
    himmel.addColorStop(0.8, farbe.himmelUnten);
    verlauf = { marke, himmel };
  }
  return verlauf.himmel;
}

export function vergissHimmel(): void {
  verlauf = undefined;
}

/** Ballen einer Wolke: Versatz und Halbachsen in Wolkenlängen */
const WOLKE = [
  [0, 0, 1, 0.13],
  [0.25, -0.09, 0.5, 0.13],
  [-0.35, 0.05, 0.6, 0.1],
] as const;

export function maleHimmel(blick: Blick): void {
  const { stift, breite, hoehe, schieneY, stimmung, zeitS, fernPx } = blick;
  const { farbe, nacht, wolken, sonneGrad, nebel } = stimmung;
  stift.fillStyle = holeHimmel(blick);
  stift.fillRect(0, 0, breite, hoehe);

  // Schon leichter Nebel verhüllt, was am Himmel steht.
  const frei = 1 - Math.min(1, 3 * nebel);
  const klar = (1 - wolken * 0.85) * frei;
  if (nacht > 0.4 && klar > 0.1) {
    stift.fillStyle = "#dfe8ee";
    // Starts from 0 at nacht 0.4, so the stars fade in without a jump; full night with klar 1
    // gives 0.84.
    stift.globalAlpha = (nacht - 0.4) * 1.4 * klar;
    for (const { x, y, r } of STERNE) stift.fillRect(x * breite, y * schieneY + 6, r * 1.6, r * 1.6);
    stift.globalAlpha = 1;
  }

  // Die Sonne steigt bis über die Berge; nachts steht an ihrer Stelle der Mond.
  const hoch = nacht > 0.5 ? 0.62 : begrenze((sonneGrad + 4) / 45);
  // A smaller y is higher. With sonneGrad 5, hoch is 9 / 45 = 0.2 and the disc stands at 0.528 of
  // schieneY; the moon's 0.62 puts it at about 0.335.
  const y = schieneY * (0.62 - 0.46 * hoch);
  stift.globalAlpha = 0.9 * (1 - wolken * 0.8) * (0.2 + 0.8 * frei);
  stift.fillStyle = farbe.gestirn;
  stift.beginPath();
  stift.arc(breite * 0.385, y, Math.min(26, fernPx * 2.7), 0, 2 * Math.PI);
  stift.fill();

  const anzahl = Math.round(wolken * 7);
  stift.fillStyle = farbe.wolke;
  stift.globalAlpha = 0.35 + 0.35 * wolken;
  for (let i = 0; i < anzahl; i++) {
    const weite = breite + 500;
    // The centre wraps 250 px outside either edge, so a cloud does not jump while its middle is in
    // view.
    const mitte = ((streue(i, 5) * weite + zeitS * (2 + 2 * streue(i, 6)) + blick.spitzeM * 0.02) % weite) - 250;
    const oben = schieneY * (0.08 + 0.32 * streue(i, 7));
    const lang = fernPx * (9 + 13 * streue(i, 8));
    stift.beginPath();
    for (const [dx, dy, weit, dick] of WOLKE) {
      // An ellipse starts at its rightmost point. Moving there first prevents a line from the
      // previous puff, and one shared fill keeps the overlaps from turning denser.
      stift.moveTo(mitte + lang * (dx + weit), oben + lang * dy);
      stift.ellipse(mitte + lang * dx, oben + lang * dy, lang * weit, lang * dick, 0, 0, 2 * Math.PI);
    }
    stift.fill();
  }
  stift.globalAlpha = 1;
}

export function maleNebel({ stift, breite, hoehe, stimmung: { nebel, farbe } }: Blick): void {
  if (nebel <= 0.05) return;
  stift.fillStyle = farbe.dunst;
  // The root makes thin fog show early: nebel 0.25 already gives 0.45, and from about 0.6 the cap
  // of 0.7 holds.
  stift.globalAlpha = Math.min(0.7, 0.9 * Math.sqrt(nebel));
  stift.fillRect(0, 0, breite, hoehe);
  stift.globalAlpha = 1;
}

const TROPFEN = 90;

/** `zugMs` lässt Regen und Schnee am fahrenden Zug schräg fallen. */
export function maleNiederschlag({ stift, breite, hoehe, stimmung, zeitS, fernPx }: Blick, zugMs: number): void {
  const { regen, schneit, nacht } = stimmung;
  const staerke = Math.max(regen, schneit);
  if (staerke <= 0) return;
  const schnee = schneit > 0;
  const anzahl = Math.round(TROPFEN * staerke * (breite / 900 + 0.4));
  const fallPx = fernPx * (schnee ? 5 : 34);
  const querPx = -Math.min(24, zugMs) * fernPx * (schnee ? 0.5 : 0.7);
  // Sideways over downward speed. Both carry the same tempo, so it cancels and the streak lies
  // along its own path. With fernPx 10 and zugMs 10, rain gives -70 / 340, about -0.21.
  const schraeg = querPx / fallPx;
  stift.fillStyle = "#fff";
  stift.strokeStyle = nacht > 0.5 ? "rgb(190 205 220 / 0.32)" : "rgb(245 250 252 / 0.5)";
  stift.lineWidth = 1;
  stift.globalAlpha = schnee ? 0.85 - 0.3 * nacht : 1;
  stift.beginPath();
  for (let i = 0; i < anzahl; i++) {
    const tempo = 0.75 + 0.5 * streue(i, 11);
    const y = (streue(i, 12) * hoehe + zeitS * fallPx * tempo) % hoehe;
    // y only grows with time, so % is enough there. querPx pulls x below 0 in forward travel,
    // where % would keep the minus sign.
    const x = imKreis(streue(i, 13) * breite + zeitS * querPx * tempo, breite);
    if (schnee) {
      const r = 1 + 1.6 * streue(i, 14);
      stift.fillRect(x + Math.sin(zeitS * 1.3 + i) * 4, y, r, r);
    } else {
      stift.moveTo(x, y);
      stift.lineTo(x - schraeg * 12, y - 12);
    }
  }
  // Rain is collected in one path and stroked once; flakes were already filled one by one.
  if (!schnee) stift.stroke();
  stift.globalAlpha = 1;
}
