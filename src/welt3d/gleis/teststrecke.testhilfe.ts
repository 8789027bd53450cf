// Eine gerade Strecke nach Osten, von A über B nach C, je 2 km lang und 400 m hoch.
import { setzeTestwelt, type Testlinie, testgegend } from "../../welt/gegend/gegend.testhilfe";
import type { Netzbahnhof } from "../../zug/daten/netzdaten";
import { setzeWelt, weltModell3d } from "../weltstand";

interface Teststrecke {
  boden?: (x: number, z: number) => number;
  /** zwischen A und B */
  bauwerke?: Testlinie["bauwerke"];
  inB?: Netzbahnhof;
}

export function stelleTeststrecke({ boden = () => 400, bauwerke = [], inB }: Teststrecke = {}): void {
  setzeTestwelt(
    { A: { x: 0, z: 0, hoehe: 400 }, B: { x: 2000, z: 0, hoehe: 400, angaben: inB }, C: { x: 4000, z: 0, hoehe: 400 } },
    [
      { von: "A", nach: "B", bauwerke },
      { von: "B", nach: "C" },
    ],
  );
  setzeWelt("netz:A|C|0", testgegend(["A", "B", "C"], boden));
  weltModell3d.netzVorbereiten(-9000, -9000, 9000, 9000);
  for (const key of ["A|B", "B|C"]) {
    const { bruecke, tunnel, boden: grund } = weltModell3d.netzRechnen(key)!;
    weltModell3d.setzeNetz(key, bruecke, tunnel, grund);
  }
}
