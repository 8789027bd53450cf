// Was die Ansichten über Reisende wissen wollen: an Bord, am Bahnsteig, am laufenden Halt und auf einer geplanten Fahrt.

import { HALT_TOLERANZ_M } from "../../lauf/lokfuehrer/haltplan.ts";
import { findePfadUeber } from "../../zug/netz/pfade.ts";
import { istBahnhof } from "../../zug/netz/schluessel.ts";
import { istGesperrt } from "../../zug/netz/weltmarken.ts";
import { planeFernEinstieg } from "../../zug/reisende/einstieg.ts";
import {
  ausflugOderBahnhof,
  fernNachfrage,
  fernWartende,
  istFernKnoten,
  naechsterFernHalt,
} from "../../zug/reisende/fernverkehr.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import {
  fernSchluessel,
  leereKlassen,
  leseFernSchluessel,
  lokaleNachfrage,
  lokaleZiele,
  summeJeKlasse,
  wartendeJeKlasse,
} from "../../zug/reisende/nahverkehr.ts";
import type { JeKlasse } from "../../zug/reisende/reisendengruppe.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import { endeVon } from "../../zug/strecke/planorte.ts";
import { leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import { zugPlaetze, zugSitze } from "../../zug/wagen/personenwagen.ts";
import { KLASSEN } from "../../zug/wagen/wagenmasse.ts";
import type { Spiel } from "../spiel.ts";
import type { Reisendenbelohnung } from "./reisende.ts";
import { PLATZ_GENUG } from "./reisendeplan.ts";
import { hinterDerSperre } from "./reisendeziele.ts";

interface Wartendeziel {
  ziel: string;
  km: number;
  summe: number;
  je: JeKlasse;
}

/** Die Wartenden im Nahverkehr je Ziel, die meisten zuerst. */
export function reisendeWartendHier({ zustand }: Spiel, bahnhof: string): Wartendeziel[] {
  // One timestamp serves all destinations, so the rows describe the same moment. On equal numbers
  // the nearer destination comes first.
  const jetztMs = Date.now();
  return lokaleZiele(bahnhof)
    .map(([ziel, km]): Wartendeziel => {
      const je = wartendeJeKlasse(bahnhof, ziel, zustand.reisendeAbholungen, jetztMs);
      return { ziel, km, summe: summeJeKlasse(je), je };
    })
    .filter(({ summe }) => summe > 0)
    .sort((a, b) => b.summe - a.summe || a.km - b.km);
}

export interface Fernzeile {
  name: string;
  summe: number;
  /**
   * Already contained in summe, so it must not be added again.
   */
  umsteiger: number;
}

export interface Fernlage {
  knoten: boolean;
  /** über welchen großen Bahnhof */
  richtung: Fernzeile[];
  ziele: Fernzeile[];
  summe: number;
}

/**
 * eigene may hold fractions until the rows are built, while umsteiger is added without rounding.
 */
type Fernzaehler = Map<string, { eigene: number; umsteiger: number }>;

function zaehleDazu(zaehler: Fernzaehler, name: string | undefined, eigene: number, umsteiger: number): void {
  // An undefined name adds no row, so callers can pass on the result of their lookup unchecked.
  if (name === undefined) return;
  const bisher = zaehler.get(name) ?? { eigene: 0, umsteiger: 0 };
  zaehler.set(name, { eigene: bisher.eigene + eigene, umsteiger: bisher.umsteiger + umsteiger });
}

/** Kleine Töpfe geben erst zusammen einen ganzen Reisenden. */
const fernSumme = (eigene: number, umsteiger: number): number => Math.floor(eigene + 1e-9) + umsteiger;

/** Zusammen so viele, wie warten: Was jede Zeile abrundet, kommt zu denen, die am meisten verloren. */
function alsZeilen(zaehler: Fernzaehler): Fernzeile[] {
  // Rounding down row by row would lose people. With 1.6, 1.5 and 0.9 the rows give 1, 1 and 0,
  // but the total is 4. The two missing go to the largest remainders, 0.9 and 0.6, which makes 2,
  // 1 and 1.
  let eigeneSumme = 0;
  let gezaehlt = 0;
  const zeilen = [...zaehler].map(([name, { eigene, umsteiger }]) => {
    const ganze = fernSumme(eigene, 0);
    eigeneSumme += eigene;
    gezaehlt += ganze;
    return { name, summe: ganze + umsteiger, umsteiger, rest: eigene - ganze };
  });
  const fehlen = fernSumme(eigeneSumme, 0) - gezaehlt;
  // toSorted leaves the order of zeilen alone but shares its objects, so raising summe here
  // changes the rows returned below.
  for (const zeile of zeilen.toSorted((a, b) => b.rest - a.rest).slice(0, fehlen)) zeile.summe++;
  return zeilen
    .filter(({ summe }) => summe > 0)
    .map(({ name, summe, umsteiger }) => ({ name, summe, umsteiger }))
    .sort((a, b) => b.summe - a.summe || (a.name < b.name ? -1 : 1));
}

function fernWartendeNach({ zustand }: Spiel, bahnhof: string, ziel: string, jetztMs: number): number {
  let warten = 0;
  for (const klasse of KLASSEN) {
    const abholung = zustand.reisendeAbholungen[`${bahnhof}>${fernSchluessel(ziel, klasse)}`];
    // Cut off at zero for each class, so a class with too many picked up cannot cancel those
    // waiting in another. The result may be a fraction.
    warten += Math.max(0, fernWartende(bahnhof, ziel, klasse, abholung, jetztMs));
  }
  return warten;
}

/** Nur wie viele es sind: Wohin sie wollen, braucht für jedes Ziel die Suche nach dem Weg. */
export function reisendeFernSumme(spiel: Spiel, bahnhof: string): number {
  const jetztMs = Date.now();
  let eigene = 0;
  for (const ziel of Object.keys(fernNachfrage(bahnhof))) eigene += fernWartendeNach(spiel, bahnhof, ziel, jetztMs);
  let umsteiger = 0;
  for (const [topf, n] of Object.entries(spiel.umsteigerHier(bahnhof))) {
    // Uses the same condition as reisendeFernHier and rounds only at the end, so both functions
    // give the same total.
    if (leseFernSchluessel(topf)?.endziel && n > 0) umsteiger += n;
  }
  return fernSumme(eigene, umsteiger);
}

/**
 * Fills two tallies in one pass, by destination and by next hub. Each person goes into both, so
 * the two lists must not be added together; summe is kept separately for that reason.
 */
export function reisendeFernHier(spiel: Spiel, bahnhof: string): Fernlage {
  const jetztMs = Date.now();
  const richtung: Fernzaehler = new Map();
  const ziele: Fernzaehler = new Map();
  let eigene = 0;
  let umsteiger = 0;
  for (const ziel of Object.keys(fernNachfrage(bahnhof))) {
    const warten = fernWartendeNach(spiel, bahnhof, ziel, jetztMs);
    // Written this way round, the test also drops NaN, and it saves the search for a way when
    // nobody waits.
    if (!(warten > 0)) continue;
    eigene += warten;
    zaehleDazu(ziele, ausflugOderBahnhof(ziel), warten, 0);
    zaehleDazu(richtung, naechsterFernHalt(bahnhof, ziel), warten, 0);
  }
  for (const [topf, n] of Object.entries(spiel.umsteigerHier(bahnhof))) {
    const ziel = leseFernSchluessel(topf)?.endziel;
    if (!ziel || !(n > 0)) continue;
    umsteiger += n;
    zaehleDazu(ziele, ausflugOderBahnhof(ziel), 0, n);
    zaehleDazu(richtung, naechsterFernHalt(bahnhof, ziel), 0, n);
  }
  return {
    knoten: istFernKnoten(bahnhof),
    richtung: alsZeilen(richtung),
    ziele: alsZeilen(ziele),
    summe: fernSumme(eigene, umsteiger),
  };
}

interface Mitfahrende {
  ziel: string;
  je: JeKlasse;
  summe: number;
  /** davon wollen weiter */
  umsteigen: number;
}

/** Wer an Bord ist, je Ausstieg in der Folge der Fahrt. */
export function reisendeImZug(spiel: Spiel): Mitfahrende[] {
  // Groups with the same exit are merged, whatever their origin, class or wagon.
  const jeZiel = new Map<string, Mitfahrende>();
  for (const { ziel, anzahl, klasse, endziel } of spiel.zustand.reisende) {
    if (!(anzahl > 0)) continue;
    let eintrag = jeZiel.get(ziel);
    if (!eintrag) jeZiel.set(ziel, (eintrag = { ziel, je: leereKlassen(), summe: 0, umsteigen: 0 }));
    // A group without a class counts as third class.
    eintrag.je[klasse ?? 3] += anzahl;
    eintrag.summe += anzahl;
    // Somebody changes trains only if the final destination is not the exit itself: leaving at
    // Olten for Bern counts, leaving at Olten for Olten does not.
    if (endziel && ausflugOderBahnhof(endziel) !== ziel) eintrag.umsteigen += anzahl;
  }
  const voraus = spiel.stationenVoraus();
  // An exit that is no longer on the route goes to the end. If the train passes a station twice,
  // the first pass decides.
  const stelle = (ziel: string) => (voraus.includes(ziel) ? voraus.indexOf(ziel) : voraus.length);
  return [...jeZiel.values()].sort((a, b) => stelle(a.ziel) - stelle(b.ziel));
}

interface Haltestand {
  restS: number;
  aus: number;
  ein: number;
  /** Wagen, in denen sich noch jemand bewegt */
  wagen: number;
  von: number;
}

/**
 * Gives null once the handling is done or the train no longer stands at that platform, so callers
 * have to provide their own zeros.
 */
export function reisendeHaltStand(spiel: Spiel): Haltestand | null {
  const halt = spiel.zustand.reisendeHalt;
  if (!abfertigungLaeuft(halt) || !spiel.amBahnsteigVon(halt.bahnhof)) return null;
  const ein = (halt.ein ?? []).reduce((summe, { anzahl }) => summe + anzahl, 0);
  // Those still to get off are what remains of the plan: with 50 planned, 20 done and 25 still to
  // board, 5 are left. The time shows at least 1 s while the stop is running.
  return {
    restS: Math.max(1, Math.ceil(halt.restS)),
    aus: Math.max(0, (halt.summe ?? 0) - (halt.getan ?? 0) - ein),
    ein,
    wagen: (halt.je ?? []).filter(({ wagen, getan, summe }) => wagen >= 0 && getan < summe).length,
    von: spiel.sitzwagen().length,
  };
}

/** Sekunden, bis der Lokführer nach dem Halt von selbst abfährt; 0, solange er nicht darauf wartet. */
export function lokfuehrerAbfahrtS({ haltfahrt }: Spiel): number {
  // Rounded up, so the display reaches 0 only when no time is left.
  return Math.ceil(Math.max(0, haltfahrt.wartet?.restS ?? 0));
}

/** Wo der Zug als Nächstes hält, wie beim Lokführer; der Bahnhof, in dem hier alle fertig sind, ist es nicht mehr. */
function naechsterReisendenhalt(spiel: Spiel): string | undefined {
  const { reisende, reisendeHalt: halt } = spiel.zustand;
  const spitzeM = spiel.lokSpitzeM();
  const halte = new Set(spiel.reisendenHalte());
  // The search starts a little behind the tip, so a turn it has just passed within the tolerance
  // can still be found.
  const wendeM = spiel.strecke.offeneWende(spitzeM - HALT_TOLERANZ_M)?.vonM;
  // A turn is kept even if the stopping plan does not contain it, because the train has to halt
  // there anyway.
  const [erster, zweiter] = spiel
    .stationenVorausLage()
    .filter(({ key, startM }) => halte.has(key) || startM === wendeM);
  // The first station remains the next stop unless handling there has already finished. The
  // following checks deal only with that case.
  if (!erster || !halt || halt.bahnhof !== erster.key || abfertigungLaeuft(halt)) return erster?.key;
  // Somebody on board still wants to get out here, so the station is not finished with.
  if (reisende.some(({ ziel }) => ziel === erster.key)) return erster.key;
  // The finished stop is skipped only while the tip is within its bounds. Otherwise the same
  // station lies ahead once more, for instance on a way back from a waypoint, and counts as a real
  // stop.
  const drin = erster.startM <= spitzeM && spitzeM <= erster.endM;
  return (drin ? zweiter : erster)?.key;
}

export interface Reisendenanzeige {
  anBord: number;
  plaetze: number;
  naechster: string;
  naechsterAus: number;
  haltRestS: number;
  haltAus: number;
  haltEin: number;
  haltWagen: number;
  haltWagenVon: number;
  haltSteht: boolean;
  meldung: string;
  halteart: Halteart;
  abfahrtS: number;
  belohnung: Reisendenbelohnung | null;
}

export function reisendeFuerAnzeige(spiel: Spiel): Reisendenanzeige | null {
  const { zustand, reisendeMeldung, reisendeBelohnung } = spiel;
  const { plaetze } = zugPlaetze(spiel.sitzwagen());
  const anBord = spiel.reisendeAnBord();
  const spielS = zustand.statistik.spielzeitS;
  const meldung = reisendeMeldung && spielS <= reisendeMeldung.bisS ? reisendeMeldung.text : "";
  // Without seats the display still stays as long as somebody is on board or a message has not
  // expired.
  if (plaetze === 0 && anBord === 0 && !meldung) return null;
  const naechster = naechsterReisendenhalt(spiel);
  let naechsterAus = 0;
  for (const { ziel, anzahl } of zustand.reisende) if (ziel === naechster) naechsterAus += anzahl;
  const stand = spiel.reisendeHaltStand();
  let belohnung: Reisendenbelohnung | null = null;
  if (reisendeBelohnung && spielS <= reisendeBelohnung.bisS) {
    // Picks the fields one by one so that bisS, which only controls how long this is shown, does
    // not reach the display.
    const { schluessel, summe, kopf, detail, gut } = reisendeBelohnung;
    belohnung = { schluessel, summe, kopf, detail, gut };
  }
  return {
    anBord,
    plaetze,
    naechster: naechster === undefined ? "" : spiel.bahnhofFuerSpieler(naechster),
    naechsterAus,
    haltRestS: stand?.restS ?? 0,
    haltAus: stand?.aus ?? 0,
    haltEin: stand?.ein ?? 0,
    haltWagen: stand?.wagen ?? 0,
    haltWagenVon: stand?.von ?? 0,
    haltSteht: spiel.steht,
    meldung,
    halteart: zustand.halteart,
    abfahrtS: spiel.lokfuehrerAbfahrtS(),
    belohnung,
  };
}

interface Reisendenvorschau {
  zumZiel: number;
  zumZielJe: JeKlasse;
  /** warten hier auf einen Zug zu den Halten davor */
  unterwegs: number;
  /** warten an den Halten davor */
  anHalten: number;
  halte: number;
  halteUnterwegs: string[];
  /**
   * Planned stops the player does not know yet, each counted once even if the train passes twice.
   */
  unbekannt: number;
  plaetze: number;
  sitze: JeKlasse;
  anBord: number;
  fern: number;
  fernBis: string[];
}

interface Wegstationen {
  stationen: string[];
  /** zu ihnen kommt gerade kein Zug durch */
  gesperrt: ReadonlySet<string>;
}

/** Die Bahnhöfe der Fahrt dorthin; ist sie schon gewählt, führt sie über ihre Wegpunkte. */
function stationenAufWeg(spiel: Spiel, hier: string, ziel: string): Wegstationen | null {
  // For the destination already chosen, the actual route is used, including its waypoints, instead
  // of a fresh search.
  if (ziel === spiel.fahrtZielSchluessel()) {
    return { stationen: spiel.stationenVoraus(), gesperrt: hinterDerSperre(spiel) };
  }
  const { freischaltungen } = spiel.zustand;
  const name = spiel.mitUmweg(streckenName(hier, ziel));
  const strecke = name && leseStreckenName(name);
  const pfad = strecke && findePfadUeber(hier, ziel, strecke.ueber, freischaltungen);
  if (!pfad) return null;
  const stationen = pfad.weg.map(endeVon).filter(istBahnhof);
  // Makes sure the destination is in the list even if filtering the way for stations did not yield
  // it.
  if (!stationen.includes(ziel)) stationen.push(ziel);
  const sperre = pfad.weg.findIndex(({ kante }) => istGesperrt(kante, freischaltungen));
  // The end of the first blocked edge and everything after it is cut off. If edge 2 of 0 to 4 is
  // blocked, the ends of 2, 3 and 4 are unreachable, and so is the destination. Without a block
  // findIndex gives -1 and the set stays empty.
  return { stationen, gesperrt: new Set(sperre < 0 ? [] : [...pfad.weg.slice(sperre).map(endeVon), ziel]) };
}

/** Wer mitführe, ginge die Fahrt von hier zu diesem Ziel. */
export function reisendeVorschau(
  spiel: Spiel,
  ziel: string,
  halteart: Halteart = spiel.zustand.halteart,
): Reisendenvorschau | null {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  const weg = hier && stationenAufWeg(spiel, hier, ziel);
  // There is no preview when the train is not at a station or no way leads to the destination.
  if (!weg) return null;
  const { stationen, gesperrt } = weg;
  const jetztMs = Date.now();
  const abholungen = zustand.reisendeAbholungen;
  const halte = spiel.haltePlan(stationen, halteart);
  const kenntAlle = spiel.bekannteBahnhoefe();
  // People travel only to stations that are known and not behind a block. The stops themselves
  // stay in the plan and are still listed.
  const faehrtNach = (halt: string) => kenntAlle.has(halt) && !gesperrt.has(halt);
  const ausstiege = halte.filter(faehrtNach);
  const zumZielJe =
    faehrtNach(ziel) && halteart !== "leer" ? wartendeJeKlasse(hier, ziel, abholungen, jetztMs) : leereKlassen();
  // Über einen Wegpunkt kommt der Zug oft zweimal durch denselben Bahnhof.
  const halteUnterwegs = [...new Set(halte)].filter((halt) => halt !== ziel);
  const warten = (bahnhof: string, ziele: readonly string[]) =>
    summeJeKlasse(lokaleNachfrage(bahnhof, ziele, abholungen, jetztMs));
  let anHalten = 0;
  for (const halt of halteUnterwegs) {
    if (gesperrt.has(halt)) continue;
    // At each stop only the later ones count. With Muttenz, Pratteln and Liestal, those in Muttenz
    // may go to either of the others, those in Pratteln only to Liestal. For a station passed
    // twice, counting starts from the first pass.
    const danach = halte.slice(halte.indexOf(halt) + 1).filter(faehrtNach);
    anHalten += warten(halt, danach);
  }
  // Plans with ample seats and nobody on board, so fern shows how many would like to come and not
  // how many fit.
  const { ein } = planeFernEinstieg({
    bahnhof: hier,
    halte: ausstiege,
    sitze: PLATZ_GENUG,
    belegt: leereKlassen(),
    abholungen,
    umsteiger: spiel.umsteigerHier(hier),
    jetztMs,
  });
  const wagen = spiel.sitzwagen();
  // plaetze, sitze and anBord describe the train as it stands now. The numbers waiting are not
  // limited to them, so the caller can compare demand with room.
  return {
    zumZiel: summeJeKlasse(zumZielJe),
    zumZielJe,
    unterwegs: warten(
      hier,
      ausstiege.filter((halt) => halt !== ziel),
    ),
    anHalten,
    halte: halteUnterwegs.length,
    halteUnterwegs,
    unbekannt: new Set(halte.filter((halt) => !kenntAlle.has(halt))).size,
    plaetze: zugPlaetze(wagen).plaetze,
    sitze: zugSitze(wagen),
    anBord: spiel.reisendeAnBord(),
    fern: ein.reduce((summe, { anzahl }) => summe + anzahl, 0),
    fernBis: [...new Set(ein.map((gruppe) => gruppe.ziel))],
  };
}
