// Was ist Dach, was Wand? Ein Dach sieht den Himmel, ist dunkel, breit, ohne Fenster und reicht nicht zum Boden.
import { FARBE, type Hausbild, LEER, type Verband } from "./flaechen.ts";

type Zaehlung = Map<Verband, number>;

const zaehle = (zaehlung: Zaehlung, verband: Verband, um = 1) =>
  zaehlung.set(verband, (zaehlung.get(verband) ?? 0) + um);

/**
 * Only unions that are topmost in some column can become roofs, so this set limits all later
 * tests.
 */
function vonObenSichtbar(haus: Hausbild): Set<Verband> {
  const sichtbar = new Set<Verband>();
  for (let x = 0; x < haus.w; x++) {
    const oben = haus.oberste(x);
    if (oben?.flaeche.verband) sichtbar.add(oben.flaeche.verband);
    // Unter einer schmalen Firstleiste liegt das eigentliche Dach.
    if (oben?.darunter?.verband && oben.flaeche.lauf < 0.22 * haus.l) sichtbar.add(oben.darunter.verband);
  }
  return sichtbar;
}

/** Punkte von Fenstern, die oben und unten vom selben Verband umgeben sind. */
function zaehleGlas(haus: Hausbild): Zaehlung {
  const { w, h, art } = haus;
  const weit = haus.px(1.5);
  const glas: Zaehlung = new Map();
  const istGlas = (i: number) => art[i] === FARBE && haus.glasfarben(i);
  for (let x = 0; x < w; x++) {
    let letzter: Verband | null = null;
    let letzteZeile = 0;
    for (let y = 0; y < h; y++) {
      const i = y * w + x;
      if (art[i] !== FARBE) continue;
      if (!istGlas(i)) {
        // Remembers the last union above and its row; strokes and points without a union leave it
        // untouched.
        if (haus.verband(i)) [letzter, letzteZeile] = [haus.verband(i), y];
        continue;
      }
      const anfang = y;
      // Moves the outer y along, so a pane is handled once as a whole.
      while (istGlas((y + 1) * w + x)) y++;
      if (!letzter || anfang - letzteZeile > weit) continue;
      // The pane counts only if the same union returns within 1.5 m below it. Frames, strokes and
      // other unions in between are skipped.
      for (let k = (y + 1) * w + x; k <= (y + weit) * w + x; k += w) {
        if (art[k] !== FARBE || istGlas(k) || haus.verband(k) !== letzter) continue;
        zaehle(glas, letzter, y - anfang + 1);
        break;
      }
    }
  }
  return glas;
}

/** Sprünge im oberen Umriss: Zinnen und Treppengiebel. */
function zaehleStufen(haus: Hausbild): Zaehlung {
  const oben = Array.from({ length: haus.w }, (_, x) => haus.oberste(x));
  const verband = (x: number) => oben[x]?.flaeche.verband;
  // NaN marks columns where the union changes or is absent. It fails both comparisons below, so
  // such a place is neither a step nor flat surroundings.
  const sprung = (x: number) =>
    verband(x) && verband(x) === verband(x - 1) ? Math.abs(oben[x]!.y - oben[x - 1]!.y) : NaN;
  const stufen: Zaehlung = new Map();
  // Two columns on either side plus their predecessors are read, so these limits keep the access
  // between column 0 and w - 1.
  for (let x = 3; x <= haus.w - 3; x++) {
    // A step is a lone jump between level columns: at 10 points per metre the differences 0, 1, 6,
    // 0, 1 count, while a steady slope does not.
    if (sprung(x) >= Math.max(0.4 * haus.l, 4) && [-2, -1, 1, 2].every((k) => sprung(x + k) <= 1)) {
      zaehle(stufen, verband(x)!);
    }
  }
  return stufen;
}

/** Löcher, dunkle Öffnungen und Glas zwischen dem ersten und dem letzten Punkt jeder Spalte. */
function zaehleOeffnungen(haus: Hausbild, verband: Verband): number {
  const { w, art, nummer } = haus;
  let oeffnungen = 0;
  for (let x = verband.links; x <= verband.rechts; x++) {
    // Stays at -1 until the union first appears, so nothing above it is counted.
    let seither = -1;
    for (let i = verband.oben * w + x; i <= verband.unten * w + x; i += w) {
      if (haus.verband(i) === verband) {
        // The points are added only when the union comes back, which leaves out whatever lies open
        // below its last point. Roof, five empty points, a stroke and roof again give 5.
        oeffnungen += Math.max(0, seither);
        seither = 0;
      } else if (seither >= 0 && (nummer[i] ? haus.helligkeit(i) < 150 || haus.glasfarben(i) : art[i] === LEER)) {
        seither++;
      }
    }
  }
  return oeffnungen;
}

function istTurm({ hoehe, breite, fuellung }: Verband, l: number): boolean {
  // At 10 points per metre a full block 100 high and 40 wide is a tower. A pointed spire fills
  // only about half of its box and passes both tests, however tall it is.
  return (hoehe >= breite && hoehe >= 6 * l && fuellung >= 0.75) || (hoehe > 28 * l && fuellung > 0.6);
}

/** Heller Putz und Sandstein sind weder Dach noch dunkle Wand. */
function kommtInFrage({ mittel: [r, g, b], breite, punkte, farbige }: Verband, l: number): boolean {
  const hell = 0.3 * r + 0.59 * g + 0.11 * b;
  // Sandstone with 232, 220, 192 has a brightness of about 220 and clearly less blue than red, so
  // it is refused. A tile red of 138, 74, 54 reaches only about 91 and stays.
  const warm = (hell >= 150 && b < r - 12) || (hell >= 135 && b < r - 30 && g > 0.75 * r);
  return farbige > 0 && !warm && hell < 170 && breite >= 1.4 * l && punkte >= 0.8 * l * l;
}

/** Neben dem Fuß eines Aufbaus geht das Dach weiter. Neben dem oberen Teil eines Mansarddachs ist Luft. */
function hatDachDaneben(haus: Hausbild, verband: Verband): boolean {
  const { w, h } = haus;
  // Looks half a metre below the lower edge, where the roof that carries a structure should show
  // on at least one side.
  const zeile = Math.min(h - 1, verband.unten + haus.px(0.5, 2));
  const neben = haus.px(1);
  return [verband.links - neben, verband.rechts + neben].some((x) => {
    const daneben = x >= 0 && x < w ? haus.verband(zeile * w + x) : null;
    return daneben !== verband && daneben?.rolle === "dach";
  });
}

/** Ein Dachreiter oder Aufbau: Seine Unterkante steht zur Hälfte auf einem Dach. */
function stehtAufDach(haus: Hausbild, verband: Verband): boolean {
  const { w, l } = haus;
  let kante = 0;
  let getragen = 0;
  for (let y = verband.oben; y <= verband.unten; y++) {
    for (let i = y * w + verband.links; i <= y * w + verband.rechts; i++) {
      // Only points whose lower neighbour belongs to something else form the lower edge.
      if (haus.verband(i) !== verband || haus.verband(i + w) === verband) continue;
      kante++;
      for (let k = i + w; k <= i + haus.px(0.3, 2) * w; k += w) {
        const darunter = haus.verband(k);
        if (!haus.nummer[k] || darunter === verband) continue;
        // The first other surface below decides. It must be a roof at least 1.5 m high, so a thin
        // strip carries nothing.
        if (darunter?.rolle === "dach" && darunter.hoehe >= 1.5 * l) getragen++;
        break;
      }
    }
  }
  return 2 * getragen >= kante;
}

/**
 * Sets the roles in two passes, because the second asks whether neighbours are roofs. Unions that
 * are not visible from above or are out of the question keep their role of null.
 */
export function bestimmeDaecher(haus: Hausbild, verbaende: readonly Verband[]): void {
  const { l } = haus;
  const glas = zaehleGlas(haus);
  const stufen = zaehleStufen(haus);
  for (const verband of vonObenSichtbar(haus)) {
    if (!kommtInFrage(verband, l)) continue;
    // Glass and openings are measured against size: a union of 4000 points must stay below 160
    // points of glass and 240 of openings. Up to three steps are tolerated.
    const dach =
      haus.boden - verband.unten > 0.6 * l &&
      (glas.get(verband) ?? 0) < 0.04 * verband.punkte &&
      (stufen.get(verband) ?? 0) < 4 &&
      !istTurm(verband, l) &&
      zaehleOeffnungen(haus, verband) < 0.06 * verband.punkte;
    // A failed union becomes a wall only if it fills half of its box. Loose shapes stay without a
    // role, so markiereDach can still add them to a roof.
    verband.rolle = dach ? "dach" : verband.fuellung >= 0.5 ? "wand" : null;
  }
  // The list is complete before any role changes, so stacked structures are all judged against the
  // same roofs.
  const aufbauten = verbaende.filter(
    (v) => v.rolle === "dach" && v.fuellung >= 0.5 && hatDachDaneben(haus, v) && stehtAufDach(haus, v),
  );
  for (const verband of aufbauten) verband.rolle = "wand";
}
