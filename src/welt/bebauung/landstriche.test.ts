import { expect, it } from "vitest";
import { BAUART_NACH_NAME } from "../../bauten/katalog/bauarten.ts";
import { bauartenFuer } from "./bautafel";
import { landstrichBei } from "./landstriche";

it.for([
  ["Essen", "Rheinprovinz", 7.01, 51.45, "zechenkolonie_doppelhaus", /eifel|mosel|saarl|westrich/],
  ["Solingen", "Rheinprovinz", 7.08, 51.17, "bergisches_schieferhaus", /eifeler|mosel|zeche/],
  ["Cöln", "Rheinprovinz", 6.96, 50.94, "koelner_buergerhaus", /eifel|mosel|zeche|bergisch/],
  ["Gerolstein", "Rheinprovinz", 6.66, 50.22, "eifeler_quereinhaus", /zeche|bergisch/],
  ["Triberg", "Baden", 8.23, 48.13, "heidenhaus", /odenw|kaiserstuehl/],
  ["Perleberg", "Brandenburg", 11.86, 53.07, "gutsarbeiterkaten", /spreewald|umgebinde/],
  ["Dresden", "Sachsen", 13.73, 51.05, "klinker_mietshaus", /zeche/],
] as const)("%s baut wie sein Landstrich", ([, region, laenge, breite, heimisch, fremd]) => {
  const { rollen, sonder } = bauartenFuer(BAUART_NACH_NAME, [region], undefined, landstrichBei(laenge, breite));
  const typen = [
    ...Object.values(rollen).flat(),
    ...Object.values(sonder)
      .flat()
      .flatMap(({ namen }) => namen),
  ];
  expect(typen).toContain(heimisch);
  expect(typen.filter((name) => fremd.test(name))).toEqual([]);
});

it("gibt auch dem Baselbiet eine Kirche", () => {
  expect(bauartenFuer(BAUART_NACH_NAME, ["Basel-Landschaft"]).rollen.kirche).not.toBeUndefined();
});
