// Welche Abschnitte Draht haben und wie weit er anderswo im Bau ist: danach stellt die 3D-Seite ihre Masten.
import { type Elektrobaustand, elektroBauKanten, elektrobauStand } from "../../../zug/bau/mastplan.ts";
import { elektrischeAbschnitte } from "../../../zug/netz/weltschluessel.ts";
import type { AnWelt3d } from "../../../zug/welt3dNachrichten.ts";

type Stromsatz = Pick<AnWelt3d, "ferrovane3dStrom" | "ferrovane3dStromBau">;

const WIEDERHOLUNG_MS = 5000;

export class Strommeldung {
  private stand?: Elektrobaustand | null;
  private satz?: Stromsatz;
  private gesendetMs = 0;

  /** Der Satz, wenn er fällig ist: gleich nach jedem Baufortschritt, sonst alle fünf Sekunden. */
  faellig(freischaltungen: readonly string[], jetztMs: number): Stromsatz | null {
    // Derselbe Baustand ist auch dasselbe Objekt.
    const stand = elektrobauStand(freischaltungen);
    if (!this.satz || stand !== this.stand) {
      this.stand = stand;
      this.satz = {
        ferrovane3dStrom: [...elektrischeAbschnitte(freischaltungen)],
        ferrovane3dStromBau: elektroBauKanten(freischaltungen),
      };
    } else if (jetztMs - this.gesendetMs < WIEDERHOLUNG_MS) return null;
    this.gesendetMs = jetztMs;
    return this.satz;
  }

  /** Die Seite hat neu angefangen und weiß nichts mehr. */
  vergiss(): void {
    this.satz = undefined;
  }
}
