// Was ein Blick auf den Zug wert ist: eine große Lok, Ferne, Wasser, Himmel und Sehenswertes statt einer nahen Wand.
import { glatt } from "../../welt/glatt.ts";
import { LANDKLASSE } from "../../welt/land/landklassen.ts";
import { STADT_AB } from "../../welt/land/stadtgrad.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import type { Stangenort } from "../bahn/stangenorte.ts";
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { talHinterDerBahn } from "../tunnel/fenster.ts";
import { grubenrand, grubensohle, grubenweite, KUPPE_M, KUPPE_TIEF_M, kuppenrand } from "../tunnel/grube.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { type Blickfang, blickfang, type Standpunkt } from "./blickfang.ts";
import { lokgroesse, stangeVorDerLok } from "./lokImBild.ts";
import { type Bildwunsch, NEIGE, neuerRahmen, oeffnungFuer, rahme, weitesteOeffnung } from "./rahmen.ts";
import { bodenAb, imBerg, SPITZE_M, STEIL_HOECHSTENS, sichtAufZug, ueberDieKuppe } from "./sichtlinie.ts";
import { type Querbau, verdeckterZug } from "./ueberfuehrung.ts";

/** 1 rechts, −1 links der Strecke */
export type Seite = 1 | -1;

const SPALTEN = 7;
const WEIT_M = 14_000;
const GENAU_BIS_M = 8000;
const SCHRITT = 1.21;
/** Alle Blicke werden am selben Ausschnitt gemessen: seine kleinste Öffnung in Grad, sein Rand als Tangens. */
const MESSBILD = { oeffnung: 38, oben: Math.tan(24 * GRAD), unten: -Math.tan(14 * GRAD) };
const WALD_M = 13;
/** Im Dorf, und in der Stadt mit Dach und Giebel */
const HAUS_M = { dorf: 13, stadt: 21 };
/** So breit hält der Wald vom Gleis Abstand. */
const SCHNEISE_M = 15;
const NAH_M = 140;
const FERN_M = 2400;
const HIMMEL = 0.72;
/** Schon ein Streifen davon macht das Bild: was er bringt, und ab welchem Anteil des Bildes ganz. */
const STREIFEN = {
  // Im flachen Land ist auch ein Hafenbecken nur ein schmales Band.
  wasser: { gewinn: 0.4, ab: 0.05 },
  himmel: { gewinn: 0.15, ab: 0.12 },
  // Ferne Gipfel über dem nahen Hang; in der Ebene ist alles dort ein Strich.
  gipfel: { gewinn: 0.45, ab: 0.08 },
};
const GIPFEL_AB_M = 5000;
/** Über dem Kamm soll Himmel bleiben. */
const UEBER_DEM_KAMM = 1.25;
const HEBEN_ABZUG = 1.2;
/** Unversehrtes Land ist schöner als aufgeschnittenes. */
const SCHNITT_ABZUG = 0.22;
/**
 * Was eine große Lok dem Blick bringt, und was es kostet, wenn sie fast fehlt. Größer als quer gesehen (1) ist sie nur,
 * wenn man ihr entgegensieht.
 */
const LOK = { gewinn: 0.5, winzig: 0.25, klein: 0.55, stattlich: 1.8, fehlt: 0.1 };

const gleis = neueGleislage();
const rahmen = neuerRahmen();
const auge: Standpunkt = { x: 0, y: 0, z: 0, ax: 0, az: 0, abstandM: 0, format: 1, hinab: 0, zugY: 0 };
/** Quer zum Gleis zum Auge hin; ist der Berg offen, dazu die Sohle der Grube und die Kuppe hinter der Bahn. */
const vorn = { x: 0, z: 0, sohle: Infinity, kuppe: Infinity };
/** Anteile des Bildes, dazu die mittlere und die größte Höhe des Kamms als Tangens */
const bild = { ferne: 0, wasser: 0, himmel: 0, gipfel: 0, kamm: 0, kammHoechst: 0 };

const vorDemGleis = (x: number, z: number) => (x - gleis.x) * vorn.x + (z - gleis.z) * vorn.z;

function gelaende(x: number, z: number): number {
  const boden = weltModell3d.welle(x, z);
  const davor = vorDemGleis(x, z);
  if (davor < 0 && vorn.kuppe === Infinity) return boden;
  const laengs = (x - gleis.x) * gleis.tx + (z - gleis.z) * gleis.tz;
  const weite = grubenweite(auge.abstandM);
  if (davor < 0) return Math.min(boden, vorn.kuppe + kuppenrand(laengs, -davor, weite));
  return Math.min(boden, vorn.sohle + grubenrand(laengs, davor, weite));
}

/** Zwischen Auge und Zug lässt die Landschaft nichts Hohes stehen. */
function bewuchs(x: number, z: number): number {
  const davor = vorDemGleis(x, z);
  // Auf der Kuppe über einem offenen Tunnel bleibt der Wuchs niedrig.
  if (vorn.kuppe < Infinity && davor < 0 && davor > -KUPPE_TIEF_M) return 0;
  const klasse = davor < -SCHNEISE_M ? gegendDaten?.klasseRoh(x, z) : LANDKLASSE.wiese;
  if (klasse === LANDKLASSE.wald) return WALD_M;
  if (klasse !== LANDKLASSE.ort) return 0;
  return weltModell3d.stadtGrad(x, z) >= STADT_AB ? HAUS_M.stadt : HAUS_M.dorf;
}

const kulisse = (x: number, z: number) => gelaende(x, z) + bewuchs(x, z);

const istWasser = (x: number, z: number) =>
  (gegendDaten?.uferBei(x, z)?.abstand ?? 0) < 0 || weltModell3d.imFluss(x, z);

/** Tastet eine Spalte des Bildes von unten nach oben ab; (dx, dz) ist ihre Richtung. */
function tasteSpalte(dx: number, dz: number): void {
  const { oben, unten } = MESSBILD;
  const jeTangens = 1 / (oben - unten) / SPALTEN;
  let kante = unten;
  for (let d = 0.6 * auge.abstandM; d < WEIT_M && kante < oben; d *= SCHRITT) {
    const x = auge.x + dx * d;
    const z = auge.z + dz * d;
    const genau = d < GENAU_BIS_M;
    const hoehe = genau ? kulisse(x, z) : (gegendDaten?.fernHoehe(x, z) ?? gleis.h);
    const anteil = (Math.min(oben, (hoehe - auge.y) / d) - kante) * jeTangens;
    if (anteil <= 0) continue;
    kante += anteil / jeTangens;
    if (genau && istWasser(x, z)) bild.wasser += anteil;
    else if (d > GIPFEL_AB_M) bild.gipfel += anteil;
    else bild.ferne += anteil * glatt(0, 1, Math.log(d / NAH_M) / Math.log(FERN_M / NAH_M));
  }
  bild.himmel += (oben - kante) * jeTangens;
  bild.kamm += kante / SPALTEN;
  bild.kammHoechst = Math.max(bild.kammHoechst, kante);
}

function landwert(oeffnung: number): number {
  const { ax, az, format } = auge;
  const halb =
    Math.tan((Math.min(Math.max(oeffnung, MESSBILD.oeffnung), weitesteOeffnung(format)) * GRAD) / 2) * format;
  bild.ferne = bild.wasser = bild.himmel = bild.gipfel = bild.kamm = bild.kammHoechst = 0;
  for (let spalte = 0; spalte < SPALTEN; spalte++) {
    const w = ((2 * spalte) / (SPALTEN - 1) - 1) * halb * 0.86;
    const l = Math.hypot(1, w);
    tasteSpalte(-(ax - az * w) / l, -(az + ax * w) / l);
  }
  const streifen = (["wasser", "himmel", "gipfel"] as const).reduce(
    (summe, art) => summe + STREIFEN[art].gewinn * Math.min(1, bild[art] / STREIFEN[art].ab),
    0,
  );
  return bild.ferne + bild.gipfel + bild.wasser + HIMMEL * bild.himmel + streifen;
}

/** Stellt das Auge dorthin, wo die Kamera stünde, und sagt, was es kostet, von dort den Zug zu sehen. */
function stelleAuge(spitzeS: number, seite: Seite, wunsch: Bildwunsch): number {
  const { abstandM, hinterSpitzeM, zugM, zugY, senkung, schwenk } = rahme(wunsch, rahmen);
  const { x, z, h, tx, tz } = gleisBei(spitzeS - hinterSpitzeM, 0, gleis);
  const c = Math.cos(wunsch.dreh * GRAD);
  const s = Math.sin(wunsch.dreh * GRAD);
  vorn.x = -tz * seite;
  vorn.z = tx * seite;
  auge.x = x + (vorn.x * c - tx * s) * abstandM;
  auge.z = z + (vorn.z * c - tz * s) * abstandM;
  const achse = wunsch.dreh * GRAD + schwenk;
  auge.ax = vorn.x * Math.cos(achse) - tx * Math.sin(achse);
  auge.az = vorn.z * Math.cos(achse) - tz * Math.sin(achse);
  auge.y = h + 2 + abstandM * Math.tan((NEIGE - senkung) * GRAD);
  auge.abstandM = abstandM;
  auge.zugY = zugY;
  auge.format = wunsch.format;
  const noetig = Math.max(bodenAb(auge.x, auge.z), sichtAufZug(spitzeS, zugM, auge.x, auge.z));
  const hebung = Math.max(0, noetig - auge.y);
  const imTunnel = imBerg(spitzeS - hinterSpitzeM) || imBerg(spitzeS - SPITZE_M);
  const offen = imTunnel || hebung > STEIL_HOECHSTENS * abstandM;
  vorn.sohle = offen ? h + grubensohle(Number(imTunnel)) : Infinity;
  vorn.kuppe = imTunnel && talHinterDerBahn(x, z, h, vorn.x, vorn.z) > 0.5 ? h + KUPPE_M : Infinity;
  if (vorn.kuppe < Infinity) {
    const [rx, rz] = [(auge.x - x) / abstandM, (auge.z - z) / abstandM];
    auge.y = Math.max(auge.y, h + 2 + ueberDieKuppe(abstandM, gleis, rx, rz, c));
  }
  if (offen) return imTunnel ? 0 : SCHNITT_ABZUG;
  auge.y += hebung;
  return (HEBEN_ABZUG * hebung) / abstandM;
}

function lokgewinn(spitzeS: number, oeffnung: number): number {
  const groesse = lokgroesse(spitzeS, auge, Math.tan((oeffnung * GRAD) / 2));
  const fehlt = 1 - glatt(LOK.winzig, LOK.klein, groesse);
  return LOK.gewinn * glatt(LOK.winzig, LOK.stattlich, groesse) - LOK.fehlt * fehlt;
}

/** Ob von dort gesehen eine Telegrafenstange vor der Lok steht. */
export function stangeImBlick(
  spitzeS: number,
  seite: Seite,
  wunsch: Bildwunsch,
  stangen: readonly Stangenort[],
): boolean {
  stelleAuge(spitzeS, seite, wunsch);
  return stangeVorDerLok(spitzeS, auge, stangen);
}

/** Was um den Zug steht und einen Blick lohnt oder stört. */
export interface Umfeld {
  readonly faenge: readonly Blickfang[];
  readonly stangen: readonly Stangenort[];
  readonly querbauten: readonly Querbau[];
}

const ergebnis = { wert: 0, oeffnung: 0, stangeVorn: false, verdeckt: 0, mitSchnitt: false };

/**
 * Wie gern man von dort auf den Zug schaut, etwa 0 bis 1, welche Öffnung Kamm und Sehenswertes fasst, ob gerade eine
 * Telegrafenstange vor der Lok steht, welchen Anteil des Zuges ein Bau über der Bahn verdeckt, und ob erst ein Schnitt
 * durch den Berg den Zug zeigt.
 */
export function bewerteBlick(
  spitzeS: number,
  seite: Seite,
  wunsch: Bildwunsch,
  { faenge, stangen, querbauten }: Umfeld,
): typeof ergebnis {
  const abzug = stelleAuge(spitzeS, seite, wunsch);
  auge.hinab = Math.atan2(auge.y - gleis.h - 2, auge.abstandM) / GRAD;
  const fang = blickfang(faenge, auge, kulisse);
  ergebnis.wert = landwert(wunsch.oeffnung) + fang.gewinn + lokgewinn(spitzeS, wunsch.oeffnung) - abzug;
  ergebnis.stangeVorn = stangeVorDerLok(spitzeS, auge, stangen);
  ergebnis.verdeckt = verdeckterZug(spitzeS, wunsch.zugM, auge, querbauten);
  ergebnis.mitSchnitt = vorn.sohle < Infinity;
  // Tief im Berg zeigte auch das weiteste Bild nur Gestein.
  const nurGestein = vorn.sohle < gleis.h && bild.himmel < 0.001;
  const fuerDenKamm = oeffnungFuer(nurGestein ? 0 : (UEBER_DEM_KAMM * (bild.kamm + bild.kammHoechst)) / 2, 0, auge);
  ergebnis.oeffnung = Math.min(weitesteOeffnung(wunsch.format), Math.max(fuerDenKamm, fang.oeffnung));
  return ergebnis;
}
