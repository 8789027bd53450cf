import type { Farbmodell } from "../../zug/lok/farbmodelle";
import { Lokbild } from "../bausteine/Fahrzeugbild";

interface Angaben {
  zugtyp: string;
  /** nur der Schatten einer Lok, die der Spieler noch nicht kennt */
  umriss?: boolean;
  /** Länge eines angebauten Schneepflugs; 0 ohne */
  pflugM?: number;
  farbmodell?: Partial<Farbmodell> | null;
  /** Beschriftung, Umbau und Drehung zeigt erst ein räumliches Modell, der Seitenriss nicht. */
  lokName?: string;
  umbau?: boolean;
  drehen?: boolean;
}

/** Das Bild einer Lok auf ihrer Karte. */
export function Drehbild({ zugtyp, umriss = false, pflugM = 0, farbmodell = null }: Angaben) {
  return (
    <span className="lok-bild">
      <Lokbild lok={zugtyp} umriss={umriss} pflugM={umriss ? 0 : pflugM} farbmodell={umriss ? null : farbmodell} />
    </span>
  );
}
