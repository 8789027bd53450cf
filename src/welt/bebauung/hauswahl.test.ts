/*
 * Runs Hauswahl on the real catalogue with a made-up place whose town grade, population and
 * harbour are the same everywhere. Only the coordinates vary, and with them the draws, so a long
 * row of places shows which types can turn up. The tests compare these sets with what a region
 * should or should not build.
 */
import { describe, expect, it } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import { bauartenFuer } from "./bautafel.ts";
import { Hauswahl } from "./hauswahl.ts";

function wahlIn(region: string, stadtGrad: number, einwohner: number, amHafen = false) {
  const tafel = bauartenFuer(BAUART_NACH_NAME, [region], undefined, "");
  const grad = () => stadtGrad;
  // 500 m from the core rules out the way into the core that goes by distance, leaving only
  // bauGrad to decide. 500 m from the track keeps the bahnwaerterhaus out.
  const kunde = {
    tabellenAm: () => tafel,
    stadtGrad: grad,
    bauGrad: grad,
    stadtgroesse: () => einwohner,
    amHafen: () => amHafen,
    kernAbstand: () => 500,
    gleisFerne: () => 500,
  };
  return { tafel, wahl: new Hauswahl(BAUART_NACH_NAME, kunde) };
}

function gebautIn(region: string, einwohner: number): Set<string> {
  const gewaehlt = new Set<string>();
  for (const grad of [0, 0.4, 0.7, 0.9]) {
    const { wahl } = wahlIn(region, grad, einwohner);
    for (let x = 0; x < 3000; x++) {
      // A size of 14 lies between shed (below 9) and works (above 35), so "yes" goes through the
      // choice of dwelling houses. Each whole x has its own draw.
      for (const art of ["church", "yes"]) gewaehlt.add(wahl.hausFuer(art, 14, LANDKLASSE.ort, x, 0));
    }
  }
  return gewaehlt;
}

describe("Hauswahl", () => {
  it.each(["Westfalen", "Sachsen", "Lombardei"])("lässt in %s keine Kirche und kein Stadthaus aus", (region) => {
    // Village and city together, because each admits types that the other excludes.
    const gewaehlt = new Set([0, 100_000].flatMap((einwohner) => [...gebautIn(region, einwohner)]));
    const { kirche, stadthaus } = wahlIn(region, 0, 0).tafel.rollen;
    expect([...kirche, ...stadthaus].filter((name) => !gewaehlt.has(name))).toEqual([]);
  });

  it.each([
    ["Baden", 0, /mietshaus|eckhaus|grossstadt|theater|museum|doppelturm/, "gasthof_zur_post"],
    ["Zürich", 0, /mietshaus|eckhaus|altstadt/, "dorfhaus_deutschschweiz"],
    ["Hannover", 16_500, /berliner|gruenderzeit|jugendstil|grossstadt/, "mietshaus_ladenzeile"],
  ] as const)("baut in %s mit %d Einwohnern nicht wie eine Großstadt", (region, einwohner, fremd, ortsueblich) => {
    const gebaut = gebautIn(region, einwohner);
    expect([...gebaut].filter((name) => fremd.test(name))).toEqual([]);
    expect(gebaut).toContain(ortsueblich);
  });

  it.each([
    ["Schwyz", /alpkaeserei/],
    ["Neuenburg", /rebhaeuschen/],
  ] as const)("stellt in %s nicht lauter %s neben die Häuser eines Dorfes", (region, abgelegen) => {
    const { wahl } = wahlIn(region, 0, 0);
    // A size of 7 leads to nebenbau(). The remote types may occur, but their reduced weight must
    // keep them below a tenth.
    const schuppen = Array.from({ length: 1000 }, (_, x) => wahl.hausFuer("yes", 7, LANDKLASSE.ort, x, 0));
    expect(schuppen.filter((name) => abgelegen.test(name)).length).toBeLessThan(100);
  });

  it.each([
    ["Speicher an den Hafen der Stadt", 0.9, true, ["speicherstadt_speicher", "kaischuppen"]],
    ["Kleingärten an ihren Rand", 0.4, false, ["schrebergarten"]],
  ] as const)("stellt %s", (_, stadtGrad, amHafen, typen) => {
    const { wahl } = wahlIn("Hamburg", stadtGrad, 500_000, amHafen);
    // Rows are drawn per square of 110 m, so 5000 places touch only 46 squares; a much shorter
    // stretch could miss the rows looked for.
    const gebaut = new Set(Array.from({ length: 5000 }, (_, x) => wahl.hausFuer("yes", 14, LANDKLASSE.ort, x, 0)));
    expect([...gebaut]).toEqual(expect.arrayContaining([...typen]));
    // With a population of 0 no place counts as inDerStadt, so zeilenbau() returns nothing,
    // harbour or not.
    const imDorf = wahlIn("Hamburg", 0, 0, amHafen).wahl;
    for (let x = 0; x < 5000; x++) expect(typen).not.toContain(imDorf.hausFuer("yes", 14, LANDKLASSE.ort, x, 0));
  });
});
