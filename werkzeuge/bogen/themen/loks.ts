// Jede Baureihe mit Tender. Wünsche: seite=rechts|links|beide, winkel=GRAD[,GRAD…], anstrich=alle, name=TEXT, buegel=1,
// pflug=METER
import { setzeSchildSeite } from "../../../src/zeichnen/fahrzeug/beschriftung.ts";
import { gruppeMit, ZEICHEN_EINHEITEN_JE_METER } from "../../../src/zeichnen/fahrzeug/formen.ts";
import { palette } from "../../../src/zeichnen/fahrzeug/palette.ts";
import { zeichneGespann } from "../../../src/zeichnen/lok/gespann.ts";
import { masseFuer } from "../../../src/zeichnen/lok/masse/lokmasse.ts";
import { LOKMASSE_JE_MODELL } from "../../../src/zeichnen/lok/masse/masstabelle.ts";
import { GRAD } from "../../../src/zug/grund/kreis.ts";
import { FARBMODELLE } from "../../../src/zug/lok/farbtabelle.ts";
import type { Bogenbild, Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 48,
  // The wishes multiply: seite=beide with winkel=0,90 gives four pictures for each model and
  // paint.
  bilder({ seite = "links", winkel = "35", anstrich, name = "Gertrud", buegel = "0", pflug = "0" }) {
    const bilder: Bogenbild[] = [];
    for (const lok of Object.keys(LOKMASSE_JE_MODELL)) {
      // The leading undefined stands for the picture without a chosen paint. It comes first even
      // when anstrich adds the others.
      for (const farbmodell of [undefined, ...(anstrich ? (FARBMODELLE[lok] ?? []) : [])]) {
        for (const ansicht of seite === "beide" ? ["links", "rechts"] : [seite]) {
          for (const grad of winkel.split(",")) {
            // Mirroring is a negative horizontal scale, applied to the finished drawing. Any seite
            // other than "rechts" stays unmirrored.
            const spiegel = ansicht === "rechts" ? -1 : 1;
            const masse = { ...masseFuer(lok), radwinkel: Number(grad) * GRAD, buegel: Number(buegel) };
            bilder.push({
              name: `${lok} ${farbmodell?.id ?? ansicht} ${grad}°`,
              zeichne(pxJeMeter) {
                const massstab = pxJeMeter / ZEICHEN_EINHEITEN_JE_METER;
                // The side is set by a separate call and not passed to the drawing, so it must be
                // set right before each one. Its sign is opposite to the mirroring: -1 for left, 1
                // for right.
                setzeSchildSeite(-spiegel);
                const bild = zeichneGespann({ ...palette(40, "sommer"), farbmodell }, masse, name, Number(pflug));
                return gruppeMit(`transform="scale(${spiegel * massstab} ${massstab})"`, bild);
              },
            });
          }
        }
      }
    }
    return bilder;
  },
};
