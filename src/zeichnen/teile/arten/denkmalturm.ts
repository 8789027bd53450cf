// Drei Entwürfe mit festen Höhen; nur die Breite folgt dem Teil.

import { GOLD, GUSSEISEN, HOF_LOCHFARBE } from "../../haus/festfarben.ts";
import { type Baufarben, farbeAus } from "../../haus/palette.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { feldgrenzen, je, schritte, zaehle } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss, zeichneRundbogen } from "../../stift/umriss.ts";
import { dreieck, senkrechte, trapez, waagrechte } from "../../stift/weg.ts";
import type { DENKMALTURM_ART, Teil } from "../teilangaben.ts";
import { GLANZ, neuerSteinmetz, type Steinmetz } from "./steinmetz.ts";

/**
 * A design returns its finished drawing as one string. Parts are joined in painting order, so
 * whatever is appended later lies on top of what came before. `links` and `rechts` are the outer
 * edges on the ground, and heights count upwards from 0.
 */
type Entwurf = (stift: Zeichenstift, metz: Steinmetz, links: number, rechts: number) => string;

const saeule: Entwurf = (stift, metz, links, rechts) => {
  const mitte = (links + rechts) / 2;
  // Moves both edges inwards by the same amount. The `as const` makes the result a pair, which is
  // what allows it to be spread into the first two parameters of `block` and `gesims`.
  const innen = (um: number) => [links + um, rechts - um] as const;
  // Takes the left edge of a shaft 1.8 wide. The base slab overhangs it by 0.12 on each side (2.04
  // in total) and ends at 4.4, where the shaft starts; the shaft's 8.8 then reach the beam at
  // 13.2.
  const ecksaeule = (x: number) =>
    stift.kasten(x - 0.12, 3.95, 2.04, 0.45, metz.hell) +
    stift.kasten(x, 4.4, 1.8, 8.8, metz.stein) +
    stift.buendel(waagrechte(schritte(5.1, 13.2, 0.7), x + 0.04, x + 1.76), "#00000038", 0.05, { art: "stein" }) +
    metz.rundung(x, x + 1.8, 4.4, 13.2);
  // The teeth stand 0.5 apart under the beam, which is inset by 0.9 on each side. A tower 10 wide
  // has 8.2 of beam and gets floor(8.2 / 0.5) = 16 teeth.
  const zaehne = zaehle(Math.floor((rechts - links - 1.8) / 0.5)).map((k) => links + 1.15 + 0.5 * k);

  const sockel =
    metz.stufen(links, rechts, 3, 0.3) + metz.block(...innen(1), 0.9, 3.6) + metz.gesims(...innen(1), 3.6, 0.35);
  // The right column starts at `rechts - 3` because its own width of 1.8 has to be added to the
  // inset of 1.2; this keeps the pair symmetrical.
  const schaft = metz.block(...innen(1.5), 3.95, 13.2, metz.dunkel) + je([links + 1.2, rechts - 3], ecksaeule);
  const schmuck = metz.portal(mitte, 0.9, 1.5, 2.1) + metz.tafel(mitte, 5, 2.4) + metz.medaillon(mitte, 9.6, 1.05);
  const gebaelk =
    metz.block(...innen(0.9), 13.2, 14.8) +
    stift.kasten(links + 0.9, 13.2, rechts - links - 1.8, 0.42, metz.hell) +
    stift.buendel(senkrechte(zaehne, 13.24, 13.58), "#00000050", 0.16) +
    metz.gesims(...innen(0.9), 14.8, 0.3, 0.15);
  // Each layer begins where the one below ends: the cornice from 14.8 is 0.3 high, so this block
  // starts at 15.1, and the bowl stands at 16.2 + 0.25 = 16.45. Changing one height means moving
  // the layers above it.
  const aufsatz = metz.block(...innen(2), 15.1, 16.2) + metz.gesims(...innen(2), 16.2, 0.25, 0.15);
  return sockel + schaft + schmuck + gebaelk + aufsatz + metz.feuerschale(mitte, 16.45, 3.2);
};

/**
 * `x` is the centre of the pole, and the cloth hangs to its right. The three stripes start at
 * 21.4, 20.93 and 20.46, each 0.47 high, so together they fill exactly the unfilled frame from
 * 20.46 to 21.87 that is laid over them.
 */
function zeichneFahne(stift: Zeichenstift, x: number): string {
  const tuch = je(["#1e1e1e", "#ecebe4", "#b0302a"], (farbe, i) =>
    stift.kasten(x + 0.07, 21.4 - 0.47 * i, 2.2, 0.47, farbe, false),
  );
  return (
    stift.kasten(x - 0.07, 16.8, 0.14, 6.15, GUSSEISEN) +
    stift.kreis(x, 23, 0.14, GOLD) +
    tuch +
    stift.eck(rechteckUmriss(x + 0.07, x + 2.27, 20.46, 21.87), "none")
  );
}

/**
 * Although it has the shape of a design, this one is not selectable; `zinnen` calls it for its
 * right-hand strip. The slits swing 0.3 to the left and right of the centre in turn, and the
 * translucent triangle darkens the right half of the roof, sharing its tip at 19.3 + 3.1 = 22.4.
 */
const treppenturm: Entwurf = (stift, metz, links, rechts) => {
  const mitte = (links + rechts) / 2;
  return (
    metz.block(links, rechts, 0, 19) +
    metz.rundung(links, rechts, 0, 19) +
    je([3.2, 7, 10.8, 14.6], (y, i) => metz.schlitz(mitte + (i % 2 ? 0.3 : -0.3), y, 1)) +
    metz.gesims(links, rechts, 19, 0.3) +
    stift.eck(dreieck(links - 0.1, rechts + 0.1, 19.3, 3.1), metz.dunkel) +
    stift.eck(
      [
        [mitte, 19.3],
        [mitte, 22.4],
        [rechts + 0.1, 19.3],
      ],
      "#00000028",
      false,
    ) +
    stift.kreis(mitte, 22.5, 0.18, metz.hell)
  );
};

const zinnen: Entwurf = (stift, metz, links, rechts) => {
  // The body runs from `x0` to `x1`, and the stair tower starts at `treppe`, 1.2 before the body
  // ends. At a width of 10 the body covers 0.4 to 8.4 and the stair tower 7.2 to 10.
  const [x0, x1, treppe] = [links + 0.4, rechts - 1.6, rechts - 2.8];
  const mitte = (x0 + x1) / 2;
  const fenster = (x: number) =>
    zeichneBlock(stift, x - 0.55, 12, 1.1, 2.2, metz.hell) +
    zeichneRundbogen(stift, x - 0.3, 12.15, 0.6, 1.7, HOF_LOCHFARBE);
  // `x` is the left edge here, not the centre as in `fenster`. The merlon starts 0.05 below the
  // top of the crown, so no gap can show between them.
  const zinne = (x: number) =>
    stift.kasten(x, 17.35, 0.85, 0.95, metz.stein) + stift.strich(x, 18.24, x + 0.85, 18.24, GLANZ, 0.8);

  // The plinth projects 0.4 beyond the body on both sides, and the sloping course above it narrows
  // from that width back to the body's.
  const sockel =
    metz.block(links, x1 + 0.4, 0, 1.4, metz.dunkel) +
    stift.eck(trapez(mitte, x1 - x0 + 0.8, x1 - x0, 1.4, 1.75), metz.hell);
  const eingang = stift.kasten(mitte - 1.4, 0, 2.8, 0.3, metz.hell) + metz.portal(mitte, 0.3, 1.4, 2.3);
  const schmuck =
    metz.tafel(mitte, 3.4, 2.2) +
    metz.medaillon(mitte, 6.6, 0.8) +
    metz.schlitz(mitte, 9) +
    je([mitte - 0.75, mitte + 0.75], fenster);
  // The brackets widen upwards from 0.36 to 0.64 and meet the crown at 16.2. The dark strip behind
  // them is the shadow of the crown, which projects beyond the body on the left.
  const konsolen =
    stift.kasten(x0, 15.5, x1 - x0, 0.7, "#00000040", false) +
    je(schritte(links, treppe - 0.2, 0.85), (x) => stift.eck(trapez(x + 0.3, 0.36, 0.64, 15.5, 16.2), metz.hell));
  // Merlons stand on the field borders, so there is one more than there are fields. With 7.2
  // between `links` and `treppe`, round(7.2 / 1.35) gives 5 fields and 6 merlons. The range stops
  // 0.85 early, which is one merlon's width, so the last one ends flush at `treppe`.
  const kranz =
    metz.block(links, treppe + 0.2, 16.2, 17.4) +
    je(feldgrenzen(links, treppe - 0.85, Math.max(2, Math.round((treppe - links) / 1.35))), zinne) +
    stift.strich(links, 17.37, treppe + 0.2, 17.37, "#00000030", 0.8);
  const leib = sockel + metz.block(x0, x1, 1.75, 16.2) + eingang + schmuck;
  // The order matters: the flagpole starts at 16.8 and needs the crown painted over its foot, and
  // the stair tower comes last to cover the ends of body and crown that reach into it.
  return leib + konsolen + zeichneFahne(stift, mitte) + kranz + treppenturm(stift, metz, treppe, rechts);
};

const pfeiler: Entwurf = (stift, metz, links, rechts) => {
  const mitte = (links + rechts) / 2;
  const innen = (um: number) => [links + um, rechts - um] as const;
  // Width of a corner pier. The right pier's position `rechts - 2` contains it as 0.6 + 1.4, so
  // both have to change together.
  const b = 1.4;
  // The light strip on the left 12% and the dark one on the right 22% make the flat pier look
  // rounded; both span the shaft from 2.4 to 11.4.
  const eckpfeiler = (x: number) =>
    metz.block(x - 0.2, x + b + 0.2, 0.6, 2.4, metz.hell) +
    metz.block(x, x + b, 2.4, 11.4) +
    stift.kasten(x, 2.4, 0.12 * b, 9, "#ffffff1a", false) +
    stift.kasten(x + 0.78 * b, 2.4, 0.22 * b, 9, "#00000024", false) +
    metz.gesims(x, x + b, 11.4, 0.5, 0.15);

  const leib =
    metz.stufen(links, rechts, 2, 0.3) +
    metz.block(...innen(0.6), 0.6, 12, metz.dunkel) +
    je([links + 0.6, rechts - 2], eckpfeiler);
  const schmuck =
    metz.portal(mitte, 0.6, 2, 2.8) +
    metz.tafel(mitte, 4.4, 2.6) +
    metz.medaillon(mitte, 7.8, 1) +
    je([mitte - 1.6, mitte + 1.6], (x) => metz.schlitz(x, 9.6));
  // The upper block is 0.6 above the main body's top. Its right edge strip starts at `rechts -
  // 3.3`, the inset of 2.9 plus the strip's own 0.4.
  const aufsatz =
    metz.gesims(...innen(0.3), 11.95, 0.55, 0.15) +
    metz.block(...innen(2.9), 12.6, 18) +
    je([links + 2.9, rechts - 3.3], (x) => zeichneBlock(stift, x, 12.6, 0.4, 5.4, metz.hell)) +
    stift.kasten(mitte - 0.75, 14.4, 1.5, 2.6, metz.hell) +
    zeichneRundbogen(stift, mitte - 0.5, 14.55, 1, 2.2, HOF_LOCHFARBE);
  const galerie =
    metz.block(...innen(0.4), 12.5, 13.6) +
    je(schritte(...innen(1), 1.3), (x) => stift.kasten(x, 12.75, 0.3, 0.35, HOF_LOCHFARBE, false)) +
    metz.gesims(...innen(0.4), 13.6, 0.22, 0.1);
  // The gallery is painted after the upper block because it stands in front of it and hides its
  // foot between 12.6 and 13.6.
  return leib + schmuck + aufsatz + galerie + metz.gesims(...innen(2.9), 18, 0.4) + metz.feuerschale(mitte, 18.4, 3);
};

/**
 * The keys are the values `bauart` may take; a new design becomes selectable by being entered
 * here.
 */
const ENTWUERFE = { saeule, zinnen, pfeiler };

export function zeichneDenkmalturm(
  stift: Zeichenstift,
  { u, w, bauart = "pfeiler", farbe = "bruch" }: Teil<typeof DENKMALTURM_ART>,
  palette: Baufarben,
): string {
  // The number passed to the mason depends only on position and width, so an unchanged part gets
  // the same one at each drawing.
  return ENTWUERFE[bauart](stift, neuerSteinmetz(stift, farbeAus(palette, farbe), 3.3 * u + 1.7 * w), u, u + w);
}
