// Ob der Vorrat reicht, voll oder wie er ist, wo es nichts aufzufüllen gibt: dieselbe Rechnung, nach der der Lokführer
// sich weigert.
import { rechneZugMasseKg, type Zugdaten } from "../../../lauf/bremse/bremsvermoegen.ts";
import { REISETEMPO_ANTEIL } from "../../../lauf/lokfuehrer/haltplan.ts";
import { holeStreckenlisten } from "../../../lauf/strecke/streckenlisten.ts";
import { erstelleVerbrauchsModell, holeSteigungsTeile } from "../../../lauf/vorrat/vorratsplaner.ts";
import { findeWagengrenze, type Wagengrenze } from "../../../lauf/vorrat/wagengrenze.ts";
import { versorgungAm } from "../../../zug/netz/netz.ts";
import { bahnhofSchluesselVon } from "../../../zug/netz/orte.ts";
import type { Probefahrt } from "./probefahrt.ts";
import type { Reststrecke } from "./reststrecke.ts";

export interface Vorratsbefund extends Required<Wagengrenze> {
  /** erst, wenn jeder Platz besetzt ist */
  vollBesetzt: boolean;
  /** Aufgefüllt reichte er weiter, aber hier gibt es nicht, was knapp wird. */
  hierKeins: boolean;
}

/** Was am Anfang dieser Strecke nicht aufzufüllen ist */
const restHier = ({ tender }: Probefahrt, { strecke }: Reststrecke) =>
  tender?.ort === bahnhofSchluesselVon(strecke.startBahnhof) ? tender : undefined;

function findeGrenze(
  { zug, depots }: Probefahrt,
  rest: Reststrecke,
  daten: Zugdaten,
  tender?: Probefahrt["tender"],
): Wagengrenze | null {
  const { lok, hoechstKmh } = zug;
  const { wagen, wagenKg, lokFaktor = 1 } = daten;
  const voll = { kohleKg: lok.kohle_max_kg, wasserKg: lok.wasser_max_kg };
  const abfahrt = { kohleKg: tender?.kohleKg ?? voll.kohleKg, wasserKg: tender?.wasserKg ?? voll.wasserKg };
  const reiseMs = (REISETEMPO_ANTEIL * hoechstKmh) / 3.6;
  const stationen = holeStreckenlisten(rest.strecke)
    .bahnhoefe.filter(({ start }) => start > rest.abM && start < rest.bisM)
    .map(({ name, start, end }) => {
      const key = bahnhofSchluesselVon(name);
      const hatDepot = depots.includes(key);
      const { wasser, kohle } = versorgungAm(key);
      return { key, haltM: (start + end) / 2, wasser: wasser || hatDepot, kohle: kohle || hatDepot };
    });
  const frage = { stationen, vonM: rest.abM, voll, reiseMs, anfahren: true, vorwaerts: rest.strecke.richtungVorwaerts };
  const modell = (zahl: number, { kohleKg, wasserKg }: typeof voll) => {
    const wagenMasseKg = wagen > 0 ? (wagenKg * zahl) / wagen : 0;
    const masseKg = rechneZugMasseKg(lok, { vorratKg: kohleKg + wasserKg, wagenKg: wagenMasseKg });
    return erstelleVerbrauchsModell(lok, { masseKg, wagenMasseKg, lokFaktor }, reiseMs);
  };
  return findeWagengrenze(holeSteigungsTeile(rest.strecke), frage, wagen, modell, undefined, abfahrt);
}

/** null, wenn er reicht. Unterwegs ist er nicht mehr voll, und auf unbekannter Strecke weiß es niemand vorher. */
export function pruefeVorrat(fahrt: Probefahrt, rest: Reststrecke): Vorratsbefund | null {
  const { lok, daten, voll } = fahrt.zug;
  // Ohne Zahnstange verbraucht ein schwerer Zug oft viel weniger, als die vorsichtige Rechnung meint.
  if (!lok.zahnrad || lok.elektro || !rest.geplant || !rest.bekannt) return null;
  const tender = restHier(fahrt, rest);
  const grenze = findeGrenze(fahrt, rest, daten, tender);
  const vollBesetzt = grenze === null;
  const befund = grenze ?? (voll && findeGrenze(fahrt, rest, voll, tender));
  if (!befund?.rat) return null;
  const zugdaten = vollBesetzt && voll ? voll : daten;
  const hierKeins = tender !== undefined && findeGrenze(fahrt, rest, zugdaten)?.rat !== befund.rat;
  return { ...befund, rat: befund.rat, vollBesetzt, hierKeins };
}
