// Höhen der Orte und Neigungen der Abschnitte, wie ein Ingenieur der Zeit gebaut hätte: waagrecht am Bahnsteig,
// dazwischen wenige lange Neigungen, nie steiler, als die Art der Bahn erlaubte.
import type { Steigung } from "../../../src/zug/daten/netzdaten";
import { abstandM, teile } from "../erdmass";
import type { See } from "../fakten";
import bekannteHoehen from "../tafeln/hoehen.json";
import rampen from "../tafeln/rampen.json";
import scheitelpunkte from "../tafeln/scheitel.json";
import seespiegel from "../tafeln/seespiegel.json";
import { hoeheAn, spanneUm } from "./gelaende";
import type { Netz, Netzort, Netzstrecke } from "./netzbild";
import { deckelAmFluss } from "./talhoehen";

const HOEHEN: Record<string, number> = bekannteHoehen;
const RAMPEN: Record<string, number> = rampen;
const SCHEITEL = scheitelpunkte as unknown as Record<string, [number, number][]>;
const SPIEGEL: Record<string, number> = seespiegel;

const AUSGLEICH_M = 1200;

/** Größte übliche Neigung in Promille: aus der Tafel der Bergstrecken, sonst nach dem Land, durch das die Linie führt. */
export function grenzneigung(netz: Netz, s: Netzstrecke): number {
  const bekannt = RAMPEN[s.linie];
  if (bekannt) return bekannt;
  const mitte = s.verlauf[Math.floor(s.verlauf.length / 2)]!;
  const { tief, hoch } = spanneUm(netz.fakten.gelaende, mitte, 4);
  const nebenbahn = s.eroeffnet >= 1880 ? 1.25 : 1;
  return Math.min(25, Math.max(5, (4 + (hoch - tief) / 18) * nebenbahn));
}

/** Bahnhöfe am Ufer liegen wenige Meter über dem Spiegel; das grobe Gitter kennt dort nur den Berg dahinter. */
function deckelAmSee(ort: Netzort, seen: readonly See[]): number {
  let deckel = Infinity;
  for (const see of seen) {
    const spiegel = SPIEGEL[see.name];
    if (spiegel === undefined) continue;
    let nah = Infinity;
    for (const punkt of see.ring) nah = Math.min(nah, abstandM(ort.lage, punkt));
    if (nah < 2500) deckel = Math.min(deckel, spiegel + 5 + nah * 0.03);
  }
  return deckel;
}

/** Das geglättete Gitter hebt Täler an: So viel liegt ein Bahnhof wohl tiefer, als es sagt. */
function zuHoch(netz: Netz, ort: Netzort): number {
  const { tief, hoch } = spanneUm(netz.fakten.gelaende, ort.lage, 4);
  const relief = hoch - tief;
  const sicher = Math.min(1, Math.max(0, (relief - 60) / 60));
  return sicher * Math.min(0.55 * Math.max(0, ort.hoehe - tief), 0.15 * relief);
}

export function berichtigeHoehen(netz: Netz, bekannte: Readonly<Record<string, number>> = HOEHEN): void {
  const fest = new Set<Netzort>();
  const gitter = new Map<Netzort, { hoehe: number; gewicht: number }>();
  const amFluss = deckelAmFluss(netz, bekannte);
  for (const ort of netz.orte.values()) {
    const bekannt = bekannte[ort.key];
    if (bekannt !== undefined) {
      ort.hoehe = bekannt;
      fest.add(ort);
      continue;
    }
    const deckel = Math.min(deckelAmSee(ort, netz.fakten.seen), amFluss.get(ort) ?? Infinity);
    ort.hoehe = Math.min(ort.hoehe - zuHoch(netz, ort), deckel);
    const { tief, hoch } = spanneUm(netz.fakten.gelaende, ort.lage, 4);
    const sicher = amFluss.has(ort) ? 2 : Math.min(2, Math.max(0.25, 60 / Math.max(1, hoch - tief)));
    gitter.set(ort, { hoehe: ort.hoehe, gewicht: sicher });
  }
  const frei = [...gitter];
  const regeln = netz.strecken.map((s) => ({ s, grenze: grenzneigung(netz, s) * 0.92 }));
  // Nachbarn an der Linie gleichen die Fehler des Gitters aus, je näher, desto stärker.
  for (let runde = 0; runde < 60; runde++)
    for (const [ort, { hoehe, gewicht }] of frei) {
      let summe = hoehe * gewicht;
      let zahl = gewicht;
      for (const s of ort.strecken) {
        const zug = AUSGLEICH_M / Math.max(400, s.laenge_m);
        summe += (s.von === ort ? s.nach : s.von).hoehe * zug;
        zahl += zug;
      }
      ort.hoehe = summe / zahl;
    }
  // Zu steile Stücke ziehen ihre Enden zusammen, bis alle passen; bekannte Höhen bleiben stehen.
  for (let runde = 0; runde < 600; runde++) {
    let bewegt = 0;
    for (const { s, grenze } of regeln) {
      const darf = (grenze * Math.max(100, s.laenge_m - 250)) / 1000;
      const ueber = s.nach.hoehe - s.von.hoehe;
      const zuviel = Math.abs(ueber) - darf;
      if (zuviel <= 0.3) continue;
      const festVon = fest.has(s.von);
      const festNach = fest.has(s.nach);
      if (festVon && festNach) continue;
      const schub = zuviel * Math.sign(ueber);
      const anteilVon = festVon ? 0 : festNach ? 1 : 0.5;
      s.von.hoehe += schub * anteilVon;
      s.nach.hoehe -= schub * (1 - anteilVon);
      bewegt = Math.max(bewegt, zuviel);
    }
    if (bewegt < 0.5) break;
  }
  for (const ort of netz.orte.values()) ort.hoehe = Math.round(ort.hoehe);
}

/** Neigungen über feste Höhen unterwegs: [Anteil der Länge, Meter über Meer], dazwischen gleichmäßig. */
export function neigungenUeber(
  s: Netzstrecke,
  ebenVon: number,
  ebenNach: number,
  hoehen: readonly (readonly [number, number])[],
): Steigung[] {
  const l = s.laenge_m;
  const punkte: (readonly [number, number])[] = [
    [ebenVon, s.von.hoehe],
    ...hoehen.map(([f, h]) => [Math.round(f * l), h] as const),
    [l - ebenNach, s.nach.hoehe],
  ];
  const stuecke: Steigung[] = [{ von_m: 0, bis_m: ebenVon, promille: 0 }];
  for (let i = 1; i < punkte.length; i++) {
    const [von_m, a] = punkte[i - 1]!;
    const [bis_m, b] = punkte[i]!;
    stuecke.push({ von_m, bis_m, promille: Math.round(((b - a) / (bis_m - von_m)) * 100000) / 100 });
  }
  stuecke.push({ von_m: l - ebenNach, bis_m: l, promille: 0 });
  return stuecke;
}

/** Neigungen in Zehntel Promille; nur die letzte gleicht auf Hundertstel aus, damit die Höhen am Ende stimmen. */
export function neigungen(netz: Netz, s: Netzstrecke, ebenVon: number, ebenNach: number, tunnelM: number): Steigung[] {
  const scheitel = SCHEITEL[s.schluessel];
  if (scheitel) return neigungenUeber(s, ebenVon, ebenNach, scheitel);
  const l = s.laenge_m;
  // Auf der Rampe reicht die Waagrechte nur so weit, wie die Neigung es zulässt.
  const brauchtM = (Math.abs(s.nach.hoehe - s.von.hoehe) / grenzneigung(netz, s)) * 1000;
  const platz = Math.max(40, l - brauchtM) / 2;
  const a = Math.round(Math.min(ebenVon, l * 0.2, platz));
  const b = Math.round(Math.min(ebenNach, l * 0.2, platz));
  const innen = l - a - b;
  const unterschied = s.nach.hoehe - s.von.hoehe;
  const mittel = (unterschied / innen) * 1000;
  const grenze = Math.max(grenzneigung(netz, s), Math.abs(mittel) * 1.03);
  const anzahl = Math.max(1, Math.min(12, Math.round(innen / 1100)));
  const punkte = teile(s.verlauf, anzahl);
  const boden = punkte.map((p) => hoeheAn(netz.fakten.gelaende, p));
  const { tief, hoch } = spanneUm(netz.fakten.gelaende, punkte[Math.floor(anzahl / 2)]!, 4);
  // In engen Tälern sagt das grobe Gitter wenig über die Linie: dort bleibt sie nahe an der gleichmäßigen Rampe.
  const imBerg = tunnelM > s.laenge_m * 0.25;
  const folgt = imBerg ? 0 : Math.max(0.08, Math.min(0.7, 60 / Math.max(1, hoch - tief)));
  const ziel = boden.map((h, i) => {
    const f = i / anzahl;
    const gerade = s.von.hoehe + unterschied * f;
    const grund = boden[0]! + (boden[anzahl]! - boden[0]!) * f;
    return gerade + (h - grund) * folgt;
  });
  const schritt = innen / anzahl;
  const darf = (grenze * schritt) / 1000;
  for (let runde = 0; runde < 200; runde++) {
    let ruhig = true;
    for (let i = 1; i <= anzahl; i++) {
      const zuviel = Math.abs(ziel[i]! - ziel[i - 1]!) - darf;
      if (zuviel <= 0.01) continue;
      ruhig = false;
      const schub = zuviel * Math.sign(ziel[i]! - ziel[i - 1]!);
      const vorn = i === 1 ? 0 : i === anzahl ? 1 : 0.5;
      ziel[i - 1]! += schub * vorn;
      ziel[i]! -= schub * (1 - vorn);
    }
    if (ruhig) break;
  }
  const stuecke: Steigung[] = [];
  if (a > 0) stuecke.push({ von_m: 0, bis_m: a, promille: 0 });
  let h = s.von.hoehe;
  for (let i = 1; i <= anzahl; i++) {
    const von = a + Math.round(schritt * (i - 1));
    const bis = i === anzahl ? l - b : a + Math.round(schritt * i);
    const soll = i === anzahl ? s.nach.hoehe : ziel[i]!;
    const genau = ((soll - h) / (bis - von)) * 1000;
    let promille = i === anzahl ? Math.round(genau * 100) / 100 : Math.round(genau * 10) / 10;
    if (i < anzahl && Math.abs(promille) < 0.5) promille = 0;
    h += ((bis - von) * promille) / 1000;
    const davor = stuecke[stuecke.length - 1];
    if (davor && davor.promille === promille) davor.bis_m = bis;
    else stuecke.push({ von_m: von, bis_m: bis, promille });
  }
  if (b > 0) stuecke.push({ von_m: l - b, bis_m: l, promille: 0 });
  return stuecke;
}
