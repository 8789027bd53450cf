// Das Bild des Bauzugs für die 3D-Welt: wo Kran und Montagewagen stehen und woran sie arbeiten.

import type { Baubild, Kranbild, Montagebild } from "../../zug/bau/baubild.ts";
import { BAUZONE_KRAN_M, BAUZONE_MONTAGE_M, type Bauart, KLEMMEN_S, MAST_SETZEN_S } from "../../zug/bau/elektrobau.ts";
import type { Baumast } from "../../zug/strecke/streckenplan.ts";
import type { Spiel } from "../spiel.ts";

/**
 * From this length on, no hanging wire is drawn.
 */
const DRAHT_HAENGT_M = 70;

interface Arbeitsstand {
  t: number | null;
  mastM: number | null;
}

const RUHT: Readonly<Arbeitsstand> = { t: null, mastM: null };

export function findeMast(masten: readonly Baumast[], paar: string, nummer: number): Baumast | undefined {
  // Numbers repeat between line pairs, so only number and pair together identify a mast.
  return masten.find((mast) => mast.nummer === nummer && mast.paar === paar);
}

function arbeitsstand({ bau, strecke }: Spiel, art: Bauart, dauerS: number): Readonly<Arbeitsstand> {
  // Any other kind of work, or none, counts as resting, so crane and mounting wagon never show
  // each other's progress.
  if (bau?.art !== art) return RUHT;
  const mastM = findeMast(strecke.elektroBau, bau.paar, bau.nummer)?.meterM ?? null;
  // Progress runs from 0 to 1: with 30 of 120 seconds left it stands at 0.75.
  return { t: 1 - bau.restS / dauerS, mastM };
}

/** Der Abstand eines Masts vom Arbeitspunkt; ohne Mast 0. */
const versatz = (mastM: number | null, platzM: number): number => (mastM === null ? 0 : mastM - platzM);

function naechster(masten: readonly Baumast[], platzM: number, passt: (mast: Baumast, i: number) => boolean) {
  let naechsterM: number | null = null;
  for (let i = 0; i < masten.length; i++) {
    const { meterM } = masten[i];
    // Tested before the condition, so the possibly longer search along neighbours runs only for
    // nearer masts. At equal distance the earlier mast stays.
    if (naechsterM !== null && Math.abs(meterM - platzM) >= Math.abs(naechsterM - platzM)) continue;
    if (passt(masten[i], i)) naechsterM = meterM;
  }
  return naechsterM;
}

/**
 * Station entries count neither as open masts nor as places for wire.
 */
const ohneMast = ({ bahnhof, gesetzt }: Baumast): boolean => !bahnhof && !gesetzt;
const ohneDraht = ({ bahnhof, gesetzt, geklemmt }: Baumast): boolean => !bahnhof && gesetzt && !geklemmt;

/** Der Draht beginnt dort, wo an derselben Strecke nebenan schon einer hängt. */
function hatDrahtNebenan(masten: readonly Baumast[], i: number): boolean {
  const { paar, nummer } = masten[i];
  // Looks in both directions and skips masts of other pairs lying in between. The neighbour found
  // counts only if it is clamped and its number differs by exactly 1, so a gap in the numbering
  // breaks the wire.
  for (const schritt of [-1, 1]) {
    let j = i + schritt;
    while (masten[j] && masten[j].paar !== paar) j += schritt;
    const nachbar = masten[j];
    if (nachbar?.geklemmt && Math.abs(nachbar.nummer - nummer) === 1) return true;
  }
  return false;
}

function zeichneKran(spiel: Spiel, platzM: number, vorn: boolean): Kranbild {
  const { elektroBau } = spiel.strecke;
  const { bauNachlauf } = spiel;
  let stand = arbeitsstand(spiel, "mast", MAST_SETZEN_S);
  // Once the work is over, the finished state stays visible at its mast for as long as the
  // follow-up lasts.
  if (stand.t === null && bauNachlauf?.art === "mast") stand = { t: 1, mastM: bauNachlauf.meterM };
  // The offset is measured along the line; if the crane is not in front, its sign is turned, and
  // subtracting from 0 avoids a negative zero.
  const versatzM = versatz(stand.mastM, platzM);
  return {
    ...stand,
    versatzM: vorn ? versatzM : 0 - versatzM,
    dauerS: MAST_SETZEN_S,
    zoneM: BAUZONE_KRAN_M,
    offen: elektroBau.some(ohneMast),
    naechsterM: naechster(elektroBau, platzM, ohneMast),
    platzM,
    vorn,
  };
}

/** Wie weit der Draht vom letzten festen Mast bis zur Bühne hängt. */
function haengenderDrahtM(masten: readonly Baumast[], platzM: number): number | null {
  // Both searches rely on masts in ascending position: the first one ahead of the platform and the
  // last clamped one up to it.
  const voraus = masten.find(({ meterM }) => meterM > platzM);
  const letzter = masten.findLast(({ meterM, geklemmt }) => geklemmt && meterM <= platzM);
  // Nothing hangs if no mast follows, the next one is already clamped, or none behind holds the
  // wire.
  if (!voraus || voraus.geklemmt || !letzter) return null;
  // From a clamped mast at 1000 m to the platform at 1050 m, 50 m hang; at 1070 m it is already
  // null.
  const drahtM = platzM - letzter.meterM;
  return drahtM < DRAHT_HAENGT_M ? drahtM : null;
}

function zeichneMontage(spiel: Spiel, platzM: number, trupp: boolean): Montagebild {
  const { elektroBau } = spiel.strecke;
  const stand = arbeitsstand(spiel, "klemmen", KLEMMEN_S);
  const trommeln = spiel.zustand.bauwagen?.some((wagen) => (wagen.trommeln ?? 0) > 0) ?? false;
  // Wire is shown only with a crew, a drum that is not empty, and once every mast outside stations
  // is set.
  const draht = trupp && trommeln && elektroBau.length > 0 && !elektroBau.some(ohneMast);
  return {
    ...stand,
    versatzM: versatz(stand.mastM, platzM),
    draht,
    drahtM: draht ? haengenderDrahtM(elektroBau, platzM) : null,
    zoneM: BAUZONE_MONTAGE_M,
    offen: elektroBau.some(ohneDraht),
    naechsterM: naechster(elektroBau, platzM, (mast, i) => ohneDraht(mast) && hatDrahtNebenan(elektroBau, i)),
    platzM,
  };
}

export function bauBild(spiel: Spiel): Baubild | null {
  const { kran, kranVorn = false, montage } = spiel.bauPlaetze();
  // A place of 0 is valid, hence the comparison with undefined rather than a test for truth.
  if (kran === undefined && montage === undefined) return null;
  // The crew is complete when nothing is reported missing.
  const trupp = spiel.bautruppFehlt() === null;
  return {
    trupp,
    kran: kran === undefined ? null : zeichneKran(spiel, kran, kranVorn),
    montage: montage === undefined ? null : zeichneMontage(spiel, montage, trupp),
    trommelM: spiel.trommelM,
  };
}
