// Steckt der Zug, will der Spieler wissen, mit welcher Last er durchkäme. Jede Probe ist eine Fahrt über die ganze
// Strecke: darum in Schritten, eine Probe je Schritt.
import type { Zugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import type { Pruefstrecke } from "../../lauf/strecke/fahrtprofil.ts";
import {
  type Fahrweg,
  findeHeissrampe,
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

/** Die größte Last zwischen zweien, von denen die kleinere geht und die größere nicht; eine Probe je Schritt */
function* sucheLast(
  zug: Zugdaten,
  schafftKg: number,
  zuVielKg: number,
  geht: (wagenKg: number) => Generator<void, boolean>,
): Generator<void, number> {
  let unten = schafftKg;
  let oben = zuVielKg;
  while (oben - unten > GENAU_KG && !stehtWagenzahlFest(zug, unten, oben)) {
    yield;
    const mitte = (unten + oben) / 2;
    if (yield* geht(mitte)) unten = mitte;
    else oben = mitte;
  }
  return unten;
}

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
  if (urteil.steckt) urteil.steckt.hoechstensKg = yield* sucheStecklast(lok, zug, strecke, haftFaktor, weg, urteil);
  if (!weg?.strom || !(urteil.steckt || urteil.anfahren)) return urteil;
  // Wer die Grenze einhält, soll danach nicht lesen, dass der Lok nach einem Halt zu heiß wird.
  const findeZuHeiss = (wagenKg: number) => findeHeissrampe(lok, { ...zug, wagenKg }, strecke, haftFaktor, weg);
  const hoechstensKg = Math.min(
    zug.wagenKg,
    urteil.steckt?.hoechstensKg ?? Infinity,
    urteil.anfahren?.hoechstensKg ?? Infinity,
  );
  yield;
  const zuHeiss = yield* findeZuHeiss(hoechstensKg);
  if (!zuHeiss) return urteil;
  const bleibtKuehl = function* (wagenKg: number) {
    return !(yield* findeZuHeiss(wagenKg));
  };
  const anfahren = urteil.anfahren ?? zuHeiss;
  return { ...urteil, anfahren: { ...anfahren, hoechstensKg: yield* sucheLast(zug, 0, hoechstensKg, bleibtKuehl) } };
}

function* sucheStecklast(
  lok: Lokmodell,
  zug: Zugdaten,
  strecke: Pruefstrecke,
  haftFaktor: number,
  weg: Fahrweg | undefined,
  { anfahren }: Steigurteil,
): Generator<void, number> {
  const nurDurch = weg && { ...weg, ohneHalt: true };
  const kommtDurch = function* (wagenKg: number) {
    const mit = { ...zug, wagenKg };
    const { steckt, zuSchwer } = yield* pruefeStreckeInSchritten(lok, mit, strecke, haftFaktor, nurDurch);
    return !steckt && !zuSchwer;
  };
  yield;
  // Womit er überall wieder anführe, damit kommt er fast immer auch durch: Das spart Proben.
  const mitHaltKg = Math.min(anfahren?.hoechstensKg ?? 0, zug.wagenKg);
  if (yield* kommtDurch(mitHaltKg)) return yield* sucheLast(zug, mitHaltKg, zug.wagenKg, kommtDurch);
  if (mitHaltKg > 0 && (yield* kommtDurch(0))) return yield* sucheLast(zug, 0, mitHaltKg, kommtDurch);
  return 0;
}
