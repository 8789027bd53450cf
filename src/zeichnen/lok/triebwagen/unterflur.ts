// Maschine und Vorräte unter dem Boden des Dampftriebwagens. `oben` und `traeger` sind die Unterkante des Rahmens.
import { rohrleger, zeichneLeitung } from "../../fahrzeug/armaturen.ts";
import { heller, mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  ellipse,
  feld,
  feldweg,
  gruppe,
  kreis,
  linie,
  mittig,
  type Paar,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { kastenFarben, rahmennieten } from "../elektro/kastenfarben.ts";
import type { Feld } from "../lokzeichnung.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { steuerungsStufen } from "../triebwerk/hebelsteuerung.ts";
import { bewegteStange, zeichneStange, zeichneStangenkoerper } from "../triebwerk/stangen.ts";
import { bauteil } from "../zeichner.ts";

export interface Unterflurteile {
  /**
   * `oben` is where the bracket meets the frame, `bis` the point where the line from the roller
   * ends.
   */
  kettenrolle?: Punkt & { oben: number; bis: Paar };
  /**
   * Of `richtung` only the sign counts, and zero is treated like a negative value.
   */
  flachraeumer?: { stellen: readonly (readonly [x: number, richtung: number])[]; oben: number };
  gleitbahntraeger?: Feld;
  /** `abstand` vor der Stopfbuchse */
  gleitbahnbock?: { abstand: number; oben: number };
  /**
   * `kopf` is the height of the middle of the pump head. `saug` lists the further points of the
   * pipe, whose start the drawer sets itself.
   */
  speisepumpe?: { x: number; oben: number; kopf: number; saug: readonly Paar[] };
  zylinderblock?: Feld & { traeger: number };
  wasserkasten?: Feld & {
    /**
     * The lower edge of the frame, from which the hangers reach down to the box.
     */
    traeger: number;
    schlitze: readonly number[];
    naht: number;
    klappe: number;
    leitung: readonly Paar[];
  };
  /**
   * `schieber` is the point where the valve rod ends.
   */
  hebelsteuerung?: { oben: number; schieber: Paar };
}

/**
 * Used for both the feed pump and the cylinder block, so a change here recolours the two together.
 */
const gussStufen = (f: Lokfarben) => schattiere(mischeFarbe(f.metall, f.rahmen, 0.55));

/**
 * The bracket begins 0.1 above `oben` so that it overlaps the frame and no gap shows; the other
 * hangers here do the same. The discs go from large to small, because a later one covers what lies
 * below it.
 */
export const zeichneKettenrolle = bauteil("kettenrolle", ({ x, y, oben, bis }, f, w, m) => {
  const k = kastenFarben(m, f);
  const { licht, grund, schatten } = k.rahmenT;
  return gruppe(
    "kettenrolle",
    umAchse(x, 0.4, oben - 0.1, y + 0.1, fein(grund, w)),
    kreis(x, y, 1.25, fein(licht, w)),
    kreis(x, y, 0.75, k.fein(schatten, 0.16)),
    kreis(x, y, 0.3, flaeche(schatten)),
    linie(x + 1.2, y + 0.15, ...bis, stumpf(schatten, 0.2)),
  );
});

/**
 * The foot is 1.1 wide and pushed to the side that `richtung` names: for a positive value it spans
 * x - 0.4 to x + 0.7, otherwise x - 0.7 to x + 0.4. It ends at the fixed height -0.9, whatever
 * `oben` is.
 */
export const zeichneFlachraeumer = bauteil("flachraeumer", ({ stellen, oben }, f, w) =>
  reihe(
    stellen.map(([x, richtung]) =>
      gruppe(
        "bahnraeumer",
        pfad(svg`M${x - 0.4} ${oben - 0.1}h0.8L${x + (richtung > 0 ? 0.7 : 0.4)} -0.9h-1.1Z`, fein(f.rahmen, w)),
        rahmennieten(f, 1, 0.16).spalte(x, oben + 0.4, oben + 1.6),
      ),
    ),
  ),
);

/**
 * The lower front corner is cut off by 1.2 along and 1.4 up. The two round openings are dark discs
 * painted on the plate, not holes. They stay apart only if the plate is at least 5.1 long, as
 * their centres lie 1.6 from either end and each is 1.9 across.
 */
export const zeichneGleitbahntraeger = bauteil("gleitbahntraeger", ({ von, bis, oben, unten }, f, w, m) => {
  const k = kastenFarben(m, f);
  return gruppe(
    "gleitbahntraeger",
    pfad(svg`M${von} ${oben - 0.1}H${bis}V${unten}H${von + 1.2}l-1.2 -1.4Z`, fein(k.rahmenT.grund, w)),
    [von + 1.6, bis - 1.6].map((x) => kreis(x, oben + 1.9, 0.95, fein(k.rahmenT.schatten, w))),
    waagrecht(von + 0.3, bis - 0.3, oben + 0.3, k.fein(k.rahmenT.licht, 0.12)),
    rahmennieten(f, 0.9, 0.14).zeile(von + 0.5, bis - 0.5, oben + 0.6),
  );
});

export const zeichneGleitbahnbock = bauteil(
  "gleitbahnbock",
  ({ abstand, oben }, f, w, _m, { stopfbuchse }: Gestaengepunkte) => {
    // Placed from the stuffing box, so the block follows when the gear is moved. With the stuffing
    // box at x 50 and `abstand` 4 it spans 46 to 46.9, and it ends 1.1 above the height of the
    // stuffing box.
    const x = stopfbuchse.x - abstand;
    return feld(x, x + 0.9, oben - 0.1, stopfbuchse.y - 1.1, fein(f.rahmen, w));
  },
);

export const zeichneSpeisepumpe = bauteil("speisepumpe", ({ x, oben, kopf, saug }, f, w, m) => {
  const guss = gussStufen(f);
  const licht = kastenFarben(m, f).fein(guss.licht, 0.12);
  // The column ends at kopf - 0.7 while the head reaches up to kopf - 0.95, so the head, drawn
  // later, hides the joint. The pipe starts just inside the edge of the head for the same reason
  // and then runs through the points of `saug`.
  return gruppe(
    "speisepumpe",
    umAchse(x, 0.6, oben - 0.1, kopf - 0.7, fein(guss.grund, w)),
    senkrecht(x - 0.25, oben + 0.2, kopf - 0.9, licht),
    ellipse(x, kopf, 1.3, 0.95, fein(guss.grund, w)),
    linie(x - 0.8, kopf - 0.3, x + 0.6, kopf - 0.5, licht),
    rohrleger(f, w, mischeFarbe(f.metall, f.rahmen, 0.4))(0.3, [x + 1.2, kopf + 0.3], ...saug),
  );
});

export const zeichneZylinderblock = bauteil("zylinderblock", ({ von, bis, oben, unten, traeger }, f, w, m) => {
  const k = kastenFarben(m, f);
  const guss = gussStufen(f);
  // The order hides the seams. The hangers end at oben + 0.3, where the cover plate painted later
  // lies over them. That plate also reaches 0.1 down over the upper edge of the body, which begins
  // at oben + 1.4.
  return gruppe(
    "zylinderblock",
    [von + 1.4, bis - 1.4].map((x) => umAchse(x, 0.6, traeger - 0.1, oben + 0.3, fein(f.rahmen, w))),
    pfad(feldweg(von, bis, oben + 1.4, unten, 1.2), fein(guss.grund, w)),
    waagrecht(von + 0.8, bis - 0.8, oben + 2.2, k.fein(guss.licht, 0.3)),
    waagrecht(von + 0.8, bis - 0.8, unten - 0.6, k.fein(guss.schatten, 0.2)),
    [von + 0.55, bis - 0.55].map((x) => [
      senkrecht(x, oben + 2, unten - 0.8, k.fein(guss.schatten, 0.2)),
      nietung(guss.licht, 0.9, 0.16).spalte(x, oben + 2.4, unten - 1),
    ]),
    feld(von + 1, bis - 1, oben + 0.2, oben + 1.5, fein(guss.grund, w), 0.3),
    waagrecht(von + 1.3, bis - 1.3, oben + 0.5, k.fein(guss.licht)),
    nietung(guss.licht, 0.9, 0.14).zeile(von + 1.6, bis - 1.6, oben + 1.1),
    rechteck(von - 0.6, (oben + unten) / 2 - 0.3, 0.7, 1.8, fein(guss.schatten, w)),
    pfad(svg`M${von + 0.6} ${unten - 0.2}v0.7l-0.8 0.2`, strich(schattiere(f.metall).schatten, 0.24)),
  );
});

export const zeichneWasserkasten = bauteil("wasserkasten", (kasten, f, w, m) => {
  // `naht` is the x of the seam between two sheets; it gets a hanger of its own besides the two at
  // the ends. `klappe` is the centre of the filler flap.
  const { von, bis, oben, unten, naht, klappe } = kasten;
  const k = kastenFarben(m, f);
  const { licht, grund, schatten } = k.dunkel;
  // Lighter than the box itself so that the rivets stand out on the dark sheet.
  const nietton = heller(f.lokDunkel, 0.35);
  const eisen = schattiere(f.metall).schatten;
  // The hangers come after the box because they lap over its upper edge by 0.5. The rivet column
  // beside the seam runs from oben + 1.6 to unten - 1.1 and so keeps clear of the two rows at oben
  // + 1 and unten - 0.6. An empty `schlitze` simply leaves the slots out.
  return gruppe(
    "wasserkasten",
    feld(von, bis, oben, unten, fein(grund, w), 0.4),
    waagrecht(von + 0.4, bis - 0.4, oben + 0.5, k.fein(licht, 0.18)),
    [oben + 1, unten - 0.6].map((y) => nietung(nietton, 0.9, 0.15).zeile(von + 0.6, bis - 0.6, y)),
    kasten.schlitze.map((x) => [
      umAchse(x, 0.3, oben + 1.5, unten - 0.9, flaeche(schatten)),
      senkrecht(x + 0.35, oben + 1.6, unten - 1, k.fein(licht, 0.1)),
    ]),
    [von + 0.8, naht, bis - 0.8].map((x) => umAchse(x, 0.4, kasten.traeger - 0.1, oben + 0.5, fein(f.rahmen, w))),
    senkrecht(naht, oben + 0.8, unten - 0.3, k.fein(schatten, 0.22)),
    nietung(nietton, 0.8, 0.14).spalte(naht + 0.5, oben + 1.6, unten - 1.1),
    gruppe(
      "einfuellklappe",
      mittig(klappe, oben + 1.8, 1.8, 1.6, k.fein(licht), 0.2),
      mittig(klappe, oben + 2.3, 0.5, 0.6, flaeche(eisen)),
    ),
    rechteck(bis - 2.4, unten - 0.1, 0.9, 0.7, fein(eisen, w)),
    zeichneLeitung(kasten.leitung, f, w, { dicke: 0.32 }),
  );
});

export const zeichneHebelsteuerung = bauteil("hebelsteuerung", ({ oben, schieber }, f, w, _m, p: Gestaengepunkte) => {
  // Gear points without `hebelDreh` belong to another kind of gear and give an empty string.
  if (!p.hebelDreh) return "";
  const { x, y } = p.hebelDreh;
  const stahl = steuerungsStufen(f);
  // The bracket lies at the back, with the eccentric rod and the lever over it. Rod parts are
  // given along their own axis, from 0 to the length l. The last two lines instead use drawing
  // coordinates: from the pivot to a point 0.7 behind and 0.5 above it, then on to `schieber`.
  // Both must name that middle point alike, or the linkage breaks apart.
  return gruppe(
    "steuerung",
    gruppe(
      "winkelhebelbock",
      umAchse(x, 0.6, oben - 0.1, y + 0.6, fein(f.rahmen, w)),
      kreis(x, y, 0.55, fein(stahl.grund, w)),
    ),
    bewegteStange("exzenterstange", p, (l) => [
      kreis(0, 0, 1.1, strich(stahl.grund, 0.32)),
      zeichneStangenkoerper(l, 0.42, 0.36, 0, 0.35, stahl, w),
    ]),
    zeichneStange("steuerhebel", p, [0.5, 0.42], [0.42, 0.3], stahl, w),
    linie(x, y, x + 0.7, y - 0.5, strich(stahl.schatten, 0.4)),
    linie(x + 0.7, y - 0.5, ...schieber, strich(stahl.licht, 0.26)),
  );
});
