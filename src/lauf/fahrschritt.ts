// Ein Schritt des fahrenden Zugs. Die Reihenfolge ist fest: spätere Teile lesen, was frühere im selben Schritt
// geschrieben haben, und bewegt wird der Zug mit dem Tempo des vorigen Schritts.
import { holeUnixzeit } from "../zug/grund/kalender.ts";
import { rechneZuglaenge } from "../zug/wagen/zuglaenge.ts";
import {
  pruefeKesselSchaeden,
  rechneKessel,
  rechneVerbrauch,
  vergissKessel,
  vergissVerbrauch,
} from "./antrieb/dampfkessel.ts";
import { rechneElektroantrieb } from "./antrieb/elektroantrieb.ts";
import {
  istSchleudern,
  rechneHaftgrenzeMitSand,
  rechneHaftkraftN,
  rechneSchleudern,
  rechneTreibradGleiten,
} from "./antrieb/haftung.ts";
import { schreiteSequenzFort } from "./antrieb/inbetriebnahme.ts";
import { dreheTreibrad, rechneKurbelFaktor } from "./antrieb/treibrad.ts";
import { rechneNennzugkraft } from "./antrieb/zugkraft.ts";
import { entgleise, pruefeGefahren, pruefeKippen } from "./bewegung/entgleisung.ts";
import { rechneGleislage } from "./bewegung/gleislage.ts";
import { rechneWiderstaende, type Widerstaende } from "./bewegung/widerstaende.ts";
import { rechneZugbewegung } from "./bewegung/zugkette.ts";
import { stelleBremsen } from "./bremse/bremsstellung.ts";
import { rechneBremskraftN } from "./bremse/bremswirkung.ts";
import { ERDBESCHLEUNIGUNG, type Kontext, ROLLWIDERSTAND, rechneAnhaengelastKg, STRECKENENDE_KMH } from "./kontext.ts";
import { schliesseAusbesserungAb } from "./schaden/ausbesserung.ts";
import { holeLokZustand, rechneLokFaktor, rechnePrellbockSchaden, verschleisseLok } from "./schaden/lokzustand.ts";
import { bucheVerschleiss, rechneLokSchadenSchritt } from "./schaden/verschleiss.ts";
import { pruefeSignale } from "./strecke/signalhalt.ts";
import {
  holePersonalWetter,
  merkeDurchfahrt,
  merkeSteilsteSteigung,
  OHNE_WETTER,
  pruefeHalt,
  pruefePersonalWaerme,
  rechnePersonalImLauf,
} from "./strecke/unterwegs.ts";

/**
 * The search for the track end starts this far inside the train. A front that has already slipped
 * past the buffer in the last step thus still finds that end and not one beyond it.
 */
const PRELLBOCK_RUECKBLICK_M = 5;
/** So schnell kommt der Zug hinter der Lok mit auf den Schotter. */
const ENTGLEIST_ANTEIL_JE_S = 0.45;
const SCHOTTERREIBUNG = 0.45;
/**
 * Ballast friction starts at a quarter of its value and reaches the full value after this time.
 */
const SCHOTTER_AUFBAU_S = 1.5;
const RUMPELN_VOLL_M_JE_S = 6;
const ANZEIGE_TAKT_S = 0.05;

export function rechneLokFaktorJetzt({ zustand, lauf }: Kontext, jetztUnix: number): void {
  lauf.lokFaktor = rechneLokFaktor(holeLokZustand(zustand, zustand.aktuellerZugtypName, jetztUnix));
}

/**
 * Has to run again in every step because water, coal and sand change. The trailing load is written
 * first, since the total includes it; the ballast braking relies on this total as well.
 */
export function rechneMassen({ zustand, lauf, eigenschaften }: Kontext): void {
  zustand.zugAnhaengerGewichtKg = rechneAnhaengelastKg(zustand);
  lauf.gesamtmasseKg =
    eigenschaften.gewicht_lok_kg +
    eigenschaften.gewicht_anhaenger_fix_kg +
    zustand.zugWasserKg +
    zustand.zugKohleKg +
    (zustand.zugSandKg ?? 0) +
    zustand.zugAnhaengerGewichtKg;
}

/** Prellböcke an beiden Enden des Gleises: sanft hält der Zug an, schnell fährt er darüber hinaus. */
export function pruefeStreckenenden(kontext: Kontext): void {
  const { zustand, strecke } = kontext;
  // The negated comparison also turns away a length that is NaN. A derailed train is left alone,
  // or it would hit the same buffer again in each step once it is past the end.
  if (!(strecke.laengeM > 0) || zustand.zugEntgleist) return;
  const halbM = rechneZuglaenge(zustand) / 2;
  const v = zustand.zugGeschwindigkeitMs;
  const spitzeM = zustand.streckePositionM + halbM;
  const endeM = strecke.gleisEndeVorM(spitzeM - PRELLBOCK_RUECKBLICK_M);
  const schlussM = zustand.streckePositionM - halbM;
  const streckeAbM = zustand.streckeAnfangM ?? strecke.anfangM ?? 0;
  const anfangM = strecke.gleisAnfangHinterM(schlussM + PRELLBOCK_RUECKBLICK_M, streckeAbM);
  // Direction counts as well as position: a train standing at the end of the track can back away
  // without being caught again.
  const amEnde = spitzeM >= endeM && v >= 0;
  if (!amEnde && !(schlussM < anfangM && v < 0)) return;

  const kmh = Math.abs(v) * 3.6;
  if (kmh <= STRECKENENDE_KMH) {
    verschleisseLok(zustand, zustand.aktuellerZugtypName, rechnePrellbockSchaden(kmh));
    // Puts the front, or the rear, exactly at the buffer; half the length converts this back to
    // the middle of the train.
    zustand.streckePositionM = amEnde ? endeM - halbM : anfangM + halbM;
    zustand.zugGeschwindigkeitMs = 0;
    return;
  }
  entgleise(kontext, amEnde ? "streckenende" : "streckenanfang");
  // Kinetic energy grows with the square of speed, so the squares are subtracted: 30 km/h leaves
  // 6.21 m/s. The root stays real because slower trains have returned above, and the sign keeps
  // the direction of travel.
  zustand.zugGeschwindigkeitMs = Math.sign(v) * Math.sqrt(v * v - (STRECKENENDE_KMH / 3.6) ** 2);
}

/** Ein entgleister Zug pflügt durch den Schotter, bis er liegt. */
export function bremseEntgleisten({ zustand, lauf, eigenschaften }: Kontext, dt: number): void {
  // Calculates with the amount of the speed and restores the sign at the end, so a train running
  // backwards is braked in the same way.
  const tempoMs = Math.abs(zustand.zugGeschwindigkeitMs);
  zustand.zugGashebel = 0;
  zustand.zugMotorkraftNominalN = 0;
  lauf.reglerIst = 0;
  lauf.motorkraftAktuellN = 0;
  lauf.motorkraftMittelN = 0;
  lauf.angezeigteKraftN = 0;
  lauf.angezeigterSchlupf = tempoMs > 0.3;
  // Im Schotter verbraucht die Lok nichts; sonst zählte das Fahrtenbuch den letzten Schritt weiter.
  vergissVerbrauch(lauf);
  zustand.entgleisungsDauerS += dt;

  const dauerS = zustand.entgleisungsDauerS;
  const lokKg = eigenschaften.gewicht_lok_kg + eigenschaften.gewicht_anhaenger_fix_kg;
  // The total mass must not fall below that of the engine, otherwise the share on the ground would
  // exceed one.
  const zugKg = Math.max(lokKg, lauf.gesamtmasseKg);
  // The engine lies in the ballast at once and the rest follows at 0.45 of its mass per second.
  // With 60 t of engine and 240 t behind it, 168 t are down after one second and everything after
  // about 2.2 seconds.
  const amBodenKg = lokKg + (zugKg - lokKg) * Math.min(1, ENTGLEIST_ANTEIL_JE_S * dauerS);
  const aufbau = Math.min(1, dauerS / SCHOTTER_AUFBAU_S);
  // Only the mass on the ground rubs, but the whole train is slowed, hence the ratio. In the same
  // example after one second: 0.45 · 0.75 · 0.56 is about 0.19.
  const schotter = SCHOTTERREIBUNG * (0.25 + 0.75 * aufbau) * (amBodenKg / zugKg);
  const bremseMs2 = (schotter + ROLLWIDERSTAND) * ERDBESCHLEUNIGUNG;
  lauf.entgleisungsRumpeln = Math.min(1, tempoMs / RUMPELN_VOLL_M_JE_S);
  // The lower bound of zero keeps the last braking step from pushing the train backwards.
  zustand.zugGeschwindigkeitMs = Math.sign(zustand.zugGeschwindigkeitMs) * Math.max(0, tempoMs - bremseMs2 * dt);
}

/** Der Zeiger der Zugkraft ist träge, sonst zittert er mit jeder Kurbelstellung. */
function glaetteKraftanzeige({ lauf, eigenschaften }: Kontext, dt: number): void {
  lauf.kraftAnzeigeTimer += dt;
  if (lauf.kraftAnzeigeTimer < ANZEIGE_TAKT_S) return;
  // Uses the time actually collected, so the needle settles equally fast at any step length. At
  // 0.05 s it covers about 5 percent of the gap with steam and 22 percent with an electric engine.
  const anteil = 1 - Math.exp(-lauf.kraftAnzeigeTimer / (eigenschaften.elektro ? 0.2 : 1));
  lauf.angezeigteKraftN += (lauf.motorkraftMittelN - lauf.angezeigteKraftN) * anteil;
  lauf.angezeigterSchlupf = istSchleudern(lauf);
  lauf.kraftAnzeigeTimer = 0;
}

/** Bewegt den Zug und prüft, ob er dabei aus dem Gleis springt. Gibt den gefahrenen Weg in m zurück. */
function bewegeZug(kontext: Kontext, dt: number): number {
  const { zustand } = kontext;
  // Must come before the position is read: it can set the train back, stop it or derail it, and
  // the distance below has to follow from the result.
  pruefeStreckenenden(kontext);
  const vonM = zustand.streckePositionM;
  zustand.streckePositionM += zustand.zugGeschwindigkeitMs * dt;
  const wegM = Math.abs(zustand.zugGeschwindigkeitMs * dt);
  // The check of the track ends may just have derailed the train; gradients beyond the track do
  // not count.
  if (!zustand.zugEntgleist) merkeSteilsteSteigung(kontext, vonM, zustand.streckePositionM);
  rechneGleislage(kontext);
  pruefeGefahren(kontext, wegM);
  return wegM;
}

type Schrittteil = (kontext: Kontext, dt: number) => void;

/** Was ein Teil des Schritts den folgenden sagt; wird in jedem Schritt neu beschrieben. */
const jetzt = { unix: 0, wegM: 0, haftN: 0, personalWetter: OHNE_WETTER };
/**
 * Filled by rechneWiderstaende and read right afterwards by rechneZugbewegung. One object serves
 * all steps, so no new one is created each time; nobody may hold on to it beyond the step.
 */
const widerstaende: Widerstaende = { reibungN: 0, luftN: 0, losbrechN: 0 };

function ruecke(kontext: Kontext, dt: number): void {
  const { zustand } = kontext;
  // The time is fetched once per step, so that the parts that use it agree on the same moment.
  jetzt.unix = holeUnixzeit();
  // A repair that is due is closed before the engine factor is calculated, so its result already
  // counts in this step.
  if (zustand.ausbesserung) schliesseAusbesserungAb(zustand, jetzt.unix);
  rechneLokFaktorJetzt(kontext, jetzt.unix);
  jetzt.wegM = bewegeZug(kontext, dt);
  rechneMassen(kontext);
}

function ziehe(kontext: Kontext, dt: number): void {
  const { zustand, lauf } = kontext;
  schreiteSequenzFort(kontext);
  if (zustand.zugMotorAn) zustand.letzterBetriebUnix = jetzt.unix;
  pruefePersonalWaerme(kontext, dt);
  // Fetched before the adhesion limit, which needs it; braking, boiler and crew read the same
  // value later in the step.
  jetzt.personalWetter = holePersonalWetter(kontext);

  rechneNennzugkraft(kontext, dt);
  // The limit goes into the check for slipping here and into the one for sliding under the brake
  // later. Both must see the same adhesion, with the sand already included.
  jetzt.haftN = rechneHaftgrenzeMitSand(kontext, dt, rechneHaftkraftN(kontext), jetzt.personalWetter);
  lauf.kurbelFaktor = rechneKurbelFaktor(kontext, dt);
  rechneSchleudern(kontext, dt, jetzt.haftN);
  rechneLokSchadenSchritt(kontext);
}

function bremse(kontext: Kontext, dt: number): void {
  stelleBremsen(kontext, dt, jetzt.personalWetter.reaktion);
  // Brake force is passed through the adhesion check first; what comes out of it is what slows the
  // train, not the force the brakes would like to apply.
  const bremskraftN = rechneTreibradGleiten(kontext, jetzt.haftN, rechneBremskraftN(kontext));
  rechneWiderstaende(kontext, widerstaende);
  pruefeKippen(kontext);
  rechneZugbewegung(kontext, dt, bremskraftN, widerstaende);
}

function zehre(kontext: Kontext, dt: number): void {
  const { lauf, eigenschaften } = kontext;
  dreheTreibrad(kontext, dt);
  const elektrisch = eigenschaften.elektro !== undefined;
  if (elektrisch) {
    // Clears what a steam engine may have left behind when an electric one replaces it. Otherwise
    // an open safety valve or the last steam production would remain in the state.
    vergissKessel(lauf);
    rechneElektroantrieb(kontext, dt);
  } else rechneKessel(kontext, dt, jetzt.personalWetter);
  glaetteKraftanzeige(kontext, dt);
  if (!elektrisch) {
    rechneVerbrauch(kontext, dt);
    pruefeKesselSchaeden(kontext, dt);
  }
  // Wear is booked with the distance covered at the start of this step, not with the speed that
  // has been recalculated since.
  bucheVerschleiss(kontext, dt, jetzt.wegM);
}

function begleite(kontext: Kontext, dt: number): void {
  const { zustand, lauf, strecke } = kontext;
  rechnePersonalImLauf(kontext, dt, jetzt.personalWetter);
  pruefeHalt(kontext);
  merkeDurchfahrt(kontext);
  pruefeSignale(zustand, lauf, strecke, dt);
  // Counts only time on the rails, because a derailed train does not get this far.
  zustand.reisezeit += dt;
}

/** Was nach dem Rücken kommt, solange der Zug auf den Schienen steht. */
const AUF_SCHIENEN: readonly Schrittteil[] = [ziehe, bremse, zehre, begleite];

/** Rechnet den fahrenden Zug um dt Sekunden weiter. */
export function rechneFahrschritt(kontext: Kontext, dt: number): void {
  ruecke(kontext, dt);
  // Read once, after moving: a derailment during the move brakes in the ballast in this very step.
  // If a later part sets the flag, the remaining parts still run and the ballast takes over in the
  // next step.
  if (kontext.zustand.zugEntgleist) bremseEntgleisten(kontext, dt);
  else for (const teil of AUF_SCHIENEN) teil(kontext, dt);
}

/** Derselbe Schritt mit Pausen: Beim ersten Mal dauert er ein Vielfaches. */
export function* rechneErstenFahrschritt(kontext: Kontext, dt: number): Generator<void, void> {
  ruecke(kontext, dt);
  if (kontext.zustand.zugEntgleist) return;
  for (const teil of AUF_SCHIENEN) {
    // Pauses before each part, so a full run takes five calls of next(): the first moves the
    // train, the other four do one part each. The values in jetzt are shared by the whole module
    // and must survive the pauses, so no other step may run in between.
    yield;
    teil(kontext, dt);
  }
}
