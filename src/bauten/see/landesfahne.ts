// Über einem Haus weht die Flagge des Landes, in dem es steht.
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { ringweg } from "../../zeichnen/stift/weg.ts";
import type { Flaggenland } from "../katalog/bauarten.ts";
import { FAHNENROT, FAHNENWEISS, STANGE } from "./farben.ts";
import { zeichneSchweizerkreuz } from "./glieder.ts";
import type { Seestift } from "./stift.ts";

/**
 * Colours run from top to bottom, or from the pole outwards if `senkrecht` is set. CH is excluded
 * by type because its square flag is drawn separately, and a further country in `Flaggenland` must
 * get an entry here.
 */
const STREIFEN: Readonly<Record<Exclude<Flaggenland, "CH">, { farben: readonly string[]; senkrecht?: boolean }>> = {
  DE: { farben: ["#1e1e1e", FAHNENWEISS, FAHNENROT] },
  AT: { farben: [FAHNENROT, FAHNENWEISS, FAHNENROT] },
  IT: { farben: ["#3f7a4c", FAHNENWEISS, FAHNENROT], senkrecht: true },
  FR: { farben: ["#34497a", FAHNENWEISS, FAHNENROT], senkrecht: true },
};

/**
 * State of the whole module, read by `zeichneLandesfahne` so that the country need not be passed
 * through all drawing helpers.
 */
let jetzigesLand: Flaggenland = "CH";

/** Was `zeichne` malt, steht in diesem Land. */
export function zeichneIn(land: Flaggenland, zeichne: () => string): string {
  // The previous country is restored even if drawing throws, so calls can be nested. `zeichne`
  // must finish its drawing before it returns; work put off until later would see the old country.
  const vorher = jetzigesLand;
  jetzigesLand = land;
  try {
    return zeichne();
  } finally {
    jetzigesLand = vorher;
  }
}

/** `b` lang; nur die Schweizer Fahne ist so hoch wie lang. */
export function zeichneLandesfahne(s: Seestift, x: number, y: number, h: number, b: number): string {
  const stange = s.strich(x, y, x, y + h, STANGE, 1.2);
  // The cloth hangs slightly below the top of the pole.
  const oben = y + h - 0.05 * b;
  if (jetzigesLand === "CH") {
    return (
      stange +
      s.kasten(x, oben - b, b, b, FAHNENROT, false) +
      zeichneSchweizerkreuz(s, x + b / 2, oben - b / 2, 0.2 * b)
    );
  }
  const { farben, senkrecht } = STREIFEN[jetzigesLand];
  const hoch = 0.67 * b;
  return (
    stange +
    je([0, 1, 2], (k) => {
      // Each stripe takes a third of the length and the full height, or the other way round. With
      // b = 1, horizontal stripes are 1 long and about 0.223 high.
      const [links, breit] = senkrecht ? [x + (k * b) / 3, b / 3] : [x, b];
      const [kante, streif] = senkrecht ? [oben, hoch] : [oben - (k * hoch) / 3, hoch / 3];
      return s.pfad(ringweg(rechteckUmriss(links, links + breit, kante - streif, kante)), farben[k], false);
    })
  );
}
