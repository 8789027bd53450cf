/*
 * Draws the boiler barrel in one of five constructions, chosen by the form of the entry. They
 * share an axis height, a radius and a list of band positions, from which the upper edge follows
 * as my - r. The lower edge differs: some bodies run down to the running board, others end at
 * their own belly and need something dark beneath them. Within a drawing the order matters, since
 * the underframe goes behind the body and light, shade and bands lie on top of it.
 */
import { rohrleger, zeichneKesselband } from "../../fahrzeug/armaturen.ts";
import { dunkler, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import { feld, gruppe, reihe, senkrecht } from "../../fahrzeug/formen.ts";
import { zeichneHolzfugen } from "../../fahrzeug/oberflaeche.ts";
import { fein, flaeche, mitKlasse, stumpf, voll } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { MitTon, Strecke, Streifen } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { zeichneWindschneidenRing } from "./windschneide.ts";

interface Trommel extends Strecke {
  /** Höhe der Kesselachse */
  my: number;
  r: number;
  /**
   * Absolute x positions. For the sheet-metal boilers these are just the inner bands, because
   * bandstellen adds one at either end.
   */
  baender: readonly number[];
}

interface Blechkessel extends Trommel {
  form?: "block" | "naht";
  /** Um so viel sind die Bänder der Form "block" dunkler. */
  bandTon?: number;
  /**
   * Absolute height from which a dark zone covers the body down to the belly; read by the round
   * boiler.
   */
  schattenAb?: number;
  messingBaender?: boolean;
}

interface Verschalt extends Trommel {
  holz?: Farbverweis;
  dauben?: number;
  bandTon?: Farbverweis;
  bandB?: number;
}

interface Holzkessel extends Verschalt, MitTon {
  form: "holz";
  /**
   * Inset of the bands from the upper and lower edge. The brass rings do the opposite and project
   * 0.2 beyond the body.
   */
  bandRand?: number;
  /**
   * A list given here replaces both default rings near the ends, so those must be repeated if they
   * are to stay.
   */
  ringe?: readonly number[];
  ringB?: number;
  rund?: number;
  unterbau?: MitTon & { h?: number };
  licht?: Streifen;
  schatten?: Streifen;
  /**
   * rand shortens the joints at both ends, tief keeps them away from the upper and lower edge.
   */
  fugen?: { rand: number; tief: number };
}

interface Langkessel extends Verschalt {
  form: "lang";
  /** So tief reicht der Träger unter dem Kessel. */
  unterbau: number;
}

export type Kessel = Blechkessel | Holzkessel | Langkessel;

/**
 * Adds the end bands: von = 10, bis = 50 and one band at 30 give 10.5, 30 and 49.4. The wooden and
 * long boilers use baender directly and therefore get no end bands from here.
 */
const bandstellen = ({ von, bis, baender }: Trommel, vorn = 0.5) => [von + vorn, ...baender, bis - 0.6];

/**
 * The body is a plain box reaching down to unten, which is the running board. my and r determine
 * just the upper edge, so a larger r raises the top without moving the bottom.
 */
function zeichneBlockkessel(kessel: Blechkessel, f: Lokfarben, w: number, unten: number): string {
  const { von, bis } = kessel;
  const oben = kessel.my - kessel.r;
  const blech = schattiere(f.kessel);
  const band = { breite: 0.5, ton: dunkler(f.kessel, kessel.bandTon ?? 0.25) };
  return gruppe(
    "kessel",
    feld(von, bis, oben, unten, voll(blech.grund, w)),
    feld(von + 0.4, bis - 0.4, unten - 2.4, unten - 0.2, flaeche(blech.schatten, 0.55)),
    feld(von + 0.4, bis - 0.4, oben + 0.9, oben + 1.8, flaeche(blech.licht, 0.75)),
    bandstellen(kessel).map((x) => zeichneKesselband(x, oben + 0.1, unten - 0.2, f, w, band)),
  );
}

function zeichneNahtkessel(kessel: Blechkessel, f: Lokfarben, w: number, unten: number): string {
  const { von, bis, r } = kessel;
  const oben = kessel.my - r;
  const blech = schattiere(f.kessel);
  const band = { breite: 0.35, ton: dunkler(f.kessel, 0.3) };
  return gruppe(
    "kessel",
    feld(von - 0.4, bis, oben, unten, voll(blech.grund, w)),
    feld(von, bis - 0.4, oben + 1, oben + 1 + 0.3 * r, flaeche(blech.licht, 0.6)),
    feld(von, bis - 0.4, unten - 2.4, unten - 0.2, flaeche(blech.schatten, 0.55)),
    bandstellen(kessel, 0.4).map((x) => zeichneKesselband(x, oben + 0.25, unten - 0.1, f, w, band)),
    kessel.baender.map((x) => senkrecht(x - 0.3, oben + 0.6, unten - 0.4, stumpf(blech.licht, 0.2))),
  );
}

/** Der dunkle Spalt zwischen Kesselbauch und Umlauf. */
function zeichneSpalt({ von, bis }: Strecke, bauch: number, umlauf: number, f: Lokfarben, w: number): string {
  // The long pipe runs at 45 percent of the gap: a belly at 20 and a running board at 24 put it at
  // 21.8. The short upright one stands at 30 percent of the length.
  const y = bauch + 0.45 * (umlauf - bauch);
  const x = von + 0.3 * (bis - von);
  const rohr = rohrleger(f, w);
  return reihe(
    feld(von, bis, bauch - 0.2, umlauf, flaeche(dunkler(f.lokDunkel, 0.35))),
    rohr(0.45, [von + 1, y], [bis - 1, y]),
    rohr(0.4, [x, bauch + 0.4], [x, umlauf - 0.2]),
  );
}

function zeichneRundkessel(kessel: Blechkessel, f: Lokfarben, w: number, umlauf: number): string {
  const { von, bis, my, r, schattenAb } = kessel;
  const oben = my - r;
  // The belly may not hang below the running board. With my = 14 and r = 5 it would end at 19; a
  // running board at 17 cuts it there, and one at 21 leaves a gap of 2.
  const bauch = Math.min(umlauf, my + r);
  const blech = schattiere(f.kessel);
  const band = (x: number) =>
    kessel.messingBaender
      ? zeichneWindschneidenRing(x, oben + 0.1, bauch - 0.2, f, w, f.linie)
      : zeichneKesselband(x, oben + 0.1, bauch - 0.2, f, w, { breite: 0.5, ton: dunkler(f.kessel, 0.3) });
  // The gap is filled only when it exceeds 0.3, and before the body, which then covers the 0.2 by
  // which the filling reaches up behind it. The corner radius grows with r and stops at 1.2, from
  // r = 6 onwards.
  return gruppe(
    "kessel",
    bauch < umlauf - 0.3 && zeichneSpalt(kessel, bauch, umlauf, f, w),
    feld(von, bis, oben, bauch, voll(blech.grund, w), Math.min(1.2, 0.2 * r)),
    feld(von + 0.4, bis - 0.4, bauch - 0.45 * r, bauch - 0.07 * r, flaeche(blech.schatten, 0.55)),
    schattenAb !== undefined && feld(von + 0.3, bis - 0.3, schattenAb, bauch, flaeche(f.lokDunkel, 0.85)),
    feld(von + 0.4, bis - 0.4, oben + 0.25 * r, oben + 0.47 * r, flaeche(blech.licht, 0.7)),
    bandstellen(kessel).map(band),
  );
}

function zeichneHolzkessel(kessel: Holzkessel, f: Lokfarben, w: number, umlauf: number): string {
  const { von, bis, my, r, licht, unterbau, dauben = 8, bandRand = 0.2, bandB = 0.75, ringB = 0.9 } = kessel;
  const { schatten = { rand: 0.6, dy: 2.6, h: 2.2, deckung: 0.55 }, fugen = { rand: 0.8, tief: 0.3 } } = kessel;
  const { ringe = [von + 0.4, bis - 0.5] } = kessel;
  const [oben, unten] = [my - r, my + r];
  const mantel = stufenVon(f, kessel.ton ?? "kessel");
  // y is passed separately because dy counts down from the top for the light strip but up from the
  // bottom for the shade. With unten = 20 the default shade runs from 17.4 to 19.6.
  const streifen = ({ rand, h, deckung }: Streifen, y: number, farbe: string) =>
    feld(von + rand, bis - rand, y, y + h, flaeche(farbe, deckung));
  const traeger = unterbau?.ton ? farbeVon(f, unterbau.ton) : dunkler(f.lokDunkel, 0.35);
  const band = { breite: bandB, ton: farbeVon(f, kessel.bandTon ?? "messing") };
  const holz = farbeVon(f, kessel.holz ?? "holz");
  // The support begins 1 above the boiler's lower edge so that the body, drawn next, hides its
  // start. It ends at umlauf + h - 1, which is 0.3 below the running board by default. The rings
  // come after the bands and so lie over them where they meet.
  return gruppe(
    "kessel",
    feld(von, bis, unten - 1, umlauf + (unterbau?.h ?? 1.3) - 1, flaeche(traeger)),
    feld(von, bis, oben, unten, voll(mantel.grund, w), kessel.rund ?? 0.8),
    licht && streifen(licht, oben + licht.dy, mantel.licht),
    streifen(schatten, unten - schatten.dy, mantel.schatten),
    zeichneHolzfugen(von + fugen.rand, bis - fugen.rand, my, r - fugen.tief, { holz }, { zahl: dauben }),
    kessel.baender.map((x) => zeichneKesselband(x, oben + bandRand, unten - bandRand, f, w, band)),
    ringe.map((x) => zeichneKesselband(x, oben - 0.2, unten + 0.2, f, w, { breite: ringB, ton: messingFarbeLok(f) })),
  );
}

/**
 * The only construction here that ignores the running board: its support ends 0.3 below the
 * entry's own unterbau, an absolute height.
 */
function zeichneLangkessel(kessel: Langkessel, f: Lokfarben, w: number): string {
  const { von, bis, my, r, dauben = 7, bandB = 0.5 } = kessel;
  const [oben, unten] = [my - r, my + r];
  const band = { breite: bandB, ton: farbeVon(f, kessel.bandTon ?? "rad") };
  // Das gelbe Licht der Tagesfarben gehört zum Werkslack; auf einem gekauften stünde es als fremder Streifen.
  const licht = f.farbmodell?.farbe ? schattiere(f.lok).licht : f.lokHell;
  // The group is called langkessel, so the class kessel goes on the body itself. The two dark end
  // rings are painted last and project 0.2 above and below, which covers the square ends of the
  // strips beneath.
  return gruppe(
    "langkessel",
    feld(von, bis, unten - 1, kessel.unterbau + 0.3, flaeche(f.lokDunkel)),
    feld(von, bis, oben, unten, mitKlasse("kessel", voll(f.lok, w)), 0.7),
    feld(von + 0.6, bis - 0.6, oben + 0.8, oben + 2.3, flaeche(licht, 0.9), 0.6),
    feld(von + 0.6, bis - 0.6, unten - 2.4, unten - 0.5, flaeche(f.lokDunkel, 0.45), 0.6),
    zeichneHolzfugen(von + 0.6, bis - 0.6, my, r - 0.3, { holz: farbeVon(f, kessel.holz) }, { zahl: dauben }),
    kessel.baender.map((x) => zeichneKesselband(x, oben + 0.15, unten - 0.15, f, w, band)),
    feld(von - 0.3, von + 0.7, oben - 0.2, unten + 0.2, fein(f.lokDunkel, w), 0.4),
    feld(bis - 0.8, bis + 0.1, oben - 0.2, unten + 0.2, fein(f.lokDunkel, w), 0.3),
  );
}

/**
 * An entry without form is drawn as the round boiler.
 */
export const zeichneKessel = bauteil("kessel", (kessel, f, w, { umlauf }) => {
  switch (kessel.form) {
    case "holz":
      return zeichneHolzkessel(kessel, f, w, umlauf);
    case "lang":
      return zeichneLangkessel(kessel, f, w);
    case "block":
      return zeichneBlockkessel(kessel, f, w, umlauf);
    case "naht":
      return zeichneNahtkessel(kessel, f, w, umlauf);
    default:
      return zeichneRundkessel(kessel, f, w, umlauf);
  }
});
