// Die gerasterten Bilder des eigenen Zuges. Sie entstehen nebenher, und nur wenn Zug, Licht oder Maßstab wechseln.
import { wiederhole, ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen";
import { naechsteAufgabe } from "../../../zug/grund/scheiben";
import { bildadresse } from "../../bausteine/seitenbild/bildadresse";
import type { Motiv } from "../../bausteine/seitenbild/motive";
import { zerlegeZeichnung } from "../../bausteine/seitenbild/zerlegung";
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

/** So klein liest sie niemand, und die erste Schrift zu setzen dauert so lange wie die halbe Lok. */
const SCHILDSCHRIFT = /<text class="lokschild".*?<\/text>/gs;

const meldeFehler = (fehler: unknown) => console.error("Das Bild des Zuges fehlt", fehler);

async function ladeBild(zeichnung: string, motiv: Motiv, pxJeM: number): Promise<HTMLImageElement> {
  const bild = new Image();
  bild.src = bildadresse(zeichnung.replace(SCHILDSCHRIFT, ""), motiv, true, pxJeM / ZEICHEN_EINHEITEN_JE_METER);
  await bild.decode();
  return bild;
}

/** Laden und Rastern halten die Seite je eine Weile auf: Jedes Stück der Zeichnung bekommt dafür eigene Aufgaben. */
async function zeichne(
  motiv: Motiv,
  stellung: number,
  { nacht, pxJeM, gespiegelt }: Wunsch,
): Promise<HTMLCanvasElement> {
  // Gezeichnet wird mit der Spitze links; vorwärts drehen die Räder dort gegen den Uhrzeiger.
  const schichten = await motiv.zeichne(gespiegelt ? -1 : 1, (-2 * Math.PI * stellung) / RADSTELLUNGEN);
  const stuecke = schichten.flatMap(zerlegeZeichnung);
  const leinwand = document.createElement("canvas");
  const stift = leinwand.getContext("2d");
  const lege = async (stueck: string, erstes = false) => {
    await naechsteAufgabe();
    const bild = await ladeBild(stueck, motiv, pxJeM);
    await naechsteAufgabe();
    if (erstes) Object.assign(leinwand, { width: Math.max(1, bild.width), height: Math.max(1, bild.height) });
    stift?.drawImage(bild, 0, 0);
  };
  for (const [i, stueck] of stuecke.entries()) await lege(stueck, i === 0);
  if (!stift || nacht === 0) return leinwand;
  dunkleAb(stift, nacht);
  stift.globalAlpha = leuchtkraft(nacht);
  for (const stueck of stuecke) if (stueck.includes("lichtfenster")) await lege(NUR_FENSTER + stueck);
  return leinwand;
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
