// Liest eine Datendatei. Ihre Megabytes sind wenige lange Zahlentexte: Die bleiben die Bytes, als die sie kamen, und nur
// der Rest wird JSON. Sie erst in Text zu wandeln, hielt die Seite am längsten auf.
import type { Zahlentext } from "../grund/zahlenzeilen.ts";

/** Kürzere lohnen die Suche nicht. */
const LANG = 20_000;
const [ANFUEHRUNG, DOPPELPUNKT, KOMMA, KLAMMER] = new TextEncoder().encode('":,}');
const NUR_ZAHLEN = /^[-\d,;]*$/;

export function liesDatendatei<T>(datei: BufferSource): T {
  const bytes =
    datei instanceof ArrayBuffer
      ? new Uint8Array(datei)
      : new Uint8Array(datei.buffer, datei.byteOffset, datei.byteLength);
  const text = (von: number, bis: number) => new TextDecoder().decode(bytes.subarray(von, bis));
  const zahlentexte: Record<string, Zahlentext> = {};
  let rest = "";
  let ab = 0;
  // In einem so langen Text liegt mindestens eine Probe.
  for (let probe = LANG; probe < bytes.length; probe += LANG) {
    const auf = bytes.lastIndexOf(ANFUEHRUNG, probe);
    const zu = bytes.indexOf(ANFUEHRUNG, probe);
    // Sonst ist es, was zwischen zwei Texten steht.
    const istWert = bytes[auf - 1] === DOPPELPUNKT && (bytes[zu + 1] === KOMMA || bytes[zu + 1] === KLAMMER);
    if (!istWert || zu - auf < LANG || !NUR_ZAHLEN.test(text(auf + 1, auf + 100))) {
      // Bis dorthin beginnt kein Text: In einer langen Liste suchte sonst jede Probe bis an beide Enden.
      probe = Math.max(probe, zu);
      continue;
    }
    const name = text(bytes.lastIndexOf(ANFUEHRUNG, auf - 3) + 1, auf - 2);
    zahlentexte[name] = bytes.subarray(auf + 1, zu);
    rest += `${text(ab, auf)}0`;
    ab = probe = zu + 1;
  }
  return Object.assign(JSON.parse(rest + text(ab, bytes.length)), zahlentexte);
}
