/*
 * Draws two drying sheds with ventilation boards, one seen from the eaves side and one from the
 * gable. Both share the palette, the bay width and the frame helper, and both compute board fields
 * that fit exactly between sill, rail, top plate and posts. The chosen board position also steers
 * other parts: the slats of the ridge turret in the first shed and the gate in the second. Frames
 * are placed over the boards, roofs over the frames.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { OHNE_KAEMPFER, zeichneGiebelabschluss, zeichneQuaderecken } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { type Wandfeld, zeichneLuftbretter } from "../../../zeichnen/haus/hof/luftbretter.ts";
import { zeichneBrettertor, zeichneTenntor } from "../../../zeichnen/haus/hof/tore.ts";
import { giebelfront, giebellinie } from "../../../zeichnen/haus/hof/umrisse.ts";
import { zeichneHoflagen } from "../../../zeichnen/haus/linien.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { zeichneBlock } from "../../../zeichnen/stift/block.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";

/**
 * Each pair holds the board colour and a darker one for the frame; the callers destructure in this
 * order.
 */
const BRETT_UND_RAHMEN = [
  ["#8d8574", "#6a6254"],
  ["#7f6c54", "#5c4a36"],
  ["#6d5641", "#4c3a2a"],
  ["#98907f", "#736a5a"],
];
const ZIEGEL = ["#8e4a34", "#98563e", "#7d4a3a", "#86503e"];
/**
 * The doubled entry makes the partly open position likelier. The const assertion keeps the literal
 * types, which would otherwise widen to string.
 */
const BRETTSTELLUNGEN = ["zu", "offen", "teils", "teils"] as const;
const SPALT = "#2a2016";
const JOCH = 2.5;

/**
 * The 0.11 on either side is half the width of a post, so bay 1 runs from 2.61 to 4.89 instead of
 * 2.5 to 5.
 */
const wandfeld = (joch: number, y0: number, y1: number): Wandfeld => [
  JOCH * joch + 0.11,
  JOCH * (joch + 1) - 0.11,
  y0,
  y1,
];

/** Schwelle, Riegel, Rähm und die Ständer zwischen den Jochen. */
function rahmenwerk(s: Zeichenstift, y0: number, y1: number, riegel: number[], farbe: string): Malschicht {
  // Posts are centred on the bay limits, but the outer two would stick out by half: the first
  // would start at -0.11 and is held at 0.
  const staender = feldgrenzen(0, s.b, s.b / JOCH).map((x) =>
    s.kasten(Math.max(0, Math.min(s.b - 0.22, x - 0.11)), y0, 0.22, y1 - y0, farbe),
  );
  return [
    s.kasten(0, y0, s.b, 0.24, farbe),
    riegel.map((y) => s.kasten(0, y, s.b, 0.2, farbe)),
    s.kasten(0, y1 - 0.3, s.b, 0.3, farbe),
    staender,
  ];
}

export const zeichneTabakschopf = hofzeichner("k-tabakschopf", 20, (s, _licht, zufall) => {
  const [brett, rahmen] = waehleAus(zufall, BRETT_UND_RAHMEN);
  const ziegel = waehleAus(zufall, ZIEGEL);
  const stein = waehleAus(zufall, ["#b3ab98", "#a89a86", "#b9a38c"]);
  const stellung = waehleAus(zufall, BRETTSTELLUNGEN);
  const mitReiter = zufall() < 0.7;
  const torjoch = waehleAus(zufall, [1, 2, 5]);
  const torX = JOCH * torjoch;

  const sockel = [s.kasten(0, 0, 20, 0.5, stein), zeichneHoflagen(s, 0.05, 19.95, 0, 0.5, 0.25, "#00000026")];
  // The heights follow the frame: 0.74 is 0.5 plus the 0.24 sill, rails of 0.2 start at 3.2 and
  // 5.4, and 7.3 is 7.6 less the 0.3 plate. The gate bay drops its lowest field, leaving 23.
  const felder = zaehle(8).flatMap((joch) =>
    [wandfeld(joch, 0.74, 3.2), wandfeld(joch, 3.4, 5.4), wandfeld(joch, 5.6, 7.3)].slice(joch === torjoch ? 1 : 0),
  );
  const wand = [
    s.kasten(0, 0.5, 20, 7.1, brett),
    zeichneLuftbretter(s, felder, stellung, zufall),
    rahmenwerk(s, 0.5, 7.6, [3.2, 5.4], rahmen),
  ];
  const tor = [
    zeichneBrettertor(s, torX + 0.2, torX + 2.3, 3.1, rahmen),
    s.kasten(torX + 0.1, 0, 2.3, 0.1, stein, false),
  ];
  const latten = senkrechte(schritte(5.5, 14.7, 0.3), 12.25, 13.05);
  // Goes before the main roof, whose ridge at 12.2 hides the lower edge at 12.1; the turret's own
  // roof follows after.
  const reiter = mitReiter && [
    s.kasten(5.2, 12.1, 9.6, 1.05, brett),
    stellung === "zu" ? s.buendel(latten, "#00000038", 0.03) : s.buendel(latten, SPALT, 0.1),
  ];
  const reiterdach = mitReiter && [
    s.kasten(5.2, 12.1, 9.6, 0.12, rahmen, false),
    zeichneTraufdach(s, 4.75, 15.25, 13.1, 13.85, ziegel, { reihe: 0.3 }),
  ];
  return [
    sockel,
    wand,
    tor,
    zeichneTraufschatten(s, 0, 20, 7.6, 0.45),
    reiter,
    zeichneTraufdach(s, -0.8, 20.8, 7.6, 12.2, ziegel, { reihe: 0.42 }),
    reiterdach,
  ];
});

export const zeichneBroyeTabakschopf = hofzeichner("k-tabakschopf-broye", 10, (s, _licht, zufall) => {
  const [brett, rahmen] = waehleAus(zufall, BRETT_UND_RAHMEN);
  const ziegel = waehleAus(zufall, ZIEGEL);
  const putz = waehleAus(zufall, ["#ddd6c4", "#d6cdb6", "#e2dccb"]);
  const stein = waehleAus(zufall, ["#cdbf9a", "#c4b48e"]);
  const stellung = waehleAus(zufall, BRETTSTELLUNGEN);
  const walm = zufall() < 0.5 ? 12.4 : 11.6;
  const [traufe, spitze] = [8.2, 14.2];
  const ortgang = giebellinie(0, 10, traufe, spitze);

  const mauer = [
    s.kasten(0, 0, 10, 3.4, putz),
    zeichneQuaderecken(s, 10, 0, 3.4, stein),
    zeichneTenntor(s, 3.7, 2.6, 2.9, stein, rahmen, { offen: stellung !== "zu" }),
    zeichneHoffenster(s, 7.9, 1.4, 0.55, 0.75, HOF_LOCHFARBE, { gewaende: stein, ...OHNE_KAEMPFER }),
  ];
  const felder = zaehle(4).flatMap((joch) => [wandfeld(joch, 3.64, 5.75), wandfeld(joch, 5.95, 7.9)]);
  const trockenboden = [
    s.eck(giebelfront(0, 10, 3.4, traufe, spitze, walm), brett),
    zeichneLuftbretter(s, felder, stellung, zufall),
  ];
  // Joints end 0.1 below the verge or the cut-off tip, whichever is lower; in the middle, with
  // walm at 11.6, that is 11.5. The filter keeps the strip around the hatch, 4.3 to 5.7, free of
  // lines.
  const fugen = schritte(0.3, 10, 0.3)
    .filter((x) => x < 4.25 || x > 5.8)
    .map((x): Linie => [x, traufe, x, Math.min(walm, ortgang(x)) - 0.1]);
  const giebel = [
    s.buendel(fugen, "#00000030", 0.03),
    s.buendel([...senkrechte([2.6, 7.4], 8.9, 9.9), ...senkrechte([3.2, 6.8], 8.9, 10.3)], SPALT, 0.12),
  ];
  // The small block comes after the rope and covers its upper end at 11.2.
  const aufzug = [
    s.kasten(4.3, 9, 1.4, 1.5, "#3a2e24"),
    zeichneBlock(s, 4.36, 9, 0.64, 1.44, rahmen),
    s.strich(5, 11.2, 5, 8.6, "#3a3128", 0.7),
    s.kasten(4.85, 11, 0.3, 0.3, rahmen),
  ];
  return [
    mauer,
    trockenboden,
    giebel,
    aufzug,
    rahmenwerk(s, 3.4, traufe, [5.75], rahmen),
    zeichneGiebelabschluss(s, 0, 10, traufe, spitze, ziegel, { walm, first: walm + 1.5, firstHalb: 0.4 }),
  ];
});
