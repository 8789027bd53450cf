// Die gerasterten Bilder des eigenen Zuges. Sie entstehen nebenher, und nur wenn Zug, Licht oder Maßstab wechseln.
import type { Motiv } from "../../bausteine/seitenbild/motive.ts";
import { nachDerPause, uhrPausiert } from "../../start/spielpause.ts";
import type { Fahrzeugauftrag } from "./fahrzeugbild.ts";
import { type Fahrzeugbild, Fahrzeugmaler } from "./fahrzeugmaler.ts";
import type { Zugteil } from "./zugbild.ts";

/** So viele Bilder zeigen eine Umdrehung der Treibräder. */
export const RADSTELLUNGEN = 16;
/** Endet das Warten, weil die Landschaft in 3D steht, ist dieses Bild bis dahin verschwunden. */
const ROLLEN_NACH_MS = 2000;

interface Wunsch extends Pick<Fahrzeugauftrag, "nacht" | "pxJeM" | "gespiegelt"> {
  zug: readonly Zugteil[];
}

interface Zugteilbild {
  marke: string;
  motiv: Motiv;
  /** Eines je Radstellung, die Spitze rechts; bei Wagen nur eines. */
  stellungen: Fahrzeugbild[];
}

export class Zugbildlager {
  readonly #bilder = new Map<string, Zugteilbild>();
  readonly #maler = new Fahrzeugmaler();
  #wunsch: Wunsch | undefined;
  #arbeitet = false;
  #sageRollenAb: (() => void) | undefined;

  /** Darf bei jedem Bild gerufen werden. */
  richteEin(zug: readonly Zugteil[], nacht: number, pxJeM: number, gespiegelt: boolean): void {
    const alt = this.#wunsch;
    if (alt?.zug === zug && alt.nacht === nacht && alt.pxJeM === pxJeM && alt.gespiegelt === gespiegelt) return;
    this.#wunsch = { zug, nacht, pxJeM, gespiegelt };
    if (!this.#arbeitet) void this.#arbeite();
  }

  /** Bis das neue Bild eines Fahrzeugs fertig ist, gilt sein altes. */
  hole(teil: Zugteil): Zugteilbild | undefined {
    return this.#bilder.get(teil.schluessel);
  }

  /** Danach entsteht kein Bild mehr. */
  beende(): void {
    this.#wunsch = undefined;
    this.#sageRollenAb?.();
    this.#maler.beende();
  }

  readonly #meldeFehler = (fehler: unknown) => {
    if (this.#wunsch) console.error("Das Bild des Zuges fehlt", fehler);
  };

  #male(motiv: Motiv, stellung: number, { nacht, pxJeM, gespiegelt }: Wunsch): Promise<Fahrzeugbild> {
    // Vorwärts drehen die Räder in der Zeichnung gegen den Uhrzeiger.
    const radwinkel = (-2 * Math.PI * stellung) / RADSTELLUNGEN;
    return this.#maler.male({ motiv, radwinkel, nacht, pxJeM, gespiegelt });
  }

  async #arbeite(): Promise<void> {
    this.#arbeitet = true;
    for (let wunsch: Wunsch | undefined; this.#wunsch && wunsch !== this.#wunsch; ) {
      wunsch = this.#wunsch;
      await this.#erfuelle(wunsch).catch(this.#meldeFehler);
    }
    this.#arbeitet = false;
  }

  async #erfuelle(wunsch: Wunsch): Promise<void> {
    const { zug, nacht, pxJeM, gespiegelt } = wunsch;
    for (const schluessel of this.#bilder.keys()) {
      if (!zug.some((teil) => teil.schluessel === schluessel)) this.#bilder.delete(schluessel);
    }
    // Gleiche Fahrzeuge entstehen nur einmal.
    const bestellt = new Map([...this.#bilder.values()].map((bild) => [bild.marke, Promise.resolve(bild)]));
    const stelleAuf = async ({ schluessel, motiv }: Zugteil) => {
      const marke = `${motiv.marke}|${nacht}|${pxJeM}|${gespiegelt}`;
      const bild =
        bestellt.get(marke) ?? this.#male(motiv, 0, wunsch).then((erste) => ({ marke, motiv, stellungen: [erste] }));
      bestellt.set(marke, bild);
      this.#bilder.set(schluessel, await bild);
    };
    await Promise.all(zug.map(stelleAuf));

    // Erst wenn der ganze Zug dasteht, lernen die Räder der Lok sich zu drehen. Wartet das Spiel, steht er noch.
    this.#sageRollenAb?.();
    const lehreRollen = () => this.#lehreRollen(wunsch).catch(this.#meldeFehler);
    if (uhrPausiert()) this.#sageRollenAb = nachDerPause(ROLLEN_NACH_MS, lehreRollen);
    else await lehreRollen();
  }

  async #lehreRollen(wunsch: Wunsch): Promise<void> {
    const lok = wunsch.zug.find(({ masse }) => masse?.kurbelR);
    const bild = lok && this.hole(lok);
    while (bild && bild.stellungen.length < RADSTELLUNGEN && wunsch === this.#wunsch) {
      const { motiv, stellungen } = bild;
      const stellung = stellungen.length;
      // Nach einem Umbau des Zuges lernt dieselbe Lok schon für den nächsten Wunsch: jede Stellung hat ihren Platz.
      stellungen[stellung] = await this.#male(motiv, stellung, wunsch);
    }
  }
}
