import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, utimesSync, writeFileSync } from "node:fs";
import type { Server } from "node:http";
import { request } from "node:http";
import type { AddressInfo } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { gzipSync } from "node:zlib";
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { erzeugeStarter } from "./server.mjs";

let ablage: string;
let ordner: string;
let starter: Server;
let port: number;

beforeEach(async () => {
  ablage = mkdtempSync(join(tmpdir(), "starter-"));
  ordner = join(ablage, "spiel");
  const bau = join(ablage, "bau");
  mkdirSync(join(bau, "assets"), { recursive: true });
  writeFileSync(join(bau, "index.html"), "<html><head><title>x</title></head></html>");
  writeFileSync(join(bau, "assets", "a.js"), "1;");
  writeFileSync(join(ablage, "geheim.txt"), "geheim");
  await starte();
});

afterEach(() => {
  vi.useRealTimers();
  starter.close();
  rmSync(ablage, { recursive: true, force: true });
});

async function starte(): Promise<void> {
  starter?.close();
  starter = erzeugeStarter({ bau: join(ablage, "bau"), ordner });
  await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
  port = (starter.address() as AddressInfo).port;
}

const stelleUhr = (now: number) => vi.useFakeTimers({ toFake: ["Date"], now });

/** Roh über http, weil `fetch` weder Host noch Herkunft frei setzen lässt. */
function frage(method: string, path: string, koerper?: string | Buffer, kopf: Record<string, string> = {}) {
  const headers = { host: `127.0.0.1:${port}`, origin: `http://127.0.0.1:${port}`, ...kopf };
  return new Promise<{ status: number; text: string; art?: string; rahmen?: unknown }>((fertig, fehler) => {
    const anfrage = request({ host: "127.0.0.1", port, method, path, headers }, async (antwort) => {
      let text = "";
      for await (const teil of antwort) text += teil;
      fertig({
        status: antwort.statusCode ?? 0,
        text,
        art: antwort.headers["content-encoding"],
        rahmen: antwort.headers["content-security-policy"],
      });
    });
    anfrage.on("error", fehler);
    anfrage.end(koerper);
  });
}

const gespeichert = () => readFileSync(join(ordner, "spielstand.json"), "utf8");

/** Was neben dem Spielstand liegt, das Jüngste zuerst. */
const aufgehoben = (anfang: "spielstand-" | "beschaedigt-") =>
  readdirSync(ordner)
    .filter((name) => name.startsWith(anfang))
    .sort()
    .reverse()
    .map((name) => readFileSync(join(ordner, name), "utf8"));

const inDerSeite = async () => JSON.parse(/__FERROVANE_DATEI=(.*?)<\/script>/.exec((await frage("GET", "/")).text)![1]);

const dateisystem = vi.hoisted(() => ({ ohneVerweise: false, voll: false }));
vi.mock("node:fs/promises", async (lade) => {
  const echt = await lade<typeof import("node:fs/promises")>();
  const scheitert = (code: string) => Promise.reject(Object.assign(new Error(code), { code }));
  return {
    ...echt,
    link: (von: string, nach: string) => (dateisystem.ohneVerweise ? scheitert("EPERM") : echt.link(von, nach)),
    copyFile: (von: string, nach: string) => (dateisystem.voll ? scheitert("ENOSPC") : echt.copyFile(von, nach)),
  };
});

describe("Starter", () => {
  it("lässt sich von keiner fremden Seite rahmen", async () => {
    expect((await frage("GET", "/")).rahmen).toBe("frame-ancestors 'self'");
  });

  it.each(["{kaputt", "", '{"app":"anderes"}'])(
    "gibt für die beschädigte Datei »%s« jeder Seite die Fassung davor, auch ohne Platz und harte Verweise",
    async (kaputt) => {
      dateisystem.ohneVerweise = true;
      for (const stand of ['{"zug":1}', '{"zug":2}'])
        expect((await frage("POST", "/__spielstand", stand)).status).toBe(204);
      writeFileSync(join(ordner, "spielstand.json"), kaputt);
      dateisystem.voll = true;
      for (let start = 0; start < 2; start++) {
        expect(await inDerSeite()).toMatchObject({ stand: '{"zug":1}', beschaedigt: true });
        await starte();
      }
      Object.assign(dateisystem, { voll: false, ohneVerweise: false });
      await inDerSeite();
      await frage("POST", "/__spielstand", '{"zug":3}');
      expect(await inDerSeite()).toMatchObject({ stand: '{"zug":3}' });
      expect(aufgehoben("beschaedigt-")).toEqual([kaputt]);
      await frage("DELETE", "/__spielstand");
      expect((await inDerSeite()).stand).toBeNull();
    },
  );

  it("nimmt eine Datei mit Bytefolgemarke als heil", async () => {
    await frage("POST", "/__spielstand", '{"zug":1}');
    writeFileSync(join(ordner, "spielstand.json"), '\uFEFF{"zug":2}');
    expect(await inDerSeite()).toEqual({ stand: '{"zug":2}', seite: expect.any(Number) });
  });

  it("hält Reihenfolge und Fassungen, nachdem die Uhr ein Jahr vorging, und hebt auch das gelöschte Spiel auf", async () => {
    const jetzt = Date.now();
    const voraus = jetzt + 365 * 86_400_000;
    stelleUhr(voraus);
    const alte = await inDerSeite();
    for (const nr of [1, 2, 3]) await frage("POST", "/__spielstand", `{"zug":${nr}}`);
    utimesSync(join(ordner, "spielstand.json"), voraus / 1000, voraus / 1000);
    await starte();
    stelleUhr(jetzt);
    expect((await inDerSeite()).seite).toBeGreaterThan(alte.seite);
    await frage("POST", "/__spielstand", '{"zug":4}');
    await frage("POST", "/__spielstand", '{"zug":5}');
    expect(aufgehoben("spielstand-")).toEqual(['{"zug":3}', '{"zug":1}']);
    await frage("DELETE", "/__spielstand");
    expect(aufgehoben("spielstand-")[0]).toBe('{"zug":5}');
  });

  it("nennt Ordner und Grund, wenn die Datei nicht zu lesen ist", async () => {
    mkdirSync(join(ordner, "spielstand.json"), { recursive: true });
    expect((await inDerSeite()).lesefehler).toEqual({ ordner, grund: "An der Stelle der Datei liegt ein Ordner" });
  });

  it("bewahrt den Spielstand und gibt ihn der Seite, ohne dass ein Lokname Skript wird", async () => {
    const stand = JSON.stringify({ zug: {}, lok_namen: { a: "</script><script>alert(1)</script>$&" } });
    expect((await frage("POST", "/__spielstand", stand)).status).toBe(204);
    const { text } = await frage("GET", "/");
    const wert = /__FERROVANE_DATEI=(.*?)<\/script>/.exec(text)?.[1] ?? "";
    expect(wert).not.toContain("<");
    expect(JSON.parse(wert).stand).toBe(stand);
  });

  it("sagt bei gepackten Daten dazu, dass sie es sind, wenn der Browser sie selbst entpacken kann", async () => {
    writeFileSync(join(ablage, "bau", "assets", "daten.json"), gzipSync('{"a":1}'));
    writeFileSync(join(ablage, "bau", "assets", "offen.json"), '{"a":1}');
    const art = async (name: string, kann: string) =>
      (await frage("GET", `/assets/${name}.json`, undefined, { "accept-encoding": kann })).art;
    expect(await art("daten", "gzip, br")).toBe("gzip");
    expect(await art("daten", "identity")).toBeUndefined();
    expect(await art("offen", "gzip, br")).toBeUndefined();
  });

  it("nimmt den gepackten Text vom Verlassen der Seite", async () => {
    await frage("POST", "/__spielstand", gzipSync('{"zug":1}'));
    expect(gespeichert()).toBe('{"zug":1}');
  });

  it.each([
    ["fremde Seite", { origin: "http://boese.example" }, 403],
    ["ohne Herkunft", { origin: "null" }, 403],
    ["fremder Name dieses Rechners", { host: "boese.example", origin: "http://boese.example" }, 403],
  ])("weist Schreiben ab: %s", async (_, kopf, status) => {
    await frage("POST", "/__spielstand", '{"zug":1}');
    expect((await frage("POST", "/__spielstand", '{"zug":2}', kopf)).status).toBe(status);
    expect((await frage("DELETE", "/__spielstand", undefined, kopf)).status).toBe(status);
    expect(gespeichert()).toBe('{"zug":1}');
  });

  it("lässt den letzten ganzen Stand stehen, wenn Unfug kommt", async () => {
    await frage("POST", "/__spielstand", '{"zug":1}');
    for (const unfug of ['{"zug":', "", "[]", '{"app":"anderes"}', gzipSync("x").subarray(0, 8)])
      expect((await frage("POST", "/__spielstand", unfug)).status).toBe(400);
    expect(gespeichert()).toBe('{"zug":1}');
  });

  it("schreibt viele Stände in der Reihenfolge ihrer Ankunft", async () => {
    await Promise.all(Array.from({ length: 20 }, (_, i) => frage("POST", "/__spielstand", `{"zug":${i}}`)));
    await frage("POST", "/__spielstand", '{"zug":"zuletzt"}');
    expect(gespeichert()).toBe('{"zug":"zuletzt"}');
  });

  it("nimmt nur von der jüngsten Seite, die schreibt, auch nach dem Zurücksetzen", async () => {
    const oeffne = async () => {
      const { text } = await frage("GET", "/");
      return Number(/"seite":(\d+)/.exec(text)?.[1]);
    };
    const schreibe = async (seite: number, text: string) =>
      (await frage("POST", `/__spielstand?seite=${seite}`, text)).status;
    const alte = await oeffne();
    const neue = await oeffne();
    expect(await schreibe(alte, '{"zug":1}')).toBe(204);
    expect(await schreibe(neue, '{"zug":2}')).toBe(204);
    expect(await schreibe(alte, '{"zug":3}')).toBe(409);
    expect(gespeichert()).toBe('{"zug":2}');
    await frage("DELETE", "/__spielstand");
    expect(await schreibe(neue, '{"zug":4}')).toBe(409);
    expect(await schreibe(await oeffne(), '{"zug":5}')).toBe(204);
  });

  it("liefert nur aus dem Bau", async () => {
    expect((await frage("GET", "/assets/a.js")).text).toBe("1;");
    for (const weg of ["/../geheim.txt", "/%2e%2e/geheim.txt", "/..%2fgeheim.txt", "/assets/../../geheim.txt"])
      expect((await frage("GET", weg)).text).not.toContain("geheim");
  });

  it.each(["//", "//boese.example/", "/\\", "/%zz"])("weist zurück, was kein Weg ist: %s", async (weg) => {
    expect((await frage("GET", weg)).status).toBe(400);
  });

  it("hält Ansichtskarten unter sicheren Namen", async () => {
    expect((await frage("POST", "/__karten/rigi-1", "bild")).status).toBe(204);
    expect(JSON.parse((await frage("GET", "/__karten")).text)).toEqual(["rigi-1"]);
    expect((await frage("GET", "/__karten/rigi-1")).text).toBe("bild");
    expect((await frage("POST", "/__karten/..%2Fspielstand", "bild")).status).toBe(400);
    await frage("DELETE", "/__karten/rigi-1");
    expect((await frage("GET", "/__karten/rigi-1")).status).toBe(404);
  });
});
