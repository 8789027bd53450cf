// Warenaufträge des Tages: aus Tag, Bahnhof und Gut gezogen, damit alle Spieler auf jedem Gerät dieselben sehen.

import type { AuftragszieleDatei, Bahnhofsdatei } from "../daten/wirtschaftsdaten.ts";
import { kalenderVon, tagesanfangMs, type Zeitpunkt } from "../grund/kalender.ts";
import { zahlOderNull } from "../grund/zahlen.ts";
import { textZahl } from "../grund/zufall.ts";
import { kurvenPreis, stueckeJeWagen } from "./mengen.ts";
import { lagerMaxJetzt } from "./saisonwerte.ts";
import { haltbarStunden, istVerderblich } from "./verderb.ts";
import { neuerGutName } from "./vorrat.ts";
import { wagenGewichtKg } from "./waren.ts";
import { verkaufKapazitaetMitWerk } from "./werke.ts";

type Auftragsstufe = "leicht" | "mittel" | "schwer";

export interface Warenauftrag {
  /** Tag, Herkunft und Gut, mit "|" verbunden */
  id: string;
  tag: string;
  von: string;
  ziel: string;
  gut: string;
  km: number;
  wagen: number;
  /** Stücke, bei losem Gut kg */
  menge: number;
  stufe: Auftragsstufe;
  einkaufJe: number;
  zielJe: number;
  bonus: number;
  fristMs: number;
  /** erst nach der Annahme */
  angenommenMs?: number;
  /** verbleibende Spielzeit, zählt erst nach der Annahme */
  restS?: number;
}

type Dateisuche = (bahnhof: string) => Bahnhofsdatei | null | undefined;

/** Wagen je Stufe, gemessen an beladenen Kohlewagen. */
const AUFTRAG_STUFEN: Readonly<Record<Auftragsstufe, readonly [number, number]>> = {
  leicht: [1, 8],
  mittel: [8, 30],
  schwer: [30, 100],
};
const AUFTRAG_BONUS: Readonly<Record<Auftragsstufe, number>> = { leicht: 0.03, mittel: 0.05, schwer: 0.08 };
/** So lange kann ein angenommener Auftrag zurückgegeben werden. */
export const RUECKGABE_FRIST_MS = 3_600_000;

const AUFTRAGSANTEIL = 0.2;
const LAGERANTEIL = 0.8;
const WAGEN_HOECHSTENS = 100;
const MINDESTGEWINN = 1.05;
const STRAFANTEIL = 0.1;
const STUNDE_MS = 3_600_000;

/** Gleichverteilte Zahl in [0, 1), die nur am Text hängt. Reine Ganzzahlrechnung: jedes Gerät rechnet gleich. */
export function zufallAusText(text: string): number {
  const h = textZahl(text);
  const x = Math.imul(h ^ (h >>> 15), 2246822507) ^ Math.imul(h ^ (h >>> 13), 3266489909);
  return ((x ^ (x >>> 16)) >>> 0) / 4294967296;
}

/** Kalendertag in Schweizer Zeit, "1903-07-04". */
export function tagSchluessel(zeit: Zeitpunkt): string {
  const { jahr, monat, tag } = kalenderVon(zeit);
  return jahr + "-" + String(monat + 1).padStart(2, "0") + "-" + String(tag).padStart(2, "0");
}

export function mittagDesTages(tag: string): number {
  const [jahr, monat, monatstag] = tag.split("-").map(Number);
  return tagesanfangMs(jahr, monat - 1, monatstag) + 12 * STUNDE_MS;
}

function beladenerWagenKg(gut: string): number {
  return wagenGewichtKg(gut);
}

/** So viele Wagen des Gutes wiegen wie ein beladener Kohlewagen. */
export function kohleWagenFaktor(gut: string): number {
  return beladenerWagenKg("Kohle") / beladenerWagenKg(gut);
}

function auftragStufe(gut: string, wagen: number): Auftragsstufe {
  const kohlewagen = wagen / kohleWagenFaktor(gut);
  if (kohlewagen <= AUFTRAG_STUFEN.leicht[1]) return "leicht";
  return kohlewagen <= AUFTRAG_STUFEN.mittel[1] ? "mittel" : "schwer";
}

export function auftragFristMs(gut: string, km: number): number {
  let stunden = Math.min(72, Math.max(6, km / 15 + 3));
  if (istVerderblich(gut)) stunden = Math.max(2, Math.min(stunden, 0.7 * haltbarStunden(gut, 15)));
  return Math.round(stunden * STUNDE_MS);
}

/** Der Auftrag eines Bahnhofs für ein Gut an einem Tag, wenn es einen gibt. */
export function warenAuftragFuer(
  tag: string,
  von: string,
  gut: string,
  ziele: AuftragszieleDatei,
  holeDatei: Dateisuche,
): Warenauftrag | undefined {
  const id = tag + "|" + von + "|" + gut;
  const wurf = (was: string) => zufallAusText(id + "|" + was);
  if (wurf("aus") >= AUFTRAGSANTEIL) return undefined;

  const liste = ziele[von]?.[gut];
  const angebot = holeDatei(von)?.gueter?.kaufen?.[gut];
  if (!liste || !angebot) return undefined;
  const nahe = liste.n ?? [];
  const ferne = liste.f ?? [];
  const auswahl = (wurf("fern") < 0.5 && ferne.length > 0) || nahe.length === 0 ? ferne : nahe;
  if (auswahl.length === 0) return undefined;
  const [ziel, km] = auswahl[Math.floor(wurf("ziel") * auswahl.length)];
  const zieldatei = holeDatei(ziel);
  const abnahme = zieldatei?.gueter?.verkaufen?.[gut];
  if (!abnahme) return undefined;

  const mittag = mittagDesTages(tag);
  const stufenwurf = wurf("stufe");
  const [mindestens, hoechstens] =
    AUFTRAG_STUFEN[stufenwurf < 0.5 ? "leicht" : stufenwurf < 0.85 ? "mittel" : "schwer"];
  const lagernd = Math.floor(LAGERANTEIL * lagerMaxJetzt(angebot, gut, mittag));
  if (lagernd < 1) return undefined;
  const gewuenscht = Math.round((mindestens + wurf("menge") * (hoechstens - mindestens)) * kohleWagenFaktor(gut));
  const wagen = Math.min(Math.max(1, gewuenscht), lagernd, WAGEN_HOECHSTENS);

  const jeWagen = stueckeJeWagen(gut);
  const menge = Math.floor(wagen * jeWagen + 1e-9);
  const stufe = auftragStufe(gut, wagen);
  const bonus = AUFTRAG_BONUS[stufe];
  const aufnahme = verkaufKapazitaetMitWerk(zieldatei, gut, abnahme, mittag);
  const zielJe = kurvenPreis(gut, abnahme, aufnahme, aufnahme, menge) / menge;
  const einkaufJe = angebot.preis_pro_waggon / jeWagen;
  if (!(zielJe * (1 + bonus) > einkaufJe * MINDESTGEWINN)) return undefined;
  const fristMs = auftragFristMs(gut, km);
  return { id, tag, von, ziel, gut, km, wagen, menge, stufe, einkaufJe, zielJe, bonus, fristMs };
}

export function warenAuftraegeDesTages(tag: string, ziele: AuftragszieleDatei, holeDatei: Dateisuche): Warenauftrag[] {
  const auftraege: Warenauftrag[] = [];
  for (const [von, gueter] of Object.entries(ziele)) {
    for (const gut of Object.keys(gueter)) {
      const auftrag = warenAuftragFuer(tag, von, gut, ziele, holeDatei);
      if (auftrag) auftraege.push(auftrag);
    }
  }
  return auftraege;
}

/** Nur ein fast volles Lager gibt den Auftrag noch her; beides in Wagenladungen. */
export function warenAuftragNochOffen(auftrag: Pick<Warenauftrag, "wagen">, vorrat: number, grenze: number): boolean {
  return vorrat >= auftrag.wagen && vorrat >= LAGERANTEIL * grenze - 1e-9;
}

export function auftragWarenwert(auftrag: Pick<Warenauftrag, "einkaufJe" | "menge">): number {
  return Math.round(auftrag.einkaufJe * auftrag.menge);
}

export function auftragLohn(auftrag: Pick<Warenauftrag, "zielJe" | "menge" | "bonus">): number {
  return Math.round(auftrag.zielJe * auftrag.menge * (1 + auftrag.bonus));
}

export function auftragStrafeEuro(auftrag: Pick<Warenauftrag, "einkaufJe" | "menge">): number {
  return Math.round((auftragWarenwert(auftrag) * STRAFANTEIL) / 10) * 10;
}

/** Einheiten der Ware, die diese Aufträge brauchen. */
export function summiereMenge(auftraege: readonly Pick<Warenauftrag, "gut" | "menge">[], gut: string): number {
  let summe = 0;
  for (const auftrag of auftraege) if (auftrag.gut === gut) summe += auftrag.menge;
  return summe;
}

/** Verbleibende Zeit, auf ganze Minuten aufgerundet. Am Zeilenende bleibt sie beisammen. */
export function fristText(sekunden: number): string {
  const minuten = Math.max(1, Math.ceil(sekunden / 60));
  const stunden = Math.floor(minuten / 60);
  const rest = minuten % 60;
  if (stunden === 0) return minuten + "\u00a0min";
  return stunden + "\u00a0h" + (rest > 0 ? "\u00a0" + rest + "\u00a0min" : "");
}

/** Liest einen angenommenen Auftrag aus dem Spielstand; abgelaufene und unbrauchbare fallen weg. */
export function leseWarenAuftrag(roh: unknown, jetztMs: number): Warenauftrag | undefined {
  if (typeof roh !== "object" || roh === null) return undefined;
  const { bisMs, ...auftrag } = roh as Warenauftrag & { bisMs?: number };
  const { id, gut, ziel, menge } = auftrag;
  if (typeof id !== "string" || typeof gut !== "string" || typeof ziel !== "string" || !(zahlOderNull(menge) > 0)) {
    return undefined;
  }
  auftrag.gut = neuerGutName(gut);
  // Eine fehlende Zahl würde sonst bei Lohn oder Strafe das Geld des Spielers verderben.
  for (const feld of ["km", "wagen", "einkaufJe", "zielJe", "bonus", "fristMs"] as const) {
    auftrag[feld] = zahlOderNull(auftrag[feld]);
  }
  if (typeof auftrag.restS === "number") return auftrag.restS > 0 ? auftrag : undefined;
  // Früher lief die Frist nach der Uhr weiter, auch wenn niemand spielte.
  if (!(zahlOderNull(bisMs) > 0)) return undefined;
  const ganzS = auftrag.fristMs / 1000;
  auftrag.restS = Math.max(Math.min(3600, ganzS), Math.min(ganzS, (zahlOderNull(bisMs) - jetztMs) / 1000));
  return auftrag;
}
