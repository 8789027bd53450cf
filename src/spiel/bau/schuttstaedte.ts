// Wohin der Schutt einer Baustelle geht. Wo kein Weg über sie führt, sind es auf jeder Seite andere Städte.

import { type Bauauftrag, SCHUTT, schuttAbnehmer, schuttGebuehr } from "../../zug/bau/bauauftraege.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { Kurzspeicher } from "../../zug/grund/kurzspeicher.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { gleisAb } from "../../zug/netz/stellengleise.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { wegMarke } from "../../zug/netz/weltschluessel.ts";
import { knotenDerStrecke } from "../../zug/strecke/streckenkunde.ts";
import type { Schuttabnehmer } from "../../zug/waren/waren.ts";
import type { Spiel } from "../spiel.ts";

/** Der letzte Bahnhof, den der Zug auf seiner Fahrt erreicht hat. */
function bahnhofDahinter({ strecke, zustand }: Spiel): string {
  const m = zustand.streckePositionM;
  return knotenDerStrecke(strecke).findLast((k) => k.bahnhof && k.startM <= m)?.schluessel ?? strecke.startBahnhof;
}

/** Das Ende der Baustelle, zu dem es von hier aus geht; keines, wo der Zug über sie fahren kann. */
function endeVonHier({ zustand }: Spiel, { art, ziel, bahnhoefe }: Bauauftrag, hier: string): string | undefined {
  const { freischaltungen } = zustand;
  const enden = art === "stelle" ? gleisAb(ziel, freischaltungen) : bahnhoefe;
  if (!enden || enden.includes(hier)) return enden && hier;
  const wege = alleWege(hier, [...freischaltungen, SPERREN_BEACHTEN]);
  const weit = (ort: string) => wege.laengeNach(ort) ?? Number.POSITIVE_INFINITY;
  return enden.toSorted((a, b) => weit(a) - weit(b))[0];
}

// An der Tafel fragt die Fahransicht 20-mal in der Sekunde.
const staedte = new Kurzspeicher<Schuttabnehmer[]>(16);
beiDatenwechsel(() => staedte.leere());

function staedteAb(ende: string, bahnhoefe: readonly string[], freischaltungen: readonly string[]): Schuttabnehmer[] {
  const marke = [ende, ...bahnhoefe, wegMarke([...freischaltungen, SPERREN_BEACHTEN])].join("|");
  return staedte.hole(marke) ?? staedte.merke(marke, schuttAbnehmer(bahnhoefe, freischaltungen, [ende]));
}

/** Ältere Aufträge versprechen manchen Städten weniger Gebühr, als sie heute nehmen: Dabei bleibt es. */
const istVersprochen = ({ km, gebuehr }: Schuttabnehmer) => gebuehr < schuttGebuehr(km);

/** Der Auftrag mit den Städten, die seinen Schutt nehmen, wenn ihn der Zug von hier aus holt. */
export function mitAbnehmern(spiel: Spiel, auftrag: Bauauftrag, hier = bahnhofDahinter(spiel)): Bauauftrag {
  const { abnehmer = [], bahnhoefe, abfahren } = auftrag;
  if (abfahren[SCHUTT] === undefined || abnehmer.some(istVersprochen)) return auftrag;
  const { freischaltungen } = spiel.zustand;
  const ende = endeVonHier(spiel, auftrag, hier);
  if (ende !== undefined) return { ...auftrag, abnehmer: staedteAb(ende, bahnhoefe, freischaltungen) };
  // Ältere Aufträge nennen noch keine.
  if (abnehmer.length === 0) auftrag.abnehmer = schuttAbnehmer(bahnhoefe, freischaltungen);
  return auftrag;
}
