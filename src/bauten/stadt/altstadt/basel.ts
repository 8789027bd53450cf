/*
 * Draws a narrow house front as one string of shapes, with u running to the right and v running up
 * from the street. The callback makes all its random choices first, then derives the eaves height
 * and passes the parts to reihe from back to front, so a later shape covers an earlier one. One
 * helper returns window data for zeichneFensterlagen, the other returns the finished shapes of a
 * dormer with a hoist.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { dreieck, senkrechte, weg } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import {
  STADT_DACHFARBEN,
  STADT_DUNKELHOLZ,
  STADT_KAMIN,
  STADT_LADENFARBEN,
  STADT_LADENGRAU,
  STADT_TORFUGE,
} from "../farben.ts";
import { type Fensterlagen, fensterreihe, scheibe, zeichneFensterlagen } from "../fenster.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer, zeichneLadenfront } from "../tueren.ts";
import { rechteck, verteileAchsen, vieleck } from "../umrisse.ts";

/**
 * The panes start at 2.04 and step by 0.86, so the last one ends at 2.04 + 1.72 + 0.7 = 4.46. The
 * frame leaves 0.16 on either side, hence 1.88 and 4.62.
 */
function staffelgruppe(v: number): Fensterlagen[] {
  // These corners run from right to left because the outline first follows the bottom edge to
  // 4.62; the reverse order would make it cross itself.
  const kopf = ecken(
    [4.62, v + 1.86],
    [3.84, v + 1.86],
    [3.84, v + 2.16],
    [2.82, v + 2.16],
    [2.82, v + 1.86],
    [1.88, v + 1.86],
  );
  return [
    { gewaende: [vieleck([1.88, v], [4.62, v], ...kopf)], bank: [rechteck(1.74, v - 0.13, 3.02, 0.13)] },
    ...[1.7, 2, 1.7].map((h, j) => scheibe(2.04 + 0.86 * j, v, 0.7, h, [0.66 * h])),
  ];
}

/**
 * v is the eaves height and u the left edge of the 1.8 wide body. The body reaches v + 2.45, a
 * little above the gable's base at v + 2.4, so no gap opens between them.
 */
function aufzugsgaube(s: Stadtstift, u: number, v: number, dach: string): string {
  const mitte = u + 0.9;
  return reihe(
    s.kasten(u, v - 0.05, 1.8, 2.5, "#8a6a4c"),
    s.striche(senkrechte(achsen(u + 0.45, 0.45, 3), v, v + 2.4), "#00000030", 0.6),
    s.kasten(u + 0.3, v + 0.15, 1.2, 1.7, "#4a3526"),
    s.strich(mitte, v + 0.15, mitte, v + 1.85, STADT_TORFUGE, 0.8),
    s.eck(dreieck(u - 0.25, u + 2.05, v + 2.4, 1.15), dach),
    s.kasten(mitte - 0.12, v + 2.05, 0.24, 0.24, STADT_DUNKELHOLZ),
    s.strich(mitte, v + 2.05, mitte, v + 1.1, "#2e2e2e", 0.6),
    s.pfad(weg`M${[mitte, v + 1.1]}Q${[mitte - 0.12, v + 0.95]} ${[mitte + 0.02, v + 0.92]}`, "none"),
  );
}

export const zeichneBaslerAltstadthaus = stadtzeichner("haus-basel", 6.5, (s, zufall) => {
  const wand = waehleAus(zufall, ["#c9a47c", "#b3705a", "#a4ae98", "#d3c3a0", "#c2ad88", "#a3aeae"]);
  const stein = waehleAus(zufall, ["#a65f4a", "#9c5946", "#ad6650"]);
  const laden = waehleAus(zufall, [...STADT_LADENFARBEN, ...STADT_LADENGRAU]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [2, 3, 3]);
  const achszahl = waehleAus(zufall, [2, 2, 3]);
  const zweiachsig = achszahl === 2;
  // zufall() is called here only for two axes, as it is for versatz, so a house with three axes
  // shifts the later draws.
  const gestaffelt = zweiachsig && zufall() < 0.5;
  const mitGeschaeft = zufall() < 0.4;
  const tuerLinks = zufall() < 0.5;
  const form = waehleAus(zufall, ["rund", "stich"] as const);
  const holz = waehleAus(zufall, ["#5e4330", "#4d3a2c", "#56613f"]);
  // Ranges from -0.6 to just under 0.6. The small dormer and the chimney take opposite sides
  // according to its sign, which keeps the small dormer clear of the hoist gable.
  const versatz = zweiachsig ? (zufall() - 0.5) * 1.2 : 0;
  const mitLukarne = zufall() < 0.5;
  // Three storeys give 3.5 + 9.3 + 0.25 = 13.05; the top windows then end at 10.55 + 1.75 = 12.3,
  // below the eaves beam at 12.6.
  const traufe = 3.5 + 3.1 * geschosse + 0.25;
  const w = zweiachsig ? 0.95 : 0.85;
  const sechsteilig = { g: 0.15, sprossen: "sechs" } as const;
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, 0.6, stein),
    zeichneHaustuer(s, tuerLinks ? 0.7 : 4.6, 1.2, 2.7, { gewaende: stein, form, holz }),
    mitGeschaeft && zeichneLadenfront(s, tuerLinks ? 2.5 : 0.5, 3.4, 3.05, { tuerLinks: !tuerLinks }),
    zeichneFensterlagen(
      s,
      { gewaende: stein, laden },
      !mitGeschaeft && fensterreihe(tuerLinks ? [2.8, 4.8] : [0.6, 2.6], 1.2, 0.9, 1.5, sechsteilig),
      achsen(4.35, 3.1, geschosse).map((v, i) =>
        gestaffelt && i === 0
          ? staffelgruppe(v)
          : fensterreihe(verteileAchsen(0.3, 6.2, achszahl, w), v, w, 1.75, { ...sechsteilig, laden: zweiachsig }),
      ),
    ),
    s.kasten(0, traufe - 0.45, s.W, 0.5, "#5e4634"),
    zeichneZeilendach(s, traufe, 5.3, dach, "#8f8577", 0.48),
    aufzugsgaube(s, 2.35 + versatz, traufe, dach),
    mitLukarne && zeichneLukarne(s, versatz < 0 ? 4.9 : 0.6, traufe + 2.6, 1, 1.3, { wand, dach }),
    zeichneStadtkamin(s, versatz < 0 ? 0.3 : 5.65, traufe + 3.4, 3, STADT_KAMIN, 0.55),
  );
});
