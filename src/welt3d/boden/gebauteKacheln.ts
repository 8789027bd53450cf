// Die Kacheln mit Bäumen, Häusern und Leben, die die Seite gerade hat, und was davon in der Welt steht.
import type { Mesh } from "three";
import type { Kacheldaten } from "../../welt/kachel/kacheldaten";
import { type Bildplaetze, gibBilderFrei, setzeBilder } from "../bilder/bildbuendel";
import { baumBilder } from "../bilder/bildtafel";
import { entsorgeObjekt } from "../entsorgen";
import { baueZaeune } from "../strassen/zaeune";

export interface GebauteKachel extends Kacheldaten {
  /** je Bildnummer die Griffe; leer, solange die Kachel außer Sicht ist */
  obj: Bildplaetze["obj"];
  /** Halme, Früchte, Kleinvieh und Bodenschatten stehen nur nahe am Auge. */
  nah: Bildplaetze | null;
  steht: boolean;
  zaun?: Mesh;
}

/** "i|j" → Kachel */
export const gebauteKacheln = new Map<string, GebauteKachel>();

function istKlein(nr: number): boolean {
  const art = baumBilder[nr]?.art;
  return art !== "baum" && art !== "busch" && art !== "haus";
}

const nur = ({ baeume }: Kacheldaten, klein: boolean) =>
  baeume.map((liste, nr) => (istKlein(nr) === klein ? liste : undefined));

/** Stellt auf oder räumt ab, was sich geändert hat. */
export function zeigeKachel(kachel: GebauteKachel, gross: boolean, klein: boolean): void {
  if (gross && !kachel.steht) kachel.obj = setzeBilder(nur(kachel, false), kachel.dreh).obj;
  if (!gross && kachel.steht) {
    gibBilderFrei({ obj: kachel.obj, kontakt: null });
    kachel.obj = [];
  }
  kachel.steht = gross;
  if (klein && !kachel.nah) {
    kachel.nah = setzeBilder(nur(kachel, true), kachel.dreh, kachel.schatten);
    kachel.zaun = baueZaeune(kachel);
  } else if (!klein && kachel.nah) {
    if (kachel.zaun) entsorgeObjekt(kachel.zaun);
    gibBilderFrei(kachel.nah);
    kachel.nah = null;
  }
}

/** Der Ring baut sie neu, wenn sie in Reichweite ist. */
export function verwerfeKachel(schluessel: string): void {
  const kachel = gebauteKacheln.get(schluessel);
  if (kachel) zeigeKachel(kachel, false, false);
  gebauteKacheln.delete(schluessel);
}
