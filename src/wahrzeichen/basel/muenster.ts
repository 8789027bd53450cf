// Das Basler Münster vom Rhein: links der Chor über der Krypta, rechts die ungleichen Westtürme.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { spitzloch, zeichneMasswerkHelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Assembles a side view of a large church, with the choir on the left and two unequal towers on
 * the right. Part functions paint wall, joints, roof and openings in that general order, and the
 * exported drawing arranges them by depth, from the rear tower to the front one. Nave, choir and
 * transept walls share the eaves height 20.5. One tower function serves both towers, with a flag
 * that reduces the rear one.
 */
const MUENSTER_ROT = "#a95c49";
const MUENSTER_HELL = "#bb6d57";
const MUENSTER_DUNKEL = "#8d4a3a";
const MUENSTER_RAUTEN = ["#a8513a", "#3f6b4f", "#d0a53c", "#302723"];
const MUENSTER_DACH = "#7e4332";
const FIGUREN = "#dcb9a3";
const RAUTE = { rb: 2.2, rh: 1.6 };

const fugen = verband({ lage: 0.55, stoss: 1.1 });
const sockel = (s: Massstift, x0: number, x1: number) => zeichneMauerblock(s, x0, x1, 1.2, MUENSTER_DUNKEL);
/**
 * Takes the window's centre and converts it to the left edge that the tracery helper expects;
 * callers pass axes, unlike with the round-arched windows.
 */
const fenster = (s: Massstift, mitte: number, y: number, w: number, h: number, glas: string, bahnen = 2) =>
  zeichneMasswerkfenster(s, mitte - w / 2, y, w, h, glas, MUENSTER_HELL, { bahnen });

function hochschiff(s: Massstift, licht: string): Bildteil {
  // Axes 29.1 to 41.4 drop out because the transept from 30 to 42 stands there. That leaves three
  // windows on the left and four on the right.
  const obergaden = schritte(16.8, 58, 4.1).filter((x) => x < 28.4 || x > 43.6);
  return [
    s.feld(14.5, 59.5, 10, 20.5, MUENSTER_ROT),
    fugen(s, 14.5, 59.5, 11, 20.5),
    alsDach(s.eck(rechteckUmriss(13.9, 60.1, 20.2, 32), MUENSTER_DACH)),
    zeichneRautendach(s, 20.5, 14.2, 59.8, 31.8, 14.2, 59.8, MUENSTER_RAUTEN, RAUTE),
    s.fein > 0 && [
      s.strich(13.9, 32, 60.1, 32, "#2e2620", 0.25),
      s.feld(14.5, 59.5, 19.3, 20.2, FARBE.schatten, false),
    ],
    je(obergaden, (x) => fenster(s, x, 14.9, 1.7, 4.6, licht)),
  ];
}

function seitenschiff(s: Massstift, licht: string, x0: number, x1: number, joche: number): Bildteil {
  // Windows fill the bay centres and buttresses the inner bay borders; `slice(1, -1)` drops both
  // ends, where other parts adjoin. From 15 to 30 with three bays, windows fall on 17.5, 22.5 and
  // 27.5, buttresses on 20 and 25.
  return [
    s.feld(x0, x1, 0, 11, MUENSTER_ROT),
    fugen(s, x0, x1, 1.2, 11, { versatz: x0 }),
    zeichneDachflaeche(s, x0, x1, 11, 3.4, "#8a4632", { ueber: 0.4 }),
    je(feldmitten(x0, x1, joche), (x) => fenster(s, x, 2.8, 2, 6, licht)),
    je(feldgrenzen(x0, x1, joche).slice(1, -1), (x) =>
      zeichneStrebepfeiler(s, x, 1, 0, 9.7, MUENSTER_ROT, { fiale: 0 }),
    ),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  const galluspforte = [
    s.feld(32, 40, 0, 8.4, MUENSTER_HELL),
    zeichnePortal(s, 36, 0, 2.6, 5.2, {
      art: "rund",
      stufen: 4,
      stein: "#c47e66",
      tympanon: "#b56d57",
      figuren: 2,
      figurFarbe: FIGUREN,
    }),
    s.feld(31.8, 40.2, 8.4, 8.85, MUENSTER_DUNKEL),
  ];
  // Eight figures circle the rose at angles 0.3 to 5.9, close to a full turn of 6.28. Their circle
  // is centred at 13.8, not 14.3, because each is placed by its foot and is 1 tall, so their
  // middles ring the rose's centre.
  const gluecksrad = [
    zeichneRosenfenster(s, 36, 14.3, 3.2, licht, MUENSTER_HELL, { speichen: 16 }),
    je(achsen(0.3, 0.8, 8), (winkel) =>
      zeichneStatue(s, ...aufKreis(36, 13.8, 4.1, winkel), 1, FIGUREN, { kontur: false }),
    ),
  ];
  return [
    s.feld(30, 42, 0, 20.5, MUENSTER_ROT),
    fugen(s, 30, 42, 1.2, 20.5),
    zeichneGiebeldreieck(s, 30, 42, 20.5, 11.8, MUENSTER_ROT, MUENSTER_DACH, { ueber: 0.4, band: 0.55 }),
    zeichneEckquaderpaar(s, 30, 42, 1.2, 20.5, MUENSTER_HELL),
    sockel(s, 30, 42),
    galluspforte,
    gluecksrad,
    zeichneRundbogenfenster(s, 35.4, 23.7, 1.2, 2.6, licht, MUENSTER_HELL, { sprossen: false }),
    zeichneTurmkreuz(s, 36, 32.75, 1.8),
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  const krypta = [
    s.feld(1.3, 15.7, 0, 4.6, MUENSTER_DUNKEL),
    je(achsen(2.5, 2.6, 5), (x) =>
      zeichneRundbogenfenster(s, x, 0.6, 1.4, 3.2, FARBE.loch, MUENSTER_HELL, { sprossen: false }),
    ),
  ];
  // The diamond pattern follows the hipped left end: it starts at 2.2 along the eaves and at 9.6
  // near the ridge. The crypt is painted over the wall's foot, and the buttresses rise from its
  // top at 4.6.
  return [
    s.feld(1.5, 15.5, 0, 20.5, MUENSTER_ROT),
    fugen(s, 1.5, 15, 1.2, 20.5),
    s.feld(1.5, 4.1, 0, 20.5, "#0000001a", false),
    zeichneDachflaeche(s, 1.5, 15, 20.5, 11.5, MUENSTER_DACH, { ueber: 0.5, walmL: 8.5, art: null }),
    zeichneRautendach(s, 20.5, 2.2, 15.3, 31.7, 9.6, 15.3, MUENSTER_RAUTEN, RAUTE),
    krypta,
    je([5.2, 11], (x) => fenster(s, x, 7, 2.6, 10.2, licht, 3)),
    je([1.9, 8.1, 14.6], (x) => zeichneStrebepfeiler(s, x, 1.2, 4.6, 19.5, MUENSTER_ROT, { fiale: 2.2 })),
  ];
}

/**
 * Details for the shaft up to 40, used on the front tower only. The shade strip comes last so that
 * it also darkens cornices and corner stones.
 */
function turmgliederung(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  return [
    fugen(s, x0, x1, 1.2, 40),
    zeichneEckquaderpaar(s, x0, x1, 1.2, 40, MUENSTER_HELL),
    sockel(s, x0, x1),
    je([13.5, 25.5, 33.5], (y) => zeichneGesims(s, x0, x1, y, 0.5, MUENSTER_HELL)),
    fenster(s, mitte, 15.2, 2.6, 8.6, licht),
    uhr(s, mitte, 29.6, 1.75, { blatt: "#27324a" }),
    fenster(s, mitte, 34.8, 3, 4.6, FARBE.loch),
    s.feld(x1 - 2, x1, 1.2, 40, "#00000020", false),
  ];
}

function helmloecher(mitte: number, fuss: number, halb: number, h: number): Vieleck[] {
  // Six rows begin at 6 % to 76 % of the spire's height. Each hole is 0.09 of the height tall and
  // rows are 0.14 apart, so stone remains between them.
  return achsen(0.06, 0.14, 6).flatMap((anteil) => {
    const y = fuss + h * anteil;
    // Follows the narrowing spire with a margin. It stays positive only for fractions below 0.9;
    // the top row at 0.76 keeps 0.14 of the half width.
    const weite = halb * (0.9 - anteil);
    const w = Math.min(0.45, 0.3 * weite);
    // Fewer holes fit as the rows narrow, but never less than one. For a half width of 3.77 the
    // lowest row is about 3.17 wide and gets round(3.73) = 4, the highest gets 1.
    const mitten = feldmitten(mitte - 0.8 * weite, mitte + 0.8 * weite, Math.max(1, Math.round(weite / 0.85)));
    return mitten.map((x) => spitzloch(x - w / 2, x + w / 2, y, y + 0.06 * h, y + 0.09 * h));
  });
}

function zeichneMuensterturmBasel(
  s: Massstift,
  x0: number,
  x1: number,
  hoehe: number,
  licht: string,
  hinten: boolean,
): Bildteil {
  const stein = hinten ? "#9a5444" : MUENSTER_ROT;
  const mitte = (x0 + x1) / 2;
  // The belfry is inset by 13 % on each side, leaving ledges on which the corner buttresses stand.
  // The front tower, 59 to 70, gets a belfry from 60.43 to 68.57.
  const [links, rechts] = [x0 + 0.13 * (x1 - x0), x1 - 0.13 * (x1 - x0)];
  const glockenstube = [
    s.feld(links, rechts, 40, 51.5, stein),
    zeichneSchalloeffnung(s, mitte - 2, 41.5, 4, 8.3, {
      spitzig: true,
      stein: MUENSTER_HELL,
      glocke: hinten ? null : undefined,
    }),
    s.fein > 0 && s.feld(rechts - 1.3, rechts, 40, 51.5, "#00000022", false),
    je([x0 + 0.55, x1 - 0.55], (x) => zeichneStrebepfeiler(s, x, 1, 40, 50.7, stein, { fiale: 3.2, stufen: 1 })),
  ];
  const gelaender = [
    ...waagrechte([52.6], links - 0.4, rechts + 0.4),
    ...senkrechte(feldgrenzen(links, rechts, 6), 51.5, 52.6),
  ];
  // `hoehe` is not the tip: the spire ends at 51.7 + hoehe - 53, so 1.3 lower. 67.3 puts the tip
  // at 66, with the knob set 0.05 into it.
  const [fuss, halb, h] = [51.7, (rechts - links) / 2 - 0.3, hoehe - 53];
  // Without fine detail the list is empty and the spire stays solid.
  const loecher = s.fein > 0 ? helmloecher(mitte, fuss, halb, h) : [];
  // The rear tower trades windows, clock and corner stones for a faint shade and goes without
  // crockets. The railing precedes the spire, which then stands in front of it.
  return [
    s.feld(x0, x1, 0, 40, stein),
    hinten ? s.fein > 0 && s.feld(x0, x1, 0, 40, "#00000014", false) : turmgliederung(s, x0, x1, licht),
    glockenstube,
    s.feld(links - 0.4, rechts + 0.4, 50.9, 51.5, MUENSTER_HELL),
    s.fein === 2 && s.striche(gelaender, MUENSTER_HELL, 0.16),
    zeichneMasswerkHelm(s, mitte, fuss, halb, h, stein, loecher, {
      schatten: 0.12 * (rechts - links),
      schattenFarbe: "#00000024",
    }),
    !hinten && zeichneKrabben(s, mitte, fuss, halb, h, MUENSTER_HELL, 1.3),
    zeichneTurmknauf(s, mitte, fuss + h - 0.05, 0.35, FARBE.gold, 0.5),
  ];
}

/**
 * The front tower hides the rear one up to x = 70 and leaves 70 to 74.5 in view. The base strip
 * from 15 to 59 runs through behind the transept, which paints its own, and the single statue must
 * follow the front tower it stands against.
 */
export const zeichneMuenster: Zeichnung = (s, licht) =>
  reihe(
    zeichneMuensterturmBasel(s, 63.5, 74.5, 65.5, licht, true),
    hochschiff(s, licht),
    seitenschiff(s, licht, 15, 30, 3),
    seitenschiff(s, licht, 42, 59, 4),
    sockel(s, 15, 59),
    querhaus(s, licht),
    chor(s, licht),
    zeichneMuensterturmBasel(s, 59, 70, 67.3, licht, false),
    zeichneStatue(s, 61.4, 10.6, 2.4, FIGUREN),
  );
