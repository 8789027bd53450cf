/*
 * Draws a twelve-unit-wide arcaded house: a portico at the bottom, two or three storeys of windows
 * with shutters and balconies above, then a hipped tile roof. The renderer makes its random
 * choices first and paints afterwards from back to front. One list of window positions drives the
 * surrounds, shutters and balconies, so these stay aligned.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt, Zufall } from "../../../zeichnen/stift/typen.ts";
import { waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneCoppiWalmdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_DUNKELHOLZ } from "../farben.ts";
import { zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { rechteck, rund, verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const GRANIT = "#a8a59e";
const PORTIKUS = 4.4;

function portikus(s: Stadtstift, bogenzahl: number): string {
  // The arches fill 0.2 to 11.8 with gaps of 0.45 between them. Three arches give (11.6 - 0.9) / 3
  // = 3.57 each, four give 2.56.
  const w = (11.6 - 0.45 * (bogenzahl - 1)) / bogenzahl;
  const boegen = achsen(0.2, w + 0.45, bogenzahl);
  // `kapitell` and `basis` are total extra widths, half of them on each side. An inner pier covers
  // u - 0.35 to u - 0.1 in the gap before the arch at `u`, and its capital, 0.2 wider, fills that
  // gap exactly.
  const pfeiler = (u: number, breite: number, kapitell: number, basis: number) => [
    rechteck(u, 0.3, breite, 2.8),
    rechteck(u - kapitell / 2, 3.1, breite + kapitell, 0.25),
    rechteck(u - basis / 2, 0, breite + basis, 0.3),
  ];
  return reihe(
    s.lage(
      boegen.map((u) => rund(u, 0, w, 3.9)),
      "#4a3f33",
    ),
    s.lage(
      boegen.map((u) => rechteck(u + 0.2, 0, w - 0.4, 2.8)),
      "#6a5a48",
      false,
    ),
    s.lage(
      boegen.map((u) => rechteck(u + 0.4, 0.7, 0.55 * w, 1.8)),
      s.licht,
    ),
    s.lage(
      boegen.map((u) => rechteck(u + 0.62 * w + 0.2, 0, 0.85, 2.3)),
      STADT_DUNKELHOLZ,
      false,
    ),
    s.lage(
      [
        ...[0, 11.7].flatMap((u) => pfeiler(u, 0.3, 0.05, 0)),
        ...boegen.slice(1).flatMap((u) => pfeiler(u - 0.35, 0.25, 0.2, 0.14)),
      ],
      GRANIT,
    ),
  );
}

/**
 * One shutter panel, with `u` and `v` as its lower left corner and `teilung` as the spacing of its
 * slats.
 */
interface Persiana {
  u: number;
  v: number;
  w: number;
  h: number;
  teilung: number;
}

/** Herabgelassen, in zwei Flügeln geöffnet oder gar nicht da. */
function waehlePersianen([u, v]: Punkt, zufall: Zufall): Persiana[] {
  // One draw picks the case: below 0.4 lowered, below 0.8 open, otherwise none. Only the lowered
  // case draws a second number, so the shutters' outcome affects every later random choice.
  const wurf = zufall();
  if (wurf >= 0.8) return [];
  if (wurf >= 0.4) return [u - 0.78, u + 1.33].map((links) => ({ u: links, v, w: 0.55, h: 2.2, teilung: 0.15 }));
  // The top stays at the window head and only the lower edge moves. A draw of 0.5 gives h = 1.2,
  // so the panel covers v + 1.0 to v + 2.2.
  const h = 0.6 + 1.2 * zufall();
  return [{ u, v: v + 2.2 - h, w: 1.1, h, teilung: 0.12 }];
}

export const zeichneTessinerArkadenhaus = stadtzeichner("haus-ticino", 12, (s, zufall) => {
  const wand = waehleAus(zufall, ["#dcae7c", "#e0bc8e", "#d59f82", "#e2c49a", "#cf9a74"]);
  const gewaende = waehleAus(zufall, ["#ece0c8", "#d9ccb0", "#bfb3a0"]);
  const laden = waehleAus(zufall, ["#5e7a5a", "#4e6e5e", "#7a7f7a", "#6a4e3a"]);
  const dach = waehleAus(zufall, ["#a85e40", "#9a5a3e", "#b0664a"]);
  const geschosse = waehleAus(zufall, [2, 3, 3]);
  const bogenzahl = waehleAus(zufall, [3, 3, 4]);
  // Ordered storey by storey from the bottom. The tests `i < bogenzahl` below rely on this to
  // recognise the first upper storey, which gets the straight hoods.
  const fenster = achsen(PORTIKUS + 0.55, 3.3, geschosse).flatMap((v) =>
    verteileAchsen(0.4, 11.6, bogenzahl, 1.1).map((u): Punkt => [u, v]),
  );
  const persianen = fenster.flatMap((ort) => waehlePersianen(ort, zufall));
  // Windows of the first upper storey keep their balcony without using a random number. Those
  // above draw one each and lose the balcony below 0.4.
  const balkone = fenster.filter((_, i) => i < bogenzahl || zufall() >= 0.4);
  const traufe = PORTIKUS + 3.3 * geschosse + 0.2;
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    portikus(s, bogenzahl),
    s.kasten(0, PORTIKUS - 0.25, s.W, 0.25, gewaende),
    zeichneFensterlagen(
      s,
      { gewaende, sprossen: "#eee6d6" },
      fenster.map(([u, v], i) =>
        zeichneStadtfenster(u, v, 1.1, 2.2, {
          g: 0.2,
          sprossen: "sechs",
          bank: false,
          dach: i < bogenzahl ? "gerade" : undefined,
        }),
      ),
    ),
    s.lage(
      persianen.map(({ u, v, w, h }) => rechteck(u, v, w, h)),
      laden,
    ),
    s.striche(
      persianen.flatMap(({ u, v, w, h, teilung }) => waagrechte(schritte(v + teilung, v + h, teilung), u, u + w)),
      "#00000040",
      0.6,
    ),
    je(balkone, ([u, v]) => zeichneGussbalkon(s, u - 0.45, v - 0.05, 2, GRANIT, "#2c2c2a")),
    zeichneCoppiWalmdach(s, traufe, 1.9, dach),
    zeichneStadtkamin(s, 8.4, traufe + 1, 1.9, "#c0a080"),
  );
});
