/*
 * Draws the header over the driving view with the menu, the money and at most one kind of gauge.
 * Which gauge appears is chosen from the fast channel, while the money text is bound to its
 * paragraph on the slow one.
 */
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { KopfManometer } from "../fahrt/KopfManometer.tsx";
import { KopfWaermemesserPaar } from "../fahrt/KopfWaermemesserPaar.tsx";
import { type Anzeigequelle, bindeAnzeigeAnElement, nutzeAnzeige, setzeTextInhalt } from "./anzeigequelle.ts";
import { Menue, type Menueangaben } from "./Menue.tsx";

const WARMER_MOTOR_C = 25;
const WARMER_WIDERSTAND_C = 30;

/** Welche Uhren etwas zu zeigen haben. */
function waehleUhren(stand: Anzeigestand): "druck" | "waerme" | null {
  const { motorAn, sequenzLaeuft, kesseldruckBar, elektro } = stand;
  const laeuft = motorAn || sequenzLaeuft;
  if (elektro) {
    // A missing temperature counts as 0 and therefore as cold. Both limits are exclusive, so a
    // motor at exactly 25 is not warm yet.
    const warm = (elektro.motorC ?? 0) > WARMER_MOTOR_C || (elektro.widerstandC ?? 0) > WARMER_WIDERSTAND_C;
    if (laeuft || warm) return "waerme";
  }
  // An electric engine gets here only when it is off and cool, so for it the pressure alone
  // decides.
  return laeuft || kesseldruckBar > 0.05 ? "druck" : null;
}

const geldText = ({ geldEuro }: Anzeigestand) => euroText(geldEuro);

/** Schwebt über dem Bild der Fahrt. */
export function Fahrtkopf({ quelle, ...menue }: Menueangaben & { quelle: Anzeigequelle }) {
  const uhren = nutzeAnzeige(quelle, "schnell", waehleUhren);
  const geld = bindeAnzeigeAnElement<HTMLElement, string>(quelle, "langsam", geldText, setzeTextInhalt);
  return (
    <header className="fahrtkopf">
      <Menue schwebt {...menue} />
      <p className="fahrtkopf-geld" ref={geld} />
      {uhren === "druck" && <KopfManometer quelle={quelle} />}
      {uhren === "waerme" && <KopfWaermemesserPaar quelle={quelle} />}
    </header>
  );
}
