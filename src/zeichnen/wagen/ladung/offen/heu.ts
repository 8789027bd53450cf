/*
 * Builds a stack of hay bales from the floor upwards and draws only the layers that reach the
 * wall's top edge. Each layer is divided by a list of joints, and each pair of neighbouring joints
 * makes one bale. Bales, stalks and strings are collected in separate lists during the loop and
 * painted in that order, so the details lie above the bales.
 */
import { holeDaempfung, mischeFarbe } from "../../../fahrzeug/farben.ts";
import { haubenweg, reihe, svg, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { strich, stumpf } from "../../../fahrzeug/stile.ts";
import { nachbarn, schritte } from "../../../stift/teilung.ts";
import { beiAnteilen, hochweg, mitUmriss, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";

const HOEHE = 4.2;
const LAENGE = 9;
const OBERSTE_LAGE = 3;

export function zeichneHeuballen(
  von: number,
  bis: number,
  wandOben: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string {
  const heu = holeDaempfung(f)("#bdab68");
  const ballen: string[] = [];
  const halme: string[] = [];
  const schnuere: string[] = [];
  for (let lage = 0; lage < geladene(OBERSTE_LAGE + 1, anteil); lage++) {
    const oben = boden - HOEHE * (lage + 1);
    const unten = oben + HOEHE - 0.3;
    // Skips layers hidden behind the wall. With `boden` 0 and `wandOben` -10 the tops lie at -4.2,
    // -8.4, -12.6 and -16.8, so only the last two are drawn.
    if (oben > wandOben + 0.5) continue;
    // The top layer is set in by 3 on both sides, which rounds off the stack.
    const rand = lage === OBERSTE_LAGE ? 3 : 0.4;
    const [anfang, ende] = [von + rand, bis - rand];
    // Stretches the bales to fill the layer exactly, with at least two. A layer of 29.2 gives 3
    // bales of 9.73.
    const teilung = (ende - anfang) / Math.max(2, Math.round((ende - anfang) / LAENGE));
    // Odd layers begin with half a bale so that their joints do not line up with those below.
    // Stopping 1 before `ende` avoids a sliver or a doubled joint at the end.
    const fugen = [anfang, ...schritte(anfang + (lage % 2 ? teilung / 2 : teilung), ende - 1, teilung), ende];
    for (const [fuge, naechste] of nachbarn(fugen)) {
      const [links, breite] = [fuge + 0.12, naechste - fuge - 0.24];
      const halm = () =>
        svg`M${links + 0.8 + zufall() * (breite - 1.6)} ${oben + 0.8 + zufall() * 2.6}` +
        svg`l${0.9 + 0.6 * zufall()} ${(zufall() - 0.5) * 0.5}`;
      const bueschel = () => svg`M${links + 1 + zufall() * (breite - 2)} ${oben + 0.1}l${(zufall() - 0.5) * 0.8} -0.6`;
      ballen.push(haubenweg(links, links + breite, oben, unten, 0.5));
      // Narrow pieces get no strings; in the example the half bale is 4.87 - 0.24 = 4.63 wide.
      if (breite > 5)
        schnuere.push(...beiAnteilen(links, links + breite, 0.28, 0.72).map((x) => hochweg(x, oben, unten)));
      halme.push(...wiederhole(3, halm));
      if (lage === OBERSTE_LAGE) halme.push(...wiederhole(3, bueschel));
    }
  }
  return reihe(
    wege(ballen, mitUmriss(heu, 0.3)),
    wege(halme, strich(mischeFarbe(heu, "#fff4c8", 0.35), 0.18, 0.8)),
    wege(schnuere, stumpf(tiefer(heu, 0.35), 0.2)),
  );
}
