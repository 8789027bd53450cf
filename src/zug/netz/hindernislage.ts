// Rückt Hindernisse von Brücken und Tunneln weg, auf denen es sie nicht geben kann.
import type { Abschnitt, Bauwerk, Hindernis } from "../daten/netzdaten.ts";
import { stellenId } from "./weltmarken.ts";

type Spanne = readonly [von: number, bis: number];

const MEIDET_BRUECKEN = new Set([
  "unterspuelt",
  "ufer",
  "rutschung",
  "felssturz",
  "steinschlag",
  "lawine",
  "schneeverwehung",
]);
/**
 * Debris flows and bedload may lie on a bridge but not in a tunnel.
 */
const MEIDET_TUNNEL = new Set([...MEIDET_BRUECKEN, "murgang", "geschiebe"]);

/** Ein gekürztes Hindernis bleibt nur, wenn so viel von ihm übrig ist. */
const MINDESTLAENGE_M = 20;

export const nachVonM = (a: { von_m: number }, b: { von_m: number }) => a.von_m - b.von_m;

/** Vermessene Bauwerke gehen vor den eigenen. */
export function bauwerkeVon(abschnitt: Abschnitt): readonly Bauwerk[] {
  return abschnitt.bauwerke_3d ?? abschnitt.bauwerke ?? [];
}

/**
 * Spans that merely touch do not overlap; `verschiebe` relies on this when it sets an obstacle
 * flush against a structure.
 */
const ueberlappt = (spanne: Spanne, von: number, bis: number) => spanne[0] < bis && spanne[1] > von;

const istBrueckenstelle = (h: Hindernis) =>
  h.art === "bruecke" || (h.art === "baustelle" && /brück/i.test(h.name ?? ""));

/** Das Hindernis auf der neuen Strecke; die Kennung bleibt die der ersten Lage. */
function verlege(abschnitt: Abschnitt, hindernis: Hindernis, von: number, bis: number): Hindernis {
  // Rounds to whole metres and clamps to the section. If nothing changes, the same object goes
  // back without a new `id`; otherwise the `id` is taken from the old position before the new one
  // is written.
  const von_m = Math.max(0, Math.round(von));
  const bis_m = Math.min(abschnitt.laenge_m, Math.round(bis));
  if (von_m === hindernis.von_m && bis_m === hindernis.bis_m) return hindernis;
  return { ...hindernis, id: stellenId(abschnitt, hindernis), von_m, bis_m };
}

/**
 * Needs at least one span. Inside a span the distance is 0, and on a tie the earlier one in the
 * list stays.
 */
function naechsteSpanne(spannen: readonly Spanne[], m: number): Spanne {
  let beste = spannen[0];
  let besterAbstand = Number.POSITIVE_INFINITY;
  for (const spanne of spannen) {
    const abstand = Math.max(0, spanne[0] - m, m - spanne[1]);
    if (abstand < besterAbstand) {
      beste = spanne;
      besterAbstand = abstand;
    }
  }
  return beste;
}

/** Nächster freier Platz unmittelbar vor oder hinter einem der gemiedenen Bauwerke. */
function verschiebe(hindernis: Hindernis, gemieden: readonly Spanne[], passt: (von: number, bis: number) => boolean) {
  const laenge = hindernis.bis_m - hindernis.von_m;
  let ziel: number | undefined;
  let weg = Number.POSITIVE_INFINITY;
  for (const [anfang, ende] of gemieden) {
    // Tries the place directly behind, then the one directly before. For an obstacle from 480 to
    // 540 and a bridge from 500 to 520, both 520 and 440 are 40 m away; the first one tried wins.
    for (const von of [ende, anfang - laenge]) {
      const abstand = Math.abs(von - hindernis.von_m);
      if (abstand < weg && passt(von, von + laenge)) {
        ziel = von;
        weg = abstand;
      }
    }
  }
  // Short obstacles may move up to 300 m, long ones up to twice their length. With no fitting
  // place `weg` is still infinite, so this also gives undefined.
  return weg <= Math.max(300, 2 * laenge) ? ziel : undefined;
}

/** Längster freier Teil des Hindernisses zwischen den gemiedenen Bauwerken. */
function kuerze(hindernis: Hindernis, gemieden: readonly Spanne[], passt: (von: number, bis: number) => boolean) {
  // Every edge of an avoided span inside the obstacle becomes a cut. The pieces beneath a
  // structure then fail `passt`, leaving the free ones to compare.
  const innen = gemieden.flat().filter((m) => m > hindernis.von_m && m < hindernis.bis_m);
  const schnitte = [hindernis.von_m, ...innen, hindernis.bis_m].sort((a, b) => a - b);
  let bester: Spanne | undefined;
  for (let i = 1; i < schnitte.length; i++) {
    const [von, bis] = [schnitte[i - 1], schnitte[i]];
    if (bis - von < MINDESTLAENGE_M || !passt(von, bis)) continue;
    if (!bester || bis - von > bester[1] - bester[0]) bester = [von, bis];
  }
  return bester;
}

/** Die Hindernisse an Orten des Abschnitts, an denen es sie geben kann, nach Lage sortiert. */
export function verlegeHindernisse(abschnitt: Abschnitt, hindernisse: readonly Hindernis[]): Hindernis[] {
  const bruecken: Spanne[] = [];
  const tunnel: Spanne[] = [];
  // `bei_m` is the middle of a bridge but the far end of a tunnel or gallery: at 1000, a 40 m
  // bridge covers 980 to 1020, a 400 m tunnel 600 to 1000. A bridge without a length counts as 20
  // m; a tunnel without one is passed over.
  for (const { art, bei_m, laenge_m } of bauwerkeVon(abschnitt)) {
    if (art === "bruecke") {
      const halb = (laenge_m ?? 20) / 2;
      bruecken.push([bei_m - halb, bei_m + halb]);
    } else if ((art === "tunnel" || art === "galerie") && laenge_m) {
      tunnel.push([bei_m - laenge_m, bei_m]);
    }
  }
  const bleibt: Hindernis[] = [];
  for (const hindernis of hindernisse) {
    const { von_m, bis_m, art } = hindernis;
    const aufBruecke = istBrueckenstelle(hindernis);
    if (aufBruecke || art === "weggerissen") {
      if (bruecken.length === 0) {
        bleibt.push(hindernis);
        continue;
      }
      const mitte = (von_m + bis_m) / 2;
      const [anfang, ende] = naechsteSpanne(bruecken, mitte);
      if (aufBruecke) {
        // An obstacle that concerns the bridge itself takes on the bridge's whole span.
        bleibt.push(verlege(abschnitt, hindernis, anfang, ende));
      } else {
        // A washed-away stretch keeps its length up to that of the bridge and moves only as far as
        // needed. On a bridge from 100 to 140, one from 130 to 160 has its middle drawn from 145
        // to 125 and ends up at 110 to 140.
        const weite = Math.min(bis_m - von_m, ende - anfang);
        const um = Math.min(Math.max(mitte, anfang + weite / 2), ende - weite / 2);
        bleibt.push(verlege(abschnitt, hindernis, um - weite / 2, um + weite / 2));
      }
      continue;
    }
    const gemieden = [...(MEIDET_BRUECKEN.has(art) ? bruecken : []), ...(MEIDET_TUNNEL.has(art) ? tunnel : [])];
    if (!gemieden.some((spanne) => ueberlappt(spanne, von_m, bis_m))) {
      bleibt.push(hindernis);
      continue;
    }
    const passt = (von: number, bis: number) =>
      von >= 0 && bis <= abschnitt.laenge_m && !gemieden.some((spanne) => ueberlappt(spanne, von, bis));
    // Moving comes first because it keeps the full length. Shortening is the second choice, and an
    // obstacle that allows neither is left out.
    const neu = verschiebe(hindernis, gemieden, passt);
    if (neu !== undefined) {
      bleibt.push(verlege(abschnitt, hindernis, neu, neu + bis_m - von_m));
      continue;
    }
    const rest = kuerze(hindernis, gemieden, passt);
    if (rest) bleibt.push(verlege(abschnitt, hindernis, rest[0], rest[1]));
  }
  // Sorting is needed because moves can change the order; it touches only the new array, not the
  // list passed in.
  return bleibt.sort(nachVonM);
}
