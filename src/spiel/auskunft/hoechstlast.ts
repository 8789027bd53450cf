// Steckt der Zug, will der Spieler wissen, mit welcher Last er durchkäme. Jede Probe ist eine Fahrt über die ganze
// Strecke: darum in Schritten, eine Probe je Schritt.
import type { Zugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import type { Pruefstrecke } from "../../lauf/strecke/fahrtprofil.ts";
import {
  type Fahrweg,
  type pruefeStreckeFuerZug,
  pruefeStreckeInSchritten,
  rechneAnfahrgrenzeKg,
} from "../../lauf/strecke/streckenpruefung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";

const GENAU_KG = 200;

/** Gesagt wird, wie viele Wagen er höchstens schafft: Genauer braucht es die Last nur, wenn es nicht einmal einer ist. */
function stehtWagenzahlFest({ wagenKg, wagen }: Zugdaten, schafftKg: number, zuVielKg: number): boolean {
  const jeWagenKg = wagenKg / wagen;
  const sicher = Math.floor(schafftKg / jeWagenKg);
  return sicher >= 1 && sicher + 1 >= zuVielKg / jeWagenKg;
}

type Steigurteil = ReturnType<typeof pruefeStreckeFuerZug>;

/** Wie `pruefeStreckeFuerZug`; dabei steht, mit welcher Last er über die ganze Strecke käme oder überall wieder anführe. */
export function* pruefeStreckeMitHoechstlast(
  lok: Lokmodell,
  zug: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  weg?: Fahrweg,
): Generator<void, Steigurteil> {
  const urteil = yield* pruefeStreckeInSchritten(lok, zug, strecke, haftFaktor, weg);
  if (urteil.anfahren) urteil.anfahren.hoechstensKg = rechneAnfahrgrenzeKg(lok, zug, strecke, haftFaktor, weg);
  if (!urteil.steckt) return urteil;
  const nurDurch = weg && { ...weg, ohneHalt: true };
  const kommtDurch = function* (wagenKg: number) {
    const mit = { ...zug, wagenKg };
    const { steckt, zuSchwer } = yield* pruefeStreckeInSchritten(lok, mit, strecke, haftFaktor, nurDurch);
    return !steckt && !zuSchwer;
  };
  yield;
  let unten = 0;
  let oben = zug.wagenKg;
  // Womit er überall wieder anführe, damit kommt er fast immer auch durch: Das spart Proben.
  const mitHaltKg = Math.min(urteil.anfahren?.hoechstensKg ?? 0, oben);
  if (yield* kommtDurch(mitHaltKg)) unten = mitHaltKg;
  else oben = mitHaltKg > 0 && (yield* kommtDurch(0)) ? mitHaltKg : 0;
  while (oben - unten > GENAU_KG && !stehtWagenzahlFest(zug, unten, oben)) {
    yield;
    const mitte = (unten + oben) / 2;
    if (yield* kommtDurch(mitte)) unten = mitte;
    else oben = mitte;
  }
  return { ...urteil, steckt: { ...urteil.steckt, hoechstensKg: unten } };
}
