// Alle Wagen eines Zuges: schreibt in jedem Bild die Instanzen ihrer Teile, Ladungen und Leute.
import { Box3, type Camera, Frustum, type Group, MathUtils, Matrix4, Sphere, Vector3, type WebGLRenderer } from "three";
import type { Schattenwerfer } from "../../zug/schatten/zugschatten.ts";
import type { Satzbau, Satzbild } from "../bild/satzbild.ts";
import { stelleStrich } from "../bild/wagenstoffe.ts";
import { GUETERFORMEN } from "../katalog/grundformen.ts";
import type { Wagenform3d, Wagenmasse3d } from "../modell/wagenform.ts";
import type { Modellangaben, Wagenmodell3d } from "../modell/wagenmodell.ts";
import { VERBORGEN, type Wagenteil3d } from "../modell/wagenteil.ts";
import { Bauleute, Reisende } from "./figuren.ts";
import type { Ladungsform3d, Ladungswahl } from "./ladungswahl.ts";
import { dreheRaeder, stelleGelenke, stelleMechanik } from "./mechanik.ts";
import type { Schlauchnetz } from "./schlauchnetz.ts";
import type { Wagenstand } from "./wagenstand.ts";

/** Bildpunkte je Meter: Ab dem einen wird ein Wagen nah, unter dem anderen wieder fern. */
const LOD_NAH_PX = 25;
const LOD_FERN_PX = 18;
const WECHSEL_JE_BILD = 1 / 15;
const FIGUR_FEIN_PX = 90;
const TUERSPALT_M = 0.4;
const TUEREN = VERBORGEN.tuerOffen | VERBORGEN.tuerZu;

/**
 * Everything a set is built from. It is handed over ready loaded, and stelle only changes poses
 * and instance data.
 */
interface Satzinhalt {
  bau: Satzbau;
  bilder: readonly Satzbild[];
  modelle: readonly Wagenmodell3d[];
  /** Die erste steht ein, wo eine Ware keine hat. */
  formen: readonly Wagenform3d[];
  formJeGut: ReadonlyMap<string, Wagenform3d>;
  ladungen: Ladungswahl;
  fahrgaeste?: Wagenmodell3d;
  bauleute?: Wagenmodell3d;
  schlaeuche?: Schlauchnetz;
  glasDicht: boolean;
}

/**
 * Scratch objects shared by all sets in this module. Their values last only until the next step
 * that writes them, so no method may keep one across a call that uses the same object.
 */
const sicht = new Frustum();
const kugel = new Sphere();
const wagen = new Matrix4();
const unterLadung = new Matrix4();
const matrix = new Matrix4();
const punkt = new Vector3();
const partner = new Vector3();

const ohneRadphase = ({ radPhase }: Wagenstand) => Number.isNaN(radPhase);

/** Wechselt das Modell in wenigen Bildern: Aus der üblichen Ferne bliebe der Zug sonst stets halb überblendet. */
function folgeMassstab(stand: Wagenstand, jeMeter: number): number {
  const { naehe } = stand;
  // The limit depends on the side the wagon is on, so at 21 pixels per metre a near wagon stays
  // near and a far one far. NaN fails the comparison, and a new wagon is therefore judged by the
  // lower limit.
  const nah = jeMeter >= (naehe < 0.5 ? LOD_NAH_PX : LOD_FERN_PX);
  // On first sight the model is chosen at once, without a blend.
  if (Number.isNaN(naehe)) stand.naehe = nah ? 1 : 0;
  else stand.naehe = MathUtils.clamp(naehe + (nah ? WECHSEL_JE_BILD : -WECHSEL_JE_BILD), 0, 1);
  return stand.naehe;
}

/**
 * Collects the bits of what must not be drawn. Of the open and the closed door exactly one is
 * hidden. A hose that is connected loses its loose version on that end.
 */
function verborgenAn({ kupplungAus, luft }: Wagenstand, waendeAb: boolean, tuerOffen: boolean): number {
  return (
    (waendeAb ? VERBORGEN.waende : 0) |
    (kupplungAus.vorn ? VERBORGEN.kupplungVorn : 0) |
    (kupplungAus.hinten ? VERBORGEN.kupplungHinten : 0) |
    (luft.vorn ? VERBORGEN.schlauchVorn : 0) |
    (luft.hinten ? VERBORGEN.schlauchHinten : 0) |
    (tuerOffen ? VERBORGEN.tuerZu : VERBORGEN.tuerOffen)
  );
}

/**
 * Writes an instance for each node whose mask shares no bit with verborgen. The models must
 * already be posed, as their world matrices are read here. Since matrix is reused for the next
 * node, schreibe has to take over its values at once.
 */
function schreibeWagen({ teile }: Wagenmodell3d, verborgen: number, tuerweg: number, deck: number): void {
  for (const teil of teile) {
    for (const { ding, maske } of teil.knoten) {
      if (maske & verborgen) continue;
      if (ding) {
        matrix.copy(ding.matrixWorld);
        // Shifts the door along the wagon. This must come before premultiply, while x still runs
        // along the model and not along the world.
        if (maske & TUEREN) matrix.elements[12] -= tuerweg;
      }
      teil.schreibe(ding ? matrix.premultiply(wagen) : wagen, deck);
    }
  }
}

/**
 * Holds the models of a train once and writes them anew for each wagon in each frame. stelle does
 * all the work; the shadow caster reads the box and the frame it leaves behind.
 */
export class Wagensatz3d {
  readonly gruppe: Group;
  readonly werfer: Schattenwerfer;
  readonly #inhalt: Satzinhalt;
  readonly #teile: readonly Wagenteil3d[];
  readonly #reisende?: Reisende;
  readonly #bauleute?: Bauleute;
  /** Alle Instanzen zählen ab hier: Weltlagen wären der Grafik zu ungenau. */
  readonly #anker = new Vector3();
  readonly #kasten = new Box3();
  readonly #zahlen = { nah: 0, fern: 0, ausserhalb: 0, aufrufe: 0 };

  constructor(inhalt: Satzinhalt) {
    const { gruppe, nurBild, selbstMat } = inhalt.bau;
    this.#inhalt = inhalt;
    this.#teile = inhalt.modelle.flatMap(({ teile }) => teile);
    this.#reisende = inhalt.fahrgaeste && new Reisende(inhalt.fahrgaeste);
    this.#bauleute = inhalt.bauleute && new Bauleute(inhalt.bauleute);
    this.gruppe = gruppe;
    this.werfer = {
      gruppe,
      nurBild,
      // Reads the box when called, so it returns what the latest stelle has collected.
      box: (ziel) => void ziel.union(this.#kasten),
      selbst: [{ mat: selbstMat, rahmen: new Matrix4() }],
    };
  }

  /**
   * An unknown kind falls back to the first form, so formen must not be empty. kennt, by contrast,
   * does not count this fallback.
   */
  #form(gut: string): Wagenform3d {
    return this.#inhalt.formJeGut.get(gut) ?? this.#inhalt.formen[0];
  }

  kennt(gut: string): boolean {
    return this.#inhalt.formJeGut.has(gut);
  }

  masse(gut: string): Wagenmasse3d {
    return this.#form(gut).masse;
  }

  extras(gut: string): Modellangaben {
    return gut === "bauleute" ? (this.#inhalt.bauleute?.extras ?? {}) : this.#form(gut).nah.modell.extras;
  }

  zahlen() {
    return { ...this.#zahlen };
  }

  /** `weg` in Umdrehungen eines Rads von 1 m Durchmesser */
  stelle(
    staende: readonly Wagenstand[],
    weg: number,
    kamera: Camera,
    renderer: Pick<WebGLRenderer, "getDrawingBufferSize">,
    einblend = 1,
  ): void {
    const { bau, bilder, formen, schlaeuche } = this.#inhalt;
    const zahlen = this.#zahlen;
    // Writes the picture size into bau.aufl.value, from which #massstab takes the width later on;
    // it has to come before the wagons.
    stelleStrich(renderer.getDrawingBufferSize(bau.aufl.value));
    kamera.updateMatrixWorld();
    sicht.setFromProjectionMatrix(matrix.multiplyMatrices(kamera.projectionMatrix, kamera.matrixWorldInverse));
    zahlen.nah = zahlen.fern = zahlen.ausserhalb = zahlen.aufrufe = 0;
    // Whole metres near the first wagon: for x = 400,000.123 the anchor is 400,000 and the
    // instances keep the small remainder. With no wagons the old anchor stays.
    if (staende.length > 0) this.#anker.setFromMatrixPosition(staende[0].matrix).round();
    this.werfer.selbst[0].rahmen.makeTranslation(this.#anker);
    this.#kasten.makeEmpty();
    // All counters and images start empty before the first wagon writes, or instances of the last
    // frame would remain.
    for (const teil of this.#teile) teil.n = 0;
    for (const bild of bilder) bild.beginne();
    schlaeuche?.beginne();
    // Wagons without a phase of their own share one wheel position per form, so one turn before
    // the loop serves them all.
    if (staende.some(ohneRadphase)) for (const form of formen) dreheRaeder(form, weg);

    for (const stand of staende) {
      const form = this.#form(stand.gut);
      const jeMeter = this.#massstab(stand, form.masse.halbL, kamera);
      if (jeMeter > 0) this.#zeichne(stand, form, jeMeter, MathUtils.clamp(einblend, 0, 1));
      else zahlen.ausserhalb++;
    }

    for (const bild of bilder) zahlen.aufrufe += bild.schliesse(this.#anker);
    zahlen.aufrufe += schlaeuche?.schliesse(this.#anker) ?? 0;
  }

  /** Bildpunkte je Meter, außerhalb des Bilds 0. Wer im Bild ist, weitet den Kasten des Schattens. */
  #massstab(stand: Wagenstand, halbL: number, kamera: Camera): number {
    // mitte is the centre of kugel itself, not a copy. The last transform below moves it into
    // camera space, so the visibility test and the box must come first.
    const mitte = kugel.center.set(0, 1, 0).applyMatrix4(stand.matrix);
    kugel.radius = Math.max(10, halbL + 3.5);
    if (!sicht.intersectsSphere(kugel)) return 0;
    // The half length counts both along x and z, so the box covers the wagon in whichever
    // direction it is heading.
    partner.set(halbL + 1.4, 2.6, halbL + 1.4);
    this.#kasten.expandByPoint(punkt.addVectors(mitte, partner)).expandByPoint(punkt.subVectors(mitte, partner));
    // The camera looks along -z. At least half a metre is assumed, so a wagon beside or behind the
    // camera centre gives no division by zero and no negative scale.
    const tiefe = Math.max(0.5, -mitte.applyMatrix4(kamera.matrixWorldInverse).z);
    // With a projection value of 2, a picture 1000 pixels wide and 50 m of depth this is 2 * 1000
    // * 0.5 / 50 = 20 pixels per metre.
    return (kamera.projectionMatrix.elements[0] * this.#inhalt.bau.aufl.value.x * 0.5) / tiefe;
  }

  #zeichne(stand: Wagenstand, form: Wagenform3d, jeMeter: number, einblend: number): void {
    const ladung: Ladungsform3d | undefined = this.#inhalt.ladungen.formen.get(stand.gut);
    // Behind dense glass a covered wagon keeps its door shut, and its load is not written at all.
    const verschlossen = this.#inhalt.glasDicht && form.name.startsWith(GUETERFORMEN.gedeckt);
    const verborgen = verborgenAn(stand, ladung?.waendeAb ?? false, !verschlossen && (ladung?.tuerOffen ?? false));
    const tuerweg = !verschlossen && ladung?.seiteAb ? TUERSPALT_M : 0;
    const naehe = folgeMassstab(stand, jeMeter);
    // Subtracts the anchor in double precision before anything reaches the instance data.
    wagen.copy(stand.matrix).setPosition(punkt.setFromMatrixPosition(stand.matrix).sub(this.#anker));
    unterLadung.makeTranslation(form.masse.ladungX, 0, 0).premultiply(wagen);

    const fein = jeMeter >= FIGUR_FEIN_PX;
    // Dem Bautrupp sieht man auch aus der üblichen Ferne zu.
    if (stand.leute) this.#bauleute?.stelle(stand.leute, wagen, fein, einblend);

    if (naehe > 0.001) {
      // Both parts of a blend add up to einblend: with naehe 0.6 and einblend 0.5 they are 0.3 and
      // 0.2.
      const deck = naehe * einblend;
      this.#zahlen.nah++;
      // The model is shared by all wagons of its form, so posing and writing belong together for
      // each wagon; a later one poses it anew.
      stelleMechanik(form, stand);
      schreibeWagen(form.nah.modell, verborgen, tuerweg, deck);
      this.#legeSchlauch(stand, form.masse, deck);
      if (!verschlossen) this.#schreibeLadung(stand, true, deck);
      if (stand.gaeste) this.#reisende?.setze(stand.gaeste, form.masse, wagen, fein, deck);
    }
    if (naehe < 0.999) {
      const deck = (1 - naehe) * einblend;
      this.#zahlen.fern++;
      stelleGelenke(form.fern, stand);
      schreibeWagen(form.fern.modell, verborgen, tuerweg, deck);
      if (!verschlossen) this.#schreibeLadung(stand, false, deck);
    }
  }

  /**
   * Only the front end lays hoses, so each joint appears once. Both points must be relative to the
   * anchor: wagen already is, and the point of the neighbour is given in the world and converted
   * here.
   */
  #legeSchlauch({ luft: { vorn } }: Wagenstand, { schlauch }: Wagenmasse3d, deck: number): void {
    if (!vorn || !schlauch) return;
    punkt.copy(schlauch.vorn).applyMatrix4(wagen);
    this.#inhalt.schlaeuche?.lege(
      punkt,
      schlauch.laenge,
      partner.subVectors(vorn.punkt, this.#anker),
      vorn.laenge,
      deck,
    );
  }

  #schreibeLadung(stand: Wagenstand, nah: boolean, deck: number): void {
    for (const lage of this.#inhalt.ladungen.fuer(stand)) {
      for (const teil of (nah ? lage.nah : lage.fern).teile) {
        // The place applies first, then the shift to the load's origin, then the wagon's own
        // position.
        for (const platz of lage.plaetze) teil.schreibe(matrix.multiplyMatrices(unterLadung, platz), deck);
      }
    }
  }

  entsorge(): void {
    this.gruppe.removeFromParent();
    for (const bild of this.#inhalt.bilder) bild.entsorge();
    this.#inhalt.schlaeuche?.entsorge();
  }
}
