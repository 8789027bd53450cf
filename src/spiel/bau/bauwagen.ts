// Der Bauzug im Depot: Kran- und Montagewagen kaufen und anhängen, Masten und Drahttrommeln auf- und abladen.
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import {
  BAUWAGEN_PREIS_EURO,
  BAUWAGENARTEN,
  type Bauwagen,
  bauwagenDoppelt,
  bauwagenLadung,
  bauwagenRegelFehler,
  bauwagenZuFlachwagen,
  entnimmBauteile,
  istLadewagenArt,
  ladewagenFuer,
} from "../../zug/bau/bauwagen.ts";
import { hatDepot } from "../../zug/bau/depotorte.ts";
import { BAUTEIL_KG, type Bauteil, bauteileIn } from "../../zug/bau/werkstatt.ts";
import { wagenLeer } from "../../zug/wagen/wagenliste.ts";
import { LOK_SCHLUESSEL, ordneZugNeu, type Reihenschluessel, zugReiheSchluessel } from "../../zug/wagen/zugreihe.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_ANTWORT, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { BAHNSTEIG_VOLL, KEIN_SOLCHER_WAGEN } from "../depot/wagendepot.ts";
import { nacheinander } from "../gesellschaft/dienstreihe.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import {
  absageVon,
  type Bauteilergebnis,
  bewegeGeteilte,
  gibBauteileAb,
  istAbgabeOffen,
  istGelungen,
  klaereAbgabe,
} from "./elektro.ts";

export type Bauzugart = "kran" | "montage";

/**
 * Counts for one kind of part: amZug and imDepot count parts, wagen counts the wagons carrying
 * them. The two differ because one wagon holds several parts.
 */
interface Ladewagenbild {
  amZug: number;
  wagen: number;
  imDepot: number;
  /** warum hier kein weiterer Wagen zu beladen ist */
  mitnehmen: string | null;
}

/**
 * Holds one Ladewagenbild per part, so callers can index it with the part itself, as
 * nimmLadewagenMit and entladeBauteile do with bild[teil].
 */
interface Bauwagenbild extends Record<Bauteil, Ladewagenbild> {
  /** Warnungen zur Reihenfolge im Zug */
  regeln: string[];
}

/** Jeder Text sagt, warum etwas nicht geht; null heißt: es geht. */
export interface Bauwagenangebot {
  /**
   * kaufen, anhaengen and abhaengen hold the refusal shown to the player. The actions further down
   * check the same fields, so display and action cannot disagree about what is allowed.
   */
  art: Bauzugart;
  name: string;
  preisEuro: number;
  amZug: number;
  imDepot: number;
  kaufen: string | null;
  anhaengen: string | null;
  abhaengen: string | null;
}

const BAUZUGARTEN: readonly Bauzugart[] = ["kran", "montage"];
/**
 * Maps a working wagon to the wagon kind that supplies it. LADEWAGEN_FUER below maps from the part
 * instead; both must name the same kinds, since these strings are also matched inside the row
 * keys.
 */
const LADEWAGEN_VON = { kran: "mast", montage: "trommel" } as const;
const LADEWAGEN_FUER = { masten: "mast", trommeln: "trommel" } as const;
const NUR_IM_DEPOT = "Nur in einem Depot";
const NICHTS_DA = "Im Depot liegt nichts";
const KEIN_RUNGENWAGEN = "Kein leerer Rungenwagen ohne Bremserhaus – im Wagendepot anhängen oder kaufen";

// --- Der Platz in der Zugreihe

const hatArt =
  (art: string) =>
  (schluessel: Reihenschluessel): boolean =>
    schluessel.startsWith(`b:${art}:`);

/**
 * Stellt Kran- oder Montagewagen hinter die Lok und seine Ladewagen gleich dahinter. Sind beide im Zug, kommt der Kran
 * zuerst: ohne Masten gibt es keinen Draht.
 */
function stelleBauzug({ zustand }: Spiel, art: Bauzugart): void {
  // The row is read once, before anything moves, so the filters below keep the relative order of
  // wagons of the same kind.
  const reihe = zugReiheSchluessel(zustand);
  const gruppeVon = (wagen: Bauzugart) => [
    ...reihe.filter(hatArt(wagen)),
    ...reihe.filter(hatArt(LADEWAGEN_VON[wagen])),
  ];
  const gruppe = gruppeVon(art);
  // With both in the train the crane group is moved along and put in front. From lok, w:1, kran,
  // mast, montage the result is lok, kran, mast, montage, w:1. When a crane is placed, its group
  // goes straight behind the engine and so ends up ahead of a Montagewagen anyway.
  if (art === "montage" && reihe.some(hatArt("kran"))) gruppe.unshift(...gruppeVon("kran"));
  const neu = reihe.filter((schluessel) => !gruppe.includes(schluessel));
  // The index has to be taken from neu, not reihe: removing the group may have shifted the
  // engine's place.
  neu.splice(neu.indexOf(LOK_SCHLUESSEL) + 1, 0, ...gruppe);
  ordneZugNeu(zustand, neu);
}

/** Stellt den neuen Ladewagen zu den anderen seiner Art, sonst hinter den Wagen, der ihn braucht. */
function stelleLadewagen({ zustand }: Spiel, art: "mast" | "trommel"): void {
  const reihe = zugReiheSchluessel(zustand);
  // The wagon must already be in zustand.bauwagen when this runs. The last key of its kind is
  // taken for the new one.
  const neuer = reihe.findLast(hatArt(art));
  if (!neuer) return;
  const neu = reihe.filter((schluessel) => schluessel !== neuer);
  const arbeitswagen = art === "mast" ? "kran" : "montage";
  // The search runs on the row without the new wagon, so it cannot find itself as its neighbour.
  // The working wagon comes first, then the last wagon of the same kind; with neither, the order
  // stays as it is.
  let platz = neu.findIndex(hatArt(arbeitswagen));
  if (platz < 0) platz = neu.findLastIndex(hatArt(art));
  if (platz < 0) return;
  // Steps past the loaded wagons already standing there, so the new one joins the end of the
  // block. In lok, kran, mast, w:1 the place moves from 1 to 2, and the wagon is inserted at 3.
  while (neu[platz + 1] && hatArt(art)(neu[platz + 1])) platz++;
  neu.splice(platz + 1, 0, neuer);
  ordneZugNeu(zustand, neu);
}

/** Leere Mast- und Trommelwagen werden Rungenwagen. Sie laufen hinter dem Bauzug: vor dem Kran hielten sie ihn auf. */
function loeseLadewagenAuf(spiel: Spiel): boolean {
  // Returns false and leaves the order alone if no wagon was converted. Otherwise the new flat
  // wagons are recognised by comparing the row keys before and after the conversion.
  const { zustand } = spiel;
  return spiel.lokBleibtStehen(() => {
    const bisher = new Set(zugReiheSchluessel(zustand));
    if (!bauwagenZuFlachwagen(zustand)) return false;
    const reihe = zugReiheSchluessel(zustand);
    const neu = reihe.filter((schluessel) => bisher.has(schluessel));
    const letzter = neu.findLastIndex((schluessel) => schluessel.startsWith("b:"));
    // For lok, b:kran:1, b:mast:1, w:1 the last b: key is at 2, so the new flat wagons go in at 3,
    // ahead of w:1. If no b: wagon is left behind the engine, they go to the end of the train.
    const platz = letzter > neu.indexOf(LOK_SCHLUESSEL) ? letzter + 1 : neu.length;
    neu.splice(platz, 0, ...reihe.filter((schluessel) => !bisher.has(schluessel)));
    ordneZugNeu(zustand, neu);
    return true;
  });
}

/**
 * This one test decides both whether loading is offered and which wagon is used up, so
 * leererRungenwagen and nimmRungenwagen agree.
 */
const istFreierRungenwagen = (wagen: Spiel["zustand"]["gueterwagen"][number]): boolean =>
  wagen.art === "flach" && !wagen.bremserhaus && wagenLeer(wagen);

function leererRungenwagen({ zustand }: Spiel): boolean {
  return zustand.gueterwagen.some(istFreierRungenwagen);
}

/**
 * Removes a single wagon, the last that fits, compared by identity. Without a match the list keeps
 * its contents, so callers check leererRungenwagen beforehand.
 */
function nimmRungenwagen({ zustand }: Spiel): void {
  const wagen = zustand.gueterwagen.findLast(istFreierRungenwagen);
  zustand.gueterwagen = zustand.gueterwagen.filter((kandidat) => kandidat !== wagen);
}

/** Unter dem Draht, den er erst zieht, fährt der Bauzug mit Dampf. */
function elektroBautNicht({ eigenschaften: lok }: Spiel): string | null {
  if (lok.keine_wagen) return KEINE_WAGEN;
  return lok.elektro ? "Den Bauzug zieht nur eine Dampflok" : null;
}

// --- Auskunft

const hatPlatz = (spiel: Spiel): boolean => spiel.wagenPlaetzeHier() - zaehleWagenplaetze(spiel.zustand) >= 1;

/** Das Depot hier. Nach der Zeit in einer Gesellschaft sind eigene Teile auch dort zu holen, wo keines mehr steht. */
function teiledepot(spiel: Spiel): string | null {
  // A real depot counts even when no parts lie there. Without one, the place counts as long as own
  // parts remain, which is why entladeBauteile has to ask hatDepot again.
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (!hier || hatDepot(zustand, hier)) return hier;
  const { masten, trommeln } = bauteileIn(zustand, hier);
  return masten > 0 || trommeln > 0 ? hier : null;
}

/**
 * Gives null away from any usable depot. Otherwise it reports both kinds of parts, and mitnehmen
 * keeps the first reason found: general obstacle, nothing in stock, no free flat wagon, no room at
 * the platform.
 */
function bauwagenHier(spiel: Spiel): Bauwagenbild | null {
  const { zustand } = spiel;
  const depot = teiledepot(spiel);
  if (!depot) return null;
  const bauwagen = zustand.bauwagen ?? [];
  const ladung = bauwagenLadung(bauwagen);
  const imDepot = spiel.bauteileHier(depot);
  const hindernis = spiel.depotOffen() ?? elektroBautNicht(spiel);
  const beschreibe = (teil: Bauteil): Ladewagenbild => {
    let mitnehmen = hindernis;
    if (!mitnehmen && !ladewagenFuer(teil, imDepot[teil])) mitnehmen = NICHTS_DA;
    if (!mitnehmen && !leererRungenwagen(spiel)) mitnehmen = KEIN_RUNGENWAGEN;
    if (!mitnehmen && !hatPlatz(spiel)) mitnehmen = "Dafür ist am Bahnsteig kein Platz";
    const wagen = bauwagen.filter(({ art }) => art === LADEWAGEN_FUER[teil]).length;
    return { amZug: ladung[teil], wagen, imDepot: imDepot[teil], mitnehmen };
  };
  return {
    masten: beschreibe("masten"),
    trommeln: beschreibe("trommeln"),
    regeln: Object.values(bauwagenRegelFehler(zustand, zugReiheSchluessel(zustand))),
  };
}

function bauwagenDepot(spiel: Spiel): Bauwagenangebot[] {
  const { zustand } = spiel;
  const ort = spiel.wagenDepot();
  // The first obstacle wins: the depot's own, then the engine, then the platform length. It
  // applies to buying and coupling; uncoupling uses ort.abhaengen, so an electric engine does not
  // stop a wagon from being set down.
  const hindernis = ort.hindernis ?? elektroBautNicht(spiel) ?? (hatPlatz(spiel) ? null : BAHNSTEIG_VOLL);
  return BAUZUGARTEN.map((art) => {
    const preisEuro = BAUWAGEN_PREIS_EURO[art];
    const amZug = (zustand.bauwagen ?? []).filter((wagen) => wagen.art === art).length;
    const imDepot = (zustand.bauwagenImDepot ?? []).filter((wagen) => wagen === art).length;
    const zuTeuer = zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null;
    return {
      art,
      name: BAUWAGENARTEN[art].name,
      preisEuro,
      amZug,
      imDepot,
      kaufen: bauwagenDoppelt(zustand, art) ?? hindernis ?? zuTeuer,
      anhaengen: imDepot > 0 ? hindernis : "Keiner im Depot",
      abhaengen: amZug > 0 ? ort.abhaengen : "Keiner am Zug",
    };
  });
}

// --- Kran- und Montagewagen

const findeAngebot = (spiel: Spiel, art: Bauzugart): Bauwagenangebot | undefined =>
  bauwagenDepot(spiel).find((angebot) => angebot.art === art);

/**
 * An empty list is stored as undefined, which is why readers of bauwagen and bauwagenImDepot fall
 * back to an empty list.
 */
const oderNichts = <T>(liste: T[]): T[] | undefined => (liste.length > 0 ? liste : undefined);

function haengeAn(spiel: Spiel, art: Bauzugart): Aktionsergebnis {
  const { zustand } = spiel;
  // The wagon is appended first and placed second, because stelleBauzug finds it through the row
  // built from the state. Both happen inside one lokBleibtStehen call, so the train changes as one
  // step.
  spiel.lokBleibtStehen(() => {
    zustand.bauwagen = [...(zustand.bauwagen ?? []), { art }];
    stelleBauzug(spiel, art);
  });
  spiel.speichern();
  return GELUNGEN;
}

/**
 * Every refusal comes before bezahle, so a rejected purchase costs nothing.
 */
function kaufeBauwagen(spiel: Spiel, art: Bauzugart): Aktionsergebnis {
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const angebot = findeAngebot(spiel, art);
  if (!angebot) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (angebot.kaufen) return lehneAb(angebot.kaufen);
  bezahle(spiel, angebot.preisEuro);
  return haengeAn(spiel, art);
}

function haengeBauwagenAn(spiel: Spiel, art: Bauzugart): Aktionsergebnis {
  const { zustand } = spiel;
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const angebot = findeAngebot(spiel, art);
  if (!angebot) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (angebot.anhaengen) return lehneAb(angebot.anhaengen);
  const imDepot = [...(zustand.bauwagenImDepot ?? [])];
  // Takes out one entry, leaving further wagons of that kind in the depot. anhaengen was null, so
  // imDepot is above zero and indexOf finds a match; with -1, splice would drop the last entry
  // instead.
  imDepot.splice(imDepot.indexOf(art), 1);
  zustand.bauwagenImDepot = oderNichts(imDepot);
  return haengeAn(spiel, art);
}

function haengeBauwagenAb(spiel: Spiel, art: Bauzugart): Aktionsergebnis {
  const { zustand } = spiel;
  const angebot = findeAngebot(spiel, art);
  if (!angebot) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (angebot.abhaengen) return lehneAb(angebot.abhaengen);
  const weg = zustand.bauwagen?.find((wagen) => wagen.art === art);
  spiel.lokBleibtStehen(() => {
    // Compares by identity, so a second wagon of the same kind would stay on the train.
    zustand.bauwagen = oderNichts((zustand.bauwagen ?? []).filter((wagen) => wagen !== weg));
  });
  zustand.bauwagenImDepot = [...(zustand.bauwagenImDepot ?? []), art];
  spiel.speichern();
  return GELUNGEN;
}

// --- Masten und Drahttrommeln

const mengeAuf = (wagen: Bauwagen): number => wagen.masten ?? wagen.trommeln ?? 0;

/**
 * Swaps a free flat wagon for the loaded one. The caller must have checked that such a wagon
 * exists and must already have taken the parts out of the stock.
 */
function stelleEin(spiel: Spiel, wagen: Bauwagen): Bauteilergebnis {
  const { zustand } = spiel;
  spiel.lokBleibtStehen(() => {
    nimmRungenwagen(spiel);
    zustand.bauwagen = [...(zustand.bauwagen ?? []), wagen];
    if (istLadewagenArt(wagen.art)) stelleLadewagen(spiel, wagen.art);
  });
  spiel.speichern();
  return { erfolg: true, n: mengeAuf(wagen) };
}

/** Legt so viele eigene Teile ins Depot; unter null nimmt es sie heraus. */
function legeInsDepot(spiel: Spiel, depot: string, teil: Bauteil, menge: number): void {
  // The other kind of part is carried over by the spread, so changing masts leaves the drums
  // untouched. With 20 masts and a menge of -12, 8 remain.
  const eigene = bauteileIn(spiel.zustand, depot);
  spiel.setzeBauteile(depot, { ...eigene, [teil]: eigene[teil] + menge });
}

function nimmEigeneMit(spiel: Spiel, depot: string, wagen: Bauwagen): Bauteilergebnis {
  legeInsDepot(spiel, depot, wagen.art === "mast" ? "masten" : "trommeln", -mengeAuf(wagen));
  return stelleEin(spiel, wagen);
}

/** Macht aus einem leeren Rungenwagen einen Wagen voll Masten oder Trommeln. */
function nimmLadewagenMit(spiel: Spiel, teil: Bauteil): Bauteilergebnis | Promise<Bauteilergebnis> {
  const depot = teiledepot(spiel);
  const bild = bauwagenHier(spiel);
  if (!bild || !depot) return lehneAb(NUR_IM_DEPOT);
  const { mitnehmen, imDepot } = bild[teil];
  if (mitnehmen) return lehneAb(mitnehmen);
  // Builds the wagon from the same stock figure that mitnehmen was checked against; its load is
  // the amount moved from here on, in both branches.
  const wagen = ladewagenFuer(teil, imDepot);
  if (!wagen) return lehneAb(NICHTS_DA);
  if (spiel.bauteileGeteilt()) return nimmGeteiltMit(spiel, depot, teil, wagen);
  return nimmEigeneMit(spiel, depot, wagen);
}

/** Solange der Dienst antwortet, kann der Zug wegfahren oder der Rungenwagen beladen werden. */
const kannLaden = (spiel: Spiel, depot: string): boolean =>
  spiel.bahnhofHier() === depot && !spiel.depotOffen() && leererRungenwagen(spiel);

/**
 * Runs in the queue of nacheinander. An open handover is settled first, then the parts are
 * withdrawn from the company, and they go on the train by way of the player's own stock in the
 * depot.
 */
function nimmGeteiltMit(spiel: Spiel, depot: string, teil: Bauteil, wagen: Bauwagen): Promise<Bauteilergebnis> {
  return nacheinander(spiel, async () => {
    if (!(await klaereAbgabe(spiel, depot))) return lehneAb(KEINE_ANTWORT);
    // Checked before asking for the parts, so a train that cannot load does not set off a
    // withdrawal. The same check is repeated after the answer, because the state may have changed
    // during the wait.
    if (!kannLaden(spiel, depot)) return lehneAb(KEIN_RUNGENWAGEN);
    const antwort = await bewegeGeteilte(spiel, depot, "aus", teil, mengeAuf(wagen));
    if (!istGelungen(antwort)) return absageVon(antwort);
    if (kannLaden(spiel, depot)) return nimmEigeneMit(spiel, depot, wagen);
    // Die Teile bleiben hier, bis die Gesellschaft sie wiederhat.
    spiel.speichern();
    // The withdrawal succeeded but the wagon can no longer be loaded, so the parts are offered
    // back. Saving beforehand records them as own parts in case this second exchange does not
    // finish.
    await gibBauteileAb(spiel, depot);
    return lehneAb(KEIN_RUNGENWAGEN);
  });
}

/** Nimmt Bauteile vom Zug; leere Ladewagen werden wieder Rungenwagen. */
function ladeAb(spiel: Spiel, teil: Bauteil, menge: number): number {
  // n is the amount really taken, which may be less than asked. Only then can wagons have become
  // empty, so they are converted just when n is above zero.
  const n = entnimmBauteile(spiel.zustand.bauwagen ?? [], teil, menge);
  if (n > 0) loeseLadewagenAuf(spiel);
  return n;
}

/** Bauteile, die das Gewicht nach noch ins Lager passen. */
function platzImLager(spiel: Spiel, teil: Bauteil): number {
  const lager = spiel.depotLagerHier();
  if (!lager) return 0;
  // An overfull store gives zero room, not a negative amount. Masts count whole, and the small
  // addend catches rounding: 2.9999999999 becomes 3, while 2.9 stays 2. Drums may be unloaded in
  // fractions.
  const platz = Math.max(0, lager.hoechstKg - lager.kg) / BAUTEIL_KG[teil];
  return teil === "masten" ? Math.floor(platz + 1e-9) : platz;
}

function entladeBauteile(spiel: Spiel, teil: Bauteil): Bauteilergebnis | Promise<Bauteilergebnis> {
  const depot = teiledepot(spiel);
  const bild = bauwagenHier(spiel);
  // teiledepot also accepts places where only leftover parts lie; unloading needs a real depot.
  if (!bild || !depot || !hatDepot(spiel.zustand, depot)) return lehneAb(NUR_IM_DEPOT);
  const zu = spiel.depotOffen();
  if (zu) return lehneAb(zu);
  const { amZug } = bild[teil];
  if (spiel.bauteileGeteilt()) return entladeGeteilt(spiel, depot, teil, amZug);
  // Unloads only what fits by weight, so part of the load may stay on the wagons. amZug tells the
  // two causes of zero apart: a full store or an empty train.
  const n = ladeAb(spiel, teil, platzImLager(spiel, teil));
  if (n <= 0) return lehneAb(amZug > 0 ? "Das Lager ist voll" : "Nichts geladen");
  legeInsDepot(spiel, depot, teil, n);
  spiel.speichern();
  return { erfolg: true, n };
}

/** Die Gesellschaft nimmt die Teile nicht: Sie kommen zurück auf die Wagen, von denen sie kamen. */
function ladeWiederAuf(spiel: Spiel, depot: string, teil: Bauteil, menge: number): void {
  // Each round fills one wagon and subtracts its load. It ends when ladewagenFuer yields no wagon
  // for the rest, the train has left, the depot is closed or no free flat wagon remains. Whatever
  // is not loaded stays in the depot as own parts.
  for (let rest = menge; kannLaden(spiel, depot); ) {
    const wagen = ladewagenFuer(teil, rest);
    if (!wagen) break;
    nimmEigeneMit(spiel, depot, wagen);
    rest -= mengeAuf(wagen);
  }
  // Needed even if no round ran: then stelleEin has not saved, and the parts now lie in the depot
  // instead of on the train.
  spiel.speichern();
}

/**
 * Die Teile liegen erst als eigene im Depot und gehen von dort an die Gesellschaft: So sind sie nie zugleich bei ihr und
 * auf dem Zug.
 */
function entladeGeteilt(spiel: Spiel, depot: string, teil: Bauteil, amZug: number): Promise<Bauteilergebnis> {
  return nacheinander(spiel, async () => {
    if (!(await klaereAbgabe(spiel, depot))) return lehneAb(KEINE_ANTWORT);
    // The train may have left while the handover was being settled; then nothing is taken off it.
    const n = spiel.bahnhofHier() === depot ? ladeAb(spiel, teil, amZug) : 0;
    if (n <= 0) return lehneAb(amZug > 0 ? "Das Depot ist voll" : "Nichts geladen");
    legeInsDepot(spiel, depot, teil, n);
    const antwort = await bewegeGeteilte(spiel, depot, "ein", teil, n);
    // Ohne Antwort bleiben sie im Depot, bis feststeht, wem sie gehören.
    if (!istGelungen(antwort) && !istAbgabeOffen(spiel, depot)) {
      // Reached only when the handover failed and is no longer open, so the parts belong to the
      // player. Reloading while it was still open could let them exist twice.
      ladeWiederAuf(spiel, depot, teil, n);
      return absageVon(antwort);
    }
    spiel.speichern();
    return { erfolg: true, n };
  });
}

/**
 * Each function takes the game as its first argument. Helpers such as stelleEin or legeInsDepot
 * stay out, because they rely on checks made by their callers.
 */
export const bauwagenMethoden = {
  loeseLadewagenAuf,
  bauwagenHier,
  bauwagenDepot,
  kaufeBauwagen,
  haengeBauwagenAn,
  haengeBauwagenAb,
  nimmLadewagenMit,
  entladeBauteile,
};
