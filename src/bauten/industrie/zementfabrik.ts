/*
 * Draws a cement works with a mill, a row of three to five shaft kilns, a charging house above
 * them and a store. The kiln axes in `mitten` are shared by kilns, hoops, fire holes, windows and
 * vents, which keeps all of these in line for any number of kilns. A chimney behind them appears
 * in about half the cases.
 */
import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach } from "./daecher.ts";
import { RUSSSCHWARZ } from "./fabrikfarben.ts";
import { fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  oeffnungsgitter,
  zeichneBaender,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneScheiben,
  zeichneZiegellagen,
} from "./fassade.ts";
import { zeichneFenster, zeichneLinien, zeichneOeffnungen, zeichneVielecke } from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

/**
 * Kilns end and the charging house begins at this height, so both move together.
 */
const GICHTBODEN = 14.5;
/**
 * With a radius of 0.33, barrels 0.7 apart almost touch; the third lies above the gap between the
 * first two.
 */
const FAESSER = ecken([42, 1.7], [42.7, 1.7], [42.35, 2.35], [48.2, 1.7], [48.9, 1.7]);

export const zeichneZementfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 50, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#c9c5bb", "#c2beb3", "#cfcabd"]);
  const ofen = waehleAus(zufall, ["#a8a296", "#9d9588", "#a3907c"]);
  const dach = waehleAus(zufall, ["#8f8b84", "#9a958c", "#86827c"]);
  const holz = waehleAus(zufall, ["#7a7064", "#6e665c"]);
  const mitten = feldmitten(16, 35, waehleAus(zufall, [3, 4, 4, 5]));
  // Without a chimney this is `false`, and `fabrikbild` receives it in that form.
  const kamin = zufall() < 0.5 && zeichneFabrikkamin(s, 15, 34, 2.4, "#9b8f82", true, "#b3ad9f");
  // Half a field is 9.5 / n, because the row is 19 wide. Four kilns get 2.375 and touch at the
  // foot; three would get 3.17, are held at 2.6 and leave gaps.
  const [halb, sockel] = [Math.min(9.5 / mitten.length, 2.6), skaliereFarbe(wand, 0.85)];

  const muehle = reihe(
    zeichneFabrikwand(s, 0, 14, 15.5, wand, 1, sockel),
    zeichneFenster(s, oeffnungsgitter([1.6, 5.4, 9.2], achsen(1.6, 3.5, 4), 1.6, 2), licht, "stich"),
    zeichneOeffnungen(s, [[11.2, 0, 2.2, 3]], "#4a443c"),
    zeichneFabrikdach(s, -0.6, 14.6, 15.5, 19.5, dach, { lagen: 0.8, ton: "#00000018" }),
  );
  const gichthaus = reihe(
    s.kasten(15.6, GICHTBODEN, 19.8, 4.2, holz),
    zeichneBretter(s, 16, 35.4, 0.5, GICHTBODEN, 18.7, "#00000028"),
    zeichneScheiben(s, achsenfenster(mitten, [15.9], 1.4, 1.4), licht),
    s.kasten(15, 18.5, 21, 2, dach),
    zeichneOeffnungen(s, achsenfenster(mitten, [19.5], 1, 4.5), "#58534c", "recht", RUSSSCHWARZ),
    zeichneOeffnungen(s, achsenfenster(mitten, [24], 1.4, 0.5), "#403c37", "recht", null),
  );
  // The hoops follow the taper of the kilns: at the top the radius is 0.72 of `halb`, which
  // matches the upper width 1.44 * `halb` below. With four kilns the hoop at y = 7 has a radius of
  // about 2.05. Change both factors together.
  const reifen = [3.5, 7, 10.5].flatMap((y) => {
    const r = halb * (1 - (0.28 * y) / GICHTBODEN);
    return mitten.map((m): Linie => [m - r, y, m + r, y]);
  });
  // The darker wall goes first and shows between the tapering kilns. The glow comes after the dark
  // fire holes, or they would hide it.
  const schachtoefen = reihe(
    s.kasten(16, 0, 19, GICHTBODEN, skaliereFarbe(ofen, 0.72)),
    zeichneZiegellagen(s, 16, 0, 19, GICHTBODEN, 1.2, "#00000022"),
    zeichneVielecke(
      s,
      mitten.map((m) => trapez(m, 2 * halb, 1.44 * halb, 0, GICHTBODEN)),
      ofen,
      "#3a342e",
    ),
    zeichneLinien(s, reifen, "#3a3530", 0.7),
    zeichneOeffnungen(s, achsenfenster(mitten, [0.4], 1.4, 1.6), "#2a2420", "rund"),
    zeichneOeffnungen(s, achsenfenster(mitten, [0.4], 0.84, 0.3), "#c9793a", "recht", null),
  );
  const magazin = reihe(
    zeichneFabrikwand(s, 37, 13, 8, wand, 1.3, sockel),
    zeichneOeffnungen(s, oeffnungsgitter([39, 44.5], [1.3], 2.4, 3), "#5a5044"),
    zeichneFenster(s, oeffnungsgitter([39.2, 44.7], [5.4], 2, 1.4), licht, "recht", 3, 2),
    zeichneBaender(s, [4.6], 0.3, 36.7, 50, holz),
    s.kasten(36.4, 8, 14, 3, dach),
    je(FAESSER, ([x, y]) => s.kreis(x, y, 0.33, "#9a7a58")),
  );
  return fabrikbild("zement", kamin, muehle, gichthaus, schachtoefen, magazin);
};
