// Der Plan der Strecke, auf der das Spiel zuletzt stand: So beginnt der nächste Besuch, ohne erst das ganze Netz nach
// ihr zu durchsuchen. Der erste bekommt den eines neuen Spiels mit dem Bau.
import type { Spiel } from "../../spiel/spiel.ts";
import { liesMerker, setzeMerker } from "../../stand/ablage/merker.ts";
import { STRECKENVORRAT } from "../../stand/ablage/standschluessel.ts";
import { BAU_KENNUNG } from "../../stand/geraet.ts";
import { leseStreckenName } from "../../zug/strecke/profil.ts";
import { type Planvorrat, packeStreckenplan, uebernimmStreckenplan } from "../../zug/strecke/streckenplan.ts";

export interface Streckenvorrat extends Planvorrat {
  /** Ein anderer Bau kann andere Gleise haben. */
  bau: string;
}

/** Der Speicher gehört vor allem dem Spielstand. */
const ZEICHEN_HOECHSTENS = 150_000;

async function holeMitgelieferten(): Promise<string> {
  const antwort = await fetch(`${import.meta.env.BASE_URL}startstrecke.json`);
  return antwort.ok ? antwort.text() : "null";
}

function lies(text: string | null): Streckenvorrat | null {
  const vorrat = JSON.parse(text ?? "null") as Streckenvorrat | null;
  return BAU_KENNUNG && vorrat?.bau === BAU_KENNUNG ? vorrat : null;
}

/** Der des vorigen Besuchs; null auch, wenn er einen anderen Bau hatte. */
export function liesGemerktenVorrat(): Streckenvorrat | null {
  try {
    return lies(liesMerker(STRECKENVORRAT));
  } catch {
    return null;
  }
}

/** Nichts davon ist nötig: Was fehlt, rechnet das Spiel. */
export const holeStreckenvorrat = async (): Promise<Streckenvorrat | null> =>
  BAU_KENNUNG
    ? holeMitgelieferten()
        .then(lies)
        .catch(() => null)
    : null;

/** Sobald die Daten stehen. */
export function nimmStreckenvorrat(vorrat: Streckenvorrat | null): void {
  if (vorrat) uebernimmStreckenplan(vorrat);
}

export function merkeStreckenvorrat({ strecke, zustand }: Spiel): void {
  const name = leseStreckenName(strecke.name);
  const vorrat = BAU_KENNUNG && name && packeStreckenplan(name, zustand.freischaltungen);
  if (!vorrat) return;
  const text = JSON.stringify({ bau: BAU_KENNUNG, ...vorrat } satisfies Streckenvorrat);
  if (text.length <= ZEICHEN_HOECHSTENS) setzeMerker(STRECKENVORRAT, text);
}
