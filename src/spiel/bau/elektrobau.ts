// Der Bau einer Fahrleitung: der Kran setzt Masten, der Montagewagen macht den Draht fest. Gearbeitet wird von selbst,
// sobald der Zug mit dem richtigen Wagen an einer Stelle hält.
import { rechneHaltPositionM } from "../../lauf/lokfuehrer/haltplan.ts";
import { type Bauwagenladung, bauwagenLadung, entnimmBauteile } from "../../zug/bau/bauwagen.ts";
import {
  type Arbeitsstelle,
  BAUZONE_KRAN_M,
  BAUZONE_MONTAGE_M,
  type Bauarbeit,
  type Bauart,
  drahtFuerKm,
  drahtVomWagen,
  elektroFortschritt,
  KLEMMEN_S,
  kannArbeiten,
  MAST_SETZEN_S,
  MASTEN_JE_STELLE,
  markeBahnhoefe,
  mastBeimWagen,
  trageEin,
} from "../../zug/bau/elektrobau.ts";
import { elektroBauplan } from "../../zug/bau/mastplan.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { ELEKTRIFIZIERUNG } from "../../zug/netz/weltmarken.ts";
import { arbeitet } from "../../zug/personal/personal.ts";
import { kehrpunktM } from "../../zug/strecke/gleisende.ts";
import type { Baumast } from "../../zug/strecke/streckenplan.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Bauhalt } from "../fahrt/bisHalt.ts";
import { fremderBau } from "../gesellschaft/bausperre.ts";
import type { Spiel } from "../spiel.ts";
import { setzeWeltschluessel } from "../ziele/weltwechsel.ts";
import { bauBild, findeMast } from "./baubild.ts";
import { type Bauplaetze, bauzugRegel, findeBauplaetze } from "./bauzug.ts";

/**
 * Seconds the train must stand before work begins. After loading, the counter is set straight to
 * this value.
 */
const BAU_STEHEN_S = 1;

interface Bauhinweis {
  text: string;
  detail: string;
}

interface Bauhaltwahl {
  halt: Bauhalt | null;
  /** es gäbe etwas zu tun, aber die Wagen sind leer */
  materialFehlt: boolean;
}

interface ElektrobauFelder {
  /**
   * The same object also lies in zustand.bauarbeit after each step, so the remaining time is saved
   * along with the game.
   */
  bau: Bauarbeit | null;
  /** eben fertig geworden; gilt, bis der Zug fährt */
  bauNachlauf: { art: Bauart; meterM: number } | null;
  bauHinweis: Bauhinweis | null;
  /** so lange steht der Zug */
  bauStillS: number;
  /** `bisS` zählt in Spielzeit */
  bauFertig: { text: string; bisS: number } | null;
  /** so weit rollte der Trommelwagen */
  trommelM: number;
}

export const elektrobauFelder = (): ElektrobauFelder => ({
  bau: null,
  bauNachlauf: null,
  bauHinweis: null,
  bauStillS: 0,
  bauFertig: null,
  trommelM: 0,
});

/**
 * Seconds of playing time for which the finished line is announced.
 */
const FERTIG_ZEIGEN_S = 60;
const RUNDUNG = 1e-9;
/** Früher nahm jeder Mast bis zu so viel einer Trommel zu viel. */
const VERRUNDET_JE_MAST = 0.0005;

function bauPlaetze(spiel: Spiel): Bauplaetze {
  const { zustand, lauf, eigenschaften } = spiel;
  return findeBauplaetze(zustand, lauf, eigenschaften.laenge_mit_tender_m, spiel.lokSpitzeM());
}

/** Warum der Bautrupp nicht arbeitet. */
function bautruppFehlt({ zustand }: Spiel): string | null {
  const { bautrupp } = zustand.personal;
  // The first reason that applies wins; null means the crew is working. Callers treat a text as a
  // stop for the whole train, not for a single wagon.
  if (!bautrupp.angestellt) return "Ohne Bautrupp wird nicht gebaut – anwerben beim Personal";
  if (!arbeitet(bautrupp)) return "Der Bautrupp ruht – beim Personal wieder aufnehmen";
  return bautrupp.unbezahlt ? "Der Bautrupp arbeitet nicht ohne Lohn" : null;
}

const ladungVon = ({ zustand }: Spiel): Bauwagenladung => bauwagenLadung(zustand.bauwagen ?? []);

/** Ein leerer Mast- oder Trommelwagen ist wieder ein gewöhnlicher Wagen: Dann fehlt Material, nicht die Ordnung im Zug. */
function regelFuer(spiel: Spiel, wagen: "kran" | "montage"): string | null {
  // No room for masts or drums means that the matching wagon is not in the train. Then there is no
  // order to check and null is returned, and the missing material is reported elsewhere.
  const { mastenPlatz, trommelnPlatz } = ladungVon(spiel);
  if ((wagen === "kran" ? mastenPlatz : trommelnPlatz) === 0) return null;
  return bauzugRegel(spiel.zustand, spiel.eigenschaften.laenge_mit_tender_m, wagen);
}

// --- Wo der Lokführer als Nächstes zum Bauen hält

/** Die Stellen, an denen diese Arbeit noch aussteht. */
const stehtAus = (art: Bauart, { bahnhof, gesetzt, geklemmt }: Baumast): boolean =>
  !bahnhof && (art === "mast" ? !gesetzt : gesetzt && !geklemmt);

/**
 * Finds the nearest position for the engine's tip at which one of the wagons can work, up to bisM.
 * It changes nothing and leaves the driving to its caller.
 */
function naechsterBauHalt(spiel: Spiel, bisM: number): Bauhaltwahl {
  const { elektroBau } = spiel.strecke;
  const wahl: Bauhaltwahl = { halt: null, materialFehlt: false };
  const { kran, montage } = bauPlaetze(spiel);
  // Without places, without a wagon for them or without a crew there is neither a stop nor a
  // shortage of material to report.
  if (elektroBau.length === 0 || (kran === undefined && montage === undefined) || bautruppFehlt(spiel)) return wahl;
  const marken = spiel.zustand.freischaltungen;
  const { masten, trommeln } = ladungVon(spiel);
  const spitzeM = spiel.lokSpitzeM();
  const wende = spiel.strecke.wenden.find(({ gefahren }) => !gefahren);
  // Without an open turn, minus infinity ensures that no mast counts as lying before the turn.
  const kehrM = wende ? kehrpunktM(wende) : Number.NEGATIVE_INFINITY;
  // Auch wenn es andersherum schon weitergehen könnte, zieht er für einen Mast nur so weit vor wie für die Wende.
  const vorWendeBisM = wende ? rechneHaltPositionM(wende.vonM, wende.bisM, rechneZuglaenge(spiel.zustand)) : bisM;

  const suche = (art: Bauart, platzM: number, zoneM: number, reicht: (mast: Baumast) => boolean) => {
    for (const mast of elektroBau) {
      // Moves the tip by as much as the wagon still lacks to the mast. With the tip at 1000 m, the
      // crane at 980 m and the mast at 1100 m, the stop lies at 1120 m.
      const haltM = spitzeM + mast.meterM - platzM;
      // A mast further behind the wagon than its working zone is out of reach without going back
      // and is left out, as is one beyond bisM.
      if (!stehtAus(art, mast) || mast.meterM < platzM - zoneM || haltM > bisM) continue;
      const vorWende = mast.meterM < kehrM;
      // The nearest stop wins. On a tie the earlier find stays, and since the crane is searched
      // first, that favours setting masts.
      if ((vorWende && haltM > vorWendeBisM) || (wahl.halt && haltM >= wahl.halt.spitzeM)) continue;
      const { paar, nummer } = mast;
      // Places on a line someone else is building, or where work is not possible yet, count
      // neither as a stop nor as a shortage.
      if (spiel.elektroFremd(paar) || kannArbeiten(art, paar, nummer, marken) !== null) continue;
      // A place without enough material is only noted and the search goes on, since a further one
      // may need less wire.
      if (reicht(mast)) wahl.halt = { art, paar, nummer, spitzeM: haltM, vorWende };
      else wahl.materialFehlt = true;
    }
  };
  if (kran !== undefined && !regelFuer(spiel, "kran")) {
    suche("mast", kran, BAUZONE_KRAN_M, () => masten >= MASTEN_JE_STELLE);
  }
  if (montage !== undefined && !regelFuer(spiel, "montage")) {
    suche("klemmen", montage, BAUZONE_MONTAGE_M, (mast) => reichtDraht(spiel, mast, trommeln));
  }
  // Material counts as missing only when no stop is left at all; otherwise the train could still
  // work somewhere.
  if (wahl.halt) wahl.materialFehlt = false;
  return wahl;
}

function reichtDraht({ zustand: { freischaltungen } }: Spiel, { paar, nummer }: Baumast, trommeln: number): boolean {
  // Positive when the wagon carries less wire than this place needs, measured in drums.
  const fehlt = drahtFuerKm(paar, nummer, freischaltungen) - trommeln;
  if (fehlt <= RUNDUNG) return true;
  // An dem, was ein älterer Spielstand so verlor, soll der letzte Mast nicht scheitern.
  return trommeln > 0 && fehlt <= VERRUNDET_JE_MAST * (elektroFortschritt(paar, freischaltungen)?.geklemmt ?? 0);
}

/** Ob an diesem Halt nichts mehr zu tun ist; von einer fertigen Strecke stehen keine Stellen mehr da. */
function bauHaltErledigt({ strecke }: Spiel, { art, paar, nummer }: Bauhalt): boolean {
  const mast = findeMast(strecke.elektroBau, paar, nummer);
  return !mast || !stehtAus(art, mast);
}

// --- Der Bauschritt

function zeige(spiel: Spiel, text: string | null, detail = ""): void {
  // The object is replaced only when text or detail differ, so an unchanged hint keeps its
  // identity over many steps.
  const bisher = spiel.bauHinweis;
  if (!text) spiel.bauHinweis = null;
  else if (bisher?.text !== text || bisher.detail !== detail) spiel.bauHinweis = { text, detail };
}

function fertigmeldung(spiel: Spiel): string | null {
  // A line finished at 500 s is announced up to and including 560 s; the first step after that
  // clears the message.
  if (spiel.bauFertig && spiel.zustand.statistik.spielzeitS > spiel.bauFertig.bisS) spiel.bauFertig = null;
  return spiel.bauFertig?.text ?? null;
}

function fortschrittText({ zustand }: Spiel, paar: string, { kran, montage }: Bauplaetze): string {
  const stand = elektroFortschritt(paar, zustand.freischaltungen);
  if (!stand) return "";
  const masten = `${stand.gesetzt} von ${stand.masten} Masten gesetzt`;
  const draht = `${stand.geklemmt} von ${stand.stellen} mit Draht`;
  // The text names just the progress that the wagons in the train can contribute to.
  if (montage === undefined) return masten;
  return kran === undefined ? draht : `${masten}, ${draht}`;
}

/** Der Trupp steigt erst aus, wenn der Zug steht und niemand losfahren will. */
function darfArbeiten(spiel: Spiel): boolean {
  const { zustand } = spiel;
  if (spiel.bauStillS < BAU_STEHEN_S || zustand.zugGashebel > 0) return false;
  if (zustand.steuerung !== "indirekt") return true;
  const { gesehenKmh, gegendampf } = spiel.fahrregler;
  // Under indirect control the throttle alone does not tell enough: the regulator must also have
  // seen a speed of 0 and must not be giving counter-steam.
  return gesehenKmh === 0 && !gegendampf;
}

function zaehleStillstand(spiel: Spiel, dtS: number, montage: number | undefined): void {
  if (spiel.steht) {
    spiel.bauStillS += dtS;
    return;
  }
  // Any movement restarts the count of standing time and removes the traces of the work just
  // finished.
  spiel.bauStillS = 0;
  spiel.bauNachlauf = null;
  if (montage === undefined || ladungVon(spiel).trommeln <= 0) return;
  // The drum turns in both directions of travel, hence the absolute value: at -2 m/s a quarter
  // second adds 0.5 m.
  spiel.trommelM += Math.abs(spiel.zustand.zugGeschwindigkeitMs) * dtS;
}

function arbeiteWeiter(spiel: Spiel, bau: Bauarbeit, dtS: number, plaetze: Bauplaetze): void {
  bau.restS -= dtS;
  if (bau.restS > 0) {
    const was = bau.art === "mast" ? "Der Kran setzt einen Mast" : "Der Draht wird festgemacht";
    // Rounded up, so 19.25 s shows as 20 and the display does not reach 0 while work is still
    // going on.
    zeige(spiel, `${was} – noch ${Math.ceil(bau.restS)} s`, fortschrittText(spiel, bau.paar, plaetze));
    return;
  }
  // Must be looked up before completion: once the last place is done, the line has no places left
  // and the position would be gone.
  const mast = findeMast(spiel.strecke.elektroBau, bau.paar, bau.nummer);
  bauFertigstellen(spiel, bau);
  spiel.bauNachlauf = mast ? { art: bau.art, meterM: mast.meterM } : null;
  // The work ends even if bauFertigstellen booked nothing because the place was done in the
  // meantime.
  spiel.bau = null;
}

/** Läuft in jedem Fahrschritt. Nach dem Laden arbeitet der Trupp dort weiter, wo er beim Speichern war. */
function bauSchritt(spiel: Spiel, dtS: number): void {
  const { zustand } = spiel;
  if (zustand.bauarbeit && !spiel.bau) {
    // Takes over the saved object itself. Setting the standing time to its threshold lets work go
    // on in this very step.
    spiel.bau = zustand.bauarbeit;
    spiel.bauStillS = BAU_STEHEN_S;
  }
  baue(spiel, dtS);
  // Written back after each step, so that an interrupted or finished job does not come back after
  // loading.
  zustand.bauarbeit = spiel.bau ?? undefined;
}

/** Ohne Bauzug oder ohne Strecke im Bau ist er gleich wieder fertig. */
function baue(spiel: Spiel, dtS: number): void {
  const { zustand, strecke } = spiel;
  const fertig = fertigmeldung(spiel);
  const [ersterMast] = strecke.elektroBau;
  // An electric engine, a train without construction wagons and a line without open places all end
  // up on the short path below.
  const plaetze = ersterMast && zustand.bauwagen?.length && !spiel.eigenschaften.elektro ? bauPlaetze(spiel) : null;
  // With both wagons in the train, the crane decides which line the train is at.
  const platzM = plaetze?.kran ?? plaetze?.montage;
  if (!plaetze || platzM === undefined) {
    spiel.bau = null;
    zeige(spiel, fertig);
    // Called without a position so that held locks are given up when the train can no longer
    // build.
    if (spiel.elektroSperren.size > 0) spiel.elektroAmOrt();
    return;
  }
  // Has to run before darfArbeiten, so that the standing time of this step already counts.
  zaehleStillstand(spiel, dtS, plaetze.montage);
  const hier = spiel.elektroAmOrt(platzM);
  // Checked only while no work is running; a job already begun is not broken off here.
  if (hier && !spiel.bau && spiel.elektroFremd(hier)) {
    zeige(spiel, fremderBau(spiel, hier));
    return;
  }
  const fehlt = bautruppFehlt(spiel);
  if (fehlt) {
    // Dropping the work loses its progress, and the next start begins with the full time.
    spiel.bau = null;
    zeige(spiel, fehlt, fortschrittText(spiel, ersterMast.paar, plaetze));
    return;
  }
  const darf = darfArbeiten(spiel);
  if (spiel.bau && darf) {
    arbeiteWeiter(spiel, spiel.bau, dtS, plaetze);
    return;
  }
  // Reached when there was no work or the train may not work now. In both cases a new search
  // begins.
  spiel.bau = null;
  sucheArbeit(spiel, plaetze, darf, fertig);
}

/**
 * What both wagons find at their positions in this step, gathered once so that choosing the work
 * and writing the hint judge the same situation.
 */
interface Arbeitslage {
  kran: Arbeitsstelle | null;
  montage: Arbeitsstelle | null;
  ladung: Bauwagenladung;
  darf: boolean;
}

function sucheArbeit(spiel: Spiel, plaetze: Bauplaetze, darf: boolean, fertig: string | null): void {
  const marken = spiel.zustand.freischaltungen;
  const { elektroBau } = spiel.strecke;
  const { kran, montage } = plaetze;
  const lage: Arbeitslage = {
    kran: kran === undefined ? null : mastBeimWagen("mast", elektroBau, kran, marken),
    montage: montage === undefined ? null : mastBeimWagen("klemmen", elektroBau, montage, marken),
    ladung: ladungVon(spiel),
    darf,
  };
  const arbeit = darf ? waehleArbeit(spiel, lage) : null;
  if (arbeit) {
    // A text here means that the line is not free for building yet. It is shown in place of the
    // work, and a later step tries again.
    const gesperrt = spiel.elektroSperre(arbeit.paar);
    const was = arbeit.art === "mast" ? "Der Kran setzt einen Mast" : "Der Draht wird festgemacht";
    if (!gesperrt) {
      spiel.bau = arbeit;
      spiel.bauNachlauf = null;
    }
    zeige(spiel, gesperrt ?? was, fortschrittText(spiel, arbeit.paar, plaetze));
    return;
  }
  // Masts come before wire, so the crane's hint takes precedence and the wire's hint shows when
  // the crane has nothing to say.
  const text = kranHinweis(spiel, lage) ?? montageHinweis(spiel, lage);
  // The first place exists for certain: baue gets here only if elektroBau is not empty.
  if (text) zeige(spiel, text, fortschrittText(spiel, elektroBau[0].paar, plaetze));
  else zeige(spiel, fertig);
}

function waehleArbeit(spiel: Spiel, { kran, montage, ladung }: Arbeitslage): Bauarbeit | null {
  // The crane goes first when both wagons could work. It needs a place beside it, two masts and
  // the right order of wagons.
  if (kran?.hier && ladung.masten >= MASTEN_JE_STELLE && !regelFuer(spiel, "kran")) {
    const { paar, nummer } = kran.hier;
    return { art: "mast", paar, nummer, restS: MAST_SETZEN_S };
  }
  if (montage?.hier && reichtDraht(spiel, montage.hier, ladung.trommeln) && !regelFuer(spiel, "montage")) {
    const { paar, nummer } = montage.hier;
    return { art: "klemmen", paar, nummer, restS: KLEMMEN_S };
  }
  return null;
}

function mitAbstand(text: string, abstandM: number, wagen: string): string {
  const m = Math.round(Math.abs(abstandM));
  // Below one metre after rounding, the distance is left out: 0.4 m gives the bare text, 12.6 m
  // gives "13 m vor dem" and the wagon, and negative values lie behind it.
  return m < 1 ? text : `${text} ${m} m ${abstandM > 0 ? "vor" : "hinter"} dem ${wagen}`;
}

function kranHinweis(spiel: Spiel, { kran, ladung, darf }: Arbeitslage): string | null {
  // With no mast left to set, the crane is silent and the wire's hint gets its turn.
  if (!kran || !spiel.strecke.elektroBau.some((mast) => stehtAus("mast", mast))) return null;
  const regel = regelFuer(spiel, "kran");
  if (regel) return regel;
  const { hier, naechster } = kran;
  if (ladung.masten < MASTEN_JE_STELLE) {
    // Missing masts are reported only if there is a place where they could be used.
    if (!hier && !naechster) return null;
    return ladung.masten > 0
      ? "Zu wenig Masten auf den Mastwagen – je Stelle stehen zwei"
      : "Keine Masten mehr auf den Mastwagen";
  }
  if (hier && !darf) return "Hier steht ein Mast an – halten";
  return naechster && mitAbstand("Nächster Mast", naechster.abstandM, "Kranwagen");
}

function montageHinweis(spiel: Spiel, { montage, ladung, darf }: Arbeitslage): string | null {
  if (!montage) return null;
  const regel = regelFuer(spiel, "montage");
  if (regel) return regel;
  const { hier, naechster, grundHier } = montage;
  // An empty drum is worth mentioning only if a place is waiting for wire.
  if (ladung.trommeln <= 0) return hier || naechster ? "Kein Draht mehr auf dem Trommelwagen" : null;
  if (hier && !reichtDraht(spiel, hier, ladung.trommeln)) return "Zu wenig Draht auf dem Trommelwagen";
  if (hier && !darf) return "Hier wird der Draht festgemacht – halten";
  const offen = spiel.strecke.elektroBau.filter((mast) => stehtAus("mast", mast)).length;
  // Counts single masts, not places: one open place is reported as 2.
  if (offen > 0) return `Erst alle Masten setzen – noch ${offen * MASTEN_JE_STELLE} offen`;
  return naechster ? mitAbstand("Draht festmachen", naechster.abstandM, "Montagewagen") : grundHier;
}

/** Trägt die fertige Stelle ein; mit der letzten ist die Strecke elektrisch. */
export function bauFertigstellen(spiel: Spiel, { art, paar, nummer }: Omit<Bauarbeit, "restS">): void {
  const { zustand } = spiel;
  const marken = zustand.freischaltungen;
  const bauwagen = zustand.bauwagen ?? [];
  // Checked again on completion, because the state of the line can have changed during the work.
  // Returning here leaves the wagons and the marks untouched.
  if (kannArbeiten(art, paar, nummer, marken) !== null) return;
  // Ein anderer kann hier inzwischen fertig geworden sein.
  if (elektroBauplan(paar, marken)?.bahnhof[nummer]) return;
  if (art === "mast") {
    // Masts can have left the wagon since the work began, so the stock is checked once more before
    // two are taken.
    if (ladungVon(spiel).masten < MASTEN_JE_STELLE) return;
    entnimmBauteile(bauwagen, "masten", MASTEN_JE_STELLE);
  } else {
    // The amount is worked out from the marks as they were before this place is entered, so it
    // must be taken before trageEin.
    entnimmBauteile(bauwagen, "trommeln", drahtVomWagen(paar, nummer, marken));
  }
  const { freischaltungen, fertig } = trageEin(art, paar, nummer, marken);
  // The names come from the pair itself, since the finished line no longer has an order to read
  // them from.
  if (fertig) {
    const namen = markeBahnhoefe(ELEKTRIFIZIERUNG + paar).map(zielName);
    spiel.bauFertig = {
      text: `${namen.join(" – ")} ist elektrisch`,
      bisS: zustand.statistik.spielzeitS + FERTIG_ZEIGEN_S,
    };
  }
  // The material is already taken at this point, so the save that follows holds the emptier wagon
  // together with the new mast or wire.
  setzeWeltschluessel(spiel, freischaltungen);
  spiel.speichern();
}

/**
 * Offered as methods of Spiel, which fills in the first parameter; the tests call them without it.
 */
export const elektrobauMethoden = {
  bauPlaetze,
  bauBild,
  bautruppFehlt,
  naechsterBauHalt,
  bauHaltErledigt,
  bauSchritt,
};
