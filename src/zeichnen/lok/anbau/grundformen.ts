// Freie Flächen, Linien, Rohre und Nähte.
import { zeichneLeitung } from "../../fahrzeug/armaturen.ts";
import { dunkler, heller, kupferFarbe, russiger, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  ellipse,
  feld,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  reihe,
  rundeHundertstel,
  senkrecht,
  wegDurch,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung, zeichneNietreihe } from "../../fahrzeug/nieten.ts";
import { type Zierwahl, zeichneZierlinie } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, mitKlasse, strich, stumpf, umrissen, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, Linienstueck, MitTon, Strecke } from "../lokzeichnung.ts";
import { anbauTonFuer, type Werkbank } from "./werkbank.ts";

/** Nach dem Anfangspunkt: zwei Zahlen sind eine Gerade, vier und sechs eine Kurve, sieben ein Bogen. */
export type Weg = readonly (readonly number[])[];

/**
 * The count of numbers selects the path command. The letters are capitals, so all coordinates are
 * absolute.
 */
const BEFEHLE: Readonly<Record<number, string>> = { 2: "L", 4: "Q", 6: "C", 7: "A" };

/**
 * The first entry becomes the starting point whatever its length. [[0, 0], [3, 4], [5, 0, 6, 2]]
 * gives "M0 0 L3 4 Q5 0 6 2". Later entries must have 2, 4, 6 or 7 numbers, as no other length has
 * a command.
 */
const wegAus = (weg: Weg) =>
  weg
    .map((zahlen, i) => (i ? BEFEHLE[zahlen.length] : "M") + zahlen.map((zahl) => rundeHundertstel(zahl)).join(" "))
    .join(" ");

/**
 * An umriss of 0 counts like a missing one: plain fill without outline.
 */
const gefuellt = (farbe: string, w: number, umriss?: number) => (umriss ? umrissen(farbe, w, umriss) : flaeche(farbe));

/** Was unter dem Umlauf hängt, liegt im Schatten. */
function schattenfarbe(f: Lokfarben, ton?: Farbverweis): string {
  // A colour given as an object and "lok" are taken without shading. "umlauf" starts from the
  // locomotive colour and "rahmen" from the frame; a missing ton or any other name ends up at the
  // darkened lokDunkel.
  if (typeof ton === "object" || ton === "lok") return farbeVon(f, ton);
  if (ton === "umlauf") return russiger(f.lok, 0.3);
  return ton === "rahmen" ? dunkler(f.rahmen, 0.25) : dunkler(f.lokDunkel, 0.2);
}

function leitung(
  teil: MitTon & { punkte: readonly Paar[]; dicke?: number; flansche?: readonly number[] },
  { f, w }: Werkbank,
) {
  // Copper is handled separately through kupferFarbe, other tones go through farbeVon.
  const ton = teil.ton === "kupfer" ? kupferFarbe(f) : farbeVon(f, teil.ton ?? "metall");
  // teil may override the default thickness, while ton comes last so that the resolved colour
  // stands.
  return zeichneLeitung(teil.punkte, f, w, { dicke: 0.45, ...teil, ton });
}

interface Staebe extends Hoehen, MitTon {
  x: readonly number[];
  dicke?: number;
  knopf?: number;
  knopfDy?: number;
  knopfTon?: Farbverweis;
}

export const GRUNDFORMEN = {
  rechteck(
    teil: Feld & MitTon & { rx?: number; strich?: number; deckung?: number; umriss?: number },
    { f, w }: Werkbank,
  ) {
    const farbe = farbeVon(f, teil.ton);
    const deckung = teil.deckung === undefined ? "" : ` opacity="${teil.deckung}"`;
    // With strich only the outline is drawn, and umriss and deckung have no effect. Otherwise the
    // opacity is appended to the style text as a further attribute.
    const stil = teil.strich ? stumpf(farbe, teil.strich) : gefuellt(farbe, w, teil.umriss) + deckung;
    return feld(teil.von, teil.bis, teil.oben, teil.unten, stil, teil.rx);
  },

  linie: (teil: Linienstueck & MitTon & { dicke?: number; glatt?: boolean; deckung?: number }, { f }: Werkbank) =>
    linie(
      ...teil.von,
      ...teil.bis,
      (teil.glatt ? stumpf : strich)(farbeVon(f, teil.ton), teil.dicke ?? 0.3, teil.deckung),
    ),

  kurve(teil: MitTon & { punkte: Weg; dicke?: number; spitz?: boolean }, { f }: Werkbank) {
    const stil = strich(farbeVon(f, teil.ton ?? "metall"), teil.dicke ?? 0.5);
    // Removes the attribute from the finished style text so that corners stay sharp. The searched
    // text, including its leading space, must match what strich writes.
    return pfad(wegAus(teil.punkte), teil.spitz ? stil.replace(' stroke-linejoin="round"', "") : stil);
  },

  // The Z closes the outline, so punkte need not repeat the starting point. Without umriss the
  // plate still gets an outline of 0.6.
  platte: (teil: MitTon & { punkte: Weg; umriss?: number }, { f, w }: Werkbank) =>
    pfad(`${wegAus(teil.punkte)} Z`, mitKlasse("platte", umrissen(schattenfarbe(f, teil.ton), w, teil.umriss ?? 0.6))),

  kreis: (teil: Punkt & MitTon & { r: number; umriss?: number }, { f, w }: Werkbank) =>
    kreis(teil.x, teil.y, teil.r, gefuellt(farbeVon(f, teil.ton ?? "metall"), w, teil.umriss)),

  // Only the light shade of the surface colour is used, which makes the edge look lit.
  kante: (teil: MitTon & { punkte: readonly Paar[]; breite?: number }, { f }: Werkbank) =>
    pfad(
      wegDurch(teil.punkte),
      mitKlasse("kante", strich(schattiere(anbauTonFuer(f, teil.ton)).licht, teil.breite ?? 0.26)),
    ),

  // The dark strip stays 0.3 away from the ends and the lower edge and is 0.5 high.
  block({ von, bis, oben, unten, ton }: Feld & { ton?: "lok" | "rahmen" }, { f, w }: Werkbank) {
    const blech = schattiere(schattenfarbe(f, ton));
    return gruppe(
      "block",
      feld(von, bis, oben, unten, voll(blech.grund, w), 0.25),
      feld(von + 0.3, bis - 0.3, unten - 0.8, unten - 0.3, flaeche(blech.schatten, 0.7)),
    );
  },

  leitung,
  rohrbogen: leitung,

  rohrzug(
    { punkte, ton = "metall", breite, rand }: MitTon & { punkte: Weg; breite: number; rand?: number },
    { f, w }: Werkbank,
  ) {
    const weg = wegAus(punkte);
    // The same path is drawn twice, the outline colour underneath. With rand 1 and breite 0.7 an
    // edge of 0.15 remains on each side.
    return pfad(weg, strich(UMRISS_FARBE, rand ?? w)) + pfad(weg, strich(farbeVon(f, ton), breite));
  },

  // The end discs follow the line and cover its ends.
  spannstange({ von, bis, ton = "metall" }: Linienstueck & MitTon, { f, w }: Werkbank) {
    const { grund, schatten } = stufenVon(f, ton);
    return (
      linie(...von, ...bis, strich(schatten, 0.32)) +
      kreis(...von, 0.32, fein(grund, w)) +
      kreis(...bis, 0.3, fein(grund, w))
    );
  },

  staebe(teil: Staebe, { f, w }: Werkbank) {
    // knopfTon falls back to ton, so ton has to stand before it in the pattern. The knob's centre
    // lies knopfDy above the upper end of the rod.
    const { oben, unten, ton = "metall", knopfTon = ton, dicke = 0.28, knopf = 0.22, knopfDy = 0.25 } = teil;
    return reihe(
      teil.x.map((x) => [
        senkrecht(x, unten, oben, stumpf(farbeVon(f, ton), dicke)),
        kreis(x, oben - knopfDy, knopf, fein(farbeVon(f, knopfTon), w)),
      ]),
    );
  },

  nieten(teil: Linienstueck & MitTon & { abstand?: number; hell?: number; r?: number }, { f }: Werkbank) {
    const { ton, abstand = 0.8, hell = 0.4, r = 0.2 } = teil;
    // Bare metal keeps its tone, so hell has no effect there; other colours are lightened to let
    // the rivets stand out.
    return nietung(heller(anbauTonFuer(f, ton), ton === "metall" ? 0 : hell), abstand, r).schraeg(
      ...teil.von,
      ...teil.bis,
    );
  },

  // Here the number of rivets is fixed, whereas nieten takes their spacing.
  nietreihe: ({ von, bis, zahl, hell }: Linienstueck & { zahl: number; hell?: boolean }, { f }: Werkbank) =>
    zeichneNietreihe(...von, ...bis, zahl, f, hell),

  kohlen({ von, y, zahl }: { von: number; y: number; zahl: number }, { f, w }: Werkbank) {
    // Height repeats every three lumps and width every two, so the heap looks uneven but comes out
    // the same each time. The first three lie at y - 0.3, y - 0.65 and y - 1.
    const brocken = (i: number) => {
      const farbe = f.daempfen(i % 3 === 1 ? "#3a3836" : "#24221f");
      return ellipse(von + 1.7 * i, y - 0.3 - 0.35 * (i % 3), 1.3 + 0.4 * (i % 2), 0.9, fein(farbe, w));
    };
    return reihe(wiederhole(zahl, brocken));
  },

  schlitze({ von, bis, y, zahl }: Strecke & { y: number; zahl: number }, { stahl }: Werkbank) {
    // Each slot sits in the middle of its share and fills 55 % of it: four slots over a length of
    // 10 have a pitch of 2.5, the first centred at 1.25 and 1.375 wide.
    const teilung = (bis - von) / zahl;
    const schlitz = (i: number) =>
      mittig(von + teilung * (i + 0.5), y - 0.35, 0.55 * teilung, 0.7, flaeche(stahl.licht, 0.85), 0.35);
    return gruppe("schlitze", wiederhole(zahl, schlitz));
  },

  // form in teil overrides "rund"; the colour is resolved beforehand and passed separately.
  zierlinie: (teil: Punkt & MitTon & Pick<Zierwahl, "form" | "r"> & { b: number; h: number }, { f }: Werkbank) =>
    zeichneZierlinie(teil.x, teil.y, teil.b, teil.h, farbeVon(f, teil.ton ?? "linie"), { form: "rund", ...teil }),
};
