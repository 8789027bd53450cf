// Die einzelnen Stücke einer Torladung; jedes steht mit seiner Unterkante auf y.
import { holeDaempfung, schattiere } from "../../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  kreis,
  mittig,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  waagrecht,
  wiederhole,
} from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { beiAnteilen, hochweg, mitUmriss, querweg, wege } from "../../striche.ts";
import type { Ballengut, Sackmarke } from "./torgueter.ts";

/**
 * Dims the colour for the given Tagesfarben before deriving its steps, so callers pass the plain
 * colour from the tables and must not dim it first.
 */
export const stufenVon = (farbe: string, f: Tagesfarben) => schattiere(holeDaempfung(f)(farbe));

/**
 * A "band" becomes two upright stripes near the middle, anything else a framed print with one line
 * in it. All positions are shares of b and h, so the mark would be squeezed on a sack that is cut
 * off.
 */
function zeichneSackmarke(x: number, y: number, b: number, h: number, marke: Sackmarke, f: Tagesfarben): string {
  const farbe = holeDaempfung(f)(marke.farbe);
  if (marke.art === "band") {
    return wege(
      beiAnteilen(x, x + b, 0.45, 0.55).map((stelle) => hochweg(stelle, y - h + 0.35, y - 0.1)),
      stumpf(farbe, 0.32),
    );
  }
  return (
    rechteck(x + 0.3 * b, y - 0.68 * h, 0.4 * b, 0.36 * h, strich(farbe, 0.22), 0.2) +
    waagrecht(x + 0.36 * b, x + 0.64 * b, y - h / 2, stumpf(farbe, 0.2))
  );
}

/** Ein angeschnittener Sack zeigt weder Zipfel noch Marke. */
export function zeichneSack(
  x: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
  marke: Sackmarke | undefined,
  f: Tagesfarben,
  ganz = true,
): string {
  const jute = stufenVon(farbe, f);
  const [oben, bauch, mitte, ende] = [y - h, y - h / 2, x + b / 2, x + b];
  // The cap at b / 2 keeps links from passing rechts on a narrow remnant. With h 2.65 the corner
  // wants 1.11, but at b 1.1 it gets 0.55 and both points meet in the middle.
  const ecke = Math.min(0.42 * h, b / 2);
  const [links, rechts] = [x + ecke, ende - ecke];
  // The upper edge sags: it lies 0.15 below oben at the corners and 0.3 below it in the middle,
  // halfway towards the control point at 0.45.
  const umriss =
    svg`M${links} ${y}H${rechts}Q${ende} ${y} ${ende} ${bauch}Q${ende} ${oben} ${rechts} ${oben + 0.15}` +
    svg`Q${mitte} ${oben + 0.45} ${links} ${oben + 0.15}Q${x} ${oben} ${x} ${bauch}Q${x} ${y} ${links} ${y}Z`;
  // s is -1 or 1 and mirrors the tip about mitte. The tips are drawn before the body, which hides
  // their inner parts.
  const zipfel = (s: number) => svg`M${mitte + s * (b / 2 - 0.2)} ${oben + 0.5}l${0.55 * s} -0.55l${0.1 * s} 0.75z`;
  return reihe(
    ganz && wege(BEIDSEITS.map(zipfel), mitUmriss(jute.schatten, 0.12)),
    pfad(umriss, mitUmriss(jute.grund, 0.2)),
    pfad(svg`M${links} ${oben + 0.55}Q${mitte} ${oben + 0.8} ${rechts} ${oben + 0.55}`, strich(jute.licht, 0.35)),
    waagrecht(links, rechts, y - 0.3, strich(jute.schatten, 0.35)),
    ganz && marke && zeichneSackmarke(x, y, b, h, marke, f),
  );
}

export function zeichneKaeselaib(x: number, y: number, b: number, h: number, f: Tagesfarben): string {
  const rinde = stufenVon("#d9a744", f);
  return reihe(
    rechteck(x, y - h, b, h, mitUmriss(rinde.grund, 0.2), 0.45 * h),
    waagrecht(x + 0.6, x + b - 0.6, y - h + 0.35, strich(rinde.licht, 0.3)),
    waagrecht(x + 0.6, x + b - 0.6, y - 0.3, strich(rinde.schatten, 0.3)),
  );
}

export function zeichneBallen(
  x: number,
  y: number,
  b: number,
  h: number,
  { farbe, band, blatt }: Ballengut,
  f: Tagesfarben,
): string {
  const stoff = stufenVon(farbe, f);
  // Runs from y - 0.4 up to y - h + 0.4, so the fibre stays 0.4 short of both edges whatever the
  // height.
  const faser = (stelle: number) => svg`M${stelle} ${y - 0.4}q0.5 ${-0.45 * h} -0.2 ${0.8 - h}`;
  // blatt changes two things, the corner value and the fibres. The straps come last because they
  // have to lie over fibres and edge lines.
  return reihe(
    rechteck(x, y - h, b, h, mitUmriss(stoff.grund, 0.2), blatt ? 0.18 * h : 0.5),
    blatt && wege(schritte(x + 0.8, x + b - 0.6, 1.1).map(faser), strich(stoff.schatten, 0.18)),
    waagrecht(x + 0.4, x + b - 0.4, y - h + 0.35, strich(stoff.licht, 0.35)),
    waagrecht(x + 0.4, x + b - 0.4, y - 0.35, stumpf(stoff.schatten, 0.3)),
    wege(
      beiAnteilen(x, x + b, 0.27, 0.73).map((stelle) => hochweg(stelle, y - h, y)),
      stumpf(holeDaempfung(f)(band), 0.3),
    ),
  );
}

/**
 * x is the centre but y the lower edge, hence y - r as the centre of the circles. The highlight
 * arc of radius 0.8 * r sits at the upper right, between the inner ring at 0.62 * r and the rim.
 */
export function zeichnePapierrolle(x: number, y: number, r: number, f: Tagesfarben): string {
  const papier = stufenVon("#ece8dd", f);
  return reihe(
    kreis(x, y - r, r, mitUmriss(papier.grund, 0.2)),
    kreis(x, y - r, 0.62 * r, strich(papier.schatten, 0.12)),
    kreis(x, y - r, 0.22 * r, mitUmriss(holeDaempfung(f)("#8a6a44"), 0.12)),
    pfad(
      svg`M${x + 0.2 * r} ${y - 1.75 * r}A${0.8 * r} ${0.8 * r} 0 0 1 ${x + 0.78 * r} ${y - 1.2 * r}`,
      strich(papier.licht, 0.3),
    ),
  );
}

export function zeichneLederbund(x: number, y: number, b: number, h: number, f: Tagesfarben): string {
  const leder = stufenVon("#a9764a", f);
  // Hides are stacked from the bottom up, each a quarter of h high and alternating between light
  // and base colour. A crest may rise above its quarter, and the next hide, drawn later, covers
  // it.
  const haeute = wiederhole(4, (lage) => {
    const unten = y - (lage * h) / 4;
    // The phase comes from x and lage instead of a random source, so a bundle looks the same on
    // every drawing at the same place, while its neighbours and its own layers differ.
    const welle = (k: number) => unten - h / 4 + 0.25 * Math.sin((x + k) * 1.7 + lage);
    const weg = svg`M${x} ${unten}V${welle(0)}Q${x + b / 4} ${welle(1) - 0.35} ${x + b / 2} ${welle(2)}T${x + b} ${welle(3)}V${unten}Z`;
    return pfad(weg, mitUmriss(lage % 2 ? leder.grund : leder.licht, 0.15));
  });
  return reihe(haeute, waagrecht(x + 0.2, x + b - 0.2, y - 0.25, stumpf(leder.schatten, 0.4)));
}

/**
 * Unlike the sack or the bale, the cask takes its centre as x.
 */
export function zeichneFaesschen(x: number, y: number, b: number, h: number, reifen: string, f: Tagesfarben): string {
  const holz = stufenVon("#7a5634", f);
  const [links, rechts, oben, unten] = [x - b / 2, x + b / 2, y - 0.85 * h, y - 0.15 * h];
  // The corners lie at 0.15 and 0.85 of the height and the ends bulge beyond them. At h 3.5 the
  // curves reach from 0.09 to 3.41 above y, so the cask still fits its height.
  const umriss =
    svg`M${links} ${unten}Q${links - 0.3} ${y - h / 2} ${links} ${oben}Q${x} ${y - h - 0.35} ${rechts} ${oben}` +
    svg`Q${rechts + 0.3} ${y - h / 2} ${rechts} ${unten}Q${x} ${y + 0.35} ${links} ${unten}Z`;
  return reihe(
    pfad(umriss, mitUmriss(holz.grund, 0.2)),
    wege(
      BEIDSEITS.map((s) => hochweg(x + 0.3 * b * s, y - 0.95 * h, y - 0.05)),
      stumpf(holeDaempfung(f)(reifen), 0.45),
    ),
    waagrecht(x - 0.4 * b, x + 0.4 * b, y - 0.75 * h, strich(holz.licht, 0.25)),
  );
}

export function zeichneGlasballon(x: number, y: number, f: Tagesfarben): string {
  const korb = stufenVon("#a8844f", f);
  // The upright sides of the basket end 3.3 above y, so the strand at 3.6 already lies on the
  // rounding and is 0.1 shorter at each end.
  const geflecht = [querweg(x - 2, x + 2, y - 1.2), querweg(x - 2, x + 2, y - 2.4), querweg(x - 1.9, x + 1.9, y - 3.6)];
  return reihe(
    mittig(x, y - 6, 1, 1, mitUmriss(holeDaempfung(f)("#5f8a6a"), 0.15)),
    pfad(svg`M${x - 2} ${y}v-3.3q0 -1.7 2 -1.8q2 0.1 2 1.8v3.3z`, mitUmriss(korb.grund, 0.2)),
    wege(geflecht, stumpf(korb.schatten, 0.18)),
    pfad(svg`M${x + 1.3} ${y - 4.3}q0.4 0.7 0.4 1.5`, strich(korb.licht, 0.3)),
  );
}

/**
 * The white highlight skips daempfe and keeps its colour under any Tagesfarben, unlike the block
 * and the line beneath it.
 */
export function zeichneEisblock(x: number, y: number, b: number, h: number, f: Tagesfarben): string {
  const daempfe = holeDaempfung(f);
  return reihe(
    feld(x + 0.1, x + b - 0.1, y - h + 0.15, y - 0.15, mitUmriss(daempfe("#cfe5ee"), 0.18), 0.25),
    waagrecht(x + 0.5, x + b - 0.6, y - h + 0.6, stumpf("#ffffff", 0.3, 0.8)),
    waagrecht(x + 0.2, x + b - 0.2, y - 0.05, stumpf(daempfe("#d6c07a"), 0.3)),
  );
}

/**
 * The size is fixed at 3.3 by 5.4 with x as the left edge. The spacing for Karbid in torladung.ts
 * relies on both numbers, so change them together.
 */
export function zeichneKarbidtrommel(x: number, y: number, f: Tagesfarben): string {
  const blech = stufenVon("#7d848a", f);
  return reihe(
    rechteck(x, y - 5.4, 3.3, 5.4, mitUmriss(blech.grund, 0.2), 0.3),
    wege(
      [3.6, 1.8].map((hoehe) => querweg(x, x + 3.3, y - hoehe)),
      stumpf(blech.schatten, 0.25),
    ),
    senkrecht(x + 2.7, y - 5, y - 0.5, strich(blech.licht, 0.3)),
  );
}
