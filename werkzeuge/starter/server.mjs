// Der Starter: liefert den Bau aus und hält Spielstand, Ansichtskarten und Leistungszeilen als Dateien.
// Er hört nur auf diesem Rechner, und nur die eigene Seite darf schreiben.
import { createReadStream } from "node:fs";
import { appendFile, mkdir, open, readdir, readFile, rename, stat, unlink, writeFile } from "node:fs/promises";
import { createServer } from "node:http";
import { extname, join, normalize, sep } from "node:path";
import { pipeline } from "node:stream/promises";
import { promisify } from "node:util";
import { gunzip } from "node:zlib";
import { SpielstandDatei } from "./spielstandDatei.mjs";

const entpacke = promisify(gunzip);

/** @type {Record<string, string>} */
const ARTEN = {
  ".html": "text/html; charset=utf-8",
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
  ".json": "application/json; charset=utf-8",
  ".svg": "image/svg+xml",
  ".png": "image/png",
  ".jpg": "image/jpeg",
  ".woff2": "font/woff2",
  ".ogg": "audio/ogg",
  ".wav": "audio/wav",
  ".glb": "model/gltf-binary",
};

const SPIELSTAND_HOECHSTENS = 64 * 1024 * 1024;
const KARTE_HOECHSTENS = 8 * 1024 * 1024;
const LEISTUNG_HOECHSTENS = 64 * 1024 * 1024;
const KARTENNAME = /^[A-Za-z0-9_-]{1,120}$/;

/** @type {Record<string, string>} */
const DATEIFEHLER = {
  ENOSPC: "Der Datenträger ist voll",
  EDQUOT: "Der Datenträger ist voll",
  EACCES: "Der Zugriff ist nicht erlaubt",
  EPERM: "Der Zugriff ist nicht erlaubt",
  EROFS: "Der Datenträger ist schreibgeschützt",
  EISDIR: "An der Stelle der Datei liegt ein Ordner",
  EIO: "Der Datenträger meldet einen Fehler",
};

/** Was der Spieler davon erfährt. @param {unknown} fehler */
function dateifehler(fehler) {
  const { code = "unbekannt" } = /** @type {NodeJS.ErrnoException} */ (fehler);
  return DATEIFEHLER[code] ?? `Das System meldet einen Fehler (${code})`;
}

class Ablehnung extends Error {
  /** @param {number} status */
  constructor(status, text = "") {
    super(text);
    this.status = status;
  }
}

/**
 * Wohin die Anfrage geht. Hinter zwei Schrägstrichen läse `URL` einen Rechner, und ohne Namen fände es keinen.
 * @param {import("node:http").IncomingMessage} anfrage
 */
function liesAdresse({ url = "/" }) {
  if (url.startsWith("//") || !URL.canParse(url, "http://x")) throw new Ablehnung(400);
  return new URL(url, "http://x");
}

/**
 * @param {import("node:http").IncomingMessage} anfrage
 * @param {number} hoechstens
 */
async function liesKoerper(anfrage, hoechstens) {
  const teile = [];
  let laenge = 0;
  for await (const teil of anfrage) {
    laenge += teil.length;
    if (laenge > hoechstens) throw new Ablehnung(413);
    teile.push(teil);
  }
  return Buffer.concat(teile);
}

/** Der Bau legt die Datendateien gepackt ab. @param {string} pfad */
async function istGepackt(pfad) {
  const datei = await open(pfad);
  try {
    const { buffer } = await datei.read(Buffer.alloc(2), 0, 2, 0);
    return buffer[0] === 0x1f && buffer[1] === 0x8b;
  } finally {
    await datei.close();
  }
}

/** Beim Verlassen der Seite kommt der Text auch gepackt an. @param {Buffer} koerper */
async function alsText(koerper) {
  if (koerper[0] !== 0x1f || koerper[1] !== 0x8b) return koerper.toString("utf8");
  return (await entpacke(koerper, { maxOutputLength: SPIELSTAND_HOECHSTENS })).toString("utf8");
}

/**
 * Der Spielstand steht als Text in einem Skript der Seite: `<` darf es nicht beenden können.
 * @param {{ stand: string | null, seite: number }} datei
 */
function standSkript(datei) {
  const wert = JSON.stringify(datei).replaceAll("<", "\\u003c");
  return `<script>window.__FERROVANE_DATEI=${wert}</script>`;
}

/**
 * @param {{ bau: string, ordner: string }} einstellung
 * @returns {import("node:http").Server}
 */
export function erzeugeStarter({ bau, ordner }) {
  const spielstand = new SpielstandDatei(ordner);
  const kartenOrdner = join(ordner, "karten");
  const leistungsDatei = join(ordner, "leistung.jsonl");
  /** Jede ausgelieferte Seite bekommt eine höhere Nummer, auch über einen Neustart des Starters hinweg. */
  let seite = 0;
  /** Schreibt eine jüngere Seite, nimmt der Starter von den älteren nichts mehr: sie überschrieben deren Spiel. */
  let geschriebenVon = 0;

  async function naechsteSeite() {
    // Ging die Uhr vor, trägt eine noch offene Seite eine hohe Nummer: sie schrieb, als es so spät zu sein schien.
    const zuletztMs = await spielstand.geschriebenMs();
    seite = Math.max(Date.now(), seite + 1, geschriebenVon + 1, zuletztMs + 1);
    return seite;
  }

  /** @param {import("node:http").IncomingMessage} anfrage */
  function pruefeSeite(anfrage) {
    const nummer = Number(liesAdresse(anfrage).searchParams.get("seite"));
    if (nummer > 0 && nummer < geschriebenVon) throw new Ablehnung(409, "abgelöst");
    if (nummer > 0) geschriebenVon = nummer;
  }

  /** @param {import("node:http").IncomingMessage} anfrage */
  function pruefeHerkunft(anfrage) {
    const ort = anfrage.socket.localPort;
    const erlaubt = [`127.0.0.1:${ort}`, `localhost:${ort}`];
    const rechner = anfrage.headers.host ?? "";
    if (!erlaubt.includes(rechner)) throw new Ablehnung(403, "fremder Name");
    if (anfrage.method !== "GET" && anfrage.method !== "HEAD" && anfrage.headers.origin !== `http://${rechner}`)
      throw new Ablehnung(403, "fremde Seite");
  }

  /** @type {Record<string, (anfrage: import("node:http").IncomingMessage) => Promise<void>>} */
  const schreiben = {
    "POST /__spielstand": async (anfrage) => {
      const text = await alsText(await liesKoerper(anfrage, SPIELSTAND_HOECHSTENS)).catch(() => {
        throw new Ablehnung(400);
      });
      pruefeSeite(anfrage);
      await spielstand.schreibe(text).catch((fehler) => {
        throw fehler instanceof TypeError ? new Ablehnung(400) : fehler;
      });
    },
    "DELETE /__spielstand": async () => {
      geschriebenVon = await naechsteSeite();
      return spielstand.loesche();
    },
    "POST /__leistung": async (anfrage) => {
      const zeilen = await liesKoerper(anfrage, 4 * 1024 * 1024);
      const bisher = await stat(leistungsDatei).catch(() => null);
      if (bisher && bisher.size + zeilen.length > LEISTUNG_HOECHSTENS) throw new Ablehnung(507);
      await mkdir(ordner, { recursive: true });
      await appendFile(leistungsDatei, zeilen);
    },
    "DELETE /__leistung": () => unlink(leistungsDatei).catch(() => {}),
  };

  /**
   * Ansichtskarten: `/__karten` nennt die Namen, `/__karten/NAME` ist ein Bild.
   * @param {import("node:http").IncomingMessage} anfrage
   * @param {import("node:http").ServerResponse} antwort
   * @param {string} name
   */
  async function karten(anfrage, antwort, name) {
    if (name === "") {
      if (anfrage.method !== "GET") throw new Ablehnung(405);
      const namen = await readdir(kartenOrdner).catch(() => []);
      antwort.setHeader("Content-Type", ARTEN[".json"]);
      antwort.end(JSON.stringify(namen.filter((n) => n.endsWith(".jpg")).map((n) => n.slice(0, -4))));
      return;
    }
    if (!KARTENNAME.test(name)) throw new Ablehnung(400);
    const pfad = join(kartenOrdner, `${name}.jpg`);
    if (anfrage.method === "GET") {
      const bild = await readFile(pfad).catch(() => {
        throw new Ablehnung(404);
      });
      antwort.setHeader("Content-Type", ARTEN[".jpg"]);
      antwort.end(bild);
    } else if (anfrage.method === "POST") {
      const bild = await liesKoerper(anfrage, KARTE_HOECHSTENS);
      await mkdir(kartenOrdner, { recursive: true });
      await writeFile(`${pfad}.neu`, bild);
      await rename(`${pfad}.neu`, pfad);
      antwort.writeHead(204).end();
    } else if (anfrage.method === "DELETE") {
      await unlink(pfad).catch(() => {});
      antwort.writeHead(204).end();
    } else throw new Ablehnung(405);
  }

  /**
   * @param {import("node:http").IncomingMessage} anfrage
   * @param {import("node:http").ServerResponse} antwort
   * @param {string} weg
   */
  async function liefere(anfrage, antwort, weg) {
    if (anfrage.method !== "GET" && anfrage.method !== "HEAD") throw new Ablehnung(405);
    const pfad = normalize(join(bau, weg === "/" ? "index.html" : weg));
    if (!pfad.startsWith(bau + sep) || pfad.endsWith(".br")) throw new Ablehnung(404);
    const datei = await stat(pfad).catch(() => null);
    if (!datei?.isFile()) throw new Ablehnung(404);
    antwort.setHeader("Content-Type", ARTEN[extname(pfad)] ?? "application/octet-stream");
    antwort.setHeader("Cache-Control", weg.startsWith("/assets/") ? "public, max-age=31536000, immutable" : "no-cache");
    if (weg === "/" || weg === "/index.html") {
      antwort.setHeader("Cache-Control", "no-store");
      const seite = await readFile(pfad, "utf8");
      const gelesen = await spielstand.lies().catch((fehler) => ({
        stand: null,
        lesefehler: { ordner, grund: dateifehler(fehler) },
      }));
      const skript = standSkript({ ...gelesen, seite: await naechsteSeite() });
      antwort.end(seite.replace("<head>", () => `<head>${skript}`));
      return;
    }
    const nimmt = String(anfrage.headers["accept-encoding"]);
    const gepackt = /\bbr\b/.test(nimmt) && (await stat(`${pfad}.br`).catch(() => null));
    antwort.setHeader("Vary", "Accept-Encoding");
    if (gepackt) antwort.setHeader("Content-Encoding", "br");
    // So entpackt der Browser die Daten neben der Seite; sonst müsste sie es selbst tun.
    else if (/\bgzip\b/.test(nimmt) && extname(pfad) === ".json" && (await istGepackt(pfad)))
      antwort.setHeader("Content-Encoding", "gzip");
    antwort.setHeader("Content-Length", gepackt ? gepackt.size : datei.size);
    if (anfrage.method === "HEAD") antwort.end();
    // Bricht eine Seite ab, schließt `pipeline` die andere; mehr ist dann nicht zu tun.
    else await pipeline(createReadStream(gepackt ? `${pfad}.br` : pfad), antwort).catch(() => {});
  }

  return createServer(async (anfrage, antwort) => {
    antwort.setHeader("X-Content-Type-Options", "nosniff");
    // In einem fremden Rahmen liefe das Spiel mit und überschriebe den Spielstand.
    antwort.setHeader("Content-Security-Policy", "frame-ancestors 'self'");
    try {
      pruefeHerkunft(anfrage);
      const weg = decodeURIComponent(liesAdresse(anfrage).pathname);
      const schreibe = schreiben[`${anfrage.method} ${weg}`];
      if (schreibe) {
        await schreibe(anfrage);
        antwort.writeHead(204).end();
      } else if (weg === "/__starter") {
        antwort.writeHead(200, { "Content-Type": ARTEN[".json"] }).end(JSON.stringify({ pid: process.pid }));
      } else if (weg === "/__karten" || weg.startsWith("/__karten/")) await karten(anfrage, antwort, weg.slice(10));
      else await liefere(anfrage, antwort, weg);
    } catch (fehler) {
      const status = fehler instanceof Ablehnung ? fehler.status : fehler instanceof URIError ? 400 : 500;
      if (status === 500) console.error(fehler);
      if (!antwort.headersSent) antwort.writeHead(status, { "Content-Type": "text/plain; charset=utf-8" });
      antwort.end(status === 500 ? dateifehler(fehler) : undefined);
    }
  });
}
