// Setzt einen Personenwagen aus Wänden, Enden, Dach und Einrichtung zusammen.
import { drehteil, quader, strich, stufen, woelbung } from "../../baukasten/formen.ts";
import type { Extras, Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { dach } from "../../bauteile/waende.ts";
import { einrichtung } from "./einrichtung.ts";
import { enden } from "./enden.ts";
import { dachhoehe, GLAS, HALB, mitteVon, type Personenriss, STICH, TRAUFE } from "./riss.ts";
import { seitenwand } from "./seitenwand.ts";

/**
 * Eaves plus rise gives 3.34 + 0.28 = 3.62 m; the heights of clerestory and lamps are counted from
 * here.
 */
const FIRST = TRAUFE + STICH;

function oberlicht(teil: Teil, { buchten }: Personenriss, nah: boolean) {
  // Needs at least one bay, since the first and last are read directly. The box reaches 0.3 m past
  // both.
  const [von, bis] = [buchten[0].von - 0.3, buchten.at(-1)!.bis + 0.3];
  const luken = (z: number) =>
    buchten.map((bucht) =>
      strich(
        [
          [bucht.von + 0.2, FIRST + 0.13],
          [bucht.bis - 0.2, FIRST + 0.13],
        ],
        0.12,
        z,
      ),
    );
  teil.grob("oben", quader(von, bis, FIRST - 0.02, FIRST + 0.25, -0.55, 0.55));
  aufgemalt(teil.beidseits, GLAS, luken(0.57));
  dach(teil, {
    von: von - 0.12,
    bis: bis + 0.12,
    halb: 0.64,
    hoehe: woelbung(0.64, FIRST + 0.22, 0.09),
    decke: "dach",
    n: nah ? 4 : 2,
  });
}

function dachaufbauten(teil: Teil, riss: Personenriss, nah: boolean) {
  const { ansicht, buchten, von, bis } = riss;
  // Turns a profile of radius and height pairs. With r 0.07 and hoehe 0.15 the pipe narrows to
  // 0.06, flares to 0.119 as a cap and closes at 0.23.
  const hut = (hoehe: number, r: number) =>
    drehteil(
      [
        [r, 0],
        [0.85 * r, hoehe],
        [1.7 * r, hoehe + 0.01],
        [0, hoehe + 0.08],
      ],
      nah ? 6 : 3,
    );
  if (ansicht.oberlicht) oberlicht(teil, riss, nah);
  const anzahl = ansicht.laternen ?? 5;
  const rand = (bis - von) / anzahl / 2;
  // Half a section is left free at both ends, so the lamps sit in the middle of equal sections: 10
  // m with 5 lamps gives 1, 3, 5, 7 and 9 m from von. stufen counts gaps, hence anzahl - 1.
  const lampen = ansicht.abteilwagen ? buchten.map(mitteVon) : stufen(von + rand, bis - rand, anzahl - 1);
  if (nah || !ansicht.oberlicht)
    aufgemalt(
      teil,
      "eisen",
      lampen.map((x) => hut(0.15, 0.07).nach(x, FIRST + (ansicht.oberlicht ? 0.33 : 0.03))),
    );
  const kueche = buchten.find(({ raum }) => raum.kueche);
  // The pipe stands 0.85 m off the centre line, so its foot takes the roof height at that same
  // offset.
  if (kueche) aufgemalt(teil, "eisen", hut(0.7, 0.07).nach(mitteVon(kueche), dachhoehe(0.85), 0.85));
}

export function personenwagen(teil: Teil, riss: Personenriss, nah: boolean): Extras {
  // buehne is in tenths of a metre: 8 gives an overhang of 0.86 m, no platform leaves 0.06 m.
  const ueber = (riss.ansicht.buehne ?? 0) / 10 + 0.06;
  seitenwand(teil, riss, nah);
  enden(teil, riss, nah);
  dach(teil, {
    von: riss.von - ueber,
    bis: riss.bis + ueber,
    halb: HALB + 0.05,
    hoehe: dachhoehe,
    decke: "dach",
    n: nah ? 10 : 6,
  });
  dachaufbauten(teil, riss, nah);
  // Seats are fitted, and reported to the caller, in the near model alone; the far one returns an
  // empty object.
  return nah ? { personen: { sitze: einrichtung(teil, riss) } } : {};
}
