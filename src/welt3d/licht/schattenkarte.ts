// Die Schatten der Sonne rund um den Zug und die der Laternen vor ihm.
import { type Camera, OrthographicCamera, PerspectiveCamera, Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { blickziel } from "../kamera/blick.ts";
import { einstellung3d } from "../stufen.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import { rasteUrsprung } from "./blickursprung.ts";
import { LAMPE, LAMPENSCHATTEN, lampeTag, SCHATTEN, sonnenRichtung } from "./lichtwerte.ts";
import { kartenmatrix, schattenAusMaske, schattenstand, schattenWerfer, Tiefenkarte } from "./schattenwerfer.ts";
import { LAMPEN_KANTE, SCHATTEN_KANTE } from "./shadertexte.ts";

const HALB_M = 190;
const TIEFE_M = 1400;
const TEXEL_M = (2 * HALB_M) / SCHATTEN_KANTE;
/** Steht die Sonne tiefer, gibt es keine Schatten mehr. */
const SONNE_AB = 0.05;
const SONNE_VOLL = 0.09;
/** Was steht, wirft denselben Schatten: Die Karte der Sonne hält ein paar Bilder. */
const HAELT_MS = 100;
/** Die Karte folgt der Sonne in Schritten: Drehte sie sich stetig, kröchen alle Ränder. */
const SONNE_RUECKT = 0.002;
const LAMPE_GRAD = 84;
const LAMPE_WEIT_M = 190;

const SONNE = 1;
const LATERNE = 2;

const sonnenauge = new OrthographicCamera(-HALB_M, HALB_M, HALB_M, -HALB_M, 1, TIEFE_M);
const lampenauge = new PerspectiveCamera(LAMPE_GRAD, 1, 1, LAMPE_WEIT_M);
lampenauge.layers.enable(1);
const mitte = new Vector3();
const kartensonne = new Vector3();
let sonnenkarte: Tiefenkarte | undefined;
let lampenkarte: Tiefenkarte | undefined;
let gezeichnetMs = 0;

/** Wie oft die Karten seit dem Start entstanden sind. */
export const schattengaenge = { sonnenPaesse: 0, lampenPaesse: 0 };

function zeichneGang(karte: Tiefenkarte, auge: Camera, gang: number): void {
  const ohne = einstellung3d.ohneSchatten[gang === SONNE ? "sonne" : "lampe"];
  const [bauten, gleis] = [!ohne.includes("bauten"), gang === LATERNE && !ohne.includes("gleis")];
  for (const [netz, bauwerk] of netzWerfer) if (bauwerk ? bauten : gleis) karte.nimm(netz);
  for (const [ding, { eigenerStoff, lampe }] of schattenWerfer) {
    if (gang === SONNE || lampe) karte.nimm(ding, eigenerStoff);
  }
  const ziel = gang === SONNE ? SCHATTEN : LAMPENSCHATTEN;
  // Kein Stoff darf die Karte lesen, in die er gerade zeichnet.
  ziel.karte.value = null;
  SCHATTEN.schattenAus.value = schattenAusMaske(ohne);
  SCHATTEN.sonnenPass.value = gang;
  try {
    karte.zeichne(auge);
  } finally {
    SCHATTEN.sonnenPass.value = 0;
  }
  ziel.karte.value = karte.bild;
  kartenmatrix(ziel.mat.value, auge, ziel.urspr.value.copy(blickziel).round());
}

/** Die Karte rückt in ganzen Bildpunkten weiter, sonst flimmern die Ränder. */
function richteSonnenaugeAus(): void {
  if (kartensonne.distanceTo(sonnenRichtung) > SONNE_RUECKT) kartensonne.copy(sonnenRichtung);
  const ursprung = rasteUrsprung(sonnenauge.position.copy(blickziel));
  sonnenauge.lookAt(mitte.copy(ursprung).sub(kartensonne));
  sonnenauge.updateMatrixWorld();
  mitte.copy(blickziel).applyMatrix4(sonnenauge.matrixWorldInverse);
  mitte.set(Math.round(mitte.x / TEXEL_M) * TEXEL_M, Math.round(mitte.y / TEXEL_M) * TEXEL_M, mitte.z + TIEFE_M / 2);
  sonnenauge.position.copy(mitte.applyMatrix4(sonnenauge.matrixWorld));
  sonnenauge.updateMatrixWorld();
}

export function zeichneSonnenschatten(ms: number): void {
  const erlaubt = tagesStand.schatten * einstellung3d.schatten;
  SCHATTEN.an.value = SCHATTEN.staerke.value * erlaubt * glatt(SONNE_AB, SONNE_VOLL, sonnenRichtung.y);
  if (SCHATTEN.an.value < 0.01) return;
  if (!schattenstand.schattenNeu && ms - gezeichnetMs < HAELT_MS) return;
  schattenstand.schattenNeu = false;
  gezeichnetMs = ms;
  schattengaenge.sonnenPaesse++;
  richteSonnenaugeAus();
  zeichneGang((sonnenkarte ??= new Tiefenkarte(SCHATTEN_KANTE)), sonnenauge, SONNE);
}

export function zeichneLampenschatten(): void {
  const an = tagesStand.schatten * einstellung3d.schatten > 0 && LAMPE.an.value >= 0.01 && lampeTag.value < 0.5;
  LAMPENSCHATTEN.an.value = an ? 1 : 0;
  if (!an) return;
  schattengaenge.lampenPaesse++;
  lampenauge.position.copy(LAMPE.pos.value);
  lampenauge.lookAt(mitte.addVectors(LAMPE.pos.value, LAMPE.richt.value));
  lampenauge.updateMatrixWorld();
  zeichneGang((lampenkarte ??= new Tiefenkarte(LAMPEN_KANTE)), lampenauge, LATERNE);
}
