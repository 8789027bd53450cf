/*
 * Draws a brickworks: a drying shed on the left, the long kiln with its chimney in the middle, and
 * on the right either a second shed or stacks of bricks. The shades of kiln, chimney and stacks
 * are scaled from one brick colour, so they match. The yard is passed on before the kiln because
 * the shed roof reaches 16.1 while the kiln roof already starts at 15.8. The position of the
 * chimney also decides where the roof lantern is split.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Zufall } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach } from "./daecher.ts";
import { FABRIK_TOR } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import { oeffnungsgitter, zeichneBretter, zeichneGerahmteTore, zeichneZiegellagen } from "./fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen, zeichneStrichellinien } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

/**
 * Rows within 0.2 of 3.3 are dropped because the middle beam of the shed runs at 3.35. This
 * removes the row at 3.15, while 3.67 stays.
 */
const GESTELLE = schritte(0.55, 6.3, 0.52).filter((y) => Math.abs(y - 3.3) > 0.2);
const STAPEL: Oeffnung[] = [
  [49.3, 0, 3.4, 1.9],
  [53.4, 0, 2.8, 1.5],
  [56.8, 0, 2.8, 1.9],
];
const OFENLOCH = "#2e2622";

function trockenschuppen(s: Fabrikstift, x0: number, x1: number, holz: string, dach: string, zufall: Zufall): string {
  // Posts stand about 3 apart and always fit the length: 15.2 gives five fields of 3.04, 11.2
  // gives four of 2.8.
  const pfosten = feldgrenzen(x0, x1, Math.round((x1 - x0) / 3));
  // One random number per field; about 55 in 100 fields are closed.
  const geschlossen = nachbarn(pfosten).filter(() => zufall() >= 0.45);
  // The order matters: dark interior, racks, bricks, shutters, posts, roof. The shutters cover
  // only 3.5 to 6.5, so the lower racks stay visible even in closed fields. Each rack line lies
  // 0.1 below its row of bricks.
  return reihe(
    s.kasten(x0, 0, x1 - x0, 6.6, "#4b4036", false),
    zeichneLinien(
      s,
      waagrechte(
        GESTELLE.map((y) => y - 0.1),
        x0 + 0.2,
        x1 - 0.2,
      ),
      "#8a7560",
      0.5,
    ),
    zeichneStrichellinien(
      s,
      GESTELLE.map((y) => [x0 + 0.2, x1 - 0.2, y]),
      "#b9a68f",
      0.16,
      0.26,
      0.09,
    ),
    zeichneOeffnungen(
      s,
      geschlossen.map(([a, b]) => [a, 3.5, b - a, 3]),
      holz,
      "recht",
      null,
    ),
    zeichneLinien(
      s,
      geschlossen.flatMap(([a, b]) => waagrechte(schritte(3.75, 6.4, 0.3), a, b)),
      "#00000045",
      0.5,
    ),
    zeichneLinien(
      s,
      [...senkrechte(pfosten, 0, 6.6), ...waagrechte([3.35, 6.5], x0, x1)],
      skaliereFarbe(holz, 0.7),
      1.6,
    ),
    zeichneFabrikdach(s, x0 - 0.9, x1 + 0.9, 6.3, 8.8, dach, { lagen: 0.6 }),
  );
}

function ziegelstapel(s: Fabrikstift, ziegel: string): string {
  // Rows are counted from the ground, which fits because every stack starts at y = 0. A height of
  // 1.9 gives eight rows, from 0.14 to 1.82. `as const` keeps the triple a tuple instead of a
  // `number[]`.
  const lagen = STAPEL.flatMap(([x, , w, h]) =>
    schritte(0.14, h, 0.24).map((y) => [x + 0.05, x + w - 0.05, y] as const),
  );
  return (
    zeichneOeffnungen(s, STAPEL, skaliereFarbe(ziegel, 0.7), "recht", "#4a281e", 0.5) +
    zeichneStrichellinien(s, lagen, skaliereFarbe(ziegel, 1.12), 0.17, 0.5, 0.07)
  );
}

export const zeichneZiegelei: Bauzeichner = (x0, boden, breite, _licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 60);
  const holz = waehleAus(zufall, ["#7d6a55", "#86705a", "#6f604f"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", "#6d5a4c"]);
  const ziegel = waehleAus(zufall, ["#a0553f", "#9a4e3b", "#ad6147"]);
  // The chimney axis lies between 29.5 and 34.5. The array is evaluated from left to right, so the
  // choice of the shed takes the first number.
  const [zweiSchuppen, kaminX] = [zufall() < 0.6, 29.5 + 5 * zufall()];
  const ton = (faktor: number) => skaliereFarbe(ziegel, faktor);
  const kamin = zeichneFabrikkamin(s, kaminX, waehleAus(zufall, [36, 40, 44]), 3.6, ton(0.95), true, ton(0.85));

  // Only a second shed draws further random numbers; everything else has been chosen by then. The
  // stacks fit into the same strip, from 48.8 to 60.
  const hof =
    trockenschuppen(s, 0, 15.2, holz, dach, zufall) +
    (zweiSchuppen ? trockenschuppen(s, 48.8, 60, holz, dach, zufall) : ziegelstapel(s, ziegel));
  // The two filters below split this list without overlap: doors 1, 4 and 7 are filled in a brick
  // shade, the other seven are dark and open.
  const einkarrtueren = oeffnungsgitter(achsen(17.9, 3, 10), [0], 1.2, 2);
  const ringofen = reihe(
    s.eck(trapez(32, 31.6, 30.6, 0, 3.6), ziegel),
    zeichneZiegellagen(s, 16.7, 0, 30.6, 3.6, 0.3, "#00000022"),
    zeichneGerahmteTore(
      s,
      einkarrtueren.filter((_, k) => k % 3 !== 1),
      OFENLOCH,
      ton(0.82),
      0.2,
      "rund",
    ),
    zeichneGerahmteTore(
      s,
      einkarrtueren.filter((_, k) => k % 3 === 1),
      ton(0.9),
      ton(0.82),
      0.2,
      "rund",
    ),
    s.kasten(16.7, 3.6, 30.6, 3.3, holz),
    zeichneBretter(s, 17, 47.3, 0.45, 3.6, 6.9),
    zeichneOeffnungen(
      s,
      oeffnungsgitter(achsen(18.5, 4, 7), [4.8], 1.4, 1),
      FABRIK_TOR,
      "recht",
      skaliereFarbe(holz, 0.6),
      0.5,
    ),
    zeichneFabrikdach(s, 15.8, 48.2, 6.7, 9.5, dach, { lagen: 0.6 }),
  );
  const laterne = (von: number, bis: number) =>
    reihe(
      s.kasten(von, 9.5, bis - von, 1, "#5a4a3c"),
      zeichneLinien(s, waagrechte([9.85, 10.2], von, bis), OFENLOCH, 0.5),
      zeichneFabrikdach(s, von - 0.5, bis + 0.5, 10.5, 11.1, dach, { walm: 0.2 }),
    );
  // The two lanterns leave 2.2 free on each side of the chimney axis, more than half its foot of
  // 3.6. Over the whole range of `kaminX` neither becomes shorter than 7.3.
  return fabrikbild("ziegelei", kamin, hof, ringofen, laterne(20, kaminX - 2.2), laterne(kaminX + 2.2, 44));
};
