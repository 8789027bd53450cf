// Auskünfte unterwegs: wo es das nächste Wasser gibt, wie der Zug am Bahnsteig steht und was die Strecke verlangt.

import { rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { hatAbzuladen, vorziehenZumWendenM, wendetHinterDemBahnsteig } from "../../lauf/strecke/fahrtStrecke.ts";
import { holeStreckenlisten } from "../../lauf/strecke/streckenlisten.ts";
import { alleDepots } from "../../zug/bau/depotorte.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import { findeVersorgungsorte, type Versorgungsart, waehleVersorgungsorte } from "../../zug/netz/versorgungsorte.ts";
import { findeBahnhofUnterZug, haltebereich, lokBereich } from "../../zug/strecke/bahnsteig.ts";
import { PRELLBOCK_M } from "../../zug/strecke/gleisende.ts";
import { rechneLoklaenge, rechneVorlaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { bergabHinweis } from "../fahrt/bergabhinweis.ts";
import { fahrtVorschau, type Sichtmerk, sicht, signalWartezeit } from "../fahrt/vorausschau.ts";
import type { Spiel } from "../spiel.ts";
import { nenneOrt } from "../ziele/genannteOrte.ts";
import { Antworten } from "./probefahrt/antworten.ts";
import { ladePlanstrecke, type Probefahrt } from "./probefahrt/probefahrt.ts";
import type { Probezug } from "./probefahrt/probezug.ts";
import { auskunftStand, fahrtAuskunft, zielAuskunft, zielAuskunftUnterwegs } from "./streckenauskunft.ts";
import type { Streckenauskunft } from "./streckenurteil.ts";

/** Eine kurze Lok passt ganz zwischen Bahnsteig und Prellbock. Mindestens so weit hinter der Spitze wird er gesucht. */
const SUCHE_ZURUECK_M = PRELLBOCK_M + 1;
const RUNDUNG_M = 0.01;

interface Versorgungsstelle {
  name: string;
  km: number;
}

interface Versorgungsauskunft {
  stellen: Versorgungsstelle[];
  /** an der Strecke voraus statt irgendwo im Netz */
  aufRoute: boolean;
}

interface AuskunftFelder {
  /** was an einem Gefälle zu sagen ist; leer: die Bremsen genügen */
  bergabCache: Map<string, string>;
  /** für diesen Zug */
  bergabZug: Probezug | null;
  sichtMerk: Sichtmerk | null;
  /** für diesen Halt musste der Spieler schon bremsen, ehe er in Sicht war; seine Stelle auf der Strecke */
  angesagterHaltM: number | null;
  auskuenfte: Antworten<Streckenauskunft | null>;
  probezug: Probezug | null;
  letzteProbe: Probefahrt | null;
  letzteProbeNr: number;
  naechsteMerk: Map<Versorgungsart, { schluessel: string; orte: { key: string; km: number }[] }>;
}

export const auskunftFelder = (): AuskunftFelder => ({
  bergabCache: new Map(),
  bergabZug: null,
  sichtMerk: null,
  angesagterHaltM: null,
  auskuenfte: new Antworten(),
  probezug: null,
  letzteProbe: null,
  letzteProbeNr: 0,
  naechsteMerk: new Map(),
});

function naechsteImNetz(spiel: Spiel, hier: string, art: Versorgungsart): { key: string; km: number }[] {
  const { zustand, naechsteMerk, eigenschaften: lok } = spiel;
  const schluessel = [hier, lok.zahnrad, lok.nurZahnstange, ...alleDepots(zustand)].join("|");
  let merk = naechsteMerk.get(art);
  if (merk?.schluessel !== schluessel) {
    merk = { schluessel, orte: findeVersorgungsorte(zustand, hier, art, undefined, lok) };
    naechsteMerk.set(art, merk);
  }
  return merk.orte;
}

/** Wo es als Nächstes Wasser oder Kohle gibt: an der Strecke, sonst rund um den Bahnhof, in dem der Zug steht. */
function naechsteVersorgung(spiel: Spiel, art: Versorgungsart): Versorgungsauskunft {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  const nenne = ({ key, km }: { key: string; km: number }) => ({ name: nenneOrt(spiel, key), km });
  if (!zustand.streckeAbgeschlossen) {
    const spitzeM = rechneAbfahrtSpitzeM(spiel.kontext);
    const voraus = spiel
      .stationenDerFahrt()
      .filter(({ key, startM }) => startM > spitzeM && key !== hier)
      .map(({ key, startM }) => ({ key, km: (startM - spitzeM) / 1000 }));
    const stellen = waehleVersorgungsorte(zustand, voraus, art);
    if (stellen.length > 0) return { stellen: stellen.map(nenne), aufRoute: true };
  }
  return { stellen: hier ? naechsteImNetz(spiel, hier, art).map(nenne) : [], aufRoute: false };
}

/** Am Ziel lässt sich erst abladen, wenn der ganze Zug am Bahnsteig steht. */
function abladehinweis(spiel: Spiel): string {
  const { streckeAbgeschlossen, aktuellerBahnhofName } = spiel.zustand;
  if (!streckeAbgeschlossen || !hatAbzuladen(spiel.zustand, aktuellerBahnhofName)) return "";
  const { vorM, zurueckM } = spiel.abladen();
  if (vorM !== undefined) return `Zum Abladen noch ${Math.ceil(vorM)} m vorziehen`;
  return zurueckM === undefined ? "" : `Zum Abladen ${Math.ceil(zurueckM)} m zurücksetzen`;
}

/** Wie weit der stehende Zug noch rücken muss, damit Lok und Tender am Bahnsteig stehen oder am Ziel der ganze Zug. */
function bahnsteigHinweis(spiel: Spiel): string {
  const { zustand, strecke } = spiel;
  if (!spiel.steht || zustand.zugEntgleist) return "";
  const spitzeM = spiel.lokSpitzeM();
  if (zustand.zugStehtInBahnhof) {
    const vorM = vorziehenZumWendenM(spiel.kontext, spitzeM);
    if (vorM > 0) return `Zum Abladen noch ${Math.ceil(vorM)} m vorziehen, dann geht es andersherum weiter`;
    return abladehinweis(spiel);
  }
  const lokM = rechneLoklaenge(zustand);
  const { bahnsteige } = holeStreckenlisten(strecke);
  const zurueckM = Math.max(lokM, SUCHE_ZURUECK_M);
  const bahnsteig = findeBahnhofUnterZug(bahnsteige, spitzeM, zurueckM, rechneVorlaenge(zustand));
  if (!bahnsteig) return "";
  const { start, end, params } = bahnsteig;
  const bereich = lokBereich(zustand, { vonM: start, bisM: end });
  if (!bereich) {
    return `Lok zu lang für den Bahnsteig: ${Math.round(lokM)} m, Bahnsteig ${Math.round(end - start)} m`;
  }
  const name = spiel.bahnhofFuerSpieler(params.name);
  const steig = name === UNBEKANNT ? "Bahnsteig" : `Bahnsteig ${name}`;
  // Wer so weit fährt, soll nicht noch einen Meter lesen.
  const meter = (m: number) => Math.max(1, Math.ceil(m - RUNDUNG_M));
  if (spitzeM < bereich.vonM) {
    // Zum Abladen muss am Ziel der ganze Zug an den Bahnsteig: gleich so weit, nicht erst bis zum Tender.
    const laedtAb = params.name === strecke.zielBahnhof && hatAbzuladen(zustand, params.name);
    const ganzM = laedtAb ? haltebereich({ vonM: start, bisM: end }, rechneZuglaenge(zustand)).vonM : 0;
    const vorM = Math.max(bereich.vonM, ganzM) - spitzeM;
    return `${spiel.eigenschaften.elektro ? "Lok" : "Tender"} steht noch vor dem ${steig} – ${meter(vorM)} m vorziehen`;
  }
  if (spitzeM > bereich.bisM) {
    const weiter = wendetHinterDemBahnsteig(spiel.kontext, spitzeM) ? "; vorwärts geht es andersherum weiter" : "";
    return `Lok steht über den ${steig} hinaus – ${meter(spitzeM - bereich.bisM)} m zurücksetzen${weiter}`;
  }
  return "";
}

export const auskunftMethoden = {
  auskunftStand,
  bahnsteigHinweis,
  bergabHinweis,
  fahrtAuskunft,
  fahrtVorschau,
  ladePlanstrecke,
  naechsteVersorgung,
  sicht,
  signalWartezeit,
  zielAuskunft,
  zielAuskunftUnterwegs,
};
