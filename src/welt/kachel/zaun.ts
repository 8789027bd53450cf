import type { Punkt } from "../gegend/projektion.ts";
import { verdichte } from "../strassen/polylinie.ts";
import type { Kachelbau } from "./kachelbau.ts";
import { JE_ZAUNFELD } from "./kacheldaten.ts";

const FELD_M = 3.4;
const HOECHSTE_STUFE_M = 1.3;
const STEILSTER_HANG = 0.8;

/** Nicht auf der Straße, dem Bahnkörper, dem Vorplatz oder im Wasser. */
export function istFrei(bau: Kachelbau, x: number, z: number, abGleisM: number): boolean {
  const { welt } = bau;
  return !welt.strasseNah(x, z, -2) && !bau.aufVorplatz(x, z) && bau.gleisM(x, z) >= abGleisM && !bau.imFluss(x, z);
}

/** Lässt Lücken, wo etwas im Weg ist oder der Hang zu steil; bleibt weniger als `mindestens` übrig, entfällt er ganz. */
export function zieheZaun(
  bau: Kachelbau,
  von: Punkt,
  bis: Punkt,
  art: number,
  erlaubt: (x: number, z: number) => boolean,
  mindestens = 0,
): void {
  const punkte = verdichte([von, bis], FELD_M);
  const felder: number[] = [];
  let voriger: [x: number, y: number, z: number] | undefined;
  for (const [x, z] of punkte) {
    const y = erlaubt(x, z) && bau.steigung(x, z) < STEILSTER_HANG ? bau.hoehe(x, z) : undefined;
    if (y !== undefined && voriger && Math.abs(y - voriger[1]) < HOECHSTE_STUFE_M)
      felder.push(...voriger, x, y, z, art);
    voriger = y === undefined ? undefined : [x, y, z];
  }
  if (felder.length >= mindestens * (punkte.length - 1) * JE_ZAUNFELD) bau.zaeune.push(...felder);
}
