// Die erste Fahrt eines neuen Spielers: Ware kaufen, zum nächsten Halt fahren, verkaufen. Jeder Rat folgt allein aus der
// Lage, darum stimmt er auch nach Umwegen und nach dem Neuladen; der vorige zählt nur, damit keiner flackert.
import {
  abliefern,
  fertig,
  indenFuehrerstand,
  kaufen,
  kommtNichtAn,
  leererWagen,
  loswerden,
  personenwagen,
  type Regel,
  stehenbleiben,
  umsteigen,
  verkaufen,
  weiterziehen,
  willkommen,
  zielWaehlen,
  zumDepot,
} from "./bahnhofsregeln.ts";
import type { Fahrtlage } from "./fahrtlage.ts";
import { handrad } from "./handradregeln.ts";
import { fahrrat, type Rat } from "./rat.ts";
import {
  anDerTafel,
  bremseLoesen,
  fahrtFrei,
  gasGeben,
  gasPasstNicht,
  heranfahren,
  langsameStelle,
  rolltZurueck,
  rotesSignal,
  unterwegs,
  vorwaerts,
  weiterfahren,
  zurueckZumHalt,
} from "./streckenregeln.ts";

/** Was den Zug aufhält, erklären und lösen die Meldungen; dorthin zeigt der Zettel. */
const hilfe: Regel = ({ modus, liegtFest, festgefahren, sollKmh }) =>
  // Ein Lokführer hat schon versucht, was mit anderem Gas noch ginge.
  modus === "fahrt" && (liegtFest || (festgefahren && sollKmh !== null))
    ? fahrrat(
        "hilfe",
        "vorschau",
        "Hier geht es nicht weiter",
        "Oben in der Liste steht, woran es liegt und wer hilft.",
      )
    : undefined;

const warten: Regel = ({ modus, wirdGehalten }) =>
  modus === "fahrt" && wirdGehalten
    ? fahrrat(
        "warten",
        "vorschau",
        "Noch geht es nicht weiter",
        "Oben in der Liste steht, wie lange der Zug noch steht.",
      )
    : undefined;

const anheizen: Regel = ({ modus, motorAn, heiztAn }) => {
  if (modus !== "fahrt" || (motorAn && !heiztAn)) return undefined;
  return heiztAn
    ? fahrrat("anheizen", "motor", "Die Mannschaft ist an der Lok", "Warte, bis alle Schritte getan sind.")
    : fahrrat("motor", "motor", "Die Lok anheizen", "Tipp auf „Zug an“, dann macht sie Dampf.");
};

/** Die erste Regel, die etwas zu sagen hat, gibt den Rat. */
const DER_REIHE_NACH: readonly Regel[] = [
  fertig,
  stehenbleiben,
  abliefern,
  verkaufen,
  leererWagen,
  kommtNichtAn,
  umsteigen,
  willkommen,
  kaufen,
  personenwagen,
  zumDepot,
  zielWaehlen,
  weiterziehen,
  loswerden,
  indenFuehrerstand,
  hilfe,
  warten,
  anheizen,
  anDerTafel,
  handrad,
  zurueckZumHalt,
  rolltZurueck,
  bremseLoesen,
  vorwaerts,
  gasGeben,
  langsameStelle,
  rotesSignal,
  fahrtFrei,
  heranfahren,
  gasPasstNicht,
  weiterfahren,
  unterwegs,
];

/** Was der Spieler jetzt tun soll. `bisher` ist der Rat, den er gerade liest. */
export function waehleRat(lage: Fahrtlage, bisher: Rat | null = null): Rat | null {
  // Nach einer Entgleisung spricht nur das Feld, das den Zug birgt.
  if (lage.entgleist) return null;
  for (const regel of DER_REIHE_NACH) {
    const rat = regel(lage, bisher);
    if (rat !== undefined) return rat;
  }
  return null;
}
