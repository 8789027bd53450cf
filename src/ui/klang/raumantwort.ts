// Der Nachhall eines Raums. Eine lange Antwort am Stück zu setzen, hielte den Faden spürbar auf: Darum falten mehrere
// kurze nebeneinander, jede um ihren Anfang verzögert. Zusammen klingen sie genau wie die ganze.
import { regler } from "./klangnetz.ts";

const STUECK_S = 0.55;

function baueStueck(ctx: BaseAudioContext, antwort: AudioBuffer, ab: number, proben: number): ConvolverNode {
  const stueck = ctx.createBuffer(antwort.numberOfChannels, proben, antwort.sampleRate);
  for (let kanal = 0; kanal < antwort.numberOfChannels; kanal++) {
    stueck.getChannelData(kanal).set(antwort.getChannelData(kanal).subarray(ab, ab + proben));
  }
  const falter = ctx.createConvolver();
  // Vor dem Setzen der Antwort, sonst gleicht der Browser sie doch an.
  falter.normalize = false;
  falter.buffer = stueck;
  return falter;
}

/** Gibt den Eingang des Raums. Jedes Stück entsteht in einer eigenen Aufgabe, der Anfang zuerst. */
export function baueRaum(ctx: BaseAudioContext, antwort: AudioBuffer, ziel: AudioNode): GainNode {
  const eingang = regler(ctx, 1);
  const { length, sampleRate, duration } = antwort;
  const proben = Math.ceil(length / Math.ceil(duration / STUECK_S));
  const baueAb = (ab: number): void => {
    const verzug = ctx.createDelay(duration);
    verzug.delayTime.value = ab / sampleRate;
    eingang.connect(verzug);
    const falter = baueStueck(ctx, antwort, ab, Math.min(proben, length - ab));
    verzug.connect(falter);
    falter.connect(ziel);
    if (ab + proben < length) setTimeout(baueAb, 0, ab + proben);
  };
  setTimeout(baueAb, 0, 0);
  return eingang;
}
