/*
 * Draws the Umlauf of a locomotive, the patches of it that cover the rods, and the steps attached
 * to it. One set of measures, tones and end points feeds both the first drawing and the later
 * patches, so the two match in place and colour. zeichneUmlaufUeberGestaenge repeats pieces of the
 * sheet and therefore has to come after the rods in the drawing order. Heights are SVG y values,
 * where a smaller number lies higher.
 */
import { zeichneGriff, zeichneTritt } from "../../fahrzeug/aufstieg.ts";
import { type Farbstufen, heller, russiger, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, type Paar, pfad, reihe, svg, waagrecht } from "../../fahrzeug/formen.ts";
import { nietenZwischen, nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Lokzeichnung, MitTon, Strecke } from "../lokzeichnung.ts";
import { gestaengeAussparungen } from "../steuerung/aussparungen.ts";
import type { GezeichnetesTriebwerk } from "../triebwerk/angaben.ts";
import type { Zeichner } from "../zeichner.ts";

export interface Umlaufangaben {
  /** Oberkante: darauf stehen Kessel, Kästen und Führerhaus. */
  umlauf: number;
  /**
   * Lower edge, a larger number than `umlauf`; the difference of the two is the sheet thickness
   * used for curves and step holders.
   */
  umlaufUnten: number;
  /**
   * Left end, 2.6 if omitted. Leaving it out also makes zeichneTritte draw the front grab iron.
   */
  umlaufVon?: number;
  /** Gilt für die Formen "genietet" und "blank". */
  umlaufBis?: number;
  /**
   * Without a form the sheet follows the step in `umlaufVorn`. The forms "genietet" and "blank"
   * are straight rectangles, and "leiste" runs from one end of the Bohle to the other.
   */
  umlaufForm?: "leiste" | "genietet" | "blank";
  /** Ober- und Unterkante der Form "leiste" */
  umlaufBand?: Paar;
  umlaufTon?: Farbverweis;
  /**
   * The row has its own stretch and sits midway between the two edges; `dy` shifts it downwards
   * from there.
   */
  umlaufNieten?: Strecke & MitTon & { abstand: number; r: number; hell?: number; dy?: number };
  /** Vor `bis` liegt der Umlauf auf der Höhe `y`. */
  umlaufVorn?: { bis: number; y: number };
  /** Der Tritt zum Führerhaus; false lässt ihn weg. */
  trittX?: number | false;
}

/**
 * At exactly x = bis the main height already applies. The S-curve of the sheet is not taken into
 * account, so this gives one of two flat levels.
 */
export const umlaufHoeheBei = ({ umlaufVorn, umlauf }: Umlaufangaben, x: number) =>
  umlaufVorn && x < umlaufVorn.bis ? umlaufVorn.y : umlauf;

/**
 * With neither a tone nor a form the sheet takes a sooted body colour; either one of them switches
 * to farbeVon.
 */
const umlaufstufen = (m: Lokzeichnung, f: Lokfarben) =>
  schattiere(m.umlaufTon || m.umlaufForm ? farbeVon(f, m.umlaufTon) : russiger(f.lok, 0.3));

/**
 * `umlaufBis` counts only when a form is set; otherwise the sheet ends 2.6 before the locomotive's
 * length. With a length of 100 and no form it runs from 2.6 to 97.4.
 */
const umlaufstrecke = (m: Lokzeichnung): Strecke => ({
  von: m.umlaufVon ?? 2.6,
  bis: (m.umlaufForm && m.umlaufBis) ?? m.laenge - 2.6,
});

function zeichneUmlaufNieten(m: Lokzeichnung, f: Lokfarben): string {
  if (!m.umlaufNieten) return "";
  const { von, bis, abstand, r, ton, hell = 0.35, dy = 0 } = m.umlaufNieten;
  // Rivets without their own tone are lightened from the sheet's base colour, so they follow when
  // the sheet is recoloured.
  const farbe = heller(ton ? farbeVon(f, ton) : umlaufstufen(m, f).grund, hell);
  return nietung(farbe, abstand, r).zeile(von, bis, (m.umlauf + m.umlaufUnten) / 2 + dy);
}

function zeichneBlech(m: Lokzeichnung, blech: Farbstufen, w: number): string {
  const { umlauf, umlaufUnten, umlaufVorn: stufe } = m;
  const { von, bis } = umlaufstrecke(m);
  const dicke = umlaufUnten - umlauf;
  // Used twice: with zeros for the outline, and with 0.4 and 0.25 for the highlight, which is
  // thereby shortened at both ends and lowered just inside the edge.
  const oberkante = (ein: number, dy: number) =>
    reihe(
      svg`M${von + ein} ${umlaufHoeheBei(m, von) + dy}`,
      stufe &&
        svg`H${stufe.bis - 0.8}C${stufe.bis} ${stufe.y + dy} ${stufe.bis} ${umlauf + dy} ${stufe.bis + 0.8} ${umlauf + dy}`,
      svg`H${bis - ein}`,
    );
  // Die Unterkante weicht zur tieferen Seite der Stufe aus, sonst schnürte sich das Blech ab.
  const versatz = stufe && stufe.y < umlauf ? -dicke : dicke;
  // Runs backwards, from right to left, because the outline has already passed along the top. With
  // umlauf 20, umlaufUnten 22 and a front part at y 16 up to x 10, versatz is -2: the top bends
  // between 9.2 and 10.8, the bottom between 10.8 and 7.2.
  const schwung =
    stufe &&
    svg`H${stufe.bis + 0.8 + Math.max(0, versatz)}C${stufe.bis + versatz} ${umlaufUnten} ` +
      svg`${stufe.bis + versatz} ${stufe.y + dicke} ${stufe.bis - 0.8 + Math.min(0, versatz)} ${stufe.y + dicke}`;
  return (
    pfad(svg`${oberkante(0, 0)}V${umlaufUnten}${schwung ?? ""}H${von}Z`, voll(blech.grund, w)) +
    pfad(oberkante(0.4, 0.25), stumpf(blech.licht, 0.25))
  );
}

export const zeichneUmlauf: Zeichner = (m, f, w) => {
  const { umlauf: oben, umlaufUnten: unten, umlaufForm } = m;
  // This form returns early, so it gets neither edge lines nor rivets.
  if (umlaufForm === "leiste") {
    const band = m.umlaufBand ?? ([oben, unten] as const);
    return gruppe("umlauf", feld(m.bohle.vorn, m.bohle.hinten, ...band, fein(heller(f.metall, 0.2), w)));
  }
  const blech = umlaufstufen(m, f);
  const { von, bis } = umlaufstrecke(m);
  const kante = (y: number, farbe: string, breite: number) => waagrecht(von + 0.4, bis - 0.4, y, stumpf(farbe, breite));
  return gruppe(
    "umlauf",
    umlaufForm ? feld(von, bis, oben, unten, voll(blech.grund, w)) : zeichneBlech(m, blech, w),
    umlaufForm === "genietet" && [kante(oben + 0.3, blech.licht, 0.3), kante(unten - 0.3, blech.schatten, 0.3)],
    umlaufForm === "blank" && [
      kante(oben + 0.25, schattiere(f.metall).licht, 0.4),
      kante(unten - 0.25, blech.schatten, 0.25),
    ],
    zeichneUmlaufNieten(m, f),
  );
};

/** Legt Stücke des Umlaufs noch einmal über die Stangen, damit sie hinter ihm zu laufen scheinen. */
export const zeichneUmlaufUeberGestaenge: Zeichner<[readonly GezeichnetesTriebwerk[]]> = (m, f, w, triebwerke) => {
  const genietet = m.umlaufForm === "genietet";
  const umriss = stumpf(UMRISS_FARBE, w);
  const streifen = (band: Feld, blech: Farbstufen, nieten = "") =>
    triebwerke
      .flatMap(({ masse, bild }) => gestaengeAussparungen(masse, band.oben, band.unten, bild))
      .map(([anfang, ende, hoechst]) => {
        // Clips each recess to the band. For a band from 8 to 20, a recess from 5 to 12 becomes 8
        // to 12, while one from 3 to 7 ends before it starts and is dropped.
        const [von, bis] = [Math.max(anfang, band.von), Math.min(ende, band.bis)];
        if (bis <= von) return "";
        // A recess reaching the upper edge, within 0.3, is covered at full height and gets the
        // edge and highlight again. With the edge at 20, a `hoechst` of 20.2 counts as full; at 21
        // the patch starts at 21 without those lines.
        const ganz = genietet || hoechst <= band.oben + 0.3;
        const glanz = genietet ? 0.3 : 0.25;
        return gruppe(
          "umlauf umlauf--vorn",
          feld(von, bis, ganz ? band.oben : hoechst, band.unten, flaeche(blech.grund)),
          ganz && [
            waagrecht(von, bis, band.oben, umriss),
            waagrecht(von, bis, band.oben + glanz, stumpf(blech.licht, glanz)),
          ],
          waagrecht(von, bis, band.unten, umriss),
          genietet && waagrecht(von, bis, band.unten - 0.3, stumpf(blech.schatten, 0.3)),
          nietenZwischen(nieten, von, bis),
        );
      });

  const { umlauf: oben, umlaufUnten: unten } = m;
  // The riveted form is drawn as a straight rectangle, so its patches ignore the step as well.
  const stufe = genietet ? undefined : m.umlaufVorn;
  const { von, bis } = umlaufstrecke(m);
  // Starts behind the curve of the step, because a flat patch would not fit the bend. With a step
  // at 10 and von 2.6 the band begins at 11.2.
  const hauptband = { von: Math.max(von, stufe ? stufe.bis + 0.8 : von) + 0.4, bis: bis - 0.4, oben, unten };
  // The front band is added only when that part lies higher than the main one. It keeps the same
  // thickness and carries no rivets.
  return reihe(
    streifen(hauptband, umlaufstufen(m, f), zeichneUmlaufNieten(m, f)),
    stufe &&
      stufe.y < oben &&
      streifen(
        { von: von + 0.4, bis: stufe.bis - 0.8, oben: stufe.y, unten: stufe.y + unten - oben },
        schattiere(russiger(f.lok, 0.3)),
      ),
  );
};

export const zeichneTritte: Zeichner = (m, f, w) => {
  // The default applies to undefined alone, so an explicit false survives. Without a `haus` there
  // is no position to derive and the step is left out.
  const { trittX = m.haus ? m.haus.von + 2 : false } = m;
  const tritt = (x: number, breite: number) => {
    // Lower edge of the sheet at this x: the local height plus the thickness. With a front part at
    // 16 and a sheet from 20 to 22, the holder starts at 18.
    const halter = umlaufHoeheBei(m, x) + m.umlaufUnten - m.umlauf;
    return zeichneTritt(x, halter + 3.4, halter, f, w, { breite });
  };
  // The front step stays at x 4.4 or further back, even when the Bohle begins further forward.
  return reihe(
    tritt(Math.max(4.4, m.bohle.vorn + 1.3), 2.2),
    trittX !== false && tritt(trittX, 2.6),
    m.umlaufVon === undefined && zeichneGriff(3.2, m.umlauf - 4.4, m.umlauf - 0.2, f),
  );
};
