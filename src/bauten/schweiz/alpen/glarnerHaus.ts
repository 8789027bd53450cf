/*
 * Draws a high, steep-gabled house, 10 wide, either plastered throughout or shingled above a
 * plastered ground floor. That first choice also governs the window frames, the roof colours and
 * the small roofs between the floors. Eaves and ridge follow from the number of floors, and the
 * layers run from the chimneys at the back to the main roof in front.
 */
import { treppenlauf } from "../../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import { gespiegelt } from "../../../zeichnen/stift/weg.ts";
import { zeichneGiebelfrontdach, zeichneKlebdach, zeichneSuedhofkamin } from "./daecher.ts";
import { zeichneGiebelfrontwand, zeichneLagengiebel } from "./holzwerk.ts";
import { zeichneEckverband } from "./mauerwerk.ts";
import { zeichneFensterzeile, zeichneSuedhoffenster, zeichneTuerfugen } from "./oeffnungen.ts";
import { suedhofzeichner } from "./stift.ts";

const ERDGESCHOSS = 3.4;
const GESCHOSS = 2.6;

export const zeichneGlarnerHaus = suedhofzeichner("bau-glarner-haus", 10, (s, licht, zufall) => {
  const geschindelt = zufall() < 0.3;
  const putz = waehleAus(zufall, ["#e8e1d2", "#e2d9c6", "#ede6d8"]);
  const stein = waehleAus(zufall, ["#b9ae9a", "#c2b59c"]);
  const schindeln = waehleAus(zufall, ["#8a7e70", "#958a7a", "#7e746a"]);
  // Drawn even for a plastered house, so the choices after it keep their place in the random
  // sequence.
  const klebdachfarbe = waehleAus(zufall, ["#5e574f", "#665e55"]);
  const laden = waehleAus(zufall, ["#6e7c6a", "#7d8a78", undefined]);
  const deckung = waehleAus(zufall, geschindelt ? ["#655d54", "#6f675d"] : ["#7a5444", "#6e645a", "#835a48"]);
  // Three upper floors put the eaves at 11.2, two at 8.6.
  const traufe = ERDGESCHOSS + GESCHOSS * (zufall() < 0.75 ? 3 : 2);
  const first = traufe + 5.9;
  const rahmen = geschindelt ? "#e8e2d6" : stein;
  // Gives `false` for a plastered house, so the layers below can call it without asking. The roof
  // is symmetrical about 5: x = -0.3 reaches to 10.3.
  const klebdach = (x: number, y: number, h: number) =>
    geschindelt && zeichneKlebdach(s, x, 10 - x, y, h, klebdachfarbe);

  const kamine = [
    zeichneSuedhofkamin(s, 2.4, traufe, first - 1.6, 0.6, putz),
    zeichneSuedhofkamin(s, 6.9, traufe, first - 1.2, 0.6, putz),
  ];
  // On the shingled house the corner stones stop at the ground floor, because the shingles begin
  // there. The band at that height covers the change of material.
  const wand = [
    geschindelt
      ? [
          s.kasten(0, 0, 10, ERDGESCHOSS, putz),
          zeichneLagengiebel(s, ERDGESCHOSS, traufe, first, schindeln, 0.14, "#00000024", 0.5),
          s.kasten(-0.1, ERDGESCHOSS, 10.2, 0.18, "#5a5249"),
        ]
      : zeichneGiebelfrontwand(s, 0, 10, 0, traufe, first, putz),
    zeichneEckverband(s, 0, 10, 0.5, geschindelt ? ERDGESCHOSS : traufe, 0.55, 0.6, 0.35, "#d9d0be"),
    s.kasten(0, 0, 10, 0.5, "#b3aa98"),
  ];
  const portal = [
    s.bogen(4.35, 1, 1.3, 2.25, stein),
    s.bogen(4.5, 1, 1, 2.1, "#5a4330"),
    zeichneTuerfugen(s, [5], 1.05, 2.6),
    s.eck(gespiegelt(treppenlauf(2.6, 4, 0.33, 0.25), 5), "#a9a08e"),
  ];
  const unten = [
    zeichneFensterzeile(s, [0.8, 1.85, 7.45, 8.5], 1.5, 0.72, 1.05, licht, { rahmen, rb: 0.1 }),
    klebdach(-0.3, 3.42, 0.4),
  ];
  // With eaves at 11.2 the floors begin at 3.4, 6 and 8.6. The small roof starts 0.2 below the
  // next floor line and ends 0.2 above it.
  const geschosse = schritte(ERDGESCHOSS, traufe, GESCHOSS).map((y) => [
    zeichneFensterzeile(s, [0.95, 1.9, 2.85], y + 0.8, 0.72, 1.1, licht, { rahmen }),
    zeichneFensterzeile(s, [5.9, 8.05], y + 0.8, 0.72, 1.1, licht, { rahmen, laden, rb: 0.1 }),
    klebdach(-0.3, y + 2.4, 0.4),
  ]);
  // The small roof must stay inside the gable: at its top, 2.3 above the eaves, the slope stands
  // at about 1.95 and the roof edge at 1.98.
  const giebel = [
    zeichneFensterzeile(s, [3.3, 5.95], traufe + 0.6, 0.7, 0.95, licht, { rahmen }),
    klebdach(1.9, traufe + 1.95, 0.35),
    zeichneFensterzeile(s, [4.15, 5.3], traufe + 2.5, 0.55, 0.75, licht, { rahmen, rb: 0.07 }),
    zeichneSuedhoffenster(s, 4.8, traufe + 4.05, 0.4, 0.5, licht),
  ];
  return [
    kamine,
    wand,
    portal,
    unten,
    geschosse,
    giebel,
    zeichneGiebelfrontdach(s, 0, 10, traufe, first, deckung, 0.5, 0.32, { linien: 1, schatten: 0.25 }),
  ];
});
