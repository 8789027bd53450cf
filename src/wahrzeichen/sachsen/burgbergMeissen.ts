// Der Meißner Burgberg: vorn die Albrechtsburg, dahinter der Dom, noch ohne seine Westtürme.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { glattesFenster, goldknauf, gurte, quaderwerk, schattiere, spitzpfosten } from "../bausteine/bauglieder.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#ece7dc";
const ZIER = "#c9bfa8";
const DACH = "#b0583d";
const DOM = "#6f6a5f";
const DOMZIER = "#8a8476";
const SCHIEFER = "#454b54";
/**
 * Outline of the hill, used for both the rock and the forest. Its plateau from x = 13.6 to 86 lies
 * at 16.
 */
const BERG = ecken([0, 0], [6, 7], [11, 13], [13.6, 16], [86, 16], [89, 12], [93, 6], [96, 0]);
/**
 * Ground level of the buildings. It has to equal the height of the plateau in BERG, otherwise they
 * float or sink into the rock.
 */
const HOF = 16;
const mauer = quaderwerk("#ffffff26");

/**
 * The wall ends at 70 although the roof runs on to 83.4, because westbau stands in front from
 * there. The castle covers everything left of 62, so the one window and the buttress sit in the
 * visible strip between 62 and 70.
 */
function dom(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 44, 83.4, 34, 14, SCHIEFER, { art: "schiefer", ueber: 0.4, walmL: 5 }),
    mauer(s, 44, 70, HOF, 34, DOM),
    zeichneMasswerkfenster(s, 64.4, 20, 2.4, 10, licht, DOMZIER),
    zeichneStrebepfeiler(s, 68.6, 1, HOF, 32, DOMZIER, { fiale: 0 }),
  ];
}

/**
 * The shaft may start in mid-air at 30, since the castle roof, painted later, hides it up to 46.
 * The dark opening begins exactly there and stays visible.
 */
function hoeckrigerTurm(s: Massstift): Bildteil {
  return [
    mauer(s, 52, 55.4, 30, 52, DOM, 30.2),
    zeichneTurmhelm(s, 51.8, 55.6, 52, 9, SCHIEFER),
    goldknauf(s, 53.7, 61, 0.15, 0.4),
    s.kasten(53.3, 46, 0.8, 2.2, FARBE.loch, false),
  ];
}

/**
 * The upper edge is stacked: wall to 53, cornice to 53.5, tracery band to 54.9, where the posts
 * stand. If the wall height changes, all three have to follow.
 */
function westbau(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 70, 84, HOF, 53, DOM),
    je([71.6, 80.4], (x) => zeichneMasswerkfenster(s, x, 38, 2, 9, licht, DOMZIER)),
    schattiere(s, 80.6, 84, HOF, 53, "#00000024"),
    gurte(s, 70, 84, [53], 0.5, DOMZIER, 0.2),
    zeichneSpitzbogenband(s, 69.8, 84.2, 53.5, 1.4, DOMZIER, "#504b43"),
    je(achsen(70.4, 2.7, 6), (x) => spitzpfosten(s, x, 54.9, [0.5, 1.4], [0.7, 1.3], DOMZIER)),
  ];
}

function zeichneVorhangbogenZwerchhaus(s: Massstift, x: number, y: number, licht: string): Bildteil {
  // Converts offsets from the foot of the gable into drawing coordinates, so the outline can be
  // written once for all positions.
  const bei = (u: number, v: number): Punkt => [x + u, y + v];
  // Has no starting M of its own, because it is used twice: inside the closed wall outline and as
  // a separate decorative line. Both must arrive at (-2.8, 3) first, where the left curve begins.
  // Only the curved top gets the line, not the sides.
  const vorhang = weg`Q${bei(-2.8, 5.4)} ${bei(-0.8, 6)} L${bei(0, 7.4)} L${bei(0.8, 6)} Q${bei(2.8, 5.4)} ${bei(2.8, 3)}`;
  return [
    s.pfad(verbinde([weg`M${bei(-2.8, 0)} L${bei(-2.8, 3)}`, vorhang, weg`L${bei(2.8, 0)} Z`]), PUTZ),
    s.linie(verbinde([weg`M${bei(-2.8, 3)}`, vorhang]), ZIER, 0.25),
    je([x - 1.9, x + 0.7], (links) => glattesFenster(s, links, y + 0.6, 1.2, 2, licht, ZIER)),
    glattesFenster(s, x - 0.5, y + 3.6, 1, 1.4, licht, ZIER),
  ];
}

/**
 * Gables and windows leave out the stair tower, which spans 31.6 to 37: the gable at 28 ends at
 * 30.8 and the one at 40.5 starts at 37.7. The wall follows the gables and meets them at the
 * eaves, height 32.
 */
function albrechtsburg(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 14, 62, 32, 14, DACH, { ueber: 0.4, walmL: 6, walmR: 6 }),
    zeichneGaubenreihe(s, 21, 55, 41, 6, DACH, licht, { w: 0.9, h: 1.1, wange: PUTZ }),
    [21, 28, 40.5, 48, 56].map((x) => zeichneVorhangbogenZwerchhaus(s, x, 32, licht)),
    s.feld(14, 62, HOF, 32, PUTZ),
    s.feld(14, 62, HOF, 17, ZIER),
    gurte(s, 14, 62, [31.6], 0.4, ZIER, 0.15),
    s.fein > 0 && zeichneQuaderfugen(s, 14, 62, 17, 31.6, { lage: 3.8, stoss: 60, farbe: "#00000012", dicke: 0.06 }),
    raster([...achsen(18.8, 3.2, 4), ...achsen(38, 3.2, 7)], achsen(17.6, 3.6, 4), (x, y) =>
      glattesFenster(s, x, y, 1.3, 2.2, licht, ZIER),
    ),
    schattiere(s, 54, 62, HOF, 32, "#00000010"),
  ];
}

/**
 * The slanted strokes hint at the spiral stair inside: each climbs 2.6 across the tower and starts
 * 3.2 above the previous one. The last ends at 36.6, still below the cornice at 38.
 */
function wendelstein(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(31.6, 37, HOF, 38, PUTZ),
    schattiere(s, 35.2, 37, HOF, 38, "#00000016"),
    achsen(18, 3.2, 6).map((y) => [
      s.strich(31.8, y, 36.8, y + 2.6, ZIER, 0.18),
      s.kasten(33.8, y + 0.8, 0.9, 1.2, licht, false),
    ]),
    gurte(s, 31.6, 37, [38], 0.4, ZIER),
    zeichneTurmhelm(s, 31.4, 37.2, 38.4, 9, SCHIEFER),
    goldknauf(s, 34.3, 47.4, 0.18, 0.4),
  ];
}

/**
 * h counts from HOF, not from zero: h = 30 puts the top of the wall at 46 and the tip of the roof
 * at 51.4.
 */
function eckturm(s: Massstift, x: number, h: number, licht: string): Bildteil {
  return [
    s.kasten(x - 1.6, HOF, 3.2, h, PUTZ),
    zeichneTurmhelm(s, x - 1.8, x + 1.8, HOF + h, 5.4, SCHIEFER),
    s.kasten(x - 0.35, HOF + h - 4, 0.7, 1.4, licht, false),
  ];
}

/**
 * The rock must come first, because everything stands on it, and the forest last, so trees can
 * overlap the buildings. The cathedral parts precede the castle, which hides their open lower
 * edges. Rock and forest share zufall, so their order also affects the random shapes.
 */
export const zeichneBurgbergMeissen: Zeichnung = (s, licht, zufall) =>
  reihe(
    zeichneFelssockel(s, BERG, zufall, { fels: "#9c8f7b", rasenTiefe: 1.2 }),
    dom(s, licht),
    hoeckrigerTurm(s),
    westbau(s, licht),
    albrechtsburg(s, licht),
    wendelstein(s, licht),
    eckturm(s, 15, 30, licht),
    eckturm(s, 60.6, 26, licht),
    bewaldeHuegel(s, BERG, zufall, "#4b6537", { bis: 15, frei: (x) => x > 5 && x < 91 }),
  );
