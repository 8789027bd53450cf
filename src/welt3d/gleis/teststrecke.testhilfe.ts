// Eine gerade Strecke nach Osten, von A über B nach C, je 2 km lang und 400 m hoch.

import { setzeTestwelt, type Testlinie, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import type { Wasserlauf } from "../../welt/gegend/gegend.ts";
import { baueWeltmodell } from "../../welt/weltmodell.ts";
import type { Netzbahnhof } from "../../zug/daten/netzdaten.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";

interface Teststrecke {
  boden?: (x: number, z: number) => number;
  /** zwischen A und B */
  bauwerke?: Testlinie["bauwerke"];
  inB?: Netzbahnhof;
  fluesse?: Wasserlauf[];
}

/**
 * The default ground of 400 is level with the stations, so a test gets slopes or drops only by
 * passing its own boden.
 */
export function stelleTeststrecke({ boden = () => 400, bauwerke = [], inB, fluesse = [] }: Teststrecke = {}): void {
  setzeTestwelt(
    { A: { x: 0, z: 0, hoehe: 400 }, B: { x: 2000, z: 0, hoehe: 400, angaben: inB }, C: { x: 4000, z: 0, hoehe: 400 } },
    [
      { von: "A", nach: "B", bauwerke },
      { von: "B", nach: "C" },
    ],
  );
  const gegend = testgegend(["A", "B", "C"], boden, { fluesse });
  setzeWelt("netz:A|C|0", gegend, baueWeltmodell(gegend, "netz:A|C|0", true));
  weltModell3d.netzVorbereiten(-9000, -9000, 9000, 9000);
  // The keys must match the von and nach pairs above, or netzRechnen finds no such piece. Its
  // result is handed straight back through setzeNetz, all without waiting, so a caller can build
  // as soon as this function returns.
  for (const key of ["A|B", "B|C"]) {
    const { bruecke, tunnel, boden: grund } = weltModell3d.netzRechnen(key)!;
    weltModell3d.setzeNetz(key, bruecke, tunnel, grund);
  }
}
