/*
 * Draws three timber loads for a flat wagon: sawn boards, sleepers and bundles of staves. Each
 * turns `anteil` into a whole number of layers or bundles through `geladene`, so at least one
 * remains, and builds upwards from `boden`. Boards and sleepers are chained at a height that
 * follows the layers actually loaded.
 */
import { holeDaempfung, mischeFarbe } from "../../../fahrzeug/farben.ts";
import { rechteck, reihe, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, stumpf } from "../../../fahrzeug/stile.ts";
import { beiAnteilen, hochweg, mitUmriss, querweg, type Rechteck, rechtecke, wege } from "../../striche.ts";
import { tiefer, type Wagenfarben } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";
import { zeichneKetten } from "./sicherung.ts";

export function zeichneSchnittholz(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  _wf: Wagenfarben,
  anteil: number,
): string {
  const holz = holeDaempfung(f)("#cfa874");
  const [links, rechts] = [von + 0.3, bis - 0.3];
  const lagen = geladene(4, anteil);
  // Layers are 2.3 apart but only 1.8 high; the remaining 0.5 is exactly the height of the battens
  // placed on top of each layer.
  const oberkanten = wiederhole(lagen, (i) => boden - 2.3 * i - 1.8);
  const latten = oberkanten.flatMap((y) =>
    beiAnteilen(links, rechts, 0.1, 0.4, 0.7, 0.95).map((x): Rechteck => [x - 0.4, y - 0.5, 0.8, 0.5]),
  );
  return reihe(
    rechtecke(
      oberkanten.map((y) => [links, y, rechts - links, 1.8]),
      mitUmriss(holz, 0.2),
    ),
    wege(
      oberkanten.map((y) => querweg(links, rechts, y + 0.9)),
      stumpf(tiefer(holz, 0.35), 0.12),
    ),
    rechtecke(latten, mitUmriss(tiefer(holz, 0.2), 0.1)),
    zeichneKetten(von, bis, 0.25, boden, 2.3 * lagen, f),
  );
}

/** Sie liegen quer, man sieht ihr Hirnholz. */
export function zeichneSchwellenladung(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  _wf: Wagenfarben,
  anteil: number,
): string {
  const teer = holeDaempfung(f)("#3f3126");
  const zahl = Math.floor((bis - von - 0.6) / 2.8);
  // Rounding the count down and then sharing out the length stretches the spacing a little, so the
  // row fills the wagon: a length of 40 gives 14 sleepers about 2.81 apart.
  const teilung = (bis - von - 0.6) / zahl;
  const lagen = geladene(4, anteil);
  // The inset shrinks every end face on all four sides. Called with 0 it gives the tarred outline,
  // with 0.3 the paler wood inside, both on the same grid.
  const koepfe = (einzug: number) =>
    wiederhole(lagen, (lage) =>
      wiederhole(
        zahl,
        (i): Rechteck => [
          von + 0.4 + i * teilung + einzug,
          boden - 1.7 * (lage + 1) + einzug,
          teilung - 0.2 - 2 * einzug,
          1.6 - 2 * einzug,
        ],
      ),
    ).flat();
  return reihe(
    rechtecke(koepfe(0), mitUmriss(teer, 0.18)),
    rechtecke(koepfe(0.3), flaeche(mischeFarbe(teer, "#c89a62", 0.35), 0.5)),
    zeichneKetten(von, bis, 0.3, boden, 1.8 * lagen, f),
  );
}

export function zeichneDaubenbunde(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  _wf: Wagenfarben,
  anteil: number,
): string {
  const daempfe = holeDaempfung(f);
  const holz = daempfe("#c49a62");
  // The 1.2 held back covers the left margin of 0.4 and the 0.4 by which the upper layer is
  // shifted; its last bundle then ends 0.8 before `bis`.
  const platz = (bis - von - 1.2) / 4;
  const bund = (links: number, oben: number) => {
    const rechts = links + platz - 0.4;
    return [
      rechteck(links, oben, rechts - links, 3.2, mitUmriss(holz, 0.22), 1),
      wege(
        [1.1, 2.1].map((tiefe) => querweg(links + 0.6, rechts - 0.6, oben + tiefe)),
        stumpf(tiefer(holz, 0.4), 0.12, 0.7),
      ),
      wege(
        beiAnteilen(links, rechts, 0.25, 0.75).map((x) => hochweg(x, oben, oben + 3.2)),
        stumpf(daempfe("#6d5a32"), 0.35),
      ),
    ];
  };
  // The lower four bundles come first in the list, so cutting it takes bundles from the top right:
  // at 0.6, five remain, four below and one above.
  return reihe(
    wiederhole(2, (lage) => wiederhole(4, (i) => bund(von + 0.4 + i * platz + 0.4 * lage, boden - 3.4 * lage - 3.2)))
      .flat()
      .slice(0, geladene(8, anteil)),
  );
}
