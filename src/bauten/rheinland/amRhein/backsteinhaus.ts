/*
 * Draws the front of a brick town house 8 units wide, with a dormer, a street gable or a cross
 * gable. All random choices are made first; the rest is computed from them and from the eaves
 * height traufe, to which the roof parts are tied. The wall, ground floor and upper storeys are
 * common to the three shapes, and then the gable shape returns early with its own layers. Layers
 * are painted in the order of the returned arrays, so what lies behind must come first.
 */
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneGiebeldach } from "../../../zeichnen/haus/giebeldach.ts";
import { zeichneGiebelabschluss } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import { zeichneFirstkamin, zeichneGaube } from "./daecher.ts";
import { LADENSCHILD, STADTDAECHER, STADTTUEREN } from "./farben.ts";
import { zeichneBacksteingiebel, zeichneBacksteinwand, zeichneMaueranker, zeichneRustika } from "./mauern.ts";
import { zeichneHaustuer, zeichneLadenfront, zeichneStichbogenreihe } from "./oeffnungen.ts";
import { waehleVariante } from "./wahl.ts";

export const zeichneRheinischesBacksteinhaus = hofzeichner("k-rheinisches-backsteinhaus", 8, (s, licht, zufall) => {
  // The order of these draws is part of the result: adding or moving one shifts every later choice
  // for the same random sequence.
  const ziegel = waehleAus(zufall, ["#9c4e38", "#a3573f", "#8e4632", "#b06a50"]);
  const rahmen = waehleAus(zufall, ["#e6dfcf", "#d8cfbd", "#ece6da"]);
  const dach = waehleAus(zufall, STADTDAECHER);
  const holz = waehleAus(zufall, STADTTUEREN);
  // waehleVariante must yield 0, 1 or 2 to hit one of the three names.
  const form = ["gaube", "giebel", "zwerchhaus"][waehleVariante(zufall)];
  const mitLaden = zufall() < 0.4;
  // Counts the storeys above the ground floor. The gable shape always has two and, through the
  // short circuit, skips the draw; that disturbs nothing, as it is the last one.
  const stock = form === "giebel" || zufall() < 0.3 ? 2 : 3;
  // Ground floor plus 3.1 per upper storey: 9.6 for two, 12.7 for three. The 3.1 must match the
  // step used for the bands and windows below.
  const traufe = 3.4 + 3.1 * stock;
  const fenster = (stellen: number[], y: number, b: number, h: number) =>
    zeichneStichbogenreihe(s, stellen, y, b, h, licht, { rahmen });

  // The base strip comes last so that it covers the foot of the wall and of the corner stones. For
  // the other two shapes the middle entry is simply false.
  const wand = [
    zeichneBacksteinwand(s, 0, 8, 0, traufe, ziegel),
    form === "zwerchhaus" && zeichneRustika(s, 8, 3.6, rahmen, [0.9, 1.8, 2.7]),
    s.kasten(0, 0, 8, 0.45, "#8a8278"),
  ];
  // The shop front takes the place of the two left windows and the separate front door; the window
  // at x = 6 then stands where the door would be.
  const erdgeschoss = mitLaden
    ? [zeichneLadenfront(s, 0.4, 4.4, licht, holz, LADENSCHILD), fenster([6], 1.3, 1, 1.6)]
    : [fenster([1, 3.5], 1.3, 1, 1.6), zeichneHaustuer(s, 6, 1.1, 2.7, holz, rahmen)];
  // Upper windows get lower by 0.12 per storey. For k = 1 the band lies at 6.65 and the windows
  // start at 7.2 with a height of 1.53.
  const geschosse = zaehle(stock).map((k) => [
    s.kasten(-0.05, 3.55 + 3.1 * k, 8.1, 0.22, rahmen),
    fenster([1, 3.5, 6], 4.1 + 3.1 * k, 1, 1.65 - 0.12 * k),
  ]);
  const fassade = [wand, erdgeschoss, geschosse];

  // With two storeys fixed, the eaves are at 9.6 and the apex at 14.8. The gable windows then
  // start at 10.4 and the small opening at 12.6.
  if (form === "giebel") {
    const spitze = traufe + 5.2;
    const giebel = [
      zeichneBacksteingiebel(s, 0, 8, traufe, spitze, ziegel),
      fenster([2.3, 4.9], traufe + 0.8, 0.8, 1.1),
      s.kasten(3.7, traufe + 3, 0.6, 0.7, HOF_LOCHFARBE),
      zeichneMaueranker(s, [0.4, 7.6], traufe - 1.2),
      zeichneMaueranker(s, [2, 6], traufe + 2.4),
    ];
    // The ridge chimney is painted first so that the gable hides its foot, and the verge last so
    // that it covers the raw gable edges.
    return [
      zeichneFirstkamin(s, 4, spitze, ziegel),
      fassade,
      giebel,
      zeichneGiebelabschluss(s, 0, 8, traufe, spitze, dach, { ueber: 0.25, dick: 0.35 }),
    ];
  }
  // The cornice runs from traufe - 0.1 to traufe + 0.35, exactly where the roof begins, so no gap
  // shows. Both reach past the 8-wide wall on either side.
  const satteldach = [
    s.kasten(-0.1, traufe - 0.1, 8.2, 0.45, rahmen),
    zeichneTraufschatten(s, 0, 8, traufe - 0.1, 0.3),
    zeichneTraufdach(s, -0.15, 8.15, traufe + 0.35, traufe + 4.2, dach, { reihe: 0.4 }),
  ];
  // The gable shape has already returned, so the else branch means the cross gable. Its apex at
  // traufe + 4 stays 0.2 below the ridge, and its window from 3.5 to 4.5 is centred between 2.6
  // and 5.4.
  const aufbau =
    form === "gaube"
      ? zeichneGaube(s, 3.3, traufe + 0.8, 1.4, rahmen, licht, dach)
      : [
          zeichneBacksteinwand(s, 2.6, 5.4, traufe + 0.3, traufe + 2.2, ziegel),
          zeichneBacksteingiebel(s, 2.6, 5.4, traufe + 2.2, traufe + 4, ziegel),
          fenster([3.5], traufe + 0.7, 1, 1.2),
          zeichneGiebeldach(s, 2.6, 5.4, traufe + 2.2, traufe + 4, dach, { ueber: 0.2, dick: 0.3 }),
        ];
  // Dormer or cross gable and the chimney stand on the roof surface and must therefore follow it.
  return [fassade, satteldach, aufbau, zeichneHofkamin(s, 0.6, traufe + 3.2, 0.55, 1.3, ziegel)];
});
