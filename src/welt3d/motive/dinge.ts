// Alle Dinge am Weg, an der Bahn und auf dem Wasser, unter dem Namen ihres Bildes.
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { zeichneFormsignal } from "./formsignal.ts";
import { zeichneDroschke, zeichneFuhrwerk } from "./fuhrwerk.ts";
import { zeichneMast } from "./mast.ts";
import type { Schiffsflagge } from "./schiffe/schiffStift.ts";
import { SCHIFFSARTEN, zeichneSchiff } from "./schiffe/schiffsarten.ts";
import { KLEINBAUTEN } from "./strasse/kleinbauten.ts";
import { STADTDINGE } from "./strasse/stadtdinge.ts";
import { zeichneUebergang } from "./uebergang.ts";

const SCHIFFSSAAT = 7;
const GLAS = { tag: "#6d7c84", nacht: "#ffd27a" };

interface Dingwahl {
  jeMeter: number;
  nacht: boolean;
  flagge?: Schiffsflagge;
}

interface Ding {
  /** Der Boden liegt bei y = 0. */
  zeichne(wahl: Dingwahl): string;
  /** Nachts sieht es anders aus. */
  leuchtet?: boolean;
}

const eben = () => 0;

function stadtding(name: string): Ding {
  const { zeichne, breiteM, leuchtet } = STADTDINGE[name];
  return {
    zeichne: ({ jeMeter, nacht }) =>
      zeichne(
        (-jeMeter * breiteM) / 2,
        0,
        jeMeter * breiteM,
        nacht ? GLAS.nacht : GLAS.tag,
        erzeugeZufall(7 * name.length),
      ),
    leuchtet,
  };
}

function kleinbau(name: string): Ding {
  const { zeichne, breiteM } = KLEINBAUTEN[name];
  return { zeichne: ({ jeMeter }) => zeichne((-jeMeter * breiteM) / 2, 0, jeMeter * breiteM) };
}

/** Diese Saaten geben Säcke, Heu und Fässer hinter drei verschiedenen Pferden. */
const FUHRWERKE: Readonly<Record<string, number>> = { "0": 68, "1": 77, "2": 61 };

/** Das Fuhrwerk mit dem Heu, und was im Winter an seiner Stelle fährt. */
export const HEUFUHRE = "ding:fuhrwerk:1";
export const WINTERFUHRE = "winter:fuhrwerk:1";

/** Von hinten bis zur Mitte zwischen Wagen und Pferd: Dort liegt ihr Schatten. */
const GESPANN_MITTE_M = 2.6;

const gespann = (zeichne: typeof zeichneFuhrwerk, saat: number, imWinter = false): Ding => ({
  zeichne: ({ jeMeter }) => zeichne(-GESPANN_MITTE_M * jeMeter, 0, 1.7 * jeMeter, erzeugeZufall(saat), imWinter),
});

const signal = (zeigtHalt: boolean): Ding => ({
  zeichne: ({ jeMeter, nacht }) => zeichneFormsignal({ x: 0, schieneBei: eben, jeMeter, zeigtHalt, laterne: nacht }),
  leuchtet: true,
});

const schiff = (art: string): Ding => ({
  zeichne: ({ jeMeter, flagge }) => zeichneSchiff(art, 0, 0, jeMeter, SCHIFFSSAAT, { flagge }),
});

const jedes = (vorsatz: string, namen: readonly string[], ding: (name: string) => Ding) =>
  Object.fromEntries(namen.map((name) => [vorsatz + name, ding(name)]));

export const DINGE: Readonly<Record<string, Ding>> = {
  ...jedes("ding:", Object.keys(STADTDINGE), stadtding),
  "bahn:telegrafenmast": { zeichne: ({ jeMeter }) => zeichneMast(0, 0, -3 * jeMeter, 0.5, 0, jeMeter) },
  ...jedes("ding:", Object.keys(KLEINBAUTEN), kleinbau),
  ...jedes("ding:fuhrwerk:", Object.keys(FUHRWERKE), (k) => gespann(zeichneFuhrwerk, FUHRWERKE[k])),
  [WINTERFUHRE]: gespann(zeichneFuhrwerk, FUHRWERKE["1"], true),
  ...jedes("ding:droschke:", ["0", "1"], (k) => gespann(zeichneDroschke, 1 + 4 * Number(k))),
  "bahn:laterne": stadtding("gaslaterne"),
  "bahn:signal": signal(false),
  "bahn:signalHalt": signal(true),
  "bahn:uebergang": { zeichne: ({ jeMeter }) => zeichneUebergang({ mitteX: 0, schieneBei: eben, jeMeter }) },
  ...jedes("schiff:", Object.keys(SCHIFFSARTEN), schiff),
};
