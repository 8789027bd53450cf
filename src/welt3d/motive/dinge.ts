// Alle Dinge am Weg, an der Bahn und auf dem Wasser, unter dem Namen ihres Bildes.
import { erzeugeZufall } from "../../zug/grund/zufall";
import { zeichneFormsignal } from "./formsignal";
import { zeichneFuhrwerk } from "./fuhrwerk";
import { zeichneMast } from "./mast";
import { SCHIFFSARTEN, zeichneSchiff } from "./schiffe/schiffsarten";
import { KLEINBAUTEN } from "./strasse/kleinbauten";
import { STADTDINGE } from "./strasse/stadtdinge";
import { zeichneUebergang } from "./uebergang";

const SCHIFFSSAAT = 7;
const GLAS = { tag: "#6d7c84", nacht: "#ffd27a" };

interface Dingwahl {
  jeMeter: number;
  nacht: boolean;
  flagge?: "reich";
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
      zeichne(0, 0, jeMeter * breiteM, nacht ? GLAS.nacht : GLAS.tag, erzeugeZufall(7 * name.length)),
    leuchtet,
  };
}

function kleinbau(name: string): Ding {
  const { zeichne, breiteM } = KLEINBAUTEN[name];
  return { zeichne: ({ jeMeter }) => zeichne((-jeMeter * breiteM) / 2, 0, jeMeter * breiteM) };
}

const fuhrwerk = (k: number): Ding => ({
  zeichne: ({ jeMeter }) => zeichneFuhrwerk(0, 0, 1.7 * jeMeter, erzeugeZufall(31 + 17 * k)),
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
  ...jedes("ding:fuhrwerk:", ["0", "1", "2"], (k) => fuhrwerk(Number(k))),
  "bahn:laterne": stadtding("gaslaterne"),
  "bahn:signal": signal(false),
  "bahn:signalHalt": signal(true),
  "bahn:uebergang": { zeichne: ({ jeMeter }) => zeichneUebergang({ mitteX: 0, schieneBei: eben, jeMeter }) },
  ...jedes("schiff:", Object.keys(SCHIFFSARTEN), schiff),
};
