// Misst, was jedes Bild kostet, nach Teilen getrennt, und berichtet dem Spiel, wenn es fragt.
import type { WebGLRenderer } from "three";
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import type { Bildprobe3d } from "../../zug/welt3dNachrichten.ts";
import type { Bildschritt } from "../bildfolge.ts";
import { speicherzahlen } from "./speicherzahlen.ts";

const BERICHT_MS = 1000;
/** Diese Schritte zeigt die Leistungsanzeige mit ihrer eigenen Spitze. */
const SPITZE_VON: Partial<Record<Bildschritt, string>> = {
  bauten: "bau",
  strassen: "netz",
  kacheln: "plan",
  grund: "buendel",
  schatten: "sonne",
  fernorte: "fern",
};

class Leistungsmesser {
  an = false;
  private proben: Bildprobe3d[] = [];
  private readonly teile: Record<string, number> = {};
  private beginn = 0;
  private letztes = 0;
  private berichtetMs = 0;
  /** Dauer des Skripts im letzten Bild und die längste seit dem letzten Bericht */
  jsMs = 0;
  spitzeMs = 0;
  /** davon im letzten Bild das Zeichnen, das ohne Grafikkarte der Prozessor übernimmt */
  malenMs = 0;
  /** Spitzen je Arbeit, für die Anzeige */
  readonly spitzen: Record<string, number> = {};

  beginne(): void {
    this.beginn = performance.now();
  }

  /** Führt einen Teil des Bildes aus und bucht seine Zeit. */
  teil(name: string, tu: () => void, schritt: Bildschritt): void {
    const von = performance.now();
    tu();
    const ms = performance.now() - von;
    this.teile[name] = (this.teile[name] ?? 0) + ms;
    if (ms > (this.spitzen[name] ?? 0)) this.spitzen[name] = ms;
    const eigene = SPITZE_VON[schritt];
    if (eigene && ms > (this.spitzen[eigene] ?? 0)) this.spitzen[eigene] = ms;
  }

  beende(laedt: boolean): void {
    const jetzt = performance.now();
    this.jsMs = jetzt - this.beginn;
    this.malenMs = this.teile.zeichnen ?? 0;
    this.spitzeMs = Math.max(this.spitzeMs, this.jsMs);
    if (this.an) {
      const ab = Object.fromEntries(Object.entries(this.teile).map(([name, ms]) => [name, aufZehntel(ms)]));
      this.proben.push({
        t: aufZehntel(jetzt),
        dt: aufZehntel(jetzt - this.letztes),
        js: aufZehntel(this.jsMs),
        ab,
        k: { laedt },
      });
    }
    this.letztes = jetzt;
    // Was bis zum nächsten Bild nebenbei entsteht, zählt zu ihm.
    for (const name in this.teile) this.teile[name] = 0;
  }

  /** Die Proben seit dem letzten Bericht, höchstens einmal je Sekunde. */
  bericht(renderer: WebGLRenderer, stand: () => Record<string, unknown>) {
    const jetzt = performance.now();
    if (!this.an || jetzt - this.berichtetMs < BERICHT_MS) return null;
    this.berichtetMs = jetzt;
    const bilder = this.proben;
    this.proben = [];
    const { render, memory, programs } = renderer.info;
    const teile = stand();
    return {
      bilder,
      stand: {
        ursprung: performance.timeOrigin,
        aufrufe: render.calls,
        dreiecke: render.triangles,
        netze: memory.geometries,
        texturen: memory.textures,
        shader: programs?.length ?? 0,
        mess: Object.fromEntries(Object.entries(this.spitzen).map(([name, ms]) => [name, aufZehntel(ms)])),
        ...teile,
        ...speicherzahlen(teile),
      },
    };
  }
}

export const messer = new Leistungsmesser();
/** Längste Dauer je Arbeit in ms; wer außerhalb der Bildfolge rechnet, trägt sich selbst ein. */
export const MESS = messer.spitzen;
