/*
 * Turns a complete file into sample channels plus their rate, using a fresh decoder per call. A
 * result without samples counts as an error, so callers get sound or a rejection.
 */
import { OggVorbisDecoder } from "@wasm-audio-decoders/ogg-vorbis";

export interface Tonspur {
  /** Proben in der Sekunde */
  takt: number;
  kanaele: Float32Array<ArrayBuffer>[];
}

/** Entpackt eine ganze Datei Ogg Vorbis. */
export async function entpackeVorbis(datei: ArrayBuffer): Promise<Tonspur> {
  const entpacker = new OggVorbisDecoder();
  await entpacker.ready;
  try {
    const { channelData, sampleRate, samplesDecoded } = await entpacker.decodeFile(new Uint8Array(datei));
    if (samplesDecoded === 0) throw new Error("Die Datei enthält keinen Ton.");
    return { takt: sampleRate, kanaele: channelData as Tonspur["kanaele"] };
  } finally {
    // Runs on failure too, because the decoder's WebAssembly memory must be released by hand.
    entpacker.free();
  }
}
