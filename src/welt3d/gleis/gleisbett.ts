// Das Gleisbett: Schotter mit zwei Gleisen, Böschungen oder Mauern, Schwellen, Schienen und Zahnstange.
import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  DoubleSide,
  InstancedBufferAttribute,
  InstancedMesh,
  type Material,
  Matrix4,
  type Mesh,
  MeshBasicMaterial,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { SCHWELLEN_ABSTAND_M } from "../../zug/wagen/wagenmasse.ts";
import { nimmZahlen } from "../feldvorrat.ts";
import { stufeMalen } from "../stufen.ts";
import { stoffmuster } from "../vierecke.ts";
import { bauZiel } from "../weltstand.ts";
import { vermesseBoden } from "./bodenhoehe.ts";
import { ordneFugenUv, ordneSchwellenUv, SCHIENEN_PROFIL, SCHIENENMITTE_M, schwellenTon } from "./gleisbilder.ts";
import { neueReihe } from "./gleisbuendel.ts";
import {
  dammMaterial,
  ERDE,
  gleisFarben3d,
  schienenMaterial,
  schotterMaterial,
  schwellenMaterial,
  stossMaterial,
  zahnMaterial,
  zahnstangenMaterial,
} from "./gleisstoffe.ts";
import { GLEISABSTAND, holeGleisPunkt, linie, neuerGleispunkt, SCHIENENOBERKANTE, SCHRITT } from "./linie.ts";
import { netzWerfer } from "./netzwerfer.ts";
import { bildeFreiMaske, extrudiereQuerschnitt, type Querschnittspunkt } from "./querschnitt.ts";
import { KRONE_HOCH_M, KRONE_M, SCHOTTERFUSS_M } from "./schotterbett.ts";
import { baueUfermauern, findeUfermauern } from "./ufermauern.ts";

const SCHIENEN_TEXTUR_M = 2.6;
const SCHIENENLAENGE_M = 12;
const STUECK_PROBEN = 125;
const GLEISMITTEN = [-GLEISABSTAND / 2, GLEISABSTAND / 2] as const;

const { schotterFuss, schotterGrund, schotterKante, schatten, strang, glanz } = gleisFarben3d;

/**
 * The points run from left to right across both tracks, each with sideways offset and height in
 * metres. The ends lie at the ballast foot at height 0, where SOHLE and the slopes begin.
 */
const SCHOTTER: readonly Querschnittspunkt[] = [
  [-SCHOTTERFUSS_M, 0, schotterFuss, 1],
  [-KRONE_M, KRONE_HOCH_M, schotterGrund, 1],
  [-3.6, 0.26, schotterKante, 0],
  [-3.1, 0.26, schotterGrund, 1],
  [3.1, 0.26, schotterGrund, 1],
  [3.6, 0.26, schotterKante, 0],
  [KRONE_M, KRONE_HOCH_M, schotterGrund, 1],
  [SCHOTTERFUSS_M, 0, schotterFuss, 1],
];

/** Vom Schotterfuß nach außen, 2 : 3 geneigt: wie weit, und wie dicht dort das Gras steht. */
const HANG = [
  [0.6, 0.05],
  [1.1, 0.6],
  [1.8, 1],
] as const;

/**
 * The slope falls 2 m for every 3 m outwards: 0.6 m out it is at -0.4, 6 m out at -4. The left
 * side is reversed so that its points also run from left to right, as in the other profiles.
 */
const hangseite = (seite: 1 | -1): Querschnittspunkt[] => {
  const punkte: Querschnittspunkt[] = [
    [seite * SCHOTTERFUSS_M, 0, schotterFuss, 0],
    ...HANG.map(([p, gras]): Querschnittspunkt => [seite * (SCHOTTERFUSS_M + p), (-p * 4) / 6, ERDE, -gras]),
    [seite * (SCHOTTERFUSS_M + 6), -4, ERDE, -1],
    // Am Steilhang fällt der Boden schneller als die Böschung: Sie darf nicht in der Luft enden.
    [seite * (SCHOTTERFUSS_M + 9), -14, ERDE, -1],
  ];
  return seite > 0 ? punkte : punkte.reverse();
};

/**
 * Dips 2 cm just inside the foot, so the sole lies below the ballast's edge instead of in the same
 * plane.
 */
const SOHLE: readonly Querschnittspunkt[] = [
  [-SCHOTTERFUSS_M, 0, schotterFuss, 0],
  [-SCHOTTERFUSS_M + 0.01, -0.02, schotterFuss, 0],
  [SCHOTTERFUSS_M - 0.01, -0.02, schotterFuss, 0],
  [SCHOTTERFUSS_M, 0, schotterFuss, 0],
];
/**
 * SOHLE supplies both foot points, so the left slope drops its last point and the right one its
 * first. That makes 5 + 4 + 5 = 14 points without a duplicate.
 */
const DAMM: readonly Querschnittspunkt[] = [...hangseite(-1).slice(0, -1), ...SOHLE, ...hangseite(1).slice(1)];

const geteilt = <T extends BufferGeometry>(form: T): T => {
  form.userData.geteilt = true;
  return form;
};

/** Je Seite eines Quaders; die ersten drei sind die beiden Enden quer zum Gleis und die Oberseite. */
const ECKEN_JE_SEITE = 6;

/** Von kleinen Teilen sieht man aus der Ferne nur Enden und Oberseite. */
function nurEndenUndDeckel(form: BoxGeometry): BoxGeometry {
  // Cuts the index to the first 18 entries, three sides of two triangles each. The vertices stay,
  // so the attributes still match for merging.
  return geteilt(form).setIndex(Array.from(form.index!.array).slice(0, 3 * ECKEN_JE_SEITE));
}

function formeSchwelle(): BoxGeometry {
  const form = new BoxGeometry(2.6, 0.16, 0.26);
  ordneSchwellenUv(form);
  if (!stufeMalen.schwellenflanken) return nurEndenUndDeckel(form);
  // Die Unterseite liegt im Schotter.
  return geteilt(form).setIndex(Array.from(form.index!.array).toSpliced(3 * ECKEN_JE_SEITE, ECKEN_JE_SEITE));
}

/**
 * Built when the module loads, so stufeMalen.schwellenflanken is read once and a later change does
 * not alter the sleeper.
 */
const schwelle = formeSchwelle();
const zahn = geteilt(new BoxGeometry(0.035, 0.05, 0.13));

/** Die Fuge auf dem Schienenkopf und zu beiden Seiten die Laschen, ab der Oberkante der Schiene. */
function formeStoss(): BufferGeometry {
  // At 0.02 m high and centred at -0.007 the joint stands 3 mm above the rail head, enough to keep
  // the two surfaces from flickering into each other.
  const fuge = new BoxGeometry(0.064, 0.02, 0.025).translate(0, -0.007, 0);
  ordneFugenUv(fuge);
  const laschen = [-0.05, 0.05].map((quer) => new BoxGeometry(0.03, 0.12, 0.6).translate(quer, -0.07, 0));
  return geteilt(mergeGeometries([fuge, ...laschen].map(nurEndenUndDeckel)));
}

const stoss = formeStoss();

/**
 * Writes no colour, but still writes depth where it is drawn.
 */
const lampenschatten = new MeshBasicMaterial({ colorWrite: false, side: DoubleSide });
const SCHATTENSTREIFEN: readonly Querschnittspunkt[] = [
  [-KRONE_M, -0.1, "#000000", 0],
  [KRONE_M, -0.1, "#000000", 0],
];

/**
 * Scratch objects shared by the functions below. Their contents last until the next call, so they
 * must not be relied on across a yield.
 */
const matrix = new Matrix4();
const punkt = neuerGleispunkt();
const ton = new Color();

/** Setzt gleiche Teile auf die Linie; `lege` ruft für jedes Teil `setze` mit Streckenmeter, Versatz und Höhe. */
function reihe(
  form: BufferGeometry,
  stoff: Material,
  platz: number,
  anker: readonly [number, number],
  drehung: number,
  lege: (setze: (m: number, q: number, y: number) => number) => void,
): InstancedMesh {
  // platz is the upper limit and must cover each call of setze; the number really placed becomes
  // count afterwards, so unused places are not drawn.
  const mesh = neueReihe(form, stoff, platz);
  let zahl = 0;
  lege((m, q, y) => {
    holeGleisPunkt(m, q, punkt);
    // x and z are relative to anker while the height is absolute, which is why the mesh itself is
    // placed at y = 0. makeRotationY overwrites the whole matrix, so setPosition has to follow it.
    matrix.makeRotationY(punkt.yaw + drehung).setPosition(punkt.x - anker[0], punkt.h + y, punkt.z - anker[1]);
    mesh.setMatrixAt(zahl, matrix);
    return zahl++;
  });
  mesh.count = zahl;
  mesh.position.set(anker[0], 0, anker[1]);
  bauZiel.add(mesh);
  return mesh;
}

function* baueDamm(von: number, bis: number): Generator<void, void> {
  const frei = bildeFreiMaske();
  const mauern = yield* findeUfermauern(von, bis, SCHOTTERFUSS_M);
  // Without a wall one strip covers sole and both slopes. With walls the slopes need masks of
  // their own, so the three parts are built separately.
  if (!mauern.some((maske) => maske.includes(1))) {
    extrudiereQuerschnitt(DAMM, dammMaterial, frei, von, bis, 0, true);
    return;
  }
  extrudiereQuerschnitt(SOHLE, dammMaterial, frei, von, bis, 0, true);
  for (const [nr, seite] of [-1, 1].entries()) {
    const maske = frei.slice();
    // Samples outside the section count as wall, so a wall running on past the boundary gets no
    // stray slope there.
    const hatMauer = (i: number) => i < von || i > bis || mauern[nr][i] > 0;
    // Schon an der letzten Probe einer Mauer beginnt die Böschung: Sonst klaffte zwischen beiden ein Loch.
    for (let i = von; i <= bis; i++) if (hatMauer(i - 1) && hatMauer(i) && hatMauer(i + 1)) maske[i] = 0;
    extrudiereQuerschnitt(hangseite(seite as 1 | -1), dammMaterial, maske, von, bis, 0, true);
    yield;
  }
  yield* baueUfermauern(von, bis, SCHOTTERFUSS_M, mauern);
}

function baueZahnstange(mitte: number, von: number, bis: number, anker: readonly [number, number]): void {
  const { zahn: mitZahn, N } = linie;
  // Two upright plates, 24 mm thick, with their centres 0.13 m apart. The teeth are 0.13 m wide
  // and so reach from one centre to the other.
  for (const w of [-0.065, 0.065]) {
    const platte: Querschnittspunkt[] = [
      [mitte + w - 0.012, 0.39, schatten, 0],
      [mitte + w - 0.012, 0.59, strang, 0],
      [mitte + w + 0.012, 0.59, glanz, 0],
      [mitte + w + 0.012, 0.39, schatten, 0],
    ];
    extrudiereQuerschnitt(platte, zahnstangenMaterial, mitZahn, von, bis);
  }
  // Ten teeth per metre, counted from the start of the line. Subtracting 1e-6 absorbs rounding: at
  // 200 m a product slightly above 2000 would otherwise round up to 2001 and lose a tooth.
  const erster = Math.ceil(SCHRITT * von * 10 - 1e-6);
  const letzter = Math.ceil(SCHRITT * bis * 10 - 1e-6);
  reihe(zahn, zahnMaterial, letzter - erster, anker, 0, (setze) => {
    for (let k = erster; k < letzter; k++) {
      // The nearest sample decides whether a tooth is placed, clamped to N at the end of the line.
      if (mitZahn[Math.min(N, Math.round(k / 10 / SCHRITT))]) setze(k / 10, mitte, SCHIENENOBERKANTE);
    }
  });
}

function* baueGleis(mitte: number, von: number, bis: number): Generator<void, void> {
  const anker = [Math.round(linie.gx[von]), Math.round(linie.gz[von])] as const;
  const d0 = SCHRITT * von;
  const d1 = SCHRITT * bis;
  const quer = Math.PI / 2;
  // Sleepers sit at multiples of their spacing from the start of the line, not of the section.
  // Rounding up at both ends gives a sleeper exactly on the boundary to the following section,
  // once.
  const schwelleVon = Math.ceil(d0 / SCHWELLEN_ABSTAND_M);
  const schwelleBis = Math.ceil(d1 / SCHWELLEN_ABSTAND_M);
  const schwellen = reihe(schwelle, schwellenMaterial, schwelleBis - schwelleVon, anker, quer, (setze) => {
    for (let k = schwelleVon; k < schwelleBis; k++) {
      // The centre lies 0.23 m below the rail top; with half the height of 0.08 m the sleeper's
      // upper side ends 0.15 m below it.
      setze(SCHWELLEN_ABSTAND_M * k, mitte, SCHIENENOBERKANTE - 0.15 - 0.08);
    }
  });
  // Set before the first setColorAt, which would otherwise allocate a buffer of its own. It needs
  // the final count, so the row has to be complete.
  schwellen.instanceColor = new InstancedBufferAttribute(nimmZahlen(3 * schwellen.count), 3);
  for (let n = 0; n < schwellen.count; n++) {
    // The number depends on place and track: sleeper 100 gets 200 on the left and 201 on the
    // right. It therefore keeps its tone however the line is divided into sections.
    schwellen.setColorAt(n, schwellenTon(2 * (schwelleVon + n) + (mitte > 0 ? 1 : 0), ton));
  }
  yield;
  // bis + 1 because subarray excludes its end and the last sample belongs to the section.
  if (linie.zahn.subarray(von, bis + 1).includes(1)) yield baueZahnstange(mitte, von, bis, anker);
  const schienen = [mitte - SCHIENENMITTE_M, mitte + SCHIENENMITTE_M];
  for (const q of schienen) {
    // The profile is given relative to the rail's centre and top, so it is shifted by q and raised
    // for each rail.
    const profil = SCHIENEN_PROFIL.map(
      ([dq, y, u]): Querschnittspunkt => [q + dq, SCHIENENOBERKANTE + y, "#ffffff", 0, u],
    );
    extrudiereQuerschnitt(profil, schienenMaterial, undefined, von, bis, SCHIENEN_TEXTUR_M);
    yield;
  }
  // Joints lie at multiples of 12 m on both rails. From 250 to 500 m j runs from 21 to 41, that is
  // 252 to 492 m, which makes 21 joints and 42 parts.
  const stossVon = Math.ceil(d0 / SCHIENENLAENGE_M);
  const stossBis = Math.ceil(d1 / SCHIENENLAENGE_M);
  reihe(stoss, stossMaterial, 2 * (stossBis - stossVon), anker, quer, (setze) => {
    for (let j = stossVon; j < stossBis; j++)
      for (const q of schienen) setze(SCHIENENLAENGE_M * j, q, SCHIENENOBERKANTE);
  });
}

function baueSchotter(von: number, bis: number): void {
  const streifen = extrudiereQuerschnitt(SCHATTENSTREIFEN, lampenschatten, undefined, von, bis);
  // Layer 1 alone gives mask 2, so istKandidat refuses the strip and bundling leaves it separate.
  streifen.layers.set(1);
  netzWerfer.set(streifen, false);
  extrudiereQuerschnitt(SCHOTTER, schotterMaterial, undefined, von, bis, 0, true);
}

/** In Stücken, die je in eine Scheibe passen; das nächste beginnt, wo das vorige endet. */
export function* baueGleisbett(von: number, bis: number): Generator<void, void> {
  // Neighbouring pieces share their boundary sample, so the strips meet: 0 to 300 becomes 0 to
  // 125, 125 to 250 and 250 to 300.
  for (let a = von; a < bis; a += STUECK_PROBEN) {
    const b = Math.min(bis, a + STUECK_PROBEN);
    // Runs first so that the ground heights are already cached when the embankment is built; its
    // pauses are passed on to the caller.
    yield* vermesseBoden(a, b);
    yield baueSchotter(a, b);
    yield* baueDamm(a, b);
    for (const mitte of GLEISMITTEN) {
      yield;
      yield* baueGleis(mitte, a, b);
    }
  }
}

/** Von jedem Stoff ein Stück, damit die Shader übersetzt sind, ehe das erste Gleis liegt. */
export function gleismuster(): Mesh[] {
  const reihen = [schwellenMaterial, stossMaterial].map((stoff) => new InstancedMesh(stoss, stoff, 1));
  // Creates the instance colours, which lead three to a different shader variant. Without them the
  // coloured sleepers would compile theirs on first sight.
  reihen[0].setColorAt(0, ton);
  return [...reihen, ...[schienenMaterial, schotterMaterial, dammMaterial].map(stoffmuster)];
}
