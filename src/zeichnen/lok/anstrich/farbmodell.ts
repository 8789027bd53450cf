// Ein gekaufter Anstrich färbt die Lok um; was heller oder dunkler als ihr Lack war, bleibt es.
import { BLANK } from "../../../zug/lok/farbmodelle.ts";
import { type Daempfung, holeDaempfung, mischeFarbe } from "../../fahrzeug/farben.ts";
import type { Lackierung, Tagesfarben } from "../../fahrzeug/palette.ts";
import type { Lokfarben } from "./farbverweis.ts";
import { ausHsl, liesFarbe, nachHsl, type Rgb, schreibeFarbe } from "./hsl.ts";

const KOERPER_TOENE = ["lok", "lokDunkel", "kessel", "dom", "zylinder", "feuerbuechse", "radkasten"] as const;
/** Sie folgen nur, wo sie erkennbar im Lack der Lok gestrichen waren. */
const NEBEN_TOENE = ["schlot", "rauch", "rahmen", "rad", "speiche"] as const;

/**
 * Pairs of model key and key in the colour set. rad appears twice because one model colour paints
 * both wheel and spokes.
 */
const FARBMODELL_SCHLUESSEL = [
  ["linie", "linie"],
  ["rahmen", "rahmen"],
  ["rad", "rad"],
  ["rad", "speiche"],
  ["bohle", "bohleRot"],
  ["dunkel", "lokDunkel"],
  ["kessel", "kessel"],
  ["schlot", "schlot"],
] as const;

/**
 * Below this saturation a colour counts as grey, since its hue says little.
 */
const BUNT_AB = 0.12;

/**
 * A grey reference matches only greys. Otherwise the hue distance is taken around the circle: 350
 * against 10 gives 160 - 180, a distance of 20, which is under 32.
 */
function gleicherFarbton(farbe: Rgb, bezug: Rgb): boolean {
  const [ton, satt] = nachHsl(farbe);
  const [bezugTon, bezugSatt] = nachHsl(bezug);
  if (bezugSatt < BUNT_AB) return satt < BUNT_AB;
  return satt >= 0.08 && Math.abs(((ton - bezugTon + 540) % 360) - 180) < 32;
}

function aehnlicheHelligkeit(farbe: Rgb, bezug: Rgb): boolean {
  const [, satt, hell] = nachHsl(farbe);
  return satt >= 0.06 && Math.abs(hell - nachHsl(bezug)[2]) <= 0.15;
}

/**
 * Reads from satz and writes to neu, so every tone is compared with the old paint and the order of
 * the loops doesn't matter. If either colour can't be read, the copy goes back unchanged.
 */
function faerbeNachFarbmodell(satz: Lokfarben, tag: Tagesfarben): Lokfarben {
  const neu = { ...satz };
  const ziel = liesFarbe(tag.farbmodell?.farbe);
  const lack = liesFarbe(satz.lok);
  if (!ziel || !lack) return neu;

  const [zielTon, zielSatt, zielHell] = nachHsl(liesFarbe(holeDaempfung(tag)(schreibeFarbe(ziel))) ?? ziel);
  const [, lackSatt, lackHell] = nachHsl(lack);
  const faerbe = (schluessel: (typeof KOERPER_TOENE | typeof NEBEN_TOENE)[number], nurGleichHell: boolean) => {
    const farbe = liesFarbe(satz[schluessel]);
    if (!farbe || !gleicherFarbton(farbe, lack) || (nurGleichHell && !aehnlicheHelligkeit(farbe, lack))) return;
    const [, satt, hell] = nachHsl(farbe);
    // Keeps each tone's relation to the paint. With zielSatt 0.5, a tone half as saturated as the
    // paint gets 0.25. A tone 1.5 times as light is held to 1.35 times zielHell. The lower bounds
    // 0.05 and 0.03 prevent division by zero.
    const neuSatt = zielSatt * Math.min(1, satt / Math.max(0.05, lackSatt));
    const neuHell = Math.min(0.92, zielHell * Math.min(1.35, hell / Math.max(0.03, lackHell)));
    neu[schluessel] = schreibeFarbe(ausHsl([zielTon, neuSatt, neuHell]));
  };
  for (const schluessel of KOERPER_TOENE) faerbe(schluessel, false);
  // On grey paint this step is skipped, or unrelated grey parts of similar lightness could be
  // recoloured too.
  if (lackSatt >= BUNT_AB) for (const schluessel of NEBEN_TOENE) faerbe(schluessel, true);
  return neu;
}

function wendeBlankAn(satz: Lokfarben, { blank, russisch }: Lackierung, daempfe: Daempfung): Lokfarben {
  if (!blank && !russisch) return satz;
  const neu = { ...satz };
  if (blank) {
    neu.messing = neu.dom = daempfe(BLANK[blank]);
    neu.metall = mischeFarbe(satz.metall, daempfe(BLANK.stahl), 0.6);
  }
  if (russisch) neu.kessel = daempfe(BLANK.russisch);
  return neu;
}

/**
 * Order matters: derived tones first, then the model's explicit colours over them, and polished
 * metal last. The incoming set is never changed; without a model it is returned as it is.
 */
export function wendeFarbmodellAn(satz: Lokfarben, tag: Tagesfarben): Lokfarben {
  const modell = tag.farbmodell;
  if (!modell) return satz;
  const daempfe = holeDaempfung(tag);
  const neu = faerbeNachFarbmodell(satz, tag);
  for (const [imModell, imSatz] of FARBMODELL_SCHLUESSEL) {
    const farbe = liesFarbe(modell[imModell]);
    if (farbe) neu[imSatz] = daempfe(schreibeFarbe(farbe));
  }
  return wendeBlankAn(neu, modell, daempfe);
}
