// Schreibt Bildpunkte als PNG.
import { crc32, deflateSync } from "node:zlib";

/**
 * The length field counts only `daten`, while the checksum covers the type and the data together,
 * so both are joined first; the 8 extra bytes hold length and checksum.
 */
function stueck(art: string, daten: Uint8Array): Buffer {
  const inhalt = Buffer.concat([Buffer.from(art), daten]);
  const ganz = Buffer.alloc(inhalt.length + 8);
  ganz.writeUInt32BE(daten.length);
  ganz.set(inhalt, 4);
  ganz.writeUInt32BE(crc32(inhalt), inhalt.length + 4);
  return ganz;
}

export function schreibePng(breite: number, rgba: Uint8Array, hoehe = breite): Buffer {
  const kopf = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 6, 0, 0, 0]);
  kopf.writeUInt32BE(breite, 0);
  kopf.writeUInt32BE(hoehe, 4);
  // A row carries one filter byte before its pixels, left at 0 (no filter) by `alloc`: at width 2
  // a row takes 9 bytes.
  const zeilen = Buffer.alloc(hoehe * (4 * breite + 1));
  for (let y = 0; y < hoehe; y++)
    zeilen.set(rgba.subarray(4 * breite * y, 4 * breite * (y + 1)), y * (4 * breite + 1) + 1);
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    stueck("IHDR", kopf),
    stueck("IDAT", deflateSync(zeilen, { level: 9 })),
    stueck("IEND", Buffer.alloc(0)),
  ]);
}
