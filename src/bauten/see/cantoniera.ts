/*
 * Draws a roadside house with a lower vaulted shed attached on either side. One random value
 * decides the side, and from it follow the house's offset x, the direction in which the shed
 * grows, and the places of door, ground-floor window and snow pole. House parts are given relative
 * to x, so the same numbers serve both arrangements. The shed is painted first and the house over
 * it, and the roof closes the front from above.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront, stichbogentor } from "../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, linienzug } from "../../zeichnen/stift/weg.ts";
import { FAHNENROT, FAHNENWEISS, SOCKEL, SPROSSE, TORHOLZ } from "./farben.ts";
import { zeichneBretterfugen, zeichneQuaderecken, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { dachband, pultwand, schraegplatte } from "./umrisse.ts";

const HAUS = 6.4;
const REMISE = 3.6;
const TRAUFE = 6.1;

export const zeichneCantoniera = seezeichner("cantoniera", HAUS + REMISE, (s, licht, zufall) => {
  const kalk = waehleAus(zufall, ["#e6ded0", "#e2d2b4", "#dccfc4", "#e8e2d6"]);
  const quader = waehleAus(zufall, ["#a9a49a", "#b8a88a", "#9aa0a0"]);
  const laden = waehleAus(zufall, ["#4f6b4a", "#5a6a5a", "#6a5a44"]);
  const dach = waehleAus(zufall, ["#6f6a64", "#7a756c"]);
  // The three draws happen in the order of the list, so inserting one in front shifts the meaning
  // of those after it.
  const [remiseRechts, mitStange, mitFries] = [zufall() < 0.5, zufall() < 0.6, zufall() < 0.6];
  // House and shed together always fill 0 to 10: the shed takes 6.4 to 10 on the right, or 0 to
  // 3.6 on the left with the house moved over by 3.6.
  const x = remiseRechts ? 0 : REMISE;
  const fenster = (aus: number, y: number) => zeichneSeefenster(s, x + aus, y, 0.75, 1.05, licht, laden);
  // The door sits on the half next to the shed and the lower window on the other half, so they
  // never overlap. The snow pole stands beyond the house's free side.
  return [
    remise(s, remiseRechts ? HAUS : REMISE, remiseRechts ? 1 : -1, kalk, quader, dach),
    s.kasten(x + 4.1, 6.8, 0.6, 1.8, kalk),
    s.kasten(x + 4, 8.5, 0.8, 0.2, dach),
    s.eck(giebelfront(x, x + HAUS, 0, TRAUFE, 7.7), kalk),
    s.kasten(x - 0.05, 0, HAUS + 0.1, 0.5, SOCKEL),
    zeichneQuaderecken(s, x, x + HAUS, 0.5, TRAUFE, { lage: 0.55, hoehe: 0.5, lang: 0.65, kurz: 0.35 }, quader),
    mitFries && sgraffito(s, x),
    [fenster(1.2, 3.6), fenster(4.45, 3.6), fenster(remiseRechts ? 1.2 : 4.45, 1.2)],
    haustuer(s, x + (remiseRechts ? 4.2 : 1.2), quader),
    s.kasten(x + 2.95, 6.5, 0.5, 0.45, SPROSSE),
    s.eck(dachband(x - 0.5, x + 6.9, 5.9, 8, 0.3, 0.3), dach),
    s.zug(dreieck(x - 0.5, x + 6.9, 5.9, 2.1), "#4f4b46", 1.4),
    mitStange && schneestange(s, remiseRechts ? -0.9 : 10.8),
  ];
});

function remise(s: Seestift, mauer: number, seite: number, kalk: string, quader: string, dach: string): Malschicht {
  // Half the shed's width from the shared wall in the direction of seite: 6.4 + 1.8 = 8.2 or 3.6 -
  // 1.8 = 1.8.
  const mitte = mauer + (seite * REMISE) / 2;
  // The gate is painted over a larger arch in stone colour, which leaves a 0.2 surround at each
  // side. The roof extends 0.4 past the outer wall but starts flush at the house.
  return [
    s.eck(pultwand(mauer, 4.5, mauer + seite * REMISE, 4), kalk),
    s.pfad(stichbogentor(mitte - 1.35, mitte + 1.35, 2.6, 3.3), quader, false),
    s.pfad(stichbogentor(mitte - 1.15, mitte + 1.15, 2.5, 3.05), TORHOLZ),
    zeichneBretterfugen(s, mitte - 1.15, mitte + 1.15, 0, 2.5, 0.3),
    s.strich(mitte, 0, mitte, 2.8, "#2e241c"),
    s.eck(schraegplatte(mauer, 4.4, mauer + seite * (REMISE + 0.4), 3.85, 0.3), dach),
  ];
}

function sgraffito(s: Seestift, x: number): Malschicht {
  // The bound limits where a tooth starts, not where it ends: one starting at x + 5.8 would finish
  // at x + 6.3, still inside the 6.4 wide band.
  const zacken = schritte(x + 0.3, x + 5.8, 0.5).flatMap((a) => linienzug(dreieck(a, a + 0.5, 5.55, 0.35)));
  // The pale band comes after the corner stones and covers them at its height. The teeth, 5.55 to
  // 5.9, keep clear of its edges.
  return [s.kasten(x, 5.45, HAUS, 0.55, "#f0ebe0", false), s.striche(zacken, "#6a665e")];
}

function haustuer(s: Seestift, x: number, quader: string): Malschicht {
  // The stone box behind leaves a surround of 0.12 at the sides and 0.15 above. The step's top at
  // 0.5 meets the threshold.
  return [
    s.kasten(x - 0.12, 0.5, 1.24, 2.35, quader, false),
    s.kasten(x, 0.5, 1, 2.2, TORHOLZ),
    s.kasten(x - 0.3, 0.25, 1.6, 0.25, SOCKEL),
  ];
}

function schneestange(s: Seestift, x: number): Malschicht {
  // Red pieces 0.5 high are set 1 apart on a white pole, so equal red and white sections
  // alternate.
  return [
    s.kasten(x, 0, 0.12, 4.2, FAHNENWEISS, false),
    schritte(0.5, 4, 1).map((y) => s.kasten(x, y, 0.12, 0.5, FAHNENROT, false)),
  ];
}
