// Macht aus einer Datei eine Aufnahme zum Spielen. Safari liest Ogg Vorbis erst seit 18.4; davor entpackt es ein eigener
// Faden, der sonst nie geladen wird.
import type { Tonspur } from "./vorbis.ts";

async function baueAufnahme(ctx: BaseAudioContext, { takt, kanaele }: Tonspur): Promise<AudioBuffer> {
  const aufnahme = ctx.createBuffer(kanaele.length, kanaele[0].length, takt);
  for (const [i, kanal] of kanaele.entries()) aufnahme.copyToChannel(kanal, i);
  if (takt === ctx.sampleRate) return aufnahme;
  // Ein Hallraum nimmt nur Aufnahmen im Takt der Ausgabe.
  const proben = Math.ceil(aufnahme.duration * ctx.sampleRate);
  const umrechner = new OfflineAudioContext(kanaele.length, proben, ctx.sampleRate);
  const spieler = umrechner.createBufferSource();
  spieler.buffer = aufnahme;
  spieler.connect(umrechner.destination);
  spieler.start();
  return umrechner.startRendering();
}

export class Aufnahmeleser {
  private entpacker?: Worker;

  constructor(private readonly ctx: BaseAudioContext) {}

  async lies(datei: ArrayBuffer): Promise<AudioBuffer> {
    try {
      // Was der Browser lesen soll, behält er, auch wenn er es nicht kann.
      return await this.ctx.decodeAudioData(datei.slice(0));
    } catch {
      this.entpacker ??= new Worker(new URL("./vorbisWorker.ts", import.meta.url), { type: "module" });
    }
    return baueAufnahme(this.ctx, await this.entpacke(this.entpacker, datei));
  }

  schliesse(): void {
    this.entpacker?.terminate();
  }

  private entpacke(entpacker: Worker, datei: ArrayBuffer): Promise<Tonspur> {
    const { port1, port2 } = new MessageChannel();
    return new Promise((fertig, nicht) => {
      port1.onmessage = ({ data }: MessageEvent<Tonspur | null>) => {
        port1.close();
        if (data) fertig(data);
        else nicht(new Error("Kein Ogg Vorbis"));
      };
      entpacker.addEventListener("error", (fehler) => {
        // Er antwortet nie mehr; wer nach ihm kommt, wartete sonst ewig.
        if (this.entpacker === entpacker) this.entpacker = undefined;
        nicht(fehler);
      });
      entpacker.postMessage(datei, [datei, port2]);
    });
  }
}
