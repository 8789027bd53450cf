/*
 * Draws the motor bogies of a locomotive in two layers, so that the wheels can be painted between
 * them. A caller asks for one layer at a time: the drive with motor and gear case, or the frame
 * with cradle, axle boxes and brakes. Both start from the same Gestell, which joins the shared
 * measures, one bogie's position, the wheel radius and the colours. Heights are negative above y =
 * 0 and axle centres lie at -r. Parts that differ between the two ends are mirrored by multiplying
 * their offsets by zumEnde.
 */
import { zeichneBremsklotz } from "../../fahrzeug/bremse.ts";
import { schattiere } from "../../fahrzeug/farben.ts";
import { zeichneAchslager } from "../../fahrzeug/federung.ts";
import {
  BEIDSEITS,
  drehkoerper,
  feld,
  gruppe,
  mittig,
  pfad,
  reihe,
  senkrecht,
  svg,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, strich } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Hoehen } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { type Kastenfarben, kastenFarben, rahmennieten } from "./kastenfarben.ts";

export interface Motordrehgestelle extends Hoehen {
  /** `zumEnde` zeigt zur äußeren, angetriebenen Achse. */
  gestelle: readonly { x: number; zumEnde: -1 | 1 }[];
  achsstand: number;
  /** Unterkante des Kastens */
  zapfen: number;
}

/**
 * zumEnde is used as a plain factor, so it must stay -1 or 1; another value would stretch the
 * offsets as well.
 */
interface Gestell extends Motordrehgestelle {
  x: number;
  zumEnde: number;
  r: number;
  k: Kastenfarben;
}

function zeichneAntrieb({ x, zumEnde, achsstand, unten, r, k }: Gestell, w: number): string {
  const achse = x + (zumEnde * achsstand) / 2;
  // The motor fills the space between the bogie centre and the driven axle. With x = 0, achsstand
  // = 20 and zumEnde = -1 the ends are -3 and -6.8.
  const enden = [x + 3 * zumEnde, achse - 3.2 * zumEnde];
  // Mirroring swaps which end is on the left. Sorting keeps von < bis, which the insets of the
  // lines below count on.
  const [von, bis] = [Math.min(...enden), Math.max(...enden)];
  const flansch = achse - 0.5 * zumEnde;
  return reihe(
    gruppe(
      "fahrmotor",
      feld(von, bis, unten - 0.2, unten + 4.4, fein(k.rahmenT.schatten, w), 1.4),
      waagrecht(von + 1.2, bis - 1.2, unten + 1, k.fein(k.rahmenT.licht)),
      [0.25, 0.5, 0.75].map((anteil) =>
        senkrecht(von + anteil * (bis - von), unten + 1.6, unten + 3.2, k.fein(k.rahmenT.licht, 0.1)),
      ),
    ),
    gruppe(
      "zahnradkasten",
      pfad(svg`M${flansch} ${-r - 4.2}a4.2 4.2 0 0 ${zumEnde < 0 ? 1 : 0} 0 8.4Z`, fein(k.rahmenT.grund, w)),
      waagrecht(flansch, achse - 4.6 * zumEnde, -r, k.fein(k.rahmenT.licht)),
    ),
  );
}

function zeichneWange({ x, achsstand, oben, unten, k }: Gestell, f: Lokfarben, w: number): string {
  const halb = achsstand / 2;
  const guss = fein(k.rahmenT.schatten, w);
  const nieten = rahmennieten(f, 1.1, 0.24);
  const kopf = [halb + 7.4, unten - 0.8, halb + 6.6, unten - 0.8];
  // The guides flank an axle at 2 to each side and reach down to the fixed height -3, whatever the
  // wheel radius; the cross bar ties them together just above that.
  const fuehrung = (achse: number) => [
    BEIDSEITS.map((s) => [
      umAchse(achse + 2 * s, 0.35, unten - 0.2, -3, guss),
      rahmennieten(f, 0.9, 0.12).spalte(achse + 2 * s, unten + 0.6, -3.6),
    ]),
    mittig(achse, -3.4, 4.7, 0.6, guss),
  ];
  return gruppe(
    "drehgestellrahmen",
    drehkoerper(
      x,
      fein(k.rahmenT.grund, w),
      [halb + 7.6, oben],
      [halb + 7.6, unten - 1.2],
      kopf,
      [halb + 4.4, unten - 0.8],
      [halb + 3.6, unten],
    ),
    waagrecht(x - halb - 7.2, x + halb + 7.2, oben + 0.45, k.fein(k.rahmenT.licht, 0.16)),
    nieten.zeile(x - halb - 7, x + halb + 7, oben + 1),
    nieten.zeile(x - halb - 3.9, x + halb + 3.9, unten - 0.6),
    [x - halb, x + halb].map(fuehrung),
  );
}

function zeichneWiege({ x, oben, unten, zapfen, k }: Gestell, f: Lokfarben, w: number): string {
  const guss = fein(k.rahmenT.schatten, w);
  // A coil is a zigzag of two turns, 1.1 high each, and hangs 2.75 below oben in total.
  const wendel = (mitte: number) =>
    pfad(
      svg`M${mitte - 0.7} ${oben}v0.55${"l1.4 0.55l-1.4 0.55".repeat(2)}`,
      k.fein(schattiere(f.metall).schatten, 0.22),
    );
  return gruppe(
    "wiege",
    mittig(x, unten - 0.4, 5.2, 1.4, guss),
    [x - 1.6, x + 1.6].map(wendel),
    umAchse(x, 0.8, zapfen, oben, guss),
  );
}

function zeichneBremszylinder({ x, zumEnde, unten, r, k }: Gestell, f: Lokfarben, w: number): string {
  // Sits on the side away from the driven axle, where no motor is in the way. The lever lies 3
  // back towards the centre, at x - 3.6 * zumEnde.
  const mitte = x - 6.6 * zumEnde;
  const hebel = mitte + 3 * zumEnde;
  return gruppe(
    "bremszylinder",
    mittig(mitte, unten, 3.4, 2.4, fein(k.rahmenT.grund, w), 0.5),
    waagrecht(mitte - 1.2, mitte + 1.2, unten + 0.5, k.fein(k.rahmenT.licht, 0.12)),
    mittig(mitte - 1.7 * zumEnde, unten - 0.1, 0.5, 2.6, fein(k.rahmenT.schatten, w)),
    waagrecht(mitte + 1.7 * zumEnde, hebel, unten + 1.2, strich(schattiere(f.metall).schatten, 0.3)),
    senkrecht(hebel, unten + 0.2, 1.6 - r, strich(k.rahmenT.schatten, 0.45)),
  );
}

function zeichneGestellrahmen(gestell: Gestell, f: Lokfarben, w: number): string {
  const { x, achsstand, r } = gestell;
  // vorn is the axle with the smaller x, regardless of zumEnde. The brake blocks rely on this:
  // with seite 1 and -1 they face each other between the wheels.
  const [vorn, hinten] = [x - achsstand / 2, x + achsstand / 2];
  const rahmenY = gestell.oben + 0.6;
  return reihe(
    zeichneWange(gestell, f, w),
    zeichneWiege(gestell, f, w),
    [vorn, hinten].map((achse) => zeichneAchslager(achse, -r, f, w, { breite: 3, hoehe: 3.4 })),
    zeichneBremsklotz(vorn, r, f, w, { seite: 1, rahmenY, zuKlotz: { radX: hinten, seite: -1 } }),
    zeichneBremsklotz(hinten, r, f, w, { seite: -1, rahmenY }),
    zeichneBremszylinder(gestell, f, w),
  );
}

/** Der Antrieb gehört hinter die Räder, der Rahmen davor. */
export const zeichneMotordrehgestelle = bauteil("drehgestelle", (alle, f, w, m, schicht: "antrieb" | "rahmen") => {
  // The first wheel's radius serves all bogies, so m.raeder must not be empty and the bogie wheels
  // should share that size.
  const gestelle = alle.gestelle.map(
    (eines): Gestell => ({ ...alle, ...eines, r: m.raeder[0].r, k: kastenFarben(m, f) }),
  );
  return reihe(
    gestelle.map((gestell) =>
      schicht === "antrieb" ? zeichneAntrieb(gestell, w) : zeichneGestellrahmen(gestell, f, w),
    ),
  );
});
