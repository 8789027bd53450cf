/*
 * Draws a bulk goods store: a track on trestles, reached by a ramp, runs over a row of bunkers,
 * with two tubs on top and sometimes a weigh house in front. The trestle positions are worked out
 * first, and the bunkers, piles, braces and plank wall are all derived from them. Each layer is
 * built as its own piece and handed to fabrikbild in turn, from the stock at the back to the tubs.
 * One random source feeds every choice, so adding, dropping or moving a draw changes all that
 * follow it.
 */
import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie, Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../zeichnen/stift/umriss.ts";
import { andreaskreuz, linienzug, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichnePult } from "../industrie/daecher.ts";
import { BRETTERTOENE, DACHPAPPE, FABRIK_EISEN, RUSSSCHWARZ, SOCKELGRAU } from "../industrie/fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../industrie/fabrikstift.ts";
import { achsenfenster, zeichneBretter } from "../industrie/fassade.ts";
import {
  type Kreis,
  zeichneFenster,
  zeichneKreise,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneVielecke,
  zeichneWandlagen,
} from "../industrie/formen.ts";
import { fuerWare, SCHUETTGUT_FARBEN } from "./gueter.ts";

/**
 * GLEIS and UNTERZUG are the top and underside of the deck, 0.45 apart. The wheels, centred at 4.6
 * with radius 0.18, reach down to 4.42 and so just clear the deck at 4.4.
 */
const [GLEIS, UNTERZUG, LORENBODEN, ENDE] = [4.4, 3.95, 4.75, 32.3];
const LORE = {
  mulde: trapez(0.75, 1.1, 1.5, 0, 0.8),
  last: ecken([0.05, 0.8], [0.45, 1.1], [1.05, 1.15], [1.45, 0.8]),
};
/**
 * Has the same keys as LORE, so both tubs go through the same drawing steps. The load falls to
 * -0.5, which from LORENBODEN is 4.25, just below the deck top.
 */
const GEKIPPTE_LORE = {
  mulde: ecken([0, 0.2], [1.5, 0.9], [1.8, 0.3], [0.35, -0.15]),
  last: ecken([1.6, 0.55], [2.4, -0.2], [2.1, -0.5], [1.7, 0.2]),
};
/**
 * Peaks at 1.4, so it rises a little above the 1.3 high plank wall it spills over.
 */
const UEBERLAUF = ecken([0, 0], [0.5, 1.2], [1.4, 1.4], [2, 0.4], [2.6, 0]);

/** Füllt die Bunker; `voll` ist der, der überläuft und darum nie leer bleibt. */
function schuetteAuf(bunker: Spanne[], voll: number, zufall: Zufall) {
  const haufen: Vieleck[] = [];
  const brocken: Linie[] = [];
  for (const [k, [von, bis]] of bunker.entries()) {
    // The height is drawn before the skip below, so an empty bunker uses it up too. With h from
    // 1.4 to just under 3.7 the peak lies between 2.0 and 4.3, under the deck top at 4.4.
    const [x, w, h] = [von + 0.1, bis - von - 0.2, 1.4 + 2.3 * zufall()];
    // The overflowing bunker short-circuits here and makes no second draw; the others stay empty
    // in about 15 of 100 cases.
    if (k !== voll && zufall() < 0.15) continue;
    // Turns fractions of the bunker's width and pile height into drawing coordinates above the 0.6
    // base. For x = 8.1, w = 3 and h = 2, bei(0.5, 1) gives [9.6, 2.6].
    const bei = (u: number, v: number): Punkt => [x + u * w, 0.6 + v * h];
    // The feet reach 0.3 past the trestles on both sides, so neighbouring piles overlap by 0.6.
    // The random peak stays between 0.45 and 0.6 of the width, short of the next point at 0.75, so
    // the outline never folds back.
    haufen.push([
      [x - 0.4, 0.6],
      bei(0.12, 0.55),
      bei(0.3, 0.9),
      bei(0.45 + 0.15 * zufall(), 1),
      bei(0.75, 0.8),
      [x + w + 0.4, 0.6],
    ]);
    for (let n = 0; n < 6; n++) {
      // After bei, u is a drawing coordinate and no longer a fraction.
      const [u, y] = bei(0.15 + 0.7 * zufall(), 0.75 * zufall());
      brocken.push([u, y + 0.2, u + 0.25, y + 0.25]);
    }
  }
  return { haufen, brocken };
}

/**
 * Keeps within the 4.2 that fuss leaves free before the ramp; the iron plate ends at 4.1. The
 * triangle closes the gap between the level wall top at 2.7 and the sloping roof. It takes no
 * random source, so leaving the house out does not shift other draws.
 */
function waaghaus(s: Fabrikstift, holz: string, licht: string): string {
  return reihe(
    s.kasten(0.5, 0, 3.6, 0.08, FABRIK_EISEN, false),
    s.kasten(0.3, 0, 2.8, 2.7, holz),
    zeichneBretter(s, 0.5, 3.1, 0.25, 0, 2.7, skaliereFarbe(holz, 0.78), 0.35),
    zeichneFenster(s, [[0.9, 1.1, 1.2, 0.9]], licht, "recht", 2, 2),
    s.eck(
      [
        [0.3, 2.7],
        [3.1, 2.7],
        [3.1, 3.15],
      ],
      holz,
      false,
    ),
    zeichnePult(s, [-0.1, 2.6, 2.9], [3.5, 3.2, 3.5], DACHPAPPE),
  );
}

export const zeichneSchuettgutlager: Bauzeichner = (x0, boden, breite, licht, zufall, ware) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 32);
  // A ware with its own colours wins, and the random pick runs only when fuerWare yields null or
  // undefined. Kohle fills two of the six places in the list, and the names must be keys of
  // SCHUETTGUT_FARBEN.
  const [gut, hell, rand] =
    fuerWare(SCHUETTGUT_FARBEN, ware) ??
    SCHUETTGUT_FARBEN[waehleAus(zufall, ["Kohle", "Kohle", "Zuckerrüben", "Salz", "Kies", "Eisen"])];
  const holz = waehleAus(zufall, BRETTERTOENE);
  const mitWaage = zufall() < 0.6;
  // Foot of the ramp. Without the weigh house it moves to 0, the deck begins at 8 instead of 12.2,
  // and there is room for more bunkers.
  const fuss = mitWaage ? 4.2 : 0;
  const kopf = fuss + 8;
  // The last trestle is set at 31.8 whatever the spacing, so the final bay can be narrower than
  // 3.2. Stopping the steps at 31.5 keeps two trestles from nearly coinciding.
  const boecke = [...schritte(kopf, 31.5, 3.2), 31.8];
  const bunker = nachbarn(boecke);
  // Chosen before filling, because schuetteAuf must not leave this bunker empty and the spill on
  // the plank wall uses the same index.
  const voll = Math.floor(zufall() * bunker.length);
  const { haufen, brocken } = schuetteAuf(bunker, voll, zufall);
  const ton = (faktor: number) => skaliereFarbe(holz, faktor);

  const vorrat = reihe(
    s.kasten(kopf, 0, 31.8 - kopf, 2.6, ton(0.55), false),
    zeichneWandlagen(s, kopf, 0, 31.8 - kopf, 2.6, 0.35, ton(0.42), 0.5),
    zeichneVielecke(s, haufen, gut, rand, 0.6),
    zeichneLinien(s, brocken, hell, 0.9),
  );
  // Each post ends at the underside of the sloping ramp: at u = 2.4 the top is 2.4 / 8 * 4.4 -
  // 0.45 = 0.87. Posts nearer the foot than about 0.82 would get a negative height.
  const rampenpfosten = schritte(2.4, 8, 2.4).map((u): Linie => [fuss + u, 0, fuss + u, (u / 8) * GLEIS - 0.45]);
  // Only bays with an even index get a cross brace, starting with the first.
  const geruest = reihe(
    zeichneLinien(s, [...senkrechte(boecke, 0.3, UNTERZUG), ...rampenpfosten], ton(0.8), 2.2),
    zeichneLinien(
      s,
      bunker.flatMap(([a, b], k) => (k % 2 ? [] : andreaskreuz(a, b, 1.9, UNTERZUG))),
      ton(0.8),
      1.1,
    ),
    zeichneOeffnungen(s, achsenfenster(boecke, [0], 0.6, 0.3), SOCKELGRAU, "recht", "#5a5044", 0.4),
  );
  const [von, bis] = bunker[voll];
  // The spill comes after the planks so that it lies in front of them. For a bay from 8 to 11.2 it
  // starts at 8 + 0.1 + 0.3 * 3 = 9.
  const bohlenwand = reihe(
    s.kasten(kopf, 0, 32 - kopf, 1.3, holz),
    zeichneLinien(s, [...waagrechte(achsen(0.32, 0.32, 4), kopf, 32), ...senkrechte(boecke, 0, 1.45)], ton(0.7)),
    zeichneVielecke(s, [setzeVorlage(UEBERLAUF, von + 0.1 + 0.3 * (bis - von - 0.2), 0, 1)], gut, rand, 0.5),
  );
  // The underside meets the ground 0.45 / 4.4 * 8, about 0.82, past the foot. That keeps it
  // parallel to the top, with the ramp as deep as the level deck.
  const rollbahn = reihe(
    s.eck(
      [
        [fuss, 0],
        [kopf, GLEIS],
        [ENDE, GLEIS],
        [ENDE, UNTERZUG],
        [kopf, UNTERZUG],
        [fuss + (0.45 / GLEIS) * 8, 0],
      ],
      holz,
    ),
    zeichneLinien(
      s,
      linienzug([
        [fuss + 0.2, 0.08],
        [kopf, 4.48],
        [ENDE, 4.48],
      ]),
      RUSSSCHWARZ,
      0.8,
    ),
    zeichneLinien(
      s,
      [...waagrechte([5.4, 4.95], kopf, ENDE), ...senkrechte(schritte(kopf, ENDE, 1.6), GLEIS, 5.4)],
      ton(0.75),
      0.7,
    ),
  );
  // The upright tub starts between kopf + 1 and kopf + 4 and is 1.5 long, so it ends by kopf +
  // 5.5. The tipped one stands at kopf + 6.4 - 0.4 = kopf + 6, so the two cannot collide, and its
  // load falls into the third bunker. A change to the trestle spacing moves this limit.
  const zug = [
    { ...LORE, x: kopf + 1 + 3 * zufall() },
    { ...GEKIPPTE_LORE, x: boecke[2] - 0.4 },
  ];
  // Loads come before the tubs, so the tub walls cover the lower edge of the load; the wheels come
  // last.
  const loren = reihe(
    zeichneVielecke(
      s,
      zug.map(({ last, x }) => setzeVorlage(last, x, LORENBODEN, 1)),
      gut,
      rand,
      0.4,
    ),
    zeichneVielecke(
      s,
      zug.map(({ mulde, x }) => setzeVorlage(mulde, x, LORENBODEN, 1)),
      "#5a5f5c",
      RUSSSCHWARZ,
      0.6,
    ),
    zeichneKreise(
      s,
      zug.flatMap(({ x }) => [0.35, 1.15].map((u): Kreis => [x + u, 4.6, 0.18])),
      RUSSSCHWARZ,
      null,
    ),
  );
  // Without a weigh house the last argument is false, not an empty drawing.
  return fabrikbild("schuettgut", vorrat, geruest, bohlenwand, rollbahn, loren, mitWaage && waaghaus(s, holz, licht));
};
