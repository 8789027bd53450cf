// Was die Adresse der Seite vorgibt. Im Spiel setzt sie der Rahmen, beim Arbeiten die Hand.
import { seitenlage } from "./seitenlage.ts";

const ausAdresse = () => new URLSearchParams(/\?[^#]*/.exec(seitenlage.adresse)?.[0]);

export const seitenParameter = ausAdresse();

/** Wer früher begann als die Seite, kennt ihre ganze Adresse erst später. */
export function ergaenzeSeitenParameter(): void {
  for (const [name, wert] of ausAdresse()) seitenParameter.set(name, wert);
}

/** Ob die Seite im Spiel steckt; sonst fährt sie für sich. */
export const spielModus = seitenParameter.get("spiel") === "1";

export function zahlAus(name: string, sonst: number): number {
  const text = seitenParameter.get(name);
  const wert = text ? Number(text) : Number.NaN;
  return Number.isFinite(wert) ? wert : sonst;
}
