// Straßen, die aus einem Ort hinausführen, und Feldwege: Beide wandern, bis etwas sie aufhält.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { istFlur, istWasser, LANDKLASSE } from "../land/landklassen.ts";
import { streuwert } from "../zellen.ts";
import type { Strassenknoten } from "./knoten.ts";
import { abstandZwischen } from "./polylinie.ts";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

const SCHRITT_M = 20;
const ZU_STEIL = 0.3;
const MUENDET_AB_M = 80;
const MUENDET_BIS_M = 25;
const STRASSEN_AB_RADIUS_M = 120;
const FELDWEG_ALLE_M = 600;
const FELDWEG_BIS_M = 700;

interface Wanderung {
  punkte: Punkt[];
  ende: "feld" | "strasse" | "wald";
}

/**
 * Goes through sine and cosine so that angles on both sides of a full turn count as close: 6.2 and
 * 0.1 are about 0.18 apart, not 6.1.
 */
const winkelAbstand = (a: number, b: number) => Math.abs(Math.atan2(Math.sin(a - b), Math.cos(a - b)));

/**
 * Both kinds of way extend the same list of road points, so the order of calls matters: a way can
 * join those made before it, but not those still to come.
 */
export class Nebenwege {
  constructor(
    private readonly gegend: Gegend,
    private readonly nahGleis: (x: number, z: number) => boolean,
    /** Hier dürfen Wege münden; jeder neue kommt dazu. */
    private readonly strassenpunkte: Punkt[],
  ) {}

  private gesperrt(x: number, z: number): boolean {
    const { gegend } = this;
    if (istWasser(gegend, x, z) || this.nahGleis(x, z)) return true;
    // Rise over 80 m in both directions, combined into one slope. 18 m each way give 25.5 / 80,
    // about 0.32, and block the step.
    const nachOsten = gegend.hoehe(x + 40, z) - gegend.hoehe(x - 40, z);
    return Math.hypot(nachOsten, gegend.hoehe(x, z + 40) - gegend.hoehe(x, z - 40)) / 80 > ZU_STEIL;
  }

  private wandere(start: Punkt, richtung: number, hoechstensM: number, saat: number, waldAbM: number): Wanderung {
    const punkte: Punkt[] = [[start[0], start[1]]];
    for (let m = SCHRITT_M, winkel = richtung; m <= hoechstensM; m += SCHRITT_M) {
      winkel += (streuwert(saat, m) - 0.5) * 0.18;
      const [ax, az] = punkte[punkte.length - 1];
      const hier: Punkt = [ax + Math.cos(winkel) * SCHRITT_M, az + Math.sin(winkel) * SCHRITT_M];
      const [x, z] = hier;
      // The blocked point is not added, so the way ends one step before the obstacle and counts as
      // ending in the field.
      if (this.gesperrt(x, z)) break;
      punkte.push(hier);
      // Without the first 80 m a way would join the very road it starts from. The first point
      // found within 25 m is taken, not necessarily the nearest.
      const ziel = m >= MUENDET_AB_M && this.strassenpunkte.find((p) => abstandZwischen(p, hier) < MUENDET_BIS_M);
      if (ziel) {
        const weit = abstandZwischen(ziel, hier);
        // The way stops 3.8 m short of the road point. From 20 m away the share is 0.81, so 16.2 m
        // are added; at 4.8 m or less the extra piece is left out.
        const anteil = (weit - 3.8) / weit;
        if (weit > 4.8) punkte.push([x + (ziel[0] - x) * anteil, z + (ziel[1] - z) * anteil]);
        return { punkte, ende: "strasse" };
      }
      if (m > waldAbM && this.gegend.klasse(x, z) === LANDKLASSE.wald) return { punkte, ende: "wald" };
    }
    return { punkte, ende: "feld" };
  }

  /** `belegt`: In diese Richtungen führen schon Hauptstraßen. */
  ortsstrassen({ x, z, r, stadt, bahnhof }: Strassenknoten, belegt: readonly number[]): Strassenzug[] {
    if (bahnhof || r < STRASSEN_AB_RADIUS_M) return [];
    const zuege: Strassenzug[] = [];
    // Between two and five streets: a radius of 120 gives 2, 600 gives 4 and 1000 is capped at 5.
    const zahl = Math.min(5, Math.max(2, Math.round(r / 150)));
    for (let n = 0; n < zahl; n++) {
      const richtung = (streuwert(x, z) + n / zahl) * 2 * Math.PI;
      if (belegt.some((andere) => winkelAbstand(andere, richtung) < 0.6)) continue;
      // With a radius of 300 the way may run 830 m, and woods end it once it is more than 330 m
      // long.
      const { punkte, ende } = this.wandere([x, z], richtung, r * 1.1 + 500, x + 17 * n, r * 1.1);
      if (punkte.length < 3) continue;
      const drinnen = punkte.filter((p) => abstandZwischen(p, [x, z]) <= r * 1.05);
      const draussen = punkte.filter((p) => !drinnen.includes(p));
      const laeuftAus = ende === "strasse" ? 0 : 1;
      if (drinnen.length >= 2) {
        const b = stadt ? STRASSENBREITE_M.stadt : STRASSENBREITE_M.dorf;
        const belag = stadt ? BELAG.pflaster : BELAG.schotter;
        // If the way goes on outside, the street does not run out at the edge of the place; the
        // field track takes over that end.
        zuege.push({ b, p: drinnen, belag, o: [0, draussen.length > 0 ? 0 : laeuftAus] });
      }
      // The last point inside is repeated as the first one outside, otherwise a gap would open
      // between street and track.
      if (draussen.length > 0) zuege.push(feldweg([drinnen[drinnen.length - 1], ...draussen], laeuftAus));
      // Added after the walk, so that a way cannot join itself.
      this.strassenpunkte.push(...punkte);
    }
    return zuege;
  }

  feldwege({ p }: Strassenzug): Strassenzug[] {
    const zuege: Strassenzug[] = [];
    for (let k = 1, seitM = 0; k < p.length; k++) {
      seitM += abstandZwischen(p[k - 1], p[k]);
      if (seitM < FELDWEG_ALLE_M) continue;
      // Reset before the ground is checked, so an unsuitable spot costs another 600 m before the
      // next attempt.
      seitM = 0;
      const [x, z] = p[k];
      if (!istFlur(this.gegend.klasse(x, z))) continue;
      // At a right angle to the road, with the scatter value choosing the side.
      const richtung = Math.atan2(z - p[k - 1][1], x - p[k - 1][0]) + (streuwert(x, z) < 0.5 ? 0.5 : -0.5) * Math.PI;
      const { punkte, ende } = this.wandere(p[k], richtung, FELDWEG_BIS_M, x + z, 0);
      // A track that ends in the open needs 12 steps, or 240 m, to be kept; one that reaches a
      // road or woods needs 4, or 80 m.
      if (punkte.length < (ende === "feld" ? 13 : 5)) continue;
      zuege.push(feldweg(punkte, ende === "feld" ? 1 : 0));
      this.strassenpunkte.push(...punkte);
    }
    return zuege;
  }
}

function feldweg(p: Punkt[], laeuftAus: 0 | 1): Strassenzug {
  return { b: STRASSENBREITE_M.feldweg, p, belag: BELAG.feldweg, o: [0, laeuftAus] };
}
