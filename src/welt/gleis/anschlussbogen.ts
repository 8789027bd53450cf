// Schließt eine Linie an die Richtung ihres Ortes an, wo sie zu schräg auf sie trifft: ein Bogen weg von der Achse, ein
// zweiter auf die Linie, dazwischen eine Gerade.
import type { Punkt } from "../gegend/projektion.ts";

/**
 * Halbmesser in m, und wie weit der zweite Bogen drehen darf, der beste Versuch zuerst: Je weniger er dreht, desto näher
 * bleibt der Anschluss an der Linie.
 */
const VERSUCHE = [
  [150, 0.5],
  [120, 0.5],
  [120, 0.9],
  [110, 1.5],
  [90, 1.5],
  [75, 1.5],
] as const;
const SPAETESTENS_PROBEN = 45;
const FRUEHESTENS_PROBEN = 6;

interface Zweibogen {
  halbmesser: number;
  laenge: number;
  /** Weg bis zum Ende des ersten Bogens und der Geraden */
  bisGerade: number;
  bisBogen: number;
  /** 1 dreht nach rechts, -1 nach links */
  erster: number;
  zweiter: number;
  richtung: Punkt;
}

/** Winkel von a nach b, wenn man in die genannte Seite dreht. */
function drehung(a: Punkt, b: Punkt, seite: number): number {
  const winkel = seite * Math.atan2(a[0] * b[1] - a[1] * b[0], a[0] * b[0] + a[1] * b[1]);
  return winkel < -1e-9 ? winkel + 2 * Math.PI : Math.max(0, winkel);
}

/** Der kürzeste Weg von a nach b, der beide Richtungen einhält. */
function verbinde(
  a: Punkt,
  ab: Punkt,
  b: Punkt,
  an: Punkt,
  [halbmesser, drehtHoechstens]: readonly [number, number],
): Zweibogen | undefined {
  let kuerzester: Zweibogen | undefined;
  for (const erster of [1, -1]) {
    for (const zweiter of [1, -1]) {
      // Von Mittelpunkt zu Mittelpunkt; dreht der zweite Bogen anders herum, kreuzt die Gerade diese Linie.
      const dx = b[0] - a[0] - (an[1] * zweiter - ab[1] * erster) * halbmesser;
      const dz = b[1] - a[1] + (an[0] * zweiter - ab[0] * erster) * halbmesser;
      const quer = (zweiter - erster) * halbmesser;
      const d2 = dx * dx + dz * dz;
      if (d2 <= quer * quer || d2 < 1e-6) continue;
      const gerade = Math.sqrt(d2 - quer * quer);
      const richtung: Punkt = [(dx * gerade + dz * quer) / d2, (dz * gerade - dx * quer) / d2];
      const w1 = drehung(ab, richtung, erster);
      const w2 = drehung(richtung, an, zweiter);
      if (w1 > Math.PI || w2 > drehtHoechstens) continue;
      const bisGerade = w1 * halbmesser;
      const bisBogen = bisGerade + gerade;
      const laenge = bisBogen + w2 * halbmesser;
      if (laenge >= (kuerzester?.laenge ?? Infinity)) continue;
      kuerzester = { halbmesser, laenge, bisGerade, bisBogen, erster, zweiter, richtung };
    }
  }
  return kuerzester;
}

/** Der Punkt nach einem Bogen dieser Länge. */
function aufBogen([x, z]: Punkt, [tx, tz]: Punkt, seite: number, halbmesser: number, weg: number): Punkt {
  const laengs = halbmesser * Math.sin(weg / halbmesser);
  const quer = halbmesser * (1 - Math.cos(weg / halbmesser)) * seite;
  return [x + tx * laengs - tz * quer, z + tz * laengs + tx * quer];
}

function punktAuf(bogen: Zweibogen, a: Punkt, ab: Punkt, b: Punkt, an: Punkt, weg: number): Punkt {
  const { halbmesser, erster, zweiter, richtung, laenge, bisGerade, bisBogen } = bogen;
  if (weg <= bisGerade) return aufBogen(a, ab, erster, halbmesser, weg);
  if (weg >= bisBogen) return aufBogen(b, [-an[0], -an[1]], -zweiter, halbmesser, laenge - weg);
  const [x, z] = aufBogen(a, ab, erster, halbmesser, bisGerade);
  return [x + richtung[0] * (weg - bisGerade), z + richtung[1] * (weg - bisGerade)];
}

/**
 * Ersetzt das Ende einer Reihe bei `von` durch einen solchen Anschluss; `schritt` zeigt in die Reihe, `richtung` ist die
 * des Ortes. Frühestens und spätestens so viele Punkte weiter trifft er auf die Linie.
 */
export function schliesseAn(
  x: Float64Array,
  z: Float64Array,
  von: number,
  schritt: 1 | -1,
  richtung: Punkt,
  [fruehestens, spaetestens]: readonly [number, number],
): void {
  const punkt = (k: number): Punkt => [x[von + k * schritt], z[von + k * schritt]];
  const ort = punkt(0);
  const weitester = Math.min(SPAETESTENS_PROBEN, spaetestens);
  for (const versuch of VERSUCHE) {
    for (let k = Math.max(FRUEHESTENS_PROBEN, fruehestens); k <= weitester; k++) {
      const ziel = punkt(k);
      const [vorX, vorZ] = punkt(k - 1);
      const [nachX, nachZ] = punkt(k + 1);
      const l = Math.hypot(nachX - vorX, nachZ - vorZ) || 1;
      const an: Punkt = [(nachX - vorX) / l, (nachZ - vorZ) / l];
      const bogen = verbinde(ort, richtung, ziel, an, versuch);
      if (!bogen) continue;
      for (let i = 1; i < k; i++) {
        const [px, pz] = punktAuf(bogen, ort, richtung, ziel, an, (i / k) * bogen.laenge);
        x[von + i * schritt] = px;
        z[von + i * schritt] = pz;
      }
      return;
    }
  }
}
