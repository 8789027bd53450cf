// Führt alle Teilchen durch ein Bild und zeichnet, was von ihnen zu sehen ist.

import type { Rauchschatten } from "../bild/rauchschatten";
import { KEIN_BODEN, KEINE_DECKE, type RauchSpriteListe } from "../bild/rauchsprites";
import { betrag, verduennung, type Wolkenbild, wolkenOptik } from "../physik/fahne";
import { muendungsRadius, schlotWeite } from "../schlot/schlotprofil";
import type { Austritt, Umluft } from "./austritt";
import { bewegeTeilchen, planumBei, TUNNELDECKE_M, TUNNELSOHLE_M } from "./bewegung";
import type { Rauchteilchen, Teilchenpool } from "./teilchenpool";

export interface Rauchbild {
  sprites: RauchSpriteListe;
  schatten: Rauchschatten;
}

const UNSICHTBAR = 0.004;
const DECKUNG_HOECHSTENS = 0.97;
const DICKE_HOECHSTENS = -Math.log(1 - DECKUNG_HOECHSTENS);
const LEBEN_HOECHSTENS_S = 180;
/** Tiefer wartende Teilchen schienen unter dem Kessel hervor. */
const SCHLOTTIEFE_M = 0.6;

const bild: Wolkenbild = { tau: 0, a: 0, dampf: 0, f: 1 };

const tonVon = (t: Rauchteilchen) => Math.min(1, bild.dampf + (1 - bild.dampf) * t.russTon);

function zeichneImSchlot(t: Rauchteilchen, { ort, profil, dreiD }: Austritt, sprites: RauchSpriteListe): void {
  const tiefe = -t.alter * t.u;
  if (tiefe > SCHLOTTIEFE_M) return;
  wolkenOptik(t.tafel, t, bild, 0);
  const r = schlotWeite(profil, tiefe, t.r);
  const deckung = Math.min(DECKUNG_HOECHSTENS, bild.a);
  sprites.setze(ort.x, ort.y - tiefe, ort.z, r, r, deckung, dreiD ? KEIN_BODEN : ort.y, tonVon(t));
}

/** Ein Ballen, der breiter ist als die Mündung, sitzt auf ihr, statt den Schlot zu verschlucken. */
function hubUeberDerMuendung(t: Rauchteilchen, { ort, rohrM, profil }: Austritt, r: number): number {
  const abseits = betrag(t.ort.x - ort.x, t.ort.z - ort.z);
  const zumRand = abseits < rohrM ? rohrM - abseits : Math.max(0, abseits - muendungsRadius(profil, rohrM));
  if (abseits > rohrM && zumRand >= r) return 0;
  return Math.max(0, ort.y + Math.sqrt(Math.max(0, r * r - zumRand * zumRand)) - t.ort.y);
}

function zeichne(t: Rauchteilchen, quelle: Austritt, luft: Umluft, { sprites, schatten }: Rauchbild): void {
  const r = t.r * Math.max(0.05, bild.f);
  const { x, z } = t.ort;
  const y = t.ort.y + (quelle.istSchlot && quelle.da ? hubUeberDerMuendung(t, quelle, r) : 0);
  const sohle = t.imTunnel ? planumBei(t) + TUNNELSOHLE_M : KEIN_BODEN;
  const decke = t.imTunnel ? planumBei(t) + TUNNELDECKE_M : KEINE_DECKE;
  const boden = quelle.istSchlot ? sohle : Math.max(sohle, t.boden);

  const wind = t.imTunnel ? 0 : 1;
  const vx = wind * luft.windX + t.seitX - quelle.vx;
  const vy = Math.max(1e-6, t.steigMs);
  const vz = wind * luft.windZ + t.seitZ - quelle.vz;
  const tempo = Math.sqrt(vx * vx + vy * vy + vz * vz);
  const rx = vx / tempo;
  const ry = vy / tempo;
  const rz = vz / tempo;
  let zugabe = Math.min(2 * r, tempo * t.streckS) / 2;
  if (!quelle.istSchlot && ry > 0.001) zugabe = Math.min(zugabe, Math.max(0, (y - boden - r) / ry) / 2);
  // Gestreckt deckt dieselbe Menge eine größere Fläche.
  const deckung = 1 - Math.exp((-Math.min(bild.tau, DICKE_HOECHSTENS) * r) / (r + zugabe));
  const ton = tonVon(t);
  sprites.setze(
    x - rx * zugabe,
    y - ry * zugabe,
    z - rz * zugabe,
    r,
    r + zugabe,
    deckung,
    boden,
    ton,
    0,
    decke,
    rx,
    ry,
    rz,
  );
  if (!t.imTunnel) schatten.merkeRauchSchatten(x, y, z, r, bild.tau, bild.dampf);
}

function istVerweht(t: Rauchteilchen): boolean {
  if (t.alter > LEBEN_HOECHSTENS_S) return true;
  return t.alter > 0.5 && bild.tau < UNSICHTBAR && (t.md <= 0 || verduennung(t.tafel, t) > 2 * t.tafel.nGrenze);
}

function vereineMitNachbarn(pool: Teilchenpool, t: Rauchteilchen, quelle: Austritt): void {
  const nachbar = t.aelteres;
  if (!nachbar || nachbar.innen || nachbar.alter <= 1 || t.alter <= (quelle.istSchlot ? 1 : 1.5)) return;
  const abstand = betrag(betrag(t.ort.x - nachbar.ort.x, t.ort.z - nachbar.ort.z), t.ort.y - nachbar.ort.y);
  if (abstand < 0.2 * Math.max(t.r, nachbar.r)) pool.vereineTeilchen(t, nachbar, abstand);
}

export function fuehreTeilchen(pool: Teilchenpool, luft: Umluft, dt: number, ziel: Rauchbild): void {
  for (const t of pool.plaetze) {
    if (!t.kette) continue;
    t.alter += dt;
    if (t.innen && !t.kette.da) pool.loescheTeilchen(t);
    else if (t.alter >= 0) bewegeTeilchen(t, t.kette, luft, dt);
  }
  // Erst wenn alle gezogen sind, stimmen die Abstände, und kein Teilchen fehlt ein Bild lang.
  for (const t of pool.plaetze) if (t.kette && !t.innen) vereineMitNachbarn(pool, t, t.kette);
  for (const t of pool.plaetze) {
    if (!t.kette) continue;
    if (t.innen) {
      zeichneImSchlot(t, t.kette, ziel.sprites);
      continue;
    }
    wolkenOptik(t.tafel, t, bild, t.alter);
    if (istVerweht(t)) pool.loescheTeilchen(t);
    else zeichne(t, t.kette, luft, ziel);
  }
}
