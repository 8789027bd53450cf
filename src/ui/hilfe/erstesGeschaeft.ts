// Womit ein neuer Spieler am schnellsten etwas verdient: eine Wagenladung zum nächsten Halt, der sie braucht. Ist schon
// etwas geladen, geht es um den Ort, der es nimmt. Beides folgt allein aus dem Spielstand und ist nach einem Neuladen gleich.
import type { Spiel } from "../../spiel/spiel.ts";
import { kaufbareEinheiten, rechneAbnahme, rechneErloes } from "../../stand/buchung/handel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { gueterwagenName, naechsteWagenNr, wagenLeer } from "../../zug/wagen/wagenliste.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, stueckeJeWagen, wagenFassung } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { type Fahrziel, halteRundum, halteVoraus, ladeFahrt, schafftEs, sucheHindernis } from "./fahrprobe.ts";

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
  /** Dieser leere Wagen hängt noch am Zug; mit ihm käme er nicht an. */
  leererWagen?: string;
}

/** So viel lohnt die Fahrt schon am nächsten Halt. */
const GENUG_EURO = 250;
/** Es soll Geld für Kohle und einen Fehler übrig bleiben. */
const HOECHSTENS_VOM_GELD = 0.6;

/** Ware, die der Zug schon hat oder hier bekommt. */
interface Angebot {
  gut: string;
  menge: number;
  kostenEuro: number;
  teilmenge?: number;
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

/** Ob die Ware so ankommt, oder erst, wenn ein leerer Wagen hierbleibt. */
function* pruefeLadung(
  spiel: Spiel,
  strecke: Strecke,
  angebot: Angebot,
): Generator<void, Pick<Geschaeft, "leererWagen"> | null> {
  const zustand = beladeProbe(spiel, angebot);
  if (yield* schafftEs(spiel, strecke, zustand)) return {};
  const leerer = zustand.gueterwagen.find(wagenLeer);
  if (!leerer || spiel.gueterwagenDepot().abhaengen) return null;
  yield;
  const ohneLeere = { ...zustand, gueterwagen: zustand.gueterwagen.filter((wagen) => !wagenLeer(wagen)) };
  if (!(yield* schafftEs(spiel, strecke, ohneLeere))) return null;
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
      const passt = yield* pruefeLadung(spiel, fahrt.strecke, angebot);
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

export function* sucheGeschaeft(spiel: Spiel): Generator<void, Geschaeft | null> {
  const hier = spiel.zustand.aktuellerBahnhofName;
  const ladung = geladen(spiel);
  const ganze = ladung.length > 0 ? ladung : kaeuflich(spiel, hier, false);
  const anDerStrecke = yield* findeBestes(spiel, hier, ganze, halteVoraus(spiel));
  if (anDerStrecke) return anDerStrecke;
  const rundum = yield* findeBestes(spiel, hier, ganze, halteRundum(hier));
  if (rundum || ladung.length > 0) return rundum;
  return yield* findeBestes(spiel, hier, kaeuflich(spiel, hier, true), halteRundum(hier));
}
