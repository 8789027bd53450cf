// Die gerasterten Bilder des eigenen Zuges. Sie entstehen nebenher, und nur wenn Zug, Licht oder Maßstab wechseln.
import { wiederhole, ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen";
import { naechsteAufgabe } from "../../../zug/grund/scheiben";
import { bildadresse } from "../../bausteine/seitenbild/bildadresse";
import type { Motiv } from "../../bausteine/seitenbild/motive";
import { nachDerPause, uhrPausiert } from "../../start/spielpause";
import { dunkleAb, LICHT, leuchtkraft } from "./bildlager";
import type { Zugteil } from "./zugbild";

/** So viele Bilder zeigen eine Umdrehung der Treibräder. */
export const RADSTELLUNGEN = 16;
const STELLUNGEN_ZUGLEICH = 3;
/** Endet das Warten, weil die Landschaft in 3D steht, ist dieses Bild bis dahin verschwunden. */
const ROLLEN_NACH_MS = 2000;

const NUR_FENSTER = `<style>svg *{visibility:hidden}svg .lichtfenster{visibility:visible;fill:${LICHT};fill-opacity:.8;stroke:none}</style>`;

interface Wunsch {
  zug: readonly Zugteil[];
  nacht: number;
  pxJeM: number;
  /** Das ganze Bild wird gespiegelt gezeigt: man sieht den Zug von links. */
  gespiegelt: boolean;
}

interface Zugteilbild {
  marke: string;
  motiv: Motiv;
  /** Eines je Radstellung, die Spitze rechts; bei Wagen nur eines. */
  stellungen: HTMLCanvasElement[];
}

const meldeFehler = (fehler: unknown) => console.error("Das Bild des Zuges fehlt", fehler);

async function ladeBild(zeichnung: string, motiv: Motiv, pxJeM: number): Promise<HTMLImageElement> {
  const bild = new Image();
  bild.src = bildadresse(zeichnung, motiv, true, pxJeM / ZEICHEN_EINHEITEN_JE_METER);
  await bild.decode();
  return bild;
}

function rastere(bild: HTMLImageElement, fenster: HTMLImageElement | null, nacht: number): HTMLCanvasElement {
  const leinwand = Object.assign(document.createElement("canvas"), {
    width: Math.max(1, bild.width),
    height: Math.max(1, bild.height),
  });
  const stift = leinwand.getContext("2d");
  if (!stift) return leinwand;
  stift.drawImage(bild, 0, 0);
  dunkleAb(stift, nacht);
  stift.globalAlpha = leuchtkraft(nacht);
  if (fenster) stift.drawImage(fenster, 0, 0);
  return leinwand;
}

async function zeichne(
  motiv: Motiv,
  stellung: number,
  { nacht, pxJeM, gespiegelt }: Wunsch,
): Promise<HTMLCanvasElement> {
  // Gezeichnet wird mit der Spitze links; vorwärts drehen die Räder dort gegen den Uhrzeiger.
  const zeichnung = await motiv.zeichne(gespiegelt ? -1 : 1, (-2 * Math.PI * stellung) / RADSTELLUNGEN);
  const leuchtet = nacht > 0 && zeichnung.includes("lichtfenster");
  // Zeichnen, Laden und Rastern halten die Seite je eine Weile auf: nicht alles in einer Aufgabe.
  await naechsteAufgabe();
  const bild = await ladeBild(zeichnung, motiv, pxJeM);
  await naechsteAufgabe();
  const fenster = leuchtet ? await ladeBild(NUR_FENSTER + zeichnung, motiv, pxJeM) : null;
  return rastere(bild, fenster, nacht);
}

export class Zugbildlager {
  readonly #bilder = new Map<string, Zugteilbild>();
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
  }

  async #arbeite(): Promise<void> {
    this.#arbeitet = true;
    for (let wunsch: Wunsch | undefined; this.#wunsch && wunsch !== this.#wunsch; ) {
      wunsch = this.#wunsch;
      await this.#erfuelle(wunsch).catch(meldeFehler);
    }
    this.#arbeitet = false;
  }

  async #erfuelle(wunsch: Wunsch): Promise<void> {
    const { zug, nacht, pxJeM, gespiegelt } = wunsch;
    for (const schluessel of this.#bilder.keys()) {
      if (!zug.some((teil) => teil.schluessel === schluessel)) this.#bilder.delete(schluessel);
    }
    // Alle Fahrzeuge zugleich, gleiche nur einmal: auf einer ausgelasteten Seite kostet jedes Warten ein Bild.
    const bestellt = new Map([...this.#bilder.values()].map((bild) => [bild.marke, Promise.resolve(bild)]));
    const stelleAuf = async ({ schluessel, motiv }: Zugteil) => {
      const marke = `${motiv.marke}|${nacht}|${pxJeM}|${gespiegelt}`;
      const bild =
        bestellt.get(marke) ?? zeichne(motiv, 0, wunsch).then((erste) => ({ marke, motiv, stellungen: [erste] }));
      bestellt.set(marke, bild);
      this.#bilder.set(schluessel, await bild);
    };
    await Promise.all(zug.map(stelleAuf));

    // Erst wenn der ganze Zug dasteht, lernen die Räder der Lok sich zu drehen. Wartet das Spiel, steht er noch.
    this.#sageRollenAb?.();
    const lehreRollen = () => this.#lehreRollen(wunsch).catch(meldeFehler);
    if (uhrPausiert()) this.#sageRollenAb = nachDerPause(ROLLEN_NACH_MS, lehreRollen);
    else await lehreRollen();
  }

  async #lehreRollen(wunsch: Wunsch): Promise<void> {
    const lok = wunsch.zug.find(({ masse }) => masse?.kurbelR);
    const bild = lok && this.hole(lok);
    while (bild && bild.stellungen.length < RADSTELLUNGEN && wunsch === this.#wunsch) {
      const { motiv, stellungen } = bild;
      const ab = stellungen.length;
      const zahl = Math.min(STELLUNGEN_ZUGLEICH, RADSTELLUNGEN - ab);
      const neue = await Promise.all(wiederhole(zahl, (i) => zeichne(motiv, ab + i, wunsch)));
      // Nach einem Umbau des Zuges lernt dieselbe Lok schon für den nächsten Wunsch: nichts steht zweimal darin.
      stellungen.splice(ab, zahl, ...neue);
    }
  }
}
