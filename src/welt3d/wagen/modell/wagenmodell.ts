// Zerlegt eine Modelldatei in Teile, die als Instanzen gezeichnet werden.
import {
  AnimationMixer,
  Box3,
  type BufferGeometry,
  Color,
  Matrix4,
  type Mesh,
  type MeshStandardMaterial,
  type Object3D,
  PropertyBinding,
  type Quaternion,
  SRGBColorSpace,
  type Vector3,
} from "three";
import { kastenUm, type Stueck, verschmelze } from "../../modelle/verschmelze.ts";
import { TAFELSTOFF, type Tafelangaben } from "../../zug/stoffe/farbtafel.ts";
import { stoffArten } from "../../zug/stoffe/stoffarten.ts";
import { glatteNormalen, gleicheEcken, knickkanten } from "../../zug/stoffe/umriss.ts";
import type { Felderwerte, Spanne } from "../bild/eckenvorrat.ts";
import type { Nietatlas, Satzbild, Teilbild } from "../bild/satzbild.ts";
import type { Stoffname } from "../bild/wagenstoffe.ts";
import { gleicheGestalt, trenneNachFeldern, WAGENMERKMALE } from "./geometrie.ts";
import { holeWagendatei, type Modelldaten } from "./wagendatei.ts";
import { type Teilknoten, VERBORGEN, Wagenteil3d } from "./wagenteil.ts";

export type Modellangaben = Record<string, unknown>;

/**
 * The line colour may be given as a field number or as a field name; `linienFarbeAus` resolves
 * both.
 */
type Wagentafel = Omit<Tafelangaben, "linien_feld"> & { linien_feld?: number | string };

export interface Wagenmodell3d {
  wurzel: Object3D;
  mixer: AnimationMixer | null;
  dauer: number;
  teile: Wagenteil3d[];
  ruhe: Map<Object3D, { ort: Vector3; drehung: Quaternion }>;
  extras: Modellangaben;
  bild: Satzbild;
  werte: Felderwerte;
  felder: Readonly<Record<string, number>>;
  kasten: Box3;
}

/**
 * `jeKnoten` says how many instances one node needs on a single model, and `hole` lets a caller
 * supply the model data from elsewhere than the model folder.
 */
interface Modellwunsch {
  gegen: 0 | 1;
  jeKnoten: (extras: Modellangaben) => number;
  glasDicht?: boolean;
  hole?: (name: string) => Promise<Modelldaten>;
}

/**
 * Nodes of these kinds are drawn with "toon" like the fixed body, while other moving nodes get
 * "toonBewegt".
 */
const MIT_SCHATTEN = new Set(["bordwand", "stirnwand", "seitenwand", "schiebetuer", "luftschlauch_hahn"]);
const BEWEGT = new Set([
  ...MIT_SCHATTEN,
  ..."drehgestell bremse puffer kupplung kupplungsknick luftschlauch fahrgast bau".split(" "),
]);
/**
 * Tested against node names, but just for nodes of the kind "bau".
 */
const MIT_LINIEN = /^(kran_|buehne|schlitten|arm)/;
const GLASFELDER = ["scheibe", "scheibe_innen"];
const INNENFELDER =
  "innen_holz innen_tuer innen_decke innen_boden bank polster1 polster2 stuhl lampe vorhang tischtuch koffer1 koffer2".split(
    " ",
  );

/** Was von einem Knoten bewegt wird. Teile ohne Linie fahren starr mit ihm und brauchen keine eigene Instanz. */
interface Gestalt {
  umrissen: Stueck[];
  ohneLinie: Stueck[];
}

/**
 * Assigns each mesh to its carrier, the nearest node at or above it that moves by its kind or is
 * driven by an animation. Meshes that reach the scene root without meeting one are collected under
 * null, the fixed body.
 */
function sammleGestalten({ scene, animations }: Modelldaten, netze: readonly Mesh[]): Map<Object3D | null, Gestalt> {
  const spuren = animations.flatMap(({ tracks }) => tracks);
  const getrieben = new Set(spuren.map(({ name }) => PropertyBinding.parseTrackName(name).nodeName));
  const gestalten = new Map<Object3D | null, Gestalt>();
  for (const netz of netze) {
    let [traeger, ohneLinie] = [netz as Object3D, false];
    // The flag is gathered on the way up, so one "ohne_linie" node strips the outline from the
    // meshes below it, up to the carrier.
    for (; traeger !== scene; traeger = traeger.parent!) {
      ohneLinie ||= traeger.userData.art === "ohne_linie";
      if (BEWEGT.has(traeger.userData.art) || getrieben.has(traeger.name)) break;
    }
    // Expresses the mesh in the carrier's own frame: with the carrier at x = 3 and the mesh at x =
    // 3.5, the geometry sits at 0.5. Needs current world matrices.
    const lage = new Matrix4().copy(traeger.matrixWorld).invert().multiply(netz.matrixWorld);
    const schluessel = traeger === scene ? null : traeger;
    const gestalt = gestalten.get(schluessel) ?? { umrissen: [], ohneLinie: [] };
    gestalten.set(schluessel, gestalt);
    (ohneLinie ? gestalt.ohneLinie : gestalt.umrissen).push({ quelle: netz.geometry, lage });
  }
  return gestalten;
}

/**
 * Names the state in which a node is hidden; 0 means none. The lookahead in the hose patterns
 * exempts the cock, which stays visible when its hose is hidden.
 */
function maskeVon(ding: Object3D | null): number {
  if (!ding) return 0;
  const { name, userData } = ding;
  if (userData.art === "bordwand" || userData.art === "stirnwand") return VERBORGEN.waende;
  if (userData.art === "schiebetuer") return userData.stand === "offen" ? VERBORGEN.tuerOffen : VERBORGEN.tuerZu;
  if (name.startsWith("kupplung_vorn")) return VERBORGEN.kupplungVorn;
  if (name.startsWith("kupplung_hinten")) return VERBORGEN.kupplungHinten;
  if (/^luftschlauch_vorn(?!_hahn)/.test(name)) return VERBORGEN.schlauchVorn;
  return /^luftschlauch_hinten(?!_hahn)/.test(name) ? VERBORGEN.schlauchHinten : 0;
}

interface Rohteil extends Gestalt {
  form: BufferGeometry;
  knoten: Teilknoten[];
}

/** Gleiche Radsätze oder Drehgestelle werden ein Teil. */
function legeZusammen(gestalten: Map<Object3D | null, Gestalt>): Rohteil[] {
  // The fixed body has no node and is never merged with a moving part. A merged part keeps the
  // geometry of its first node, yet each node retains its own mask, so equal couplings at both
  // ends can still be hidden separately.
  const teile: Rohteil[] = [];
  for (const [ding, gestalt] of gestalten) {
    const form = verschmelze([...gestalt.umrissen, ...gestalt.ohneLinie], WAGENMERKMALE);
    const knoten = { ding, maske: maskeVon(ding) };
    const gleiches = ding && teile.find((teil) => teil.knoten[0].ding && gleicheGestalt(teil.form, form));
    if (gleiches) gleiches.knoten.push(knoten);
    else teile.push({ ...gestalt, form, knoten: [knoten] });
  }
  return teile;
}

/**
 * Turns one raw part into draw ranges in the shared corner store, one per material: body, glass,
 * hull and lines.
 */
function legeTeil(roh: Rohteil, { bild: { vorrat }, werte, felder }: Wagenmodell3d, glasDicht = false): Teilbild {
  const trenne = (form: BufferGeometry, namen: string[]) =>
    trenneNachFeldern(
      form,
      namen.map((name) => felder[name]),
    );
  const [, glas] = trenne(roh.form, GLASFELDER);
  // Behind opaque glass the interior cannot be seen, so its triangles are dropped, but just in
  // parts that have glass at all.
  const weglassen = glas && glasDicht ? [...GLASFELDER, ...INNENFELDER] : GLASFELDER;
  const [umriss, rest] = [roh.umrissen, roh.ohneLinie].map((stuecke) =>
    stuecke.length > 0 ? trenne(verschmelze(stuecke, WAGENMERKMALE), weglassen)[0] : undefined,
  );
  // Computed once and used twice, for the smooth normals and for the crease edges.
  const gleich = umriss && gleicheEcken(umriss);
  umriss?.setAttribute("glattN", glatteNormalen(umriss, gleich));

  const { ding } = roh.knoten[0];
  const art = ding?.userData.art;
  const mitLinien =
    !ding || art === "seitenwand" || art === "schiebetuer" || (art === "bau" && MIT_LINIEN.test(ding.name));
  const lege = (form?: BufferGeometry) => form && vorrat.legeDreiecke(form, werte);
  // Die Hülle zeichnet die vorderen Ecken des Körpers noch einmal.
  const [huelle, dahinter] = [lege(umriss), lege(rest)];
  // The outlined corners are laid first and the rest directly after, so one range covers both: 300
  // and 120 corners make a body of 420, of which the hull redraws the first 300. Laying anything
  // else between the two calls would break this.
  const koerper = huelle && dahinter ? { ...huelle, ecken: huelle.ecken + dahinter.ecken } : (huelle ?? dahinter);
  const spannen: [Stoffname, Spanne | undefined][] = [
    [!ding || MIT_SCHATTEN.has(art) ? "toon" : "toonBewegt", koerper],
    [glasDicht ? "glasDicht" : "glas", lege(glas)],
    ["huelle", huelle],
    ["linien", mitLinien && umriss ? vorrat.legeKnicke(knickkanten(umriss, gleich)) : undefined],
  ];
  return spannen.flatMap(([stoff, spanne]) => (spanne?.ecken ? [{ stoff, spanne }] : []));
}

function linienFarbeAus({ linien_feld: feld, farbfelder }: Wagentafel, farben: Uint32Array): Color | undefined {
  // An unknown name or a missing field ends at index -1, which a typed array answers with
  // undefined, so no line colour is set.
  const bytes = farben[(typeof feld === "string" ? farbfelder?.[feld] : feld) ?? -1];
  if (bytes === undefined) return undefined;
  // Red is in the lowest byte: 0xff204080 yields 128, 64 and 32, each divided by 255.
  const [r, g, b] = [0, 8, 16].map((stelle) => ((bytes >> stelle) & 255) / 255);
  return new Color().setRGB(r, g, b, SRGBColorSpace);
}

/** `bildFuer` gibt das Bild, in das ein Modell mit diesem Atlas oder ohne einen zeichnet. */
export async function ladeWagenmodell(
  name: string,
  bildFuer: (atlas: Nietatlas | null) => Satzbild,
  { gegen, jeKnoten, glasDicht, hole = holeWagendatei }: Modellwunsch,
): Promise<Wagenmodell3d> {
  const daten = await hole(name);
  const { scene: wurzel, animations, farben } = daten;
  const netze = wurzel.getObjectsByProperty("isMesh", true) as Mesh[];
  const stoff = netze
    .flatMap(({ material }) => material as MeshStandardMaterial)
    .find((einer) => einer.name === TAFELSTOFF && einer.map);
  // Without the colour table there are no field colours to write into the corners, so loading
  // stops here.
  if (!stoff || !farben) throw new Error(`Wagen 3D: ohne Farbtafel ${name}.glb`);
  const angaben: Wagentafel = stoff.userData;
  const atlas = stoff.normalMap && {
    bild: stoff.normalMap,
    nietHeller: angaben.nietkopf_heller ?? 0.3,
    linienFarbe: linienFarbeAus(angaben, farben),
  };
  const mixer = animations.length > 0 ? new AnimationMixer(wurzel) : null;
  for (const clip of animations) mixer?.clipAction(clip).play();
  // Poses the animated nodes at time 0 before the matrices are updated. Both must precede
  // `sammleGestalten`, which reads world matrices, and the rest poses stored at the end.
  mixer?.setTime(0);
  wurzel.updateMatrixWorld(true);

  const modell: Wagenmodell3d = {
    wurzel,
    mixer,
    dauer: Math.max(0, ...animations.map(({ duration }) => duration)),
    teile: [],
    ruhe: new Map(),
    extras: wurzel.userData,
    bild: bildFuer(atlas),
    werte: { farben, arten: stoffArten(angaben.farbfelder, name) },
    felder: angaben.farbfelder ?? {},
    kasten: new Box3(),
  };
  const gestalten = sammleGestalten(daten, netze);
  for (const roh of legeZusammen(gestalten)) {
    modell.kasten.union(kastenUm({ quelle: roh.form, lage: new Matrix4() }));
    // Room for every node of a merged part: two equal bogies at 24 instances per node need 48.
    const max = jeKnoten(modell.extras) * roh.knoten.length;
    modell.teile.push(new Wagenteil3d(roh.knoten, max, legeTeil(roh, modell, glasDicht), modell.bild, gegen));
  }
  // Gestellt werden nur noch die Träger.
  for (const netz of netze) if (!gestalten.has(netz) && netz.userData.art === "ohne_linie") netz.removeFromParent();
  // Runs after the surplus meshes are detached, so they get no entry. Positions are cloned because
  // the nodes are moved later.
  wurzel.traverse((ding) => modell.ruhe.set(ding, { ort: ding.position.clone(), drehung: ding.quaternion.clone() }));
  return modell;
}
