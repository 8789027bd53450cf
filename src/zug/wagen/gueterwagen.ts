// Güterwagenarten und Laderegeln: was in einen Wagen passt, was sich verträgt und wo die Stücke liegen.
import { istSatz } from "../grund/rohwerte.ts";
import { type Gebinde, gebindeVon, mengeKg, type Stueckgebinde } from "../waren/waren.ts";
import type { Gueterwagen } from "./zugreihe.ts";

interface Gueterwagenart {
  name: string;
  leerKg: number;
  tragkraftKg: number;
  /** m; `h` ist die Höhe der Bordwand oder der Decke */
  laderaum: { l: number; b: number; h: number };
  /** Lademaß, bis zu dem hohe Ladung steigen darf (m) */
  lademassM?: number;
  /** so weit dürfen lange Stücke je Ende hinausragen (m) */
  ueberstandM?: number;
  kesselM3?: number;
  preisEuro: number;
}

export const WAGENARTEN: Readonly<Record<string, Gueterwagenart>> = {
  offen: {
    name: "Offener Wagen",
    leerKg: 5200,
    tragkraftKg: 10000,
    laderaum: { l: 5.8, b: 2.7, h: 1.05 },
    lademassM: 2.6,
    preisEuro: 4000,
  },
  flach: {
    name: "Rungenwagen",
    leerKg: 4800,
    tragkraftKg: 10000,
    laderaum: { l: 5.8, b: 2.7, h: 1.6 },
    lademassM: 2.6,
    ueberstandM: 1.1,
    preisEuro: 3600,
  },
  gedeckt: {
    name: "Gedeckter Wagen",
    leerKg: 5900,
    tragkraftKg: 10000,
    laderaum: { l: 5.8, b: 2.5, h: 1.8 },
    preisEuro: 4800,
  },
  vieh: {
    name: "Viehwagen",
    leerKg: 5600,
    tragkraftKg: 8000,
    laderaum: { l: 5.8, b: 2.5, h: 2 },
    preisEuro: 5200,
  },
  fass: {
    name: "Fasswagen",
    leerKg: 5400,
    tragkraftKg: 9000,
    laderaum: { l: 5.8, b: 2.7, h: 1.6 },
    preisEuro: 6500,
  },
  kessel: {
    name: "Kesselwagen",
    leerKg: 7000,
    tragkraftKg: 10000,
    laderaum: { l: 5.8, b: 2.2, h: 2.2 },
    kesselM3: 12.5,
    preisEuro: 7500,
  },
};

/** Querschnitt des gedeckten Wagens, in dem Kisten gestapelt werden. */
export const KISTENWAGEN_RAUM = { breiteM: WAGENARTEN.gedeckt.laderaum.b, hoeheM: WAGENARTEN.gedeckt.laderaum.h };

export const BREMSERHAUS = { preisAufschlag: 0.25, mehrLaengeM: 1.1, mehrKg: 800, radstandM: 3.8 };

const LEBENSMITTEL_UND_TIERE: ReadonlySet<string> = new Set(
  (
    "Weizen Roggen Gerste Hafer Mais Malz Hülsenfrüchte Futtermittel Mehl Reis Zucker Salz Kaffee Kakaobohnen Marroni " +
    "Nüsse Gewürze Zichorie Trockenobst Ölsaaten Käse Eier Butter Margarine Fleischwaren Feingebäck Süßwaren Teigwaren " +
    "Hefe Hering Seefisch Fisch Stockfisch Obst Gemüse Frühgemüse Tafeltrauben Spargel Zitrusfrüchte Konserven " +
    "Kondensmilch Suppenwürze Schokolade Tee Mineralwasser Schaumwein Hopfen Wild Eis Milch Wein Bier Most Branntwein " +
    "Kirsch Olivenöl Pflanzenöl Melasse Vieh Pferde Schweine Schafe Geflügel"
  ).split(" "),
);

const CHEMIKALIEN: ReadonlySet<string> = new Set(
  "Dünger Chilesalpeter Karbid Anilin Farben Soda Schwefel Graphit Häute Schwefelsäure Quecksilber Harz Spiritus".split(
    " ",
  ),
);

/** Wie viele Stücke längs einer Ladelänge stehen, in Säulen quer und hoch gestapelt. */
interface Saeulenplan {
  n: number;
  jeSaeule: number;
  saeuleM: number;
}

/** [x, y, z, Länge, Breite, Höhe, gedreht]: x ab Wagenmitte, y ab Längsachse, z Unterkante über dem Boden. */
type Stueckplatz = [x: number, y: number, z: number, l: number, b: number, h: number, gedreht: 0 | 1];

interface Fassungswunsch {
  bremserhaus?: boolean;
  /** nur dieser Teil der Ladelänge */
  laengeM?: number;
  /** nur dieser Teil der Tragkraft */
  tragKg?: number;
}

// Maße wie 5,8 m ÷ 0,29 m treffen die ganze Zahl nicht genau.
const SPIEL = 1e-9;
const ganzAb = (x: number): number => Math.floor(x + SPIEL);
const ganzAuf = (x: number): number => Math.ceil(x - SPIEL);

function wagenart(art: string): Gueterwagenart | undefined {
  return Object.hasOwn(WAGENARTEN, art) ? WAGENARTEN[art] : undefined;
}

export function wagenPreisEuro(art: string, bremserhaus = false): number {
  const preis = WAGENARTEN[art].preisEuro * (bremserhaus ? 1 + BREMSERHAUS.preisAufschlag : 1);
  return Math.round(preis / 100) * 100;
}

export function wagenLeerKg(art: string, bremserhaus = false): number {
  return WAGENARTEN[art].leerKg + (bremserhaus ? BREMSERHAUS.mehrKg : 0);
}

type Ausrichtung = readonly [laengs: number, quer: number, hoch: number];

/** Erlaubte Lagen eines Stücks; die Reihenfolge entscheidet bei Gleichstand. */
function ausrichtungen({ l, b, h, stehend, liegend }: Stueckgebinde): Ausrichtung[] {
  if (stehend || liegend) {
    return [
      [l, b, h],
      [b, l, h],
    ];
  }
  return [
    [l, b, h],
    [l, h, b],
    [b, l, h],
    [b, h, l],
    [h, l, b],
    [h, b, l],
  ];
}

interface Stapelung {
  masse: Ausrichtung;
  nebeneinander: number;
  jeSaeule: number;
  n: number;
}

function besteStapelung(g: Stueckgebinde, art: Gueterwagenart, laengeM: number, bremserhaus: boolean) {
  // Das Bremserhaus steht an einem Ende im Weg.
  const ueberstandM = (art.ueberstandM ?? 0) * (bremserhaus ? 1 : 2);
  const hoeheM = g.hoch ? (art.lademassM ?? art.laderaum.h) : art.laderaum.h;
  let beste: Stapelung | null = null;
  for (const masse of ausrichtungen(g)) {
    const [laengs, quer, hoch] = masse;
    const nebeneinander = ganzAb(art.laderaum.b / quer);
    const jeSaeule = nebeneinander * Math.min(ganzAb(hoeheM / hoch), g.lagen ?? Number.POSITIVE_INFINITY);
    if (jeSaeule <= 0) continue;
    let saeulen = 0;
    if (laengs <= laengeM + SPIEL) saeulen = ganzAb(laengeM / laengs);
    else if (laengs <= laengeM + ueberstandM + SPIEL) saeulen = 1;
    const n = saeulen * jeSaeule;
    if (!beste || n > beste.n) beste = { masse, nebeneinander, jeSaeule, n };
  }
  return beste;
}

function saeulenPlan(gebinde: Stueckgebinde, art: Gueterwagenart, laengeM: number, bremserhaus: boolean): Saeulenplan {
  const beste = besteStapelung(gebinde, art, laengeM, bremserhaus);
  if (!beste) return { n: 0, jeSaeule: 1, saeuleM: laengeM };
  return { n: beste.n, jeSaeule: beste.jeSaeule, saeuleM: Math.min(beste.masse[0], laengeM) };
}

/** Verpackung und Wagenart, wenn die Ware in diese Art gehört. */
function passendes(gut: string, artName: string): { gebinde: Gebinde; art: Gueterwagenart } | null {
  const gebinde = gebindeVon(gut);
  const art = wagenart(artName);
  return gebinde && art && gebinde.wagen === artName ? { gebinde, art } : null;
}

/** Einheiten der Ware, die ein leerer Wagen (oder der genannte Teil davon) fasst. */
export function fassung(gut: string, art: string, wunsch: Fassungswunsch = {}): number {
  const passt = passendes(gut, art);
  if (!passt) return 0;
  const { gebinde, art: wagen } = passt;
  const { l, b, h } = wagen.laderaum;
  const laengeM = wunsch.laengeM ?? l;
  const tragKg = wunsch.tragKg ?? wagen.tragkraftKg;
  // Ohne freie Länge trägt auch der Überstand nichts.
  if (laengeM <= SPIEL || tragKg <= 0) return 0;
  if (gebinde.lose) {
    const raumM3 = wagen.kesselM3 === undefined ? laengeM * b * h : (wagen.kesselM3 * laengeM) / l;
    return ganzAb(Math.min(tragKg, raumM3 * gebinde.dichte * 1000));
  }
  const { n } = saeulenPlan(gebinde, wagen, laengeM, wunsch.bremserhaus ?? false);
  return Math.min(n, ganzAb(tragKg / gebinde.kg));
}

/** Ladelänge, die so viele Einheiten belegen: ganze Säulen, bei Schüttgut der ganze Wagen. */
export function belegteLaengeM(gut: string, art: string, menge: number, bremserhaus = false): number {
  const gebinde = gebindeVon(gut);
  const wagen = wagenart(art);
  if (!gebinde || !wagen || !(menge > 0)) return 0;
  const { l } = wagen.laderaum;
  if (gebinde.lose) return l;
  const plan = saeulenPlan(gebinde, wagen, l, bremserhaus);
  return Math.min(l, ganzAuf(menge / plan.jeSaeule) * plan.saeuleM);
}

/** Plätze der Stücke im Wagen, Säule um Säule von einem Ende her; die Tragkraft bleibt außer Acht. */
export function stueckLagen(
  gut: string,
  art: string,
  anzahl: number,
  { bremserhaus = false, vonHinten = false }: { bremserhaus?: boolean; vonHinten?: boolean } = {},
): Stueckplatz[] {
  const gebinde = gebindeVon(gut);
  const wagen = wagenart(art);
  if (!gebinde || !wagen || gebinde.lose || !(anzahl > 0)) return [];
  const L = wagen.laderaum.l;
  const beste = besteStapelung(gebinde, wagen, L, bremserhaus);
  if (!beste) return [];
  const { masse, nebeneinander, jeSaeule, n } = beste;
  const [laengs, quer, hoch] = masse;
  const ragtHinaus = laengs > L + SPIEL;
  const gedreht = laengs !== gebinde.l && laengs === gebinde.b ? 1 : 0;
  const plaetze: Stueckplatz[] = [];
  for (let i = 0; i < Math.min(ganzAb(anzahl), n); i++) {
    const inSaeule = i % jeSaeule;
    const abMitte = L / 2 - (Math.floor(i / jeSaeule) + 0.5) * laengs;
    const x = ragtHinaus ? 0 : vonHinten ? -abMitte : abMitte;
    const y = ((inSaeule % nebeneinander) - (nebeneinander - 1) / 2) * quer;
    const z = Math.floor(inSaeule / nebeneinander) * hoch;
    plaetze.push([x, y, z, laengs, quer, hoch, gedreht]);
  }
  return plaetze;
}

/** Ob zwei Waren im selben Wagen fahren dürfen. */
export function passenZusammen(gut: string, anderes: string): boolean {
  if (gut === anderes) return true;
  const a = gebindeVon(gut);
  const b = gebindeVon(anderes);
  if (!a || !b || a.wagen !== b.wagen || a.lose || b.lose) return false;
  if (gut === "Sprengstoff" || anderes === "Sprengstoff") return false;
  const giftBeiSpeise = (speise: string, gift: string) => LEBENSMITTEL_UND_TIERE.has(speise) && CHEMIKALIEN.has(gift);
  return !giftBeiSpeise(gut, anderes) && !giftBeiSpeise(anderes, gut);
}

/** Einheiten der Ware, die der Wagen jetzt noch aufnimmt. */
export function restFassung(wagen: Gueterwagen, gut: string): number {
  const { art, bremserhaus } = wagen;
  const passt = passendes(gut, art);
  if (!passt) return 0;
  const schon = wagen.ladung.find((p) => p.gut === gut)?.menge ?? 0;
  const andere = wagen.ladung.filter((p) => p.gut !== gut && p.menge > 0);
  if (andere.length === 0) return Math.max(0, fassung(gut, art, { bremserhaus }) - schon);
  const [anderes] = andere;
  if (andere.length > 1 || !passenZusammen(anderes.gut, gut)) return 0;
  const laengeM = passt.art.laderaum.l - belegteLaengeM(anderes.gut, art, anderes.menge, bremserhaus);
  const tragKg = passt.art.tragkraftKg - mengeKg(anderes.gut, anderes.menge);
  return Math.max(0, fassung(gut, art, { bremserhaus, laengeM, tragKg }) - schon);
}

/**
 * Verteilt Ware auf die Wagen: erst wo sie schon liegt, dann in leere, dann dazu.
 * Gibt die untergebrachten Einheiten zurück; Geld, Vorräte und `zugLadung` führt der Aufrufer.
 */
export function ladeInWagen(wagen: readonly Gueterwagen[], gut: string, menge: number): number {
  const ganze = Math.floor(menge);
  let rest = ganze;
  const mitGut = wagen.filter((w) => w.ladung.some((p) => p.gut === gut));
  const leere = wagen.filter((w) => !mitGut.includes(w) && w.ladung.every((p) => p.menge <= 0));
  const uebrige = wagen.filter((w) => !mitGut.includes(w) && !leere.includes(w));
  for (const w of [...mitGut, ...leere, ...uebrige]) {
    if (rest <= 0) break;
    const nimmt = Math.min(rest, restFassung(w, gut));
    if (nimmt <= 0) continue;
    const posten = w.ladung.find((p) => p.gut === gut);
    if (posten) posten.menge += nimmt;
    else w.ladung = [...w.ladung.filter((p) => p.menge > 0), { gut, menge: nimmt }];
    rest -= nimmt;
  }
  return ganze - rest;
}

/** Güterwagen aus dem Spielstand; null, wenn er nicht zu lesen ist. */
export function leseGueterwagen(roh: unknown): Gueterwagen | null {
  if (!istSatz(roh)) return null;
  const { nr, art, bremserhaus, ladung } = roh;
  if (typeof art !== "string" || !wagenart(art) || typeof nr !== "number" || !Number.isFinite(nr)) return null;
  const posten: Gueterwagen["ladung"] = [];
  for (const p of Array.isArray(ladung) ? ladung : []) {
    if (posten.length === 2) break;
    if (!istSatz(p) || typeof p.gut !== "string" || typeof p.menge !== "number") continue;
    if (p.menge > 0 && gebindeVon(p.gut)?.wagen === art) posten.push({ gut: p.gut, menge: p.menge });
  }
  return { nr, art, bremserhaus: bremserhaus === true, ladung: posten };
}
