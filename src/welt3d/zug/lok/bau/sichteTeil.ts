// Sortiert die Knoten eines Teils: Punkte, Achsen, und wie jedes Netz gezeichnet wird. Alles noch im Rahmen der Datei.
import { Box3, type Mesh, type Object3D, Vector3 } from "three";
import { SANDROHRE } from "../../../../zug/lok/lokModelle.ts";
import { kastenUm } from "../../../modelle/verschmelze.ts";
import { istFensterglas } from "../stoffe/lokstoffe.ts";
import { PUNKTARTEN, type Punktart } from "../typen.ts";
import { ahnen, artVon, heisst, istNetz, LOK, ortVon, stoffVon } from "./knoten.ts";
import type { Lokdatei } from "./lokdatei.ts";

const UNGEZEICHNET = ["masken", "austritte", "gleis", "licht"];

/**
 * Places and box are in the frame of the file. A mesh lands in at most one of the three mesh
 * lists; one with an undrawn mark lands in none, unless it is a name plate.
 */
export interface Sichtung {
  kasten: Box3;
  punkte: Record<Punktart, Vector3[]>;
  schlusslichter: Vector3[];
  schilder: Mesh[];
  kohle: Mesh[];
  netze: Mesh[];
}

function merkmale({ stoffliste }: Lokdatei, netz: Object3D): readonly string[] {
  // The nearest listed node on the way up decides alone; marks of nodes further up are not added.
  // hasOwn keeps a node named like a built-in object property from matching.
  const knoten = ahnen(netz).find(({ name }) => Object.hasOwn(stoffliste.objekte, name));
  return (knoten && stoffliste.objekte[knoten.name]) ?? [];
}

/** Feine Teile bekommen keinen Umriss. */
export const istFein = (datei: Lokdatei, netz: Mesh): boolean =>
  merkmale(datei, netz).includes("feinteile") || heisst(netz, /(^|_)fein_/) || istFensterglas(stoffVon(netz));

export function sichteTeil(datei: Lokdatei, art: string, knoten: readonly Object3D[]): Sichtung {
  const orte = (gesucht: string) => knoten.filter((k) => artVon(k) === gesucht).map(ortVon);
  // Every kind gets a list, if need be an empty one, so the pushes and lookups below need no test.
  const punkte = Object.fromEntries(PUNKTARTEN.map((punktart) => [punktart, orte(punktart)])) as Sichtung["punkte"];
  const sichtung: Sichtung = {
    kasten: new Box3(),
    punkte,
    schlusslichter: orte("schlussschein"),
    schilder: [],
    kohle: [],
    netze: [],
  };
  for (const netz of knoten.filter(istNetz)) {
    const kasten = kastenUm({ quelle: netz.geometry, lage: netz.matrixWorld });
    // The middle of the glass stands in for the lamp, as the node's own origin may lie elsewhere.
    // This comes before the marks are looked at, so undrawn glass counts too.
    if (heisst(netz, /laternenglas/)) punkte.lampe.push(kasten.getCenter(new Vector3()));
    if (heisst(netz, /^(tender_)?namens/)) sichtung.schilder.push(netz);
    else if (!merkmale(datei, netz).some((merkmal) => UNGEZEICHNET.includes(merkmal))) {
      // The attached plough is drawn but not measured; otherwise it would lengthen the engine and
      // shift its middle.
      if (!ahnen(netz).some((ahn) => ahn === datei.pflug)) sichtung.kasten.union(kasten);
      // Coal needs the morph target "leer" to sink. Its index may be 0, hence the comparison with
      // undefined.
      const istKohle = heisst(netz, /kohle/) && netz.morphTargetDictionary?.leer !== undefined;
      (istKohle ? sichtung.kohle : sichtung.netze).push(netz);
    }
  }
  // Explicit light nodes replace the places found from the glass; the two are not mixed.
  if (orte("licht").length > 0) punkte.lampe = orte("licht");
  if (art === LOK && punkte.sand.length === 0) {
    const rohre = SANDROHRE[datei.name] ?? [];
    // Each table entry stands for a pair, mirrored across the track: [1, 0.7, 0.2] gives (1, 0.2,
    // -0.7) and (1, 0.2, 0.7).
    punkte.sand = rohre.flatMap(([x, quer, y]) => [new Vector3(x, y, -quer), new Vector3(x, y, quer)]);
  }
  return sichtung;
}

/** x der beiden Bezugspunkte unter denen, deren Name passt. */
export function bezugspunkte(knoten: readonly Object3D[], passt: RegExp): [vorn: number, hinten: number] | null {
  const bezug = knoten.filter((k) => artVon(k) === "bezug" && passt.test(k.name));
  const [vorn, hinten] = ["vorn", "hinten"].map((ende) => bezug.find(({ name }) => name.includes(ende)));
  // One point alone gives no reference, so both must be found.
  return vorn && hinten ? [ortVon(vorn).x, ortVon(hinten).x] : null;
}

/** Ein Drehgestell trägt das Teil an seinem Zapfen, nicht an seinen Achsen. */
export function stuetzachsen(radsaetze: readonly number[], zapfen: readonly number[]): [vorn: number, hinten: number] {
  // Without wheelsets the part rests on assumed points 2 m either side of its middle.
  if (radsaetze.length === 0) return [2, -2];
  const [vorn, hinten] = [Math.max(0, ...zapfen), Math.min(0, ...zapfen)];
  // Wheelsets must come sorted from front to back. Wheelsets [1, -2] with a pivot at 3 give [3,
  // -2]. A lone wheelset without pivots gives the same x twice, which Lokmodell.stelle has to
  // allow for.
  return [vorn > 0 ? vorn : radsaetze[0], hinten < 0 && radsaetze.length > 1 ? hinten : radsaetze.at(-1)!];
}
