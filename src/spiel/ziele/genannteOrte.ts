// Orte, von denen das Spiel dem Spieler erzählt: Fundorte von Loks, Aufträge, Ziele der Reisenden. Auf der Karte muss er
// sie finden; wie die bekannten zählen sie erst, wenn er dort nachgesehen hat.
import { onlineName } from "../../stand/online/dienst.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon, netzKnoten } from "../../zug/netz/orte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { ausflugOderBahnhof, fernNachfrage } from "../../zug/reisende/fernverkehr.ts";
import { lokFuerKonto, lokFundorte } from "../depot/lokfundorte.ts";
import type { Spiel } from "../spiel.ts";

interface GenannteOrteFelder {
  /** was Zeitung und Bahnhöfe nannten */
  genannteOrte: Set<string>;
  benanntCache: {
    bekannt: ReadonlySet<string>;
    genannt: number;
    konto: string | null;
    menge: ReadonlySet<string>;
  } | null;
}

export const genannteOrteFelder = (): GenannteOrteFelder => ({ genannteOrte: new Set(), benanntCache: null });

function nenneOrte(spiel: Spiel, orte: Iterable<string>): void {
  for (const ort of orte) {
    const bahnhof = netzKnoten(ort);
    if (bahnhof) spiel.genannteOrte.add(bahnhof);
  }
}

/** Der Name eines Ortes, zu dem das Spiel den Spieler schickt: er erfährt ihn, auch wenn er noch nie dort war. */
export function nenneOrt(spiel: Spiel, ort: string): string {
  nenneOrte(spiel, [ort]);
  return zielName(ort);
}

/** Wohin Waren und Reisende von diesem Bahnhof wollen. */
function nenneZieleAb(spiel: Spiel, bahnhof: string): void {
  nenneOrte(spiel, [
    ...spiel.warenAuftraegeHier(bahnhof).map(({ ziel }) => ziel),
    ...spiel.reisendeWartendHier(bahnhof).map(({ ziel }) => ziel),
    ...Object.keys(fernNachfrage(bahnhof)).map(ausflugOderBahnhof),
  ]);
}

/** Alle Bahnhöfe, die auf der Karte einen Namen tragen. */
function benannteBahnhoefe(spiel: Spiel): ReadonlySet<string> {
  const bekannt = spiel.bekannteBahnhoefe();
  const genannt = spiel.genannteOrte.size;
  const konto = onlineName();
  const cache = spiel.benanntCache;
  if (cache?.bekannt === bekannt && cache.genannt === genannt && cache.konto === konto) return cache.menge;
  const menge = new Set([...bekannt, ...spiel.genannteOrte]);
  for (const modell of Object.values(zugtypen)) {
    if (!lokFuerKonto(modell, konto)) continue;
    for (const ort of lokFundorte(modell)) menge.add(bahnhofSchluesselVon(ort));
  }
  spiel.benanntCache = { bekannt, genannt, konto, menge };
  return menge;
}

/** Wer Orte auf der Karte nachschlägt oder zu ihnen geschickt wird, kennt sie von da an wie die, die er durchfuhr. */
function merkeOrte(spiel: Spiel, orte: Iterable<string>): void {
  const bekannt = (spiel.zustand.durchfahreneBahnhoefe ??= []);
  const vorher = bekannt.length;
  for (const ort of orte) {
    const bahnhof = netzKnoten(ort);
    if (bahnhof && !spiel.bahnhofBekannt(bahnhof)) bekannt.push(bahnhof);
  }
  if (bekannt.length > vorher) spiel.speichern();
}

const merkeOrt = (spiel: Spiel, ort: string) => merkeOrte(spiel, [ort]);

export const genannteOrteMethoden = { nenneOrte, nenneZieleAb, benannteBahnhoefe, merkeOrt, merkeOrte };
