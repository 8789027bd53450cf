/*
 * Draws three kinds of textile works, each by its own function with its own frame width: a tall
 * spinning mill, a low weaving hall with a saw-tooth roof and an embroidery works. All follow the
 * same path: read the random picks, derive eaves height and window axes from them, then build
 * pieces and hand them over from back to front. The order of picks and of pieces is part of the
 * result. Window lists start with the ground floor row, which lets a door replace a window by its
 * index.
 */
import { achsen, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Punkt } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, trapez, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneGaubenfront, zeichnePult, zeichneSpitzdach } from "./daecher.ts";
import { ALTHOLZ, RUSSSCHWARZ, SCHLOTZIEGEL, TORHOLZ } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  oeffnungsgitter,
  ohne,
  pfeilerkanten,
  rastereFenster,
  zeichneBaender,
  zeichneFabrikuhr,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneLisenen,
  zeichneOberlichttuer,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneEckquaderPaar, zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneVielecke } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

const TURBINENHAUS = "#a9a18c";

/**
 * Builds a 60 unit wide front with a turbine house at one end. Door, projecting centre section and
 * gable share the axis m, so they move together.
 */
export const zeichneSpinnerei: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 60);
  const geschosse = waehleAus(zufall, [4, 4, 5, 5, 6]);
  const felder = waehleAus(zufall, [17, 19, 21]);
  const wand = waehleAus(zufall, ["#ddd3bd", "#e3dac6", "#d4c8ae", "#d9cdb5"]);
  const stein = waehleAus(zufall, ["#b9b29a", "#c4b797", "#aaa48f"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", "#5d5f66"]);
  const gewalmt = zufall() < 0.4;
  const form = zufall() < 0.45 ? "stich" : "recht";
  const mitRisalit = zufall() < 0.45;
  // Turns a share of the width into a field index. With 17 fields 0.5 gives 8, 0.36 gives 6 and
  // 0.64 gives 10, the last two mirrored around the middle. A projecting section forces the middle
  // and skips the pick, which shifts the picks after it.
  const tuerachse = Math.round((mitRisalit ? 0.5 : waehleAus(zufall, [0.5, 0.36, 0.64])) * felder - 0.5);
  const [ende, seite] = zufall() < 0.5 ? [0, -1] : [60, 1];
  const [mitKamin, mitGauben] = [zufall() < 0.45, zufall() < 0.5];
  const traufe = 2 + 4.2 * geschosse;
  const mitten = feldmitten(0, 60, felder);
  // halb is one and a half fields, so the projecting section holds three window axes. anbau is the
  // middle of the 9 wide turbine house; ende and seite put it left of 0 or right of 60.
  const [m, halb, anbau] = [mitten[tuerachse], 90 / felder, ende + 4.5 * seite];
  const [giebelHalb, hell] = [halb + 0.3, skaliereFarbe(wand, 1.04)];

  // The brick pattern is a plain rectangle under a sloping top, so it stops at 5.4, just below the
  // lowest wall height of 5.5.
  const turbinenhaus = reihe(
    mitKamin && zeichneFabrikkamin(s, anbau, 33, 2.6, SCHLOTZIEGEL),
    zeichnePult(s, [ende, 0, 7.65], [ende + 9 * seite, 0, 5.5], TURBINENHAUS),
    zeichneZiegellagen(s, anbau - 4.5, 0, 9, 5.4, 0.8),
    zeichneOeffnungen(s, [[anbau - 2, 0, 4, 2.4]], "#34424a", "stich", null),
    zeichneFenster(s, [[anbau - 1.3, 3.3, 2.6, 2.4]], licht, "rund", 2, 2),
    zeichnePult(s, [ende, 7.6, 8.4], [ende + 9.6 * seite, 5.3, 6], dach),
  );
  const risalit =
    mitRisalit &&
    reihe(
      s.kasten(m - halb, 0, 2 * halb, traufe, hell),
      zeichneLisenen(s, [m + halb], 0.45, 1.2, traufe - 0.6, "#00000022"),
      zeichneLisenen(s, [m - halb, m + halb - 0.5], 0.5, 1.2, traufe, stein),
    );
  // risalit goes in right after the wall, so that plinth, windows and cornice are painted over it
  // and continue across the section.
  const block = reihe(
    s.kasten(0, 0, 60, traufe, wand),
    risalit,
    s.kasten(0, 0, 60, 1.2, stein),
    zeichneLinien(s, [[0, 1.2, 60, 1.2]], "#00000040", 0.8),
    zeichneGerahmteFenster(
      s,
      ohne(achsenfenster(mitten, achsen(2.1, 4.2, geschosse), 1.4, 2.5), tuerachse),
      licht,
      stein,
      0.25,
      form,
      2,
      4,
    ),
    zeichneOberlichttuer(s, [m - 1.1, 0, 2.2, 3.4], TORHOLZ, stein, 0.3, licht),
    zeichneLinien(s, [[m, 0, m, 2.3]], "#2e241a"),
    s.kasten(-0.3, traufe - 0.6, 60.6, 0.6, stein),
    zeichneFabrikdach(s, -0.6, 60.6, traufe, traufe + 5, dach, { walm: gewalmt ? 5.5 : 0, lagen: 0.7 }),
  );
  // Every third axis from the second one on, without those near the gable. With 17 fields and a
  // centre section the limit is about 7.59: axis 10 is 7.06 away from m and drops out, axis 13
  // stays.
  const gaubenachsen = schritte(1, felder - 1, 3)
    .map((k) => mitten[k])
    .filter((x) => !mitRisalit || Math.abs(x - m) >= giebelHalb + 2);
  const gaube = (x: number) =>
    reihe(
      s.kasten(x - 0.8, traufe + 1, 1.6, 1.4, wand),
      zeichneFenster(s, [[x - 0.55, traufe + 1.15, 1.1, 1]], licht, "recht", 2, 2),
      s.eck(trapez(x, 2.2, 1.8, traufe + 2.3, traufe + 3), dach),
    );
  // The larger triangle in roof colour lies behind the smaller one in wall colour. Both rise 0.9
  // per unit, so an even strip of 0.62 in height remains as the verge. The cornice is drawn again
  // because the gable covers the one of the block.
  const giebel =
    mitRisalit &&
    reihe(
      zeichneSpitzdach(s, m, giebelHalb + 0.8, traufe - 0.1, traufe - 0.1 + 0.9 * (giebelHalb + 0.8), dach),
      zeichneSpitzdach(s, m, giebelHalb, traufe, traufe + 0.9 * giebelHalb, hell),
      s.kasten(m - giebelHalb - 0.3, traufe - 0.6, 2 * giebelHalb + 0.6, 0.6, stein),
      zeichneGerahmteFenster(s, achsenfenster([m - 1.3, m + 1.3], [traufe + 0.5], 1.2, 1.8), licht, stein, 0.2, form),
      s.kreis(m, traufe + 3.05, 0.52, stein),
      s.kreis(m, traufe + 3.05, 0.34, licht),
    );
  return fabrikbild("spinnerei", turbinenhaus, block, mitGauben && je(gaubenachsen, gaube), giebel);
};

/**
 * Builds a hall 36 units wide and a hipped head building 14 units wide, which together fill the
 * frame of 50. kopfLinks swaps their places.
 */
export const zeichneWeberei: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 50);
  const [kopfLinks, backstein] = [zufall() < 0.6, zufall() < 0.55];
  const wand = waehleAus(zufall, backstein ? ["#9c5140", "#a65c45", "#8e4b3b"] : ["#d8cfbb", "#cfc4ab"]);
  const putz = waehleAus(zufall, ["#e0d7c3", "#d9ceb6", "#e6dcc8"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#5d5f66", "#7c4533"]);
  const deckung = waehleAus(zufall, ["#4f4c49", "#5a5552", "#6e4a3c"]);
  const sheds = waehleAus(zufall, [4, 5, 5, 6]);
  const [mitKamin, mitUhr] = [zufall() < 0.5, zufall() < 0.45];
  // The chimney stands 7 units from the outer end of the hall, away from the head building. Its
  // colour and flag are read only if it exists, which is why these picks come last.
  const kamin =
    mitKamin &&
    zeichneFabrikkamin(s, kopfLinks ? 43 : 7, 27, 2.6, waehleAus(zufall, [SCHLOTZIEGEL, "#8d4c3d"]), zufall() < 0.6);
  // torfeld is the hall field next to the head building: the first one if that stands on the left,
  // otherwise the last.
  const [kopfX, halleX, torfeld] = kopfLinks ? [0, 14, 0] : [36, 0, sheds - 1];
  const [feld, m, stein] = [36 / sheds, kopfX + 7, "#bdb49a"];
  const kanten = achsen(halleX, feld, sheds);
  const grat = 0.9 * feld;
  // Repeats one outline for each roof tooth. The points are offsets from the left edge of a field,
  // so a change to the outline applies along the whole roof.
  const zaehne = (...umriss: Punkt[]) => kanten.map((x) => setzeVorlage(umriss, x, 0, 1));

  // Each tooth climbs slowly to the ridge at 0.9 of the field and drops steeply to the next one.
  // The dark covering lies on the long slope and the glass on the steep side. Both stick out a
  // little past the field, by 0.3 on the left and 0.12 on the right; the head building is painted
  // later and covers this where they touch.
  const halle = reihe(
    s.kasten(halleX, 0, 36, 5.8, wand),
    zeichneVielecke(s, zaehne([0, 5.8], [feld, 5.8], [feld, 6.1], [grat, 9.6]), wand, UMRISSFARBE, 1),
    backstein && zeichneZiegellagen(s, halleX, 0.6, 36, 5.8),
    zeichneVielecke(
      s,
      zaehne([-0.3, 5.65], [grat + 0.1, 9.95], [grat + 0.05, 9.35], [0, 5.2]),
      deckung,
      RUSSSCHWARZ,
      0.6,
    ),
    // Als Pfad hielte die Patina das schräge Glas für ein aufrechtes Fenster.
    je(zaehne([grat, 9.3], [grat + 0.05, 9.9], [feld + 0.12, 6.2], [feld - 0.3, 6.1]), (nordlicht) =>
      s.eck(nordlicht, licht),
    ),
    je(kanten, (x) => s.kreis(x + 0.55 * feld, 7.168, 0.65, licht)),
    zeichneLisenen(
      s,
      pfeilerkanten(halleX, halleX + 36, sheds, 0.7),
      0.7,
      0,
      5.8,
      skaliereFarbe(wand, backstein ? 0.86 : 0.93),
    ),
    s.kasten(halleX, 0, 36, 0.6, "#a79f8a"),
  );
  const torX = kanten[torfeld] + 0.2 * feld;
  // The field with the gate has room for one window beside it, from torX + 4 to 0.8 before the
  // field ends. Its width is 2.4 with 4 teeth, 0.96 with 5 and 0 with 6. The filter w > 1 below
  // therefore keeps it only with 4 teeth, while the regular windows are at least 1.92 wide.
  const fenster = kanten.flatMap((x, j) =>
    j === torfeld
      ? oeffnungsgitter([torX + 4], [1.1], 0.8 * feld - 4.8, 3.6)
      : oeffnungsgitter([x + 0.14 * feld, x + 0.54 * feld], [1.1], 0.32 * feld, 3.6),
  );
  const oeffnungen = reihe(
    zeichneOeffnungen(s, [[torX, 0, 3.4, 3.8]], "#6a5038"),
    zeichneLinien(
      s,
      [
        [torX + 1.7, 0, torX + 1.7, 3.8],
        [torX, 1.9, torX + 3.4, 1.9],
      ],
      "#3a2c1f",
    ),
    zeichneFenster(
      s,
      fenster.filter(([, , w]) => w > 1),
      licht,
      "stich",
      3,
      4,
    ),
  );
  // Of the four ground floor windows the middle two, indexes 1 and 2, make room for the gate at m.
  const kopfbau = reihe(
    zeichneFabrikwand(s, kopfX, 14, 9.2, putz, 0.8, stein),
    zeichneEckquaderPaar(s, kopfX, kopfX + 14, 0.8, 9.05, stein, 0.62, 1.05, 0.7),
    zeichneGerahmteFenster(
      s,
      ohne(rastereFenster(kopfX, kopfX + 14, 4, 2, 0.8, 4, 1.3, 2.3), 1, 2),
      licht,
      stein,
      0.22,
    ),
    zeichneGerahmteTore(s, [[m - 0.9, 0, 1.8, 2.9]], TORHOLZ, stein, 0.3, "stich"),
    s.kasten(kopfX - 0.25, 8.75, 14.5, 0.45, stein),
    zeichneFabrikdach(s, kopfX - 0.6, kopfX + 14.6, 9.2, 13.8, dach, { walm: 4.74, lagen: 0.75 }),
  );
  // The turret starts at 13.5, below the ridge at 13.8, so no gap shows between them. The clock
  // hands are fixed offsets from its centre.
  const uhrturm =
    mitUhr &&
    reihe(
      s.kasten(m - 0.9, 13.5, 1.8, 2.2, "#e4dccb"),
      zeichneFabrikuhr(s, m, 14.8, 0.62, "#f0ead8", [
        [0, 0.45],
        [0.35, -0.15],
      ]),
      zeichneSpitzdach(s, m, 1.15, 15.7, 17.4, dach),
    );
  return fabrikbild("weberei", kamin, halle, oeffnungen, kopfbau, uhrturm);
};

/**
 * bei scales sideways with b but keeps heights absolute, so a wider gable gets no taller. links
 * ends at the top and rechts goes on from there without a move command, then closes the outline;
 * they have to be joined in this order. Their control points mirror each other and need to be
 * changed in pairs.
 */
function schweifgiebel(s: Fabrikstift, b: number, fuss: number, wand: string, licht: string): string {
  const bei = (u: number, v: number): Punkt => [15 + u * b, fuss + v];
  const links = weg`M${bei(-0.5, -0.1)} L${bei(-0.5, 1.2)} Q${bei(-0.32, 1.4)} ${bei(-0.3, 2.6)} Q${bei(-0.2, 4.2)} ${bei(0, 4.6)}`;
  const rechts = weg`Q${bei(0.2, 4.2)} ${bei(0.3, 2.6)} Q${bei(0.32, 1.4)} ${bei(0.5, 1.2)} L${bei(0.5, -0.1)} Z`;
  return reihe(
    s.pfad(verbinde([links, rechts]), wand),
    s.eck(gespiegelt([bei(-0.3, 0.5), bei(-0.37, 1), bei(-0.3, 1.5)], 15), "#ece4cf"),
    zeichneFenster(s, [[14, fuss + 1.8, 2, 2]], licht, "rund", 2, 2),
    s.kreis(15, fuss + 4.8, 0.25, "#8d7a52"),
  );
}

/**
 * Builds a 30 unit wide front with large windows and a three field centre section under either a
 * curved gable or dormers. klinker sets the wall colours and also the window shape.
 */
export const zeichneStickereifabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 30);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const felder = waehleAus(zufall, [7, 7, 9]);
  const klinker = zufall() < 0.65;
  const wand = waehleAus(zufall, klinker ? ["#d4bb86", "#cdb27c", "#dcc596"] : ["#e3dccb", "#d8d0bd", "#e0d4c0"]);
  const band = waehleAus(zufall, ["#9a4e3c", "#a45a43", "#8a4636"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#6a5a52", "#8b4a35"]);
  const mitGiebel = zufall() < 0.7;
  const [traufe, feld, mitten] = [1.8 + 4.6 * geschosse, 30 / felder, feldmitten(0, 30, felder)];
  const [links, rechts, fuss] = [15 - 1.5 * feld, 15 + 1.5 * feld, traufe + 0.5];
  const [hell, sockel, gesims] = [skaliereFarbe(wand, 1.03), "#a9a18a", "#c8bea6"];
  // The pier between two windows stays 1.24 wide whatever the field count: 7 fields give windows
  // of about 3.05, 9 fields about 2.09. The top row ends at traufe - 1.05, just under the band at
  // traufe - 0.95.
  const fenster = ohne(achsenfenster(mitten, achsen(2.05, 4.6, geschosse), feld - 1.24, 3.3), Math.floor(felder / 2));

  const block = reihe(
    s.kasten(0, 0, 30, traufe, wand),
    s.kasten(links, 1.3, 3 * feld, traufe - 1.3, hell),
    zeichneLisenen(s, [rechts], 0.35, 1.3, traufe - 0.8, "#00000022"),
    zeichneBaender(s, achsen(1.55, 4.6, geschosse), 0.45, 0, 30, band),
    zeichneBaender(s, [traufe - 0.95], 0.3, 0, 30, band),
    zeichneLisenen(s, [0, 29.2], 0.8, 1.3, traufe, band),
    zeichneLisenen(s, [links, rechts - 0.5], 0.5, 1.3, traufe, band),
    s.kasten(0, 0, 30, 1.3, sockel),
    zeichneFenster(s, fenster, licht, klinker ? "stich" : "recht", 3, 4, "#3d3a34"),
  );
  // Two steps of 0.45 and 0.4 lead up to 0.85, where the door starts.
  const eingang = reihe(
    s.kasten(13.5, 0, 3, 0.45, sockel),
    s.kasten(13.8, 0.45, 2.4, 0.4, "#b4ac96"),
    zeichneOberlichttuer(s, [14.1, 0.85, 1.8, 3.3], ALTHOLZ, "#b9ae92", 0.3, licht),
  );
  // The small blocks are drawn as openings in the cornice colour. They reach from traufe - 0.55 to
  // traufe - 0.1, where the cornice begins, and the cornice ends at fuss, where the roof starts.
  const walmdach = reihe(
    s.kasten(-0.4, traufe - 0.1, 30.8, 0.6, gesims),
    zeichneOeffnungen(
      s,
      oeffnungsgitter(schritte(0.3, 29.5, 0.9), [traufe - 0.55], 0.3, 0.45),
      gesims,
      "recht",
      "#00000040",
      0.3,
    ),
    zeichneFabrikdach(s, -0.4, 30.4, fuss, fuss + 3.2, dach, { walm: 4.56, lagen: 0.8 }),
  );
  const gaube = (x: number) =>
    zeichneGaubenfront(s, [x - 0.6, fuss + 0.5, 1.2, 1.3], wand, licht, 0.1) +
    zeichneSpitzdach(s, x, 0.95, fuss + 1.75, fuss + 2.5, dach);
  // With 7 fields the odd axes 1, 3 and 5 include the middle one, so dormers and curved gable
  // would collide there and only one of them is drawn. The outermost axes have even indexes and
  // stay free, which suits the hipped roof ends.
  const aufbau = mitGiebel
    ? schweifgiebel(s, 3 * feld + 0.4, fuss, hell, licht)
    : je(
        mitten.filter((_, k) => k % 2),
        gaube,
      );
  return fabrikbild("stickerei", block, eingang, walmdach, aufbau);
};
