// Was ein Zug von den Modellen seiner Wagen braucht.
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste";
import type { Schattenwerfer } from "../schatten/zugschatten";
import type { Zugverband } from "./zugverband";

/** Die Wagen eines Zuges. Der eigene behält sie über jeden Umbau, ein fremder bekommt neue. */
export interface Zugwagen {
  /** Holt, was diesem Verband fehlt. Scheitert es, zeigt der Zug die Seitenansichten. */
  lade(zug: Zugverband): Promise<void>;
  /** In jedem Bild nach Karten und Lok: alle Wagen, deren Karte `ohneBild` ist. */
  stelle(zug: Zugverband): void;
  werfer(): Schattenwerfer | null;
  entsorge(): void;
}

export interface Wagenbau {
  hat3dWagen(platz: Fahrzeugplatz): boolean;
  neueWagen(): Zugwagen;
}
