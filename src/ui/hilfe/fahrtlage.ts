// Was die Führung der ersten Fahrt vom Spiel wissen muss.
import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import { rechneHaltPositionM } from "../../lauf/lokfuehrer/haltplan.ts";
import { listeStreckenBahnhoefe } from "../../lauf/strecke/streckenorte.ts";
import { baueFahrtvorschau } from "../../lauf/vorschau/vorschau.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { lokFuerVorschau } from "../../spiel/fahrt/vorausschau.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Sichtangabe } from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Modus } from "../start/ansichten.ts";
import { rechneBremsaussicht } from "./bremsaussicht.ts";
import { nimmtAb } from "./erstesGeschaeft.ts";
import { FAEHRT_KMH, type Zuglauf } from "./heranfahrt.ts";

/** Ein Halt, der die Ware nimmt, von der Spitze des Zuges aus; dahinter sind die Wege negativ. */
export interface Absatzhalt {
  schluessel: string;
  name: string;
  /** bis dahin, wo sie stehen soll */
  haltM: number;
  /** bis ans Ende des Bahnsteigs */
  endeM: number;
}

export interface Tempogrenze {
  was: string;
  kmh: number;
  /** 0, solange sie gilt */
  distanzM: number;
}

export interface Fahrtlage extends Zuglauf {
  modus: Modus;
  /** Name des Bahnhofs, in dem der Zug steht */
  ort: string;
  rolltZurueck: boolean;
  /** wohin die Lok mit Dampf führe */
  fahrtrichtung: 1 | -1;
  entgleist: boolean;
  /** die Treibräder drehen durch */
  schleudert: boolean;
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
  /** Der Zug hat noch die Strecke, mit der das Spiel begann. */
  ohneZielwahl: boolean;
  /** der nächste Halt, der die Ware nimmt */
  halt: Absatzhalt | null;
  /** der letzte, an dem der Zug vorbei ist, ohne etwas zu verkaufen */
  verpasst: Absatzhalt | null;
  /** die nächste zuerst, auch wenn die Mannschaft sie noch nicht sieht */
  grenzen: Tempogrenze[];
  /** so weit vor dem Zug steht das nächste Signal auf Halt */
  rotesSignalM: number | null;
  /** der Zug ist auf dieser Fahrt entgleist und geborgen worden */
  geborgen: boolean;
  einnahmenEuro: number;
  ausgabenEuro: number;
}

/** So weit voraus braucht auch ein schwach gebremster Zug keine Warnung. */
const WEIT_M = 5000;
/** Die Führung kennt die Strecke, auch bei Nacht. */
const KENNT_ALLES: Sichtangabe = { unbekanntM: WEIT_M, bekanntM: WEIT_M, bekannt: () => true };

/** Der nächste Halt, der die Ware nimmt, und der letzte, an dem der Zug schon vorbei ist. */
function findeAbsatz(spiel: Spiel, ware: string): Pick<Fahrtlage, "halt" | "verpasst"> {
  const spitzeM = spiel.lokSpitzeM();
  const zugM = rechneZuglaenge(spiel.zustand);
  const halte = listeStreckenBahnhoefe(spiel.strecke)
    .filter(({ name }) => nimmtAb(name, ware))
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

function listeGrenzen(spiel: Spiel): Tempogrenze[] {
  const { zustand, eigenschaften, strecke } = spiel;
  const zugM = rechneZuglaenge(zustand);
  return baueFahrtvorschau(
    strecke,
    zustand.streckePositionM,
    rechneSchwerpunktHoeheM(zustand, eigenschaften),
    zugM / 2,
    KENNT_ALLES,
    spiel.bewegungsrichtung(),
    zugM,
    lokFuerVorschau(eigenschaften),
  ).flatMap(({ text: was, limitKmh, distanzM, imSegment }) =>
    limitKmh ? { was, kmh: Math.floor(limitKmh), distanzM: imSegment ? 0 : distanzM } : [],
  );
}

export function liesFahrtlage(spiel: Spiel, stand: Anzeigestand, modus: Modus): Fahrtlage {
  const { zugLadung, kaufBahnhof, statistik } = spiel.zustand;
  const ware = zugLadung.find(({ schutt }) => !schutt)?.gut ?? null;
  const ort = stand.stehtInBahnhof ? stand.bahnhofName : "";
  const kmh = Math.abs(stand.geschwindigkeitKmh);
  const { halt, verpasst } = ware === null ? { halt: null, verpasst: null } : findeAbsatz(spiel, ware);
  return {
    modus,
    ort: bahnhofsName(ort),
    kmh,
    rolltZurueck: stand.geschwindigkeitKmh <= -FAEHRT_KMH,
    fahrtrichtung: stand.fahrtrichtung,
    entgleist: stand.entgleist,
    schleudert: stand.schlupf,
    motorAn: stand.motorAn,
    heiztAn: stand.sequenzLaeuft,
    steigenEin: (stand.reisende?.haltRestS ?? 0) > 0,
    gasProzent: stand.gashebelProzent,
    bremseProzent: stand.bremseProzent,
    ware,
    vonHier: ort !== "" && ort === kaufBahnhof,
    hierGefragt: ware !== null && ort !== "" && nimmtAb(ort, ware),
    amBahnsteig: spiel.abladen().ok,
    ohneZielwahl: spiel.startStreckeUngewaehlt(),
    halt,
    verpasst: statistik.einnahmenEuro > 0 ? null : verpasst,
    rechneAussicht: (liestS, rollt) => rechneBremsaussicht(spiel.kontext, liestS, rollt),
    grenzen: listeGrenzen(spiel),
    rotesSignalM: stand.signalHalt ? stand.signalDistanzM : null,
    geborgen: statistik.entgleisungen > 0,
    einnahmenEuro: statistik.einnahmenEuro,
    ausgabenEuro: statistik.ausgabenEuro,
  };
}
