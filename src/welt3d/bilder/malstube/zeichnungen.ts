// Vom Motiv zur Zeichnung. Häuser und Wahrzeichen laden ihre Zeichner erst, wenn sie gebraucht werden.
import { zeichneHausform } from "../../../bauten/katalog/hausbild.ts";
import { ladeBautyp } from "../../../bauten/katalog/laden.ts";
import { ladePracht } from "../../../wahrzeichen/pracht.ts";
import { prachtbau } from "../../../wahrzeichen/prachtbau.ts";
import { mensch } from "../../../zeichnen/figuren/mensch.ts";
import type { Baumphase } from "../../../zeichnen/natur/baumarten/baumphase.ts";
import { zeichneBaum } from "../../../zeichnen/natur/baumbild/zeichneBaum.ts";
import { type Rasse, TIERE } from "../../../zeichnen/natur/tiere/rassen.ts";
import { tier } from "../../../zeichnen/natur/tiere/tier.ts";
import { BLUMEN, type Blumenart } from "../../../zeichnen/natur/wiese/blumen.ts";
import type { Blumenstufe } from "../../../zeichnen/natur/wiese/blumenwahl.ts";
import { GRAESER, type Grasart, type Grasstufe } from "../../../zeichnen/natur/wiese/graeser.ts";
import { zeichneBlume } from "../../../zeichnen/natur/wiese/zeichneBlume.ts";
import { zeichneGras } from "../../../zeichnen/natur/wiese/zeichneGras.ts";
import { fangeKoepfe } from "../../../zeichnen/stift/kopfpunkte.ts";
import { EINHEIT_JE_METER } from "../../../zug/strecke/seitenbild.ts";
import { DINGE } from "../../motive/dinge.ts";
import { DUNKLES_FENSTER, nachtFarben } from "../hauslicht.ts";
import type { Kopf, Motiv, Wiesenplatz } from "../liste/bildplan.ts";
import { maleFrucht } from "./fruchtbild.ts";
import type { Zeichnung } from "./malauftrag.ts";

/** So hoch wird jeder Baum gezeichnet. */
export const BAUM_EINHEITEN = 400;
/**
 * Units per metre for grass, flowers and fruit, apart from the EINHEIT_JE_METER used for houses,
 * animals and people: a plant 0.5 m high is drawn 32 units high.
 */
export const KRAUT_JE_M = 64;
const FENSTER_AM_TAG = "#cfd8de";
const WAHRZEICHEN_BEI_NACHT = "#ffd98a";

/**
 * The casts check nothing, so a kind absent from its table falls through `?.` to 0.3 m instead of
 * throwing.
 */
export const krauthoeheM = ({ typ, art }: Wiesenplatz): number =>
  (typ === "gras" ? GRAESER[art as Grasart] : BLUMEN[art as Blumenart])?.hoeheM ?? 0.3;

/**
 * Snow reaches only grass; zeichneBlume gets no such option, so a flower is drawn the same either
 * way.
 */
function zeichneKraut(platz: Wiesenplatz, schnee: boolean): string {
  const { typ, art, v: variante, stufe } = platz;
  const hoehe = KRAUT_JE_M * krauthoeheM(platz);
  if (typ === "gras") return zeichneGras(art as Grasart, 0, 0, hoehe, { stufe: stufe as Grasstufe, schnee, variante });
  return zeichneBlume(art as Blumenart, 0, 0, hoehe, { stufe: stufe as Blumenstufe, variante });
}

/**
 * Drawing is put off until tag or nacht is called, so a caller that needs only the day picture
 * pays for no night. A missing nacht means there is no separate night picture.
 */
interface Zeichner {
  tag(schnee: boolean): string;
  nacht?(): string;
}

/**
 * An unknown name gives an empty day string and no night rather than an error.
 */
async function hauszeichner({ name, form = 0, land }: Extract<Motiv, { art: "haus" }>): Promise<Zeichner> {
  const typ = await ladeBautyp(name);
  if (!typ) return { tag: () => "" };
  // Day and night share this one call and differ only in the light colour passed in.
  const mitLicht = (licht: string) => zeichneHausform(typ, form, EINHEIT_JE_METER, licht, land);
  const { farbe } = nachtFarben(name, typ.rolle);
  // If the night colour is the dark window, nacht stays undefined and zeichneMotiv reports null.
  return { tag: () => mitLicht(FENSTER_AM_TAG), nacht: farbe === DUNKLES_FENSTER ? undefined : () => mitLicht(farbe) };
}

async function wahrzeichenzeichner(was: string): Promise<Zeichner> {
  const eintrag = await ladePracht(was);
  if (!eintrag) return { tag: () => "" };
  const breite = EINHEIT_JE_METER * eintrag.B;
  // Starting at minus half the width centres the building on x = 0: with B = 10 it runs from -5 to
  // +5 times EINHEIT_JE_METER.
  const mitLicht = (licht: string) => prachtbau(was, -breite / 2, 0, breite, licht, { bett: false });
  return { tag: () => mitLicht(FENSTER_AM_TAG), nacht: () => mitLicht(WAHRZEICHEN_BEI_NACHT) };
}

/**
 * Only houses and landmarks return a promise; both callers await the result, which works for plain
 * objects too. There is no default case, so under strict type checks a new art in Motiv is
 * reported here until it is handled.
 */
function zeichnerFuer(motiv: Motiv): Zeichner | Promise<Zeichner> {
  switch (motiv.art) {
    case "haus":
      return hauszeichner(motiv);
    case "wahrzeichen":
      return wahrzeichenzeichner(motiv.was);
    case "gehoelz": {
      const { art, v: variante, stufe } = motiv.platz;
      const wahl = { schatten: false, stufe: stufe as Baumphase, variante };
      // Every tree gets the same height whatever its kind or stage, so its real size has to be
      // applied by whoever places the picture.
      return { tag: (schnee) => zeichneBaum(art, 0, 0, BAUM_EINHEITEN, { ...wahl, schnee }) };
    }
    case "frucht":
      return { tag: () => maleFrucht(motiv.frucht, motiv.stufe, KRAUT_JE_M) };
    case "wiese":
      return { tag: (schnee) => zeichneKraut(motiv.wiese, schnee) };
    case "tier": {
      const rasse = motiv.rasse as Rasse;
      // The table lookup runs only when tag is called, so an unknown breed throws while drawing,
      // not while the drawer is chosen.
      return { tag: () => tier(rasse, 0, 0, EINHEIT_JE_METER * TIERE[rasse].widerristM, { variante: motiv.variante }) };
    }
    case "mensch": {
      const { typ, groesseM, variante, saat } = motiv;
      return { tag: () => mensch(typ, 0, 0, EINHEIT_JE_METER * groesseM, { variante, saat }) };
    }
    case "ding": {
      const { zeichne, leuchtet } = DINGE[motiv.name];
      const wahl = { jeMeter: EINHEIT_JE_METER, flagge: motiv.flagge };
      const nacht = leuchtet ? () => zeichne({ ...wahl, nacht: true }) : undefined;
      return { tag: () => zeichne({ ...wahl, nacht: false }), nacht };
    }
  }
}

/**
 * Snow is passed to the day drawing only.
 */
export async function zeichneMotiv(motiv: Motiv, schnee: boolean): Promise<Zeichnung> {
  const { tag, nacht } = await zeichnerFuer(motiv);
  return { tag: tag(schnee), nacht: nacht?.() ?? null };
}

/** Nur der Tag, zum Messen; Häuser melden dabei ihre Kamine. */
export async function zeichneTagbild(motiv: Motiv, schnee: boolean): Promise<{ markup: string; koepfe?: Kopf[] }> {
  const { tag } = await zeichnerFuer(motiv);
  if (motiv.art !== "haus") return { markup: tag(schnee) };
  let markup = "";
  // The markup leaves through the closure, because fangeKoepfe returns the collected points. This
  // relies on the callback having run before fangeKoepfe returns. For other motifs koepfe is
  // absent, not an empty list.
  const koepfe = fangeKoepfe(() => void (markup = tag(schnee)));
  return { markup, koepfe: koepfe.map(([x, y, breite, art]) => [x, y, breite, art]) };
}
