// Die beiden Burghügel von Sitten: links Valère, rechts die Ruine Tourbillon.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { waagrechte } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const VALERE = "#cfc3a6";
const TOURBILLON = "#bfb294";
const GEWAENDE = "#a99c7e";
const SCHIEFER = "#6a5a4a";
const HIMMEL = "#9fc0d6";
/**
 * Rise per unit of width above which a stretch counts as steep. The first stretch of HUEGEL rises
 * 12 over 30, exactly 0.4, and stays straight; the next rises 36 over 40, or 0.9, and is kinked.
 */
const STEIL = 0.4;

// biome-ignore format: Tabelle
const HUEGEL: Vieleck = [
  [0, 0], [30, 12], [70, 48], [100, 88], [125, 118], [140, 127], [170, 130], [195, 126], [215, 112], [240, 92],
  [262, 86], [285, 100], [315, 132], [345, 155], [370, 162], [420, 164], [455, 160], [480, 140], [510, 90],
  [540, 35], [560, 0],
];

/** Jede steile Strecke, ob sie steigt oder fällt, bekommt zwei Knicke. */
export function zerkluefte(huegel: Vieleck, zufall: Zufall): Vieleck {
  // Each stretch yields its points at one third and two thirds plus its end point, so the 21
  // points of HUEGEL become 61. The x values must increase strictly, because the slope divides by
  // x1 - x0.
  const strecken = nachbarn(huegel).flatMap(([[x0, y0], [x1, y1]]) => {
    const steil = Math.abs(y1 - y0) / (x1 - x0) > STEIL;
    // A steep stretch shifts each inner point up or down by at most 3 for random values between 0
    // and 1. On a gentle stretch the points stay on the line and zufall is not called, so the
    // slopes decide how many random values are used up.
    const knick = (t: number): Punkt => [x0 + t * (x1 - x0), y0 + t * (y1 - y0) + (steil ? (zufall() - 0.5) * 6 : 0)];
    return ecken(knick(1 / 3), knick(2 / 3), [x1, y1]);
  });
  // The stretches contribute only their inner and end points, so the very first point has to be
  // put back in front.
  return [huegel[0], ...strecken];
}

/**
 * Each wall reaches 1 below the lowest ground along its width, so no gap shows under it where the
 * hill drops. Without kinks, the ground under the left wall is lowest at x = 198, about 123.9,
 * which puts the foot near 122.9.
 */
function ringmauern(s: Massstift, profil: Vieleck, zufall: Zufall): Bildteil {
  return [
    s.feld(136, 198, findeProfilMinimum(profil, 136, 198) - 1, 136, VALERE),
    zeichneBruchsteinfugen(s, 136.5, 197.5, 118, 135, zufall, KRAEFTIG),
    zeichneZinnen(s, 136, 198, 136, 1.4, 1.6, VALERE),
    s.feld(338, 462, findeProfilMinimum(profil, 338, 462) - 1, 172, TOURBILLON),
    zeichneBruchsteinfugen(s, 338.5, 461.5, 150, 171, zufall, KRAEFTIG),
    zeichneZinnen(s, 338, 462, 172, 1.6, 1.8, TOURBILLON),
    zeichneSchlitze(s, [352, 372, 392, 412, 432, 450], 166, 2.4, 0.5),
  ];
}

/**
 * Draws vineyard rows only where the hill is at least as high as the row, so no stroke hangs in
 * the air beside the slope.
 */
function reben(s: Massstift, profil: Vieleck): string {
  const zeile = (y: number, von: number, bis: number): Linie[] => {
    let links = von;
    // The first loop walks in steps of 2 to where the ground reaches y, the second to where it
    // drops below again. For y = 6 from x = 0, links stops at 16 and rechts runs to 110, giving a
    // row from 20 to 61. If the ground never reaches y, both end at bis and the row is empty.
    while (links < bis && interpoliereProfil(profil, links) < y) links += 2;
    let rechts = links;
    while (rechts < bis && interpoliereProfil(profil, rechts) >= y) rechts += 2;
    return rechts - links > 20 ? waagrechte([y], links + 4, Math.min(links + 45, rechts - 4)) : [];
  };
  const zeilen = schritte(6, 60, s.fein === 2 ? 4 : 9).flatMap((y) => [...zeile(y, 0, 110), ...zeile(y, 470, 560)]);
  return s.striche(zeilen, "#5d7a3e", 0.6);
}

/**
 * The order layers the building: the tower covers the left edge of the nave, and the low annex
 * from 138 to 150 then covers the foot of the tower.
 */
function valere(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(154, 188, 136, 148, VALERE),
    zeichneDachflaeche(s, 154, 188, 148, 8, SCHIEFER, { ueber: 0.5, walmR: 6, art: "schiefer" }),
    je(achsen(157.4, 5, 6), (x) => zeichneRundbogenfenster(s, x, 140, 1.2, 3.2, licht, GEWAENDE, { sprossen: false })),
    s.feld(147, 154.5, 136, 166, VALERE),
    zeichneSchalloeffnung(s, 148.6, 158, 4.3, 4.6, { stein: GEWAENDE, glocke: null }),
    zeichneTurmhelm(s, 146.6, 154.9, 166, 8, SCHIEFER, { art: null }),
    zeichneTurmkreuz(s, 150.75, 173.95, 2),
    s.feld(138, 150, 136, 145, VALERE),
    zeichneDachflaeche(s, 138, 150, 145, 4, SCHIEFER, { ueber: 0.4, art: "schiefer" }),
  ];
}

function tourbillon(s: Massstift): Bildteil {
  // The broken crown runs from right to left because the polygon arrives from the lower right
  // corner; reversed, its outline would cross itself. Its lowest point is 194, where the shading
  // strip also ends, so no shadow sticks out above the wall.
  const bruchkante = ecken([402, 194], [400, 195.5], [398, 194.2], [396, 196], [393, 195], [391, 196.3], [388, 195]);
  const bergfried = [
    s.eck([[388, 172], [402, 172], ...bruchkante], TOURBILLON),
    s.feld(399, 402, 172, 194, "#0000001e", false),
    je([178, 186], (y) => zeichneRundbogenfenster(s, 394.3, y, 1.4, 2.8, FARBE.loch, GEWAENDE, { sprossen: false })),
  ];
  const kapelle = [
    s.eck(ecken([430, 172], [446, 172], [446, 182], [438, 187], [430, 182]), TOURBILLON),
    je([433.3, 440.3], (x) => s.spitz(x, 175, 1.4, 4, FARBE.loch)),
  ];
  // These openings are filled with the sky colour instead of the dark FARBE.loch, so one seems to
  // look straight through the roofless wall.
  const saal = [
    s.feld(346, 368, 172, 181, TOURBILLON),
    je(achsen(349.2, 6, 3), (x) => s.bogen(x, 175, 1.6, 3.2, HIMMEL)),
  ];
  return [bergfried, kapelle, saal];
}

export const zeichneValereTourbillon: Zeichnung = (s, licht, zufall) => {
  // The kinked outline is made once and shared. A second call would draw new random values, and
  // walls, rock and vines would no longer fit the same hill.
  const profil = zerkluefte(HUEGEL, zufall);
  // The ring walls come before the rock, which then hides their feet; the vines need the rock
  // beneath them. Since walls and rock draw from the same zufall, swapping them also changes the
  // random details.
  return reihe(
    ringmauern(s, profil, zufall),
    zeichneFelssockel(s, profil, zufall, { fels: "#8f8675", rasen: "#7b8a55", rasenTiefe: 3 }),
    s.fein > 0 && reben(s, profil),
    valere(s, licht),
    tourbillon(s),
  );
};
