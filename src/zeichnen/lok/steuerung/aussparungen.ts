// Wo die Stangen während einer Umdrehung durch den Umlauf fahren.
import type { Punkt } from "../../fahrzeug/formen.ts";
import type { Lokmasse } from "../masse/typen.ts";
import { gestaenge } from "./gestaenge.ts";
import { zwischen } from "./punkte.ts";
import { KLASSENATTRIBUT, teilPunkte } from "./teilpunkte.ts";

/**
 * hoechst is the top of the opening, hence the smallest y.
 */
type Aussparung = [von: number, bis: number, hoechst: number];

const STELLUNGEN = 24;

function durchgang(a: Punkt, b: Punkt | undefined, oben: number, unten: number): Aussparung | null {
  // A part with a single point counts as a pin with 1.6 of room to either side and 1.2 above and
  // below.
  if (!b) return a.y - 1.2 < unten && a.y + 1.2 > oben ? [a.x - 1.6, a.x + 1.6, a.y - 1.2] : null;
  const hoch = Math.max(oben, Math.min(a.y, b.y));
  const tief = Math.min(unten, Math.max(a.y, b.y));
  if (hoch > tief) return null;
  // Gives the rod's x where it enters and leaves the band. A level rod would divide by zero, so
  // the next line takes its ends directly.
  const xBei = (y: number) => zwischen(a, b, (y - a.y) / (b.y - a.y)).x;
  const [x1, x2] = a.y === b.y ? [a.x, b.x] : [xBei(hoch), xBei(tief)];
  return [Math.min(x1, x2) - 0.8, Math.max(x1, x2) + 0.8, hoch - 0.4];
}

/** Zylinder und Schieberkasten bleiben vor dem Umlauf. */
function vordereGrenze(masse: Lokmasse): number {
  const { stopfbuchse, schieberBuchse = stopfbuchse } = gestaenge(0, masse);
  // Negative infinity means no limit, for engines without a cylinder or with it behind the
  // stuffing box.
  if (!masse.zylinderAnker || masse.zylinderAnker.x >= stopfbuchse.x) return Number.NEGATIVE_INFINITY;
  return Math.max(stopfbuchse.x, schieberBuchse.x) + 0.3;
}

export function gestaengeAussparungen(masse: Lokmasse, oben: number, unten: number, bild: string): Aussparung[] {
  // The class names in the finished image decide which rods count, so a rod that is not drawn cuts
  // no opening.
  const teile = [...bild.matchAll(KLASSENATTRIBUT)]
    .map(([, klassen]) => teilPunkte(klassen))
    .filter((namen) => !!namen);
  const stuecke: Aussparung[] = [];
  for (let i = 0; i < STELLUNGEN; i++) {
    const punkte = gestaenge((-i / STELLUNGEN) * 2 * Math.PI, masse);
    for (const [erster, zweiter] of teile) {
      if (!punkte[erster] || (zweiter && !punkte[zweiter])) continue;
      const stueck = durchgang(punkte[erster], punkte[zweiter], oben + 0.25, unten);
      if (stueck) stuecke.push(stueck);
    }
  }

  const grenze = vordereGrenze(masse);
  const aussparungen: Aussparung[] = [];
  // Sorting by start lets one pass merge spans that overlap or lie within 0.5 of each other. The
  // merged span keeps the highest top, and clipping to the limit does not disturb the order.
  for (const [anfang, bis, hoehe] of stuecke.sort((a, b) => a[0] - b[0])) {
    const von = Math.max(anfang, grenze);
    const hoechst = Math.max(hoehe, oben);
    if (bis <= von) continue;
    const letzte = aussparungen.at(-1);
    if (letzte && von <= letzte[1] + 0.5) {
      letzte[1] = Math.max(letzte[1], bis);
      letzte[2] = Math.min(letzte[2], hoechst);
    } else aussparungen.push([von, bis, hoechst]);
  }
  return aussparungen;
}
