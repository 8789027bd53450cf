// Rahmen, Bühne und Dach der Zahnradlok.
import { rohrleger, zeichneLeitung } from "../../fahrzeug/armaturen.ts";
import { dunkler, heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  pfad,
  rechteck,
  reihe,
  svg,
  trapez,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Rad } from "../fahrwerk/radsaetze.ts";
import type { Feld, Hoehen, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

interface Gitterbuehne extends Strecke {
  boden: number;
  /**
   * The floor may begin ahead of the railing, as with 0.6 against 1 in the Rigi model.
   */
  bodenVon: number;
  gelaender: number;
}

export interface Bergbahnteile {
  langtraeger?: Hoehen & {
    fuellungen: readonly (Strecke & { unten: number })[];
    streben: readonly (readonly [punkte: readonly Paar[], dicke: number])[];
    /**
     * The x positions of the first and last rivet; the row's height is derived from the beam.
     */
    nieten: Paar;
  };
  achsgabeln?: Hoehen;
  gitterbuehne?: Gitterbuehne;
  schraegdach?: Strecke & {
    vorn: number;
    hinten: number;
    stuetzen: readonly (readonly [x: number, oben: number, unten: number])[];
  };
}

export const zeichneLangtraeger = bauteil("langtraeger", ({ oben, unten, fuellungen, streben, nieten }, f, w, m) => {
  const eisen = schattiere(f.rahmen);
  // Panels, struts and axle guides hang from the beam's lower edge and are drawn first, so that
  // the beam covers where they start. The rivets come last, halfway up: for -8.4 and -6.4 at -7.4.
  return gruppe(
    "rahmen",
    fuellungen.map((blech) => feld(blech.von, blech.bis, unten, blech.unten, flaeche(dunkler(f.rahmen, 0.25)))),
    streben.map(([punkte, dicke]) => zeichneLeitung(punkte, f, w, { dicke, ton: f.rahmen })),
    m.raeder.map(({ x, r }) => [
      trapez(x, unten, 2.2, 1 - r, 1.6, fein(eisen.schatten, w)),
      mittig(x, -r - 1.4, 2.6, 2.6, fein(eisen.grund, w), 0.3),
    ]),
    feld(m.bohle.vorn, m.bohle.hinten, oben, unten, voll(eisen.grund, w)),
    nietung(heller(f.rahmen, 0.32), 0.9, 0.2).zeile(...nieten, (oben + unten) / 2),
  );
});

export const zeichneAchsgabeln = bauteil("achsgabeln", ({ oben, unten }, f, w, m) => {
  const stahl = schattiere(f.metall);
  // Both legs taper towards the axle box. With oben at -8.4 and a wheel radius of 3.1 they run
  // from -7.8 down to -4.4, where the crosspiece joins them.
  const gabel = ({ x, r }: Rad) =>
    gruppe(
      "achsgabel",
      BEIDSEITS.map((s) => [
        pfad(
          svg`M${x + 2.1 * s} ${oben + 0.6}L${x + 1.5 * s} ${-r - 1.3}H${x + 0.9 * s}L${x + 1.4 * s} ${oben + 0.6}Z`,
          fein(stahl.schatten, w),
        ),
        kreis(x + 1.75 * s, oben + 1.1, 0.2, flaeche(stahl.licht)),
        kreis(x + 1.7 * s, unten - 0.3, 0.2, flaeche(stahl.licht)),
      ]),
      mittig(x, -r - 1.6, 3.2, 0.5, fein(stahl.grund, w), 0.12),
    );
  return reihe(m.raeder.map(gabel));
});

/** Zwei Scharen von Stäben unter 45 Grad, auf das Feld beschnitten. */
function gitterweg({ von, bis, oben, unten }: Feld): string {
  let weg = "";
  for (const steigung of [1, -1]) {
    // hoch shifts the bars vertically by 1.6, which puts them about 1.13 apart at 45 degrees. The
    // falling set needs shifts up to width plus height of the field, so a field where that sum
    // exceeds 30 would keep an empty corner.
    for (let hoch = -30; hoch < 30; hoch += 1.6) {
      // Since the slope is 1 or -1, multiplying by it equals dividing by it. With von 1, unten
      // -8.9, oben -18.6 and hoch -1.2, the rising bar meets the bottom at 2.2 and the top at
      // 11.9.
      const xBei = (y: number) => von + (unten - hoch - y) * steigung;
      const x1 = Math.max(von, Math.min(xBei(oben), xBei(unten)));
      const x2 = Math.min(bis, Math.max(xBei(oben), xBei(unten)));
      const yBei = (x: number) => unten - steigung * (x - von) - hoch;
      // A bar that misses the field ends up with x2 at or below x1 and is left out.
      if (x2 > x1) weg += svg`M${x1} ${yBei(x1)}L${x2} ${yBei(x2)}`;
    }
  }
  return weg;
}

export const zeichneGitterbuehne = bauteil("gitterbuehne", (buehne, f, w) => {
  const { von, boden, gelaender: oben } = buehne;
  // The railing stops 1.2 before the floor does, and the lattice ends at the floor's upper face:
  // 15.1 and -8.4 give 13.9 and -8.9.
  const [bis, unten] = [buehne.bis - 1.2, boden - 0.5];
  const stab = rohrleger(f, w, f.lokDunkel);
  return gruppe(
    "buehne",
    pfad(gitterweg({ von, bis, oben, unten }), strich(f.lokDunkel, 0.18, 0.9)),
    stab(0.4, [von, oben], [bis, oben]),
    [von, bis].map((x) => stab(0.45, [x, oben], [x, boden])),
    stab(0.3, [von, unten], [bis, unten]),
    rechteck(buehne.bodenVon, unten, buehne.bis, 0.7, fein(schattiere(f.rahmen).licht, w)),
  );
});

/**
 * The posts come first so that the roof sheet lies over them. The sheet is 0.9 thick measured
 * vertically, so a post meant to meet its underside ends 0.9 below the top line: -27.4 at x = 26.
 */
export const zeichneSchraegdach = bauteil("schraegdach", ({ von, bis, vorn, hinten, stuetzen }, f, w) =>
  gruppe(
    "dach",
    stuetzen.map(([x, oben, unten]) => rohrleger(f, w, f.lokDunkel)(0.35, [x, oben], [x, unten])),
    pfad(svg`M${von} ${vorn}L${bis} ${hinten}v0.9L${von} ${vorn + 0.9}Z`, voll(f.lokDunkel, w)),
    linie(von + 0.4, vorn + 0.25, bis - 0.4, hinten + 0.25, stumpf(schattiere(f.lokDunkel).licht, 0.3)),
  ),
);
