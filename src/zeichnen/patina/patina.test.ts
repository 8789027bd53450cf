/*
 * Checks the patina from outside: small drawings go through `patiniere`, and the resulting SVG
 * text is searched for the colours that mark a trace. Because chance decides whether a single
 * house shows a trace, most checks on traces count over forty names instead of looking at one.
 * Head points, path boxes and material classes are compared exactly.
 */
import { describe, expect, it } from "vitest";
import { fangeKoepfe } from "../stift/kopfpunkte.ts";
import { neuerMeterstift } from "../stift/meterstift.ts";
import { je, zaehle } from "../stift/teilung.ts";
import { stoffKlasse, teilpfadKaesten } from "./lesen.ts";
import { type Patinawahl, patiniere } from "./patina.ts";
import { patinaHash, patinaZufall } from "./saat.ts";

const LICHT = "#cfd8de";

/** Eine Putzwand von 20 m mit zwei Reihen zu sechs Fenstern und einem Kamin. */
function haus(wahl: Partial<Patinawahl> = {}) {
  // Width and light are needed for the drawing too, so both must match what `patiniere` receives.
  const { breite = 400, licht = LICHT } = wahl;
  const { kasten } = neuerMeterstift(0, 0, breite, 20);
  // The first six windows form the lower row at 1 m, the others the upper one at 4 m, with 2 m of
  // wall between neighbours.
  const fenster = je(zaehle(12), (i) => kasten(1.5 + 3 * (i % 6), i < 6 ? 1 : 4, 1, 1.5, licht));
  const roh = `<g>${kasten(0, 0, 20, 7, "#ece6d8")}${fenster}${kasten(4, 7, 0.6, 2, "#9c4e38")}</g>`;
  return { roh, alt: patiniere(roh, { licht, breite, nennM: 20, ...wahl }) };
}

/** In wie vielen von vierzig verschieden benannten Häusern die Spur vorkommt. */
const wieOft = (spur: RegExp, wahl: Partial<Patinawahl>) =>
  zaehle(40).filter((i) => spur.test(haus({ ...wahl, name: String.fromCharCode(65 + i).repeat(3) }).alt)).length;

describe("Patina", () => {
  it("hat ihre feste Zufallsfolge", () => {
    // Pins hash and sequence, since any change to them would give existing drawings another
    // patina.
    const zufall = patinaZufall(patinaHash("abc"));
    expect([patinaHash("abc"), zufall(), zufall(), zufall()]).toEqual([3826002220, 0.89644, 0.81313, 0.28751]);
  });

  it("ist bei Tag und Nacht und in jeder Größe dieselbe", () => {
    // Without digits only the structure remains, so two sizes can be compared although their
    // coordinates differ.
    const ohneZahlen = (svg: string) => svg.replace(/-?\d*\.?\d+/g, "");
    const tag = haus({ rolle: "hof" }).alt;
    expect(haus({ rolle: "hof", licht: "#ffd98b" }).alt).toBe(tag.replaceAll(LICHT, "#ffd98b"));
    expect(ohneZahlen(haus({ rolle: "hof", breite: 800 }).alt)).toBe(ohneZahlen(tag));
  });

  it("lässt kleine Bilder, wie sie sind, und meldet doch ihre Kamine", () => {
    const { roh, alt } = haus({ breite: 40 });
    expect(alt).toBe(roh);
    // At 2 px per metre the middle of the chimney lies at 4.3 m, so at 8.6, and its top at 9 m, so
    // at -18.
    expect(fangeKoepfe(() => haus({ breite: 40 }))).toEqual([[8.6, -18, 1.2, 1]]);
    expect(fangeKoepfe(() => haus())).toEqual([[86, -180, 12, 1]]);
  });

  it.each<[string, RegExp, Partial<Patinawahl>, Partial<Patinawahl>]>([
    ["Läden", /fill="#(4f6b45|5d7a52|7a3a2e)"/, { rolle: "hof" }, { rolle: "hof", ohneLaeden: true }],
    ["geschlossene Läden über allem", /<\/g><path/, { rolle: "villa" }, { rolle: "kirche" }],
    ["Vorhänge", /#efe3c6/, { rolle: "hof" }, { rolle: "fabrik" }],
    ["Gardinen", /#efe3c6/, { rolle: "dorfbau" }, { rolle: "kirche" }],
    ["zerbrochene Scheiben", /#2b2622/, { rolle: "fabrik" }, { rolle: "hof" }],
    ["Maueranker", /#34302c/, { rolle: "lager" }, { rolle: "villa" }],
    ["Blumenkästen", /#c8323a/, { rolle: "hof" }, { rolle: "hof", breite: 100 }],
  ])("gibt %s nur, wo sie hingehören", (_, spur, hier, nichtHier) => {
    // More than five hits leave room for chance, but where a trace does not belong even one is too
    // many.
    expect(wieOft(spur, hier)).toBeGreaterThan(5);
    expect(wieOft(spur, nichtHier)).toBe(0);
  });

  it("hängt Läden nur, wo keine sind und wo sie auf die Wand passen", () => {
    const { kasten } = neuerMeterstift(0, 0, 400, 20);
    const wand = kasten(0, 0, 20, 7, "#ece6d8");
    const scheibe = kasten(9, 2, 1, 1.5, LICHT);
    // Two leaves in one path, each as high as the window and 2 px away from it; they are found
    // only if each subpath gets its own box.
    const eigene = '<path d="M168 -70h10v30h-10ZM202 -70h10v30h-10Z" fill="#7a7a6a"/>';
    const laden = /fill="#(4f6b45|5d7a52|7a3a2e|5d6f7a|8a6a46|cfcabd)"/;
    const wieOftLaeden = (inhalt: string) =>
      zaehle(40).filter((i) => {
        const name = String.fromCharCode(65 + i).repeat(3);
        return laden.test(patiniere(inhalt, { licht: LICHT, breite: 400, nennM: 20, rolle: "hof", name }));
      }).length;
    expect(wieOftLaeden(wand + scheibe)).toBeGreaterThan(20);
    expect(wieOftLaeden(wand + eigene + scheibe)).toBe(0);
    // The pillar is 1.4 m wide, less than the window with its open leaves, and too tall to pass as
    // a surround.
    const pfeiler = kasten(8.8, 1, 1.4, 4, "#e8d6b0");
    expect(wieOftLaeden(wand + pfeiler + scheibe)).toBe(0);
    // Wer in derselben Reihe Platz hätte, bekommt auch keine; eine andere Reihe schon.
    expect(wieOftLaeden(wand + pfeiler + scheibe + kasten(4, 2, 1, 1.5, LICHT))).toBe(0);
    expect(wieOftLaeden(wand + pfeiler + scheibe + kasten(4, 4.5, 1, 1.5, LICHT))).toBeGreaterThan(20);
  });

  it("liest Pfade mit relativen Befehlen an ihrem Ort", () => {
    // Covers an arc of which only the end counts, repeated commands after Z and numbers separated
    // by commas.
    expect(teilpfadKaesten("M100 -20 v-15 a5 5 0 0 1 10 0 v15 Z M1 2H5V4L1,3Zm2 2h1v1")).toEqual([
      { x: 100, y: -35, w: 10, h: 15 },
      { x: 1, y: 2, w: 4, h: 2 },
      { x: 3, y: 4, w: 1, h: 1 },
    ]);
  });

  it("erkennt den Stoff an der Farbe", () => {
    // #4c5258 is bright enough for wood, but its red does not exceed its green, so it stays
    // without a class.
    expect(["#9c4e38", "#ece6d8", "#8f877a", "#5d4630", "#4c5258", "none"].map(stoffKlasse)).toEqual([
      "ziegel",
      "putz",
      "stein",
      "holz",
      undefined,
      undefined,
    ]);
  });
});
