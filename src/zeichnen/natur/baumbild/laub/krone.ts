// Die Krone als Wolken aus Laub: wo sie liegen und wie jede gemalt wird.
import { streuung } from "../../../../zug/grund/zufall.ts";
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import {
  baumStrichAttribute,
  flaeche,
  fuerJedes,
  type Ort,
  strich,
  type Toene,
  wiederholt,
} from "../../pinsel/formen.ts";
import { zeichneSchneehaube } from "../../pinsel/schnee.ts";
import { streuePunkt, wolkenUmriss } from "../../pinsel/wege.ts";
import { type Baumauftrag, LAUB_MINDESTRADIUS, zieheSaat } from "../baumauftrag.ts";
import type { Geaest } from "../holz/geaest.ts";
import type { Laubbaumform } from "../tafeln/baumform.ts";
import type { Belaubung } from "./belaubung.ts";
import { baueBlattwerk } from "./blattwerk.ts";

/**
 * One ellipse of foliage, with x and y as its centre. Its random values are drawn once in
 * formeWolke and used later, when clouds are sorted out and painted.
 */
export interface Laubwolke extends Ort {
  rx: number;
  ry: number;
  /** Die Wolke bleibt, solange die Krone dichter ist als dies. */
  wurf: number;
  /**
   * Handed to laub.toene when painting, to choose the tones of this cloud.
   */
  farbWurf: number;
  /**
   * Starts a random sequence of the cloud's own in zeichneLaub, so details painted in one cloud do
   * not shift those of the next.
   */
  saat: number;
}

export interface Krone {
  mitte: Ort;
  breite: number;
  hoehe: number;
  /**
   * Density of the foliage times that of the tree form. Clouds whose wurf lies below it stay.
   */
  dichte: number;
  /** mittlerer Radius einer Wolke */
  radius: number;
  /** von oben nach unten, wie sie gemalt werden */
  wolken: Laubwolke[];
}

const GESCHLOSSEN_AB_DICHTE = 0.9;

/**
 * Draws the same number of random values for any cloud, including those dropped later for their
 * wurf. A change of density therefore leaves the remaining clouds where they were.
 */
function formeWolke(anker: Ort, radius: number, form: Laubbaumform, boden: number, zufall: Zufall): Laubwolke {
  const { haengend = 0, flach = 1 } = form;
  const wurf = zufall();
  const farbWurf = zufall();
  const rx = radius * (0.8 + 0.45 * zufall()) * (haengend ? 0.8 : 1);
  const rund = radius * (0.72 + 0.35 * zufall());
  // Hanging foliage stretches the cloud downward: haengend 0.5 makes it 1.3 times as high, while
  // rx above shrinks to 0.8.
  const ry = rund * (1 + 0.6 * haengend) * flach;
  // Hanging clouds sink below their anchor, but the limit lets at most a twentieth of ry reach
  // under the ground.
  const y = Math.min(anker.y + 0.4 * haengend * rund, boden - 0.95 * ry);
  return { x: anker.x, y, rx, ry, wurf, farbWurf, saat: zieheSaat(zufall) };
}

/** Ein Strauch ist bis zum Boden belaubt: Unter jeder Spitze sitzt eine weitere Wolke, die tiefen näher am Stock. */
function saum(spitzen: readonly Ort[], fuss: Ort): Ort[] {
  return spitzen.map(({ x, y }, i) => {
    // Cycles through the heights 0.2, 0.42 and 0.64 of the tip. The matching sideways shares are
    // 0.5, 0.72 and 0.94, which keeps the low clouds near the stem.
    const hoch = 0.2 + 0.22 * (i % 3);
    return { x: fuss.x + (0.3 + hoch) * (x - fuss.x), y: fuss.y + hoch * (y - fuss.y) };
  });
}

/** Halbe Breite einer Säule in der Höhe `v` der Krone: unten schmal, im unteren Drittel am breitesten, oben spitz. */
function flamme(v: number): number {
  // Both branches give 1 at v = 0.3, so the contour has no step there. It starts at 0.62 at the
  // bottom and ends at 0 at the top.
  return v < 0.3 ? 0.62 + 0.38 * Math.sin((Math.PI / 0.6) * v) : (1 - ((v - 0.3) / 0.7) ** 1.7) ** 0.9;
}

/** Die Pyramidenpappel ist rundum bis fast zum Boden belaubt, wo auch immer ihre Äste enden. */
function saeule(baum: Baumauftrag<Laubbaumform>, geaest: Geaest, radius: number, zufall: Zufall): Laubwolke[] {
  const { kroneB, kroneH, neigung, stammH } = geaest;
  const reihen = Math.max(6, Math.round((1.05 * kroneH) / radius));
  return Array.from({ length: reihen }, (_, reihe) => (reihe + 0.5) / reihen).flatMap((v) => {
    // Takes off 0.7 radius because the clouds reach beyond their own centres. Near the top this
    // would turn negative, hence the limit at 0.
    const halb = Math.max(0, 0.5 * kroneB * flamme(v) - 0.7 * radius);
    // With halb 20 and radius 10 this gives 1 + 3 = 4 clouds, set at -1, -1/3, 1/3 and 1 of the
    // half width.
    const zahl = 1 + Math.ceil((1.5 * halb) / radius);
    // Der Wipfel läuft in kleinen Wolken aus.
    const eigenerRadius = radius * Math.min(1, 0.35 + 2.2 * (1 - v));
    return Array.from({ length: zahl }, (_, i) => {
      // A single cloud sits on the axis; the formula for several would divide by zero.
      const quer = zahl > 1 ? (2 * i) / (zahl - 1) - 1 : 0;
      const anker = {
        x: baum.x + neigung * v + quer * halb + 0.3 * radius * (zufall() - 0.5),
        y: baum.y - stammH - kroneH * (0.03 + 0.93 * v) + 0.9 * eigenerRadius * (zufall() - 0.5),
      };
      return formeWolke(anker, eigenerRadius, baum.form, baum.y, zufall);
    });
  });
}

/** Je Zelle eines Rasters bleibt die erste Wolke. */
function duenneAus(wolken: readonly Laubwolke[], fuss: Ort, zelleB: number, zelleH: number): Laubwolke[] {
  const besetzt = new Set<string>();
  return wolken.filter(({ x, y }) => {
    // The grid is counted from the foot of the trunk, sideways and upward.
    const zelle = `${Math.floor((x - fuss.x) / zelleB)},${Math.floor((fuss.y - y) / zelleH)}`;
    // The add call returns the set itself, which counts as true, so the first cloud in a cell is
    // kept and the cell marked in one step.
    return !besetzt.has(zelle) && besetzt.add(zelle);
  });
}

export function legeKrone(baum: Baumauftrag<Laubbaumform>, geaest: Geaest, laub: Belaubung, zufall: Zufall): Krone {
  const { form, x, y } = baum;
  const { kroneB: breite, kroneH: hoehe, spitzen } = geaest;
  const dichte = laub.dichte * (form.dichte ?? 1);
  const eigenerRadius = breite * form.wolkeR * laub.groesse;
  // Small crowns get clouds of at least the minimum radius, yet that minimum is itself capped by
  // the crown's width and height, so that a tiny tree does not end up as one blob.
  const radius = Math.max(eigenerRadius, Math.min(LAUB_MINDESTRADIUS * laub.groesse, 0.3 * breite, 0.32 * hoehe));
  // Wolken, die größer wurden als gewollt, rücken weiter auseinander.
  const zelle = radius * (1.6 * (eigenerRadius / radius) ** 2 >= 1 ? 0.85 : 1.15);
  const mitte = { x: x + geaest.neigung, y: y - geaest.stammH - 0.52 * hoehe };

  if (form.saeule) {
    // Filtering comes after the whole column is built, so the density does not disturb the random
    // sequence. A column is not thinned by the grid.
    const wolken = saeule(baum, geaest, radius, zufall).filter(({ wurf }) => wurf < dichte);
    return { mitte, breite, hoehe, dichte, radius, wolken: wolken.sort((a, b) => a.y - b.y) };
  }
  // Extra anchors fill the inside of the crown, where no branch tips need lie: 20 tips give 6 of
  // them, and few tips still give 3.
  const innere = Array.from({ length: Math.max(3, Math.round(0.3 * spitzen.length)) }, () =>
    streuePunkt(mitte.x, mitte.y, 0.24 * breite, 0.216 * hoehe, zufall),
  );
  // The order sets precedence in duenneAus, where the first cloud in a cell wins: branch tips
  // first, then the inner clouds, then the hem of a shrub.
  const alle = [...spitzen, ...innere, ...(form.strauch ? saum(spitzen, baum) : [])].map((anker) =>
    formeWolke(anker, radius, form, y, zufall),
  );
  // Clouds are dropped by density before the grid is applied; otherwise a dropped cloud could
  // occupy a cell and push out one that stays.
  const wolken = duenneAus(
    alle.filter(({ wurf }) => wurf < dichte),
    baum,
    zelle,
    zelle * (form.flach ?? 1),
  );
  // Lower clouds are painted later and overlap the upper ones. zeichneHinterlaub also relies on
  // this order when it takes the first and last cloud as the crown's limits.
  return { mitte, breite, hoehe, dichte, radius, wolken: wolken.sort((a, b) => a.y - b.y) };
}

/** Schließt hinter den Ästen die Lücken einer dichten Krone. */
export function zeichneHinterlaub(
  { form, w }: Baumauftrag<Laubbaumform>,
  krone: Krone,
  laub: Belaubung,
  zufall: Zufall,
): string {
  if (krone.dichte < GESCHLOSSEN_AB_DICHTE || form.saeule) return "";
  const { mitte, breite, hoehe, wolken } = krone;
  // Es bleibt zwischen den äußersten Wolken; wo es vorstünde, hinge ein glatter Lappen am Baum.
  const oben = Math.max(wolken[0].y, mitte.y - (0.04 + 0.42 * (form.flach ?? 1)) * hoehe);
  // With flach 1 the area may reach from 0.46 of the height above the centre to 0.38 below it,
  // unless the outermost cloud centres lie closer.
  const unten = Math.min(wolken.at(-1)!.y, mitte.y - (0.04 - 0.42 * (form.flach ?? 1)) * hoehe);
  const umriss = wolkenUmriss(mitte.x, (oben + unten) / 2, 0.36 * breite, 0.42 * (unten - oben), zufall);
  return flaeche(umriss, laub.toene(0.9)[0], baumStrichAttribute(w));
}

function zeichneLaubwolke(
  x: number,
  y: number,
  rx: number,
  ry: number,
  farben: Toene,
  zufall: Zufall,
  w: number,
): string {
  const koerper = wolkenUmriss(x, y, rx, ry, zufall, 12 + Math.floor(4 * zufall()));
  // The middle and light patches shrink and move to the upper left, which makes the light seem to
  // come from there.
  const mitte = wolkenUmriss(x - 0.12 * rx, y - 0.14 * ry, 0.74 * rx, 0.68 * ry, zufall, 10);
  const glanz = wolkenUmriss(x - 0.34 * rx, y - 0.36 * ry, 0.3 * rx, 0.22 * ry, zufall, 7);
  const blattboegen = wiederholt(5, () => {
    const ort = streuePunkt(x - 0.08 * rx, y - 0.05 * ry, 0.55 * rx, 0.44 * ry, zufall);
    const weite = rx * (0.16 + 0.1 * zufall());
    // Two of these sagging arcs follow one another, and the path starts one weite to the left, so
    // the pair is centred on ort.
    const bogen = fest`q${weite / 2} ${0.55 * weite} ${weite} 0`;
    return fest`M${ort.x - weite} ${ort.y}${bogen}${bogen}`;
  });
  return (
    flaeche(koerper, farben[0], baumStrichAttribute(w)) +
    flaeche(mitte, farben[1]) +
    strich(blattboegen, farben[0], 0.9 * w) +
    flaeche(glanz, farben[2])
  );
}

function zeichneStraehnen(
  { x, y, rx, ry }: Laubwolke,
  haengend: number,
  farbe: string,
  zufall: Zufall,
  w: number,
): string {
  const straehnen = wiederholt(3, () => {
    const ansatz = fest`M${x + (zufall() - 0.5) * 1.2 * rx} ${y + 0.5 * ry}`;
    // With ry 20 and haengend 0.5 the strands hang down between 4.5 and 9.
    return fest`${ansatz}l${(zufall() - 0.5) * 0.1 * rx} ${0.75 * ry * haengend * (0.6 + 0.6 * zufall())}`;
  });
  return strich(straehnen, farbe, Math.max(w, 0.07 * rx));
}

export function zeichneLaub({ form, w, schnee }: Baumauftrag<Laubbaumform>, krone: Krone, laub: Belaubung): string {
  // Built once for the mean cloud radius and then applied to the clouds one by one.
  const blattwerk = baueBlattwerk(form.blatt ?? "eifoermig", krone.radius);
  return fuerJedes(krone.wolken, (wolke) => {
    const { x, y, rx, ry } = wolke;
    const zufall = streuung(wolke.saat);
    const farben = laub.toene(wolke.farbWurf);
    // The cloud, the strands and the snow cap draw from the same sequence in this order, so
    // rearranging them changes the picture.
    return (
      zeichneLaubwolke(x, y, rx, ry, farben, zufall, w) +
      blattwerk(x, y, rx, ry, farben, wolke.saat) +
      (form.haengend ? zeichneStraehnen(wolke, form.haengend, farben[0], zufall, w) : "") +
      (schnee ? zeichneSchneehaube(x, y, rx, ry, zufall) : "")
    );
  });
}
