// Mit dem Starter liegt der Spielstand in einer Datei: die Seite hält den Text und schickt ihn dem Starter.

import { gzipText } from "../../zug/grund/gzip.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import { leseStandText } from "./browserstand.ts";
import { hebeNachzueglerAuf, liesNachzuegler, vergissNachzuegler } from "./nachzuegler.ts";
import { dateimeldung, MELDUNG, meldeSicherungsfehler, meldeSpieler, sicherungGelungen } from "./sicherungsmeldung.ts";
import { gehoertStandHier } from "./standschluessel.ts";

/** Der Starter legt diesen Datensatz in die Seite, ehe das Spiel beginnt. */
interface Starterdatei {
  stand: string | null;
  /** Nummer dieser Seite. Schreibt eine jüngere, nimmt der Starter von ihr nichts mehr, auch aus anderen Browsern. */
  seite?: number;
  /** Die Datei ist beschädigt; `stand` ist dann die Fassung davor, wenn es eine gab. */
  beschaedigt?: boolean;
  lesefehler?: Dateilesefehler;
}

export interface Dateilesefehler {
  ordner: string;
  grund: string;
}

export const DATEI_SICHERN_MS = 120000;
const DATEI_BEACON_BYTES = 64000;
const ADRESSE = "/__spielstand";
/** Ein Starter, der nicht antwortet, darf die späteren Sicherungen nicht aufhalten. */
const ANTWORT_MS = 30000;

type Sicherungsart = "vonHand" | "vonSelbst";

/** Wann zuletzt gesichert wurde, ms */
export const letzteSicherung: Record<Sicherungsart, number | null> = { vonHand: null, vonSelbst: null };

let offenerDateiStand: string | null = null;
let unterwegs: string | null = null;
let gepackt: { text: string; daten: Uint8Array<ArrayBuffer> } | null = null;
/** Die Seite geht gerade. */
let geht = false;
/** Eine jüngere Seite schreibt jetzt die Datei. */
let abgeloest = false;
/** Eine Anfrage nach der anderen: sonst könnte ein älterer Text einen neueren oder das Löschen überholen. */
let reihe: Promise<unknown> = Promise.resolve();
/** Zählt das Löschen: was davor unterwegs war, kommt nicht zurück. */
let auflage = 0;
/** Marken der Texte, die in der Datei stehen können: der zuletzt bestätigte und was danach hinausging */
let inDatei: string[] = [];

function starter(): Starterdatei | undefined {
  return (globalThis as { __FERROVANE_DATEI?: Starterdatei }).__FERROVANE_DATEI;
}

export function istDateiModus(): boolean {
  return starter() !== undefined;
}

export function dateiStand(): string | null {
  return starter()?.stand ?? null;
}

/** Die Datei ist da, ließ sich aber nicht öffnen: ein neues Spiel darf nicht über sie hinweg beginnen. */
export function dateiLesefehler(): Dateilesefehler | undefined {
  return starter()?.lesefehler;
}

function gespeichertMsVon(text: string | null): number | null {
  const ms = text === null ? undefined : leseStandText(text)?.gespeichert_ms;
  return istZahl(ms) && ms > 0 ? ms : null;
}

function adresse(): string {
  const seite = starter()?.seite;
  return seite === undefined ? ADRESSE : `${ADRESSE}?seite=${seite}`;
}

/** Daran ist ein Text in der Datei wiederzuerkennen, ohne ihn ganz zu lesen. */
function markeVon(text: string | null): string {
  return /"gespeichert_ms":(\d+)/.exec(text ?? "")?.[1] ?? "";
}

function hebeAuf(text: string): void {
  hebeNachzueglerAuf({ text, nach: inDatei });
}

let nachzueglerGesucht = false;

/** Übernimmt einmal, was die vorige Seite nicht mehr in die Datei brachte. Erst wenn dieses Fenster spielen darf. */
export function uebernimmNachzuegler(): void {
  const datei = starter();
  if (!datei || nachzueglerGesucht) return;
  nachzueglerGesucht = true;
  const wartet = liesNachzuegler();
  if (!wartet) return;
  const dort = markeVon(datei.stand);
  // Nicht die Uhr entscheidet, denn sie kann gestellt sein: Steht noch in der Datei, worauf er folgt, ist er neuer.
  // Sonst schrieb inzwischen ein anderer Browser, oder der Spieler holte selbst eine frühere Fassung zurück.
  const folgt = wartet.nach.includes(dort);
  if (folgt || (datei.beschaedigt && Number(markeVon(wartet.text)) > Number(dort))) void merkeDateiStand(wartet.text);
  else vergissNachzuegler();
}

function nacheinander<T>(anfrage: () => Promise<T>): Promise<T> {
  const lauf = reihe.then(anfrage);
  reihe = lauf.catch(() => {});
  return lauf;
}

/** Der Text gilt ab jetzt; geschrieben wird er später. */
export function merkeDateiStandVor(text: string): void {
  const datei = starter();
  if (!datei) return;
  datei.stand = text;
  offenerDateiStand = text;
  // Beim Verlassen der Seite bleibt keine Zeit zum Packen.
  gzipText(text).then(
    (daten) => {
      if (offenerDateiStand === text || unterwegs === text) gepackt = { text, daten };
    },
    () => {},
  );
  if (geht || globalThis.document?.visibilityState === "hidden") sendeDateiStandBeimVerlassen();
}

export function merkeDateiStand(text: string): Promise<boolean> {
  merkeDateiStandVor(text);
  return sichereDatei();
}

async function schreibe(art: Sicherungsart): Promise<boolean> {
  const text = offenerDateiStand;
  if (abgeloest || (text !== null && !gehoertStandHier())) {
    meldeSicherungsfehler(MELDUNG.fenster);
    return false;
  }
  if (text === null) return true;
  const diese = auflage;
  offenerDateiStand = null;
  unterwegs = text;
  const marke = markeVon(text);
  inDatei.push(marke);
  let meldung: string = MELDUNG.datei;
  try {
    const antwort = await fetch(adresse(), {
      method: "POST",
      headers: { "Content-Type": "application/json" },
      body: text,
      signal: AbortSignal.timeout(ANTWORT_MS),
    });
    if (antwort.status === 409) {
      abgeloest = true;
      vergissNachzuegler();
      meldeSicherungsfehler(MELDUNG.fenster);
      return false;
    }
    if (!antwort.ok) {
      meldung = dateimeldung((await antwort.text()) || `Der Starter antwortet mit ${antwort.status}`);
      throw new Error(`Starter antwortet ${antwort.status}`);
    }
    inDatei = inDatei.slice(inDatei.indexOf(marke));
    letzteSicherung[art] = Date.now();
    sicherungGelungen();
    if (dateiStand() === text) vergissNachzuegler();
    return true;
  } catch (fehler) {
    if (diese === auflage) {
      offenerDateiStand ??= text;
      hebeAuf(offenerDateiStand);
    }
    console.error("Konnte Spielstand-Datei nicht schreiben:", fehler);
    meldeSicherungsfehler(meldung);
    return false;
  } finally {
    if (diese === auflage) unterwegs = null;
  }
}

function sichereDatei(art: Sicherungsart = "vonSelbst"): Promise<boolean> {
  return nacheinander(() => schreibe(art));
}

/** Schreibt von Hand; was schon geschrieben ist, gilt auch als von Hand gesichert. */
export async function sichereOffenesVonHand(): Promise<boolean> {
  await reihe;
  if (offenerDateiStand !== null || abgeloest) return sichereDatei("vonHand");
  letzteSicherung.vonHand = Date.now();
  return true;
}

export async function sichereDateiBald(): Promise<boolean> {
  return istDateiModus() ? sichereDatei() : true;
}

/** Ob der Stand, der gilt, in der Datei steht. Was beim Verlassen hinausging, hat niemand bestätigt: es geht noch einmal. */
export function istInDatei(): Promise<boolean> {
  offenerDateiStand ??= dateiStand();
  return sichereDatei();
}

/** Letzte Gelegenheit: die Seite geht, und der Browser schickt den Text noch ab. */
export function sendeDateiStandBeimVerlassen(): void {
  const text = offenerDateiStand ?? unterwegs;
  if (!istDateiModus() || text === null || abgeloest || !gehoertStandHier()) return;
  hebeAuf(text);
  let koerper = new Blob([text], { type: "application/json" });
  if (koerper.size > DATEI_BEACON_BYTES && gepackt?.text === text) koerper = new Blob([gepackt.daten]);
  if (koerper.size > DATEI_BEACON_BYTES) return;
  if (!navigator.sendBeacon(adresse(), koerper)) return;
  offenerDateiStand = null;
  inDatei.push(markeVon(text));
}

export function loescheDateiStand(): Promise<void> {
  const datei = starter();
  if (!datei) return Promise.resolve();
  auflage++;
  datei.stand = null;
  offenerDateiStand = null;
  unterwegs = null;
  gepackt = null;
  vergissNachzuegler();
  return nacheinander(async () => {
    try {
      await fetch(ADRESSE, { method: "DELETE", signal: AbortSignal.timeout(ANTWORT_MS) });
    } catch {
      // Ohne Starter ist auch nichts zu löschen.
    }
  });
}

function sichereImTakt(): void {
  if (offenerDateiStand !== null) void sichereDatei();
  else if (unterwegs === null && dateiStand() !== null) letzteSicherung.vonSelbst = Date.now();
}

if (istDateiModus()) {
  inDatei = [markeVon(dateiStand())];
  if (starter()?.beschaedigt) meldeSpieler(dateiStand() === null ? MELDUNG.unlesbar : MELDUNG.frueher);
  letzteSicherung.vonSelbst = gespeichertMsVon(dateiStand());
  setInterval(sichereImTakt, DATEI_SICHERN_MS);
  globalThis.addEventListener?.("pagehide", () => {
    geht = true;
    sendeDateiStandBeimVerlassen();
  });
  globalThis.addEventListener?.("pageshow", () => {
    geht = false;
  });
  globalThis.document?.addEventListener("visibilitychange", () => {
    if (document.visibilityState === "hidden") sendeDateiStandBeimVerlassen();
  });
}
