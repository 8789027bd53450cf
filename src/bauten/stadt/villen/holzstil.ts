// Villa und Kurhaus im Schweizer Holzstil.

import { achsen, ecken, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneOrtgang, zeichneStadtdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_LADENFARBEN, STADT_SPROSSENWEISS } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneOchsenauge, zeichneStadtfenster } from "../fenster.ts";
import { zeichneBretterbruestung, zeichneZackenbehang } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, verteileAchsen } from "../umrisse.ts";

const BALKEN = "#5a3a24";
const HAUSTEIN = "#b9ad94";
const HELLES_BRETT = "#c9b48a";
/**
 * Shared by the timber storeys; callers spread it when they need to add a shutter colour.
 */
const HOLZRAHMEN = { gewaende: BALKEN, sprossen: STADT_SPROSSENWEISS };
const KAMIN = "#a09080";

interface Holzfarben {
  mauer: string;
  holz: string;
  zier: string;
  dach: string;
}

/**
 * The panes stand at a fixed height of 0.8. `kaempfer` is an absolute height, not one above the
 * pane's foot: 2.5 crosses a pane that reaches from 0.8 to 3.2.
 */
function verandaglas(s: Stadtstift, kanten: number[], w: number, h: number, kaempfer: number): string {
  const sprossen = kanten.flatMap((u) => linien([u, kaempfer, u + w, kaempfer], [u + w / 2, 0.8, u + w / 2, 0.8 + h]));
  return (
    s.lage(
      kanten.map((u) => rechteck(u, 0.8, w, h)),
      s.licht,
    ) + s.striche(sprossen, STADT_SPROSSENWEISS, 0.9)
  );
}

/** Der niedere Flügel ab `u`; `aussen` zeigt vom Giebelflügel weg. */
function verandafluegel(
  s: Stadtstift,
  u: number,
  aussen: number,
  { holz, zier, dach }: Holzfarben,
  laden: string,
): string {
  const w = 5.6;
  // Four post axes bound three fields. Posts are 0.24 wide, so each pane starts 0.12 after its
  // axis and is 0.24 narrower than the field: 5 / 3 - 0.24, about 1.43.
  const pfosten = feldgrenzen(u + 0.3, u + w - 0.3, 3);
  // The edge shared with the gable wing: the left one if the veranda lies to the right, otherwise
  // the right one.
  const naht = aussen > 0 ? u : u + w;
  // Point on the sloping outer edge of the roof at height v. From the seam it lies 6.3 out at 6.1,
  // which is 0.7 beyond the wall, and 3.8 out at 8.8.
  const schraege = (v: number): Punkt => [naht + aussen * (w + 0.7 - (2.5 * (v - 6.1)) / 2.7), v];
  // The roof's hidden edge moves 2 m behind the gable over 2.7 m of height, about 0.74 per metre.
  // The course lines use 0.7 and so begin just inside it.
  return reihe(
    s.kasten(u, 0, w, 6.2, holz),
    s.striche(waagrechte(schritte(3.9, 6.2, 0.28), u, u + w), "#00000028", 0.6),
    s.kasten(u, 0, w, 0.7, "#a89e8a"),
    verandaglas(
      s,
      pfosten.slice(0, 3).map((links) => links + 0.12),
      (w - 0.6) / 3 - 0.24,
      2.4,
      2.5,
    ),
    s.lage(
      pfosten.map((mitte) => rechteck(mitte - 0.12, 0.7, 0.24, 2.9)),
      BALKEN,
    ),
    zeichneZackenbehang(s, [u + 0.3, 3.55], [u + w - 0.3, 3.55], zier, 0.3),
    s.kasten(u, 3.55, w, 0.25, BALKEN),
    zeichneFensterlagen(
      s,
      { ...HOLZRAHMEN, laden },
      fensterreihe(verteileAchsen(u, u + w, 2, 0.9), 4.2, 0.9, 1.5, { g: 0.1, laden: true }),
    ),
    // Das Dach läuft hinter dem Giebel weiter, damit über dessen Ortgang keine Lücke bleibt.
    s.eck(ecken([naht, 6.1], schraege(6.1), schraege(8.8), [naht - 2 * aussen, 8.8]), dach),
    s.striche(
      schritte(6.6, 8.7, 0.45).map((v): Linie => [naht - aussen * (v - 6.1) * 0.7, v, ...schraege(v)]),
      "#00000030",
      0.7,
    ),
    zeichneZackenbehang(s, schraege(6.1), schraege(8.8), zier, 0.25),
  );
}

function giebelfluegel(
  s: Stadtstift,
  u: number,
  kamin: number,
  { mauer, holz, zier, dach }: Holzfarben,
  laden: string,
): string {
  // These numbers depend on each other: the ridge is eaves plus half the width times the slope,
  // 6.7 + 3.7 * 1.05 = 10.585. Changing one alone separates the gable triangle from boarding and
  // purlins.
  const [w, mitte, traufe, first, steigung] = [7.4, u + 3.7, 6.7, 10.585, 1.05];
  // The trim may have been drawn as the wall's own wood; the railing would then vanish against it,
  // so it takes the light board.
  const brett = zier === holz ? HELLES_BRETT : zier;
  const schalung = schritte(3.88, first - 0.2, 0.28).map((v): Linie => {
    // Below the eaves the boards span the full width; above, the slope cuts them. At v = 9 the
    // half width is 1.585 / 1.05, about 1.51. Stopping 0.2 short of the ridge keeps it positive.
    const halb = Math.min(w / 2, (first - v) / steigung);
    return [mitte - halb, v, mitte + halb, v];
  });
  // Purlin ends in mirrored pairs. Their tops stay 0.15 below the roof slope at that distance from
  // the wall edge, since 0.45 is taken off and 0.3 is their height.
  const pfetten = [0.74, 2.035].flatMap((ein) =>
    [u + ein, u + w - ein].map((x) => rechteck(x - 0.12, traufe + steigung * ein - 0.45, 0.24, 0.3)),
  );
  // The railing comes after the upper windows and covers their feet; the verge follows the chimney
  // and the gable wall and covers them where they meet.
  return reihe(
    s.kasten(u, 0, w, 3.6, mauer),
    s.kasten(u, 0, w, 0.8, "#a89e8a"),
    zeichneFensterlagen(
      s,
      { gewaende: HAUSTEIN, laden },
      fensterreihe([u + 1.1, u + w - 2.2], 1.1, 1.1, 1.9, { sprossen: "sechs", laden: true }),
    ),
    zeichneHaustuer(s, mitte - 0.55, 1.1, 2.5, { gewaende: HAUSTEIN, holz: BALKEN }),
    s.kasten(u, 3.6, w, traufe - 3.6, holz),
    s.eck(dreieck(u, u + w, traufe, first - traufe), holz),
    s.striche(schalung, "#00000028", 0.6),
    s.kasten(u - 0.1, 3.5, w + 0.2, 0.25, BALKEN),
    zeichneFensterlagen(
      s,
      HOLZRAHMEN,
      fensterreihe(achsen(u + 1.2, 2, 3), 4.1, 1, 1.75, { g: 0.1, sprossen: "sechs", bank: false }),
      fensterreihe([mitte - 0.9, mitte + 0.1], 7.3, 0.8, 1.3, { g: 0.1, bank: false }),
    ),
    zeichneOchsenauge(s, mitte, 9.3, 0.28, 0.17, BALKEN),
    zeichneBretterbruestung(s, u + 0.3, 3.75, w - 0.6, 0.95, brett),
    zeichneStadtkamin(s, kamin, 8.3, 3.2, KAMIN, 0.55),
    zeichneOrtgang(s, mitte, 4.6, 4.3, 5.755, first - 0.1, first + 0.4, dach),
    je([u - 0.5, u + w + 0.5], (ende) => zeichneZackenbehang(s, [ende, 5.9], [mitte, first - 0.1], zier)),
    s.lage(pfetten, BALKEN),
    s.kasten(mitte - 0.08, first + 0.35, 0.16, 1.1, BALKEN),
    s.kreis(mitte, first + 1.5, 0.12, brett),
  );
}

export const zeichneHolzstilVilla = stadtzeichner("villa-holzstil", 13, (s, zufall) => {
  const mauer = waehleAus(zufall, ["#e2d9c4", "#d8cdb4", "#e0d0b0", "#cfd0c0"]);
  const holz = waehleAus(zufall, ["#8a5a36", "#9a6a40", "#7a4e30"]);
  // Listing holz makes trim in the wall colour possible, the case giebelfluegel checks for.
  const zier = waehleAus(zufall, ["#d8c7a0", "#b0503c", "#e6dcc4", holz]);
  const farben = { mauer, holz, zier, dach: waehleAus(zufall, [...STADT_DACHFARBEN, "#6e6a66"]) };
  const giebelLinks = zufall() < 0.5;
  // The wings fill the 13 m without a gap, 7.4 + 5.6, on either side. The veranda must come first
  // because its roof runs past the seam and the gable wing has to hide that part. Each wing draws
  // its own shutter colour, so the two may differ.
  return reihe(
    verandafluegel(s, giebelLinks ? 7.4 : 0, giebelLinks ? 1 : -1, farben, waehleAus(zufall, STADT_LADENFARBEN)),
    giebelfluegel(s, giebelLinks ? 0 : 5.6, giebelLinks ? 1.2 : 11.2, farben, waehleAus(zufall, STADT_LADENFARBEN)),
  );
});

function speiseveranda(s: Stadtstift, { mauer, zier }: Holzfarben, laden: string): string {
  const holz = "#5a4230";
  // The slice leaves out the first window on the left, at about 1.2, because the house door stands
  // there from 1.4 to 2.6.
  const kanten = [...verteileAchsen(0.3, 6, 2, 1).slice(1), ...verteileAchsen(24, 29.7, 2, 1)];
  return reihe(
    s.kasten(0, 0, s.W, 3.8, mauer),
    s.kasten(0, 0, s.W, 0.7, "#a39a88"),
    s.kasten(5.9, 0, 18.2, 3.7, holz),
    verandaglas(s, achsen(6.14, 2.25, 8), 1.97, 2.6, 2.7),
    zeichneZackenbehang(s, [6, 3.7], [24, 3.7], zier, 0.3),
    zeichneFensterlagen(s, { gewaende: HAUSTEIN, laden }, fensterreihe(kanten, 1.1, 1, 1.9, { g: 0.12, laden: true })),
    zeichneHaustuer(s, 1.4, 1.2, 2.5, { gewaende: HAUSTEIN, holz }),
  );
}

/** Die Pfosten stehen an den Ecken und nach je zwei Fenstern. */
function galerie(s: Stadtstift, v: number, brett: string): string {
  // Posts are given by their left edge. The last one ends at 30.05 + 0.15 = 30.2, flush with the
  // railing, which runs from -0.2 over 30.4.
  const pfosten = [-0.2, ...feldgrenzen(0.3, 29.7, 5).slice(1, -1), 30.05];
  // The posts reach v + 3.02. The next gallery's slab starts at v + 3.0, so no gap shows between
  // storeys.
  return reihe(
    s.kasten(-0.3, v - 0.1, 30.6, 0.22, BALKEN),
    zeichneBretterbruestung(s, -0.2, v + 0.12, 30.4, 0.9, brett),
    s.lage(
      pfosten.map((u) => rechteck(u, v + 0.12, 0.15, 2.9)),
      BALKEN,
    ),
  );
}

/**
 * `v` is the eaves height. The gable is centred on u = 15, half the fixed width, and its wall
 * starts 0.2 below the eaves so that it joins the storey beneath.
 */
function quergiebel(s: Stadtstift, v: number, { holz, zier, dach }: Holzfarben, brett: string): string {
  const schlicht = { g: 0.08, bank: false };
  return reihe(
    s.kasten(10.5, v - 0.2, 9, 1.4, holz),
    s.eck(dreieck(10.5, 19.5, v + 1.2, 4.05), holz),
    zeichneFensterlagen(
      s,
      HOLZRAHMEN,
      fensterreihe([12.4, 14.5, 16.6], v + 0.3, 1, 1.9, schlicht),
      zeichneStadtfenster(14.55, v + 2.8, 0.9, 1.1, schlicht),
    ),
    zeichneBretterbruestung(s, 10.9, v + 0.1, 8.2, 0.85, brett),
    zeichneOrtgang(s, 15, 5.4, 5.05, v + 0.39, v + 5.15, v + 5.6, dach),
    je([10, 20], (ende) => zeichneZackenbehang(s, [ende, v + 0.44], [15, v + 5.15], zier)),
    s.kasten(14.92, v + 5.55, 0.16, 1.2, BALKEN),
  );
}

export const zeichneKurhausPension = stadtzeichner("kurhaus", 30, (s, zufall) => {
  const holz = waehleAus(zufall, ["#8a6040", "#7a5436", "#9a7048", "#b8a07a"]);
  const zier = waehleAus(zufall, ["#e2d6ba", "#d8c7a0", "#b0503c"]);
  const mauer = waehleAus(zufall, ["#e4dccb", "#d9d0bc"]);
  const dach = waehleAus(zufall, [...STADT_DACHFARBEN, "#6a6660", "#5e6268"]);
  // Floor heights: 3.8, 6.9 and, with three storeys, 10.0. Windows, galleries and eaves are
  // derived from this list.
  const boeden = achsen(3.8, 3.1, waehleAus(zufall, [2, 3, 3]));
  const laden = waehleAus(zufall, STADT_LADENFARBEN);
  const farben = { mauer, holz, zier, dach };
  const brett = zier === "#b0503c" ? HELLES_BRETT : zier;
  // The eaves lie 0.2 above the last storey: 13.3 for three floors, 10.2 for two.
  const traufe = 3.8 + 3.1 * boeden.length + 0.2;
  // Galleries follow the windows so that railings and posts stand in front of them, and the cross
  // gable follows the main roof it rises from. The hanging trim runs from -1.1 to 31.1, matching
  // the roof's overhang of 1.1.
  return reihe(
    speiseveranda(s, farben, laden),
    s.kasten(0, 3.8, s.W, traufe - 3.8, holz),
    s.striche(waagrechte(schritte(4.1, traufe, 0.3), 0, s.W), "#00000026", 0.6),
    zeichneFensterlagen(
      s,
      { ...HOLZRAHMEN, laden },
      boeden.map((v) =>
        fensterreihe(verteileAchsen(0.3, 29.7, 10, 0.95), v + 0.3, 0.95, 2.2, {
          g: 0.08,
          sprossen: "sechs",
          bank: false,
          laden: true,
        }),
      ),
    ),
    je(boeden, (v) => galerie(s, v, brett)),
    zeichneStadtdach(s, traufe, traufe + 5.6, dach, { ueber: 1.1, abstand: 0.5 }),
    zeichneZackenbehang(s, [-1.1, traufe], [31.1, traufe], zier, 0.28),
    quergiebel(s, traufe, farben, brett),
    je([5, 24.4], (u) => zeichneStadtkamin(s, u, traufe + 3.6, 2.8, KAMIN)),
  );
});
