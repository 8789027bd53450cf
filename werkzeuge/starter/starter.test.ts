import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from "node:fs";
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
  starter = erzeugeStarter({ bau, ordner });
  await new Promise<void>((fertig) => starter.listen(0, "127.0.0.1", fertig));
  port = (starter.address() as AddressInfo).port;
});

afterEach(() => {
  starter.close();
  rmSync(ablage, { recursive: true, force: true });
});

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

const inDerSeite = async () => JSON.parse(/__FERROVANE_DATEI=(.*?)<\/script>/.exec((await frage("GET", "/")).text)![1]);

const dateisystem = vi.hoisted(() => ({ ohneVerweise: false }));
vi.mock("node:fs/promises", async (lade) => {
  const echt = await lade<typeof import("node:fs/promises")>();
  const verboten = () => Promise.reject(Object.assign(new Error("keine harten Verweise"), { code: "EPERM" }));
  return {
    ...echt,
    link: (von: string, nach: string) => (dateisystem.ohneVerweise ? verboten() : echt.link(von, nach)),
  };
});

describe("Starter", () => {
  it("lässt sich von keiner fremden Seite rahmen", async () => {
    expect((await frage("GET", "/")).rahmen).toBe("frame-ancestors 'self'");
  });

  it("speichert auch ohne harte Verweise, sagt eine beschädigte Datei an und behält die Fassung davor", async () => {
    dateisystem.ohneVerweise = true;
    for (const stand of ['{"a":1}', '{"a":2}']) expect((await frage("POST", "/__spielstand", stand)).status).toBe(204);
    dateisystem.ohneVerweise = false;
    writeFileSync(join(ordner, "spielstand.json"), "{kaputt");
    expect(await inDerSeite()).toMatchObject({ stand: '{"a":1}', beschaedigt: true });
    expect((await inDerSeite()).stand).toBe('{"a":1}');
  });

  it("nennt Ordner und Grund, wenn die Datei nicht zu lesen ist", async () => {
    mkdirSync(join(ordner, "spielstand.json"), { recursive: true });
    expect((await inDerSeite()).lesefehler).toEqual({ ordner, grund: "An der Stelle der Datei liegt ein Ordner" });
  });

  it("bewahrt den Spielstand und gibt ihn der Seite, ohne dass ein Lokname Skript wird", async () => {
    const stand = JSON.stringify({ lok_namen: { a: "</script><script>alert(1)</script>$&" } });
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
    await frage("POST", "/__spielstand", gzipSync('{"a":1}'));
    expect(gespeichert()).toBe('{"a":1}');
  });

  it.each([
    ["fremde Seite", { origin: "http://boese.example" }, 403],
    ["ohne Herkunft", { origin: "null" }, 403],
    ["fremder Name dieses Rechners", { host: "boese.example", origin: "http://boese.example" }, 403],
  ])("weist Schreiben ab: %s", async (_, kopf, status) => {
    await frage("POST", "/__spielstand", '{"a":1}');
    expect((await frage("POST", "/__spielstand", '{"a":2}', kopf)).status).toBe(status);
    expect((await frage("DELETE", "/__spielstand", undefined, kopf)).status).toBe(status);
    expect(gespeichert()).toBe('{"a":1}');
  });

  it("lässt den letzten ganzen Stand stehen, wenn Unfug kommt", async () => {
    await frage("POST", "/__spielstand", '{"a":1}');
    for (const unfug of ['{"a":', "", "[]", gzipSync("x").subarray(0, 8)])
      expect((await frage("POST", "/__spielstand", unfug)).status).toBe(400);
    expect(gespeichert()).toBe('{"a":1}');
  });

  it("greift zur früheren Fassung, wenn die Datei beschädigt ist, nicht aber nach dem Löschen", async () => {
    await frage("POST", "/__spielstand", '{"a":1}');
    await frage("POST", "/__spielstand", '{"a":2}');
    writeFileSync(join(ordner, "spielstand.json"), '{"a":2');
    expect((await frage("GET", "/")).text).toContain('{\\"a\\":1}');
    expect(readdirSync(ordner).some((name) => name.startsWith("beschaedigt-"))).toBe(true);
    await frage("POST", "/__spielstand", '{"a":3}');
    await frage("DELETE", "/__spielstand");
    expect((await frage("GET", "/")).text).toContain('{"stand":null,');
  });

  it("schreibt viele Stände in der Reihenfolge ihrer Ankunft", async () => {
    await Promise.all(Array.from({ length: 20 }, (_, i) => frage("POST", "/__spielstand", `{"a":${i}}`)));
    await frage("POST", "/__spielstand", '{"a":"zuletzt"}');
    expect(gespeichert()).toBe('{"a":"zuletzt"}');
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
    expect(await schreibe(alte, '{"a":1}')).toBe(204);
    expect(await schreibe(neue, '{"a":2}')).toBe(204);
    expect(await schreibe(alte, '{"a":3}')).toBe(409);
    expect(gespeichert()).toBe('{"a":2}');
    await frage("DELETE", "/__spielstand");
    expect(await schreibe(neue, '{"a":4}')).toBe(409);
    expect(await schreibe(await oeffne(), '{"a":5}')).toBe(204);
  });

  it("liefert nur aus dem Bau", async () => {
    expect((await frage("GET", "/assets/a.js")).text).toBe("1;");
    for (const weg of ["/../geheim.txt", "/%2e%2e/geheim.txt", "/..%2fgeheim.txt", "/assets/../../geheim.txt"])
      expect((await frage("GET", weg)).text).not.toContain("geheim");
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
