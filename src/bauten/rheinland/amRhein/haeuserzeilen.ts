/*
 * Paints three kinds of closed house rows, each 18 units long. The row is first divided into plots
 * with position, width, wall colour and number of window axes; each plot then gets its own set of
 * choices, which a common house painter turns into a drawing. All choices come from one random
 * source, so the order of the draws is part of the result: an added or moved draw changes the
 * houses after it.
 */
import { hofzeichner } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { BIBERSCHWANZ, RHEINSCHIEFER, SANDSTEIN_ROT, STADTDAECHER, STADTTUEREN, ZIEGELTOENE } from "./farben.ts";
import { teileBreite, waehleOhneWiederholung, waehleVariante } from "./wahl.ts";
import { type Zeilenhausangabe, zeichneZeilenhaus } from "./zeilenhaus.ts";

const ZEILE_M = 18;
const BAROCKTUEREN = ["#5e3a26", "#4e3826", "#3f4a3c"];

interface Parzelle {
  x: number;
  b: number;
  wand: string;
  achsen: number;
}

/** Zwei oder drei Häuser Wand an Wand, möglichst keines in der Farbe des Nachbarn. */
function parzellen(zufall: Zufall, waende: readonly string[]): Parzelle[] {
  // The number of houses is drawn before the division itself, since arguments are evaluated before
  // the call.
  const breiten = teileBreite(zufall, ZEILE_M, zufall() < 0.45 ? 2 : 3);
  let ende = 0;
  // The callback advances ende, so plots must be handled from left to right. Widths 6, 5 and 7
  // give the starts 0, 6 and 11; each has two axes, because a third needs more than 7.
  return waehleOhneWiederholung(zufall, waende, breiten.length).map((wand, i) => {
    const [x, b] = [ende, breiten[i]];
    ende += b;
    return { x, b, wand, achsen: b > 7 ? 3 : 2 };
  });
}

export const zeichneRheinischeHaeuserzeile = hofzeichner("k-rheinische-zeile", ZEILE_M, (s, licht, zufall) =>
  parzellen(zufall, ["backstein", "backstein", "#ece6d8", "#e2d4b4", "#d9d6cc", "#e6d2c0"]).map(
    ({ x, b, wand, achsen }) => {
      const backstein = wand === "backstein";
      // Fields are drawn in the order written. A brick wall fixes the segmental windows without a
      // draw, so the fields below it then use earlier random values than in a plastered house.
      // Entries listed twice, such as the saddle roof, carry double weight.
      const haus: Zeilenhausangabe = {
        wand,
        achsen,
        ziegel: waehleAus(zufall, ZIEGELTOENE),
        stein: waehleAus(zufall, backstein ? ["#ece6da", "#d8cfbd"] : ["#cfc4ac", "#b9ae98", "#f2ede2"]),
        stock: zufall() < 0.4 ? 2 : 3,
        dach: waehleAus(zufall, ["sattel", "sattel", "giebel", "mansarde"]),
        fenster: backstein ? "stich" : waehleAus(zufall, ["verdacht", "gerade"]),
        laden: zufall() < 0.35,
        holz: waehleAus(zufall, STADTTUEREN),
        dachfarbe: waehleAus(zufall, STADTDAECHER),
        gurt: true,
      };
      return zeichneZeilenhaus(s, x, b, haus, licht);
    },
  ),
);

export const zeichneMainzerHaeuserzeile = hofzeichner("k-mainzer-zeile", ZEILE_M, (s, licht, zufall) => {
  const zeile = parzellen(zufall, ["#e8c9b8", "#e6d39a", "#d6dcc8", "#efe6d6", "#e3bfa0", "#dcc7a4"]);
  // Drawn once outside the loop, so the whole row shares one stone for frames and plinths, while
  // doors and roofs differ from house to house.
  const stein = waehleAus(zufall, SANDSTEIN_ROT);
  return zeile.map(({ x, b, wand, achsen }) => {
    // An undefined shutter colour is one of the four choices and is passed on as it is.
    const haus: Zeilenhausangabe = {
      wand,
      achsen,
      stein,
      sockel: stein,
      stock: zufall() < 0.5 ? 2 : 3,
      dach: waehleAus(zufall, ["mansarde", "schweif", "sattel"]),
      fenster: waehleAus(zufall, ["verdacht", "gerade"]),
      laden: zufall() < 0.3,
      laeden: waehleAus(zufall, ["#5e7456", "#6f7478", "#7a6a50", undefined]),
      holz: waehleAus(zufall, BAROCKTUEREN),
      dachfarbe: waehleAus(zufall, [...RHEINSCHIEFER, "#9a4a36"]),
      schild: "#6a3a2a",
    };
    return zeichneZeilenhaus(s, x, b, haus, licht);
  });
});

export const zeichneBadischeHaeuserzeile = hofzeichner("k-badische-zeile", ZEILE_M, (s, licht, zufall) => {
  // One manner applies to the entire row, so at most one of the three flags is true and the
  // conditions below may test them in any order.
  const manier = waehleVariante(zufall);
  const [karlsruhe, mannheim, heidelberg] = [manier === 0, manier === 1, manier === 2];
  const zeile = parzellen(
    zufall,
    karlsruhe
      ? ["#e9e1cc", "#e2d6b8", "#d8d6cc", "#ebdfc6", "#dcd0b6"]
      : ["#e8d8c0", "#efe6d6", "#e6cfa8", "#e0c4b0", "#dfe0d0"],
  );
  const stein = waehleAus(zufall, karlsruhe ? ["#c9b48e", "#bfae90"] : SANDSTEIN_ROT);
  return zeile.map(({ x, b, wand, achsen }) => {
    // The second manner fixes three storeys, mansard roof and slate without drawing; the others
    // draw one or two storeys and a tile colour. The third leaves out the string course and
    // favours gables two to one.
    const haus: Zeilenhausangabe = {
      wand,
      achsen,
      stein,
      sockel: stein,
      stock: mannheim ? 3 : waehleAus(zufall, [1, 2]),
      dach: heidelberg ? waehleAus(zufall, ["giebel", "giebel", "sattel"]) : mannheim ? "mansarde" : "sattel",
      fenster: karlsruhe ? "gerade" : "verdacht",
      laden: zufall() < 0.3,
      laeden: waehleAus(zufall, karlsruhe ? ["#6f7478", undefined] : ["#5e7456", "#4f6070", "#7a6a50"]),
      holz: waehleAus(zufall, BAROCKTUEREN),
      dachfarbe: mannheim ? RHEINSCHIEFER[0] : waehleAus(zufall, BIBERSCHWANZ),
      gurt: !heidelberg,
    };
    return zeichneZeilenhaus(s, x, b, haus, licht);
  });
});
