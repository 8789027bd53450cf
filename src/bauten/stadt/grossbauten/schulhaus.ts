/*
 * Builds the drawing string for a school front 48 wide, mirrored about u = 24, with projecting
 * blocks at the ends and in the middle. The number of upper floors is drawn at random and sets the
 * eaves height, from which the roof, ridge turret and clock gable are measured. Window bands and
 * the entrance come from two helpers that share the constants for base and storey height. The
 * turret and gable strings are prepared beforehand but placed after the roof, so they cover it.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, zaehle } from "../../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../../zeichnen/stift/weg.ts";
import { zeichneStadtdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneFensterpaar } from "../fenster.ts";
import {
  zeichneBalustrade,
  zeichneGurtgesims,
  zeichneQuaderfugen,
  zeichneStadtecksteine,
  zeichneZifferblatt,
} from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { type Haubenform, zeichneTurmhaube } from "../turmhaube.ts";
import { rechteck, rund, verteileAchsen } from "../umrisse.ts";

const SOCKEL = 1.1;
const GESCHOSS = 4.3;
const PARTERRE = SOCKEL + GESCHOSS;
/**
 * Start and end of each projecting block. The shadow strips at 6.5, 16.65, 31 and 41.15 lie just
 * outside these edges and must move with them.
 */
const RISALITE = [
  [0, 6.5],
  [17, 31],
  [41.5, 48],
];
/**
 * Each entry is start, end and number of window pairs. The two middle entries fill the wall
 * between the projecting blocks, 10.5 wide, so three pairs get 3.5 each for a width of 2.7.
 */
const KLASSENACHSEN = [
  [0.3, 6.2, 1],
  [6.5, 17, 3],
  [31, 41.5, 3],
  [41.8, 47.7, 1],
].flatMap(([a, b, n]) => verteileAchsen(a, b, n, 2.7));

/**
 * geschosse counts upper floors only, hence the + 1 for the ground floor. The sills lie at 1.9,
 * 6.2, 10.5 and, with three upper floors, 14.8. The centre has no windows in the lowest band
 * because the doors of portale stand there.
 */
function schulfenster(geschosse: number) {
  return achsen(SOCKEL + 0.8, GESCHOSS, geschosse + 1).map((v, i) => [
    KLASSENACHSEN.map((u) => zeichneFensterpaar(u, v, 1.2, 2.7, { rund: i === 0, dach: i === 1 })),
    i > 0 &&
      fensterreihe(verteileAchsen(17.5, 30.5, 3, 1.5), v, 1.5, 2.7, {
        g: 0.2,
        sprossen: "sechs",
        dach: i === 1 ? "dreieck" : undefined,
      }),
  ]);
}

function portale(s: Stadtstift): string {
  // The const assertion keeps form as the literal "rund" instead of widening it to string.
  const art = { v: SOCKEL, form: "rund", g: 0.25, gewaende: "#cbbd9e", holz: "#4e3a2c", oberlicht: 1.3 } as const;
  // Each step is 0.37 high and hangs below the last, starting at SOCKEL; three make 1.11 and so
  // reach the ground from 1.1.
  return reihe(
    s.lage(
      zaehle(3).map((k) => rechteck(18 + 0.4 * k, SOCKEL - 0.37 * (k + 1), 12 - 0.8 * k, 0.37)),
      "#a39884",
    ),
    je(verteileAchsen(17.6, 30.4, 3, 2), (u) => zeichneHaustuer(s, u, 2, 3.4, art)),
  );
}

export const zeichneStadtschulhaus = stadtzeichner("schulhaus", 48, (s, zufall) => {
  const stein = waehleAus(zufall, ["#b8ab8e", "#b3a78e", "#c0b092", "#a9a58f"]);
  const wand = waehleAus(zufall, ["#d8ccb0", "#dcd2bc", "#d4c2a4", "#cfc8b6"]);
  const dach = waehleAus(zufall, [...STADT_DACHFARBEN, ...STADT_SCHIEFERFARBEN]);
  const form = waehleAus<Haubenform>(zufall, ["helm", "welsch", "kuppel"]);
  const geschosse = waehleAus(zufall, [2, 3]);
  const haube = waehleAus(zufall, ["#5f7d6c", "#5b6068"]);
  // Two upper floors give 5.4 + 8.6 + 0.4 = 14.4, three give 18.7. The highest windows end at 13.2
  // or 17.5, below that line.
  const kranz = PARTERRE + GESCHOSS * geschosse + 0.4;
  const fuss = kranz + 0.02;
  // The box starts 0.7 below the ridge at fuss + 7, so it appears to grow out of the roof. Its
  // parts add up to 6.3 + 3.4 + 0.25 = 9.95, where the cap begins.
  const dachreiter = reihe(
    s.kasten(22.8, fuss + 6.3, 2.4, 3.4, wand),
    s.pfad(rund(23.45, fuss + 7.1, 1.1, 2), "#3c352c"),
    s.kasten(22.7, fuss + 9.7, 2.6, 0.25, stein),
    zeichneTurmhaube(s, 22.7, 25.3, fuss + 9.95, form, haube),
  );
  // The smaller triangle lies inside the larger one and leaves a rim of stone around it. The outer
  // one overhangs the middle block, 17 to 31, by 0.3 on each side.
  const uhrgiebel = reihe(
    s.eck(dreieck(16.7, 31.3, fuss, 3.8), stein),
    s.eck(dreieck(18, 30, fuss + 0.3, 3.1), wand, false),
    zeichneZifferblatt(s, 24, fuss + 1.35, 0.8, stein, zufall),
  );
  return reihe(
    s.kasten(0, 0, s.W, kranz, wand),
    s.kasten(0, 0, s.W, PARTERRE, stein),
    zeichneQuaderfugen(s, SOCKEL, PARTERRE, 0.5, "#00000026", 1.4),
    s.kasten(0, 0, s.W, SOCKEL, "#9c9280"),
    je(RISALITE, ([a, b]) => s.kasten(a, PARTERRE, b - a, kranz - PARTERRE, wand)),
    je([6.5, 16.65, 31, 41.15], (u) => s.kasten(u, 0, 0.35, kranz, "#00000022", false)),
    je(RISALITE, ([a, b]) => zeichneStadtecksteine(s, PARTERRE, kranz - 0.6, stein, a, b)),
    zeichneFensterlagen(s, { gewaende: stein }, schulfenster(geschosse)),
    portale(s),
    zeichneGurtgesims(s, 5.3, 0.35, stein, 0.08),
    zeichneBalustrade(s, kranz - 0.3, stein, "#00000028"),
    zeichneStadtdach(s, fuss, fuss + 7, dach, { walm: 7, ueber: 0.3, abstand: 0.5 }),
    dachreiter,
    uhrgiebel,
    je([9, 38.2], (u) => zeichneStadtkamin(s, u, fuss + 4, 2.6, "#a09080", 0.8)),
  );
});
