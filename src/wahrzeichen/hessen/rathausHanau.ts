// Das Neustädter Rathaus in Hanau, links davor das Denkmal der Brüder Grimm.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gaube, HELLES_BLATT, SCHLICHT, schieferhaube, spitze } from "./bauteile.ts";

const WAND = "#a8654f";
const HELL = "#ba765f";
const ZIER = "#86503e";
const SCHIEFER = "#4c535b";
/**
 * Middle of the wall, which runs from 0.4 to 30.4. Roof, gable and ridge turret are centred on it,
 * but the gable, the balcony and the turret boxes have their edges written out and do not follow a
 * change here.
 */
const ACHSE = 15.4;

/**
 * Two trapezoids share the width 25.6 at height 19.5, where the slope breaks. The shadow repeats
 * their right edge as fixed corners: 15.4 plus half of 30.8, 25.6 and 18 gives 30.8, 28.2 and
 * 24.4. New roof widths need new corners there too.
 */
function mansarde(s: Massstift): Bildteil {
  return [
    alsDach(s.eck(trapez(ACHSE, 30.8, 25.6, 14, 19.5), SCHIEFER)),
    alsDach(s.eck(trapez(ACHSE, 25.6, 18, 19.5, 22), SCHIEFER)),
    s.eck(ecken([27.4, 14], [30.8, 14], [28.2, 19.5], [24.4, 22], [22.8, 22], [25.6, 19.5]), "#00000026", false),
  ];
}

/**
 * The lighter middle part is painted over the finished wall, so it hides the joints and cornices
 * between 10.8 and 20. The bays follow after it, otherwise the middle ones would disappear.
 */
function fassade(s: Massstift, licht: string): Bildteil {
  // One bay from the ground up, with x as the left edge of the arch. The windows are 1.5 wide and
  // set in by 0.3, which centres them over the arch of 2.1. The nine bays run from 1.4 to 27.4.
  const joch = (x: number) => [
    s.bogen(x, 0.4, 2.1, 3.6, FARBE.loch),
    zeichneRechteckfenster(s, x + 0.3, 5.8, 1.5, 2.6, licht, ZIER, { verdachung: s.fein > 0 ? "segment" : null }),
    zeichneRechteckfenster(s, x + 0.3, 9.6, 1.5, 2.6, licht, ZIER),
  ];
  // The slab ends at 5.2, exactly where the railing bars begin, and the handrail lies on their
  // tops at 6.1. It is inserted after the bays because it has to cross the windows that begin at
  // 5.8.
  const balkon = [
    s.kasten(10.8, 4.7, 9.2, 0.5, ZIER),
    s.fein > 0 &&
      s.striche([...senkrechte(schritte(11, 19.8, 0.45), 5.2, 6.1), ...waagrechte([6.1], 11, 19.8)], FARBE.eisen, 0.07),
  ];
  // The dormers keep clear of the gable, which spans 10.4 to 20.4: the inner two end at 9.4 and
  // begin at 21.2. Their windows are offset by 0.25, so 1.1 sits centred in 1.6.
  return [
    s.feld(0.4, 30.4, 0, 14, WAND),
    zeichneSandsteinfugen(s, 0.4, 30.4, 0.8, 14, { lage: 1, stoss: 2 }),
    s.feld(27.4, 30.4, 0, 14, "#0000001c", false),
    zeichneGesims(s, 0.4, 30.4, 4.6, 0.35, ZIER),
    zeichneGesims(s, 0.1, 30.7, 13.6, 0.5, ZIER),
    s.feld(10.8, 20, 0, 14, HELL),
    s.feld(18.6, 20, 0, 14, "#0000001a", false),
    achsen(1.4, 3.25, 9).map(joch),
    balkon,
    je([10.8, 19.5], (x) => s.kasten(x, 0, 0.5, 13.6, ZIER)),
    spitze(s, 10.4, 20.4, 14.1, 3.5, HELL, "#0000001a"),
    s.fein > 0 && s.kreis(ACHSE, 15.3, 0.8, FARBE.gold),
    [4, 7.8, 21.2, 25].map((x) => [
      gaube(s, x, 15.2, 1.6, 2.2, 0.2, 1, HELL, SCHIEFER),
      zeichneRechteckfenster(s, x + 0.25, 15.4, 1.1, 1.6, licht, ZIER, SCHLICHT),
    ]),
  ];
}

/**
 * Stacked by fixed heights: the box ends at 25.8, the lower hood at 28.2, the lantern at 29.6, the
 * upper hood at 31.2. Raising one part means raising all above it. The box starts at 21.6, below
 * the roof edge at 22, so no gap shows.
 */
function dachreiter(s: Massstift): Bildteil {
  return [
    s.kasten(13.8, 21.6, 3.2, 4.2, HELL),
    s.kasten(16, 21.6, 1, 4.2, "#0000001e", false),
    uhr(s, ACHSE, 23.7, 0.8, HELLES_BLATT),
    schieferhaube(s, ACHSE, 25.8, 3.6, 2.4, SCHIEFER, 0.95, 0.3),
    s.kasten(14.8, 28, 1.2, 1.6, SCHIEFER),
    s.bogen(15.1, 28.3, 0.6, 1, FARBE.loch),
    schieferhaube(s, ACHSE, 29.6, 1.6, 1.6, SCHIEFER, 1, 0.2),
    s.strich(ACHSE, 31.2, ACHSE, 32.3, FARBE.eisen),
    zeichneTurmknauf(s, ACHSE, 31.5, 0.15),
  ];
}

/**
 * The figures stand at 5.25, the top of the pedestal cornice (4.9 plus 0.35), and the block from
 * 4.2 to 7.6 has its middle at 5.9.
 */
function grimmdenkmal(s: Massstift): Bildteil {
  // The outline is given relative to the pedestal's middle and moved there by 5.9. The head is a
  // separate circle, so its x needs the same shift, while both heights are already absolute. The
  // first head, at 8 with radius 0.3, touches the outline's top at 7.7.
  const bruder = (umriss: Vieleck, kopfX: number, kopfY: number, r: number) => [
    s.eck(setzeVorlage(umriss, 5.9, 0, 1), FARBE.kupferDunkel),
    s.kreis(5.9 + kopfX, kopfY, r, FARBE.kupferDunkel),
  ];
  return [
    s.kasten(2.7, 0, 6.4, 0.6, "#9c9890"),
    s.kasten(3.5, 0.6, 4.8, 0.5, "#aaa69e"),
    s.kasten(4.2, 1.1, 3.4, 3.8, "#8e8a82"),
    s.kasten(6.6, 1.1, 1, 3.8, "#00000020", false),
    zeichneGesims(s, 4.2, 7.6, 4.9, 0.35, "#7c7870", { vor: 0.3 }),
    bruder(ecken([-1.3, 5.25], [-0.1, 5.25], [-0.25, 7.3], [-0.45, 7.7], [-0.95, 7.7], [-1.15, 7.3]), -0.7, 8, 0.3),
    bruder(ecken([0.1, 5.25], [1.4, 5.25], [1.3, 6.4], [0.9, 6.4], [0.9, 7], [0.3, 7], [0.15, 6.4]), 0.6, 7.3, 0.28),
  ];
}

/**
 * The roof comes first so the facade and its gable cover the eaves, and the monument comes last
 * because it stands in front of the ground floor.
 */
export const zeichneRathausHanau: Zeichnung = (s, licht) =>
  reihe(mansarde(s), fassade(s, licht), dachreiter(s), zeichneMauerblock(s, 0.4, 30.4, 0.5, ZIER), grimmdenkmal(s));
