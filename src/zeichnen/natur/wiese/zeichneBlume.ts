// Eine Gruppe Blumen einer Art als eine SVG-Gruppe.
import { streuung } from "../../../zug/grund/zufall.ts";
import type { Zufall } from "../../stift/typen.ts";
import type { Pflanzenbildoptionen } from "../pinsel/bildoptionen.ts";
import { fuerJedes, gruppe, LINKS_RECHTS, type Ort, strich, wiederholt } from "../pinsel/formen.ts";
import { kurve } from "../pinsel/wege.ts";
import { ganzzahlAus } from "../spanne.ts";
import { zeichneBluetenkopf } from "./bluetenkopf.ts";
import { BLUMEN, BLUMEN_VARIANTEN, type Bluetenform, type Blume, type Blumenart } from "./blumen.ts";
import { blattPfad } from "./halm.ts";

/**
 * Stems and leaves share these greens for all species; the colours of the row go to the flower
 * head.
 */
const STENGELFARBEN = { mittel: "#548a3a", hell: "#76a652" };

/** als Anteil der Höhe */
const BLUETENGROESSE: Record<Bluetenform, number> = {
  dolde: 0.09,
  aehre: 0.05,
  glocke: 0.06,
  kopf: 0.07,
  traube: 0.08,
  trompete: 0.2,
  korb: 0.09,
  schale: 0.08,
  schwert: 0.1,
  stern: 0.1,
};

function zeichneBlaetter(blume: Blume, fuss: Ort, laenge: number, farbe: string, w: number, zufall: Zufall): string {
  // Returns before any random number is drawn, so the stems of a leafless species fall differently
  // from those of others with the same seed.
  if (blume.ohneBlatt) return "";
  return fuerJedes(LINKS_RECHTS, (seite) => {
    const spitze = (weit: number, hoch: number) => ({ x: fuss.x + seite * laenge * weit, y: fuss.y - laenge * hoch });
    // Sword leaves stand almost as high as the stem, at 0.95 of its length, while the others stay
    // low at the foot.
    if (blume.form === "schwert")
      return blattPfad(fuss, spitze(0.15, 0.95), 0.05 * laenge, STENGELFARBEN.mittel, 0.7 * w);
    return blattPfad(fuss, spitze(0.18 + 0.1 * zufall(), 0.12 + 0.1 * zufall()), 0.06 * laenge, farbe, 0.7 * w);
  });
}

/** Eine Blume ohne Stufe ist gerade nicht zu sehen. */
export function zeichneBlume(
  art: Blumenart,
  x: number,
  y: number,
  hoehe: number,
  optionen: Pflanzenbildoptionen = {},
): string {
  // The default applies only to undefined. A null from blumenStufe passes through and yields an
  // empty string below.
  const { stufe = "bluete", variante = 0 } = optionen;
  const blume = BLUMEN[art];
  if (!blume || !stufe) return "";
  const { zahl, saat } = BLUMEN_VARIANTEN[variante] ?? BLUMEN_VARIANTEN[0];
  // The seed depends on the variant alone, so the same species, variant, stage and size give the
  // same group at every place.
  const zufall = streuung(saat * 13 + 5);
  const stengel = ganzzahlAus(zahl, zufall());
  const w = Math.max(0.04, hoehe * 0.008);
  // Measured by the height of the group, not of the stem, so short stems carry heads of full size.
  // At height 40 a krokus with `gr` 0.2 gets 8, where its form alone would give 3.2.
  const kopfgroesse = hoehe * (blume.gr ?? BLUETENGROESSE[blume.form]);

  const trupp = wiederholt(stengel, (nummer) => {
    // Spreads the stems from -0.5 to 0.5. A single one stays in the middle; the formula would
    // divide 0 by 0 for it.
    const platz = stengel > 1 ? nummer / (stengel - 1) - 0.5 : 0;
    const fuss = { x: x + platz * hoehe * 0.55 + (zufall() - 0.5) * hoehe * 0.1, y };
    const laenge = hoehe * (0.75 + 0.35 * zufall()) * (blume.aufrecht ? 0.55 : 1);
    const neigung = (zufall() - 0.5) * laenge * 0.15;
    const kopf = { x: fuss.x + neigung, y: y - laenge };
    const stiel = kurve(fuss, { x: fuss.x + 0.3 * neigung, y: y - 0.6 * laenge }, kopf);
    // Leaves, stem and head are painted over one another in this order, and they also draw their
    // random numbers in it.
    return (
      zeichneBlaetter(blume, fuss, laenge, nummer % 2 ? STENGELFARBEN.mittel : STENGELFARBEN.hell, w, zufall) +
      strich(stiel, STENGELFARBEN.mittel, Math.max(1.2 * w, hoehe * 0.012)) +
      zeichneBluetenkopf(blume, kopf, kopfgroesse, w, zufall, stufe)
    );
  });
  return gruppe(`blume ${art}`, trupp);
}
