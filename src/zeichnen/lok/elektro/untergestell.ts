// Rahmen und Zubehör unter den elektrischen Loks und dem Triebwagen.
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import {
  type Bildteil,
  drehkoerper,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { kastenFarben, rahmenNietFarbe, rahmennieten } from "./kastenfarben.ts";

/**
 * boden is the upper edge of the plate; ende, achse and mitte are heights of its lower edge. A
 * pair in quer gives the x of a cross member and the y where it ends.
 */
interface Rahmenwange {
  boden: number;
  /** Unterkante an den Enden, über den Achsen und in der Mitte */
  ende: number;
  achse: number;
  mitte: number;
  /** x der beiden Stufen der vorderen Hälfte; die hintere ist um `spiegel` gespiegelt. */
  stufen: readonly [number, number, number, number];
  spiegel: number;
  quer: readonly Paar[];
}

export interface Untergestellteile {
  rahmenwange?: Rahmenwange;
  achsfuehrungen?: Hoehen & { x: readonly number[] };
  schienenraeumer?: { x: readonly number[]; oben: number };
  /**
   * richtung turns the handle of the funnel form to the other side; the box form ignores it.
   */
  sandkaesten?: { form?: "kasten"; oben: number; kaesten: readonly (readonly [x: number, richtung?: number])[] };
  kastentraeger?: Feld & { form?: "flach"; quer: readonly number[] };
  /** Hängt am Träger bei `zapfen`; seine Rohre enden bei `ziele`. */
  luftbehaelter?: Strecke & { y: number; r: number; zapfen: number; ziele: Paar };
}

export const zeichneRahmenwange = bauteil("rahmenwange", (wange, f, w, { bohle }) => {
  const { boden, ende, achse, mitte } = wange;
  const [a, b, c, d] = wange.stufen;
  // Reflects the step positions about spiegel: with spiegel = 50, the steps 10, 14, 30, 34 become
  // 90, 86, 70, 66.
  const [hintenA, hintenB, hintenC, hintenD] = wange.stufen.map((x) => 2 * wange.spiegel - x);
  // Runs level to x1, then eases to y2. Both control points keep the height of their own end, so
  // the curve leaves and arrives horizontally without a kink. From 10 to 14 they lie at 12.4 and
  // 13.
  const stufe = (x1: number, y1: number, x2: number, y2: number) =>
    svg`H${x1}C${x1 + 0.6 * (x2 - x1)} ${y1} ${x2 - 0.25 * (x2 - x1)} ${y2} ${x2} ${y2}`;
  // The lower edge is walked from left to right, so the mirrored steps come in the order D, C, B,
  // A with their heights swapped. The pieces join into one path only because each stufe starts at
  // the height where the one before ended.
  const umriss = reihe(
    svg`M${bohle.vorn + 0.2} ${boden}V${ende}`,
    stufe(a, ende, b, achse),
    stufe(c, achse, d, mitte),
    stufe(hintenD, mitte, hintenC, achse),
    stufe(hintenB, achse, hintenA, ende),
    svg`H${bohle.hinten - 0.2}V${boden}Z`,
  );
  const { licht } = schattiere(f.rahmen);
  const nieten = (abstand: number) => nietung(rahmenNietFarbe(f), abstand, 0.15);
  return gruppe(
    "rahmenwange",
    pfad(umriss, voll(f.rahmen, w)),
    waagrecht(bohle.vorn + 0.6, bohle.hinten - 0.6, boden + 0.5, stumpf(licht, 0.16)),
    nieten(1.2).zeile(bohle.vorn + 1, bohle.hinten - 1, boden + 1.1),
    wange.quer.map(
      ([x, y]) => senkrecht(x + 0.45, boden + 1.6, y, stumpf(licht, 0.12)) + nieten(0.9).spalte(x, boden + 2, y - 0.3),
    ),
  );
});

export const zeichneAchsfuehrungen = bauteil("achsfuehrungen", ({ x: achsen, oben, unten }, f, w) => {
  // One rail of the pair that holds an axle. The rivets stop 0.6 short of both ends.
  const backe = (x: number) => [
    umAchse(x, 0.35, oben, unten, fein(schattiere(f.rahmen).schatten, w)),
    nietung(rahmenNietFarbe(f), 1, 0.13).spalte(x, oben + 0.6, unten - 0.6),
  ];
  return reihe(achsen.map((x) => [backe(x - 2), backe(x + 2)]));
});

export const zeichneSchienenraeumer = bauteil("schienenraeumer", ({ x: stellen, oben }, f, w) => {
  // The foot ends at the absolute height -0.6, just above y = 0, while the top follows oben; a
  // change of oben therefore alters the length of the blade.
  const raeumer = (x: number) =>
    gruppe(
      "schienenraeumer",
      pfad(svg`M${x - 0.1} ${oben + 0.3}h1.7L${x + 1.35} -0.6h-1Z`, fein(f.rahmen, w)),
      linie(x + 1.3, oben + 2, x + 1.1, -1, stumpf(schattiere(f.rahmen).licht, 0.12)),
      nietung(rahmenNietFarbe(f), 1.2, 0.16).spalte(x + 0.75, oben + 2.4, oben + 3.6),
    );
  return reihe(stellen.map(raeumer));
});

function zeichneSandtrichter(x: number, richtung: number, oben: number, f: Lokfarben, w: number): Bildteil {
  const blech = schattiere(f.lokDunkel);
  const stahl = schattiere(f.metall);
  // The funnel has a fixed height, and only the x of the handle depends on richtung: 1 puts it 1.1
  // to the left, -1 to the right.
  const unten = oben + 1.8;
  const griff = x - 1.1 * richtung;
  return [
    drehkoerper(x, fein(blech.grund, w), [1.45, oben], [1.45, unten - 0.4], [0.4, unten + 0.3]),
    waagrecht(x - 1.2, x + 1.2, oben + 0.25, strich(blech.licht, 0.12)),
    pfad(svg`M${x + 1.15} ${oben + 1.1}V${unten - 0.45}l-0.8 0.6`, strich(blech.schatten, 0.16)),
    mittig(x, oben + 0.55, 3.2, 0.38, fein(schattiere(f.rahmen).schatten, w)),
    nietung(rahmenNietFarbe(f), 0.75, 0.12).zeile(x - 1.15, x + 1.15, oben + 0.74),
    mittig(x, unten + 0.25, 0.64, 0.55, fein(stahl.schatten, w)),
    linie(x, unten + 0.5, griff, unten + 0.05, strich(stahl.grund, 0.18)),
    kreis(griff, unten + 0.05, 0.14, flaeche(stahl.licht)),
  ];
}

/**
 * The plain box takes its colours and minimum line width from the drawing's kastenstil; the funnel
 * shades f directly and is not affected by it.
 */
export const zeichneSandkaesten = bauteil("sandkaesten", ({ form, oben, kaesten }, f, w, m) => {
  const k = kastenFarben(m, f);
  const schlicht = (x: number) => [
    drehkoerper(x, fein(k.dunkel.grund, w), [1.2, oben], [1.2, oben + 2.2], [0.4, oben + 2.9]),
    waagrecht(x - 1, x + 1, oben + 0.4, k.fein(k.dunkel.licht, 0.12)),
    rahmennieten(f, 0.8, 0.12).zeile(x - 0.8, x + 0.8, oben + 0.8),
  ];
  return reihe(
    kaesten.map(([x, richtung = 1]) =>
      gruppe("sandkasten", form === "kasten" ? schlicht(x) : zeichneSandtrichter(x, richtung, oben, f, w)),
    ),
  );
});

/**
 * The form decides how much relief the girder shows. Without "flach" it has a rivet row along each
 * edge and riveted cross members.
 */
export const zeichneKastentraeger = bauteil("kastentraeger", ({ von, bis, oben, unten, form, quer }, f, w, m) => {
  const k = kastenFarben(m, f);
  const { licht, grund, schatten } = k.rahmenT;
  const kante = (y: number, farbe: string, breite: number) => waagrecht(von + 0.3, bis - 0.3, y, k.fein(farbe, breite));
  const nietzeile = (y: number, r: number) => rahmennieten(f, 1.2, r).zeile(von + 0.8, bis - 0.8, y);
  // The flat form has room for a single row at mid-height, for example at -10 between oben = -12
  // and unten = -8, and its cross members are bare lines.
  if (form === "flach") {
    return gruppe(
      "langtraeger",
      feld(von, bis, oben, unten, fein(grund, w)),
      [kante(oben + 0.4, licht, 0.16), kante(unten - 0.4, schatten, 0.16)],
      nietzeile((oben + unten) / 2, 0.2),
      quer.map((x) => senkrecht(x, oben + 0.5, unten - 0.5, k.fein(licht, 0.12))),
    );
  }
  return gruppe(
    "langtraeger",
    feld(von, bis, oben, unten, voll(grund, w)),
    [kante(oben + 0.5, licht, 0.18), kante(unten - 0.5, schatten, 0.18)],
    [kante(oben + 1.55, licht, 0.12), kante(unten - 1.5, licht, 0.12)],
    [nietzeile(oben + 1.1, 0.24), nietzeile(unten - 1, 0.24)],
    quer.map((x) => [
      senkrecht(x + 0.4, oben + 1.6, unten - 1.5, k.fein(licht, 0.12)),
      rahmennieten(f, 0.8, 0.13).spalte(x, oben + 1.8, unten - 1.6),
    ]),
  );
});

export const zeichneLuftbehaelter = bauteil("luftbehaelter", ({ von, bis, y, r, zapfen, ziele }, f, w, m) => {
  const k = kastenFarben(m, f);
  // Where the straight barrel meets the domed ends. The hangers use the same two places, so the
  // vessel has to be longer than 2.
  const boeden = [von + 1, bis - 1];
  // Each end is a quadratic curve continued by t, which mirrors the control point and so closes
  // the dome smoothly. The ends bulge by 1, bringing the outline back out to von and bis.
  const kessel = svg`M${von + 1} ${y - r}H${bis - 1}q1 0 1 ${r}t-1 ${r}H${von + 1}q-1 0 -1 ${-r}t1 ${-r}Z`;
  // The pipe leaves the vessel's end at y - 0.8, goes 1.6 outwards to the knee, climbs to just
  // below zapfen and runs level to its target. Without the knee it would rise through the vessel.
  const rohr = (x: number, knie: number, ziel: number) =>
    rohrleger(f, w, f.rahmen)(0.22, [x, y - 0.8], [knie, y - 0.8], [knie, zapfen + 0.6], [ziel, zapfen + 0.6]);
  return gruppe(
    "luftbehaelter",
    pfad(kessel, fein(k.rahmenT.grund, w)),
    waagrecht(von + 1, bis - 1, y - 0.55 * r, k.fein(k.rahmenT.licht, 0.2)),
    boeden.map((x) => senkrecht(x, y - r, y + r, k.fein(k.rahmenT.schatten))),
    boeden.map((x) => umAchse(x, 0.6, zapfen, y + r + 0.2, fein(k.rahmenT.schatten, w))),
    kreis((von + bis) / 2, y + r - 0.2, 0.35, fein(f.metall, w)),
    rohr(bis, bis + 1.6, ziele[1]),
    rohr(von, von - 1.6, ziele[0]),
  );
});
