/*
 * Draws the body of a wagon that carries liquids. Milk goes in cans, goods known to
 * `zeichneFluessigLadung` get their own picture, and what remains is laid out as a row of barrels.
 * The barrel row takes its measures from a table, divides the space between both ends evenly and
 * leaves out barrels when the load is partial.
 */
import { holeDaempfung } from "../../fahrzeug/farben.ts";
import { zeichneFass, zeichneFassLager } from "../../fahrzeug/fass.ts";
import { gruppe, wiederhole } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { geladene } from "../ladung/anteil.ts";
import { zeichneFluessigLadung } from "../ladung/fluessig/fluessigladung.ts";
import { zeichneMilchkannen } from "../ladung/fluessig/gefaesse.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import type { Zufall } from "../typen.ts";
import { eintragIn } from "../wagenart.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";

/** `bauch` und `kopf` sind Halbmesser. */
interface Fassgut {
  /**
   * Number of barrels in a full load; it also fixes their length.
   */
  anzahl: number;
  bauch: number;
  kopf: number;
  holz: string;
}

const FASSGUETER: Readonly<Record<string, Fassgut>> = {
  Branntwein: { anzahl: 4, bauch: 4, kopf: 3.4, holz: "#7a5030" },
  Spiritus: { anzahl: 3, bauch: 5.2, kopf: 4.4, holz: "#8a7a5a" },
  Melasse: { anzahl: 3, bauch: 5.6, kopf: 4.8, holz: "#4a3020" },
  Harz: { anzahl: 4, bauch: 3.8, kopf: 3.2, holz: "#a07848" },
  Pflanzenöl: { anzahl: 3, bauch: 5, kopf: 4.2, holz: "#8a6a3a" },
  Olivenöl: { anzahl: 2, bauch: 6.2, kopf: 5.2, holz: "#7a6a3a" },
  Bier: { anzahl: 4, bauch: 4.3, kopf: 3.6, holz: "#9b7040" },
  Most: { anzahl: 2, bauch: 6.6, kopf: 5.6, holz: "#8e683c" },
};
/**
 * Stands in for goods that have no entry in the table.
 */
const WEINFASS: Fassgut = { anzahl: 3, bauch: 5.8, kopf: 4.9, holz: "#6f4329" };
const LUECKE = 1.3;

function zeichneFaesser(
  gut: string,
  von: number,
  bis: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  anteil: number,
): string[] {
  const { anzahl, bauch, kopf, holz } = eintragIn(FASSGUETER, gut) ?? WEINFASS;
  // The random shade is drawn once, before the loop, so the barrels of one wagon share the same
  // tone.
  const farbe = tiefer(holeDaempfung(f)(holz), 0.12 * zufall());
  // Three barrels need two gaps, 2.6 together; a space of 60 would leave about 19.13 for each
  // barrel. The full `anzahl` counts here, not the loaded number, so a partial load keeps its
  // barrel size and leaves the rear free.
  const laenge = (bis - von - LUECKE * (anzahl - 1)) / anzahl;
  // Puts the lowest point of the belly 1 above the floor, whatever its radius.
  const y = WAGENBODEN_Y - 1 - bauch;
  return wiederhole(geladene(anzahl, anteil), (i) => {
    const x = von + i * (laenge + LUECKE);
    const fass = zeichneFass(x, x + laenge, y, bauch, kopf, farbe, f);
    const { sattel, baender } = zeichneFassLager(fass, x, x + laenge, y, WAGENBODEN_Y, -11, f, wf.eiche);
    return fass.bild + sattel + baender;
  });
}

export function zeichneFasswagen(
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  ende: number,
  gut: string,
  anteil = 1,
): string {
  const [von, bis] = [KASTEN_ANFANG + 0.3, ende - 0.3];
  if (gut === "Milch") return gruppe("kasten", zeichneMilchkannen(f, wf, von, bis, WAGENBODEN_Y, anteil));
  const fluessiges = zeichneFluessigLadung(gut, von, bis, WAGENBODEN_Y, f, wf, anteil);
  // The barrels are built, and the random value drawn, only when the liquid drawing returns null
  // or undefined.
  return gruppe("kasten", fluessiges ?? zeichneFaesser(gut, von, bis, f, wf, zufall, anteil));
}
