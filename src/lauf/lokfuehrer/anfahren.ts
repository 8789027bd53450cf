// Wie der Lokführer auf glatter Schiene und am Berg losfährt: so viel Dampf, wie die Räder tragen, und wo die Wagen alle
// zugleich festsitzen, einen nach dem anderen.
import { rechneHaftkraftMitSandN } from "../antrieb/haftung.ts";
import { KURBEL_SPITZENFAKTOR } from "../antrieb/kurbel.ts";
import { rechneZugkraftVorschau } from "../antrieb/zugkraft.ts";
import { rechneWiderstaende, type Widerstaende } from "../bewegung/widerstaende.ts";
import { rechneBremsAnteil } from "../bremse/bremsauskunft.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import type { Fahrregler } from "./fahrregler.ts";

/** Etwas Abstand zu der Kraft, bei der die Räder durchdrehen */
const HAFTUNG_GENUTZT = 0.99;
const LOSGERISSEN_MS = 0.03;
const REGLER_HALBIERUNGEN = 12;

/** Steht der Zug so lange unter Dampf, lässt er ihn kurz sacken. */
const SACKEN_NACH_S = [10, 22];
/** Danach versucht er es nur noch selten. */
const SACKEN_WIEDER_S = 300;
const SACKEN_S = 3;
/** Steht er dann noch, bringt ihn die Lok nicht weg. */
export const VERSUCHT_S = 25;
const STEHT_MS = 0.01;
/** Schneller soll er dabei nicht zurückrollen. */
const SACKT_MS = 0.1;
const BREMSE_LOS = 0.02;

const widerstaende: Widerstaende = { reibungN: 0, luftN: 0, losbrechN: 0 };

/**
 * So weit darf der Regler aufgehen, ohne dass die Räder durchdrehen; 1, wenn sie auch mit vollem Dampf greifen. Steht der
 * Zug noch, ist es etwas mehr: Steht die Kurbel ungünstig, rutschen sie dann ein Stück weiter, bis sie besser steht.
 */
export function rechneGreifendenRegler(kontext: Kontext): number {
  const steht = Math.abs(kontext.zustand.zugGeschwindigkeitMs) < LOSGERISSEN_MS;
  const greiftN = (HAFTUNG_GENUTZT * rechneHaftkraftMitSandN(kontext)) / (steht ? 1 : KURBEL_SPITZENFAKTOR);
  if (rechneZugkraftVorschau(kontext, 1) <= greiftN) return 1;
  let unten = 0;
  let oben = 1;
  for (let i = 0; i < REGLER_HALBIERUNGEN; i++) {
    const mitte = (unten + oben) / 2;
    if (rechneZugkraftVorschau(kontext, mitte) <= greiftN) unten = mitte;
    else oben = mitte;
  }
  return unten;
}

/** Ob die Lok den Zug weiterzöge, wenn er nur erst rollte. */
function zoegeIhnWeiter(kontext: Kontext): boolean {
  const { zustand, lauf } = kontext;
  const hangN = lauf.gesamtmasseKg * ERDBESCHLEUNIGUNG * Math.sin((lauf.neigungswinkelGrad * Math.PI) / 180);
  const gegenN = rechneWiderstaende(kontext, widerstaende).reibungN + hangN * (zustand.fahrtrichtung ?? 1);
  const greiftN = rechneHaftkraftMitSandN(kontext) / KURBEL_SPITZENFAKTOR;
  return Math.min(greiftN, rechneZugkraftVorschau(kontext, 1)) > gegenN;
}

/** War die Lok zu schwach, versucht er es, sobald der Druck dafür gestiegen ist oder die Schiene besser greift. */
function istErstarkt(kontext: Kontext, r: Fahrregler): boolean {
  const { anrollS } = r;
  if (anrollS < VERSUCHT_S) r.schwachBisS = 0;
  else if (!zoegeIhnWeiter(kontext)) r.schwachBisS = anrollS;
  return r.schwachBisS > 0 && anrollS > r.schwachBisS && anrollS < r.schwachBisS + SACKEN_S;
}

/**
 * Gestreckte Kupplungen halten alle Wagen zugleich fest. Sackt der Zug etwas zurück, zieht die Lok einen nach dem anderen
 * an: Dafür nimmt er den Dampf kurz weg.
 */
export function laesstSacken(kontext: Kontext, r: Fahrregler, tempoMs: number): boolean {
  if (kontext.eigenschaften.elektro || tempoMs > STEHT_MS || tempoMs < -SACKT_MS) return false;
  const { anrollS } = r;
  const dran = SACKEN_NACH_S.some((abS) => anrollS >= abS && anrollS < abS + SACKEN_S);
  const wieder = anrollS >= SACKEN_WIEDER_S && anrollS % SACKEN_WIEDER_S < SACKEN_S;
  const jetzt = istErstarkt(kontext, r) || dran || wieder;
  return jetzt && rechneBremsAnteil(kontext) < BREMSE_LOS && zoegeIhnWeiter(kontext);
}
