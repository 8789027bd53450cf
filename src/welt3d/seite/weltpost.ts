// Die Welt in ihrem eigenen Faden: Was sie auch rechnet, das Spiel antwortet dem Finger sofort. Hier kommt an, was ihre
// Seite ihr schickt.
import { DefaultLoadingManager } from "three";
import { type Planvorrat, uebernimmStreckenplan } from "../../zug/strecke/streckenplan.ts";
import type { AnWelt3d } from "../../zug/welt3dNachrichten.ts";
import { meldeFehler, meldeUnbehandeltes } from "../post.ts";
import { fenster, type Seitenlage, seitenlage } from "../seitenlage.ts";
import { ergaenzeSeitenParameter } from "../seitenparameter.ts";
import { beginneWelt, bereiteWeltVor, ladeWeltdaten } from "./beginn.ts";
import { verzichteAufFaden } from "./fadenwahl.ts";
import type { Weltseite } from "./seite.ts";

export interface Weltpost {
  /** der Strecke, auf der das Spiel beginnt */
  plan?: Planvorrat | null;
  /** Adresse und Inhalt einer Datendatei */
  datei?: [string, ArrayBuffer];
  leinwand?: OffscreenCanvas;
  lage?: Partial<Seitenlage>;
  /** Was der Spieler in der Landschaft tut: Art und Werte des Ereignisses */
  ereignis?: { type: string } & Record<string, unknown>;
  spiel?: Partial<AnWelt3d>;
}

let seite: Weltseite | undefined;

// Wo eine Datei liegt, zählt von der Seite aus, nicht vom Skript des Fadens.
DefaultLoadingManager.setURLModifier((ort) => new URL(ort, seitenlage.adresse).href);
meldeUnbehandeltes();
const daten = ladeWeltdaten();
daten.then(
  // Was das Spiel jetzt noch schickt, braucht niemand mehr.
  () => (globalThis.ferrovaneVoraus = undefined),
  () => {},
);
bereiteWeltVor();

export function nimmWeltpost({ plan, leinwand, lage, ereignis, spiel }: Weltpost): void {
  // Neue Daten verwerfen jeden Plan.
  if (plan)
    daten.then(
      () => uebernimmStreckenplan(plan),
      () => {},
    );
  if (lage) Object.assign(seitenlage, lage);
  if (ereignis) {
    const { type, ...werte } = ereignis;
    // Es gilt die Zeit der Seite: Hier wartet es vielleicht ein Bild lang, und ein Doppeltippen wäre keines.
    fenster.dispatchEvent(Object.defineProperties(new Event(type), Object.getOwnPropertyDescriptors(werte)));
  }
  if (spiel) seite?.nimm(spiel);
  if (!leinwand) return;
  ergaenzeSeitenParameter();
  try {
    seite = beginneWelt(
      leinwand,
      daten.catch(() => ladeWeltdaten()),
    );
  } catch (fehler) {
    // Mancher Browser hat im Faden kein WebGL.
    meldeFehler(`Die Welt bekommt keinen eigenen Faden: ${fehler}`, "warnung");
    verzichteAufFaden();
  }
}
