// Lädt die echten Modelldateien ohne Browser.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { NodeIO } from "@gltf-transform/core";
import { KHRDracoMeshCompression } from "@gltf-transform/extensions";
import draco from "draco3dgltf";
import { PerspectiveCamera, Texture, type Vector2 } from "three";
import { GLTFLoader } from "three/examples/jsm/loaders/GLTFLoader.js";
import { wagenBremsen } from "../../zeichnen/zug/wagenbremsen.ts";
import { leseLadung } from "../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../zeichnen/zug/zugliste.ts";
import { szenenlicht } from "../licht/szenenlicht.ts";
import type { Zugverband } from "../zug/verband/zugverband.ts";
import { baueWagenkatalog } from "./katalog/wagenkatalog.ts";
import { alsModelldaten } from "./modell/wagendatei.ts";
import { type Ladewunsch, ladeWagen3d } from "./satz/ladeWagen3d.ts";

/**
 * Counted from this module's folder, so the tests find the models whatever the working directory
 * is.
 */
export const modellpfad = (name: string) => join(import.meta.dirname, `../../../oeffentlich/modelle/${name}.glb`);

/**
 * Holds the promise rather than the finished reader: models requested at the same time then wait
 * for one decoder instead of each starting their own.
 */
let leser: Promise<NodeIO> | undefined;

const holeLeser = () =>
  (leser ??= draco
    .createDecoderModule()
    .then((entpacker) =>
      new NodeIO().registerExtensions([KHRDracoMeshCompression]).registerDependencies({ "draco3d.decoder": entpacker }),
    ));

/** Der Entpacker des Browsers braucht einen Worker; hier wird vorher entpackt. */
export async function liesModell(name: string) {
  const schnittstelle = await holeLeser();
  const dokument = await schnittstelle.readBinary(readFileSync(modellpfad(name)));
  // The geometry is already unpacked in memory here. With the extensions disposed, `writeBinary`
  // writes plain buffers that GLTFLoader can read without a Draco decoder.
  for (const erweiterung of dokument.getRoot().listExtensionsUsed()) erweiterung.dispose();
  // Images can't be decoded here, so the plugin answers each texture request with an empty
  // texture.
  const lader = new GLTFLoader().register(() => ({ name: "leereTafel", loadTexture: async () => new Texture() }));
  // `slice` copies the bytes, so that `buffer` starts at the file's first byte and holds nothing
  // else.
  return alsModelldaten(await lader.parseAsync((await schnittstelle.writeBinary(dokument)).slice().buffer, ""));
}

/**
 * The keys are the goods, the values their number of wagons. `wunsch` is spread last, so a test
 * may also bring its own `hole`.
 */
export const ladeProbesatz = (anzahl: Record<string, number>, wunsch: Ladewunsch = {}) =>
  ladeWagen3d(baueWagenkatalog(Object.keys(anzahl), !wunsch.glasDicht), szenenlicht, new Map(Object.entries(anzahl)), {
    hole: liesModell,
    ...wunsch,
  });

/**
 * 2000 by 1000 pixels fits the aspect of 2 in `probekamera`, whose distance formula relies on the
 * height of 1000.
 */
export const PROBEBILD = { getDrawingBufferSize: (ziel: Vector2) => ziel.set(2000, 1000) };

/** Schaut quer auf den Punkt x des Gleises, aus der Ferne, in der ein Meter so viele Bildpunkte misst. */
export function probekamera(pxJeMeter: number, x = 0): PerspectiveCamera {
  // At 90 degrees the visible height is twice the distance, so 1000 pixels cover 2 · 500 /
  // pxJeMeter metres. For 50 pixels per metre the camera stands at z = 10 and sees 20 m. The near
  // and far planes keep the track's centre line in view only for values from 0.1 to 500. No
  // turning is needed, since a camera looks along -z by default.
  const kamera = new PerspectiveCamera(90, 2, 1, 5000);
  kamera.position.set(x, 1, 500 / pxJeMeter);
  return kamera;
}

/** Ein Zug ohne Lokmodell, dessen Karten nur ihre Lage kennen. */
export function probezug(ladung: string, mehr: Partial<Zugverband> = {}): Zugverband {
  const fahrzeuge = legeZugMittigAus(leseLadung(ladung), "t3");
  const teile = fahrzeuge.map(({ art, mitteM, einheiten }) => ({
    ...{ ohneBild: art === "waggon", kuppelt: true, mitteM, ruheM: mitteM },
    ...{ cx: einheiten / 2, haken: [0, einheiten] },
  }));
  const bremsen = wagenBremsen(fahrzeuge, "t3", true);
  const lage = { s: 0, richtung: 1, gleis: 0, wegM: 0, deck: 1 };
  // `mehr` comes last and overrides any default. The cast hides that other fields of a Zugverband
  // are absent, so code under test that reads them gets undefined.
  return {
    eigen: true,
    fahrzeuge,
    teile,
    bremsen,
    besetzung: null,
    lokTeile: [],
    ...lage,
    ...mehr,
  } as unknown as Zugverband;
}
