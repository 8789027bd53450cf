// Woran man merkt, dass ein Zug trotz aller Kraft nicht vom Fleck kommt. Tempo und Beschleunigung zählen hier in die
// Richtung, in die er fahren soll.
import { findeBesseresGas } from "../../lauf/antrieb/anzug.ts";
import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import { rechneBremsAnteil } from "../../lauf/bremse/bremsauskunft.ts";
import { rechneAnhaengelastKg } from "../../lauf/kontext.ts";
import { holeFehlenderVorrat } from "../../lauf/schaden/bergung.ts";
import { holeSchadensfolge } from "../../lauf/schaden/lokschaden.ts";
import { rechneHoechstlastKg } from "../../lauf/strecke/streckenpruefung.ts";
import { druckAnteil, nenndruckBar } from "../../zug/lok/kessel.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";

/** so lange muss es dauern */
export const FEST_DAUER_S = 4;
/** und so lange, wenn die Räder keine volle Kraft auf die Schiene bringen oder der Lokführer noch auf Dampf hofft */
const FEST_GEDULD_S = 60;
/** So genau steht der Regler, wo der Hebel liegt. */
const HEBEL_GENAU_PROZENT = 0.5;
/** Ab hier ist der Regler ganz offen. */
const FEST_REGLER = 0.98;
/** Kommt weniger von der Kraft der Maschine auf die Schiene, drehen die Räder durch. */
const FEST_GREIFT = 0.98;
/** Schlechter haftet nur eine nasse, verschneite oder laubige Schiene. */
const GLATT_UNTER = 0.85;
/** Mit so viel vom vollen Druck zieht eine Lok fast wie sonst. */
const DRUCK_GENUEGT = 0.8;
/** Darunter steigt er im Stand noch. */
const DRUCK_VOLL = 0.99;
/** Steigt er langsamer, hofft der Lokführer vergebens. */
const DRUCK_STEIGT_UM = 0.005;
const DRUCK_STEIGT_IN_S = 20;
export const FEST_TEMPO_MS = 0.3;
/** Durch Schnee wühlt sich ein Zug auch langsamer. */
const FEST_TEMPO_SCHNEE_MS = 0.01;
const FEST_BESCHL_MS2 = 0.005;
const FEST_BREMSE = 0.02;
/** So genau liegt der Zug am Prellbock an, der ihn aufhält. */
const AM_PRELLBOCK_M = 0.5;

export const imSchnee = ({ lauf }: Spiel): boolean => (lauf.schneeKraftN ?? 0) > 0 || lauf.zusatzWiderstandPromille > 0;

/** Er steht fast und wird auch nicht schneller. */
export function kriechtNur(spiel: Spiel, tempoMs: number, beschlMs2: number): boolean {
  return tempoMs < (imSchnee(spiel) ? FEST_TEMPO_SCHNEE_MS : FEST_TEMPO_MS) && beschlMs2 < FEST_BESCHL_MS2;
}

export const istReglerOffen = (regler: number): boolean => regler >= FEST_REGLER;

/** Nach schwerer Fahrt fehlt Druck: Was die Lok eben nicht anzog, zieht sie vielleicht eine halbe Minute später. */
const hofftAufDampf = ({ zustand, lauf, eigenschaften }: Spiel): boolean =>
  zustand.bisHalt === true &&
  !eigenschaften.elektro &&
  !holeFehlenderVorrat(zustand) &&
  druckAnteil(lauf, eigenschaften) < DRUCK_VOLL;

/** Ein Schritt, mit dem `FEST_DAUER_S` erst nach `FEST_GEDULD_S` voll ist */
const GEDULDSCHRITT_S = (SCHRITT_S * FEST_DAUER_S) / FEST_GEDULD_S;

/** Was ein Schritt ohne Fortschritt zu `FEST_DAUER_S` beiträgt. Wer einen Rat bekam, hat Zeit, ihn zu befolgen. */
export function zaehleFest(spiel: Spiel, regler: number): number {
  if (wartetAufDruck(spiel)) return 0;
  return istReglerOffen(regler) && !hofftAufDampf(spiel) && spiel.geratenesGas === undefined
    ? SCHRITT_S
    : GEDULDSCHRITT_S;
}

/** Wie der Druck im Stand steigt; null, solange der Zug fährt. */
export interface Druckverlauf {
  abAnteil: number;
  /** so hoch stieg er schon */
  anteil: number;
  /** so lange steigt er nicht mehr */
  seitS: number;
}

/** Läuft in jedem Schritt, in dem der Lokführer fahren will: Ein müder Kessel braucht Minuten, bis er wieder zieht. */
export function verfolgeDruck({ zustand, lauf, eigenschaften, haltfahrt }: Spiel): void {
  if (Math.abs(zustand.zugGeschwindigkeitMs) >= FEST_TEMPO_MS) {
    haltfahrt.druck = null;
    return;
  }
  const anteil = druckAnteil(lauf, eigenschaften);
  haltfahrt.druck ??= { abAnteil: anteil, anteil, seitS: 0 };
  const { druck } = haltfahrt;
  if (anteil >= druck.anteil + DRUCK_STEIGT_UM) {
    druck.anteil = anteil;
    druck.seitS = 0;
  } else druck.seitS += SCHRITT_S;
}

/** Solange der Druck im Stand steigt, gibt der Lokführer nicht auf. */
export function wartetAufDruck(spiel: Spiel): boolean {
  const { druck } = spiel.haltfahrt;
  return druck !== null && druck.seitS < DRUCK_STEIGT_IN_S && hofftAufDampf(spiel);
}

/** Zieht die Lok gegen einen Prellbock, fehlt ihr keine Kraft: Hier ist das Gleis zu Ende. */
export function ziehtGegenPrellbock(spiel: Spiel): boolean {
  const { zustand, strecke } = spiel;
  const spitzeM = spiel.lokSpitzeM();
  if (zustand.fahrtrichtung > 0) return spitzeM > strecke.gleisEndeVorM(spitzeM - AM_PRELLBOCK_M) - AM_PRELLBOCK_M;
  const schlussM = spitzeM - rechneZuglaenge(zustand);
  const anfangM = zustand.streckeAnfangM ?? strecke.anfangM;
  return schlussM < strecke.gleisAnfangHinterM(schlussM + AM_PRELLBOCK_M, anfangM) + AM_PRELLBOCK_M;
}

const drehtDurch = ({ zustand, lauf }: Spiel): boolean =>
  Math.abs(lauf.motorkraftAktuellN) < FEST_GREIFT * Math.abs(zustand.zugMotorkraftNominalN);

/** Mehr Dampf hülfe nicht: Die Räder drehten nur durch. Der Lokführer weiß das noch von vorhin, der Spieler vom Rat. */
export function greiftNicht(spiel: Spiel): boolean {
  const { zustand, lauf, fahrregler, geratenesGas } = spiel;
  if (zustand.steuerung === "indirekt") return fahrregler.schlupfGrenze !== undefined || drehtDurch(spiel);
  return drehtDurch(spiel) || (geratenesGas !== undefined && 100 * lauf.reglerIst > geratenesGas - HEBEL_GENAU_PROZENT);
}

/**
 * Drehen die Räder durch, ruckt der Zug immer wieder an und bleibt doch fast stehen. Dann zählt kein Ruck, nur das Tempo:
 * wie `festS`, bis der Zug fährt oder nicht mehr fahren soll.
 */
export function zaehleRucken(spiel: Spiel, tempoMs: number): number {
  const { zustand, lauf, rucktS } = spiel;
  const soll = zustand.steuerung !== "indirekt" && !zustand.zugEntgleist && !zustand.streckeAbgeschlossen;
  if (!soll || tempoMs >= FEST_TEMPO_MS || imSchnee(spiel) || lauf.reglerIst <= 0 || !bremseLos(spiel)) return 0;
  if (ziehtGegenPrellbock(spiel)) return 0;
  return rucktS + (drehtDurch(spiel) ? GEDULDSCHRITT_S : 0);
}

/** Nach manchem Schaden zieht die Lok nur noch halb. */
const halbeKraft = ({ zustand }: Spiel): boolean => (holeSchadensfolge(zustand)?.kraft ?? 1) < 1;

/** Auf so viel Prozent muss das Gas zurück, damit der Zug fortkommt. Ein Lokführer am Handrad findet das selbst. */
export const nenneBesseresGas = (spiel: Spiel): number | undefined =>
  spiel.zustand.steuerung === "indirekt" || halbeKraft(spiel) || !drehtDurch(spiel)
    ? undefined
    : findeBesseresGas(spiel.kontext);

/** So viel zieht die Lok die Steigung vor ihr hinauf, eine elektrische im kleinsten Gang. Negativ: Sie kommt auch allein nicht. */
function rechneHoechstlastHierKg(spiel: Spiel): number {
  const { zustand, strecke, eigenschaften: lok } = spiel;
  const steigung = strecke.segmenteAnPosition(spiel.lokSpitzeM()).find(({ type }) => type === "grade");
  const promille = (steigung?.params.slope ?? 0) * 1000 * zustand.fahrtrichtung;
  return rechneHoechstlastKg(lok, zustand.zugWasserKg + zustand.zugKohleKg, promille);
}

/** Ob die Lok die Steigung vor ihr auch ohne Wagen nicht schafft. */
const istZuSteil = (spiel: Spiel): boolean =>
  !spiel.eigenschaften.zahnrad && spiel.zustand.fahrtrichtung > 0 && rechneHoechstlastHierKg(spiel) < 0;

/** Tempo des kleinsten Gangs einer elektrischen Lok; undefined, wenn sie schon darin fährt. */
export const nenneKleinstenGangKmh = ({ zustand, eigenschaften }: Spiel): number | undefined =>
  holeElektroGang(zustand) ? eigenschaften.elektro?.gaenge_kmh[0] : undefined;

/** Nach einem Schaden am Kessel ist das Feuer neu: bis Dampf da ist, fährt niemand los. */
export function wartetAufDampf({ zustand, lauf, eigenschaften, steht }: Spiel): boolean {
  if (!steht || eigenschaften.elektro || zustand.lokSchaden?.art !== "schmelzpfropfen") return false;
  return !holeFehlenderVorrat(zustand) && lauf.kesseldruckBar < DRUCK_GENUEGT * nenndruckBar(eigenschaften);
}

/** Was einem Zug hilft, den seine Lok nicht vom Fleck bringt. */
export function ratImStillstand(spiel: Spiel): string {
  const { zustand, lauf, eigenschaften } = spiel;
  const { elektro } = eigenschaften;
  if (elektro && !elektro.ueberall && !lauf.fahrdrahtUeberLok) {
    return "Hier hängt kein Fahrdraht, und ohne Strom kommt die Lok nicht weiter – lass sie abschleppen.";
  }
  const schaden = holeSchadensfolge(zustand);
  if (schaden && halbeKraft(spiel)) {
    return `${schaden.name}: die Lok hat nur halbe Kraft – es helfen weniger Wagen, oder lass sie abschleppen.`;
  }
  const besseresGas = nenneBesseresGas(spiel);
  const istGlatt = lauf.adhaesionsmultiplikator < GLATT_UNTER;
  if (besseresGas !== undefined) {
    return `${istGlatt ? "Die Schiene ist glatt. " : ""}Zieh das Gas auf ${besseresGas} % zurück, dann greifen sie.`;
  }
  if (istGlatt && greiftNicht(spiel)) {
    const sandFehlt = !!eigenschaften.sandkasten_kg && !(zustand.zugSandKg > 0);
    return `Die Schiene ist glatt – es helfen ${sandFehlt ? "Sand, " : ""}weniger Wagen oder trockenes Wetter.`;
  }
  const matt = !elektro && lauf.kesseldruckBar < DRUCK_GENUEGT * nenndruckBar(eigenschaften);
  if (!matt && istZuSteil(spiel)) return "Hier ist es für diese Lok auch ohne Wagen zu steil.";
  const gangKmh = nenneKleinstenGangKmh(spiel);
  if (gangKmh !== undefined && rechneHoechstlastHierKg(spiel) > rechneAnhaengelastKg(zustand)) {
    return `In diesem Gang ist der Zug hier zu schwer für die Lok – leg in der Zuginfo den für ${gangKmh} km/h ein.`;
  }
  if (!matt) return "Der Zug ist hier zu schwer für die Lok – es helfen weniger Wagen.";
  const fehlt = holeFehlenderVorrat(zustand);
  if (fehlt) return `Ohne ${fehlt === "kohle" ? "Kohle" : "Wasser"} macht die Lok keinen Dampf – lass sie abschleppen.`;
  return "Der Kessel hat wenig Druck – warte, bis er gestiegen ist.";
}

export const bremseLos = (spiel: Spiel): boolean => rechneBremsAnteil(spiel.kontext) < FEST_BREMSE;
