// Wasser- und Kohlenkästen neben dem Kessel.
import { zeichneDeckel } from "../../fahrzeug/armaturen.ts";
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { MESSING_FARBE, messingFarbe, mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  eckweg,
  ellipse,
  feld,
  gruppe,
  kreis,
  mittig,
  type Punkt,
  pfad,
  reihe,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung, zeichneNietreihe } from "../../fahrzeug/nieten.ts";
import { zeichneFeldkante, zeichneZierlinie } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { zeichneAnbauEbene } from "../anbau/anbau.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { zeichneLokfabrikschild, zeichneMessingschild } from "./namensschild.ts";

interface Kastenmasse extends Strecke {
  oben: number;
  /** Sonst steht er auf dem Umlauf. */
  unten?: number;
}

interface Nietkasten extends Kastenmasse {
  form?: undefined;
  schild?: number;
  ohneSchild?: boolean;
  /** x eines Wappens statt des Schilds */
  adler?: number;
  /**
   * Radius of the crest. 1.7 is the size its wings are drawn for.
   */
  adlerR?: number;
  /** Die vordere Ecke ist von der Höhe y bis x abgeschrägt. */
  fase?: Punkt;
  /** Ein Stirnblech in eigener Farbe */
  platte?: { bis: number; unten: number; ton: string };
  /**
   * x of further upright rivet rows, for instance at sheet joints.
   */
  nietSpalten?: readonly number[];
  deckelX?: number;
  deckelB?: number;
}

interface Blechkasten extends Kastenmasse {
  form: "blech";
  rund?: number;
  /** Diese Anbauteile liegen auf dem Kasten, unter seinem Schild. */
  ebene?: string;
  /**
   * x is the plate's centre, and `dy` shifts it from the middle of the box. `schrift.dy` is the
   * baseline measured from the plate's centre.
   */
  schild: { x: number; dy?: number; b: number; h: number; schrift?: { dy?: number; h?: number } };
}

interface Felderkasten extends Kastenmasse {
  form: "felder";
  /**
   * x of the joints between the panels. They must rise from front to back, since each panel's
   * width is the distance to the next joint.
   */
  naehte: readonly number[];
  schild: number;
  /** Steht auf dem Schild, solange die Lok keinen eigenen Namen hat. */
  name: string;
  fabrik: string;
  /**
   * Number for the long horizontal rows. The upright ones have a fixed 7.
   */
  nieten?: number;
  nietenHell?: boolean;
}

export type Seitenkasten = Nietkasten | Blechkasten | Felderkasten;

/**
 * Shared wall of the riveted and the plain sheet box: body, light along the upper edge, shadow at
 * the foot. A given `fase` takes the place of the rounded corner, and `rund` then has no effect.
 */
function zeichneWand({ von, bis, oben, unten }: Feld, rund: number, fase: Punkt | undefined, f: Lokfarben, w: number) {
  const blech = schattiere(f.lok);
  // An open edge from the front over the top. The drawing below closes it down the back and along
  // the bottom.
  const kante = fase ? svg`M${von} ${fase.y}L${fase.x} ${oben}H${bis}` : eckweg(von, oben, rund, bis);
  // Follows the edge 0.4 further in. The corner radius shrinks by the same 0.4, so the light stays
  // parallel to the rounding.
  const licht = fase
    ? svg`M${von + 0.4} ${fase.y + 0.2}L${fase.x + 0.2} ${oben + 0.4}H${bis - 0.3}`
    : eckweg(von + 0.4, oben + 0.4, rund - 0.4, bis - 0.3);
  return reihe(
    pfad(svg`${kante}V${unten}H${von}Z`, voll(blech.grund, w)),
    pfad(licht, stumpf(blech.licht, 0.5, 0.85)),
    feld(von + 0.3, bis - 0.3, unten - 1.8, unten - 0.3, flaeche(blech.schatten, 0.5)),
  );
}

function zeichneAdler(x: number, y: number, r: number, f: Lokfarben, w: number): string {
  const messing = schattiere(messingFarbe(f));
  // The wings are laid out for radius 1.7 and scaled to the circle. The oval beneath keeps its
  // size and its distance of 4.
  const s = r / 1.7;
  const schwingen = svg`M${x - 1.1 * s} ${y + 0.4 * s}L${x} ${y - s}L${x + 1.1 * s} ${y + 0.4 * s}M${x} ${y - s}V${y + 1.1 * s}`;
  return gruppe(
    "adler",
    kreis(x, y, r, fein(messing.grund, w)),
    pfad(schwingen, stumpf(f.lokDunkel, 0.35)),
    ellipse(x, y + 4, 1.6, 0.7, fein(messing.schatten, w)),
  );
}

function zeichneNietkasten(kasten: Nietkasten & Feld, f: Lokfarben, w: number, name: string): string {
  const { von, bis, oben, unten, fase, platte, adler, schild = (von + bis) / 2 } = kasten;
  // Where the level top begins. The upper rivet row, the filler lid and the lining start from
  // here, so that they stay clear of the slanted corner.
  const decke = fase?.x ?? von;
  const mitte = (oben + unten) / 2 - 0.6;
  // 42 percent of the length, at most 13: a box of 20 gets 8.4, one of 40 would reach 16.8 and
  // gets 13.
  const breite = Math.min(13, 0.42 * (bis - von));
  const naht = nietung(f.lok, 1, 0.18);
  // A crest replaces the plate and with it the engine's name. Comparing with undefined lets a
  // crest stand at x 0 too.
  const zeichen = () =>
    adler === undefined
      ? zeichneMessingschild(schild, mitte, breite, 2, f, w) +
        zeichneSchildschrift(schild, mitte + 0.5, 1.4, breite - 1.4, name, f.lokDunkel)
      : zeichneAdler(adler, mitte - 1.6, kasten.adlerR ?? 1.7, f, w);
  // The front sheet goes over the wall but under the rivets, which therefore stay visible on it.
  // `ohneSchild` suppresses the crest as well as the plate.
  return gruppe(
    "wasserkasten",
    zeichneWand(kasten, 1.4, fase, f, w),
    platte && pfad(svg`${eckweg(von, oben, 1.4, platte.bis)}V${platte.unten}H${von}Z`, fein(f.daempfen(platte.ton), w)),
    naht.zeile(decke + 1.2, bis - 0.5, oben + 0.9),
    naht.zeile(von + 0.6, bis - 0.5, unten - 0.6),
    kasten.nietSpalten?.map((x) => nietung(f.lok, 1, 0.16).spalte(x, oben + 1.8, unten - 1.6)),
    zeichneDeckel(kasten.deckelX ?? decke + 3, oben, f, w, { breite: kasten.deckelB ?? 2.6 }),
    feld(decke + 1.4, bis - 1.4, oben + 1.8, unten - 1.8, stumpf(f.linie, 0.2, 0.8), 0.6),
    !kasten.ohneSchild && zeichen(),
  );
}

function zeichneBlechkasten(m: Lokzeichnung, kasten: Blechkasten & Feld, f: Lokfarben, w: number, name: string) {
  const { x, dy = 0, b, h, schrift } = kasten.schild;
  // Centre of the plate, halfway up the box unless `dy` shifts it.
  const y = (kasten.oben + kasten.unten) / 2 + dy;
  // The order makes the layers: wall, then the attached parts, then the plate with its bright
  // upper edge and the name.
  return gruppe(
    "wasserkasten",
    zeichneWand(kasten, kasten.rund ?? 1.4, undefined, f, w),
    zeichneAnbauEbene(m, kasten.ebene ?? "kasten", f, w),
    zeichneMessingschild(x, y, b, h, f, w),
    waagrecht(x - b / 2 + 1, x + b / 2 - 1, y - h / 2 + 0.25, stumpf(schattiere(messingFarbe(f)).licht, 0.2)),
    zeichneSchildschrift(x, y + (schrift?.dy ?? 0.5), schrift?.h ?? 1.4, b - 1.4, name, f.lokDunkel),
  );
}

function zeichneFelderkasten(kasten: Felderkasten & Feld, f: Lokfarben, w: number, name: string): string {
  const { von, bis, oben, unten, naehte, schild, nieten = 30, nietenHell } = kasten;
  const blech = schattiere(f.lok);
  // Polished brass if the set has it, otherwise brass mixed with the day's metal tone.
  const messing = f.messing ?? mischeFarbe(f.metall, MESSING_FARBE, 0.72);
  const mitte = (oben + unten) / 2 - 1.2;
  // Joints plus both ends, so two joints give three panels.
  const kanten = [von, ...naehte, bis];
  // Lines the panel between edge x and the next one, 1.5 in from each. Edges 0, 10, 22 and 30 give
  // widths of 7, 9 and 5. The last edge has no neighbour and is cut off before the loop.
  const zierfeld = (x: number, i: number) =>
    zeichneZierlinie(x + 1.5, oben + 2.3, kanten[i + 1] - x - 3, unten - oben - 3.9, f.linie, { form: "rund", r: 0.6 });
  // `||` rather than `??` lets an empty name also give way to the one kept in the box. The plate
  // is two brass and dark areas laid over each other, with the maker's plate 3.7 below its centre
  // line.
  return gruppe(
    "seitenkasten",
    feld(von, bis, oben, unten, voll(blech.grund, w), 0.6),
    feld(von + 0.3, bis - 0.3, oben + 0.8, oben + 2.1, flaeche(blech.licht, 0.55)),
    feld(von + 0.3, bis - 0.3, unten - 2.2, unten - 0.3, flaeche(blech.schatten, 0.45)),
    feld(von, bis, oben - 0.3, oben + 0.8, fein(blech.licht, w), 0.5),
    [oben + 1.6, unten - 0.9].map((y) => zeichneNietreihe(von + 0.8, y, bis - 0.8, y, nieten, f, nietenHell)),
    [von + 0.8, bis - 0.8, ...naehte].map((x) => zeichneNietreihe(x, oben + 1.6, x, unten - 0.9, 7, f, nietenHell)),
    kanten.slice(0, -1).map(zierfeld),
    zeichneFeldkante(von + 0.25, oben + 0.9, bis - von - 0.5, unten - oben - 1.15, f.lok),
    mittig(schild, mitte - 1.25, 11.5, 2.5, fein(messing, w), 0.3),
    mittig(schild, mitte - 0.85, 10.6, 1.7, flaeche(f.daempfen("#1f1b18"))),
    zeichneSchildschrift(schild, mitte + 0.6, 1.45, 9, name || kasten.name, messing),
    zeichneLokfabrikschild({ x: schild, y: mitte + 3.7, rx: 2.5, ry: 1.25, typ: kasten.fabrik }, f, w),
  );
}

export function zeichneSeitenkasten(
  m: Lokzeichnung,
  angabe: Seitenkasten,
  f: Lokfarben,
  w: number,
  name: string,
): string {
  // Settles the lower edge once, so the drawers can count on a number. An explicit 0 is kept.
  const kasten = { ...angabe, unten: angabe.unten ?? m.umlauf };
  if (kasten.form === "blech") return zeichneBlechkasten(m, kasten, f, w, name);
  if (kasten.form === "felder") return zeichneFelderkasten(kasten, f, w, name);
  // What remains has no `form`, which makes the riveted box the default.
  return zeichneNietkasten(kasten, f, w, name);
}
