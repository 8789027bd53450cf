// Gemalte Bilder bleiben in der Datenbank des Browsers. Ist sie voll oder verschlossen, kostet das nur Zeit.
import { type IDBPDatabase, openDB } from "idb";
import type { Kasten } from "../../../zeichnen/svg/abbildung.ts";
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import type { Gemaltes } from "../malstube/malauftrag.ts";
import { bildSchluessel } from "./bildschluessel.ts";
import { dekodierePng, kodierePng } from "./png.ts";

const DATENBANK = "ferrovane-welt3d-bilder";
const LAGER = "bilder";
const OEFFNEN_MS = 2000;
const LESEN_MS = 10_000;
const BILDCACHE_MAX = 4000;

export const ABDRUCKBUCH = "abdruecke";
export const LANDVORRAT = "land";
/** in der Ordnung der Datenbank */
const BLEIBT = [ABDRUCKBUCH, LANDVORRAT] as const;

/** Wer das Malen (`svg/`, `deckung.ts`, `feines.ts`) oder die Fenster (`nachtbild.ts`) ändert, zählt hier weiter: Alte Bilder sind dann unauffindbar. */
export const bildCacheStand = bildSchluessel("1", "leinwand 4", "fenster 1");

export interface Bildcacheeintrag {
  w: number;
  h: number;
  bb: Kasten;
  tag: Blob;
  nachtPng?: Blob;
  /** RGBA mit gzip: Ein PNG verlöre die Farbe, wo das Los im Alphakanal 0 ist. */
  nachtRoh?: Blob;
  nw?: number;
  nh?: number;
  /** Punkte je Meter, für die gemalt wurde */
  pxM: number;
  gekappt: boolean;
  zuletzt: number;
}

export interface Entpacktes {
  tag: ImageBitmap;
  nacht: ImageBitmap | Bildpunkte | null;
  kasten: Kasten;
  gekappt: boolean;
}

const mitFrist = <T>(warten: Promise<T>, ms: number) =>
  Promise.race([warten, new Promise<null>((aus) => setTimeout(aus, ms, null))]);

let oeffnen: Promise<IDBPDatabase | null> | undefined;
let datenbank: IDBPDatabase | null = null;
let gezaehlt = false;

async function oeffne(): Promise<IDBPDatabase | null> {
  const kann = [globalThis.CompressionStream, globalThis.DecompressionStream, globalThis.createImageBitmap];
  if (!kann.every(Boolean)) return null;
  return (datenbank = await openDB(DATENBANK, 1, { upgrade: (neu) => void neu.createObjectStore(LAGER) }));
}

/** Wartet nur kurz; öffnet sich die Datenbank später doch, dient sie von da an. */
export async function oeffneBildCache(): Promise<IDBPDatabase | null> {
  oeffnen ??= mitFrist(oeffne(), OEFFNEN_MS).catch(() => null);
  await oeffnen;
  return datenbank;
}

export async function leseBildCache<T = Bildcacheeintrag>(schluessel: string): Promise<T | null> {
  try {
    const db = await oeffneBildCache();
    return (db && (await mitFrist(db.get(LAGER, schluessel), LESEN_MS))) ?? null;
  } catch {
    return null;
  }
}

/** Verwirft alle Bilder. Das Land und das Buch der Abdrücke liegen unter Namen im selben Lager und bleiben. */
async function leereBilder(db: IDBPDatabase): Promise<void> {
  const { store, done } = db.transaction(LAGER, "readwrite");
  const [erster, zweiter] = BLEIBT;
  const bilder = [
    IDBKeyRange.upperBound(erster, true),
    IDBKeyRange.bound(erster, zweiter, true, true),
    IDBKeyRange.lowerBound(zweiter, true),
  ];
  await Promise.all([...bilder.map((bereich) => store.delete(bereich)), done]);
}

export async function schreibeBildCache<T = Bildcacheeintrag>(schluessel: string, eintrag: T): Promise<void> {
  try {
    const db = await oeffneBildCache();
    if (!db) return;
    const erstesMal = !gezaehlt;
    gezaehlt = true;
    if (erstesMal && (await db.count(LAGER)) > BILDCACHE_MAX) await leereBilder(db);
    await db.put(LAGER, eintrag, schluessel);
  } catch {
    // Beim nächsten Besuch wird eben wieder gemalt.
  }
}

const stroeme = (quelle: Blob, strom: CompressionStream) => new Response(quelle.stream().pipeThrough(strom));

async function packeNacht(nacht: Bildpunkte, roh: boolean): Promise<Partial<Bildcacheeintrag> | null> {
  if (!roh) {
    const nachtPng = await kodierePng(nacht);
    return nachtPng && { nachtPng };
  }
  const nachtRoh = await stroeme(new Blob([nacht.data]), new CompressionStream("gzip")).blob();
  return { nachtRoh, nw: nacht.width, nh: nacht.height };
}

export async function speichereBild(schluessel: string, bild: Gemaltes, pxM: number): Promise<void> {
  try {
    if (!(await oeffneBildCache())) return;
    const tag = await kodierePng(bild.tag);
    const nacht = bild.nacht ? await packeNacht(bild.nacht, bild.mitLosen) : {};
    if (!tag || !nacht) return;
    const { width: w, height: h } = bild.tag;
    const { kasten: bb, gekappt } = bild;
    await schreibeBildCache(schluessel, { w, h, bb, tag, pxM, gekappt, zuletzt: Date.now(), ...nacht });
  } catch {
    // Wie beim Schreiben: Es fehlt nur die Abkürzung.
  }
}

async function entpackeNacht({ nachtPng, nachtRoh, w, h, nw = w, nh = h }: Bildcacheeintrag) {
  if (!nachtRoh) return nachtPng ? dekodierePng(nachtPng) : null;
  const data = new Uint8ClampedArray(await stroeme(nachtRoh, new DecompressionStream("gzip")).arrayBuffer());
  if (data.length !== nw * nh * 4) throw new Error("Nachtbild unvollständig");
  return { width: nw, height: nh, data };
}

async function entpackeCacheEintrag(eintrag: Bildcacheeintrag): Promise<Entpacktes> {
  const [tag, nacht] = await Promise.all([dekodierePng(eintrag.tag), entpackeNacht(eintrag)]);
  return { tag, nacht, kasten: eintrag.bb, gekappt: eintrag.gekappt };
}

export function schliesseBilder({ tag, nacht }: Entpacktes | Gemaltes): void {
  for (const bild of [tag, nacht]) if (bild && "close" in bild) bild.close();
}

/** Für dieselbe Dichte gemalt, oder in voller Höhe und nicht feiner, als jetzt gebraucht wird. */
export const taugtFuer = ({ pxM, gekappt, h, bb }: Bildcacheeintrag, dichte: number, jeM: number): boolean =>
  pxM === dichte || (!gekappt && h / (bb.height / jeM) <= dichte + 0.5);

/** Halbiert wird aufgerundet: Zu 101 Punkten am Tag gehören 51 in der Nacht. */
export const nachtPasst = ({ tag, nacht }: Entpacktes): boolean =>
  !nacht || (nacht.width <= Math.ceil(tag.width / 2) && nacht.height <= Math.ceil(tag.height / 2));

/** Das gespeicherte Bild, wenn es da ist, taugt und sich entpacken lässt. */
export async function holeGespeichertes(
  schluessel: string,
  taugt: (eintrag: Bildcacheeintrag) => boolean,
): Promise<Entpacktes | null> {
  try {
    const eintrag = await leseBildCache(schluessel);
    if (!eintrag || !taugt(eintrag)) return null;
    const bild = await entpackeCacheEintrag(eintrag);
    if (nachtPasst(bild)) return bild;
    schliesseBilder(bild);
  } catch {
    // Unlesbares gilt als fehlend.
  }
  return null;
}
