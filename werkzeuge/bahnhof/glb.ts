// Schreibt ein Netz mit Farbtafel und Schildplätzen als GLB: Lagen in Zentimetern, Normalen und Felder in Bytes.
import { deflateSync } from "node:zlib";
import type { Flaechennetz, Punkt3 } from "./netz";

/**
 * Packs mesh, colour image and sign positions into one binary glTF file. schreibeGlb squeezes the
 * vertex data into small integers, gets the image from schreibePng, lays all blocks one after
 * another and describes them in JSON. The order of the blocks, their numbers in the JSON and their
 * offsets depend on each other and must be changed together.
 */
const CRC = Uint32Array.from({ length: 256 }, (_, n) => {
  let c = n;
  for (let k = 0; k < 8; k++) c = c & 1 ? 0xedb88320 ^ (c >>> 1) : c >>> 1;
  return c;
});

function pngStueck(art: string, daten: Uint8Array): Buffer {
  const stueck = Buffer.alloc(daten.length + 12);
  stueck.writeUInt32BE(daten.length, 0);
  stueck.write(art, 4, "latin1");
  stueck.set(daten, 8);
  let crc = 0xffffffff;
  // The checksum covers type and data, not the length field before them.
  for (const wert of stueck.subarray(4, daten.length + 8)) crc = CRC[(crc ^ wert) & 255] ^ (crc >>> 8);
  stueck.writeUInt32BE((crc ^ 0xffffffff) >>> 0, daten.length + 8);
  return stueck;
}

export function schreibePng(kante: number, rgba: Uint8Array): Buffer {
  const kopf = Buffer.alloc(13);
  kopf.writeUInt32BE(kante, 0);
  kopf.writeUInt32BE(kante, 4);
  kopf.set([8, 6, 0, 0, 0], 8);
  // Each row has one extra byte at its start for the PNG filter; alloc leaves it at 0, meaning
  // unfiltered.
  const zeilen = Buffer.alloc(kante * (kante * 4 + 1));
  for (let y = 0; y < kante; y++) {
    zeilen.set(rgba.subarray(y * kante * 4, (y + 1) * kante * 4), y * (kante * 4 + 1) + 1);
  }
  const marke = Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]);
  const teile = [
    pngStueck("IHDR", kopf),
    pngStueck("IDAT", deflateSync(zeilen, { level: 9 })),
    pngStueck("IEND", Buffer.alloc(0)),
  ];
  return Buffer.concat([marke, ...teile]);
}

export interface Schild {
  lage: Punkt3;
  extras: Record<string, string | number>;
}

const SHORT = 5122;
const BYTE = 5120;
const UBYTE = 5121;
const USHORT = 5123;

/**
 * Rounds up to a multiple of four: 5 becomes 8, 8 stays 8.
 */
const aufVier = (n: number) => (n + 3) & ~3;

export function schreibeGlb(
  netz: Flaechennetz,
  farbtafel: Uint8Array,
  farbfelder: Record<string, number>,
  schilder: readonly Schild[],
): Buffer {
  const ecken = netz.feld.length;
  // Indices are written with 16 bits; more corners would wrap round and join the wrong points.
  if (ecken > 65535) throw new Error("zu viele Ecken: " + ecken);
  // Four values per corner although three are used, two for felder: the spare ones keep each entry
  // on a four-byte boundary. Centimetres in 16 bits reach about 327 m either way.
  const lage = new Int16Array(ecken * 4);
  const normale = new Int8Array(ecken * 4);
  const felder = new Uint8Array(ecken * 4);
  for (let k = 0; k < ecken; k++) {
    for (let a = 0; a < 3; a++) {
      lage[k * 4 + a] = Math.round(netz.lage[k * 3 + a] * 100);
      normale[k * 4 + a] = Math.round(netz.normale[k * 3 + a] * 127);
    }
    const feld = netz.feld[k];
    // Middle of the field as a byte. Field 10 gives 80 and 207, which is close enough to the
    // centre to stay inside the field.
    felder[k * 4] = Math.round((((feld % 8) + 0.5) / 8) * 255);
    felder[k * 4 + 1] = Math.round(((7 - Math.floor(feld / 8) + 0.5) / 8) * 255);
  }
  // This order sets the bufferView numbers 0 to 4 used below.
  const stuecke = [lage, normale, felder, Uint16Array.from(netz.index), schreibePng(8, farbtafel)].map((feld) =>
    Buffer.from(feld.buffer, feld.byteOffset, feld.byteLength),
  );
  let ab = 0;
  const sichten = stuecke.map((stueck, k) => {
    // byteLength is the true length, while ab moves on to the next multiple of four. Only the
    // three vertex blocks have a stride.
    const sicht = { buffer: 0, byteOffset: ab, byteLength: stueck.length, ...(k < 3 ? { byteStride: k ? 4 : 8 } : {}) };
    ab += aufVier(stueck.length);
    return sicht;
  });
  // Smallest and largest value per axis, in stored centimetres like the accessor itself, not in
  // metres.
  const grenze = (wie: (...werte: number[]) => number) =>
    [0, 1, 2].map((a) => lage.reduce((wert, w, k) => (k % 4 === a ? wie(wert, w) : wert), lage[a]));
  // The building node scales by 0.01 to get back to metres. The signs are its siblings, not its
  // children, because their positions are in metres already.
  const json = {
    asset: { version: "2.0" },
    extensionsUsed: ["KHR_mesh_quantization"],
    extensionsRequired: ["KHR_mesh_quantization"],
    scene: 0,
    scenes: [{ nodes: [0, ...schilder.map((_, k) => k + 1)] }],
    nodes: [
      { mesh: 0, name: "bahnhof", scale: [0.01, 0.01, 0.01] },
      ...schilder.map(({ lage: translation, extras }) => ({ translation, extras: { art: "namensschild", ...extras } })),
    ],
    meshes: [{ primitives: [{ attributes: { POSITION: 0, NORMAL: 1, TEXCOORD_1: 2 }, indices: 3, material: 0 }] }],
    materials: [{ extras: { farbfelder }, pbrMetallicRoughness: { baseColorTexture: { index: 0, texCoord: 1 } } }],
    textures: [{ sampler: 0, source: 0 }],
    samplers: [{ magFilter: 9728, minFilter: 9728, wrapS: 33071, wrapT: 33071 }],
    images: [{ bufferView: 4, mimeType: "image/png" }],
    accessors: [
      { bufferView: 0, componentType: SHORT, count: ecken, type: "VEC3", min: grenze(Math.min), max: grenze(Math.max) },
      { bufferView: 1, componentType: BYTE, normalized: true, count: ecken, type: "VEC3" },
      { bufferView: 2, componentType: UBYTE, normalized: true, count: ecken, type: "VEC2" },
      { bufferView: 3, componentType: USHORT, count: netz.index.length, type: "SCALAR" },
    ],
    bufferViews: sichten,
    buffers: [{ byteLength: ab }],
  };
  // Lengths are taken from the encoded bytes, since characters outside ASCII need more than one.
  const text = Buffer.from(JSON.stringify(json));
  const jsonLaenge = aufVier(text.length);
  const datei = Buffer.alloc(12 + 8 + jsonLaenge + 8 + ab, 0);
  datei.writeUInt32LE(0x46546c67, 0);
  datei.writeUInt32LE(2, 4);
  datei.writeUInt32LE(datei.length, 8);
  datei.writeUInt32LE(jsonLaenge, 12);
  datei.writeUInt32LE(0x4e4f534a, 16);
  // The JSON block is padded with spaces, so the text stays valid; the padding in the binary block
  // remains 0.
  datei.fill(0x20, 20, 20 + jsonLaenge);
  datei.set(text, 20);
  const daten = 20 + jsonLaenge;
  datei.writeUInt32LE(ab, daten);
  datei.writeUInt32LE(0x004e4942, daten + 4);
  for (const [k, stueck] of stuecke.entries()) datei.set(stueck, daten + 8 + sichten[k].byteOffset);
  return datei;
}
