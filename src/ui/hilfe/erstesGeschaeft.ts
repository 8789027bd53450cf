// Womit ein neuer Spieler am schnellsten etwas verdient: eine Wagenladung zum nächsten Halt, der sie braucht. Ist schon
// etwas geladen, geht es um den Ort, der es nimmt. Beides folgt allein aus dem Spielstand und ist nach einem Neuladen gleich.
import { stelleWetterfrage } from "../../spiel/auskunft/probefahrt/probefahrt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { kaufbareEinheiten, rechneErloes } from "../../stand/buchung/handel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { gueterwagenName, naechsteWagenNr, wagenLeer } from "../../zug/wagen/wagenliste.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen, wagenFassung } from "../../zug/waren/mengen.ts";
import { istStueckgut, wagenartVon } from "../../zug/waren/waren.ts";
import {
  type Duldung,
  type Fahrziel,
  halteRundum,
  halteVoraus,
  ladeFahrt,
  schafftEs,
  sucheHindernis,
} from "./fahrprobe.ts";

export interface Geschaeft {
  gut: string;
  /** Schlüssel des Halts, der die Ware nimmt */
  halt: string;
  haltName: string;
  km: number;
  gewinnEuro: number;
  /** Ein ganzer Wagen wäre zu teuer oder für die Schiene zu schwer: So viel genügt. */
  teilmenge?: number;
  /** sonst muss der Spieler den Halt erst als Ziel wählen */
  anDerStrecke: boolean;
  /** Dieser leere Wagen hängt noch am Zug; mit ihm käme er nicht an. */
  leererWagen?: string;
}

/** So viel lohnt die Fahrt schon am nächsten Halt. */
const GENUG_EURO = 250;
/** So viel eines Wagens zieht die Lok auch auf Eis am Berg wieder an. */
const LEICHT = 1 / 8;
const TEILE = [1 / 2, 1 / 4, LEICHT];
/** Weniger Haftung bleibt nur im Schnee. Liegt darunter ein Fleck Laub, kommt am Berg kein voller Wagen los. */
const VERSCHNEIT = 0.4;
/** Es soll Geld für Kohle und einen Fehler übrig bleiben. */
const HOECHSTENS_VOM_GELD = 0.6;

/** Ware, die der Zug schon hat oder hier bekommt. */
interface Angebot {
  gut: string;
  menge: number;
  kostenEuro: number;
  teilmenge?: number;
}

/** Loses wird in Tonnen mit einer Stelle genannt: Genau so viel soll es sein. */
const rundeMenge = (gut: string, menge: number) => (istStueckgut(gut) ? menge : Math.floor(menge / 100) * 100);

const geladen = ({ zustand }: Spiel): Angebot[] =>
  zustand.zugLadung
    .filter(({ gut, verdorben }) => gut !== SCHUTT && !verdorben)
    .map(({ gut, menge, kaufpreis_je }) => ({ gut, menge, kostenEuro: menge * kaufpreis_je }));

/** Was hier zu haben ist und wofür Wagen, Vorrat und Geld reichen: ganze Wagen oder höchstens so ein `teil` davon. */
function* sucheKaeufliches(spiel: Spiel, hier: string, teil?: number): Generator<void, Angebot[]> {
  const { zustand } = spiel;
  const angebote: Angebot[] = [];
  for (const [gut, { preis_pro_waggon }] of Object.entries(holeBahnhofsdatei(hier)?.gueter?.kaufen ?? {})) {
    yield;
    const { amZug, ausDepot } = spiel.platzMitDepot(gut);
    const ganzerWagen = fassungVonArt(gut, wagenartVon(gut));
    const preisJe = preis_pro_waggon / stueckeJeWagen(gut);
    const bezahlbar = Math.floor((zustand.spielerGeldEuro * HOECHSTENS_VOM_GELD) / preisJe);
    const hoechstens = Math.floor(ganzerWagen * (teil ?? 1));
    const moeglich = Math.min(hoechstens, amZug + ausDepot, kaufbareEinheiten(zustand, hier, gut), bezahlbar);
    const menge = moeglich < ganzerWagen ? rundeMenge(gut, moeglich) : moeglich;
    if (!(menge > 0) || (menge < ganzerWagen && teil === undefined)) continue;
    const kostenEuro = spiel.kaufKosten(gut, menge, preisJe).summe;
    angebote.push({ gut, menge, kostenEuro, teilmenge: menge < ganzerWagen ? menge : undefined });
  }
  return angebote;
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

/** Ob die Ware so ankommt, oder erst, wenn ein leerer Wagen hierbleibt. */
function* pruefeLadung(
  spiel: Spiel,
  strecke: Strecke,
  angebot: Angebot,
  duldet?: Duldung,
): Generator<void, Pick<Geschaeft, "leererWagen"> | null> {
  const zustand = beladeProbe(spiel, angebot);
  if (yield* schafftEs(spiel, strecke, zustand, duldet)) return {};
  const leerer = zustand.gueterwagen.find(wagenLeer);
  if (!leerer || spiel.gueterwagenDepot().abhaengen) return null;
  yield;
  const ohneLeere = { ...zustand, gueterwagen: zustand.gueterwagen.filter((wagen) => !wagenLeer(wagen)) };
  if (!(yield* schafftEs(spiel, strecke, ohneLeere, duldet))) return null;
  yield;
  const hindernis = yield* sucheHindernis(spiel, strecke, zustand);
  return hindernis?.nurBeiNaesse ? {} : { leererWagen: gueterwagenName(leerer) };
}

interface Ertrag {
  angebot: Angebot;
  gewinnEuro: number;
}

/** Womit an diesem Ort mehr als so viel zu verdienen wäre, das Beste zuerst. */
function listeErtraege({ zustand }: Spiel, ort: string, angebote: readonly Angebot[], mehrAlsEuro: number): Ertrag[] {
  return angebote
    .filter(({ gut, menge }) => rechneAbnahme(zustand, ort, gut) >= menge)
    .map((angebot) => ({
      angebot,
      gewinnEuro: Math.round(rechneErloes(zustand, ort, angebot.gut, angebot.menge) - angebot.kostenEuro),
    }))
    .filter(({ gewinnEuro }) => gewinnEuro > mehrAlsEuro)
    .sort((a, b) => b.gewinnEuro - a.gewinnEuro);
}

/** Was jeder Ort zahlt, ist schnell gefragt; erst wo es sich lohnt, wird der Weg dorthin gesucht und geprüft. */
function* findeBestes(
  spiel: Spiel,
  hier: string,
  angebote: readonly Angebot[],
  ziele: readonly Fahrziel[],
  duldet?: Duldung,
): Generator<void, Geschaeft | null> {
  let bestes: Geschaeft | null = null;
  for (const ziel of ziele) {
    const { name: halt, ueber } = ziel;
    const ertraege: Ertrag[] = halt === hier ? [] : listeErtraege(spiel, halt, angebote, bestes?.gewinnEuro ?? 0);
    if (ertraege.length === 0) continue;
    yield;
    const fahrt = yield* ladeFahrt(spiel, hier, ziel);
    if (!fahrt) continue;
    for (const { angebot, gewinnEuro } of ertraege) {
      const passt = yield* pruefeLadung(spiel, fahrt.strecke, angebot, duldet);
      if (!passt) continue;
      const { gut, teilmenge } = angebot;
      const km = Math.round(fahrt.distanzM / 100) / 10;
      const anDerStrecke = ueber !== undefined;
      bestes = { gut, halt, haltName: bahnhofsName(halt), km, gewinnEuro, teilmenge, anDerStrecke, ...passt };
      break;
    }
    if (bestes && bestes.gewinnEuro >= GENUG_EURO) return bestes;
  }
  return bestes;
}

/** Erst an der Strecke, die der Zug schon hat, dann rundum. */
function* sucheAbnehmer(
  spiel: Spiel,
  angebote: readonly Angebot[],
  duldet?: Duldung,
): Generator<void, Geschaeft | null> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const anDerStrecke = yield* findeBestes(spiel, hier, angebote, halteVoraus(spiel), duldet);
  return anDerStrecke ?? (yield* findeBestes(spiel, hier, angebote, halteRundum(hier), duldet));
}

/** Nichts als ein Wagen mit ein wenig von dieser Ware */
function istLeicht(spiel: Spiel, angebot: Angebot): boolean {
  const { gut, menge } = angebot;
  const { personenwagen, gueterwagen } = beladeProbe(spiel, angebot);
  const einzige = personenwagen.length === 0 && gueterwagen.length === 1 && gueterwagen[0].ladung.length === 1;
  return einzige && menge <= LEICHT * fassungVonArt(gut, wagenartVon(gut));
}

/** Wo es für schlechteres Wetter zu steil ist, zählt das von heute. */
function* sucheHeute(spiel: Spiel, angebote: readonly Angebot[]): Generator<void, Geschaeft | null> {
  const heute = yield* sucheAbnehmer(spiel, angebote, ({ nurBeiNaesse }) => nurBeiNaesse);
  if (heute) return heute;
  const leichte = angebote.filter((angebot) => istLeicht(spiel, angebot));
  return yield* sucheAbnehmer(spiel, leichte, ({ nurBeiNaesse, nurNachHalt }) => nurBeiNaesse || nurNachHalt);
}

/**
 * Je geladener Ware der nächste Ort, an dem sie Gewinn bringt. Gibt es dort trotzdem kein Geschäft, liegt es am Weg: Für
 * einen Neuling ist er zu steil, oder der Zug müsste wenden.
 */
export function findeTrotzdemGefragt(spiel: Spiel): ReadonlyMap<string, string> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const ladung = geladen(spiel);
  const orte = new Map<string, string>();
  for (const { name } of [...halteVoraus(spiel), ...halteRundum(hier)]) {
    if (name === hier) continue;
    for (const { angebot } of listeErtraege(spiel, name, ladung, 0)) {
      if (!orte.has(angebot.gut)) orte.set(angebot.gut, bahnhofsName(name));
    }
  }
  return orte;
}

export function* sucheGeschaeft(spiel: Spiel): Generator<void, Geschaeft | null> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const ladung = geladen(spiel);
  if (ladung.length > 0) return (yield* sucheAbnehmer(spiel, ladung)) ?? (yield* sucheHeute(spiel, ladung));
  const ganze = yield* sucheKaeufliches(spiel, hier);
  const bezahlbare = yield* sucheKaeufliches(spiel, hier, 1);
  const { schieneHier } = stelleWetterfrage(spiel);
  const halbe = (schieneHier ?? 1) < VERSCHNEIT ? yield* sucheKaeufliches(spiel, hier, TEILE[0]) : [];
  const geschaeft =
    (yield* sucheAbnehmer(spiel, ganze)) ??
    (yield* sucheAbnehmer(spiel, bezahlbare)) ??
    (yield* sucheAbnehmer(spiel, halbe)) ??
    (yield* sucheHeute(spiel, ganze)) ??
    (yield* sucheHeute(spiel, bezahlbare));
  if (geschaeft) return geschaeft;
  // Auf Eis kommt nicht überall ein voller Wagen hinauf.
  for (const teil of TEILE) {
    const weniger = yield* sucheKaeufliches(spiel, hier, teil);
    const leichteres = (yield* sucheAbnehmer(spiel, weniger)) ?? (yield* sucheHeute(spiel, weniger));
    if (leichteres) return leichteres;
  }
  return null;
}
