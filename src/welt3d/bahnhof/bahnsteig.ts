// Bahnsteige beiderseits der Linie: Mauer, Randsteine, Belag, dahinter eine Böschung bis ins Gelände.
import { BufferAttribute, BufferGeometry, Mesh } from "three";
import type { Bahnbild } from "../bahn/bahnbilder.ts";
import { brueckenMaske, hoeheRaster } from "../gleis/bodenhoehe.ts";
import { bahnsteigMaterial, dammMaterial, ERDE } from "../gleis/gleisstoffe.ts";
import { holeGleisPunkt, linie, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import {
  bildeFreiMaske,
  extrudiereQuerschnitt,
  type Querschnittspunkt,
  richtungBei,
  setzeNetze,
} from "../gleis/querschnitt.ts";
import { betthoehe, SCHOTTERFUSS_M } from "../gleis/schotterbett.ts";
import { bauZiel, weltModell3d } from "../weltstand.ts";
import { bahnsteigMaske } from "./halte.ts";
import { BAHNSTEIG_PROFIL, BAHNSTEIG_RAND_M, BAHNSTEIGKANTE_M, BREITE_M, hatPlatzFuerBahnsteig } from "./steigplatz.ts";

const BAHNSTEIG_MUSTER_M = 3;

const { mauer, kante, belag, boeschQ } = BAHNSTEIG_PROFIL;
/**
 * Heights in the profile count from the track height gh, not from the rail top.
 */
const OBEN_M = SCHIENENOBERKANTE - 0.05;
const GEFAELLE_M = 0.03;
const HINTEN_M = OBEN_M - GEFAELLE_M;
/**
 * Horizontal run per metre of drop. The part of the slope below track height uses the same ratio.
 */
const BOESCHUNG = boeschQ / HINTEN_M;
const SCHRAEGE_M = Math.hypot(boeschQ, HINTEN_M);
/**
 * Length of the profile laid flat, with slanted parts measured along their surface. BILDSTELLEN
 * divides by it, so the texture is spread in proportion to real lengths.
 */
const ABGEWICKELT_M = mauer + kante + Math.hypot(belag, GEFAELLE_M) + SCHRAEGE_M;

type Profilpunkt = readonly [quer: number, hoehe: number];

const PROFIL: readonly Profilpunkt[] = [
  [BAHNSTEIGKANTE_M, OBEN_M - mauer],
  [BAHNSTEIGKANTE_M, OBEN_M],
  [BAHNSTEIGKANTE_M + kante, OBEN_M],
  [BAHNSTEIGKANTE_M + kante + belag, HINTEN_M],
  [BAHNSTEIGKANTE_M + BREITE_M, 0],
];
/**
 * Keeps the same five points as PROFIL, because it replaces that profile slice by slice while
 * BILDSTELLEN stays assigned by position. The slope becomes a nearly flat edge and a vertical
 * drop.
 */
const AUF_BRUECKE: readonly Profilpunkt[] = [
  ...PROFIL.slice(0, 3),
  [BAHNSTEIG_RAND_M, OBEN_M - 0.01],
  [BAHNSTEIG_RAND_M, -0.05],
];
const BILDSTELLEN = [0, mauer, mauer + kante, ABGEWICKELT_M - SCHRAEGE_M, ABGEWICKELT_M].map((m) => m / ABGEWICKELT_M);

const HANG_OBEN = "#888174";
const TIEFE_HOECHSTENS_M = 8;
const IN_DEN_BODEN_M = 0.15;
const KUERZESTENS = 6;
const PROBEN_JE_SCHEIBE = 32;
const LATERNE_ALLE = 14;
const LATERNE_QUER_M = BAHNSTEIGKANTE_M + kante + belag - 0.2;

/** So tief reicht die Böschung, bis sie im Gelände verschwindet. */
function boeschungsTiefe(i: number, aussen: number, seite: number, frei: boolean): number {
  const [tx, tz] = richtungBei(i);
  const { gx, gz, gh } = linie;
  // Searches downwards in steps of 0.1 m, moving outwards with the slope, and returns the first
  // depth that lies at least 0.15 m inside the ground. With level ground 0.5 m below the track the
  // condition needs 0.65, so the result is 0.7. If nothing is hit, the depth is capped at 8 m.
  for (let tief = 0; tief < TIEFE_HOECHSTENS_M; tief += 0.1) {
    const quer = aussen + seite * tief * BOESCHUNG;
    const weit = Math.abs(quer);
    let boden = hoeheRaster(gx[i] - tz * quer, gz[i] + tx * quer);
    // Near the ballast foot the bed can lie above the terrain raster, so the higher of the two
    // counts as ground.
    if (frei && weit >= SCHOTTERFUSS_M && weit <= SCHOTTERFUSS_M + 6) {
      boden = Math.max(boden, gh[i] + betthoehe(weit));
    }
    if (gh[i] - tief <= boden - IN_DEN_BODEN_M) return tief;
  }
  return TIEFE_HOECHSTENS_M;
}

/** Der Bahnsteig endet, wo auf dieser Seite ein anderes Gleis abzweigt. Gilt auch kurz vor und nach dem Abschnitt. */
function maskeDerSeite(maske: Uint8Array, seite: number, von: number, bis: number): Uint8Array {
  const { N } = linie;
  const frei = new Uint8Array(maske.length);
  // Looking twelve slices past both ends lets neighbouring sections judge a platform that crosses
  // their border by its length and not by the part inside.
  const erste = Math.max(0, von - 2 * KUERZESTENS);
  const letzte = Math.min(N, bis + 2 * KUERZESTENS);
  let anfang = -1;
  // Runs one step past the last slice so that a platform still open there gets closed; the range
  // check in geht keeps that step from reading the mask.
  for (let i = erste; i <= letzte + 1; i++) {
    const geht = i <= letzte && maske[i] > 0 && hatPlatzFuerBahnsteig(i * SCHRITT, seite);
    if (geht && anfang < 0) anfang = i;
    // From here on a run has just ended at i, which is itself excluded. A run from 100 to 104 has
    // five slices and is dropped; one touching the window edge stays, since its true length is
    // unknown.
    if (geht || anfang < 0) continue;
    // Ein Rest zwischen zwei Weichen wäre kein Bahnsteig; was über den Rand reicht, ist länger.
    if (i - anfang >= KUERZESTENS || anfang === erste || i > letzte) frei.fill(1, anfang, i);
    anfang = -1;
  }
  return frei;
}

/** Stirnflächen an den Enden, alle einer Seite in einem Netz. */
function baueBahnsteigStirnen(
  maske: Uint8Array,
  von: number,
  bis: number,
  profil: (i: number) => readonly Profilpunkt[],
): void {
  const { gx, gz, gh, N } = linie;
  const enden: number[] = [];
  for (let i = von; i <= bis; i++) {
    // The slice at bis belongs to the next section, except at the very end of the line; otherwise
    // the end face would be built twice.
    if (!maske[i] || (i === bis && i !== N)) continue;
    // An end has a platform on exactly one side. A slice with neighbours on both sides is the
    // middle of a platform and gets no face.
    if ((i > 0 && maske[i - 1] > 0) !== (i < N && maske[i + 1] > 0)) enden.push(i);
  }
  if (enden.length === 0) return;
  const anker = [Math.round(gx[enden[0]]), Math.round(gz[enden[0]])];
  const lage: number[] = [];
  const uv: number[] = [];
  const index: number[] = [];
  const wandanteil = mauer / ABGEWICKELT_M;
  for (const i of enden) {
    const [tx, tz] = richtungBei(i);
    const erste = lage.length / 3;
    const punkte = profil(i);
    for (const [quer, hoehe] of punkte) {
      lage.push(gx[i] - quer * tz - anker[0], gh[i] + hoehe, gz[i] + quer * tx - anker[1]);
      // Maps the height from the wall foot to the wall top onto the wall's share of the texture.
      // Points below the foot, such as the end of the slope, are clamped so they don't read
      // outside it.
      const u = ((hoehe - (OBEN_M - mauer)) / mauer) * wandanteil;
      uv.push(Math.min(wandanteil, Math.max(0.002, u)), Math.abs(quer - punkte[0][0]) / BAHNSTEIG_MUSTER_M);
    }
    // Fan of triangles around the first point: five points give three triangles, six give four.
    for (let k = 2; k < punkte.length; k++) index.push(erste, erste + k - 1, erste + k);
  }
  const form = new BufferGeometry();
  form.setAttribute("position", new BufferAttribute(Float32Array.from(lage), 3));
  // Dieselben Merkmale wie der Bahnsteig, damit beide ein Netz werden.
  form.setAttribute("uv", new BufferAttribute(Float32Array.from(uv), 2));
  setzeNetze(form, Uint32Array.from([...index, ...index]), index.length);
  const mesh = new Mesh(form, bahnsteigMaterial);
  mesh.position.set(anker[0], 0, anker[1]);
  bauZiel.add(mesh);
}

/** Gibt die Laternen, die auf ihnen stehen. */
export function* baueBahnsteige(von: number, bis: number): Generator<void, Bahnbild[]> {
  const ganz = bahnsteigMaske();
  const laternen: Bahnbild[] = [];
  if (!ganz.subarray(von, bis + 1).includes(1)) return laternen;
  const { tunnel } = linie;
  const bruecke = brueckenMaske(von, bis);
  const frei = bildeFreiMaske();
  for (const seite of [-1, 1]) {
    yield;
    const maske = maskeDerSeite(ganz, seite, von, bis);
    if (!maske.includes(1)) continue;
    // Mirroring the cross offset lets both sides use the same profiles; on side -1 the point order
    // stays but the winding turns round.
    const gespiegelt = (profil: readonly Profilpunkt[]) => profil.map(([q, y]): Profilpunkt => [seite * q, y]);
    const voll = gespiegelt(PROFIL);
    const schmal = gespiegelt(AUF_BRUECKE);
    const aussen = seite * (BAHNSTEIGKANTE_M + BREITE_M);
    // Bridges and tunnels get no slope. Their depth stays 0, which later selects the profile
    // without a foot.
    const hang = maske.map((wert, i) => (wert && !bruecke[i] && !tunnel[i] ? 1 : 0));
    const tiefe = new Float32Array(maske.length);
    for (let i = von; i <= bis; i++) {
      if (hang[i]) tiefe[i] = boeschungsTiefe(i, aussen, seite, frei[i] > 0);
      // Each depth may take up to 80 terrain samples, so the generator hands back control every 32
      // slices.
      if (hang[i] && i % PROBEN_JE_SCHEIBE === 0) yield;
    }
    // Reads tiefe, so the loop above must have filled it first. At a depth of 2 the foot lies 2 m
    // below the track and 2 * BOESCHUNG further out.
    const fuss = (i: number): Profilpunkt => [aussen + seite * tiefe[i] * BOESCHUNG, -tiefe[i]];

    const punkte = voll.map(([q, y], k): Querschnittspunkt => [q, y, "#ffffff", 0, BILDSTELLEN[k]]);
    extrudiereQuerschnitt(punkte, bahnsteigMaterial, maske, von, bis, BAHNSTEIG_MUSTER_M, false, (i) =>
      bruecke[i] ? schmal : undefined,
    );
    // Both points start at the same place; the callback below gives each slice its real upper edge
    // and foot.
    const boeschung: Querschnittspunkt[] = [
      [aussen, 0, HANG_OBEN, 0],
      [aussen, 0, ERDE, -0.4],
    ];
    extrudiereQuerschnitt(boeschung, dammMaterial, hang, von, bis, 0, true, (i) => [[aussen, 0], fuss(i)]);
    // The end face must follow the same outline as the platform: narrow on a bridge, with the
    // extra foot point where the slope goes below track height, otherwise the plain profile.
    baueBahnsteigStirnen(maske, von, bis, (i) => (bruecke[i] ? schmal : tiefe[i] > 0 ? [...voll, fuss(i)] : voll));
    for (let i = von; i < bis; i++) {
      // Hits slices 7, 21, 35 and so on, counted along the whole line and not from the section
      // start, so the spacing continues across borders. Stopping before bis avoids a double
      // lantern there.
      if (!hang[i] || i % LATERNE_ALLE !== LATERNE_ALLE / 2) continue;
      const { x, z, h } = holeGleisPunkt(i * SCHRITT, seite * LATERNE_QUER_M);
      if (!weltModell3d.bogenImWeg(x, z, 1)) laternen.push({ name: "bahn:laterne", x, y: h + HINTEN_M, z });
    }
  }
  return laternen;
}
