/*
 * Draws a small wash house in one of two builds. The half-timbered one has a low rectangular wall
 * and a flared hip roof; the plastered one has a gable wall, a gable edge and perhaps a canopy
 * over the door. The flag for the build is therefore read in several places that must agree.
 * Chimney and wall come first in the layers and the roof last.
 */
import { zeichneGiebelabschluss, zeichneHalbtuer } from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { trapez, verbinde, weg } from "../../../zeichnen/stift/weg.ts";

/** Ein Zeltdach, das an der Traufe ausschwingt; der Schwung geht ohne Knick in den Grat über. */
function geschweiftesDach(s: Zeichenstift, farbe: string): Malschicht {
  const [traufe, spitze, fussX, ansatzX, ansatzY] = [2.4, 5.3, -0.5, 0.3, 2.9];
  const steigung = (spitze - ansatzY) / (2.25 - ansatzX);
  // The curve's handle lies on the straight edge prolonged downwards, at about (-0.05, 2.47); that
  // shared tangent is what avoids the kink.
  const [griffX, griffY] = [ansatzX - 0.35, ansatzY - 0.35 * steigung];
  const kante = (y: number) => {
    if (y >= ansatzY) return ansatzX + (y - ansatzY) / steigung;
    // Solves the curve's height equation a * t * t + 2 * b * t = y - traufe for t, then puts t
    // into the x formula: y = 2.4 gives t = 0 and x = -0.5, y = 2.9 gives t = 1 and x = 0.3.
    // Heights more than about 0.013 below the eaves make the root's argument negative and yield
    // NaN, and a handle halfway between 2.4 and 2.9 would make a zero.
    const [a, b] = [traufe - 2 * griffY + ansatzY, griffY - traufe];
    const t = (Math.sqrt(b * b + a * (y - traufe)) - b) / a;
    return (1 - t) ** 2 * fussX + 2 * t * (1 - t) * griffX + t * t * ansatzX;
  };
  const umriss = verbinde([
    weg`M${[fussX, traufe]} Q${[griffX, griffY]} ${[ansatzX, ansatzY]} L${[2.25, spitze]}`,
    weg`L${[4.5 - ansatzX, ansatzY]} Q${[4.5 - griffX, griffY]} ${[4.5 - fussX, traufe]} Z`,
  ]);
  return [
    zeichneTraufschatten(s, 0, 4.5, 2.45, 0.3),
    s.pfad(umriss, farbe),
    zeichneHoflagen(
      s,
      (y) => kante(y) + 0.06,
      (y) => 4.44 - kante(y),
      traufe,
      5.1,
      0.3,
      "#00000026",
    ),
    s.strich(-0.4, traufe + 0.04, 4.9, traufe + 0.04, "#ffffff26"),
  ];
}

/**
 * The rail at 1.02 leaves out 0.6 to 1.7, where the door stands, and the posts at 2.55 and 3.45
 * flank the window.
 */
function riegelwand(s: Zeichenstift, putz: string, holz: string): Malschicht {
  const balken = neuesGebaelk(s, holz);
  return [
    s.kasten(0, 0.3, 4.5, 2.3, putz),
    balken.pfosten([0.08, 0.6, 1.7, 2.55, 3.45, 4.42], 0.3, 2.6),
    balken.riegel([0.34, 2.56], 0, 4.5, 2.2),
    balken.streben(
      [
        [1.7, 1.02, 4.42, 1.02],
        [0.08, 1.02, 0.6, 1.02],
        [0.6, 2.22, 1.7, 2.22],
      ],
      1.6,
    ),
    balken.streben(
      [
        [3.45, 0.34, 4.42, 1.02],
        [0.08, 1.02, 0.6, 2.56],
        [3.45, 1.02, 4.42, 2.56],
      ],
      1.4,
    ),
  ];
}

export const zeichneWaschhaus = hofzeichner("k-waschhaus", 4.5, (s, licht, zufall) => {
  const putz = waehleAus(zufall, ["#e6dfcf", "#ddd4c0", "#e8dcc4"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#9a5038", "#7d4a3a"]);
  const geriegelt = zufall() < 0.4;
  const holz = waehleAus(zufall, ["#6b3a26", "#5a3a2a", "#7a4530"]);
  const backstein = zufall() < 0.5;
  // In the half-timbered build this draw is skipped, so mitZuber then takes its number one place
  // earlier.
  const mitVordach = !geriegelt && zufall() < 0.55;
  const mitZuber = zufall() < 0.7;
  const spitze = 2.6 + 2.25 * 1.05;

  const kamin = [
    s.kasten(3.2, 2.2, 0.55, 4, backstein ? "#9a5a44" : "#c9c0ae"),
    backstein && zeichneHoflagen(s, 3.2, 3.75, 2.2, 6.2, 0.2, "#00000030", 0.5),
    s.kasten(3.12, 6.2, 0.71, 0.16, "#6f6a62"),
  ];
  const wand = [
    s.kasten(0, 0, 4.5, 0.3, "#b4ad9c"),
    geriegelt ? riegelwand(s, putz, holz) : s.eck(giebelfront(0, 4.5, 0.3, 2.6, spitze), putz),
  ];
  const gitterfenster = [
    s.kasten(2.7, 1.1, 0.65, 0.65, licht),
    neuesGebaelk(s, "#3a3530").pfosten([2.88, 3.03, 3.18], 1.1, 1.75, 0.8),
  ];
  const vordach = mitVordach && [
    neuesGebaelk(s, "#5a4630").pfosten([0.55, 1.75], 2.1, 2.45, 1.2),
    s.eck(trapez(1.15, 1.5, 1.3, 2.35, 2.6), dach),
  ];
  // Hoop ends follow the slanted sides: at 0.15 the tub is about 0.65 wide, at 0.45 about 0.75.
  const zuber = mitZuber && [
    s.eck(trapez(2.15, 0.6, 0.8, 0, 0.6), "#9a7a52"),
    neuesGebaelk(s, "#3a332c").streben(
      [
        [1.82, 0.15, 2.48, 0.15],
        [1.78, 0.45, 2.52, 0.45],
      ],
      1,
    ),
  ];
  return [
    kamin,
    wand,
    zeichneHalbtuer(s, 0.7, 0.34, 0.9, 1.86, "#5e4430", 1.25),
    gitterfenster,
    vordach,
    zuber,
    geriegelt
      ? geschweiftesDach(s, dach)
      : zeichneGiebelabschluss(s, 0, 4.5, 2.6, spitze, dach, { tief: 0.25, ueber: 0.45, dick: 0.3, reihe: 0.35 }),
  ];
});
