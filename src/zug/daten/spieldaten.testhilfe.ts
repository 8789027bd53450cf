// Tests auf den mitgelieferten Daten lesen dieselben Dateien wie das Spiel, nur von der Platte.
import { readFile } from "node:fs/promises";
import { fuelleSpieldaten } from "./datenlader.ts";

export async function ladeTestdaten(): Promise<void> {
  await fuelleSpieldaten((adresse) => readFile(adresse));
}
