// Farben der Landschaft nach Tageszeit, Wetter und Jahreszeit. Neu gerechnet wird alle paar Sekunden, nicht je Bild.
import type { Wetter } from "../../../lauf/wetter/wetter.ts";
import { daemmerung, nachtGrad, sonnenhoehe } from "../../../zug/grund/sonnenstand.ts";

type Rgb = readonly [number, number, number];

/**
 * Reads three pairs of digits after the hash: "#9fc0cc" becomes 159, 192, 204. Short forms would
 * not work.
 */
const hex = (text: string): Rgb => [1, 3, 5].map((i) => Number.parseInt(text.slice(i, i + 2), 16)) as unknown as Rgb;

/**
 * The base for all mixing. Its keys define Farbname, so a new colour also needs an entry in NACHT,
 * while the other tables may leave it out.
 */
const TAG = {
  himmelOben: "#9fc0cc",
  himmelUnten: "#f2e4c6",
  dunst: "#f1e6cf",
  fern: "#a5bab6",
  mittel: "#86a398",
  wald: "#56775c",
  wiese: "#93a868",
  vorn: "#788c58",
  furche: "#6b7f4e",
  damm: "#6f665a",
  mauer: "#a79d88",
  schiene: "#3a3733",
  wasser: "#8fb4bb",
  fels: "#8b8275",
  dampf: "#fffaf0",
  holz: "#3b332a",
  gestirn: "#fff6da",
  wolke: "#fbf5e6",
} as const;

export type Farbname = keyof typeof TAG;

/**
 * Complete, unlike the other layers: at full night it replaces every colour, and a gap would let
 * daylight show through.
 */
const NACHT: Readonly<Record<Farbname, string>> = {
  himmelOben: "#0a1320",
  himmelUnten: "#2b3d50",
  dunst: "#2a3b4c",
  fern: "#1f2f3f",
  mittel: "#182735",
  wald: "#101d27",
  wiese: "#14212a",
  vorn: "#0c161c",
  furche: "#111d24",
  damm: "#1d2429",
  mauer: "#2a3238",
  schiene: "#3d464b",
  wasser: "#1c2e3d",
  fels: "#1c2227",
  dampf: "#8fa0ad",
  holz: "#20221f",
  gestirn: "#e9eef0",
  wolke: "#26384a",
};

/** Was die Dämmerung färbt */
const GLUT: Partial<Record<Farbname, string>> = {
  himmelOben: "#7d86a6",
  himmelUnten: "#f0a878",
  dunst: "#eeb08c",
  fern: "#9a8fa0",
  gestirn: "#ffb27a",
  wolke: "#f2b79c",
  dampf: "#ffdcc4",
  wasser: "#d8a48c",
};
/** Bedeckter Himmel */
const GRAU: Partial<Record<Farbname, string>> = {
  himmelOben: "#98a4a6",
  himmelUnten: "#cfd0c8",
  dunst: "#d3d3ca",
  fern: "#a6b1af",
  wolke: "#b9bfbd",
  wasser: "#8fa0a3",
};
const SCHNEE: Partial<Record<Farbname, string>> = {
  fern: "#dfe6e8",
  mittel: "#d0dadc",
  wald: "#8fa09c",
  wiese: "#eef0ec",
  vorn: "#e6e9e6",
  furche: "#d6dcdb",
  damm: "#b9b8b2",
};
const WINTER: Partial<Record<Farbname, string>> = {
  wiese: "#a3a57c",
  vorn: "#8c8c66",
  furche: "#7e7d5b",
  wald: "#66705c",
};
const HERBST: Partial<Record<Farbname, string>> = { wald: "#7d7046", wiese: "#a3a566" };

export interface Stimmung {
  farbe: Readonly<Record<Farbname, string>>;
  /** 0 Tag bis 1 Nacht */
  nacht: number;
  sonneGrad: number;
  wolken: number;
  nebel: number;
  schneeLiegt: number;
  regen: number;
  schneit: number;
  laub: string;
  kahl: boolean;
  /** wechselt, wenn Bilder neu einzufärben sind */
  marke: string;
}

/** Laubfarbe je Monat */
const LAUB = "#6f6a55 #6f6a55 #8a9560 #6f9a52 #557f4c #486a4c #486a4c #4e6d48 #7d7f44 #b0793a #8a6038 #6f6a55".split(
  " ",
);
/**
 * Months as getMonth counts them, from 0: January, February, November and December.
 */
const KAHL = new Set([0, 1, 10, 11]);

/**
 * Straight mixing per channel: 100 towards 200 with 0.25 gives 125. Fractions stay until schreibe
 * rounds, so several layers add no rounding error.
 */
function mische(a: Rgb, b: Rgb, anteil: number): Rgb {
  return a.map((wert, i) => wert + (b[i] - wert) * anteil) as unknown as Rgb;
}

const schreibe = (farbe: Rgb) => `rgb(${farbe.map((wert) => Math.round(wert)).join(" ")})`;

export function bestimmeStimmung(jetzt: Date, wetter: Wetter | null, schneeLiegt: number): Stimmung {
  const sonneGrad = sonnenhoehe(jetzt);
  // Twelfths keep marke steady between small changes of the sun: 0.53 becomes 0.5.
  const nacht = Math.round(nachtGrad(sonneGrad) * 12) / 12;
  const { glut } = daemmerung(sonneGrad);
  // Without weather the sky counts as lightly clouded, still below the 0.35 at which GRAU sets in.
  const wolken = wetter?.bewoelkung ?? 0.3;
  const monat = jetzt.getMonth();
  const kahl = KAHL.has(monat);
  // The order decides, as later layers cover earlier ones: snow hides the season, cloud dulls the
  // glow, and night comes last so that it darkens them all. At wolken 0.85 GRAU has a share of
  // 0.65.
  const schichten: readonly (readonly [Partial<Record<Farbname, string>>, number])[] = [
    [kahl ? WINTER : monat === 8 || monat === 9 ? HERBST : {}, 0.7],
    [SCHNEE, schneeLiegt],
    [GLUT, glut * 0.8 * (1 - wolken * 0.7)],
    [GRAU, Math.max(0, wolken - 0.35) * 1.3],
    [NACHT, nacht],
  ];
  const farbe = {} as Record<Farbname, string>;
  for (const name of Object.keys(TAG) as Farbname[]) {
    let wert = hex(TAG[name]);
    for (const [schicht, anteil] of schichten) {
      // A colour missing from a layer passes through unchanged, which is how most tables get by
      // with a few entries.
      const ueber = schicht[name];
      if (ueber && anteil > 0) wert = mische(wert, hex(ueber), Math.min(1, anteil));
    }
    farbe[name] = schreibe(wert);
  }
  const art = wetter?.niederschlagsart;
  const mm = wetter?.niederschlagMmH ?? 0;
  // Sleet counts as snow. 0.6 mm per hour gives 0.4 + 0.15 = 0.55; the offset makes even light
  // snowfall visible.
  const schneit = art === "schnee" || art === "schneeregen" ? Math.min(1, mm / 1.5 + 0.15) : 0;
  // Rain stays 0 whenever the kind is snow or sleet, so the two never fall together. Below their
  // thresholds both are 0, despite the offset of 0.15.
  return {
    farbe,
    nacht,
    sonneGrad,
    wolken,
    nebel: wetter?.nebel ?? 0,
    schneeLiegt,
    regen: mm > 0.05 && !schneit ? Math.min(1, mm / 3 + 0.15) : 0,
    schneit: mm > 0.02 ? schneit : 0,
    laub: schneeLiegt > 0.5 ? "#c9d2d0" : LAUB[monat],
    kahl,
    marke: `${nacht}|${monat}|${schneeLiegt > 0.5}`,
  };
}
