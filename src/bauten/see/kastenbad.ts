/*
 * Draws a long wooden bathing house over the water, either floating on pontoons or standing on
 * piles. The recipe first draws colours and variants, gathers them in one `Bad` and a list of
 * pavilions, and passes both to the helpers. The pavilion list is needed twice: the cabin wing
 * leaves out windows where a pavilion stands, and afterwards each pavilion is painted over the
 * wing with its roof. The layers run from the substructure up, and a jetty, if there is one, comes
 * last.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { DECKBALKEN, DUNKEL, FUGE, KERBE, PFAHL, SPROSSE, STANGE, STEGHOLZ, TAU } from "./farben.ts";
import { zeichneBehangsaum, zeichneBretterwand, zeichneKnauf, zeichnePfaehle } from "./glieder.ts";
import { zeichneLandesfahne } from "./landesfahne.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { anteilslagen } from "./umrisse.ts";

const BREITE = 40;
const TRAUFE = 4.8;
const GURT = 3.55;
const BRETTFUGE = "#0000001c";

/**
 * Choices shared by the whole building. `boden` is the top of the deck beam, where the walls
 * begin: 1.45 when floating, 1.75 on piles.
 */
interface Bad {
  wand: string;
  zier: string;
  dach: string;
  licht: string;
  boden: number;
  geschweift: boolean;
}

/**
 * `links` and `breite` bound the walls, and the roofs project beyond them. `krone` decides more
 * than the top: any value but "knauf" makes it the central building, with a gateway, a third
 * window and higher sills.
 */
interface Pavillon {
  links: number;
  breite: number;
  traufe: number;
  krone: "knauf" | "fahne" | "laterne" | "kuppel";
}

export const zeichneKastenbad = seezeichner("kastenbad", BREITE, (s, licht, zufall) => {
  const wand = waehleAus(zufall, ["#d9ceb3", "#c3cbb4", "#d6c29c", "#d3d2c4"]);
  const zier = waehleAus(zufall, ["#6a4a34", "#4f5f52", "#7a3b2e", "#5a5a66"]);
  const dach = waehleAus(zufall, ["#7d7f7a", "#6e5a4c", "#8a4a38"]);
  const schwimmt = zufall() < 0.5;
  // The corner pavilions reach from -0.4 to 5 and from 35 to 40.4, so they project 0.4 beyond the
  // wing at both ends.
  const pavillons: Pavillon[] = [-0.4, 35].map((links) => ({ links, breite: 5.4, traufe: 6.5, krone: "knauf" }));
  // A floating bath has the central pavilion in any case, and then this condition takes no random
  // draw. The number of draws therefore depends on the variant, and later choices shift with it.
  // The dome is reserved for floating baths; if it is not drawn, lantern and flag remain.
  if (schwimmt || zufall() < 0.7) {
    const krone = schwimmt && zufall() < 0.7 ? "kuppel" : zufall() < 0.6 ? "laterne" : "fahne";
    pavillons.push({ links: 16.8, breite: 6.4, traufe: 7.2, krone });
  }
  // Besides the jetty this settles the mooring posts of a floating bath: a post stands on each
  // side without a jetty, so "keiner" yields two.
  const stegseite = waehleAus(zufall, ["links", "rechts", "keiner"]);
  const unterbau = schwimmt ? 1 : 1.3;
  const bad: Bad = { wand, zier, dach, licht, boden: unterbau + 0.45, geschweift: zufall() < 0.5 };
  return [
    schwimmt
      ? [
          pontons(s, unterbau),
          stegseite !== "links" && dalbe(s, -1.8, -0.2),
          stegseite !== "rechts" && dalbe(s, 41.2, 40.2),
        ]
      : pfahlrost(s, unterbau),
    s.kasten(-0.2, unterbau, 40.4, 0.45, DECKBALKEN),
    kabinentrakt(s, bad, pavillons),
    pavillons.map((bau) => [
      pavillon(s, bad, bau),
      bau.krone === "kuppel" ? kuppel(s, bad, bau) : zeltdach(s, bad, bau),
    ]),
    stegseite !== "keiner" && steg(s, stegseite === "links" ? -9 : BREITE, unterbau, zier),
  ];
});

function pontons(s: Seestift, oben: number): Malschicht {
  // Pontoons 7.68 long at intervals of 8.08 leave gaps of 0.4. Five of them start at 0 to 32.32
  // and end exactly at 40; with another width these numbers no longer come out even.
  const ruempfe = schritte(0, BREITE, 8.08).map((a) => {
    const b = a + 7.68;
    return weg`M${[a, oben]} L${[a, 0.6]} Q${[a, 0]} ${[a + 0.6, 0]} L${[b - 0.6, 0]} Q${[b, 0]} ${[b, 0.6]} L${[b, oben]} Z`;
  });
  return [s.pfad(verbinde(ruempfe), "#45403a"), s.strich(-0.2, 0.62, 40.2, 0.62, "#00000045")];
}

/**
 * `ecke` is the x where the rope meets the end of the deck beam. The curve's control point lies at
 * 1.6, below the midpoint 1.9 of both ends, which makes the rope sag.
 */
function dalbe(s: Seestift, x: number, ecke: number): Malschicht {
  const mitte = x + 0.3;
  return [
    s.kasten(x, 0, 0.6, 3.4, PFAHL, false),
    s.kasten(x - 0.1, 3.4, 0.8, 0.2, DUNKEL, false),
    s.kurve(weg`M${[mitte, 2.6]} Q${[(mitte + ecke) / 2, 1.6]} ${[ecke, 1.2]}`, TAU, 1.1),
  ];
}

function pfahlrost(s: Seestift, oben: number): Malschicht {
  // Left edges of the piles, 0.35 wide. The braces run from the right edge of one pile to the left
  // edge of the next and change direction from bay to bay, forming a zigzag.
  const stellen = schritte(0.3, BREITE, 2.65);
  const streben = nachbarn(stellen).map(
    ([a, b], i): Linie => (i % 2 ? [a + 0.35, 0.2, b, oben] : [a + 0.35, oben, b, 0.2]),
  );
  return [zeichnePfaehle(s, stellen, 0.35, 0, oben), s.striche(streben, PFAHL, 1.4)];
}

function kabinentrakt(s: Seestift, { wand, zier, dach, licht, boden }: Bad, pavillons: Pavillon[]): Malschicht {
  // True if a window starting at x stays clear of all pavilions; 0.8 is its width of 0.7 plus a
  // little space. With the central pavilion at 16.8 to 23.2, the window at 14.55 stays, the one at
  // 16.1 is dropped, and they resume at 23.85.
  const frei = (x: number) => pavillons.every(({ links, breite }) => x + 0.8 < links || x > links + breite);
  return [
    zeichneBretterwand(s, 0, boden, BREITE, TRAUFE - boden, wand, 0.45, BRETTFUGE),
    s.kasten(0, GURT, BREITE, 0.18, zier, false),
    s.striche(senkrechte(schritte(3.1, BREITE, 3.1), boden, TRAUFE), zier, 2.2),
    schritte(0.6, 39.2, 1.55)
      .filter(frei)
      .map((x) => s.kasten(x, 3.95, 0.7, 0.5, licht)),
    s.eck(trapez(20, 40.7, 40.3, 4.75, 5.35), dach),
    zeichneBehangsaum(s, 0, BREITE, 4.75, 0.22, 0.6, zier),
  ];
}

function pavillon(
  s: Seestift,
  { wand, zier, licht, boden }: Bad,
  { links, breite, traufe, krone }: Pavillon,
): Malschicht {
  const [mitte, rechts] = [links + breite / 2, links + breite];
  const mittelbau = krone !== "knauf";
  // The gateway is 2.4 high and on piles reaches 1.75 + 2.4 = 4.15. A sill at 4 would cut into it
  // under the middle window, hence 4.45 for the central building.
  const bank = mittelbau ? 4.45 : 4;
  return [
    zeichneBretterwand(s, links, boden, breite, traufe - boden, wand, 0.45, BRETTFUGE),
    s.kasten(links, GURT, breite, 0.18, zier, false),
    zeichnePfaehle(s, [links, rechts - 0.3], 0.3, boden, traufe, zier),
    [links + 1.1, rechts - 2.1, ...(mittelbau ? [mitte - 0.5] : [])].map((x) => [
      s.bogen(x, bank, 1, 1.9, licht, true),
      s.strich(x + 0.5, bank, x + 0.5, bank + 1.9, SPROSSE, 0.7),
    ]),
    mittelbau && s.bogen(mitte - 0.7, boden, 1.4, 2.4, "#3b2d22", true),
    s.kasten(links - 0.3, traufe - 0.3, breite + 0.6, 0.35, zier),
  ];
}

/**
 * The dome overhangs the walls by 0.3 on both sides. Its two halves mirror each other about the
 * middle and meet at the crown with level handles, so no kink appears there.
 */
function kuppel(s: Seestift, { zier, dach }: Bad, { links, breite, traufe }: Pavillon): Malschicht {
  const [a, mitte, b] = [links - 0.3, links + breite / 2, links + breite + 0.3];
  const [scheitel, schulter, griff] = [traufe + 3.3, traufe + 2.475, 0.28 * breite];
  const schale = verbinde([
    weg`M${[a, traufe]} C${[a, schulter]} ${[mitte - griff, scheitel]} ${[mitte, scheitel]}`,
    weg`C${[mitte + griff, scheitel]} ${[b, schulter]} ${[b, traufe]} Z`,
  ]);
  // The sign of `aus` chooses the side, its size is the pavilion's width. Both ribs end in the
  // crown, whose joint the box above then covers.
  const rippe = (aus: number) =>
    weg`M${[mitte + 0.341 * aus, traufe]} Q${[mitte + 0.319 * aus, traufe + 2.64]} ${[mitte, scheitel]}`;
  return [
    s.pfad(schale, dach),
    [-breite, breite].map((aus) => s.kurve(rippe(aus), KERBE, 0.8)),
    s.kasten(mitte - 0.35, traufe + 3.2, 0.7, 0.6, zier),
    zeichneLandesfahne(s, mitte, traufe + 3.8, 2.6, 1),
  ];
}

function zeltdach(s: Seestift, bad: Bad, { links, breite, traufe, krone }: Pavillon): Malschicht {
  const [a, mitte, b] = [links - 0.55, links + breite / 2, links + breite + 0.55];
  const hoehe = krone === "knauf" ? 3.2 : 3.6;
  // `kehle` and `griff` place the control points low and close to the middle, which bends the
  // curved roof inward: flat at the eaves, steep at the tip.
  const [spitze, kehle, griff] = [traufe + hoehe, traufe + 0.5, 0.1 * breite];
  // Polygon of the straight roof, from which the courses are computed; the curved variant has no
  // such polygon and goes without courses.
  const gerade = dreieck(a, b, traufe, hoehe);
  return [
    bad.geschweift
      ? s.pfad(
          weg`M${[a, traufe]} Q${[mitte - griff, kehle]} ${[mitte, spitze]} Q${[mitte + griff, kehle]} ${[b, traufe]} Z`,
          bad.dach,
        )
      : [s.eck(gerade, bad.dach), s.striche(anteilslagen(gerade, [0.3, 0.55]), FUGE, 0.7)],
    krone === "laterne" && laterne(s, bad, mitte, traufe + 0.55 * hoehe),
    krone === "fahne" && zeichneLandesfahne(s, mitte, spitze, 2.6, 1),
    krone === "knauf" && zeichneKnauf(s, mitte, spitze, 0.9, 0.18, STANGE, 1.2),
  ];
}

/**
 * `y` lies at 55 percent of the roof's height. On a roof 3.6 high the lantern's walls and roof
 * cover 1.68 to 4.88 above the eaves and so hide the tip of the tent roof; the flagpole starts on
 * the lantern's own tip.
 */
function laterne(s: Seestift, { wand, dach, licht }: Bad, mitte: number, y: number): Malschicht {
  return [
    s.kasten(mitte - 0.7, y - 0.3, 1.4, 1.5, wand),
    s.kasten(mitte - 0.4, y + 0.2, 0.8, 0.7, licht),
    s.eck(dreieck(mitte - 1, mitte + 1, y + 1.2, 1.7), dach),
    zeichneLandesfahne(s, mitte, y + 2.9, 2.6, 1),
  ];
}

/**
 * `x` is the left end in both cases: -9 ends at the building's left edge, 40 starts at its right
 * one.
 */
function steg(s: Seestift, x: number, y: number, zier: string): Malschicht {
  return [
    zeichnePfaehle(s, [x + 1.2, x + 4.2, x + 7.2], 0.3, 0, y),
    s.kasten(x, y, 9, 0.3, STEGHOLZ),
    s.striche(
      [...senkrechte(schritte(x + 0.3, x + 9, 1.5), y + 0.3, y + 1.3), ...waagrechte([y + 1.3, y + 0.8], x, x + 9)],
      zier,
      1.3,
    ),
  ];
}
