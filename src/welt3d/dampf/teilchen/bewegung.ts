// Ein Schritt eines Teilchens: austreten, steigen, treiben, und im Tunnel unter dem Gewölbe bleiben.
import { MathUtils } from "three";
import { GLEISABSTAND, holeGleisPunkt, linie, neuerGleispunkt, SCHRITT } from "../../gleis/linie.ts";
import { betrag, type Fahnenschritt, hebeFahne } from "../physik/fahne.ts";
import type { Austritt, Umluft } from "./austritt.ts";
import type { Rauchteilchen } from "./teilchenpool.ts";

const HAFTET_S = 0.3;
const STEIGT_MS = 3;
/** Höhe des Gewölbes 4 m neben der Achse, mit etwas Luft */
export const TUNNELDECKE_M = 8.55 - 2.4 + 2.4 * Math.sqrt(1 - (4 / 4.5) ** 2) - 0.1;
export const TUNNELSOHLE_M = -0.02;
const UNTER_DER_DECKE_M = 0.3;
const TUNNELSEITE_M = GLEISABSTAND / 2 + 1.6;
/** Was weiter am Portal vorbeizieht, bleibt draußen. */
const PORTAL_FAENGT_M = 2;

const achse = neuerGleispunkt();
/** Richtung der Linie beim Teilchen, das gerade zieht */
const laengs = { tx: 1, tz: 0 };
const schritt: Fahnenschritt = { dauerS: 0, querMs: 0, windMs: 0, hubM: 0 };

/** Jedes Teilchen erhält beim Ausstoß den Fahrtwind und ein wenig Zufall. */
export function gibSeitentempo(t: Rauchteilchen, { vx, vz }: Austritt, { windX, windZ }: Umluft): void {
  t.seitX = vx - windX + (Math.random() - 0.5) * 0.3;
  t.seitZ = vz - windZ + (Math.random() - 0.5) * 0.3;
}

/** Auch im Stand zieht sich die Fahne in die Länge, denn sie steigt. */
export function reiheInDieFahne(t: Rauchteilchen, quelle: Austritt): void {
  t.fahnenM = quelle.fahnenM += Math.max(STEIGT_MS, t.vf) * t.streckS;
}

const probeBei = ({ s }: { s: number }) => Math.min(linie.N - 1, Math.max(0, Math.round(s / SCHRITT)));

function trittAus(t: Rauchteilchen, { ort, s }: Austritt): void {
  t.innen = false;
  t.haftet = true;
  t.abX = t.abZ = 0;
  t.ort.y = t.boden = ort.y;
  t.s = s;
  t.imTunnel = linie.tunnel[probeBei(t)] > 0;
  t.steigMs = t.u;
}

function halteImTunnel(t: Rauchteilchen): void {
  const { ort } = t;
  const { tx, tz } = laengs;
  holeGleisPunkt(t.s, 0, achse);
  const quer = (ort.z - achse.z) * tx - (ort.x - achse.x) * tz;
  const zuWeit = quer - MathUtils.clamp(quer, -TUNNELSEITE_M, TUNNELSEITE_M);
  const zuHoch = ort.y - (achse.h + TUNNELDECKE_M - UNTER_DER_DECKE_M);
  t.imTunnel ||= Math.max(Math.abs(zuWeit), zuHoch) < PORTAL_FAENGT_M;
  if (!t.imTunnel) return;
  ort.x += zuWeit * tz;
  ort.z -= zuWeit * tx;
  if (zuHoch <= 0) return;
  ort.y -= zuHoch;
  t.p = Math.min(0, t.p);
}

/** `t.alter` gilt schon für das Ende des Bildes und ist nicht negativ. */
export function bewegeTeilchen(t: Rauchteilchen, quelle: Austritt, luft: Umluft, dt: number): void {
  // Wer mitten im Bild austritt, fliegt nur den Rest davon; sonst ballte sich die Fahne bei wenigen Bildern.
  const dauer = t.innen ? t.alter : dt;
  if (t.innen) trittAus(t, quelle);
  else if (!quelle.da || t.alter > HAFTET_S) t.haftet = false;

  const wind = t.imTunnel ? 0 : 1;
  const vorher = t.r;
  schritt.dauerS = dauer;
  schritt.querMs = betrag(t.seitX, t.seitZ);
  schritt.windMs = wind * luft.windMs;
  hebeFahne(t.tafel, t, schritt);
  // Der Schwung verteilt sich auf die wachsende Fläche; so gemittelt hängt der Weg nicht von der Bildrate ab.
  const enger = vorher / t.r;
  const dx = (wind * luft.windX + t.seitX * enger) * dauer;
  const dz = (wind * luft.windZ + t.seitZ * enger) * dauer;
  t.seitX *= enger * enger;
  t.seitZ *= enger * enger;
  t.ort.y += schritt.hubM;
  if (dauer > 0) t.steigMs = schritt.hubM / dauer;

  const { gx, gz } = linie;
  const i = probeBei(t);
  laengs.tx = (gx[i + 1] - gx[i]) / SCHRITT;
  laengs.tz = (gz[i + 1] - gz[i]) / SCHRITT;
  if (t.haftet) {
    t.abX += dx - quelle.vx * dauer;
    t.abZ += dz - quelle.vz * dauer;
    t.ort.x = quelle.ort.x + t.abX;
    t.ort.z = quelle.ort.z + t.abZ;
    t.s = quelle.s + t.abX * laengs.tx + t.abZ * laengs.tz;
  } else {
    t.ort.x += dx;
    t.ort.z += dz;
    t.s += dx * laengs.tx + dz * laengs.tz;
  }
  if (linie.tunnel[probeBei(t)] > 0) halteImTunnel(t);
  else t.imTunnel = false;
}

/** Höhe des Planums unter einem Teilchen */
export const planumBei = (t: Rauchteilchen): number => linie.gh[probeBei(t)];
