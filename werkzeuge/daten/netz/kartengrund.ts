// Hintergrund der Streckenkarte: Meer, Seen, Staatsgrenzen von 1903 und die Länder des Reichs,
// deren Umrisse aus den Gegenden der nächsten Bahnhöfe entstehen.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import type { KartengrundDatei } from "../../../src/zug/daten/netztafeln.ts";
import { abstandM } from "../erdmass.ts";
import tafel from "../tafeln/umrisse.json";
import type { Netz, Netzort } from "./netzbild.ts";

const RAHMEN = { west: 2, sued: 45, ost: 23.5, nord: 56 };
/**
 * TypeScript reads the pairs in the JSON as plain number arrays, hence the detour through unknown;
 * nothing checks their shape at run time.
 */
const { kueste, reich, grenzen } = tafel as unknown as {
  kueste: Lagepunkt[][];
  reich: Lagepunkt[];
  grenzen: Lagepunkt[][];
};
const ZELLE = 0.04;

const rund = ([x, y]: Lagepunkt): Lagepunkt => [Math.round(x * 1000) / 1000, Math.round(y * 1000) / 1000];
/**
 * Needs at least one point, because the first is repeated at the end to close the ring.
 */
const geschlossen = (ring: readonly Lagepunkt[]): Lagepunkt[] => [...ring.map(rund), rund(ring[0]!)];

/**
 * Counts the edges that a ray towards larger x crosses; an odd number means inside. The ring may
 * be open or closed, since j starts at the last point.
 */
function liegtIn([x, y]: Lagepunkt, ring: readonly Lagepunkt[]): boolean {
  let drin = false;
  for (let i = 0, j = ring.length - 1; i < ring.length; j = i++) {
    const [ax, ay] = ring[i]!;
    const [bx, by] = ring[j]!;
    // Level edges fail the first comparison, so the division never meets by equal to ay.
    if (ay > y !== by > y && x < ((bx - ax) * (y - ay)) / (by - ay) + ax) drin = !drin;
  }
  return drin;
}

/** Lässt Punkte weg, die näher als `weite` Grad an der Sehne liegen. */
function vereinfache(punkte: readonly Lagepunkt[], weite: number): Lagepunkt[] {
  if (punkte.length < 3) return [...punkte];
  const a = punkte[0]!;
  const b = punkte[punkte.length - 1]!;
  // Longitude shrinks by 0.64, about the cosine of 50°, so that `weite` measures roughly the same
  // distance in both directions.
  const dx = (b[0] - a[0]) * 0.64;
  const dy = b[1] - a[1];
  const l = Math.hypot(dx, dy);
  let weit = 0;
  let bei = 0;
  for (let i = 1; i < punkte.length - 1; i++) {
    const px = (punkte[i]![0] - a[0]) * 0.64;
    const py = punkte[i]![1] - a[1];
    // When both ends coincide there is no chord, and the distance from the starting point counts
    // instead.
    const d = l > 1e-9 ? Math.abs(px * dy - py * dx) / l : Math.hypot(px, py);
    if (d > weit) {
      weit = d;
      bei = i;
    }
  }
  if (weit <= weite) return [a, b];
  // Both halves contain the farthest point, so the second one drops its first.
  return [...vereinfache(punkte.slice(0, bei + 1), weite), ...vereinfache(punkte.slice(bei), weite).slice(1)];
}

/**
 * Gives each raster cell the region of the closest station found around it. The numbers in `feld`
 * are indexes into `namen`; -1 stays where no region applies.
 */
function gegenden(netz: Netz): { feld: Int16Array; breite: number; hoehe: number; namen: string[] } {
  const breite = Math.round((RAHMEN.ost - RAHMEN.west) / ZELLE);
  const hoehe = Math.round((RAHMEN.nord - RAHMEN.sued) / ZELLE);
  const feld = new Int16Array(breite * hoehe).fill(-1);
  const namen: string[] = [];
  const grob = new Map<number, Netzort[]>();
  // Quarter-degree tiles spare comparing every cell with every station: 13.4 / 52.6 gives 53 *
  // 1000 + 210 = 53210.
  const kachel = (x: number, y: number) => Math.floor(x * 4) * 1000 + Math.floor(y * 4);
  for (const ort of netz.orte.values()) {
    if (ort.art === "abzweig" || ort.land !== "DE" || !liegtIn(ort.lage, reich)) continue;
    const k = kachel(...ort.lage);
    const liste = grob.get(k);
    if (liste) liste.push(ort);
    else grob.set(k, [ort]);
  }
  for (let j = 0; j < hoehe; j++)
    for (let i = 0; i < breite; i++) {
      const p: Lagepunkt = [RAHMEN.west + (i + 0.5) * ZELLE, RAHMEN.sued + (j + 0.5) * ZELLE];
      // The coast is tested only north of 53.2°, where a cell must also lie inside a coast ring;
      // further south the outline of the Reich is enough.
      if (!liegtIn(p, reich) || (p[1] > 53.2 && !kueste.some((ring) => liegtIn(p, ring)))) continue;
      let nah = Infinity;
      let region = "";
      // Two tiles each way cover at least half a degree around the cell. If no station lies in
      // them, the region stays empty and the cell keeps -1.
      for (let a = -2; a <= 2; a++)
        for (let b = -2; b <= 2; b++)
          for (const ort of grob.get(kachel(p[0] + a / 4, p[1] + b / 4)) ?? []) {
            const d = abstandM(p, ort.lage);
            if (d < nah) {
              nah = d;
              region = ort.region;
            }
          }
      if (!region) continue;
      let nummer = namen.indexOf(region);
      if (nummer < 0) nummer = namen.push(region) - 1;
      feld[j * breite + i] = nummer;
    }
  return { feld, breite, hoehe, namen };
}

/**
 * Umrisse gleicher Zellen: Kanten werden zu Ringen verkettet und dazwischen an den Dreiländerecken geteilt.
 * Jedes Stück wird immer in derselben Richtung geglättet, so decken sich die Grenzen zweier Nachbarn.
 */
function umrisse(netz: Netz): Lagepunkt[][] {
  const { feld, breite, hoehe, namen } = gegenden(netz);
  // Outside the raster counts as -1, so regions touching its edge get a closed outline too.
  const an = (i: number, j: number) => (i < 0 || j < 0 || i >= breite || j >= hoehe ? -1 : feld[j * breite + i]!);
  const ecke = (i: number, j: number) => j * (breite + 1) + i;
  const istEck = (e: number) => {
    const i = e % (breite + 1);
    const j = Math.floor(e / (breite + 1));
    // The value -1 counts like a region, so a corner where two regions meet empty cells also
    // splits the outline.
    return new Set([an(i - 1, j - 1), an(i, j - 1), an(i - 1, j), an(i, j)]).size > 2;
  };
  const ringe: Lagepunkt[][] = [];
  for (let n = 0; n < namen.length; n++) {
    const weiter = new Map<number, number[]>();
    const kante = (a: number, b: number) => {
      const liste = weiter.get(a);
      if (liste) liste.push(b);
      else weiter.set(a, [b]);
    };
    for (let j = 0; j < hoehe; j++)
      for (let i = 0; i < breite; i++) {
        if (an(i, j) !== n) continue;
        // Edges run with the region on their left. Each corner thus has as many edges leaving as
        // arriving, and a chain can only end where it began.
        if (an(i, j - 1) !== n) kante(ecke(i, j), ecke(i + 1, j));
        if (an(i + 1, j) !== n) kante(ecke(i + 1, j), ecke(i + 1, j + 1));
        if (an(i, j + 1) !== n) kante(ecke(i + 1, j + 1), ecke(i, j + 1));
        if (an(i - 1, j) !== n) kante(ecke(i, j + 1), ecke(i, j));
      }
    for (const start of weiter.keys()) {
      const kette: number[] = [];
      let e = start;
      // Taking each edge out of the list uses it once; later starts pick up the remaining rings or
      // find nothing.
      for (let folge = weiter.get(e); folge?.length; folge = weiter.get(e)) {
        kette.push(e);
        e = folge.pop()!;
      }
      // Drops used-up starts and small patches: a block of 5 by 5 cells has 20 edges and goes, one
      // of 6 by 6 has 24 and stays.
      if (kette.length < 24) continue;
      const erstes = kette.findIndex(istEck);
      // Starting at a shared corner keeps the first piece from beginning in the middle of a
      // border.
      const gedreht = erstes > 0 ? [...kette.slice(erstes), ...kette.slice(0, erstes)] : kette;
      const ring: Lagepunkt[] = [];
      let stueck: number[] = [];
      for (const punkt of [...gedreht, gedreht[0]!]) {
        stueck.push(punkt);
        // Without any shared corner the length ends the piece: a ring of 30 corners is smoothed
        // whole once the repeated first corner makes 31.
        if (stueck.length > 1 && (istEck(punkt) || stueck.length > gedreht.length)) {
          // The start of a piece is already the end of the one before; the very first start
          // returns as the end of the last piece.
          ring.push(...glaette(stueck, breite).slice(1));
          stueck = [punkt];
        }
      }
      ringe.push(geschlossen(ring));
    }
  }
  return ringe;
}

function glaette(ecken: readonly number[], breite: number): Lagepunkt[] {
  // Neighbours walk their common border in opposite directions. Working from the smaller corner
  // number gives both the same points, and the result is turned back at the end.
  const vorwaerts = ecken[0]! <= ecken[ecken.length - 1]!;
  const folge = (vorwaerts ? ecken : ecken.toReversed()).map(
    (e): Lagepunkt => [RAHMEN.west + (e % (breite + 1)) * ZELLE, RAHMEN.sued + Math.floor(e / (breite + 1)) * ZELLE],
  );
  const weich = folge.map((p, i): Lagepunkt => {
    // The window narrows towards the ends and is zero at them, so the ends stay fixed and
    // adjoining pieces still meet. The third corner of ten averages five points.
    const weite = Math.min(3, i, folge.length - 1 - i);
    const summe: Lagepunkt = [0, 0];
    for (let k = -weite; k <= weite; k++) {
      summe[0] += folge[i + k]![0] / (2 * weite + 1);
      summe[1] += folge[i + k]![1] / (2 * weite + 1);
    }
    return weite ? summe : p;
  });
  // Simplifying in two halves gives a closed piece real chords, as its two ends coincide.
  const mitte = Math.floor(weich.length / 2);
  const einfach = [
    ...vereinfache(weich.slice(0, mitte + 1), 0.008),
    ...vereinfache(weich.slice(mitte), 0.008).slice(1),
  ];
  return vorwaerts ? einfach : einfach.toReversed();
}

export function kartengrund(netz: Netz): KartengrundDatei {
  const { west, sued, ost, nord } = RAHMEN;
  const rahmen: Lagepunkt[] = [
    [west, sued],
    [ost, sued],
    [ost, nord],
    [west, nord],
  ];
  const imRahmen = ([x, y]: Lagepunkt) => x >= west && x <= ost && y >= sued && y <= nord;
  // Lakes and rivers stay whole as soon as one point lies in the frame; borders lose their outside
  // points and need two left.
  return {
    _quelle:
      "Küste, Seen, Flüsse und Grenzen: Natural Earth (gemeinfrei), für 1903 ergänzt; Länder: aus den Gegenden der Bahnhöfe",
    seen: netz.fakten.seen
      .filter((s) => s.ring.some(imRahmen))
      .map((s) => ({ name: s.name, ring: geschlossen(vereinfache(s.ring, 0.002)) })),
    fluesse: netz.fakten.fluesse
      .filter(({ punkte }) => punkte.some(imRahmen))
      .map(({ punkte }) => vereinfache(punkte, 0.004).map(rund)),
    // Land liegt als Loch im Rahmen: nach der Gerade-ungerade-Regel bleibt das Meer übrig.
    meer: [[geschlossen(rahmen), ...kueste.map(geschlossen)]],
    laender: umrisse(netz),
    grenzen: grenzen.map((linie) => linie.filter(imRahmen).map(rund)).filter((linie) => linie.length > 1),
  };
}
