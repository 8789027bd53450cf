/*
 * Renders the motifs' drawings with Resvg and holds them against the frames that lokmotiv and
 * wagenmotiv work out by themselves. A new model in the table of measures is tested without
 * further work, while the wagons are a fixed selection.
 */
import { Resvg } from "@resvg/resvg-js";
import { expect, it } from "vitest";
import { setzeFabrikschilder } from "../../../zeichnen/lok/fabrikschilder.ts";
import { LOKMASSE_JE_MODELL } from "../../../zeichnen/lok/masse/masstabelle.ts";
import { bildadresse } from "./bildadresse.ts";
import { lokmotiv, type Motiv, wagenmotiv, zeichneMotiv } from "./motive.ts";

/**
 * Without system fonts the result does not depend on what the machine has installed.
 */
const lies = (datei: string) => new Resvg(datei, { font: { loadSystemFonts: false } });

async function pruefeRahmen(motiv: Motiv): Promise<void> {
  // Verborgene Teile der Bauwagen dürfen hinausragen.
  const zeichnung = (await zeichneMotiv(motiv, 1)).replaceAll(' opacity="0"', ' display="none"');
  // The wrapper has no viewBox, so the box comes back in drawing units and can be compared with
  // the motif directly.
  const { x, y, width } = lies(
    `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${zeichnung}</svg>`,
  ).getBBox()!;
  // The rail lies at y = 0 and height runs into the negative: a top edge at y = -50 needs a height
  // of 50 and fits into 52.
  expect([x >= motiv.von, x + width <= motiv.bis, -y <= motiv.hoehe], motiv.marke).toEqual([true, true, true]);
}

it("schneidet kein Fahrzeug ab, auch nicht Pflug, Bügel und Ausleger", async () => {
  for (const lok of Object.keys(LOKMASSE_JE_MODELL)) {
    await pruefeRahmen(lokmotiv({ lok }));
    // The plough moves the front edge forward, and buegelOben raises the least height from 52 to
    // 56.
    await pruefeRahmen(lokmotiv({ lok, pflugM: 1.1, buegelOben: true }));
  }
  for (const bild of ["Kranwagen:vorn", "Kranwagen:hinten", "Montagewagen", "Mastwagen:16", "Personenwagen:speise4"]) {
    await pruefeRahmen(wagenmotiv({ bild }));
  }
}, 60_000);

it("bringt Name und Fabrikschild ins Bild, auch einen Namen aus Markup und halben Zeichen", async () => {
  // The control character is not allowed in XML, and encodeURIComponent throws on half a surrogate
  // pair; bildadresse has to turn both into blanks.
  const wahl = { lok: "t9e", lokName: "<A&B>\u0001\ud83d" };
  const vorher = lokmotiv(wahl).marke;
  setzeFabrikschilder({ t9e: { nummer: 4711, jahr: 1885 } });
  // The motif is built anew because its marke takes in the plate at the moment of the call; the
  // old one would still carry the state before.
  const motiv = lokmotiv(wahl);
  const datei = decodeURIComponent(bildadresse(await zeichneMotiv(motiv, 1), motiv, true).replace(/^.*?,/, ""));
  setzeFabrikschilder();
  expect(motiv.marke).not.toBe(vorher);
  expect(datei).toMatch(/&lt;A&amp;B&gt;/);
  expect(datei).toContain("4711");
  expect(() => lies(datei)).not.toThrow();
});

it("lässt einem Wagen seine Bauart, was er auch geladen hat", async () => {
  const art = async (bild: string, bauart: string) =>
    /wagen--(\w+)/.exec(await zeichneMotiv(wagenmotiv({ bild, art: bauart }), 1))?.[1];
  expect(await art("Weizen", "offen")).toBe("offen");
  expect(await art("Leerwagen:kessel", "kessel")).toBe(await art("Benzin", "kessel"));
});
