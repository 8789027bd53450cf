// Packt Daten mit Zahlenfeldern in eine Datei und zurück: vorn der Bau als JSON, dahinter die Felder Byte für Byte.

const ARTEN = { Uint8Array, Uint16Array, Uint32Array, Float32Array, Float64Array } as const;

type Feldart = keyof typeof ARTEN;
type Zahlenfeld = InstanceType<(typeof ARTEN)[Feldart]>;

/** Steht im JSON für ein Feld; kein anderer Teil der Daten hat diese Eigenschaft. */
interface Feldplatz {
  $feld: Feldart;
  ab: number;
  zahl: number;
}

const KOPF_BYTES = 4;
/** Jedes Feld beginnt, wo auch das breiteste liegen darf. */
const RASTER_BYTES = 8;

const aufRaster = (bytes: number) => Math.ceil(bytes / RASTER_BYTES) * RASTER_BYTES;

export function packeFelder(daten: unknown): Uint8Array {
  const felder: { ab: number; feld: Zahlenfeld }[] = [];
  let laenge = 0;
  const json = JSON.stringify(daten, (_, wert: unknown) => {
    if (!ArrayBuffer.isView(wert)) return wert;
    const feld = wert as Zahlenfeld;
    const platz: Feldplatz = { $feld: feld.constructor.name as Feldart, ab: laenge, zahl: feld.length };
    if (!Object.hasOwn(ARTEN, platz.$feld)) throw new Error(`unbekanntes Feld ${platz.$feld}`);
    felder.push({ ab: laenge, feld });
    laenge = aufRaster(laenge + feld.byteLength);
    return platz;
  });
  const kopf = new TextEncoder().encode(json);
  const anfang = aufRaster(KOPF_BYTES + kopf.length);
  const paket = new Uint8Array(anfang + laenge);
  new DataView(paket.buffer).setUint32(0, kopf.length, true);
  paket.set(kopf, KOPF_BYTES);
  for (const { ab, feld } of felder) {
    paket.set(new Uint8Array(feld.buffer, feld.byteOffset, feld.byteLength), anfang + ab);
  }
  return paket;
}

/** Jedes Feld bekommt seinen eigenen Speicher: Es darf den Besitzer wechseln. */
export function entpackeFelder(paket: ArrayBuffer): unknown {
  const laenge = new DataView(paket).getUint32(0, true);
  const anfang = aufRaster(KOPF_BYTES + laenge);
  return JSON.parse(new TextDecoder().decode(new Uint8Array(paket, KOPF_BYTES, laenge)), (_, wert: unknown) => {
    const { $feld, ab, zahl } = (wert ?? {}) as Partial<Feldplatz>;
    return $feld ? new ARTEN[$feld](paket, anfang + ab!, zahl).slice() : wert;
  });
}
