// Getreide und was ihm gleicht: Halme mit Ähren oder Rispen, junge Saat, Stoppeln.
import { fuerJedes, type Ort, wiederholt } from "../pinsel/formen.ts";
import { geneigt } from "../pinsel/wege.ts";
import { type Feldpflanze, flaeche, linie, sichtbar, toeneFarbe } from "./feldpinsel.ts";

/**
 * Position and size of one ear in pixels, worked out by zeichneHalme and passed on to whichever of
 * the two ear painters fits.
 */
interface Aehre {
  /**
   * The top of the stalk, where the ear is attached.
   */
  spitze: Ort;
  /** Zu dieser Seite neigt sie sich. */
  seite: number;
  /**
   * Without the awns, which zeichneAehre adds as a share of this length.
   */
  laenge: number;
  breite: number;
  halmbreite: number;
}

/**
 * Radians away from upright. 1.75 is a little more than a right angle, so that ear hangs. The
 * panicle has no entry because zeichneRispe does not tilt.
 */
const NEIGUNG = { a: 0.1, n: 0.75, g: 1.75 };
const GRANNENLAENGE = { a: 0, n: 0.35, g: 0.9 };

/**
 * A slim diamond: start, one bulge on either side at half the length, and tip.
 */
function spindel(farbe: string, von: Ort, winkel: number, laenge: number, breite: number): string {
  const mitte = geneigt(von, winkel, laenge / 2);
  const bauch = (seite: number) => geneigt(mitte, winkel + (seite * Math.PI) / 2, breite / 2);
  return flaeche(farbe, [von, bauch(1), geneigt(von, winkel, laenge), bauch(-1)]);
}

/**
 * Grains hang straight down, alternating left and right. Since y grows downwards, the first sits
 * 0.2 ear lengths above the stalk's top and each further one 0.28 lower.
 */
function zeichneRispe({ zweite, fein }: Feldpflanze, { spitze, laenge, breite, halmbreite }: Aehre): string {
  return wiederholt(fein ? 3 : 2, (k) => {
    const ende = { x: spitze.x + (k % 2 ? 0.45 : -0.45) * laenge, y: spitze.y + laenge * (0.28 * k - 0.2) };
    const ansatz = { x: spitze.x, y: ende.y - 0.12 * laenge };
    return (
      (fein ? linie(toeneFarbe(zweite, -0.3), sichtbar(0.5 * halmbreite), ansatz, ende) : "") +
      spindel(k % 2 ? toeneFarbe(zweite, -0.2) : zweite, ende, Math.PI, 0.32 * laenge, 1.1 * breite)
    );
  });
}

/**
 * With detail the ear is three overlapping spindles, each turned 0.08 further to the leaning side,
 * which bends it. Each is 0.42 of the length and the next starts after three quarters of it, so
 * together they span 2 × 0.315 + 0.42 = 1.05 lengths.
 */
function zeichneAehre({ zweite, fein }: Feldpflanze, art: keyof typeof NEIGUNG, aehre: Aehre): string {
  const { seite, laenge, breite } = aehre;
  const winkel = seite * NEIGUNG[art];
  let ort = aehre.spitze;
  let bild = "";
  if (fein) {
    for (let k = 0; k < 3; k++) {
      const richtung = winkel + seite * (k - 1) * 0.08;
      bild += spindel(k ? zweite : toeneFarbe(zweite, -0.2), ort, richtung, 0.42 * laenge, breite * (1 - 0.12 * k));
      ort = geneigt(ort, richtung, 0.75 * 0.42 * laenge);
    }
  } else {
    bild = spindel(zweite, ort, winkel, laenge, breite);
    ort = geneigt(ort, winkel, laenge);
  }
  // Short awns are dropped without detail; the long ones of "g" remain, as a single line.
  if (art === "a" || (art === "n" && !fein)) return bild;

  const granne = laenge * GRANNENLAENGE[art];
  const ende = geneigt(ort, winkel, granne);
  const grannen = fuerJedes(fein ? [-0.18, 0, 0.18] : [0], (ab) =>
    linie(zweite, sichtbar(0.45 * aehre.halmbreite), ort, { x: ende.x + ab * granne, y: ende.y + ab * seite * granne }),
  );
  return bild + grannen;
}

export function zeichneHalme(pflanze: Feldpflanze): string {
  const { form, x, breite, hoehe, fein, los } = pflanze;
  // 4 % of the plant's height, but at least 2.2 cm in the field and never below the thinnest line.
  const halmbreite = sichtbar(0.04 * hoehe, 0.022 * pflanze.pxJeMeter);
  const dunkel = toeneFarbe(pflanze.farbe, -0.16);
  // Must stay above 1, because the spacing divides by zahl - 1.
  const zahl = fein ? 4 : 3;
  return wiederholt(zahl, (n) => {
    // Spreads the stalks evenly from -0.5 to 0.5 of the width, then shifts each by up to an eighth
    // of the width.
    const abseits = (n / (zahl - 1) - 0.5) * breite + (los(n) - 0.5) * 0.25 * breite;
    const laenge = hoehe * (0.8 + 0.2 * los(n + 9));
    // `quer` scales this stalk's own offset: 0 is the middle of the plant, 1 the place of the tip.
    // Feet at 0.15 stand close together and the stalks fan out upwards.
    const bei = (quer: number, hoch: number, dx = 0, dy = 0) => ({ x: x + quer * abseits + dx, y: dy - hoch * laenge });
    const spitze = bei(1, 1);
    const farbe = n % 2 ? dunkel : pflanze.farbe;
    // Stubble is settled before the ears, so `ae` has no effect when `st` is set.
    if (form.st) {
      const schnitt = linie(form.lt ?? toeneFarbe(pflanze.farbe, 0.35), 1.3 * halmbreite, spitze, bei(1.02, 1.14));
      return linie(farbe, 1.3 * halmbreite, bei(0.5, 0), spitze) + (fein ? schnitt : "");
    }
    // One triangle: a foot two stalk widths wide, running to a point outside the usual tip.
    if (!form.ae) return flaeche(farbe, [bei(0.15, 0, -halmbreite), bei(0.15, 0, halmbreite), bei(1.25, 1)]);

    // Ears and leaves turn outwards, away from the middle of the plant.
    const seite = abseits < 0 ? -1 : 1;
    const knie = bei(0.55, 0.55);
    const blatt = 0.25 + 0.15 * los(n + 3);
    const blattecken = [
      bei(0.3, blatt),
      bei(0.3, blatt, 0, -1.6 * halmbreite),
      bei(0.3, blatt - 0.06, seite * 0.45 * breite),
    ];
    const aehre = {
      spitze,
      seite,
      laenge: 0.18 * hoehe,
      breite: Math.max(2.4 * halmbreite, 0.075 * hoehe),
      halmbreite,
    };
    return (
      linie(farbe, halmbreite, bei(0.15, 0), knie) +
      linie(farbe, halmbreite, knie, spitze) +
      (fein && n % 2 === 0 ? flaeche(dunkel, blattecken) : "") +
      (form.ae === "r" ? zeichneRispe(pflanze, aehre) : zeichneAehre(pflanze, form.ae, aehre))
    );
  });
}
