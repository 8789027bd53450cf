import { beforeEach, describe, expect, it, vi } from "vitest";
import { Bildschichten, feldKopie, type Schichtplatz } from "./bildschichten.ts";
import { verbindeTestkarte } from "./karte.testhilfe.ts";

const fuelle = (feld: Bildschichten, zahl: number) =>
  Array.from({ length: zahl }, (_, k) => feld.belege(Uint8Array.of(k + 1), 1, 1));
const inhalt = ({ feld, nr }: Schichtplatz) => (feld!.glTex as number[])[nr];

beforeEach(() => {
  feldKopie.stand = "ungeprueft";
  feldKopie.neuMalen = vi.fn();
});

describe("Bildschichten", () => {
  it("behält die Bilder beim Wachsen und Schrumpfen und gibt zuletzt alles zurück", () => {
    const stapel = verbindeTestkarte();
    const feld = new Bildschichten(30, 10);
    const plaetze = fuelle(feld, 8);
    expect([plaetze.map(inhalt), feld.tiefe, feld.bytes, feldKopie.stand]).toEqual([
      [1, 2, 3, 4, 5, 6, 7, 8],
      9,
      14400,
      "gut",
    ]);
    expect(feld.schrumpfe()).toBe(false);

    for (const platz of plaetze.splice(1, 5)) platz.dispose();
    expect(feld.schrumpfe()).toBe(true);
    expect([plaetze.map(inhalt), feld.tiefe, stapel.size]).toEqual([[1, 7, 8], 3, 1]);

    for (const platz of plaetze) platz.dispose();
    expect([feld.bytes, stapel.size, feld.nimm()]).toEqual([0, 0, 0]);
  });

  it("merkt, wenn das Gerät falsch kopiert, und lässt neu malen", async () => {
    vi.spyOn(console, "warn").mockImplementation(() => {});
    verbindeTestkarte({ kopiertRichtig: false });
    const feld = new Bildschichten(16, 16);
    fuelle(feld, 4);
    expect([feldKopie.stand, feld.tiefe]).toEqual(["kaputt", 8]);
    expect(feldKopie.neuMalen).not.toHaveBeenCalled();
    await Promise.resolve();
    expect(feldKopie.neuMalen).toHaveBeenCalledWith(feld);
  });
});
