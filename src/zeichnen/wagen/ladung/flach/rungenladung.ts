import type { Tagesfarben } from "../../../fahrzeug/palette";
import type { Zufall } from "../../typen";
import { eintragIn } from "../../wagenart";
import type { Wagenfarben } from "../../wagenfarben";
import { zeichneDaubenbunde, zeichneSchnittholz, zeichneSchwellenladung } from "./holzwaren";
import {
  zeichneAluminium,
  zeichneBlechladung,
  zeichneGusswaren,
  zeichneRoehrenladung,
  zeichneSchienenladung,
  zeichneTraegerladung,
} from "./huettenwaren";
import { zeichneKabeltrommeln } from "./kabeltrommeln";
import { zeichneAutomobile, zeichneLandmaschine } from "./maschinen";

type Ladungszeichner = (
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
) => string;

const ZEICHNER: Readonly<Record<string, Ladungszeichner>> = {
  Gusswaren: zeichneGusswaren,
  Schienen: zeichneSchienenladung,
  Träger: zeichneTraegerladung,
  Bleche: zeichneBlechladung,
  Röhren: zeichneRoehrenladung,
  Aluminium: zeichneAluminium,
  Schnittholz: zeichneSchnittholz,
  Schwellen: zeichneSchwellenladung,
  Fassdauben: zeichneDaubenbunde,
  Landmaschinen: zeichneLandmaschine,
  Automobile: zeichneAutomobile,
};

/** Null, wenn die Ware kein eigenes Bild hat. */
export function zeichneRungenLadung(
  gut: string,
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  wf: Wagenfarben,
  anteil = 1,
): string | null {
  if (gut === "Kabel") return zeichneKabeltrommeln(von, bis, boden, f, zufall, anteil);
  return eintragIn(ZEICHNER, gut)?.(von, bis, boden, f, wf, anteil) ?? null;
}
