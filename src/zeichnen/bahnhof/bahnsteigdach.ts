// Das Dach über dem Hausbahnsteig, wie es jedes Land baut, und die Bank darunter.
import type { Baufarben } from "../haus/palette.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../stift/typen.ts";
import type { Spanne } from "../stift/umriss.ts";
import { senkrechte, verbinde, waagrechte, weg } from "../stift/weg.ts";
import { BAHNEISEN, type Bahnhofsstift } from "./bahnhofsstift.ts";
import { zeichneBehang } from "./traufe.ts";

/**
 * What a roof style needs to know: the span from x0 to x1, the lower edge h of the roof front, and
 * two helpers already bound to these measures. Styles draw the front around h and leave the ground
 * shadow to zeichneBahnsteigdach.
 */
interface Vordach {
  x0: number;
  x1: number;
  h: number;
  holz: string;
  anker: Spanne;
  stuetzen(abstand: number): readonly number[];
  /** Ein Streifen über die ganze Länge, `ueber` länger auf jeder Seite, ab `ab` über `h`. */
  leiste(ueber: number, ab: number, hoehe: number, farbe: string): string;
}

type Bauweise = (stift: Bahnhofsstift, dach: Vordach) => string;

/** Jede Stütze greift zu ihren Nachbarn hin aus: [Stütze, Ende des Arms]. */
const arme = (stuetzen: readonly number[]) =>
  nachbarn(stuetzen).flatMap(([a, b]): Spanne[] => [
    [a, a + 0.9],
    [b, b - 0.9],
  ]);

/**
 * Draws one box per position, centred on it, with y as the lower edge. Column bases and capitals
 * are made this way.
 */
const mittig = (stift: Zeichenstift, stellen: readonly number[], y: number, b: number, h: number, farbe: string) =>
  je(stellen, (x) => stift.kasten(x - b / 2, y, b, h, farbe, false));

/**
 * Braces rise from 1 m below the roof edge at the post to the edge itself, 0.9 m to the side. The
 * roof strips follow later in the string and therefore cover the upper ends.
 */
const holzdach: Bauweise = (stift, { x0, x1, h, holz, stuetzen, leiste }) => {
  const pfosten = stuetzen(4.5);
  return (
    stift.buendel(senkrechte(pfosten, 0, h), holz, 0.22) +
    stift.buendel(
      arme(pfosten).map(([x, ende]): Linie => [x, h - 1, ende, h]),
      holz,
      0.14,
    ) +
    leiste(0.4, 0.25, 0.09, "#6f736b") +
    leiste(0.4, 0, 0.25, holz) +
    zeichneBehang(stift, x0 - 0.4, x1 + 0.4, h, 0.4, 0.15, holz, "zunge")
  );
};

/**
 * The shaft starts at 0.35, exactly on top of its base. Each bracket is a quadratic curve with its
 * control point where column and roof edge meet, so it leaves the column upright and reaches the
 * roof level.
 */
const gussdach: Bauweise = (stift, { x0, x1, h, stuetzen, leiste }) => {
  const [eisen, saeulen] = ["#48514b", stuetzen(5)];
  return (
    stift.buendel(senkrechte(saeulen, 0.35, h), eisen, 0.15) +
    mittig(stift, saeulen, 0, 0.36, 0.35, eisen) +
    mittig(stift, saeulen, h - 0.28, 0.4, 0.2, eisen) +
    stift.linie(
      verbinde(arme(saeulen).map(([x, ende]) => weg`M${[x, h - 0.9]} Q${[x, h]} ${[ende, h]}`)),
      eisen,
      0.07,
    ) +
    leiste(0.3, 0.3, 0.08, "#5a5f62") +
    leiste(0.3, 0, 0.3, eisen) +
    stift.buendel(waagrechte([h + 0.15], x0 - 0.3, x1 + 0.3), "#6b746e", 0.04) +
    zeichneBehang(stift, x0 - 0.3, x1 + 0.3, h, 0.22, 0.25, eisen, "zacke")
  );
};

const bogendach: Bauweise = (stift, { x0, x1, h, holz, stuetzen, leiste }) => {
  const [eisen, saeulen] = ["#3f4a44", stuetzen(3)];
  // The control point lies above the roof edge, but a quadratic curve only goes halfway towards
  // it. With ends at h - 0.75 and control at h + 0.6 the crown sits at h - 0.075, just under the
  // edge.
  const boegen = nachbarn(saeulen).map(([a, b]) => weg`M${[a, h - 0.75]} Q${[(a + b) / 2, h + 0.6]} ${[b, h - 0.75]}`);
  return (
    stift.buendel(senkrechte(saeulen, 0.3, h), eisen, 0.13) +
    mittig(stift, saeulen, 0, 0.32, 0.3, eisen) +
    mittig(stift, saeulen, h - 0.22, 0.44, 0.22, eisen) +
    stift.linie(verbinde(boegen), eisen, 0.07) +
    leiste(0.3, 0.3, 0.1, "#7d746a") +
    leiste(0.3, 0, 0.3, holz) +
    zeichneBehang(stift, x0 - 0.3, x1 + 0.3, h, 0.15, 0.22, holz, "dentel")
  );
};

/** Aus Glas, ohne Stützen an die Wand gehängt. */
const marquise: Bauweise = (stift, { x0, x1, h, anker: [von, bis], leiste }) => {
  const zink = "#7c8486";
  // The rods follow the anchor range, not the roof, so a roof wider than its wall still hangs on
  // the wall. An anchor range of 10 m gives 8.4 / 3, rounded to 3 fields; the minimum of 1
  // prevents a division into none on a narrow wall.
  const stangen = feldgrenzen(von + 0.8, bis - 0.8, Math.max(1, Math.round((bis - von - 1.6) / 3)));
  return (
    leiste(0.3, 0.24, 0.22, "#c4d0d4") +
    stift.buendel(senkrechte(schritte(x0, x1, 0.6), h + 0.24, h + 0.46), "#5c6466", 0.03) +
    stift.buendel(senkrechte(stangen, h + 0.46, h + 1.7), BAHNEISEN, 0.05) +
    je(stangen, (x) => stift.kreis(x, h + 1.72, 0.09, BAHNEISEN, false)) +
    leiste(0.3, 0, 0.24, zink) +
    zeichneBehang(stift, x0 - 0.3, x1 + 0.3, h, 0.3, 0.4, zink, "bogen")
  );
};

/**
 * The keys of this table are the permitted values of land. A new entry extends the parameter type
 * by itself.
 */
const BAUWEISEN = { CH: holzdach, DE: gussdach, IT: bogendach, FR: marquise };

export function zeichneBahnsteigdach(
  stift: Bahnhofsstift,
  land: keyof typeof BAUWEISEN,
  x0: number,
  x1: number,
  h: number,
  palette: Baufarben,
  wahl: { stuetzen?: readonly number[]; anker?: Spanne } = {},
): string {
  const dach = BAUWEISEN[land](stift, {
    x0,
    x1,
    h,
    holz: palette.holz,
    anker: wahl.anker ?? [x0, x1],
    // Given posts win over the spacing a style asks for. Otherwise the spacing is only a target:
    // 20 m at 4.5 gives 4 fields, spread over 19.4 m, so 4.85 m each.
    stuetzen: (abstand) =>
      wahl.stuetzen ?? feldgrenzen(x0 + 0.3, x1 - 0.3, Math.max(1, Math.round((x1 - x0) / abstand))),
    leiste: (ueber, ab, hoehe, farbe) => stift.kasten(x0 - ueber, h + ab, x1 - x0 + 2 * ueber, hoehe, farbe),
  });
  // The translucent band below the roof edge comes first in the string, so posts and trim are
  // painted over the shadow.
  return stift.kasten(x0, h - 1.1, x1 - x0, 1.1, "#00000020", false) + dach;
}

/**
 * The legs end at 0.42, where the seat begins, and stand 0.3 m in from each end. The bench
 * therefore has to be longer than 0.6 m for them not to cross.
 */
export function zeichneBank(stift: Zeichenstift, x0: number, x1: number, holz: string): string {
  return (
    stift.kasten(x0, 0.42, x1 - x0, 0.1, holz) + stift.buendel(senkrechte([x0 + 0.3, x1 - 0.3], 0, 0.42), holz, 0.08)
  );
}
