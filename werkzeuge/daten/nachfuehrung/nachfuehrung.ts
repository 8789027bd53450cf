// Was an den Linien geändert wird, wenn die Flüsse schon liegen. Die Läufe richten sich nach dem Gleis der Karte; was
// hier geschieht, verschiebt keinen von ihnen, und das Gelände braucht dafür nicht neu erzeugt zu werden.
import { legeTrassen, type Urland } from "../../gelaende/urland";
import type { Fakten } from "../fakten";
import { legeBoegen } from "./boegen";
import { benenneFluesse } from "./flussnamen";
import { streicheSpaetere } from "./spaetere";
import { verlaengereTunnel } from "./tunnel";
import { bleibeAmUfer } from "./ufer";

export function fuehreNach(karte: Fakten, urland: Urland): { fakten: Fakten; urland: Urland } {
  const linien = structuredClone({ orte: karte.orte, strecken: karte.strecken });
  const laeufe = benenneFluesse(urland.laeufe);
  streicheSpaetere(linien);
  bleibeAmUfer(linien, laeufe);
  legeBoegen(linien);
  verlaengereTunnel(linien);
  return {
    fakten: { ...karte, ...linien },
    urland: { ...urland, laeufe, ...legeTrassen(linien.strecken, urland.boden) },
  };
}
