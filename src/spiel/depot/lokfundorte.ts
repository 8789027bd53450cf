// Wo eine Lok zu entdecken ist und wer sie überhaupt sieht.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bahnhoefe, bahnhofsName, neuerSchluessel } from "../../zug/netz/schluessel.ts";

const LAENDER: Readonly<Record<string, string>> = {
  CH: "Schweiz",
  DE: "Deutsches Reich",
  FR: "France",
  IT: "Italia",
  AT: "Österreich",
  LI: "Liechtenstein",
  DK: "Danmark",
  RU: "Россія",
};

type Fundangabe = Pick<Lokmodell, "entdeckt_in" | "auch_in">;

/** "Olten, Aarau oder Luzern" */
export function orteInWorten(orte: readonly string[]): string {
  const namen = orte.map(bahnhofsName);
  const letzter = namen.pop() ?? "";
  return namen.length > 0 ? `${namen.join(", ")} oder ${letzter}` : letzter;
}

/** Der erste Fundort, dann die weiteren. */
export function lokFundorte({ entdeckt_in, auch_in }: Fundangabe): string[] {
  return [...(entdeckt_in ? [entdeckt_in] : []), ...(auch_in ?? [])];
}

/** Leer, wenn die Lok von Anfang an zu haben ist. */
export function lokFundorteText(modell: Fundangabe): string {
  return orteInWorten(lokFundorte(modell));
}

export function lokFundLaender(modell: Fundangabe): string[] {
  const laender = lokFundorte(modell).flatMap((ort) => bahnhoefe[neuerSchluessel(ort)]?.land ?? []);
  return [...new Set(laender.map((land) => LAENDER[land] ?? land))];
}

/** Manche Baureihe gehört einem einzelnen Spieler. */
export function lokFuerKonto({ nur_fuer }: Pick<Lokmodell, "nur_fuer">, konto: string | null): boolean {
  return !nur_fuer || nur_fuer === konto?.trim().toLowerCase();
}
