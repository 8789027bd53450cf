// Die Malstube in ihrem eigenen Faden.
import { FremdesSvg, maleAufLeinwand } from "../../../zeichnen/svg/leinwand.ts";
import { arbeite, type Malantwort, type Malfrage, richteMalstubeEin } from "./malstube.ts";

/**
 * Lives as long as the worker, so a drawing remembered for abdruck is still there when male asks
 * for it.
 */
const stube = richteMalstubeEin(maleAufLeinwand);

/** Die Punkte der Bilder im Ergebnis werden übergeben, nicht kopiert. */
const puffer = (ergebnis: unknown): Transferable[] =>
  Object.values(Object(ergebnis) as Record<string, { data?: Uint8ClampedArray<ArrayBuffer> } | null>).flatMap((wert) =>
    wert?.data ? [wert.data.buffer] : [],
  );

// Answers may overtake one another while arbeite waits; nr tells the page which question each
// belongs to.
self.onmessage = async ({ data: { nr, arbeit, werte } }: MessageEvent<Malfrage>) => {
  try {
    const ergebnis = await arbeite(stube, arbeit, werte);
    self.postMessage({ nr, ergebnis } satisfies Malantwort, { transfer: puffer(ergebnis) });
  } catch (fehler) {
    // The class of the error is lost in the string, so fremd carries it; maldienst then does the
    // work on the page.
    self.postMessage({ nr, fehler: String(fehler), fremd: fehler instanceof FremdesSvg } satisfies Malantwort);
  }
};
