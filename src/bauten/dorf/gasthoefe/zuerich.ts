/*
 * Draws the gable front of a country inn: a masonry base, two storeys that are either plastered or
 * half-timbered, a gable with its roof, and the inn sign. The drawer makes its random choices
 * first and without conditions, so a variant does not shift the draws of the others. The base is 3
 * high and the storeys stack on it up to TRAUFE, where the gable begins. The same krueppel value
 * goes to gable wall, timber and roof, since their upper edges have to meet.
 */
import { achsen, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { andreaskreuz, dreieck, linienzug, senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneDorfgiebeldach } from "../daecher.ts";
import { fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";
import { type Schildfigur, zeichneWirtshausschild } from "../wirtshausschild.ts";

const W = 13;
/**
 * Equals the base height of 3 plus two storeys of GESCHOSS: 3 + 2 * 2.8 = 8.6. Changing one of
 * them opens a gap or an overlap below the gable.
 */
const TRAUFE = 8.6;
const FIRST = 17.3;
const GESCHOSS = 2.8;
/**
 * The gable is 1.06 * W wide, and giebelriegel repeats half of that as 0.53 * W. Both must change
 * together or the timber leaves the wall.
 */
const GIEBEL = { x0: -0.03 * W, x1: 1.03 * W };

function mauersockel(s: Dorfstift, mauer: string): string {
  const [stufe, keller, tuer] = ["#b3ab9a", 0.1 * W, 0.56 * W];
  return reihe(
    s.band(0, 3, mauer),
    s.band(0, 0.5, stufe),
    s.bogen(keller, 0, 2.2, 2.4, "#4a3a2c"),
    s.strich(keller + 1.1, 0, keller + 1.1, 1.3, "#2e241c", 0.8),
    s.kasten(tuer, 0, 2.4, 0.35, stufe),
    s.kasten(tuer + 0.3, 0.35, 1.8, 0.35, stufe),
    s.kasten(tuer + 0.6, 0.7, 1.2, 2.1, "#5a3a24"),
    fensterzeile(s, s.bei(0.38, 0.86), 1.2, 0.7, 0.9, { rahmen: "#bfb6a2" }),
  );
}

function putzgeschoss(s: Dorfstift, x: number, y: number, w: number, laden: string): string {
  // The window centres lie at 0.12, 0.31, 0.5, 0.69 and 0.88 of w, symmetric about the middle.
  // fensterzeile takes left edges, hence the 0.5 off for windows 1 wide.
  return (
    fensterzeile(s, achsen(x + 0.12 * w - 0.5, 0.19 * w, 5), y + 0.95, 1, 1.3, { rahmen: "#d4ccb8", laden }) +
    s.kasten(x, y, w, 0.25, "#d8d0bf")
  );
}

function riegelgeschoss(s: Dorfstift, x: number, y: number, w: number, holz: string, mitKreuzen: boolean): string {
  // Eight fields need nine posts. Fields 1, 2, 3, 5 and 6 hold windows, while 0, 4 and 7 stay free
  // for the braces. The sill brust plus the window height 1.3 gives y + 2.25, the height of the
  // upper rail.
  const [pfosten, fach, brust, oben] = [feldgrenzen(x, x + w, 8), w / 8, y + 0.95, y + GESCHOSS];
  return reihe(
    fensterzeile(
      s,
      [1, 2, 3, 5, 6].map((k) => pfosten[k] + 0.1 * fach),
      brust,
      0.8 * fach,
      1.3,
    ),
    mitKreuzen &&
      s.striche(
        [1, 3, 5].flatMap((k) => andreaskreuz(pfosten[k], pfosten[k + 1], y, brust)),
        holz,
        1.3,
      ),
    s.striche(
      [0, 4, 7].flatMap((k) => linienzug(dreieck(pfosten[k], pfosten[k + 1], y, GESCHOSS))),
      holz,
      1.6,
    ),
    s.striche(senkrechte(pfosten, y, oben), holz, 2),
    s.striche(waagrechte([brust, y + 2.25], x, x + w), holz, 1.6),
    je([y, oben - 0.22], (balken) => s.kasten(x, balken, w, 0.22, holz, false)),
  );
}

function giebelriegel(s: Dorfstift, holz: string, krueppel: number): string {
  const [halb, hoehe] = [0.53 * W, FIRST - TRAUFE];
  // A post ends where the roof slope passes over it, or at the cut of the half-hip if that is
  // lower. The outer post at x = 0.91 ends at about 10.24; the middle one reaches 17.3, or 15.56
  // with krueppel 0.2.
  const pfosten = s
    .bei(0.07, 0.27, 0.5, 0.73, 0.93)
    .map((x): Linie => [x, TRAUFE, x, FIRST - hoehe * Math.max(krueppel, Math.abs(x - W / 2) / halb)]);
  const balken = [11.3, 14].flatMap((y) =>
    waagrechte([y], W / 2 - (halb * (FIRST - y)) / hoehe, W / 2 + (halb * (FIRST - y)) / hoehe),
  );
  return reihe(
    s.striche([...pfosten, ...balken], holz, 1.8),
    s.striche(linien([0.07 * W, TRAUFE, 0.27 * W, 11.3], [0.93 * W, TRAUFE, 0.73 * W, 11.3]), holz, 1.4),
    s.kasten(GIEBEL.x0, TRAUFE, 2 * halb, 0.22, holz, false),
  );
}

export const zeichneZuercherLandgasthof = dorfzeichner("zuercher-gasthof", W, (s, zufall) => {
  const holz = waehleAus(zufall, ["#8a3a2a", "#7a3326", "#5e4030", "#6d6660"]);
  const gefach = waehleAus(zufall, ["#efe9dc", "#ede3cc", "#f0ebe0"]);
  const mauer = waehleAus(zufall, ["#cfc8b8", "#d8cfbc"]);
  const dach = waehleAus(zufall, ["#9c4a36", "#8a4332", "#a0553a"]);
  const krueppel = zufall() < 0.4 ? 0.2 : 0;
  const verputzt = zufall() < 0.2;
  const mitKreuzen = zufall() < 0.6;
  const figur = waehleAus<Schildfigur>(zufall, ["hirsch", "loewe", "pferd", "sonne", "kreuz"]);
  // The half-hip gets a small window because the loading opening reaches 15.8 and its beam 16.4,
  // both above the 15.56 where the middle post then ends.
  return reihe(
    mauersockel(s, mauer),
    s.bei(0.012, 0.024).map((vor, i) => {
      // vor grows from 0.156 to 0.312, so the upper storey juts out past the lower one, and the
      // gable at 0.39 past both.
      const [y, w] = [3 + GESCHOSS * i, W + 2 * vor];
      return [
        s.kasten(-vor, y, w, GESCHOSS, gefach),
        verputzt ? putzgeschoss(s, -vor, y, w, holz) : riegelgeschoss(s, -vor, y, w, holz, mitKreuzen),
      ];
    }),
    zeichneGiebelwand(s, GIEBEL.x0, GIEBEL.x1, TRAUFE, TRAUFE, FIRST, gefach, krueppel),
    !verputzt && giebelriegel(s, holz, krueppel),
    fensterzeile(s, s.bei(0.12, 0.33, 0.56, 0.78), 9.5, 0.95, 1.3, { laden: verputzt && holz }),
    fensterzeile(s, s.bei(0.33, 0.56), 11.9, 0.95, 1.2),
    krueppel
      ? zeichneDorffenster(s, W / 2 - 0.4, 14.3, 0.8, 0.9)
      : [s.kasten(W / 2 - 0.55, 14.3, 1.1, 1.5, "#3e3024"), s.strich(W / 2, 16, W / 2, 16.4, holz, 2.6)],
    zeichneDorfgiebeldach(s, TRAUFE, FIRST, dach, { ...GIEBEL, ueber: 0.05 * W, dicke: 0.55, krueppel }),
    zeichneWirtshausschild(s, 1.012 * W, 4.4, 1, figur),
  );
});
