/*
 * Checks the catalogue against the model files on disk, and the merged brick boxes against the
 * single pieces they stand for. A table pins the base form that a key leads to, with undefined for
 * unknown keys. One test builds a catalogue from the known goods, with and without the house mark,
 * and looks up the resulting names as files. The others compare volumes and outer edges of the
 * computed piece positions.
 */
import { existsSync } from "node:fs";
import { expect, it } from "vitest";
import { fassung } from "../../../zug/wagen/gueterwagen.ts";
import { modellpfad } from "../modelle.testhilfe.ts";
import { grundformVon } from "./grundformen.ts";
import { LADUNGSMODELLE } from "./ladungsmodelle.ts";
import { blockLagen, stueckplaetze } from "./stueckplaetze.ts";
import { baueWagenkatalog, stueckAngaben } from "./wagenkatalog.ts";

// The `constructor` row guards the lookup: a plain object would answer that key with an inherited
// member instead of undefined.
it.each([
  ["Kohle^BH", "hochbordwagen_bh"],
  ["Käse", "gedecktwagen"],
  ["Mast", "rungenwagen"],
  ["Leerwagen:kessel", "plattformwagen"],
  ["Leerwagen:vieh^BH", "viehwagen_bh"],
  ["Personenwagen:fern", "personen_dzug"],
  ["Kranwagen:hinten", "kranwagen"],
  ["Leerwagen:constructor", undefined],
  ["Mondgestein", undefined],
])("%s fährt auf %s", (text, form) => expect(grundformVon(text)).toBe(form));

it("jede Datei, nach der ein Zug fragen kann, ist da", () => {
  const waren = [...LADUNGSMODELLE.keys()];
  const fahrzeuge = ["Depotwagen", "Kranwagen", "Montagewagen", "Personenwagen:speise4"];
  const katalog = baueWagenkatalog([...waren, ...waren.map((gut) => `${gut}^BH`), ...fahrzeuge], true);
  const ladungen = [...katalog.ladungen.values()];
  const paare = [
    ...katalog.grundformen.values(),
    ...ladungen,
    ...ladungen.flatMap(({ stueck }) => stueck?.teile ?? []),
  ];
  const namen = [...paare.flatMap(({ nah, fern }) => [nah, fern]), katalog.fahrgaeste!, katalog.bauleute!];
  // Empty names belong to entries without a load and have no file to look for.
  expect(namen.filter((name) => name !== "" && !existsSync(modellpfad(name)))).toEqual([]);
  const eigene = [...LADUNGSMODELLE.values()].filter((modell) => !modell.startsWith("kessel_"));
  expect(new Set(eigene).size, "nur Kesselwagen sehen gleich aus").toBe(eigene.length);
});

it.each(["Ziegel", "Pflastersteine"])(
  "%s: Säulen, Lagen und Steine ergeben die Menge und passen in den Vorrat",
  (gut) => {
    // A merged box has its width and height multiplied by the stones it replaces, so the total
    // volume must not change.
    const raum = (lagen: readonly (readonly number[])[]) =>
      lagen.reduce((summe, [, , , l, b, h]) => summe + l * b * h, 0);
    for (const menge of [1, 57, 700, fassung(gut, "offen")]) {
      const teile = blockLagen(gut, "offen", menge);
      expect(raum(teile.flat())).toBeCloseTo(raum(stueckplaetze(gut, "offen", menge)), 6);
      for (const [k, lagen] of teile.entries())
        expect(lagen.length).toBeLessThanOrEqual(stueckAngaben(gut).stueck!.max[k]);
    }
  },
);

it("Stücke bleiben zwischen den Bordwänden", () => {
  // 1.3 is half the permitted width of 2.6, which the outermost piece reaches once the rows are
  // squeezed.
  const kanten = stueckplaetze("Tonrohre", "offen", 50).map(([, y, , , b]) => Math.abs(y) + b / 2);
  expect(Math.max(...kanten)).toBeCloseTo(1.3, 6);
});
