// Stellt das einzelne Haus auf, wenn sein Grundriss frei ist, und sorgt dafür, dass ein Ort nur ein Rathaus bekommt.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { textZahl } from "../../zug/grund/zufall.ts";
import { FEUERWEHR, GEWERBE } from "../bebauung/bautafel.ts";
import { hausbildAm } from "../bebauung/hausform.ts";
import type { Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { GLEIS_FERN } from "../gleis/gleissuche.ts";
import { istWohnort } from "../land/landklassen.ts";
import { STADT_AB } from "../land/stadtgrad.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";

const HAUS_GLEISABSTAND_M = 7.5;
/** Eine Straße reicht 5 m über ihren Rand; der Grundriss darf fast an ihn heran. */
const AN_DER_STRASSE_M = -4.2;
const HOECHSTES_GEFAELLE_M = 7.5;
/** Höher ist kein Keller, auf dem ein Haus talwärts steht. */
const HOECHSTER_SOCKEL_M = 4;
const KERN_BIS_M = 170;
/** So weit soll kein zweites Haus vom selben Bild stehen; in der Stadt zählt nur, wer Wand an Wand steht. */
const ZWILLING_M = { ort: 60, innenstadt: 26 };
const GEWERBE_ALLE_M = 250;
const WUERFE = 5;
const LAENGS = [-0.5, -0.25, 0, 0.25, 0.5];
const QUER = [-1, -0.5, 0, 0.5, 1];

const OEFFENTLICH = new RegExp(
  "rathaus|theater|teatro|museum|reichsbank|postamt|postgebaeude|amtsgericht|kreishaus|amtsgefaengnis|hauptzollamt|" +
    "saalbau|logenhaus|broletto|polizeiwache|feuerwache|dorfschule|dorfschulhaus|sueddeutsches_schulhaus|pfarrhaus|" +
    "pfarrhof|gemeindehaus|postagentur|dorfladen_mit_post|kuesterhaus|schuetzenhaus|schuetzenhalle|turnhalle",
);
const FEUERWEHR_ODER_OEFFENTLICH = new RegExp(FEUERWEHR.source + "|" + OEFFENTLICH.source);

/** Was fehlt, entscheidet der Zufall. */
interface Stellung {
  winkel?: number;
  /** wohin das Haus schaut */
  blick?: Punkt;
  /** freie Tiefe vor dem Haus */
  vorM?: number;
  /** Im Raster der Häuserblöcke kennt auch die Nachbarkachel den Platz. */
  imBlock?: true;
}

export class Baumeister {
  private readonly hatOrt: boolean;
  /** der Ort, dessen Rathaus noch fehlt */
  private ohneRathaus: Ort3d | undefined;
  private hatFeuerwehr = false;
  private readonly oeffentliche = new Set<string>();
  private readonly ortshaeuser: { typ: string; x: number; z: number }[] = [];

  constructor(private readonly bau: Kachelbau) {
    const orte = bau.welt.G!.orte.filter(([x, z, rang]) => rang <= 2 && bau.drin(x, z));
    this.hatOrt = orte.length > 0;
    this.ohneRathaus = orte.find(([, , rang, einwohner]) => rang <= 1 || einwohner >= 3000);
  }

  /** Die Höhe, auf der das Haus steht; undefined, wenn es hier nicht stehen kann. */
  private gruende(
    typ: string,
    x: number,
    z: number,
    breite: number,
    winkel: number,
    gleisM: number,
  ): number | undefined {
    const { bau } = this;
    const { welt } = bau;
    const [cos, sin] = [Math.cos(winkel), Math.sin(winkel)];
    const tiefe = 0.35 * breite;
    const amUfer = welt.ROLLEN.ufer?.includes(typ);
    const amGleis = gleisM < 0.5 * breite + tiefe + HAUS_GLEISABSTAND_M;
    const anStrasse = welt.strasseNah(x, z, 0.62 * breite);
    let unten = Infinity;
    let oben = -Infinity;
    let fuss = -Infinity;
    let sockelAb = Infinity;
    for (const u of LAENGS) {
      for (const v of QUER) {
        const px = x + cos * breite * u - sin * tiefe * v;
        const pz = z + sin * breite * u + cos * tiefe * v;
        if (bau.wasser(px, pz) || (!amUfer && bau.flussHausFrei(px, pz))) return undefined;
        if (anStrasse && welt.strasseNah(px, pz, AN_DER_STRASSE_M)) return undefined;
        if (amGleis && bau.gleisM(px, pz) < HAUS_GLEISABSTAND_M) return undefined;
        if (bau.aufVorplatz(px, pz)) return undefined;
        if (!Number.isInteger(v)) continue;
        const h = bau.hoehe(px, pz);
        unten = Math.min(unten, h);
        oben = Math.max(oben, h);
        // Gemalt ist nur die Wand in der Mitte: Nach dem Hang dahinter gerichtet, stünde sie auf einem hohen Sockel.
        if (v !== 0) continue;
        fuss = Math.max(fuss, h);
        sockelAb = Math.min(sockelAb, h);
      }
    }
    return oben - unten > HOECHSTES_GEFAELLE_M || fuss - sockelAb > HOECHSTER_SOCKEL_M ? undefined : fuss;
  }

  /** Ob das Haus Platz fand. */
  setzeHaus(typ: string, px: number, pz: number, groesse: number, stellung: Stellung = {}): boolean {
    const { bau } = this;
    const { welt } = bau;
    const zufall = ortsZufall(px, pz, SALZ.haus);
    let winkel = stellung.winkel ?? 2 * Math.PI * zufall();
    const bild = hausbildAm((name) => bau.bilder.nummer(name), typ, px, pz, bau.land);
    if (bild === undefined) return false;
    const { b } = bau.bilder.liste[bild];
    const [x, z] = stellung.imBlock ? [px, pz] : bau.rueckeHerein(px, pz, b, winkel);
    if (!bau.traegt(bild, x, z) || bau.imFluss(x, z) || bau.amWahrzeichen(x, z, 25)) return false;
    const gleis = bau.opt.dreh === 0 && welt.amGleis(x, z);
    if (gleis && gleis.d < GLEIS_FERN) winkel = Math.atan2(gleis.tz, gleis.tx);
    if (bau.hausraster.verbaut(x, z, b)) return false;
    if (bau.hausraster.kreuztWand(x, z, Math.cos(winkel), Math.sin(winkel), b)) return false;
    const hoehe = this.gruende(typ, x, z, b, winkel, bau.gleisM(x, z));
    if (hoehe === undefined) return false;
    bau.stelleAuf(bild, x, hoehe, z, 1, bau.bauton(x, z), winkel);

    const [bx, bz] = stellung.blick ?? inRichtung(2 * Math.PI * zufall());
    const vorn = Math.cos(winkel) * bz - Math.sin(winkel) * bx < 0 ? -1 : 1;
    const [fx, fz] = [-Math.sin(winkel) * vorn, Math.cos(winkel) * vorn];
    const zumKern = welt.kernAbstand(x, z);
    bau.merkeHaus({ x, z, b, fx, fz, kern: zumKern < KERN_BIS_M, vorM: stellung.vorM ?? 6, wand: true });
    if (zumKern > KERN_BIS_M && welt.bauGrad(x, z) <= STADT_AB && zufall() < 0.35) {
      const davor = (richtung: number) => richtung * (0.4 * groesse + 2 + 4 * zufall()) + 8 * (zufall() - 0.5);
      for (let zahl = 3 + Math.floor(4 * zufall()); zahl > 0; zahl--) {
        const [hx, hz] = [x + davor(fx), z + davor(fz)];
        if (bau.gleisM(hx, hz) >= HAUS_GLEISABSTAND_M) bau.stelleArt("tier:huhn:", hx, hz);
      }
    }
    return true;
  }

  private setzeRathaus(ort: Ort3d, x: number, z: number, groesse: number, stellung?: Stellung): boolean {
    const typ = this.bau.welt.rathausAm(x, z, ort[2] <= 1);
    const steht = typ !== "" && this.setzeHaus(typ, x, z, groesse, stellung);
    if (steht) this.oeffentliche.add(typ);
    if (steht || typ === "") this.ohneRathaus = undefined;
    return steht;
  }

  /** Was drüben steht, weiß diese Kachel nicht; darum teilen sich Nachbarkacheln die Typen an ihrer gemeinsamen Kante. */
  private gehoertNachDrueben(typ: string, x: number, z: number): boolean {
    const { x0, z0, i, j } = this.bau;
    const zumRand = Math.min(x - x0, z - z0, x0 + KACHEL_M - x, z0 + KACHEL_M - z);
    return zumRand < ZWILLING_M.innenstadt && ((textZahl(typ) + i + j) & 1) === 1;
  }

  /** Quadrat der Meter zum nächsten Haus vom selben Bild; 0, wo niemand ein zweites braucht */
  private zumZwilling(typ: string, x: number, z: number): number {
    if (this.gehoertNachDrueben(typ, x, z)) return 0;
    let naechster = Infinity;
    for (const haus of this.ortshaeuser) {
      if (haus.typ === typ) naechster = Math.min(naechster, (haus.x - x) ** 2 + (haus.z - z) ** 2);
    }
    return naechster < GEWERBE_ALLE_M ** 2 && GEWERBE.test(typ) ? 0 : naechster;
  }

  setzeOrtshaus(art: "yes" | "industrial", groesse: number, klasse: number, x: number, z: number, stellung?: Stellung) {
    if (this.bau.hausraster.verbaut(x, z, 0)) return;
    const { hatOrt, ohneRathaus } = this;
    const taugt = art === "yes" && groesse >= 9 && istWohnort(klasse);
    if (ohneRathaus && taugt && this.setzeRathaus(ohneRathaus, x, z, groesse, stellung)) return;
    const waehle = (ohne?: RegExp, vorzug?: RegExp, ohneGrossbau?: boolean, wurf = 0) =>
      this.bau.welt.hausFuer(art, groesse, 0, klasse, x + wurf, z, ohne, vorzug, ohneGrossbau);
    const brauchtFeuerwehr = hatOrt && !this.hatFeuerwehr;
    let typ = waehle(undefined, brauchtFeuerwehr ? FEUERWEHR : undefined);
    if (!brauchtFeuerwehr && FEUERWEHR.test(typ)) typ = waehle(FEUERWEHR);
    if (OEFFENTLICH.test(typ) && (!hatOrt || this.oeffentliche.has(typ))) {
      typ = waehle(FEUERWEHR_ODER_OEFFENTLICH, undefined, true);
    }
    // Einen Meter weiter fällt das Los neu; die Häuser einer Kachel stehen immer in derselben Folge.
    const genug = ZWILLING_M[this.bau.innenstadt(x, z) ? "innenstadt" : "ort"] ** 2;
    let weit = FEUERWEHR_ODER_OEFFENTLICH.test(typ) ? Infinity : this.zumZwilling(typ, x, z);
    for (let wurf = 1; wurf <= WUERFE && weit < genug; wurf++) {
      const anderer = waehle(FEUERWEHR_ODER_OEFFENTLICH, undefined, true, wurf);
      const weiter = anderer ? this.zumZwilling(anderer, x, z) : 0;
      if (weiter > weit) [typ, weit] = [anderer, weiter];
    }
    if (!this.setzeHaus(typ, x, z, groesse, stellung)) return;
    this.ortshaeuser.push({ typ, x, z });
    if (FEUERWEHR.test(typ)) this.hatFeuerwehr = true;
    if (OEFFENTLICH.test(typ)) this.oeffentliche.add(typ);
  }

  setzeKapelle(x: number, z: number): void {
    this.setzeHaus(this.bau.welt.hausFuer("chapel", 8, 0, 0, x, z), x, z, 8);
  }
}

const inRichtung = (winkel: number): Punkt => [Math.cos(winkel), Math.sin(winkel)];
