// Ziel: keine Scheibe über 3 ms. Jeder Ort entsteht dreimal auf frischem Weltmodell, und je Scheibe zählt der beste
// Lauf: So bleibt außen vor, wann der Rechner gerade aufräumt oder anderes tut.
import "./leinwand.testhilfe.ts";
import { bench, describe, vi } from "vitest";
import { vergissStuetzen } from "../../welt/fahrleitung/stuetzenplan.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { nimmStrom } from "../spielpost.ts";
import { STUFE3D_MALEN } from "../stufen.ts";
import { weltModell3d } from "../weltstand.ts";
import { stelleEchteStrecke } from "./echteStrecke.testhilfe.ts";
import { Streckenbau } from "./streckenbau.ts";

vi.mock("../bahnhof/empfang", () => ({ setzeEmpfangsgebaeude() {} }));

const SCHEIBE_MS = 3;
const LAEUFE = 3;
const ORTE: [strecke: string, pos: number, mitDraht: boolean][] = [
  ["Basel SBB|Liestal", 150, true],
  ["Erstfeld|Göschenen", 21_050, true],
  ["Coblenz|Bingerbrück", 36_000, false],
  ["Deutz|Cöln", 680, true],
  ["Reichenbach i. V. ob. Bf.|Netzschkau", 4055, false],
  ["Berlin Friedrichstraße|Berlin Alexanderplatz", 800, true],
];

/** Ist der Zug weit weg, geht alles. */
const raeume = (bau: Streckenbau) => bau.plane(1e7, 1e7, () => true);

async function missScheiben(strecke: string, pos: number, mitDraht: boolean): Promise<number[]> {
  const { x, z } = await stelleEchteStrecke(strecke, pos, STUFE3D_MALEN.voll.gleisM);
  nimmStrom(mitDraht ? weltModell3d.netzIn(x - 9000, z - 9000, x + 9000, z + 9000) : [], {});
  vergissStuetzen();
  const bau = new Streckenbau(STUFE3D_MALEN.voll);
  bau.plane(x, z, () => true);
  const dauern: number[] = [];
  for (let beginn = performance.now(); bau.baue(); beginn = performance.now()) dauern.push(performance.now() - beginn);
  raeume(bau);
  return dauern;
}

await ladeTestdaten();

for (const ort of ORTE) {
  const laeufe: number[][] = [];
  while (laeufe.length < LAEUFE) laeufe.push(await missScheiben(...ort));
  // Von hinten gezählt: Was nur der erste Lauf tut, steht am Anfang.
  const beste = laeufe.at(-1)!.map((_, k) => Math.min(...laeufe.map((lauf) => lauf.at(-1 - k)!)));
  const laengste = Math.max(...beste);
  const urteil = laengste > SCHEIBE_MS ? "ZU LANG" : "gut";
  console.log(`${ort[0]}: ${beste.length} Scheiben, die längste ${laengste.toFixed(1)} ms, ${urteil}`);
}

const { x, z } = await stelleEchteStrecke("Deutz|Cöln", 680);

describe("die Bahn um Cöln", () => {
  bench("abreißen und neu bauen", () => {
    const bau = new Streckenbau(STUFE3D_MALEN.handy);
    bau.plane(x, z, () => true);
    while (bau.baue());
    raeume(bau);
  });
});
