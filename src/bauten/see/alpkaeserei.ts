/*
 * Draws an alpine dairy hut with three rooms side by side under one low gable roof. Random choices
 * fix wood and roof colours, what stands beside the hut and the order of the rooms; each room then
 * gets the left x at which it starts and adds its own width. Side objects come first and the roof
 * last, so that it covers the slanted edges of the gable.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { FUGE, SCHMIEDEEISEN } from "./farben.ts";
import { zeichneBretterwand, zeichnePfaehle } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { bretterIn, dachband, glockenweg } from "./umrisse.ts";

const BREITE = 14;
const TRAUFE = 3.3;
const MAUERSTEIN = "#8f8a80";
const MAUERFUGE = "#5f5a50";
const FINSTER = "#1e1a16";
const TUERHOLZ = "#5a4230";

export const zeichneAlpkaeserei = seezeichner("alpkaeserei", BREITE, (s, licht, zufall) => {
  const holz = waehleAus(zufall, ["#6b4f38", "#5e4632", "#74563a"]);
  const dach = waehleAus(zufall, ["#6a6258", "#5a5048", "#72685c"]);
  const trogseite = waehleAus(zufall, ["links", "rechts", "keiner"]);
  // Pile and left trough would share the ground between -2.6 and -0.5, so they exclude each other.
  // With the trough on the left the draw is skipped, and the room order takes that number instead.
  const mitBeige = trogseite !== "links" && zufall() < 0.6;
  // Cellar, kitchen and stall are 4.2, 5 and 4.8 wide and must fill 14 without gaps: either stall
  // 0, kitchen 4.8, cellar 9.8, or cellar 0, kitchen 4.2, stall 9.2.
  const [keller, kueche, stall] = zufall() < 0.35 ? [9.8, 4.8, 0] : [0, 4.2, 9.2];
  return [
    mitBeige && holzbeige(s),
    trogseite === "links" && brunnentrog(s, -3.4, -0.9, -1),
    trogseite === "rechts" && brunnentrog(s, 14.5, 14.8, 1),
    rauchgiebel(s, kueche, holz),
    milchkeller(s, keller),
    kaesekueche(s, kueche, holz, licht),
    viehstall(s, stall, holz),
    schwardach(s, dach),
  ];
});

function holzbeige(s: Seestift): Malschicht {
  return [
    s.kasten(-2.6, 0, 2.5, 1.7, "#7a5a3e"),
    schritte(0.2, 1.6, 0.28).map((y, i) =>
      schritte(i % 2 ? -2.38 : -2.24, -0.13, 0.28).map((x) => s.kreis(x, y, 0.12, "#b08a5a", false)),
    ),
  ];
}

/**
 * The value of seite is -1 or 1 and turns the spout away from the hut, for example from -0.9 to
 * -1.4. The jet ends at 0.85, just above the water line at 0.82.
 */
function brunnentrog(s: Seestift, a: number, stock: number, seite: number): Malschicht {
  const b = a + 2.9;
  const auslauf = stock + 0.5 * seite;
  return [
    [a + 0.3, a + 2.2].map((x) => s.kasten(x, 0, 0.5, 0.3, MAUERSTEIN)),
    s.pfad(weg`M${[a, 0.9]} Q${[a, 0.3]} ${[a + 0.3, 0.3]} L${[b - 0.3, 0.3]} Q${[b, 0.3]} ${[b, 0.9]} Z`, "#7a5a3e"),
    s.strich(a + 0.1, 0.82, b - 0.1, 0.82, "#8fa8b0", 1.6),
    s.kasten(stock - 0.15, 0.3, 0.3, 1.5, "#6a4e36"),
    s.strich(stock, 1.35, auslauf, 1.35, SCHMIEDEEISEN, 1.4),
    s.strich(auslauf, 1.35, auslauf + 0.05 * seite, 0.85, "#9fb8c4", 1.2),
  ];
}

/**
 * The translucent patch starts above the kitchen, wherever that lies, and narrows towards a fixed
 * top from 6 to 8. Board joints follow it and stay visible.
 */
function rauchgiebel(s: Seestift, kueche: number, holz: string): Malschicht {
  const feld = dreieck(0, BREITE, TRAUFE, 2.8);
  return [
    s.eck(feld, holz),
    s.eck(
      [
        [kueche + 0.4, TRAUFE],
        [kueche + 4.6, TRAUFE],
        [8, 5.6],
        [6, 5.6],
      ],
      "#2e2620a0",
      false,
    ),
    s.striche(bretterIn(feld, schritte(0.4, BREITE, 0.4), TRAUFE, 0.05), FUGE, 0.6),
    s.kasten(6.2, 3.85, 1.6, 0.9, FINSTER),
    s.striche(senkrechte(schritte(6.4, 7.8, 0.25), 3.85, 4.75), holz, 2),
  ];
}

function milchkeller(s: Seestift, x: number): Malschicht {
  // Odd rows start 0.35 further right, so that joints are staggered. The last start allowed, x +
  // 3.7, plus 0.5 ends at the wall's edge.
  const steine = schritte(0.35, TRAUFE, 0.38).flatMap((y, i) =>
    schritte(x + (i % 2 ? 0.55 : 0.2), x + 3.7, 0.8).map((a): Linie => [a, y, a + 0.5, y + (i % 2 ? 0.03 : -0.03)]),
  );
  return [
    s.kasten(x, 0, 4.2, TRAUFE, MAUERSTEIN),
    s.striche(steine, MAUERFUGE, 0.7),
    s.kasten(x + 1, 1.5, 0.6, 0.45, FINSTER),
    s.striche(senkrechte([x + 1.2, x + 1.4], 1.5, 1.95), MAUERFUGE, 1.2),
    s.kasten(x + 2.5, 0, 0.85, 1.75, "#4a3828"),
  ];
}

/**
 * Log ends are centred on both side walls and stick out by 0.18; the cellar is painted earlier, so
 * they lap over its masonry.
 */
function kaesekueche(s: Seestift, x: number, holz: string, licht: string): Malschicht {
  const tuer = x + 2;
  return [
    s.kasten(x, 0, 5, TRAUFE, holz),
    s.striche(waagrechte(schritte(0.25, TRAUFE, 0.25), x, x + 5), "#00000038", 0.7),
    schritte(0.12, TRAUFE - 0.1, 0.5).map((y) => zeichnePfaehle(s, [x - 0.18, x + 4.82], 0.36, y, y + 0.2, "#8a6a4a")),
    s.kasten(tuer, 0, 1.05, 1.95, FINSTER),
    s.kasten(tuer + 0.3, 0.15, 0.45, 0.18, "#c8783a", false),
    s.pfad(glockenweg(tuer + 0.525, 0.75, 0.85, 0.35), "#a8683a", false),
    s.kasten(tuer + 1.05, 0, 0.35, 1.95, TUERHOLZ),
    s.kasten(x + 4, 1.2, 0.55, 0.5, licht),
  ];
}

function viehstall(s: Seestift, x: number, holz: string): Malschicht {
  const tuer = x + 1.8;
  return [
    zeichneBretterwand(s, x, 0, 4.8, TRAUFE, holz, 0.3),
    s.kasten(tuer, 0, 1.2, 1.85, TUERHOLZ),
    s.striche(
      [
        [tuer, 1, tuer + 1.2, 1],
        [tuer, 0.1, tuer + 1.2, 0.9],
      ],
      "#3a2c20",
      1.1,
    ),
    s.kasten(x + 3.6, 1.3, 0.5, 0.4, FINSTER),
  ];
}

/**
 * Stones sit in pairs mirrored about x = 7: t runs up the slope, and 0.52 gives x of about 3.11
 * and 10.89 at height 4.88.
 */
function schwardach(s: Seestift, dach: string): Malschicht {
  return [
    s.eck(dachband(-1.1, 15.1, 2.95, 6.4, 0.3, 0.3), dach),
    s.zug(dreieck(-1, 15, 3.1, 3.42), "#4a3a2c", 1.4),
    [0.12, 0.32, 0.52, 0.72, 0.9].map((t) =>
      [-8.1, 8.1].map((aus) => s.oval(7 + aus * (1 - t), 3.09 + 3.45 * t, 0.24, 0.16, "#8a857c")),
    ),
  ];
}
