// Anstriche der Loks wählen und kaufen.
import { type Farbmodellangebot, listeLokFarbmodelle } from "../../zug/lok/farbmodelle.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";

export type Farbantwort = { ok: true } | { ok: false; grund: string };

const lehneAb = (grund: string): Farbantwort => ({ ok: false, grund });

/**
 * Gives either the offer or a refusal. Callers tell them apart by the key "ok", so an offer must
 * never get a field of that name.
 */
function pruefeFarbmodell(spiel: Spiel, lok: string, id: string): Farbmodellangebot | Farbantwort {
  const { zustand } = spiel;
  if (!zustand.besesseneZugtypen.includes(lok)) return lehneAb("Nur eigene Loks");
  const modell = listeLokFarbmodelle(zustand, lok).find((angebot) => angebot.id === id);
  if (!modell) return lehneAb("Dieses Farbmodell gibt es für die Lok nicht");
  if (!modell.frei) return lehneAb(`Erst ab ${modell.abKm.toLocaleString("de-CH")} km mit dieser Lok`);
  return modell;
}

/** Ohne Modell fährt die Lok wieder in ihrem ersten Anstrich. */
function waehleFarbmodell(spiel: Spiel, lok: string, id: string | null): Farbantwort {
  const { zustand } = spiel;
  if (id === null) {
    if (!zustand.besesseneZugtypen.includes(lok)) return lehneAb("Nur eigene Loks");
    // Without an entry the first livery applies again, so the key is deleted instead of being set
    // to null.
    if (zustand.lokFarbmodell) delete zustand.lokFarbmodell[lok];
  } else {
    const modell = pruefeFarbmodell(spiel, lok, id);
    // Only a refusal carries "ok" here; it is passed on unchanged.
    if ("ok" in modell) return modell;
    if (!modell.gekauft) return lehneAb("Erst kaufen");
    zustand.lokFarbmodell = { ...zustand.lokFarbmodell, [lok]: id };
  }
  spiel.speichern();
  return { ok: true };
}

function kaufeFarbmodell(spiel: Spiel, lok: string, id: string): Farbantwort {
  const { zustand } = spiel;
  const modell = pruefeFarbmodell(spiel, lok, id);
  if ("ok" in modell) return modell;
  // A livery already paid for is not charged again, only put on.
  if (!modell.gekauft) {
    if (zustand.spielerGeldEuro < modell.preisEuro) return lehneAb(ZU_WENIG_GELD);
    bezahle(spiel, modell.preisEuro);
    const gekauft = zustand.lokFarbenGekauft?.[lok] ?? [];
    // The purchase must be recorded before the selection below, which checks again whether the
    // livery is bought. Both levels are built anew, as either may still be missing.
    zustand.lokFarbenGekauft = { ...zustand.lokFarbenGekauft, [lok]: [...gekauft, id] };
  }
  // Saving is left to this call, so payment and selection end up in the same save.
  return waehleFarbmodell(spiel, lok, id);
}

export const lokfarbenMethoden = { waehleFarbmodell, kaufeFarbmodell };
