// Zieht einen Querschnitt an der Linie entlang: so entstehen Schotter, Böschung, Schienen und Mauerstreifen.
import { BufferAttribute, BufferGeometry, Color, type Material, Mesh } from "three";
import { nimmEckennummern, nimmZahlen } from "../feldvorrat.ts";
import { bauZiel } from "../weltstand.ts";
import { hoeheRaster } from "./bodenhoehe.ts";
import { linie } from "./linie.ts";

/**
 * Versatz nach rechts, Höhe über dem Planum, Farbe, Anteil der Steine (negativ: des Grases) und wahlweise die Stelle quer
 * im Bild.
 */
export type Querschnittspunkt = readonly [q: number, y: number, farbe: string, stein: number, u?: number];

type Lageaenderung = (schritt: number) => readonly (readonly [q: number, y: number])[] | undefined;

/** Kein Boden in der Nähe: dort zeichnet der Schotter keinen Rand. */
const OHNE_BODEN = 99;
/** So nah am Boden beginnt das Gras einer Böschung, wie flach sie auch ausläuft: Sonst endete die Erde wie abgeschnitten. */
const GRAS_AB_M = 0.35;
/** So steil schüttet niemand eine Böschung: Dort bleibt sie unter dem Hang, statt als grüne Platte aus ihm zu ragen. */
const STEILHANG = 0.75;
const UNTER_DEM_HANG_M = 0.3;
/** Weit weg genügt jeder fünfte Ring. */
const GROB = 5;

/** Quer zur Linie an einer Probe: Richtung (tx, tz) des Gleises. */
export function richtungBei(i: number): [tx: number, tz: number] {
  const { gx, gz, N } = linie;
  const a = Math.max(0, i - 1);
  const b = Math.min(N, i + 1);
  const dx = gx[b] - gx[a];
  const dz = gz[b] - gz[a];
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

/** Richtungen eines Abschnitts; viele Querschnitte hintereinander folgen demselben. */
const richtungen = { gx: null as Float64Array | null, von: 0, bis: 0, werte: new Float64Array(0) };

function richtungenVon(von: number, bis: number): Float64Array {
  if (richtungen.gx === linie.gx && richtungen.von === von && richtungen.bis === bis) return richtungen.werte;
  const werte = new Float64Array((bis - von + 1) * 2);
  for (let s = von; s <= bis; s++) werte.set(richtungBei(s), (s - von) * 2);
  Object.assign(richtungen, { gx: linie.gx, von, bis, werte });
  return werte;
}

/** Ein Byte je Probe: 1, wo weder Tunnel noch Brücke ist. */
export function bildeFreiMaske(): Uint8Array {
  const { N, tunnel, bruecke } = linie;
  const maske = new Uint8Array(N + 1);
  for (let i = 0; i <= N; i++) maske[i] = tunnel[i] || bruecke[i] ? 0 : 1;
  return maske;
}

const farbwerte = new Map<string, Color>();

function farbe(text: string): Color {
  let wert = farbwerte.get(text);
  if (!wert) {
    wert = new Color(text);
    farbwerte.set(text, wert);
  }
  return wert;
}

/** Feines und grobes Netz stehen hintereinander in einem Feld; gezeichnet wird immer nur eines. */
export function setzeNetze(geometrie: BufferGeometry, netze: Uint32Array, fein: number): void {
  geometrie.setIndex(new BufferAttribute(netze, 1));
  geometrie.userData.netze = [fein, netze.length - fein];
  zeigeNetz(geometrie, false);
}

export function zeigeNetz(geometrie: BufferGeometry, grob: boolean): void {
  const netze = geometrie.userData.netze as [fein: number, grob: number] | undefined;
  if (netze) geometrie.setDrawRange(grob ? netze[0] : 0, netze[grob ? 1 : 0]);
}

/** Schreibt die Dreiecke zwischen den Ringen ab der Stelle `n` und nennt die nächste. */
function verbindeRinge(
  index: Uint32Array,
  n: number,
  ringe: number,
  punkte: number,
  frei: (ring: number) => boolean,
  schritt: number,
): number {
  const verbinde = (r: number, weit: number) => {
    for (let k = 0; k < punkte - 1; k++) {
      const a = r * punkte + k;
      const b = a + weit * punkte;
      index[n++] = a;
      index[n++] = b;
      index[n++] = a + 1;
      index[n++] = a + 1;
      index[n++] = b;
      index[n++] = b + 1;
    }
  };
  for (let r = 0; r < ringe - 1; ) {
    const weit = Math.min(schritt, ringe - 1 - r);
    let ganz = true;
    for (let k = 0; k <= weit; k++) ganz &&= frei(r + k);
    if (ganz) verbinde(r, weit);
    else for (let k = 0; k < weit; k++) if (frei(r + k) && frei(r + k + 1)) verbinde(r + k, 1);
    r += weit;
  }
  return n;
}

/** Ein Stoff mit Bild (`texturM` größer als null) braucht weder Farben noch Steine. */
export function extrudiereQuerschnitt(
  punkte: readonly Querschnittspunkt[],
  stoff: Material,
  maske?: Uint8Array,
  von = 0,
  bis = linie.N,
  texturM = 0,
  mitBoden = false,
  aendere?: Lageaenderung,
): Mesh {
  const { gx, gz, gh, tunnel } = linie;
  const zahl = punkte.length;
  const ringe = bis - von + 1;
  const ankerX = Math.round(gx[von]);
  const ankerZ = Math.round(gz[von]);
  const ecken = ringe * zahl;
  const lage = nimmZahlen(3 * ecken);
  const uv = texturM > 0 ? nimmZahlen(2 * ecken) : null;
  const grund = uv ? null : { farben: nimmZahlen(3 * ecken), stein: nimmZahlen(ecken), ueber: nimmZahlen(ecken) };
  const vAnfang = texturM > 0 ? Math.floor((2 * von) / texturM) : 0;
  const quer = richtungenVon(von, bis);
  const toene = punkte.map(([, , text]) => farbe(text));
  const senke = (e: number, boden: number) => {
    lage[e * 3 + 1] = Math.min(lage[e * 3 + 1], boden - UNTER_DEM_HANG_M);
  };
  for (let s = von, e = 0; s <= bis; s++) {
    const tx = quer[(s - von) * 2];
    const tz = quer[(s - von) * 2 + 1];
    const andere = aendere?.(s);
    const amBoden = mitBoden && (!maske || maske[s] > 0) && !tunnel[s];
    let davor = 0;
    let bodenDavor = 0;
    for (let k = 0; k < zahl; k++, e++) {
      const punkt = punkte[k];
      const lageHier = andere ? andere[k] : punkt;
      const q = lageHier[0];
      const y = lageHier[1];
      const x = gx[s] - q * tz;
      const z = gz[s] + q * tx;
      const h = gh[s] + y;
      lage[e * 3] = x - ankerX;
      lage[e * 3 + 1] = h;
      lage[e * 3 + 2] = z - ankerZ;
      if (grund) {
        const ton = toene[k];
        grund.farben[e * 3] = ton.r;
        grund.farben[e * 3 + 1] = ton.g;
        grund.farben[e * 3 + 2] = ton.b;
        const boden = amBoden ? hoeheRaster(x, z) : h - OHNE_BODEN;
        const ueber = h - boden;
        grund.ueber[e] = ueber;
        grund.stein[e] = punkt[3] < 0 ? Math.max(-1, Math.min(punkt[3], ueber / GRAS_AB_M - 1)) : punkt[3];
        if (amBoden && k > 0 && Math.abs(boden - bodenDavor) > STEILHANG * Math.abs(q - davor)) {
          if (punkt[3] < 0) senke(e, boden);
          if (punkte[k - 1][3] < 0) senke(e - 1, bodenDavor);
        }
        davor = q;
        bodenDavor = boden;
      }
      if (uv) {
        uv[e * 2] = punkt[4] ?? 0;
        uv[e * 2 + 1] = (2 * s) / texturM - vAnfang;
      }
    }
  }
  const geometrie = new BufferGeometry();
  geometrie.setAttribute("position", new BufferAttribute(lage, 3));
  if (uv) geometrie.setAttribute("uv", new BufferAttribute(uv, 2));
  if (grund) {
    geometrie.setAttribute("color", new BufferAttribute(grund.farben, 3));
    geometrie.setAttribute("aStein", new BufferAttribute(grund.stein, 1));
    geometrie.setAttribute("aUeber", new BufferAttribute(grund.ueber, 1));
  }
  const frei = (ring: number) => !maske || maske[von + ring] > 0;
  const index = nimmEckennummern(2 * 6 * Math.max(0, ringe - 1) * (zahl - 1));
  const fein = verbindeRinge(index, 0, ringe, zahl, frei, 1);
  setzeNetze(geometrie, index.subarray(0, verbindeRinge(index, fein, ringe, zahl, frei, GROB)), fein);
  const mesh = new Mesh(geometrie, stoff);
  mesh.position.set(ankerX, 0, ankerZ);
  bauZiel.add(mesh);
  return mesh;
}
