/*
 * Checks the finished SVG text of locomotives and tenders, partly by searching the text and partly
 * by rendering it to pixels. The general tests run over the model table, so a new entry is covered
 * without a new test; the later ones pin single cases such as unknown models or parts shown on one
 * side. Sign side and builder's plates are module-wide settings, which is why they are reset after
 * each test.
 */
import { Resvg } from "@resvg/resvg-js";
import { afterEach, describe, expect, it } from "vitest";
import { FARBMODELLE } from "../../zug/lok/farbtabelle.ts";
import { setzeSchildSeite } from "../fahrzeug/beschriftung.ts";
import { palette } from "../fahrzeug/palette.ts";
import { umlaufHoeheBei } from "./aufbau/umlauf.ts";
import { fabrikschildFuer, setzeFabrikschilder } from "./fabrikschilder.ts";
import { lokBohlenFuer } from "./lokbohlen.ts";
import { lokomotive } from "./lokomotive.ts";
import { masseFuer } from "./masse/lokmasse.ts";
import type { Lokmasse } from "./masse/typen.ts";
import { LOKZEICHNUNGEN } from "./modelle/lokzeichnungen.ts";
import { zeichneTender } from "./tender/tender.ts";

const TAG = palette(40, "sommer");
const bildVon = (lok: string, mehr?: Partial<Lokmasse>) => lokomotive(TAG, { ...masseFuer(lok), ...mehr });
/**
 * Collects the values of one attribute in document order, duplicates included. The leading space
 * keeps `rad` from matching inside `data-rad`.
 */
const werte = (bild: string, attribut: string) =>
  [...bild.matchAll(new RegExp(` ${attribut}="([^"]*)"`, "g"))].map(([, wert]) => wert);

function pruefeBild(bild: string): void {
  // Searches for traces of failed arithmetic or of values that slipped into the text. The match
  // takes in up to 60 characters before the hit, so the failure message shows where it happened.
  expect(/.{0,60}(NaN|undefined|Infinity|\[object|false).{0,20}/.exec(bild)?.[0]).toBeUndefined();
  // Ein Farbverweis ohne Schlüssel im Satz bliebe als Wort stehen.
  const farben = new Set([...werte(bild, "fill"), ...werte(bild, "stroke")]);
  // Colours must be six-digit hex, `#000` or `none`; what remains after the filter is listed in
  // the failure.
  expect([...farben].filter((farbe) => !/^(#[\da-f]{6}|#000|none)$/.test(farbe))).toEqual([]);
  // Wirft, wenn der Text kein XML ist.
  new Resvg(`<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9">${bild}</svg>`, {
    font: { loadSystemFonts: false },
  });
}

afterEach(() => {
  setzeSchildSeite(1);
  setzeFabrikschilder();
});

describe.each(Object.keys(LOKZEICHNUNGEN))("%s", (lok) => {
  it("gibt von beiden Seiten und in jedem Anstrich ein heiles Bild", () => {
    // The default paint stands twice so that it is drawn from both sides, as the side changes with
    // the index. These two pictures share their fills, hence the expected number of different
    // colour sets is one less than the list is long: with two further paints, 4 pictures and 3
    // sets.
    const anstriche = [undefined, undefined, ...(FARBMODELLE[lok] ?? [])];
    const bilder = anstriche.map((farbmodell, i) => {
      setzeSchildSeite(i % 2 ? -1 : 1);
      const tag = { ...TAG, farbmodell };
      // The name holds `&`, `<` and a quote, to show that it is escaped before it enters the SVG.
      return (
        lokomotive(tag, { ...masseFuer(lok), radwinkel: i }, undefined, 'Max & <b a="') +
        zeichneTender(tag, undefined, lok)
      );
    });
    for (const bild of bilder) pruefeBild(bild);
    expect(bilder[0]).toContain(`class="lok lok--${lok}"`);
    expect(bilder[0]).toContain("Max &amp; &lt;b");
    // Jeder Anstrich ist zu sehen.
    expect(new Set(bilder.map((bild) => [...new Set(werte(bild, "fill"))].sort().join())).size).toBe(
      anstriche.length - 1,
    );
  });

  it("zeichnet jedes Rad und jedes Anbauteil genau einmal", () => {
    const modell = LOKZEICHNUNGEN[lok];
    const bild = bildVon(lok);
    expect(new Set(werte(bild, "data-rad")).size).toBe(modell.raeder.length);
    // The set above finds missing wheels, the plain length finds wheels drawn twice.
    expect(werte(bild, "data-rad")).toHaveLength(modell.raeder.length);
    const ebenen = new Set(modell.anbauten?.flatMap((teil) => teil.ebene ?? []));
    // As text, the order can be searched through nested groups as well. A layer used by an
    // attachment but absent from the order would never be painted; `haus` and `kasten` are exempt
    // from this check.
    const folge = JSON.stringify(
      modell.reihenfolge ?? ["unten", "mitte", "oben", "vorn"].map((ebene) => `anbauten:${ebene}`),
    );
    expect(
      [...ebenen].filter((ebene) => !folge.includes(`"anbauten:${ebene}"`) && ebene !== "haus" && ebene !== "kasten"),
    ).toEqual([]);
  });
});

const MIT_BLECHRAHMEN = Object.keys(LOKZEICHNUNGEN).filter(
  (lok) => !LOKZEICHNUNGEN[lok].reihenfolge || ["ec25", "eb24"].includes(lok),
);

it.each(MIT_BLECHRAHMEN)("lässt zwischen Umlauf und Rahmen der %s keinen Himmel durch", (lok) => {
  const m = LOKZEICHNUNGEN[lok];
  // Ten pixels per drawing unit, with a window from y -30 to 0.
  const [breite, hoehe, je] = [m.laenge, 30, 10];
  const bild = new Resvg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="${breite * je}" height="${hoehe * je}" ` +
      `viewBox="0 ${-hoehe} ${breite} ${hoehe}">${bildVon(lok)}</svg>`,
    { font: { loadSystemFonts: false } },
  ).render();
  const deckung = bild.pixels;
  const offen: number[] = [];
  for (let x = m.bohle.vorn + 0.5; x < m.bohle.hinten - 2; x += 0.5) {
    // The underside is the board's height at x plus its thickness, so the test follows steps in
    // the board.
    const unterkante = umlaufHoeheBei(m, x) + m.umlaufUnten! - m.umlauf!;
    for (const y of [unterkante + 0.2, unterkante + 0.6]) {
      // Shifts y into the window and scales: x 4.5 and y -12.3 give column 45 in row 177. Each
      // pixel takes four bytes, the last being its opacity, and less than half counts as sky.
      const punkt = Math.round((y + hoehe) * je) * bild.width + Math.round(x * je);
      if (deckung[4 * punkt + 3] < 128) offen.push(x);
    }
  }
  expect(offen).toEqual([]);
});

// `constructor` is a name that plain objects inherit, so a lookup that did not ask for own keys
// would find a function instead of falling back to the Rocket.
it("zeichnet eine unbekannte Bauart samt Farben, Bohlen und Tender als Rocket", () => {
  expect(masseFuer("constructor")).toEqual(masseFuer("rocket"));
  const fremd = { ...masseFuer("t3"), bau: "constructor" };
  const bild = lokomotive(TAG, fremd) + zeichneTender(TAG, {}, fremd.bau);
  pruefeBild(bild);
  expect(bild).toMatch(/lok--rocket.*tender--rocket/s);
  expect(lokBohlenFuer(fremd)).toEqual({ vorn: 0.6, hinten: 38 });
});

// An undefined `hoehe` takes the default of 38, while the length still comes from the measures.
it("gibt einer Lok ohne Seitenansicht nur einen Platzhalter", () => {
  const masse = { ...masseFuer("t3"), nur3d: true, hoehe: undefined };
  expect(lokomotive(TAG, masse)).toBe('<rect x="0" y="-38" width="80" height="38" fill="none" stroke="none"/>');
  expect(lokBohlenFuer(masse)).toEqual({ vorn: 0, hinten: 80 });
});

it("zeigt Einseitiges nur auf seiner Seite", () => {
  const teile = (seite: number) => {
    setzeSchildSeite(seite);
    // Splitting gives one piece more than there are hits; the surplus cancels out when the two
    // sides are compared.
    return [bildVon("gbd44").split('class="leitung"').length, bildVon("ec25").split("<line").length];
  };
  const [rohre, linien] = teile(1);
  expect(teile(-1)).toEqual([rohre - 2, linien - 1]);
});

it("führt ein zweites Triebwerk unter eigenen Klassen", () => {
  const klassen = werte(bildVon("t3", { zweites: { treibradX: 39 } }), "class");
  expect(klassen.filter((klasse) => klasse.startsWith("treibstange"))).toEqual([
    "treibstange",
    "treibstange treibstange--2",
  ]);
});

// Shares of 1 and 7 lead to the same angle, so the raising is capped; a share of 0 leaves no
// rotation in the text.
it.each([
  ["btbde22", 1, ["58.88"]],
  ["btbde22", 7, ["58.88"]],
  ["btbde22", 0, []],
  ["stes02", 1, ["50.37", "27.84", "10.24"]],
])("hebt die Bügel der %s um den Anteil %d", (lok, buegel, winkel) => {
  const gedreht = bildVon(lok, { buegel }).matchAll(/data-schuh="[^"]*" transform="rotate\(([^)]*)\)"/g);
  expect([...gedreht].map(([, grad]) => grad)).toEqual(winkel);
});

it("beschriftet das Fabrikschild mit der Nummer des Spielers", () => {
  expect(fabrikschildFuer("a")).toEqual({ nummer: 414, jahr: null });
  setzeFabrikschilder({ ec25: { nummer: 7, jahr: 1858 } });
  expect(bildVon("ec25")).toMatch(/>No 7<.*>1858</);
});

it("lässt im Tenderrahmen den Bogen weg, für den kein Platz ist", () => {
  const wange = /class="tenderrahmen"><path d="([^"]*)"/.exec(bildVon("ec25"))![1];
  // Takes the start and end x of each arc along the frame's edge. Two arcs give four numbers, and
  // if these rise, the arcs neither overlap nor run backwards.
  const stellen = [...wange.matchAll(/H([\d.]+)Q[\d.]+ \S+ ([\d.]+)/g)].flatMap(([, von, bis]) => [
    Number(von),
    Number(bis),
  ]);
  expect(stellen).toHaveLength(4);
  expect(stellen).toEqual(stellen.toSorted((a, b) => a - b));
});
