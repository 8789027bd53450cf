// Was Auffüllen und Ausbessern bringt und kostet.
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Werkstattangebot } from "../../spiel/fahrt/versorgung.ts";
import type { Versorgungsangebot } from "../../stand/buchung/versorgung.ts";
import { euroText } from "../../zug/grund/texte.ts";
import type { Versorgungsart } from "../../zug/netz/versorgungsorte.ts";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { verbinde } from "./formate.ts";

type Angebot = Versorgungsangebot | null;

const EINHEIT = { kohle: "kg", wasser: "l" } as const;

/** Wer daheim kein Geld hat, dem hilft die Bahn. */
function erlassText(euro: number): string {
  // Called only when something was waived, so an amount of 0 means the railway bears the whole
  // price.
  return euro > 0 ? `${euroText(euro)}, den Rest trägt die Bahn` : "kostenlos, die Bahn trägt es";
}

export function versorgungsmenge(angebot: Angebot, art: Versorgungsart): string {
  if (!angebot) return `0 ${EINHEIT[art]}`;
  // `fehlt` is what the tank lacks, `menge` what this offer would fill in.
  const { menge, fehlt } = angebot;
  const ganz = `${ganzeZahl(Math.round(fehlt))} ${EINHEIT[art]}`;
  // Half a unit of tolerance keeps rounding remainders from reading as a partial filling: 1,999.7
  // of 2,000 shows just the total, 800 shows "800 von 2.000 kg".
  return menge < fehlt - 0.5 ? `${ganzeZahl(Math.round(menge))} von ${ganz}` : ganz;
}

export function versorgungspreis(angebot: Angebot): string {
  if (!angebot) return euroText(0);
  return angebot.erlassenEuro > 0 ? erlassText(angebot.euro) : euroText(angebot.euro);
}

export function versorgungKurz(kohle: Angebot, wasser: Angebot): string {
  const teil = (angebot: Angebot, art: Versorgungsart, wort: string, nirgends: string) => {
    // A missing offer says nothing, while an offer that is not available here names the lack.
    if (!angebot) return "";
    if (!angebot.hier) return nirgends;
    // Less than one unit missing counts as full.
    return angebot.fehlt >= 1 ? `${wort}: ${ganzeZahl(Math.round(angebot.fehlt))} ${EINHEIT[art]} fehlen` : "";
  };
  const teile = [teil(kohle, "kohle", "Kohle", "keine Kohle"), teil(wasser, "wasser", "Wasser", "kein Wasser")];
  // "voll" needs both offers present with nothing to report; if either is null the text stays
  // empty.
  return verbinde(teile) || (kohle && wasser ? "voll" : "");
}

type Lokstand = Pick<Anzeigestand, "lokZustandProzent" | "ausbesserungRestS" | "ausbesserungZielProzent">;

/**
 * Rounds up, so a running repair never shows 0 minutes.
 */
const minuten = (sekunden: number) => `${Math.ceil(sekunden / 60)} min`;

export function ausbesserungstext(
  { lokZustandProzent, ausbesserungRestS, ausbesserungZielProzent }: Lokstand,
  angebot: Werkstattangebot | null,
): string {
  const jetzt = Math.round(lokZustandProzent);
  // A repair under way comes before any offer, which may be null at that moment.
  if (ausbesserungRestS > 0) {
    return `Lok bei ${jetzt}\u00a0% von ${Math.round(ausbesserungZielProzent)}\u00a0% · noch ${minuten(ausbesserungRestS)}`;
  }
  // `||` instead of `??`, so that an empty reason falls back to the standard wording too.
  if (!angebot?.moeglich) return `Zustand ${jetzt}\u00a0% · ${angebot?.grund || "nur im Stand"}`;
  const { bis, kostenEuro, erlassenEuro, rabatt, dauerS } = angebot;
  const preis = erlassenEuro ? erlassText(kostenEuro) : euroText(kostenEuro);
  // The depot discount is not mentioned when the railway waives part of the price.
  const nachlass = rabatt > 0 && !erlassenEuro ? ` (Depot −${Math.round(rabatt * 100)}\u00a0%)` : "";
  return `${jetzt} → ${Math.round(bis * 100)}\u00a0% · ${preis}${nachlass} · ${minuten(dauerS)}`;
}
