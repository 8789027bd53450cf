// Wie der Spieler seinen Vorsatz ausführt: an Gas und Bremse oder am Handrad. Er sieht nur, ob der Zug schneller oder
// langsamer wird, und stellt nach.
import type { Spiel } from "../../src/spiel/spiel.ts";
import type { Fahrblick } from "./fahrblick.ts";
import { type Gedaechtnis, lerneBremsen, type Vorsatz } from "./handfahrer.ts";
import { liesSteilstes } from "./vorschauworte.ts";

export const BEDIENUNGEN = ["hebel", "rad"] as const;
export type Bedienung = (typeof BEDIENUNGEN)[number];

/** Was er nach diesem Blick stellen will; gestellt ist es erst, wenn seine Hand dort ist. */
export type Hand = (blick: Fahrblick, vorsatz: Vorsatz, seitS: number, gedaechtnis: Gedaechtnis) => Handgriff;
type Handgriff = (spiel: Spiel) => void;

const VORAUS_S = 4;
const TOLERANZ_KMH = 1;
const FAELLT_AB_PROMILLE = 8;

const begrenze = (anteil: number) => Math.min(1, Math.max(0, anteil));

/** Was er dem Tempo ansieht. */
interface Lauf {
  kmh: number;
  /** so viel schneller wird der Zug, langsamer negativ */
  wirdMs2: number;
  baldKmh: number;
  zuvielKmh: number;
  /** Hier rollt der Zug fast von selbst und läuft davon, wenn er die Bremse ganz löst. */
  faellt: boolean;
}

/** Vergleicht das Tempo mit dem vom letzten Blick. */
function beobachteTempo(): (blick: Fahrblick, sollKmh: number, seitS: number) => Lauf {
  let vorherKmh = 0;
  return (blick, sollKmh, seitS) => {
    const kmh = Math.abs(blick.kmh);
    const wirdMs2 = (kmh - vorherKmh) / 3.6 / Math.max(1, seitS);
    vorherKmh = kmh;
    const faellt = blick.kmh >= 0 && liesSteilstes(blick, 0) > FAELLT_AB_PROMILLE;
    return { kmh, wirdMs2, baldKmh: kmh + 3.6 * wirdMs2 * VORAUS_S, zuvielKmh: kmh - sollKmh, faellt };
  };
}

// --- Hebel

/** In dieser Zeit will er herunter sein. */
const ABBAU_S = 10;
const VIEL_ZU_SCHNELL_KMH = 6;
const VIEL_ZU_LANGSAM_KMH = 5;
const HAELT_FEST = 0.3;
const FAST_STEHT_KMH = 2;
const GANZ_GEBREMST = 0.8;
const BIS_ES_GREIFT_S = 10;
const SCHLUPF_ZURUECK = 0.7;
const SCHLUPF_MINDESTENS = 0.04;
const SCHLUPF_VERGISST = 0.01;

function waehleBremse(bremse: number, { kmh: sollKmh, gegendampf }: Vorsatz, lauf: Lauf): number {
  const { kmh, wirdMs2, baldKmh, zuvielKmh, faellt } = lauf;
  if (sollKmh === 0) return kmh < 0.5 ? Math.max(bremse, HAELT_FEST) : 1;
  if (baldKmh > sollKmh + TOLERANZ_KMH) {
    const wunschMs2 = -Math.max(0, zuvielKmh) / 3.6 / ABBAU_S;
    if (wirdMs2 > wunschMs2 - 0.02) {
      return begrenze(bremse + (gegendampf || zuvielKmh > VIEL_ZU_SCHNELL_KMH ? 0.5 : 0.15));
    }
    return wirdMs2 < 2 * wunschMs2 - 0.1 ? begrenze(bremse - 0.1) : bremse;
  }
  if (baldKmh > sollKmh - TOLERANZ_KMH) return bremse;
  if (faellt) return begrenze(bremse - 0.1);
  return begrenze(bremse - (kmh < FAST_STEHT_KMH || wirdMs2 < -0.1 ? 0.4 : 0.15));
}

function waehleGas(gas: number, sollKmh: number, { wirdMs2, baldKmh, faellt }: Lauf): number {
  if (sollKmh === 0 || baldKmh > sollKmh + TOLERANZ_KMH) return 0;
  if (faellt) return begrenze(wirdMs2 > 0.05 ? gas - 0.25 : gas + 0.05);
  if (baldKmh < sollKmh - TOLERANZ_KMH) {
    return begrenze(gas + (baldKmh < sollKmh - VIEL_ZU_LANGSAM_KMH ? 0.25 : 0.05));
  }
  return wirdMs2 > 0.03 ? begrenze(gas - 0.2) : gas;
}

/** Die Steuerung liegt gegen die Fahrt: Mehr Gas bremst mehr. */
function waehleGegendampf(gas: number, sollKmh: number, { baldKmh }: Lauf): number {
  if (baldKmh < sollKmh - TOLERANZ_KMH) return begrenze(gas - 0.3);
  return baldKmh > sollKmh ? begrenze(gas + 0.5) : gas;
}

export function greifeHebel(): Hand {
  const beobachte = beobachteTempo();
  let gas = 0;
  let bremse = 0;
  let gebremstS = 0;
  /** Weiter offen dreht die Lok durch. */
  let gasGrenze = 1;
  let nimmtWeg = false;
  return (blick, vorsatz, seitS, gedaechtnis) => {
    const { kmh: sollKmh, gegendampf } = vorsatz;
    const lauf = beobachte(blick, sollKmh, seitS);
    const verkehrt = blick.fahrtrichtung < 0;
    gebremstS = bremse >= GANZ_GEBREMST && lauf.kmh > VIEL_ZU_LANGSAM_KMH ? gebremstS + seitS : 0;
    if (gebremstS > BIS_ES_GREIFT_S && !verkehrt) lerneBremsen(gedaechtnis, blick, -lauf.wirdMs2);

    // Ehe er noch weiter zumacht, wartet er, ob die Räder wieder greifen.
    nimmtWeg = blick.schlupf && !nimmtWeg;
    if (nimmtWeg) gasGrenze = Math.max(SCHLUPF_MINDESTENS, SCHLUPF_ZURUECK * gas);
    else if (!blick.schlupf) gasGrenze = begrenze(gasGrenze + SCHLUPF_VERGISST);
    // Bergauf und in der Ebene genügt es meist, das Gas wegzunehmen.
    const rolltAus = gas > 0 && !lauf.faellt && sollKmh > 0 && lauf.zuvielKmh < VIEL_ZU_SCHNELL_KMH;
    if (bremse > 0 || verkehrt || !rolltAus) bremse = waehleBremse(bremse, vorsatz, lauf);
    if (verkehrt) gas = waehleGegendampf(gas, sollKmh, lauf);
    else gas = bremse > 0 && lauf.kmh > FAST_STEHT_KMH ? 0 : waehleGas(gas, sollKmh, lauf);
    gas = Math.min(gas, gasGrenze);
    // Was gegen die Fahrt gleitet, greift erst wieder, wenn er ganz zumacht. Steht er fast, führe er sonst zurück.
    const gleitet = verkehrt && blick.schlupf;
    if (gleitet || (verkehrt && blick.kmh < FAST_STEHT_KMH)) gas = 0;

    // Halten die Bremsen allein nicht, wartet er nicht ab, bis der Zug davonläuft.
    const steuertGegen = verkehrt ? gas > 0 || gleitet : gegendampf && lauf.baldKmh > sollKmh + TOLERANZ_KMH;
    const will = steuertGegen ? -1 : 1;
    return (spiel) => {
      spiel.setzeBremse(100 * bremse);
      // Umlegen lässt sie sich nur mit geschlossenem Regler.
      if (will === blick.fahrtrichtung) spiel.setzeGas(100 * gas);
      else {
        spiel.setzeGas(0);
        if (blick.reglerZu) spiel.setzeFahrtrichtung(will);
      }
    };
  };
}

// --- Handrad

const STOERT_AB_KMH = 2;
/** Langsamer pendelt kein Lokführer, dass es zählt. */
const PENDELT_AB_KMH = 15;
const FAST_AM_HALT_KMH = 10;
const ROLLT_ZU_WEIT_KMH = 3;

/** Soll er halten, dreht er auf null und lässt es dort, bis der Zug fast steht. */
export function dreheRad(): Hand {
  const beobachte = beobachteTempo();
  let radKmh = 0;
  return (blick, { kmh: wunschKmh, wegen }, seitS, gedaechtnis) => {
    const { kmh, wirdMs2, zuvielKmh } = beobachte(blick, wunschKmh, seitS);
    if (radKmh < kmh - FAST_AM_HALT_KMH && wirdMs2 < -0.02) lerneBremsen(gedaechtnis, blick, -wirdMs2);
    // Wird der Zug nicht schnell genug langsamer, dreht er weiter zurück als nötig.
    const zurueckKmh = Math.max(0, zuvielKmh - TOLERANZ_KMH) + (wunschKmh > PENDELT_AB_KMH ? blick.pendelKmh : 0);
    const sollKmh = Math.floor(Math.max(0, wunschKmh - zurueckKmh));
    const haeltAn = radKmh === 0 && kmh > FAST_AM_HALT_KMH;
    // Vor einem Signal sieht er nicht lange zu, wie der Lokführer nur ausrollen lässt.
    if (wunschKmh === 0 || (wegen?.art === "signal" && zuvielKmh > ROLLT_ZU_WEIT_KMH)) radKmh = 0;
    else if (!haeltAn && Math.abs(sollKmh - radKmh) >= STOERT_AB_KMH) radKmh = sollKmh;
    return (spiel) => spiel.setzeSollTempo(radKmh);
  };
}
