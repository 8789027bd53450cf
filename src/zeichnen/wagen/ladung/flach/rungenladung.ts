/*
 * Chooses the picture for one kind of goods on a stake wagon. The name of the goods is looked up
 * in a table of drawing functions, and the function found receives the loading span from `von` to
 * `bis`, the floor height, both colour sets and the fill share. A name without an entry yields
 * null, so the caller can tell that nothing was drawn.
 */
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import type { Zufall } from "../../typen.ts";
import { eintragIn } from "../../wagenart.ts";
import type { Wagenfarben } from "../../wagenfarben.ts";
import { zeichneDaubenbunde, zeichneSchnittholz, zeichneSchwellenladung } from "./holzwaren.ts";
import {
  zeichneAluminium,
  zeichneBlechladung,
  zeichneGusswaren,
  zeichneRoehrenladung,
  zeichneSchienenladung,
  zeichneTraegerladung,
} from "./huettenwaren.ts";
import { zeichneKabeltrommeln } from "./kabeltrommeln.ts";
import { zeichneAutomobile, zeichneLandmaschine } from "./maschinen.ts";

type Ladungszeichner = (
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
) => string;

/**
 * The keys are compared exactly, umlauts and capitals included. A new drawer fits in here only if
 * it takes its parameters in the order of `Ladungszeichner`.
 */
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
  // Handled ahead of the table because this drawer needs `zufall` where the others take `wf`.
  if (gut === "Kabel") return zeichneKabeltrommeln(von, bis, boden, f, zufall, anteil);
  // A missing entry gives undefined, which `??` turns into null; an empty string from a drawer
  // passes through unchanged.
  return eintragIn(ZEICHNER, gut)?.(von, bis, boden, f, wf, anteil) ?? null;
}
