// Liest aus einem Spielstand, was die Lok, ihre Vorräte und ihren Ort betrifft.

import { antriebsWaermeSchritt } from "../../lauf/antrieb/elektroantrieb.ts";
import { istLokschadenArt } from "../../lauf/schaden/lokschaden.ts";
import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { begrenze, istZahl } from "../../zug/grund/zahlen.ts";
import { lokEigenschaften } from "../../zug/lok/ausruestung.ts";
import { loeseFarbmodellId } from "../../zug/lok/farbmodelle.ts";
import { holeZugtypEigenschaften, zugtypen } from "../../zug/lok/lokModelle.ts";
import { personalAus } from "../../zug/personal/personal.ts";
import { personalWaermeSchritt, WAERME_GENUG } from "../../zug/personal/waerme.ts";
import type { Ausbesserung, FahrreglerStand, Lokschaden, Spielzustand } from "../../zug/spielzustand.ts";
import { stehtZug } from "../../zug/stillstand.ts";
import { MOTOR_AN_ANFANG } from "../neuesSpiel.ts";
import {
  istKennung,
  jaNeinAus,
  karteAus,
  listeAus,
  nichtleer,
  ohneDoppelte,
  satzAus,
  textAus,
  texteAus,
  zahlAus,
  zahlenkarteAus,
  zahlOderNichts,
  zahlZwischen,
} from "./lesehilfen.ts";

/** Schneller fährt kein Zug. */
const SCHNELLSTES_M_JE_S = 100;
/** Stärker zieht keine Lok. */
const STAERKSTE_KRAFT_N = 1e6;
/** Länger ist keine Strecke im Netz. */
const LAENGSTE_STRECKE_M = 1e7;
const HOECHSTER_SCHWERPUNKT_M = 10;
/** So viele überfahrene Signale werden höchstens untersucht. */
export const SIGNALE_HOECHSTENS = 100;

/**
 * Fills the given state in place. Most unusable values leave what the state already holds, but
 * speed and nominal force fall back to 0. leseBedienung later reads the throttle set here, so this
 * has to run before it.
 */
export function leseBewegung(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  const zug = satzAus(stand.zug);
  zustand.reisezeit = Math.max(0, zahlAus(satzAus(stand.spielzeit).reisezeit_sekunden, zustand.reisezeit));
  zustand.zugGeschwindigkeitMs = zahlZwischen(zug.geschwindigkeit_ms, -SCHNELLSTES_M_JE_S, SCHNELLSTES_M_JE_S, 0);
  zustand.zugGashebel = zahlZwischen(zug.gashebel_prozent, -1, 1, zustand.zugGashebel);
  zustand.zugBremse = zahlZwischen(zug.bremse_prozent, 0, 1, zustand.zugBremse);
  zustand.zugMotorkraftNominalN = zahlZwischen(zug.motorkraft_nominal_n, -STAERKSTE_KRAFT_N, STAERKSTE_KRAFT_N, 0);
  zustand.zugEntgleist = jaNeinAus(zug.entgleist, zustand.zugEntgleist);
  // So hieß früher die Automatik, bei der die Lok immer unter Dampf stand.
  const automatik = stand.automatik_fahrt !== undefined && stand.automatik_fahrt !== null;
  // The mere presence of the old field decides: any value other than null or undefined means the
  // engine is on, and motor_an is then not consulted.
  zustand.zugMotorAn = automatik || jaNeinAus(zug.motor_an, MOTOR_AN_ANFANG);
  // A running engine counts as in use right now, so its stored time is ignored. Only for a stopped
  // one does the stored time matter, with 0 if there is none.
  zustand.letzterBetriebUnix = zustand.zugMotorAn ? jetztMs / 1000 : zahlAus(zug.letzter_betrieb_unix, 0);
  const { typ, seitUnix } = satzAus(zug.lok_sequenz);
  if ((typ === "start" || typ === "stop") && istZahl(seitUnix)) zustand.lokSequenz = { typ, seitUnix };
  zustand.streckeAbgeschlossen = jaNeinAus(zug.strecke_abgeschlossen, zustand.streckeAbgeschlossen);
  // Only the number -1 means backwards; a missing value, 0 or the text "-1" all give 1.
  zustand.fahrtrichtung = zug.fahrtrichtung === -1 ? -1 : 1;
}

/**
 * Reads the electrical values, then carries the stored warmth forward over the time since saving.
 * It needs aktuellerZugtypName already set, and stehtZug judges the state as filled so far, so
 * whatever that check depends on must be loaded earlier.
 */
function leseElektrik(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  const zug = satzAus(stand.zug);
  const waerme = listeAus(zug.elektro_waerme);
  // Both numbers or neither: with a list of any other length, the warmth already in the state
  // stays.
  if (waerme.length === 2 && waerme.every(istZahl)) {
    zustand.elektroWaerme = { wicklung: waerme[0] as number, anlasser: waerme[1] as number };
  }
  zustand.elektroWaermeJeLok = karteAus(zug.elektro_waerme_je_lok, (x) =>
    Array.isArray(x) && x.length === 3 && x.every(istZahl) ? (x as [number, number, number]) : undefined,
  );
  zustand.elektroAussenC = zahlOderNichts(zug.elektro_aussen_c);
  const buegel = listeAus(zug.elektro_buegel);
  const [nr, hub] = buegel;
  if (buegel.length === 2 && (nr === 0 || nr === 1) && istZahl(hub)) zustand.elektroBuegel = { nr, hub: begrenze(hub) };
  const [lok, art] = listeAus(zug.elektro_ausgeloest);
  if (istText(lok) && (art === "sicherung" || art === "hauptschalter")) zustand.elektroAusgeloest = { lok, art };

  const antrieb = holeZugtypEigenschaften(zustand.aktuellerZugtypName)?.elektro;
  // The drive belongs to the current locomotive. If that has no electric one, the warmth just read
  // is dropped again, while the values per locomotive stay.
  if (!antrieb) delete zustand.elektroWaerme;
  const gespeichertMs = zahlAus(stand.gespeichert_ms, 0);
  const steht = stehtZug(zustand);
  // Written as a negated comparison so that NaN would also end here. A save without a timestamp
  // reads as 0 and gets no catching up.
  if (!antrieb || !zustand.elektroWaerme || !(gespeichertMs > 0) || !steht) return;
  const sekunden = (jetztMs - gespeichertMs) / 1000;
  // Guards against a clock that was set back. Saved at 1,000,000 ms and loaded at 1,090,000 ms
  // gives 90 seconds; a negative span leaves the warmth as stored.
  if (!(sekunden > 0)) return;
  // Uses the raw stored values, not the state: motor_an must be literally true, so the old
  // automatic field does not count here, and a hub of 0.9 means no current.
  const amDraht = zug.motor_an === true && istZahl(hub) && hub >= 1;
  const { elektroWaerme, elektroAussenC: aussenC } = zustand;
  zustand.elektroWaerme = antriebsWaermeSchritt(elektroWaerme, antrieb, { stromAn: amDraht, aussenC }, sekunden);
}

/**
 * Both maps pass through loese, which drops ids that loeseFarbmodellId cannot resolve. Owned
 * colours are deduplicated after resolving, so two ids leading to the same model count once.
 * Without a stored ownership map, each chosen colour becomes a list of one. Empty results become
 * undefined.
 */
function leseFarben(zustand: Spielzustand, zug: Rohsatz): void {
  const loese = (lok: string, id: unknown) => (istText(id) ? (loeseFarbmodellId(lok, id) ?? undefined) : undefined);
  const gewaehlt = karteAus(zug.lok_farbmodell, (id, lok) => loese(lok, id));
  zustand.lokFarbmodell = nichtleer(gewaehlt);
  // Früher zahlte der Spieler beim Wählen: was er trägt, gehört ihm.
  zustand.lokFarbenGekauft = nichtleer(
    istSatz(zug.lok_farben_gekauft)
      ? karteAus(zug.lok_farben_gekauft, (ids, lok) =>
          nichtleer(ohneDoppelte(listeAus(ids).flatMap((id) => loese(lok, id) ?? []))),
        )
      : karteAus(gewaehlt, (id) => [id as string]),
  );
}

/**
 * Only the locomotive and the end time are indispensable. The other gaps close on each other: a
 * missing start share comes from the locomotive's condition, or else 1, a missing target equals
 * the start share, and a missing start time equals the end time. lokZustand must therefore be read
 * first.
 */
function leseAusbesserung(roh: unknown, lokZustand: Readonly<Record<string, number>>): Ausbesserung | null {
  if (!istSatz(roh) || !istText(roh.lok) || !istZahl(roh.bisUnix)) return null;
  const vonAnteil = zahlAus(roh.vonAnteil, lokZustand[roh.lok] ?? 1);
  const ausbesserung: Ausbesserung = {
    lok: roh.lok,
    vonAnteil,
    zielAnteil: zahlAus(roh.zielAnteil, vonAnteil),
    startUnix: zahlAus(roh.startUnix, roh.bisUnix),
    bisUnix: roh.bisUnix,
    kostenEuro: zahlAus(roh.kostenEuro, 0),
  };
  if (istZahl(roh.bezahltEuro)) ausbesserung.bezahltEuro = roh.bezahltEuro;
  return ausbesserung;
}

/**
 * The Record type demands every phase as a key, so a phase newly added to Lokschaden will not
 * compile until it is listed here too.
 */
const SCHADENSPHASEN: Readonly<Record<Lokschaden["phase"], true>> = { halten: true, reparatur: true, notfahrt: true };

/**
 * hasOwn rather than "in", since a stored "constructor" would otherwise pass as an inherited key.
 */
const istSchadensphase = (x: unknown): x is Lokschaden["phase"] => istText(x) && Object.hasOwn(SCHADENSPHASEN, x);

/**
 * An unknown kind discards the damage altogether, whereas an unknown phase keeps it and starts
 * again at "halten".
 */
function leseLokschaden(roh: unknown): Lokschaden | undefined {
  if (!istSatz(roh) || !istLokschadenArt(roh.art)) return undefined;
  const schaden: Lokschaden = { art: roh.art, phase: istSchadensphase(roh.phase) ? roh.phase : "halten" };
  if (istZahl(roh.reparaturBisUnix)) schaden.reparaturBisUnix = roh.reparaturBisUnix;
  return schaden;
}

/**
 * The order matters: the type name comes before leseElektrik, which looks up the drive by it, and
 * lokZustand before leseAusbesserung. leseVorraete also goes by the type name, so it has to run
 * after this.
 */
export function leseLok(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  const zug = satzAus(stand.zug);
  if (istKennung(zug.zugtyp)) zustand.aktuellerZugtypName = zug.zugtyp;
  zustand.kesselJeLok = zahlenkarteAus(zug.kessel_je_lok);
  leseElektrik(zustand, stand, jetztMs);
  zustand.lokStreckeM = karteAus(zug.lok_strecke_m, (m) => (istZahl(m) && m > 0 ? m : undefined));
  leseFarben(zustand, zug);
  zustand.lokZustand = karteAus(zug.lok_zustand, (x) => (istZahl(x) ? begrenze(x) : undefined));
  zustand.ausbesserung = leseAusbesserung(zug.ausbesserung, zustand.lokZustand);
  const umstellung = zahlAus(zug.umstellung_bis_unix, 0);
  if (umstellung > 0) zustand.umstellungBisUnix = umstellung;
  zustand.lokSchaden = leseLokschaden(stand.lok_schaden);
  // The copy keeps the state from sharing these records with the raw save. It is shallow, and the
  // fields inside are not checked here.
  zustand.ausruestung = karteAus(stand.ausruestung, (x) => (istSatz(x) ? { ...x } : undefined));
  zustand.lokNamen = karteAus(stand.lok_namen, (name) => (istText(name) && name ? name : undefined));
  // Unlike the maps above, a missing record leaves the field untouched instead of setting an empty
  // map. Only positive whole numbers are kept.
  if (istSatz(stand.fabrik_nummern)) {
    zustand.fabrikNummern = karteAus(stand.fabrik_nummern, (nr) =>
      Number.isInteger(nr) && (nr as number) > 0 ? (nr as number) : undefined,
    );
  }
}

export function leseSignale(zustand: Spielzustand, stand: Rohsatz): void {
  const zug = satzAus(stand.zug);
  const signale = zahlZwischen(zug.untersuchung_signale, 0, SIGNALE_HOECHSTENS, 0);
  // A positive count wins, rounded: 2.6 becomes 3, and 250 was already cut to 100. With a count of
  // 0 or none, untersuchung_offen stands for one signal.
  zustand.untersuchungSignale = signale > 0 ? Math.round(signale) : zug.untersuchung_offen === true ? 1 : 0;
  zustand.untersuchungBisUnix = zahlAus(zug.untersuchung_bis_unix, 0);
  if (istSatz(zug.signale_frei_bis)) zustand.signaleFreiBis = zahlenkarteAus(zug.signale_frei_bis);
  const feste = satzAus(zug.feste_signale);
  if (istText(feste.strecke) && istSatz(feste.orte)) {
    zustand.festeSignale = { strecke: feste.strecke, orte: zahlenkarteAus(feste.orte) };
    if (istZahl(feste.gewartetS) && feste.gewartetS > 0) zustand.festeSignale.gewartetS = feste.gewartetS;
  }
}

/** Wer sich beim Sichern aufwärmte, tat es weiter, während das Spiel zu war. */
export function leseMannschaft(zustand: Spielzustand, stand: Rohsatz, jetztMs: number): void {
  const zug = satzAus(stand.zug);
  // A missing value counts as 1 before limiting.
  let waerme = begrenze(zahlAus(zug.personal_waerme, 1));
  let noetig = zug.aufwaermen_noetig === true;
  const gespeichertMs = zahlAus(stand.gespeichert_ms, 0);
  if (zug.personal_im_warmen === true) {
    zustand.personalImWarmen = true;
    if (gespeichertMs > 0) {
      // A clock set back gives 0 seconds rather than a negative step.
      const deltaS = Math.max(0, (jetztMs - gespeichertMs) / 1000);
      waerme = personalWaermeSchritt(waerme, { gefuehltC: 20, nass: 0, imBahnhof: true, deltaS });
      // Warming up can only lift the need, never create it; below WAERME_GENUG the stored flag
      // stands.
      if (waerme >= WAERME_GENUG) noetig = false;
    }
  }
  zustand.personalWaerme = waerme;
  zustand.aufwaermenNoetig = noetig;
  zustand.personal = personalAus(stand.personal);
}

export function leseVorraete(zustand: Spielzustand, stand: Rohsatz): void {
  const vorraete = satzAus(stand.vorraete);
  // An unknown type name has no properties to look up. Water and coal then have no upper limit,
  // and missing sand becomes 0.
  const lok = Object.hasOwn(zugtypen, zustand.aktuellerZugtypName) ? lokEigenschaften(zustand) : undefined;
  const ohneGrenze = Number.POSITIVE_INFINITY;
  // The limit also applies to the fallback: with room for 10,000 kg, a stored 12,000 becomes
  // 10,000, and so would a 12,000 already in the state.
  zustand.zugWasserKg = zahlZwischen(vorraete.wasser_kg, 0, lok?.wasser_max_kg ?? ohneGrenze, zustand.zugWasserKg);
  zustand.zugKohleKg = zahlZwischen(vorraete.kohle_kg, 0, lok?.kohle_max_kg ?? ohneGrenze, zustand.zugKohleKg);
  zustand.zugSandKg = Math.max(0, zahlAus(vorraete.sand_kg, lok?.sandkasten_kg ?? 0));
  zustand.vorratJeLok = karteAus(vorraete.je_lok, (x, name) => {
    // The current locomotive's supplies live in the zug fields above, so its entry here is
    // skipped. For the others, water and coal must both be numbers or the entry goes.
    if (name === zustand.aktuellerZugtypName || !istSatz(x) || !istZahl(x.wasser_kg) || !istZahl(x.kohle_kg)) {
      return undefined;
    }
    const vorrat: Spielzustand["vorratJeLok"][string] = {
      wasserKg: Math.max(0, x.wasser_kg),
      kohleKg: Math.max(0, x.kohle_kg),
    };
    // Sand and boiler content stay absent when not stored, so unknown remains distinct from 0.
    if (istZahl(x.sand_kg)) vorrat.sandKg = Math.max(0, x.sand_kg);
    if (istZahl(x.kessel_kg)) vorrat.kesselKg = Math.max(0, x.kessel_kg);
    return vorrat;
  });
  const kessel = satzAus(stand.kessel_wasser);
  if (istZahl(kessel.kg)) {
    zustand.kesselWasserKg = Math.max(0, kessel.kg);
    if (istText(kessel.lok)) zustand.kesselWasserLok = kessel.lok;
  }
  const druck = satzAus(stand.kessel_druck);
  // Pressure counts only together with its locomotive, whereas the boiler water above is taken
  // even without one.
  if (istText(druck.lok) && istZahl(druck.bar) && druck.bar >= 0) {
    zustand.kesselDruck = { lok: druck.lok, bar: druck.bar };
    if (istZahl(druck.kgS) && druck.kgS >= 0) zustand.kesselDruck.kgS = druck.kgS;
  }
}

/** Ein Ort auf der Strecke; was auf keiner liegt, zählt als nicht da. */
function streckenmeter(x: unknown): number | undefined {
  return istZahl(x) && Math.abs(x) <= LAENGSTE_STRECKE_M ? x : undefined;
}

/**
 * The route name is read first because the stuck position, waypoints and begun gradients are each
 * stored with it; reading it later would tie them to the previous route.
 */
export function leseStreckenlage(zustand: Spielzustand, stand: Rohsatz): void {
  const strecke = satzAus(stand.strecke);
  zustand.streckeName = textAus(strecke.name, zustand.streckeName);
  zustand.streckeRichtungVorwaerts = jaNeinAus(strecke.richtung_vorwaerts, zustand.streckeRichtungVorwaerts);
  zustand.streckePositionM = streckenmeter(strecke.position_m) ?? zustand.streckePositionM;
  const anfangM = streckenmeter(strecke.anfang_m) ?? 0;
  // Only a start before zero is recorded: -250 is stored, while 0, 300 or an unusable value leaves
  // the field as it was.
  if (anfangM < 0) zustand.streckeAnfangM = anfangM;
  zustand.streckeOrtVersatzM = zahlOderNichts(strecke.ort_versatz_m);
  zustand.streckeWendeFreiM = streckenmeter(strecke.wende_frei_m);
  if (typeof stand.bild_nach_osten === "boolean") zustand.bildNachOsten = stand.bild_nach_osten;
  const festM = streckenmeter(strecke.festgefahren_m);
  if (festM !== undefined) zustand.festgefahren = { strecke: zustand.streckeName, positionM: festM };
  const punkte = listeAus(strecke.wegpunkte);
  // One bad waypoint discards the whole list, since a gap would change the path. The gradients
  // below are independent numbers, so there only the bad ones drop out.
  if (punkte.length > 0 && punkte.every(istText)) {
    zustand.wegpunkte = { strecke: zustand.streckeName, punkte: texteAus(punkte) };
  }
  const abM = listeAus(strecke.begonnene_steigungen).filter(istZahl);
  if (abM.length > 0) zustand.begonneneSteigungen = { strecke: zustand.streckeName, abM };
  const anhaenger = satzAus(stand.anhaenger);
  zustand.zugAnhaengerGewichtKg = Math.max(0, zahlAus(anhaenger.gewicht_kg, zustand.zugAnhaengerGewichtKg));
  zustand.zugAnhaengerSchwerpunktHoeheM = zahlZwischen(
    anhaenger.schwerpunkt_hoehe_m,
    0,
    HOECHSTER_SCHWERPUNKT_M,
    zustand.zugAnhaengerSchwerpunktHoeheM,
  );
}

/**
 * Without a numeric u there is no controller state. In the older form, recognised by nachlegen, a
 * positive u gives way to a throttle that is not 0: u 0.8 with throttle 0.3 becomes 0.3.
 */
function leseFahrregler(roh: unknown, gashebel: number): FahrreglerStand | undefined {
  if (!istSatz(roh) || !istZahl(roh.u)) return undefined;
  const regler: FahrreglerStand = { u: begrenze(roh.u, -1, 1) };
  // Die ältere Form führte die Stellung des Reglers nicht mit.
  if (roh.nachlegen !== undefined && regler.u > 0 && gashebel !== 0) regler.u = gashebel;
  if (istZahl(roh.uhrS)) regler.uhrS = Math.max(0, roh.uhrS);
  // korrigiert is only set along with a target; without one, both stay absent.
  if (istZahl(roh.ziel)) {
    regler.ziel = Math.max(0, roh.ziel);
    regler.korrigiert = roh.korrigiert === true;
  }
  if (istZahl(roh.be)) regler.be = roh.be;
  if (istZahl(roh.ab)) regler.ab = roh.ab;
  return regler;
}

/**
 * Most switches are written only when the save holds the one value that matters; anything else
 * leaves the state as it was.
 */
export function leseBedienung(zustand: Spielzustand, stand: Rohsatz): void {
  if (stand.speisen === false) zustand.speisen = false;
  if (stand.speisen_von_hand === true) zustand.speisenVonHand = true;
  if (stand.feuern_von_hand === true) zustand.feuernVonHand = true;
  if (stand.sand_von_hand === true) zustand.sandVonHand = true;
  if (istZahl(stand.glut_kg) && stand.glut_kg >= 0) zustand.glutKg = stand.glut_kg;
  if (istZahl(stand.schlacke)) zustand.schlacke = begrenze(stand.schlacke);
  if (stand.steuerung === "indirekt") zustand.steuerung = "indirekt";
  if (stand.fahrweise === 1 || stand.fahrweise === 3) zustand.fahrweise = stand.fahrweise;
  if (istZahl(stand.soll_kmh) && stand.soll_kmh !== 0) zustand.sollKmh = stand.soll_kmh;
  // Needs the line for steuerung to have run: without a control mode in the state, a stored
  // bis_halt is ignored.
  if (zustand.steuerung && stand.bis_halt === true) zustand.bisHalt = true;
  zustand.fahrreglerStand = leseFahrregler(stand.fahrregler_stand, zustand.zugGashebel);
}
