// Wo an einem Zug Funken und Sand entspringen können, einmal je Zug vermessen.
import type { Vector3 } from "three";
import { ZEICHEN_EINHEITEN_JE_METER as JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { EINHEIT_JE_METER as METER } from "../../../zug/strecke/seitenbild.ts";
import { neueGleislage, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import type { Wagenreihe } from "../../wagen/wagenreihe.ts";
import { type Bildrad, bildXZuStreckeM } from "../../zug/bild/bildmass.ts";
import { gleisImZug, type Zugverband } from "../../zug/verband/zugverband.ts";
import type { Bremsquelle, Schlupfquelle } from "./funkenflug.ts";
import type { Sandquelle } from "./sandstrahl.ts";
import { AUF_DER_KARTE, SCHIENE_QUER_M, type Zugpunkt } from "./zugraum.ts";

/**
 * quer is the signed distance sideways from the middle of the track; its sign tells the two rails
 * apart.
 */
interface Raumpunkt extends Zugpunkt {
  quer: number;
}

/**
 * x is the wheel's centre, but y is its lowest point, with y growing downwards; the centre thus
 * lies at y - r. The entries in klotz are relative to this point.
 */
interface Rad extends Zugpunkt {
  r: number;
  treibt: boolean;
  klotz: Zugpunkt[];
}

/** Die Quellen eines Fahrzeugs; ihr x gilt, solange seine Karte bei `mitteM` steht. */
export interface Fahrwerk {
  mitteM: number;
  /** zählt nur die Wagen, ab 1; 0 bei Lok und Tender */
  nummer: number;
  /**
   * The sources' x values are absolute in train space, while their klotz and rohr offsets are
   * relative to the source.
   */
  bremsen: Bremsquelle[];
  schlupf: Schlupfquelle[];
  /** je Fahrtrichtung */
  sandVor: Sandquelle[];
  sandZurueck: Sandquelle[];
}

const AUS_DEM_BILD = METER / JE_METER;
const SEITEN = [-1, 1];
/**
 * Scratch object shared by every call; the next gleisImZug overwrites it, so values needed longer
 * must be taken out first.
 */
const lage = neueGleislage();

/** Ein Punkt der Welt nahe `beiM` im Zugraum. */
export function inDenZugraum(zug: Zugverband, beiM: number, ort: Vector3, ziel: Raumpunkt): Raumpunkt {
  // Copies the first track position before lage is reused. The way along the tangent gives a
  // better place: a point 3 along it from beiM = 100 lies at 103, or at 97 with richtung -1.
  // Height and quer are then measured there, so the track may bend a little in between. The
  // farther ort is from beiM, the worse this one step fits a curve.
  const { x, z, tx, tz } = gleisImZug(zug, beiM, lage);
  const imZugM = beiM + zug.richtung * ((ort.x - x) * tx + (ort.z - z) * tz);
  gleisImZug(zug, imZugM, lage);
  ziel.x = imZugM * METER;
  // Counted downwards from the top of the rail, so points above it are negative.
  ziel.y = (lage.h + SCHIENENOBERKANTE - ort.y) * METER;
  ziel.quer = (ort.z - lage.z) * lage.tx - (ort.x - lage.x) * lage.tz;
  return ziel;
}

function punkteAm(zug: Zugverband, nr: number, orte: readonly Vector3[]): Raumpunkt[] {
  return orte.map((ort) => inDenZugraum(zug, zug.teile[nr].mitteM, ort, { x: 0, y: 0, quer: 0 }));
}

/** Ohne Modell null. */
function bremsKloetze3d(zug: Zugverband, nr: number, reihe: Wagenreihe | null): Raumpunkt[] | null {
  const { art } = zug.fahrzeuge[nr];
  if (art === "waggon") {
    const wagen = reihe?.wagen[nr];
    if (!wagen) return null;
    // applyMatrix4 changes its vector in place; without the clone the wagon's stored measures
    // would be transformed again at each survey.
    const orte = wagen.masse.kloetze.map((ort) => ort.clone().applyMatrix4(wagen.stand.matrix));
    return punkteAm(zug, nr, orte);
  }
  if (!zug.lok3d) return null;
  // Only with a tender in the train must the model's blocks be divided between the two vehicles.
  const allein = !zug.fahrzeuge.some((fahrzeug) => fahrzeug.art === "tender");
  return punkteAm(zug, nr, zug.lok3d.punkte("klotz", allein ? undefined : art));
}

/**
 * Turns a wheel from the picture into train space. The x offsets of the blocks change sign on the
 * way, and their y is taken from the wheel's lowest point.
 */
function radAus(zug: Zugverband, nr: number, { x, y, r, kennung, klotz }: Bildrad): Rad {
  return {
    x: bildXZuStreckeM(zug.teile[nr], x) * METER,
    y: (y + r) * AUS_DEM_BILD,
    r: r * AUS_DEM_BILD,
    treibt: /^(treib|kuppel)/.test(kennung),
    klotz: klotz.map((k) => ({ x: (x - k.x) * AUS_DEM_BILD, y: (k.y - y - r) * AUS_DEM_BILD })),
  };
}

/**
 * Needs at least one wheel, as reduce without a start value throws on an empty list. On a tie the
 * earlier wheel wins.
 */
const naechstes = (raeder: readonly Rad[], abstand: (rad: Rad) => number) =>
  raeder.reduce((a, b) => (abstand(b) < abstand(a) ? b : a));

/**
 * Without a model each wheel gets one source in the plane of the card; with one it gets a source
 * per side, placed by the blocks found there.
 */
function bremsquellen(raeder: readonly Rad[], kloetze: readonly Raumpunkt[] | null): Bremsquelle[] {
  const quelle = ({ y, r }: Rad, x: number, quer: number, klotz: Zugpunkt[]): Bremsquelle => {
    return { art: "bremse", x, y, r, quer, klotz, staerke: 0, blockiert: false, rest: Math.random() };
  };
  if (!kloetze) return raeder.map((rad) => quelle(rad, rad.x, AUF_DER_KARTE, rad.klotz));
  // Measures how far a block lies from each wheel's rim, not from its centre, so a big wheel does
  // not lose its blocks to a small neighbour.
  const radVon = (k: Zugpunkt) => naechstes(raeder, ({ x, y, r }) => Math.abs(Math.hypot(k.x - x, k.y - y + r) - r));
  return raeder.flatMap((rad) =>
    SEITEN.map((seite) => {
      const eigene = kloetze.filter((k) => Math.sign(k.quer) === seite && radVon(k) === rad);
      // If the model has blocks but none here, this wheel side has none; if it has no blocks at
      // all, those from the picture stand in.
      if (eigene.length === 0) return quelle(rad, rad.x, seite * SCHIENE_QUER_M, kloetze.length > 0 ? [] : rad.klotz);
      // One radius from the first block towards the wheel: a wheel at 10 with r = 1 and a block at
      // 11.1 gives 10.1, so the rim meets the block.
      const x = eigene[0].x + Math.sign(rad.x - eigene[0].x) * rad.r;
      const quer = eigene.reduce((summe, k) => summe + k.quer, 0) / eigene.length;
      const klotz = eigene.map((k) => ({ x: k.x - x, y: k.y - rad.y }));
      return quelle(rad, x, quer, klotz);
    }),
  );
}

/**
 * Called once per direction and builds new objects each time. If both directions shared sources,
 * rueckeFahrwerk would shift them twice.
 */
function sandquellen(treibraeder: Rad[], rohre: Raumpunkt[], seiten: number[], richtung: number): Sandquelle[] {
  if (treibraeder.length === 0) return [];
  const quelle = ({ x, y, r }: Rad, quer: number, rohr?: Zugpunkt): Sandquelle => {
    return {
      x,
      y,
      r,
      quer,
      rohr: rohr && { x: rohr.x - x, y: rohr.y - y },
      staerke: 0,
      dichte: 3,
      liegenS: 1.5,
      rest: 0,
    };
  };
  // The foremost wheel in the direction of travel: largest x for 1, smallest for -1.
  const vorderstes = naechstes(treibraeder, ({ x }) => -richtung * x);
  if (rohre.length === 0) return seiten.map((quer) => quelle(vorderstes, quer));
  const radVon = (rohr: Zugpunkt) => naechstes(treibraeder, ({ x }) => Math.abs(rohr.x - x));
  const alle = rohre.map((rohr) => quelle(radVon(rohr), rohr.quer, rohr));
  // Sand must fall ahead of its wheel. A pipe at 12 beside a wheel at 10 has offset 2 and serves
  // direction 1; if no pipe lies ahead, all of them are used.
  const voraus = alle.filter(({ rohr }) => Math.sign(rohr?.x ?? 0) === richtung);
  return voraus.length > 0 ? voraus : alle;
}

/** Der Zug muss für dieses Bild gestellt sein. */
export function vermesseFahrwerke(zug: Zugverband, reihe: Wagenreihe | null): Fahrwerk[] {
  // With a model there is a place on each rail, otherwise a single one in the card's plane.
  const seiten = zug.lok3d ? SEITEN.map((seite) => seite * SCHIENE_QUER_M) : [AUF_DER_KARTE];
  let wagen = 0;
  return zug.fahrzeuge.map(({ art }, nr) => {
    const raeder = zug.zugMasse[nr].raeder.map((rad) => radAus(zug, nr, rad));
    // Sources for slip and sand arise only at the engine; other vehicles get empty lists.
    const treibraeder = nr === zug.lokNr ? raeder.filter(({ treibt }) => treibt) : [];
    const rohre = nr === zug.lokNr ? punkteAm(zug, nr, zug.lok3d?.punkte("sand") ?? []) : [];
    const schleudernd = ({ x, y, r }: Rad, quer: number): Schlupfquelle => {
      return { art: "schlupf", x, y, r, quer, staerke: 1, hoechstMs: 0, zug: 1, rest: 0 };
    };
    return {
      mitteM: zug.teile[nr].mitteM,
      nummer: art === "waggon" ? ++wagen : 0,
      bremsen: bremsquellen(raeder, bremsKloetze3d(zug, nr, reihe)),
      schlupf: treibraeder.flatMap((rad) => seiten.map((quer) => schleudernd(rad, quer))),
      sandVor: sandquellen(treibraeder, rohre, seiten, 1),
      sandZurueck: sandquellen(treibraeder, rohre, seiten, -1),
    };
  });
}

/** Die Quellen folgen dem Spiel der Kupplungen. */
export function rueckeFahrwerk(werk: Fahrwerk, { mitteM }: { mitteM: number }): void {
  // Moves by the difference since the last call, so it may run every frame without adding up the
  // same shift again. Blocks and pipes follow by themselves, being relative to their source.
  const dx = (mitteM - werk.mitteM) * METER;
  if (dx === 0) return;
  werk.mitteM = mitteM;
  for (const quelle of werk.bremsen) quelle.x += dx;
  for (const quelle of werk.schlupf) quelle.x += dx;
  for (const quelle of werk.sandVor) quelle.x += dx;
  for (const quelle of werk.sandZurueck) quelle.x += dx;
}
