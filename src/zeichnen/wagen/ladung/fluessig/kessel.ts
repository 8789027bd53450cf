// Ein genieteter Kessel auf zwei Sätteln, mit Dom, Spannbändern und Leiter.
import { heller, holeDaempfung, UMRISS_FARBE } from "../../../fahrzeug/farben.ts";
import { kreis, mittig, pfad, reihe, senkrecht, svg, waagrecht } from "../../../fahrzeug/formen.ts";
import { zeichneNietlinie } from "../../../fahrzeug/nieten.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { beiAnteilen, hochweg, mitUmriss, querweg, wege } from "../../striche.ts";
import { tiefer, type Wagenfarben } from "../../wagenfarben.ts";

/**
 * Half the height of the shell, which is therefore 15.6 tall.
 */
const R = 7.8;
const WOELBUNG = 1.8;
/**
 * An absolute y coordinate, unlike the other measures here, which follow `boden`. A different
 * floor height does not move the anchor points of the straps.
 */
const ANKER_Y = -11;
/** `weit` ist der Anteil des Durchmessers, den die Spur hinabläuft. */
const TROPFEN = [
  { versatz: -2, weit: 0.55, halb: 0.45 },
  { versatz: -0.6, weit: 0.85, halb: 0.3 },
  { versatz: 1.1, weit: 0.45, halb: 0.55 },
  { versatz: 2.3, weit: 0.7, halb: 0.35 },
];

/**
 * Draws each streak from the top of the shell downwards, then a patch across the top. The patch is
 * 5.4 wide and so covers the starts of all streaks, which lie between -2.45 and 2.65 from the
 * middle.
 */
function zeichneTropfspuren(mitte: number, y: number, r: number, f: Tagesfarben): string {
  const pech = holeDaempfung(f)("#0b0a09");
  const oben = y - r;
  const spuren = TROPFEN.map(({ versatz, weit, halb }) => {
    const x = mitte + versatz;
    // With r = 7.8 and `weit` 0.55 the streak ends 8.58 below the top. The rounded drop then
    // bulges a little past this point.
    const spitze = oben + 2 * r * weit;
    const taille = (oben + spitze) / 2;
    const weg =
      svg`M${x - halb} ${oben}C${x - halb} ${taille} ${x - 0.6 * halb} ${spitze - 0.6} ${x - 0.7 * halb} ${spitze - 0.3}` +
      svg`Q${x} ${spitze + 1.4 * halb} ${x + 0.7 * halb} ${spitze - 0.3}` +
      svg`C${x + 0.6 * halb} ${spitze - 0.6} ${x + halb} ${taille} ${x + halb} ${oben}Z`;
    return (
      pfad(weg, flaeche(pech)) + senkrecht(x - 0.1, oben + 0.3, spitze - 0.8, strich(heller(pech, 0.35), 0.12, 0.6))
    );
  });
  return reihe(spuren, mittig(mitte, oben - 0.2, 5.4, 0.9, flaeche(pech), 0.4));
}

/**
 * The default colour depends on `tropfen`, which must therefore stay ahead of `farbe` in the
 * parameter list. Passing undefined for `farbe` also selects that default.
 */
export function zeichneKesselLadung(
  anfang: number,
  ende: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  tropfen = false,
  farbe = tropfen ? "#24211e" : "#3d4246",
): string {
  const blech = holeDaempfung(f)(farbe);
  const schatten = tiefer(blech, 0.45);
  // Leaves 2.2 between the shell and the floor for the saddles. With `boden` 0 the axis lies at
  // -10, the top at -17.8 and the bottom at -2.2.
  const y = boden - 2.2 - R;
  const [oben, unten] = [y - R, y + R];
  // Room for the curved ends: their control points stand out by 1.8, so the curve itself bulges by
  // 1.35 and stays 0.25 inside `anfang` and `ende`.
  const [von, bis] = [anfang + 1.6, ende - 1.6];
  const mitte = (von + bis) / 2;
  const umriss =
    svg`M${von} ${oben}H${bis}C${bis + WOELBUNG} ${oben} ${bis + WOELBUNG} ${unten} ${bis} ${unten}` +
    svg`H${von}C${von - WOELBUNG} ${unten} ${von - WOELBUNG} ${oben} ${von} ${oben}Z`;
  const naehte = [...beiAnteilen(von, bis, 0.25, 0.5, 0.75), von + 0.3, bis - 0.3];
  const saettel = beiAnteilen(von, bis, 0.2, 0.8);
  const sattel = (x: number) =>
    svg`M${x - 1.4} ${boden}V${unten - 1.4}Q${x} ${unten - 0.4} ${x + 1.4} ${unten - 1.4}V${boden}Z`;
  // The dark wide line under the lighter narrow one gives the strap its outline, so the dark one
  // has to come first.
  const spannband = (x: number) => [
    senkrecht(x, oben, ANKER_Y, stumpf(UMRISS_FARBE, 0.75)),
    senkrecht(x, oben + 0.1, ANKER_Y, stumpf(heller(f.metall, 0.12), 0.42)),
    kreis(x, ANKER_Y, 0.45, mitUmriss(f.rahmen, 0.15)),
  ];
  // `as const` makes this a pair of fixed length, which lets the spread in `querweg(...holme, …)`
  // pass the type check.
  const holme = [von + 2.6, von + 4.1] as const;
  const sprossen = schritte(1.2, boden - oben - 0.5, 1.4).map((hoehe) => querweg(...holme, boden - hoehe));
  // Later parts cover earlier ones. The shell comes first, then its shading and seams, the dome,
  // the saddles that hide its lower edge, the straps and the ladder. The streaks go on top because
  // they run down over the finished shell.
  return reihe(
    pfad(umriss, mitUmriss(blech, 0.45)),
    waagrecht(von, bis, y - 0.55 * R, stumpf(heller(blech, 0.28), 0.3 * R, 0.3)),
    waagrecht(von, bis, y + 0.6 * R, stumpf(schatten, 0.4 * R, 0.4)),
    naehte.map((x) => zeichneNietlinie(x, oben + 0.4, x, unten - 0.4, 16, UMRISS_FARBE, 0.14)),
    mittig(mitte, oben - 2.4, 5.2, 2.8, mitUmriss(blech, 0.35)),
    mittig(mitte, oben - 3, 6, 0.75, mitUmriss(schatten, 0.2), 0.3),
    mittig(mitte, unten - 0.2, 1.2, boden - unten + 0.2, mitUmriss(f.rahmen, 0.15)),
    wege(saettel.map(sattel), mitUmriss(wf.eiche, 0.3)),
    [saettel[0] + 2, saettel[1] - 2].map(spannband),
    wege([...holme.map((x) => hochweg(x, boden, oben + 0.2)), ...sprossen], strich(f.rahmen, 0.25)),
    tropfen && zeichneTropfspuren(mitte, y, R, f),
  );
}
