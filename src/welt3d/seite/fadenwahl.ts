// Ob die Welt einen eigenen Faden bekommt. Scheiterte einer, rechnet sie auf der Seite: So steht es dann in der Adresse.
import { seitenlage, spielfenster } from "../seitenlage.ts";
import { seitenParameter, spielModus } from "../seitenparameter.ts";
import { setzeAdresse } from "../seitenrufe.ts";

declare global {
  /** Auf der Seite des Spiels: Die Welt bekommt hier keinen Faden. */
  var ferrovaneOhneWeltfaden: boolean | undefined;
}

const NAME = "faden";

export const bekommtFaden = (): boolean =>
  spielModus &&
  "transferControlToOffscreen" in HTMLCanvasElement.prototype &&
  seitenParameter.get(NAME) !== "0" &&
  !spielfenster()?.ferrovaneOhneWeltfaden;

/** Der nächste Rahmen des Spiels hat wieder die gewöhnliche Adresse und versuchte es sonst von Neuem. */
export function merkeVerzicht(): void {
  const spiel = spielfenster();
  if (spiel) spiel.ferrovaneOhneWeltfaden = true;
}

export function verzichteAufFaden(): void {
  const adresse = new URL(seitenlage.adresse);
  adresse.searchParams.set(NAME, "0");
  setzeAdresse(adresse.href, true);
}
