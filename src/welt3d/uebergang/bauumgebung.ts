// Was die Übergänge von der Welt wissen. Jede neue Strecke bringt eine neue Umgebung und zählt ihre Meter anders.
import type { Weltgrund } from "../../welt/welttypen.ts";

export type Bauumgebung = Pick<Weltgrund, "amGleis" | "hoeheOhneDamm" | "gx" | "gz" | "N">;

/** null, bis die erste Gegend steht */
export let bauumgebung: Bauumgebung | null = null;

export function setzeBauumgebung(umgebung: Bauumgebung): void {
  bauumgebung = umgebung;
}
