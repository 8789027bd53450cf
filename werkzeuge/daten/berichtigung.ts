// Was an den Tabellen zu berichtigen ist, bevor daraus das Netz wird: Doppelte Halte und Schlüssel, die das Spiel anders nennt.
import type { Lagepunkt } from "../../src/zug/daten/netzdaten.ts";
import { abstandM, linienlaengeM, lotAuf, winkelGrad } from "./erdmass.ts";
import type { Faktenort, Faktenstrecke } from "./fakten.ts";
import { loeseGabeln, verbindet, vorbeiAm } from "./gabeln.ts";
import hindernisse from "./tafeln/hindernisse.json";
import linienfuehrung from "./tafeln/linienfuehrung.json";
import ortstafel from "./tafeln/orte.json";
import schildertafel from "./tafeln/schilder.json";

/** Was die Tabellen über Ende 1903 hinaus wissen. Schlüssel und Halte stehen trotzdem in ihnen. */
export interface Berichtigung1903 {
  schilder: Readonly<Record<string, readonly [schild: string, sicherheit: string, grund: string]>>;
  /** Halte, die es noch nicht gab, mit dem Grund */
  spaeter: Readonly<Record<string, string>>;
}

/** Halte, die zu einem Nachbarn gehören: Der Ort fällt weg, seine zwei Abschnitte werden einer. */
const AUFGEHOBEN: readonly string[] = ["Niederschönthal"];

/** Halte, an denen eine der beiden Linien nur vorbeifährt: dort werden ihre zwei Abschnitte einer. */
const NICHT_AN: readonly (readonly [halt: string, linie: string])[] = [
  ["Grandvaux", "Lausanne - Brig"],
  ["Steinerberg", "Gotthardbahn"],
];

/** Halte, die an einem anderen Abschnitt liegen: Er wird an der nächsten Stelle geteilt. */
const LIEGT_AN: readonly (readonly [halt: string, von: string, nach: string])[] = [
  ["Steinerberg", "Sattel-Aegeri", "Abzweig Arth-Goldau Ost"],
];

/** [Schlüssel der Tabelle, Schlüssel im Spiel, Name des Schilds, Quellenschlüssel] */
const UMBENANNT: readonly [string, string, string, string?][] = [
  ["Frenkendorf-Füllinsdorf", "Niederschönthal", "Niederschönthal-Frenkendorf"],
  ["Freiburg", "Freiburg im Breisgau", "Freiburg", "Freiburg"],
  ["Interlaken West", "Interlaken", "Interlaken"],
  ["Basel SBB", "Basel SBB", "Basel SBB", "Basel"],
  ["Zürich HB", "Zürich HB", "Zürich HB", "Zürich"],
  ["Basel Badischer Bahnhof", "Basel Badischer Bahnhof", "Basel Badischer Bahnhof", "Basel Bad"],
];

/** Weitere Schreibweisen, unter denen ein Ort gefunden werden soll. */
const AUCH: Readonly<Record<string, readonly string[]>> = {
  Mulhouse: ["Mülhausen"],
  "Saint-Louis": ["St. Ludwig"],
  Interlaken: ["Interlaken West"],
  Niederschönthal: ["Frenkendorf-Füllinsdorf"],
};

export function berichtige(
  rohOrte: readonly Faktenort[],
  rohStrecken: readonly Faktenstrecke[],
  { schilder, spaeter }: Berichtigung1903,
): { orte: Faktenort[]; strecken: Faktenstrecke[] } {
  let orte: Faktenort[] = rohOrte.map((o) => ({ ...o }));
  let strecken = rohStrecken.map((s) => ({ ...s }));
  for (const key of [...AUFGEHOBEN, ...Object.keys(spaeter)]) {
    const hier = strecken.filter((s) => s.von === key || s.nach === key);
    // Wo sich Linien trennen, braucht das Netz den Ort.
    if (hier.length > 2) continue;
    strecken = hier.length === 2 ? verschmelze(strecken, key) : strecken.filter((s) => !hier.includes(s));
    orte = orte.filter((o) => o.key !== key);
  }
  for (const [halt, linie] of NICHT_AN) strecken = verschmelze(strecken, halt, linie);
  for (const [halt, von, nach] of LIEGT_AN) {
    const ort = orte.find((o) => o.key === halt)!;
    strecken = strecken.flatMap((s) => (s.von === von && s.nach === nach ? teileAn(s, ort) : [s]));
  }
  strecken = fuehreLinien(orte, strecken);
  legeAnsGleis(orte, strecken);
  loeseGabeln(orte, strecken, KOEPFE);
  for (const [key, [schild]] of Object.entries(schilder)) ortNamens(orte, key).name = schild;
  beschildere(orte, strecken);
  const neu = new Map(UMBENANNT.map((zeile) => [zeile[0], zeile]));
  for (const o of orte) {
    const alt = o.key;
    const zeile = neu.get(alt);
    if (zeile) {
      o.key = zeile[1];
      o.name = zeile[2];
      if (zeile[3]) o.quelle = zeile[3];
    }
    const auch = [...(o.auch ?? []), ...(AUCH[o.key] ?? [])].filter((n) => n !== o.key && n !== o.quelle);
    if (auch.length) o.zusammengelegt = [...new Set(auch)];
  }
  const heute = (key: string) => neu.get(key)?.[1] ?? key;
  for (const s of strecken) {
    s.von = heute(s.von);
    s.nach = heute(s.nach);
  }
  const belegt = new Set(orte.map((o) => o.key));
  for (const o of orte) {
    if (o.zusammengelegt) o.zusammengelegt = o.zusammengelegt.filter((n) => !belegt.has(n));
    if (!o.zusammengelegt?.length) delete o.zusammengelegt;
  }
  return { orte, strecken };
}

const BAHN_DER_REGION: Readonly<Record<string, string>> = {
  Baden: "Badische Staatsbahn",
  Elsass: "Reichseisenbahnen in Elsass-Lothringen",
  Pfalz: "Pfälzische Eisenbahnen",
};

const KOEPFE = new Set([...ortstafel.kopfbahnhoefe, ...hindernisse.flatMap(({ kopf_bahnhof }) => kopf_bahnhof ?? [])]);

function ortNamens(orte: readonly Faktenort[], key: string): Faktenort {
  const ort = orte.find((o) => o.key === key);
  if (!ort) throw new Error(`Kein Ort: ${key}`);
  return ort;
}

/** Namen und Länder von 1903. Die Schlüssel bleiben, denn Spielstände nennen sie. */
function beschildere(orte: readonly Faktenort[], strecken: readonly Faktenstrecke[]): void {
  for (const [key, name] of Object.entries(schildertafel.namen)) ortNamens(orte, key).name = name;
  for (const [region, keys] of Object.entries(schildertafel.regionen)) {
    for (const key of keys) {
      Object.assign(ortNamens(orte, key), { region, reichsland: region === "Elsass" });
      // Die Karte hat auch die Bahn nach dem falschen Land bestimmt.
      for (const s of strecken) if (s.von === key || s.nach === key) s.bahn = BAHN_DER_REGION[region] ?? s.bahn;
    }
  }
}

/** Streicht spätere Abkürzungen, führt Hauptlinien an fremden Halten vorbei und rückt Halte an ihren Ort. */
function fuehreLinien(orte: readonly Faktenort[], alle: readonly Faktenstrecke[]): Faktenstrecke[] {
  const strecken = [...alle];
  const zwischen = (a: string, b: string) => {
    const s = strecken.find((t) => verbindet(t, a, b));
    if (!s) throw new Error(`Keine Strecke: ${a} – ${b}`);
    return s;
  };
  const streiche = (s: Faktenstrecke) => strecken.splice(strecken.indexOf(s), 1);
  for (const [a, b] of linienfuehrung.spaeter) streiche(zwischen(a, b));
  for (const { von, am, nach, statt, punkte, abM = 0 } of linienfuehrung.vorbei) {
    const weiter = zwischen(am, nach);
    const vorbei = { ...vorbeiAm(am, zwischen(von, am), weiter, abM), linie: weiter.linie };
    if (punkte) vorbei.verlauf = [vorbei.verlauf[0]!, ...(punkte as Lagepunkt[]), vorbei.verlauf.at(-1)!];
    strecken.push({ ...vorbei, laenge_m: Math.round(linienlaengeM(vorbei.verlauf)) });
    if (statt) streiche(weiter);
  }
  for (const [key, [lon, lat]] of Object.entries(linienfuehrung.verschoben)) {
    const alte = strecken.filter((s) => s.von === key || s.nach === key);
    const [ganz] = verschmelze(alte, key);
    const { vor, fuss } = lotAuf(ganz.verlauf, [lon, lat]);
    const ort = Object.assign(ortNamens(orte, key), { lon: fuss[0], lat: fuss[1], gemessen: undefined });
    for (const neu of teileAn({ ...ganz, verlauf: ganz.verlauf.toSpliced(vor, 0, fuss) }, ort)) {
      const alt = zwischen(neu.von, neu.nach);
      strecken[strecken.indexOf(alt)] = alt.von === neu.von ? neu : umgekehrt(neu);
    }
  }
  return strecken;
}

/** So kurze Stiche zeichnet die Karte mit einem einzigen Punkt; die längeren löst `loeseGabeln`. */
const STICH_HOECHSTENS_M = 250;

/**
 * Manche Stationspunkte liegen neben dem Gleis, und der Verlauf macht dorthin einen kurzen Stich. Ein durchgehender Zug
 * müsste dann wenden: der Punkt rückt ans Gleis.
 */
function legeAnsGleis(orte: readonly Faktenort[], strecken: readonly Faktenstrecke[]): void {
  const anliegend = new Map<string, Faktenstrecke[]>();
  for (const s of strecken) for (const key of [s.von, s.nach]) anliegend.set(key, [...(anliegend.get(key) ?? []), s]);
  for (const ort of orte) {
    const hier = anliegend.get(ort.key) ?? [];
    for (let runde = 0; runde < 4; runde++) {
      const gleis = stichEnde(hier.map((s) => (s.von === ort.key ? s.verlauf : s.verlauf.toReversed())));
      if (!gleis) break;
      for (const s of hier) {
        const vorwaerts = s.von === ort.key;
        const verlauf = vorwaerts ? [...s.verlauf] : s.verlauf.toReversed();
        const alt = linienlaengeM(verlauf);
        if (gleich(verlauf[1]!, gleis) && verlauf.length > 2) verlauf.shift();
        else verlauf[0] = gleis;
        s.laenge_m = Math.max(1, Math.round(s.laenge_m + linienlaengeM(verlauf) - alt));
        s.verlauf = vorwaerts ? verlauf : verlauf.toReversed();
      }
      [ort.lon, ort.lat] = gleis;
    }
  }
}

const gleich = (a: Lagepunkt, b: Lagepunkt) => abstandM(a, b) < 2;

/** Der Punkt, an dem zwei vom Ort gemeinsam ausgehende Verläufe in entgegengesetzte Richtungen gehen. */
function stichEnde(verlaeufe: readonly (readonly Lagepunkt[])[]): Lagepunkt | undefined {
  for (const [i, a] of verlaeufe.entries())
    for (const b of verlaeufe.slice(i + 1)) {
      const [ort, gleis, weiterA] = a;
      const weiterB = b[2];
      if (!ort || !gleis || !weiterA || !weiterB || !gleich(gleis, b[1]!)) continue;
      if (abstandM(ort, gleis) <= STICH_HOECHSTENS_M && winkelGrad(weiterA, gleis, weiterB) > 90) return gleis;
    }
  return undefined;
}

/** Macht aus den zwei Abschnitten am Halt einen; mit `linie` nur aus denen dieser Linie. */
function verschmelze(strecken: readonly Faktenstrecke[], halt: string, linie?: string): Faktenstrecke[] {
  const [a, b, ...mehr] = strecken.filter(
    (s) => (s.von === halt || s.nach === halt) && (linie === undefined || s.linie === linie),
  );
  if (!a || !b || mehr.length) throw new Error(`${halt} liegt nicht zwischen zwei Nachbarn`);
  const hin = a.nach === halt ? a : umgekehrt(a);
  const weiter = b.von === halt ? b : umgekehrt(b);
  const ganz: Faktenstrecke = {
    ...hin,
    nach: weiter.nach,
    laenge_m: hin.laenge_m + weiter.laenge_m,
    verlauf: [...hin.verlauf, ...weiter.verlauf.slice(1)],
    werke: [...(hin.werke ?? []), ...(weiter.werke ?? [])],
  };
  return strecken.flatMap((s) => (s === a ? [ganz] : s === b ? [] : [s]));
}

function teileAn(s: Faktenstrecke, ort: Faktenort): Faktenstrecke[] {
  const lage: Lagepunkt = [ort.lon, ort.lat];
  let bei = 1;
  for (let i = 1; i < s.verlauf.length - 1; i++)
    if (abstandM(s.verlauf[i]!, lage) < abstandM(s.verlauf[bei]!, lage)) bei = i;
  [ort.lon, ort.lat] = s.verlauf[bei]!;
  const vorn = s.verlauf.slice(0, bei + 1);
  const anteil = linienlaengeM(vorn) / linienlaengeM(s.verlauf);
  const m = Math.round(s.laenge_m * anteil);
  return [
    { ...s, nach: ort.key, laenge_m: m, verlauf: vorn },
    { ...s, von: ort.key, laenge_m: s.laenge_m - m, verlauf: s.verlauf.slice(bei) },
  ];
}

function umgekehrt(s: Faktenstrecke): Faktenstrecke {
  return { ...s, von: s.nach, nach: s.von, verlauf: s.verlauf.toReversed() };
}
