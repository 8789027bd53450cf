// Wie lange ein Bild nebenbei bauen darf. Alle Gewerke teilen sich eine Frist: Nähme jedes seine eigene, käme das Bild
// zu spät, sobald mehrere zugleich zu tun haben.
import { takt } from "./takt";

const JE_BILD_MS = 2.5;
/** Wer so lange leer ausging, tut einen Schritt, auch wenn die Frist um ist. */
const LEER_AUS_MS = 100;

let fristMs = 0;

/** Vor dem ersten Gewerk eines Bildes. */
export function beginneBauzeit(): void {
  fristMs = performance.now() + JE_BILD_MS;
}

export class Bauzeit {
  private zuletztMs = 0;

  /** So lange am Stück: in Fahrt, und beim Laden, wo noch niemand zusieht. */
  constructor(private readonly hoechstensMs: { inFahrt: number; beimLaden: number }) {}

  /** Ruft `schritt`, bis er nichts mehr zu tun findet oder die Zeit um ist. */
  nutze(schritt: () => boolean): void {
    const jetztMs = performance.now();
    const { inFahrt, beimLaden } = this.hoechstensMs;
    const bisMs = takt.weltBereit ? Math.min(fristMs, jetztMs + inFahrt) : jetztMs + beimLaden;
    if (jetztMs >= bisMs && jetztMs - this.zuletztMs < LEER_AUS_MS) return;
    this.zuletztMs = jetztMs;
    while (schritt() && performance.now() < bisMs);
  }
}
