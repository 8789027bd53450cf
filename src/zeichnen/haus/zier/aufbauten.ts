// Was vor der Wand oder auf dem Dach einen eigenen Körper hat.
import { feldmitten, je, schritte } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss, zeichneRundbogen } from "../../stift/umriss.ts";
import { dreieck, senkrechte, trapez, waagrechte } from "../../stift/weg.ts";
import { alsStoff } from "../baustoff.ts";
import { dachFarbschluessel } from "../deckung.ts";
import { zeichneGiebelwand, zeichneWand } from "../fachwerk.ts";
import { zeichneHoffenster } from "../fenster.ts";
import { HOF_LOCHFARBE } from "../festfarben.ts";
import { zeichneGiebeldach } from "../giebeldach.ts";
import { zeichneGiebelseite } from "../giebelseite.ts";
import type { Geschoss } from "../hausangaben.ts";
import { zeichneHelm } from "../helm.ts";
import { staenderVon } from "../hindernisse.ts";
import { zeichneHofkamin } from "../kamin.ts";
import { fensterbaenderVon } from "../oeffnungen.ts";
import { zeichneTraufdach } from "../traufdach.ts";
import { zeichneWandstoff } from "../wandstoff.ts";
import type { Zierzeichner } from "./ziergrund.ts";

/** Ab dieser Breite ist ein Dachreiter eine Laterne, die eine Halle lüftet. */
const LATERNE = 3;

function zeichneLamellen(stift: Zeichenstift, x0: number, x1: number, v: number, h: number): string {
  // Fields are about 1.3 wide and at least two in number: a width of 6 gives 5 fields of 1.2, each
  // with an opening of 0.95.
  const n = Math.max(2, Math.round((x1 - x0) / 1.3));
  const breite = (x1 - x0) / n - 0.25;
  // The slats are built once around x = 0 and then moved to the middle of each field.
  const lamellen = waagrechte(schritte(v + 0.2, v + h - 0.05, 0.2), -breite / 2, breite / 2);
  return je(
    feldmitten(x0, x1, n),
    (mitte) =>
      stift.kasten(mitte - breite / 2, v, breite, h, HOF_LOCHFARBE, false) +
      stift.buendel(
        lamellen.map(([a, y, b]) => [mitte + a, y, mitte + b, y]),
        "#a89a86",
        0.07,
      ),
  );
}

/** Ein Erker hat seine Fenster auf der Höhe derer im Haus; füllen sie ihn nicht, verteilt er eigene. */
function erkerreihen(v: number, h: number, stock: readonly Geschoss[]) {
  // The house's window bands are trimmed to the oriel, 0.35 above its foot and 0.2 below its top.
  // For an oriel from 3 to 6, a band from 1 to 2.4 ends up with negative height and drops out, as
  // does anything lower than 1.
  const imErker = fensterbaenderVon(stock)
    .map(({ v0, v1 }) => ({ v0: Math.max(v0, v + 0.35), v1: Math.min(v1, v + h - 0.2) }))
    .filter(({ v0, v1 }) => v1 - v0 >= 1);
  // One row is enough for less than 3.8 of height. With two rows, h = 7 keeps them, while h = 8
  // switches to three rows of its own, each 1.4 high. No rows at all also leads there.
  if (h < 3.8 * imErker.length) return imErker;
  return feldmitten(v, v + h, Math.max(1, Math.round(h / 3))).map((mitte) => ({ v0: mitte - 0.7, v1: mitte + 0.7 }));
}

/**
 * Mind the origin of u: erker, glocke and kamin count from links, the others from teil.u.
 */
export const AUFBAUTEN: Zierzeichner<"erker" | "zwerch" | "vorlaube" | "dachreiter" | "glocke" | "kamin"> = {
  erker(stift, zier, { teil, links, palette, glas, ton }) {
    const { v, h, w = 2.2, stoff, konsole = "stein", helm = "zelt", helmH = 0.9 * w, helmFarbe = "schiefer" } = zier;
    const x = links + zier.u;
    // Above a width of 2.6 there are two windows with 0.2 between them: w = 3 places them at 0.3
    // to 1.4 and 1.6 to 2.7.
    const [luft, breite] = [0.3, w > 2.6 ? w / 2 - 0.4 : w - 0.6];
    const fenster = erkerreihen(v, h, teil.stock).flatMap((reihe) =>
      (w > 2.6 ? [x + luft, x + w - luft - breite] : [x + luft]).map((u0) => ({ u0, u1: u0 + breite, ...reihe })),
    );
    // Wall and glazing receive the same window list, so a change to the list reaches both.
    return (
      stift.eck(trapez(x + w / 2, w - 0.4, w, v - 0.8, v), ton(konsole)) +
      zeichneWand(stift, { u0: x, u1: x + w, v0: v, v1: v + h }, stoff, palette, fenster) +
      je(fenster, ({ u0, v0, v1 }) => zeichneHoffenster(stift, u0, v0, breite, v1 - v0, glas, { quer: [0.7] })) +
      zeichneHelm(stift, helm, x - 0.1, x + w + 0.1, v + h, helmH, ton(helmFarbe), palette)
    );
  },

  zwerch(stift, zier, { teil, traufe, palette, glas, ton }) {
    const { w = 3, h = 2.6, stoff = teil.stock.at(-1)?.stoff, steil = 0.55, form, n = 1 } = zier;
    const [x, oben, giebelhoehe] = [teil.u + zier.u, traufe + h, w * steil];
    // The wall starts 0.3 below the eaves so that it overlaps the roof edge.
    let svg = zeichneWand(stift, { u0: x, u1: x + w, v0: traufe - 0.3, v1: oben }, stoff, palette);
    if (form === "treppen" || form === "schweif") {
      // A shaped gable is drawn as a small house part of its own, with its base at oben and a roof
      // 1.3 times the plain gable height.
      const ziergiebel = { u: x, w, stock: [{ h, stoff }], dach: { form, h: 1.3 * giebelhoehe, stufen: 3 } };
      svg += zeichneGiebelseite(stift, ziergiebel, oben, palette, glas);
    } else {
      svg += zeichneGiebelwand(stift, stoff, dreieck(x, x + w, oben, giebelhoehe), palette);
      svg += zeichneGiebeldach(stift, x, x + w, oben, oben + giebelhoehe, ton(dachFarbschluessel(teil.dach)), {
        ueber: 0.25,
        dick: 0.3,
      });
    }
    // The window starts 0.3 above the eaves and ends at least 0.4 below the wall top. With h = 1
    // it is 0.3 high; from 0.7 downwards there is none.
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

  vorlaube(stift, zier, { teil, palette, glas, ton }) {
    const { w, h = 3.2, farbe = "holz", giebelFarbe = "holz", oben } = zier;
    const [x, fuss, giebelhoehe] = [teil.u + zier.u, h + 0.35, 0.42 * w];
    // The posts need u in drawing coordinates, hence the copy with u replaced. Posts, beam and
    // gable stack up from the ground at 0.
    return (
      stift.buendel(senkrechte(staenderVon({ ...zier, u: x }), 0, h), ton(farbe), 0.28) +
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
    // Here u marks the middle, not the left edge as with zwerch. Without its own v the turret
    // sinks 0.3 into the ridge: eaves 3 and roof height 5 give 7.7. A part without a roof counts
    // as having one of height 4.
    const [x, v] = [teil.u + zier.u - w / 2, zier.v ?? traufe + (teil.dach?.h ?? 4) - 0.3];
    // The width decides between slats and a single arched opening. A wide lantern with a saddle
    // top is also roofed as seen from the eaves, with its ridge running across.
    const [oben, dachfarbe, istLaterne] = [v + h, ton(helmFarbe), w >= LATERNE];
    return (
      zeichneWandstoff(stift, stoff, rechteckUmriss(x, x + w, v, oben), palette) +
      (istLaterne
        ? zeichneLamellen(stift, x + 0.15, x + w - 0.15, v + 0.35 * h, 0.5 * h)
        : zeichneRundbogen(stift, x + 0.25 * w, v + 0.35 * h, 0.5 * w, 0.5 * h, HOF_LOCHFARBE)) +
      (istLaterne && helm === "sattel"
        ? zeichneTraufdach(stift, x - 0.25, x + w + 0.25, oben, oben + helmH, dachfarbe)
        : zeichneHelm(stift, helm, x, x + w, oben, helmH, dachfarbe, palette, alsStoff(stoff)))
    );
  },

  // u is the middle of the housing and v its foot; the small roof overhangs the 1.4 wide body by
  // 0.15 on both sides.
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
