// Alles, was Karte und Bahnhof über eine Strecke sagen: Kommt der Zug an, wie lange braucht er, was liegt im Weg?

import { listeAchslastGrenzen } from "../../lauf/bewegung/gleislage.ts";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { behalteGleiches } from "../../zug/grund/gleich.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { OHNE_ZAHNSTANGE_KMH, type Radbetrieb, zahnradKmh } from "../../zug/lok/ausruestung.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { radbetriebKm } from "../depot/lokwertung.ts";
import type { Spiel } from "../spiel.ts";
import { findeBesserenGang, schaetzeFahrt } from "./probefahrt/fahrtdauer.ts";
import { warneVor } from "./probefahrt/hindernisse.ts";
import {
  ladePlanstrecke,
  type Probefahrt,
  planeFahrtHier,
  planeProbefahrt,
  unterwegsHier,
} from "./probefahrt/probefahrt.ts";
import { besetzt, type Probezug } from "./probefahrt/probezug.ts";
import { bereitePruefungVor, pruefeAufSchiene, pruefeGriffig } from "./probefahrt/pruefung.ts";
import { schlechtesteSchiene } from "./probefahrt/schiene.ts";
import { findeSteilste } from "./probefahrt/steigung.ts";
import { pruefeVorrat } from "./probefahrt/vorrat.ts";
import type { Streckenauskunft } from "./streckenurteil.ts";

/** Schneller, als das Zahnrad dreht, klettert die Lok aus der Stange; ohne Stange trägt es sie nur im Schritt. */
function warneVorZahnstange({ lok, hoechstKmh, raeder }: Probezug, strecke: Strecke, abM: number, bisM: number) {
  const hinweise: Streckenhinweis[] = [];
  const warne = (betrieb: Radbetrieb, kmh: number, nenne: (km: string) => string) => {
    const stueck = kmh < hoechstKmh ? radbetriebKm(betrieb, strecke, abM, bisM) : null;
    if (stueck) hinweise.push({ stufe: "hindernis", text: nenne(stueck.km.toLocaleString("de-DE")), kmh });
  };
  if (lok.zahnrad) warne("normal", zahnradKmh(lok), (km) => `Zahnstange auf ${km} km`);
  if (raeder === "zahnrad") warne("zahnrad", OHNE_ZAHNSTANGE_KMH, (km) => `${km} km ohne Zahnstange`);
  return hinweise;
}

function* auskunftAuf(fahrt: Probefahrt, strecke: Strecke): Generator<void, Streckenauskunft> {
  const { zug } = fahrt;
  const stand = yield* bereitePruefungVor(fahrt, strecke);
  const { abM, bisM } = stand.rest;
  const hinweise = warneVor(fahrt, strecke);
  const griffig = yield* pruefeGriffig(stand, () => hinweise);
  const schiene = schlechtesteSchiene(zug.lok, strecke, new Date(fahrt.wetter.abMs));
  const kommtAn = !griffig.steckt && !griffig.zuSchwer;
  const fahrzeitS = kommtAn ? yield* schaetzeFahrt(stand, strecke) : null;
  return {
    ...(yield* pruefeAufSchiene(stand, griffig, schiene)),
    fahrzeitS,
    gangrat: kommtAn ? yield* findeBesserenGang(stand, strecke, fahrzeitS) : null,
    steilste: findeSteilste(strecke, abM, bisM),
    zugKmh: zug.hoechstKmh,
    hinweise: [...hinweise, ...warneVorZahnstange(zug, strecke, abM, bisM)],
    achslast: listeAchslastGrenzen(zug.lok, strecke, abM, bisM),
    rad: radbetriebKm(zug.raeder, strecke, abM, bisM),
    schaden: zug.schaden,
    vorrat: pruefeVorrat(fahrt, stand.rest),
  };
}

function frage(spiel: Spiel, fahrt: Probefahrt, holeStrecke: () => Strecke | null): Streckenauskunft | null {
  return spiel.auskuenfte.hole(fahrt, () => {
    const strecke = holeStrecke();
    return strecke && rechneDurch(auskunftAuf(fahrt, strecke));
  });
}

/** Die Auskunft zur geladenen Strecke, unterwegs nur noch zum Rest. */
export function fahrtAuskunft(spiel: Spiel): Streckenauskunft | null {
  const { strecke } = spiel;
  return strecke.laengeM > 0 ? frage(spiel, planeFahrtHier(spiel), () => strecke) : null;
}

/** Die Auskunft zu einer Strecke, die der Zug von hier aus fahren könnte; null, wenn es sie nicht gibt. */
export function zielAuskunft(spiel: Spiel, strecke: string): Streckenauskunft | null {
  const name = spiel.vorwaertsName(strecke);
  return frage(spiel, planeProbefahrt(spiel, name), () => ladePlanstrecke(spiel, spiel.mitUmweg(name) ?? name));
}

/** Die Auskunft zu einem neuen Ziel, das der Spieler unterwegs wählen könnte. */
export function zielAuskunftUnterwegs(spiel: Spiel, ziel: string): Streckenauskunft | null {
  const { name } = spiel.nameUnterwegs(ziel);
  if (name === undefined) return null;
  const start = { ...unterwegsHier(spiel), bisHalt: false };
  return frage(spiel, planeProbefahrt(spiel, name, { start }), () => ladePlanstrecke(spiel, name));
}

/** Wächst, sobald eine Auskunft anders lauten könnte; wo der Zug ist und wer gerade einsteigt, zählt nicht. */
export function auskunftStand(spiel: Spiel): number {
  const probe = planeProbefahrt(spiel, spiel.strecke.name);
  const fahrt = behalteGleiches(spiel.letzteProbe, { ...probe, zug: besetzt(probe.zug) });
  if (fahrt !== spiel.letzteProbe) {
    spiel.letzteProbe = fahrt;
    spiel.letzteProbeNr += 1;
  }
  return spiel.letzteProbeNr;
}
