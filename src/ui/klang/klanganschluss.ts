// Wo Landschaft und Klang sich treffen. Das Programm des Klangs kommt erst nach dem ersten Bild: bis dahin hört niemand
// zu, aber was die Landschaft über die Pfeife weiß, soll nicht verloren gehen.
import type { Spiel } from "../../spiel/spiel.ts";
import type { Fremdklang, Schienenklang, Windmeldung3d } from "../../zug/welt3dNachrichten.ts";

interface Lokpfeife {
  /** was die Landschaft an ihrem Modell dieser Lok sah */
  gesehen?: { lok: string; da: boolean };
  gezogen: boolean;
  /** Pfiffe als Anfang und Ende in Millisekunden seit 1970 */
  pfiffe: [vonMs: number, bisMs: number][];
}

const pfeifen = new WeakMap<Spiel, Lokpfeife>();

export function holeLokpfeife(spiel: Spiel): Lokpfeife {
  let pfeife = pfeifen.get(spiel);
  if (!pfeife) pfeifen.set(spiel, (pfeife = { gezogen: false, pfiffe: [] }));
  return pfeife;
}

export function merkeLokpfeife(spiel: Spiel, da: boolean): void {
  holeLokpfeife(spiel).gesehen = { lok: spiel.zustand.aktuellerZugtypName, da };
}

/** Wer der Landschaft zuhört. */
interface Klangempfang {
  verarbeiteKlang3d(spiel: Spiel, klang: Schienenklang): void;
  verarbeiteWind3d(spiel: Spiel, meldung: Windmeldung3d): void;
  /** null: Gerade ist kein fremder Zug zu sehen. */
  verarbeiteFremdklang(klang: Fremdklang | null): void;
}

let empfang: Klangempfang | undefined;

export function schliesseKlangAn(neuer: Klangempfang): void {
  empfang = neuer;
}

export const klangempfang = (): Klangempfang | undefined => empfang;
