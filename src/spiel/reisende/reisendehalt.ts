// Der Halt am Bahnsteig, Schritt für Schritt: aussteigen, zahlen, einsteigen, und was der Spieler davon erfährt.
import { istSonderlok } from "../../lauf/kontext.ts";
import { arbeitet, schaffnerPlus, wirksameStufe } from "../../zug/personal/personal.ts";
import { reisendeJeWagen, verteileAufWagen } from "../../zug/reisende/einstieg.ts";
import { ausflugBahnhof } from "../../zug/reisende/fernverkehr.ts";
import {
  abfertigungLaeuft,
  type Einstiegsgruppe,
  einstiegFortschritt,
  entschaedigung,
  fahrpreis,
  type Halteabfertigung,
  type Wagenabfertigung,
} from "../../zug/reisende/halt.ts";
import { umsteigerSchluessel } from "../../zug/reisende/nahverkehr.ts";
import type { Klasse, Reisendengruppe } from "../../zug/reisende/reisendengruppe.ts";
import { speiseErloesAbgeben, speisewagenSchritt } from "../../zug/reisende/speisewagen.ts";
import { bucheEinnahme } from "../../zug/statistik.ts";
import { abteilPlaetze, gruppenTarif, sitzDaten, zugPlaetze } from "../../zug/wagen/personenwagen.ts";
import { hilfenVon, merkeReise, merkeZurueckgelassene } from "../auskunft/tipps.ts";
import type { Spiel } from "../spiel.ts";
import { entschaedige } from "./entschaedigung.ts";
import { haltErgebnis, haltMeldung } from "./haltmeldung.ts";
import { wagenVon } from "./reisendeplan.ts";
import { poolSchluesselVon } from "./reisendetoepfe.ts";
import { bahnhoefeVoraus } from "./reisendeziele.ts";
import { sitzliste } from "./sitzwagen.ts";

/**
 * Positions up to 5 m away from the noted one still count as not having moved.
 */
const BEWEGT_M = 5;
const BELOHNUNG_S = 10;
const MELDUNG_S = 30;
/** So weit auseinander eingestiegen, gelten Reisende noch als eine Gruppe. */
const EINE_GRUPPE_S = 240;

const zaehle = (liste: readonly { anzahl: number }[]) => liste.reduce((summe, { anzahl }) => summe + anzahl, 0);

/**
 * All three conditions are needed: with exactly 0 euros in the player's account the conductor does
 * not count as working, even if on duty and paid. Fares, boarding groups and time on board all
 * depend on this answer.
 */
export function schaffnerArbeitet({ zustand }: Spiel): boolean {
  const { schaffner } = zustand.personal;
  return arbeitet(schaffner) && !schaffner.unbezahlt && zustand.spielerGeldEuro > 0;
}

/** Die Reisenden sind eine Weile länger an Bord; wer hier aussteigt, ist schon angekommen. */
function lasseMitfahren(spiel: Spiel, ausstieg: string | null, dtS: number): void {
  const { reisende } = spiel.zustand;
  if (reisende.length === 0) return;
  const mitSchaffner = schaffnerArbeitet(spiel);
  // The list is shared, not copied, until the first passenger for this stop turns up. Only then is
  // it filtered, once, so that steps without arrivals build no new array.
  let bleiben = reisende;
  for (const gruppe of reisende) {
    if (gruppe.ziel === ausstieg) {
      if (bleiben === reisende) bleiben = reisende.filter(({ ziel }) => ziel !== ausstieg);
      continue;
    }
    gruppe.anBordS += dtS;
    // This mark is set here and not taken back. One step without a working conductor is enough to
    // keep the group's whole fare out of `mitSchaffner` when it gets off.
    if (!mitSchaffner) gruppe.ohneSchaffner = true;
  }
  speisewagenSchritt(bleiben, spiel.sitzwagen(), Date.now(), dtS);
}

/**
 * Subtracts those staying on board and those still to board from the seats of their carriage, and
 * reports true once one falls below zero. With 40 seats, 30 staying and 12 boarding, the rest goes
 * 10, then -2. A carriage number beyond the end of the train gives NaN, which the negated
 * comparison also counts as overbooked. Groups without a carriage are skipped.
 */
function istUeberbucht(spiel: Spiel, { bahnhof, ein = [] }: Halteabfertigung): boolean {
  const wagen = spiel.sitzwagen();
  const frei = wagen.map((id) => abteilPlaetze(sitzDaten(id)));
  const voraus = new Set(spiel.stationenVoraus());
  const bleiben = spiel.zustand.reisende.filter(({ ziel }) => ziel !== bahnhof && spiel.nochZuBringen(ziel, voraus));
  return [...bleiben, ...ein].some(({ wagen: i = -1, anzahl }) => i >= 0 && !((frei[i] -= anzahl) >= 0));
}

/** Wer im Bahnhof lädt, hat dort schon gehalten; gemerkt wird das, bis der Zug sich bewegt. */
function stehtSeitDemLaden(spiel: Spiel): boolean {
  // `reisendeLadeM` has three states: undefined means nothing noted yet, a number is the position
  // at the first call, and null means the train has moved since. Null is final here, so returning
  // to the same spot does not bring the first state back.
  const { streckePositionM } = spiel.zustand;
  if (spiel.reisendeLadeM === undefined) spiel.reisendeLadeM = streckePositionM;
  else if (spiel.reisendeLadeM !== null && Math.abs(streckePositionM - spiel.reisendeLadeM) > BEWEGT_M) {
    spiel.reisendeLadeM = null;
  }
  return spiel.reisendeLadeM !== null;
}

/** Führt den Halt an diesem Bahnhof weiter. Falsch, wenn er für den umgestellten Zug neu beginnen muss. */
function fuehreHaltWeiter(spiel: Spiel, halt: Halteabfertigung, laeuft: boolean, dtS: number): boolean {
  const sitze = sitzliste(spiel);
  // Nach dem Laden weiß niemand mehr, für welche Wagen der Plan gemacht wurde.
  const veraltet = spiel.reisendeSitze === null && laeuft && istUeberbucht(spiel, halt);
  // This must come after `veraltet`, which recognises the state after loading by the null that is
  // filled in here.
  spiel.reisendeSitze ??= sitze;
  // The comparison below appends a comma to both lists, so that carriage "7" does not pass as the
  // beginning of "71". Going from "a,b" to "a,b,c" keeps the plan valid; going to "c,a,b" shifts
  // the indices and forces a new plan.
  const umgestellt = spiel.reisendeSitze !== sitze;
  // Ein Wagen, der dazukam, wartet auf das Ende des Halts. Ging einer weg, gibt es geplante Plätze nicht mehr.
  if (veraltet || (umgestellt && laeuft && !`${sitze},`.startsWith(`${spiel.reisendeSitze},`))) {
    spiel.reisendeUmsteigen(halt);
    return true;
  }
  // A finished stop starts again if the carriages have changed or someone bound for this station
  // is still on board. The caller answers false with `beginneHalt`.
  if (!laeuft && (umgestellt || spiel.zustand.reisende.some(({ ziel }) => ziel === halt.bahnhof))) return false;
  spiel.reisendeHaltWeiter(halt, dtS);
  return true;
}

/** Läuft in jedem Fahrschritt. */
export function reisendeSchritt(spiel: Spiel, dtS: number): void {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  // While a stop is running but the train is at no station, the flag stays set and the new
  // destination is dealt with in a later step.
  if (spiel.reisendeNeuesZiel && (hier || !abfertigungLaeuft(zustand.reisendeHalt))) {
    spiel.reisendeNeuesZiel = false;
    const halt = zustand.reisendeHalt;
    if (abfertigungLaeuft(halt) && halt.bahnhof === hier) spiel.reisendeUmsteigen(halt);
  }
  // The state is read only now, because `reisendeUmsteigen` may just have replanned or closed the
  // stop.
  const halt = zustand.reisendeHalt;
  const haltOrt = halt?.bahnhof ?? null;
  const laeuft = abfertigungLaeuft(halt);
  // A running stop asks about its own platform, a finished one only whether the train is still at
  // the same station.
  const amBahnsteig = haltOrt !== null && (laeuft ? spiel.amBahnsteigVon(haltOrt) : haltOrt === hier);
  // The station is passed only while the train is at its platform. Otherwise passengers bound for
  // it go on ageing like all the others.
  lasseMitfahren(spiel, amBahnsteig ? haltOrt : null, dtS);

  // Called before the returns below, so that the position is also checked in steps that end early.
  const geradeGeladen = stehtSeitDemLaden(spiel);
  // The train has left the platform in the middle of the stop. Whoever is not finished is settled
  // as too early, and a new stop can begin in the next step at the soonest.
  if (laeuft && !amBahnsteig) {
    spiel.reisendeHaltSchluss(halt, true);
    return;
  }
  if (!hier || !zustand.aktuellerBahnhofName) return;
  // A stop with no time left stands in for the one made before loading. Without it, standing at
  // the platform after loading would at once start a full new stop.
  if (!halt && geradeGeladen) {
    zustand.reisendeHalt = { bahnhof: hier, restS: 0 };
    return;
  }
  if (!spiel.steht) return;
  // A stop left over from another station is never continued; `beginneHalt` replaces it.
  if (halt?.bahnhof !== hier || !fuehreHaltWeiter(spiel, halt, laeuft, dtS)) beginneHalt(spiel, hier);
}

function beginneHalt(spiel: Spiel, bahnhof: string): void {
  const { zustand } = spiel;
  spiel.verteileReisende();
  const voraus = bahnhoefeVoraus(spiel);
  spiel.fernZieleNeu(bahnhof, voraus);
  // Passengers who boarded here and whose destination no longer lies ahead go back first. The plan
  // below therefore no longer counts them as on board.
  zustand.reisende = zustand.reisende.filter((gruppe) => {
    if (gruppe.von !== bahnhof || voraus.has(gruppe.ziel)) return true;
    spiel.zurueckAufDenBahnsteig(gruppe);
    return false;
  });
  const plan = spiel.reisendePlanen(bahnhof, voraus);
  const halt: Halteabfertigung = { bahnhof, ...plan, aus: 0, euro: 0, raus: 0, entschaedigung: 0, rein: 0 };
  zustand.reisendeHalt = halt;
  if (spiel.sitzwagen().length > 0) {
    // `stehenGeblieben` works out demand a second time, so it runs before `reisendeVormerken` and
    // sees the same starting point as the plan.
    merkeZurueckgelassene(hilfenVon(zustand), spiel.stehenGeblieben(bahnhof, voraus, plan));
  }
  spiel.reisendeVormerken(halt);
  // With 0 seconds no time passes, but whoever is due at the very start already moves.
  spiel.reisendeHaltWeiter(halt, 0);
  spiel.speichern();
}

/** Was beim Aussteigen zusammenkommt. */
interface Kasse {
  /**
   * All fares, including those listed again in `mitSchaffner`. The second amount is a share of
   * this one and serves only as the base for the conductor's bonus.
   */
  fahrgeld: number;
  /** Fahrgeld derer, bei denen immer ein Schaffner dabei war */
  mitSchaffner: number;
  speise: number;
}

/** Reisende steigen einzeln aus; als eine Reise gilt, wer an einem Halt gleich weit gefahren ist. */
function merkeAnkunft(spiel: Spiel, n: number, km: number, klasse: Klasse): void {
  // Distance and class must match exactly. The list collects over the whole stop and is emptied in
  // `reisendeHaltSchluss`.
  const schon = spiel.reisendeAngekommen.find((reise) => reise.km === km && reise.klasse === klasse);
  if (schon) schon.anzahl += n;
  else spiel.reisendeAngekommen.push({ anzahl: n, km, klasse });
}

function kommeAn(spiel: Spiel, halt: Halteabfertigung, gruppe: Reisendengruppe, n: number): void {
  const { zustand } = spiel;
  const { bahnhof } = halt;
  const { endziel, karte, km } = gruppe;
  const klasse: Klasse = gruppe.klasse ?? 3;
  halt.aus = (halt.aus ?? 0) + n;
  // Passengers on a special locomotive's train still pay and count for the stop, but not in the
  // statistics.
  if (!istSonderlok(zustand)) {
    zustand.statistik.reisende += n;
    zustand.statistik.personenKm += n * km;
  }
  merkeAnkunft(spiel, n, km, klasse);
  // Without a final destination the journey ends here. With one, the passenger either arrives for
  // an outing, changes trains here, or has reached the final destination and needs nothing more.
  if (!endziel) return;
  if (ausflugBahnhof(endziel) === bahnhof) {
    // The station of origin is passed on only for those who did not change trains on the way.
    spiel.ausflugAnkunft(bahnhof, endziel, klasse, n, karte, gruppe.um ? undefined : gruppe.von);
  } else if (endziel !== bahnhof) {
    spiel.umsteigerAnkunft(bahnhof, umsteigerSchluessel(endziel, klasse), n, karte);
  }
}

/** Lässt bis zu `faellig` Reisende dieses Wagens aussteigen; gibt zurück, wie viele sich noch bewegen dürfen. */
function lasseAussteigen(
  spiel: Spiel,
  halt: Halteabfertigung,
  eintrag: Wagenabfertigung,
  faellig: number,
  voraus: ReadonlySet<string>,
  kasse: Kasse,
): number {
  const wagen = spiel.sitzwagen();
  const { tarif } = zugPlaetze(wagen);
  let uebrig = faellig;
  for (const gruppe of spiel.zustand.reisende) {
    if (uebrig <= 0) break;
    // A negative carriage number stands for the whole train, so every group is then eligible.
    if (eintrag.wagen >= 0 && wagenVon(gruppe, wagen.length) !== eintrag.wagen) continue;
    const amZiel = gruppe.ziel === halt.bahnhof;
    // Anyone who can still be taken to their destination stays seated. Whoever is neither at their
    // destination nor able to reach it gets off here with compensation instead of paying a fare.
    if (!amZiel && spiel.nochZuBringen(gruppe.ziel, voraus)) continue;
    // A group may get off in parts. With 5 due and groups of 3 and 4, the first leaves completely,
    // 2 leave from the second, and 2 of it remain on board.
    const n = Math.min(uebrig, gruppe.anzahl);
    if (!(n > 0)) continue;
    const teil = { anzahl: n, km: gruppe.km, anBordS: gruppe.anBordS };
    const klassenfaktor = gruppenTarif(gruppe, tarif);
    if (amZiel) {
      const euro = fahrpreis(teil, klassenfaktor);
      kasse.fahrgeld += euro;
      if (!gruppe.ohneSchaffner) kasse.mitSchaffner += euro;
      kommeAn(spiel, halt, gruppe, n);
    } else {
      const euro = entschaedigung(teil, klassenfaktor);
      entschaedige(spiel, euro);
      halt.raus = (halt.raus ?? 0) + n;
      halt.entschaedigung = (halt.entschaedigung ?? 0) + euro;
    }
    kasse.speise += speiseErloesAbgeben(gruppe, n);
    // Emptied groups stay in the list with 0 passengers, so the loop is not disturbed;
    // `reisendeHaltWeiter` removes them afterwards.
    gruppe.anzahl -= n;
    uebrig -= n;
  }
  return uebrig;
}

function lasseEinsteigen(spiel: Spiel, halt: Halteabfertigung, eintrag: Wagenabfertigung, faellig: number): void {
  const jetztMs = Date.now();
  let uebrig = faellig;
  for (const gruppe of halt.ein ?? []) {
    if (uebrig <= 0) break;
    if (eintrag.wagen >= 0 && gruppe.wagen !== eintrag.wagen) continue;
    const dran = Math.min(uebrig, gruppe.anzahl);
    const pool = poolSchluesselVon(gruppe);
    // Reserved passengers are certain. Without a reservation, the pool decides how many are still
    // waiting, and those who board must then be taken out of it.
    const da = halt.vorgemerkt ? dran : Math.min(dran, spiel.reisendeWartend(halt.bahnhof, pool, dran, jetztMs));
    if (da > 0) {
      const wagen = eintrag.wagen >= 0 ? eintrag.wagen : (gruppe.wagen ?? -1);
      spiel.reisendeSteigtEin(halt.bahnhof, gruppe, da, wagen);
      if (!halt.vorgemerkt) spiel.reisendeAbgeholt(halt.bahnhof, pool, da, jetztMs);
      halt.rein = (halt.rein ?? 0) + da;
    }
    // Auch wer inzwischen mit einem anderen Zug fort ist, steht nicht mehr auf dem Plan.
    gruppe.anzahl -= dran;
    // Absent passengers use up their turn too. With 6 due, a group of 4 and only 3 waiting, 3
    // board, 4 leave the plan and 2 turns remain.
    uebrig -= dran;
  }
  halt.ein = halt.ein?.filter(({ anzahl }) => anzahl > 0);
}

function nimmEin(spiel: Spiel, halt: Halteabfertigung, kasse: Kasse): void {
  const { zustand } = spiel;
  const stufe = wirksameStufe(zustand.personal, "schaffner");
  // The bonus applies only to fares with a conductor present throughout. With fares of 100, 60 of
  // them accompanied, a bonus factor of 0.1 and 4 from the dining car, this makes 100 + 6 + 4 =
  // 110.
  const euro = kasse.fahrgeld + kasse.mitSchaffner * schaffnerPlus(stufe) + kasse.speise;
  if (!(euro > 0)) return;
  zustand.spielerGeldEuro += euro;
  bucheEinnahme(zustand.statistik, euro);
  halt.euro = (halt.euro ?? 0) + euro;
  // This amount is already contained in `halt.euro` and is only kept separately as well.
  if (kasse.speise > 0) halt.speise = (halt.speise ?? 0) + kasse.speise;
}

/** Bewegt in jedem Wagen, wer bis jetzt an der Reihe war. */
export function reisendeHaltWeiter(spiel: Spiel, halt: Halteabfertigung, dtS: number): void {
  const { zustand } = spiel;
  halt.restS = Math.max(0, halt.restS - dtS);
  if (!abfertigungLaeuft(halt)) return;
  // A stop without entries per carriage gets a single one for the whole train, covering what is
  // left: with 30 planned and 12 done, 18 passengers spread over the remaining time.
  if (!halt.je) {
    halt.gesamtS = halt.restS;
    halt.je = [{ wagen: -1, summe: (halt.summe ?? 0) - (halt.getan ?? 0), getan: 0, endeS: halt.restS }];
  }
  let voraus: ReadonlySet<string> | undefined;
  const kasse: Kasse = { fahrgeld: 0, mitSchaffner: 0, speise: 0 };
  for (const eintrag of halt.je) {
    const faellig = einstiegFortschritt(eintrag, halt) - eintrag.getan;
    if (!(faellig > 0)) continue;
    // Built only when someone is due. If it is still undefined after the loop, nobody moved and
    // the rest of the step is dropped.
    voraus ??= new Set(spiel.stationenVoraus());
    // Those sent back to the platform were already taken off the train in `reisendeUmsteigen`;
    // here they only use up turns. With 5 due and 3 sent back, 2 turns are left for the others.
    const zurueck = Math.min(faellig, eintrag.zurueck ?? 0);
    if (zurueck > 0) eintrag.zurueck = (eintrag.zurueck ?? 0) - zurueck;
    // Getting off comes before boarding in each carriage, and only the turns left over go to those
    // boarding.
    const uebrig = lasseAussteigen(spiel, halt, eintrag, faellig - zurueck, voraus, kasse);
    lasseEinsteigen(spiel, halt, eintrag, uebrig);
    // The full number due is counted, even if fewer actually moved. Otherwise missing passengers
    // would stay due in every following step.
    eintrag.getan += faellig;
    halt.getan = (halt.getan ?? 0) + faellig;
  }
  if (!voraus) return;
  const ziele = voraus;
  zustand.reisende = zustand.reisende.filter(({ anzahl }) => anzahl > 0);
  nimmEin(spiel, halt, kasse);
  const alleDraussen = () =>
    zustand.reisende.every(({ ziel }) => ziel !== halt.bahnhof && spiel.nochZuBringen(ziel, ziele));
  // The result appears as soon as everyone who has to get off is out, even if others are still
  // boarding.
  if (!halt.gezeigt && (halt.aus || halt.raus) && alleDraussen()) spiel.reisendeErgebnisZeigen(halt);
  if (!abfertigungLaeuft(halt)) spiel.reisendeHaltSchluss(halt, false);
}

type Gruppenmerkmale = Pick<Reisendengruppe, "von" | "ziel" | "klasse" | "wagen" | "endziel" | "um">;

/**
 * The negations treat a missing `um` like false. Time on board, ticket and conductor mark are not
 * compared here; the callers check what they need of these.
 */
function gleicheGruppe(a: Gruppenmerkmale, b: Gruppenmerkmale): boolean {
  return (
    a.von === b.von &&
    a.ziel === b.ziel &&
    a.klasse === b.klasse &&
    a.wagen === b.wagen &&
    a.endziel === b.endziel &&
    !a.um === !b.um
  );
}

/** `n` Reisende des Einsteigeplans setzen sich; ohne gültigen Wagen suchen sie sich einen. */
export function reisendeSteigtEin(
  spiel: Spiel,
  bahnhof: string,
  einstieg: Einstiegsgruppe,
  n: number,
  wagen: number,
): void {
  const { zustand } = spiel;
  const sitze = spiel.sitzwagen();
  const klasse: Klasse = einstieg.klasse ?? 3;
  // A valid carriage is taken as it is; otherwise the `n` passengers are spread over the train by
  // class and present occupancy, possibly in several parts.
  const teile =
    wagen >= 0 && wagen < sitze.length
      ? [{ anzahl: n, wagen }]
      : verteileAufWagen(sitze, reisendeJeWagen(zustand.reisende, sitze.length), [{ klasse, anzahl: n }]);
  const { ziel, km, endziel, um } = einstieg;
  for (const teil of teile) {
    const neu: Reisendengruppe = {
      von: bahnhof,
      ziel,
      anzahl: teil.anzahl,
      km,
      anBordS: 0,
      klasse,
      wagen: teil.wagen,
    };
    if (endziel) {
      neu.endziel = endziel;
      const karte = zustand.reisendeKarten?.[bahnhof];
      if (karte) neu.karte = karte;
    }
    if (um) neu.um = true;
    // Only groups with no time on board yet are enlarged, so that newcomers do not inherit the
    // others' travel time. Later arrivals form groups of their own until `fasseZusammen`.
    const schon = zustand.reisende.find((gruppe) => gruppe.anBordS === 0 && gleicheGruppe(gruppe, neu));
    if (schon) schon.anzahl += neu.anzahl;
    else zustand.reisende.push(neu);
  }
}

/** Beim Einsteigen entstehen viele kleine Gruppen; nach dem Halt werden daraus wenige. */
function fasseZusammen(spiel: Spiel, bahnhof: string): void {
  const { zustand } = spiel;
  const ohneSchaffner = !schaffnerArbeitet(spiel);
  const gruppen: Reisendengruppe[] = [];
  for (const gruppe of zustand.reisende) {
    // Whoever boarded in this very step has not been through `lasseMitfahren` yet and would
    // otherwise count as accompanied.
    if (ohneSchaffner && gruppe.anBordS === 0) gruppe.ohneSchaffner = true;
    // Only groups that boarded here are merged, and only without dining car data, with the same
    // ticket and the same conductor mark, so no fare changes its treatment.
    const schon =
      gruppe.von === bahnhof &&
      !gruppe.speise &&
      gruppen.find(
        (andere) =>
          gleicheGruppe(andere, gruppe) &&
          !andere.speise &&
          andere.karte === gruppe.karte &&
          !andere.ohneSchaffner === !gruppe.ohneSchaffner &&
          Math.abs(andere.anBordS - gruppe.anBordS) <= EINE_GRUPPE_S,
      );
    if (!schon) {
      gruppen.push(gruppe);
      continue;
    }
    const anzahl = schon.anzahl + gruppe.anzahl;
    // The time on board becomes the average weighted by passengers: 6 with 30 s and 2 with 110 s
    // give 400 / 8 = 50 s.
    schon.anBordS = (schon.anBordS * schon.anzahl + gruppe.anBordS * gruppe.anzahl) / anzahl;
    schon.anzahl = anzahl;
  }
  zustand.reisende = gruppen;
}

/** Zeigt, was der Halt eingebracht hat. */
export function reisendeErgebnisZeigen(spiel: Spiel, halt: Halteabfertigung): void {
  if (!halt.aus && !halt.raus) return;
  halt.gezeigt = true;
  // The limit is counted in play time from the statistics, not in clock time.
  const bisS = spiel.zustand.statistik.spielzeitS + BELOHNUNG_S;
  spiel.reisendeBelohnung = { ...haltErgebnis(halt, spiel.bahnhofFuerSpieler(halt.bahnhof)), bisS };
}

/** Beendet den Halt; wer dann noch nicht ausgestiegen ist, fährt mit, wer noch nicht eingestiegen ist, bleibt. */
export function reisendeHaltSchluss(spiel: Spiel, halt: Halteabfertigung, zuFrueh: boolean): void {
  const { zustand } = spiel;
  let geblieben = 0;
  if (zuFrueh) {
    // Counted now, because `ein` is emptied further down.
    geblieben = zaehle(halt.ein ?? []);
    halt.mit = (halt.mit ?? 0) + zaehle(zustand.reisende.filter(({ ziel }) => ziel === halt.bahnhof));
  }
  if (!halt.gezeigt) spiel.reisendeErgebnisZeigen(halt);
  spiel.reisendeVorgemerkteZurueck(halt);
  // Setting `getan` to `summe` marks the plan as completed, whatever was really done. The counters
  // for the result and the message are kept.
  Object.assign(halt, { getan: halt.summe ?? 0, ein: [], je: [], zurueck: 0, restS: 0 });
  fasseZusammen(spiel, halt.bahnhof);
  for (const { anzahl, km, klasse } of spiel.reisendeAngekommen) merkeReise(hilfenVon(zustand), anzahl, km, klasse);
  spiel.reisendeAngekommen = [];

  const text = haltMeldung(halt, zuFrueh, geblieben);
  if (text) spiel.reisendeMeldung = { text, bisS: zustand.statistik.spielzeitS + MELDUNG_S };
  spiel.speichern();
}

/** Plant den Halt für eine neue Fahrt neu; wer hier zustieg und nicht mehr ankommt, steigt zuerst wieder aus. */
export function reisendeUmsteigen(spiel: Spiel, halt: Halteabfertigung): void {
  const { zustand } = spiel;
  const { bahnhof } = halt;
  spiel.verteileReisende();
  const voraus = bahnhoefeVoraus(spiel);
  spiel.fernZieleNeu(bahnhof, voraus);
  const halte = new Set(spiel.haltePlan(voraus));
  const wagenzahl = spiel.sitzwagen().length;
  // There is at least one slot even without passenger carriages, because `wagenVon` then returns
  // 0.
  const jeWagen: number[] = Array(Math.max(1, wagenzahl)).fill(0);
  // The test uses the planned stops, not all stations ahead: a destination the train passes
  // without stopping also sends the group back.
  zustand.reisende = zustand.reisende.filter((gruppe) => {
    if (gruppe.von !== bahnhof || halte.has(gruppe.ziel)) return true;
    spiel.zurueckAufDenBahnsteig(gruppe);
    jeWagen[wagenVon(gruppe, wagenzahl)] += gruppe.anzahl;
    return false;
  });
  spiel.reisendeVorgemerkteZurueck(halt);
  // Only the plan's fields are overwritten; earnings and numbers so far remain. `jeWagen` makes
  // the new plan allow time for those getting off again.
  Object.assign(halt, spiel.reisendePlanen(bahnhof, voraus, jeWagen));
  spiel.reisendeVormerken(halt);
  const wieder = jeWagen.reduce((summe, n) => summe + n, 0);
  // Those sent back are now listed per carriage in `je`.
  halt.zurueck = 0;
  halt.wieder = (halt.wieder ?? 0) + wieder;
  // Whoever gets off again no longer counts as boarded: 8 boarded and 3 back gives 5. The lower
  // limit matters if some of them boarded at an earlier stop here, which this counter does not
  // include.
  halt.rein = Math.max(0, (halt.rein ?? 0) - wieder);
  // If the new plan has nobody to move, the stop is closed at once and not as too early.
  if (abfertigungLaeuft(halt)) spiel.reisendeHaltWeiter(halt, 0);
  else spiel.reisendeHaltSchluss(halt, false);
}
