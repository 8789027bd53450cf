// Was die Adresse der Seite vorgibt. Im Spiel setzt sie der Rahmen, beim Arbeiten die Hand.
import { seitenlage } from "./seitenlage";

export const seitenParameter = new URLSearchParams(/\?[^#]*/.exec(seitenlage.adresse)?.[0]);

/** Ob die Seite im Spiel steckt; sonst fährt sie für sich. */
export const spielModus = seitenParameter.get("spiel") === "1";

export function zahlAus(name: string, sonst: number): number {
  const text = seitenParameter.get(name);
  const wert = text ? Number(text) : Number.NaN;
  return Number.isFinite(wert) ? wert : sonst;
}
