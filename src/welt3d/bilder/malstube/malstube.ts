// Alles, was Zeichnungen braucht: Bilder wählen, vermessen und malen. Läuft im Worker, zur Not auf der Seite.
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import type { Rasterer } from "../../../zeichnen/svg/bildpunkte.ts";
import { FremdesSvg } from "../../../zeichnen/svg/leinwand.ts";
import { formenBild } from "../../schnee/dach/formenBild.ts";
import { ladeMassdatei } from "../liste/bildmasse.ts";
import type { Motiv } from "../liste/bildplan.ts";
import { planeBilder } from "../liste/planeBilder.ts";
import { bildSchluessel } from "../speicher/bildschluessel.ts";
import { stelleDeckungEin } from "./deckung.ts";
import { type Malauftrag, maleZeichnung, type Zeichnung } from "./malauftrag.ts";
import { zeichneMotiv } from "./zeichnungen.ts";

/** Auf die Frage nach dem Abdruck folgt oft der Auftrag zu malen. */
const GEMERKTE_ZEICHNUNGEN = 6;

export function richteMalstubeEin(rastere: Rasterer) {
  const gemerkt = new Map<string, Zeichnung>();

  async function zeichne(motiv: Motiv, schnee: boolean): Promise<Zeichnung> {
    const schluessel = JSON.stringify([motiv, schnee]);
    const zeichnung = gemerkt.get(schluessel) ?? (await zeichneMotiv(motiv, schnee));
    gemerkt.set(schluessel, zeichnung);
    if (gemerkt.size > GEMERKTE_ZEICHNUNGEN) gemerkt.delete(gemerkt.keys().next().value!);
    return zeichnung;
  }

  return {
    wecke: async () => void (await ladeMassdatei()),

    plane: planeBilder,

    /** Ändert sich, sobald sich die Zeichnung ändert. */
    async abdruck(motiv: Motiv, schnee: boolean) {
      const { tag, nacht } = await zeichne(motiv, schnee);
      return bildSchluessel(tag, nacht);
    },

    male: async (motiv: Motiv, schnee: boolean, auftrag: Malauftrag) =>
      maleZeichnung(await zeichne(motiv, schnee), auftrag, rastere),

    /** Malt eine fertige Zeichnung. `null`: Das kann nur der Browser selbst. */
    rastere: (...auftrag: Parameters<Rasterer>) =>
      rastere(...auftrag).then(
        (tag) => ({ tag }),
        (fehler) => {
          if (fehler instanceof FremdesSvg) return null;
          throw fehler;
        },
      ),

    /** Deckungsgleich mit dem schon gemalten Bild. */
    maleVerschneit: async (motiv: Motiv, kasten: Kasten, w: number, h: number) => ({
      tag: stelleDeckungEin(await rastere((await zeichne(motiv, true)).tag, kasten, w, h)),
    }),

    /** Das Haus und seine Formen, jede in eigener Farbe: Darin werden die Dächer gesucht. */
    async maleDachvorlage(motiv: Motiv, kasten: Kasten, w: number, h: number) {
      const { tag } = await zeichne(motiv, false);
      return { tag: await rastere(tag, kasten, w, h), formen: formenBild(tag, kasten, w, h) };
    },
  };
}

export type Malstube = ReturnType<typeof richteMalstubeEin>;
export type Malarbeit = keyof Malstube;

export interface Malfrage {
  nr: number;
  arbeit: Malarbeit;
  werte: unknown[];
}

/** `fremd`: Das kann nur die Seite malen. */
export type Malantwort = { nr: number; ergebnis: unknown } | { nr: number; fehler: string; fremd: boolean };

export const arbeite = (stube: Malstube, arbeit: Malarbeit, werte: unknown[]): Promise<unknown> =>
  (stube[arbeit] as (...werte: unknown[]) => Promise<unknown>)(...werte);
