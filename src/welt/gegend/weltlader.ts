// Wie jeder Faden der 3D-Welt zu seiner Gegend kommt. Das Netz lädt er gleich beim Start; welchen Ausschnitt der
// Strecke er zeigt, rechnet nur die Seite und gibt ihn weiter.
import { ladeNetzdaten } from "../../zug/daten/datenlader";
import { type Gegend, ladeGegend } from "./gegend";
import type { Streckenfenster } from "./streckenfenster";

export interface Weltstart {
  gegend: string;
  fenster?: Streckenfenster;
}

let netz: Promise<void> | undefined;

export function bereiteNetz(): Promise<void> {
  netz ??= ladeNetzdaten().catch((fehler: unknown) => {
    netz = undefined;
    throw fehler;
  });
  return netz;
}

export async function ladeWelt({ gegend, fenster }: Weltstart): Promise<Gegend> {
  await bereiteNetz();
  return ladeGegend(gegend, undefined, fenster);
}
