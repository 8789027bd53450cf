// Wie groß die Leinwand der Welt ist. Eine neue Größe leert sie: Darum bleibt das alte Bild stehen, von der Seite nur
// beschnitten, bis das nächste entsteht.
import type { WebGLRenderer } from "three";
import { seitenlage } from "../seitenlage.ts";
import { stufeMalen } from "../stufen.ts";

/** Breite und Höhe in Pixeln der Seite und wie viele Bildpunkte auf eines davon kommen. */
const missSeite = ({ breite, hoehe, dichte } = seitenlage) =>
  [Math.max(1, breite), Math.max(1, hoehe), Math.min(dichte, stufeMalen.pixelDichte)] as const;

export class Leinwandmass {
  private mass = missSeite();
  private wartet = true;

  /** Breite und Höhe in Bildpunkten */
  get punkte(): [breite: number, hoehe: number] {
    const [breite, hoehe, dichte] = this.mass;
    return [Math.floor(breite * dichte), Math.floor(hoehe * dichte)];
  }

  /** Ob die Seite seit dem letzten Mal eine andere Größe hat. */
  miss(): boolean {
    // Hinter einer anderen Ansicht des Spiels hat mancher Browser keine Fläche für sie; das zählt nicht.
    if (!(seitenlage.breite > 0)) return false;
    const mass = missSeite();
    if (mass.every((wert, i) => wert === this.mass[i])) return false;
    this.mass = mass;
    this.wartet = true;
    return true;
  }

  /** Nur unmittelbar vor einem Bild, das die Leinwand wieder füllt. */
  spanne(renderer: Pick<WebGLRenderer, "setDrawingBufferSize">): void {
    if (!this.wartet) return;
    this.wartet = false;
    renderer.setDrawingBufferSize(...this.mass);
  }
}
