/*
 * Lists four loading facilities as plain data, each entry pairing the details for choosing a
 * building with the function that draws it. The drawing functions are handed over by reference, so
 * nothing is drawn while the list loads.
 */
import type { Bautyp } from "../../zeichnen/stift/bautyp.ts";
import { zeichneFassrampe } from "./fassrampe.ts";
import { zeichneGueterschuppen } from "./gueterschuppen.ts";
import { zeichneLadekran } from "./ladekran.ts";
import { zeichneSchuettgutlager } from "./schuettgutlager.ts";

/**
 * The names also serve as plain string keys: WARE_DER_ZECHE in gueter.ts uses schuettgut_buehne
 * and ladekran, so a renamed entry no longer matches its goods there. The middle of breite agrees
 * with the width the drawing is laid out for: the crane has 18 to 26 and sets up its pen with 22,
 * the barrel ramp has 22 to 30 and uses 26.
 */
export const VERLADEANLAGEN: readonly Bautyp[] = [
  {
    name: "gueterschuppen_rampe",
    titel: "Güterschuppen mit Ladesteig",
    vorbild: "Schuppen mit Schiebetoren, Vordach und Expedition auf einem Ladesteig.",
    gegenden: [],
    zonen: ["industrie_leicht", "industrie_schwer", "stadt_rand", "dorf_rand"],
    rolle: "verlad",
    breite: [24, 36],
    hoch: 0.33,
    varianten: "Bretter, Riegel oder Mauer; Ziegel oder Pappe; Handkran; Ladegut",
    zeichne: zeichneGueterschuppen,
  },
  {
    name: "schuettgut_buehne",
    titel: "Schüttgutlager mit Rollbahn",
    vorbild: "Kippgleis auf Holzböcken über den Bunkern eines Werks.",
    gegenden: [],
    zonen: ["industrie_schwer", "industrie_leicht"],
    rolle: "verlad",
    breite: [26, 40],
    hoch: 0.19,
    varianten: "Art des Guts; Füllung der Bunker; Waaghaus",
    zeichne: zeichneSchuettgutlager,
  },
  {
    name: "ladekran",
    titel: "Freiladeplatz mit Kran",
    vorbild: "Offener Ladeplatz mit einem Kran für den Handbetrieb.",
    gegenden: [],
    zonen: ["industrie_schwer", "industrie_leicht"],
    rolle: "verlad",
    breite: [18, 26],
    hoch: 0.41,
    varianten: "Bockkran oder Drehkran; Eisen oder Holz; Stahl, Stämme oder Maschinen",
    zeichne: zeichneLadekran,
  },
  {
    name: "fassrampe_tanks",
    titel: "Fassrampe mit Tanks",
    vorbild: "Offene Halle auf einer Rampe, für Petroleum, Wein oder Milch.",
    gegenden: [],
    zonen: ["industrie_leicht", "industrie_schwer", "stadt_rand"],
    rolle: "verlad",
    breite: [22, 30],
    hoch: 0.33,
    varianten: "Fässer oder Kannen; bis zu zwei Tanks mit Pumpenhaus",
    zeichne: zeichneFassrampe,
  },
];
