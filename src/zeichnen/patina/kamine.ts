/*
 * Finds chimneys among the rectangles of a drawing, reports their heads and, for the patina, adds
 * soot, joints and a cap. Both entry points go through the same search, so the heads are reported
 * with or without patina. Running both on one drawing would report each chimney twice.
 */
import { skaliereFarbe } from "../stift/farbe.ts";
import { waehleAus } from "../stift/kern.ts";
import { merkeKopfpunkt } from "../stift/kopfpunkte.ts";
import { je, zaehle } from "../stift/teilung.ts";
import { type Befund, type Flaeche, fugenzahl, type Patina, untersuche } from "./befund.ts";
import { kanaeleVon, stoffKlasse } from "./lesen.ts";
import { d, fuellung, pfad, RUSS, rechteck, ring, strich, umrandet } from "./schreiben.ts";

/** Schlank, nicht dunkel wie eine Öffnung, und höher als das höchste Fenster. */
function istKamin({ y, w, h, fuellung: farbe }: Flaeche, cm: Befund["cm"], hoechstesFenster: number): boolean {
  if (cm(w) < 25 || cm(w) > 130 || cm(h) < 70 || cm(h) > 600 || h <= 1.2 * w || y + h / 2 >= hoechstesFenster)
    return false;
  const kanaele = kanaeleVon(farbe);
  // A fill that is not a six-digit hex colour has no brightness to test and passes.
  return !kanaele || (kanaele[0] + kanaele[1] + kanaele[2]) / 3 >= 60;
}

function meldeKamine({ m, cm, boden, fenster, flaechen }: Befund): Flaeche[] {
  // Without windows the minimum would be Infinity and height would rule nothing out, so the limit
  // is then 2 m above the ground.
  const hoechstesFenster = fenster.length ? Math.min(...fenster.map(({ y }) => y)) : boden - 2 * m;
  const kamine = flaechen.filter((flaeche) => istKamin(flaeche, cm, hoechstesFenster));
  for (const { x, y, w } of kamine) merkeKopfpunkt(x + w / 2, y, w, 1);
  return kamine;
}

/** Meldet nur die Köpfe, für Zeichnungen ohne Patina. */
export function sucheKamine(svg: string, licht: string, pxJeMeter: number, boden: number): void {
  meldeKamine(untersuche(svg, licht, pxJeMeter, boden));
}

/**
 * The caps draw from the chimney top `y` downwards, so the reported head stays at the right
 * height.
 */
type Kappe = (patina: Patina, kamin: Flaeche) => string;

const platte: Kappe = ({ m, s }, { x, y, w }) =>
  rechteck(x - 0.06 * m, y, w + 0.12 * m, 0.1 * m, umrandet("#8f877a", 0.5 * s));

const haube: Kappe = ({ m, s }, { x, y, w }) =>
  rechteck(x + 0.04 * m, y + 0.12 * m, w - 0.08 * m, 0.16 * m, fuellung("#26221f")) +
  pfad(
    ring([
      [x - 0.1 * m, y + 0.14 * m],
      [x + w / 2, y],
      [x + w + 0.1 * m, y + 0.14 * m],
    ]),
    umrandet("#5a5f63", 0.5 * s),
  );

const kranz: Kappe = ({ m, s }, { x, y, w, fuellung: farbe }) =>
  rechteck(x - 0.04 * m, y + 0.06 * m, w + 0.08 * m, 0.08 * m, umrandet(skaliereFarbe(farbe, 0.9), 0.5 * s)) +
  rechteck(x - 0.08 * m, y + 0.14 * m, w + 0.16 * m, 0.08 * m, umrandet(skaliereFarbe(farbe, 0.95), 0.5 * s));

export function berusseKamine(patina: Patina): void {
  const { m, s, zufall, setze } = patina;
  for (const kamin of meldeKamine(patina)) {
    const { x, y, w, h, fuellung: farbe } = kamin;
    const kappe = waehleAus(zufall, [platte, haube, kranz]);
    const klasse = stoffKlasse(farbe);
    // A brick chimney of 2 m leaves 1.8 m for courses of 15 cm, which makes 12 joints; plaster and
    // stone get none.
    const lagen = klasse === "ziegel" || klasse === "holz" ? fugenzahl(h - 0.2 * m, 0.15 * m) : 0;
    const fugen = pfad(
      je(zaehle(lagen), (k) => d`M${x} ${y + 0.15 * m * (k + 1)}h${w}`),
      strich(skaliereFarbe(farbe, 0.75), 0.3 * s),
    );
    // Soot lies at the bottom, joints above it, and the cap covers both at the top.
    setze(
      kamin.ende,
      rechteck(x, y, w, Math.min(0.3 * h, 0.45 * m), fuellung(RUSS, 0.32)) + fugen + kappe(patina, kamin),
    );
  }
}
