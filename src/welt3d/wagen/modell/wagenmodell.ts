// Zerlegt eine Modelldatei in Teile, die als Instanzen gezeichnet werden.
import {
  type AnimationClip,
  AnimationMixer,
  Box3,
  type BufferGeometry,
  type Group,
  type Material,
  Matrix4,
  type Mesh,
  type MeshStandardMaterial,
  type Object3D,
  PropertyBinding,
  type Quaternion,
  type Vector3,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { alsFarbtafel, TAFELSTOFF } from "../../zug/stoffe/farbtafel";
import { huellNetz } from "../../zug/stoffe/umriss";
import { baueKantenLinien, bereiteGeometrie, gleicheGestalt, trenneNachFeldern } from "./geometrie";
import { baueWagenStoffe, type Satzlicht, TIEFENSTOFF, type Wagenstoffe, type Wagentafel } from "./wagenstoffe";
import { type Teilknoten, VERBORGEN, Wagenteil3d } from "./wagenteil";

export type Modellangaben = Record<string, unknown>;

export interface Modelldaten {
  scene: Object3D;
  animations: AnimationClip[];
}

export interface Wagenmodell3d {
  wurzel: Object3D;
  mixer: AnimationMixer | null;
  dauer: number;
  teile: Wagenteil3d[];
  ruhe: Map<Object3D, { ort: Vector3; drehung: Quaternion }>;
  extras: Modellangaben;
  stoffe: Wagenstoffe;
  felder: Readonly<Record<string, number>>;
  kasten: Box3;
}

/** Wohin die Netze eines Satzes kommen. */
export interface Satzbau extends Satzlicht {
  gruppe: Group;
  nurBild: Object3D[];
}

export interface Modellwunsch {
  gegen: 0 | 1;
  jeKnoten: (extras: Modellangaben) => number;
  glasDicht?: boolean;
}

const MIT_SCHATTEN = new Set(["bordwand", "stirnwand", "seitenwand", "schiebetuer", "luftschlauch_hahn"]);
const BEWEGT = new Set([
  ...MIT_SCHATTEN,
  ..."drehgestell bremse puffer kupplung kupplungsknick luftschlauch fahrgast bau".split(" "),
]);
const MIT_LINIEN = /^(kran_|buehne|schlitten|arm)/;
const GLASFELDER = ["scheibe", "scheibe_innen"];
const INNENFELDER =
  "innen_holz innen_tuer innen_decke innen_boden bank polster1 polster2 stuhl lampe vorhang tischtuch koffer1 koffer2".split(
    " ",
  );

/** Was von einem Knoten bewegt wird. Teile ohne Linie fahren starr mit ihm und brauchen keine eigene Instanz. */
interface Gestalt {
  alles: BufferGeometry[];
  umrissen: BufferGeometry[];
}

function sammleGestalten({ scene, animations }: Modelldaten, netze: readonly Mesh[]): Map<Object3D | null, Gestalt> {
  const spuren = animations.flatMap(({ tracks }) => tracks);
  const getrieben = new Set(spuren.map(({ name }) => PropertyBinding.parseTrackName(name).nodeName));
  const gestalten = new Map<Object3D | null, Gestalt>();
  for (const netz of netze) {
    let [traeger, ohneLinie] = [netz as Object3D, false];
    for (; traeger !== scene; traeger = traeger.parent!) {
      ohneLinie ||= traeger.userData.art === "ohne_linie";
      if (BEWEGT.has(traeger.userData.art) || getrieben.has(traeger.name)) break;
    }
    const imTraeger = new Matrix4().copy(traeger.matrixWorld).invert().multiply(netz.matrixWorld);
    const form = bereiteGeometrie(netz.geometry).applyMatrix4(imTraeger);
    const schluessel = traeger === scene ? null : traeger;
    const gestalt = gestalten.get(schluessel) ?? { alles: [], umrissen: [] };
    gestalten.set(schluessel, gestalt);
    gestalt.alles.push(form);
    if (!ohneLinie) gestalt.umrissen.push(form);
  }
  return gestalten;
}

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

interface Rohteil {
  form: BufferGeometry;
  umrissen: BufferGeometry[];
  knoten: Teilknoten[];
}

/** Gleiche Radsätze oder Drehgestelle werden ein Teil. */
function legeZusammen(gestalten: Map<Object3D | null, Gestalt>): Rohteil[] {
  const teile: Rohteil[] = [];
  for (const [ding, { alles, umrissen }] of gestalten) {
    const form = mergeGeometries(alles);
    const knoten = { ding, maske: maskeVon(ding) };
    const gleiches = ding && teile.find((teil) => teil.knoten[0].ding && gleicheGestalt(teil.form, form));
    if (gleiches) gleiches.knoten.push(knoten);
    else teile.push({ form, umrissen, knoten: [knoten] });
  }
  return teile;
}

function baueTeil(roh: Rohteil, modell: Wagenmodell3d, bau: Satzbau, wunsch: Modellwunsch): Wagenteil3d {
  const { stoffe, felder, extras } = modell;
  const teil = new Wagenteil3d(roh.knoten, wunsch.jeKnoten(extras) * roh.knoten.length);
  const lege = (form: BufferGeometry | null | undefined, stoff: Material) => {
    if (!form?.index?.count) return;
    const netz = teil.neuesNetz(form, stoff);
    bau.gruppe.add(netz);
    if (stoff === stoffe.toon) netz.userData.schattenStoff = TIEFENSTOFF;
    else bau.nurBild.push(netz);
  };
  const ohne = (form: BufferGeometry, namen: string[]) =>
    trenneNachFeldern(
      form,
      namen.map((name) => felder[name]),
    );

  const { ding } = roh.knoten[0];
  const art = ding?.userData.art;
  const [wand, glas] = ohne(roh.form, GLASFELDER);
  const ohneInneres = glas && wunsch.glasDicht;
  const bauteil = art === "bau" && MIT_LINIEN.test(ding!.name);
  lege(
    ohneInneres ? ohne(wand, INNENFELDER)[0] : wand,
    !ding || MIT_SCHATTEN.has(art) ? stoffe.toon : stoffe.toonBewegt,
  );
  lege(glas, wunsch.glasDicht ? stoffe.glasDicht : stoffe.glas);
  if (roh.umrissen.length === 0) return teil;
  const [umriss] = ohne(mergeGeometries(roh.umrissen), ohneInneres ? [...GLASFELDER, ...INNENFELDER] : GLASFELDER);
  lege(huellNetz(umriss), stoffe.huelle);
  if (!ding || bauteil || art === "seitenwand" || art === "schiebetuer") lege(baueKantenLinien(umriss), stoffe.linien);
  return teil;
}

export function baueWagenmodell(datei: string, daten: Modelldaten, bau: Satzbau, wunsch: Modellwunsch): Wagenmodell3d {
  const { scene: wurzel, animations } = daten;
  const netze = wurzel.getObjectsByProperty("isMesh", true) as Mesh[];
  const stoff = netze
    .flatMap(({ material }) => material as MeshStandardMaterial)
    .find(({ name, map }) => name === TAFELSTOFF && map);
  if (!stoff) throw new Error(`Wagen 3D: ohne Farbtafel ${datei}`);
  const angaben: Wagentafel = { ...stoff.userData, modell: datei };
  const mixer = animations.length > 0 ? new AnimationMixer(wurzel) : null;
  for (const clip of animations) mixer?.clipAction(clip).play();
  mixer?.setTime(0);
  wurzel.updateMatrixWorld(true);

  const modell: Wagenmodell3d = {
    wurzel,
    mixer,
    dauer: Math.max(0, ...animations.map(({ duration }) => duration)),
    teile: [],
    ruhe: new Map(),
    extras: wurzel.userData,
    stoffe: baueWagenStoffe(bau, alsFarbtafel(stoff.map!), stoff.normalMap, angaben, wunsch.gegen),
    felder: angaben.farbfelder ?? {},
    kasten: new Box3(),
  };
  const gestalten = sammleGestalten(daten, netze);
  for (const roh of legeZusammen(gestalten)) {
    roh.form.computeBoundingBox();
    modell.kasten.union(roh.form.boundingBox!);
    modell.teile.push(baueTeil(roh, modell, bau, wunsch));
  }
  // Gestellt werden nur noch die Träger.
  for (const netz of netze) if (!gestalten.has(netz) && netz.userData.art === "ohne_linie") netz.removeFromParent();
  wurzel.traverse((ding) => modell.ruhe.set(ding, { ort: ding.position.clone(), drehung: ding.quaternion.clone() }));
  return modell;
}

export function entsorgeModell({ teile, stoffe }: Wagenmodell3d): void {
  for (const netz of teile.flatMap(({ netze }) => netze)) {
    netz.geometry.dispose();
    netz.dispose();
  }
  stoffe.toon.uniforms.farbfeld.value.dispose();
  stoffe.toon.uniforms.nietAtlas.value?.dispose();
  for (const stoff of Object.values(stoffe)) stoff.dispose();
}
