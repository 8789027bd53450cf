// Was um eine Stelle der Strecke das Hinsehen lohnt.
import { RHEINBURG_M, rheinburgenIn } from "../../welt/bebauung/rheinburgen.ts";
import { hoeheUeberLand } from "../../welt/bebauung/wahrzeichenstand.ts";
import { JE_STUECK } from "../../welt/kachel/kacheldaten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { type Bildtafel, baumBilder, bildstand } from "../bilder/bildtafel.ts";
import { jedesFeldUm } from "../boden/blickfeld.ts";
import { gebauteKacheln } from "../boden/gebauteKacheln.ts";
import { aktiveStufe, sichtRadius, wahrzeichenRadius } from "../stufen.ts";
import { weltModell3d } from "../weltstand.ts";
import type { Blickfang } from "./blickfang.ts";

/**
 * Weights for the kinds of sight, handed on as reiz in the entries built below. A landmark gets 1
 * and a conspicuous building 0.16, so the kinds keep their ranking whatever their size or
 * distance.
 */
const REIZ = { wahrzeichen: 1, burg: 0.7, fels: 0.7, bahnhof: 0.5, bauwerk: 0.16 };
const BAHNHOF_BIS_M = 260;
const BAHNHOF_MITTE_M = 20;
/** Bis zur Uhr im Giebel. Auf dem Telefon müsste das Bild dafür so weit aufgehen, dass es länger lüde. */
const BAHNHOF_HOCH_M = aktiveStufe === "voll" ? 24 : 16;
/**
 * A sichtRadius of 1000 gives 700 m; from about 1286 m upward the cap of 900 m holds.
 */
const BAUWERK_BIS_M = Math.min(900, 0.7 * sichtRadius);
const BURG_BIS_M = 0.7 * sichtRadius;
const FELS_BREIT_M = 150;
/**
 * Matches names that end in burg, burgruine or windmuehle, or that begin with zeche_. A name with
 * burg in the middle fails.
 */
const AUFFAELLIG = /burg(ruine)?$|windmuehle$|^zeche_/;

function wahrzeichenUm(x: number, z: number): Blickfang[] {
  return weltModell3d.WAHRZEICHEN.filter((ort) => Math.hypot(ort.x - x, ort.z - z) < wahrzeichenRadius).map((ort) => ({
    ...ort,
    y: weltModell3d.welle(ort.x, ort.z),
    h: hoeheUeberLand(ort.was, ort.x, ort.z, weltModell3d.welle),
    reiz: REIZ.wahrzeichen,
  }));
}

/** Über dem Strom stehen sie frei und sind weithin zu sehen. */
function rheinburgenUm(x: number, z: number): Blickfang[] {
  const { G } = weltModell3d;
  return (G ? rheinburgenIn(G) : [])
    .filter((burg) => Math.hypot(burg.x - x, burg.z - z) < BURG_BIS_M)
    .map((burg) => ({ x: burg.x, y: weltModell3d.welle(burg.x, burg.z), z: burg.z, ...RHEINBURG_M, reiz: REIZ.burg }));
}

function felsenUm(x: number, z: number): Blickfang[] {
  // The distance is measured to the middle of the rock face, but the entry carries the first point
  // of its ridge. That point may therefore lie beyond BURG_BIS_M.
  return (weltModell3d.G?.felswaende ?? [])
    .filter(({ mitte }) => Math.hypot(mitte[0] - x, mitte[1] - z) < BURG_BIS_M)
    .map(({ ruecken: [nase], fussM, kanteM }) => {
      return { x: nase[0], y: fussM, z: nase[1], b: FELS_BREIT_M, h: kanteM - fussM, reiz: REIZ.fels };
    });
}

/** Am Gleis entlang sieht man das Haus verkürzt; steht der Zug davor, genügt sein Mittelbau. */
function bahnhoefeUm(x: number, z: number): Blickfang[] {
  const r = BAHNHOF_BIS_M;
  // The query covers a square, so a station in its corner can be up to about 368 m away. At 200 m
  // the width is 20 + 200 / 4 = 70 m, unless the building is shorter.
  return weltModell3d.netzEmpfang(x - r, z - r, x + r, z + r).map((platz) => ({
    x: platz.x,
    y: weltModell3d.hoehe(platz.x, platz.z).h,
    z: platz.z,
    b: Math.min(platz.lang, BAHNHOF_MITTE_M + Math.hypot(platz.x - x, platz.z - z) / 4),
    h: Math.min(BAHNHOF_HOCH_M, platz.lang / 2),
    reiz: REIZ.bahnhof,
  }));
}

const auffaellige = { ausgabe: -1, bilder: [] as Bildtafel[] };

/** Gesucht wird nur, wenn die Liste eine andere ist. */
function auffaelligeBilder(): readonly Bildtafel[] {
  // One sum stands for both counters, which works as long as they count upward: a rise in one and
  // an equal drop in the other would go unnoticed.
  const ausgabe = bildstand.ausgabe + bildstand.kachelausgabe;
  if (ausgabe === auffaellige.ausgabe) return auffaellige.bilder;
  auffaellige.ausgabe = ausgabe;
  auffaellige.bilder = baumBilder.filter(
    ({ art, licht }) => art === "haus" && (licht?.rolle === "kirche" || AUFFAELLIG.test(licht?.name ?? "")),
  );
  return auffaellige.bilder;
}

function bauwerkeUm(x: number, z: number): Blickfang[] {
  const bilder = auffaelligeBilder();
  const faenge: Blickfang[] = [];
  // Tiles that are not built yet yield an empty list. In a built one, nr picks the instances of a
  // picture, stored flat: JE_STUECK numbers apiece, the first three being x, y and z.
  jedesFeldUm({ x, z }, BAUWERK_BIS_M, KACHEL_M, (i, j) => {
    const kachel = gebauteKacheln.get(`${i}|${j}`);
    for (const { nr, b, h } of bilder) {
      const stuecke = kachel?.baeume[nr] ?? [];
      for (let k = 0; k < stuecke.length; k += JE_STUECK) {
        faenge.push({ x: stuecke[k], y: stuecke[k + 1], z: stuecke[k + 2], b, h, reiz: REIZ.bauwerk });
      }
    }
  });
  return faenge;
}

export const sehenswertesUm = (x: number, z: number): Blickfang[] => [
  ...wahrzeichenUm(x, z),
  ...rheinburgenUm(x, z),
  ...felsenUm(x, z),
  ...bahnhoefeUm(x, z),
  ...bauwerkeUm(x, z),
];
