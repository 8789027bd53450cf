// Was an den Linien geändert wird, wenn die Flüsse schon liegen. Die Läufe richten sich nach dem Gleis der Karte; was
// hier geschieht, verschiebt keinen von ihnen, und das Gelände braucht dafür nicht neu erzeugt zu werden.
import { legeTrassen, type Urland } from "../../gelaende/urland.ts";
import type { Fakten } from "../fakten.ts";
import { legeBoegen } from "./boegen.ts";
import { benenneFluesse } from "./flussnamen.ts";
import { streicheSpaetere } from "./spaetere.ts";
import { verlaengereTunnel } from "./tunnel.ts";
import { bleibeAmUfer } from "./ufer.ts";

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
