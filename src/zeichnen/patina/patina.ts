// Macht aus einer sauberen Zeichnung ein bewohntes Haus, ohne zu wissen, wer sie gezeichnet hat.
import { feinheitFuer, strichbreiteFuer, wirksameGuete } from "../stift/kern.ts";
import { sammeltKoepfe } from "../stift/kopfpunkte.ts";
import { type Patina, untersuche } from "./befund.ts";
import { flickeDaecher } from "./daecher.ts";
import { belebeFenster } from "./fenster.ts";
import { berusseKamine, sucheKamine } from "./kamine.ts";
import { patinaZufall, saatVon } from "./saat.ts";
import { altereWaende } from "./waende.ts";

const WOHNROLLEN = ["hof", "dorfbau", "stadthaus", "villa"];
const GEWERBEROLLEN = ["fabrik", "lager", "grossbau", "verlad"];
const KIRCHENROLLEN = ["kirche", "kapelle"];
const AMTSHAUS = /rathaus|gemeindehaus/;

export interface Patinawahl {
  /** Die Farbe der Scheiben, wie sie im Text steht. */
  licht?: string;
  boden?: number;
  /** Breite der Zeichnung in Pixeln. */
  breite: number;
  nennM: number;
  rolle?: string;
  name?: string;
  ohneLaeden?: boolean;
}

/**
 * The positions count characters of the untouched `svg`. Cutting from that text in ascending order
 * keeps them valid; inserting piece by piece would shift the later ones.
 */
function fuegeEin(svg: string, einschuebe: ReadonlyMap<number, string>): string {
  let [text, bisher] = ["", 0];
  for (const [stelle, einschub] of [...einschuebe].sort((a, b) => a[0] - b[0])) {
    text += svg.slice(bisher, stelle) + einschub;
    bisher = stelle;
  }
  return text + svg.slice(bisher);
}

export function patiniere(svg: string, wahl: Patinawahl): string {
  const { licht, boden = 0, breite, nennM, rolle = "", name = "", ohneLaeden = false } = wahl;
  if (!licht) return svg;
  // A nominal width below 1 m counts as 1 m, which also keeps 0 out of the division: 200 px at 0.5
  // m gives 200 px per metre.
  const pxJeMeter = breite / Math.max(1, nennM);
  const feinheit = feinheitFuer(breite);
  // At this size the text goes back unchanged. `sucheKamine` still runs while heads are being
  // collected; its result is dropped, so it is called only for its side effect.
  if (feinheit === 0) {
    if (sammeltKoepfe()) sucheKamine(svg, licht, pxJeMeter, boden);
    return svg;
  }

  const einschuebe = new Map<number, string>();
  const patina: Patina = {
    ...untersuche(svg, licht, pxJeMeter, boden),
    zufall: patinaZufall(saatVon(svg, licht, name)),
    s: strichbreiteFuer(breite, nennM),
    fein: feinheit === 2 && wirksameGuete("patina") !== "leicht",
    rolle,
    wohnhaus: WOHNROLLEN.includes(rolle),
    wohnlich: ![...GEWERBEROLLEN, ...KIRCHENROLLEN].includes(rolle) && !AMTSHAUS.test(name),
    gewerbe: GEWERBEROLLEN.includes(rolle),
    // Several inserts at one position are strung together in call order, so what is set later is
    // painted over what came before.
    setze: (stelle, einschub) => einschuebe.set(stelle, (einschuebe.get(stelle) ?? "") + einschub),
  };
  // The steps share one random source and one set of inserts. Swapping them can change both the
  // numbers a wall draws and the stacking at a shared position.
  const geschlosseneLaeden = belebeFenster(patina, ohneLaeden);
  altereWaende(patina);
  berusseKamine(patina);
  if (patina.fein) flickeDaecher(patina);
  return fuegeEin(svg, einschuebe) + geschlosseneLaeden;
}
