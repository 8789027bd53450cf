// Ein neues Ziel, wie die Streckenkarte es wählen lässt.
import { streckenName } from "../../zug/strecke/profil.ts";
import { KEIN_FAHRDRAHT, KEIN_WEG } from "../aktionsergebnis.ts";
import { neueHaltfahrt } from "../fahrt/haltfahrt.ts";
import type { Spiel } from "../spiel.ts";

export const ZIELWECHSEL_FRAGE = "Möchtest du wirklich ein neues Ziel setzen? Deine Wegpunkte gehen dabei verloren.";

/** Antwortet mit dem Satz, warum es nicht geht, oder null. */
export function waehleNeuesZiel(spiel: Spiel, ziel: string): string | null {
  const von = spiel.bahnhofHier();
  if (!von) {
    const ergebnis = spiel.zielUnterwegs(ziel);
    return ergebnis.erfolg ? null : (ergebnis.grund ?? null);
  }
  // Hier steht der Zug schon: eine Fahrt ohne Strecke brächte ihn nur um sein Ziel.
  if (von === ziel) return null;
  const strecke = streckenName(von, ziel);
  const { wartet } = spiel.haltfahrt;
  const dasselbe = ziel === spiel.fahrtZielSchluessel();
  if (spiel.starteFahrtAmBahnsteig(strecke)) {
    // Der Lokführer, der hier gerade wartet oder wendet, fährt zum selben Ziel weiter, auch wenn die Fahrt nun hier beginnt.
    if (spiel.zustand.bisHalt && dasselbe) {
      spiel.haltfahrt = { ...neueHaltfahrt(), strecke: spiel.zustand.streckeName, wartet };
      if (!wartet && !spiel.amHaltWarten()) spiel.bisHaltNeuWaehlen();
    }
    return null;
  }
  return spiel.drahtFehlt(strecke) ? KEIN_FAHRDRAHT : KEIN_WEG;
}
