// Eine Kachel, während sie entsteht: ihre Zufallsfolgen und alles, was schon auf ihr steht.
// Gezogen wird nur, wenn jede Bedingung davor gilt; die Folge der Züge entscheidet, was die Kachel trägt.
import { BEZUGSHOEHE_M, gegendVon, type Landschaftstyp } from "../../zeichnen/natur/landschaft/landschaftstyp.ts";
import { KACHEL_M, RASTER_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import type { Lage } from "../../zug/daten/netzdaten.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import type { Wahrzeichenort } from "../bebauung/umgebung.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { klimaVersatzVon, laengeBreiteVon } from "../land/klimalage.ts";
import { eines } from "../los.ts";
import type { Weltmodell } from "../welttypen.ts";
import { type Bildangabe, type Bildart, istFigur } from "./bildangabe.ts";
import { type Bildverzeichnis, verzeichnisVon } from "./bildwahl.ts";
import { ENGSTER_STAND, Hausraster } from "./hausraster.ts";
import { type Kacheloptionen, NADELZELLEN, WIE_GEMALT } from "./kacheldaten.ts";
import { Kachelgrund } from "./kachelgrund.ts";

/** Jede Wahl an einem Ort hat ihre eigene Folge. */
export const SALZ = {
  gehoelz: 1,
  bueschel: 2,
  wild: 3,
  art: 5,
  baumdichte: 9,
  grasdichte: 10,
  hausdichte: 11,
  saum: 12,
  gehoeft: 13,
  zeche: 14,
  seeufer: 15,
  schilf: 16,
  flussufer: 17,
  bauton: 18,
  haus: 19,
  streuhaus: 20,
  strassenhaus: 21,
  strassending: 22,
  hofhund: 23,
} as const;

/** Eine Straße reicht 5 m über ihren Rand. */
const AUF_DER_STRASSE_M = -5;

/** Meter je Meter: Wurzeln und Klauen halten sich steiler als ein Heuwagen oder ein Gemüsebeet. */
const STEILSTER_STAND = { wild: 1, eben: 0.6 };
const EBENERES = new Set<Bildart>(["leute", "ding", "frucht"]);
/** Der Bergwald hält sich auch steiler, aber nur am gewachsenen Hang, nicht an einer Böschung. */
const BERGWALD = new Set<Bildart>(["baum", "busch", "gras"]);
/** Dieser Anteil der Steigung muss schon im Land ohne Bahn liegen. */
const GEWACHSEN = 0.7;

export const ortsZufall = (x: number, z: number, salz: number) =>
  erzeugeZufall(
    Math.imul(Math.round(10 * x), 73856093) ^ Math.imul(Math.round(10 * z), 19349663) ^ Math.imul(salz, 83492791),
  );

export interface Hausplatz {
  x: number;
  z: number;
  b: number;
  /** zur Straße, zum Gleis oder zum Fluss */
  fx: number;
  fz: number;
  kern: boolean;
  vorM: number;
  /** Das Bild steht fest wie eine Wand, statt sich zum Auge zu wenden. */
  wand?: true;
}

/** Ein Mensch, ein Tier oder ein Gespann, nach dem Anfang seines Bildnamens. */
interface Figur {
  anfang: string;
  x: number;
  z: number;
}

export class Kachelbau extends Kachelgrund {
  readonly bilder: Bildverzeichnis;
  /** Nur für wilden Bewuchs: Was gebaut ist, zieht an seinem Ort und bleibt stehen, wenn ringsum anderes wächst. */
  readonly hauptZufall: () => number;
  readonly fruchtZufall: () => number;
  readonly herdenZufall: () => number;
  readonly kuppenZufall: () => number;
  readonly ortsgruenZufall: () => number;
  readonly region: string;
  readonly land: string;
  readonly klimaVersatz: number;
  readonly dichte: number;

  /** nach Bildnummern, mit Lücken */
  readonly baeume: number[][];
  readonly dreh: number[][];
  readonly haeuser: Hausplatz[] = [];
  readonly hausraster = new Hausraster();
  readonly zaeune: number[] = [];
  /** Wer kommen will, sobald alles andere steht. */
  readonly figuren: Figur[] = [];
  readonly waldbaeume = new Uint16Array(NADELZELLEN * NADELZELLEN);
  readonly nadelbaeume = new Uint16Array(NADELZELLEN * NADELZELLEN);

  /** Was jemand gepflanzt hat, fehlt bei keiner Dichte. */
  gepflanzt = false;

  private readonly lage: Lage | undefined;
  private readonly gegenden = new Map<number, Landschaftstyp>();
  private readonly wahrzeichen: Wahrzeichenort[];

  constructor(
    welt: Weltmodell,
    readonly i: number,
    readonly j: number,
    bilder: readonly Bildangabe[],
    readonly opt: Kacheloptionen,
  ) {
    super(welt, i, j);
    this.bilder = verzeichnisVon(bilder);
    this.baeume = new Array(bilder.length);
    this.dreh = new Array(bilder.length);
    const saat = Math.imul(i, 73856093) ^ Math.imul(j, 19349663);
    this.hauptZufall = erzeugeZufall(saat + 99991);
    this.fruchtZufall = erzeugeZufall(saat + 4711);
    this.herdenZufall = erzeugeZufall(saat + 777);
    // Eine Folge für sich: Burgen und Kapellen bleiben stehen, auch wenn im Winter die Herden fehlen.
    this.kuppenZufall = erzeugeZufall(saat + 777);
    this.ortsgruenZufall = erzeugeZufall(saat);
    const [x, z] = [this.x0 + KACHEL_M / 2, this.z0 + KACHEL_M / 2];
    this.region = welt.regionAm(x, z);
    this.land = welt.landAm(x, z);
    this.klimaVersatz = klimaVersatzVon(welt, x, z);
    this.lage = laengeBreiteVon(welt, x, z);
    this.dichte = Math.min(1, Math.max(0, opt.dichte ?? 1));
    this.wahrzeichen = welt.WAHRZEICHEN.filter((w) => Math.hypot(w.x - x, w.z - z) < KACHEL_M + w.b);
  }

  /** Das Ausdünnen zieht für sich: Was bleibt, steht bei jeder Dichte am selben Platz. */
  dichteErlaubt(x: number, z: number, salz: number): boolean {
    return this.gepflanzt || this.dichte === 1 || ortsZufall(x, z, salz)() < this.dichte;
  }

  /** Die Höhe, nach der sich Pflanzen richten. */
  wuchshoehe(x: number, z: number): number {
    return this.welt.G ? this.hoehe(x, z) : BEZUGSHOEHE_M;
  }

  gegendBei(h: number): Landschaftstyp {
    const stufe = 50 * Math.round(h / 50);
    if (!this.gegenden.has(stufe)) this.gegenden.set(stufe, gegendVon(this.region, stufe, this.lage));
    return this.gegenden.get(stufe)!;
  }

  amWahrzeichen(x: number, z: number, rand: number): boolean {
    for (const w of this.wahrzeichen) if (Math.hypot(w.x - x, w.z - z) < 0.6 * w.b + rand) return true;
    return false;
  }

  /**
   * Was drüben steht, weiß diese Kachel nicht: Beide halten zu ihrer Kante den halben Abstand zweier Häuser, und keine
   * Wand ragt in die Gärten der anderen.
   */
  rueckeHerein(x: number, z: number, breite: number, winkel: number): Punkt {
    const herein = (m: number, kante: number, laengs: number) => {
      const rand = Math.max(ENGSTER_STAND, Math.abs(laengs) / 2) * breite;
      return begrenze(m, kante + rand, kante + KACHEL_M - rand);
    };
    return [herein(x, this.x0, Math.cos(winkel)), herein(z, this.z0, Math.sin(winkel))];
  }

  merkeHaus(haus: Hausplatz): void {
    this.haeuser.push(haus);
    this.hausraster.trageEin(haus);
  }

  stelleAuf(bild: number, x: number, y: number, z: number, groesse: number, ton: number, dreh?: number): void {
    (this.baeume[bild] ??= []).push(x, y, z, groesse, ton);
    if (dreh !== undefined) (this.dreh[bild] ??= []).push(dreh);
  }

  /** Ob der Boden für dieses Bild nicht zu steil ist. */
  traegt(bild: number, x: number, z: number): boolean {
    const { art } = this.bilder.liste[bild];
    const steigung = this.steigung(x, z);
    if (EBENERES.has(art)) return steigung <= STEILSTER_STAND.eben;
    if (steigung <= STEILSTER_STAND.wild) return true;
    return BERGWALD.has(art) && this.steigungVonNatur(x, z) > GEWACHSEN * steigung;
  }

  private steigungVonNatur(x: number, z: number): number {
    const { welt } = this;
    const h = welt.welle(x, z);
    return Math.hypot(welt.welle(x + RASTER_M, z) - h, welt.welle(x, z + RASTER_M) - h) / RASTER_M;
  }

  /** Stellt ein Bild auf den Boden, wenn er es trägt. */
  stelle(bild: number, x: number, z: number, groesse: number, ton: number, dreh?: number): void {
    if (this.traegt(bild, x, z)) this.stelleAuf(bild, x, this.hoehe(x, z), z, groesse, ton, dreh);
  }

  /** Bauten und Dinge sind kaum verschieden hell. */
  bauton(x: number, z: number): number {
    return 0.96 + 0.08 * ortsZufall(x, z, SALZ.bauton)();
  }

  /** Eines der Bilder, deren Name so beginnt. */
  stelleArt(anfang: string, x: number, z: number): void {
    if (istFigur(anfang)) {
      this.figuren.push({ anfang, x, z });
      return;
    }
    const bilder = this.bilder.mitAnfang(anfang);
    if (bilder.length === 0 || this.imFluss(x, z)) return;
    const zufall = ortsZufall(x, z, SALZ.art);
    const bild = eines(bilder, zufall());
    this.stelle(bild, x, z, 0.92 + 0.16 * zufall(), 0.94 + 0.1 * zufall(), WIE_GEMALT);
  }

  setzeDing(art: string, x: number, z: number): void {
    const bild = this.bilder.nummer("ding:" + art);
    // Was an der einen Straße steht, stünde an der Kreuzung mitten in der anderen.
    if (bild === undefined || this.welt.strasseNah(x, z, AUF_DER_STRASSE_M) || this.imFluss(x, z)) return;
    this.stelle(bild, x, z, 1, this.bauton(x, z), 0);
  }
}
