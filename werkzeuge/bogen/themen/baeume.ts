// Bäume und Sträucher. `stufe=kahl,sommer` wählt den Stand im Jahr, `form=0,2` oder `form=alle` die Wuchsformen,
// `schnee=1` legt Schnee darauf, und `hoehe=200` zeichnet alle Arten gleich viele Pixel hoch statt im selben Maßstab.
import { ARTEN, BAUMARTEN } from "../../../src/zeichnen/natur/baumarten/arten.ts";
import { VARIANTEN } from "../../../src/zeichnen/natur/baumarten/wuchsformen.ts";
import { zeichneBaum } from "../../../src/zeichnen/natur/baumbild/zeichneBaum.ts";
import type { Bogenbild, Thema } from "../thema.ts";

/** Die Feinheit hängt an der gezeichneten Höhe; das Spiel malt immer mit dieser. */
const MALHOEHE = 400;

export const thema: Thema = {
  pxJeMeter: 9,
  bilder: ({ stufe = "austrieb,sommer,herbst,kahl", form = "0", schnee, hoehe }) =>
    BAUMARTEN.flatMap((art) =>
      (form === "alle" ? [...VARIANTEN[art].keys()] : form.split(",").map(Number)).flatMap((variante) =>
        stufe.split(",").map(
          (stufe): Bogenbild => ({
            name: `${art} ${variante} ${stufe}`,
            stichworte: [ARTEN[art].gruppe.split(" ")[0], `${art}.`],
            zeichne(pxJeMeter) {
              const bild = zeichneBaum(art, 0, 0, MALHOEHE, {
                stufe,
                variante,
                schnee: schnee === "1",
                schatten: false,
              });
              return `<g transform="scale(${Number(hoehe ?? ARTEN[art].hoeheM * pxJeMeter) / MALHOEHE})">${bild}</g>`;
            },
          }),
        ),
      ),
    ),
};
