// Schreibt Wellen als Ogg Vorbis und als WAV.
import { writeFileSync } from "node:fs";
import { createOggEncoder } from "wasm-media-encoders";
import { TAKT, type Welle } from "./signal.ts";

const WAV_TAKT = TAKT / 2;
const KOPF = 44;

/**
 * The encoder is created once and serves every later call. Each call configures it afresh, runs
 * without a pause from encode to finalize, and returns the file size in bytes.
 */
export async function oggSchreiber(): Promise<(pfad: string, kanaele: readonly Welle[], guete: number) => number> {
  const packer = await createOggEncoder();
  return (pfad, kanaele, guete) => {
    packer.configure({ sampleRate: TAKT, channels: kanaele.length === 2 ? 2 : 1, vbrQuality: guete });
    // Der Packer gibt seinen eigenen Speicher heraus: darum die Kopien.
    const teile = [Uint8Array.from(packer.encode(kanaele.map((welle) => Float32Array.from(welle))))];
    // finalize hands out what the encoder still holds back; it has to follow encode and stay last
    // in the file.
    teile.push(Uint8Array.from(packer.finalize()));
    const datei = Buffer.concat(teile);
    writeFileSync(pfad, datei);
    return datei.length;
  };
}

/** 16 Bit, ein Kanal, halber Takt: für kurze Klänge genug. */
export function schreibeWav(pfad: string, welle: Welle): number {
  // Two input samples make one output sample, so an odd last one is dropped: 5 samples give 2.
  const n = Math.floor(welle.length / 2);
  const datei = Buffer.alloc(KOPF + 2 * n);
  datei.write("RIFF", 0);
  // This size leaves out the first 8 bytes: for n = 1000 the file has 2044 bytes and the field
  // says 2036.
  datei.writeUInt32LE(KOPF - 8 + 2 * n, 4);
  datei.write("WAVEfmt ", 8);
  datei.writeUInt32LE(16, 16);
  datei.writeUInt16LE(1, 20);
  datei.writeUInt16LE(1, 22);
  datei.writeUInt32LE(WAV_TAKT, 24);
  datei.writeUInt32LE(WAV_TAKT * 2, 28);
  datei.writeUInt16LE(2, 32);
  datei.writeUInt16LE(16, 34);
  datei.write("data", 36);
  datei.writeUInt32LE(2 * n, 40);
  for (let i = 0; i < n; i++) {
    const wert = (welle[2 * i] + welle[2 * i + 1]) / 2;
    // Clamped before scaling, because writeInt16LE throws on a value outside 16 bits.
    datei.writeInt16LE(Math.round(32_767 * Math.max(-1, Math.min(1, wert))), KOPF + 2 * i);
  }
  writeFileSync(pfad, datei);
  return datei.length;
}
