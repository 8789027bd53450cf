// Lange Geschossbauten, in denen von Hand gearbeitet wird.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import {
  zeichneFabrikdach,
  zeichneGaubenfront,
  zeichneGiebelwand,
  zeichneOrtgang,
  zeichneSpitzdach,
} from "./daecher.ts";
import { ALTHOLZ, SCHLOTZIEGEL, ZIEGELDAECHER } from "./fabrikfarben.ts";
import { fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  ohne,
  zeichneBaender,
  zeichneBretter,
  zeichneFabrikuhr,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneGerahmteTore,
  zeichneKlapplaeden,
  zeichneLisenen,
  zeichneOberlichttuer,
} from "./fassade.ts";
import {
  zeichneEckquaderPaar,
  zeichneFenster,
  zeichneGewaende,
  zeichneLinien,
  zeichneOeffnungen,
  zeichneWandlagen,
} from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

/**
 * Builds a 50 unit wide front around a raised centre section that is three window fields wide. The
 * field count has to stay odd: only then does an axis fall on x = 25, where door and clock gable
 * stand. Picks are read before any drawing, in a fixed order.
 */
export const zeichneUhrenfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 50);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const felder = waehleAus(zufall, [17, 19, 21]);
  const wand = waehleAus(zufall, ["#e6dcc4", "#ddd0b2", "#e8e0cc", "#d9cba8"]);
  const kalk = waehleAus(zufall, ["#d6c48f", "#cfbd8c", "#c9bd9e"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#8b4a35", "#6a5f58"]);
  const [mansarde, mitReiter, winkel] = [zufall() < 0.5, zufall() < 0.4, zufall() * 2 * Math.PI];
  // halb is one and a half fields of 50 / felder. With 17 fields that is about 4.41, and
  // mittelachse is 8, the field whose centre is 25.
  const [traufe, m, halb, mittelachse] = [1.8 + 4 * geschosse, 25, 75 / felder, Math.floor(felder / 2)];
  const [first, hell, mitten] = [traufe + (mansarde ? 5.5 : 5), skaliereFarbe(wand, 1.03), feldmitten(0, 50, felder)];

  // The shadow strip just right of the centre section makes it seem to stand forward. Plinth and
  // cornice are painted over wall and centre section, so they run through unbroken. The window
  // list starts with the ground floor row, so dropping index mittelachse clears the place of the
  // door and keeps the windows above it.
  const block = reihe(
    s.kasten(0, 0, 50, traufe, wand),
    s.kasten(m - halb, 1.3, 2 * halb, traufe - 1.3, hell),
    zeichneLisenen(s, [m + halb], 0.3, 1.3, traufe - 0.6, "#00000020"),
    s.kasten(0, 0, 50, 1.3, kalk),
    zeichneLinien(s, [[0, 1.3, 50, 1.3]], "#00000040", 0.8),
    zeichneEckquaderPaar(s, 0, 50, 1.3, traufe, kalk),
    zeichneLisenen(s, [m - halb, m + halb - 0.35], 0.35, 1.3, traufe, kalk),
    zeichneBaender(s, achsen(1.85, 4, geschosse), 0.25, 1.2, 48.8, kalk),
    zeichneGerahmteFenster(
      s,
      ohne(achsenfenster(mitten, achsen(2.1, 4, geschosse), 1.7, 2.6), mittelachse),
      licht,
      kalk,
      0.2,
      "recht",
      2,
      4,
    ),
    zeichneOberlichttuer(s, [m - 1, 0, 2, 3.4], ALTHOLZ, kalk, 0.35, licht),
    s.kasten(-0.3, traufe - 0.6, 50.6, 0.6, kalk),
  );
  // The two mansard parts have to meet: the lower one starts at -0.4 and its hip of 0.8 brings it
  // to 0.4 at the top, exactly where the upper one begins.
  const deckung = mansarde
    ? zeichneFabrikdach(s, -0.4, 50.4, traufe, traufe + 3.8, dach, { walm: 0.8 }) +
      zeichneFabrikdach(s, 0.4, 49.6, traufe + 3.8, first, skaliereFarbe(dach, 1.1), { walm: 2.6 })
    : zeichneFabrikdach(s, -0.5, 50.5, traufe, first, dach, { walm: 5, lagen: 0.75 });
  const gaube = (x: number) =>
    zeichneGaubenfront(s, [x - 0.6, traufe + 0.6, 1.2, 1.6], wand, licht, 0.2) +
    (mansarde
      ? s.kasten(x - 0.9, traufe + 2.2, 1.8, 0.3, dach)
      : zeichneSpitzdach(s, x, 0.95, traufe + 2.2, traufe + 3, dach));
  // Gives a hand tip relative to the clock centre, hence the circle around 0, 0. Taking w from a
  // quarter turn lets w = 0 point straight up.
  const zeiger = (r: number, w: number) => aufKreis(0, 0, r, Math.PI / 2 - w);
  const uhrgiebel = reihe(
    zeichneGiebelwand(s, m, halb + 0.2, traufe - 0.1, traufe + 1.2, traufe + 4.6, hell),
    zeichneOrtgang(s, m, traufe + 1, [halb + 0.7, traufe + 5.1], [halb + 0.1, traufe + 4.4], kalk),
    s.kreis(m, traufe + 2.2, 1.25, kalk),
    zeichneFabrikuhr(s, m, traufe + 2.2, 1, "#f0ead8", [zeiger(0.8, winkel), zeiger(0.5, 7 * winkel)], 0.8),
  );
  const reiter =
    mitReiter &&
    reihe(
      s.kasten(m - 0.8, first - 0.2, 1.6, 2.2, "#e8e0cf"),
      zeichneOeffnungen(s, [[m - 0.4, first + 0.3, 0.8, 1.3]], "#3b3129", "rund", null),
      zeichneSpitzdach(s, m, 1.1, first + 2, first + 4, dach),
    );
  // Dormers take odd axes more than two fields from the middle, to stay clear of the clock gable.
  // With 17 fields that leaves 1, 3, 5, 11, 13 and 15. The ridge turret comes last because it
  // stands in front of the ridge.
  return fabrikbild(
    "uhrenfabrik",
    block,
    deckung,
    je(
      mitten.filter((_, k) => k % 2 && Math.abs(k - mittelachse) > 2),
      gaube,
    ),
    uhrgiebel,
    reiter,
  );
};

const KLAPPENHOLZ = "#6f5a44";

/**
 * Builds a 35 unit wide front with a high roof that carries two rows of ventilation flaps and a
 * hoist gable. suedlich switches the wall colours and also decides whether the windows get
 * shutters.
 */
export const zeichneZigarrenfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 35);
  const suedlich = zufall() < 0.4;
  const wand = waehleAus(zufall, suedlich ? ["#e3c9a0", "#dcbfa0", "#e8d3aa"] : ["#ddd5c3", "#d6ccb6", "#e2dac8"]);
  // Whichever way suedlich falls, this line and the next call waehleAus once between them, so the
  // roof pick that follows keeps its place in the sequence.
  const stein = suedlich ? "#c9bea4" : waehleAus(zufall, ["#b9b29a", "#c2b797"]);
  const laden = suedlich && waehleAus(zufall, ["#5f7458", "#6b7a70", "#7a6a4c"]);
  const dach = waehleAus(zufall, ZIEGELDAECHER);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const felder = waehleAus(zufall, [9, 11]);
  const [traufe, m] = [1.3 + 3.8 * geschosse, 17.5];
  // Position and last flag are read only if there is a chimney, so neigung below takes a different
  // number from the sequence in each case.
  const kamin =
    zufall() < 0.45 && zeichneFabrikkamin(s, zufall() < 0.5 ? 3 : 32, traufe + 15, 1.8, SCHLOTZIEGEL, zufall() < 0.5);
  // Hip inset per unit of roof height, 0 for a plain roof. Both the roof and the flap rows use it,
  // so they slant together.
  const neigung = zufall() < 0.4 ? 0.9 : 0;
  const fenster = ohne(
    achsenfenster(feldmitten(0, 35, felder), achsen(1.7, 3.8, geschosse), 1.2, 2.1),
    Math.floor(felder / 2),
  );

  const block = reihe(
    zeichneFabrikwand(s, 0, 35, traufe, wand, 0.9, stein),
    zeichneLinien(s, [[0, 4.5, 35, 4.5]], skaliereFarbe(wand, 0.85), 1),
    zeichneGewaende(s, fenster, stein, 0.18),
    laden && zeichneKlapplaeden(s, fenster, laden),
    zeichneFenster(s, fenster, licht),
    zeichneGerahmteTore(s, [[m - 0.8, 0, 1.6, 2.8]], ALTHOLZ, stein, 0.25),
    s.eck(trapez(m, 3, 2.6, 3.1, 3.6), skaliereFarbe(dach, 0.9)),
    s.kasten(-0.25, traufe - 0.45, 35.5, 0.45, stein),
    zeichneFabrikdach(s, -0.6, 35.6, traufe, traufe + 8.5, dach, { walm: 8.5 * neigung, lagen: 0.7 }),
  );
  // rand keeps the strip one unit inside the roof edge at the strip's upper side, where a hipped
  // roof is narrowest. For the first row with neigung 0.9 it is 0.4 + 0.9 * 2.39, about 2.55, and
  // laenge about 11.15. The right strip starts at m + 3.8 and so ends at 35 - rand, a mirror of
  // the left one. The 3.8 leaves room for the hoist gable, whose verge reaches 3.5.
  const luftklappen = (ueberTraufe: number, h: number) => {
    const [y, rand] = [traufe + ueberTraufe, 0.4 + neigung * (ueberTraufe + h)];
    const laenge = m - 3.8 - rand;
    return je([rand, m + 3.8], (x) =>
      reihe(
        zeichneOeffnungen(s, [[x, y, laenge, h]], KLAPPENHOLZ, "recht", UMRISSFARBE, 0.5),
        zeichneWandlagen(s, x, y, laenge, h, 0.22, UMRISSFARBE, 0.35),
        zeichneBretter(s, x + 2.4, x + laenge, 2.4, y, y + h, UMRISSFARBE, 0.8),
      ),
    );
  };
  // The gable wall starts at traufe - 0.45 to cover the cornice, which has just that height.
  const aufzug = reihe(
    zeichneGiebelwand(s, m, 3, traufe - 0.45, traufe + 3.2, traufe + 5.6, wand),
    zeichneOeffnungen(s, [[m - 0.75, traufe + 0.3, 1.5, 2.3]], KLAPPENHOLZ),
    zeichneLinien(s, [[m, traufe + 0.3, m, traufe + 2.6]], UMRISSFARBE, 0.5),
    s.kasten(m - 0.2, traufe + 3.3, 0.4, 0.4, UMRISSFARBE, false),
    zeichneOrtgang(s, m, traufe + 2.9, [3.5, traufe + 6.1], [3, traufe + 5.5], dach),
  );
  return fabrikbild("tabak", kamin, block, luftklappen(1.19, 1.2), luftklappen(4.25, 1.1), aufzug);
};
