// Zur Arbeit schwenkt die Bühne erst quer über das Gleis und fährt dann aus; zur Fahrt geht es umgekehrt.
import { GRAD } from "../../zug/grund/kreis.ts";
import { nachschwingen, rampe } from "./bewegung.ts";
import { VERGESSEN_S } from "./haltungen.ts";

const SCHWENKT_S = 2;
const FAEHRT_AUS_MS = 0.45;
const LANGE_HER_S = 60;

/** Stellung 0 ist die zur Fahrt, 1 quer, 2 quer und ausgefahren. */
interface Lauf {
  von: number;
  nach: number;
  seit: number;
  zuletzt: number;
}

/**
 * The way is split at 1: the part below it is swinging, the part above it is running out. From 0
 * to 2 the swing comes first and takes 2 + 0.3 s, so after 1.15 s p is 0.5. From 2 to 0 the list
 * is turned round, so the stage is drawn in before it swings.
 */
function stellungBei({ von, nach, seit }: Lauf, t: number, ausfahrenS: number): { p: number; schwing: number } {
  const schwenken = { weg: Math.min(1, nach) - Math.min(1, von), jeEinheit: SCHWENKT_S };
  const ausfahren = { weg: Math.max(1, nach) - Math.max(1, von), jeEinheit: ausfahrenS };
  let [p, rest, schwing] = [von, t - seit, 0];
  for (const teil of nach > von ? [schwenken, ausfahren] : [ausfahren, schwenken]) {
    if (teil.weg === 0) continue;
    const dauer = Math.abs(teil.weg) * teil.jeEinheit + 0.3;
    p += teil.weg * rampe(rest, dauer);
    // Until its turn comes, a part sees a negative rest, for which rampe gives 0. This keeps the
    // two parts one after the other.
    rest -= dauer;
    if (teil === schwenken) schwing = Math.sign(teil.weg) * nachschwingen(rest, 1.2 * GRAD);
  }
  return { p, schwing };
}

export class BuehnenSchwenk {
  private readonly laeufe = new Map<number, Lauf>();

  /** `quer` und `aus` gehen von 0 bis 1. */
  bei(wagen: number, arbeitet: boolean, t: number, ausfahrenM: number): { quer: number; aus: number; schwing: number } {
    const nach = arbeitet ? 2 : 0;
    const ausfahrenS = Math.max(0.5, ausfahrenM / FAEHRT_AUS_MS);
    let lauf = this.laeufe.get(wagen);
    // A first call, a step back in time or a gap above VERGESSEN_S puts the stage straight at its
    // target. A change of target midway starts from the position reached so far.
    if (!lauf || t < lauf.zuletzt || t - lauf.zuletzt > VERGESSEN_S)
      lauf = { von: nach, nach, seit: t - LANGE_HER_S, zuletzt: t };
    else if (lauf.nach !== nach) lauf = { von: stellungBei(lauf, t, ausfahrenS).p, nach, seit: t, zuletzt: t };
    lauf.zuletzt = t;
    this.laeufe.set(wagen, lauf);
    const { p, schwing } = stellungBei(lauf, t, ausfahrenS);
    return { quer: Math.min(1, p), aus: Math.max(0, p - 1), schwing };
  }
}
