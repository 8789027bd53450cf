// Die Kacheln mit Bäumen, Häusern und Leben, die die Seite gerade hat, und was davon in der Welt steht.
import type { Mesh } from "three";
import type { Kacheldaten } from "../../welt/kachel/kacheldaten.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { type Bildplaetze, buendel, gibBilderFrei, setzeKontakte, setzeStuecke } from "../bilder/bildbuendel.ts";
import { baumBilder } from "../bilder/bildtafel.ts";
import { entsorgeObjekt } from "../entsorgen.ts";
import { baueZaeune } from "../strassen/zaeune.ts";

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

function* stelleBilder({ baeume, dreh }: Kacheldaten, klein: boolean): Generator<void, Bildplaetze["obj"]> {
  const griffe: Bildplaetze["obj"] = [];
  for (let nr = 0; nr < Math.min(baeume.length, baumBilder.length); nr++) {
    const stuecke = baeume[nr];
    if (!stuecke?.length || istKlein(nr) !== klein) continue;
    griffe[nr] = setzeStuecke(nr, stuecke, dreh[nr]);
    yield;
  }
  return griffe;
}

function* raeumeBilder(griffe: Bildplaetze["obj"]): Generator<void, void> {
  for (let nr = 0; nr < griffe.length; nr++) {
    if (!griffe[nr]) continue;
    buendel[nr]?.frei_(griffe[nr]!);
    griffe[nr] = undefined;
    yield;
  }
}

/** Stellt auf oder räumt ab, was sich geändert hat, und hält nach jedem Bild inne. */
export function* zeigeKachel(kachel: GebauteKachel, gross: boolean, klein: boolean): Generator<void, void> {
  if (!klein && kachel.nah) {
    const { obj, kontakt } = kachel.nah;
    gibBilderFrei({ obj: [], kontakt });
    if (kachel.zaun) entsorgeObjekt(kachel.zaun);
    kachel.nah = null;
    yield* raeumeBilder(obj);
  }
  if (!gross && kachel.steht) {
    kachel.steht = false;
    yield* raeumeBilder(kachel.obj);
    kachel.obj = [];
  }
  if (gross && !kachel.steht) {
    kachel.obj = yield* stelleBilder(kachel, false);
    kachel.steht = true;
  }
  if (klein && !kachel.nah) {
    const obj = yield* stelleBilder(kachel, true);
    const kontakt = setzeKontakte(kachel.schatten);
    yield;
    kachel.zaun = baueZaeune(kachel);
    kachel.nah = { obj, kontakt };
  }
}

/** Auf einmal; der Ring baut sie neu, wenn sie in Reichweite ist. */
export function verwerfeKachel(schluessel: string): void {
  const kachel = gebauteKacheln.get(schluessel);
  if (kachel) rechneDurch(zeigeKachel(kachel, false, false));
  gebauteKacheln.delete(schluessel);
}
