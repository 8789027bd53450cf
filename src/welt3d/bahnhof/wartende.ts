// Nennt dem Spiel die Bahnhöfe um den Zug und zeigt auf den nächsten so viele Leute, wie dort warten.
import { bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz";
import { holeNetzBahnhof } from "../../welt/gleis/netzindex";
import { sendeAnSpiel } from "../post";
import { welt3dWartende } from "../spielpost";
import { gegendDaten, weltModell3d } from "../weltstand";
import { bahnhofsSpur } from "./spur";
import { Steigleute } from "./steigleute";

const MELDEN_M = 6000;
const WARTENDE_NAH_M = 1500;
const WARTENDE_FERN_M = 2000;

export const netzSteige = new Map<string, Steigleute>();
let halteGemeldet = "";

/** Bahnhof und Abstand, der nächste zuerst. */
export function sammleNaheHalte(x: number, z: number): Map<string, number> {
  const halte = new Map<string, number>();
  for (const key of weltModell3d.netzIn(x - MELDEN_M, z - MELDEN_M, x + MELDEN_M, z + MELDEN_M)) {
    const { g } = weltModell3d.netzStueck(key)!;
    for (const [ort, i] of [
      [g.a, 0],
      [g.b, g.n],
    ] as const) {
      const abstand = Math.hypot(g.x[i] - x, g.z[i] - z);
      if (abstand <= MELDEN_M && !halte.has(ort) && holeNetzBahnhof(ort)) halte.set(ort, abstand);
    }
  }
  return new Map([...halte].sort((a, b) => a[1] - b[1]));
}

function meldeHalte(orte: string[]): void {
  if (orte.join("|") === halteGemeldet) return;
  halteGemeldet = orte.join("|");
  sendeAnSpiel({ ferrovane3dHalte: orte });
}

export function raeumeBahnsteige(bleibt: (ort: string) => boolean = () => false): void {
  for (const [ort, leute] of netzSteige) {
    if (bleibt(ort)) continue;
    leute.gibFrei();
    netzSteige.delete(ort);
  }
}

function beleben(ort: string): void {
  const spur = holeNetzBahnhof(ort)?.halt && bahnhofsSpur(ort);
  if (!spur || !gegendDaten) return;
  netzSteige.set(ort, new Steigleute(ort, spur, bahnhofsplatz(gegendDaten, ort)?.seite ?? 1));
}

/** `gebaut` sagt, ob der Boden unter einem Bahnhof feststeht: Erst dann kennt man seine Brücken. */
export function pflegeBahnsteigLeute(x: number, z: number, gebaut: (ort: string) => boolean): void {
  const halte = sammleNaheHalte(x, z);
  meldeHalte([...halte.keys()]);
  raeumeBahnsteige((ort) => (halte.get(ort) ?? Infinity) <= WARTENDE_FERN_M);
  for (const [ort, abstand] of halte) {
    if (abstand <= WARTENDE_NAH_M && !netzSteige.has(ort) && gebaut(ort)) beleben(ort);
    if (ort in welt3dWartende) netzSteige.get(ort)?.zaehle(welt3dWartende[ort]);
  }
}
