// Alles, was die Führung der ersten Fahrt vom Spiel weiß, in einem Satz. Jede Angabe kommt von dort, wo auch der Bahnhof,
// der Verkauf oder die Fahrt selbst sie holen: So sagt kein Zettel etwas, das dann nicht geht.
import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import { HALT_TOLERANZ_M, rechneHaltPositionM } from "../../lauf/lokfuehrer/haltplan.ts";
import { istLokLahmgelegt } from "../../lauf/schaden/lokschaden.ts";
import { baueFahrtvorschau } from "../../lauf/vorschau/vorschau.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { lokFuerVorschau } from "../../spiel/fahrt/vorausschau.ts";
import { weissPreise } from "../../spiel/handel/abnehmer.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { rechneAbnahme, rechneRueckkauf, rueckkaufPreis } from "../../stand/buchung/handel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import type { Sichtangabe } from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Modus } from "../start/ansichten.ts";
import { type Anzug, rechneAnzug, rechneBremsaussicht } from "./bremsaussicht.ts";
import { type Geschaeft, listeFahrthalte } from "./erstesGeschaeft.ts";
import { FAEHRT_KMH, type Zuglauf } from "./heranfahrt.ts";

/** Ein Halt, an dem etwas aus dem Zug ankommt, von seiner Spitze aus; dahinter sind die Wege negativ. */
export interface Zielhalt {
  schluessel: string;
  name: string;
  /** bis dahin, wo sie stehen soll */
  haltM: number;
  /** bis ans Ende des Bahnsteigs */
  endeM: number;
  /** hier endet das Gleis, und der Zug fährt andersherum weiter */
  wendet?: boolean;
}

export interface Tempogrenze {
  was: string;
  kmh: number;
  /** 0, solange sie gilt */
  distanzM: number;
}

/** Eine Ware im Zug, die keinem Auftrag gehört, und was der Bahnhof hier damit tut. */
export interface Ware {
  gut: string;
  /** er kauft sie */
  gefragt: boolean;
  /** so lange nimmt er sie zum Kaufpreis zurück */
  zurueckBisMs?: number;
  /** was er sonst dafür gibt; 0, wo er nichts nimmt */
  abgabeEuro: number;
}

export interface Auftragslage {
  gut: string;
  /** Name des Orts, an dem abgeliefert wird */
  zielName: string;
  /** der Zug ist dort */
  hier: boolean;
}

export interface Fahrtlage extends Zuglauf, Anzug {
  modus: Modus;
  /** Name des Bahnhofs, in dem der Zug steht; leer, sobald er fährt */
  ort: string;
  entgleist: boolean;
  /** Ohne Hilfe geht es nicht weiter; die Meldungen bieten sie an. */
  liegtFest: boolean;
  /** Der Zug kommt nicht vom Fleck. Auch dann hilft es oft noch, das Gas anders zu stellen. */
  festgefahren: boolean;

  motorAn: boolean;
  heiztAn: boolean;
  rolltZurueck: boolean;
  /** Die Treibräder drehen gerade durch. */
  schlupf: boolean;
  /** wohin die Lok mit Dampf führe */
  fahrtrichtung: 1 | -1;
  /** Der Lokführer hat die Hebel, und so steht sein Handrad. */
  sollKmh: number | null;
  /** Er fährt von selbst bis zum nächsten Halt. */
  faehrtSelbst: boolean;

  waren: readonly Ware[];
  auftraege: readonly Auftragslage[];
  reisende: number;
  /** am Bahnsteig steigen noch Reisende ein oder aus */
  steigenUm: "ein" | "aus" | null;
  /** abgeladen wird nur ein Zug, der ganz am Bahnsteig stillsteht */
  amBahnsteig: boolean;

  /** womit von hier aus etwas zu verdienen ist: was zu kaufen oder wohin die Ladung zu bringen ist */
  geschaeft: Geschaeft | null;
  /** Er ist eingestellt und weiß, wer was nimmt. */
  zugfuehrer: boolean;
  /** Die Karte zeigt Orte, die etwas von der Ladung nehmen. */
  goldenePunkte: boolean;
  /** hier ließe sich ein Personenwagen anhängen */
  personenwagenDa: boolean;
  /** wo es Wagen gibt, wenn hier keine sind */
  naechstesDepot: string | null;

  /** Der Zug hat noch die Strecke, mit der das Spiel begann. */
  ohneZielwahl: boolean;
  /** wo als Nächstes etwas ankommt; bei leerem Zug das Ziel der Fahrt */
  ankunft: Zielhalt | null;
  /** wo der Zug als Nächstes halten muss: dort oder vorher an einer Wende */
  halt: Zielhalt | null;
  /** der letzte, an dem der Zug vorbei ist */
  verpasst: Zielhalt | null;
  /** die nächste zuerst, auch wenn die Mannschaft sie noch nicht sieht */
  grenzen: readonly Tempogrenze[];
  /** so weit vor dem Zug steht das nächste Signal auf Halt */
  rotesSignalM: number | null;

  /** der Zug ist auf dieser Fahrt entgleist und geborgen worden */
  geborgen: boolean;
  verkauft: readonly string[];
  angekommene: number;
  einnahmenEuro: number;
  /** was ausgegeben wurde und nicht noch im Zug liegt */
  kostenEuro: number;
}

/** So weit voraus braucht auch ein schwach gebremster Zug keine Warnung. */
const WEIT_M = 5000;
/** Die Führung kennt die Strecke, auch bei Nacht. */
const KENNT_ALLES: Sichtangabe = { unbekanntM: WEIT_M, bekanntM: WEIT_M, bekannt: () => true };

function liesWaren(spiel: Spiel, hier: string | null): Ware[] {
  const { zustand } = spiel;
  const ort = hier && zustand.aktuellerBahnhofName;
  return zustand.zugLadung
    .filter(({ gut, verdorben }) => gut !== SCHUTT && !verdorben && spiel.frei(gut, 1))
    .map(({ gut }) => {
      const zurueckBisMs = ort ? spiel.ruecknahme(gut).bisMs : undefined;
      return {
        gut,
        gefragt: ort !== null && zurueckBisMs === undefined && rechneAbnahme(zustand, ort, gut) > 0,
        zurueckBisMs,
        abgabeEuro: ort ? rechneRueckkauf(zustand, ort, gut) * rueckkaufPreis(zustand, ort, gut) : 0,
      };
    });
}

/** Die Halte der Strecke, an denen etwas aus dem Zug ankommt; unterwegs sonst das Ziel der Fahrt. */
function findeHalte(
  spiel: Spiel,
  waren: readonly Ware[],
  hier: string | null,
): Pick<Fahrtlage, "ankunft" | "halt" | "verpasst"> {
  const { zustand, strecke } = spiel;
  const spitzeM = spiel.lokSpitzeM();
  const zugM = rechneZuglaenge(zustand);
  const start = bahnhofSchluesselVon(strecke.startBahnhof);
  const ziel = bahnhofSchluesselVon(strecke.zielBahnhof);
  const erwartet = new Set([
    ...zustand.reisende.map((gruppe) => gruppe.ziel),
    ...(zustand.warenAuftraege ?? []).map((auftrag) => auftrag.ziel),
  ]);
  const nimmt = (ort: string) =>
    erwartet.has(ort) ||
    // Wo der Zug noch steht, wird nur verkauft, was nicht eben dort gekauft ist.
    waren.some(({ gut, gefragt }) => (ort === hier ? gefragt : rechneAbnahme(zustand, ort, gut) > 0));
  const alle = listeFahrthalte(strecke).map(({ name, startM, endeM }) => ({
    schluessel: bahnhofSchluesselVon(name),
    name: bahnhofsName(name),
    haltM: rechneHaltPositionM(startM, endeM, zugM) - spitzeM,
    endeM: endeM - spitzeM,
  }));
  let halte = alle.filter(({ schluessel }) => nimmt(schluessel));
  const leer = waren.length === 0 && erwartet.size === 0;
  if (halte.every(({ endeM }) => endeM <= 0) && (leer || !hier)) {
    halte = [...halte, ...alle.filter(({ schluessel }) => schluessel === ziel && schluessel !== hier)];
  }
  const ankunft = halte.find(({ endeM }) => endeM > 0) ?? null;
  const wende = strecke.offeneWende(spitzeM - HALT_TOLERANZ_M);
  const wendehalt = wende && alle.find(({ schluessel, endeM }) => endeM > 0 && schluessel === wende.bahnhof);
  const wendetErst = wendehalt && !(ankunft && ankunft.endeM < wendehalt.endeM);
  return {
    ankunft,
    halt: wendetErst ? { ...wendehalt, wendet: true } : ankunft,
    verpasst: halte.findLast(({ endeM, schluessel }) => endeM <= 0 && schluessel !== start) ?? null,
  };
}

function listeGrenzen(spiel: Spiel): Tempogrenze[] {
  const { zustand, eigenschaften, strecke } = spiel;
  const zugM = rechneZuglaenge(zustand);
  return baueFahrtvorschau(
    strecke,
    zustand.streckePositionM,
    rechneSchwerpunktHoeheM(zustand, eigenschaften),
    zugM / 2,
    KENNT_ALLES,
    spiel.bewegungsrichtung(),
    zugM,
    lokFuerVorschau(eigenschaften),
  ).flatMap(({ text: was, limitKmh, distanzM, imSegment }) =>
    limitKmh ? { was, kmh: Math.floor(limitKmh), distanzM: imSegment ? 0 : distanzM } : [],
  );
}

const kenntAbnehmer = (spiel: Spiel, hier: string) =>
  [...spiel.abnehmerDerLadung().keys()].some((schluessel) => schluessel !== hier);

function liesUmsteigen({ reisende }: Anzeigestand): Fahrtlage["steigenUm"] {
  if (!reisende || reisende.haltRestS <= 0) return null;
  return reisende.haltAus > 0 ? "aus" : "ein";
}

export function liesFahrtlage(
  spiel: Spiel,
  stand: Anzeigestand,
  modus: Modus,
  geschaeft: Geschaeft | null = null,
): Fahrtlage {
  const { zustand } = spiel;
  const { statistik, zugLadung } = zustand;
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  const waren = liesWaren(spiel, hier);
  const zugfuehrer = weissPreise(zustand);
  const imZugEuro = zugLadung.reduce((summe, { menge, kaufpreis_je }) => summe + menge * kaufpreis_je, 0);
  return {
    modus,
    ort: hier ? bahnhofsName(hier) : "",
    entgleist: stand.entgleist,
    liegtFest: stand.vorratAus !== "" || istLokLahmgelegt(zustand),
    festgefahren: stand.festgefahren,

    motorAn: stand.motorAn,
    heiztAn: stand.sequenzLaeuft,
    kmh: Math.abs(stand.geschwindigkeitKmh),
    rolltZurueck: stand.geschwindigkeitKmh <= -FAEHRT_KMH,
    schlupf: stand.schlupf,
    fahrtrichtung: stand.fahrtrichtung,
    gasProzent: stand.gashebelProzent,
    bremseProzent: stand.bremseProzent,
    sollKmh: stand.steuerungIndirekt ? stand.sollKmh : null,
    faehrtSelbst: stand.bisHalt?.an === true,
    rechneAussicht: (liestS, rollt) => rechneBremsaussicht(spiel.kontext, liestS, rollt),
    ...rechneAnzug(spiel.kontext),

    waren,
    auftraege: (zustand.warenAuftraege ?? []).map(({ gut, ziel }) => ({
      gut,
      zielName: bahnhofsName(ziel),
      hier: ziel === hier,
    })),
    reisende: spiel.reisendeAnBord(),
    steigenUm: liesUmsteigen(stand),
    amBahnsteig: spiel.abladen().ok,

    geschaeft,
    zugfuehrer,
    goldenePunkte: zugfuehrer && hier !== null && waren.length > 0 && !geschaeft && kenntAbnehmer(spiel, hier),
    personenwagenDa: zustand.wagenImDepot.length > 0 && spiel.wagenDepot().anhaengen === null,
    naechstesDepot: spiel.depotHierSchluessel() ? null : (spiel.naechstesDepot()?.name ?? null),

    ohneZielwahl: spiel.startStreckeUngewaehlt(),
    ...findeHalte(spiel, waren, hier),
    grenzen: listeGrenzen(spiel),
    rotesSignalM: stand.signalHalt ? stand.signalDistanzM : null,

    geborgen: statistik.entgleisungen > 0,
    verkauft: Object.keys(statistik.verkauftJeGut),
    angekommene: statistik.reisende,
    einnahmenEuro: statistik.einnahmenEuro,
    kostenEuro: statistik.ausgabenEuro - imZugEuro,
  };
}
