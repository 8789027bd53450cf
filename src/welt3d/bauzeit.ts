// Wie lange ein Bild nebenbei bauen darf. Alle Gewerke teilen sich eine Frist: Nähme jedes seine eigene, käme das Bild
// zu spät, sobald mehrere zugleich zu tun haben.
import { takt } from "./takt.ts";

/** Wo Bilder selten kommen, bekommt jedes mehr: Sonst läge das Gleis nicht, ehe der Zug kommt. */
const ANTEIL_DER_BILDZEIT = 0.08;
const MINDESTENS_MS = 1;
/** Wer so lange leer ausging, tut einen Schritt, auch wenn die Frist um ist. */
const LEER_AUS_MS = 50;
/** So viel zählt das neueste Bild, wenn es darum geht, was gewöhnlich ist. */
const FOLGT = 0.1;

let jeBildMs = MINDESTENS_MS;
let fristMs = 0;
let gewoehnlichMs = 0;

/**
 * Vor dem ersten Gewerk eines Bildes, `sekunden` nach dem vorigen. Hat es bis hierher länger gebraucht als andere
 * (`seitMs`), baut es um so viel weniger.
 */
export function beginneBauzeit(sekunden: number, seitMs: number): void {
  jeBildMs = Math.max(MINDESTENS_MS, 1000 * sekunden * ANTEIL_DER_BILDZEIT);
  fristMs = performance.now() + jeBildMs - Math.max(0, seitMs - gewoehnlichMs);
  gewoehnlichMs += (seitMs - gewoehnlichMs) * FOLGT;
}

interface Bauanteil {
  /** höchstens so viel von der Zeit eines Bildes */
  inFahrt: number;
  /** am Stück, solange noch niemand zusieht */
  beimLadenMs: number;
}

export class Bauzeit {
  private zuletztMs = 0;

  constructor(private readonly anteil: Bauanteil) {}

  /** Ruft `schritt`, bis er nichts mehr zu tun findet oder die Zeit um ist. */
  nutze(schritt: () => boolean): void {
    const jetztMs = performance.now();
    const { inFahrt, beimLadenMs } = this.anteil;
    const bisMs = takt.weltBereit ? Math.min(fristMs, jetztMs + inFahrt * jeBildMs) : jetztMs + beimLadenMs;
    if (jetztMs >= bisMs && jetztMs - this.zuletztMs < LEER_AUS_MS) return;
    this.zuletztMs = jetztMs;
    while (schritt() && performance.now() < bisMs);
  }
}
