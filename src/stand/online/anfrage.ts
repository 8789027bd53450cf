// Der eine Weg zum Dienst: baut jede Anfrage und deutet die Antworten, die alles ändern (ausgelastet, veraltet,
// woanders angemeldet).
import { istZahl } from "../../zug/grund/zahlen.ts";
import { satzAus } from "../format/lesehilfen.ts";
import { dienstAdresse, hatDienst } from "./einstellungen.ts";
import { online, satzVon, uhrzeit, VERALTET_TEXT, verbindung, wiederOnlineUhr } from "./onlinezustand.ts";
import { liesSpeicher, schreibeSpeicher } from "./speicher.ts";

export interface Serverantwort {
  /**
   * The HTTP status, or 503 when the answer was made up here because the service is overloaded.
   */
  status: number;
  /** kein Feld ist sicher */
  j: Readonly<Record<string, unknown>>;
}

interface Anfrageoptionen {
  method?: string;
  headers?: Record<string, string>;
  body?: BodyInit;
  keepalive?: boolean;
}

const SPIELSTUFE = "4";
const ZUSTAND_MS = 6000;
/** Nach Mitternacht kommen nicht alle zugleich wieder. */
const STREUUNG_MS = 600_000;
const ERNEUT_MS = 900_000;
const UHR_MS = 60_000;

export function alsJson(daten: object): Anfrageoptionen {
  return { method: "POST", headers: { "Content-Type": "application/json" }, body: JSON.stringify(daten) };
}

/**
 * Builds address and fetch options from the shared connection state without sending anything. With
 * an empty basisAdresse the address is relative, such as /api/ich, and no Authorization header is
 * set.
 */
export function baueAnfrage(pfad: string, optionen: Anfrageoptionen = {}): [adresse: string, optionen: RequestInit] {
  const { basisAdresse, anmeldeZeichen } = verbindung;
  const headers: Record<string, string> = { ...optionen.headers };
  // A missing method counts as GET, so the header goes only with requests that name another
  // method.
  if (optionen.method && optionen.method !== "GET") headers["X-Ferrovane"] = "1";
  if (basisAdresse && anmeldeZeichen) headers.Authorization = `Bearer ${anmeldeZeichen}`;
  headers["X-Spielstufe"] = SPIELSTUFE;
  // Auf der Seite des Dienstes weist das Cookie den Spieler aus, sonst das Anmeldezeichen.
  const credentials = basisAdresse ? "omit" : "same-origin";
  // headers and credentials come after the spread so that they replace what the caller passed; the
  // caller's own headers were already copied in above.
  return [`${basisAdresse}/api/${pfad}`, { ...optionen, headers, credentials }];
}

/** Außerhalb der Seite des Dienstes geht ohne Adresse nichts hinaus. */
export function waehleAdresse(): void {
  if (!online.aufDerSeite && !verbindung.basisAdresse) verbindung.basisAdresse = dienstAdresse();
}

/** Ruft `arbeite` mit einem Signal, das nach `ms` abbricht. */
export async function mitFrist<T>(ms: number, arbeite: (signal: AbortSignal) => Promise<T>): Promise<T> {
  // The signal only helps if the work passes it on, for example to fetch; a promise that ignores
  // it is still awaited past the limit.
  const abbruch = new AbortController();
  const wecker = setTimeout(() => abbruch.abort(), ms);
  try {
    return await arbeite(abbruch.signal);
  } finally {
    // Runs on failure too, so no timer outlives its request.
    clearTimeout(wecker);
  }
}

const istJson = (antwort: Response) => (antwort.headers.get("Content-Type") ?? "").includes("application/json");

/** Der Dienst liefert nur noch seine Seiten aus. */
export function istFunktionenAus(antwort: Response): boolean {
  // Both conditions are needed: a JSON answer shows that the interface itself still replied, even
  // if the header says "aus".
  return antwort.headers.get("X-Ferrovane-Funktionen") === "aus" && !istJson(antwort);
}

async function pruefeFunktionenAus(): Promise<boolean> {
  try {
    return await mitFrist(ZUSTAND_MS, async (signal) =>
      istFunktionenAus(
        await fetch(`${verbindung.basisAdresse}/api/zustand`, { cache: "no-store", credentials: "omit", signal }),
      ),
    );
  } catch {
    return false;
  }
}

/** Nach einem Fehlschlag: ist der Dienst ausgelastet, gilt das ab jetzt für jede Anfrage. */
export async function deuteFehlschlag(): Promise<boolean> {
  // Ordered from cheap to costly: without a base address, or when the overload is already known,
  // no further request goes out. In both cases the result is false.
  if (!verbindung.basisAdresse || online.ueberlastet !== null || !(await pruefeFunktionenAus())) return false;
  setzeUeberlastet();
  return true;
}

const ueberlastetAntwort = (): Serverantwort => ({
  status: 503,
  j: { fehler: "Der Server ist für heute ausgelastet.", ueberlastet: true },
});

/** null, wenn keine brauchbare Antwort kam. */
export async function rufeApi(
  pfad: string,
  optionen: Anfrageoptionen = {},
  fristMs = 8000,
  auchUeberlastet = false,
): Promise<Serverantwort | null> {
  if (!hatDienst()) return null;
  // During an overload the answer is made up here without touching the network. The retry passes
  // auchUeberlastet, as otherwise it could never find out that the service is back.
  if (online.ueberlastet !== null && !auchUeberlastet) return ueberlastetAntwort();
  try {
    // The limit covers reading the body as well, because antwort.json() is awaited inside.
    return await mitFrist(fristMs, async (signal) => {
      const [adresse, alles] = baueAnfrage(pfad, optionen);
      const antwort = await fetch(adresse, { ...alles, signal });
      // A page instead of JSON is either the sign of an overload or useless, and then the caller
      // gets null.
      if (!istJson(antwort)) {
        if (!istFunktionenAus(antwort)) return null;
        setzeUeberlastet();
        return ueberlastetAntwort();
      }
      const { status } = antwort;
      const j = satzAus(await antwort.json());
      // These three states change online for the whole game, but the caller still receives status
      // and body and can react itself.
      if (status === 503 && j.ueberlastet === true) setzeUeberlastet();
      if (status === 426) setzeVeraltet({ j });
      if (status === 401 && istZahl(j.verdraengt)) setzeVerdraengt(j.verdraengt);
      return { status, j };
    });
  } catch {
    // Network errors, an expired limit and broken JSON end up here. The extra question about the
    // service's state decides between overload and no answer.
    return (await deuteFehlschlag()) ? ueberlastetAntwort() : null;
  }
}

// --- Ausgelastet

let naechsterVersuchMs = 0;
/**
 * Stays true once set: the interval is never stopped and idles while there is no overload, so a
 * later overload does not start a second one.
 */
let uhrLaeuft = false;
let frageWieder: () => Promise<void> = async () => {};

/** Meldet an, was nach der Auslastung von selbst wieder anfängt. */
export function beiWiederversuch(frage: () => Promise<void>): void {
  frageWieder = frage;
}

export function ueberlastText(): string {
  return `Der Server ist für heute ausgelastet. Du spielst mit deinem Stand auf dem Gerät weiter und handelst mit den Bahnhöfen hier. Ab ${wiederOnlineUhr()} Uhr geht es von selbst wieder online, dann wird auch gesichert.`;
}

export function setzeUeberlastet(): void {
  // The first report wins, so later ones neither move the retry time nor replace the message.
  if (online.ueberlastet !== null) return;
  const mitternacht = new Date();
  // Hour 24 rolls over to 0:00 UTC of the next day: 20:00 UTC on 5 December becomes 6 December,
  // 0:00 UTC.
  mitternacht.setUTCHours(24, 0, 0, 0);
  online.ueberlastet = mitternacht.getTime();
  online.fehler = ueberlastText();
  naechsterVersuchMs = online.ueberlastet + Math.random() * STREUUNG_MS;
  if (uhrLaeuft) return;
  uhrLaeuft = true;
  setInterval(() => {
    if (online.ueberlastet === null || Date.now() < naechsterVersuchMs) return;
    // Set before asking, so that a slow or failed attempt is followed by the next one after 15
    // minutes at the earliest.
    naechsterVersuchMs = Date.now() + ERNEUT_MS;
    void frageWieder();
  }, UHR_MS);
}

// --- Veraltet und verdrängt

export function setzeVeraltet(antwort: Pick<Serverantwort, "j"> | null): void {
  online.veraltet = true;
  online.fehler = satzVon(antwort, VERALTET_TEXT);
}

function wannText(ms: number): string {
  const tag = new Date(ms);
  const um = `um ${uhrzeit(ms, true)}`;
  // The date is added only when the time is not on today's local calendar day; getMonth counts
  // from 0, hence the + 1.
  return tag.toDateString() === new Date().toDateString() ? um : `am ${tag.getDate()}.${tag.getMonth() + 1}. ${um}`;
}

export function vergissAnmeldung(): void {
  schreibeSpeicher("ferrovane:online-zeichen", null);
  verbindung.anmeldeZeichen = null;
}

function setzeVerdraengt(ms: number): void {
  // Several requests may return the same 401; the first time stays, and the stored name is not
  // overwritten once online.name is null.
  if (online.verdraengt !== undefined) return;
  online.verdraengt = ms;
  online.fehler = `Dein Konto wurde ${wannText(ms)} auf einem anderen Gerät angemeldet – hier bist du abgemeldet, online gesichert wird nicht mehr. Melde dich neu an, um hier weiterzuspielen; dann gilt der Stand vom Server.`;
  // Must run before online.name is cleared below. Without a name it falls back to the stored
  // account, and to "*" if that is missing or empty.
  schreibeSpeicher("ferrovane:verdraengt", online.name ?? (liesSpeicher("ferrovane:stand-konto") || "*"));
  if (verbindung.basisAdresse) vergissAnmeldung();
  online.name = null;
  verbindung.offen = null;
}
