// Berge, Wald, Wiese und alles, was darauf steht.
import type { Bildlager, Vorlage } from "./bildlager.ts";
import { type Blick, mBei, xBei } from "./blick.ts";
import {
  FABRIK,
  KAHLE_BAEUME,
  KIRCHE,
  LANDHAEUSER,
  LAUBBAEUME,
  NADELBAEUME,
  REBEN,
  STADTHAEUSER,
  STRAUCH,
} from "./dinge.ts";
import type { Gegend, Streckenbild } from "./gegend.ts";
import type { Farbname } from "./stimmung.ts";
import { streue, welle } from "./welle.ts";

/**
 * Paints the land around the track in layers: hills and forest, meadow with water, rows of plants
 * and buildings, and the field in front of the rails. Each layer has its own parallax factor,
 * below 1 behind the track and above 1 in front of it, which sets how fast it slides past. Shapes
 * and choices come from seeded noise over the position, not from stored objects, so the same place
 * looks the same in every frame. The only state kept between frames is two cached haze gradients.
 */
const SCHRITT_PX = 14;

interface Zug {
  farbe: Farbname;
  parallaxe: number;
  /** Länge eines Buckels in Metern neben dem Gleis */
  buckelM: number;
  /**
   * Base height above the rail; hubM is the share that the wave adds on top. Both are multiplied
   * by the hill factor.
   */
  fussM: number;
  hubM: number;
  saat: number;
  /**
   * Fine jaggedness of the ridge in metres: it is divided by hubM because the whole height is
   * multiplied by hubM afterwards.
   */
  rau?: number;
}

const HOEHENZUEGE: readonly Zug[] = [
  { farbe: "fern", parallaxe: 0.02, buckelM: 42, fussM: 13, hubM: 9, saat: 21 },
  { farbe: "mittel", parallaxe: 0.05, buckelM: 34, fussM: 8, hubM: 8.5, saat: 22 },
];
const WALDZUG: Zug = { farbe: "wald", parallaxe: 0.16, buckelM: 26, fussM: 3.2, hubM: 6, saat: 23, rau: 0.35 };

function maleHoehenzug(blick: Blick, zug: Zug, faktor: number): void {
  const { stift, breite, fernPx, schieneY, spitzeX, spitzeM, stimmung } = blick;
  const { parallaxe, buckelM, fussM, hubM, saat, rau = 0 } = zug;
  stift.fillStyle = stimmung.farbe[zug.farbe];
  stift.beginPath();
  stift.moveTo(-SCHRITT_PX, schieneY);
  for (let x = -SCHRITT_PX; x <= breite + SCHRITT_PX; x += SCHRITT_PX) {
    // Only the train's travel is scaled by the parallax, not the distance within the picture, so a
    // hump keeps its width on screen. After 1000 m of travel, a range with factor 0.05 has moved
    // 50 m, about one and a half humps of 34 m.
    const u = spitzeM * parallaxe + (x - spitzeX) / fernPx;
    // The weights add up to 1, so the shorter second wave adds detail without raising the range of
    // heights. Its own seed keeps it from echoing the first.
    let hoehe = 0.72 * welle(u / buckelM, saat) + 0.28 * welle(u / (buckelM * 0.37), saat + 50);
    if (rau) hoehe += (rau * welle(u / 2.2, saat + 60) - rau / 2) / hubM;
    stift.lineTo(x, schieneY - (fussM + hubM * hoehe) * faktor * fernPx);
  }
  stift.lineTo(breite + SCHRITT_PX, schieneY);
  stift.fill();
}

interface Dunst {
  marke: string;
  verlauf?: CanvasGradient;
}
/**
 * Two separate caches, because the two hazes differ in height and would otherwise displace each
 * other's gradient within every frame.
 */
const talDunst: Dunst = { marke: "" };
const schleier: Dunst = { marke: "" };

/** Ein Verlauf von klar (oben) nach dicht (an der Schiene) */
function maleDunst(dunst: Dunst, { stift, breite, schieneY, stimmung }: Blick, hochPx: number, dicht: number): void {
  const { dunst: farbe } = stimmung.farbe;
  // dicht is not part of the key, so each cache must always be used with one density, as the
  // callers do with 0.42 and 0.26.
  const marke = `${schieneY}|${hochPx}|${farbe}`;
  if (dunst.marke !== marke || !dunst.verlauf) {
    const verlauf = stift.createLinearGradient(0, schieneY - hochPx, 0, schieneY);
    verlauf.addColorStop(0, farbe.replace(")", " / 0)"));
    verlauf.addColorStop(0.5, farbe.replace(")", ` / ${dicht * 0.8})`));
    verlauf.addColorStop(1, farbe.replace(")", ` / ${dicht})`));
    dunst.marke = marke;
    dunst.verlauf = verlauf;
  }
  stift.fillStyle = dunst.verlauf;
  stift.fillRect(0, schieneY - hochPx, breite, hochPx);
}

export function maleBerge(blick: Blick, strecke: Streckenbild): void {
  const { fernPx } = blick;
  // One factor, taken at the head of the train, holds for the whole picture: the ranges rise and
  // sink as a whole during the journey.
  const hoch = strecke.huegelBei(blick.spitzeM);
  for (const zug of HOEHENZUEGE) maleHoehenzug(blick, zug, hoch);
  // Dunst im Tal: die Ferne wird zum Boden hin heller.
  maleDunst(talDunst, blick, 15 * fernPx, 0.42);
  // Comes after the haze and so stays clear of it. The forest follows the mountains only in part:
  // a factor of 2 becomes 1.3 here.
  maleHoehenzug(blick, WALDZUG, 0.7 + 0.3 * hoch);
}

const WIESE_M = 1.5;

export function maleWiese(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, hoehe, pxJeM, schieneY, stimmung } = blick;
  stift.fillStyle = stimmung.farbe.wiese;
  stift.beginPath();
  stift.moveTo(0, hoehe);
  for (let x = 0; x <= breite + 60; x += 60) {
    const u = mBei(blick, x, 0.4);
    stift.lineTo(x, schieneY - (WIESE_M + 0.9 * welle(u / 90, 31)) * pxJeM);
  }
  stift.lineTo(breite + 60, hoehe);
  stift.fill();
  maleWasser(blick, strecke);
}

/** Seen und Flussufer liegen als heller Streifen vor der Wiese. */
function maleWasser(blick: Blick, strecke: Streckenbild): void {
  const { stift, breite, pxJeM, schieneY, stimmung, zeitS } = blick;
  const schritt = 24;
  // Left edge of the wet stretch currently open, or null on dry land. A shape is painted only once
  // its right end is known.
  let von: number | null = null;
  for (let x = -schritt; x <= breite + schritt; x += schritt) {
    // Beyond the right edge everything counts as dry, which closes a stretch that runs out of the
    // picture; without this it would never be painted.
    const nass = x < breite && strecke.bei(mBei(blick, x, 0.8)).wasser > 0.5;
    if (nass && von === null) von = x;
    if (nass || von === null) continue;
    stift.fillStyle = stimmung.farbe.wasser;
    // Where water reaches the edge of the picture, its end moves 200 px outside, so that no
    // rounded bank shows there.
    const [links, rechts] = [von <= 0 ? -200 : von, x >= breite ? breite + 200 : x];
    const oben = schieneY - 2.6 * pxJeM;
    stift.beginPath();
    stift.moveTo(links + 3 * pxJeM, oben);
    stift.lineTo(rechts - 3 * pxJeM, oben);
    stift.quadraticCurveTo(rechts + pxJeM, schieneY - pxJeM, rechts, schieneY);
    stift.lineTo(links, schieneY);
    stift.quadraticCurveTo(links - pxJeM, schieneY - pxJeM, links + 3 * pxJeM, oben);
    stift.fill();
    stift.fillStyle = stimmung.farbe.dunst;
    stift.globalAlpha = 0.4;
    for (let i = 0; i < 12; i++) {
      const wellenX = links + streue(i, 33) * (rechts - links);
      // Each glint swells between 60 and 100 percent of its length over time; adding i keeps the
      // twelve out of step.
      const lang = pxJeM * (1.5 + 2 * streue(i, 34)) * (0.8 + 0.2 * Math.sin(zeitS + i));
      stift.fillRect(wellenX, schieneY - (0.5 + 1.8 * streue(i, 35)) * pxJeM, lang, 1.2);
    }
    stift.globalAlpha = 1;
    von = null;
  }
}

interface Reihe {
  parallaxe: number;
  groesse: number;
  fussM: number;
  taktM: number;
  dichte: number;
  saat: number;
}

/** Von fern nach nah */
const REIHEN: readonly Reihe[] = [
  { parallaxe: 0.36, groesse: 0.5, fussM: 1.6, taktM: 9, dichte: 1, saat: 41 },
  { parallaxe: 0.6, groesse: 0.72, fussM: 0.9, taktM: 10, dichte: 0.85, saat: 42 },
  { parallaxe: 0.85, groesse: 0.92, fussM: 0.25, taktM: 13, dichte: 0.5, saat: 43 },
];

/**
 * zufall must stay below 1 and the list must not be empty, or the index misses.
 */
const aus = <T>(liste: readonly T[], zufall: number): T => liste[Math.floor(zufall * liste.length)];

/**
 * Three independent draws decide whether something stands here, of which kind and in which shape.
 * They depend only on n and saat, so a slot does not flicker between frames. The order matters:
 * house, factory, vines, tree, and the shrub as the last resort.
 */
function waehleDing(gegend: Gegend, kahl: boolean, n: number, saat: number, fern: boolean): Vorlage | null {
  const wurf = streue(n, saat);
  const art = streue(n, saat + 100);
  const form = streue(n, saat + 200);
  // Distant rows get more houses. With haus 0.6 a wurf below 0.54 is enough far away, but near the
  // track it must be below 0.36.
  if (gegend.haus > 0 && wurf < gegend.haus * (fern ? 0.9 : 0.6)) {
    if (gegend.haus < 0.75 && art < 0.05) return KIRCHE;
    return aus(gegend.haus > 0.75 ? STADTHAEUSER : LANDHAEUSER, form);
  }
  if (gegend.fabrik > 0 && art < gegend.fabrik * 0.4) return FABRIK;
  if (gegend.reben > 0 && art < 0.8) return REBEN;
  // Houses take the low end of wurf and trees the high end, so the two shares do not eat into each
  // other. With wald 0.25 a tree needs a wurf above 0.75.
  if (wurf > 1 - gegend.wald) {
    if (art < gegend.nadel) return aus(NADELBAEUME, form);
    return aus(kahl ? KAHLE_BAEUME : LAUBBAEUME, form);
  }
  return art < 0.06 ? STRAUCH : null;
}

export function stelleHin(
  blick: Blick,
  lager: Bildlager,
  vorlage: Vorlage,
  x: number,
  fussY: number,
  groesse = 1,
): void {
  const { stift, pxJeM, stimmung, breite } = blick;
  const bild = lager.hole(vorlage, stimmung, stufe(pxJeM));
  const b = bild.breiteM * pxJeM * groesse;
  if (x > breite + 2 || x + b < -2) return;
  // The height follows the proportions of the rendered image and is cut to whole pixels.
  const h = ((bild.leinwand.height / bild.leinwand.width) * bild.breiteM * pxJeM * groesse) | 0;
  stift.drawImage(bild.leinwand, x, fussY - bild.obenM * pxJeM * groesse, b, h);
}

/** Vorlagen entstehen etwas größer als gebraucht, auf dichten Bildschirmen doppelt. */
export const stufe = (pxJeM: number): number => Math.ceil(pxJeM * Math.min(2, globalThis.devicePixelRatio || 1));

/** Auf freiem Bahnsteig steht nichts vor dem Empfangsgebäude. */
function amBahnhof(strecke: Streckenbild, m: number): boolean {
  // Keeps 12 m clear beyond both ends of the platform too.
  for (const { vonM, bisM } of strecke.halte) if (m > vonM - 12 && m < bisM + 12) return true;
  return false;
}

export function maleBewuchs(blick: Blick, strecke: Streckenbild, lager: Bildlager): void {
  const { breite, pxJeM, schieneY, stimmung } = blick;
  for (const { parallaxe, groesse, fussM, taktM, dichte, saat } of REIHEN) {
    // Starts 14 m left of the picture, because x is the left edge of a thing whose right part may
    // already be in view.
    const erster = Math.floor(mBei(blick, -14 * pxJeM, parallaxe) / taktM);
    const letzter = Math.ceil(mBei(blick, breite, parallaxe) / taktM);
    // Luft zwischen den Reihen: was fern steht, wird blasser.
    if (saat > REIHEN[0].saat) maleDunst(schleier, blick, 17 * pxJeM, 0.26);
    for (let n = erster; n <= letzter; n++) {
      if (streue(n, saat + 300) > dichte) continue;
      // The shift is at most 0.8 of the spacing, so neighbours keep their order: with a spacing of
      // 10 m, slot 5 lands between 50 and 58 m.
      const m = (n + streue(n, saat + 400) * 0.8) * taktM;
      const gegend = strecke.bei(m);
      // The farthest row, with its factor of 0.36, is exempt here and at stations, so a backdrop
      // remains behind water and platforms.
      if (gegend.wasser > 0.5 && parallaxe > 0.5) continue;
      if (parallaxe > 0.5 && amBahnhof(strecke, m)) continue;
      const ding = waehleDing(gegend, stimmung.kahl, n, saat, parallaxe < 0.8);
      if (ding) stelleHin(blick, lager, ding, xBei(blick, m, parallaxe), schieneY - fussM * pxJeM, groesse);
    }
  }
}

const ZAUN = { parallaxe: 1.12, taktM: 2.8, stueck: 24 };

/** Weidezaun mit Lücken: an ihm sieht man, wie schnell es geht. */
function maleZaun(blick: Blick, oben: number): void {
  const { stift, breite, pxJeM, stimmung } = blick;
  const { parallaxe, taktM, stueck } = ZAUN;
  const dick = Math.max(1.2, 0.14 * pxJeM);
  const fuss = oben + 0.9 * pxJeM;
  const letzter = mBei(blick, breite, parallaxe) / taktM + 1;
  stift.fillStyle = stimmung.farbe.holz;
  stift.globalAlpha = 0.75;
  // Begins at least one post left of the picture, since the rails run to the right from their
  // post.
  for (let n = Math.floor(mBei(blick, 0, parallaxe) / taktM) - 1; n <= letzter; n++) {
    // The draw is made per piece of 24 posts, so gaps are whole pieces of 67.2 m.
    if (streue(Math.floor(n / stueck), 66) < 0.4) continue;
    const x = xBei(blick, n * taktM, parallaxe);
    stift.fillRect(x, fuss - 1.2 * pxJeM, dick, 1.2 * pxJeM);
    // The last post of a piece carries no rails; they would otherwise reach into a possible gap.
    if ((n + 1) % stueck === 0) continue;
    const weit = taktM * pxJeM * parallaxe;
    stift.fillRect(x, fuss - 1.05 * pxJeM, weit, dick * 0.7);
    stift.fillRect(x, fuss - 0.6 * pxJeM, weit, dick * 0.7);
  }
  stift.globalAlpha = 1;
}

/** Feld vor dem Gleis */
export function maleVordergrund(blick: Blick, lager: Bildlager): void {
  const { stift, breite, hoehe, pxJeM, schieneY, stimmung } = blick;
  const oben = schieneY + 2.9 * pxJeM;
  // With less than 2.9 m between rail and lower edge there is no room for the field, and the fence
  // and shrubs are dropped with it.
  if (oben > hoehe) return;
  stift.fillStyle = stimmung.farbe.vorn;
  stift.beginPath();
  stift.moveTo(0, hoehe);
  for (let x = 0; x <= breite + 80; x += 80) {
    stift.lineTo(x, oben + 0.9 * pxJeM * (welle(mBei(blick, x, 1.2) / 40, 51) - 0.5));
  }
  stift.lineTo(breite + 80, hoehe);
  stift.fill();
  // Ackerfurchen laufen schneller vorbei, je näher sie liegen.
  stift.fillStyle = stimmung.farbe.furche;
  for (let i = 0; i < 3; i++) {
    const parallaxe = 1.35 + 0.35 * i;
    const y = oben + (4.4 + 5.2 * i) * pxJeM;
    stift.beginPath();
    stift.moveTo(0, y);
    for (let x = 0; x <= breite + 90; x += 90) {
      stift.lineTo(x, y + 2.4 * pxJeM * (welle(mBei(blick, x, parallaxe) / 46, 52 + i) - 0.5));
    }
    // Back along the lower edge with the same wave, 1.6 m further down, which gives the furrow an
    // even thickness.
    for (let x = breite + 90; x >= 0; x -= 90) {
      stift.lineTo(x, y + pxJeM * (1.6 + 2.4 * (welle(mBei(blick, x, parallaxe) / 46, 52 + i) - 0.5)));
    }
    stift.fill();
  }
  maleZaun(blick, oben);
  const parallaxe = 1.3;
  const taktM = 26;
  // Shrubs come last and therefore stand in front of the fence. The range begins 60 px outside the
  // picture, so that they slide in instead of popping up.
  for (let n = Math.floor(mBei(blick, -60, parallaxe) / taktM); n <= mBei(blick, breite, parallaxe) / taktM; n++) {
    if (streue(n, 61) < 0.5) continue;
    stelleHin(
      blick,
      lager,
      STRAUCH,
      xBei(blick, (n + streue(n, 62)) * taktM, parallaxe),
      oben + (0.4 + streue(n, 63)) * pxJeM,
      0.7,
    );
  }
}
