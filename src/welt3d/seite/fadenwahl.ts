// Ob die Welt einen eigenen Faden bekommt. Scheiterte einer, rechnet sie auf der Seite: So steht es dann in der Adresse.
import { seitenlage } from "../seitenlage";
import { seitenParameter, spielModus } from "../seitenparameter";
import { setzeAdresse } from "../seitenrufe";

const NAME = "faden";

export const bekommtFaden = (): boolean =>
  spielModus && "transferControlToOffscreen" in HTMLCanvasElement.prototype && seitenParameter.get(NAME) !== "0";

export function verzichteAufFaden(): void {
  const adresse = new URL(seitenlage.adresse);
  adresse.searchParams.set(NAME, "0");
  setzeAdresse(adresse.href, true);
}
