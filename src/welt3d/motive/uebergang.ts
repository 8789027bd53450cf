// Ein Bahnübergang vom Gleis aus: Die Straße kommt auf den Betrachter zu und läuft hinter den Schienen weiter.
import { mischeBaufarbe } from "../../zeichnen/stift/farbe.ts";
import { blass, gruppe, neueSkizze, reihe, type Skizze, type Strecke } from "./skizze.ts";

const DUNST = "#b9cfe4";
const HALB = 3.25;
/**
 * The road is 4.3875 to each side at the front edge but 3.25 at the rails, which makes it spread
 * towards the viewer.
 */
const HALB_VORN = 1.35 * HALB;
const VORDERKANTE_PX = 134;
const [BELAG, ROT, WEISS, PFOSTEN] = ["#a49c8f", "#c0392b", "#f2f2f0", "#6b6b66"];
const SEITEN = [-1, 1];

const dunstig = (farbe: string, anteil: number): string => mischeBaufarbe(farbe, DUNST, anteil);

/** Ein Balken von so vielen Metern Breite, stumpf abgeschnitten. */
const balken = (p: Skizze, strecke: Strecke, farbe: string, breit: number, deckung = 1) =>
  blass(p.strich(...strecke, farbe, p.dick(breit), false), deckung);

/**
 * lang carries a sign: a negative value lets the boom run left from u, because both ends of a
 * field are computed from it. Even fields are red, so the field that starts at the post is red.
 */
function schlagbaum(
  p: Skizze,
  u: number,
  v: number,
  lang: number,
  felder: number,
  breit: number,
  dunst: number,
): string[] {
  return reihe(0, felder, 1).map((k) =>
    balken(
      p,
      [u + (lang * k) / felder, v, u + (lang * (k + 1)) / felder, v],
      dunstig(k % 2 ? WEISS : ROT, dunst),
      breit,
    ),
  );
}

function ferneSchranke(p: Skizze, seite: number): string {
  // The far posts stand around 0.315 instead of 0, as the road behind the rails drifts to the
  // right: seite 1 gives 2.73 and seite -1 gives -2.1.
  const [u, fuss] = [0.9 * 0.35 + seite * (0.62 * HALB + 0.4), 1.43];
  const arm = fuss + 1.05 * 0.62;
  return gruppe("fernschranke", [
    ...schlagbaum(p, u, arm, -seite * 0.92 * 0.62 * HALB, 4, 0.11, 0.16),
    balken(p, [u, arm + 0.35, u, fuss], dunstig(PFOSTEN, 0.16), 0.1),
  ]);
}

/**
 * vorn is the front edge in metres relative to the rails: a rail at y = 100 with 10 pixels per
 * metre gives (100 - 134) / 10 = -3.4.
 */
function fahrbahn(p: Skizze, vorn: number): string {
  return gruppe("fahrbahn", [
    p.eck(
      [
        [-HALB, 0.05],
        [HALB, 0.05],
        [HALB_VORN, vorn],
        [-HALB_VORN, vorn],
      ],
      BELAG,
      false,
    ),
    ...SEITEN.map((seite) => balken(p, [seite * HALB, 0.05, seite * HALB_VORN, vorn], "#4a453d", 0.08, 0.85)),
    ...SEITEN.map((seite) =>
      balken(p, [seite * 0.42 * 0.9 * HALB, 0, seite * 0.42 * HALB_VORN, vorn], "#8c8478", 0.42, 0.75),
    ),
  ]);
}

function andreaskreuz(p: Skizze): string {
  const [u, v] = [-HALB - 1.6, 2.5];
  // Flipping seite flips the slope, so the two boards cross at (u, v). The white pair has to come
  // first: the narrower red pair then covers its middle and leaves a white rim.
  const bretter = (farbe: string, breit: number) =>
    SEITEN.map((seite) => balken(p, [u - 0.7, v + seite * 0.49, u + 0.7, v - seite * 0.49], farbe, breit));
  return gruppe("andreaskreuz", [
    balken(p, [u, -0.6, u, v], "#8a8a84", 0.12),
    ...bretter(WEISS, 0.16),
    ...bretter(ROT, 0.07),
  ]);
}

function naheSchranke(p: Skizze, seite: number): string {
  // The posts stand at 3.75 and -3.75. Each arm reaches 0.92 * 3.25 = 2.99 inwards and ends 0.76
  // from the middle, so the two booms leave a gap of about 1.5.
  const [u, fuss] = [seite * (HALB + 0.5), -0.75];
  const arm = fuss + 1.05;
  return gruppe("schranke", [
    balken(p, [u, fuss, u, fuss + 1.55], PFOSTEN, 0.16),
    ...schlagbaum(p, u, arm, -seite * 0.92 * HALB, 5, 0.16, 0),
    balken(p, [u, arm, u + seite * 0.28, arm + 0.35], PFOSTEN, 0.08),
    p.kreis(u + seite * 0.28, arm + 0.35, 0.18, "#4a4a46", false),
  ]);
}

export function zeichneUebergang({
  mitteX,
  schieneBei,
  jeMeter,
}: {
  mitteX: number;
  schieneBei(x: number): number;
  jeMeter: number;
}): string {
  // The rail height at mitteX becomes the origin of the sketch, and jeMeter its scale, so the
  // helpers can work in metres.
  const y = schieneBei(mitteX);
  const p = neueSkizze({ x: mitteX, y, k: jeMeter, s: 1 });
  // The order is the depth: road beyond the rails, far barriers, near road, then the things in
  // front. Later parts cover earlier ones, so a swap would put distant pieces on top of near ones.
  const teile = [
    p.eck(
      [
        [-HALB, 0],
        [HALB, 0],
        [0.9 + 0.42 * HALB, 2.6],
        [0.9 - 0.42 * HALB, 2.6],
      ],
      dunstig(BELAG, 0.12),
      false,
    ),
    ...SEITEN.map((seite) => ferneSchranke(p, seite)),
    fahrbahn(p, (y - VORDERKANTE_PX) / jeMeter),
    ...[-0.12, -0.34, -0.56].map((v) => balken(p, [-HALB, v, HALB, v], "#5c4a38", 0.1, 0.7)),
    andreaskreuz(p),
    ...SEITEN.map((seite) => naheSchranke(p, seite)),
  ];
  return gruppe("uebergang", teile, ' opacity="1.00"');
}
