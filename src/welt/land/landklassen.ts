// Landklassen: ein Byte je 50-m-Zelle eines Blocks von 2000 m, aus Gelände, Gewässern, Orten und der Landschaft,
// die das Netz entlang seiner Linien nennt. Gleiche Zelle, gleiche Klasse in jedem Faden.
import { felshoehe } from "../gegend/felswaende.ts";
import type { Gegend, Wasserlauf } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { glaettePolylinie } from "../strassen/polylinie.ts";
import type { Landschaftslauf, Netzpunkte } from "../welttypen.ts";
import { RUNDUM, streuwert } from "../zellen.ts";
import { aufBergweide, berghoefeUm, HOF_AM_GLEIS, hofplaetze, istGerodet, type Rodungsplatz } from "./rodungen.ts";
import { type Aussichten, schneisenIn } from "./schneisen.ts";

/**
 * The class store holds the same block size, cell size and cell count in constants of its own, so
 * a change here has to be made there too.
 */
export const BLOCK_M = 2000;
export const BLOCK_ZELLEN = 40;
const ZELLE_M = BLOCK_M / BLOCK_ZELLEN;

/**
 * The numbers are compared by size as well: istFlur takes everything up to acker, klassenRechnen
 * lets places spread over values up to 2, and bergsturzKlasse leaves 4, 5 and 9 to 17 alone.
 * Renumbering a class means revisiting those tests.
 */
export const LANDKLASSE = {
  wiese: 0,
  acker: 1,
  wald: 2,
  saum: 3,
  ort: 4,
  werk: 5,
  fels: 6,
  geroell: 7,
  firn: 8,
  wasser: 9,
  reben: 10,
  sturzplatten: 18,
  sturztruemmer: 19,
} as const;

/** 11 entsteht hier nie, zählt aber überall als Ort. */
export const istWohnort = (klasse: number) => klasse === LANDKLASSE.ort || klasse === 11;
export const istBebaut = (klasse: number) => istWohnort(klasse) || klasse === LANDKLASSE.werk;
/** Wiese oder Acker */
export const istFlur = (klasse: number) => klasse <= LANDKLASSE.acker;
export const istWasser = (gegend: Gegend, x: number, z: number) => gegend.klasse(x, z) === LANDKLASSE.wasser;
export const KLASSE_UNBEKANNT = 255;

/**
 * Looked up by zone name. A zone missing here counts as radius 0 and yields no place; the same
 * holds for works in the table below.
 */
const SIEDLUNG_RADIUS_M: Readonly<Record<string, number>> = {
  stadt_kern: 800,
  stadt_dicht: 600,
  stadt_rand: 420,
  stadtufer: 400,
  dorf_kern: 300,
  dorf_rand: 210,
  weiler: 110,
};
const WERK_RADIUS_M: Readonly<Record<string, number>> = {
  industrie_leicht: 260,
  industrie_schwer: 380,
  steinbruch: 160,
};
/** Fabriken stehen an der Bahn, nicht auf dem Berg über ihr. */
const WERK_UEBER_BAHN_M = 30;
export const GLEIS_NAH_M = 6000;
/**
 * Serves both as search margin around the block and as the limit beyond which a cell forgets its
 * line point. It must not drop below GLEIS_NAH_M, or cells in between would be classed as if no
 * line were near.
 */
const GLEIS_SICHT_M = 7500;
/** Steigungen: Eine Felswand ist nur daneben kahl, nicht auf ihrem Rücken; und so steil mäht niemand zwischen Reben. */
const FELSWAND_AB = 0.6;
const REBLAND_STEIL = 0.4;
/** Am Meer lassen Dörfer Deich, Strand und Kai frei; dann sieht man es auch vom Zug. */
const STRAND_M = 100;
/** Neben dem Gleis ist Land, auch wo der Fluss auf der Karte breiter ist. */
const GLEIS_TROCKEN_M = 40;

/**
 * Longitude and latitude, turned into world metres by zuLage. imPolygon joins the last corner to
 * the first, so the ring need not be closed here.
 */
const BERGSTURZ_PLATTEN: readonly Punkt[] = [
  [8.5585, 47.0812],
  [8.5632, 47.0819],
  [8.569, 47.0812],
  [8.5725, 47.079],
  [8.5725, 47.074],
  [8.57, 47.069],
  [8.565, 47.0665],
  [8.56, 47.068],
  [8.557, 47.072],
  [8.556, 47.077],
];
const BERGSTURZ_TRUEMMER: readonly Punkt[] = [
  [8.559, 47.068],
  [8.565, 47.066],
  [8.57, 47.064],
  [8.573, 47.059],
  [8.579, 47.056],
  [8.586, 47.052],
  [8.594, 47.046],
  [8.601, 47.04],
  [8.597, 47.035],
  [8.585, 47.036],
  [8.574, 47.038],
  [8.562, 47.04],
  [8.553, 47.042],
  [8.544, 47.045],
  [8.536, 47.048],
  [8.533, 47.051],
  [8.54, 47.054],
  [8.548, 47.057],
  [8.555, 47.059],
  [8.558, 47.063],
];
const BERGSTURZ_PLATTEN_HOEHE_M = 1050;

/** Wertrauschen in [0, 1). */
export function wertRauschen(x: number, z: number): number {
  const i = Math.floor(x);
  const j = Math.floor(z);
  const u = x - i;
  const v = z - j;
  // These weights have zero slope at 0 and 1, so the noise shows no creases along its grid lines.
  // For u = 0.25 the weight is 0.0625 · 2.5 ≈ 0.16.
  const wu = u * u * (3 - 2 * u);
  const wv = v * v * (3 - 2 * v);
  const oben = streuwert(i, j) * (1 - wu) + streuwert(i + 1, j) * wu;
  const unten = streuwert(i, j + 1) * (1 - wu) + streuwert(i + 1, j + 1) * wu;
  return oben * (1 - wv) + unten * wv;
}

const ORT_RADIUS_M = [1300, 650, 240, 90] as const;

/**
 * With a known population the radius grows with its square root, so the area grows with the number
 * of people: 10,000 give 700 m. It stays at 70 m up to 100 people and at 1500 m from about 46,000.
 * Without a population the class picks the radius.
 */
export function ortRadius([, , klasse, einwohner]: Gegend["orte"][number]): number {
  if (einwohner <= 0) return ORT_RADIUS_M[klasse];
  return Math.min(1500, Math.max(70, 7 * Math.sqrt(einwohner)));
}

interface Ortsraster {
  version: number;
  zellen: Map<string, Gegend["orte"]>;
}
const ortsraster = new WeakMap<Gegend, Ortsraster>();

/** Orte der neun 2000-m-Zellen um den Punkt; das Raster folgt den geladenen Kacheln. */
function orteNahe(gegend: Gegend, x: number, z: number): Gegend["orte"] {
  let raster = ortsraster.get(gegend);
  // Also true on the first call, when there is no raster yet. Places are sorted into cells again
  // only after the version changes, so a change to the list without a new version goes unnoticed.
  if (raster?.version !== gegend.stand.version) {
    raster = { version: gegend.stand.version, zellen: new Map() };
    for (const ort of gegend.orte) {
      const zelle = Math.floor(ort[0] / BLOCK_M) + "|" + Math.floor(ort[1] / BLOCK_M);
      const liste = raster.zellen.get(zelle);
      if (liste) liste.push(ort);
      else raster.zellen.set(zelle, [ort]);
    }
    ortsraster.set(gegend, raster);
  }
  const i = Math.floor(x / BLOCK_M);
  const j = Math.floor(z / BLOCK_M);
  const nahe: Gegend["orte"] = [];
  for (let b = j - 1; b <= j + 1; b++) {
    for (let a = i - 1; a <= i + 1; a++) nahe.push(...(raster.zellen.get(a + "|" + b) ?? []));
  }
  return nahe;
}

/**
 * Even-odd rule: each edge crossed on the way towards larger x flips the result. An edge counts
 * only if its ends lie on different sides of z, which also skips horizontal edges, so the division
 * never meets zero.
 */
export function imPolygon(ecken: readonly Punkt[], x: number, z: number): boolean {
  let innen = false;
  for (let i = 0, j = ecken.length - 1; i < ecken.length; j = i++) {
    const [xi, zi] = ecken[i];
    const [xj, zj] = ecken[j];
    if (zi > z !== zj > z && x < ((xj - xi) * (z - zi)) / (zj - zi) + xi) innen = !innen;
  }
  return innen;
}

interface Sturzgebiet {
  platten: Punkt[];
  truemmer: Punkt[];
  kasten: [number, number, number, number];
}
const sturzgebiete = new WeakMap<Gegend, Sturzgebiet | { fehlt: true }>();

/**
 * Projects both outlines once per Gegend and remembers a failure too, so an area without finite
 * coordinates is not tried again for every cell. The 200 m margin of the box covers the shift of
 * up to 80 m that bergsturzKlasse applies to a point after the box test.
 */
function sturzgebietVon(gegend: Gegend): Sturzgebiet | null {
  let gebiet = sturzgebiete.get(gegend);
  if (!gebiet) {
    const platten = BERGSTURZ_PLATTEN.map(([laenge, breite]) => gegend.zuLage(laenge, breite));
    const truemmer = BERGSTURZ_TRUEMMER.map(([laenge, breite]) => gegend.zuLage(laenge, breite));
    const alle = [...platten, ...truemmer];
    if (alle.flat().every(Number.isFinite)) {
      const xs = alle.map(([x]) => x);
      const zs = alle.map(([, z]) => z);
      const kasten: Sturzgebiet["kasten"] = [
        Math.min(...xs) - 200,
        Math.min(...zs) - 200,
        Math.max(...xs) + 200,
        Math.max(...zs) + 200,
      ];
      gebiet = { platten, truemmer, kasten };
    } else gebiet = { fehlt: true };
    sturzgebiete.set(gegend, gebiet);
  }
  return "fehlt" in gebiet ? null : gebiet;
}

/** Der Bergsturz von 1806 deckt alles zu außer Orten, Werken, Wasser und Reben. */
function bergsturzKlasse(gegend: Gegend, x: number, z: number, hoehe: number, klasse: number): number {
  if (klasse === 4 || klasse === 5 || (klasse >= 9 && klasse <= 17)) return klasse;
  const gebiet = sturzgebietVon(gegend);
  if (!gebiet) return klasse;
  const [x0, z0, x1, z1] = gebiet.kasten;
  if (x < x0 || x > x1 || z < z0 || z > z1) return klasse;
  const wx = x + (wertRauschen(x / 180 + 2.1, z / 180 + 8.3) - 0.5) * 160;
  const wz = z + (wertRauschen(x / 180 + 5.7, z / 180 + 1.9) - 0.5) * 160;
  if (imPolygon(gebiet.platten, wx, wz)) {
    // The border between slabs and rubble wavers by up to 60 m around the set height, so it lies
    // between 990 and 1110 m.
    const grenze = BERGSTURZ_PLATTEN_HOEHE_M + (wertRauschen(x / 140, z / 140 + 4) - 0.5) * 120;
    return hoehe > grenze ? LANDKLASSE.sturzplatten : LANDKLASSE.sturztruemmer;
  }
  const imTruemmerfeld = imPolygon(gebiet.truemmer, wx, wz) && wertRauschen(x / 150 + 9.1, z / 150 + 3.3) > 0.38;
  return imTruemmerfeld ? LANDKLASSE.sturztruemmer : klasse;
}

interface Flusslauf {
  kasten: [number, number, number, number];
  glatt: Punkt[];
}
const flusslaeufe = new WeakMap<Wasserlauf, Flusslauf>();

/**
 * Remembers box and smoothed course per river object; points changed later in the same object are
 * not picked up. The box comes from the raw points. Reading glatt, even by destructuring, starts
 * the smoothing, while reading kasten alone does not.
 */
export function flusslaufVon(fluss: Wasserlauf): Flusslauf {
  let lauf = flusslaeufe.get(fluss);
  if (!lauf) {
    const kasten: Flusslauf["kasten"] = [Infinity, Infinity, -Infinity, -Infinity];
    for (const [x, z] of fluss.p) {
      if (x < kasten[0]) kasten[0] = x;
      if (z < kasten[1]) kasten[1] = z;
      if (x > kasten[2]) kasten[2] = x;
      if (z > kasten[3]) kasten[3] = z;
    }
    let punkte: Punkt[] | undefined;
    lauf = {
      kasten,
      // Von den meisten Flüssen wird nur gefragt, wo sie liegen.
      get glatt() {
        return (punkte ??= glaettePolylinie(fluss.p, fluss.art === "river" ? 60 : 25));
      },
    };
    flusslaeufe.set(fluss, lauf);
  }
  return lauf;
}

/** Woher die Linien und ihre Landschaft kommen: aus den Netzstücken oder aus der Fahrt selbst. */
interface Landquelle {
  gegend: Gegend;
  /**
   * The columns of the result run in parallel: the number of a point in x and z also finds its
   * landscape in zone, which may be undefined.
   */
  punkte(x0: number, z0: number, x1: number, z1: number): Netzpunkte;
  aussichten: Aussichten;
  /** Hier summieren sich die Millisekunden der beiden teuren Schritte. */
  teile?: Record<string, number>;
}

/**
 * Row length of the height grid, with one extra cell at either end. Cell (r, c) of the block sits
 * at (r + 1) · REIHE + c + 1, so cell (0, 0) is at index 43.
 */
const REIHE = BLOCK_ZELLEN + 2;
const WALDRAND_M = 220;

interface Zelle extends Rodungsplatz {
  gerodet: boolean;
  /** Anteil des Gefälles nach Süden */
  suedhang: number;
  /**
   * U changes over about 130 m and O over about 400 m, both within [0, 1). They depend on world
   * coordinates alone, so frayed borders continue across block edges.
   */
  U: number;
  O: number;
}

const FIRN_AB_M = 2900;
const FIRN_BIS_STEIGUNG = 0.5;
const GEROELL_AB_M = 2400;
const FELS_AB_STEIGUNG = 1.6;
/** So hoch hält sich auf weniger steilem Grund kein Boden mehr. */
const KARG_AB_M = 1300;
const KARGER_FELS_AB_STEIGUNG = 1.1;
const ACKER_BIS_M = 1000;
const ACKER_BIS_STEIGUNG = 0.12;

const liegtFirn = ({ hoehe, steigung }: Zelle) => hoehe > FIRN_AB_M && steigung < FIRN_BIS_STEIGUNG;
/**
 * A slope of 1.2 is rock at 1400 m but not at 1000 m; above 1.6 the height no longer matters.
 */
const istFels = ({ hoehe, steigung }: Zelle) =>
  steigung > FELS_AB_STEIGUNG || (steigung > KARGER_FELS_AB_STEIGUNG && hoehe > KARG_AB_M);
const taugtZumAcker = ({ hoehe, steigung, U }: Zelle) =>
  steigung < ACKER_BIS_STEIGUNG && hoehe < ACKER_BIS_M && U > 0.3;

/**
 * Classes cells without a line nearby from terrain and forest map alone. Firn and rock come before
 * scree, and all three before forest. The value 255 stands for no entry and has to be excluded
 * explicitly, because it would pass the test for 2 or more.
 */
function ferneKlasse(gegend: Gegend, zelle: Zelle): number {
  const wald = gegend.wald(zelle.x, zelle.z);
  if (liegtFirn(zelle)) return LANDKLASSE.firn;
  if (istFels(zelle)) return LANDKLASSE.fels;
  if (zelle.hoehe > GEROELL_AB_M) return LANDKLASSE.geroell;
  if (wald !== 255 && wald >= 2) return LANDKLASSE.wald;
  return taugtZumAcker(zelle) ? LANDKLASSE.acker : LANDKLASSE.wiese;
}

function waldanteil(gegend: Gegend, zelle: Zelle, zone: string, hang: string, gleisM: number): number {
  const { x, z, hoehe, steigung, O } = zelle;
  // Verschoben gelesen verliert die Waldkarte ihre Ecken.
  const dichte = gegend.wald(x + WALDRAND_M * (zelle.U - 0.5), z + WALDRAND_M * (wertRauschen(x / 150, z / 150) - 0.5));
  // A map entry settles the matter: 2 becomes a share of 0.67, and 0 means no forest. The guesses
  // from zone, slope and height below apply only where the map has no entry.
  if (dichte !== 255) return dichte / 3;
  if ((zone === "wald_dicht" || zone === "nadelwald" || zone === "waldrand") && gleisM < 1500 + 800 * O) return 0.9;
  if ((hang === "bewaldet" || hang === "talflanke") && steigung > 0.2 && gleisM > 120) return 0.85;
  if (steigung > 0.42 && hoehe < 1900) return 0.8;
  return hoehe < 1800 && O > 0.66 ? 0.7 : 0;
}

function istWald(gegend: Gegend, zelle: Zelle, zone: string, hang: string, gleisM: number): boolean {
  const { x, z, hoehe, steigung, U } = zelle;
  if (gleisM < 14 || zelle.gerodet) return false;
  const anteil = waldanteil(gegend, zelle, zone, hang, gleisM);
  if (anteil <= 0) return false;
  const almwiesen = hoehe > 800 && steigung > 0.15 ? 0.33 * Math.min(1, (hoehe - 800) / 300) : 0;
  const schwelle = gegend.land === "CH" ? almwiesen : 0.1;
  // The share decides how much of the noise passes: at 0.67 all cells with U below about 0.73 do,
  // and from about 0.91 every one does. The second, broader noise then cuts clearings, which in
  // Switzerland appear only on slopes above 800 m and reach full size at 1100 m.
  return U < 1.1 * anteil && wertRauschen(x / 260 + 3.7, z / 260 + 1.3) > schwelle;
}

const MEERESHOEHE_M = 0.8;
const SEEN_BIS_M = 2500;
const SEE_AB_GLEIS_M = 30;
const SPIEGEL_TOLERANZ_M = 0.25;
const RINGSUM_60M: readonly (readonly [dx: number, dz: number])[] = [
  [60, 0],
  [-60, 0],
  [0, 60],
  [0, -60],
];

/** Wo die Wasserkarte nichts weiß, ist ganz ebenes Land ein See. */
function istUnkartiertesWasser(gegend: Gegend, { x, z, hoehe }: Zelle, gleisM: number): boolean {
  // Guessing is allowed only where the water map has no entry. Land at sea level counts as water
  // even beside the track, whereas the test for a flat lake keeps its distance; its four extra
  // height reads come last.
  if (gegend.wasser(x, z) !== 255) return false;
  if (hoehe <= MEERESHOEHE_M) return true;
  if (hoehe >= SEEN_BIS_M || gleisM <= SEE_AB_GLEIS_M) return false;
  return RINGSUM_60M.every(([dx, dz]) => Math.abs(gegend.hoehe(x + dx, z + dz) - hoehe) < SPIEGEL_TOLERANZ_M);
}

const ORT_BIS_STEIGUNG = 0.35;
const STEINBRUCHWAND_AB_STEIGUNG = 0.45;

/** Orte und Werke liegen um die Bahn, am Rand ausgefranst. */
function bebauteKlasse(zelle: Zelle, zone: string, gleisM: number, bahnhoehe: () => number): number | undefined {
  const { hoehe, steigung, U } = zelle;
  // Frays the edge: a dorf_kern of 300 m reaches 210 m where U is 0 and almost 390 m where U nears
  // 1.
  const reicht = 0.7 + 0.6 * U;
  if (gleisM < (SIEDLUNG_RADIUS_M[zone] ?? 0) * reicht && steigung < ORT_BIS_STEIGUNG) return LANDKLASSE.ort;
  // Zones without works have radius 0 and always leave here, since no distance is negative. The
  // height of the line is therefore read only for real works zones.
  if (gleisM >= (WERK_RADIUS_M[zone] ?? 0) * reicht) return undefined;
  if (zone === "steinbruch") return steigung > STEINBRUCHWAND_AB_STEIGUNG ? LANDKLASSE.fels : LANDKLASSE.saum;
  return hoehe < bahnhoehe() + WERK_UEBER_BAHN_M ? LANDKLASSE.werk : undefined;
}

const REBEN_AB_STEIGUNG = 0.06;
const REBEN_BIS_STEIGUNG = 0.6;
const REBEN_BIS_GLEIS_M = 700;
const FELSHANG_AB_STEIGUNG = 0.6;

function hangklasse({ steigung, suedhang, U }: Zelle, zone: string, hang: string, gleisM: number): number | undefined {
  const rebland = zone === "weinberg" || hang === "rebhang";
  // suedhang runs from −1 for a slope facing due north to 1 for due south. The threshold wavers
  // between 0.15 and 0.45, so vineyards do not end along a straight line.
  const sonnig = suedhang > 0.3 + 0.3 * (U - 0.5);
  const traegtReben = steigung > REBEN_AB_STEIGUNG && steigung < REBEN_BIS_STEIGUNG && sonnig;
  if (rebland && traegtReben && gleisM < REBEN_BIS_GLEIS_M) return LANDKLASSE.reben;
  if (hang === "felswand" && steigung > FELSHANG_AB_STEIGUNG) return LANDKLASSE.fels;
  // Wo keine Rebe steht und kein Vieh, wächst Gebüsch.
  return rebland && steigung > REBLAND_STEIL ? LANDKLASSE.saum : undefined;
}

const FELDER_AB_GLEIS_M = 400;

/** Nah an der Bahn wird nur bestellt, wo ihre Landschaft Felder nennt. */
function istAcker(zelle: Zelle, zone: string, gleisM: number): boolean {
  if (zone === "alm" || zone === "ried") return false;
  return (zone.startsWith("feld") || gleisM > FELDER_AB_GLEIS_M) && taugtZumAcker(zelle);
}

/** Die erste Klasse, die passt, gilt. */
function naheKlasse(
  gegend: Gegend,
  zelle: Zelle,
  lauf: Landschaftslauf | undefined,
  gleisM: number,
  bahnhoehe: () => number,
): number {
  const { x, z, hoehe, steigung } = zelle;
  const zone = lauf?.art ?? "";
  const hang = lauf?.hang ?? "";
  if (istUnkartiertesWasser(gegend, zelle, gleisM)) return LANDKLASSE.wasser;
  if (liegtFirn(zelle)) return LANDKLASSE.firn;
  if (istFels(zelle)) return LANDKLASSE.fels;
  if (steigung > FELSWAND_AB && felshoehe(gegend.felswaende ?? [], x, z) > hoehe - 1) return LANDKLASSE.fels;
  if (hoehe > GEROELL_AB_M) return LANDKLASSE.geroell;
  // Both helpers return undefined for no match, and buildings win over vines. Nature comes before
  // both: a village cell on rock or firn has already been decided above.
  const genutzt = bebauteKlasse(zelle, zone, gleisM, bahnhoehe) ?? hangklasse(zelle, zone, hang, gleisM);
  if (genutzt !== undefined) return genutzt;
  if (istWald(gegend, zelle, zone, hang, gleisM)) return LANDKLASSE.wald;
  return istAcker(zelle, zone, gleisM) ? LANDKLASSE.acker : LANDKLASSE.wiese;
}

/** Abstand jeder Zelle zum nächsten Linienpunkt und dessen Nummer, −1 ohne. */
function sucheLinien(punkte: Netzpunkte, x0: number, z0: number): { abstand: Float32Array; punkt: Int32Array } {
  const zahl = BLOCK_ZELLEN * BLOCK_ZELLEN;
  const abstand = new Float32Array(zahl).fill(Infinity);
  const punkt = new Int32Array(zahl).fill(-1);
  for (let k = 0; k < punkte.x.length; k++) {
    const px = punkte.x[k] - x0;
    const pz = punkte.z[k] - z0;
    for (let r = 0, index = 0; r < BLOCK_ZELLEN; r++) {
      const dz = (r + 0.5) * ZELLE_M - pz;
      for (let c = 0; c < BLOCK_ZELLEN; c++, index++) {
        const dx = (c + 0.5) * ZELLE_M - px;
        // Squared distances suffice for comparing; the root follows once per cell at the end. On a
        // tie the earlier point stays.
        const d2 = dx * dx + dz * dz;
        if (d2 >= abstand[index]) continue;
        abstand[index] = d2;
        punkt[index] = k;
      }
    }
  }
  for (let index = 0; index < zahl; index++) {
    abstand[index] = Math.sqrt(abstand[index]);
    // Only the number is cleared, the distance remains. Whoever looks up a line point must
    // therefore check for −1 and cannot rely on the distance alone.
    if (abstand[index] > GLEIS_SICHT_M) punkt[index] = -1;
  }
  return { abstand, punkt };
}

function fluesseAm(gegend: Gegend, x0: number, z0: number): Wasserlauf[] {
  return gegend.fluesse.filter((fluss) => {
    const [a, b, c, d] = flusslaufVon(fluss).kasten;
    // The box encloses only the centre line, so half the width is added on each side; otherwise a
    // river running just outside the block would be missed.
    const weit = fluss.b / 2;
    return a - weit <= x0 + BLOCK_M && c + weit >= x0 && b - weit <= z0 + BLOCK_M && d + weit >= z0;
  });
}

/** Zellen im Umkreis eines Punktes, dessen Lage im Block zählt. */
function umPunkt(x: number, z: number, weit: number, tu: (index: number) => void): void {
  // First and last cell whose centre lies within reach, clamped to the block, so the point itself
  // may lie outside. For m = 100 and weit = 60 this gives cells 1 and 2, with centres at 75 and
  // 125.
  const von = (m: number) => Math.max(0, Math.ceil((m - weit) / ZELLE_M - 0.5));
  const bis = (m: number) => Math.min(BLOCK_ZELLEN - 1, Math.floor((m + weit) / ZELLE_M - 0.5));
  for (let r = von(z); r <= bis(z); r++) {
    for (let c = von(x); c <= bis(x); c++) {
      const dx = (c + 0.5) * ZELLE_M - x;
      const dz = (r + 0.5) * ZELLE_M - z;
      if (dx * dx + dz * dz < weit * weit) tu(r * BLOCK_ZELLEN + c);
    }
  }
}

/** Breite Flüsse füllen ganze Zellen. */
function flute(
  klassen: Uint8Array,
  hoehen: Float32Array,
  gleisM: Float32Array,
  fluesse: readonly Wasserlauf[],
  gegend: Gegend,
  x0: number,
  z0: number,
) {
  for (const fluss of fluesse) {
    // Half a cell less than half the width: a river 100 m wide takes cells whose centre is within
    // 25 m of its course, and one of 50 m or less takes none.
    const weit = Math.max(2, fluss.b) / 2 - 25;
    if (weit <= 0) continue;
    const { glatt } = flusslaufVon(fluss);
    for (let k = 1; k < glatt.length; k++) {
      const [ax, az] = glatt[k - 1];
      const [bx, bz] = glatt[k];
      const rand = weit + 50;
      if (Math.max(ax, bx) + rand < x0 || Math.min(ax, bx) - rand > x0 + BLOCK_M) continue;
      if (Math.max(az, bz) + rand < z0 || Math.min(az, bz) - rand > z0 + BLOCK_M) continue;
      const teile = Math.max(1, Math.ceil(Math.hypot(bx - ax, bz - az) / 25));
      for (let t = 0; t <= teile; t++) {
        const x = ax + ((bx - ax) * t) / teile;
        const z = az + ((bz - az) * t) / teile;
        const spiegel = gegend.hoehe(x, z);
        umPunkt(x - x0, z - z0, weit, (index) => {
          const hoehe = hoehen[(Math.floor(index / BLOCK_ZELLEN) + 1) * REIHE + (index % BLOCK_ZELLEN) + 1];
          // Banks 4 m or more above the terrain height on the river's course stay land, so the
          // water does not climb the slopes of a narrow valley.
          if (hoehe < spiegel + 4 && gleisM[index] > GLEIS_TROCKEN_M) klassen[index] = LANDKLASSE.wasser;
        });
      }
    }
  }
}

function amStrand(gegend: Gegend, x: number, z: number): boolean {
  const ufer = gegend.uferBei(x, z);
  return !!ufer && ufer.spiegel <= 0 && ufer.abstand < STRAND_M;
}

export function amSee(gegend: Gegend, x: number, z: number, weit: number): boolean {
  // Samples only points on the ring at distance weit, neither the centre nor anything in between.
  // That is why the caller asks once at 50 m and again at 90 m.
  return RUNDUM.some(([c, s]) => {
    const see = gegend.seeBei(x + c * weit, z + s * weit);
    return !!see && !see.meer;
  });
}

/** Die Zellen eines Blocks, Zeile für Zeile; `hoehen` hat ringsum eine Zelle mehr. */
function vermesseZellen(
  gegend: Gegend,
  x0: number,
  z0: number,
  hoehen: Float32Array,
  gleisM: Float32Array,
  bahnhoehe: (index: number) => number,
): Zelle[] {
  // The block corner lies in the block's own cell, so this returns the places of the block and its
  // eight neighbours. That is enough: even the largest radius, 1500 m, frays to less than 1950 m
  // and cannot reach across a whole neighbouring block.
  const orte = orteNahe(gegend, x0, z0);
  const zellen = Array.from(gleisM, (_, index): Zelle => {
    const r = Math.floor(index / BLOCK_ZELLEN);
    const c = index % BLOCK_ZELLEN;
    const x = x0 + (c + 0.5) * ZELLE_M;
    const z = z0 + (r + 0.5) * ZELLE_M;
    const k = (r + 1) * REIHE + c + 1;
    const ax = (hoehen[k + 1] - hoehen[k - 1]) / (2 * ZELLE_M);
    const az = (hoehen[k + REIHE] - hoehen[k - REIHE]) / (2 * ZELLE_M);
    const steigung = Math.hypot(ax, az);
    const U = wertRauschen(x / 130 + 7, z / 130 + 3);
    const O = wertRauschen(x / 400, z / 400);
    let zumOrt = Infinity;
    // Metres to the frayed edge of the nearest place, negative inside it. With a radius of 700 m
    // and U = 0.5, a cell 500 m from the centre gets −200. Without places it stays Infinity.
    for (const ort of orte)
      zumOrt = Math.min(zumOrt, Math.hypot(ort[0] - x, ort[1] - z) - ortRadius(ort) * (0.7 + 0.6 * U));
    // The distance has to be tested first: far cells have no line point, and bahnhoehe would read
    // coordinates at index −1.
    const ueberDerBahn = gleisM[index] <= HOF_AM_GLEIS.bisM && hoehen[k] > bahnhoehe(index);
    // On flat ground the divisor 1 gives 0 instead of NaN.
    const suedhang = -az / (steigung || 1);
    return {
      x,
      z,
      hoehe: hoehen[k],
      steigung,
      suedhang,
      U,
      O,
      zumOrt,
      gleisM: gleisM[index],
      ueberDerBahn,
      gerodet: false,
    };
  });
  const hoefe = hofplaetze(gegend, zellen);
  const berghoefe = berghoefeUm(gegend, x0, z0, BLOCK_M);
  // A second pass, because the farm sites are chosen from the complete list of cells.
  for (const zelle of zellen) zelle.gerodet = istGerodet(gegend, zelle, hoefe) || aufBergweide(berghoefe, zelle);
  return zellen;
}

/** Das Raster des Blocks (bi, bj), Zeile für Zeile nach Süden. Gerechnet wird mit dem, was geladen ist. */
export function klassenRechnen({ gegend, punkte, aussichten, teile }: Landquelle, bi: number, bj: number): Uint8Array {
  const beginn = performance.now();
  const x0 = bi * BLOCK_M;
  const z0 = bj * BLOCK_M;
  const klassen = new Uint8Array(BLOCK_ZELLEN * BLOCK_ZELLEN);
  const rand = GLEIS_SICHT_M;
  const linien = punkte(x0 - rand, z0 - rand, x0 + BLOCK_M + rand, z0 + BLOCK_M + rand);
  const { abstand, punkt } = sucheLinien(linien, x0, z0);
  const gesucht = performance.now();
  // Die Nachbarzellen liegen 50 m weiter: eine Höhe je Zelle reicht auch für die Steigung.
  const hoehen = new Float32Array(REIHE * REIHE);
  for (let r = 0; r < REIHE; r++) {
    for (let c = 0; c < REIHE; c++) {
      // The grid starts one cell outside the block: index 0 is the centre at −25 m, index 1 the
      // one at 25 m.
      hoehen[r * REIHE + c] = gegend.hoehe(x0 + (c - 0.5) * ZELLE_M, z0 + (r - 0.5) * ZELLE_M);
    }
  }
  const bahnhoehe = (index: number) => gegend.hoehe(linien.x[punkt[index]], linien.z[punkt[index]]);
  for (const [index, zelle] of vermesseZellen(gegend, x0, z0, hoehen, abstand, bahnhoehe).entries()) {
    const { x, z, steigung, U } = zelle;
    const nah = punkt[index] >= 0 && abstand[index] <= GLEIS_NAH_M;
    const wasser = gegend.wasser(x, z);
    // Mapped water is final and skips all later steps. A value of 1 is not enough and goes on
    // through the ordinary rules.
    if (wasser !== 255 && wasser >= 2) {
      klassen[index] = LANDKLASSE.wasser;
      continue;
    }
    let klasse = nah
      ? naheKlasse(gegend, zelle, linien.zone[punkt[index]], abstand[index], () => bahnhoehe(index))
      : ferneKlasse(gegend, zelle);
    if (klasse === LANDKLASSE.wiese && zelle.hoehe > 1700 && steigung > 0.6) klasse = LANDKLASSE.geroell;
    const besiedelbar = klasse <= 2 || (nah && klasse === LANDKLASSE.reben);
    // Places spread over meadow, field and forest, near the line over vines as well, but not over
    // rock, scree or works. The beach rule comes afterwards so that it can clear these cells
    // again.
    if (besiedelbar && steigung < 0.35 && zelle.zumOrt < 0) klasse = LANDKLASSE.ort;
    // Without a line point the index is −1 and the lookup gives undefined, so such a cell counts
    // as outside a town.
    const inDerStadt = linien.zone[punkt[index]]?.art.startsWith("stadt");
    if (klasse === LANDKLASSE.ort && !inDerStadt && amStrand(gegend, x, z)) klasse = LANDKLASSE.wiese;
    klasse = bergsturzKlasse(gegend, x, z, zelle.hoehe, klasse);
    const amUfer =
      nah &&
      (klasse === LANDKLASSE.wiese || klasse === LANDKLASSE.acker || klasse === LANDKLASSE.reben) &&
      (amSee(gegend, x, z, 50) || (U > 0.45 && amSee(gegend, x, z, 90)));
    klassen[index] = amUfer ? LANDKLASSE.saum : klasse;
  }
  // Expects points inside the block: there is no bounds check, and an x beyond the edge would end
  // up in a neighbouring row.
  const zelleBei = (x: number, z: number) =>
    Math.floor((z - z0) / ZELLE_M) * BLOCK_ZELLEN + Math.floor((x - x0) / ZELLE_M);
  const istWald = (x: number, z: number) => klassen[zelleBei(x, z)] === LANDKLASSE.wald;
  // Runs after the cell loop because istWald reads the finished raster. The cuttings themselves
  // become meadow.
  for (const [x, z] of schneisenIn(gegend, aussichten, { x0, z0, weiteM: BLOCK_M, istWald })) {
    klassen[zelleBei(x, z)] = LANDKLASSE.wiese;
  }
  // Comes last so that wide rivers overwrite everything decided before, including places and lake
  // shores.
  flute(klassen, hoehen, abstand, fluesseAm(gegend, x0, z0), gegend, x0, z0);
  if (teile) {
    // Adds to earlier values, so one object can collect the times of many blocks.
    teile.abstand = (teile.abstand ?? 0) + gesucht - beginn;
    teile.zellen = (teile.zellen ?? 0) + performance.now() - gesucht;
  }
  return klassen;
}
