// Wo der Zug am Bahnsteig hält: in der Mitte, oben am Berg aber auf dem ebenen Ende. Auf dem Hang davor hält mancher Zug
// nur unter Dampf, und wer dort die Lok abstellt, dem rutscht er davon.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { HALT_TOLERANZ_M, rechneHaltPositionM } from "../lokfuehrer/haltplan.ts";
import { type Gleis, holeSteigungsprofil, listeZahnstangen } from "./fahrtprofil.ts";

export const EBEN_BIS_PROMILLE = 5;

interface Ebene {
  vonM: number;
  bisM: number;
}

/** Das längste ebene Stück zwischen zwei Stellen */
function findeEbene(strecke: Gleis, vonM: number, bisM: number): Ebene {
  let laengste: Ebene = { vonM: bisM, bisM };
  let hier: Ebene | undefined;
  for (const stueck of holeSteigungsprofil(strecke)) {
    if (stueck.bisM <= vonM || stueck.vonM >= bisM) continue;
    if (Math.abs(stueck.promille) > EBEN_BIS_PROMILLE) hier = undefined;
    else {
      // Das Profil beginnt bei 0, der Bahnsteig am Anfang der Strecke oft davor.
      const abM = stueck.vonM > 0 ? Math.max(vonM, stueck.vonM) : vonM;
      hier = { vonM: hier?.vonM ?? abM, bisM: Math.min(bisM, stueck.bisM) };
      if (hier.bisM - hier.vonM > laengste.bisM - laengste.vonM) laengste = hier;
    }
  }
  return laengste;
}

/** Neigung unter dem Zug im Mittel; so viel halten Bremse und Laufwerk oder nicht */
export function rechneHangPromille(strecke: Gleis, vonM: number, bisM: number): number {
  let summe = 0;
  for (const stueck of holeSteigungsprofil(strecke)) {
    summe += stueck.promille * Math.max(0, Math.min(stueck.bisM, bisM) - Math.max(stueck.vonM, vonM));
  }
  return Math.abs(summe) / (bisM - vonM);
}

export const liegtAmBerg = (strecke: Gleis, startM: number, endM: number): boolean =>
  listeZahnstangen(strecke).some(({ vonM, bisM }) => vonM < endM && bisM > startM);

/** Die Spitze des haltenden Zugs */
export function rechneHaltplatzM(strecke: Gleis, startM: number, endM: number, zugLaengeM: number): number {
  return liegtAmBerg(strecke, startM, endM)
    ? rechneEbenenplatzM(strecke, startM, endM, zugLaengeM)
    : rechneHaltPositionM(startM, endM, zugLaengeM);
}

/** Dasselbe auf dem ebenen Stück des Bahnsteigs, so nah an der Mitte, wie es geht */
export function rechneEbenenplatzM(strecke: Gleis, startM: number, endM: number, zugLaengeM: number): number {
  const mitteM = rechneHaltPositionM(startM, endM, zugLaengeM);
  if (zugLaengeM > endM - startM) return mitteM;
  const ebene = findeEbene(strecke, startM, endM);
  const ebenM = ebene.bisM - ebene.vonM;
  if (ebenM === 0) return mitteM;
  const randM = Math.min(HALT_TOLERANZ_M, Math.max(0, (ebenM - zugLaengeM) / 2));
  const spitzenM = [ebene.vonM + zugLaengeM + randM, ebene.bisM - randM];
  return begrenze(mitteM, Math.max(startM + zugLaengeM, Math.min(...spitzenM)), Math.min(endM, Math.max(...spitzenM)));
}
