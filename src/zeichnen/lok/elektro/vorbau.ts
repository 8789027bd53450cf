// Der lange, zu den Enden abfallende Kasten unter dem Mittelführerstand.
import { zeichneGriff } from "../../fahrzeug/aufstieg.ts";
import { schildSpiegel } from "../../fahrzeug/beschriftung.ts";
import { heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  type Bildteil,
  feld,
  gruppe,
  gruppeMit,
  kreis,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { type Kastenfarben, kastenFarben } from "./kastenfarben.ts";

/**
 * The lists hold x positions along the body. Their heights come from vorbauOberkanteY when
 * drawing, except for the company mark, which stands at the fixed zeichenY.
 */
export interface Vorbaukasten extends Feld {
  /** Höhe an den Enden */
  ende: number;
  naehte: readonly number[];
  spanten: readonly number[];
  loecher: readonly number[];
  /** Tiefe der Lüftungslöcher unter der Oberkante und ihr Halbmesser */
  lochUnter: number;
  lochR: number;
  tuer: Paar;
  zeichen: readonly number[];
  zeichenY: number;
  hauben: readonly number[];
}

/**
 * Height of the upper edge at x; needs both vorbaukasten and glashaus. Seams, rivets, holes and
 * hoods are placed with it, so its slope must match the outline in zeichneBlech, including the 2.2
 * and 0.3 there.
 */
export function vorbauOberkanteY(m: Lokzeichnung, x: number): number {
  const { von, bis, oben, ende } = m.vorbaukasten!;
  const haus = m.glashaus!;
  // Share of the descent: 0 along the cab, where both quotients are negative or zero, and 1 from
  // 2.2 before an end. With von = 0, haus.von = 40, oben = -30 and ende = -22, x = 21.1 gives 0.5
  // and so a height of -26.15. The cab must begin more than 2.2 inside the body, or the divisor is
  // no longer positive.
  const anteil = Math.max(0, (haus.von - x) / (haus.von - von - 2.2), (x - haus.bis) / (bis - 2.2 - haus.bis));
  return oben + (ende - 0.3 - oben) * Math.min(1, anteil);
}

/** Zeichen am Kasten stehen vorgespiegelt wie die Schrift und lesen sich darum von beiden Seiten richtig. */
const lesbar = (klasse: string, x: number, ...teile: Bildteil[]) =>
  gruppeMit(`class="${klasse}"${schildSpiegel(x)}`, teile);

function zeichneBlech(
  { von, bis, oben, unten, ende }: Vorbaukasten,
  haus: Strecke,
  f: Lokfarben,
  w: number,
  k: Kastenfarben,
) {
  const umriss =
    svg`M${von} ${unten}V${ende + 2}Q${von} ${ende} ${von + 2.2} ${ende - 0.3}L${haus.von} ${oben}H${haus.bis}` +
    svg`L${bis - 2.2} ${ende - 0.3}Q${bis} ${ende} ${bis} ${ende + 2}V${unten}Z`;
  // A line along the upper edge, starting ein inside each end. amEnde and amHaus are its depths
  // below the edge at the ends and at the cab.
  const kante = (ein: number, amEnde: number, amHaus: number, stil: string) =>
    pfad(
      svg`M${von + ein} ${ende + amEnde}L${haus.von} ${oben + amHaus}H${haus.bis}L${bis - ein} ${ende + amEnde}`,
      stil,
    );
  // Two of these make one bead, a light line at 0.95 with a dark one at 1.5 below it. The depth
  // shrinks to 0.8 of tief at the ends, so the bead closes in on the edge there.
  const sicke = (tief: number, farbe: string) => kante(2.8 + tief, 0.8 * tief, tief, k.fein(farbe));
  return reihe(
    pfad(umriss, voll(k.t.grund, w)),
    kante(2.4, 0.15, 0.45, k.fein(k.t.licht, 0.2)),
    waagrecht(von + 0.4, bis - 0.4, unten - 0.4, k.fein(k.dunkel.schatten, 0.2)),
    senkrecht(von + 0.3, ende + 2, unten - 0.6, k.fein(k.t.schatten, 0.24)),
    senkrecht(bis - 0.3, ende + 2, unten - 0.6, k.fein(k.t.licht, 0.24)),
    sicke(0.95, heller(f.lok, 0.3)),
    sicke(1.5, k.t.schatten),
    gruppe(
      "fussleiste",
      feld(von + 0.2, bis - 0.2, unten - 1, unten - 0.1, fein(k.dunkel.grund, w)),
      waagrecht(von + 0.4, bis - 0.4, unten - 0.85, k.fein(k.t.licht)),
    ),
  );
}

function zeichneLueftungsloch(x: number, y: number, r: number, w: number, k: Kastenfarben): string {
  const glanz = svg`M${x - 0.7 * r} ${y - 0.2 * r}A${0.75 * r} ${0.75 * r} 0 0 1 ${x + 0.5 * r} ${y - 0.55 * r}`;
  return gruppe(
    "lueftungsloch",
    kreis(x, y, r + 0.25, fein(k.t.licht, w)),
    kreis(x, y, r, flaeche(k.innen.schatten)),
    BEIDSEITS.map((s) => waagrecht(x - 0.85 * r, x + 0.85 * r, y + 0.3 * s, k.fein(k.t.schatten, 0.12))),
    pfad(glanz, k.fein(k.innen.licht, 0.1)),
  );
}

/**
 * Measured from oben rather than from the sloping edge, so the door belongs beneath the level part
 * next to the cab.
 */
function zeichneTuer(
  { tuer: [von, bis], oben, unten }: Vorbaukasten,
  f: Lokfarben,
  w: number,
  k: Kastenfarben,
): string {
  const mitte = (von + bis) / 2;
  // Insets all four sides alike, which nests the panel lines inside the leaf: ein = 0.5 runs from
  // von + 0.5 to bis - 0.5.
  const blatt = (ein: number, stil: string) => feld(von + ein, bis - ein, oben + 0.8 + ein, unten - 0.6 - ein, stil);
  const blitz = svg`M${mitte + 0.7} ${oben + 2.6}l-1.5 3h0.95l-0.85 3.2l1.65 -3.9h-1Z`;
  return reihe(
    gruppe(
      "kastentuer",
      blatt(0, fein(k.t.grund, w)),
      blatt(0.5, k.fein(k.dunkel.schatten, 0.18)),
      blatt(0.75, k.fein(k.t.licht, 0.1)),
      [oben + 2.4, unten - 1.8].map((y) =>
        rechteck(von + 0.1, y - 0.25, 1.6, 0.5, flaeche(schattiere(f.metall).schatten)),
      ),
      rechteck(bis - 1.3, (oben + unten) / 2 - 0.2, 0.35, 1.2, fein(f.metall, w), 0.15),
      lesbar("blitz", mitte, pfad(blitz, flaeche(f.linie))),
    ),
    [von - 0.6, bis + 0.6].map((x) => zeichneGriff(x, oben + 2, unten - 1, f)),
  );
}

function zeichneFirmenzeichen(x: number, y: number, f: Lokfarben): string {
  const schwung = "c-0.25 -0.45 -1.55 -0.45 -1.5 0.3c0.05 0.65 1.5 0.6 1.5 1.3c0.05 0.75 -1.3 0.75 -1.5 0.3";
  // The two strokes are offset diagonally and each ends 1.5 left of its start. Together they run
  // from x - 1.1 to x + 1.1, centred on the x that lesbar gets.
  const buchstaben = BEIDSEITS.map((s) =>
    pfad(svg`M${x + 0.35 * s + 0.75} ${y + 0.55 * s - 0.95}${schwung}`, strich(f.linie, 0.4)),
  );
  return lesbar("firmenzeichen", x, buchstaben);
}

export const zeichneVorbaukasten = bauteil("vorbaukasten", (vorbau, f, w, m) => {
  const { von, bis, unten } = vorbau;
  const haus = m.glashaus!;
  const k = kastenFarben(m, f);
  const oben = (x: number) => vorbauOberkanteY(m, x);
  const nieten = (abstand: number) => nietung(heller(f.lok, 0.4), abstand, 0.24);
  // A straight row fits only one slope, so the upper seam is set in three pieces that break at the
  // cab's edges.
  const obernaht = (x1: number, x2: number) => nieten(1.2).schraeg(x1, oben(x1) + 1, x2, oben(x2) + 1);
  const stoss = (x: number) =>
    gruppe(
      "blechstoss",
      umAchse(x, 0.35, oben(x) + 0.5, unten - 0.4, flaeche(k.dunkel.grund)),
      senkrecht(x + 0.3, oben(x) + 0.6, unten - 0.5, k.fein(k.t.licht, 0.1)),
      nieten(0.9).spalte(x, oben(x) + 1.2, unten - 0.9),
    );
  const haube = (x: number) =>
    gruppe(
      "lueftungshaube",
      pfad(svg`M${x - 0.9} ${oben(x) + 0.3}v-0.8q0.9 -0.9 1.8 0v0.8Z`, fein(k.dunkel.grund, w)),
      waagrecht(x - 0.6, x + 0.6, oben(x) - 0.25, k.fein(k.dunkel.licht, 0.1)),
    );
  return reihe(
    zeichneBlech(vorbau, haus, f, w, k),
    vorbau.naehte.map(stoss),
    vorbau.spanten.map((x) => nieten(1).spalte(x, oben(x) + 2.2, unten - 1.8)),
    [obernaht(von + 3.5, haus.von - 0.6), obernaht(haus.von, haus.bis), obernaht(haus.bis + 0.6, bis - 3.5)],
    nieten(1.2).zeile(von + 1, bis - 1, unten - 0.9),
    vorbau.loecher.map((x) => zeichneLueftungsloch(x, oben(x) + vorbau.lochUnter, vorbau.lochR, w, k)),
    zeichneTuer(vorbau, f, w, k),
    vorbau.zeichen.map((x) => zeichneFirmenzeichen(x, vorbau.zeichenY, f)),
    vorbau.hauben.map(haube),
  );
});
