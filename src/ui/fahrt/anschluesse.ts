// Vorläufig: was andere Bereiche der Fahransicht zuliefern, an einer Stelle. Jede Zeile weicht ihrem echten Import.

export { aktualisiereApp } from "../diagnose/aktualisierer";
export { istOhneGrafik } from "../diagnose/welt3dLadung";

export const spieleWarnglocke = (): void => {};

/** Öffnet den Tipp, den das Spiel gerade anbietet. */
export const oeffneZusatzhilfe = (): void => void window.dispatchEvent(new Event("ferrovane-zusatzhilfe"));
