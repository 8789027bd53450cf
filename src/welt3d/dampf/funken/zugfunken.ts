// Welche Quellen des eigenen Zuges in diesem Bild Funken werfen oder sanden.
import { funkenStaerke } from "../../../zeichnen/wagen/szene/funken.ts";
import { imTunnel } from "../../fahrt/zuglage.ts";
import { neueGleislage } from "../../gleis/linie.ts";
import { eigeneWagen } from "../../wagen/zugwagen.ts";
import { effektStand } from "../../zug/eigen/effektstand.ts";
import { gleisImZug, type Zugverband } from "../../zug/verband/zugverband.ts";
import { eigenerSchlot } from "../lokdampf.ts";
import type { Umluft } from "../teilchen/austritt.ts";
import { type Fahrwerk, inDenZugraum, rueckeFahrwerk, vermesseFahrwerke } from "./fahrwerk.ts";
import { FUNKEN, KOERNER, zeichneFunken, zeichneSand } from "./funkenbild.ts";
import { Funkenflug, type Funkenquelle, type Schlotfunkenquelle } from "./funkenflug.ts";
import { type Sandquelle, Sandstrahl } from "./sandstrahl.ts";

const FUNKEN_UEBER_KMH = 5;
const SANDET_UEBER = 0.01;
const KEIN_SAND: readonly Sandquelle[] = [];

/**
 * Both caps match the buffer sizes in funkenbild.ts.
 */
export const funkenSchwarm = new Funkenflug(FUNKEN);
export const sandstrahl = new Sandstrahl(KOERNER);

/** Wird überschrieben, nicht geleert: So behält die Liste ihren Speicher. */
const quellen: Funkenquelle[] = [];
/**
 * Number of entries valid in this frame; the collecting functions write at this index and move it
 * on.
 */
let quellenZahl = 0;
const schlot: Schlotfunkenquelle = {
  art: "schlot",
  x: 0,
  y: 0,
  quer: 0,
  staerke: 0,
  rest: 0,
  zug: 1,
  schlaege: 0,
  windLaengs: 0,
  windQuer: 0,
};
const fahrt = { kmh: 0, richtung: 1 };
const bremse = { staerke: 0, blockiert: false, holz: false, haftung: 1 };
const lage = neueGleislage();
let vermessen: { zug: Zugverband; lok: unknown; reihe: unknown; werke: Fahrwerk[] } | undefined;

/**
 * The whole train is measured once and kept until the train, its locomotive model or the row of
 * wagons is a different object. Only the shift to the vehicle's present place happens on each
 * call.
 */
function fahrwerk(zug: Zugverband, nr: number): Fahrwerk {
  const reihe = eigeneWagen?.zug === zug ? eigeneWagen : null;
  if (vermessen?.zug !== zug || vermessen.lok !== zug.lok3d || vermessen.reihe !== reihe) {
    vermessen = { zug, lok: zug.lok3d, reihe, werke: vermesseFahrwerke(zug, reihe) };
  }
  rueckeFahrwerk(vermessen.werke[nr], zug.teile[nr]);
  return vermessen.werke[nr];
}

function stelleFahrt(kmh: number): void {
  fahrt.kmh = kmh;
  // Near standstill the sign of kmh says little, and at exactly 0 it would be 0, which would
  // cancel each speed multiplied by richtung.
  fahrt.richtung = Math.abs(kmh) >= 0.5 ? Math.sign(kmh) : effektStand.fahrtrichtung;
}

/**
 * Fills the shared bremse for one vehicle. Number 0 starts from the locomotive's values, others
 * from no braking at all; a wagon entry with the same number then overrides them.
 */
function liesBremse(nummer: number): void {
  const { bremsen, holz, haftung } = effektStand;
  bremse.haftung = haftung;
  bremse.holz = nummer === 0 && holz;
  bremse.staerke = nummer === 0 ? bremsen.lok : 0;
  bremse.blockiert = nummer === 0 && bremsen.lokBlockiert;
  for (const wagen of bremsen.wagen) {
    if (wagen.nummer !== nummer) continue;
    bremse.staerke = wagen.staerke;
    bremse.blockiert = wagen.blockiert;
  }
}

function sammleBremsen(zug: Zugverband): void {
  for (let nr = 0; nr < zug.fahrzeuge.length; nr++) {
    const werk = fahrwerk(zug, nr);
    liesBremse(werk.nummer);
    const staerke = funkenStaerke(bremse);
    if (staerke === 0) continue;
    for (const quelle of werk.bremsen) {
      quelle.staerke = staerke;
      quelle.blockiert = bremse.blockiert;
      // A wheel that still turns throws sparks only from its blocks, so without any it is left
      // out. A locked wheel grinds on the rail and needs none.
      if (quelle.blockiert || quelle.klotz.length > 0) quellen[quellenZahl++] = quelle;
    }
  }
}

function sammleSchlupf(zug: Zugverband): void {
  const { schlupf } = fahrwerk(zug, zug.lokNr);
  for (const quelle of schlupf) {
    quelle.hoechstMs = effektStand.hoechstMs;
    quelle.zug = effektStand.fahrtrichtung;
    quellen[quellenZahl++] = quelle;
  }
}

function sammleSchlot(zug: Zugverband, { windX, windZ }: Umluft): void {
  const { austritt, fahne } = eigenerSchlot;
  const { mitteM } = zug.teile[zug.lokNr];
  const { tx, tz } = gleisImZug(zug, mitteM, lage);
  // In a tunnel the wind is switched off, but the airflow from the train's own speed remains.
  const wind = imTunnel(austritt.s) ? 0 : 1;
  inDenZugraum(zug, mitteM, austritt.ort, schlot);
  schlot.staerke = effektStand.schlotFunken;
  schlot.zug = fahrt.richtung;
  schlot.schlaege = fahne.schlaege;
  // Projects the wind onto the track direction and across it. A wind of (3, 0) on a track heading
  // (1, 0) gives 3 along and 0 across; on one heading (0, 1) it gives 0 and -3.
  schlot.windLaengs = wind * (windX * tx + windZ * tz);
  schlot.windQuer = wind * (windZ * tx - windX * tz);
  quellen[quellenZahl++] = schlot;
}

/**
 * stelleFahrt has to come first because sammleSchlot reads fahrt.richtung. The step and the
 * drawing run even without sources, so sparks already in the air finish their flight.
 */
export function fliegeFunken(zug: Zugverband, dt: number, kmh: number, nacht: number, luft: Umluft): void {
  stelleFahrt(kmh);
  quellenZahl = 0;
  if (Math.abs(kmh) > FUNKEN_UEBER_KMH) sammleBremsen(zug);
  // Geschleudert und geschürt wird gerade beim Anfahren.
  if (effektStand.schlupf) sammleSchlupf(zug);
  if (effektStand.schlotFunken > 0 && eigenerSchlot.austritt.da) sammleSchlot(zug, luft);
  // Cuts off sources left over from a frame that had more of them; they would otherwise go on
  // throwing.
  quellen.length = quellenZahl;
  funkenSchwarm.schritt(dt, quellen, fahrt);
  zeichneFunken(zug, funkenSchwarm.teile, nacht);
}

export function streueSand(zug: Zugverband, dt: number, kmh: number): void {
  // Set again here so that sanding doesn't depend on fliegeFunken having run before.
  stelleFahrt(kmh);
  const { sandet } = effektStand;
  const lok = sandet > SANDET_UEBER ? fahrwerk(zug, zug.lokNr) : undefined;
  // The pipes ahead of the wheels depend on the direction of travel. Without sanding the list is
  // empty, and grains already lying still age and drift back.
  const rohre = (fahrt.richtung > 0 ? lok?.sandVor : lok?.sandZurueck) ?? KEIN_SAND;
  for (let k = 0; k < rohre.length; k++) rohre[k].staerke = sandet;
  sandstrahl.schritt(dt, rohre, fahrt);
  zeichneSand(zug, sandstrahl.teile);
}
