/*
 * Checks the finished wagon pictures as SVG text, without comparing pixels. Most cases build a
 * picture through `gueterwagen` with one fixed palette and then read attribute values, count
 * shapes or compare whole strings. Text length and the number of "<" serve as rough measures of
 * how much is drawn. This works because the same key and options give the same text. Resvg is used
 * as a parser that throws on broken markup.
 */
import { Resvg } from "@resvg/resvg-js";
import { describe, expect, it } from "vitest";
import { PERSONENWAGEN_LUEP_M } from "../../zug/wagen/wagenmasse.ts";
import { fassungVonArt } from "../../zug/waren/mengen.ts";
import { KISTEN, LADUNG } from "../../zug/waren/warentabelle.ts";
import { aufSeite } from "../fahrzeug/beschriftung.ts";
import { palette } from "../fahrzeug/palette.ts";
import { gueterwagen, zeichneLeerwagen } from "./gueterwagen.ts";
import { zeigtTorladung } from "./ladung/tor/torladung.ts";
import { legeImVerband } from "./ladung/tor/verband.ts";
import type { Wagenbildoptionen } from "./typen.ts";
import { wagenart } from "./wagenart.ts";

const TAG = palette(40, "sommer");
/**
 * One end coupled, one end loose and an engine beam given, so all three hose branches run in a
 * single picture.
 */
const LUFT = { vorn: true, hinten: false, lokBohle: 2 };
const bild = (schluessel: string, wahl?: Wagenbildoptionen, kennung = "w") =>
  gueterwagen(schluessel, TAG, kennung, wahl);
/**
 * Returns the values in the order they stand in the text. The space before the name keeps longer
 * names such as `data-class` from matching `class`. The name goes into the pattern unescaped, so
 * pass plain attribute names.
 */
const werte = (text: string, attribut: string) =>
  [...text.matchAll(new RegExp(` ${attribut}="([^"]*)"`, "g"))].map(([, wert]) => wert);
/**
 * Compares the whole class value, so "bremse" does not count "luftbremse", and an element with
 * several classes is not counted either.
 */
const zahlDer = (text: string, klasse: string) => werte(text, "class").filter((wert) => wert === klasse).length;

function pruefeBild(text: string, name: string): void {
  // Looks for the traces of failed arithmetic or of values that slipped into a template, and for
  // line breaks. The surrounding characters end up in the failure message, which shows the spot.
  expect(/.{0,60}(NaN|undefined|Infinity|\[object|false|null|\n).{0,20}/.exec(text)?.[0], name).toBeUndefined();
  const farben = [...werte(text, "fill"), ...werte(text, "stroke")];
  // Colours have to be six lowercase hex digits or "none"; a short form such as "#abc" or a colour
  // name fails.
  expect(
    farben.filter((farbe) => !/^(#[\da-f]{6}|none)$/.test(farbe)),
    name,
  ).toEqual([]);
  // Wirft, wenn der Text kein XML ist.
  new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${text}</svg>`, {
    font: { loadSystemFonts: false },
  });
}

describe("Wagenbilder", () => {
  // Bare and fully equipped pictures are joined and checked together, since two sibling groups are
  // valid inside one outer element. The long timeout covers parsing a picture pair for each entry.
  it("gibt für jede Ware und jeden Wagen ein heiles Bild, mit und ohne Bremsen", () => {
    const personen = Object.keys(PERSONENWAGEN_LUEP_M).map((art) => `Personenwagen:${art}`);
    const werk = ["Depotwagen", "Kranwagen:hinten", "Montagewagen", "Mastwagen:17", "Trommelwagen:6.5"];
    for (const name of [...Object.keys(LADUNG), ...personen, ...werk]) {
      // Crates are passed just for goods listed in `KISTEN`; the rest get null, which also tests
      // that null is accepted.
      const kisten = name in KISTEN ? [{ gut: name, kisten: 40 }] : null;
      pruefeBild(bild(name) + bild(name, { bremserhaus: true, luft: LUFT, kisten }), name);
    }
  }, 60_000);

  it("zeigt jede gedeckt reisende Ware im Tor oder als Kiste", () => {
    // Collects the goods of covered wagons that have neither a door load nor a crate, so a failure
    // names the missing ones.
    const unsichtbar = Object.keys(LADUNG).filter(
      (gut) => wagenart(gut) === "gedeckt" && !zeigtTorladung(gut) && !(gut in KISTEN),
    );
    expect(unsichtbar).toEqual([]);
  });

  it("zeigt von einer halben Ladung weniger und von jedem Vieh ein anderes Bild", () => {
    // Without `menge` the options carry null, which stands for a full wagon here.
    const umfang = (gut: string, menge?: number) => bild(gut, { posten: menge ? [{ gut, menge }] : null }).length;
    // Im Kessel und unter einem ganzen Stück ist nichts zu sehen, und ein Haufen sinkt nur.
    const proben = ["Vieh", "Schafe", "Geflügel", "Holz", "Kabel", "Bier", "Milch", "Marmor", "Heu", "Mehl", "Käse"];
    for (const gut of proben) {
      const voll = fassungVonArt(gut, wagenart(gut));
      // A load of exactly the full capacity has to look as long as a wagon with no amount given;
      // half of it must yield less text.
      expect(umfang(gut, voll), gut).toBe(umfang(gut));
      expect(umfang(gut, voll / 2), gut).toBeLessThan(umfang(gut));
      pruefeBild(bild(gut, { posten: [{ gut, menge: 1 }] }), gut);
    }
    // For a heap the length proves nothing, so this compares the pictures themselves.
    expect(bild("Kohle", { posten: [{ gut: "Kohle", menge: 3000 }] })).not.toBe(bild("Kohle"));
    const vieh = ["Vieh", "Pferde", "Schweine", "Schafe", "Geflügel"].map((gut) => umfang(gut));
    // The set drops equal lengths, so five remain just when no two kinds of livestock are equally
    // long.
    expect(new Set(vieh).size).toBe(5);
  });

  // Covers keys with the "^BH" suffix, an unknown passenger type, an empty key, and "constructor",
  // a name that plain objects inherit and that a careless table lookup would find.
  it.each([
    ["Kohle^BH", "offen"],
    ["Leerwagen:offen^BH", "offen"],
    ["Leerwagen:kessel", "kessel"],
    ["Kranwagen:hinten", "kran"],
    ["Personenwagen:xyz", "personen"],
    ["constructor", "gedeckt"],
    ["", "gedeckt"],
  ])("zeichnet %s als %s", (schluessel, art) => {
    expect(werte(bild(schluessel), "class")[0]).toContain(`wagen wagen--${art}`);
  });

  it("hängt nur am Schlüssel; die Kennung benennt die Räder und wählt die Reisenden", () => {
    // One comparison proves two things: once the wheel names are aligned, neither the suffix nor
    // the `kennung` leaves a difference.
    expect(bild("Kohle^BH", {}, "x").replaceAll('data-rad="x', 'data-rad="w')).toBe(bild("Kohle"));
    const dzug = (kennung: string) => bild("Personenwagen:fern", {}, kennung);
    expect(werte(dzug("w1"), "data-rad")).toEqual(["w1a", "w1b", "w1c", "w1d"]);
    expect(werte(dzug("w1"), "data-platz")).not.toEqual(werte(dzug("w2"), "data-platz"));
  });

  it("lässt fremden Text nicht ins Markup und bleibt bei unsinnigen Kisten klein", () => {
    // Quotes, angle brackets and a line break in both the key and the `kennung`; the picture must
    // still parse and stay on one line.
    const boese = bild('Leerwagen:"><script>\nx</script>', {}, '"><script>');
    pruefeBild(boese, "fremder Text");
    expect(boese).not.toContain("<script");
    const mit = (...kisten: [string, number][]) =>
      bild("Uhren", { kisten: kisten.map(([gut, zahl]) => ({ gut, kisten: zahl })) });
    // Unknown goods, inherited property names and NaN counts drop out, which leaves the picture
    // without crates.
    expect(mit(["Foo", 3], ["constructor", 1], ["Uhren", Number.NaN])).toBe(bild("Uhren"));
    // Two entries of a billion give the same picture as one of 1000, so the count is capped across
    // entries as well.
    expect(mit(["Uhren", 1e9], ["Uhren", 1e9])).toBe(mit(["Uhren", 1000]));
  });

  it("stapelt Kisten nach ihrem Maß und staucht, was nicht in den Wagen passt", () => {
    // Returns the right edge of each crate, x plus width. The pattern relies on the order x, y,
    // width and class in the markup.
    const kisten = (gut: string, zahl: number) =>
      [
        ...bild(gut, { kisten: [{ gut, kisten: zahl }] }).matchAll(
          /<rect x="([\d.]+)" y="[^"]+" width="([\d.]+)" [^>]*class="kiste"/g,
        ),
      ].map(([, x, breite]) => Number(x) + Number(breite));
    // Five equal right edges mean that the crates stand in one stack.
    expect(kisten("Uhren", 30)).toEqual(Array(5).fill(8.05));
    expect(kisten("Musikinstrumente", 6)).toHaveLength(2);
    expect(Math.max(...kisten("Musikinstrumente", 30))).toBeCloseTo(60.85, 1);
    // Crates are ignored outside the covered wagon.
    expect(bild("Kohle", { kisten: [{ gut: "Uhren", kisten: 30 }] })).toBe(bild("Kohle"));
  });

  // The two numbers are blocks and air brake groups. Goods wagons have two blocks whichever brake
  // is chosen, passenger wagons one for each axle.
  it.each([
    ["Kohle", {}, 0, 0],
    ["Kohle", { bremserhaus: true }, 2, 0],
    ["Kohle", { luft: LUFT }, 2, 1],
    ["Personenwagen:dreiachser", { luft: LUFT }, 3, 1],
    ["Personenwagen:vierachser", { bremserhaus: true }, 4, 0],
  ])("%s mit %j hat %i Klötze", (schluessel, wahl, kloetze, luftbremsen) => {
    expect([zahlDer(bild(schluessel, wahl), "bremse"), zahlDer(bild(schluessel, wahl), "luftbremse")]).toEqual([
      kloetze,
      luftbremsen,
    ]);
  });

  it("spiegelt die Schrift des Speisewagens nur auf der gespiegelt gezeigten Seite", () => {
    // Reads the opening tag of the lettering group while the drawing runs for the given side.
    const schrift = (seite: number) =>
      /<g class="wagenschrift"[^>]*>/.exec(aufSeite(seite, () => bild("Personenwagen:speise3")))?.[0];
    expect(schrift(1)).toContain("scale(-1 1)");
    expect(schrift(-1)).toBe('<g class="wagenschrift">');
  });

  it("lädt Bauwagen nach der Zahl im Schlüssel und leere Wagen gar nicht", () => {
    const trommeln = (zahl: string) => werte(bild(`Trommelwagen:${zahl}`), "data-bau").length;
    // 2.5 is rounded up to 3 drums, 9 is cut to 8, and negative or unreadable numbers load
    // nothing.
    expect(["2.5", "9", "-1", "x"].map(trommeln)).toEqual([3, 8, 0, 0]);
    const formen = (text: string) => text.split("<").length;
    expect(formen(bild("Mastwagen:0"))).toBe(formen(zeichneLeerwagen("flach", TAG, "w")));
    expect(formen(bild("Mastwagen:17"))).toBe(formen(bild("Mastwagen:Infinity")));
    // Both pictures use the same key, so the difference comes from the `leer` option alone.
    for (const art of ["offen", "flach", "vieh"]) {
      expect(formen(zeichneLeerwagen(art, TAG, "w"))).toBeLessThan(formen(bild(`Leerwagen:${art}`)));
    }
  });

  it("zeigt von Kran und Montagewagen nur die Teile, die in Ruhe da sind", () => {
    // The lookahead skips parts whose `data-bau` is directly followed by `opacity="0"`, so that
    // attribute order matters.
    const sichtbar = (name: string) =>
      [...bild(name).matchAll(/data-bau="(\w+)"(?! opacity="0")/g)].map(([, rolle]) => rolle);
    expect(sichtbar("Kranwagen")).toEqual(["wippseil", "ausleger", "hubseil", "haken"]);
    expect(sichtbar("Montagewagen")).toEqual(["geruest", "schlitten", "halter", "schere", "buehne"]);
  });

  it("stapelt im Verband und schneidet am Tor ab", () => {
    const lagen: string[][] = [];
    legeImVerband(24.7, 39.3, -13.4, -27.9, 6.4, 2.75, (_x, _y, breite, _hoehe, lage, ganz) => {
      (lagen[lage] ??= []).push(ganz ? "ganz" : breite.toFixed(1));
      return "";
    });
    // The opening is 14.5 high and a layer 2.75, so five layers fit. It is 14.6 wide: the first
    // row is 6.4 + 6.4 + 1.8, the second starts with half a piece, 3.2 + 6.4 + 5.0.
    expect(lagen).toHaveLength(5);
    expect(lagen.slice(0, 2)).toEqual([
      ["ganz", "ganz", "1.8"],
      ["3.2", "ganz", "5.0"],
    ]);
  });
});
