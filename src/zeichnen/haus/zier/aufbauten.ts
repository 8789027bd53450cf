// Was vor der Wand oder auf dem Dach einen eigenen Körper hat.
import { feldgrenzen, feldmitten, je, schritte } from "../../stift/teilung.ts";
import { rechteckUmriss, zeichneRundbogen } from "../../stift/umriss.ts";
import { dreieck, senkrechte, trapez } from "../../stift/weg.ts";
import { dachFarbschluessel } from "../deckung.ts";
import { zeichneGiebelwand, zeichneWand } from "../fachwerk.ts";
import { zeichneHoffenster } from "../fenster.ts";
import { HOF_LOCHFARBE } from "../festfarben.ts";
import { zeichneGiebeldach } from "../giebeldach.ts";
import { zeichneGiebelseite } from "../giebelseite.ts";
import { zeichneHelm } from "../helm.ts";
import { zeichneHofkamin } from "../kamin.ts";
import { zeichneWandstoff } from "../wandstoff.ts";
import type { Zierzeichner } from "./ziergrund.ts";

export const AUFBAUTEN: Zierzeichner<"erker" | "zwerch" | "vorlaube" | "dachreiter" | "glocke" | "kamin"> = {
  erker(stift, zier, { links, palette, glas, ton }) {
    const { v, h, w = 2.2, stoff, konsole = "stein", helm = "zelt", helmH = 0.9 * w, helmFarbe = "schiefer" } = zier;
    const x = links + zier.u;
    const fenster = schritte(v + 0.6, v + h - 1.2, 3).map((v0) => ({
      u0: x + 0.35,
      u1: x + w - 0.35,
      v0,
      v1: v0 + 1.3,
    }));
    return (
      stift.eck(trapez(x + w / 2, w - 0.4, w, v - 0.8, v), ton(konsole)) +
      zeichneWand(stift, { u0: x, u1: x + w, v0: v, v1: v + h }, stoff, palette, fenster) +
      je(fenster, ({ u0, v0 }) => zeichneHoffenster(stift, u0, v0, w - 0.7, 1.3, glas, { quer: [0.7] })) +
      zeichneHelm(stift, helm, x - 0.1, x + w + 0.1, v + h, helmH, ton(helmFarbe), palette)
    );
  },

  zwerch(stift, zier, { teil, traufe, palette, glas, ton }) {
    const { w = 3, h = 2.6, stoff = teil.stock.at(-1)?.stoff, steil = 0.55, form, n = 1 } = zier;
    const [x, oben, giebelhoehe] = [teil.u + zier.u, traufe + h, w * steil];
    let svg = zeichneWand(stift, { u0: x, u1: x + w, v0: traufe - 0.3, v1: oben }, stoff, palette);
    if (form === "treppen" || form === "schweif") {
      const ziergiebel = { u: x, w, stock: [{ h, stoff }], dach: { form, h: 1.3 * giebelhoehe, stufen: 3 } };
      svg += zeichneGiebelseite(stift, ziergiebel, oben, palette, glas);
    } else {
      svg += zeichneGiebelwand(stift, stoff, dreieck(x, x + w, oben, giebelhoehe), palette);
      svg += zeichneGiebeldach(stift, x, x + w, oben, oben + giebelhoehe, ton(dachFarbschluessel(teil.dach)), {
        ueber: 0.25,
        dick: 0.3,
      });
    }
    const fensterhoehe = Math.min(1.4, h - 0.7);
    if (fensterhoehe <= 0) return svg;
    const gewaende = zier.gewaende ? palette.stein : undefined;
    return (
      svg +
      je(feldmitten(x, x + w, n), (mitte) =>
        zeichneHoffenster(stift, mitte - 0.4, traufe + 0.3, 0.8, fensterhoehe, glas, { gewaende }),
      )
    );
  },

  vorlaube(
    stift,
    { u, w, h = 3.2, farbe = "holz", saeulen = 4, giebelFarbe = "holz", oben },
    { teil, palette, glas, ton },
  ) {
    const [x, fuss, giebelhoehe] = [teil.u + u, h + 0.35, 0.42 * w];
    const staender = feldgrenzen(x + 0.15, x + w - 0.15, Math.max(2, saeulen) - 1);
    return (
      stift.buendel(senkrechte(staender, 0, h), ton(farbe), 0.28) +
      stift.kasten(x - 0.1, h, w + 0.2, 0.35, ton(farbe)) +
      zeichneWandstoff(stift, { art: "bretter", farbe: giebelFarbe }, dreieck(x, x + w, fuss, giebelhoehe), palette) +
      zeichneGiebeldach(stift, x, x + w, fuss, fuss + giebelhoehe, ton(dachFarbschluessel(teil.dach)), {
        ueber: 0.35,
        dick: 0.4,
      }) +
      (oben ? zeichneHoffenster(stift, x + w / 2 - 0.45, h + 0.7, 0.9, 1, glas) : "")
    );
  },

  dachreiter(stift, zier, { teil, traufe, palette, ton }) {
    const { w = 1.4, h = 2.2, stoff = "bretter", helm = "spitz", helmH = 2.2 * w, helmFarbe = "schiefer" } = zier;
    const [x, v] = [teil.u + zier.u - w / 2, zier.v ?? traufe + (teil.dach?.h ?? 4) - 0.3];
    return (
      zeichneWandstoff(stift, stoff, rechteckUmriss(x, x + w, v, v + h), palette) +
      zeichneRundbogen(stift, x + 0.25 * w, v + 0.35 * h, 0.5 * w, 0.5 * h, HOF_LOCHFARBE) +
      zeichneHelm(stift, helm, x, x + w, v + h, helmH, ton(helmFarbe), palette)
    );
  },

  glocke(stift, { u, v, farbe = "wand" }, { links, ton }) {
    const x = links + u;
    return (
      stift.kasten(x - 0.7, v, 1.4, 1.7, ton(farbe)) +
      zeichneRundbogen(stift, x - 0.4, v + 0.2, 0.8, 1.2, HOF_LOCHFARBE) +
      stift.eck(dreieck(x - 0.85, x + 0.85, v + 1.7, 0.7), ton(farbe))
    );
  },

  kamin: (stift, { u, v, w = 0.6, h = 1.3, farbe = "ziegel" }, { links, ton }) =>
    zeichneHofkamin(stift, links + u - 0.3, v, w, h, ton(farbe)),
};
