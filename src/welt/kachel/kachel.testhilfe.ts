// Eine Bildliste ohne Bilder und ein kleiner Katalog, damit Kacheln ohne Zeichner entstehen.
import { BAUMARTEN, istStrauch } from "../../zeichnen/natur/baumarten/arten.ts";
import { FELDFRUECHTE } from "../../zeichnen/natur/feld/feldfruechte.ts";
import { STRASSENDINGE } from "../../zeichnen/natur/landschaft/strassendinge.ts";
import { groessteBreite, type Katalog, type Katalogeintrag } from "../bebauung/bautafel.ts";
import type { Weltmodell } from "../welttypen.ts";
import type { Bildangabe, Bildart } from "./bildangabe.ts";
import { JE_STUECK, type Kacheldaten, type Kacheloptionen } from "./kacheldaten.ts";

/**
 * With no density given, Kachelbau takes 1 and thins nothing out; with no snow line, no snow lies.
 */
export const SOMMER: Kacheloptionen = { jahreszeit: 1, dreh: 1, tag: 196 };

/** Zeilen aus Name, Rolle, Breite und Gegenden. */
export function katalogAus(zeilen: readonly (readonly [string, string, number, ...string[]])[]): Katalog {
  // If a name comes twice, the later row wins. The cast keeps the type checker from reporting
  // fields a row leaves out.
  return new Map(
    zeilen.map(([name, rolle, breite, ...gegenden]) => [
      name,
      { name, rolle, breite: [breite, breite], gegenden, zonen: [], gewicht: 1 } as Katalogeintrag,
    ]),
  );
}

/**
 * The position in this list is the picture number under which a tile files its pieces, so build
 * the tile and read it back with the same list in the same order.
 */
export function testbilder(welt: Weltmodell, katalog: Katalog): Bildangabe[] {
  const bild = (art: Bildart, b: number, h: number) => (name: string) => ({ name, art, b, h });
  // The set keeps a thing that occurs in several groups from being listed twice.
  const dinge = new Set(Object.values(STRASSENDINGE).flatMap(Object.keys));
  return [
    ...BAUMARTEN.map((art): Bildangabe => {
      const strauch = istStrauch(art);
      const name = `${strauch ? "strauch" : "baum"}:${art}:0:sommer`;
      return { ...bild(strauch ? "busch" : "baum", 8, 15)(name), platz: { art, v: 0, stufe: "sommer", strauch } };
    }),
    ...Object.entries(FELDFRUECHTE).flatMap(([frucht, stufen]) =>
      Object.keys(stufen).map((stufe) => bild("frucht", 3.6, 1)(`frucht:${frucht}:${stufe}`)),
    ),
    ...["wiese:gras:fettwiese:0:sommer", "wiese:blume:margerite:0:bluete"].map(bild("gras", 0.5, 0.6)),
    bild("gras", 1.2, 2.6)("wiese:gras:schilf:0:sommer"),
    ...welt.HAUSARTEN_URI.map((name) => bild("haus", groessteBreite(katalog.get(name)!), 10)(name)),
    ...welt.WAHRZEICHEN.map(({ was, b }) => bild("haus", b, 50)("wz:" + was)),
    ...[...welt.TIERLISTE, "reh", "hund"].map((tier) => bild("tier", 2, 1.4)(`tier:${tier}:0`)),
    ...welt.MENSCHENLISTE.map((wer) => bild("leute", 0.6, 1.7)(`mensch:${wer}:0`)),
    ...[...dinge, "fuhrwerk:0", "fuhrwerk:1", "fuhrwerk:2"].map((ding) => bild("ding", 1, 2)("ding:" + ding)),
  ];
}

export interface Stueck {
  name: string;
  art: Bildart;
  x: number;
  y: number;
  z: number;
  /**
   * Missing if the picture has no list of turns; it can also hold WIE_GEMALT or GESPIEGELT instead
   * of an angle.
   */
  dreh?: number;
}

/**
 * Turns the packed numbers back into single pieces, ordered by picture number. Gaps yield nothing,
 * and an array of 10 numbers gives two pieces.
 */
export function stueckeDer({ baeume, dreh }: Kacheldaten, bilder: readonly Bildangabe[]): Stueck[] {
  return baeume.flatMap((zahlen, nr) =>
    Array.from({ length: (zahlen?.length ?? 0) / JE_STUECK }, (_, k) => {
      // The view runs on to the end of the array, but only the first three numbers are taken; size
      // and tone are left out.
      const [x, y, z] = zahlen!.subarray(k * JE_STUECK);
      return { name: bilder[nr].name, art: bilder[nr].art, x, y, z, dreh: dreh[nr]?.[k] };
    }),
  );
}
