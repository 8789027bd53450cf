/*
 * Draws ingots as side-by-side stacks of crossing layers. All visible bars are first collected
 * into two lists, lengthwise and crosswise, and then drawn list by list with one style each. The
 * highlights and the optional notches are derived from the lengthwise list alone.
 */
import { heller } from "../../fahrzeug/farben.ts";
import { reihe, wiederhole } from "../../fahrzeug/formen.ts";
import { gerandet, strich, stumpf } from "../../fahrzeug/stile.ts";
import { schritte } from "../../stift/teilung.ts";
import { hochweg, mitUmriss, querweg, type Rechteck, rechtecke, wege } from "../striche.ts";
import { tiefer } from "../wagenfarben.ts";

export const METALL_FARBEN: Readonly<Record<string, string>> = {
  Eisen: "#5f4a3d",
  Kupfer: "#b36a3c",
  Zinn: "#b5b9bd",
  Blei: "#5d636b",
  Zink: "#9aa0a6",
};

const GASSE = 1.5;
/**
 * Layers are 1 unit apart, so a gap of 0.08 stays between them.
 */
const BARREN = 0.92;

/** Kreuzweise gestapelt: eine Lage längs, die nächste quer. Lagen tiefer als `sichtUnter` verdeckt die Bordwand. */
export function zeichneBarrenstapel(
  von: number,
  bis: number,
  basis: number,
  obergrenze: number,
  farbe: string,
  stapel: number,
  sichtUnter: number,
  gekerbt = false,
  geladen = stapel,
): string {
  // Over a length of 30, three stacks with two gaps of 1.5 are 9 wide each; a crosswise layer then
  // holds 7 bars of about 1.03 with 0.3 between them.
  const breite = (bis - von - GASSE * (stapel - 1)) / stapel;
  const querZahl = Math.max(2, Math.round(breite / 1.3));
  const querBreite = (breite - 0.3 * (querZahl - 1)) / querZahl;
  const laengs: Rechteck[] = [];
  const quer: Rechteck[] = [];
  // The width comes from `stapel`, the count from `geladen`: missing stacks leave free room at the
  // right end instead of widening the others.
  for (const x of wiederhole(geladen, (s) => von + s * (breite + GASSE))) {
    for (let lage = 0; lage < Math.floor(basis - obergrenze); lage++) {
      const oben = basis - lage - BARREN;
      // Layers are visited from the bottom up, so a hidden one must be skipped and not end the
      // loop; the higher ones may still show.
      if (oben > sichtUnter) continue;
      if (lage % 2 === 0) laengs.push([x, oben, breite, BARREN]);
      else quer.push(...wiederhole(querZahl, (i): Rechteck => [x + i * (querBreite + 0.3), oben, querBreite, BARREN]));
    }
  }
  const kante = tiefer(farbe, 0.45);
  const kerben = ([x, y]: Rechteck) =>
    schritte(x + 2.2, x + breite - 1, 2.2).map((stelle) => hochweg(stelle, y, y + 0.45));
  return reihe(
    rechtecke(laengs, mitUmriss(farbe, 0.2)),
    rechtecke(quer, gerandet(tiefer(farbe, 0.22), kante, 0.14)),
    wege(
      laengs.map(([x, y]) => querweg(x + 0.3, x + breite - 0.3, y + 0.2)),
      strich(heller(farbe, 0.35), 0.18, 0.75),
    ),
    gekerbt && wege(laengs.flatMap(kerben), stumpf(kante, 0.25)),
  );
}
