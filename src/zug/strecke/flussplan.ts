// Flüsse und Seen im Seitenbild einer Strecke: wo zwischen zwei Brücken ein breiter Fluss neben dem Gleis
// liegt und wie weit er in die Ebenen dahinter reicht.

import { streuung } from "../grund/zufall.ts";
import type { Planbauwerk, Planlandschaft, Streckenplan } from "./streckenplan.ts";

/** Eine Ebene des Seitenbilds, 0 ist die fernste. */
interface Bildebene {
  nummer: number;
  /** wie schnell die Ebene vorbeizieht, als Anteil der nächsten */
  parallaxe: number;
}

/** Der Wasserlauf unter einer Brücke, für jede Ebene und (zuletzt) für das Gleis selbst. */
interface Flusslauf {
  beiM: number;
  breiteM: number;
  kanal: boolean;
  strom: boolean;
  /** Die Brücke beendet ein Flussband. */
  band: boolean;
  name: string;
  /**
   * Indexed by plane number, with the track itself at index 5. `anteil` is the share of `breiteM`
   * drawn there; dividing by the plane's parallax turns it back into track metres.
   */
  grenzen: { mitteM: number; anteil: number }[];
}

/**
 * `nah` ends at a bridge whose course the water joins; `fern` ends where the bank itself ends,
 * without a bridge.
 */
type Flussseite = { art: "nah"; lauf: Flusslauf } | { art: "fern" };

interface Flussband {
  vonM: number;
  bisM: number;
  links: Flussseite;
  rechts: Flussseite;
  breit: boolean;
  fluss: string;
  breiteM: number;
  /** fernste Ebene mit offenem Wasser; 3, wenn keine */
  tiefste: number;
  richtung: 1 | -1;
}

interface Seezone {
  vonM: number;
  bisM: number;
  fluss: string;
  richtung: 1 | -1;
}

export interface Flussplan {
  baender: Flussband[];
  seeZonen: Record<0 | 1 | 2, Seezone[]>;
}

interface Flussplanangaben {
  ebenen: readonly Bildebene[];
  spanneM: (bruecke: Planbauwerk) => number;
}

const GLEIS = 5;
const UFER_EINZUG_M = 10;
const BRUECKE_SUCHEN_M = 150;
const KLEINSTES_UFER_M = 30;
const KLEINSTES_WASSER_M = 6;
const KLEINSTER_SEE_M = 10;
const BAND_EINZUG_M = 70;
const KLEINSTES_BAND_M = 20;
const STROM_BREITE_M = 150;
/** Uferlinie am fernen Ende eines Flusses: ein Bogen, der mit der Tiefe des Bildes zurückweicht. */
const UFERBOGEN = { abstand: 15, versatz: 17, radius: 80 };

/**
 * These patterns match anywhere in a name and are shared, so they must stay without the `g` flag:
 * `test` would otherwise remember its last position between calls.
 */
const GROSSER_FLUSS = /rhein|rh[oô]ne|rotten|aare|reuss|limmat/i;
const KANAL = /kanal/i;
const KUENSTLICH = /kanal|canal/i;

const BANDBREITEN: readonly [RegExp, number][] = [
  [/rhein/i, 150],
  [/aare/i, 80],
  [/reuss/i, 60],
  [/limmat/i, 45],
  [/rh[oô]ne|rotten/i, 50],
];

/**
 * The first match wins, so order matters: "Aarekanal" gives 40 and not 90, and a name with both
 * "reuss" and "bach" gives 8.
 */
const BRUECKENWASSER: readonly [RegExp, number][] = [
  [KANAL, 40],
  [/bach|ruisseau/i, 8],
  [/rhein|rh[oô]ne/i, 150],
  [/aare|reuss|limmat|emme|saane|sarine/i, 90],
];

const schlageNach = (tabelle: readonly [RegExp, number][], name: string, sonst: number) =>
  tabelle.find(([muster]) => muster.test(name))?.[1] ?? sonst;

/**
 * Keyed by the route object alone. Changing its landscape in place, or asking again with other
 * `angaben`, still returns the first plan.
 */
const plaene = new WeakMap<object, Flussplan>();

/** Der Flussplan einer Strecke; er entsteht einmal. */
export function flussPlan(
  strecke: Pick<Streckenplan, "landschaft" | "bauwerke">,
  angaben: Flussplanangaben,
): Flussplan {
  let plan = plaene.get(strecke);
  if (!plan) {
    // Relies on `ebenen` running from far to near with the index equal to the plane number; the
    // appended 1 stands for the track.
    const parallaxen = [...angaben.ebenen.slice(0, GLEIS).map(({ parallaxe }) => parallaxe), 1];
    const laeufe = flusslaeufe(strecke.bauwerke, parallaxen, angaben.spanneM);
    // The courses are shared by the banks, and building a band marks its bridges as used. Banks
    // are therefore handled in order, and a bridge taken by an earlier one no longer cuts a later
    // one.
    const baender = ufer(strecke.landschaft).flatMap((strom) => flussbaender(strom, laeufe, parallaxen));
    const zonen = (ebene: number) => baender.flatMap((band) => seezonen(band, ebene, parallaxen[ebene]));
    plan = { baender, seeZonen: { 0: zonen(0), 1: zonen(1), 2: zonen(2) } };
    plaene.set(strecke, plan);
  }
  return plan;
}

function flusslaeufe(
  bauwerke: readonly Planbauwerk[],
  parallaxen: readonly number[],
  spanneM: Flussplanangaben["spanneM"],
): Flusslauf[] {
  return bauwerke
    .filter(({ art, ueber = "wasser" }) => art === "bruecke" && ueber === "wasser")
    .map((bruecke) => {
      const { beiM, name = "", gewaesser_m, fluss_m, groesse } = bruecke;
      const wasserM = gewaesser_m ?? fluss_m ?? schlageNach(BRUECKENWASSER, name, groesse === "klein" ? 16 : 40);
      // A width guessed from the name is capped at 150 m, `fluss_m` counts as given, and
      // `gewaesser_m` raises the limit to at least 150 m. The bridge span limits the result in
      // every case.
      const hoechstens =
        gewaesser_m === undefined
          ? (fluss_m ?? Math.min(STROM_BREITE_M, wasserM))
          : Math.max(STROM_BREITE_M, gewaesser_m);
      const breiteM = Math.min(spanneM(bruecke), hoechstens);
      const kanal = KANAL.test(name);
      const strom = gewaesser_m !== undefined;
      // Narrows the course behind the bridge when the water is smaller than the opening:
      // `gewaesser_m` 60 under a 200 m span gives `breiteM` 150 and a factor of 0.4.
      const schmaler = Math.min(1, wasserM / breiteM);
      const grenzen = [{ mitteM: beiM, anteil: 1 }];
      // Seeded by the bridge's position, so the same bridge gets the same bends whenever the plan
      // is rebuilt.
      const wuerfle = streuung(Math.round(beiM * 7) + 101);
      // Je ferner die Ebene, desto weiter darf der Lauf seitlich wandern.
      for (let ebene = GLEIS - 1; ebene >= 0; ebene--) {
        const davor = grenzen[0];
        const anteil = parallaxen[ebene] * schmaler;
        const weite = (breiteM * anteil) / parallaxen[ebene];
        const rest = (breiteM * (davor.anteil - anteil)) / parallaxen[ebene];
        const gerade = kanal || strom || ebene >= 4;
        // The bend is limited both by the width and by how much the course shrinks from the nearer
        // plane. With `breiteM` 20, parallax 0.5, factor 1 and a nearer share of 0.8, `weite` is
        // 20 and `rest` 12, so the limit is min(3.5, 4) = 3.5 m. Plane 4 stays straight to keep
        // the water centred under the bridge.
        const drift = gerade ? 0 : (wuerfle() - 0.5) * 2 * Math.min(0.175 * weite, rest / 3);
        // Prepending while walking from near to far makes the index match the plane number, and
        // each drift builds on the one before.
        grenzen.unshift({ mitteM: davor.mitteM + drift, anteil });
      }
      return { beiM, breiteM, kanal, strom, band: false, name, grenzen };
    })
    .sort((a, b) => a.beiM - b.beiM);
}

interface Ufer {
  vonM: number;
  bisM: number;
  breit: boolean;
  fluss?: string;
}

function ufer(landschaft: readonly Planlandschaft[]): Ufer[] {
  const alle: Ufer[] = [];
  for (const { art, vonM, bisM, fluss, seeHinten } of landschaft) {
    if ((art !== "ufer" && art !== "stadtufer") || seeHinten) continue;
    const breit = GROSSER_FLUSS.test(fluss ?? "");
    const letztes = alle.at(-1);
    // Compares with the last collected bank alone, so the landscape has to be ordered by `vonM`.
    // Merging changes the copies made here, not the landscape entries; the first river name found
    // is kept.
    if (letztes && vonM <= letztes.bisM + 1) {
      letztes.bisM = Math.max(letztes.bisM, bisM);
      letztes.breit ||= breit;
      letztes.fluss ||= fluss;
    } else alle.push({ vonM, bisM, breit, fluss });
  }
  return alle.filter(({ vonM, bisM }) => bisM - vonM >= KLEINSTES_UFER_M);
}

interface Schnitt {
  m: number;
  lauf?: Flusslauf;
}

/** Die beiden Ränder des Laufs im mittleren Bild. */
function laufraender({ breiteM, grenzen }: Flusslauf, parallaxen: readonly number[]): [links: number, rechts: number] {
  // Takes the outermost edges over planes 2 and 3, both at the scale of plane 2, so a course that
  // bends between them is covered whole.
  const mittlere = [grenzen[2], grenzen[3]];
  const halb = (anteil: number) => (breiteM * anteil) / parallaxen[2] / 2;
  return [
    Math.min(...mittlere.map(({ mitteM, anteil }) => mitteM - halb(anteil))),
    Math.max(...mittlere.map(({ mitteM, anteil }) => mitteM + halb(anteil))),
  ];
}

function flussbaender(strom: Ufer, laeufe: readonly Flusslauf[], parallaxen: readonly number[]): Flussband[] {
  const schnitte: Schnitt[] = laeufe
    .filter(
      ({ band, strom: seearm, beiM }) =>
        !band && !seearm && beiM > strom.vonM - BRUECKE_SUCHEN_M && beiM < strom.bisM + BRUECKE_SUCHEN_M,
    )
    .map((lauf) => ({ m: lauf.beiM, lauf }));
  // A bridge up to 150 m before the bank replaces its start as the first cut: for a bank from 0
  // and a bridge at -40, the first piece begins at -40.
  if (!schnitte.length || schnitte[0].m > strom.vonM) schnitte.unshift({ m: strom.vonM });
  if (schnitte.at(-1)!.m < strom.bisM) schnitte.push({ m: strom.bisM });

  // Der Fluss liegt abwechselnd auf der einen und der anderen Seite des Gleises; zu sehen ist die längere Hälfte.
  const stuecke = schnitte.slice(1).map((rechts, i) => ({ links: schnitte[i], rechts }));
  const laenge = (rest: number) =>
    stuecke.reduce((summe, { links, rechts }, i) => (i % 2 === rest ? summe + rechts.m - links.m : summe), 0);
  // A tie goes to the half that contains the first piece.
  const nass = laenge(1) > laenge(0) ? 1 : 0;
  return stuecke
    .filter(({ links, rechts }, i) => {
      const innenLinks = links.lauf ? laufraender(links.lauf, parallaxen)[1] : links.m + UFER_EINZUG_M;
      const innenRechts = rechts.lauf ? laufraender(rechts.lauf, parallaxen)[0] : rechts.m - UFER_EINZUG_M;
      // The parity belongs to the index before filtering, so both conditions must be tested in the
      // same step. At least 6 m of water must remain between the inner edges.
      return i % 2 === nass && innenRechts - innenLinks >= KLEINSTES_WASSER_M;
    })
    .map(({ links, rechts }) => flussband(strom, links, rechts, parallaxen));
}

function seite({ lauf }: Schnitt): Flussseite {
  if (!lauf) return { art: "fern" };
  // Runs just for pieces that are kept, so bridges beside discarded pieces stay available to later
  // banks.
  lauf.band = true;
  return { art: "nah", lauf };
}

function flussband(strom: Ufer, links: Schnitt, rechts: Schnitt, parallaxen: readonly number[]): Flussband {
  // The bank's own name takes precedence; a bridge helps out when that is missing, but "Aarekanal"
  // does not turn the band into a big river.
  const bruecke = [links, rechts]
    .map(({ lauf }) => lauf?.name ?? "")
    .find((name) => GROSSER_FLUSS.test(name) && !KUENSTLICH.test(name));
  const fluss = strom.fluss || bruecke || "";
  const breit = strom.fluss ? strom.breit : bruecke !== undefined;
  const breiteM = schlageNach(BANDBREITEN, fluss, 60);
  // Searches from the far side for the first plane whose shoreline setback fits the river. At
  // parallax 0.2 the setback is 15 / 0.2 = 75, which needs a width of at least 58 m.
  const offen = [0, 1, 2].find((ebene) => UFERBOGEN.abstand / parallaxen[ebene] <= UFERBOGEN.versatz + breiteM);
  return {
    vonM: links.m,
    bisM: rechts.m,
    links: seite(links),
    rechts: seite(rechts),
    breit,
    fluss,
    breiteM,
    tiefste: breit ? (offen ?? 3) : 3,
    richtung: fliessrichtung(strom.fluss || String(Math.round(strom.vonM))),
  };
}

/** Derselbe Fluss fließt überall gleich. */
function fliessrichtung(name: string): 1 | -1 {
  // The remainder keeps `h` below 100003, so the multiplication stays within exact integers even
  // for long names.
  let h = 7;
  for (const zeichen of name) h = (h * 31 + zeichen.charCodeAt(0)) % 100_003;
  return streuung(h)() < 0.5 ? 1 : -1;
}

function uferbogen(parallaxe: number): number {
  const { abstand, versatz, radius } = UFERBOGEN;
  // At parallax 0.25 the depth is 60 - 17 = 43 and the inset 80 - sqrt(6400 - 37²), about 9.1 m.
  // From a depth of 80 the arc has run out and the inset is 0. A negative depth, above parallax
  // 15/17, would have no real root.
  const tiefe = abstand / parallaxe - versatz;
  return tiefe >= radius ? 0 : radius - Math.sqrt(radius ** 2 - (radius - tiefe) ** 2);
}

function seezonen(band: Flussband, ebene: number, parallaxe: number): Seezone[] {
  const { vonM, bisM, links, rechts, breit, breiteM, tiefste, fluss, richtung } = band;
  if (!breit) return [];
  const zone = (von: number, bis: number): Seezone => ({ vonM: von, bisM: bis, fluss, richtung });
  // On planes beyond the river's reach, water shows just at ends without a bridge, as strips of
  // the river's width clamped to the band.
  if (ebene < tiefste) {
    const streifen: Seezone[] = [];
    if (links.art === "fern") streifen.push(zone(vonM, Math.min(bisM, vonM + breiteM)));
    if (rechts.art === "fern") streifen.push(zone(Math.max(vonM, bisM - breiteM), bisM));
    return streifen;
  }
  const rand = (art: Flussseite, endeM: number, einwaerts: 1 | -1) => {
    if (art.art === "fern") return endeM + einwaerts * uferbogen(parallaxe);
    const { mitteM, anteil } = art.lauf.grenzen[ebene];
    // Yields the outer edge of the course, so the open water includes the stretch under the
    // bridge: centre 300, width 20 and equal share and parallax give 290 on the left end.
    return mitteM - (einwaerts * art.lauf.breiteM * anteil) / parallaxe / 2;
  };
  const von = rand(links, vonM, 1);
  const bis = rand(rechts, bisM, -1);
  return bis - von > KLEINSTER_SEE_M ? [zone(von, bis)] : [];
}

/** Offenes Wasser auf einer der drei fernen Ebenen. */
export function stromSeeZonen(plan: Flussplan, ebene: number): readonly Seezone[] {
  // The cast lets any plane number through; those without an entry yield an empty list.
  return plan.seeZonen[ebene as 0 | 1 | 2] ?? [];
}

/** Der breite Fluss, der auf Ebene 3 an dieser Stelle liegt; null auf allen anderen Ebenen. */
export function breiterStrom(
  plan: Flussplan,
  ebene: Bildebene,
  vonM: number,
  bisM = vonM,
): { links: number; rechts: number } | null {
  if (ebene.nummer !== 3) return null;
  for (const band of plan.baender) {
    if (!band.breit) continue;
    const links = band.vonM + (band.links.art === "fern" ? BAND_EINZUG_M : 0);
    const rechts = band.bisM - (band.rechts.art === "fern" ? BAND_EINZUG_M : 0);
    // With the default `bisM` this tests a single point, which must lie strictly between the
    // edges. A 150 m band without bridges keeps 150 - 140 = 10 m and is skipped.
    if (rechts - links > KLEINSTES_BAND_M && bisM > links && vonM < rechts) return { links, rechts };
  }
  return null;
}
