// Ein sitzender Mensch im Profil: Ursprung auf der Sitzlinie unter dem Rücken, der Blick nach +x.
import { type Daempfung, FIGUR_KONTUR, heller, mischeFarbe } from "./farben.ts";
import { type Figur, HAUTTOENE, KRAGEN_WEISS } from "./figuren.ts";
import { ellipse, gruppeMit, kreis, linie, pfad, rechteck, reihe, waagrecht } from "./formen.ts";
import { flaeche, gerandet, strich } from "./stile.ts";

export const KIND_MASSSTAB = 0.74;

/**
 * All body paths share one coordinate system: y = 0 is the seat line and negative y goes up, with
 * the crown of the head near -8.8. Moving one part means checking its neighbours, because neck,
 * collar and head overlap by fixed coordinates.
 */
const RUMPF_MANN = "M.2 0L.3-4.3Q.4-5.4 1.25-5.7H1.95Q2.4-5.3 2.45-4.4L2.3 0Z";
const RUMPF_FRAU = "M.2 0L.55-3L.45-4.4Q.55-5.25 1.3-5.45H1.95Q2.15-4.9 2.4-4.45Q2.5-3.8 2.22-3.05L2.3 0Z";
const ARM = "M1.55-5.25Q.8-5.35 .75-4.5L.9-2.6Q1-2.1 1.6-1.9L3.5-1.3V-1.95L1.9-2.6Q1.5-2.7 1.55-3Q1.85-4.4 1.55-5.25Z";
const HALS = "M1.28-5.65L1.3-6.48H2L1.95-5.65Z";
const STEHKRAGEN = "M1.32-5.48L1.28-6.25H1.98L1.95-5.45Z";
const HEMD = "M1.7-5.8L2.05-5.75L2.12-5.42Z";
const KOPF =
  "M1.3-6.42Q.86-6.9 .86-7.7Q.9-8.8 1.8-8.8Q2.5-8.8 2.62-8.2L2.7-7.8L2.66-7.62L2.9-7.22L2.68-7.12L2.7-6.98" +
  "L2.6-6.92L2.64-6.84Q2.62-6.58 2.46-6.54L1.96-6.36Z";
/**
 * Left open on purpose of its use: zeichneKopf appends the closing piece, which differs for men
 * and women, and without it the outline would be incomplete.
 */
const SCHEITEL = "M.88-7.4Q.66-8.86 1.98-8.82Q2.52-8.76 2.64-8.32Q2.1-8.36 1.9-7.9L1.8-7.5Q1.5-7.85 1.38-7.3";
const OHR = "M1.7-7.5Q1.5-7.66 1.5-7.4Q1.5-7.14 1.7-7.12Z";
const AUGE = "M2.5-7.61L2.64-7.66V-7.56Z";
const BART = "M2.76-7.12Q2.6-7.2 2.52-6.94Q2.68-6.96 2.76-7.04Z";

/**
 * Derives a darker companion tone by mixing towards the figure outline colour; a larger anteil
 * lies closer to the outline. It expects a colour that has already been through faerbe, because
 * only FIGUR_KONTUR is added here.
 */
const zurKontur = (farbe: string, anteil: number) => mischeFarbe(farbe, FIGUR_KONTUR, anteil);

function zeichneHut(figur: Figur, faerbe: Daempfung): string {
  // A hat without its own colour takes the hair colour.
  const farbe = faerbe(figur.hutFarbe ?? figur.haar);
  const kontur = faerbe(FIGUR_KONTUR);
  const filz = gerandet(farbe, kontur, 0.08);
  const naht = zurKontur(farbe, 0.35);
  // A raw band colour still has to pass through faerbe, while naht is derived from the dampened
  // hat colour and must not be darkened a second time.
  const band = flaeche(figur.band ? faerbe(figur.band) : naht);
  switch (figur.hut) {
    case "melone":
      return reihe(
        pfad("M.9-8.42Q.86-9.62 1.78-9.62Q2.7-9.62 2.66-8.42Z", filz),
        pfad("M.62-8.56Q1.78-8.3 2.92-8.56L2.86-8.34Q1.78-8.06 .68-8.34Z", filz),
        waagrecht(0.92, 2.64, -8.6, strich(naht, 0.16)),
      );
    case "stroh":
      // The brim follows the band, so it covers the lower edge of both crown and ribbon.
      return reihe(
        pfad("M.9-8.38V-9.22H2.64V-8.38Z", filz),
        rechteck(0.91, -8.66, 1.72, 0.26, band),
        pfad("M.5-8.4H3V-8.24H.5Z", filz),
      );
    case "muetze":
      return reihe(
        pfad("M.86-8.2Q.6-9.1 1.6-9.2Q2.7-9.2 2.7-8.42L3.15-8.3L2.6-8.2Z", filz),
        waagrecht(0.92, 2.7, -8.42, strich(naht, 0.1)),
      );
    case "damenhut":
      return reihe(
        pfad("M.92-8.55L.98-9.25H2.4L2.48-8.55Z", filz),
        rechteck(0.95, -8.86, 1.5, 0.26, band),
        pfad("M.3-8.5Q1.6-8.72 2.98-8.56V-8.4Q1.6-8.56 .3-8.34Z", filz),
        figur.feder && pfad("M1.2-9.15Q.8-9.9 .3-9.15Q.75-9.4 1.2-9.15Z", gerandet(heller(farbe, 0.25), kontur, 0.08)),
      );
    case "kopftuch":
      return reihe(
        pfad("M1.4-6.45L.78-7Q.5-8.95 1.8-8.95Q2.6-8.95 2.74-8.1Q2.1-8.2 1.9-7.5Q1.8-6.8 1.4-6.45Z", filz),
        pfad("M1-6.7L.55-6.45L.7-6.05Z", filz),
      );
    // No hat at all: a plait in hair colour with a ribbon dot at its end, which reuses the band
    // colour or its fallback.
    case "zoepfe":
      return pfad("M.92-7.1Q.6-6.4 .86-5.6", strich(faerbe(figur.haar), 0.26)) + kreis(0.86, -5.56, 0.12, band);
    // A missing or unknown hut leaves the head bare.
    default:
      return "";
  }
}

function zeichneKopf(figur: Figur, haut: string, faerbe: Daempfung): string {
  const haar = faerbe(figur.haar);
  // A woman's hair gets a knot at the back of the head, except under a headscarf, which covers
  // that spot, or with plaits, which take its place.
  const knoten = figur.frau && figur.hut !== "kopftuch" && figur.hut !== "zoepfe";
  // Skin comes first, then hair, then the ear, so the ear stays visible over the hair. The eye is
  // layered white, pupil, lid. The beard comes last and uses the hair colour.
  return reihe(
    pfad(KOPF, gerandet(haut, zurKontur(haut, 0.55), 0.07)),
    pfad(SCHEITEL + (figur.frau ? "L1.3-6.6Q.9-6.8 .88-7.4Z" : "L1.05-6.8Z"), flaeche(haar)),
    knoten && ellipse(0.98, -8.25, 0.36, 0.32, flaeche(haar)),
    pfad(OHR, flaeche(zurKontur(haut, 0.28))),
    linie(2.4, -7.8, 2.66, -7.79, strich(mischeFarbe(haar, haut, 0.3), 0.07)),
    pfad(AUGE, flaeche(faerbe("#e6ddd0"))),
    `<circle cx="2.6" cy="-7.615" r="0.035" ${flaeche(faerbe("#2a241e"))}/>`,
    linie(2.48, -7.67, 2.65, -7.64, strich(zurKontur(haut, 0.6), 0.04)),
    figur.bart && pfad(BART, flaeche(haar)),
  );
}

/**
 * Each raw colour passes through faerbe once at the start; shades for arm, folds and neck are then
 * mixed from the dampened result, so night affects them in step with the jacket and skin.
 */
export function zeichneFigur(figur: Figur, faerbe: Daempfung): string {
  const jacke = faerbe(figur.jacke);
  // A figure without haut takes the first skin tone.
  const haut = faerbe(HAUTTOENE[figur.haut ?? 0]);
  const kragen = faerbe(KRAGEN_WEISS);
  const stoff = (farbe: string) => gerandet(farbe, faerbe(FIGUR_KONTUR), 0.08);
  // Later parts cover earlier ones: the arm lies over the torso, the head over neck and collar,
  // and the hat over the hair.
  const bild = reihe(
    pfad(figur.frau ? RUMPF_FRAU : RUMPF_MANN, stoff(jacke)),
    pfad(ARM, stoff(zurKontur(jacke, 0.15))),
    pfad("M1.95-5.45Q2.25-4.6 2.1-3.6", strich(zurKontur(jacke, 0.4), 0.1)),
    pfad(HALS, flaeche(zurKontur(haut, 0.28))),
    figur.frau ? pfad(STEHKRAGEN, stoff(kragen)) : pfad(HEMD, flaeche(kragen)),
    zeichneKopf(figur, haut, faerbe),
    zeichneHut(figur, faerbe),
  );
  // Scaling works from the origin on the seat line, so a child still sits at the same height while
  // its crown drops from -8.8 to about -6.5.
  return figur.kind ? gruppeMit(`transform="scale(${KIND_MASSSTAB})"`, bild) : bild;
}
