// Ein Dampfer fährt unter der Flagge des Landes, an dessen Ufer man ihn sieht.
import { FLAGGENLAENDER, type Flaggenland } from "../../../bauten/katalog/bauarten.ts";
import type { Schiffsflagge } from "./schiffStift.ts";

const FLAGGE_VON: Readonly<Record<Flaggenland, Schiffsflagge | undefined>> = {
  CH: undefined,
  DE: "reich",
  AT: "oesterreich",
  IT: "italien",
  FR: "frankreich",
};
const BEFLAGGT = ["salondampfer", "dampfschwalbe"];

/** So heißt das Bild eines Schiffes, wie es in diesem Land aussieht. */
export function schiffsbildname(art: string, land = "CH"): string {
  const eigene = BEFLAGGT.includes(art) && FLAGGENLAENDER.some((eines) => eines === land && FLAGGE_VON[eines]);
  return eigene ? `schiff:${art}|${land}` : `schiff:${art}`;
}

/** Die Bilder, die eine Schiffsart braucht. */
export const schiffsbilderVon = (art: string): { name: string; flagge?: Schiffsflagge }[] =>
  (BEFLAGGT.includes(art) ? FLAGGENLAENDER : (["CH"] as const)).map((land) => ({
    name: schiffsbildname(art, land),
    flagge: FLAGGE_VON[land],
  }));
