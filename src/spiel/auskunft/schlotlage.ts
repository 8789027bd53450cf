// Was aus dem Schlot kommt: danach richten sich Rauch, Funken und Auspuff der 3D-Welt.
import { holeZahnradUebersetzung } from "../../lauf/antrieb/zugkraft.ts";
import { feuerbettKg, feuerLast, glutGuete, nennVerdampfungKgS, verbrennungsGuete } from "../../zug/lok/kessel.ts";
import type { Spiel } from "../spiel.ts";
import { fuellungsAnteil } from "./kesselanzeige.ts";

/**
 * Keeps the divisor of kohleJeDampf above zero when lokFaktor is 0: at full guete the result is
 * then 1 / 0.05 = 20.
 */
const LOKFAKTOR_MINDESTENS = 0.05;

export interface Schlotlage {
  abdampfKgS: number;
  abdampfAnteil: number;
  feuerLast: number;
  verbrennungsGuete: number;
  kohleJeDampf: number;
  kolbenUebersetzung: number;
  fuellung: number;
}

/**
 * Steam, fire load and filling fall to 0 together when the engine is inactive, while guete and
 * gear ratio are still computed.
 */
export function schlotLage(spiel: Spiel): Schlotlage {
  const { zustand, lauf, eigenschaften, kontext } = spiel;
  const aktiv = zustand.zugMotorAn && !lauf.sequenzLaeuft && !zustand.zugEntgleist;
  // The larger of exhaust and counter-steam counts, not their sum; a missing counter-steam value
  // counts as 0.
  const abdampfKgS = aktiv ? Math.max(0, lauf.abdampfKgS, lauf.gegendampfKgS ?? 0) : 0;
  const last = aktiv ? feuerLast(lauf.dampfErzeugungKgS, lauf.feuerGrenzeKgS) : 0;
  const bettKg = feuerbettKg(eigenschaften);
  // Ember mass matters only when firing by hand; an unset glutKg counts as a full bed, ratio 1.
  const glut = zustand.feuernVonHand ? glutGuete((zustand.glutKg ?? bettKg) / bettKg) : 1;
  const guete = verbrennungsGuete(last) * glut;
  const nennKgS = nennVerdampfungKgS(eigenschaften);
  return {
    abdampfKgS,
    abdampfAnteil: nennKgS > 0 ? abdampfKgS / nennKgS : 0,
    feuerLast: last,
    verbrennungsGuete: guete,
    kohleJeDampf: 1 / (Math.max(LOKFAKTOR_MINDESTENS, lauf.lokFaktor) * guete),
    kolbenUebersetzung: holeZahnradUebersetzung(kontext),
    fuellung: aktiv ? fuellungsAnteil(lauf, eigenschaften) : 0,
  };
}
