// Der Wagenkasten des Dampftriebwagens: vorn der Maschinenraum, dann die Abteile, hinten der Einstieg.
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { type Abteilfenster, zeichneAbteilfenster, zeichneVorhang } from "../../fahrzeug/abteil.ts";
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { zeichneGriff } from "../../fahrzeug/aufstieg.ts";
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { zeichneFahrgaeste } from "../../fahrzeug/fahrgaeste.ts";
import { dunkler, heller, messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  gelocht,
  gruppe,
  haubenweg,
  kreis,
  linie,
  type Paar,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  umAchse,
  verteile,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, gerandet, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import { type Kastenfarben, kastenFarben } from "../elektro/kastenfarben.ts";
import { lichtmarke, zeichneSpiegelung } from "../elektro/scheiben.ts";
import type { Feld, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

/**
 * Everything is in the coordinates of the vehicle with y negative upward, so `first` is the
 * smallest height and `unten` the largest.
 */
export interface Abteilkasten extends Strecke {
  unten: number;
  traufe: number;
  first: number;
  /** Länge der vorderen Dachrundung */
  rund: number;
  gurt: number;
  /**
   * The engine room's opening, with the door and handles on the wall beneath it. It is cut into
   * the wall like a window but gets no glass or window frame.
   */
  maschine: Feld & { tuer: Paar; griffe: readonly number[] };
  trennwand: number;
  fenster: readonly Paar[];
  fensterY: Paar;
  eingang: Strecke & { oben: number; fenster: Feld };
  /** Deckleisten über und unter dem Gurt; die unteren teilen die Felder der Anschriften. */
  deckX: readonly number[];
  /**
   * Must be in ascending order, since each lettering panel spans two neighbouring values.
   */
  unterX: readonly number[];
  /**
   * `feld` is an index into unterX, and `b` is the widest the text may be, not its fixed width.
   */
  anschriften: readonly { feld: number; y: number; h: number; b: number; text: string }[];
  sitzY: number;
  saat: number;
}

/**
 * Height of the roof line at x. It starts at traufe + 1.8 at the front wall and rises along a
 * quarter sine to `first` at von + rund, staying there because the share is limited. With traufe
 * -30, first -33 and rund 10 that means -28.2 at the front, about -31.6 halfway and -33 from 10
 * on. Both end points match the outline in zeichneWand, so change them together.
 */
export function abteildachY({ von, rund, traufe, first }: Abteilkasten, x: number): number {
  const anteil = begrenze((x - von) / rund);
  return traufe + 1.8 + (first - traufe - 1.8) * Math.sin((anteil * Math.PI) / 2);
}

const abteilfenster = ({ fenster, fensterY: [oben, unten] }: Abteilkasten) =>
  fenster.map(([von, bis]): Feld => ({ von, bis, oben, unten }));

/**
 * The sky colour may be missing, in which case a grey blue stands in.
 */
const glasfarbe = (f: Lokfarben) => heller(f.himmel ?? "#9fb4c4", 0.3);

/**
 * Outline of a window, grown by `mehr` or shrunk when it is negative. The lower edge only ever
 * moves outward, so at -0.35 the sides and top move in while the sill stays. The corner never goes
 * below 0.2: a corner of 0.5 at -0.35 would be 0.15 and becomes 0.2.
 */
const oeffnung = ({ von, bis, oben, unten }: Feld, rund: number, mehr = 0) =>
  haubenweg(von - mehr, bis + mehr, oben - mehr, unten + Math.max(0, mehr), Math.max(0.2, rund + mehr));

/**
 * The boiler begins 1.2 below the opening's top yet has the opening's full height, so its foot
 * hangs 1.2 below the edge. That is hidden because zeichneWand paints the wall over it later; the
 * order in zeichneAbteilkasten must keep this.
 */
function zeichneDampferzeuger({ von, bis, oben, unten }: Feld, f: Lokfarben, w: number): string {
  const eisen = (anteil: number) => dunkler(f.metall, anteil);
  const hoehe = unten - oben;
  return gruppe(
    "dampferzeuger",
    rechteck(von + 1.2, oben + 1.2, 4.6, hoehe, flaeche(eisen(0.45)), 0.6),
    senkrecht(von + 2, oben + 1.6, unten, stumpf(eisen(0.2), 0.35)),
    [0.3, 0.6].map((anteil) => waagrecht(von + 1.2, von + 5.8, oben + 1.2 + anteil * hoehe, stumpf(eisen(0.6), 0.3))),
    rohrleger(f, w, eisen(0.4))(0.4, [von + 5.8, oben + 2.4], [von + 9, oben + 2.4], [von + 9, unten]),
    kreis(von + 11.5, oben + 3, 0.9, gerandet(dunkler("#e8e2d0", 0.35), schattiere(messingFarbe(f)).schatten, 0.25)),
    linie(von + 11.5, oben + 3, von + 11.9, oben + 2.4, stumpf("#1e1c1b", 0.12)),
    rechteck(bis - 4, unten - 3.4, 2.6, 3.4, flaeche(dunkler(f.rahmen, 0.2))),
  );
}

function zeichneInnenraum(kasten: Abteilkasten, f: Lokfarben, w: number, k: Kastenfarben): string {
  // Curtains take this colour directly and the woodwork a darker step of it, so both follow the
  // livery's window frames.
  const stoff = farbeVon(f, "fensterrahmen");
  const holz = schattiere(dunkler(stoff, 0.18));
  const glas = glasfarbe(f);
  const gegenwand = ({ von, bis, oben, unten }: Feld, wahl: Abteilfenster) =>
    zeichneAbteilfenster(von, bis, oben, unten, wahl);
  const fenster = abteilfenster(kasten);
  // What can be seen through the openings: the far wall of each room, with the boiler before it in
  // the engine room and a pair of curtains at each compartment window. Only the compartments and
  // the entrance are given glass in the far wall.
  return gruppe(
    "innenraum",
    gegenwand(kasten.maschine, { rand: 1, bruestung: 1.3, wand: k.innen.grund, rahmen: dunkler(k.innen.grund, 0.3) }),
    zeichneDampferzeuger(kasten.maschine, f, w),
    fenster.map((eines) =>
      gegenwand(eines, { rand: 0.9, bruestung: 1.4, wand: holz.grund, rahmen: holz.schatten, glas }),
    ),
    fenster.map(({ von, bis, unten }) => [
      zeichneVorhang(von + 0.45, 1, unten, unten - 3.4, stoff),
      zeichneVorhang(bis - 0.45, -1, unten, unten - 3.4, stoff),
    ]),
    gegenwand(kasten.eingang.fenster, {
      rand: 0.6,
      bruestung: 0.9,
      wand: holz.schatten,
      rahmen: dunkler(holz.schatten, 0.3),
      glas,
    }),
  );
}

function zeichneWand(kasten: Abteilkasten, f: Lokfarben, w: number, k: Kastenfarben): string {
  const { von, bis, unten, traufe, first, rund, maschine } = kasten;
  const holz = stufenVon(f, "fensterrahmen");
  // The entrance window joins the list with a tighter corner, so glass, hole and frame are made
  // for it in the same way as for the compartments.
  const fenster = [
    ...abteilfenster(kasten).map((fach) => ({ fach, ecke: 0.9 })),
    { fach: kasten.eingang.fenster, ecke: 0.5 },
  ];
  // The front roof curve runs from traufe + 1.8 to `first`, the same two points abteildachY uses.
  const umriss = svg`M${von} ${unten}V${traufe + 1.8}Q${von} ${first} ${von + rund} ${first}H${bis - 0.6}q0.6 0 0.6 0.6V${unten}Z`;
  // Light and reflections go down before the wall, which then trims them to the window shapes. The
  // wall is a single path of outline plus openings, so the interior stays visible through the
  // holes. Frames come afterwards because their strokes straddle the cut edges.
  return reihe(
    fenster.map(({ fach }) => lichtmarke(fach, 0.7)),
    fenster.map(({ fach }) => [
      feld(fach.von, fach.bis, fach.oben, fach.unten, flaeche(glasfarbe(f), 0.1)),
      zeichneSpiegelung(fach, 0.4, [0.5, 0.78, 0.36, 0.1], 0.12),
    ]),
    gelocht(
      reihe(
        umriss,
        oeffnung(maschine, 1.4),
        fenster.map(({ fach, ecke }) => oeffnung(fach, ecke)),
      ),
      voll(k.t.grund, w),
    ),
    fenster.map(({ fach, ecke }) =>
      gruppe(
        "fensterrahmen",
        pfad(oeffnung(fach, ecke), stumpf(holz.grund, 0.7)),
        pfad(oeffnung(fach, ecke, -0.35), k.fein(holz.schatten, 0.12)),
        pfad(oeffnung(fach, ecke, 0.6), k.fein(k.t.licht, 0.16)),
        waagrecht(fach.von - 0.6, fach.bis + 0.6, fach.unten + 0.6, k.fein(k.t.schatten, 0.2)),
      ),
    ),
    pfad(oeffnung(maschine, 1.4, 0.6), k.fein(k.t.licht, 0.18)),
    waagrecht(maschine.von + 0.6, maschine.bis - 0.6, maschine.unten - 0.3, stumpf(holz.grund, 0.5)),
  );
}

function zeichneLeisten(
  { von, bis, unten, traufe, rund, gurt, deckX, unterX }: Abteilkasten,
  w: number,
  k: Kastenfarben,
) {
  // The strips stop 0.4 from the belt's centre line. The belt takes 0.35 on either side, so upper
  // and lower strips end just clear of it and can stand at different x values.
  const deckleiste = (x: number, y1: number, y2: number) =>
    umAchse(x, 0.3, y1, y2, fein(k.t.grund, w)) + senkrecht(x - 0.12, y1 + 0.1, y2 - 0.1, k.fein(k.t.licht, 0.1));
  return reihe(
    gruppe(
      "leisten",
      feld(von + 0.2, bis - 0.2, gurt - 0.35, gurt + 0.35, fein(k.t.grund, w)),
      waagrecht(von + 0.3, bis - 0.3, gurt - 0.25, k.fein(k.t.licht)),
      feld(von + 0.2, bis - 0.2, unten - 0.9, unten - 0.1, fein(k.dunkel.grund, w)),
      waagrecht(von + 0.3, bis - 0.3, unten - 0.8, k.fein(k.t.licht, 0.12)),
      waagrecht(von + rund, bis - 0.3, traufe + 0.9, k.fein(k.t.schatten, 0.16)),
    ),
    deckX.map((x) => deckleiste(x, traufe + 1.2, gurt - 0.4)),
    unterX.map((x) => deckleiste(x, gurt + 0.4, unten - 1)),
  );
}

function zeichneRosette(x: number, y: number, w: number, k: Kastenfarben): string {
  const lamelle = (dy: number) => {
    // Half the length of a slat, taken from a circle of radius about 0.77 inside the 0.95 disc, so
    // slats shorten toward top and bottom. At dy = 0.45 it is about 0.58. A dy beyond 0.77 would
    // give a negative root and NaN in the path.
    const halb = Math.sqrt(0.6 - dy ** 2) - 0.05;
    return waagrecht(x - halb, x + halb, y + dy, stumpf(k.t.schatten, 0.14));
  };
  return gruppe("lueftungsrosette", kreis(x, y, 0.95, fein(k.t.licht, w)), verteile(-0.45, 0.45, 4).map(lamelle));
}

function zeichneTueren(
  { maschine, eingang, gurt, unten }: Abteilkasten,
  f: Lokfarben,
  w: number,
  k: Kastenfarben,
): string {
  const band = (x: number, y: number) => rechteck(x, y - 0.25, 1.5, 0.5, flaeche(schattiere(f.metall).schatten));
  const [tuerVon, tuerBis] = maschine.tuer;
  const { von, bis, oben } = eingang;
  // Doors are only lines and fittings on the finished wall, not openings. The engine room door has
  // its hinge bands on the left and the lock on the right; the entrance door is the other way
  // round, with bands near `bis` and the handle near `von`.
  return reihe(
    gruppe(
      "maschinentuer",
      feld(tuerVon, tuerBis, gurt + 0.4, unten - 1, k.fein(k.t.schatten, 0.2)),
      feld(tuerVon + 0.5, tuerBis - 0.5, gurt + 0.9, unten - 1.5, k.fein(k.t.licht, 0.12)),
      [gurt + 1.4, unten - 2.2].map((y) => band(tuerVon - 0.1, y)),
      rechteck(tuerBis - 2.2, gurt + 2, 0.9, 0.9, fein(k.rahmenT.grund, w), 0.15),
    ),
    maschine.griffe.map((x) => zeichneGriff(x, gurt - 0.6, unten - 0.4, f)),
    gruppe(
      "einstiegstuer",
      pfad(haubenweg(von, bis, oben, unten - 0.9, 0.8), k.fein(k.t.schatten, 0.28)),
      feld(von + 0.8, bis - 0.8, eingang.fenster.unten + 1.6, unten - 1.8, k.fein(k.t.licht, 0.12)),
      [oben + 2, (oben + unten) / 2, unten - 2.6].map((y) => band(bis - 1.6, y)),
      rechteck(von + 0.9, gurt + 0.6, 0.35, 1.4, fein(messingFarbe(f), w), 0.15),
    ),
    [von - 0.7, bis + 0.9].map((x) => zeichneGriff(x, gurt - 0.2, unten - 0.4, f)),
  );
}

/**
 * Colours are worked out once here and shared by all parts, which depend on being painted in the
 * order below.
 */
export const zeichneAbteilkasten = bauteil("abteilkasten", (kasten, f, w, m) => {
  const k = kastenFarben(m, f);
  const anschriften = kasten.anschriften.map(({ feld: nummer, y, h, b, text }) => {
    // Takes the two strips that border the panel. With unterX 10, 20, 32 and feld 1 the text is
    // centred on 26 and at most 10.8 wide, keeping 0.6 free on each side. `feld` may be at most
    // unterX.length - 2; beyond that `bis` is undefined and the position becomes NaN.
    const [von, bis] = kasten.unterX.slice(nummer);
    return zeichneSchildschrift((von + bis) / 2, y, h, Math.min(b, bis - von - 1.2), text, f.linie);
  });
  // Passengers sit between the interior and the wall, so the wall cuts them off at the window
  // edges. Strips, rosette, doors and lettering lie on the wall and must follow it.
  return reihe(
    zeichneInnenraum(kasten, f, w, k),
    zeichneFahrgaeste(kasten.fenster, kasten.sitzY, f.daempfen, kasten.saat),
    zeichneWand(kasten, f, w, k),
    zeichneLeisten(kasten, w, k),
    zeichneRosette(kasten.trennwand, kasten.traufe + 3, w, k),
    zeichneTueren(kasten, f, w, k),
    gruppe("anschrift", anschriften),
  );
});
