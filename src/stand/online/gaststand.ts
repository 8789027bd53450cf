// Das Spiel ohne Konto: was darin steckt und wie es ins neue Konto mitkommt.
import { STANDARD_STARTORT } from "../../zug/netz/schluessel.ts";
import { kontoSchluessel } from "../ablage/standschluessel.ts";
import { dateiStand, istDateiModus } from "../ablage/starterdatei.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { istNichtleer, satzAus, zahlAus, zahlenkarteAus } from "../format/lesehilfen.ts";
import { alsJson, rufeApi } from "./anfrage.ts";
import { KEINE_VERBINDUNG_TEXT, kontoNameAus, satzVon } from "./onlinezustand.ts";
import { istBelegt, liesSpeicher, schreibeSpeicher } from "./speicher.ts";
import { liesStandsatz } from "./standauszug.ts";

export interface Gaststand {
  startort: string;
  spielzeitS: number;
  km: number;
  geld: number;
  loks: number;
}

const MINDESTENS_S = 60;

/** Mit dem Starter liegt der Stand in dessen Datei, sonst unter dem Schlüssel. */
export function standDesGeraets(schluessel: string): string | null {
  return istDateiModus() ? dateiStand() : liesSpeicher(schluessel);
}

export function standStartort(text: string | null): string {
  const startort = liesStandsatz(text)?.startort;
  return istNichtleer(startort) ? startort : STANDARD_STARTORT;
}

/** null, solange niemand auf diesem Gerät ernsthaft gespielt hat. */
export function gastStand(): Gaststand | null {
  const text = standDesGeraets(SPIELSTAND_SCHLUESSEL);
  const stand = liesStandsatz(text);
  if (!stand) return null;
  const { spielzeitS, meterJeLok } = satzAus(stand.statistik);
  const sekunden = zahlAus(spielzeitS, 0);
  if (sekunden < MINDESTENS_S) return null;
  const meter = Object.values(zahlenkarteAus(meterJeLok)).reduce((summe, m) => summe + m, 0);
  return {
    startort: standStartort(text),
    spielzeitS: sekunden,
    km: Math.round(meter / 1000),
    geld: Math.round(zahlAus(satzAus(stand.spieler).geld_euro, 0)),
    loks: Array.isArray(stand.besessene_zugtypen) ? stand.besessene_zugtypen.length : 1,
  };
}

/** Nur ein Konto, das noch nirgends einen Spielstand hat, kann das Spiel aufnehmen. */
export async function mitnehmenMoeglich(): Promise<Gaststand | null> {
  const gast = gastStand();
  if (!gast) return null;
  const antwort = await rufeApi("ich", {}, 6000);
  const name = antwort?.status === 200 ? kontoNameAus(antwort.j) : null;
  if (!name || antwort?.j.spielstand === true || istBelegt(kontoSchluessel(name))) return null;
  return gast;
}

/** null: beim nächsten Start zieht das Spiel ins Konto um. */
export async function mitnehmen(gast: Gaststand, name: string): Promise<string | null> {
  const { startort: ort, spielzeitS, geld } = gast;
  const antwort = await rufeApi("startort", alsJson({ ort, mitnehmen: { spielzeitS, geld } }));
  if (!antwort) return KEINE_VERBINDUNG_TEXT;
  if (antwort.status !== 200) return satzVon(antwort, `Server antwortet ${antwort.status}`);
  schreibeSpeicher("ferrovane:mitnehmen", name);
  return null;
}
