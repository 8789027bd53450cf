/*
 * Draws the firebox of an engine in one of several constructions. The entry point at the end picks
 * the drawing by `form` and passes on `umlauf`, which serves as the lower edge for shapes that
 * bring none of their own. Each drawing paints the filled outline before the joints, rivets, light
 * and shadow that lie on it. Colours are chosen per shape: some read `f.feuerbuechse` first,
 * others resolve the references stored with the firebox.
 */
import { zeichneKesselband } from "../../fahrzeug/armaturen.ts";
import { type Farbstufen, kupferFarbe, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  eckweg,
  feld,
  gruppe,
  gruppeMit,
  haubenweg,
  kreis,
  type Paar,
  pfad,
  svg,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung, zeichneNietstrich } from "../../fahrzeug/nieten.ts";
import { zeichneHolzfugen } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, MitTon, Strecke, Streifen } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

/**
 * Carries no lower edge and so reaches down to `umlauf`, unless a form adds `unten`.
 */
interface Stehend extends Strecke {
  oben: number;
}

interface Glockenbuechse extends Stehend {
  form: "glocke";
  /** Kennung des Beschnitts, eindeutig je Modell */
  clip: string;
  /** Die Haube: `vornX` zählt ab der Vorderwand, `…Q` sind die Höhen der Kurvengriffe. */
  himmel: Strecke &
    Record<"vornX" | "vornY" | "vornQ" | "hintenX" | "hintenY" | "hintenQ", number> & { fest?: boolean };
  fugen: { zahl: number; abstand: number; ab?: number; breite?: number; deckung?: number };
  kante?: "messing";
  /**
   * `e` holds the insets of the edge band and of its highlight, `breite` the widths of shadow,
   * base colour and highlight. Either may be given alone.
   */
  kanten?: { e?: Paar; breite?: readonly [number, number, number] };
  /** Breiten von Licht und Schatten */
  licht?: number;
  schatten?: number;
}

interface Holzbuechse extends Feld, MitTon {
  form: "holz";
  rund: number;
  holz?: Farbverweis;
  dauben: Record<"zahl" | "vorn" | "hinten" | "unten" | "rand", number>;
  licht: Streifen;
  /** `x` und `oben` zählen ab der vorderen oberen Ecke. */
  band: Hoehen & MitTon & { x: number; breite: number };
}

interface GewoelbteBuechse extends Stehend, MitTon {
  form: "gewoelbt";
  unten?: number;
  rund?: number;
}

interface Mantelbuechse extends Feld, MitTon {
  form: "mantel";
  rund?: number;
  licht: Farbverweis;
  schatten: Farbverweis;
  asche?: Farbverweis;
}

export type Feuerbuechse =
  (Stehend & { form?: "glatt" }) | Glockenbuechse | Holzbuechse | GewoelbteBuechse | Mantelbuechse;

/** Der unten offene Umriss, um `einzug` nach innen gesetzt. */
function glockenfeuerbuechsePfad({ von, bis, oben, himmel: h }: Glockenbuechse, unten: number, einzug = 0): string {
  // With `fest` the curve handles stay put while walls and crown move inwards, so the inner line
  // bends differently from the outer one.
  const griff = h.fest ? 0 : einzug;
  // Only walls and crown are inset; the flat part keeps running from `h.von` to `h.bis`. Unlike
  // `vornX`, `hintenX` is a position in the drawing and not a distance from the wall.
  const [vorn, hinten, decke] = [von + einzug, bis - einzug, oben + einzug];
  return (
    svg`M${vorn} ${unten}V${h.vornY + 0.3 * einzug}C${vorn} ${h.vornQ + griff} ${von + h.vornX + griff} ${decke} ${h.von} ${decke}` +
    svg`H${h.bis}C${h.hintenX - 0.3 * griff} ${decke} ${hinten} ${h.hintenQ + griff} ${hinten} ${h.hintenY + 0.3 * einzug}V${unten}`
  );
}

function zeichneGlockenfeuerbuechse(buechse: Glockenbuechse, f: Lokfarben, w: number, unten: number): string {
  const { von, bis, oben, clip, licht = 3.2, schatten = 3 } = buechse;
  const { zahl, abstand, ab = 1.2, breite: fuge = 0.17, deckung = 0.8 } = buechse.fugen;
  const { e: einzug = [0.45, 0.35], breite = [0.95, 0.6, 0.18] } = buechse.kanten ?? {};
  const mantel = schattiere(f.feuerbuechse ?? f.lok);
  const kante = schattiere(buechse.kante === "messing" ? messingFarbe(f) : kupferFarbe(f));
  const umriss = (ein: number) => glockenfeuerbuechsePfad(buechse, unten, ein);
  // The outline is closed with Z for clip and fill, but stays open for the edge band, which
  // therefore has no line along the bottom. Joints, light and shadow are plain straight shapes and
  // need the clip to stay inside the curved crown. The band is three strokes laid over each other:
  // 0.6 on 0.95 leaves a dark rim of 0.175 on either side, and the thin highlight comes last.
  return gruppe(
    "feuerbuechse",
    `<clipPath id="${clip}"><path d="${umriss(0)}Z"/></clipPath>`,
    pfad(`${umriss(0)}Z`, voll(mantel.grund, w)),
    gruppeMit(
      `clip-path="url(#${clip})"`,
      wiederhole(zahl, (i) => waagrecht(von, bis, oben + ab + i * abstand, stumpf(mantel.schatten, fuge, deckung))),
      feld(von, von + licht, oben, unten, flaeche(mantel.licht, 0.25)),
      feld(bis - schatten, bis, oben, unten, flaeche(mantel.schatten, 0.4)),
    ),
    pfad(umriss(einzug[0]), stumpf(kante.schatten, breite[0])),
    pfad(umriss(einzug[0]), stumpf(kante.grund, breite[1])),
    pfad(umriss(einzug[1]), stumpf(kante.licht, breite[2], 0.9)),
  );
}

function zeichneHolzfeuerbuechse(buechse: Holzbuechse, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten, dauben, licht, band } = buechse;
  const mantel = stufenVon(f, buechse.ton);
  // `dauben.unten` is a height in the drawing, while `vorn`, `hinten` and `rand` are distances
  // from the edges. With `oben` 10, `unten` 22 and `rand` 0.5 the staves get the middle 16 and the
  // half-height 5.5, so they run from 10.5 to 21.5.
  const halb = (dauben.unten - oben) / 2;
  const holz = farbeVon(f, buechse.holz);
  return gruppe(
    "feuerbuechse",
    pfad(haubenweg(von, bis, oben, unten, buechse.rund), voll(mantel.grund, w)),
    zeichneHolzfugen(von + dauben.vorn, bis - dauben.hinten, oben + halb, halb - dauben.rand, { holz }, dauben),
    feld(
      von + licht.rand,
      bis - licht.rand,
      oben + licht.dy,
      oben + licht.dy + licht.h,
      flaeche(mantel.licht, licht.deckung),
    ),
    zeichneKesselband(von + band.x, oben + band.oben, band.unten, f, w, {
      ton: farbeVon(f, band.ton),
      breite: band.breite,
    }),
  );
}

function zeichneGewoelbteFeuerbuechse(buechse: GewoelbteBuechse, f: Lokfarben, w: number, umlauf: number): string {
  // The highlight is inset by 0.6 and its radius shrinks by the same amount, which keeps it
  // parallel to the corner; `rund` must therefore be larger than 0.6.
  const { von, bis, oben, unten = umlauf, rund = 3 } = buechse;
  const mantel = stufenVon(f, buechse.ton ?? "lokDunkel");
  return gruppe(
    "feuerbuechse",
    pfad(haubenweg(von, bis, oben, unten, rund), voll(mantel.grund, w)),
    pfad(eckweg(von + 0.6, oben + 0.6, rund - 0.6, bis - rund), stumpf(mantel.licht, 0.5, 0.8)),
    feld(bis - 2.2, bis - 0.4, oben + 1, unten - 0.4, flaeche(mantel.schatten, 0.5)),
    nietung(mantel.grund, 1.1, 0.18).spalte(von + 0.6, oben + 3, unten - 0.6),
  );
}

function zeichneMantelfeuerbuechse(buechse: Mantelbuechse, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten, rund = 2.6 } = buechse;
  const schatten = farbeVon(f, buechse.schatten);
  // The ash pan comes first, so the jacket lies over its upper edge. Side rivets and shadow stop
  // at `unten - 1.4`, just above the strip that closes the jacket from `unten - 1.3` down.
  return gruppe(
    "feuerbuechse",
    feld(von + 1, bis - 1, unten, unten + 1.7, fein(farbeVon(f, buechse.asche ?? "rahmen"), w)),
    pfad(haubenweg(von, bis, oben, unten, rund), voll(farbeVon(f, buechse.ton), w)),
    pfad(eckweg(von + 1, oben + 0.9, rund - 0.45, bis - rund - 0.6), stumpf(farbeVon(f, buechse.licht), 0.9, 0.9)),
    feld(bis - 1.9, bis - 0.5, oben + rund, unten - 1.4, flaeche(schatten, 0.55)),
    [von + 0.6, bis - 0.6].map((x) => zeichneNietstrich(x, oben + rund, x, unten - 1.4, 7, f.kontur)),
    zeichneNietstrich(von + rund, oben + 0.55, bis - rund, oben + 0.55, 5, f.kontur),
    feld(von - 0.1, bis + 0.1, unten - 1.3, unten, fein(schatten, w)),
  );
}

function zeichneBlechbuechse({ von, bis, oben }: Stehend, blech: Farbstufen, w: number, unten: number): string {
  // `anteil` is the share of the length: from 20 to 28 the three values give 22, 24 and 26. The
  // height is always 0.55 of the way down.
  const luke = (anteil: number) =>
    kreis(von + anteil * (bis - von), oben + 0.55 * (unten - oben), 0.45, flaeche(blech.schatten));
  return gruppe(
    "feuerbuechse",
    pfad(svg`${eckweg(von, oben, 2.4, bis)}V${unten}H${von}Z`, voll(blech.grund, w)),
    pfad(eckweg(von + 0.5, oben + 0.5, 1.9, bis - 0.4), stumpf(blech.licht, 0.5)),
    nietung(blech.grund, 1.4, 0.22).zeile(von + 1.2, bis - 0.8, oben + 1.6),
    [0.25, 0.5, 0.75].map(luke),
  );
}

export const zeichneFeuerbuechse = bauteil("feuerbuechse", (buechse, f, w, { umlauf }) => {
  // Used only by the last two cases; the other shapes choose their own colour.
  const farbe = f.feuerbuechse ?? f.kessel;
  switch (buechse.form) {
    case "glocke":
      return zeichneGlockenfeuerbuechse(buechse, f, w, umlauf);
    case "holz":
      return zeichneHolzfeuerbuechse(buechse, f, w);
    case "gewoelbt":
      return zeichneGewoelbteFeuerbuechse(buechse, f, w, umlauf);
    case "mantel":
      return zeichneMantelfeuerbuechse(buechse, f, w);
    // "glatt" must be written out to get the bare field. A missing `form` falls through to the
    // sheet-metal box with rivets and hatches, although both share one type.
    case "glatt":
      return gruppe("feuerbuechse", feld(buechse.von, buechse.bis, buechse.oben, umlauf, voll(farbe, w)));
    default:
      return zeichneBlechbuechse(buechse, schattiere(farbe), w, umlauf);
  }
});
