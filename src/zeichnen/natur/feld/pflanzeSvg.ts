// Eine einzelne Pflanze im Bild eines Feldes.
import type { Pflanzenform } from "./feldfruechte.ts";
import { type Feldpflanze, toeneFarbe, zufallAusPaar } from "./feldpinsel.ts";
import { zeichneHalme } from "./halme.ts";
import { zeichneErntehaufen, zeichneHaufen, zeichneScholle } from "./haufen.ts";
import { zeichneBlattbusch, zeichneMais, zeichneStange } from "./stauden.ts";

const KLEINSTE_PFLANZE_PX = 0.25;

/** Reben stehen auf keinem Acker und haben kein Bild. */
const ZEICHNER: Partial<Record<Pflanzenform["f"], (pflanze: Feldpflanze) => string>> = {
  a: zeichneHalme,
  b: zeichneBlattbusch,
  h: zeichneMais,
  s: zeichneStange,
  k: zeichneHaufen,
  hf: zeichneErntehaufen,
  sc: zeichneScholle,
};

/** Pfade ohne Gruppe, der Fuß bei (x, 0). `variation` aus [0, 1] und `nummer` machen die Nachbarn verschieden. */
export function pflanzeSvg(form: Pflanzenform, x: number, pxJeMeter: number, variation = 0.5, nummer = 0): string {
  const massstab = pxJeMeter * (0.85 + 0.3 * variation);
  const breite = form.g * massstab;
  const hoehe = form.h * massstab;
  const groesse = Math.max(breite, hoehe);
  const zeichne = ZEICHNER[form.f];
  const farbe = typeof form.t === "object" ? form.t.at(nummer % form.t.length) : form.t;
  if (!zeichne || !farbe || groesse < KLEINSTE_PFLANZE_PX) return "";
  return zeichne({
    form,
    x,
    pxJeMeter,
    breite,
    hoehe,
    farbe,
    // Lauter gleiche Ähren läsen sich wie ein Gewebe.
    zweite: form.lt ? toeneFarbe(form.lt, 0.4 * (variation - 0.45)) : toeneFarbe(farbe, 0.15),
    variation,
    fein: groesse > (form.f === "a" ? 7 : 2.5),
    los: (n) => zufallAusPaar(7 * nummer + n, Math.floor(variation * 99991)),
    bei: (quer, hoch) => ({ x: x + quer * breite, y: -hoch * hoehe }),
  });
}
