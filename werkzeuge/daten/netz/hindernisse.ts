// Schadstellen und Schneewehen. Die Schadstellen stehen fest in ihren Tafeln, denn Spielstände nennen sie nach ihrer Lage.

import type { Bauwerk, Hindernis, Hindernisart, Landschaftsband } from "../../../src/zug/daten/netzdaten.ts";
import { wuerfel } from "../erdmass.ts";
import besondere from "../tafeln/hindernisse.json";
import schaeden from "../tafeln/schadstellen.json";
import type { Netzstrecke } from "./netzbild.ts";

interface Tafelstelle extends Hindernis {
  von: string;
  nach: string;
}

/** Tempo 0 heißt: gesperrt. */
type Schadzeile = [von: string, nach: string, vonM: number, bisM: number, art: Hindernisart, name: string, kmh: number];

/**
 * Brings both tables into one shape, so that everything below handles a single list. A speed of 0
 * becomes `gesperrt` and leaves no limit_kmh behind.
 */
const TAFEL: readonly Tafelstelle[] = [
  ...(besondere as unknown as Tafelstelle[]),
  ...(schaeden as Schadzeile[]).map(([von, nach, von_m, bis_m, art, name, kmh]) => ({
    ...{ von, nach, von_m, bis_m, art, name },
    ...(kmh ? { limit_kmh: kmh } : { gesperrt: true }),
  })),
];

interface Abschnittsbild {
  s: Netzstrecke;
  landschaft: readonly Landschaftsband[];
}

/**
 * A table row may name the ends in either order; stellenAuf turns the metres round where needed.
 * Variants are left out, so a row isn't applied a second time to an alternative route between the
 * same places.
 */
const liegtAuf = ({ von, nach }: Tafelstelle, s: Netzstrecke) =>
  !s.variante && ((s.von.key === von && s.nach.key === nach) || (s.von.key === nach && s.nach.key === von));

/** Die Tafel nennt den Ort nach seinem Schlüssel, der Spieler liest sein Schild. */
const beschildert = (name: string, s: Netzstrecke) =>
  [s.von, s.nach].reduce(
    (text, ort) => (text.endsWith(` ${ort.key}`) ? text.slice(0, -ort.key.length) + ort.name : text),
    name,
  );

function stellenAuf(s: Netzstrecke): Hindernis[] {
  return TAFEL.filter((stelle) => liegtAuf(stelle, s)).map(({ von, nach: _, ...stelle }) => {
    const h = stelle.name ? { ...stelle, name: beschildert(stelle.name, s) } : stelle;
    if (h.bis_m > s.laenge_m) throw new Error(`${h.name} liegt hinter dem Ende des Abschnitts`);
    // Metres in the table count from its own `von`. If the section runs the other way they are
    // mirrored and swapped, which keeps von_m below bis_m: on 5000 m, 1200 to 1500 becomes 3500 to
    // 3800.
    return s.von.key === von ? h : { ...h, von_m: s.laenge_m - h.bis_m, bis_m: s.laenge_m - h.von_m };
  });
}

/** Eine schwache oder weggerissene Brücke braucht eine Brücke, auch wo kein verzeichneter Bach die Linie quert. */
export function mitSchadbruecke(s: Netzstrecke, bauwerke: Bauwerk[]): Bauwerk[] {
  const stelle = stellenAuf(s).find(({ name = "" }) => /Brücke/.test(name));
  // One bridge anywhere on the section is enough to leave the list as it is.
  if (!stelle || bauwerke.some(({ art }) => art === "bruecke")) return bauwerke;
  const bei_m = Math.round((stelle.von_m + stelle.bis_m) / 2);
  const bruecke: Bauwerk = { bei_m, art: "bruecke", laenge_m: 12, name: "Bachbrücke", groesse: "klein" };
  // Level crossings within 60 m make way for the new bridge; other structures stay. Filtering and
  // spreading build a new array, so sorting doesn't touch the caller's list.
  return [...bauwerke.filter((b) => b.art !== "uebergang" || Math.abs(b.bei_m - bei_m) > 60), bruecke].sort(
    (a, b) => a.bei_m - b.bei_m,
  );
}

export function hindernisse(bilder: readonly Abschnittsbild[]): Map<Netzstrecke, Hindernis[]> {
  // A row whose ends match no section, for instance after a key was renamed, stops the run instead
  // of silently losing its obstacle.
  const verwaist = TAFEL.filter((stelle) => !bilder.some(({ s }) => liegtAuf(stelle, s)));
  if (verwaist.length) throw new Error(`Hindernisse ohne Abschnitt: ${verwaist.map(({ name }) => name).join(", ")}`);
  return new Map(
    bilder.map((bild) => [bild.s, [...stellenAuf(bild.s), ...wehen(bild)].sort((a, b) => a.von_m - b.von_m)]),
  );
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
    // Must move on before the `continue` below, or the next band would start too early and seem
    // too long.
    beginn = band.bis_m;
    const lang = band.bis_m - von;
    if (!OFFEN.has(band.art) || lang < 350) continue;
    // Height at the middle of the band, interpolated between the two ends: from 400 m to 800 m
    // over 10 km, a band from 4 to 6 km gets 600 m and thus a chance of 0.22.
    const hoehe = Math.round(s.von.hoehe + ((s.nach.hoehe - s.von.hoehe) * (von + lang / 2)) / s.laenge_m);
    const chance = hoehe > 750 ? 0.4 : hoehe > 520 ? 0.22 : WINDLAND.has(region) ? 0.05 : 0;
    // The draw is made even where the chance is 0, so changing a chance leaves the draws of
    // earlier bands as they were.
    if (w() >= chance) continue;
    // Keeps 60 m of the band free, which the start below splits into at least 30 m on either side.
    // The shortest band of 350 m allows a drift of 290 m, and then the start is fixed at 30 m.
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
