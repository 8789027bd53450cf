// Kartoffeln und Zuckerrüben: ein dunkler Haufen, darauf drei Lagen einzelner Knollen.
import { heller, holeDaempfung, mischeFarbe } from "../../../fahrzeug/farben.ts";
import {
  drehePfad,
  ellipsenPfad,
  type Paar,
  type Pfadvorlage,
  pfad,
  reihe,
  svg,
  wegDurch,
} from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { mitUmriss, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";

/**
 * Finished paths of one tuber. `kraut` and `erdig` are set only for beets, so their absence must
 * stay valid.
 */
interface Knolle {
  umriss: string;
  glanz: string;
  kraut?: string;
  erdig?: boolean;
}

// biome-ignore format: ein Befehl je Zeile
const RUEBE: Pfadvorlage = [
  ["M", [-1, -0.8]],
  ["C", [-1.65, -0.8], [-1.65, 0.8], [-1, 0.8]],
  ["C", [0, 0.8], [0.8, 0.4], [1.7, 0]],
  ["C", [0.8, -0.4], [0, -0.8], [-1, -0.8]],
  "Z",
];
// biome-ignore format: ein Befehl je Zeile
const RUEBENKOPF: Pfadvorlage = [
  ["M", [-1.1, -0.55]],
  ["C", [-1.55, -0.5], [-1.55, 0.5], [-1.1, 0.55]],
  ["C", [-0.85, 0.3], [-0.85, -0.3], [-1.1, -0.55]],
  "Z",
];
/**
 * Shares the local coordinates of `RUEBE`, whose tip points to positive x.
 */
const RUEBENRILLE: Pfadvorlage = [
  ["M", [-0.6, -0.4]],
  ["Q", [0.2, -0.5], [0.9, -0.1]],
];

/**
 * The glint follows the half axes but not the angle: it stays at the upper left, as if the light
 * came from there.
 */
function formeKartoffel(x: number, y: number, zufall: Zufall): Knolle {
  const winkel = (zufall() - 0.5) * 1.2;
  const [rx, ry] = [0.72 + 0.3 * zufall(), 0.5 + 0.16 * zufall()];
  return {
    umriss: ellipsenPfad(x, y, rx, ry, winkel),
    glanz: svg`M${x - 0.45 * rx} ${y - 0.35 * ry}l${0.5 * rx} -0.12`,
  };
}

/**
 * Half of the beets point the other way, and each is tilted by up to 0.7 radians. All parts go
 * through `lege` with the same place and angle, which keeps groove and crown fixed to the body.
 */
function formeRuebe(x: number, y: number, zufall: Zufall): Knolle {
  const winkel = (zufall() < 0.5 ? 0 : Math.PI) + (zufall() - 0.5) * 1.4;
  const lege = (vorlage: Pfadvorlage) => drehePfad(vorlage, x, y, winkel, 1.25);
  return { umriss: lege(RUEBE), glanz: lege(RUEBENRILLE), kraut: lege(RUEBENKOPF), erdig: zufall() < 0.4 };
}

/**
 * Measures of one sort: `hoehe` is the least height of the heap, `abstand` the mean spacing,
 * `rand` the margin at both ends, `tiefe` how far the top layer sinks in and `lage` the distance
 * between layers.
 */
const KARTOFFELN = {
  farbe: "#a07b50",
  hoehe: 2.4,
  abstand: 1.45,
  rand: 1,
  tiefe: 0.35,
  lage: 0.95,
  forme: formeKartoffel,
};
const RUEBEN = { farbe: "#d6c9a9", hoehe: 3.2, abstand: 2.1, rand: 2.1, tiefe: 0.7, lage: 1.5, forme: formeRuebe };

export function zeichneKnollenhaufen(
  gut: string,
  von: number,
  bis: number,
  wandOben: number,
  f: Tagesfarben,
  zufall: Zufall,
): string {
  // Any name other than Zuckerrüben is drawn as potatoes.
  const sorte = gut === "Zuckerrüben" ? RUEBEN : KARTOFFELN;
  const daempfe = holeDaempfung(f);
  const farbe = daempfe(sorte.farbe);
  const hoehe = sorte.hoehe + 0.8 * zufall();
  // Surface of the heap at x. The exponent below 1 makes steep ends and a broad top: a quarter of
  // the way along, about 83 percent of the height is reached. x must lie between `von` and `bis`,
  // because a negative sine would give NaN here.
  const profil = (x: number) => wandOben - hoehe * Math.sin((Math.PI * (x - von)) / (bis - von)) ** 0.55;
  // Lies 0.5 below the surface so that the tubers cover its edge. The last point is added by hand
  // so that the ridge ends exactly at the right margin.
  const kamm = [...schritte(von + 0.3, bis - 0.3, 2), bis - 0.3].map((x): Paar => [x, profil(x) + 0.5]);
  const knollen: Knolle[] = [];
  // Starts with the deepest layer and ends with the surface. The middle layer is shifted by half a
  // spacing so that its tubers sit in the gaps.
  for (const lage of [2, 1, 0]) {
    let x = von + sorte.rand + ((lage % 2) * sorte.abstand) / 2;
    while (x < bis - sorte.rand) {
      const y = profil(x) + sorte.tiefe + lage * sorte.lage + 0.3 * zufall();
      // Leaves out tubers more than 1.6 below the wall's top edge, which happens in the lower
      // layers near the ends.
      if (y <= wandOben + 1.6) knollen.push(sorte.forme(x, y, zufall));
      // Varies the step by 15 percent either way, for potatoes from about 1.23 to 1.67. It stays
      // positive, so the loop ends.
      x += sorte.abstand * (0.85 + 0.3 * zufall());
    }
  }
  // The dark heap comes first and shows through wherever the tubers leave a gap.
  return reihe(
    pfad(`${wegDurch([[von + 0.3, wandOben + 1], ...kamm, [bis - 0.3, wandOben + 1]])}Z`, flaeche(tiefer(farbe, 0.5))),
    wege(
      knollen.filter((k) => !k.erdig).map((k) => k.umriss),
      mitUmriss(farbe, 0.18),
    ),
    wege(
      knollen.filter((k) => k.erdig).map((k) => k.umriss),
      mitUmriss(mischeFarbe(farbe, "#8a7a55", 0.3), 0.18),
    ),
    wege(
      knollen.map((k) => k.glanz),
      strich(heller(farbe, 0.35), 0.22, 0.7),
    ),
    wege(
      knollen.flatMap((k) => k.kraut ?? []),
      flaeche(daempfe("#7d7a52")),
    ),
  );
}
