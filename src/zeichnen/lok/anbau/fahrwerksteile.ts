// Federn, Lager, Bremsen und was sonst bei den Rädern sitzt.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { type Bremswahl, zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { dunkler, mischeFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { zeichneAchshalter, zeichneAchslager, zeichneFeder } from "../../fahrzeug/federung.ts";
import {
  ellipse,
  gruppe,
  gruppeMit,
  kreis,
  linie,
  type Paar,
  type Punkt,
  pfad,
  reihe,
  ringstueckweg,
  senkrecht,
  svg,
  trapez,
  umAchse,
  verteile,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { zeichneSandrohr } from "../../fahrzeug/sandrohr.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, MitTon, Strecke } from "../lokzeichnung.ts";
import type { Werkbank } from "./werkbank.ts";

/**
 * One radius serves all axles of the group. wangenweg needs the axles in ascending order, since it
 * runs along the lower edge from von to bis.
 */
interface Achsgruppe {
  achsen: readonly number[];
  r: number;
}

interface Feder extends Punkt {
  breite: number;
  lagen?: number;
  /** Ende der Gehänge */
  bis?: number;
  gehaenge?: number;
  /** null: die Farbe des Rahmens */
  ton?: Farbverweis | null;
}

type Reihe = Hoehen & { x: readonly number[] };

/**
 * Goes into the block's data-luft as well as the ends of hangers and rods, so block and linkage
 * carry the same value.
 */
const HAENGEBREMSE_LUFT = 0.6;

/** Die Unterkante mit einem Bogen vor jeder Achse, vor der dafür Platz ist. */
function wangenweg({ von, bis, oben, unten, achsen, r }: Feld & Achsgruppe): string {
  // The arc lies between an axle and the one before it, for the first axle between it and von.
  // Wheel radii and a margin of 1.2 on either side are taken off: axles at 10 and 20 with r = 3
  // leave (10 - 6 - 2.4) / 2 = 0.8 on each side of 15. Without room the entry is false and the
  // edge runs on straight.
  const boegen = achsen.map((achse, i) => {
    const davor = achsen[i - 1] ?? von;
    const mitte = (davor + achse) / 2;
    const halb = (achse - davor - 2 * r - 2.4) / 2;
    return halb > 0 && svg`H${mitte - halb}Q${mitte} ${unten - 4.6} ${mitte + halb} ${unten}`;
  });
  return svg`M${von} ${oben}V${unten + 1.2}Q${von + 1} ${unten} ${von + 2.4} ${unten}${reihe(boegen)}H${bis}V${oben}Z`;
}

export const FAHRWERKSTEILE = {
  feder(teil: Feder, { f, w }: Werkbank) {
    // Three cases: a missing ton gives the frame colour slightly darkened, null the plain frame
    // colour, anything else is looked up.
    const ton = teil.ton === undefined ? dunkler(f.rahmen, 0.1) : farbeVon(f, teil.ton ?? "rahmen");
    // The order of the spread counts: teil may override the five leaves, but the resolved ton must
    // come after it, or the unresolved reference would win.
    return zeichneFeder(teil.x, teil.y, teil.breite, f, w, { lagen: 5, ...teil, gehaengeBis: teil.bis, ton });
  },

  ausgleichhebel({ von, bis, y, dreh = (von + bis) / 2 }: Strecke & { y: number; dreh?: number }, { f, w }: Werkbank) {
    const eisen = schattiere(f.rahmen);
    // The beam is 1 high at its ends and 1.8 at the pivot, which lies in the middle unless dreh
    // moves it.
    const hebel = svg`M${von} ${y - 0.5}L${dreh} ${y - 0.9}L${bis} ${y - 0.5}v1L${dreh} ${y + 0.9}L${von} ${y + 0.5}Z`;
    return gruppe(
      "ausgleichhebel",
      pfad(hebel, fein(eisen.grund, w)),
      waagrecht(von + 0.4, bis - 0.4, y - 0.35, stumpf(eisen.licht, 0.2)),
      kreis(dreh, y, 1, fein(f.metall, w)),
      [von, bis].map((x) => kreis(x, y, 0.32, flaeche(eisen.licht))),
    );
  },

  // ton follows the spread so that the resolved colour replaces the reference.
  achslager: (teil: Punkt & MitTon & { breite?: number; hoehe?: number }, { f, w }: Werkbank) =>
    zeichneAchslager(teil.x, teil.y, f, w, { ...teil, ton: farbeVon(f, teil.ton ?? "rahmen") }),

  achshalter: (teil: { x: number; r: number; oben: number; feder?: number; lagen?: number }, { f, w }: Werkbank) =>
    zeichneAchshalter(teil.x, teil.r, teil.oben, f, w, teil),

  bremsklotz: (
    { x, r, lage, rahmenY, zuKlotz }: Pick<Bremswahl, "rahmenY" | "zuKlotz"> & { x: number; r: number; lage: number },
    { f, w }: Werkbank,
  ) => zeichneBremsklotz(x, r, f, w, { seite: lage, rahmenY, zuKlotz }),

  /** Ein Klotz vor jedem Rad. Die Zugstangen sind ein eigenes Teil, damit sie hinter den Rädern liegen können. */
  haengebremse(
    { achsen, r, rahmen, teil }: Achsgruppe & { rahmen: number; teil?: "stangen" | "kloetze" },
    { f, w }: Werkbank,
  ) {
    // Wheel centres lie at y = -r, so the wheels stand on y = 0. The 0.05 is the gap between tread
    // and block.
    const innen = r + 0.05;
    // The pin sits in the middle of the block, which is 0.8 thick. For x = 20 and r = 5 the block
    // reaches from 14.15 to 14.95 and the pin is at 14.55.
    const bolzen = (x: number) => x - innen - 0.4;
    // The trailing space matters, because the result is put directly in front of further
    // attributes.
    const ende = (welches: string) => `data-bremse-${welches}="-1 ${HAENGEBREMSE_LUFT}" `;
    const eisen = (dunkel: number, breite: number) => strich(mischeFarbe(f.rahmen, UMRISS_FARBE, dunkel), breite);
    // Called on achsen.slice(1), so i is one behind and achsen[i] is the axle before x. A single
    // axle therefore has no rod.
    const stange = (x: number, i: number) =>
      waagrecht(bolzen(achsen[i]), bolzen(x), -r, ende("a") + ende("b") + eisen(0.2, 0.35));
    // The shoe spans 148 to 212 degrees, centred on 180, which puts it to the left of the wheel.
    // Its hanger leads from the pin up to 0.6 above rahmen.
    const klotz = (x: number) => [
      linie(bolzen(x), -r, bolzen(x) + 0.25, rahmen - 0.6, ende("a") + eisen(0.3, 0.45)),
      gruppeMit(
        svg`class="bremse" data-seite="-1" data-luft="${HAENGEBREMSE_LUFT}" data-klotz="${x - innen} ${-r}"`,
        pfad(
          ringstueckweg(x, -r, innen, innen + 0.8, 148 * GRAD, 212 * GRAD),
          fein(mischeFarbe(f.rad, f.metall, 0.3), w),
        ),
      ),
    ];
    return gruppe("bremsgestaenge", teil === "stangen" ? achsen.slice(1).map(stange) : achsen.map(klotz));
  },

  // The plate comes first, so that rivets, axle boxes and springs lie on top of it.
  wangenrahmen(teil: Feld & Achsgruppe & { nieten?: number }, { f, w }: Werkbank) {
    const { von, bis, oben, unten, nieten = 22 } = teil;
    return gruppe(
      "tenderrahmen",
      pfad(wangenweg(teil), voll(f.rahmen, w)),
      verteile(von + 1.4, bis - 1.4, nieten).map((x) => kreis(x, oben + 0.9, 0.32, flaeche(f.kontur, 0.55))),
      teil.achsen.map((x) => [
        umAchse(x, 1.8, unten - 4.4, unten - 0.4, fein(f.lok, w), 0.4),
        umAchse(x, 1.3, unten - 3.9, unten - 0.9, stumpf(f.linie, 0.18), 0.3),
        pfad(svg`M${x - 4.4} ${oben + 1.4}q4.4 2 8.8 0`, strich(f.metall, 0.9)),
        senkrecht(x, oben + 2.4, unten - 4.4, strich(f.metall, 0.7)),
      ]),
    );
  },

  sandrohr: (
    teil: { rad: number; r: number; richtung: number; y: number; oben?: readonly Paar[] },
    { f, w }: Werkbank,
  ) => zeichneSandrohr(teil.rad, teil.r, teil.richtung, teil.y, f, w, teil),

  // Each x gets its own bar, tapering slightly towards the bottom.
  raeumer: ({ x, oben, unten }: Reihe, { f, w }: Werkbank) =>
    gruppe(
      "bahnraeumer",
      x.map((stelle) => trapez(stelle, oben, 0.45, unten, 0.35, fein(f.lokDunkel, w))),
    ),

  kette({ x, oben, unten }: Reihe, { f }: Werkbank) {
    // About one link per unit of height, at least two: a height of 4.4 gives four.
    const glieder = Math.max(2, Math.round(unten - oben));
    // Links alternate between wide and narrow, as if seen from the front and from the side. Each
    // reaches 0.55 up and down from its centre at a spacing of 1, so neighbours overlap by 0.1.
    const kette = (stelle: number) =>
      wiederhole(glieder, (i) =>
        ellipse(stelle + 0.1 * (i % 2), oben + 0.5 + i, i % 2 ? 0.18 : 0.32, 0.55, stumpf(f.lokDunkel, 0.2)),
      );
    return gruppe("kette", x.map(kette));
  },
};
