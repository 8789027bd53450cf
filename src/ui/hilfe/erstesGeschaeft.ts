// Womit ein neuer Spieler am schnellsten etwas verdient: eine Wagenladung zum nächsten Halt, der sie braucht. Ist schon
// etwas geladen, geht es um den Ort, der es nimmt. Beides folgt allein aus dem Spielstand und ist nach einem Neuladen gleich.

import { holeZugdaten, rechneBremsbarKmh } from "../../lauf/bremse/bremsvermoegen.ts";
import { holeSteigungsprofil } from "../../lauf/strecke/fahrtprofil.ts";
import { listeStreckenBahnhoefe, type Streckenbahnhof } from "../../lauf/strecke/streckenorte.ts";
import { planeProbefahrt } from "../../spiel/auskunft/probefahrt/probefahrt.ts";
import { pruefeHindernisAuf } from "../../spiel/auskunft/weghindernis.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { sucheUmweg } from "../../spiel/ziele/ziele.ts";
import { kaufbareEinheiten, rechneAbnahme, rechneErloes } from "../../stand/buchung/handel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { umkreis } from "../../zug/netz/pfade.ts";
import { bahnhofsName, knoten } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeStreckenprofil, leseStreckenName, streckenName } from "../../zug/strecke/profil.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { sucheStreckenplan } from "../../zug/strecke/streckenplan.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { naechsteWagenNr } from "../../zug/wagen/wagenliste.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen, wagenFassung } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";

export interface Geschaeft {
  gut: string;
  /** Schlüssel des Halts, der die Ware nimmt */
  halt: string;
  haltName: string;
  km: number;
  gewinnEuro: number;
  /** Ein ganzer Wagen wäre zu teuer: So viel genügt. */
  teilmenge?: number;
  /** sonst muss der Spieler den Halt erst als Ziel wählen */
  anDerStrecke: boolean;
}

/** So viel lohnt die Fahrt schon am nächsten Halt. */
const GENUG_EURO = 250;
/** Es soll Geld für Kohle und einen Fehler übrig bleiben. */
const HOECHSTENS_VOM_GELD = 0.6;
/** So viele Halte rundum kommen in Frage, wenn an der Strecke keiner etwas nimmt. */
const NACHBARN = 12;
const UMWEG_M = 500;
/** So schnell soll er auf einem Gefälle wenigstens noch fahren und halten können; ein kurzes zählt nicht. */
const BERGAB_KMH = 15;
const GEFAELLE_M = 500;

interface Absatzort {
  name: string;
  distanzM: number;
  anDerStrecke: boolean;
}

/** Ware, die der Zug schon hat oder hier bekommt. */
interface Angebot {
  gut: string;
  menge: number;
  kostenEuro: number;
  teilmenge?: number;
}

/** Die Bahnhöfe der Fahrt bis zu ihrem Ziel. Einer dahinter liegt schon im Auslauf, und gleich nach ihm endet das Gleis. */
export function listeFahrthalte(strecke: Pick<Strecke, "segmente" | "zielM">): readonly Streckenbahnhof[] {
  const bisM = strecke.zielM > 0 ? strecke.zielM : Number.POSITIVE_INFINITY;
  return listeStreckenBahnhoefe(strecke).filter(({ startM }) => startM <= bisM);
}

/** Halte vor der Lok, der nächste zuerst, mit dem Weg bis ans Ende ihres Bahnsteigs. */
function halteVoraus(spiel: Spiel): Absatzort[] {
  const spitzeM = spiel.lokSpitzeM();
  return listeFahrthalte(spiel.strecke)
    .filter(({ endeM }) => endeM > spitzeM)
    .map(({ name, endeM }) => ({ name, distanzM: endeM - spitzeM, anDerStrecke: true }));
}

/** Halte an anderen Strecken, der nächste zuerst; wo der Zug unterwegs wenden müsste, ist der Weg weiter. */
function* halteRundum(hier: string): Generator<Absatzort> {
  for (const [name, gleisM] of umkreis(hier, knoten, abschnitte, NACHBARN).halte) {
    const profil = name === hier ? null : holeStreckenprofil(streckenName(hier, name));
    const distanzM = profil?.ziel_m ?? profil?.laenge_m ?? 0;
    if (profil && distanzM <= gleisM + UMWEG_M) yield { name, distanzM, anDerStrecke: false };
  }
}

const geladen = ({ zustand }: Spiel): Angebot[] =>
  zustand.zugLadung
    .filter(({ gut, verdorben }) => gut !== SCHUTT && !verdorben)
    .map(({ gut, menge, kaufpreis_je }) => ({ gut, menge, kostenEuro: menge * kaufpreis_je }));

/** Was hier zu haben ist und wofür Wagen, Vorrat und Geld reichen; `inTeilen` auch weniger als ein Wagen. */
function kaeuflich(spiel: Spiel, hier: string, inTeilen: boolean): Angebot[] {
  const { zustand } = spiel;
  return Object.entries(holeBahnhofsdatei(hier)?.gueter?.kaufen ?? {}).flatMap(([gut, { preis_pro_waggon }]) => {
    const { amZug, ausDepot } = spiel.platzMitDepot(gut);
    const ganzerWagen = fassungVonArt(gut, wagenartVon(gut));
    const preisJe = preis_pro_waggon / stueckeJeWagen(gut);
    const bezahlbar = Math.floor((zustand.spielerGeldEuro * HOECHSTENS_VOM_GELD) / preisJe);
    const menge = Math.min(ganzerWagen, amZug + ausDepot, kaufbareEinheiten(zustand, hier, gut), bezahlbar);
    if (!(menge > 0) || (menge < ganzerWagen && !inTeilen)) return [];
    const kostenEuro = spiel.kaufKosten(gut, menge, preisJe).summe;
    return { gut, menge, kostenEuro, teilmenge: menge < ganzerWagen ? menge : undefined };
  });
}

/** Der Zug, wie er mit der Ware abführe. */
function beladeProbe({ zustand }: Spiel, { gut, menge }: Angebot): Spielzustand {
  if (zustand.zugLadung.some((posten) => posten.gut === gut)) return zustand;
  const gueterwagen = zustand.gueterwagen.map((wagen) => ({ ...wagen, ladung: [...wagen.ladung] }));
  while (wagenFassung(gueterwagen, gut) < menge) {
    gueterwagen.push({ nr: naechsteWagenNr(gueterwagen), art: wagenartVon(gut), bremserhaus: false, ladung: [] });
  }
  ladeInWagen(gueterwagen, gut, menge);
  return { ...zustand, gueterwagen };
}

/** Ein langes Gefälle, das seine Bremsen nur im Schritt beherrschen, schafft ein Zug; ein Neuling verzweifelt daran. */
function schleichtBergab({ eigenschaften: lok }: Spiel, strecke: Strecke, zustand: Spielzustand): boolean {
  const zug = holeZugdaten(zustand, lok);
  let laengeM = 0;
  for (const { vonM, bisM, promille } of holeSteigungsprofil(strecke)) {
    const schleicht = promille < 0 && rechneBremsbarKmh(lok, zug, -promille) < BERGAB_KMH;
    laengeM = schleicht ? laengeM + bisM - vonM : 0;
    if (laengeM > GEFAELLE_M) return true;
  }
  return false;
}

/** Ob der Zug damit auch bei Regen ankommt: dieselbe Frage, die auch die Karte stellt. */
function* schafftEs(spiel: Spiel, von: string, nach: string, angebot: Angebot): Generator<void, boolean> {
  const kurz = streckenName(von, nach);
  const name = (yield* sucheUmweg(spiel, kurz)) ?? kurz;
  yield;
  // Erst der Plan, dann das Profil daraus: Beides zugleich hielte das erste Bild an.
  const gelesen = leseStreckenName(name);
  if (gelesen) yield* sucheStreckenplan(gelesen, spiel.zustand.freischaltungen);
  yield;
  const strecke = spiel.ladePlanstrecke(name);
  yield;
  const zustand = beladeProbe(spiel, angebot);
  if (!strecke || schleichtBergab(spiel, strecke, zustand)) return false;
  yield;
  const fahrt = planeProbefahrt(spiel, name, { zustand });
  return (yield* pruefeHindernisAuf(fahrt, strecke, Number.POSITIVE_INFINITY)) === null;
}

function* findeBestes(
  spiel: Spiel,
  hier: string,
  angebote: readonly Angebot[],
  orte: Iterable<Absatzort>,
): Generator<void, Geschaeft | null> {
  const { zustand } = spiel;
  let bestes: Geschaeft | null = null;
  if (angebote.length === 0) return null;
  for (const { name, distanzM, anDerStrecke } of orte) {
    if (name === hier) continue;
    yield;
    const ertraege = angebote
      .filter(({ gut, menge }) => rechneAbnahme(zustand, name, gut) >= menge)
      .map((angebot) => ({
        angebot,
        gewinnEuro: Math.round(rechneErloes(zustand, name, angebot.gut, angebot.menge) - angebot.kostenEuro),
      }))
      .sort((a, b) => b.gewinnEuro - a.gewinnEuro);
    for (const { angebot, gewinnEuro } of ertraege) {
      if (gewinnEuro <= (bestes?.gewinnEuro ?? 0)) break;
      if (!(yield* schafftEs(spiel, hier, name, angebot))) continue;
      const { gut, teilmenge } = angebot;
      const km = Math.round(distanzM / 100) / 10;
      bestes = { gut, halt: name, haltName: bahnhofsName(name), km, gewinnEuro, teilmenge, anDerStrecke };
      break;
    }
    if (bestes && bestes.gewinnEuro >= GENUG_EURO) return bestes;
  }
  return bestes;
}

function* suche(spiel: Spiel): Generator<void, Geschaeft | null> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const ladung = geladen(spiel);
  const ganze = ladung.length > 0 ? ladung : kaeuflich(spiel, hier, false);
  const anDerStrecke = yield* findeBestes(spiel, hier, ganze, halteVoraus(spiel));
  if (anDerStrecke) return anDerStrecke;
  const rundum = yield* findeBestes(spiel, hier, ganze, halteRundum(hier));
  if (rundum || ladung.length > 0) return rundum;
  return yield* findeBestes(spiel, hier, kaeuflich(spiel, hier, true), halteRundum(hier));
}

interface Fund {
  marke: string;
  geldEuro: number;
  geschaeft: Geschaeft | null;
}

/** Zu suchen dauert: Solange sich an der Lage nichts ändert, bleibt es dabei. */
const funde = new WeakMap<Spiel, Fund>();
/** Wer so viel ärmer ist, kann sich den alten Rat vielleicht nicht mehr leisten. */
const AERMER_ANTEIL = 0.9;

const markeVon = ({ zustand, strecke }: Spiel) =>
  [
    zustand.aktuellerBahnhofName,
    strecke.name,
    zustand.personenwagen.length,
    ...zustand.zugLadung.map(({ gut }) => gut),
  ].join("|");

/** Das Geschäft, das zur Lage gehört; undefined, wenn es erst zu suchen ist. Gehandelt wird nur im Stand. */
export function bekanntesGeschaeft(spiel: Spiel): Geschaeft | null | undefined {
  if (!spiel.imBahnhof() || !spiel.steht) return null;
  const fund = funde.get(spiel);
  const { zugLadung, spielerGeldEuro } = spiel.zustand;
  if (fund?.marke !== markeVon(spiel)) return undefined;
  return zugLadung.length > 0 || spielerGeldEuro >= AERMER_ANTEIL * fund.geldEuro ? fund.geschaeft : undefined;
}

export function* sucheGeschaeftInSchritten(spiel: Spiel): Generator<void, Geschaeft | null> {
  const bekannt = bekanntesGeschaeft(spiel);
  if (bekannt !== undefined) return bekannt;
  const marke = markeVon(spiel);
  const geldEuro = spiel.zustand.spielerGeldEuro;
  const geschaeft = yield* suche(spiel);
  funde.set(spiel, { marke, geldEuro, geschaeft });
  return geschaeft;
}

/** Was hier zuerst zu kaufen ist; null, wenn schon etwas geladen ist. */
export const sucheErstesGeschaeft = (spiel: Spiel): Geschaeft | null =>
  geladen(spiel).length > 0 ? null : rechneDurch(sucheGeschaeftInSchritten(spiel));
