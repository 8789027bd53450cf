// Wie jeder Faden der 3D-Welt zu seiner Gegend kommt. Das Netz lädt er gleich beim Start; welchen Ausschnitt der
// Strecke er zeigt, rechnet nur die Seite und gibt ihn weiter.
import { ladeNetzdaten } from "../../zug/daten/datenlader.ts";
import { type Spieldaten, setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import type { Gleisnachricht } from "../faeden/kachelnachrichten.ts";
import { trageGleiseEin } from "../gleis/netzgleis.ts";
import { type Gegend, ladeGegend } from "./gegend.ts";
import type { Streckenfenster } from "./streckenfenster.ts";

export interface Weltstart {
  gegend: string;
  fenster?: Streckenfenster;
  /** Gleise, die niemand mehr legen muss */
  gleise?: Gleisnachricht["gleise"];
}

let netz: Promise<void> | undefined;

/** `fertige` hat schon ein anderer gelesen. */
export function bereiteNetz(fertige?: Spieldaten): Promise<void> {
  if (fertige) netz = Promise.resolve(setzeSpieldaten(fertige));
  netz ??= ladeNetzdaten().catch((fehler: unknown) => {
    netz = undefined;
    throw fehler;
  });
  return netz;
}

export async function ladeWelt({ gegend: schluessel, fenster, gleise }: Weltstart): Promise<Gegend> {
  await bereiteNetz();
  const gegend = await ladeGegend(schluessel, undefined, fenster);
  if (gleise) trageGleiseEin(gegend.zuLage, { gleise });
  return gegend;
}
