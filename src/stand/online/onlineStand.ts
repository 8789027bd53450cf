// Der Spielstand beim Dienst: hochladen, sobald es etwas Neues gibt, und beim Start holen.
import { gunzipText, gzipText } from "../../zug/grund/gzip.ts";
import { istText } from "../../zug/grund/rohwerte.ts";
import type { Ladungsuebersicht, Standherkunft } from "../ablage/onlineMelder.ts";
import { satzAus, zahlAus } from "../format/lesehilfen.ts";
import {
  baueAnfrage,
  deuteFehlschlag,
  istFunktionenAus,
  mitFrist,
  rufeApi,
  type Serverantwort,
  setzeUeberlastet,
  setzeVeraltet,
} from "./anfrage.ts";
import { hatDienst } from "./einstellungen.ts";
import { infosKopf, ladungKopf, lageKoepfe } from "./koepfe.ts";
import {
  ABGEMELDET_TEXT,
  GESPERRT_TEXT,
  istVerdraengt,
  KEINE_VERBINDUNG_TEXT,
  type OffenerStand,
  ONLINE_ALLE_MS,
  online,
  satzVon,
  sitzungsKennung,
  verbindung,
} from "./onlinezustand.ts";
import { istBriefOffen, meldePost, sammelAbfrage } from "./sammelpost.ts";
import {
  istEigenerServerStand,
  leseStandHerkunft,
  merkeOnlineGesichert,
  merkeVorlaeufigGesichert,
  standFingerabdruck,
} from "./standauszug.ts";

const HOCHLADEN_MS = 20_000;
const HOLEN_MS = 8000;
const BALD_MS = 3000;
/** So lange wartet ein Stand, in dem nur die Spielzeit neu ist. */
const UNVERAENDERT_MS = 600_000;
/** Mehr nimmt der Browser einer Seite nicht ab, die gerade geht. */
const ABSCHIED_BYTES = 60_000;
/** Ein Dienst, der immer widerspricht, bekommt nicht endlos neue Versuche. */
const VERSUCHE = 3;

/**
 * Holds the packed form of one particular text. gepackt compares the whole text before handing out
 * the blob, so a blob from an earlier save never travels with the headers of a later one.
 */
let vorabGepackt: { text: string; blob: Blob } | null = null;
let sichertGerade = false;
/**
 * null equals no fingerprint, so the timer and the save on leaving then treat the waiting text as
 * changed.
 */
let letzterFingerabdruck: string | null = null;
let baldWecker: ReturnType<typeof setTimeout> | undefined;
let uhrLaeuft = false;

/**
 * online_basis is left out while no server version is known. leseStandHerkunft reads that as null,
 * which the comparison at startup takes as a game that never built on an online stand.
 */
export function standHerkunft(): Standherkunft {
  return { online_sitzung: sitzungsKennung, ...(online.version > 0 && { online_basis: online.version }) };
}

/** Merkt den Text zum Hochladen vor; eine Funktion wird nur gefragt, wenn er gebraucht wird. */
export function merkeOnline(text: string | (() => string), ladung?: Ladungsuebersicht): void {
  if (online.name === null || online.anderesGeraet) return;
  const fertig = istText(text) ? text : text();
  verbindung.offen = { text: fertig, ladung };
  // Packing runs in the background because sichereBeimVerlassen cannot wait for it and needs a
  // finished blob. A failure may be ignored here: ladeHoch packs the text itself when no blob
  // fits.
  gzipText(fertig).then(
    (bytes) => {
      // A newer text may have been noted during packing; the result for the older one is then
      // dropped.
      if (verbindung.offen?.text === fertig) vorabGepackt = { text: fertig, blob: new Blob([bytes]) };
    },
    () => {},
  );
}

const gepackt = (text: string) => (vorabGepackt?.text === text ? vorabGepackt.blob : null);

function kopfzeilen({ text, ladung }: OffenerStand): Record<string, string> {
  return {
    "X-Roh-Groesse": String(text.length),
    "X-Basis": String(online.version),
    ...infosKopf(),
    ...ladungKopf(ladung),
  };
}

const darfHochladen = () =>
  online.name !== null && !online.anderesGeraet && !online.veraltet && online.ueberlastet === null;

/** Lädt hoch, was wartet. true: es gab nichts zu tun, oder es ist angekommen. */
export async function sichern(erzwingen = false, vonSelbst = false): Promise<boolean> {
  if (!darfHochladen() || sichertGerade || !verbindung.offen) return verbindung.offen === null;
  // Applies only to the regular timer. The text stays in verbindung.offen, and true here means
  // that nothing is due yet.
  if (vonSelbst && wartetNoch(verbindung.offen.text)) return true;
  sichertGerade = true;
  try {
    let naechster: Ausgang = erzwingen ? "erzwingen" : "nochmal";
    // Only a version conflict leads to another round. "nochmal" repeats with the corrected
    // version, "erzwingen" adds the force header to the next attempt, and after the third conflict
    // the save gives up with the text still waiting.
    for (let versuch = 0; versuch < VERSUCHE; versuch++) {
      naechster = await ladeHoch(naechster === "erzwingen");
      if (naechster === "gesichert") return true;
      if (naechster === "gescheitert") return false;
    }
    online.fehler = "Server antwortet 409";
    return false;
  } finally {
    sichertGerade = false;
  }
}

/** Lädt den Stand von eben hoch; ja erst, wenn der Dienst ihn hat. */
export async function istStandOnline(): Promise<boolean> {
  return verbindung.offen !== null && sichern();
}

/**
 * True while only playing time is new and the last save is under ten minutes old: after 300,000 ms
 * the text waits, after 600,000 ms it goes out. Math.abs also ends the wait when the clock was set
 * back by more than that. Without an earlier save the distance counts from 0 and is far beyond the
 * limit.
 */
function wartetNoch(text: string): boolean {
  return (
    standFingerabdruck(text) === letzterFingerabdruck && Math.abs(Date.now() - (online.letzte ?? 0)) < UNVERAENDERT_MS
  );
}

type Ausgang = "gesichert" | "gescheitert" | "nochmal" | "erzwingen";

async function ladeHoch(erzwingen: boolean): Promise<Ausgang> {
  const { offen } = verbindung;
  const { name: konto } = online;
  if (!offen || !konto) return "gescheitert";
  // The slot is emptied before the first await, so that merkeOnline can put a newer text there
  // while this one is under way.
  verbindung.offen = null;
  // Uses ??= so that a text noted during the upload is not replaced by the older one coming back.
  const legeZurueck = () => {
    // Verdrängt oder abgemeldet: was hier liegt, gehört niemandem mehr.
    if (online.name === konto) verbindung.offen ??= offen;
  };
  let antwort: Serverantwort | null = null;
  try {
    const headers = { "Content-Type": "application/gzip", ...kopfzeilen(offen), ...lageKoepfe() };
    if (erzwingen) Object.assign(headers, { "X-Erzwingen": "1" });
    const body = gepackt(offen.text) ?? new Blob([await gzipText(offen.text)]);
    antwort = await rufeApi("spielstand", { method: "PUT", headers, body }, HOCHLADEN_MS);
  } catch {
    // Ohne gepackten Text gibt es nichts zu schicken; der nächste Versuch packt neu.
  }
  // undefined when packing failed or no answer came; both end in the last branch, which puts the
  // text back.
  const status = antwort?.status;
  if (status === 200) {
    uebernimmVersion(antwort);
    online.fehler = null;
    merkeOnlineGesichert(konto, offen.text);
    letzterFingerabdruck = standFingerabdruck(offen.text);
    const { brief, gutschrift, post } = antwort?.j ?? {};
    // Not awaited, so the result of the save does not depend on the mail query. A letter already
    // on display triggers no further query.
    if ((brief === true && !istBriefOffen()) || gutschrift === true) void sammelAbfrage();
    meldePost(post);
    return "gesichert";
  }
  // The text is kept for later, but online.fehler is left alone: being overloaded or outdated has
  // its own field in online.
  if (online.ueberlastet !== null || status === 426) {
    legeZurueck();
    return "gescheitert";
  }
  if (status === 409) return loeseWiderspruch(antwort, konto, legeZurueck);
  if (status === 401 || status === 403) {
    if (status === 403) online.fehler = satzVon(antwort, GESPERRT_TEXT);
    else if (!istVerdraengt()) online.fehler = ABGEMELDET_TEXT;
    // Without a name, merkeOnline and sichern do nothing until someone is signed in again, and
    // legeZurueck would no longer restore the text either.
    online.name = null;
    verbindung.offen = null;
    return "gescheitert";
  }
  online.fehler = antwort ? satzVon(antwort, `Server antwortet ${status}`) : KEINE_VERBINDUNG_TEXT;
  legeZurueck();
  return "gescheitert";
}

function uebernimmVersion(antwort: Serverantwort | null): void {
  // A missing version or 0 keeps the known one, since the next upload sends this number as
  // X-Basis.
  online.version = zahlAus(antwort?.j.version, 0) || online.version;
  online.letzte = Date.now();
}

/** Der Stand beim Dienst ist weitergezogen, seit dieses Gerät darauf aufbaute. */
async function loeseWiderspruch(
  antwort: Serverantwort | null,
  konto: string,
  legeZurueck: () => void,
): Promise<Ausgang> {
  // The conflict alone does not say who wrote the other stand, so it is fetched and its session
  // compared with that of this page.
  const dort = await holeOnlineStand();
  if (!dort) {
    // Wer dort gesichert hat, ist nicht zu sehen: blind überschreiben könnte fremden Fortschritt löschen.
    online.fehler = KEINE_VERBINDUNG_TEXT;
    legeZurueck();
    return "gescheitert";
  }
  if (antwort?.j.vorrang === true || dort.vorrang) {
    haltAn("Dein Spielstand wurde auf dem Server ersetzt – lade das Spiel neu, um damit weiterzuspielen.");
    return "gescheitert";
  }
  if (dort.stand && leseStandHerkunft(dort.stand).sitzung !== sitzungsKennung) {
    // An earlier page on this device wrote the server stand, so its version becomes the new basis:
    // with 8 here and 9 there, the next attempt sends 9. If the versions are already equal, a
    // retry would change nothing, and saving stops instead.
    if (istEigenerServerStand(konto, dort.stand) && dort.version && dort.version !== online.version) {
      online.version = dort.version;
      legeZurueck();
      return "nochmal";
    }
    haltAn(
      "Mit deinem Konto wurde anderswo gesichert – hier wird nicht mehr online gesichert. Lade das Spiel neu: dann wählst du, welcher Stand weitergeht.",
    );
    return "gescheitert";
  }
  // The server stand comes from this very page, for instance because the answer to an upload got
  // lost, or there is none at all. Overwriting it loses no progress made elsewhere, so the next
  // attempt may force it.
  online.version = zahlAus(antwort?.j.version, 0) || online.version;
  legeZurueck();
  return "erzwingen";
}

function haltAn(fehler: string): void {
  online.anderesGeraet = true;
  online.fehler = fehler;
}

/** Nach wichtigen Änderungen: gleich sichern, aber mehrere auf einmal. */
export function sichereBald(): void {
  if (online.name === null || baldWecker !== undefined) return;
  // Further calls within the three seconds join this timer and do not postpone it; the save takes
  // whatever text is waiting when it fires.
  baldWecker = setTimeout(() => {
    baldWecker = undefined;
    void sichern();
  }, BALD_MS);
}

export function starteOnlineUhr(): void {
  if (uhrLaeuft) return;
  uhrLaeuft = true;
  setInterval(() => void sichern(false, true), ONLINE_ALLE_MS);
}

/** Letzte Gelegenheit: die Seite geht oder verschwindet, und der Browser schickt den Text noch ab. */
export function sichereBeimVerlassen(): void {
  const { offen } = verbindung;
  if (!offen || !darfHochladen()) return;
  const { text } = offen;
  const abdruck = standFingerabdruck(text);
  if (abdruck === letzterFingerabdruck) return;
  const blob = gepackt(text);
  // Packing is asynchronous and the page may be gone before it ends, so without a finished blob
  // the plain text is sent, provided it is small enough.
  const body = blob ?? new Blob([text], { type: "application/json" });
  if (body.size > ABSCHIED_BYTES) return;
  const headers: Record<string, string> = kopfzeilen(offen);
  if (!blob) headers["Content-Type"] = "application/json";
  const [adresse, optionen] = baueAnfrage("spielstand", { method: "PUT", keepalive: true, headers, body });

  const konto = online.name;
  // Noted before sending, because the page may not live to see the answer. The next start can then
  // recognise the server stand as its own.
  const nimmZurueck = merkeVorlaeufigGesichert(konto, text);
  letzterFingerabdruck = abdruck;
  verbindung.offen = null;
  fetch(adresse, optionen)
    .then(async (antwort) => {
      // fetch does not reject on an error status; throwing leads such answers to the same rollback
      // as a lost connection.
      if (!antwort.ok) throw new Error(`Server antwortet ${antwort.status}`);
      uebernimmVersion({ status: antwort.status, j: satzAus(await antwort.json()) });
    })
    .catch(() => {
      // Die Seite lebt noch, und der Text ist nicht angekommen: er wartet wieder.
      nimmZurueck();
      // Reset only if no other save has set its own fingerprint meanwhile.
      if (letzterFingerabdruck === abdruck) letzterFingerabdruck = null;
      if (online.name === konto) verbindung.offen ??= offen;
    });
}

export interface Onlinestand {
  stand: string | null;
  version: number;
  geaendert: number;
  /** ersetzt jeden Stand auf dem Gerät */
  vorrang: boolean;
}

const zahlImKopf = (antwort: Response, name: string) => Number(antwort.headers.get(name)) || 0;

/**
 * null means that nothing usable was learned, while an object with stand null means that the
 * service answered and has no stand. Callers must keep the two apart: after null nothing may be
 * overwritten.
 */
export async function holeOnlineStand(): Promise<Onlinestand | null> {
  if (!hatDienst() || online.ueberlastet !== null) return null;
  try {
    return await mitFrist(HOLEN_MS, async (signal) => {
      const [adresse, optionen] = baueAnfrage("spielstand");
      const antwort = await fetch(adresse, { ...optionen, signal });
      const art = antwort.headers.get("Content-Type") ?? "";
      // A function, because a response body can be read only once: it is consumed here for a 503
      // alone and stays untouched for arrayBuffer below.
      const ausgelastet = async () => art.includes("json") && satzAus(await antwort.json()).ueberlastet === true;
      if (istFunktionenAus(antwort) || (antwort.status === 503 && (await ausgelastet()))) {
        setzeUeberlastet();
        return null;
      }
      if (antwort.status === 426) setzeVeraltet(null);
      const version = zahlImKopf(antwort, "X-Stand-Version");
      if (antwort.status === 204) return { stand: null, version, geaendert: 0, vorrang: false };
      if (antwort.status !== 200 || !art.includes("gzip")) return null;
      const stand = await gunzipText(new Uint8Array(await antwort.arrayBuffer()));
      return {
        stand,
        version,
        geaendert: zahlImKopf(antwort, "X-Stand-Geaendert"),
        vorrang: antwort.headers.get("X-Stand-Vorrang") === "1",
      };
    });
  } catch {
    await deuteFehlschlag();
    return null;
  }
}

export async function loescheOnline(): Promise<void> {
  // Cleared first, so that the timer does not upload the waiting text again after the deletion.
  verbindung.offen = null;
  if (online.name !== null) await rufeApi("spielstand", { method: "DELETE" });
}
