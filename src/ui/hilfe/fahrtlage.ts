// Was die Führung der ersten Fahrt vom Spiel wissen muss.
import { rechneBremsVerzoegerung } from "../../lauf/bremse/bremsvermoegen";
import { rechneHaltPositionM } from "../../lauf/lokfuehrer/haltplan";
import { listeStreckenBahnhoefe } from "../../lauf/strecke/streckenorte";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand";
import type { Spiel } from "../../spiel/spiel";
import { bahnhofsName } from "../../zug/netz/schluessel";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge";
import type { Modus } from "../start/ansichten";
import { bietetAn, nimmtAb } from "./erstesGeschaeft";
import { FAEHRT_KMH, type Hebelstand } from "./heranfahrt";

/** Ein Halt, der die Ware nimmt, von der Spitze des Zuges aus; dahinter sind die Wege negativ. */
export interface Absatzhalt {
  schluessel: string;
  name: string;
  /** bis dahin, wo sie stehen soll */
  haltM: number;
  /** bis ans Ende des Bahnsteigs */
  endeM: number;
}

/** Eine Stelle hier oder voraus, für die der Zug zu schnell ist oder es gleich wird. */
export interface Tempogrenze {
  was: string;
  kmh: number;
  /** 0, solange sie gilt */
  distanzM: number;
}

export interface Fahrtlage extends Hebelstand {
  modus: Modus;
  /** Name des Bahnhofs, in dem der Zug steht */
  ort: string;
  kmh: number;
  rolltZurueck: boolean;
  /** wohin die Lok mit Dampf führe */
  fahrtrichtung: 1 | -1;
  entgleist: boolean;
  motorAn: boolean;
  heiztAn: boolean;
  /** wer jetzt abfährt, lässt Reisende stehen */
  steigenEin: boolean;
  /** was geladen ist und nicht von hier stammt */
  ware: string | null;
  /** die Ware wurde hier gekauft */
  vonHier: boolean;
  hierGefragt: boolean;
  /** abgeladen wird nur ein Zug, der ganz am Bahnsteig stillsteht */
  amBahnsteig: boolean;
  /** der nächste Halt, der die Ware nimmt */
  halt: Absatzhalt | null;
  /** der letzte, an dem der Zug vorbei ist, ohne etwas zu verkaufen */
  verpasst: Absatzhalt | null;
  /** so bremst ein Neuling: weder mit aller Kraft noch sofort */
  verzoegerungMs2: number;
  grenzen: Tempogrenze[];
  /** so weit vor dem Zug steht das nächste Signal auf Halt */
  rotesSignalM: number | null;
  /** der Zug ist auf dieser Fahrt entgleist und geborgen worden */
  geborgen: boolean;
  einnahmenEuro: number;
  ausgabenEuro: number;
}

const NEULING_BREMST = 0.6;
/** So knapp unter einer Grenze wächst ein Zug unter Dampf noch hinein. */
const WARNT_UNTER_KMH = 5;

/** Der nächste Halt, der die Ware nimmt, und der letzte, an dem der Zug schon vorbei ist. */
function findeAbsatz(spiel: Spiel, ware: string): Pick<Fahrtlage, "halt" | "verpasst"> {
  const spitzeM = spiel.lokSpitzeM();
  const zugM = rechneZuglaenge(spiel.zustand);
  const halte = listeStreckenBahnhoefe(spiel.strecke)
    .filter(({ name }) => nimmtAb(name, ware) && !bietetAn(name, ware))
    .map(({ name: schluessel, startM, endeM }) => ({
      schluessel,
      name: bahnhofsName(schluessel),
      haltM: rechneHaltPositionM(startM, endeM, zugM) - spitzeM,
      endeM: endeM - spitzeM,
    }));
  return {
    halt: halte.find(({ endeM }) => endeM > 0) ?? null,
    verpasst: halte.findLast(({ endeM }) => endeM <= 0) ?? null,
  };
}

export function liesFahrtlage(spiel: Spiel, stand: Anzeigestand, modus: Modus): Fahrtlage {
  const { zugLadung, kaufBahnhof, statistik } = spiel.zustand;
  const ware = zugLadung.find(({ schutt }) => !schutt)?.gut ?? null;
  const ort = stand.stehtInBahnhof ? stand.bahnhofName : "";
  const kmh = Math.abs(stand.geschwindigkeitKmh);
  const verzoegerungMs2 = NEULING_BREMST * rechneBremsVerzoegerung(spiel.zustand, spiel.eigenschaften, 0, kmh);
  const { halt, verpasst } = ware === null ? { halt: null, verpasst: null } : findeAbsatz(spiel, ware);
  return {
    modus,
    ort: bahnhofsName(ort),
    kmh,
    rolltZurueck: stand.geschwindigkeitKmh <= -FAEHRT_KMH,
    fahrtrichtung: stand.fahrtrichtung,
    entgleist: stand.entgleist,
    motorAn: stand.motorAn,
    heiztAn: stand.sequenzLaeuft,
    steigenEin: (stand.reisende?.haltRestS ?? 0) > 0,
    gasProzent: stand.gashebelProzent,
    bremseProzent: stand.bremseProzent,
    ware,
    vonHier: ort !== "" && ort === kaufBahnhof,
    hierGefragt: ware !== null && ort !== "" && nimmtAb(ort, ware),
    amBahnsteig: spiel.abladen().ok,
    halt,
    verpasst: statistik.einnahmenEuro > 0 ? null : verpasst,
    verzoegerungMs2,
    grenzen: stand.vorschau.flatMap(({ text: was, limitKmh, distanzM, imSegment }) =>
      limitKmh && kmh >= limitKmh - WARNT_UNTER_KMH ? { was, kmh: limitKmh, distanzM: imSegment ? 0 : distanzM } : [],
    ),
    rotesSignalM: stand.signalHalt ? stand.signalDistanzM : null,
    geborgen: statistik.entgleisungen > 0,
    einnahmenEuro: statistik.einnahmenEuro,
    ausgabenEuro: statistik.ausgabenEuro,
  };
}
