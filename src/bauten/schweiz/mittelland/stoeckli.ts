/*
 * Draws a gabled timber house eight units wide on a stone base. The callback first makes its
 * random choices, then builds layers from fixed coordinates and returns them as one nested list.
 * Later layers are meant to cover earlier ones, so the chimney comes first and the roof edge last.
 * Options that were not chosen stand in the list as false.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import {
  OHNE_KAEMPFER,
  zeichneBohlenwand,
  zeichneFensterreihe,
  zeichneGiebelabschluss,
} from "../../../zeichnen/haus/hof/fassade.ts";
import { neuesGebaelk } from "../../../zeichnen/haus/hof/gebaelk.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { trapez, verbinde, type Weg, weg } from "../../../zeichnen/stift/weg.ts";

const BALKEN = "#6a4128";
const SANDSTEIN = "#b3ad92";

/** Der Bogen der Ründe, um `rand` von den Wänden eingerückt. */
function ruendebogen(rand: number, scheitel: number): Weg {
  // The inset also lifts the side handles, to 6.624 at 0.12 and 6.69 at 0.45. The right half
  // mirrors the left about x = 4, so handles must be changed in pairs.
  const schulter = 6.6 + 0.2 * rand;
  return verbinde([
    weg`M${[rand, 5.5]} C${[rand + 0.85, schulter]} ${[2.6 + 0.3 * rand, scheitel]} ${[4, scheitel]}`,
    weg`C${[5.4 - 0.3 * rand, scheitel]} ${[7.15 - rand, schulter]} ${[8 - rand, 5.5]} Z`,
  ]);
}

function haustuer(s: Zeichenstift, licht: string): Malschicht {
  return [
    s.kasten(3.2, 0, 1.6, 0.45, "#a39c82"),
    s.kasten(3.35, 0.45, 1.3, 0.45, SANDSTEIN),
    s.kasten(3.45, 0.9, 1.1, 2.15, "#5a3a22"),
    s.strich(4, 0.95, 4, 3, "#3a2616", 0.7),
    s.kasten(3.6, 2.5, 0.8, 0.4, licht),
  ];
}

/**
 * The parapet has to follow the door: the door runs from 5.66 to 7.51, and the parapet hides it up
 * to 6.5.
 */
function giebellaube(s: Zeichenstift, hell: string, licht: string): Malschicht {
  const balken = neuesGebaelk(s, BALKEN);
  return [
    s.kasten(0.55, 5.5, 6.9, 0.16, hell),
    zeichneFensterreihe(s, [2.3, 5.1], 6.75, 0.62, 0.85, licht),
    s.kasten(3.62, 5.66, 0.76, 1.85, "#4a3020"),
    s.kasten(0.55, 5.66, 6.9, 0.84, hell),
    balken.pfosten(schritte(0.8, 7.3, 0.27), 5.78, 6.38, 1.1),
    balken.riegel([6.5], 0.55, 7.45, 1.4),
  ];
}

export const zeichneEmmentalerStoeckli = hofzeichner("k-emmentaler-stoeckli", 8, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#8a5634", "#7c4c2e", "#946240"]);
  const hell = waehleAus(zufall, ["#b98552", "#c09060"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4332", "#6e5a4a"]);
  const mitRuende = zufall() < 0.75;
  const mitLaube = zufall() < 0.7;
  const blumen = zufall() < 0.65;
  // Two of the three entries are 5. Five axes need four fields, 1.545 apart, which puts the third
  // at 3.64; a window 0.72 wide is then centred on x = 4, where the door goes instead.
  const achsen = feldgrenzen(0.55, 6.73, waehleAus(zufall, [4, 5, 5]) - 1);
  const mitKlebdach = zufall() < 0.45;
  const mitTuer = achsen.length === 5;

  const sockel = [
    s.kasten(0, 0, 8, 0.9, SANDSTEIN),
    s.strich(0, 0.45, 8, 0.45, "#00000022", 0.6),
    s.kasten(1.1, 0.25, 0.55, 0.35, HOF_LOCHFARBE),
  ];
  const wand = [
    zeichneBohlenwand(s, 0, 8, 0.9, 5.5, holz, 0.42, "#00000020"),
    neuesGebaelk(s, BALKEN).pfosten([0.08, 7.92], 0.9, 5.5, 2.2),
    s.kasten(0, 3.15, 8, 0.18, hell),
    s.kasten(0.3, 1.46, 7.4, 0.12, BALKEN),
    s.kasten(0.3, 3.72, 7.4, 0.11, BALKEN),
  ];
  // toSpliced returns a copy, so the door removes the middle window below while the upper row
  // still sees the full list.
  const fenster = [
    zeichneFensterreihe(s, mitTuer ? achsen.toSpliced(2, 1) : achsen, 1.6, 0.72, 1.1, licht, { blumen }),
    achsen.map((x) => zeichneHoffenster(s, x, 3.85, 0.72, 1.05, licht, { blumen: blumen && zufall() < 0.6 })),
  ];
  // Left gable edge at height y, moved in by 0.05. The gable loses 2.8 per side over 3.5 of
  // height, hence 1.25; y = 9 gives 2.85.
  const einzug = (y: number) => (y - 5.5) / 1.25 + 0.05;
  const giebel = [
    s.eck(trapez(4, 8, 2.4, 5.5, 9), mitRuende ? hell : holz),
    mitRuende
      ? [s.pfad(ruendebogen(0.12, 8.4), "#d6bd8c"), s.pfad(ruendebogen(0.45, 8.12), BALKEN)]
      : zeichneHoflagen(s, einzug, (y) => 8 - einzug(y), 5.5, 9, 0.35),
    mitLaube ? giebellaube(s, hell, licht) : zeichneFensterreihe(s, [1.9, 3.64, 5.38], 5.9, 0.72, 0.95, licht),
    zeichneHoffenster(s, 3.72, 7.3, 0.56, 0.62, licht, OHNE_KAEMPFER),
  ];
  return [
    zeichneHofkamin(s, 5.6, 8, 0.5, 2.9),
    sockel,
    wand,
    fenster,
    mitTuer && haustuer(s, licht),
    mitKlebdach && s.eck(trapez(4, 8.5, 8.1, 3.02, 3.38), dach),
    giebel,
    zeichneGiebelabschluss(s, 0, 8, 5.5, 10.5, dach, { ueber: 1.1, dick: 0.5, walm: 9, first: 10.45, firstHalb: 0.55 }),
  ];
});
