import { useSyncExternalStore } from "react";
import { abonniereOberflaeche, holeOberflaeche, type Oberflaechenoptionen } from "../../spiel/auskunft/oberflaeche.ts";

/** Die Einstellungen der Fahransicht; eine Änderung zeichnet die Ansicht neu. */
export function nutzeAnzeigeOptionen(): Readonly<Oberflaechenoptionen> {
  // biome-ignore lint/correctness/useHookAtTopLevel: Hooks beginnen hier mit „nutze“
  return useSyncExternalStore(abonniereOberflaeche, holeOberflaeche);
}
