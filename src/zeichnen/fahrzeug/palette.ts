// Die Farben eines Augenblicks, auf denen jedes Fahrzeugbild gezeichnet wird.

import { daemmerung, nachtViertel, tageslichtAnteil } from "../../zug/grund/sonnenstand.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Farbmodell } from "../../zug/lok/farbtabelle.ts";
import { type Daempfung, mischeFarbe } from "./farben.ts";

/** Was die Zeichnung von einem Farbmodell liest. */
export interface Lackierung extends Omit<Partial<Farbmodell>, "blank"> {
  kessel?: string;
  schlot?: string;
  blank?: "messing" | "kupfer" | "stahl";
}

export interface Tagesfarben {
  /** Jede rohe Farbe geht hier durch; gleicher `schluessel` heißt gleiche Wirkung. */
  daempfen: Daempfung & { schluessel: string };
  /**
   * Present only when toenung was requested, as is nachtAnteil; otherwise the colours already
   * carry the darkness themselves.
   */
  nachtTon?: [number, number, number];
  nachtAnteil?: number;
  himmelOben: string;
  himmelUnten: string;
  nacht: boolean;
  sterne: boolean;
  himmelGlut: number;
  sonne: string;
  fern: string;
  mittel: string;
  nah: string;
  nahDunkel: string;
  laubHell: string;
  laubDunkel: string;
  schotter: string;
  schwelle: string;
  schiene: string;
  haus: string;
  dach: string;
  fenster: string;
  lok: string;
  lokHell: string;
  lokDunkel: string;
  schlot: string;
  metall: string;
  rahmen: string;
  rad: string;
  speiche: string;
  holz: string;
  kontur: string;
  glut: string;
  // Das Folgende legen Aufrufer und Anstriche dazu.
  farbmodell?: Lackierung | null;
  messing?: string;
  messingAngelaufen?: string;
  himmel?: string;
  reifen?: string;
  radLuecke?: string;
}

interface Palettenwetter {
  bewoelkung?: number;
  niederschlagMmH?: number;
  feuchte?: number;
}

interface Palettenwahl {
  /** Die Farben bleiben hell; der Aufrufer dunkelt das fertige Bild mit `nachtTon` ab. */
  toenung?: boolean;
  /**
   * Mixes the night sky between its moonless (0) and moonlit (1) tones. It has an effect only
   * together with toenung, and counts as 1 when left out.
   */
  mondlicht?: number;
}

const JAHRESZEIT_GRUEN: Readonly<Record<string, { hell: string; dunkel: string }>> = {
  fruehling: { hell: "#6fb268", dunkel: "#3f7a45" },
  sommer: { hell: "#4f9455", dunkel: "#2f6b39" },
  herbst: { hell: "#c08a3a", dunkel: "#8a5a24" },
  winter: { hell: "#7b8a78", dunkel: "#54604f" },
};

/**
 * Starts from the night sky and lays one tint after another over it: daylight, low sun, blue hour,
 * sunset glow, clouds, rain. Each mix covers part of what lies below, so the order matters; clouds
 * and rain come last to grey out everything before them.
 */
function faerbeHimmel(hoehe: number, wolken: number, regen: number, { toenung, mondlicht = 1 }: Palettenwahl) {
  const licht = tageslichtAnteil(hoehe);
  const { glut, blau } = daemmerung(hoehe);
  // Strongest at a sun height of 3, falling to zero at -6 and 12; at height 0 it is 0.67. Full
  // cloud cover leaves 15 percent of it.
  const tiefeSonne = Math.max(0, 1 - Math.abs(hoehe - 3) / 9) * (1 - 0.85 * wolken);
  const abendrot = glut * (1 - 0.8 * wolken);
  const blaueStunde = blau * (1 - 0.7 * wolken);
  const nachts = (ohneMond: string, mitMond: string, ungetoent: string) =>
    toenung ? mischeFarbe(ohneMond, mitMond, mondlicht) : ungetoent;

  const nachtUnten = nachts("#121823", "#2c3d5c", "#1d2d44");
  let oben = nachts("#0a0e16", "#1a2a4a", "#0b1424");
  let unten = nachtUnten;
  const toene = (zenit: string, zenitAnteil: number, horizont: string, horizontAnteil: number) => {
    // The shares are capped because the sums passed in may exceed 1: full cloud cover alone gives
    // 0.82 + 0.426 for the zenith.
    oben = mischeFarbe(oben, zenit, Math.min(1, zenitAnteil));
    unten = mischeFarbe(unten, horizont, Math.min(1, horizontAnteil));
  };
  toene("#3f7fb8", licht, "#bcdcec", licht);
  toene("#8a6ba0", 0.4 * tiefeSonne, "#e8a15c", 0.75 * tiefeSonne);
  toene("#1e3474", 0.7 * blaueStunde, "#3d5a9c", 0.55 * blaueStunde);
  toene("#6a4f8a", 0.4 * abendrot, "#dc6f45", 0.78 * abendrot);
  oben = mischeFarbe(oben, "#b86f78", 0.45 * abendrot);

  // Zero up to a cloud cover of 0.7, then rising to 1 at full cover; 0.85 gives 0.5. This extra
  // share is what lets a closed cloud layer replace the sky colour completely.
  const bedeckt = Math.max(0, (wolken - 0.7) / 0.3);
  const wolkeOben = licht > 0.35 ? "#6b7684" : nachts("#12151b", "#2a3140", "#1a2130");
  const wolkeUnten = licht > 0.35 ? "#98a2ad" : nachts("#1a1e26", "#363e4e", "#232b3a");
  toene(wolkeOben, 0.82 * wolken + 0.426 * bedeckt, wolkeUnten, 0.62 * wolken + 0.566 * bedeckt);
  toene("#4d5560", 0.5 * regen, "#6d7681", 0.4 * regen);
  // nachtUnten is handed out as it was before any tint, since the tinted palette fades the far
  // hills towards it.
  return { oben, unten, nachtUnten, abendrot };
}

function nachttoenung(dunkel: number, wetterDunkel: number) {
  // Takes the weather's share out again, because ton applies it as a separate factor to all three
  // channels.
  const nachtAnteil = Math.max(0, dunkel - wetterDunkel);
  // A clear full night lowers a channel exactly to grund, and full daylight without clouds or rain
  // leaves 1. With nachtAnteil 0.5 and grund 0.42 on a clear evening the factor is 0.71.
  const ton = (grund: number) => Math.round((1 - nachtAnteil * (1 - grund)) * (1 - 0.72 * wetterDunkel) * 1e4) / 1e4;
  return { nachtTon: [ton(0.42), ton(0.44), ton(0.52)] as [number, number, number], nachtAnteil };
}

export function palette(
  hoehe: number,
  jahreszeit: string,
  { bewoelkung = 0, niederschlagMmH = 0, feuchte = 0.6 }: Palettenwetter = {},
  dunst = 0,
  wahl: Palettenwahl = {},
): Tagesfarben {
  const { toenung = false } = wahl;
  const licht = tageslichtAnteil(hoehe);
  const wolken = begrenze(bewoelkung);
  // Rain counts as full from 3 mm per hour.
  const regen = begrenze(niederschlagMmH / 3);
  const himmel = faerbeHimmel(hoehe, wolken, regen, wahl);

  // Weighted by daylight, so clouds and rain add no darkness at night. A fully overcast, dry noon
  // reaches 0.3.
  const wetterDunkel = 0.3 * wolken * licht + 0.12 * regen * licht;
  const dunkel = Math.min(1, 1 - licht + wetterDunkel);
  // Humidity counts only above 0.82 and adds at most 0.45: a value of 0.91 gives 0.225. Full rain
  // adds 0.8, and the sum stops at 1.
  const naesse = Math.min(1, 0.8 * regen + Math.max(0, (feuchte - 0.82) / 0.18) * 0.45);
  // With toenung, wetness moves in quarter steps, so small changes in the weather leave the track
  // colours identical.
  const nass = toenung ? Math.round(4 * naesse) / 4 : naesse;
  // Complete darkness mixes 72 percent of the night colour into a raw colour. The key is attached
  // to the function itself and holds dunkel, the only value its effect depends on.
  const daempfen = Object.assign((farbe: string) => (toenung ? farbe : mischeFarbe(farbe, "#101b2b", 0.72 * dunkel)), {
    schluessel: toenung ? "toenung" : String(dunkel),
  });

  // Object.hasOwn keeps inherited names such as "constructor" from being taken for a season;
  // unknown names use summer.
  const gruen = JAHRESZEIT_GRUEN[Object.hasOwn(JAHRESZEIT_GRUEN, jahreszeit) ? jahreszeit : "sommer"];
  // Haze pales only the landscape layers fern, mittel, nah and nahDunkel, and does so before they
  // are darkened.
  const dunstig = (farbe: string, blass: string) => mischeFarbe(farbe, blass, begrenze(dunst));
  const ferne = dunstig("#6f97ac", "#9fb0bd");
  // Spreading false adds nothing, so without toenung the two night fields are missing altogether.
  // Sky, sun, window, outline and ember colours bypass daempfen, so the windows and the glow stay
  // bright at night.
  return {
    daempfen,
    ...(toenung && nachttoenung(dunkel, wetterDunkel)),
    himmelOben: himmel.oben,
    himmelUnten: himmel.unten,
    nacht: licht < 0.12,
    sterne: licht < 0.2,
    himmelGlut: himmel.abendrot,
    sonne: mischeFarbe("#ffd9a0", "#fff6d8", licht),
    fern: toenung ? mischeFarbe(ferne, himmel.nachtUnten, nachtViertel(hoehe)) : daempfen(ferne),
    mittel: daempfen(dunstig(gruen.dunkel, "#8fa08c")),
    nah: daempfen(dunstig(gruen.hell, "#b9c4b6")),
    nahDunkel: daempfen(dunstig("#375a3b", "#93a091")),
    laubHell: daempfen(gruen.hell),
    laubDunkel: daempfen(gruen.dunkel),
    schotter: daempfen(mischeFarbe("#7a6f61", "#2a2620", 0.5 * nass)),
    schwelle: daempfen(mischeFarbe("#6a5844", "#2a2620", 0.55 * nass)),
    schiene: daempfen(mischeFarbe("#9aa2ab", "#d8e2ec", 0.4 * nass)),
    haus: daempfen("#d9cdb6"),
    dach: daempfen("#8d4b3a"),
    fenster: licht < 0.55 ? "#ffd98a" : "#cfd8de",
    lok: daempfen("#d9a441"),
    lokHell: daempfen("#efc46a"),
    lokDunkel: daempfen("#8a6420"),
    schlot: daempfen("#e4ded2"),
    metall: daempfen("#7e8794"),
    rahmen: daempfen("#3c4652"),
    rad: daempfen("#2b313a"),
    speiche: daempfen("#59626f"),
    holz: daempfen("#9a6b3f"),
    kontur: "#141a22",
    glut: "#ff8a2b",
  };
}
