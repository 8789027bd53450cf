// Ein Güterhalt hat kein Empfangsgebäude, aber neben seinem Gleis die Anlagen, an denen verladen wird.
import { spieldaten } from "../../zug/daten/spieldaten";
import type { Gegend } from "../gegend/gegend";
import type { Punkt } from "../gegend/projektion";
import { ueblicheSeite } from "../gleis/bahnhofsplatz";
import { holeNetzgleisform } from "../gleis/netzgleis";
import { ersterAbschnitt } from "../gleis/netzindex";
import type { Kasten, Weltgrund } from "../welttypen";
import type { Sonderstelle } from "./sonderstellen";

/** Alle Güterhalte des Netzes liegen an Zechen: Sie verladen Kohle und bekommen Grubenholz. */
const ANLAGEN = [
  { name: "schuettgut_buehne", lang: 34 },
  { name: "ladekran", lang: 23 },
];
export const VERLADEARTEN: readonly string[] = ANLAGEN.map(({ name }) => name);

const REICHT_M = 220;
const LAENGS_M = [0, 30, -30, 60, -60, 90, -90, 120, -120, 150, -150, 180, -180];
const TIEFE = 0.35;
const VOM_GLEIS_M = 9;
const ECKEN = [-0.5, -0.25, 0, 0.25, 0.5].flatMap((u) => [-1, 0, 1].map((v) => [u, v]));

interface Gueterhalt {
  ort: string;
  x: number;
  z: number;
}

export const gueterhalteDer = ({ zuLage }: Gegend): Gueterhalt[] =>
  Object.entries(spieldaten.bahnhofsDaten.bahnhoefe).flatMap(([ort, { verlad, lage }]) => {
    if (!verlad || !lage) return [];
    const [x, z] = zuLage(lage.laenge, lage.breite);
    return [{ ort, x, z }];
  });

export class Verladeplaetze {
  private halte: Gueterhalt[] | undefined;
  private readonly jeOrt = new Map<string, Sonderstelle[]>();

  constructor(
    private readonly welt: Weltgrund,
    private readonly gegend: Gegend,
  ) {}

  /** Alle, die im Kasten stehen können, und ihre Nachbarn. */
  um([x0, z0, x1, z1]: Kasten): Sonderstelle[] {
    this.halte ??= this.welt.NETZ_AN ? gueterhalteDer(this.gegend) : [];
    const m = REICHT_M;
    const nahe = this.halte.filter(({ x, z }) => x > x0 - m && x < x1 + m && z > z0 - m && z < z1 + m);
    return nahe.flatMap((halt) => {
      let stellen = this.jeOrt.get(halt.ort);
      if (!stellen) this.jeOrt.set(halt.ort, (stellen = this.plane(halt)));
      return stellen;
    });
  }

  private plane({ ort, x, z }: Gueterhalt): Sonderstelle[] {
    const { welt, gegend } = this;
    const g = holeNetzgleisform(gegend.zuLage, ersterAbschnitt(ort) ?? "");
    if (!g) return [];
    welt.netzVorbereiten(x - 2 * REICHT_M, z - 2 * REICHT_M, x + 2 * REICHT_M, z + 2 * REICHT_M);
    const k = g.a === ort ? 0 : g.n;
    const richtung = g.a === ort ? g.ta : g.tb;
    // Auf der üblichen Seite eines Bahnhofs kommt die Straße an.
    const seite = -ueblicheSeite(...richtung);
    const winkel = Math.atan2(richtung[1], richtung[0]);
    return ANLAGEN.flatMap(({ name, lang }) => {
      const tief = TIEFE * lang;
      const istFrei = (platz: Punkt) =>
        ECKEN.every(([u, v]) => welt.amGleis(...neben(platz, richtung, u * lang, v * tief)).d >= VOM_GLEIS_M - 1);
      const [platz, ...sonst] = LAENGS_M.flatMap((laengs) =>
        [seite, -seite].map((hier) => neben([g.x[k], g.z[k]], richtung, laengs, hier * (tief + VOM_GLEIS_M))),
      ).filter(istFrei);
      return platz ? [{ name, x: platz[0], z: platz[1], lang, winkel, sonst }] : [];
    });
  }
}

const neben = ([x, z]: Punkt, [tx, tz]: readonly [number, number], laengs: number, quer: number): Punkt => [
  x + tx * laengs - tz * quer,
  z + tz * laengs + tx * quer,
];
