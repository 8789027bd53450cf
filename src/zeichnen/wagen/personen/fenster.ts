// Die Fenster der Personenwagen und was man hinter ihnen sieht. Was "lichtfenster" heißt, leuchtet nachts.
import { zeichneAbteilfenster, zeichneVorhang } from "../../fahrzeug/abteil.ts";
import { dunkler, heller, holeDaempfung, mischeFarbe } from "../../fahrzeug/farben.ts";
import { feld, linie, mittig, pfad, rechteck, reihe, senkrecht, svg, trapez } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, gerandet, mitKlasse, strich } from "../../fahrzeug/stile.ts";
import { himmelsfarbe, tiefer, type Wagenfarben } from "../wagenfarben.ts";
import type { Anstrich } from "./ansichten.ts";
import { type Aufriss, FENSTER_OBEN, FENSTERBANK, type Wagenfenster } from "./aufriss.ts";

/** Die Farben eines Kastens im Licht des Augenblicks. */
export function kastenfarben(anstrich: Anstrich, f: Tagesfarben, wf: Wagenfarben) {
  const daempfe = holeDaempfung(f);
  // Glass is a mix of sky and interior, so it changes with the hour. Both colours are taken as
  // they come, while the fixed paint codes below first go through daempfe.
  const glas = mischeFarbe(himmelsfarbe(f), wf.innen, 0.55);
  return {
    unten: daempfe(anstrich.unten),
    oben: daempfe(anstrich.oben),
    leiste: daempfe(anstrich.leiste),
    zier: anstrich.zier && daempfe(anstrich.zier),
    gold: daempfe("#d9b24a"),
    glas,
    glanz: heller(glas, 0.35),
    klarglas: heller(himmelsfarbe(f), 0.3),
    milchglas: daempfe("#c4c6b8"),
    vorhang: daempfe("#e4d2a6"),
    falte: daempfe("#b5945e"),
    lampenschirm: daempfe("#f0d890"),
    innenwand: dunkler(daempfe("#8a6a44"), 0.18),
  };
}

/**
 * Derived from the function, so a colour added there is known here at once. zier can be undefined,
 * because not every livery has gold lines.
 */
export type Kastenfarben = ReturnType<typeof kastenfarben>;

/**
 * Narrower windows get no curtains on the far wall, where the two would crowd the opening.
 */
const VORHANG_AB = 7.5;

/**
 * Draws the opposite side of the car as seen through a window, using the same opening as the near
 * one so that both line up. The curtains hang inwards from either edge, hence the directions 1 and
 * -1.
 */
export function zeichneGegenwand({ x, b }: Wagenfenster, k: Kastenfarben): string {
  const wand = { rand: 0.8, bruestung: 1.4, wand: k.innenwand, rahmen: tiefer(k.innenwand, 0.38), glas: k.klarglas };
  return reihe(
    zeichneAbteilfenster(x, x + b, FENSTER_OBEN, FENSTERBANK, wand),
    b >= VORHANG_AB && [
      zeichneVorhang(x + 0.45, 1, FENSTERBANK, -25.8, k.vorhang),
      zeichneVorhang(x + b - 0.45, -1, FENSTERBANK, -25.8, k.vorhang),
    ],
  );
}

/** Mit `glas` "none" sieht man hindurch. */
export function zeichneLichtfenster(
  x: number,
  b: number,
  oben: number,
  unten: number,
  glas: string,
  k: Kastenfarben,
): string {
  // The pane goes down first, then the slanting gloss, then the crossbar at 42 percent of the
  // height; for a window from -32.4 to -22.4 that is -28.2. Without glass colour the gloss is
  // weaker, so that it does not hide what lies behind.
  return reihe(
    feld(x, x + b, oben, unten, mitKlasse("lichtfenster", gerandet(glas, k.leiste, 0.45)), 0.5),
    linie(x + 0.5, unten - 0.6, x + 0.55 * b, oben + 0.6, strich(k.glanz, 0.35, glas === "none" ? 0.3 : 0.55)),
    rechteck(x, oben + 0.42 * (unten - oben), b, 0.35, flaeche(k.leiste, 0.7)),
  );
}

function zeichneSpeisefenster({ x, b }: Wagenfenster, k: Kastenfarben): string {
  // The curtain hangs from -32.1, is gathered at -25.6 and ends at -22.7.
  const [oben, band, unten] = [FENSTER_OBEN + 0.3, FENSTERBANK - 3.2, FENSTERBANK - 0.3];
  // rand is the outer edge and s the direction inwards. Multiplying all horizontal distances by s
  // lets one outline serve the left side with 1 and the right side with -1.
  const vorhang = (rand: number, s: number) =>
    pfad(
      svg`M${rand} ${oben}h${1.7 * s}Q${rand + 1.5 * s} ${band - 1.6} ${rand + 0.5 * s} ${band}L${rand + 0.8 * s} ${unten}H${rand}Z`,
      flaeche(k.vorhang),
    ) +
    pfad(
      svg`M${rand + 0.8 * s} ${oben + 0.2}Q${rand + 0.75 * s} ${band - 1.8} ${rand + 0.25 * s} ${band}V${unten}`,
      strich(k.falte, 0.15),
    );
  // The window must come first, since its pane would cover curtains and lamp. The lamp foot ends
  // at -22.7, level with the curtain hems, and the shade overlaps its upper end a little.
  return reihe(
    zeichneLichtfenster(x, b, FENSTER_OBEN, FENSTERBANK, k.glas, k),
    vorhang(x + 0.3, 1),
    vorhang(x + b - 0.3, -1),
    mittig(x + b / 2, -24.7, 0.24, 2, flaeche(k.gold)),
    trapez(x + b / 2, -25.9, 0.45, -24.6, 0.9, flaeche(k.lampenschirm)),
  );
}

/**
 * Kitchen windows fill just the upper half of the usual height, from -32.4 to -27.4, with frosted
 * glass that hides the interior.
 */
function zeichneKuechenfenster({ x, b }: Wagenfenster, k: Kastenfarben): string {
  const unten = (FENSTER_OBEN + FENSTERBANK) / 2;
  return (
    feld(x, x + b, FENSTER_OBEN, unten, mitKlasse("lichtfenster", gerandet(k.milchglas, k.leiste, 0.45)), 0.5) +
    senkrecht(x + b / 2, FENSTER_OBEN, unten, strich(k.leiste, 0.3))
  );
}

/**
 * Kitchen is asked before dining room, so a section marked as both gets kitchen glass. Other rooms
 * get a faint tint and an open pane, through which anything drawn earlier stays visible.
 */
export function zeichneVerglasung(fenster: Aufriss["fenster"][number], k: Kastenfarben): string {
  if (fenster.raum.kueche) return zeichneKuechenfenster(fenster, k);
  if (fenster.raum.speise) return zeichneSpeisefenster(fenster, k);
  const { x, b } = fenster;
  return (
    feld(x, x + b, FENSTER_OBEN, FENSTERBANK, flaeche(k.klarglas, 0.1)) +
    zeichneLichtfenster(x, b, FENSTER_OBEN, FENSTERBANK, "none", k)
  );
}
