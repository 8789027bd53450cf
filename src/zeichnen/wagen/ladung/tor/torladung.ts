// Wie jede Ware im offenen Tor eines gedeckten Wagens gestapelt ist.
import { holeDaempfung } from "../../../fahrzeug/farben.ts";
import { type Bildteil, feld, kreis, reihe, wiederhole, ZEICHEN_EINHEITEN_JE_METER } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { strich } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { mitUmriss } from "../../striche.ts";
import { eintragIn } from "../../wagenart.ts";
import { geladene } from "../anteil.ts";
import {
  zeichneBallen,
  zeichneEisblock,
  zeichneFaesschen,
  zeichneGlasballon,
  zeichneKaeselaib,
  zeichneKarbidtrommel,
  zeichneLederbund,
  zeichnePapierrolle,
  zeichneSack,
} from "./gebinde.ts";
import {
  BALLEN_GUETER,
  type Ballengut,
  KISTEN_GUETER,
  type Kistenware,
  SACK_GUETER,
  type Sackgut,
} from "./torgueter.ts";
import { legeImVerband, type Stueckzeichner } from "./verband.ts";
import { zeichneWarenkiste } from "./warenkiste.ts";
import { zeichneWild } from "./wild.ts";

const TAPETEN_WEISS = "#ebe5d6";
const TAPETENMUSTER = ["#b0412e", "#3d6a8c", "#5f8a3a", "#c9a227"];

/**
 * y grows downwards, so oben is smaller than unten, and goods are stacked from unten towards oben.
 */
interface Tor {
  von: number;
  bis: number;
  oben: number;
  unten: number;
  /** wie hoch die Ladung von dem steht, was hineinpasst */
  anteil: number;
}

type Stapler = (tor: Tor, f: Tagesfarben) => Bildteil;

/**
 * hoeheM is in metres, laenge and lage are in drawing units.
 */
function staple(tor: Tor, hoeheM: number, laenge: number, lage: number, stueck: Stueckzeichner) {
  const { von, bis, oben, unten, anteil } = tor;
  // The stack never rises above the gate. From this height the call below takes whole layers only:
  // 8.3 with layers of 2.75 gives 3, and the upper limit passed on is unten - 8.25. The 0.01 keeps
  // rounding errors from losing a layer that fits exactly. anteil then reduces the number of
  // layers, not their height.
  const hoehe = Math.min(unten - oben, hoeheM * ZEICHEN_EINHEITEN_JE_METER);
  return legeImVerband(
    von,
    bis,
    unten,
    unten - lage * geladene(Math.floor((hoehe + 0.01) / lage), anteil),
    laenge,
    lage,
    stueck,
  );
}

/** Rollen von der Stirn, jede Lage in den Lücken der unteren; y ist die Unterkante. */
const dichtGepackt = ({ von, bis, unten, anteil }: Tor, r: number, lagen: number) =>
  wiederhole(geladene(lagen, anteil), (lage) =>
    schritte(von + r + (lage % 2) * r, bis - r + 0.01, 2 * r).map((x) => ({ x, y: unten - lage * r * 1.73 })),
  ).flat();

/**
 * The sack is drawn 2.65 high in a layer of 2.75. ganz is passed on so that pieces cut off at the
 * gate lose their tips and mark.
 */
const saecke =
  ({ farbe, marke }: Sackgut): Stapler =>
  (tor, f) =>
    staple(tor, 1.45, 6.4, 2.75, (x, y, b, _h, _lage, ganz) =>
      zeichneSack(x + 0.08, y, b - 0.16, 2.65, farbe, marke, f, ganz),
    );

const ballen =
  (ware: Ballengut): Stapler =>
  (tor, f) =>
    staple(tor, 1.6, 7.2, ware.hoch, (x, y, b, h) => zeichneBallen(x + 0.1, y, b - 0.2, h - 0.1, ware, f));

const kisten =
  (ware: Kistenware): Stapler =>
  (tor, f) => {
    // The spare 0.2 belongs to the pitch, and the crate is drawn 0.25 lower than it, which leaves
    // the gap between layers.
    const lage = (ware.h ?? (ware.inhalt === "etikett" ? 3 : 3.6)) + 0.2;
    return staple(tor, 1.5, ware.b ?? 5, lage, (x, y, b, h) =>
      zeichneWarenkiste(x + 0.1, y, b - 0.2, h - 0.25, ware, f),
    );
  };

/**
 * Positions are centres: at 4.2 wide, the first cask in von + 2.4 stands 0.3 inside the gate. Odd
 * layers shift by 2.2, nearly half the pitch of 4.6, and so rest over the gaps.
 */
const faesschen =
  (reifen: string): Stapler =>
  ({ von, bis, unten, anteil }, f) =>
    wiederhole(geladene(3, anteil), (lage) =>
      schritte(von + 2.4 + (lage % 2) * 2.2, bis - 2, 4.6).map((x) =>
        zeichneFaesschen(x, unten - 3.6 * lage, 4.2, 3.5, reifen, f),
      ),
    );

/**
 * All three boards are drawn, even for a part load; only the cheeses are left out, from the top
 * compartment down.
 */
const kaeseregal: Stapler = ({ von, bis, unten, anteil }, f) =>
  wiederhole(3, (fach) => {
    const brett = unten - 5.4 * fach;
    // Drops loaves cut to 4 or less. The shifted second layer begins with half a loaf of 3.8,
    // which therefore never shows.
    const laib: Stueckzeichner = (x, y, b) => (b > 4 ? zeichneKaeselaib(x + 0.15, y, b - 0.3, 2.1, f) : "");
    // The 4.4 holds two layers of 2.2 and ends 0.4 below the board, whose upper edge at brett -
    // 5.4 is the floor of the next compartment.
    return [
      fach < geladene(3, anteil) && legeImVerband(von, bis, brett, brett - 4.4, 7.6, 2.2, laib),
      feld(von, bis, brett - 5.4, brett - 4.8, mitUmriss(holeDaempfung(f)("#9a7a50"), 0.15)),
    ];
  });

const tapeten: Stapler = (tor, f) => {
  const daempfe = holeDaempfung(f);
  // i counts on through all layers, so the colours continue from one row to the next, and a part
  // load keeps the colours of its lower rows.
  return dichtGepackt(tor, 1.2, 5).map(({ x, y }, i) => [
    kreis(x, y - 1.2, 1.2, mitUmriss(daempfe(TAPETEN_WEISS), 0.15)),
    kreis(x, y - 1.2, 0.84, strich(daempfe(TAPETENMUSTER[i % TAPETENMUSTER.length]), 0.35)),
  ]);
};

/**
 * Goods whose stacking does not fit the three tables. This is looked up last.
 */
const EIGENE_STAPLER: Readonly<Record<string, Stapler>> = {
  Käse: kaeseregal,
  Anilin: faesschen("#5b3f8c"),
  Farben: faesschen("#2f6fa8"),
  Tapeten: tapeten,
  Papier: (tor, f) => dichtGepackt(tor, 2.2, 3).map(({ x, y }) => zeichnePapierrolle(x, y, 2.2, f)),
  Leder: (tor, f) => staple(tor, 1.2, 7, 3.4, (x, y, b) => zeichneLederbund(x + 0.1, y, b - 0.2, 3.25, f)),
  Eis: (tor, f) => staple(tor, 1.3, 6, 3, (x, y, b, h) => zeichneEisblock(x, y, b, h, f)),
  Wild: ({ von, bis, oben, anteil }, f) => zeichneWild(von, bis, oben, f, anteil),
  // A single row, so anteil reduces the number of pieces, at most three, from the left.
  Glas: ({ von, bis, unten, anteil }, f) =>
    schritte(von + 2.4, bis - 2, 4.6)
      .slice(0, geladene(3, anteil))
      .map((x) => zeichneGlasballon(x, unten, f)),
  // The lower tier comes first, so a part load drops the upper one. The steps 3.6 and 5.6 leave
  // gaps of 0.3 and 0.2 around a drum of 3.3 by 5.4.
  Karbid: ({ von, bis, unten, anteil }, f) =>
    [unten, unten - 5.6]
      .slice(0, geladene(2, anteil))
      .map((y) => schritte(von + 0.3, bis - 3.4, 3.6).map((x) => zeichneKarbidtrommel(x, y, f))),
};

/**
 * Object.hasOwn keeps inherited names such as "toString" from counting as goods. Both
 * zeigtTorladung and zeichneTorladung ask here, so they agree on which goods can be shown.
 */
function staplerFuer(gut: string): Stapler | undefined {
  if (Object.hasOwn(SACK_GUETER, gut)) return saecke(SACK_GUETER[gut]);
  if (Object.hasOwn(BALLEN_GUETER, gut)) return ballen(BALLEN_GUETER[gut]);
  if (Object.hasOwn(KISTEN_GUETER, gut)) return kisten(KISTEN_GUETER[gut]);
  return eintragIn(EIGENE_STAPLER, gut);
}

/** Bei jeder anderen Ware bleibt das Tor zu. */
export const zeigtTorladung = (gut: string) => staplerFuer(gut) !== undefined;

export function zeichneTorladung(
  gut: string,
  von: number,
  bis: number,
  oben: number,
  unten: number,
  f: Tagesfarben,
  anteil = 1,
): string {
  return reihe(staplerFuer(gut)?.({ von, bis, oben, unten, anteil }, f));
}
