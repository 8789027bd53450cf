// Welcher Wagen ein Bremserhaus trägt und wie weit die Luftleitung reicht.
import { BREMSER_JE_WAGEN, bremserPlaetzeImZug, DRUCKLUFT } from "../../zug/lok/lokModelle.ts";
import { bohleFuer } from "../wagen/zugmasse.ts";
import type { Fahrzeugplatz } from "./zugliste.ts";

export interface Bremsausruestung {
  bremserhaus: boolean;
  /** `lokBohle`: beim ersten Wagen hinter Lok oder Tender der Weg von deren Pufferbohle bis zu ihrem Ende */
  luft: { vorn: true; hinten: boolean; lokBohle: number | null } | null;
  /** nur bei der Lok */
  schlauchHinten: boolean;
}

export function wagenBremsen(
  liste: readonly Fahrzeugplatz[],
  lok: string,
  luft: boolean = DRUCKLUFT.has(lok),
): Bremsausruestung[] {
  const wagen = liste.filter(({ art }) => art === "waggon");
  const ersterGueterwagen = wagen.findIndex(({ gut }) => !gut.startsWith("Personenwagen:"));
  // Without a goods wagon the search gives -1, and the whole train counts as passenger wagons.
  // Only those ahead of the first goods wagon are counted, so a later one gets no air.
  const personenwagen = ersterGueterwagen < 0 ? wagen.length : ersterGueterwagen;
  const mitLuft = luft ? personenwagen : 0;
  // Only own entries count, so a loco name that matches an inherited object property finds
  // nothing.
  const jeder = Object.hasOwn(BREMSER_JE_WAGEN, lok) ? BREMSER_JE_WAGEN[lok] : undefined;
  const haeuser = bremserPlaetzeImZug(wagen.length, jeder, personenwagen);
  // Counts wagons from 1, whereas `nr` also counts loco and tender.
  let nummer = 0;
  return liste.map(({ art }, nr) => {
    if (art !== "waggon") {
      // A loco followed by a tender gets no hose here, nor does one at the end of the train.
      const schlauchHinten = art === "lok" && mitLuft > 0 && nr + 1 < liste.length && liste[nr + 1].art !== "tender";
      return { bremserhaus: false, luft: null, schlauchHinten };
    }
    nummer++;
    const davor = liste[nr - 1];
    // The first wagon has no wagon before it, so `davor` is a loco or tender, or absent when the
    // wagon leads the train.
    const lokBohle = nummer === 1 && davor ? davor.einheiten - bohleFuer(davor.art, lok, davor.gut).hinten : null;
    // With three wagons on the air line, the first two pass it on and the third ends it.
    return {
      bremserhaus: haeuser.includes(nummer),
      luft: nummer <= mitLuft ? { vorn: true, hinten: nummer < mitLuft, lokBohle } : null,
      schlauchHinten: false,
    };
  });
}
