// Alles über der Traufe eines Hauses, das seinen Giebel zeigt.
import { je, zaehle } from "../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../stift/typen.ts";
import { spanneBeiHoehe } from "../stift/umriss.ts";
import { dreieck } from "../stift/weg.ts";
import { alsStoff } from "./baustoff.ts";
import { dachFarbschluessel } from "./deckung.ts";
import { zeichneFenster } from "./fenster.ts";
import { HOF_LOCHFARBE, KREUZEISEN } from "./festfarben.ts";
import { dachdicke, krueppelwalmVon } from "./giebeldach.ts";
import { type Giebel, type Giebelbild, SONDERGIEBEL, satteldach } from "./giebelformen.ts";
import type { Dachangabe, Fensteroeffnung, Giebelfenster, Giebelzier, Hausteil } from "./hausangaben.ts";
import { hindernisseVon, steckenIneinander } from "./hindernisse.ts";
import { zeichneHofkamin } from "./kamin.ts";
import { type Baufarben, farbeAus } from "./palette.ts";

/** Die Fenster einer Reihe rücken zusammen, bis sie unter die Schrägen passen. */
function ordneGiebelfenster(
  reihe: Giebelfenster,
  { u, w, mitte, traufe }: Giebel,
  bild: Giebelbild,
): Fensteroeffnung[] {
  const { n, w: breite = 0.75, h = 0.95, abstand = 1.6, art = "klein", laden, gewaende } = reihe;
  // A given v counts from traufe. Otherwise the sill sits at 60 percent of the way to the window
  // line, at least 0.6 up: with traufe 3 and a line at 4.8 it is 4.08.
  const v0 = traufe + (reihe.v ?? Math.max(0.6, 0.6 * (bild.fensterlinie - traufe)));
  // The room is measured 0.2 above the window tops, where the gable is narrowest for the row. If
  // the gable does not reach that high, the row is dropped.
  const platz = spanneBeiHoehe(dreieck(u, u + w, traufe, bild.oben + 0.01 - traufe), v0 + h + 0.2);
  if (!platz) return [];
  const erstes = Math.max(platz[0] + 0.3, mitte - (abstand * (n - 1)) / 2 - breite / 2);
  // The row starts centred at its wanted spacing but no closer than 0.3 to the slope, and the
  // spacing shrinks if the right end would not fit. In a gable 8 wide with room from 2.22 to 5.78,
  // three windows of 0.75 start at 2.52 and stand 1.10 apart instead of 1.6. A single window needs
  // no spacing, which also avoids dividing by zero.
  const schritt = n > 1 ? Math.min(abstand, (platz[1] - 0.3 - breite - erstes) / (n - 1)) : 0;
  return zaehle(n).map((k) => ({
    art,
    laden,
    gewaende,
    u0: erstes + k * schritt,
    u1: erstes + k * schritt + breite,
    v0,
    v1: v0 + h,
  }));
}

const feldmitte = ({ traufe }: Giebel, { oben }: Giebelbild) => traufe + 0.55 * (oben - traufe);

const GIEBELZIER: Record<Giebelzier, (stift: Zeichenstift, giebel: Giebel, holz: string, bild: Giebelbild) => string> =
  {
    pferde(stift, { mitte, traufe, h, dach }, holz) {
      const walm = krueppelwalmVon(dach, traufe);
      const y = walm ? walm.spitze + 0.7 : traufe + h + 0.6;
      // The boards cross exactly at the middle at height y and end 0.75 above it, where kopf
      // attaches the heads.
      const bretter = [-1, 1].map((seite): Linie => [mitte + seite, y - 1, mitte - 0.75 * seite, y + 0.75]);
      const kopf = (seite: number) =>
        stift.eck(
          [
            [mitte + 0.75 * seite, y + 0.75],
            [mitte + 1.15 * seite, y + 0.95],
            [mitte + 0.95 * seite, y + 0.62],
          ],
          holz,
          false,
        );
      return stift.buendel(bretter, holz, 0.2) + je([-1, 1], kopf);
    },
    stange: (stift, { mitte, traufe, h }, holz) =>
      stift.kasten(mitte - 0.08, traufe + h, 0.16, 1.2, holz, false) +
      stift.kreis(mitte, traufe + h + 1.25, 0.14, holz, false),
    sonne(stift, giebel, holz, bild) {
      const [x, y] = [giebel.mitte, feldmitte(giebel, bild)];
      // Seven rays from 0 to 180 degrees in steps of 30, a half sun opening upward.
      const winkel = zaehle(7).map((k) => (k * Math.PI) / 6);
      return stift.buendel(
        winkel.map((a) => [x, y, x + 0.9 * Math.cos(a), y + 0.9 * Math.sin(a)]),
        holz,
        0.1,
      );
    },
    kreuz: (stift, { mitte, traufe, h }) =>
      stift.kasten(mitte - 0.05, traufe + h, 0.1, 1, KREUZEISEN, false) +
      stift.kasten(mitte - 0.3, traufe + h + 0.6, 0.6, 0.08, KREUZEISEN, false),
  };

/** Wo der eine Kamin hinter dem Giebel endet. Nistet ein Storch auf dem First, weicht er zur Seite. */
function kaminkopf({ w, mitte, traufe, h, dach }: Giebel, bild: Giebelbild, zier: Hausteil["zier"]) {
  const walm = krueppelwalmVon(dach, traufe);
  // Only a stork without its own height and less than 1.2 from the middle counts; one without u is
  // taken as centred.
  const storch = zier?.some((z) => z.art === "storch" && z.v === undefined && Math.abs((z.u ?? w / 2) - w / 2) < 1.2);
  if (!storch || SONDERGIEBEL[dach.form ?? "sattel"]) {
    return { x: mitte, y: walm ? walm.spitze + dachdicke(dach) + 0.5 : bild.oben + 0.9 };
  }
  const steigung = h / (w / 2);
  // Beside a half hip the chimney must clear the hip's corner. With w = 8, h = 4 and a hip foot
  // 2.8 above traufe, that corner is 1.2 off the middle, so the chimney moves 1.65.
  const versatz = walm ? Math.max(1.5, w / 2 - (walm.fuss - traufe) / steigung + 0.45) : 1.5;
  // The returned y is the chimney's top: the height of the slope at that spot plus the roof
  // thickness and 1.1.
  return { x: mitte + versatz, y: traufe + (w / 2 - versatz) * steigung + dachdicke(dach) + 1.1 };
}

export function zeichneGiebelseite(
  stift: Zeichenstift,
  teil: Hausteil & { dach: Dachangabe },
  traufe: number,
  palette: Baufarben,
  glas: string,
): string {
  const { u, w, dach, giebel: feld = {} } = teil;
  const giebel: Giebel = {
    u,
    w,
    mitte: u + w / 2,
    traufe,
    h: dach.h,
    ueber: dach.ueber ?? (dach.form === "flach" ? 1.5 : 0.5),
    dachfarbe: farbeAus(palette, dachFarbschluessel(dach)),
    stoff: alsStoff(feld.stoff ?? teil.stock.at(-1)?.stoff),
    dach,
    feld,
  };
  const bild = (SONDERGIEBEL[dach.form ?? "sattel"] ?? satteldach)(stift, giebel, palette);
  const reihen = typeof feld.fenster === "number" ? [{ n: feld.fenster }] : (feld.fenster ?? []);
  const { vorbauten } = hindernisseVon(teil, traufe);
  // Windows that would overlap a vorbau are left out one by one; the rest of the row keeps its
  // places.
  const fenster = reihen
    .flatMap((reihe) => ordneGiebelfenster(reihe, giebel, bild))
    .filter((eines) => !vorbauten.some((vorbau) => steckenIneinander(eines, vorbau)));

  let svg = "";
  // The chimney comes before the gable, so wall and roof hide its lower part. However many are
  // listed, a single one is drawn here.
  if (dach.kamine?.length) {
    const { x, y } = kaminkopf(giebel, bild, teil.zier);
    svg += zeichneHofkamin(
      stift,
      x - 0.3 + (dach.kaminVersatz ?? 0),
      y - 2.5,
      0.6,
      2.5,
      farbeAus(palette, dach.kaminFarbe ?? "ziegel"),
    );
  }
  // Windows depend on the heights in bild, so the gable is computed first and they are painted
  // onto it; hatch and ornaments follow on top.
  svg += bild.svg + je(fenster, (oeffnung) => zeichneFenster(stift, oeffnung, palette, glas));
  if (feld.luke) svg += stift.kasten(giebel.mitte - 0.45, feldmitte(giebel, bild), 0.9, 1, HOF_LOCHFARBE);
  return svg + je(feld.zier ?? [], (art) => GIEBELZIER[art](stift, giebel, palette.holz, bild));
}
