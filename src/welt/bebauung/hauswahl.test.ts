import { expect, it } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { LANDKLASSE } from "../land/landklassen";
import { bauartenFuer } from "./bautafel";
import { Hauswahl } from "./hauswahl";

function wahlIn(region: string, stadtGrad: number) {
  const tafel = bauartenFuer(BAUART_NACH_NAME, [region], undefined, "");
  const grad = () => stadtGrad;
  const kunde = {
    tabellenAm: () => tafel,
    stadtGrad: grad,
    bauGrad: grad,
    kernAbstand: () => 500,
    gleisFerne: () => 500,
  };
  return { tafel, wahl: new Hauswahl(BAUART_NACH_NAME, kunde) };
}

it.each(["Westfalen", "Sachsen", "Lombardei"])("lässt in %s keine Kirche und kein Stadthaus aus", (region) => {
  const gewaehlt = new Set<string>();
  for (const grad of [0, 0.4, 0.7, 0.9]) {
    const { wahl } = wahlIn(region, grad);
    for (let x = 0; x < 3000; x++) {
      for (const art of ["church", "yes"]) gewaehlt.add(wahl.hausFuer(art, 14, LANDKLASSE.ort, x, 0));
    }
  }
  const { kirche, stadthaus } = wahlIn(region, 0).tafel.rollen;
  expect([...kirche, ...stadthaus].filter((name) => !gewaehlt.has(name))).toEqual([]);
});
