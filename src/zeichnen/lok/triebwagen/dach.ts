// Das Dach des Dampftriebwagens und was darauf steht.
import { mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  verteile,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { kastenFarben } from "../elektro/kastenfarben.ts";
import type { Feld } from "../lokzeichnung.ts";
import type { Lokmasse } from "../masse/typen.ts";
import { bauteil } from "../zeichner.ts";
import { abteildachY } from "./abteilkasten.ts";

/**
 * The keys match the names handed to bauteil below, and each drawer gets the value stored under
 * its key. The numbers are positions in the drawing: x grows towards the rear end and y grows
 * downwards, so a smaller y is higher up.
 */
export interface Dachteile {
  /** Über dem Maschinenraum; `spalt` ist die Unterkante des Deckels. */
  dachaufsatz?: Feld & { spalt: number };
  /**
   * `x` is the centre line and `r` the half width of the barrel, `kopf` its upper and `fuss` its
   * lower end. `deckelBis` is the x reached by the tip of the folded lid.
   */
  klappkamin?: Record<"x" | "r" | "fuss" | "kopf" | "deckelBis", number>;
  /**
   * `leitungBis` is the height at which the pipe ends, not an x.
   */
  laeutewerk?: { x: number; leitungBis: number };
  /**
   * `pfosten` and `bis` are x positions, while `stuetzeBis` is the height where the rear support
   * ends. `strebe` holds two x values, first at the ridge and then at the rail.
   */
  dachgelaender?: { pfosten: number; bis: number; stuetzeBis: number; strebe: Paar };
  dachluefter?: readonly number[];
  /** `x` zählt vom hinteren Ende. */
  laternenhalter?: { x: number };
  laternenstuetze?: { wand: number };
}

/**
 * Shared by chimney and bell so that both show the same sheet metal.
 */
const blechStufen = (f: Lokfarben) => schattiere(mischeFarbe(f.rahmen, "#5a5550", 0.2));

/**
 * The roof is one closed outline with a rounded front and a straight rear edge. At the front a lip
 * hangs 1.8 below the eaves, between von - 0.3 and von + 0.6, so it is 0.9 wide. The two lines for
 * light and shade start only at von + rund, where the curve has run out.
 */
export const zeichneWagendach = bauteil("abteilkasten", ({ von, bis, traufe, first, rund }, f, w, m) => {
  const k = kastenFarben(m, f);
  const blech = schattiere(f.dach);
  // The control point of each curve sits on the corner where its vertical and horizontal tangents
  // meet, so the curve runs into the straight stretch without a kink.
  const umriss =
    svg`M${von - 0.3} ${traufe + 1.8}Q${von - 0.3} ${first - 0.3} ${von + rund} ${first - 0.3}H${bis + 0.4}V${traufe + 0.2}` +
    svg`H${von + rund}Q${von + 0.6} ${traufe + 0.2} ${von + 0.6} ${traufe + 1.8}Z`;
  return gruppe(
    "dach",
    pfad(umriss, fein(blech.grund, w)),
    waagrecht(von + rund, bis, first + 0.1, k.fein(blech.licht)),
    waagrecht(von + rund, bis + 0.3, traufe + 0.1, k.fein(blech.schatten, 0.2)),
  );
});

/**
 * Painted from the inside out: the dark opening between `spalt` and `unten`, the uprights in it,
 * then the lid, which covers their upper ends. The lid juts out 0.6 at the rear, and its upper
 * edge drops by 0.15 on the way there.
 */
export const zeichneDachaufsatz = bauteil("dachaufsatz", ({ von, bis, oben, unten, spalt }, f, w, m) => {
  const k = kastenFarben(m, f);
  const blech = schattiere(f.dach);
  return gruppe(
    "dachaufsatz",
    feld(von + 0.6, bis - 0.6, spalt, unten, flaeche(k.innen.schatten)),
    verteile(von + 0.9, bis - 0.9, 6).map((x) => umAchse(x, 0.3, spalt, unten + 0.1, flaeche(blech.schatten))),
    pfad(svg`M${von} ${spalt}V${oben + 0.2}L${bis + 0.6} ${oben + 0.35}V${spalt + 0.1}Z`, fein(blech.grund, w)),
    linie(von + 0.3, oben + 0.45, bis + 0.3, oben + 0.6, k.fein(blech.licht, 0.12)),
  );
});

/**
 * The lid is shown folded back: it starts at the hinge behind the barrel and rises by 0.4 to
 * `deckelBis`, 0.3 thick throughout. `deckelBis` has to lie more than 1.1 behind the barrel's rear
 * edge, or the line of light on the lid would run backwards.
 */
export const zeichneKlappkamin = bauteil("klappkamin", ({ x, r, fuss, kopf, deckelBis }, f, w, m) => {
  const k = kastenFarben(m, f);
  const blech = blechStufen(f);
  const hinten = x + r;
  return gruppe(
    "kamin",
    umAchse(x, r + 0.5, fuss - 0.5, fuss + 0.1, fein(blech.grund, w)),
    umAchse(x, r, kopf, fuss - 0.4, fein(blech.grund, w)),
    senkrecht(x - r + 0.5, kopf + 0.6, fuss - 0.6, k.fein(blech.licht, 0.22)),
    nietung(blech.licht, 0.8, 0.13).zeile(x - r + 0.4, hinten - 0.4, (kopf + fuss) / 2),
    umAchse(x, r + 0.2, kopf - 0.2, kopf + 0.35, fein(blech.schatten, w)),
    kreis(hinten + 0.1, kopf - 0.3, 0.35, fein(blech.schatten, w)),
    pfad(
      svg`M${hinten + 0.3} ${kopf - 0.45}L${deckelBis} ${kopf - 0.85}v0.3L${hinten + 0.3} ${kopf - 0.15}Z`,
      fein(blech.grund, w),
    ),
    linie(hinten + 0.8, kopf - 0.45, deckelBis - 0.3, kopf - 0.74, k.fein(blech.licht, 0.1)),
  );
});

export const zeichneLaeutewerk = bauteil("laeutewerk", ({ x, leitungBis }, f, w, m) => {
  const blech = blechStufen(f);
  // The heights of the bell and its base hang on the roof height at x, so they follow when the
  // roof changes. Only the end of the pipe is given as a height of its own. A vehicle with a bell
  // must also have an `abteilkasten`.
  const y = abteildachY(m.abteilkasten!, x);
  return gruppe(
    "laeutewerk",
    mittig(x, y - 0.6, 1.4, 0.7, fein(f.rahmen, w)),
    drehkoerper(x, fein(blech.grund, w), [1.2, y - 0.6], [1.15, y - 2, 0.5, y - 2.4]),
    linie(x - 0.7, y - 1, x - 0.5, y - 2, kastenFarben(m, f).fein(blech.licht)),
    mittig(x, y - 3, 0.7, 0.7, fein(blech.schatten, w), 0.15),
    pfad(
      svg`M${x + 0.3} ${y - 2.8}Q${x + 2.4} ${y - 3.2} ${x + 2.4} ${y - 1.4}L${x + 2.6} ${leitungBis}`,
      strich(blech.schatten, 0.32),
    ),
  );
});

export const zeichneDachgelaender = bauteil("dachgelaender", ({ pfosten, bis, stuetzeBis, strebe }, f, _w, m) => {
  const kasten = m.abteilkasten!;
  const stahl = schattiere(f.metall);
  // The rail runs two units above the ridge. Post and rail are one path, so their corner stays
  // closed, and the rear support and the strut end at the same height.
  const holm = kasten.first - 2;
  return gruppe(
    "dachgelaender",
    pfad(svg`M${pfosten} ${abteildachY(kasten, pfosten) - 0.1}V${holm}H${bis}`, strich(stahl.schatten, 0.26)),
    waagrecht(pfosten + 0.1, bis - 0.1, holm - 0.08, stumpf(stahl.licht, 0.1)),
    senkrecht(bis, holm, stuetzeBis, stumpf(stahl.schatten, 0.22)),
    linie(strebe[0], kasten.first, strebe[1], holm + 0.1, stumpf(stahl.schatten, 0.2)),
  );
});

/**
 * The heights come from `first` and not from abteildachY, so the positions must lie on the flat
 * stretch behind the rounded front. The cap's curve reaches half the height of its control point:
 * 0.45 above its base, which is first - 1.05.
 */
export const zeichneDachluefter = bauteil("dachluefter", (stellen, f, w, m) => {
  const { first } = m.abteilkasten!;
  const blech = schattiere(f.dach);
  const luefter = (x: number) =>
    gruppe(
      "luefter",
      mittig(x, first - 0.7, 1, 0.6, fein(blech.schatten, w)),
      pfad(svg`M${x - 1.5} ${first - 0.6}q1.5 -0.9 3 0Z`, fein(blech.grund, w)),
      linie(x - 0.9, first - 0.85, x + 0.6, first - 1.05, kastenFarben(m, f).fein(blech.licht, 0.1)),
    );
  return reihe(stellen.map(luefter));
});

export const zeichneLaternenhalter = bauteil("laternenhalter", (halter, f, _w, m) => {
  const { bis, first } = m.abteilkasten!;
  // Turns the distance from the rear end into an x: with `bis` 100 and a distance of 5 the holder
  // stands at 95. The plate is then centred on the upper end of the arm, 0.6 further forward.
  const x = bis - halter.x;
  const { schatten } = schattiere(f.metall);
  return gruppe(
    "laternenhalter",
    linie(x, first, x - 0.6, first - 1.2, strich(schatten, 0.24)),
    rechteck(x - 1.1, first - 1.5, 1, 0.4, flaeche(schatten)),
  );
});

export const zeichneLaternenstuetze = bauteil("laternenstuetze", ({ wand }, f, w, _m, { lampe }: Lokmasse) => {
  // The bracket takes its place from the lamp's own measures, so it moves with the lamp. A vehicle
  // without a lamp, or with a lamp that has no `fuss`, gets an empty string.
  if (lampe?.fuss === undefined) return "";
  const { x, fuss } = lampe;
  return gruppe(
    "laternenstuetze",
    feld(x - 0.8, wand + 0.1, fuss, fuss + 0.5, fein(f.rahmen, w)),
    linie(wand, fuss + 1.6, x, fuss + 0.5, stumpf(schattiere(f.rahmen).schatten, 0.24)),
  );
});
