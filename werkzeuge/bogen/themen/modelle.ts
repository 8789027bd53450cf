// Die 3D-Modelle, flach schattiert. `drehung=40` schaut schräg, `bild=6` stellt die Räder weiter, `anbau=1` zeigt Pflug und Umbau.
import { encode } from "fast-png";
import { alleModelle } from "../../modelle/alleModelle.ts";
import { rastere } from "../../modelle/rastern.ts";
import type { Thema } from "../thema.ts";

/** Doppelt so fein gerastert, werden die Kanten beim Verkleinern glatt. */
const FEINER = 2;

export const thema: Thema = {
  pxJeMeter: 45,
  bilder: async ({ drehung = "0", bild = "3", anbau }) =>
    (await alleModelle()).map(({ name, baue }) => ({
      name,
      zeichne(pxJeMeter) {
        const blick = {
          drehung: Number(drehung),
          bild: Number(bild),
          anbau: anbau === "1",
          pxJeMeter: pxJeMeter * FEINER,
        };
        const { breite, hoehe, boden, rgba } = rastere(baue(), blick);
        const png = Buffer.from(encode({ width: breite, height: hoehe, data: rgba })).toString("base64");
        return `<image y="${-boden / FEINER}" width="${breite / FEINER}" height="${hoehe / FEINER}" href="data:image/png;base64,${png}"/>`;
      },
    })),
};
