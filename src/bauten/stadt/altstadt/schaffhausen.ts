/*
 * Draws a house front with a stone bay window, painted or plain, and an arched portal. One chosen
 * floor plan fixes bay, portal and ground-floor windows together, and the upper windows are then
 * thinned out around the bay. The same window lists go to the wall painting and to the window
 * drawing, so both agree on where the openings are. The bay is laid over the finished wall, and
 * the roof parts follow.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { zeichneLukarne, zeichneSchattenband, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_KAMIN } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { zeichneFassadenmalerei } from "../malerei.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { raute, rechteck, rund, verteileAchsen } from "../umrisse.ts";
import { type Erkerart, zeichneErker } from "../vorbauten.ts";

const PARTERRE = 3.9;
const GESCHOSS = 3.3;

/**
 * erker is the centre of the bay, while portal and parterre are left edges. The second and third
 * plan mirror each other on the 9 wide front: 9 - 5.76 = 3.24, and for the 1.4 wide door 9 - 1.2 -
 * 1.4 = 6.4. Change them as a pair.
 */
const GRUNDRISSE = [
  { erker: 4.5, portal: 1.2, parterre: [5.3, 7] },
  { erker: 3.24, portal: 6.4, parterre: [0.7, 4.29] },
  { erker: 5.76, portal: 1.2, parterre: [3.71, 7.3] },
];

/** So viel Platz lassen die Fenster der Mitte des Erkers, je Obergeschoss. */
const ERKERABSTAND = [2.2, 2.2, 1.4, 0];

function rautenfries(s: Stadtstift, traufe: number): string {
  // The diamonds are as wide as their step, 0.9, so neighbours meet tip to tip. Their height of
  // 0.36 leaves 0.05 of the band free above and below.
  return reihe(
    s.kasten(0, traufe - 0.58, s.W, 0.46, "#b8835a", false),
    s.lage(
      schritte(0.3, 7.9, 0.9).map((u) => raute(u, traufe - 0.35, 0.9, 0.36)),
      "#7a4a34",
      false,
    ),
  );
}

/**
 * The bay is 2.2 wide in front with 0.55 on each side, so it reaches 1.65 from mitte. The narrow
 * side panes run from 1.23 to 1.55 and stay within those sides. The sills 5 and 8.3 follow the
 * storey step of 3.3.
 */
function steinerker(s: Stadtstift, mitte: number, stein: string, deckung: Pick<Erkerart, "haube" | "zelt">): string {
  return reihe(
    zeichneErker(s, mitte, 4.45, 6.15, 2.2, 0.55, {
      stirn: stein,
      seite: "#9c8c70",
      konsole: 1.7,
      gesims: "#c7b797",
      ...deckung,
    }),
    zeichneFensterlagen(
      s,
      { gewaende: "#d3c5a7" },
      [5, 8.3].map((v) => [
        zeichneStadtfenster(mitte - 0.55, v, 1.1, 1.75, { g: 0.1, sprossen: "sechs", bank: false }),
        {
          glas: [-1.55, 1.23].map((u) => rechteck(mitte + u, v, 0.32, 1.75)),
          sturz: [rechteck(mitte - 0.8, v - 0.45, 1.6, 0.3)],
        },
      ]),
    ),
  );
}

export const zeichneSchaffhauserErkerhaus = stadtzeichner("haus-schaffhausen", 9, (s, zufall) => {
  const bemalt = zufall() < 0.7;
  const wand = waehleAus(
    zufall,
    bemalt ? ["#e2d6ba", "#ddcfb0", "#e3d9c4"] : ["#d9cdb2", "#d2c0a0", "#cdc5b3", "#d8bfa6"],
  );
  const stein = waehleAus(zufall, ["#bba98a", "#b3a384", "#c2b394"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const { erker, portal, parterre } = waehleAus(zufall, GRUNDRISSE);
  const geschweift = zufall() < 0.7;
  // Adding 0.5 turns a left edge into the centre of a 1 wide window. With the bay at 4.5 and a
  // distance of 2.2, only centres up to 2.3 or from 6.7 remain.
  const fenster = ERKERABSTAND.slice(0, geschosse).map((abstand) =>
    verteileAchsen(0.3, 8.7, 4, 1).filter((u) => Math.abs(u + 0.5 - erker) >= abstand),
  );
  // Built here and not inside reihe because it receives zufall: any draws it makes come before
  // those for frieze, hood and dormers. The three numbers bound the bay, 1.65 to either side and
  // up to 10.8.
  const malerei =
    bemalt && zeichneFassadenmalerei(s, PARTERRE, GESCHOSS, fenster, [erker - 1.65, erker + 1.65, 10.8], zufall);
  // A painted house has the frieze without a draw; a plain one draws for it.
  const mitFries = bemalt || zufall() < 0.5;
  // Exactly one of the two keys is set, and steinerker spreads it into the options of the bay. The
  // hood colour is drawn only for the curved form.
  const deckung = geschweift ? { haube: waehleAus(zufall, ["#5f7d6c", "#6a8a72", dach]) } : { zelt: dach };
  const lukarnen = waehleAus(zufall, [[2.05, 5.65], [3.85]]);
  const kamin = waehleAus(zufall, [1.35, 7.2]);
  // Three storeys give 3.9 + 9.9 + 0.25 = 14.05. The top windows end at 13.3, and the frieze
  // begins at 13.47.
  const traufe = PARTERRE + GESCHOSS * geschosse + 0.25;
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, PARTERRE, stein),
    zeichneQuaderfugen(s, 0, PARTERRE, 0.48, "#00000022", 1.25),
    malerei,
    s.pfad(rund(portal - 0.45, 0, 2.3, 3.4), "#cbbb9a"),
    zeichneHaustuer(s, portal, 1.4, 2.95, { form: "rund", gewaende: "#a89878", g: 0.08, holz: "#5a3f2c" }),
    zeichneGurtgesims(s, 3.85, 0.25, stein, 0.06),
    zeichneFensterlagen(
      s,
      { gewaende: stein },
      fensterreihe(parterre, 1.1, 1, 1.6, { sprossen: "sechs" }),
      achsen(PARTERRE, GESCHOSS, geschosse).map((boden, i) => [
        !bemalt && i > 0 && { bank: [rechteck(0, boden + 0.25, s.W, 0.1)] },
        fensterreihe(fenster[i], boden + 0.9, 1, 1.9, { g: 0.15, sprossen: "sechs", dach: i ? undefined : "gerade" }),
      ]),
    ),
    mitFries && rautenfries(s, traufe),
    steinerker(s, erker, stein, deckung),
    zeichneSchattenband(s, traufe, 0.35),
    s.kasten(0, traufe - 0.12, s.W, 0.2, "#7a5a40"),
    zeichneZeilendach(s, traufe, 5.4, dach, "#8f8577"),
    je(lukarnen, (u) => zeichneLukarne(s, u, traufe + 1.3, 1.3, 1.6, { wand, dach })),
    zeichneStadtkamin(s, kamin, traufe + 3, 3, STADT_KAMIN, 0.55),
  );
});
