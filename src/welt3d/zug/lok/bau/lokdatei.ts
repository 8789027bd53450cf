// Holt Modell, Stoffliste und Pflug einer Lok.
import {
  type AnimationClip,
  DefaultLoadingManager,
  ImageBitmapLoader,
  type MeshStandardMaterial,
  type Object3D,
  Texture,
} from "three";
import { pflugDaten, pflugMoeglich } from "../../../../zug/lok/ausruestung.ts";
import type { Lok3dModell } from "../../../../zug/lok/lokModelle.ts";
import { gltfLader } from "../../../modelle/gltfLader.ts";
import { alsFarbtafel, TAFELSTOFF, type Tafelangaben } from "../../stoffe/farbtafel.ts";
import { alleKnoten, artVon, endeVon, istNetz, ortVon } from "./knoten.ts";

interface Stoffliste {
  /** lineare Farben */
  stoffe: Record<string, readonly number[] | undefined>;
  /** Knoten -> Merkmale, die auch für alles unter ihm gelten */
  objekte: Record<string, readonly string[] | undefined>;
}

export interface Lokdatei {
  name: string;
  ort: string;
  szene: Object3D;
  clips: AnimationClip[];
  stoffliste: Stoffliste;
  tafel: Texture | null;
  atlas: Texture | null;
  angaben: Tafelangaben;
  /** der Pflug, wenn er aus einer eigenen Datei stammt */
  pflug: Object3D | null;
}

export const SCHNEEPFLUG = "schneepflug";

/**
 * Linear values like those of the list. ladeLokdatei spreads them last, so they win over entries
 * of the same name.
 */
const PFLUGFARBEN = {
  m_pflug_blech: [0.022, 0.024, 0.026],
  m_pflug_schneide: [0.48, 0.51, 0.55],
  m_pflug_eisen: [0.011, 0.012, 0.012],
};

/**
 * Moves the plough node out of its own file into the engine's tree and returns it. The answer is
 * null, and the tree stays as it was, when there is no plough node, when the engine already
 * carries one, or when it has no front buffer to place it by.
 */
export function bauePflugAn(szene: Object3D, pflugdatei: Object3D | undefined): Object3D | null {
  // ortVon and the placing below read world matrices, which a freshly loaded tree has not worked
  // out yet.
  szene.updateMatrixWorld(true);
  const knoten = alleKnoten(szene);
  const pflug = pflugdatei?.getObjectByName(SCHNEEPFLUG);
  const puffer = knoten.filter((k) => artVon(k) === "puffer" && (k.userData.ende ?? endeVon(k)) === "vorn");
  const hatEigenen = knoten.some((k) => artVon(k) === "anbau" && k.userData.kennung === SCHNEEPFLUG);
  if (!pflug || hatEigenen || puffer.length === 0) return null;
  // The foremost front buffer sets x: buffers at 5.4 and 5.5 put the plough at 5.5. World x is
  // used as local x here, so the scene must stand untransformed at the origin.
  pflug.position.set(Math.max(...puffer.map((k) => ortVon(k).x)), 0, 0);
  szene.add(pflug).updateMatrixWorld(true);
  return pflug;
}

async function holeStoffliste(ort: string): Promise<Partial<Stoffliste>> {
  const antwort = await fetch(DefaultLoadingManager.resolveURL(ort));
  // fetch doesn't reject on a status such as 404, so without this test an error page would go on
  // to the JSON parser.
  if (!antwort.ok) throw new Error(`${ort}: ${antwort.status}`);
  return antwort.json();
}

async function holeFarbfeld(ort: string): Promise<Texture> {
  // Keeps the pixel values as stored: no multiplying by alpha and no colour conversion while
  // decoding.
  const lader = new ImageBitmapLoader().setOptions({ premultiplyAlpha: "none", colorSpaceConversion: "none" });
  return new Texture(await lader.loadAsync(ort));
}

export async function ladeLokdatei({ name, glb, stoffe, farbfeld }: Lok3dModell): Promise<Lokdatei> {
  const groesse = pflugMoeglich(name) ? pflugDaten(name).groesse : null;
  const lader = await gltfLader();
  // The three loads run side by side, and one failure rejects the whole engine. The plough lies
  // beside the model: for size "x", a/b/lok.glb leads to a/b/pflug_x.glb.
  const [modell, liste, pflugdatei] = await Promise.all([
    lader.loadAsync(glb),
    holeStoffliste(stoffe),
    groesse ? lader.loadAsync(glb.replace(/[^/]*$/, `pflug_${groesse}.glb`)) : undefined,
  ]);
  const tafelstoffe = alleKnoten(modell.scene)
    .filter(istNetz)
    .flatMap(({ material }) => material as MeshStandardMaterial)
    .filter((stoff) => stoff.name === TAFELSTOFF);
  // The separate image is fetched just when no panel material in the model brings its own map.
  const tafel = tafelstoffe.find(({ map }) => map)?.map ?? (farbfeld && (await holeFarbfeld(farbfeld)));
  return {
    name,
    ort: glb,
    szene: modell.scene,
    clips: modell.animations,
    stoffliste: { stoffe: { ...liste.stoffe, ...PFLUGFARBEN }, objekte: liste.objekte ?? {} },
    tafel: tafel ? alsFarbtafel(tafel) : null,
    atlas: tafelstoffe[0]?.normalMap ?? null,
    angaben: tafelstoffe[0]?.userData ?? {},
    pflug: bauePflugAn(modell.scene, pflugdatei?.scene),
  };
}
