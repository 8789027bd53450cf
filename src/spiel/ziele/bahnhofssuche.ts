// Findet Bahnhöfe nach dem Namen, den Spielstände, Strecken und Bildschirme für sie haben.
import type { Lage, Netzbahnhof } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import { bahnhoefe, istBahnhof } from "../../zug/netz/schluessel.ts";
import { streckenAb } from "../../zug/netz/streckenab.ts";
import { zielName } from "../../zug/netz/varianten.ts";

interface Verzeichnis {
  /** kleingeschrieben */
  ohneGrossKlein: ReadonlyMap<string, Netzbahnhof>;
  /** Anzeigename wie geschrieben -> Schlüssel */
  schluessel: ReadonlyMap<string, string>;
  /** Anzeigenamen, die zwei Bahnhöfe tragen */
  doppelte: ReadonlySet<string>;
}

let verzeichnis: Verzeichnis | undefined;
/** Schlüssel und Anzeigename in Suchform; erst wer sucht, braucht sie. */
let suchnamen: readonly { ort: string; namen: readonly string[] }[] | undefined;
beiDatenwechsel(() => {
  verzeichnis = undefined;
  suchnamen = undefined;
});

/** "Zürich HB" und "zurich hb" sind dasselbe. */
export const suchform = (text: string) =>
  text
    .normalize("NFD")
    .replace(/\p{Diacritic}/gu, "")
    .replaceAll("ß", "ss")
    .toLowerCase()
    .trim();

function holeVerzeichnis(): Verzeichnis {
  if (verzeichnis) return verzeichnis;
  const ohneGrossKlein = new Map<string, Netzbahnhof>();
  const schluessel = new Map<string, string>();
  const merke = (text: string, bahnhof: Netzbahnhof) => {
    const klein = text.toLowerCase();
    if (klein && !ohneGrossKlein.has(klein)) ohneGrossKlein.set(klein, bahnhof);
  };
  const eintraege = Object.entries(bahnhoefe);
  // Ein Schlüssel meint immer seinen eigenen Bahnhof, auch wenn ein anderer so heißt.
  for (const [ort, bahnhof] of eintraege) merke(ort, bahnhof);
  const doppelte = new Set<string>();
  for (const [ort, bahnhof] of eintraege) {
    if (!bahnhof.name) continue;
    merke(bahnhof.name, bahnhof);
    if (schluessel.has(bahnhof.name)) doppelte.add(bahnhof.name);
    else schluessel.set(bahnhof.name, ort);
  }
  for (const ort of Object.keys(bahnhoefe)) schluessel.set(ort, ort);
  verzeichnis = { ohneGrossKlein, schluessel, doppelte };
  return verzeichnis;
}

function findeBahnhof(name: string): Netzbahnhof | undefined {
  if (istBahnhof(name)) return bahnhoefe[name];
  return holeVerzeichnis().ohneGrossKlein.get(name.toLowerCase());
}

export function bahnhofHoehe(name: string): number | undefined {
  return findeBahnhof(name)?.hoehe_m;
}

export function bahnhofLage(name: string): Lage | null {
  return findeBahnhof(name)?.lage ?? null;
}

/** Der Schlüssel zu einem Anzeigenamen; was keiner ist, bleibt, wie es ist. */
export function findeBahnhofSchluessel(name: string): string {
  return holeVerzeichnis().schluessel.get(name) ?? name;
}

/** Der Anzeigename; tragen ihn zwei Bahnhöfe, sagt der Schlüssel, welcher gemeint ist. */
export function eindeutigerName(schluessel: string): string {
  const name = zielName(schluessel);
  return holeVerzeichnis().doppelte.has(name) ? schluessel : name;
}

const WORTENDE = /\P{L}|$/u;

/** Bahnhöfe, deren Namen der Text bis zum ersten Wortende und wenigstens zur Hälfte nennt: so viel weiß nur, wer ihn las. */
export function findeNachNamen(text: string): string[] {
  const gesucht = suchform(text);
  if (!gesucht) return [];
  const heisstSo = (name: string) =>
    name.startsWith(gesucht) && gesucht.length * 2 >= name.length && gesucht.length >= name.search(WORTENDE);
  suchnamen ??= Object.entries(bahnhoefe).map(([ort, { name }]) => ({ ort, namen: [ort, name || ort].map(suchform) }));
  const treffer = suchnamen.filter(({ namen }) => namen.some(heisstSo)).map(({ ort }) => ort);
  // Auch unter einem früheren Namen.
  const genau = netzKnoten(text.trim());
  return genau && !treffer.includes(genau) ? [genau, ...treffer] : treffer;
}

/** Der erste Nachbar, der gefällt, sonst der erste überhaupt. */
export function nachbarBahnhof(
  bahnhof: string,
  freischaltungen: readonly string[],
  gefaellt: (nachbar: string) => boolean,
): string | undefined {
  const nachbarn = streckenAb(bahnhof, freischaltungen)
    .map(({ nach }) => nach)
    .filter(istBahnhof);
  return nachbarn.find(gefaellt) ?? nachbarn[0];
}
