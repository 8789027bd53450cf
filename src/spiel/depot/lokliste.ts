// Die Liste aller Loks, wie das Depot sie zeigt.

import { schliesseAusbesserungAb } from "../../lauf/schaden/ausbesserung.ts";
import { holeLokHoechstKmh } from "../../lauf/schaden/lokschaden.ts";
import { holeLokZustand, istAusbesserungAktiv } from "../../lauf/schaden/lokzustand.ts";
import { ACHSSTAND_M, holeUnterhaltKm } from "../../lauf/schaden/verschleiss.ts";
import { formatiereAchslast } from "../../lauf/strecke/achslast.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import {
  lokMitUmbau,
  NACHRUEST_ZAHNRAD_KMH,
  pflugDaten,
  pflugMoeglich,
  umbauEingebaut,
  zahnradGewichtKg,
  zahnradMoeglich,
  zahnradNachruestbar,
} from "../../zug/lok/ausruestung.ts";
import {
  type Farbmodellangebot,
  holeLokFarbmodell,
  holeLokVertrautheit,
  listeLokFarbmodelle,
  zaehleFreieFarbmodelle,
} from "../../zug/lok/farbmodelle.ts";
import { findeKonzession, type Konzessionsort, vergibKonzessionen } from "../../zug/lok/konzessionen.ts";
import { bremseInWorten, type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { findeBahnsteig } from "../../zug/strecke/bahnsteig.ts";
import { gutGewichtKg } from "../../zug/waren/waren.ts";
import type { Spiel } from "../spiel.ts";
import { lokFuerKonto, lokFundLaender, lokFundorte, lokFundorteText } from "./lokfundorte.ts";
import { umbauPreis, wagenBeiReisetempo, zahnradPreis } from "./lokwertung.ts";

type Ausruestungsstand = "keiner" | "gelagert" | "angebaut";

export interface Ausruestungsangebot {
  preisEuro: number;
  gewichtKg: number;
  stand: Ausruestungsstand;
  /** warum sich das Teil jetzt nicht an- und abbauen lässt */
  umbau: string | null;
  /** warum es hier nicht zu kaufen ist */
  kauf: string | null;
}

/**
 * Several texts here are obstacles, with null for "nothing in the way". For wechsel and kaufort
 * null can also mean that the question does not arise: wechsel is filled only for owned loks,
 * kaufort only for the others. Read besessen first.
 */
export interface Lokeintrag {
  schluessel: string;
  standorte: string[];
  wechsel: string | null;
  kaufort: string | null;
  pflug: (Ausruestungsangebot & { laengeM: number }) | null;
  zahnrad: (Ausruestungsangebot & { kmh: number }) | null;
  umbau: {
    name: string;
    jahr: number;
    text: string;
    preisEuro: number;
    eingebaut: boolean;
    hindernis: string | null;
  } | null;
  name: string;
  gattung: string;
  jahr: number;
  hersteller?: string;
  achsfolge?: string;
  beschreibung: string;
  lokName: string;
  preisEuro: number;
  lokstationEuro: number;
  /** worauf der Spieler spart: mit der Lokstation, die dort fehlt, wo es die Lok gibt */
  gesamtEuro: number;
  besessen: boolean;
  gefahren: boolean;
  /** gefahren und nicht abgestellt */
  angestellt: boolean;
  konzessionFehlt: boolean;
  entdeckt: boolean;
  entdecktIn?: string;
  entdecktEntfernung?: { km: number; luftlinie: boolean };
  laender: string[];
  konzession?: {
    name: string;
    stelle: string;
    bedingung: string;
    fortschritt: number;
    stand: string;
    orte?: Konzessionsort[];
  };
  bezahlbar: boolean;
  zustandProzent: number;
  gefahrenKm: number;
  meisterStufe: number;
  schonenProzent: number;
  farbmodelle: Farbmodellangebot[];
  farbmodell: string | null;
  inAusbesserung: boolean;
  leistungPs: number;
  antrieb: "elektro" | "dampf";
  hoechstTempoKmh: number;
  maxWaggons: number;
  ebeneLadungT: number;
  treibachslastKg: number;
  laufleistungKm: number;
  festerAchsstandM: number;
  gegendruckbremse: boolean;
  bremseText: string;
  achslastText: string;
  wasserKg: number;
  kohleKg: number;
  stromText?: string;
  gaengeText?: string;
}

export const KAUF_NUR_IM_DEPOT = "Kauf nur in einem Bahnhof mit Depot";

/** Ab hier ist ein Abstand keine Gleislänge mehr, sondern Luftlinie in km. */
const AB_LUFTLINIE = 1e12;
/**
 * Kilometres per degree on a flat map. A degree of longitude shrinks towards the poles; 76 km fits
 * a latitude of about 47 degrees, so far to the north or south the result is only rough.
 */
const KM_JE_GRAD = { laenge: 76, breite: 111 };

/** Der Bahnhof, von dem aus gemessen wird; unterwegs der nächste an der Strecke. */
function bezugsbahnhof(spiel: Spiel): string {
  const { strecke, zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (hier) return hier;
  // The end of the line behind the train: the start when running forwards, the destination
  // otherwise. It serves only if no platform is found near the position.
  const ende = zustand.streckeRichtungVorwaerts ? strecke.startBahnhof : strecke.zielBahnhof;
  const name = findeBahnsteig(strecke, 0, zustand.streckePositionM)?.name ?? ende;
  // Platform and line ends carry names, while the distances are looked up by key.
  return bahnhofSchluesselVon(name);
}

function luftlinieKm(von: string, nach: string): number {
  const a = bahnhoefe[von]?.lage;
  const b = bahnhoefe[nach]?.lage;
  // A station without a known position is infinitely far away. It therefore sorts last, and
  // entfernung shows no distance for it.
  if (!a || !b) return Number.POSITIVE_INFINITY;
  // One degree apart in both directions gives the root of 76² + 111², about 135 km.
  return Math.hypot((a.laenge - b.laenge) * KM_JE_GRAD.laenge, (a.breite - b.breite) * KM_JE_GRAD.breite);
}

/** Ordnet Bahnhöfe nach ihrer Nähe: dieser hier, dann nach Gleislänge in m, zuletzt was nur die Luftlinie erreicht. */
export function abstandVonHier(spiel: Spiel): (bahnhof: string) => number {
  const von = bezugsbahnhof(spiel);
  // All routes from here are worked out once. The function returned only looks them up, so it can
  // be called for every lok and every place of discovery.
  const { laenge } = alleWege(von, spiel.zustand.freischaltungen);
  return (bahnhof) => {
    // Smaller than any track length, so the station itself comes first.
    if (bahnhof === von) return -1;
    // Track lengths are in metres, the straight line in km. The large offset keeps the two apart:
    // 40 km as the crow flies becomes 1e12 + 40 and still ranks behind every real route.
    return laenge.get(bahnhof) ?? AB_LUFTLINIE + luftlinieKm(von, bahnhof);
  };
}

function entfernung(abstand: number): Lokeintrag["entdecktEntfernung"] {
  // This undoes the coding from abstandVonHier. 12400 becomes 12 km by rail, 1e12 + 40 becomes 40
  // km in a straight line, and the -1 for the present station is raised to 0.
  if (!Number.isFinite(abstand)) return undefined;
  if (abstand >= AB_LUFTLINIE) return { km: Math.round(abstand - AB_LUFTLINIE), luftlinie: true };
  return { km: Math.max(0, Math.round(abstand / 1000)), luftlinie: false };
}

function antriebstexte({ elektro }: Lokmodell): Pick<Lokeintrag, "stromText" | "gaengeText"> {
  // A steam lok gets an empty object, so both fields are absent from the entry and not merely
  // blank.
  if (!elektro) return {};
  const gaenge = elektro.gaenge_kmh;
  if (elektro.ueberall) {
    return {
      stromText: "Eigener Antrieb – fährt überall, auch ohne Fahrdraht",
      gaengeText: `stufenlos bis ${gaenge[gaenge.length - 1]} km/h`,
    };
  }
  return {
    stromText: `Fahrdraht, Drehstrom ${elektro.spannung_v} V`,
    gaengeText: `${gaenge.join(" und ")} km/h, nur im Stand`,
  };
}

function konzessionsangabe(spiel: Spiel, id: string | undefined): Lokeintrag["konzession"] {
  // A lok without a concession and an id that findeKonzession does not know both end in undefined,
  // and the entry then has no such details.
  const konzession = id ? findeKonzession(id) : undefined;
  if (!konzession) return undefined;
  const { zustand } = spiel;
  const { name, stelle, bedingung } = konzession;
  const angabe: Lokeintrag["konzession"] = {
    name,
    stelle,
    bedingung,
    fortschritt: konzession.fortschritt(zustand),
    stand: konzession.stand(zustand),
  };
  // Only some concessions have places to visit. The callback lets them ask which stations the
  // player knows.
  if (konzession.orte) angabe.orte = konzession.orte(zustand, (bahnhof) => spiel.bahnhofBekannt(bahnhof));
  return angabe;
}

function ausruestungsangebote(spiel: Spiel, id: string): Pick<Lokeintrag, "pflug" | "zahnrad" | "umbau"> {
  const { zustand } = spiel;
  const { schneepflug, zahnrad } = zustand.ausruestung[id] ?? {};
  const { umbau } = zugtypen[id];
  const hindernis = spiel.pflugUmbauHindernis(id);
  // A refusal from depotOffen comes before the lack of a depot. The same text serves plough and
  // rack gear, since both are bought under the same conditions.
  const kauf = spiel.depotOffen() ?? (spiel.depotHierSchluessel() ? null : KAUF_NUR_IM_DEPOT);
  const angebote: Pick<Lokeintrag, "pflug" | "zahnrad" | "umbau"> = { pflug: null, zahnrad: null, umbau: null };
  if (pflugMoeglich(id)) {
    const { preisEuro, gewichtKg, laengeM } = pflugDaten(id);
    angebote.pflug = { preisEuro, gewichtKg, laengeM, stand: schneepflug ?? "keiner", umbau: hindernis, kauf };
  }
  // A rack gear the player already has stays listed even when retrofitting is not on offer;
  // otherwise it could no longer be seen or handled.
  if (zahnradMoeglich(id) && (zahnrad || zahnradNachruestbar(zustand))) {
    angebote.zahnrad = {
      preisEuro: zahnradPreis(zugtypen[id]),
      kmh: NACHRUEST_ZAHNRAD_KMH,
      gewichtKg: zahnradGewichtKg(id),
      stand: zahnrad ?? "keiner",
      umbau: hindernis,
      kauf,
    };
  }
  if (umbau) {
    const { name, jahr, text } = umbau;
    const eingebaut = umbauEingebaut(zustand, id);
    angebote.umbau = { name, jahr, text, preisEuro: umbauPreis(zugtypen[id]), eingebaut, hindernis };
  }
  return angebote;
}

function besitzangaben(spiel: Spiel, id: string) {
  const { zustand } = spiel;
  const besessen = zustand.besesseneZugtypen.includes(id);
  // This is the surcharge for buying at the present station, and it decides whether the lok is
  // affordable now. gesamtEuro further down also covers places elsewhere, so the two may differ.
  const lokstationEuro = besessen ? 0 : spiel.lokstationZumKaufEuro(id);
  const preisEuro = zugtypen[id].preis_euro ?? 0;
  return {
    besessen,
    gefahren: id === zustand.aktuellerZugtypName,
    angestellt: id === zustand.aktuellerZugtypName && zustand.zugMotorAn,
    standorte: besessen ? spiel.lokStandortListe(id) : [],
    wechsel: besessen ? spiel.lokBereitHier(id) : null,
    kaufort: besessen ? null : spiel.lokKaufort(id),
    preisEuro,
    lokstationEuro,
    gesamtEuro: spiel.lokGesamtpreisEuro(id),
    bezahlbar: zustand.spielerGeldEuro >= preisEuro + lokstationEuro,
    zustandProzent: besessen ? Math.round(holeLokZustand(zustand, id) * 100) : 100,
    inAusbesserung: istAusbesserungAktiv(zustand, id),
    lokName: zustand.lokNamen[id] ?? "",
    gefahrenKm: (zustand.lokStreckeM[id] ?? 0) / 1000,
    meisterStufe: zaehleFreieFarbmodelle(zustand, id),
    schonenProzent: holeLokVertrautheit(zustand, id) * 100,
    farbmodelle: listeLokFarbmodelle(zustand, id),
    farbmodell: holeLokFarbmodell(zustand, id)?.id ?? null,
  };
}

function fundangaben(spiel: Spiel, id: string, abstand: (bahnhof: string) => number) {
  const modell = zugtypen[id];
  const orte = lokFundorte(modell);
  const entdeckt = spiel.lokEntdeckt(id);
  const angaben: Pick<Lokeintrag, "entdeckt" | "entdecktIn" | "entdecktEntfernung" | "laender"> = {
    entdeckt,
    laender: lokFundLaender(modell),
  };
  // Loks without a place of discovery leave here. Otherwise they would get an empty text as their
  // place.
  if (orte.length === 0) return angaben;
  angaben.entdecktIn = lokFundorteText(modell);
  // The distance is a hint for the search: it is given only while the lok is undiscovered, and to
  // the nearest of its places.
  if (!entdeckt) angaben.entdecktEntfernung = entfernung(Math.min(...orte.map(abstand)));
  return angaben;
}

function lokeintrag(spiel: Spiel, id: string, abstand: (bahnhof: string) => number): Lokeintrag {
  const { zustand } = spiel;
  // Name and technical values come from the lok with its conversion. The price in besitzangaben is
  // still that of the catalogue.
  const lok = lokMitUmbau(zustand, id);
  const { name, gattung, jahr, hersteller, achsfolge, beschreibung, konzession } = lok;
  // Whole coal wagons at travelling speed. The same number gives the load in tonnes below, so both
  // figures in the entry agree.
  const maxWaggons = wagenBeiReisetempo(lok);
  return {
    schluessel: id,
    name,
    gattung,
    jahr,
    hersteller,
    achsfolge,
    beschreibung,
    ...besitzangaben(spiel, id),
    ...ausruestungsangebote(spiel, id),
    ...fundangaben(spiel, id, abstand),
    konzessionFehlt: konzession !== undefined && !zustand.konzessionen.includes(konzession),
    konzession: konzessionsangabe(spiel, konzession),
    leistungPs: lok.traktionsleistung_ps,
    antrieb: lok.elektro ? "elektro" : "dampf",
    hoechstTempoKmh: holeLokHoechstKmh(lok),
    maxWaggons,
    ebeneLadungT: (maxWaggons * gutGewichtKg("Kohle")) / 1000,
    treibachslastKg: lok.gewicht_auf_antriebsachsen_kg,
    laufleistungKm: holeUnterhaltKm(lok),
    festerAchsstandM: lok.fester_achsstand_m ?? ACHSSTAND_M,
    gegendruckbremse: lok.gegendruckbremse === true,
    bremseText: bremseInWorten(lok),
    achslastText: formatiereAchslast(lok),
    wasserKg: lok.wasser_max_kg,
    kohleKg: lok.kohle_max_kg,
    ...antriebstexte(lok),
  };
}

/** Alle Loks, die der Spieler sehen darf, in der Reihe des Katalogs. */
export function depot(spiel: Spiel): Lokeintrag[] {
  const { zustand } = spiel;
  // Building the list changes the state. Finished repairs are closed and earned concessions
  // granted first, because the entries read both; in the reverse order the player would see them
  // one call late.
  schliesseAusbesserungAb(zustand, holeUnixzeit());
  vergibKonzessionen(zustand);
  // Worked out once for the whole list, as the search through the network is the same for each
  // lok.
  const abstand = abstandVonHier(spiel);
  const konto = weltdienst.kontoName();
  // An owned lok stays visible even if its type is reserved for another account. Object.keys keeps
  // the order of the catalogue.
  return Object.keys(zugtypen)
    .filter((id) => zustand.besesseneZugtypen.includes(id) || lokFuerKonto(zugtypen[id], konto))
    .map((id) => lokeintrag(spiel, id, abstand));
}
