// Rauch und Dampf der Loks in der Szene: wo ihre Öffnungen stehen und was hindurchgeht.
import { Vector3 } from "three";
import { LEERLAUF_ANTEIL } from "../../zug/lok/kessel.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { STEHT_UNTER_M_JE_S } from "../../zug/stillstand.ts";
import type { Dampfstand3d } from "../../zug/welt3dNachrichten.ts";
import { kamera } from "../buehne.ts";
import { neueGleislage } from "../gleis/linie.ts";
import { handpfeife } from "../klang/windTeil.ts";
import { spielModus } from "../seitenparameter.ts";
import { bildPunktInWelt } from "../zug/bild/bildmass.ts";
import { effektStand } from "../zug/eigen/effektstand.ts";
import { fremdSchlot, fremdstand } from "../zug/fremd/fremdstand.ts";
import { schlagstand } from "../zug/klang/schlagstand.ts";
import { gleisImZug, linienM, type Zugverband } from "../zug/verband/zugverband.ts";
import { durchlass } from "./bild/durchlass.ts";
import { Rauchschatten } from "./bild/rauchschatten.ts";
import { RauchSpriteListe } from "./bild/rauchsprites.ts";
import { schaetzeFremdDampf } from "./schlot/fremddampf.ts";
import { Schlotquelle } from "./schlot/schlotquelle.ts";
import type { Austritt, Umluft } from "./teilchen/austritt.ts";
import { RAUCH_TEILCHEN, Teilchenpool } from "./teilchen/teilchenpool.ts";
import { fuehreTeilchen } from "./teilchen/teilchenschritt.ts";
import { pfeift, Ventildampf } from "./ventildampf.ts";
import { Zugtempo } from "./zugtempo.ts";

/** So weit vor der Karte einer Lok tritt ihr Dampf aus. */
const VOR_DER_KARTE_M = 0.4;

/**
 * One pool for both chimneys, the valve and the whistle, so a single fuehreTeilchen moves
 * everything.
 */
export const pool = new Teilchenpool();
export const eigenerSchlot = new Schlotquelle(pool);
export const fremderSchlot = new Schlotquelle(pool);
const ventildampf = new Ventildampf(pool);
export const schlotRauchSprites = new RauchSpriteListe(RAUCH_TEILCHEN + 160, 5, true);
export const rauchschatten = new Rauchschatten(RAUCH_TEILCHEN);

const rauchbild = { sprites: schlotRauchSprites, schatten: rauchschatten };
const zugtempo = new Zugtempo();
/**
 * Scratch record for gleisImZug; its values are taken out at once, since the next call overwrites
 * them.
 */
const lage = neueGleislage();
const zumAuge = new Vector3();
/**
 * A copy of its own, so that dampfwerte can change figures without touching the game's state.
 */
const imStand: Dampfstand3d = { ...effektStand.rauch };
let neueLinie = false;

export const rauchDurchlass = (ort: Vector3): number => durchlass(schlotRauchSprites, kamera.position, ort);

/**
 * Moves ort itself and returns it, so callers must not pass a point they still need unchanged.
 */
export function rueckeZumAuge(ort: Vector3, meter: number): Vector3 {
  return ort.add(zumAuge.subVectors(kamera.position, ort).setLength(meter));
}

/**
 * Gives an opening its metre on the line and the speed of the train. The ort must already be set:
 * an opening 4 m ahead of a loco middle at 1200 m gets 1204, while a sideways offset does not
 * count.
 */
function hefteAnDieLok(austritt: Austritt, zug: Zugverband): void {
  const { mitteM } = zug.teile[zug.lokNr];
  const { x, z, tx, tz } = gleisImZug(zug, mitteM, lage);
  austritt.s = linienM(zug, mitteM) + (austritt.ort.x - x) * tx + (austritt.ort.z - z) * tz;
  austritt.vx = zugtempo.eigeneZugGeschwindigkeit.x;
  austritt.vz = zugtempo.eigeneZugGeschwindigkeit.z;
}

function stelleSchlot(zug: Zugverband): void {
  const { austritt } = eigenerSchlot;
  const { schlotX, schlotKopfY = 0, schlotMuendung = 0 } = zug.masse;
  // The mouth of the 3D model takes precedence; without one the place is worked out from the
  // measurements of the picture.
  const muendung = zug.lok3d?.punkte("rauch")[0];
  if (muendung) austritt.ort.copy(muendung);
  else bildPunktInWelt(zug.teile[zug.lokNr], schlotX ?? 0, schlotKopfY + schlotMuendung, 0, austritt.ort);
  austritt.da = !effektStand.elektro && schlotX !== undefined;
  austritt.dreiD = muendung !== undefined;
  // Last value on the old line; it has to be read before hefteAnDieLok overwrites it.
  const vorher = austritt.s;
  hefteAnDieLok(austritt, zug);
  // Carries the smoke already in the air over to the new line's count: if the chimney goes from
  // 5200 to 300, each particle slot shifts by -4900. This happens before new puffs are emitted,
  // which would otherwise be shifted as well.
  if (neueLinie) for (const t of pool.plaetze) t.s += austritt.s - vorher;
  neueLinie = false;
}

/**
 * Places a valve or whistle. A point on the model wins, otherwise the first matching entry in the
 * measurements; if there is neither, da stays false and the opening keeps its old place.
 */
function stelleDampfquelle(austritt: Austritt, art: "ventil" | "pfeife", zug: Zugverband): void {
  const amModell = zug.lok3d?.punkte(art)[0];
  austritt.da = amModell !== undefined;
  if (amModell) austritt.ort.copy(amModell);
  for (const stelle of zug.zugMasse[zug.lokNr].dampf) {
    if (austritt.da || stelle.art !== art) continue;
    rueckeZumAuge(bildPunktInWelt(zug.teile[zug.lokNr], stelle.x, stelle.y, 0, austritt.ort), VOR_DER_KARTE_M);
    austritt.da = true;
  }
  hefteAnDieLok(austritt, zug);
}

function stelleDampfquellen(zug: Zugverband): void {
  stelleDampfquelle(ventildampf.ventil.austritt, "ventil", zug);
  stelleDampfquelle(ventildampf.pfeife.austritt, "pfeife", zug);
}

/** Ohne das Spiel schließt niemand den Regler, wenn der Zug steht. */
function dampfwerte(tempoMs: number): Dampfstand3d {
  const { rauch } = effektStand;
  // The stand is replaced only outside the game, at a standstill and while exhaust steam still
  // flows; otherwise the live record is passed on.
  if (spielModus || Math.abs(tempoMs) >= STEHT_UNTER_M_JE_S || rauch.abdampfKgS <= 0) return rauch;
  Object.assign(imStand, rauch);
  imStand.abdampfKgS = imStand.abdampfAnteil = 0;
  // In place of the exhaust the blower draws, at the idling share of the nominal amount.
  imStand.blaeserKgS = rauch.nennKgS * LEERLAUF_ANTEIL;
  return imStand;
}

/**
 * Runs one step of the own chimney. The speed is measured first, because stelleSchlot hands it to
 * the opening, and the opening must be in place before wandleRauchTeilchen emits from it.
 */
export function stosseSchlotrauch(zug: Zugverband, dt: number, tempoMs: number, luft: Umluft): void {
  const { x, z } = gleisImZug(zug, zug.teile[zug.lokNr].mitteM, lage);
  zugtempo.misstZugTempo(dt, x, z);
  stelleSchlot(zug);
  eigenerSchlot.setzeLok(zug.typ, zug.masse);
  eigenerSchlot.wandleRauchTeilchen(dt, dampfwerte(tempoMs), tempoMs, luft);
  const { fahne } = eigenerSchlot;
  // Copied only after the step, so that schlagstand holds the beats of this frame.
  schlagstand.schlaege = fahne.schlaege;
  schlagstand.wegSeitSchlagM = fahne.wegSeitSchlag;
  schlagstand.schlagKg = fahne.letzterSchlagKg;
  schlagstand.schrittM = eigenerSchlot.schlagM;
}

function stosseFremdenRauch(dt: number, luft: Umluft): void {
  const { zug } = fremdstand;
  const { austritt } = fremderSchlot;
  const lok = zug && zugtypen[zug.typ];
  // Set before the early return, so that the opening also counts as gone once the other train has
  // left or its type is unknown.
  austritt.da = fremdSchlot.da && Boolean(lok);
  if (!zug || !lok || !austritt.da) return;
  austritt.ort.copy(fremdSchlot.ort);
  austritt.vx = fremdSchlot.vx;
  austritt.vz = fremdSchlot.vz;
  austritt.s = fremdSchlot.s;
  austritt.dreiD = fremdSchlot.dreiD;
  fremderSchlot.setzeLok(zug.typ, zug.masse);
  fremderSchlot.wandleRauchTeilchen(dt, schaetzeFremdDampf(lok, fremdSchlot.lage), fremdSchlot.lage.tempoMs, luft);
}

/** Wenn beide Züge für dieses Bild stehen. */
export function fuehreLokdampf(zug: Zugverband, dt: number, luft: Umluft): void {
  // All sources emit before fuehreTeilchen moves the shared pool. Valve and whistle take their
  // speed from zugtempo, which stosseSchlotrauch measures, so that one belongs earlier in the
  // frame.
  stosseFremdenRauch(dt, luft);
  stelleDampfquellen(zug);
  const gepfiffen = handpfeife.pfeifeGezogen || pfeift(effektStand, Date.now());
  ventildampf.stosseVentildampf(dt, effektStand, gepfiffen, luft);
  rauchschatten.beginne(eigenerSchlot.austritt.ort);
  fuehreTeilchen(pool, luft, dt, rauchbild);
  schlotRauchSprites.ende(kamera.position);
}

/** Die Fahne bleibt stehen; ihre Meter auf der Linie zählen dann anders. */
export function wechsleLinie(): void {
  // Only a mark: the shift can be worked out no sooner than stelleSchlot knows the chimney's metre
  // on the new line.
  neueLinie = true;
}

export const zaehleDampfwolken = (): number => pool.zaehle(ventildampf.ventil.austritt, ventildampf.pfeife.austritt);
