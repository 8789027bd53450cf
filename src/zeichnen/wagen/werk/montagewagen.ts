// Der Montagewagen, der Tragseil und Fahrdraht zieht. Alle Maße gelten vor dem Wenden.
import {
  feld,
  gruppe,
  kreis,
  mittig,
  type Paar,
  rechteck,
  reihe,
  svg,
  verschoben,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { WAGENBODEN_Y } from "../masse.ts";
import { doppelStrich, feineLinie, hochweg, kraeftig, querweg, zart } from "../striche.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import { ARBEITER_JACKEN, zeichneArbeiterStehend } from "./arbeiter.ts";
import {
  bildeBauteil,
  DECK_Y,
  gewendet,
  VERBORGEN,
  type Werkfarben,
  werkwagenFarben,
  zeichneArbeitszone,
  zeichneBaumarke,
  zeichneDeck,
  zeichneTonnendach,
  zeichneWerkfenster,
  zickzack,
} from "./werkteile.ts";

/**
 * Centre of the scissor lift, its base box (5 to 29) and the platform (4 to 30). The stopping zone
 * and the marker use it too, so they belong to the platform and not to the tower.
 */
const SCHLITTEN_MITTE = 17;
const SCHLITTEN_Y = -17.5;
/**
 * The x positions of the two tower posts. Fixed frame and sledge use the same pair, so their
 * towers coincide while the sledge is in its drawn position.
 */
const TURM = [40, 45] as const;
/**
 * The wires begin here, at the centre of the rollers on the holders.
 */
const ROLLE_X = 35.5;
const SCHERE_Y = -20.5;
/**
 * Height of the fully extended scissors.
 */
const SCHERE_HUB = 21.5;
const BUEHNE_Y = -20.6;
const LEITROHR = "#9aa0a3";
/** `y` ist die Höhe des eingefahrenen Halters, `rohr` die Stelle seines Leitrohrs. */
const DRAEHTE = [
  { rolle: "drahtTrag", y: -39, rohr: 49, stil: strich("#3a3d40", 0.35) },
  { rolle: "drahtFahr", y: -23.5, rohr: 47, stil: strich("#2a2c2e", 0.45) },
];

/**
 * `zickzack` starts on side -1, so the lattice begins at the left post at the foot and climbs to
 * `oben`. The posts are painted afterwards and cover the ends of the diagonals.
 */
function zeichneTurm(oben: number, felder: number, pfosten: number, farben: Werkfarben): string {
  const gitter = zickzack(felder, (t, s) => [TURM[s < 0 ? 0 : 1], SCHLITTEN_Y + t * (oben - SCHLITTEN_Y)]);
  return reihe(
    doppelStrich(gitter, farben.stahl, 0.4),
    TURM.map((x) => mittig(x + 0.1, oben, pfosten, SCHLITTEN_Y - oben, zart(farben.stahl))),
  );
}

function zeichneGeruest(farben: Werkfarben): string {
  // Each guide tube rises to 2 units below its wire height and then bends to the right-hand post.
  // For the height -39 it goes up at x = 49 to -37 and curves over to (45, -39).
  const rohre = DRAEHTE.map(({ y, rohr }) => svg`M${rohr} ${SCHLITTEN_Y}V${y + 2}Q${rohr} ${y} ${TURM[1]} ${y}`);
  return zeichneTurm(-41.5, 4, 1, farben) + doppelStrich(rohre.join(""), LEITROHR, 0.8);
}

/**
 * Floor, wheels, outer tower and scissor box form one part, so they travel together. The wheels
 * reach down to -15.05 and thereby touch the rail, whose top is at -15.1.
 */
function zeichneSchlitten(farben: Werkfarben): string {
  return reihe(
    feld(4, 51, SCHLITTEN_Y, SCHLITTEN_Y + 1.2, zart(farben.kran)),
    [7, 19, 29, 42, 49].map(
      (x) => kreis(x, -15.8, 0.75, zart(farben.eisen)) + kreis(x, -15.8, 0.25, flaeche(farben.rohr)),
    ),
    zeichneTurm(-47, 5, 1.4, farben),
    mittig(42.6, -47.8, 7, 1, zart(farben.stahl)),
    doppelStrich(reihe(DRAEHTE.map(({ rohr }) => hochweg(rohr, SCHLITTEN_Y, -47))), LEITROHR, 0.8),
    rechteck(5, SCHERE_Y, 24, 3, kraeftig(farben.eisen)),
  );
}

/**
 * The arm reaches from the left tower post to the roller and is drawn at the retracted height `y`.
 */
const zeichneHalter = (y: number, farben: Werkfarben) =>
  doppelStrich(querweg(TURM[0], ROLLE_X, y), farben.kran, 0.8) +
  kreis(ROLLE_X, y, 1.4, zart(farben.eisen)) +
  kreis(ROLLE_X, y, 0.5, flaeche(farben.rohr));

function zeichneSchere(farben: Werkfarben): string {
  // Three crosses of about 7.17 units each add up to the full lift.
  const stufe = SCHERE_HUB / 3;
  // Drawn fully extended, upwards from y = 0. The caller squeezes the part to a hundredth of its
  // height, about 0.2 units, so lifting only means changing that scale. This works because the
  // part has its origin at the foot of the scissors.
  const kreuze = wiederhole(3, (i) => svg`M-10 ${-i * stufe}l20 ${-stufe}M10 ${-i * stufe}l-20 ${-stufe}`);
  return doppelStrich(kreuze.join(""), farben.stahl, 0.7);
}

function zeichneBuehne(farben: Werkfarben): string {
  // The rail is 9.1 above the platform, at -29.7, and the middle bar halfway between, at -25.15.
  const handlauf = BUEHNE_Y - 9.1;
  const gelaender =
    svg`M4.4 ${BUEHNE_Y}V${handlauf}H29.6V${BUEHNE_Y}` +
    hochweg(SCHLITTEN_MITTE, BUEHNE_Y, handlauf) +
    querweg(4.4, 29.6, (BUEHNE_Y + handlauf) / 2);
  return doppelStrich(gelaender, farben.kran, 0.45) + feld(4, 30, BUEHNE_Y, BUEHNE_Y + 1.6, zart(farben.dunkel));
}

/**
 * Needs one pair of arm values for each of the two places, in the same order. Both poses use the
 * same places, so one can replace the other without the men jumping sideways.
 */
const zeichneMonteure = (...arme: Paar[]) =>
  [12, 22].map((x, i) => verschoben(x, BUEHNE_Y, zeichneArbeiterStehend(ARBEITER_JACKEN[i], arme[i])));

function zeichneBude(farben: Werkfarben, wf: Wagenfarben): string {
  return reihe(
    feld(48, 61, -34.2, WAGENBODEN_Y, kraeftig(farben.haus)),
    zeichneTonnendach(47, 62, -33.8, -36.4, farben.dach),
    zeichneWerkfenster(50, -30.2, 4.5, 4.5, wf),
    feld(55.5, 59.5, -30.2, -13.6, zart(farben.hausDunkel)),
    feineLinie(48.5, -33.2, 48.5, -13.8, farben.hell, 0.3, 0.5),
  );
}

/**
 * The order is the stacking order. The sledge follows the fixed frame and hides most of its tower.
 * The hut comes last because the sledge floor reaches to x = 51 while the hut begins at 48, so
 * that end disappears behind it. The wires run 100 units towards negative x and are hidden at
 * first; mirroring makes them run the other way.
 */
export function zeichneMontagewagen(f: Tagesfarben, wf: Wagenfarben, ende: number): string {
  const farben = werkwagenFarben(f);
  // The rail for the sledge with a stop at either end, tied to `ende` on the right.
  const laufbahn = [
    feld(3.7, ende - 1.5, -15.1, DECK_Y, zart(farben.eisen)),
    [3.2, ende - 2].map((x) => rechteck(x, -16.4, 1, 2, zart(farben.dunkel))),
  ];
  return gruppe(
    "kasten kasten--montage",
    gewendet(
      zeichneDeck(3.2, ende - 1, wf),
      laufbahn,
      bildeBauteil("geruest", 0, 0, zeichneGeruest(farben)),
      bildeBauteil("schlitten", 0, 0, zeichneSchlitten(farben)),
      bildeBauteil(
        "halter",
        0,
        0,
        DRAEHTE.map(({ y }) => zeichneHalter(y, farben)),
      ),
      DRAEHTE.map(({ rolle, y, stil }) => bildeBauteil(rolle, ROLLE_X, y, waagrecht(0, -100, 0, stil), VERBORGEN)),
      bildeBauteil("schere", SCHLITTEN_MITTE, SCHERE_Y, zeichneSchere(farben), { stand: "scale(1 0.01)" }),
      bildeBauteil("buehne", 0, 0, zeichneBuehne(farben)),
      bildeBauteil("monteureArbeit", 0, 0, zeichneMonteure([170, -15], [15, -165]), VERBORGEN),
      bildeBauteil("monteureRuhe", 0, 0, zeichneMonteure([10, -10], [5, -20]), VERBORGEN),
      zeichneArbeitszone("Montage", SCHLITTEN_MITTE),
      zeichneBaumarke("Montage", SCHLITTEN_MITTE),
      zeichneBude(farben, wf),
    ),
  );
}
