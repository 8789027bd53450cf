/*
 * Builds the drawing string for a post office front 34 wide, centred on u = 17. One axis count,
 * seven or nine, fixes both the openings and the pilasters between them, and the resulting lists
 * are handed to the helpers. The ground floor gets arches and doors, while the roof edge gets a
 * parapet and a raised centre with clock and shields. Heights are fixed, with the eaves at KRANZ,
 * and the roof is painted before the parapet and centrepiece that stand in front of it.
 */
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt, Zufall } from "../../../zeichnen/stift/typen.ts";
import { kappenweg, ringweg, senkrechte, trapez, waagrechte, weg } from "../../../zeichnen/stift/weg.ts";
import { zeichneStadtkamin } from "../daecher.ts";
import { STADT_PORTALHOLZ, STADT_SCHIEFERFARBEN, STADT_SPROSSENWEISS } from "../farben.ts";
import { zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import {
  zeichneBalustrade,
  zeichneDocken,
  zeichneGurtgesims,
  zeichneQuaderfugen,
  zeichneZifferblatt,
} from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, rund, verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const KRANZ = 15.4;

/**
 * Nine axes get three doors, at indices 1, 4 and 7; otherwise only index 3 is a door, the middle
 * of seven. The remaining openings become windows, found by comparing the very numbers taken from
 * kanten. Each dark arch is 2.9 wide, 0.25 more on either side than the 2.4 wide opening painted
 * into it, and that edge stays visible as a reveal.
 */
function schalterhalle(s: Stadtstift, kanten: number[], stein: string): string {
  const portale = (kanten.length === 9 ? [1, 4, 7] : [3]).map((k) => kanten[k]);
  const fenster = kanten.filter((u) => !portale.includes(u));
  return reihe(
    s.lage(
      kanten.map((u) => rund(u - 0.25, 0.3, 2.9, 5.1)),
      "#3a342c",
    ),
    s.lage(
      fenster.flatMap((u) => [rechteck(u, 1.1, 2.4, 2.7), rund(u, 3.9, 2.4, 1.3)]),
      s.licht,
    ),
    s.striche(
      fenster.flatMap((u) => [...senkrechte([u + 1.2], 1.1, 5.2), ...waagrechte([2.45, 3.8], u, u + 2.4)]),
      STADT_SPROSSENWEISS,
    ),
    je(portale, (u) =>
      zeichneHaustuer(s, u, 2.4, 5, {
        v: 0.2,
        form: "rund",
        g: 0,
        gewaende: stein,
        holz: STADT_PORTALHOLZ,
        oberlicht: 1.9,
      }),
    ),
    s.lage(
      kanten.map((u) => ringweg(trapez(u + 1.2, 0.5, 0.8, 5.25, 5.95))),
      stein,
    ),
    s.kasten(0, 0, s.W, 0.3, "#8f8470"),
  );
}

/**
 * The layers meet without gaps: the lower rail ends at KRANZ + 0.2, the balusters reach KRANZ +
 * 0.95 and the upper rail starts there. The posts, on every second pilaster, rise to 1.35 and so
 * stand above the rail.
 */
function dachbruestung(s: Stadtstift, pilaster: number[], stein: string): string {
  return reihe(
    zeichneDocken(s, schritte(0.3, 33.6, 0.42), KRANZ + 0.2, 0.75, stein),
    s.lage([rechteck(-0.2, KRANZ, 34.4, 0.2), rechteck(-0.2, KRANZ + 0.95, 34.4, 0.22)], stein),
    s.lage(
      pilaster.filter((_, k) => k % 2 === 0).map((mitte) => rechteck(mitte - 0.35, KRANZ, 0.7, 1.35)),
      stein,
    ),
  );
}

function schweizerwappen(s: Stadtstift, mitte: number): string {
  // Turns offsets from the shield's middle and from KRANZ into drawing coordinates, so the same
  // figures serve both shields. Spread into rechteck, the point supplies its first two arguments.
  const p = (u: number, v: number): Punkt => [mitte + u, KRANZ + v];
  return reihe(
    s.pfad(
      weg`M${p(-0.55, 2.7)}L${p(0.55, 2.7)}L${p(0.55, 1.4)}Q${p(0.55, 0.9)} ${p(0, 0.75)}Q${p(-0.55, 0.9)} ${p(-0.55, 1.4)}Z`,
      "#b0433a",
    ),
    s.lage([rechteck(...p(-0.12, 1.25), 0.24, 1.15), rechteck(...p(-0.38, 1.75), 0.76, 0.25)], "#f0ebe0", false),
  );
}

/**
 * With centres at 14.4 and 19.6 the shields span 13.85 to 14.95 and 19.05 to 20.15, which keeps
 * them inside the box and clear of the clock, whose radius is 1.05 around 17. The clock takes
 * zufall, so it draws after the colours and the axis count.
 */
function attika(s: Stadtstift, stein: string, rustika: string, zufall: Zufall): string {
  return reihe(
    s.kasten(13.3, KRANZ, 7.4, 3.4, stein),
    s.kasten(13.1, KRANZ + 3.4, 7.8, 0.3, rustika),
    s.pfad(kappenweg(13.3, 20.7, KRANZ + 3.7, 1.9), stein),
    zeichneZifferblatt(s, 17, KRANZ + 1.9, 1.05, rustika, zufall),
    je([14.4, 19.6], (mitte) => schweizerwappen(s, mitte)),
  );
}

export const zeichnePostgebaeude = stadtzeichner("post", 34, (s, zufall) => {
  const stein = waehleAus(zufall, ["#d3c6a8", "#cdbf9e", "#d9cfb8", "#c9bda4"]);
  const rustika = waehleAus(zufall, ["#b3a482", "#aa9c7e"]);
  const schiefer = waehleAus(zufall, STADT_SCHIEFERFARBEN);
  // Both choices are odd, so one axis falls on the middle at 17, where the balcony is centred, and
  // the alternating window hoods start and end with a triangle.
  const achszahl = waehleAus(zufall, [7, 7, 9]);
  const kanten = verteileAchsen(0.8, 33.2, achszahl, 2.4);
  // Range and count must match those of kanten, so that the pilasters stand on the borders between
  // openings. Seven axes give fields about 4.63 wide and eight pilasters.
  const pilaster = feldgrenzen(0.8, 33.2, achszahl);
  return reihe(
    s.kasten(0, 0, s.W, KRANZ, stein),
    s.kasten(0, 0, s.W, 6, rustika),
    zeichneQuaderfugen(s, 0, 6, 0.6, "#00000038", 1.6),
    schalterhalle(s, kanten, stein),
    zeichneGurtgesims(s, 6, 0.4, stein, 0.12),
    s.lage(
      pilaster.map((mitte) => rechteck(mitte - 0.3, 6.4, 0.6, 8.3)),
      stein,
    ),
    s.striche(senkrechte([0.5, 33.5], 6.4, 14.5), "#00000026"),
    zeichneFensterlagen(
      s,
      { gewaende: stein },
      kanten.map((u, k) => [
        zeichneStadtfenster(u + 0.4, 7, 1.6, 2.8, { g: 0.2, sprossen: "sechs", dach: k % 2 ? "stich" : "dreieck" }),
        zeichneStadtfenster(u + 0.45, 11.3, 1.5, 2.2, { g: 0.18, sprossen: "sechs" }),
      ]),
    ),
    zeichneGussbalkon(s, 15.5, 6.55, 3, stein),
    zeichneBalustrade(s, 15.05, stein, "#00000030"),
    s.eck(trapez(17, 32.4, 27, KRANZ, 18), schiefer),
    dachbruestung(s, pilaster, stein),
    attika(s, stein, rustika, zufall),
    je([4.5, 28.7], (u) => zeichneStadtkamin(s, u, KRANZ + 1.2, 1.9, "#b3a88e", 0.8)),
  );
});
