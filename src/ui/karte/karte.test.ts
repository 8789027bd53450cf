/*
 * Checks the computing parts of the map with small hand-made inputs, without drawing anything. The
 * cases cover the visible section and its limits, the projection, the placing of names, the states
 * of places and tracks, the search and the meaning of a tap. Sheet coordinates and window pixels
 * are kept apart throughout, and imFeld converts from the former to the latter. Many expected
 * values are exact pixel positions that follow from the sizes chosen here, so changing a size
 * means working them out again.
 */
import { describe, expect, it } from "vitest";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import {
  begrenze,
  freieMitte,
  imFeld,
  kleinsterMassstab,
  MASSSTAB_HOECHSTENS,
  passeEin,
  zoomeUm,
} from "./ausschnitt.ts";
import { findeGefahr } from "./baustellenmarken.ts";
import { Belegung, type Namensschild, nameUnter, verteileNamen } from "./beschriftung.ts";
import { findeFernbahnen } from "./fernbahnen.ts";
import type { Kartentreffer } from "./kartenbild.ts";
import { deuteTippen } from "./kartenwahl.ts";
import { BENANNT, BESUCHT, baueKartenwissen, GEMELDET, UNBEKANNT, wissensmarke } from "./kartenwissen.ts";
import { sucheOrte } from "./ortssuche.ts";
import { kartenX, kartenY, projiziere, stelleAuf } from "./projektion.ts";

/**
 * In sheet units, 1600 wide and 1700 high; FELD below is in window pixels.
 */
const BLATT = { links: 400, oben: 100, rechts: 2000, unten: 1800 };
const FELD = { breite: 390, hoehe: 700 };

describe("Ausschnitt", () => {
  it("lässt beim Vergrößern den Punkt unter dem Zeiger stehen, bis die Grenze erreicht ist", () => {
    const vorher = passeEin({ links: 1000, oben: 800, rechts: 1020, unten: 830 }, FELD);
    const zeiger = { x: 80, y: 500 };
    // The reverse of imFeld, as in Kartenbild.stelleUnter: the sheet position that lies under the
    // pointer before zooming.
    const karte = { x: (vorher.links + 80) / vorher.massstab, y: (vorher.oben + 500) / vorher.massstab };
    const naeher = zoomeUm(vorher, 1.6, zeiger, BLATT, FELD);
    expect(naeher.massstab).toBeCloseTo(vorher.massstab * 1.6);
    expect(imFeld(naeher, karte).x).toBeCloseTo(80);
    expect(imFeld(naeher, karte).y).toBeCloseTo(500);
    // Absurd factors must end exactly on the limits, which is why toBe is used instead of a
    // tolerance.
    expect(zoomeUm(vorher, 1e6, zeiger, BLATT, FELD).massstab).toBe(MASSSTAB_HOECHSTENS);
    expect(zoomeUm(vorher, 1e-6, zeiger, BLATT, FELD).massstab).toBe(kleinsterMassstab(BLATT, FELD));
  });

  // einzug is the strip on each side that panels cover. It leaves 390 - 34 - 72 = 284 by 700 - 102
  // - 440 = 158 pixels free here, and 390 by 274 in RECHTS.
  const UNTEN = { ...FELD, einzug: { links: 34, oben: 102, rechts: 72, unten: 440 } };
  const RECHTS = { breite: 766, hoehe: 342, einzug: { links: 34, oben: 34, rechts: 342, unten: 34 } };
  it.each([
    ["mitten im Netz", { links: 900, oben: 700, rechts: 960, unten: 790 }],
    ["am Rand des Netzes", { links: 800, oben: 1780, rechts: 840, unten: 1800 }],
    ["in der Ecke des Netzes", { links: 1980, oben: 100, rechts: 2000, unten: 140 }],
    ["quer durchs Netz", { links: 500, oben: 200, rechts: 1900, unten: 1400 }],
    ["durchs ganze Netz", BLATT],
  ])("zeigt eine Fahrt %s ganz neben den Tafeln, und dort bleibt sie", (_, rahmen) => {
    for (const feld of [UNTEN, RECHTS]) {
      const { einzug } = feld;
      // Fitting comes first and limiting second. For trips at the edge of the network the limit
      // must not push the trip back under a panel.
      const blick = begrenze(passeEin(rahmen, feld, 12), BLATT, feld);
      const a = imFeld(blick, { x: rahmen.links, y: rahmen.oben });
      const b = imFeld(blick, { x: rahmen.rechts, y: rahmen.unten });
      // The tolerance absorbs rounding, since a fitted trip may touch the edge of the free area
      // exactly.
      expect(a.x).toBeGreaterThanOrEqual(einzug.links - 1e-6);
      expect(a.y).toBeGreaterThanOrEqual(einzug.oben - 1e-6);
      expect(b.x).toBeLessThanOrEqual(feld.breite - einzug.rechts + 1e-6);
      expect(b.y).toBeLessThanOrEqual(feld.hoehe - einzug.unten + 1e-6);
      // A zoom by factor 1 runs through the limits again without asking for any change. If the
      // section moved here, the map would jump at the first touch.
      const beruehrt = zoomeUm(blick, 1, { x: 50, y: 60 }, BLATT, feld);
      expect(beruehrt.massstab).toBe(blick.massstab);
      expect(beruehrt.links).toBeCloseTo(blick.links);
      expect(beruehrt.oben).toBeCloseTo(blick.oben);
    }
  });

  it.each([
    ["unten", UNTEN],
    ["rechts", RECHTS],
  ])("behält beim Vergrößern mit den Tasten die Mitte der Fahrt vor Augen, wenn die Tafel %s steht", (_, feld) => {
    const { einzug } = feld;
    let blick = begrenze(passeEin({ links: 500, oben: 200, rechts: 1900, unten: 1400 }, feld, 12), BLATT, feld);
    // Four presses enlarge by 1.8 to the fourth power, about 10.5 times, so even a small drift of
    // the centre would show.
    for (let druck = 0; druck < 4; druck++) blick = zoomeUm(blick, 1.8, freieMitte(feld), BLATT, feld);
    // The centre of the trip: halfway between 500 and 1900, and between 200 and 1400.
    const { x, y } = imFeld(blick, { x: 1200, y: 800 });
    expect(x).toBeGreaterThan(einzug.links);
    expect(x).toBeLessThan(feld.breite - einzug.rechts);
    expect(y).toBeGreaterThan(einzug.oben);
    expect(y).toBeLessThan(feld.hoehe - einzug.unten);
  });

  it.each([-1e6, 1e6])("verliert das Netz nie aus dem Fenster (%d)", (weit) => {
    // The smallest scale, where the sheet barely moves, is as much an edge case as a strong
    // enlargement.
    for (const massstab of [kleinsterMassstab(BLATT, FELD), 2, 30]) {
      const blick = begrenze({ massstab, links: weit, oben: weit }, BLATT, FELD);
      const a = imFeld(blick, { x: BLATT.links, y: BLATT.oben });
      const b = imFeld(blick, { x: BLATT.rechts, y: BLATT.unten });
      // The overlap of sheet and window must stay above 156 of 390 pixels across, and below above
      // 175 of 700 pixels down.
      expect(Math.min(b.x, FELD.breite) - Math.max(a.x, 0)).toBeGreaterThan(FELD.breite * 0.4);
      expect(Math.min(b.y, FELD.hoehe) - Math.max(a.y, 0)).toBeGreaterThan(FELD.hoehe * 0.25);
    }
  });
});

describe("Projektion", () => {
  it("ist winkeltreu und legt Norden nach oben", () => {
    const [breite, schritt] = [47, 0.01];
    const ost = kartenX(8 + schritt) - kartenX(8);
    // The operands are swapped compared with the line above because y grows towards the south.
    const nord = kartenY(breite) - kartenY(breite + schritt);
    // On the globe a degree of longitude shrinks with the cosine of the latitude. To keep angles
    // true, the map must stretch north by 1 / cos 47°, about 1.47.
    expect(nord / ost).toBeCloseTo(1 / Math.cos((breite * Math.PI) / 180), 2);
  });

  it("findet Stellen nach ihrem Anteil an der Länge", () => {
    // Two legs of 10 and 30, so 40 in total. A share of 0.125 is 5 along the first leg, 0.5 is 10
    // past the corner, and 7 is held at the end.
    const zug = Float32Array.from([0, 0, 10, 0, 10, 30]);
    expect(stelleAuf(zug, 0.125)).toEqual({ x: 5, y: 0 });
    expect(stelleAuf(zug, 0.5)).toEqual({ x: 10, y: 10 });
    expect(stelleAuf(zug, 7)).toEqual({ x: 10, y: 30 });
    // Pairs are given as longitude, latitude; x counts from 2 degrees east.
    expect(projiziere([[2, 56]])[0]).toBe(0);
  });
});

describe("Namen", () => {
  const schild = (schluessel: string, x: number, y: number): Namensschild => ({
    schluessel,
    x,
    y,
    abstand: 6,
    breite: 60,
    hoehe: 16,
  });

  it("decken einander nie zu, und die wichtigsten stehen zuerst", () => {
    // Nine columns 22 pixels apart and rows 9 apart, with names of 60 by 16: neighbours collide,
    // so some names have to be dropped.
    const schilder = Array.from({ length: 80 }, (_, i) =>
      schild(`o${i}`, 100 + (i % 9) * 22, 100 + Math.floor(i / 9) * 9),
    );
    const plaetze = verteileNamen(schilder, new Belegung(400, 300), new Map());
    expect(plaetze[0].schild.schluessel).toBe("o0");
    expect(plaetze.length).toBeGreaterThan(5);
    expect(plaetze.length).toBeLessThan(80);
    for (const [i, a] of plaetze.entries()) {
      for (const b of plaetze.slice(i + 1)) {
        // Two boxes are clear of each other once they are a full width or a full height apart.
        expect(Math.abs(a.x - b.x) >= 60 || Math.abs(a.y - b.y) >= 16).toBe(true);
      }
    }
  });

  it("bleiben beim Weiterschieben, wo sie waren, auch wenn ein wichtigerer dazukommt", () => {
    const [a, b] = [schild("a", 100, 100), schild("b", 150, 100)];
    const erst = verteileNamen([a], new Belegung(400, 300), new Map());
    // With the points 50 pixels apart, the 60 wide names compete. b now comes first, yet a keeps
    // its position because its earlier place is passed along.
    const dann = verteileNamen([b, a], new Belegung(400, 300), new Map([["a", erst[0].platz]]));
    expect(dann.find(({ schild: s }) => s === a)).toMatchObject({ x: erst[0].x, y: erst[0].y });
  });

  it("rücken vom Rand des Fensters weg, statt abgeschnitten dazustehen", () => {
    // Covers x from 100 to 300 and y from 50 to 200.
    const fenster = { links: 100, oben: 50, breite: 200, hoehe: 150 };
    const setze = (x: number, y: number, unbedingt = false) => {
      const [platz] = verteileNamen(
        [schild("a", x, y)],
        new Belegung(400, 300),
        new Map([["a", 0]]),
        unbedingt,
        fenster,
      );
      return platz && [platz.x, platz.x + platz.schild.breite];
    };
    // Right of the point: 110 + 6 = 116, and 60 wide.
    expect(setze(110, 100)).toEqual([116, 176]);
    // To the right the name would end at 356, beyond 300, so it flips to 290 - 6 - 60 = 224
    // despite the remembered place.
    expect(setze(290, 100)).toEqual([224, 284]);
    // The point itself lies left of the window. The name goes fully outside, from 24 to 84,
    // instead of being cut by the edge at 100.
    expect(setze(90, 100, true)).toEqual([24, 84]);
    // Über und unter dem Fenster darf er stehen, wo er will.
    expect(setze(90, 20)).toEqual([96, 156]);
  });

  it("weichen den Tasten über der Karte aus", () => {
    // Counted from the corner of the window, so the buttons cover x from 240 to 286 and y from 60
    // to 202.
    const tasten = { links: 140, oben: 10, breite: 46, hoehe: 142 };
    const fenster = { links: 100, oben: 50, breite: 200, hoehe: 180, verdeckt: [tasten] };
    const setze = (y: number, belegung = new Belegung(400, 300)) =>
      verteileNamen([schild("a", 220, y)], belegung, new Map(), true, fenster)[0].x;
    // At y = 100 a name on the right would span 226 to 286 and lie under the buttons, so it moves
    // left to 154. At y = 220 its upper edge is at 212, below them, and it may stay right.
    expect([setze(100), setze(220)]).toEqual([154, 226]);
    // Auch wenn sonst nirgends Platz ist.
    const voll = new Belegung(400, 300);
    voll.belege(0, 0, 400, 300);
    expect(setze(100, voll)).toBe(154);
  });

  it("lassen sich antippen, wo sie stehen", () => {
    const namen = verteileNamen([schild("a", 100, 100), schild("b", 100, 150)], new Belegung(400, 300), new Map());
    for (const { schild: s, x, y } of namen) {
      // x is the left edge of a name but y its vertical middle, hence the half height.
      expect(nameUnter(namen, x + s.breite - 1, y + s.hoehe / 2 - 1)).toBe(s.schluessel);
      expect(nameUnter(namen, x + s.breite + 1, y)).toBeUndefined();
    }
  });

  it("stehen unbedingt da, wenn sie müssen", () => {
    const voll = new Belegung(400, 300);
    voll.belege(0, 0, 400, 300);
    // With everything occupied, an ordinary name is dropped, while the fourth argument forces it
    // in.
    expect(verteileNamen([schild("a", 100, 100)], voll, new Map())).toEqual([]);
    expect(verteileNamen([schild("a", 100, 100)], voll, new Map(), true)).toHaveLength(1);
  });
});

it("findet die kürzesten Wege zwischen benachbarten großen Bahnhöfen", () => {
  // 0 und 3 sind groß; über 1 und 2 ist es kürzer als über 4. 5 ist ein Stumpf.
  const kanten = [
    { a: 0, b: 1, laenge: 5 },
    { a: 1, b: 2, laenge: 5 },
    { a: 3, b: 2, laenge: 5 },
    { a: 0, b: 4, laenge: 9 },
    { a: 4, b: 3, laenge: 9 },
    { a: 2, b: 5, laenge: 1 },
  ];
  // One mark per edge, in input order. 5 + 5 + 5 = 15 beats 9 + 9 = 18. The third edge is listed
  // from 3 to 2, so edges must be usable in both directions.
  expect([...findeFernbahnen(6, kanten, [0, 3])]).toEqual([1, 1, 1, 0, 0, 0]);
});

describe("Wissen", () => {
  const ort = (schluessel: string) => ({ schluessel, name: schluessel, x: 0, y: 0, rang: 2, gewicht: 2 });
  const gleis = (paar: string, variante?: string) => ({
    zug: new Float32Array(4),
    rahmen: BLATT,
    paar,
    stufe: 2,
    fern: false,
    variante,
  });
  const netz = {
    gleise: [gleis("a|b"), gleis("b|c"), gleis("c|d", "tunnel")],
    orte: ["a", "b", "c", "d"].map(ort),
    jePaar: new Map(),
    ortNach: new Map(),
    rahmen: BLATT,
  };
  // Each place stands for one state: a is visited, b is reported through gesellschaft, c is merely
  // known and d appears nowhere.
  const quelle = {
    freischaltungen: [] as string[],
    bekannt: new Set(["a", "b", "c"]),
    befahren: new Set(["a|b"]),
    besucht: new Set(["a"]),
    gesellschaft: new Map([["b", "Anna"]]),
  };

  it("unterscheidet besuchte, gemeldete, benannte und unbekannte Orte", () => {
    // a and b are in bekannt as well, so the stronger state has to win.
    expect([...baueKartenwissen(netz, quelle).orte]).toEqual([BESUCHT, GEMELDET, BENANNT, UNBEKANNT]);
  });

  it("zeigt Neubauten erst, wenn sie offen sind, und merkt es an der Marke", () => {
    const offen = { ...quelle, freischaltungen: ["tunnel"] };
    // 1 is travelled, 0 is not, and 2 is a closed new line, which zeichneGleise leaves out.
    expect([...baueKartenwissen(netz, quelle).gleise]).toEqual([1, 0, 2]);
    // Once open, c|d counts as 1 although it is missing from befahren.
    expect([...baueKartenwissen(netz, offen).gleise]).toEqual([1, 0, 1]);
    expect(wissensmarke(offen)).not.toBe(wissensmarke(quelle));
    // An unlock that does not concern the tracks must leave the mark unchanged.
    expect(wissensmarke({ ...quelle, freischaltungen: ["repariert:x"] })).toBe(wissensmarke(quelle));
  });
});

it("sucht ohne Akzente und stellt Namensanfänge nach vorn", () => {
  const orte = ["Bad Säckingen", "Murg (Baden)", "Säckingen", "Genève", "Zürich HB"].map((name) => ({ name }));
  const namen = (text: string) => sucheOrte(orte, text, 9).map(({ name }) => name);
  // The better match comes first although it stands later in the list.
  expect(namen("sack")).toEqual(["Säckingen", "Bad Säckingen"]);
  expect(namen("GENEVE")).toEqual(["Genève"]);
  // Ordinary objects inherit a property of this name, which must not turn into a hit.
  expect(namen("constructor")).toEqual([]);
  // A blank query is no filter: places come back up to the limit.
  expect(sucheOrte(orte, " ", 2)).toHaveLength(2);
});

describe("Tippen", () => {
  const zeiger = { x: 100, y: 100 };
  const ort = (weit: number) =>
    ({ ort: { schluessel: "Olten", name: "Olten", x: 0, y: 0, rang: 4, gewicht: 7 }, weit }) as Kartentreffer["ort"];
  const baustelle = { schluessel: "stelle:1", name: "Steinschlag", von: "a", nach: "b" };
  const hinweis = { stufe: "moeglich", text: "Enge Kurve" };
  const zeichen = (art: "baustelle" | "kurve" | "auftrag", weit: number) =>
    ({ art, schluessel: "x#3", x: 100 + weit, y: 100, weit, baustelle, hinweis }) as Kartentreffer["zeichen"][number];

  // Columns: title, place under the pointer, signs near it, expected meaning. The smaller distance
  // wins, except that an order sign at distance 0 still yields its place. A sign 40 pixels away
  // counts for nothing.
  it.each([
    ["der Ort allein", ort(9), [], { art: "ort", ort: "Olten" }],
    ["die nähere Baustelle", ort(9), [zeichen("baustelle", 4)], { art: "baustelle", baustelle }],
    ["der nähere Ort", ort(3), [zeichen("baustelle", 8)], { art: "ort", ort: "Olten" }],
    ["die Gefahr auf der Strecke", ort(12), [zeichen("kurve", 5)], { art: "gefahr", hinweis }],
    ["der Ort unter seinem Auftrag", ort(12), [zeichen("auftrag", 0)], { art: "ort", ort: "Olten" }],
    ["nichts", null, [zeichen("kurve", 40)], null],
  ])("meint %s", (_, naherOrt, marken, erwartet) => {
    expect(deuteTippen({ ort: naherOrt, zeichen: marken }, zeiger)).toEqual(erwartet);
  });

  it("bleibt bei der gewählten Gefahr, wenn der Zug an einer anderen vorbei ist", () => {
    const gefahr = (anteil: number, km: number): Streckenhinweis => ({
      stufe: "hindernis",
      text: `in ${km} km`,
      karte: { von: "Göschenen", nach: "Airolo", anteil, art: "langsam" },
      nurKarte: true,
    });
    const gewaehlt = gefahr(0.7, 20);
    // null stands for no list at all, and the choice is kept as it is.
    expect(findeGefahr(gewaehlt, null)).toBe(gewaehlt);
    // Recognised by its position on the line, not its text, so the fresh entry with the shorter
    // distance replaces the old one.
    expect(findeGefahr(gewaehlt, [gefahr(0.2, 3), gefahr(0.7, 12)])?.text).toBe("in 12 km");
    // Another danger on the same line must not slip in for the chosen one.
    expect(findeGefahr(gewaehlt, [gefahr(0.9, 5)])).toBeUndefined();
  });
});
