/*
 * Draws a village hall front with an engine gate and barred window at ground level, a coat of arms
 * between the upper windows and a clock in the gable. The drawer picks its colours, the shield's
 * charge and the optional ridge turret before anything is drawn. Parts are then listed from back
 * to front, so the roof comes last and lies over wall edges and the turret's foot.
 */
import { achsen, ecken, setzeVorlage } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { rechteckUmriss } from "../../../zeichnen/stift/umriss.ts";
import { dreieck, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { turmspitze, zeichneDorfgiebeldach } from "../daecher.ts";
import { GRAUER_SANDSTEIN, OSTSCHWEIZER_ZIEGEL, SCHALLLOCH, TORFUGE, TUERHOLZ, ZIFFERBLATT } from "../farben.ts";
import { eckverband, fensterzeile, rundportal, strahlen, wappenschild, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 12;
const MITTE = W / 2;
const TRAUFE = 6.8;
const FIRST = 12.6;

/**
 * Pairs of field colour and charge colour. They are drawn as a pair so that the charge stands out
 * from its field.
 */
const TINKTUREN = [
  ["#9a3a2e", "#e8e2d4"],
  ["#2e4a7a", "#e8e2d4"],
  ["#3a6a3a", "#d8c47a"],
];
/**
 * x counts from the shield's centre, but y is already the final height on the facade, between 4.3
 * and 5.9. The charges may therefore only be moved sideways, with y offset 0 and scale 1.
 */
const PFAHL = rechteckUmriss(-0.12, 0.12, 4.36, 5.9);
const BALKEN = rechteckUmriss(-0.45, 0.45, 5, 5.3);
const SCHRAEGBALKEN = ecken([-0.45, 5.75], [-0.3, 5.9], [0.45, 4.95], [0.35, 4.65]);

/**
 * The block starts at 12.4, a little below FIRST, so no gap shows at the ridge. The triangle ends
 * at 14.5 + 2.1 = 16.6, exactly where turmspitze takes over.
 */
function dachreiter(s: Dorfstift): string {
  return reihe(
    zeichneBlock(s, MITTE - 0.65, 12.4, 1.3, 2.1, "#8a6a48"),
    s.bogen(MITTE - 0.3, 12.9, 0.6, 1.2, SCHALLLOCH, false),
    s.eck(dreieck(MITTE - 0.85, MITTE + 0.85, 14.5, 2.1), "#5f6a6c"),
    turmspitze(s, MITTE, 16.6, 17.3),
  );
}

function erdgeschoss(s: Dorfstift, stein: string, tor: string): string {
  // spritze is the centre of a gate 2.6 wide: adding half its width, 1.3, puts its left edge at
  // 0.07 * W. arrest by contrast is a left edge, and its three bars divide the 0.5 wide pane into
  // four gaps of 0.125.
  const [spritze, arrest] = [0.07 * W + 1.3, 0.8 * W];
  return reihe(
    rundportal(s, spritze, 2.6, 3.2, 0.2, stein, tor, 3.2),
    s.striche(senkrechte([spritze - 0.65, spritze + 0.65], 0, 2.9), TORFUGE, 0.8),
    s.kasten(MITTE - 0.2, 0, 1.6, 0.3, stein),
    s.kasten(MITTE, 0.3, 1.2, 2.3, stein),
    s.kasten(MITTE + 0.1, 0.3, 1, 2.15, TUERHOLZ),
    s.kasten(arrest, 1.9, 0.7, 0.7, stein),
    s.kasten(arrest + 0.1, 2, 0.5, 0.5, s.licht),
    s.striche(senkrechte(achsen(arrest + 0.225, 0.125, 3), 2, 2.5), DORF_DUNKEL, 1),
  );
}

function giebeluhr(s: Dorfstift, y: number, stein: string): string {
  // Both hands, about 0.42 and 0.6 long, end before the hour marks that begin at radius 0.62.
  return reihe(
    s.kreis(MITTE, y, 0.95, stein),
    s.kreis(MITTE, y, 0.8, ZIFFERBLATT),
    s.striche(strahlen(MITTE, y, 0.62, 0.74, 12), DORF_DUNKEL, 0.7),
    s.strich(MITTE, y, MITTE + 0.3, y + 0.3, DORF_DUNKEL, 1.2),
    s.strich(MITTE, y, MITTE, y + 0.6, DORF_DUNKEL, 1),
  );
}

export const zeichneGemeindehaus = dorfzeichner("gemeindehaus", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#ece5d4", "#e6dcc4", "#e0d6c2"]);
  const stein = waehleAus(zufall, [...GRAUER_SANDSTEIN, "#bdb09a"]);
  const dach = waehleAus(zufall, OSTSCHWEIZER_ZIEGEL);
  const laden = waehleAus(zufall, ["#5f7458", "#8a3a2a", "#5a6a6a"]);
  const tor = waehleAus(zufall, ["#6b4a2e", "#5d5a3a", "#7a3a2a"]);
  const mitReiter = zufall() < 0.7;
  const [feld, bild] = waehleAus(zufall, TINKTUREN);
  const heroldsbild = waehleAus(zufall, [PFAHL, BALKEN, SCHRAEGBALKEN]);
  // The shield spans 4.3 to 5.9, the same heights as the window row beside it.
  return reihe(
    zeichneGiebelwand(s, 0, W, 0, TRAUFE, FIRST, putz),
    mitReiter && dachreiter(s),
    s.band(0, 0.5, stein),
    eckverband(s, 0.5, TRAUFE, 0.5, 0.55, stein),
    erdgeschoss(s, stein, tor),
    s.band(3.5, 0.2, stein),
    fensterzeile(s, s.bei(0.1, 0.3, 0.6, 0.8), 4.3, 1, 1.6, { rahmen: stein, laden }),
    wappenschild(s, MITTE, 0.9, 4.3, 5.1, 5.9, feld),
    s.eck(setzeVorlage(heroldsbild, MITTE, 0, 1), bild, false),
    giebeluhr(s, 9.1, stein),
    fensterzeile(s, s.bei(0.3, 0.63), 7.3, 0.8, 1.1),
    zeichneDorffenster(s, MITTE - 0.3, 10.7, 0.6, 0.8),
    zeichneDorfgiebeldach(s, TRAUFE, FIRST, dach, { ueber: 0.6, dicke: 0.45 }),
  );
});
