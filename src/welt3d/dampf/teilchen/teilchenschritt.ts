// Führt alle Teilchen durch ein Bild und zeichnet, was von ihnen zu sehen ist.

import { lasseQuellen } from "../bild/quellung.ts";
import type { Rauchschatten } from "../bild/rauchschatten.ts";
import { KEIN_BODEN, KEINE_DECKE, type RauchSpriteListe, Scheibe } from "../bild/rauchsprites.ts";
import { betrag, verduennung, type Wolkenbild, wolkenOptik } from "../physik/fahne.ts";
import { muendungsRadius, schlotWeite } from "../schlot/schlotprofil.ts";
import type { Austritt, Umluft } from "./austritt.ts";
import { bewegeTeilchen, planumBei, TUNNELDECKE_M, TUNNELSOHLE_M } from "./bewegung.ts";
import type { Rauchteilchen, Teilchenpool } from "./teilchenpool.ts";

interface Rauchbild {
  sprites: RauchSpriteListe;
  schatten: Rauchschatten;
}

const UNSICHTBAR = 0.004;
const DECKUNG_HOECHSTENS = 0.97;
/**
 * Inverse of opacity = 1 - exp(-tau): an opacity of 0.97 corresponds to a thickness of about 3.51.
 */
const DICKE_HOECHSTENS = -Math.log(1 - DECKUNG_HOECHSTENS);
const LEBEN_HOECHSTENS_S = 180;
/** Tiefer wartende Teilchen schienen unter dem Kessel hervor. */
const SCHLOTTIEFE_M = 0.6;

/**
 * Shared scratch space. wolkenOptik has to fill it for the current particle before tonVon,
 * istVerweht, zeichne or strecke read it.
 */
const bild: Wolkenbild = { tau: 0, a: 0, dampf: 0, f: 1 };
const imSchlot = new Scheibe();
const scheibe = new Scheibe();

/**
 * Steam pulls the tone towards 1, soot towards russTon: with dampf 0.5 and russTon 0.6 it is 0.8.
 */
const tonVon = (t: Rauchteilchen) => Math.min(1, bild.dampf + (1 - bild.dampf) * t.russTon);

function zeichneImSchlot(t: Rauchteilchen, { ort, profil, dreiD }: Austritt, sprites: RauchSpriteListe): void {
  // A waiting particle has a negative age, so its depth is the time left times its exit speed:
  // -0.01 s at 20 m/s lies 0.2 m below the mouth.
  const tiefe = -t.alter * t.u;
  if (tiefe > SCHLOTTIEFE_M) return;
  wolkenOptik(t.tafel, t, bild);
  imSchlot.x = ort.x;
  imSchlot.y = ort.y - tiefe;
  imSchlot.z = ort.z;
  imSchlot.r = schlotWeite(profil, tiefe, t.r);
  imSchlot.a = Math.min(DECKUNG_HOECHSTENS, bild.a);
  imSchlot.unten = dreiD ? KEIN_BODEN : ort.y;
  imSchlot.ton = tonVon(t);
  sprites.setze(imSchlot);
}

/** Ein Ballen, der breiter ist als die Mündung, sitzt auf ihr, statt den Schlot zu verschlucken. */
function setzeAufDieMuendung({ ort, rohrM, profil }: Austritt): void {
  const { r } = scheibe;
  const abseits = betrag(scheibe.x - ort.x, scheibe.z - ort.z);
  // Distance from the disc's centre to the rim, measured from inside or outside. A ball with r = 1
  // centred on a pipe of 0.6 is raised to at least sqrt(1 - 0.36) = 0.8 above the mouth, where it
  // just touches the rim.
  const zumRand = abseits < rohrM ? rohrM - abseits : Math.max(0, abseits - muendungsRadius(profil, rohrM));
  if (abseits > rohrM && zumRand >= r) return;
  scheibe.y = Math.max(scheibe.y, ort.y + Math.sqrt(Math.max(0, r * r - zumRand * zumRand)));
}

/** Zieht die Scheibe nach hinten in die Länge, so weit das Teilchen in seiner Zeit von der Öffnung fortkommt. */
function strecke(t: Rauchteilchen, quelle: Austritt, luft: Umluft): void {
  const { r } = scheibe;
  const wind = t.imTunnel ? 0 : 1;
  const vx = wind * luft.windX + t.seitX - quelle.vx;
  // The tiny minimum keeps tempo above zero for the divisions below, even in still air beside a
  // standing engine.
  const vy = Math.max(1e-6, t.steigMs);
  const vz = wind * luft.windZ + t.seitZ - quelle.vz;
  const tempo = Math.sqrt(vx * vx + vy * vy + vz * vz);
  scheibe.rx = vx / tempo;
  scheibe.ry = vy / tempo;
  scheibe.rz = vz / tempo;
  // Half the added length, at most r. With r = 0.3, 20 m/s and 0.01 s it is 0.1; moving the centre
  // back by as much leaves the front end where it was.
  let zugabe = Math.min(2 * r, tempo * t.streckS) / 2;
  if (!quelle.istSchlot && scheibe.ry > 0.001) {
    // Keeps the rear end, which lies 2 * ry * zugabe lower, from sinking through the floor. This
    // needs scheibe.unten, so begrenzeHoehe must run first.
    zugabe = Math.min(zugabe, Math.max(0, (scheibe.y - scheibe.unten - r) / scheibe.ry) / 2);
  }
  scheibe.zugabe = zugabe;
  scheibe.x -= scheibe.rx * zugabe;
  scheibe.y -= scheibe.ry * zugabe;
  scheibe.z -= scheibe.rz * zugabe;
  // Gestreckt deckt dieselbe Menge eine größere Fläche.
  scheibe.a = 1 - Math.exp((-Math.min(bild.tau, DICKE_HOECHSTENS) * r) / (r + zugabe));
}

function begrenzeHoehe(t: Rauchteilchen, quelle: Austritt): void {
  scheibe.unten = KEIN_BODEN;
  scheibe.oben = KEINE_DECKE;
  if (t.imTunnel) {
    const planum = planumBei(t);
    scheibe.unten = planum + TUNNELSOHLE_M;
    scheibe.oben = planum + TUNNELDECKE_M;
  }
  if (!quelle.istSchlot) scheibe.unten = Math.max(scheibe.unten, t.boden);
}

/**
 * The order matters: the shadow takes the disc while it is still round, then strecke shifts it and
 * sets its opacity. The caller must have filled bild for this particle.
 */
function zeichne(t: Rauchteilchen, quelle: Austritt, luft: Umluft, { sprites, schatten }: Rauchbild): void {
  scheibe.x = t.ort.x;
  scheibe.y = t.ort.y;
  scheibe.z = t.ort.z;
  scheibe.r = t.r * Math.max(0.05, bild.f);
  scheibe.ton = tonVon(t);
  lasseQuellen(scheibe, t);
  if (quelle.istSchlot && quelle.da) setzeAufDieMuendung(quelle);
  begrenzeHoehe(t, quelle);
  if (!t.imTunnel) schatten.merkeRauchSchatten(scheibe, bild);
  strecke(t, quelle, luft);
  sprites.setze(scheibe);
}

function istVerweht(t: Rauchteilchen): boolean {
  if (t.alter > LEBEN_HOECHSTENS_S) return true;
  // Being invisible is not enough while md is above zero: such a particle stays until its dilution
  // exceeds twice the limit in its table.
  return t.alter > 0.5 && bild.tau < UNSICHTBAR && (t.md <= 0 || verduennung(t.tafel, t) > 2 * t.tafel.nGrenze);
}

function vereineMitNachbarn(pool: Teilchenpool, t: Rauchteilchen, quelle: Austritt): void {
  const nachbar = t.aelteres;
  // Both must be outside and past their first second or so, which leaves the fresh plume near the
  // opening unmerged. The oldest particle of a chain has no aelteres and stops here.
  if (!nachbar || nachbar.innen || nachbar.alter <= 1 || t.alter <= (quelle.istSchlot ? 1 : 1.5)) return;
  const dx = t.ort.x - nachbar.ort.x;
  const dy = t.ort.y - nachbar.ort.y;
  const dz = t.ort.z - nachbar.ort.z;
  const abstand = Math.sqrt(dx * dx + dy * dy + dz * dz);
  // One of the two radii is enough: at a distance of 0.3, radii 1 and 2 merge because 0.3 < 0.4.
  // The younger particle is absorbed and its slot becomes free.
  if (abstand < 0.2 * t.r || abstand < 0.2 * nachbar.r) pool.vereineTeilchen(t, nachbar, abstand);
}

/**
 * Three passes over the fixed slots: age and move, merge, then draw or delete. Slots may be freed
 * during a pass because plaetze itself never changes; each pass skips those without a kette.
 */
export function fuehreTeilchen(pool: Teilchenpool, luft: Umluft, dt: number, ziel: Rauchbild): void {
  for (const t of pool.plaetze) {
    if (!t.kette) continue;
    t.alter += dt;
    // Particles still in the pipe vanish with their exit. Otherwise a negative age means waiting,
    // and movement starts once it reaches zero.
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
    wolkenOptik(t.tafel, t, bild);
    if (istVerweht(t)) pool.loescheTeilchen(t);
    else zeichne(t, t.kette, luft, ziel);
  }
}
