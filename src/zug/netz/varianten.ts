// Neubauten: Abschnitte, die es 1903 noch nicht gab, und ihre Baustellen.

import type { Abschnitt, Bauwerk } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { abschnitte } from "./netz.ts";
import { alleWege } from "./pfade.ts";
import { bahnhoefe, istBahnhof } from "./schluessel.ts";
import { STELLE, type Stellengleis, stellengleisAm } from "./stellengleise.ts";
import { BAUAUFTRAG, type Freischaltung, schliesst } from "./weltmarken.ts";
import { wegFreischaltungen } from "./weltschluessel.ts";

/** Ziele, die mit diesem Wort beginnen, sind Gleise zu einer Baustelle. */
export const BAUGLEIS = "baustelle:";
export const AUSBAUAUFTRAG = BAUAUFTRAG + "ausbau:";

export interface Bauvariante {
  variante: string;
  von: string;
  nach: string;
  laengeM: number;
  /** Kürzester Weg zwischen den Enden ohne diesen Neubau. */
  umwegM: number | null;
  gebaut: boolean;
}

/** Sein Gleis reicht bis zum nächsten Tunnelmund. */
interface Baustelle extends Stellengleis {
  tunnel: Bauwerk;
}

export interface Baugleisziel {
  /** Name des Neubaus, oder "stelle:" und die Kennung einer gesperrten Stelle */
  variante: string;
  ziel: string;
  name: string;
  laengeM: number;
}

type Neubau = Abschnitt & { variante: string };
let neubauten: readonly Neubau[] | undefined;
beiDatenwechsel(() => {
  neubauten = undefined;
});

function alleNeubauten(): readonly Neubau[] {
  neubauten ??= abschnitte.filter((abschnitt): abschnitt is Neubau => !!abschnitt.variante);
  return neubauten;
}

/**
 * Was die Landschaft von den Weltschlüsseln wissen muss: was die Wege ändert, und welche Neubauten begonnen sind. Auf deren
 * Gleis fahren schon die Bauzüge.
 */
export const landschaftsschluessel = (schluessel: readonly Freischaltung[]): Freischaltung[] => [
  ...wegFreischaltungen(schluessel),
  ...schluessel.filter((eintrag) => eintrag.startsWith(AUSBAUAUFTRAG)).sort(),
];

/** Die Neubauten, deren Gleis schon liegt. */
export function gelegteNeubauten(schluessel: readonly Freischaltung[]): Set<string> {
  const gelegt = alleNeubauten().filter(
    ({ variante, freigeschaltet }) =>
      freigeschaltet || schluessel.includes(variante) || schluessel.includes(AUSBAUAUFTRAG + variante),
  );
  return new Set(gelegt.map(({ variante }) => variante));
}

const abschnittVon = (variante: string) => alleNeubauten().find((neubau) => neubau.variante === variante);

const tunnelVon = (abschnitt: Abschnitt) => (abschnitt.bauwerke ?? []).filter(({ art }) => art === "tunnel");

/** Neubauten am Bahnhof, die noch zu bauen sind oder der Spieler gebaut hat. */
function neubautenAm(bahnhof: string): readonly Neubau[] {
  return alleNeubauten().filter(
    ({ freigeschaltet, von, nach }) => !freigeschaltet && (von === bahnhof || nach === bahnhof),
  );
}

export function bauvariantenAm(bahnhof: string, schluessel: readonly Freischaltung[] = []): Bauvariante[] {
  return neubautenAm(bahnhof).map(({ variante, von, nach, laenge_m }) => {
    const ohne = schluessel.filter((eintrag) => eintrag !== variante);
    return {
      variante,
      von,
      nach,
      laengeM: laenge_m,
      umwegM: alleWege(von, ohne).laenge.get(nach) ?? null,
      gebaut: schluessel.includes(variante),
    };
  });
}

/** Die Baustelle eines Neubaus, von einem seiner Enden aus gesehen. */
export function baustelleAm(variante: string, bahnhof: string): Baustelle | null {
  const abschnitt = abschnittVon(variante);
  if (!abschnitt || (abschnitt.von !== bahnhof && abschnitt.nach !== bahnhof)) return null;
  const rueckwaerts = abschnitt.nach === bahnhof;
  let naechste: { tunnel: Bauwerk; portalM: number } | undefined;
  for (const tunnel of tunnelVon(abschnitt)) {
    const portalM = rueckwaerts ? abschnitt.laenge_m - tunnel.bei_m : tunnel.bei_m - (tunnel.laenge_m ?? 0);
    if (!naechste || portalM < naechste.portalM) naechste = { tunnel, portalM };
  }
  if (!naechste) return null;
  const anderes = rueckwaerts ? abschnitt.von : abschnitt.nach;
  return { abschnitt, rueckwaerts, ...naechste, anderes, anderesM: abschnitt.laenge_m, nach: anderes };
}

/** Wohin ein Baugleis vom Bahnhof aus führt: zum Tunnel eines Neubaus oder vor eine gesperrte Stelle. */
export function baugleisAm(variante: string, bahnhof: string): (Stellengleis & Partial<Baustelle>) | null {
  if (variante.startsWith(STELLE)) return stellengleisAm(variante.slice(STELLE.length), bahnhof);
  return baustelleAm(variante, bahnhof);
}

function baustellenName(variante: string): string {
  // Die Kennung einer Stelle nennt die Orte, zwischen denen sie liegt, und den Meter.
  if (variante.startsWith(STELLE)) return "Baustelle " + variante.slice(STELLE.length, variante.lastIndexOf("@"));
  const abschnitt = abschnittVon(variante);
  return "Baustelle " + ((abschnitt && tunnelVon(abschnitt)[0]?.name) || variante);
}

function baugleisziel(variante: string, { portalM }: Stellengleis): Baugleisziel {
  // Das Baugleis endet einen Meter vor dem Tunnelmund oder der Stelle.
  return { variante, ziel: BAUGLEIS + variante, name: baustellenName(variante), laengeM: portalM - 1 };
}

/** Ziele an Baustellen; welche davon ein Bauauftrag erreichbar macht, entscheidet der Aufrufer. */
export function baugleiseAm(bahnhof: string): Baugleisziel[] {
  return neubautenAm(bahnhof).flatMap(({ variante }) => {
    const baustelle = baustelleAm(variante, bahnhof);
    return baustelle ? [baugleisziel(variante, baustelle)] : [];
  });
}

/** Das Ziel vor einer gesperrten Stelle, wenn zwischen ihr und dem Bahnhof nichts sonst den Weg sperrt. */
export function stellenzielAm(id: string, bahnhof: string, schluessel: readonly Freischaltung[]): Baugleisziel | null {
  const gleis = stellengleisAm(id, bahnhof);
  return gleis && !gleis.davor.some((stelle) => schliesst(...stelle, schluessel))
    ? baugleisziel(STELLE + id, gleis)
    : null;
}

export function istBaugleis(x: unknown): x is string {
  return typeof x === "string" && x.startsWith(BAUGLEIS);
}

/** Anzeigename eines Fahrtziels, Bahnhof oder Baustelle. */
export function zielName(schluessel: string): string {
  if (istBaugleis(schluessel)) return baustellenName(schluessel.slice(BAUGLEIS.length));
  return (istBahnhof(schluessel) && bahnhoefe[schluessel].name) || schluessel;
}
