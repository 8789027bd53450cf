// Schreibt ein Modell als gepacktes glTF. Dieselbe Eingabe gibt dieselben Bytes.
import { Document, type Material, type Node, NodeIO } from "@gltf-transform/core";
import { KHRDracoMeshCompression } from "@gltf-transform/extensions";
import draco from "draco3dgltf";
import { encode } from "fast-png";
import type { Knoten, Modell, Netz } from "./baukasten/modell.ts";

/**
 * Frame i of a movement lies at i / 24 seconds, so frame 24 falls on one second.
 */
const BILDER_JE_S = 24;
const NAECHSTES_FELD = 9728;
const AM_RAND_FESTHALTEN = 33071;

/**
 * Keeps the promise rather than its result, so calls that overlap share one start of the Draco
 * modules. A failed start is kept as well.
 */
let schreiber: Promise<NodeIO> | undefined;

/** Liest und schreibt Dateien mit Draco. */
export function holeDateischnittstelle(): Promise<NodeIO> {
  schreiber ??= Promise.all([draco.createEncoderModule(), draco.createDecoderModule()]).then(([packer, entpacker]) =>
    new NodeIO()
      .registerExtensions([KHRDracoMeshCompression])
      .registerDependencies({ "draco3d.encoder": packer, "draco3d.decoder": entpacker }),
  );
  return schreiber;
}

/**
 * Quaternion for a turn about z, which needs the half angle: 180 degrees gives [0, 0, 1, 0].
 */
const umZ = (winkel: number): [number, number, number, number] => [0, 0, Math.sin(winkel / 2), Math.cos(winkel / 2)];

/**
 * Collects everything that belongs to one output document. Materials, the buffer and the animation
 * clip are shared by all nodes of a model, so an instance serves exactly one model.
 */
class Datei {
  readonly dokument = new Document();
  readonly #puffer = this.dokument.createBuffer();
  readonly #stoffe = new Map<string, Material>();
  /**
   * Created by the first moving node and reused by the rest. Its time axis has that node's number
   * of frames, so all moving nodes of a model must have equally many.
   */
  #bewegung?: { clip: ReturnType<Document["createAnimation"]>; zeiten: ReturnType<Document["createAccessor"]> };

  constructor(readonly modell: Modell) {}

  #werte(art: "SCALAR" | "VEC2" | "VEC3" | "VEC4", zahlen: readonly number[]) {
    return this.dokument.createAccessor().setType(art).setArray(new Float32Array(zahlen)).setBuffer(this.#puffer);
  }

  /**
   * One material per name, so meshes with the same name share it. Only `m_farbe` gets the colour
   * table; the others stay plain.
   */
  #stoff(name: string): Material {
    const bekannt = this.#stoffe.get(name);
    if (bekannt) return bekannt;
    const stoff = this.dokument.createMaterial(name).setMetallicFactor(0);
    this.#stoffe.set(name, stoff);
    if (name !== "m_farbe") return stoff;
    const png = encode({ width: 8, height: 8, data: this.modell.farbtafel });
    stoff.setDoubleSided(true).setExtras(this.modell.tafelangaben);
    stoff.setBaseColorTexture(this.dokument.createTexture("farbtafel").setImage(png).setMimeType("image/png"));
    // Each colour is a single pixel. Smoothing or wrapping would mix in neighbouring fields, and
    // the table is addressed by the second set of texture coordinates.
    stoff
      .getBaseColorTextureInfo()!
      .setTexCoord(1)
      .setMagFilter(NAECHSTES_FELD)
      .setMinFilter(NAECHSTES_FELD)
      .setWrapS(AM_RAND_FESTHALTEN)
      .setWrapT(AM_RAND_FESTHALTEN);
    return stoff;
  }

  #netz(name: string, { stoff, lage, normale, uv, uv1, leer, index }: Netz) {
    const nummern = this.dokument
      .createAccessor()
      .setType("SCALAR")
      .setArray(new Uint32Array(index))
      .setBuffer(this.#puffer);
    const dreiecke = this.dokument
      .createPrimitive()
      .setMaterial(this.#stoff(stoff))
      .setIndices(nummern)
      .setAttribute("POSITION", this.#werte("VEC3", lage))
      .setAttribute("NORMAL", this.#werte("VEC3", normale))
      .setAttribute("TEXCOORD_0", this.#werte("VEC2", uv))
      .setAttribute("TEXCOORD_1", this.#werte("VEC2", uv1));
    // In glTF a morph target holds offsets from the base positions, so `leer` needs one offset per
    // vertex, in the same order as `lage`.
    if (leer)
      dreiecke.addTarget(
        this.dokument.createPrimitiveTarget("leer").setAttribute("POSITION", this.#werte("VEC3", leer)),
      );
    return this.dokument.createMesh(name).addPrimitive(dreiecke);
  }

  #bewege(ziel: Node, bilder: NonNullable<Knoten["bilder"]>): void {
    const { dokument } = this;
    this.#bewegung ??= {
      clip: dokument.createAnimation("lauf"),
      zeiten: this.#werte(
        "SCALAR",
        bilder.map((_, i) => i / BILDER_JE_S),
      ),
    };
    const { clip, zeiten } = this.#bewegung;
    const spuren = [
      ["translation", "VEC3", bilder.map(({ ort }) => ort)],
      ["rotation", "VEC4", bilder.map(({ winkel }) => umZ(winkel))],
    ] as const;
    for (const [was, art, werte] of spuren) {
      // Drops a track that never leaves its first value, and the node's resting transform stands
      // in for it. A wheel spinning in place keeps only its rotation track.
      if (werte.every((wert) => wert.every((v, i) => Math.abs(v - werte[0][i]) < 1e-6))) continue;
      const spur = dokument.createAnimationSampler().setInput(zeiten).setOutput(this.#werte(art, werte.flat()));
      clip
        .addSampler(spur)
        .addChannel(dokument.createAnimationChannel().setTargetNode(ziel).setTargetPath(was).setSampler(spur));
    }
  }

  /**
   * Builds the node and then its children in the given order, which also fixes the order in the
   * file.
   */
  knoten({ name, ort: [x, y, z], winkel = 0, extras, netz, kinder, bilder }: Knoten): Node {
    const knoten = this.dokument.createNode(name).setTranslation([x, y, z]).setRotation(umZ(winkel)).setExtras(extras);
    if (netz) knoten.setMesh(this.#netz(name, netz));
    if (bilder) this.#bewege(knoten, bilder);
    for (const kind of kinder) knoten.addChild(this.knoten(kind));
    return knoten;
  }
}

/**
 * The scene is filled first, then Draco is declared, and only the final write needs the encoder.
 * Draco is marked as required because readers without it cannot decode the meshes.
 */
export async function schreibeGlb(modell: Modell): Promise<Uint8Array> {
  const datei = new Datei(modell);
  const { dokument } = datei;
  const szene = dokument.createScene().setExtras(modell.extras);
  dokument.getRoot().setDefaultScene(szene);
  for (const knoten of modell.knoten) szene.addChild(datei.knoten(knoten));
  // With 14 bits a mesh 8 m long is stored in steps of about half a millimetre. Changing these
  // options changes the bytes of each file with a mesh.
  dokument
    .createExtension(KHRDracoMeshCompression)
    .setRequired(true)
    .setEncoderOptions({ encodeSpeed: 1, quantizationBits: { POSITION: 14, NORMAL: 7, TEX_COORD: 9 } });
  return (await holeDateischnittstelle()).writeBinary(dokument);
}
