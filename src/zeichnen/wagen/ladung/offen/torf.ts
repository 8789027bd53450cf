/*
 * Draws a heap of peat sods in four rows that get shorter towards the top. Each row is filled from
 * left to right with sods of random length, which are sorted by colour on the way, while their
 * fibre marks go into a list of their own. Both are drawn at the end, the fibres on top.
 */
import { holeDaempfung, mischeFarbe } from "../../../fahrzeug/farben.ts";
import { reihe, svg } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { stumpf } from "../../../fahrzeug/stile.ts";
import { gestrichelt, mitUmriss, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";

const SODE = 1.15;
/** Um so viel springt jede Lage an beiden Enden zurück. */
const EINZUEGE = [0.4, 0.8, 3.2, 8.5];

export function zeichneTorfsoden(von: number, bis: number, wandOben: number, f: Tagesfarben, zufall: Zufall): string {
  const torf = holeDaempfung(f)("#4d3b2a");
  const toene = [torf, tiefer(torf, 0.2), mischeFarbe(torf, "#8a7055", 0.18)].map((farbe) => ({
    farbe,
    soden: [] as string[],
  }));
  const fasern: string[] = [];
  EINZUEGE.forEach((einzug, lage) => {
    const unten = wandOben + 1.2 - SODE * lage;
    let x = von + einzug + 1.2 * zufall();
    // More than 2 units must remain, so even a sod trimmed to the rest is wider than 2 and ends no
    // later than bis - einzug.
    while (x < bis - einzug - 2) {
      const laenge = Math.min(2.5 + 1.1 * zufall(), bis - einzug - x);
      const oben = unten - SODE + (zufall() - 0.5) * 0.25;
      const schief = (zufall() - 0.5) * 0.35;
      const sode = svg`M${x} ${unten}L${x + 0.1} ${oben + schief}L${x + laenge - 0.05} ${oben - schief}L${x + laenge} ${unten}Z`;
      // Needs zufall() to stay below 1, or the index would run past the last tone.
      toene[Math.floor(toene.length * zufall())].soden.push(sode);
      fasern.push(svg`M${x + 0.4} ${unten - SODE / 2}h${0.35 * laenge}`);
      x += laenge + 0.22;
    }
  });
  return reihe(
    toene.map(({ farbe, soden }) => wege(soden, mitUmriss(farbe, 0.2))),
    wege(fasern, gestrichelt(stumpf(mischeFarbe(torf, "#d8c0a0", 0.3), 0.15, 0.35), "0.4 0.3")),
  );
}
