// Kisten im Tor: Steigen, durch deren Latten man die Ware sieht, und geschlossene mit Etikett oder Stroh.
import { type Farbstufen, holeDaempfung } from "../../../fahrzeug/farben.ts";
import { ovalweg, rechteck, reihe, svg, waagrecht } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { hochweg, mitUmriss, type Rechteck, rechtecke, wege } from "../../striche.ts";
import { tiefer } from "../../wagenfarben.ts";
import { stufenVon } from "./gebinde.ts";
import type { Kistenware } from "./torgueter.ts";

interface Fruchtlage {
  rx: number;
  ry: number;
  /** Abstand der ersten Frucht von der linken und der oberen Kante */
  rand: [number, number];
  /** Teilung in der Reihe und von Reihe zu Reihe */
  teilung: [number, number];
  /**
   * Shift of every second row, which sets its fruit over the gaps of the row before.
   */
  versatz: number;
  /** Einzelne Früchte haben eine zweite Farbe. */
  andere: string;
  /**
   * Must depend on its arguments alone, so that the same crate always gets the same pattern.
   */
  istAnders(reihe: number, x: number): boolean;
}

/**
 * Fruit stand 2.05 * r apart in a row, just clear of each other, while rows are 1.9 * r apart and
 * overlap a little. The pitch follows r and not ry, so the taller eggs overlap more.
 */
const kleinfrucht = (r: number, andere: string, ry = r): Fruchtlage => ({
  rx: r,
  ry,
  rand: [0.55, 0.6],
  teilung: [2.05 * r, 1.9 * r],
  versatz: r,
  andere,
  // Ignores the row and goes by the position in the drawing: x 10.525 gives 21 and is different, x
  // 11.55 gives 23 and is not.
  istAnders: (_, x) => Math.round(2 * x) % 3 === 0,
});

/**
 * satisfies checks the entries but keeps their exact keys. That lets the default branch of
 * zeichneWarenkiste index with the remaining inhalt values, and a new value without an entry fails
 * to compile.
 */
const FRUECHTE = {
  aepfel: {
    rx: 0.52,
    ry: 0.52,
    rand: [0.6, 0.7],
    teilung: [1.05, 1.05],
    versatz: 0.5,
    andere: "#c9a23a",
    // Adding the row makes the pattern run diagonally: x near 8 in row 0 and x near 7 in row 1
    // both match.
    istAnders: (zeile, x) => (zeile + Math.round(x)) % 4 === 0,
  },
  eier: kleinfrucht(0.5, "#d9c3a0", 0.625),
  gemuese: kleinfrucht(0.5, "#d07a2c"),
  trauben: kleinfrucht(0.38, "#7b4f8a"),
} satisfies Record<string, Fruchtlage>;

/**
 * farbe arrives already dimmed, whereas lage.andere is a plain colour and is dimmed here.
 */
function zeichneFruechte([x, oben, b, h]: Rechteck, lage: Fruchtlage, farbe: string, f: Tagesfarben): string {
  const gleiche: string[] = [];
  const andere: string[] = [];
  schritte(oben + lage.rand[1], oben + h - 0.3, lage.teilung[1]).forEach((y, zeile) => {
    for (const stelle of schritte(x + lage.rand[0] + (zeile % 2) * lage.versatz, x + b - 0.4, lage.teilung[0])) {
      (lage.istAnders(zeile, stelle) ? andere : gleiche).push(ovalweg(stelle, y, lage.rx, lage.ry));
    }
  });
  return wege(gleiche, flaeche(farbe)) + wege(andere, flaeche(holeDaempfung(f)(lage.andere)));
}

/**
 * The tips from 0.4 to 1.2 below the edge are drawn second, as they lie over the stalks. A pitch
 * of 0.42 with strokes of 0.32 leaves 0.1 between stalks.
 */
function zeichneSpargel([x, oben, b, h]: Rechteck, farbe: string, f: Tagesfarben): string {
  const stangen = schritte(x + 0.5, x + b - 0.4, 0.42);
  return (
    wege(
      stangen.map((stelle) => hochweg(stelle, oben + h - 0.2, oben + 0.4)),
      strich(farbe, 0.32),
    ) +
    wege(
      stangen.map((stelle) => hochweg(stelle, oben + 0.4, oben + 1.2)),
      strich(holeDaempfung(f)("#8a9a5a"), 0.34),
    )
  );
}

function zeichneFische([x, oben, b, h]: Rechteck, f: Tagesfarben): string {
  // Body and tail fin are one closed outline that ends where it began. At b 4.8 the fish reaches x
  // + 4.46 and stays inside the crate.
  const fisch = (y: number) =>
    svg`M${x + 0.5} ${y}q${0.35 * b} -0.5 ${0.7 * b} 0l0.6 -0.35v0.7l-0.6 -0.35q${-0.35 * b} 0.5 ${-0.7 * b} 0z`;
  return wege(schritte(oben + 0.9, oben + h - 0.4, 1.2).map(fisch), mitUmriss(holeDaempfung(f)("#7d8a94"), 0.08));
}

/**
 * The order makes the crate: back, goods, slats, posts, outline. At h 3.55 the slats leave two
 * gaps of 0.875 through which the goods show. The final frame has no fill, or it would hide
 * everything.
 */
function zeichneSteige(kiste: Rechteck, holz: Farbstufen, inhalt: string, grund = tiefer(holz.schatten, 0.4)): string {
  const [x, oben, b, h] = kiste;
  return reihe(
    rechteck(...kiste, flaeche(grund)),
    inhalt,
    rechtecke(
      [0, h / 2 - 0.3, h - 0.6].map((tiefe) => [x, oben + tiefe, b, 0.6]),
      mitUmriss(holz.grund, 0.12),
    ),
    rechteck(x, oben, 0.55, h, flaeche(holz.schatten)),
    rechteck(x + b - 0.55, oben, 0.55, h, flaeche(holz.licht)),
    rechteck(...kiste, mitUmriss("none", 0.2)),
  );
}

function zeichneGeschlossene(kiste: Rechteck, holz: Farbstufen): string {
  const [x, oben, b, h] = kiste;
  return reihe(
    rechteck(...kiste, mitUmriss(holz.grund, 0.2)),
    waagrecht(x, x + b, oben + h / 2, stumpf(holz.schatten, 0.15)),
    waagrecht(x + 0.25, x + b - 0.25, oben + 0.25, stumpf(holz.licht, 0.2)),
  );
}

export function zeichneWarenkiste(
  x: number,
  unten: number,
  b: number,
  h: number,
  ware: Kistenware,
  f: Tagesfarben,
): string {
  const daempfe = holeDaempfung(f);
  const [holz, farbe, oben] = [stufenVon(ware.holz, f), daempfe(ware.farbe), unten - h];
  const kiste: Rechteck = [x, oben, b, h];
  switch (ware.inhalt) {
    case "etikett":
      return reihe(
        zeichneGeschlossene(kiste, holz),
        rechteck(x + 0.25 * b, oben + 0.3 * h, 0.5 * b, 0.4 * h, mitUmriss(daempfe("#eef0f2"), 0.12)),
        waagrecht(x + 0.3 * b, x + 0.7 * b, oben + h / 2, stumpf(farbe, 0.35)),
      );
    case "stroh": {
      // The lean comes from the position, from -0.25 up to less than 0.5: a stalk at 10 gives 70 %
      // 3 = 1 and stands upright, one at 11 gives 2 and leans by 0.25.
      const halm = (stelle: number) => svg`M${stelle} ${oben}l${(((7 * stelle) % 3) - 1) * 0.25} -0.8`;
      // The straw goes first so that the crate covers its feet. It rises 0.8 above the crate, and
      // a crate of the next layer, drawn later, covers what reaches into it.
      return (
        wege(schritte(x + 0.4, x + b - 0.3, 0.45).map(halm), strich(farbe, 0.18)) + zeichneGeschlossene(kiste, holz)
      );
    }
    case "eis":
      // farbe takes the place of the dark default for the back.
      return zeichneSteige(kiste, holz, zeichneFische(kiste, f), farbe);
    case "spargel":
      return zeichneSteige(kiste, holz, zeichneSpargel(kiste, farbe, f));
    default:
      return zeichneSteige(kiste, holz, zeichneFruechte(kiste, FRUECHTE[ware.inhalt], farbe, f));
  }
}
