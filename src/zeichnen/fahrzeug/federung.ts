// Blattfedern, Achslager und Achshalter.
import { mischeFarbe, schattiere } from "./farben.ts";
import { BEIDSEITS, gruppe, gruppeMit, kreis, mittig, pfad, senkrecht, svg, wiederhole } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, flaeche, mitKlasse, strich } from "./stile.ts";

/**
 * Thickness of one leaf. The leaf pack and its outline both build on it.
 */
const BLATT = 0.3;

interface Federwahl {
  lagen?: number;
  gehaenge?: number;
  /**
   * Absolute height at which the hangers end; it replaces the length in `gehaenge`.
   */
  gehaengeBis?: number;
  ton?: string;
}

/**
 * Builds the spring upwards from `y`, the top of whatever carries it, leaving a gap of 1 below the
 * lowest leaf's middle.
 */
export function zeichneFeder(x: number, y: number, laenge: number, f: Tagesfarben, w: number, wahl: Federwahl = {}) {
  const { lagen = 6, gehaenge = 2.2, gehaengeBis, ton = f.rahmen } = wahl;
  const stahl = schattiere(ton);
  const halb = laenge / 2;
  // Rise of the leaf ends above their middle. The curve's control point lies just as far below, so
  // the middle comes out exactly at `kante`.
  const pfeil = 0.03 * laenge;
  const unten = y - 1;
  // Upper edge of the longest leaf at its ends, where the hangers attach. For laenge = 20, y = -8
  // and six leaves: -9 - 1.8 - 0.6 = -11.4.
  const oben = unten - BLATT * lagen - pfeil;
  const blaetter = wiederhole(lagen, (i) => {
    // Leaf 0 lies at the bottom and is the shortest. Of six leaves it has about 0.42 of the half
    // length, while the top one has all of it.
    const arm = halb * (1 - ((lagen - 1 - i) * 0.7) / lagen);
    const kante = unten - BLATT * i;
    const weg =
      svg`M${x - arm} ${kante - pfeil}Q${x} ${kante + pfeil} ${x + arm} ${kante - pfeil}` +
      svg`v${-BLATT}Q${x} ${kante + pfeil - BLATT} ${x - arm} ${kante - pfeil - BLATT}Z`;
    return pfad(weg, flaeche(i % 2 ? stahl.grund : stahl.licht));
  });
  // The leaves carry no edges of their own; this unfilled outline is laid over them and frames the
  // pack as a whole.
  const paket =
    svg`M${x - halb} ${oben}Q${x} ${oben + 2 * pfeil} ${x + halb} ${oben}` +
    svg`L${x + 0.15 * laenge} ${unten + pfeil / 2}H${x - 0.15 * laenge}Z`;
  return gruppeMit(
    svg`class="feder" data-achse="${x}"`,
    [x - halb, x + halb].map((ende) => [
      senkrecht(ende, oben, gehaengeBis ?? oben - gehaenge, mitKlasse("gehaenge", strich(stahl.schatten, 0.45))),
      kreis(ende, oben, 0.32, fein(stahl.grund, w)),
    ]),
    blaetter,
    pfad(paket, fein("none", w)),
    mittig(x, oben - 0.25, 1.6, unten - oben + 1.2, fein(stahl.schatten, w), 0.2),
  );
}

export function zeichneAchslager(
  x: number,
  y: number,
  f: Tagesfarben,
  w: number,
  { breite = 3.2, hoehe = 3.6, ton = f.rahmen }: { breite?: number; hoehe?: number; ton?: string } = {},
): string {
  const guss = schattiere(ton);
  // `y` is the axle centre, and slightly more of the box lies above it: at a height of 3.6 it is
  // 1.98 above and 1.62 below.
  const oben = y - 0.55 * hoehe;
  return gruppeMit(
    svg`class="achslager" data-achse="${x}"`,
    mittig(x, oben, breite, hoehe, fein(guss.grund, w), 0.3),
    mittig(x, oben - 0.4, breite + 0.8, 0.7, fein(guss.schatten, w), 0.2),
    mittig(x, oben - 1.1, 1.2, 0.8, fein(guss.licht, w), 0.25),
    senkrecht(x + breite / 2 - 0.5, oben + 0.4, oben + hoehe - 0.3, strich(guss.licht, 0.25)),
    senkrecht(x - breite / 2 + 0.5, oben + 0.4, oben + hoehe - 0.3, strich(guss.schatten, 0.3)),
  );
}

/** Gabel, Lager und Feder unter einem Rahmen, dessen Unterkante bei `rahmenY` liegt. */
export function zeichneAchshalter(
  x: number,
  r: number,
  rahmenY: number,
  f: Tagesfarben,
  w: number,
  wahl: { feder?: number; lagen?: number; kasten?: number; hoehe?: number } = {},
): string {
  const { feder = 1.9 * r, lagen = 5, kasten = 0.48 * r, hoehe = 0.56 * r } = wahl;
  const eisen = schattiere(f.rahmen);
  // The fork's measures are given for a wheel of radius 5 and scale with the radius.
  const mass = r / 5;
  // The fork ends below the box, whose lower edge is at -r + 0.45 * hoehe, so the cross tie there
  // stays visible.
  const fuss = -r + 0.62 * hoehe;
  // A negative `m` mirrors the leg to the other side of the axle.
  const schenkel = (m: number) =>
    svg`M${x + 2.9 * m} ${rahmenY}L${x + 1.75 * m} ${fuss}H${x + 1.35 * m}L${x + 2.4 * m} ${rahmenY}Z`;
  // The hangers are tied to the frame instead of having a fixed length, so they meet it at
  // whatever height the spring ends.
  const federwahl = { lagen, ton: mischeFarbe(f.rahmen, f.metall, 0.45), gehaengeBis: rahmenY + 0.4 };
  // Later parts cover earlier ones: the box hides the middle of the fork. The outer group has the
  // class alone; `data-achse` sits on the box and spring groups inside it.
  return gruppe(
    "achslager",
    BEIDSEITS.map((s) => pfad(schenkel(s * mass), fein(eisen.licht, w))),
    mittig(x, fuss - 0.05, 3.7 * mass, 0.45, fein(eisen.grund, w), 0.12),
    zeichneAchslager(x, -r, f, w, { breite: kasten, hoehe }),
    BEIDSEITS.map((s) => mittig(x + (s * feder) / 2, rahmenY - 0.1, 1, 0.75, fein(eisen.grund, w), 0.15)),
    zeichneFeder(x, -r - 0.55 * hoehe, feder, f, w, federwahl),
  );
}
