// Baut Lok, Tender oder Glied: je Stoff ein festes und ein bewegtes Netz, dazu Umriss, Kohle und Schilder.
import { Group, Matrix4, type Mesh, type Object3D, Vector4 } from "three";
import {
  type Merkmal,
  type Stueck,
  stueckenden,
  uebernimmUv,
  verschmelze,
  zahlen,
} from "../../../modelle/verschmelze.ts";
import type { Schattenwerfer } from "../../schatten/zugschatten.ts";
import { TAFELSTOFF } from "../../stoffe/farbtafel.ts";
import { gleicheEcken, huellNetz, knickkanten } from "../../stoffe/umriss.ts";
import { Kohlenhaufen } from "../mechanik/kohlenhaufen.ts";
import { type Namensfeld, neuesNamensfeld } from "../mechanik/namensschild.ts";
import { type Drehung, neueDrehung } from "../mechanik/stellglieder.ts";
import { Stossvorrichtung } from "../mechanik/stossvorrichtung.ts";
import { type Buegel, findeBuegel } from "../mechanik/stromabnehmer.ts";
import { dunkel, istFensterglas, LAMPENGLAS, type Lokstoffe, type Teilwerte } from "../stoffe/lokstoffe.ts";
import type { Lok3dTeil } from "../typen.ts";
import { alleKnoten, artVon, heisst, LOK, ortVon, stoffVon, TENDER, teilVon } from "./knoten.ts";
import type { Lokdatei } from "./lokdatei.ts";
import { festesNetz, glasLage, knickform } from "./netze.ts";
import { bezugspunkte, istFein, type Sichtung, sichteTeil, stuetzachsen } from "./sichteTeil.ts";
import type { Skelett } from "./skelett.ts";

/**
 * The part as the running train uses it. All lengths and points are measured from the middle of
 * the part, not from the origin of the model file.
 */
export interface GebautesTeil extends Lok3dTeil {
  werfer: Schattenwerfer;
  stoss: Stossvorrichtung;
  drehgestelle: (Drehung & { x: number })[];
  buegel: Buegel[];
  kohle: Kohlenhaufen[];
  namen: Group;
  namensfelder: Namensfeld[];
  /** was von weitem nur Aufrufe kostet */
  feinheiten: Object3D[];
}

interface Werkstatt {
  datei: Lokdatei;
  stoffe: Lokstoffe;
  skelett: Skelett;
}

/**
 * Carries the second attribute over from the source's `uv1`.
 */
const FELD = uebernimmUv("feld", "uv1");

/** Die Lage im Atlas der Nieten und ob es dort eine gibt. */
const ATLAS: Merkmal = {
  name: "atlas",
  breite: 3,
  // Three values per corner: uv (0.2, 0.7) becomes 0.2, 0.7, 1. A piece without uv writes nothing,
  // so it never sets the mark in the third place.
  schreibe({ quelle }, ziel) {
    const uv = quelle.hasAttribute("uv") ? zahlen(quelle.getAttribute("uv")) : [];
    for (let k = 0; 2 * k < uv.length; k++) ziel.set([uv[2 * k], uv[2 * k + 1], 1], 3 * k);
  },
};

type Gelenkstueck = Stueck & { gelenk: number };
const GELENK: Merkmal<Gelenkstueck> = {
  name: "gelenk",
  breite: 1,
  // All corners of a piece carry the same joint number, so pieces on different joints can share
  // one mesh.
  schreibe: ({ gelenk }, ziel) => void ziel.fill(gelenk),
};

/**
 * Uniform values shared by all materials of one part. The tail lights and the window band are
 * still in file coordinates here and are moved by `mitteX`, unlike `punkte`, which `baueTeil` has
 * already moved.
 */
function teilwerte({ angaben }: Lokdatei, art: string, { schlusslichter }: Sichtung, mitteX: number): Teilwerte {
  const band = art === LOK ? angaben.innenlicht_fenster : undefined;
  const schluss = schlusslichter.map(({ x, y, z }) => new Vector4(x - mitteX, y, z, 1));
  // The list of tail lights is filled up with dark entries and cut to four, so its length stays
  // fixed: one real light gives one plus three dark ones.
  return {
    selbstMat: { value: new Matrix4() },
    scheinBand: { value: band ? new Vector4(band[0] - mitteX, band[1] - mitteX, band[2], band[3]) : dunkel(1)[0] },
    scheinHalb: { value: band?.[4] ?? 0 },
    schluss: { value: [...schluss, ...dunkel(4)].slice(0, 4) },
  };
}

/**
 * Collects the meshes of one part. Each method hangs its meshes in `gruppe` and notes on the way
 * which ones cast no shadow and which may be dropped at a distance.
 */
class Teilbau {
  readonly gruppe = new Group();
  readonly nurBild: Object3D[] = [];
  readonly feinheiten: Object3D[] = [];

  constructor(
    private readonly werkstatt: Werkstatt,
    private readonly werte: Teilwerte,
    private readonly mitteX: number,
  ) {}

  /**
   * The shift stands on the left, so it acts after the node's own pose and moves along the model's
   * x axis. `matrixWorld` has to be current by then.
   */
  private lage(netz: Mesh): Matrix4 {
    return new Matrix4().makeTranslation(-this.mitteX, 0, 0).multiply(netz.matrixWorld);
  }

  private stueck(netz: Mesh): Stueck {
    return { quelle: netz.geometry, lage: this.lage(netz) };
  }

  /**
   * Only the panel material needs the extra attributes, and only if the file brings a panel.
   */
  private merkmale(stoff: string): Merkmal[] {
    const { tafel, atlas } = this.werkstatt.datei;
    if (!tafel || stoff !== TAFELSTOFF) return [];
    return atlas ? [FELD, ATLAS] : [FELD];
  }

  /**
   * Every mesh goes through here, so it either carries the depth material for shadows or stands in
   * `nurBild`.
   */
  private haenge(netz: Mesh, wirftSchatten: boolean, eltern: Object3D = this.gruppe): Mesh {
    if (wirftSchatten) netz.userData.schattenStoff = this.werkstatt.stoffe.nurTiefe;
    else this.nurBild.push(netz);
    eltern.add(netz);
    return netz;
  }

  /**
   * Melts the pieces anew without regard to material, so a body of several materials gets one
   * continuous outline. Neither mesh casts a shadow.
   */
  private umreisse(name: string, stuecke: readonly Stueck[], eltern?: Object3D): [huelle: Mesh, knicke: Mesh] {
    const { huelle, knicke } = this.werkstatt.stoffe;
    const form = verschmelze(stuecke);
    const gleich = gleicheEcken(form, stueckenden(stuecke));
    return [
      this.haenge(festesNetz(`${name}_huelle`, huellNetz(form, gleich), huelle), false, eltern),
      this.haenge(festesNetz(`${name}_kanten`, knickform(knickkanten(form, gleich)), knicke), false, eltern),
    ];
  }

  feste(netze: readonly Mesh[], { lampe, schein }: Sichtung["punkte"]): void {
    const { datei, stoffe } = this.werkstatt;
    // One mesh per material: forty nodes in three materials make three draw calls.
    for (const name of new Set(netze.map(stoffVon))) {
      const stuecke = netze.filter((netz) => stoffVon(netz) === name).map((netz) => this.stueck(netz));
      const form = verschmelze(stuecke, this.merkmale(name));
      // The lamp points must be in the same shifted coordinates as `form`, which is why `baueTeil`
      // moves them beforehand.
      if (name === LAMPENGLAS) form.setAttribute("aGlas", glasLage(form, [lampe[0], lampe[1], schein[0]]));
      this.haenge(festesNetz(name, form, stoffe.festerStoff(name, this.werte)), !istFensterglas(name));
    }
    // Fine pieces get no outline. Of the two outline meshes only the edges count as detail; the
    // hull stays in view from afar.
    const grobe = netze.filter((netz) => !istFein(datei, netz)).map((netz) => this.stueck(netz));
    if (grobe.length > 0) this.feinheiten.push(this.umreisse("fest", grobe)[1]);
  }

  /**
   * Like `feste`, but the nodes keep their joint number so that one mesh can hold many moving
   * pieces. None of these meshes casts a shadow, and there are no edge lines.
   */
  bewegte(netze: readonly Mesh[]): void {
    const { datei, stoffe, skelett } = this.werkstatt;
    const stueck = (netz: Mesh) => ({ ...this.stueck(netz), gelenk: skelett.gelenkVon(netz, this.mitteX) });
    for (const name of new Set(netze.map(stoffVon))) {
      const stuecke = netze.filter((netz) => stoffVon(netz) === name).map(stueck);
      const form = verschmelze(stuecke, [...this.merkmale(name), GELENK]);
      this.haenge(festesNetz(`bewegt_${name}`, form, stoffe.lokStoff(name, this.werte, true)), false);
    }
    const grobe = netze.filter((netz) => !istFein(datei, netz)).map(stueck);
    if (grobe.length === 0) return;
    const form = verschmelze(grobe, [GELENK]);
    const huelle = huellNetz(form, gleicheEcken(form, stueckenden(grobe)));
    // The hull needs the joint numbers too, or the outline would stay behind when the rods move.
    // They are taken over by corner, so the hull must keep the corners of `form` in order.
    huelle.setAttribute("gelenk", form.getAttribute("gelenk"));
    this.feinheiten.push(this.haenge(festesNetz("bewegt_huelle", huelle, stoffe.bewegteHuelle), false));
  }

  /**
   * The coal has a mesh of its own because `Kohlenhaufen` goes on working with its geometry and
   * outline. A fine piece has no outline and passes null.
   */
  kohle(netz: Mesh): Kohlenhaufen {
    const { datei, stoffe } = this.werkstatt;
    const stueck = this.stueck(netz);
    const form = verschmelze([stueck], this.merkmale(stoffVon(netz)));
    this.haenge(festesNetz("kohle", form, stoffe.lokStoff(stoffVon(netz), this.werte)), true);
    const umriss = istFein(datei, netz) ? null : this.umreisse("kohle", [stueck]);
    this.feinheiten.push(...(umriss ?? []));
    return new Kohlenhaufen(netz, stueck.lage, form, umriss);
  }

  /**
   * All plates hang in one group that starts hidden, so they can be shown together.
   */
  schilder(netze: readonly Mesh[]): Pick<GebautesTeil, "namen" | "namensfelder"> {
    const namen = Object.assign(new Group(), { name: "namen", visible: false });
    const namensfelder: Namensfeld[] = [];
    this.gruppe.add(namen);
    for (const netz of netze) {
      const stueck = this.stueck(netz);
      const form = verschmelze([stueck], this.merkmale(stoffVon(netz)));
      if (heisst(netz, /^(tender_)?namensfeld/)) {
        // A name field brings its own mesh and gets no outline; a fixed plate gets both shadow and
        // outline.
        namensfelder.push(neuesNamensfeld(netz, form));
        this.haenge(namensfelder.at(-1)!.netz, false, namen);
      } else {
        const stoff = this.werkstatt.stoffe.lokStoff(stoffVon(netz), this.werte);
        this.haenge(festesNetz("namensschild", form, stoff), true, namen);
        this.umreisse("namensschild", [stueck], namen);
      }
    }
    // Only after the loop, since this copies the children present at that moment.
    this.feinheiten.push(...namen.children);
    return { namen, namensfelder };
  }
}

/**
 * Builds one part, or returns null if its box is empty. Box and points are moved to the middle
 * first, because the uniforms, glass positions and meshes that follow rely on it.
 */
function baueTeil(werkstatt: Werkstatt, art: string, alle: readonly Object3D[]): GebautesTeil | null {
  const { datei, skelett } = werkstatt;
  const knoten = alle.filter((k) => teilVon(k) === art);
  const sichtung = sichteTeil(datei, art, knoten);
  const { kasten, punkte, netze } = sichtung;
  if (kasten.isEmpty()) return null;
  const mitteX = (kasten.min.x + kasten.max.x) / 2;
  // A part from x = 2 to 12 has its middle at 7 and afterwards runs from -5 to 5. `mitteX` is
  // worked out before, as both ends change here.
  kasten.min.x -= mitteX;
  kasten.max.x -= mitteX;
  // Moves the vectors in place, so this may run only once per part.
  for (const punkt of Object.values(punkte).flat()) punkt.x -= mitteX;

  const werte = teilwerte(datei, art, sichtung, mitteX);
  const bau = new Teilbau(werkstatt, werte, mitteX);
  // These are the builder's own arrays, not copies. `kohle` and `schilder` still add to them while
  // the result below is being put together, so a copy made here would lack those meshes.
  const { gruppe, nurBild, feinheiten } = bau;
  bau.feste(
    netze.filter((netz) => !skelett.istBewegt(netz)),
    punkte,
  );
  bau.bewegte(netze.filter((netz) => skelett.istBewegt(netz)));
  gruppe.name = `${datei.name} ${art}`;
  // Turns about the upright axis first, then tips about its own x and rolls about its own z.
  gruppe.rotation.order = "YXZ";

  // Rounded to centimetres so that the two wheels of an axle fall together: 1.501 and 1.499 both
  // become 1.5, and the Set keeps one. Sorted with the largest x first.
  const raeder = knoten.filter((k) => artVon(k) === "rad").map((k) => Math.round((ortVon(k).x - mitteX) * 100) / 100);
  const radsaetze = [...new Set(raeder)].sort((a, b) => b - a);
  const drehgestelle = knoten
    .filter((k) => artVon(k) === "drehgestell")
    .map((k) => ({ ...neueDrehung(k, [0, 0, 1]), x: ortVon(k).x - mitteX }));
  // Die Glieder eines Triebzugs behalten ihren Platz zur Lok.
  const eigenerBezug = art === LOK || art === TENDER;
  // Locomotive and tender measure by their own reference points, leaving out those for wagons. The
  // other parts look for the locomotive's points among all nodes.
  const bezug = eigenerBezug ? bezugspunkte(knoten, /^(?!bezug_wagen)/) : bezugspunkte(alle, /^bezug_lok/);
  const buegel = findeBuegel(knoten);
  const inWelt = kasten.clone();
  return {
    art,
    gruppe,
    laengeM: kasten.max.x - kasten.min.x,
    achsen: stuetzachsen(
      radsaetze,
      drehgestelle.map(({ x }) => x),
    ),
    radsaetze,
    punkte,
    mitteX: bezug ? (bezug[0] + bezug[1]) / 2 - mitteX : 0,
    bezugM: bezug ? Math.abs(bezug[0] - bezug[1]) : 0,
    hatBuegel: buegel.length > 0,
    buegel,
    feinheiten,
    drehgestelle,
    stoss: new Stossvorrichtung(knoten, gruppe, mitteX),
    kohle: sichtung.kohle.map((netz) => bau.kohle(netz)),
    ...bau.schilder(sichtung.schilder),
    werfer: {
      gruppe,
      nurBild,
      // Hidden parts add nothing to the shadow box. `inWelt` is a scratch box, because
      // `applyMatrix4` would otherwise change `kasten` itself.
      box: (ziel) => void (gruppe.visible && ziel.union(inWelt.copy(kasten).applyMatrix4(gruppe.matrixWorld))),
      selbst: [{ mat: werte.selbstMat, rahmen: gruppe.matrixWorld }],
    },
  };
}

/** Lok, Tender, dann die Glieder; was nichts zu zeichnen hat, fällt weg. */
export function baueTeile(werkstatt: Werkstatt): GebautesTeil[] {
  const alle = alleKnoten(werkstatt.datei.szene);
  // The Set keeps the order of insertion and drops repeats, so locomotive and tender stay in front
  // even if the file names them later. A null becomes an empty list, which `flatMap` swallows.
  return [...new Set([LOK, TENDER, ...alle.map(teilVon)])].flatMap((art) => baueTeil(werkstatt, art, alle) ?? []);
}
