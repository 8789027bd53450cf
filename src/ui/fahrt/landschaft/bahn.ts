// Damm, Gleis, Masten, Bahnhöfe, Signale, Brücken und Tunnel.
import type { Bildlager, Vorlage } from "./bildlager.ts";
import { type Blick, mBei, xBei } from "./blick.ts";
import { bahnhofsgebaeude } from "./dinge.ts";
import type { Haltepunkt, Streckenbild } from "./gegend.ts";
import { stelleHin } from "./gelaende.ts";
import type { Farbname } from "./stimmung.ts";
import { streue, welle } from "./welle.ts";

/**
 * Lengths ending in _M are metres and become pixels through pxJeM. Canvas y grows downward, so
 * heights above the rail are subtracted from schieneY.
 */
const DAMM_M = 1.1;
const MAUER_M = 1.5;
const MAST_TAKT_M = 34;
const MAST_M = 8.4;
const FAHRDRAHT_M = 5.6;

/**
 * Two strips across the full width: at 10 pixels per metre the embankment runs from 2 to 13 pixels
 * below schieneY, the wall from 13 to 28.
 */
export function maleDamm(blick: Blick): void {
  const { stift, breite, pxJeM, schieneY, stimmung } = blick;
  stift.fillStyle = stimmung.farbe.damm;
  stift.fillRect(0, schieneY + 0.2 * pxJeM, breite, DAMM_M * pxJeM);
  stift.fillStyle = stimmung.farbe.mauer;
  stift.fillRect(0, schieneY + (0.2 + DAMM_M) * pxJeM, breite, MAUER_M * pxJeM);
  stift.fillStyle = stimmung.farbe.damm;
  stift.globalAlpha = 0.35;
  stift.fillRect(0, schieneY + (0.2 + DAMM_M + 0.25) * pxJeM, breite, 1);
  stift.globalAlpha = 1;
}

export function maleSchiene({ stift, breite, pxJeM, schieneY, stimmung }: Blick): void {
  stift.fillStyle = stimmung.farbe.schiene;
  // At least 2 pixels, so the rail stays visible at small scales.
  stift.fillRect(0, schieneY, breite, Math.max(2, 0.26 * pxJeM));
}

/** Telegraf hinter dem Gleis, mit Fahrdraht höhere Masten und ein Draht über dem Zug */
export function maleMasten(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, pxJeM, schieneY, stimmung } = blick;
  // Masts stand at fixed multiples of 34 m along the line, so they move with the landscape and not
  // with the picture. One extra on either side lets the wires run past the edges.
  const erster = Math.floor(mBei(blick, 0) / MAST_TAKT_M) - 1;
  const letzter = Math.ceil(mBei(blick, breite) / MAST_TAKT_M) + 1;
  const oben = schieneY - MAST_M * pxJeM;
  const dick = Math.max(1.5, 0.26 * pxJeM);
  stift.fillStyle = stimmung.farbe.holz;
  stift.strokeStyle = stimmung.farbe.holz;
  stift.globalAlpha = 0.9;
  // No mast stands in a tunnel, and a wire needs a mast at both ends.
  const steht = (n: number) => !strecke.bei(n * MAST_TAKT_M).tunnel;
  for (let n = erster; n <= letzter; n++) {
    if (!steht(n)) continue;
    const x = xBei(blick, n * MAST_TAKT_M);
    stift.fillRect(x - dick / 2, oben, dick, MAST_M * pxJeM);
    stift.fillRect(x - pxJeM, oben + 0.5 * pxJeM, 2 * pxJeM, Math.max(1, 0.2 * pxJeM));
    stift.fillRect(x - 0.75 * pxJeM, oben + 1.35 * pxJeM, 1.5 * pxJeM, Math.max(1, 0.2 * pxJeM));
    if (strecke.hatDraht(n * MAST_TAKT_M)) {
      stift.fillRect(x, schieneY - (FAHRDRAHT_M + 0.7) * pxJeM, 2.4 * pxJeM, Math.max(1, 0.16 * pxJeM));
    }
  }
  stift.globalAlpha = 0.5;
  stift.lineWidth = 0.8;
  stift.beginPath();
  // Stops one short of letzter because each span reaches to mast n + 1.
  for (let n = erster; n < letzter; n++) {
    if (!steht(n) || !steht(n + 1)) continue;
    const [von, bis] = [xBei(blick, n * MAST_TAKT_M), xBei(blick, (n + 1) * MAST_TAKT_M)];
    for (const y of [oben + 0.5 * pxJeM, oben + 1.35 * pxJeM]) {
      stift.moveTo(von, y);
      // The control point hangs 1.5 m lower, which makes the wire sag by half of that, 0.75 m, at
      // mid-span.
      stift.quadraticCurveTo((von + bis) / 2, y + 1.5 * pxJeM, bis, y);
    }
    // Asked at mid-span, while the bracket above asks at the mast itself; the two can differ where
    // the overhead wire begins or ends.
    if (strecke.hatDraht((n + 0.5) * MAST_TAKT_M)) {
      const y = schieneY - FAHRDRAHT_M * pxJeM;
      stift.moveTo(von, y);
      stift.lineTo(bis, y);
    }
  }
  stift.stroke();
  stift.globalAlpha = 1;
}

/**
 * Bildlager finds its pictures by template object, so a stop must hand over the same object each
 * time. A fresh template per call would mean a new canvas per call. The weak keys do not keep old
 * stops alive.
 */
const gebaeude = new WeakMap<Haltepunkt, Vorlage>();

function gebaeudeVon(halt: Haltepunkt): Vorlage {
  let vorlage = gebaeude.get(halt);
  if (!vorlage) {
    // 70 % of the given length, held between 14 and 60 m: 40 gives 28, 100 gives 60.
    vorlage = bahnhofsgebaeude(Math.min(60, Math.max(14, halt.gebaeudeM * 0.7)), halt.gross);
    gebaeude.set(halt, vorlage);
  }
  return vorlage;
}

function maleSchild(blick: Blick, x: number, name: string): void {
  const { stift, pxJeM, schieneY, gespiegelt } = blick;
  const schrift = Math.max(10, 1.15 * pxJeM);
  stift.font = `600 ${schrift}px Besley, Georgia, serif`;
  // The font has to be set before measuring, since the board's width follows from the text.
  const b = stift.measureText(name).width + schrift * 1.4;
  const h = schrift * 1.6;
  const y = schieneY - 4.9 * pxJeM - h;
  stift.fillStyle = "#3b332a";
  stift.fillRect(x - b * 0.36, y + h, Math.max(1.5, 0.18 * pxJeM), 4.9 * pxJeM);
  stift.fillRect(x + b * 0.34, y + h, Math.max(1.5, 0.18 * pxJeM), 4.9 * pxJeM);
  stift.fillStyle = "#16302a";
  stift.fillRect(x - b / 2, y, b, h);
  stift.strokeStyle = "#e2c076";
  stift.lineWidth = 1;
  stift.strokeRect(x - b / 2 + 2.5, y + 2.5, b - 5, h - 5);
  stift.save();
  stift.translate(x, y + h / 2);
  // In a mirrored picture the text is flipped back around the centre of the board, so that it
  // reads the right way round.
  if (gespiegelt) stift.scale(-1, 1);
  stift.fillStyle = "#f4ecd8";
  stift.textAlign = "center";
  stift.textBaseline = "middle";
  stift.fillText(name, 0, 0.5);
  stift.restore();
}

const SCHEIN_PX = 96;
let lampenschein: HTMLCanvasElement | undefined;

/**
 * The glow is painted into a small canvas once and then merely scaled for the lamps, which spares
 * a gradient per lamp.
 */
function holeLampenschein(): HTMLCanvasElement {
  if (lampenschein) return lampenschein;
  lampenschein = document.createElement("canvas");
  lampenschein.width = lampenschein.height = SCHEIN_PX;
  const stift = lampenschein.getContext("2d");
  if (stift) {
    const mitte = SCHEIN_PX / 2;
    const schein = stift.createRadialGradient(mitte, mitte, 0, mitte, mitte, mitte);
    schein.addColorStop(0, "rgb(255 222 150 / 0.6)");
    schein.addColorStop(0.35, "rgb(255 214 140 / 0.2)");
    schein.addColorStop(1, "rgb(255 214 140 / 0)");
    stift.fillStyle = schein;
    stift.fillRect(0, 0, SCHEIN_PX, SCHEIN_PX);
  }
  return lampenschein;
}

function maleLampe({ stift, pxJeM, schieneY, stimmung: { nacht, farbe } }: Blick, x: number): void {
  const y = schieneY - 5 * pxJeM;
  stift.fillStyle = farbe.holz;
  stift.fillRect(x - 0.06 * pxJeM, y, Math.max(1.5, 0.14 * pxJeM), 5 * pxJeM);
  if (nacht > 0.2) {
    const r = 3.4 * pxJeM;
    // The glow grows stronger with the night; alpha must return to 1 before the lamp's globe is
    // drawn.
    stift.globalAlpha = nacht;
    stift.drawImage(holeLampenschein(), x - r, y - r, 2 * r, 2 * r);
    stift.globalAlpha = 1;
  }
  stift.fillStyle = nacht > 0.2 ? "#ffe6ae" : "#e8e2cf";
  stift.beginPath();
  stift.arc(x, y, 0.34 * pxJeM, 0, 2 * Math.PI);
  stift.fill();
}

const KLEIDER = ["#3a4654", "#5a3a33", "#44523f", "#2b2d2f", "#6d5a44"];

/** Wartende am Bahnsteig, wenige und still */
function maleWartende({ stift, pxJeM, schieneY, stimmung: { nacht } }: Blick, x: number, n: number): void {
  const s = pxJeM * (0.92 + 0.12 * streue(n, 71));
  const fuss = schieneY - 0.55 * pxJeM;
  stift.fillStyle = nacht > 0.5 ? "#12181d" : KLEIDER[Math.floor(streue(n, 72) * KLEIDER.length)];
  const rock = streue(n, 73) < 0.45;
  stift.beginPath();
  stift.moveTo(x - (rock ? 0.36 : 0.17) * s, fuss);
  stift.lineTo(x - 0.2 * s, fuss - 1.4 * s);
  stift.lineTo(x + 0.2 * s, fuss - 1.4 * s);
  stift.lineTo(x + (rock ? 0.36 : 0.17) * s, fuss);
  stift.fill();
  stift.beginPath();
  stift.arc(x, fuss - 1.58 * s, 0.14 * s, 0, 2 * Math.PI);
  stift.fill();
  stift.fillRect(x - 0.22 * s, fuss - 1.72 * s, 0.44 * s, 0.08 * s);
}

export function maleBahnhoefe(
  blick: Blick,
  strecke: Streckenbild,
  lager: Bildlager,
  nenne: (schluessel: string) => string,
): void {
  const { stift, breite, pxJeM, schieneY, stimmung } = blick;
  for (const halt of strecke.halte) {
    const [von, bis] = [xBei(blick, halt.vonM), xBei(blick, halt.bisM)];
    // The margin of 60 m keeps a building in the picture that juts out beyond its platform.
    if (bis < -60 * pxJeM || von > breite + 60 * pxJeM) continue;
    const mitte = (von + bis) / 2;
    const vorlage = gebaeudeVon(halt);
    stelleHin(blick, lager, vorlage, mitte - (vorlage.breiteM / 2) * pxJeM, schieneY - 0.5 * pxJeM);
    stift.fillStyle = stimmung.farbe.mauer;
    stift.fillRect(von, schieneY - 0.55 * pxJeM, bis - von, 0.75 * pxJeM);
    stift.fillStyle = stimmung.farbe.damm;
    stift.fillRect(von, schieneY - 0.55 * pxJeM, bis - von, 0.14 * pxJeM);
    const weit = halt.bisM - halt.vonM;
    // About one lamp per 26 m, at least two, and the loop adds one more: 130 m gives 5, so six
    // lamps stand between 4.5 % and 95.5 % of the platform.
    const lampen = Math.max(2, Math.round(weit / 26));
    for (let i = 0; i <= lampen; i++) {
      const x = von + ((bis - von) * (i + 0.25)) / (lampen + 0.5);
      if (x > -40 && x < breite + 40) maleLampe(blick, x);
    }
    for (let n = 0; n * 7 < weit; n++) {
      // Counted from the start of the platform in line metres, not from the picture's edge, so
      // people keep their places while the view moves.
      const stelle = Math.round(halt.vonM) + n;
      const x = von + (n + streue(stelle, 74)) * 7 * pxJeM;
      // There is one possible place per 7 m, and it is taken if the scatter value falls below
      // 0.35.
      if (x > 0 && x < breite && streue(stelle, 75) < 0.35) maleWartende(blick, x, stelle);
    }
    const name = nenne(halt.schluessel);
    for (const anteil of weit > 160 ? [0.2, 0.8] : [0.25, 0.75]) {
      const x = von + (bis - von) * anteil;
      // A stop without a name gets no board.
      if (name && x > -200 && x < breite + 200) maleSchild(blick, x, name);
    }
  }
}

export interface Bildsignal {
  m: number;
  halt: boolean;
}

/** Flügel waagrecht heißt Halt, schräg nach oben Fahrt. */
export function maleSignale(blick: Blick, signale: readonly Bildsignal[]): void {
  const { stift, breite, pxJeM, schieneY, stimmung } = blick;
  for (const { m, halt } of signale) {
    const x = xBei(blick, m);
    if (x < -40 || x > breite + 40) continue;
    const oben = schieneY - 8 * pxJeM;
    stift.fillStyle = stimmung.farbe.holz;
    stift.fillRect(x - 0.14 * pxJeM, oben, 0.28 * pxJeM, 8 * pxJeM);
    stift.save();
    stift.translate(x, oben + 0.5 * pxJeM);
    // A negative angle turns the arm upward, because y grows downward; the origin was moved to the
    // pivot on the mast beforehand.
    stift.rotate(halt ? 0 : -Math.PI / 4);
    stift.fillStyle = "#c8402a";
    stift.fillRect(0, -0.28 * pxJeM, 2.3 * pxJeM, 0.56 * pxJeM);
    stift.fillStyle = "#f4ecd8";
    stift.fillRect(1.7 * pxJeM, -0.28 * pxJeM, 0.3 * pxJeM, 0.56 * pxJeM);
    stift.restore();
    stift.fillStyle = halt ? "#ff5a45" : "#6fe08a";
    stift.beginPath();
    stift.arc(x - 0.45 * pxJeM, oben + 1.5 * pxJeM, 0.26 * pxJeM, 0, 2 * Math.PI);
    stift.fill();
  }
}

/** Statt des Damms ein Tal mit Wasser, darüber Bögen oder Träger */
export function maleBruecken(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, hoehe, pxJeM, schieneY, stimmung } = blick;
  // The valley starts at the same height as the embankment and paints over it, so maleDamm has to
  // run first.
  const deckY = schieneY + 0.2 * pxJeM;
  for (const { beiM, laengeM, ueber } of strecke.bruecken) {
    const [von, bis] = [xBei(blick, beiM - laengeM / 2), xBei(blick, beiM + laengeM / 2)];
    if (bis < -20 || von > breite + 20) continue;
    const tief = Math.min(hoehe - deckY, 9 * pxJeM);
    stift.fillStyle = ueber === "tal" ? stimmung.farbe.wald : stimmung.farbe.wasser;
    stift.fillRect(von, deckY, bis - von, tief);
    // Fields of roughly 13 m, at least one: a 40 m bridge gets three of about 13.3 m.
    const felder = Math.max(1, Math.round(laengeM / 13));
    const feld = (bis - von) / felder;
    stift.fillStyle = stimmung.farbe.mauer;
    stift.beginPath();
    // The wall rectangle and the arches share one path. Under "evenodd" the arches become openings
    // through which the valley painted before stays visible.
    stift.rect(von - pxJeM, deckY, bis - von + 2 * pxJeM, tief);
    for (let i = 0; i < felder; i++) {
      const mitte = von + feld * (i + 0.5);
      const halb = Math.max(2, feld / 2 - 0.7 * pxJeM);
      // Springing height of the arch. The radius below works out to the same Math.min value, so
      // the crown lies 1 m under the deck however wide the field is.
      const kaempfer = deckY + 1 * pxJeM + Math.min(halb, tief * 0.55);
      stift.moveTo(mitte + halb, deckY + tief);
      stift.lineTo(mitte + halb, kaempfer);
      stift.ellipse(mitte, kaempfer, halb, kaempfer - deckY - pxJeM, 0, 0, Math.PI, true);
      stift.lineTo(mitte - halb, deckY + tief);
      stift.closePath();
    }
    stift.fill("evenodd");
    stift.fillStyle = stimmung.farbe.damm;
    stift.fillRect(von - pxJeM, deckY - 0.1 * pxJeM, bis - von + 2 * pxJeM, 0.35 * pxJeM);
  }
}

const ROEHRE_M = 6.2;
/**
 * Colour and depth in metres below the ridge, painted from top to bottom of this list. Each layer
 * reaches down to the rail and covers the lower part of those before it, so the order matters.
 */
const SCHICHTEN: readonly (readonly [Farbname, number])[] = [
  ["wald", 0],
  ["fels", 1.6],
  ["damm", 9],
  ["damm", 17],
  ["damm", 25],
];

/** Der Berg über der Röhre oder seine Schicht in dieser Tiefe, hinab bis zu seinem Fuß im Bild */
function umreisseBerg(blick: Blick, von: number, bis: number, tiefM: number, fussY: number): void {
  const { stift, breite, pxJeM, schieneY } = blick;
  // Limits the steps of a long tunnel to the picture plus 100 pixels. For a tunnel wholly beyond
  // that, links exceeds rechts, the loop does not run and the outline has no area.
  const [links, rechts] = [Math.max(von, -100), Math.min(bis, breite + 100)];
  const hang = 16 * pxJeM;
  // The ridge starts 7.2 m above the rail at the portal and climbs another 30 m within 16 m,
  // steeply at first: after 8 m it has gained about 20 m. It measures from the true ends, not the
  // clipped ones, so the slope does not shift at the picture's edge. x must lie between von and
  // bis, as a negative base would give NaN.
  const oben = (x: number) =>
    schieneY - (ROEHRE_M + 1) * pxJeM - Math.min(1, Math.min(x - von, bis - x) / hang) ** 0.6 * 30 * pxJeM;
  stift.moveTo(links, fussY);
  for (let x = links; x < rechts; x += 12) {
    const wellig = tiefM > 0 ? 1.2 * welle(mBei(blick, x) / 14, 81 + tiefM) : 0.9 * welle(mBei(blick, x) / 3, 80);
    // Deep layers would sink below the rail near the portals; the limit holds them at rail height.
    stift.lineTo(x, Math.min(schieneY, oben(x) + (tiefM - wellig) * pxJeM));
  }
  stift.lineTo(rechts, fussY);
}

/** Im aufgeschnittenen Berg fällt weder Regen noch Schnee. */
export function spareBergeAus(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, hoehe } = blick;
  stift.beginPath();
  stift.rect(0, 0, breite, hoehe);
  for (const { vonM, bisM } of strecke.tunnel) umreisseBerg(blick, xBei(blick, vonM), xBei(blick, bisM), 0, hoehe);
  stift.clip("evenodd");
}

/** Der Berg ist aufgeschnitten: man sieht den Zug in der Röhre. */
export function maleTunnel(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, pxJeM, schieneY, stimmung } = blick;
  for (const { vonM, bisM } of strecke.tunnel) {
    const [von, bis] = [xBei(blick, vonM), xBei(blick, bisM)];
    if (bis < 0 || von > breite) continue;
    const [links, rechts] = [Math.max(von, -100), Math.min(bis, breite + 100)];
    // Wald auf dem Fels, darunter Schichten
    for (const [farbe, tiefM] of SCHICHTEN) {
      stift.fillStyle = stimmung.farbe[farbe];
      // The lower layers are translucent, so they darken the rock step by step where they overlap.
      stift.globalAlpha = farbe === "damm" ? 0.35 : 1;
      stift.beginPath();
      umreisseBerg(blick, von, bis, tiefM, schieneY);
      stift.fill();
    }
    stift.globalAlpha = 1;
    stift.fillStyle = "#15181a";
    // The tube comes after the layers, which would otherwise cover it.
    stift.fillRect(links, schieneY - ROEHRE_M * pxJeM, rechts - links, (ROEHRE_M + 0.2) * pxJeM);
    stift.fillStyle = stimmung.farbe.mauer;
    for (const [x, seite] of [
      [von, 1],
      [bis, -1],
    ]) {
      if (x < -20 || x > breite + 20) continue;
      // The portal wall lies inside the tunnel at both ends: to the right of x at the start, to
      // the left at the end.
      stift.fillRect(
        seite > 0 ? x : x - 1.2 * pxJeM,
        schieneY - (ROEHRE_M + 1.4) * pxJeM,
        1.2 * pxJeM,
        (ROEHRE_M + 1.4) * pxJeM,
      );
    }
  }
}
