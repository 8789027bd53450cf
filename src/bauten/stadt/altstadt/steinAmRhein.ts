/*
 * Draws a nine-unit-wide town house with painted storeys as one string of shapes. The renderer
 * first draws its colours and variants from the random source, then joins the parts from back to
 * front, so later parts cover earlier ones. Heights grow upwards from the ground line at 0, and
 * the eaves height chosen there positions the roof, dormer and chimney. The helpers build a
 * painted storey, window pairs, the optional timbered storey and the optional bay.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { andreaskreuz, senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneSchattenband, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { STADT_BOGENDUNKEL, STADT_DACHFARBEN, STADT_KAMIN } from "../farben.ts";
import { type Fensterlagen, fensterreihe, scheibe, zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { zeichneGurtgesims } from "../gliederung.ts";
import { zeichneBildfeld } from "../malerei.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { raute, rechteck, rund } from "../umrisse.ts";
import { zeichneErker } from "../vorbauten.ts";

const GEMALTER_STEIN = "#a39a86";
const RIEGEL = "#6a3526";
/**
 * Feet of the two painted storeys, 3.2 apart. The first sits on the top of the cornice (3.55 +
 * 0.2), and one more step, 6.95 + 3.2 = 10.15, is where the timbered storey begins.
 */
const BEMALTE_GESCHOSSE = [3.75, 6.95];

function bemaltesGeschoss(s: Stadtstift, v: number, zufall: Zufall): string {
  return reihe(
    s.kasten(0.1, v, 8.8, 0.65, waehleAus(zufall, ["#9a6a4c", "#7f6f5a", "#86714f"]), false),
    s.lage(
      schritte(0.4, 8.4, 0.8).map((u) => raute(u, v + 0.32, 0.5, 0.4)),
      "#d6c29a",
      false,
    ),
    zeichneBildfeld(s, 3.2, v + 0.9, 2.6, 2.05, zufall),
    je([0.1, 8.5], (u) => s.kasten(u, v + 0.8, 0.4, 2.3, GEMALTER_STEIN, false)),
  );
}

/**
 * `u` is the left edge of the left pane. The panes cover u to u + 0.85 and u + 1.05 to u + 1.9, so
 * the surround of 2.18 from u - 0.14 leaves 0.14 at each side and a 0.2 post between them.
 */
function doppelfenster(u: number, v: number): Fensterlagen[] {
  return [
    { gewaende: [rechteck(u - 0.14, v, 2.18, 1.75)], bank: [rechteck(u - 0.25, v - 0.13, 2.4, 0.13)] },
    ...[u, u + 1.05].map((links) => scheibe(links, v, 0.85, 1.6, [1.1], 0.15)),
  ];
}

function riegelgeschoss(s: Stadtstift, v: number, traufe: number, fensterzahl: number): string {
  // With v = 10.15 and eaves at 13.4 the sill beam lies at 11.0, just under the windows at 11.05.
  // The first window starts at 0.9, inside the outer field of 1.125 that holds a diagonal cross,
  // so the timbers have to be drawn before the windows.
  const [brust, raehm, fach] = [v + 0.85, traufe - 0.08, s.W / 8];
  const hoelzer = [
    ...waagrechte([v + 0.05, brust, raehm], 0, s.W),
    ...senkrechte(feldgrenzen(0, s.W, 8), v, traufe),
    ...[0, s.W - fach].flatMap((u) => andreaskreuz(u, u + fach, brust, raehm)),
  ];
  return reihe(
    s.kasten(0, v, s.W, traufe - v, "#e6dcc6"),
    s.striche(hoelzer, RIEGEL, 2.6),
    zeichneFensterlagen(
      s,
      { gewaende: RIEGEL },
      fensterreihe(achsen(0.9, 2.1, fensterzahl), v + 0.9, 0.9, 1.3, { g: 0.08, bank: false }),
    ),
  );
}

function holzerker(s: Stadtstift, zelt: string): string {
  const gesims = "#6e4c32";
  return reihe(
    zeichneErker(s, 7.35, 4.85, 5.1, 1.6, 0.4, {
      stirn: "#b58a5c",
      seite: "#8a6440",
      gesims,
      konsole: 1.1,
      konsolFarbe: "#7a5a3c",
      zelt,
    }),
    zeichneFensterlagen(
      s,
      { gewaende: gesims },
      [5.3, 8.5].map((v) => zeichneStadtfenster(6.75, v, 1.2, 1.5, { g: 0.08, bank: false })),
    ),
  );
}

export const zeichneSteinerFassadenhaus = stadtzeichner("haus-stein-am-rhein", 9, (s, zufall) => {
  const wand = waehleAus(zufall, ["#dccaa0", "#d6c3a4", "#e0cfae"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geriegelt = zufall() < 0.5;
  // The bay takes the right side: the right-hand window pairs are left out, and the timbered
  // storey gets three windows instead of four, whose last would start at 7.2.
  const mitErker = zufall() < 0.55;
  // Built here although it is placed later, because it draws from `zufall`. Moving the call into
  // the list below would change which dormer position a given random sequence yields.
  const malerei = je(BEMALTE_GESCHOSSE, (v) => bemaltesGeschoss(s, v, zufall));
  const lukarne = waehleAus(zufall, [2.7, 4.95]);
  const traufe = geriegelt ? 13.4 : 10.2;
  const boegen = [0.6, 5.6];
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, 3.6, "#b7aa90"),
    s.lage(
      boegen.map((u) => rund(u, 0.35, 2.8, 2.9)),
      STADT_BOGENDUNKEL,
    ),
    s.lage(
      boegen.map((u) => rechteck(u + 0.25, 0.6, 2.3, 1.5)),
      s.licht,
    ),
    zeichneHaustuer(s, 3.95, 1.1, 2.6, { form: "stich", gewaende: "#9d907a" }),
    zeichneGurtgesims(s, 3.55, 0.2, "#a3957c", 0.05),
    malerei,
    zeichneFensterlagen(
      s,
      { gewaende: GEMALTER_STEIN },
      BEMALTE_GESCHOSSE.map((v) => [doppelfenster(0.7, v + 1), !mitErker && doppelfenster(6.4, v + 1)]),
    ),
    geriegelt && riegelgeschoss(s, 10.15, traufe, mitErker ? 3 : 4),
    zeichneSchattenband(s, traufe, 0.35),
    s.kasten(0, traufe - 0.12, s.W, 0.2, "#6e4f36"),
    zeichneZeilendach(s, traufe, 5.2, dach, "#978d7d"),
    zeichneLukarne(s, lukarne, traufe + 1.4, 1.3, 1.6, { wand, dach }),
    mitErker && holzerker(s, dach),
    zeichneStadtkamin(s, 7.38, traufe + 3, 2.9, STADT_KAMIN, 0.55),
  );
});
