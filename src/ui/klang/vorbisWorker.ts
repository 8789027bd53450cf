import { entpackeVorbis } from "./vorbis.ts";

/** Eine Datei nach der anderen: Der Entpacker hält jede ganz im Speicher. */
let zuletzt: Promise<void> = Promise.resolve();

self.onmessage = ({ data, ports: [antwort] }: MessageEvent<ArrayBuffer>) => {
  zuletzt = zuletzt.then(async () => {
    const spur = await entpackeVorbis(data).catch(() => null);
    antwort.postMessage(spur, { transfer: spur?.kanaele.map(({ buffer }) => buffer) ?? [] });
  });
};
