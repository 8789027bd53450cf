/*
 * Fills stretches of a platform with crates, sacks, barrels and bales. The groups are set from
 * left to right, each chosen at random among the kinds that suit the goods, and their shapes are
 * gathered in lists by kind. Drawing happens once at the end, so the kinds cover each other in a
 * fixed order, whatever their order along the stretch.
 */
import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../zeichnen/stift/umriss.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { ALTHOLZ } from "../industrie/fabrikfarben.ts";
import type { Fabrikstift } from "../industrie/fabrikstift.ts";
import { oeffnungsgitter } from "../industrie/fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen, zeichneVielecke } from "../industrie/formen.ts";
import { zeichneStehendeFaesser } from "./faesser.ts";
import { fuerWare, STUECKGUT_ARTEN, type Stueckgut } from "./gueter.ts";

const GEMISCHT: readonly Stueckgut[] = ["kiste", "sack", "fass", "ballen"];
/**
 * Widths used for placing. The sack outline is 0.735 wide, which leaves a thin gap at a spacing of
 * 0.75.
 */
const [SACK, FASS, BALLEN] = [0.75, 0.62, 1.1];
const SACKUMRISS = ecken([0.037, 0], [0.698, 0], [0.735, 0.12], [0.698, 0.3], [0.037, 0.3], [0, 0.12]);

/** Stellt Stückgut entlang der Strecken auf; die erste Gruppe, die nicht mehr passt, beendet ihre Strecke. */
export function zeichneLadegut(
  s: Fabrikstift,
  strecken: readonly Spanne[],
  boden: number,
  zufall: Zufall,
  ware?: string,
): string {
  // Without goods, or with a name the table lacks, all four kinds are equally likely.
  const arten = fuerWare(STUECKGUT_ARTEN, ware) ?? GEMISCHT;
  const kisten: Oeffnung[] = [];
  const streben: Linie[] = [];
  const saecke: Vieleck[] = [];
  const faesser: Oeffnung[] = [];
  const ballen: Oeffnung[] = [];

  /** Jeder Schritt sagt, wo die nächste Gruppe beginnt. */
  const stelle: Record<Stueckgut, (x: number, ende: number) => number> = {
    // A second, smaller crate may stand on top, centred at 0.8 of the size. Its diagonal falls
    // where the lower one rises.
    kiste(x, ende) {
      const [w, h] = [0.9 + 0.7 * zufall(), 0.6 + 0.5 * zufall()];
      if (x + w > ende) return ende;
      kisten.push([x, boden, w, h]);
      streben.push([x, boden, x + w, boden + h]);
      if (zufall() < 0.35) {
        kisten.push([x + 0.1 * w, boden + h, 0.8 * w, 0.8 * h]);
        streben.push([x + 0.1 * w, boden + 1.8 * h, x + 0.9 * w, boden + h]);
      }
      return x + w + 0.15 + 0.6 * zufall();
    },
    // Every odd layer has one sack fewer and is moved by half a sack, so three wide and four high
    // gives 3, 2, 3, 2. The rise of 0.3 is the height of SACKUMRISS.
    sack(x, ende) {
      const [lagen, zahl] = [waehleAus(zufall, [2, 3, 4]), waehleAus(zufall, [2, 3])];
      if (x + zahl * SACK > ende) return ende;
      for (const lage of zaehle(lagen)) {
        const versatz = lage % 2;
        saecke.push(
          ...achsen(x + (versatz * SACK) / 2, SACK, zahl - versatz).map((a) =>
            setzeVorlage(SACKUMRISS, a, boden + 0.3 * lage, 1),
          ),
        );
      }
      return x + zahl * SACK + 0.3 + 0.5 * zufall();
    },
    // Barrels are drawn at 0.94 of their spacing so that neighbours stay apart.
    fass(x, ende) {
      const zahl = waehleAus(zufall, [1, 2, 3]);
      if (x + zahl * FASS > ende) return ende;
      faesser.push(...oeffnungsgitter(achsen(x, FASS, zahl), [boden], 0.94 * FASS, 0.9));
      return x + zahl * FASS + 0.3 + 0.5 * zufall();
    },
    ballen(x, ende) {
      if (x + BALLEN > ende) return ende;
      ballen.push([x, boden, BALLEN, 0.8]);
      if (zufall() < 0.4) ballen.push([x + 0.05, boden + 0.8, BALLEN, 0.8]);
      return x + BALLEN + 0.2 + 0.5 * zufall();
    },
  };
  // Each call either moves x forward or returns ende, so the loop must end. On a stretch from 2.2
  // to 3.7, two barrels reach 3.44; the next start is at least 3.74, and the stretch is done. Less
  // than 0.8 of free space is not tried at all.
  for (const [anfang, ende] of strecken) {
    let x = anfang;
    while (x < ende - 0.8) x = stelle[waehleAus(zufall, arten)](x, ende);
  }

  return reihe(
    zeichneOeffnungen(s, kisten, "#b08a5c", "recht", "#4a3826", 0.5),
    zeichneLinien(s, streben, "#6d5236", 0.5),
    zeichneVielecke(s, saecke, "#cdbd98", "#7a6a50", 0.4),
    zeichneStehendeFaesser(s, faesser, "#7d5c3e"),
    zeichneOeffnungen(s, ballen, "#d8d0bc", "recht", "#6b5a44", 0.45),
    zeichneLinien(
      s,
      ballen.flatMap(([x, y, w, h]) => senkrechte([x + 0.25 * w, x + 0.75 * w], y, y + h)),
      ALTHOLZ,
      0.7,
    ),
  );
}
