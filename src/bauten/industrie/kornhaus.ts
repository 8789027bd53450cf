/*
 * Draws a granary 40 units wide in one of three kinds: with a clock gable, with an arcade, or
 * plain. The kind decides colours, number of storeys, ground floor and the gable in the middle. An
 * odd number of axes places gates, windows, dormers and gable symmetrically around MITTE. The main
 * block with its hipped roof is painted first, then the dormers, and the gable last in front of
 * both.
 */
import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Punkt } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneGiebelwand, zeichneOrtgang, zeichneSpitzdach } from "./daecher.ts";
import { RUSSSCHWARZ, TORHOLZ, ZIEGELDAECHER } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  ohne,
  zeichneFabrikuhr,
  zeichneFabrikwand,
  zeichneGerahmteTore,
  zeichneKlapplaeden,
  zeichneLisenen,
} from "./fassade.ts";
import {
  zeichneEckquaderPaar,
  zeichneFenster,
  zeichneGewaende,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneVielecke,
} from "./formen.ts";

/**
 * Half of the width 40 given to the pen; the two have to change together.
 */
const MITTE = 20;
const LUKE = "#3e352d";
/** Höhe über der Traufe und Höhe der Öffnung, je Reihe. */
const LUFTGAUBEN = ecken([1.44, 1.3], [5.4, 1], [8.64, 0.8]);

/**
 * halb is one and a half fields, the same measure that places the pilasters and keeps the dormers
 * away, so the gable stands exactly over the three middle axes.
 */
function uhrgiebel(s: Fabrikstift, traufe: number, halb: number, wand: string, stein: string): string {
  // The origin for the turret is the main roof's ridge, 12 above the eaves. The turret's body
  // starts at -0.4, so it sinks into the roof, and its tip is at 5.6.
  const bei = (u: number, v: number): Punkt => [MITTE + u, traufe + 12 + v];
  return reihe(
    zeichneSpitzdach(s, MITTE, halb + 0.3, traufe, traufe + 4.2, wand),
    zeichneOrtgang(s, MITTE, traufe - 0.1, [halb + 0.8, traufe + 4.6], [halb + 0.2, traufe + 4], stein),
    s.kreis(MITTE, traufe + 1.6, 1, stein),
    zeichneFabrikuhr(s, MITTE, traufe + 1.6, 0.75, "#e8e1cf", [
      [0, 0.6],
      [0.4, -0.2],
    ]),
    s.kasten(...bei(-1.1, -0.4), 2.2, 3, "#e8e0cf"),
    zeichneOeffnungen(s, [[...bei(-0.5, 0.3), 1, 1.8]], "#3b3129", "rund", null),
    s.pfad(
      weg`M${bei(1.4, 2.6)} Q${bei(1.5, 4)} ${bei(0.15, 4.4)} L${bei(0, 5.6)} L${bei(-0.15, 4.4)} Q${bei(-1.5, 4)} ${bei(-1.4, 2.6)} Z`,
      "#5b5d64",
    ),
  );
}

/**
 * The wall starts 0.6 below the eaves and so interrupts the cornice, which has the same height.
 * The vertical line comes last and passes over the door.
 */
function aufzugsgiebel(s: Fabrikstift, traufe: number, wand: string, dach: string): string {
  return reihe(
    zeichneGiebelwand(s, MITTE, 2.2, traufe - 0.6, traufe + 3.4, traufe + 5.4, wand),
    s.kasten(MITTE - 0.8, traufe + 0.2, 1.6, 2.4, TORHOLZ),
    s.kasten(MITTE - 0.4, traufe + 3.3, 0.8, 0.8, LUKE),
    zeichneOrtgang(s, MITTE, traufe + 3.1, [2.7, traufe + 5.9], [2.2, traufe + 5.3], dach),
    zeichneLinien(s, senkrechte([MITTE], traufe + 0.6, traufe + 2.9), RUSSSCHWARZ, 0.5),
  );
}

export const zeichneKornhaus: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 40);
  // Only two of the names are tested later; the third gets its form by matching neither.
  const art = waehleAus(zufall, ["rorschach", "bern", "land"]);
  const [mitUhr, mitLaube] = [art === "rorschach", art === "bern"];
  const wand = waehleAus(zufall, mitLaube ? ["#b9b597", "#b3ae90"] : ["#e5ddca", "#ddd3bd", "#e8e0d0"]);
  // The arcaded kind derives its stone from the wall and draws nothing, so the same sequence
  // yields different later choices than for the other kinds.
  const stein = mitLaube ? skaliereFarbe(wand, 0.9) : waehleAus(zufall, ["#b6b09a", "#c0b598"]);
  const dach = waehleAus(zufall, ZIEGELDAECHER);
  const laden = waehleAus(zufall, ["#6e5a45", "#5f6b5a", "#7a4a3a"]);
  // Both counts are odd, which puts an axis exactly on MITTE; with an even count gate and gable
  // would face a gap between windows.
  const felder = waehleAus(zufall, [11, 13]);
  const geschosse = mitUhr ? 4 : 3;
  // Four storeys give eaves at 15.8, three give 12.2.
  const [traufe, feld, mitten] = [1.4 + 3.6 * geschosse, 40 / felder, feldmitten(0, 40, felder)];
  // The indices are symmetrical about the middle axis, 6 of 13 or 5 of 11, and have to be changed
  // along with the field counts.
  const torachsen = felder === 13 ? [2, 6, 10] : [5];

  // The arcade opens on every axis; otherwise gates stand only on the chosen ones. Openings are a
  // share of the field width and so become narrower with 13 fields.
  const erdgeschoss = mitLaube
    ? reihe(
        s.kasten(0, 0, 40, 4.4, stein),
        zeichneOeffnungen(s, achsenfenster(mitten, [0], 0.68 * feld, 3.4), "#4a4238", "rund"),
        zeichneLinien(s, [[0, 4, 40, 4]], "#00000040", 0.8),
      )
    : zeichneGerahmteTore(
        s,
        achsenfenster(
          torachsen.map((k) => mitten[k]),
          [0],
          0.76 * feld,
          3.2,
        ),
        TORHOLZ,
        stein,
        0.3,
        "rund",
      );
  // Ground floor windows take the axes without a gate and are missing altogether behind an arcade.
  // The upper rows start at 5.3 and repeat every 3.6: with four storeys at 5.3, 8.9 and 12.5.
  const fenster = [
    ...achsenfenster(mitLaube ? [] : ohne(mitten, ...torachsen), [1.8], 1.1, 1.2),
    ...achsenfenster(mitten, achsen(5.3, 3.6, geschosse - 1), 1.1, 1.6),
  ];
  // Surrounds and shutters come before the windows, which are painted over them. The right
  // pilaster is moved in by its own width of 0.6, so the outer edges of the pair lie exactly 1.5
  // fields from the middle.
  const block = reihe(
    zeichneFabrikwand(s, 0, 40, traufe, wand, 0.8, stein),
    zeichneEckquaderPaar(s, 0, 40, 0.8, traufe, stein, 0.75, 1.4, 0.9),
    erdgeschoss,
    zeichneGewaende(s, fenster, stein, 0.2),
    !mitLaube && zeichneKlapplaeden(s, fenster, laden),
    zeichneFenster(s, fenster, licht),
    mitUhr && zeichneLisenen(s, [MITTE - 1.5 * feld, MITTE + 1.5 * feld - 0.6], 0.6, 0.8, traufe, stein),
    s.kasten(-0.3, traufe - 0.6, 40.6, 0.6, stein),
    zeichneFabrikdach(s, -0.8, 40.8, traufe, traufe + 12, dach, { walm: 11.4, lagen: 0.8 }),
  );
  const gauben = je(LUFTGAUBEN, ([hoehe, h], zeile) => {
    // The factor 0.95 is the hip's slope, 11.4 inwards over a rise of 12, so higher rows become
    // shorter and stay on the roof. The lowest row reaches about 15.9 from the middle, the top one
    // about 9.1.
    const [y, reichweite] = [traufe + hoehe, MITTE - 0.8 - 0.95 * (hoehe + 2)];
    // The three middle axes stay free for the gable, and above the first row only even axes count.
    // With 13 fields this gives eight dormers in the lowest row and two in each of the others;
    // with 11 the top row is empty.
    const stellen = mitten.filter(
      (x, k) => Math.abs(x - MITTE) <= reichweite && Math.abs(x - MITTE) > 1.5 * feld && !(zeile && k % 2),
    );
    return (
      zeichneOeffnungen(s, achsenfenster(stellen, [y], 0.9, h), LUKE, "recht", skaliereFarbe(dach, 0.6), 0.5) +
      zeichneVielecke(
        s,
        stellen.map((x) => trapez(x, 1.6, 1.2, y + h, y + h + 0.55)),
        dach,
        UMRISSFARBE,
        0.6,
      )
    );
  });
  return fabrikbild(
    "kornhaus",
    block,
    gauben,
    mitUhr ? uhrgiebel(s, traufe, 1.5 * feld, wand, stein) : aufzugsgiebel(s, traufe, wand, dach),
  );
};
