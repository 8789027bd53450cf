// Ein Prüfstand für alle Typen. Eine Gruppe allein: `npx vitest run pruefstand -t de_marsch`.
import { readFileSync } from "node:fs";
import { Resvg } from "@resvg/resvg-js";
import { describe, expect, it } from "vitest";
import { loeseBaupalette } from "../../zeichnen/haus/palette.ts";
import { ZONENARTEN } from "../../zeichnen/natur/landschaft/zonen.ts";
import { untersuche } from "../../zeichnen/patina/befund.ts";
import {
  type Element,
  kanaeleVon,
  liesSvgAttribut,
  teilpfadKaesten,
  type Umriss,
  umrissVon,
} from "../../zeichnen/patina/lesen.ts";
import type { Baurolle, Bautyp } from "../../zeichnen/stift/bautyp.ts";
import { fangeKoepfe } from "../../zeichnen/stift/kopfpunkte.ts";
import { zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Zufall } from "../../zeichnen/stift/typen.ts";
import type { Formbautyp } from "../../zeichnen/teile/vorlage.ts";
import { erzeugeZufall, streuung } from "../../zug/grund/zufall.ts";
import { bereiteZeichner, nennbreiteVon } from "./bereiten.ts";
import { GRUPPEN, GRUPPENNAMEN } from "./gruppen.ts";
import { ladeBautyp } from "./laden.ts";

/**
 * Regions that entries may name although the network data does not list them.
 */
const OHNE_BAHN_IM_NETZ = [
  "Ain",
  "Appenzell Innerrhoden",
  "Dänemark",
  "Franche-Comté",
  "Galizien",
  "Jura",
  "Liechtenstein",
  "Russisch-Polen",
  "Tirol",
  "Vorarlberg",
];
/**
 * The path is resolved from this module, so the working directory does not matter. It is read on
 * import: if the file is missing, no test here runs.
 */
const GEGENDEN = new Set<string>([
  ...JSON.parse(readFileSync(new URL("../../../data/netz/orte.json", import.meta.url), "utf8")).regionen,
  ...OHNE_BAHN_IM_NETZ,
]);

const PX_JE_METER = 18;
/**
 * The night check replaces TAG by NACHT throughout the picture. A type that used TAG as a fixed
 * colour would fail it, because that spot does not change at night.
 */
const [TAG, NACHT] = ["#cfd8df", "#ffd98b"];

/**
 * Broken values with up to 40 characters of context, negative sizes, and colours that are neither
 * none, a hex value of valid length, rgb nor url. A fill of five hex digits is caught, and so is a
 * colour word. Without the g flag, exec keeps no position between pictures.
 */
const UNSINN = [
  /.{0,40}(NaN|undefined|Infinity|\[object)/,
  /<\w+[^>]* (width|height|r)="-[^>]*/,
  / (fill|stroke)="(?!none"|#([0-9a-f]{3,4}|[0-9a-f]{6}|[0-9a-f]{8})"|rgba?\(|url\()[^"]*"/i,
];

/**
 * A type with forms yields one drawer per form, with the form number bound as first argument; a
 * type drawn by hand yields its single drawer.
 */
const zeichnerVon = ({ formen = 0, zeichneForm, zeichne }: Bautyp): Bauzeichner[] =>
  zeichneForm ? zaehle(formen).map((form) => zeichneForm.bind(null, form)) : [zeichne];

/**
 * Drawings stand on y = 0 and grow towards negative y, so a top edge at -90 means a height of 90.
 * An empty picture counts as 0. Without system fonts the result does not depend on the machine.
 */
function hoeheVon(svg: string): number {
  const bild = `<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${svg}</svg>`;
  return -(new Resvg(bild, { font: { loadSystemFonts: false } }).getBBox()?.y ?? 0);
}

type Ansicht = Pick<Umriss, "y" | "h" | "spannen">;

function ansichten({ art, text, fuellung }: Element): Ansicht[] {
  // Elements without a readable fill colour, or with an opacity of their own, do not count as
  // posts.
  if (!kanaeleVon(fuellung) || liesSvgAttribut(text, "opacity")) return [];
  if (art !== "path") return [umrissVon(text, art) ?? []].flat();
  const daten = liesSvgAttribut(text, "d") ?? "";
  // Laub und Bögen sind keine Pfosten.
  if (/[CQA]/i.test(daten)) return [];
  // Each subpath is treated as its bounding box, so it reports the same span at every height.
  return teilpfadKaesten(daten).map(({ x, y, w, h }) => ({ y, h, spannen: () => [[x, x + w]] }));
}

/** Wie viele Fenster ein Pfosten, Turm oder Schlot anschneidet, der über und unter ihnen weiterläuft. */
function angeschnitteneFenster(bild: string): number {
  const m = PX_JE_METER;
  const { fenster, elemente } = untersuche(bild, TAG, m, 0);
  // ende records where an element ends in the SVG text, which gives the painting order needed
  // below.
  const davor = elemente.flatMap((element) =>
    ansichten(element).map((ansicht) => ({ ...ansicht, ende: element.ende })),
  );
  return fenster.filter(({ x, y, w, h, ende }) =>
    davor.some((pfosten) => {
      // What is painted before the window lies behind it. A post must also run on by at least 0.1
      // m, or 1.8 pixels, both above and below the window.
      if (pfosten.ende < ende || pfosten.y > y - 0.1 * m || pfosten.y + pfosten.h < y + h + 0.1 * m) return false;
      // Adds up how much of the window's width is covered at its top and bottom edges.
      const [oben, unten] = [y, y + h].map((hoehe) =>
        pfosten
          .spannen(hoehe)
          .reduce((summe, [von, bis]) => summe + Math.max(0, Math.min(x + w, bis) - Math.max(x, von)), 0),
      );
      // Slivers, almost fully covered windows and slanting shapes are left out. A post covering 4
      // pixels of an 18 pixel window at both edges counts: 4 lies between 0.9 and 17.1, and the
      // difference is 0.
      return oben > 0.05 * m && oben < 0.95 * w && Math.abs(oben - unten) < 0.15 * m;
    }),
  ).length;
}

function* maengelDerBilder(typ: Bautyp): Generator<string> {
  const breite = nennbreiteVon(typ) * PX_JE_METER;
  // Order matters, because the code below picks entries 1 and 3 by index: the constant 0.5 and the
  // seeded generator. Each entry is a factory, so repeated drawings start from the beginning of
  // the same sequence. Types without forms get three more seeds.
  const quellen: (() => Zufall)[] = [
    ...[0, 0.5, 0.999].map((wert) => () => () => wert),
    () => erzeugeZufall(31 * typ.name.length),
    ...(typ.formen ? [] : [1, 2, 3]).map((saat) => () => streuung(saat)),
  ];
  let hoechstes = 0;
  for (const [form, roh] of zeichnerVon(typ).entries()) {
    const male = (licht: string, zufall: Zufall) => bereiteZeichner(typ, roh)(0, 0, breite, licht, zufall);
    for (const quelle of quellen) {
      const bild = male(TAG, quelle());
      const unsinn = UNSINN.flatMap((muster) => muster.exec(bild)?.[0] ?? []);
      // The first broken picture ends the check of this type, since heights or comparisons taken
      // from it would mean nothing.
      if (unsinn.length) return yield `Form ${form + 1}: ${unsinn}`;
      if (!bild.startsWith("<g class=")) return yield "steht in keiner Gruppe mit Klasse";
      // Types with forms are measured only with the constant 0.5, hand-drawn ones with every
      // source; the tallest picture counts.
      if (!typ.formen || quelle === quellen[1]) hoechstes = Math.max(hoechstes, hoeheVon(bild));
    }
    const saat = quellen[3];
    const beiTag = male(TAG, saat());
    // Light may change only the light colour. A separate saat() for each picture gives both the
    // same draws; sharing one generator would make them differ.
    if (male(NACHT, saat()) !== beiTag.replaceAll(TAG, NACHT)) yield `Form ${form + 1} ist nachts nicht dasselbe Bild`;
    const angeschnitten = angeschnitteneFenster(beiTag);
    if (angeschnitten) yield `Form ${form + 1}: ${angeschnitten} Fenster hinter einem Pfosten`;
  }
  // Ein vergessenes Geschoss oder ein Dach mit falschem Maß fällt hier auf.
  const hoch = hoechstes / breite;
  // hoch is height divided by width. With a width of 180 and a tallest picture of 144 it is 0.8; a
  // stated 0.75 is off by about 7 percent and passes both limits.
  if (Math.abs(hoch / typ.hoch - 1) > (typ.formen ? 0.1 : 0.25))
    yield `hoch ist ${typ.hoch}, gezeichnet ${hoch.toFixed(3)}`;
}

const WOHNHAEUSER: readonly Baurolle[] = ["hof", "wohnhaus", "stadthaus", "villa"];

/** Was eine Form enthält, steht in ihren Angaben; ein Fenster in Türform zählt mit. */
function* haeuserOhneTuer(typ: Bautyp | Formbautyp): Generator<string> {
  // Hand-drawn types have no raw forms to search, and other roles may go without a door.
  if (!("formenRoh" in typ) || !WOHNHAEUSER.includes(typ.rolle)) return;
  const mitte = () => 0.5;
  const palette = { ...loeseBaupalette({}, mitte), zufall: mitte, kreuz: false, rolle: typ.rolle };
  for (const [nummer, form] of typ.formenRoh.entries()) {
    // A form may be a function of palette and chance; it is called with the middle value to get
    // plain data that can be searched as text.
    const angaben = JSON.stringify(typeof form === "function" ? form(palette, mitte) : form);
    // geschoss writes a tore list even when it is empty, so the pattern asks for a first object
    // inside it.
    if (!/"tuer":\{|"tore":\[\{|tuer"|tor"|laube|arkade/.test(angaben)) yield `Form ${nummer + 1} hat keine Tür`;
  }
}

/**
 * Yields flaws one by one instead of stopping at the first, with the checks of the plain data
 * before the slow drawing.
 */
function* maengelVon(typ: Bautyp): Generator<string> {
  if (!/^[a-z0-9_]+$/.test(typ.name)) yield "der Name taugt nicht als Schlüssel";
  if (!typ.titel || !typ.vorbild || !typ.varianten) yield "ohne Beschreibung";
  for (const gegend of typ.gegenden) if (!GEGENDEN.has(gegend)) yield `unbekannte Gegend ${gegend}`;
  for (const zone of typ.zonen) if (!Object.hasOwn(ZONENARTEN, zone)) yield `unbekannte Zone ${zone}`;
  // Undefined is allowed and marks a type drawn by hand.
  if (typ.formen !== undefined && typ.formen !== 3) yield `${typ.formen} Formen statt drei`;
  yield* haeuserOhneTuer(typ);
  yield* maengelDerBilder(typ);
}

describe.each(GRUPPENNAMEN)("%s", (gruppe) => {
  it("zeichnet jeden Typ heil", { timeout: 300_000 }, async () => {
    // Takes the raw group rather than ladeBautyp, which is why maengelDerBilder applies
    // bereiteZeichner itself.
    const { eintraege } = await GRUPPEN[gruppe]();
    // Flaws of the whole group end up in one list, so a single run shows them all, each with its
    // type name.
    expect(eintraege.flatMap((typ) => [...maengelVon(typ)].map((mangel) => `${typ.name}: ${mangel}`))).toEqual([]);
  });
});

it.each(["ladekran", "friedhofsportal", "petroleumlager", "synagoge_endingen", "emmentaler_speicher"])(
  "hält an %s keinen Pfeiler und keine Tür für einen Kamin",
  async (name) => {
    const typ = (await ladeBautyp(name))!;
    const breite = nennbreiteVon(typ) * PX_JE_METER;
    // Three constant draws reach different random choices; none of them may report a head point.
    for (const wurf of [0.1, 0.5, 0.9])
      expect(fangeKoepfe(() => typ.zeichne(0, 0, breite, TAG, () => wurf))).toEqual([]);
  },
);
