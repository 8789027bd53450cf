/*
 * Checks how `mischeKunde` merges entries from the service into the shared knowledge, and how
 * `naechsteKundeScheibe` cuts the lists into reports whose returned `bis` is the starting point of
 * the next call.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mischeKunde, naechsteKundeScheibe, neueKunde } from "./gesellschaftskunde.ts";

beforeAll(ladeTestdaten);

describe("Wissen der Gesellschaft", () => {
  test("Bekanntes ändert nichts außer der Nummer, Unsinn gar nichts", () => {
    const kunde = neueKunde(7);
    expect(mischeKunde(kunde, [{ s: "h:Olten", nr: 3, von: "Anna", ms: 5 }, { s: "a:A|B" }, { s: "n:Aarau" }])).toBe(
      true,
    );
    expect(kunde).toMatchObject({ nach: 3, stand: 1 });
    // `stand` stays at 1 because nothing new was learnt, while the known `h:Olten` still raises
    // `nach` to 9. The 99 has no effect, since an entry whose `s` is not a string is skipped
    // before its number is read.
    expect(mischeKunde(kunde, [{ s: "h:Olten", nr: 9, von: "Beat" }, { s: "x:1" }, { s: 4, nr: 99 }, { s: "h" }])).toBe(
      false,
    );
    expect(kunde).toMatchObject({ nach: 9, stand: 1 });
    expect(kunde.halte.get("Olten")).toEqual({ von: "Anna", ms: 5 });
  });

  test("meldet in Scheiben weiter, wo die letzte aufhörte", () => {
    const liste = (n: number, art: string) => Array.from({ length: n }, (_, i) => art + i);
    const listen = { h: liste(1000, "h"), n: liste(2000, "n"), a: liste(10, "a") };
    const erste = naechsteKundeScheibe(listen, { h: 900 });
    expect(erste.neu).toHaveLength(1500);
    expect([erste.neu[0], erste.neu[100]]).toEqual(["h:h900", "n:n0"]);
    // 100 open `h` entries leave room for 1400 `n`, so `a` must wait.
    expect(erste.bis).toEqual({ h: 1000, n: 1400, a: 0 });
    const zweite = naechsteKundeScheibe(listen, erste.bis);
    expect(zweite.neu).toHaveLength(610);
    expect(zweite.bis).toEqual({ h: 1000, n: 2000, a: 10 });
    // Eine kürzere Liste als gemeldet ist eine neue: von vorn.
    expect(naechsteKundeScheibe({ h: ["A"], n: [], a: [] }, { h: 5 }).neu).toEqual(["h:A"]);
  });
});
