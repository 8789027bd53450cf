// Das Land um den Zug bleibt in der Datenbank des Browsers, fertig gerechnet: Der nächste Besuch beginnt damit, statt zu
// warten, bis die Worker es neu haben. Es gilt für einen Bau, einen Ort und eine Strecke; gemerkt wird immer nur das letzte.
import type {
  Blocknachricht,
  Feldnachricht,
  Gleisnachricht,
  Netznachricht,
} from "../../welt/faeden/kachelnachrichten.ts";
import type { Kacheldaten } from "../../welt/kachel/kacheldaten.ts";
import type { Landkachel } from "../../welt/land/landkachel.ts";
import type { Bildplan } from "../bilder/liste/bildplan.ts";
import { LANDVORRAT, leseBildCache, schreibeBildCache } from "../bilder/speicher/bildcache.ts";
import { gemerkt, merke } from "../gedaechtnis.ts";
import { jahresstand } from "../jahreszeit/jahresstand.ts";
import { aktiveStufe, einstellung3d } from "../stufen.ts";
import { ladeStartland, STARTGEGEND, type Startland } from "./startland.ts";

/** Was der Grundworker gerechnet hat. */
export type Grundvorrat = (Blocknachricht | Netznachricht | Feldnachricht)[];

export interface Landvorrat {
  /** der Gegend, in der ein Zug hier beginnt */
  schluessel: string;
  gleise: Gleisnachricht["gleise"];
  grund: Grundvorrat;
  /** Die Kacheln nennen ihre Bilder beim Platz in dieser Liste. */
  bilder: Bildplan[];
  kacheln: Kacheldaten[];
  /** der Boden, den das erste Bild zeigt */
  boden: Landkachel[];
}

interface Eintrag extends Landvorrat {
  bau: string;
  kleid: string;
}

/** Länger wartet der Start nicht; rechnen geht immer. */
const LESEN_MS = 250;
const HOLEN_MS = 1200;
/** Wessen Vorrat in der Datenbank liegt: Das steht schneller fest, als sie antwortet. */
const VORRAT_VON = "landvorrat";
/** Beim Arbeiten ändert sich das Land ohne neuen Bau. */
const bau = import.meta.env.PROD ? __BAU_KENNUNG__ : "";

/** Wovon Bilder und Kacheln außer vom Ort abhängen. */
const jetzigesKleid = () => JSON.stringify([aktiveStufe, einstellung3d, jahresstand.jahresTag]);

let gelesen: Promise<Eintrag | null> | undefined;
let geholt: Promise<Startland | null> | undefined;

const spaetestens = (ms: number) => new Promise<null>((aus) => setTimeout(aus, ms, null));

/** Schon beim Start der Seite, damit er da ist, wenn die Strecke feststeht. */
export const oeffneLandvorrat = (): Promise<Eintrag | null> =>
  (gelesen ??= bau ? leseBildCache<Eintrag>(LANDVORRAT) : Promise.resolve(null));

const zeichenVon = (schluessel: string) => `${bau} ${schluessel}`;

/** Wer das Spiel beginnt, hat noch keinen Vorrat: Er bekommt den mitgelieferten. */
export function erwarteStartland(schluessel: string): void {
  if (bau && schluessel === STARTGEGEND && gemerkt(VORRAT_VON) !== zeichenVon(schluessel)) geholt = ladeStartland();
}

/** Der Vorrat für diese Gegend, oder nichts. An einem anderen Tag tragen Bäume und Felder anderes: Dann gilt nur das Land. */
export async function holeLandvorrat(schluessel: string): Promise<Landvorrat | undefined> {
  const eintrag = await Promise.race([oeffneLandvorrat(), spaetestens(LESEN_MS)]);
  gelesen = Promise.resolve(null);
  if (eintrag?.bau !== bau || eintrag.schluessel !== schluessel) {
    const start = await Promise.race([geholt, spaetestens(HOLEN_MS)]);
    geholt = undefined;
    return start?.bau === bau && start.schluessel === schluessel ? { ...start, bilder: [], kacheln: [] } : undefined;
  }
  return eintrag.kleid === jetzigesKleid() ? eintrag : { ...eintrag, bilder: [], kacheln: [] };
}

/** Ersetzt, was vorher gemerkt war; sofort, denn vielleicht geht der Spieler gerade. */
export async function merkeLandvorrat(vorrat: Landvorrat): Promise<void> {
  if (!bau) return;
  await schreibeBildCache<Eintrag>(LANDVORRAT, { ...vorrat, bau, kleid: jetzigesKleid() });
  merke(VORRAT_VON, zeichenVon(vorrat.schluessel));
}
