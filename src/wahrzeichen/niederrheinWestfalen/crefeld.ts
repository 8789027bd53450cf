// St. Dionysius: ein klassizistisches Schiff mit neugotischem Backsteinturm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette, NW_BACKSTEIN, NW_BACKSTEIN_DUNKEL, PUTZRILLEN, ZIEGELFUGEN } from "./bauhuette.ts";

const PUTZZIER = "#c9bb98";
/**
 * The bands and the dentils beneath them both read these heights, which keeps them together.
 */
const TURMBAENDER = [14, 28, 38];

/**
 * The nave builds its own set of parts, because its plaster, trim and joints differ from the brick
 * set shared by tower and crown.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  const b = bauhuette(s, licht, { wand: "#ddd0b0", zier: PUTZZIER, fugen: PUTZRILLEN });
  // Seven pilasters enclose six windows at the same spacing of 7.6. The first window, from 16 to
  // 18.6, falls between the pilasters at 14 and 21.6.
  const pilaster = achsen(14, 7.6, 7);
  // Order decides what is shaded. Pilasters cover the joints, then the shadow from 58 darkens wall
  // and last pilaster, while plinth joints, cornice and capitals come later and stay clear. The
  // wall joints override only the course height and keep the huge block length, so no vertical
  // joints appear; the plinth sets its own 1.5 and shows blocks.
  return [
    b.dach(13, 62, 15, 10, { walmR: 5 }),
    b.gauben(17, 54, 18, 4),
    b.wand(13, 62, 0, 15),
    b.baender(13, 62, [14.2], 0.8),
    b.fugen(13, 62, 3.8, 13.3, { lage: 0.7 }),
    b.rundfenster(achsen(16, 7.6, 6), 4, 2.6, 7.4, { schlussstein: true }),
    je(pilaster, (x) => b.baender(x - 0.4, x + 0.4, [0], 14.2, false)),
    b.schatten(58, 62, 0, 15),
    b.fugen(13, 62, 0.7, 3.4, { lage: 0.55, stoss: 1.5, farbe: "#00000030", dicke: 0.07 }),
    b.gesims(13, 62, 3.5),
    je(pilaster, (x) => b.baender(x - 0.65, x + 0.65, [13.4], 0.5)),
    s.fein > 0 && s.striche(senkrechte(schritte(13.4, 62, 0.9), 14.15, 13.75), PUTZZIER, 0.28),
  ];
}

function turm(s: Massstift, b: Bauhuette): Bildteil {
  // Short strokes hang under each band, from 0.7 to 0.15 below it. For the band at 14 they run
  // from 13.3 to 13.85.
  const zahnschnitt = TURMBAENDER.flatMap((y) => senkrechte(schritte(3.25, 12.9, 0.5), y - 0.7, y - 0.15));
  // The shaft has its axis at 8: the portal names it directly, while the window starts at 6.9 with
  // a width of 2.2. The dentils are skipped when fein is not above zero.
  return [
    b.schaft(3, 13, 46, 10.4),
    b.fugen(3, 13, 0.6, 46),
    b.baender(2.85, 13.15, TURMBAENDER, 0.45),
    b.spitzportal(8, 2.8, 5.2),
    b.masswerk([6.9], 17, 2.2, 8),
    b.spitzschall(5.8, 39.5, 4.4, 5.4),
    je([3.6, 9.4], (x) => b.spitzblenden(x, x + 3, 17.5, 6.5)),
    s.fein > 0 && s.striche(zahnschnitt, NW_BACKSTEIN_DUNKEL, 0.24),
    b.spitzblenden(4.4, 11.6, 6.5, 5.5, 2),
    b.spitzblenden(4.4, 11.6, 28.8, 5.2, 3),
    uhr(s, 8, 36.2, 1.3),
  ];
}

function bekroenung(s: Massstift, b: Bauhuette): Bildteil {
  // The battlements follow the recessed storey and so stand in front of its foot. Higher up the
  // neck starts at 64.4, inside the hood that ends at 65, and the copper spire ends at 77.4, where
  // the cross is set.
  return [
    b.baender(2.5, 13.5, [46], 0.8),
    b.geschoss(4.5, 11.5, 46.8, 58, 9.5),
    zeichneZinnen(s, 2.5, 13.5, 46.8, 1.2, 0.9, NW_BACKSTEIN),
    b.bogenloch(7.2, 50, 1.6, 4.5),
    b.baender(4.1, 11.9, [58], 0.6),
    b.haube(8, 58.6, 7.4, 6.4, 0.2, 1.05, FARBE.kupfer),
    s.feld(7.1, 8.9, 64.4, 67.6, FARBE.kupfer),
    zeichneTurmhelm(s, 6.9, 9.1, 67.6, 9.8, FARBE.kupfer, { art: null }),
    zeichneTurmkreuz(s, 8, 77.4, 1.6),
  ];
}

export const zeichneDionysius: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: NW_BACKSTEIN, zier: "#cdbf9e", fugen: ZIEGELFUGEN });
  // The plinth colour is given explicitly because b has no dunkel of its own and would fall back
  // to the light trim.
  return reihe(schiff(s, licht), turm(s, b), bekroenung(s, b), b.sockel(3, 62, 0.7, "#8a7a66"));
};
