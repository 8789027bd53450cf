// Ein kleiner Onlinedienst für Tests. Er kennt ein Konto und einen Spielstand und kann ablehnen, ausgelastet sein,
// trödeln, Unsinn schicken oder fort sein.
import { vi } from "vitest";
import { gunzipText, gzipText } from "../../zug/grund/gzip.ts";
import { Testspeicher } from "../ablage/speicher.testhilfe.ts";

/**
 * Serves both as the service address that schalteEin puts into the environment and as the prefix
 * antworte demands, so a fetch to any other address gets an empty 404 and is not recorded.
 */
export const ADRESSE = "https://dienst.test";

interface Anfrage {
  art: string;
  pfad: string;
  kopf: Headers;
  /** JSON, entpackter Text oder leer */
  inhalt: unknown;
  /**
   * The untouched fetch options, so a test can check flags such as keepalive that are not part of
   * the headers or body.
   */
  optionen: RequestInit;
}

type Antwort = Response | Promise<Response>;

/**
 * Extra headers are spread last, so a caller may replace the content type as well as add to it.
 */
export function json(daten: unknown, status = 200, kopf: Record<string, string> = {}): Response {
  return new Response(JSON.stringify(daten), { status, headers: { "Content-Type": "application/json", ...kopf } });
}

/**
 * A function rather than a constant, because the body of a Response can be read only once and each
 * request needs a fresh one.
 */
export const funktionenAus = () =>
  new Response("<html></html>", {
    status: 503,
    headers: { "Content-Type": "text/html", "X-Ferrovane-Funktionen": "aus" },
  });

async function leseInhalt(body: unknown): Promise<unknown> {
  if (body === undefined || body === null) return undefined;
  // Wrapping the body in a Response accepts whatever fetch itself would accept, be it string,
  // bytes, Blob or stream.
  const bytes = new Uint8Array(await new Response(body as BodyInit).arrayBuffer());
  // Gzip data starts with the byte 0x1f, which can begin neither JSON nor ordinary text, so one
  // byte decides whether to unpack.
  const text = bytes[0] === 0x1f ? await gunzipText(bytes) : new TextDecoder().decode(bytes);
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}

export class Testdienst {
  readonly speicher = new Testspeicher();
  readonly anfragen: Anfrage[] = [];
  /** null: niemand ist angemeldet */
  konto: Record<string, unknown> | null = { konto: { name: "Anna" } };
  /**
   * The save as unpacked JSON text; null makes a GET answer 204.
   */
  stand: string | null = null;
  /**
   * Goes up by one with each accepted PUT and is what X-Basis is compared with.
   */
  version = 0;
  geaendert = 0;
  vorrang = false;
  /** Antworten je Pfad, die vor den gewöhnlichen gelten; `undefined` überlässt es diesen */
  sonder: Record<string, (anfrage: Anfrage) => Antwort | undefined> = {};

  /** `dienst: false`: ein Bau ohne Onlinedienst. */
  schalteEin({ dienst = true, zeichen = true } = {}): void {
    // Modules read the environment while loading, as einstellungen.ts does for HANDY_APK. Dropping
    // the cached ones makes the next ladeDienst evaluate them again under these stubs, so call
    // this first.
    vi.resetModules();
    vi.stubEnv("VITE_DIENST_ADRESSE", dienst ? ADRESSE : "");
    vi.stubGlobal("localStorage", this.speicher);
    vi.stubGlobal("fetch", (adresse: string, optionen: RequestInit = {}) => this.antworte(adresse, optionen));
    if (zeichen) this.speicher.setItem("ferrovane:online-zeichen", "geheim");
  }

  /** Methode und Pfad aller Anfragen an den Dienst. */
  get wege(): string[] {
    return this.anfragen.map(({ art, pfad }) => `${art} ${pfad}`);
  }

  letzte(art: string, pfad: string): Anfrage {
    // Searches from the end, so after several attempts a test sees the most recent one.
    const gefunden = this.anfragen.findLast((anfrage) => anfrage.art === art && anfrage.pfad === pfad);
    if (!gefunden) throw new Error(`Keine Anfrage ${art} ${pfad}, nur ${this.wege.join(", ")}`);
    return gefunden;
  }

  private async antworte(adresse: string, optionen: RequestInit): Promise<Response> {
    // Auf der Seite selbst liegt kein Dienst.
    if (!adresse.startsWith(`${ADRESSE}/api/`)) return new Response("", { status: 404 });
    const anfrage: Anfrage = {
      art: optionen.method ?? "GET",
      pfad: adresse.slice(`${ADRESSE}/api/`.length),
      kopf: new Headers(optionen.headers),
      inhalt: await leseInhalt(optionen.body),
      optionen,
    };
    this.anfragen.push(anfrage);
    // Only undefined or a missing entry falls through to the usual answer; a rejected promise from
    // sonder counts as an answer and looks like a lost connection. The request has been recorded
    // by then either way.
    const antwort = this.sonder[anfrage.pfad]?.(anfrage) ?? this.wieImmer(anfrage);
    // Never resolves, only rejects when the caller aborts. Racing it against the answer lets a
    // time limit end a request whose sonder answer never comes.
    const abbruch = new Promise<never>((_, brich) => {
      optionen.signal?.addEventListener("abort", () => brich(new Error("AbortError")));
    });
    return Promise.race([antwort, abbruch]);
  }

  private async wieImmer({ art, pfad, kopf, inhalt }: Anfrage): Promise<Response> {
    if (pfad === "ich") return this.konto ? json(this.konto) : json({}, 401);
    if (pfad !== "spielstand") return json({ ok: true });
    if (art === "GET") {
      const koepfe = {
        "X-Stand-Version": String(this.version),
        "X-Stand-Geaendert": String(this.geaendert),
        "X-Stand-Vorrang": this.vorrang ? "1" : "0",
      };
      // A 204 may not carry a body, hence null; the version headers still go along, so the caller
      // learns the version even without a save.
      if (this.stand === null) return new Response(null, { status: 204, headers: koepfe });
      const gepackt = await gzipText(this.stand);
      return new Response(gepackt, { headers: { ...koepfe, "Content-Type": "application/gzip" } });
    }
    if (art === "PUT") {
      // A PUT must name the version it builds on. With version 3, X-Basis "0" gets 409 and the
      // number 3, while X-Basis "3" or X-Erzwingen "1" is stored and makes it 4.
      const passt = kopf.get("X-Basis") === String(this.version) || kopf.get("X-Erzwingen") === "1";
      if (!passt) return json({ version: this.version }, 409);
      this.stand = JSON.stringify(inhalt);
      this.version++;
    }
    return json({ version: this.version });
  }
}

export interface Standwunsch {
  ms: number;
  fahrS?: number;
  geld?: number;
  sitzung?: string;
  basis?: number;
  startort?: string;
}

/**
 * JSON.stringify drops undefined fields, so sitzung, basis and startort are missing from the text
 * unless given.
 */
export function baueStand({ ms, fahrS = 0, geld = 1000, sitzung, basis, startort }: Standwunsch): string {
  return JSON.stringify({
    gespeichert_ms: ms,
    online_sitzung: sitzung,
    online_basis: basis,
    startort,
    spieler: { geld_euro: geld },
    statistik: { fahrS, spielzeitS: fahrS },
    bahnhof_lager: { olten: {} },
  });
}

export type Dienst = Awaited<ReturnType<typeof ladeDienst>>;

/** Der Dienst dieser Seite samt dem, was er nach außen nicht zeigt. */
export async function ladeDienst() {
  // Imported at call time so that the stubs from schalteEin already apply. All five share one
  // module cache, so the state seen here is the state dienst.ts works with.
  return {
    ...(await import("./dienst.ts")),
    ...(await import("./anfrage.ts")),
    ...(await import("./anmeldung.ts")),
    ...(await import("./onlinezustand.ts")),
    ...(await import("./speicher.ts")),
  };
}
