// Schadstellen und Schneewehen: von jeder Art dort, wo sie vorkommt, jede mit eigenem Namen.

import type { Bauwerk, Hindernis, Hindernisart, Landschaftsband } from "../../../src/zug/daten/netzdaten";
import { klasseVon } from "../../../src/zug/netz/linienklassen";
import { abstandM, wuerfel } from "../erdmass";
import tafel from "../tafeln/hindernisse.json";
import { spanneUm } from "./gelaende";
import type { Netz, Netzort, Netzstrecke } from "./netzbild";
import { anderesEnde } from "./netzbild";

interface Tafelstelle extends Hindernis {
  von: string;
  nach: string;
}
const TAFEL = tafel as unknown as Tafelstelle[];

/** Neue Stellen halten Abstand, damit keine Gegend nur aus Baustellen besteht. */
const ABSTAND_M = 26000;
const GESPERRTE = 12;
/** Rund um die Startorte bleibt jede Linie befahrbar. */
const FREI_UM_START_M = 45000;
const STARTORTE = ["Basel SBB", "Zürich HB", "Bern", "Konstanz", "Mannheim", "Cöln", "Bochum", "Münster", "Osnabrück"];

interface Schadensart {
  art: Hindernisart;
  kmh: number;
  lang: readonly [number, number];
  name: (ort: string, fluss: string) => string;
}
const ARTEN: Readonly<Record<string, Schadensart>> = {
  baustelle: { art: "baustelle", kmh: 35, lang: [120, 420], name: (o) => `Gleiserneuerung ${o}` },
  brueckenbau: { art: "baustelle", kmh: 25, lang: [20, 60], name: (o) => `Brückenbau bei ${o}` },
  bruecke: { art: "bruecke", kmh: 30, lang: [20, 60], name: (o) => `Schwache Brücke bei ${o}` },
  unterspuelt: {
    art: "unterspuelt",
    kmh: 25,
    lang: [50, 130],
    name: (o, f) => `${f || "Hochwasser"} unterspült das Gleis bei ${o}`,
  },
  ufer: { art: "ufer", kmh: 25, lang: [60, 160], name: (o) => `Uferabbruch bei ${o}` },
  rutschung: { art: "rutschung", kmh: 20, lang: [50, 150], name: (o) => `Rutschung bei ${o}` },
  felssturz: { art: "felssturz", kmh: 15, lang: [30, 90], name: (o) => `Felssturz bei ${o}` },
  steinschlag: { art: "steinschlag", kmh: 30, lang: [80, 260], name: (o) => `Steinschlag bei ${o}` },
  murgang: { art: "murgang", kmh: 15, lang: [40, 120], name: (o) => `Murgang bei ${o}` },
  geschiebe: { art: "geschiebe", kmh: 25, lang: [30, 90], name: (o) => `Geschiebe bei ${o}` },
  lawine: { art: "lawine", kmh: 15, lang: [60, 180], name: (o) => `Lawine bei ${o}` },
};

function moeglich(relief: number, hoehe: number, amWasser: boolean, hatBruecke: boolean): string[] {
  const liste = ["baustelle"];
  if (hatBruecke) liste.push("brueckenbau", "bruecke", "unterspuelt", "unterspuelt");
  if (amWasser) liste.push("unterspuelt", "unterspuelt", "ufer");
  if (relief > 180) liste.push("rutschung", "rutschung");
  if (relief > 420) liste.push("felssturz", "steinschlag", "steinschlag", "geschiebe");
  if (relief > 800) liste.push("murgang", "felssturz");
  if (relief > 800 && hoehe > 850) liste.push("lawine", "lawine");
  return liste;
}

/** Ob man ohne diesen Abschnitt noch mit kleinem Umweg ans andere Ende kommt. */
function umfahrbar(s: Netzstrecke): boolean {
  const grenze = s.laenge_m + 90000;
  const weit = new Map<Netzort, number>([[s.von, 0]]);
  const offen: Netzort[] = [s.von];
  while (offen.length) {
    const ort = offen.shift()!;
    for (const t of ort.strecken) {
      if (t === s || t.variante) continue;
      const ziel = anderesEnde(t, ort);
      const m = weit.get(ort)! + t.laenge_m;
      if (m > grenze || m >= (weit.get(ziel) ?? Infinity)) continue;
      if (ziel === s.nach) return true;
      weit.set(ziel, m);
      offen.push(ziel);
    }
  }
  return false;
}

export interface Abschnittsbild {
  s: Netzstrecke;
  landschaft: readonly Landschaftsband[];
  bauwerke: readonly Bauwerk[];
}

export function hindernisse(netz: Netz, bilder: readonly Abschnittsbild[]): Map<Netzstrecke, Hindernis[]> {
  const erg = new Map<Netzstrecke, Hindernis[]>();
  const lege = (s: Netzstrecke, h: Hindernis) => {
    const liste = erg.get(s);
    if (liste) liste.push(h);
    else erg.set(s, [h]);
  };
  for (const { von, nach, ...h } of TAFEL) {
    const s = netz.strecken.find(
      (t) => !t.variante && ((t.von.key === von && t.nach.key === nach) || (t.von.key === nach && t.nach.key === von)),
    );
    if (!s) throw new Error(`Hindernis ohne Abschnitt: ${von} – ${nach}`);
    const rueck = s.von.key !== von;
    lege(s, rueck ? { ...h, von_m: s.laenge_m - h.bis_m, bis_m: s.laenge_m - h.von_m } : h);
  }
  legeSchaeden(netz, bilder, lege, erg);
  for (const bild of bilder) for (const h of wehen(bild)) lege(bild.s, h);
  for (const liste of erg.values()) liste.sort((a, b) => a.von_m - b.von_m);
  return erg;
}

function legeSchaeden(
  netz: Netz,
  bilder: readonly Abschnittsbild[],
  lege: (s: Netzstrecke, h: Hindernis) => void,
  schon: ReadonlyMap<Netzstrecke, Hindernis[]>,
): void {
  const starts = STARTORTE.map((key) => netz.orte.get(key)!.lage);
  const belegt = [...schon.keys()].map((s) => s.von.lage);
  const namen = new Set<string>();
  const reihe = bilder
    .filter(({ s }) => !s.variante && s.laenge_m > 1800)
    .map((bild) => ({ bild, los: wuerfel(`${bild.s.schluessel} Los`)() }))
    .sort((a, b) => a.los - b.los);
  let gesperrt = 0;
  for (const { bild } of reihe) {
    const { s, landschaft, bauwerke } = bild;
    const mitte = s.verlauf[Math.floor(s.verlauf.length / 2)]!;
    if (belegt.some((p) => abstandM(p, mitte) < ABSTAND_M)) continue;
    const w = wuerfel(`${s.schluessel} Schaden`);
    const { tief, hoch } = spanneUm(netz.fakten.gelaende, mitte, 4);
    const hoehe = (s.von.hoehe + s.nach.hoehe) / 2;
    const ufer = landschaft.findIndex((b) => b.art === "ufer");
    const bruecken = bauwerke.filter((b) => b.art === "bruecke");
    const wahl = moeglich(hoch - tief, hoehe, ufer >= 0, bruecken.length > 0);
    const schluessel = wahl[Math.floor(w() * wahl.length)]!;
    const a = ARTEN[schluessel]!;
    const ort = s.von.art === "abzweig" ? s.nach : s.von;
    if (ort.art === "abzweig") continue;
    const lang = Math.round((a.lang[0] + w() * (a.lang[1] - a.lang[0])) / 5) * 5;
    if (a.art === "bruecke" && wuerfel(`${s.schluessel} fest`)() < 0.4) continue;
    let von = Math.round(500 + w() * (s.laenge_m - 1000 - lang));
    if ((a.art === "unterspuelt" || a.art === "ufer") && ufer >= 0) von = (landschaft[ufer - 1]?.bis_m ?? 0) + 20;
    else if (schluessel.startsWith("bruecke") || (a.art === "unterspuelt" && bruecken.length)) {
      const b = bruecken[Math.floor(w() * bruecken.length)]!;
      von = Math.round(b.bei_m + (a.art === "unterspuelt" ? 1 : -1) * ((b.laenge_m ?? 20) / 2));
    }
    von = Math.max(0, Math.min(von, s.laenge_m - lang));
    const name = a.name(ort.name, ufer >= 0 ? (landschaft[ufer]!.fluss ?? "") : "");
    if (namen.has(name)) continue;
    namen.add(name);
    belegt.push(mitte);
    const h: Hindernis = { von_m: von, bis_m: von + lang, art: a.art, name, limit_kmh: a.kmh };
    const schwer = a.art === "rutschung" || a.art === "felssturz" || a.art === "murgang" || schluessel === "bruecke";
    if (
      schwer &&
      gesperrt < GESPERRTE &&
      klasseVon(s) !== "haupt" &&
      starts.every((p) => abstandM(p, mitte) > FREI_UM_START_M) &&
      umfahrbar(s)
    ) {
      gesperrt++;
      h.gesperrt = true;
      delete h.limit_kmh;
      if (schluessel === "bruecke") {
        h.art = "weggerissen";
        h.name = `Weggerissene Brücke bei ${ort.name}`;
      }
    }
    lege(s, h);
  }
}

const OFFEN = new Set(["feld_offen", "feld_hecken", "alm", "ried", "waldrand", "weiler"]);
/** Im Osten weht der Schnee auch im Flachland zu. */
const WINDLAND = new Set(["Ostpreußen", "Westpreußen", "Pommern"]);

function wehen({ s, landschaft }: Abschnittsbild): Hindernis[] {
  const region = s.von.region;
  const erg: Hindernis[] = [];
  if (s.variante) return erg;
  const w = wuerfel(`${s.schluessel} Wehe`);
  let beginn = 0;
  for (const band of landschaft) {
    const von = beginn;
    beginn = band.bis_m;
    const lang = band.bis_m - von;
    if (!OFFEN.has(band.art) || lang < 350) continue;
    const hoehe = Math.round(s.von.hoehe + ((s.nach.hoehe - s.von.hoehe) * (von + lang / 2)) / s.laenge_m);
    const chance = hoehe > 750 ? 0.4 : hoehe > 520 ? 0.22 : WINDLAND.has(region) ? 0.05 : 0;
    if (w() >= chance) continue;
    const m = Math.round(Math.min(lang - 60, 90 + w() * 480));
    const start = Math.round(von + 30 + w() * (lang - m - 60));
    erg.push({
      von_m: Math.max(0, start),
      bis_m: Math.min(s.laenge_m, start + m),
      art: "schneeverwehung",
      name: "Schneeverwehung",
      limit_kmh: 20,
      lage: Math.round((band.art === "waldrand" ? 0.45 : 0.6 + w() * 0.4) * 100) / 100,
      kraft: Math.round((0.15 + w() * 0.8) * 100) / 100,
      hoehe_m: hoehe,
    });
  }
  return erg;
}
