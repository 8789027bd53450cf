// Die Formsignale um den Zug: Jedes zeigt Halt oder Fahrt, wie das Spiel es meldet.
import { roteSignale } from "../spielpost.ts";
import { weltModell3d } from "../weltstand.ts";
import { Bahnbilder } from "./bahnbilder.ts";
import { type Signalort, sammleSignale } from "./signalorte.ts";

const WEIT_M = 2500;
/** So weit fährt der Zug, bis die Signale neu gesammelt werden. */
const ERNEUERE_M = 400;

const zeigtSignalHalt = ({ ort, zeigtHalt }: Signalort): boolean => roteSignale?.has(ort) ?? zeigtHalt;

export class Signale {
  readonly bilder = new Bahnbilder();
  private orte: Signalort[] = [];
  private gesammelt = { gegend: undefined as unknown, stuecke: 0, x: Number.NaN, z: 0 };
  private gezeigt: unknown;

  plane(x: number, z: number, gegend: unknown): void {
    const vorher = this.gesammelt;
    // Netzstücke melden sich nach und nach.
    const stuecke = weltModell3d.netzIn(x - WEIT_M, z - WEIT_M, x + WEIT_M, z + WEIT_M).length;
    const weit = !(Math.hypot(x - vorher.x, z - vorher.z) < ERNEUERE_M);
    if (weit || gegend !== vorher.gegend || stuecke !== vorher.stuecke) {
      this.gesammelt = { gegend, stuecke, x, z };
      this.orte = sammleSignale(x, z, WEIT_M);
      this.stelleSignale();
    } else if (this.gezeigt !== roteSignale) this.stelleSignale();
  }

  private stelleSignale(): void {
    this.gezeigt = roteSignale;
    this.bilder.zeige(
      this.orte.map((ort) => ({ ...ort, name: zeigtSignalHalt(ort) ? "bahn:signalHalt" : "bahn:signal" })),
    );
  }
}
