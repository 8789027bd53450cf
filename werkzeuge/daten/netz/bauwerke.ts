// Brücken, Tunnel und Übergänge: die berühmten aus der Tafel, die übrigen, wo Flüsse und Wege die Linie kreuzen.
import type { Bauwerk, Lagepunkt } from "../../../src/zug/daten/netzdaten";
import { abstandM, teile, wuerfel } from "../erdmass";
import bekannte from "../tafeln/bauwerke.json";
import breiten from "../tafeln/flussbreiten.json";
import type { Netzort, Netzstrecke } from "./netzbild";
import type { Umgebung } from "./umgebung";

/** Ein berühmtes Bauwerk: entweder zwischen zwei Nachbarorten (Anteil vom ersten aus) oder an seiner Lage auf der Karte. */
interface Bekannt extends Omit<Bauwerk, "bei_m"> {
  name: string;
  laenge_m: number;
  zwischen?: [string, string];
  anteil?: number;
  karte?: Lagepunkt;
}
const BEKANNTE = bekannte as unknown as Bekannt[];
const BREITEN: Record<string, number> = breiten;

export interface Zuordnung {
  werk: Bekannt;
  anteil: number;
}

/** Weiter als so von jeder Linie entfernt gilt ein Eintrag der Tafel als falsch. */
const HOECHSTENS_M = 2500;

/** Ordnet die berühmten Bauwerke ihren Abschnitten zu; was nirgends liegt, nennt `verwaist`. */
export function ordneBauwerkeZu(strecken: readonly Netzstrecke[]): {
  werke: Map<Netzstrecke, Zuordnung[]>;
  verwaist: string[];
} {
  const werke = new Map<Netzstrecke, Zuordnung[]>();
  const verwaist: string[] = [];
  const lege = (s: Netzstrecke, zuordnung: Zuordnung) => {
    const liste = werke.get(s);
    if (liste) liste.push(zuordnung);
    else werke.set(s, [zuordnung]);
  };
  for (const werk of BEKANNTE) {
    if (werk.zwischen) {
      const [a, b] = werk.zwischen;
      const s = strecken.find((t) => (t.von.key === a && t.nach.key === b) || (t.von.key === b && t.nach.key === a));
      if (s) lege(s, { werk, anteil: s.von.key === a ? werk.anteil! : 1 - werk.anteil! });
      else verwaist.push(`${werk.name}: ${a} – ${b}`);
      continue;
    }
    const ort = werk.karte!;
    let bestes: { s: Netzstrecke; anteil: number; d: number } | undefined;
    for (const s of strecken) {
      if (s.laenge_m < werk.laenge_m + 60 || abstandM(s.verlauf[0]!, ort) > s.laenge_m + 3000) continue;
      const n = Math.max(4, Math.ceil(s.laenge_m / 150));
      for (const [i, p] of teile(s.verlauf, n).entries()) {
        const d = abstandM(p, ort);
        if (!bestes || d < bestes.d) bestes = { s, anteil: i / n, d };
      }
    }
    if (bestes && bestes.d < HOECHSTENS_M) lege(bestes.s, { werk, anteil: bestes.anteil });
    else verwaist.push(`${werk.name}: ${bestes ? Math.round(bestes.d) : "?"} m neben ${bestes?.s.schluessel}`);
  }
  return { werke, verwaist };
}

function schnitt(a: Lagepunkt, b: Lagepunkt, c: Lagepunkt, d: Lagepunkt): number | undefined {
  const rx = b[0] - a[0];
  const ry = b[1] - a[1];
  const sx = d[0] - c[0];
  const sy = d[1] - c[1];
  const kreuz = rx * sy - ry * sx;
  if (kreuz === 0) return undefined;
  const t = ((c[0] - a[0]) * sy - (c[1] - a[1]) * sx) / kreuz;
  const u = ((c[0] - a[0]) * ry - (c[1] - a[1]) * rx) / kreuz;
  return t >= 0 && t < 1 && u >= 0 && u < 1 ? t : undefined;
}

export interface Querung {
  name: string;
  m: number;
}

/** So breite Ströme quert eine Linie nicht gleich zweimal: Hinüber und Herüber ist der Irrtum der Karte. */
const STROM_AB_M = 110;
const WIEDERKEHR_M = 20000;

/** Flussbrücken des ganzen Netzes; eine Linie am Ufer bleibt auf ihrer Seite des Stroms. */
export function findeQuerungen(umgebung: Umgebung, strecken: readonly Netzstrecke[]): Map<Netzstrecke, Querung[]> {
  const alle = new Map(strecken.map((s) => [s, querungen(umgebung, s)]));
  const amOrt = new Map<Netzort, Netzstrecke[]>();
  for (const s of strecken) for (const ort of [s.von, s.nach]) amOrt.set(ort, [...(amOrt.get(ort) ?? []), s]);
  const streiche = (s: Netzstrecke, name: string) =>
    alle.set(
      s,
      alle.get(s)!.filter((q) => q.name !== name),
    );
  for (const start of strecken)
    for (const { name } of alle.get(start)!) {
      if ((BREITEN[name] ?? 0) < STROM_AB_M) continue;
      const wiederkehr = findeWiederkehr(start, name, alle, amOrt);
      if (!wiederkehr) continue;
      streiche(start, name);
      streiche(wiederkehr, name);
    }
  return alle;
}

function findeWiederkehr(
  start: Netzstrecke,
  name: string,
  alle: ReadonlyMap<Netzstrecke, readonly Querung[]>,
  amOrt: ReadonlyMap<Netzort, readonly Netzstrecke[]>,
): Netzstrecke | undefined {
  const gesehen = new Set([start]);
  const offen: { s: Netzstrecke; m: number }[] = [{ s: start, m: 0 }];
  for (const { s, m } of offen)
    for (const ort of [s.von, s.nach])
      for (const weiter of amOrt.get(ort)!) {
        if (gesehen.has(weiter) || weiter.linie !== start.linie) continue;
        gesehen.add(weiter);
        if (alle.get(weiter)!.some((q) => q.name === name)) return weiter;
        if (m + weiter.laenge_m < WIEDERKEHR_M) offen.push({ s: weiter, m: m + weiter.laenge_m });
      }
  return undefined;
}

/** Stellen, an denen die Linie einen Fluss wirklich quert; kurzes Hin und Her ist nur die Ungenauigkeit der Karte. */
function querungen(umgebung: Umgebung, s: Netzstrecke): Querung[] {
  const roh = new Map<string, number[]>();
  const ganz = s.verlauf.reduce((summe, p, i) => (i ? summe + abstandM(s.verlauf[i - 1]!, p) : 0), 0);
  let weg = 0;
  for (let i = 1; i < s.verlauf.length; i++) {
    const a = s.verlauf[i - 1]!;
    const b = s.verlauf[i]!;
    const l = abstandM(a, b);
    for (const stueck of umgebung.flussstueckeUm(a)) {
      const t = schnitt(a, b, stueck.a, stueck.b);
      if (t === undefined) continue;
      const m = ((weg + l * t) / ganz) * s.laenge_m;
      const liste = roh.get(stueck.name);
      if (liste) liste.push(m);
      else roh.set(stueck.name, [m]);
    }
    weg += l;
  }
  return [...roh].flatMap(([name, stellen]) => {
    stellen.sort((x, y) => x - y);
    return stellen.length % 2 ? [{ name, m: stellen[Math.floor(stellen.length / 2)]! }] : [];
  });
}

function belegt(bauwerke: readonly Bauwerk[], von: number, bis: number): boolean {
  return bauwerke.some((b) => {
    const l = b.laenge_m ?? 20;
    const [a, e] =
      b.art === "tunnel" || b.art === "galerie" ? [b.bei_m - l, b.bei_m] : [b.bei_m - l / 2, b.bei_m + l / 2];
    return a < bis + 30 && e > von - 30;
  });
}

export function bauwerkeAuf(
  s: Netzstrecke,
  perron: (ort: Netzort) => number,
  bekannt: readonly Zuordnung[],
  ueberFluesse: readonly Querung[],
): Bauwerk[] {
  const l = s.laenge_m;
  const frei: [number, number] = [perron(s.von) / 2 + 20, l - perron(s.nach) / 2 - 20];
  const liste: Bauwerk[] = [];
  for (const { werk, anteil } of bekannt) {
    const { zwischen: _, anteil: __, karte: ___, ...felder } = werk;
    const halb = Math.min(werk.laenge_m, l - 80) / 2;
    const mitte = Math.round(Math.min(l - 40 - halb, Math.max(40 + halb, l * anteil)));
    const laenge_m = Math.round(halb * 2);
    if (werk.art === "tunnel") liste.push({ gestein: "kalk", ...felder, bei_m: Math.round(mitte + halb), laenge_m });
    else liste.push({ ...felder, bei_m: mitte, laenge_m, groesse: laenge_m >= 60 ? "gross" : "klein" });
  }
  const w = wuerfel(s.schluessel);
  const namen = new Set(liste.map((b) => b.name));
  for (const { name, m } of ueberFluesse) {
    const breite = BREITEN[name] ?? 28;
    const laenge = Math.round(breite * (1.08 + w() * 0.3));
    const titel = `${name}brücke`;
    const bei = Math.round(Math.min(frei[1] - laenge / 2, Math.max(frei[0] + laenge / 2, m)));
    if (frei[1] - frei[0] < laenge + 20 || namen.has(titel) || belegt(liste, bei - laenge / 2, bei + laenge / 2))
      continue;
    liste.push({
      bei_m: bei,
      art: "bruecke",
      laenge_m: laenge,
      name: titel,
      groesse: laenge >= 60 ? "gross" : "klein",
    });
    namen.add(titel);
  }
  // Bäche und Wege zwischen den Orten: etwa alle vier Kilometer ein Durchlass mit Brücke, alle zwei ein Übergang.
  const ort = s.von.art === "abzweig" ? s.nach : s.von;
  for (let m = 1500 + w() * 3000; m < frei[1] - 300; m += 3000 + w() * 3500) {
    const laenge = 6 + Math.round(w() * 14);
    const bei = Math.round(m);
    if (bei > frei[0] + 50 && !belegt(liste, bei - laenge, bei + laenge))
      liste.push({ bei_m: bei, art: "bruecke", laenge_m: laenge, name: "Bachbrücke", groesse: "klein" });
  }
  let erster = true;
  // In der Großstadt liegen die Gleise über oder unter den Straßen.
  const stadtM = s.von.art === "gross" ? 1800 : 0;
  for (
    let m = frei[0] + stadtM + 60 + w() * 250;
    m < frei[1] - (s.nach.art === "gross" ? 1800 : 40);
    m += 1300 + w() * 2600
  ) {
    const bei = Math.round(m);
    if (belegt(liste, bei - 10, bei + 10)) continue;
    liste.push({
      bei_m: bei,
      art: "uebergang",
      ...(erster && ort.art !== "abzweig" ? { name: `Übergang ${ort.name}` } : {}),
      strasse: erster || w() < 0.35 ? "strasse" : "feldweg",
    });
    erster = false;
  }
  return liste.sort((a, b) => a.bei_m - b.bei_m);
}
