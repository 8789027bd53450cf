// Gebrauchte Zahlenfelder für die nächsten Netze: Frischen Speicher zum ersten Mal zu beschreiben dauert viel länger, als
// sie zu füllen, und hinter gebrauchtem muss niemand aufräumen.

const KLEINSTES_B = 4096;
/** Mehr bleibt nicht liegen. */
const HOECHSTENS_B = 4_000_000;

/** je Größe, einer Zweierpotenz */
const freie = new Map<number, ArrayBuffer[]>();
let liegenB = 0;
const vergeben = new WeakSet<ArrayBufferLike>();

function holePuffer(bytes: number): ArrayBuffer {
  const groesse = 2 ** Math.ceil(Math.log2(Math.max(KLEINSTES_B, bytes)));
  const gebrauchter = freie.get(groesse)?.pop();
  if (gebrauchter) liegenB -= groesse;
  const puffer = gebrauchter ?? new ArrayBuffer(groesse);
  vergeben.add(puffer);
  return puffer;
}

/** Was darin steht, ist beliebig. */
export const nimmZahlen = (zahl: number): Float32Array<ArrayBuffer> => new Float32Array(holePuffer(4 * zahl), 0, zahl);
export const nimmEckennummern = (zahl: number): Uint32Array<ArrayBuffer> =>
  new Uint32Array(holePuffer(4 * zahl), 0, zahl);

/** Danach gehört das Feld dem Nächsten. Felder von anderswo räumt wie immer der Browser auf. */
export function gibFeldZurueck({ buffer }: ArrayBufferView): void {
  if (!vergeben.delete(buffer) || liegenB + buffer.byteLength > HOECHSTENS_B) return;
  liegenB += buffer.byteLength;
  const gleiche = freie.get(buffer.byteLength);
  if (gleiche) gleiche.push(buffer as ArrayBuffer);
  else freie.set(buffer.byteLength, [buffer as ArrayBuffer]);
}
