import { Fadenpost } from "../../../zug/grund/fadenpost.ts";
import type { Dachoptionen } from "./dachschneeMaske.ts";

type Punkte = Uint8ClampedArray<ArrayBuffer>;

export interface DachschneeAuftrag {
  nr: number;
  /** das gemalte Haus und das Bild seiner Formen */
  d: Punkte;
  k: Punkte;
  w: number;
  h: number;
  o: Dachoptionen;
}

export interface DachschneeAntwort {
  nr: number;
  m: Uint8Array<ArrayBuffer> | null;
}

const DACHSCHNEE_FRIST_MS = 20_000;

const post = new Fadenpost<DachschneeAuftrag, DachschneeAntwort>(
  () => new Worker(new URL("./dachschneeWorker.ts", import.meta.url), { type: "module" }),
  ({ nr }) => nr,
  DACHSCHNEE_FRIST_MS,
);

/** Scheitert, wenn der Worker ausfällt oder die Frist verstreicht; die nächste Frage geht an einen neuen. */
export async function frageDachschnee(d: Punkte, k: Punkte, w: number, h: number, o: Dachoptionen) {
  return (await post.frage((nr) => ({ nr, d, k, w, h, o }), [d.buffer, k.buffer])).m;
}
