// Der Bauzug für die Elektrifizierung: Kran- und Montagewagen, dazu Wagen voll Masten und Drahttrommeln.
import { summeDerWerte } from "../grund/zahlen.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { naechsteWagenNr } from "../wagen/wagenliste.ts";
import type { Reihenschluessel } from "../wagen/zugreihe.ts";
import { DRAHTTROMMEL_KG, MAST_KG } from "./werkstatt.ts";

export type BauwagenArt = "kran" | "mast" | "montage" | "trommel";
/**
 * These are the field names in Bauwagen, so entnimmBauteile can use the value directly as an index
 * into a wagon.
 */
type Bauteil = "masten" | "trommeln";

/**
 * A missing amount means an empty wagon. Reading and unloading leave the field out at zero instead
 * of storing 0.
 */
export interface Bauwagen {
  art: BauwagenArt;
  /** nur Mastwagen */
  masten?: number;
  /** nur Trommelwagen, auf Tausendstel */
  trommeln?: number;
}

interface Bauwagenart {
  name: string;
  leerKg: number;
  schwerpunktM: number;
}

export const BAUWAGENARTEN: Readonly<Record<BauwagenArt, Bauwagenart>> = {
  kran: { name: "Kranwagen", leerKg: 34000, schwerpunktM: 1.8 },
  mast: { name: "Mastwagen", leerKg: 4800, schwerpunktM: 1.4 },
  montage: { name: "Montagewagen", leerKg: 16000, schwerpunktM: 1.9 },
  trommel: { name: "Trommelwagen", leerKg: 4800, schwerpunktM: 1.5 },
};

/** Mast- und Trommelwagen entstehen aus Rungenwagen und werden nicht gekauft. */
export const BAUWAGEN_PREIS_EURO = { kran: 60000, montage: 45000 };
/**
 * Limit for newly loaded wagons and basis of the capacity in bauwagenLadung. Wagons from a save
 * may carry more, up to GELESEN_HOECHSTENS.
 */
export const MASTEN_JE_WAGEN = 11;
export const TROMMELN_JE_WAGEN = 7;
export const BAUZUG_KMH = 40;
export const KRAN_REGEL = "Der Kranwagen gehört direkt hinter die Lok, dahinter die Mastwagen";
export const MONTAGE_REGEL = "Der Montagewagen gehört direkt hinter die Lok, dahinter die Trommelwagen";

/** Alte Spielstände führen Wagen, die voller beladen sind, als es heute geht. */
const GELESEN_HOECHSTENS = { masten: 16, trommeln: 8 };

/**
 * Clears the binary residue of additions and subtractions, so that repeated small withdrawals of
 * drums do not pile up stray digits.
 */
const aufTausendstel = (x: number): number => Math.round(x * 1000) / 1000;

export function bauwagenKg(wagen: Bauwagen): number {
  const ladungKg =
    (wagen.masten ?? 0) * summeDerWerte(MAST_KG) + (wagen.trommeln ?? 0) * summeDerWerte(DRAHTTROMMEL_KG);
  return BAUWAGENARTEN[wagen.art].leerKg + ladungKg;
}

/**
 * With leer set, only the empty weights count and the load is ignored. A missing list weighs 0.
 */
export function bauwagenGesamtKg(zustand: Pick<Spielzustand, "bauwagen">, leer = false): number {
  let kg = 0;
  for (const w of zustand.bauwagen ?? []) kg += leer ? BAUWAGENARTEN[w.art].leerKg : bauwagenKg(w);
  return kg;
}

/** Bildname des Wagens, bei Ladewagen mit der Ladung. */
export function bauwagenEtikett(wagen: Bauwagen): string {
  const { name } = BAUWAGENARTEN[wagen.art];
  if (wagen.art === "mast") return `${name}:${wagen.masten ?? 0}`;
  // The label shows hundredths although thousandths are stored: 2.346 becomes 2.35, and 2.5 stays
  // 2.5 without a trailing zero.
  if (wagen.art === "trommel") return `${name}:${Math.round((wagen.trommeln ?? 0) * 100) / 100}`;
  return name;
}

export function bauwagenLeer(wagen: Bauwagen): boolean {
  // Drum amounts up to 1e-6 count as nothing, the same threshold at which entnimmBauteile deletes
  // the field. A crane or assembly wagon without load fields also counts as empty, so callers must
  // check the kind as well.
  return (wagen.masten ?? 0) <= 0 && (wagen.trommeln ?? 0) <= 1e-6;
}

export function istLadewagenArt(art: string): art is "mast" | "trommel" {
  return art === "mast" || art === "trommel";
}

type Bauwagenbesitz = Pick<Spielzustand, "bauwagen" | "bauwagenImDepot">;

function bauwagenArtenBesessen(zustand: Bauwagenbesitz): BauwagenArt[] {
  // Joins the wagons on the train with those in the depot, so parking a crane does not make room
  // for a second one.
  return [...(zustand.bauwagen ?? []).map((w) => w.art), ...(zustand.bauwagenImDepot ?? [])];
}

/** Grund gegen einen zweiten Kran- oder Montagewagen, sonst null. */
export function bauwagenDoppelt(zustand: Bauwagenbesitz, art: string): string | null {
  // Mast and drum wagons, like unknown names, have no limit on their number here.
  if (art !== "kran" && art !== "montage") return null;
  return bauwagenArtenBesessen(zustand).includes(art) ? `Du hast schon einen ${BAUWAGENARTEN[art].name}` : null;
}

/** Neuer Wagen mit so viel davon, wie er fasst; null, wenn nichts zu laden ist. */
export function ladewagenFuer(was: Bauteil, menge: number): Bauwagen | null {
  if (was === "masten") {
    // Only whole masts are loaded, so an amount below 1 gives null, as does a negative one.
    const masten = Math.min(Math.floor(menge), MASTEN_JE_WAGEN);
    return masten > 0 ? { art: "mast", masten } : null;
  }
  // The check for zero comes after rounding: 0.0004 drums round to 0 and give null instead of a
  // wagon without a load.
  const trommeln = aufTausendstel(Math.min(menge, TROMMELN_JE_WAGEN));
  return trommeln > 0 ? { art: "trommel", trommeln } : null;
}

export interface Bauwagenladung {
  masten: number;
  mastenPlatz: number;
  trommeln: number;
  trommelnPlatz: number;
}

/**
 * The Platz values are total capacity, not free space. An old wagon with 16 masts adds 16 to
 * masten but only 11 to mastenPlatz, so the load can exceed the capacity.
 */
export function bauwagenLadung(wagen: readonly Bauwagen[]): Bauwagenladung {
  const ladung = { masten: 0, mastenPlatz: 0, trommeln: 0, trommelnPlatz: 0 };
  for (const w of wagen) {
    ladung.masten += w.masten ?? 0;
    ladung.trommeln += w.trommeln ?? 0;
    if (w.art === "mast") ladung.mastenPlatz += MASTEN_JE_WAGEN;
    if (w.art === "trommel") ladung.trommelnPlatz += TROMMELN_JE_WAGEN;
  }
  return ladung;
}

/** Nimmt Masten oder Trommeln heraus, vom letzten Wagen her; gibt die entnommene Menge zurück. */
export function entnimmBauteile(wagen: readonly Bauwagen[], was: Bauteil, menge: number): number {
  const artDafuer: BauwagenArt = was === "masten" ? "mast" : "trommel";
  let rest = menge;
  for (let i = wagen.length - 1; i >= 0; i--) {
    const w = wagen[i];
    if (w.art !== artDafuer) continue;
    const hat = w[was] ?? 0;
    // Only whole masts can be taken from a wagon. The 1e-9 keeps a count such as 6.9999999999 from
    // being floored to 6.
    const nimmt = aufTausendstel(Math.min(rest, was === "masten" ? Math.floor(hat + 1e-9) : hat));
    // Skips empty wagons, and also the remaining ones once rest is used up.
    if (nimmt <= 0) continue;
    const bleibt = aufTausendstel(hat - nimmt);
    // Deleting the field keeps the rule that a missing amount means empty, and avoids saving a
    // zero.
    if (bleibt > 1e-6) w[was] = bleibt;
    else delete w[was];
    rest -= nimmt;
  }
  // The result is smaller than menge when the wagons run out: asking for 99 masts with 7 on board
  // returns 7.
  return aufTausendstel(menge - rest);
}

/** Leere Mast- und Trommelwagen werden wieder Rungenwagen; true, wenn sich etwas geändert hat. */
export function bauwagenZuFlachwagen(zustand: Pick<Spielzustand, "bauwagen" | "gueterwagen">): boolean {
  const alle = zustand.bauwagen ?? [];
  // The kind is checked first, because a crane carries no load and would otherwise count as an
  // empty wagon. The order of the remaining wagons is kept.
  const bleiben = alle.filter((w) => !istLadewagenArt(w.art) || !bauwagenLeer(w));
  if (bleiben.length === alle.length) return false;
  // Runs once per removed wagon. The number is asked for again after each push so that the wagon
  // just added is taken into account: after 5 come 6 and then 7.
  for (let i = bleiben.length; i < alle.length; i++) {
    const nr = naechsteWagenNr(zustand.gueterwagen);
    zustand.gueterwagen.push({ nr, art: "flach", bremserhaus: false, ladung: [] });
  }
  // The field disappears instead of holding an empty list, which matches leseBauwagen returning
  // undefined for one.
  if (bleiben.length > 0) zustand.bauwagen = bleiben;
  else delete zustand.bauwagen;
  return true;
}

/**
 * Prefixes of row keys such as "b:kran:1". The text also serves bauwagenHinweise as the mark by
 * which it recognises a broken rule, so the two texts must differ.
 */
const PLATZREGELN = [
  { wagen: "b:kran:", dahinter: "b:mast:", text: KRAN_REGEL },
  { wagen: "b:montage:", dahinter: "b:trommel:", text: MONTAGE_REGEL },
];

/** Regeltext je falsch stehendem Kran- oder Montagewagen. */
export function bauwagenRegeln(reihe: readonly Reihenschluessel[]): Record<Reihenschluessel, string> {
  const fehler: Record<Reihenschluessel, string> = {};
  // Without "lok" in the row indexOf gives -1, so the first place, index 0, is the one compared.
  const hinterLok = reihe.indexOf("lok") + 1;
  for (const [i, schluessel] of reihe.entries()) {
    const regel = PLATZREGELN.find((r) => schluessel.startsWith(r.wagen));
    if (!regel) continue;
    // Only the very next wagon is looked at. At the end of the row there is none, and the ?? false
    // turns that into a violation.
    const stehtRichtig = i === hinterLok && (reihe[i + 1]?.startsWith(regel.dahinter) ?? false);
    if (!stehtRichtig) fehler[schluessel] = regel.text;
  }
  return fehler;
}

export function bauwagenRegelFehler(
  _zustand: unknown,
  reihe: readonly Reihenschluessel[],
): Record<Reihenschluessel, string> {
  // The state plays no part; the order of the row alone decides.
  return bauwagenRegeln(reihe);
}

/** Regeltexte, die zum Zug gezeigt werden; rot, wenn ein Wagen dagegen verstößt. */
export function bauwagenHinweise(reihe: readonly Reihenschluessel[]): { text: string; rot: boolean }[] {
  const verletzt = Object.values(bauwagenRegeln(reihe));
  // A rule is shown only when its wagon is in the row, whether broken or not.
  return PLATZREGELN.filter((r) => reihe.some((s) => s.startsWith(r.wagen))).map(({ text }) => ({
    text,
    rot: verletzt.includes(text),
  }));
}

function leseEinenBauwagen(x: unknown): Bauwagen | null {
  if (typeof x !== "object" || x === null) return null;
  const roh = x as Record<string, unknown>;
  // Own keys only, so that an inherited name such as "toString" does not pass as a kind.
  if (typeof roh.art !== "string" || !Object.hasOwn(BAUWAGENARTEN, roh.art)) return null;
  const wagen: Bauwagen = { art: roh.art as BauwagenArt };
  if (wagen.art === "mast") {
    // Text that is not a number becomes NaN and then 0. A bad or negative amount thus costs the
    // load but not the wagon.
    const masten = Math.min(GELESEN_HOECHSTENS.masten, Math.floor(Number(roh.masten) || 0));
    if (masten > 0) wagen.masten = masten;
  }
  if (wagen.art === "trommel") {
    // Rounded like the amounts set during play, then capped at 8, so 9 drums are read as 8.
    const trommeln = Math.min(GELESEN_HOECHSTENS.trommeln, aufTausendstel(Number(roh.trommeln) || 0));
    if (trommeln > 0) wagen.trommeln = trommeln;
  }
  return wagen;
}

/** Bauwagen am Zug aus dem Spielstand. */
export function leseBauwagen(x: unknown): Bauwagen[] | undefined {
  if (!Array.isArray(x)) return undefined;
  // The empty array makes flatMap drop an unreadable entry while the others keep their order.
  const wagen = x.flatMap((roh) => leseEinenBauwagen(roh) ?? []);
  return wagen.length > 0 ? wagen : undefined;
}

/** Bauwagen im Depot aus dem Spielstand. */
export function leseBauwagenImDepot(x: unknown): ("kran" | "montage")[] | undefined {
  // Anything but an array, and a list with no usable entry, both give undefined, so the field is
  // either missing or filled.
  if (!Array.isArray(x)) return undefined;
  const arten = x.filter((art): art is "kran" | "montage" => art === "kran" || art === "montage");
  return arten.length > 0 ? arten : undefined;
}
