// Was neben dem Gleis zum Verladen steht: an den Güterhalten, die kein Empfangsgebäude haben, und an den Häfen.
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Projektion, Punkt } from "../gegend/projektion.ts";
import { ueblicheSeite } from "../gleis/bahnhofsplatz.ts";
import { holeNetzgleisform } from "../gleis/netzgleis.ts";
import { ersterAbschnitt } from "../gleis/netzindex.ts";
import type { Kasten, Weltgrund } from "../welttypen.ts";
import type { Sonderstelle } from "./sonderstellen.ts";

const KOHLENLAGER = { name: "schuettgut_buehne", lang: 34 };
const KRAN = { name: "ladekran", lang: 23 };
const SCHUPPEN = { name: "gueterschuppen_rampe", lang: 31 };
/** Alle Güterhalte des Netzes liegen an Zechen: Sie verladen Kohle und bekommen Grubenholz. */
const AN_DER_ZECHE = [KOHLENLAGER, KRAN];
const AM_HAFEN = [SCHUPPEN, KRAN, KOHLENLAGER];
export const VERLADEARTEN: readonly string[] = AM_HAFEN.map(({ name }) => name);

/** Emden Außenhafen, Swinemünde Hafen; Ludwigshafen und Friedrichshafen sind Städte. */
const HAFENBAHNHOF = / \p{L}*hafen$|^(Saar|Vareler)hafen$/iu;

const REICHT_M = 220;
const LAENGS_M = [0, 30, -30, 60, -60, 90, -90, 120, -120, 150, -150, 180, -180];
const TIEFE = 0.35;
const VOM_GLEIS_M = 9;
const ZUM_WASSER_M = 60;
/** Liegt dort schon ein anderes Gleis oder eine Straße, führt ein Ladeweg hinüber. */
const RUECKT_AB_M = [0, 15, 30];
const ECKEN = [-0.5, -0.25, 0, 0.25, 0.5].flatMap((u) => [-1, 0, 1].map((v) => [u, v]));

interface Gueterhalt {
  ort: string;
  x: number;
  z: number;
  anlagen: readonly { name: string; lang: number }[];
}

const sucheGueterhalte = (zuLage: Projektion): Gueterhalt[] =>
  Object.entries(spieldaten.bahnhofsDaten.bahnhoefe).flatMap(([ort, { verlad, lage }]) => {
    const anlagen = verlad ? AN_DER_ZECHE : HAFENBAHNHOF.test(ort) ? AM_HAFEN : null;
    if (!anlagen || !lage) return [];
    const [x, z] = zuLage(lage.laenge, lage.breite);
    return [{ ort, x, z, anlagen }];
  });

/** Das nächste Streckenfenster sucht nicht noch einmal im ganzen Netz. */
let bekannte = new WeakMap<Projektion, readonly Gueterhalt[]>();
beiDatenwechsel(() => {
  bekannte = new WeakMap();
});

export function gueterhalteDer({ zuLage }: Gegend): readonly Gueterhalt[] {
  let halte = bekannte.get(zuLage);
  if (!halte) bekannte.set(zuLage, (halte = sucheGueterhalte(zuLage)));
  return halte;
}

export class Verladeplaetze {
  private readonly jeOrt = new Map<string, Sonderstelle[]>();

  constructor(
    private readonly welt: Weltgrund,
    private readonly gegend: Gegend,
  ) {}

  /** Alle, die im Kasten stehen können, und ihre Nachbarn. */
  um([x0, z0, x1, z1]: Kasten): Sonderstelle[] {
    const halte = this.welt.NETZ_AN ? gueterhalteDer(this.gegend) : [];
    const m = REICHT_M;
    const nahe = halte.filter(({ x, z }) => x > x0 - m && x < x1 + m && z > z0 - m && z < z1 + m);
    return nahe.flatMap((halt) => {
      let stellen = this.jeOrt.get(halt.ort);
      if (!stellen) this.jeOrt.set(halt.ort, (stellen = this.plane(halt)));
      return stellen;
    });
  }

  /** Auf der üblichen Seite eines Bahnhofs kommt die Straße an, auf der anderen wird verladen; am Hafen beim Wasser. */
  private ladeseite(mitte: Punkt, richtung: readonly [number, number]): number {
    const zumMeer = (seite: number) =>
      this.gegend.uferBei(...neben(mitte, richtung, 0, seite * ZUM_WASSER_M))?.abstand ?? Infinity;
    const unterschied = zumMeer(-1) - zumMeer(1);
    return Math.sign(unterschied) || -ueblicheSeite(...richtung);
  }

  private plane({ ort, x, z, anlagen }: Gueterhalt): Sonderstelle[] {
    const { welt, gegend } = this;
    const g = holeNetzgleisform(gegend.zuLage, ersterAbschnitt(ort) ?? "");
    if (!g) return [];
    welt.netzVorbereiten(x - 2 * REICHT_M, z - 2 * REICHT_M, x + 2 * REICHT_M, z + 2 * REICHT_M);
    const k = g.a === ort ? 0 : g.n;
    const richtung = g.a === ort ? g.ta : g.tb;
    const mitte: Punkt = [g.x[k], g.z[k]];
    const seite = this.ladeseite(mitte, richtung);
    const winkel = Math.atan2(richtung[1], richtung[0]);
    return anlagen.flatMap(({ name, lang }) => {
      const tief = TIEFE * lang;
      const istFrei = (platz: Punkt) =>
        ECKEN.every(([u, v]) => welt.amGleis(...neben(platz, richtung, u * lang, v * tief)).d >= VOM_GLEIS_M - 1);
      const [platz, ...sonst] = RUECKT_AB_M.flatMap((ab) =>
        LAENGS_M.flatMap((laengs) =>
          [seite, -seite].map((hier) => neben(mitte, richtung, laengs, hier * (tief + VOM_GLEIS_M + ab))),
        ),
      ).filter(istFrei);
      return platz ? [{ name, x: platz[0], z: platz[1], lang, winkel, sonst }] : [];
    });
  }
}

const neben = ([x, z]: Punkt, [tx, tz]: readonly [number, number], laengs: number, quer: number): Punkt => [
  x + tx * laengs - tz * quer,
  z + tz * laengs + tx * quer,
];
