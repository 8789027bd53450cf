// Schlichte Brücken und Tunnelportale, damit kein Gleis schwebt und keines im Berg verschwindet.
import {
  BoxGeometry,
  type BufferGeometry,
  InstancedMesh,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  Quaternion,
  Vector3,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { beleuchteStoffe } from "../licht/shaderbibliothek";
import { bauZiel } from "../weltstand";
import { bodenHoeheAmSchritt, brueckenSpannen } from "./bodenhoehe";
import { holeGleisPunkt, linie, SCHRITT } from "./linie";
import { deckMaterial, einheitsQuader, mauerMaterialBeidseitig, pfeilerMaterial, quaderStoff } from "./mauerwerk";
import { Vierecke } from "./vierecke";

const DECKHOEHE_M = 1.3;
const DECKBREITE_M = 10.6;
/**
 * Finished deck shapes by width and parapets, so that bridge sections of the same kind draw from
 * one geometry.
 */
const decks = new Map<string, BufferGeometry>();

/** Platte mit Brüstungen, 2,05 m lang; x zeigt längs der Bahn. */
export function brueckenDeck(breite: number, links: boolean, rechts: boolean): BufferGeometry {
  // A deck 10.6 m wide with both parapets gets the key "10.6|truetrue"; the two flags stay
  // distinguishable because "truefalse" and "falsetrue" differ.
  const name = breite + "|" + links + rechts;
  let form = decks.get(name);
  if (!form) {
    const teile: BufferGeometry[] = [new BoxGeometry(2.05, DECKHOEHE_M, breite)];
    for (const [an, seite] of [
      [links, -1],
      [rechts, 1],
    ] as const) {
      // The height 0.975 is half the deck plus half the parapet, 0.65 + 0.325, so the parapet
      // stands on the plate. Shifting it 0.2 inwards puts its outer face flush with the edge of
      // the deck.
      if (an) teile.push(new BoxGeometry(2.05, 0.65, 0.4).translate(0, 0.975, seite * (breite / 2 - 0.2)));
    }
    form = mergeGeometries(teile);
    // The mark keeps gibFrei from disposing the geometry when one bridge is removed while the
    // cache still hands it to others.
    form.userData.geteilt = true;
    decks.set(name, form);
  }
  return form;
}

const hoch = new Vector3(0, 1, 0);
const dunkel = new MeshBasicMaterial({ color: "#15120f" });
beleuchteStoffe(dunkel);

/**
 * The matrices in lagen are relative to anker; the position of the mesh adds it again. With an
 * empty list no mesh is created.
 */
function stelle(formen: BufferGeometry, stoff: typeof quaderStoff, lagen: readonly Matrix4[], anker: Vector3): void {
  if (lagen.length === 0) return;
  const mesh = new InstancedMesh(formen, stoff, lagen.length);
  for (const [k, lage] of lagen.entries()) mesh.setMatrixAt(k, lage);
  mesh.position.copy(anker);
  bauZiel.add(mesh);
}

const OEFFNUNG_M = 14;
const BOGENTEILE = 12;
const WIDERLAGER_M = 9;
const SCHEITEL_M = 1.7;

/** Steinbögen zwischen den Pfeilern: Stirnflächen und Laibung. */
function baueBogen(flaechen: Vierecke, von: number, bis: number, anker: Vector3, hoehe: number): void {
  const weite = bis - von;
  // The arch is a semicircle where the height allows and a flattened ellipse otherwise. With 11.8
  // m between the piers and a height of 20 m the rise is min(5.9, 17.9) = 5.9 m; with a height of
  // 6 m it is 3.9 m.
  const pfeilhoehe = Math.min(weite / 2, hoehe - SCHEITEL_M - 0.4);
  const halb = DECKBREITE_M / 2 - 0.5;
  // Gives a point at fraction t of the opening, q metres sideways and tief metres below the track
  // height, relative to anker. Asking the line for each point lets the arch follow curves and
  // gradients.
  const punkt = (t: number, q: number, tief: number) => {
    const p = holeGleisPunkt(von + weite * t, q);
    return [p.x - anker.x, p.h - tief - anker.y, p.z - anker.z] as const;
  };
  // Depth of the arch below the track: 1.7 m at the crown (t = 0.5) and 1.7 m plus the rise at
  // both ends. Math.max keeps the argument of the root from falling below 0.
  const tiefe = (t: number) => SCHEITEL_M + pfeilhoehe * (1 - Math.sqrt(Math.max(0, 1 - (2 * t - 1) ** 2)));
  for (let k = 0; k < BOGENTEILE; k++) {
    const [a, b] = [k / BOGENTEILE, (k + 1) / BOGENTEILE];
    const { yaw } = holeGleisPunkt(von + (weite * (a + b)) / 2, 0);
    // The local z axis turned by the yaw, which points across the track. It is taken at the middle
    // of the segment and serves both faces, with the sign of the side.
    const [nx, nz] = [Math.sin(yaw), Math.cos(yaw)];
    for (const seite of [-1, 1]) {
      const q = seite * halb;
      // The face begins 1 m below the track, inside the deck, which reaches from 0.06 to 1.36 m.
      // That overlap leaves no gap between stone and plate.
      flaechen.fuege(
        [...punkt(a, q, 1), nx * seite, 0, nz * seite, 0.5, 0.5],
        [...punkt(b, q, 1), nx * seite, 0, nz * seite, 0.5, 0.5],
        [...punkt(b, q, tiefe(b)), nx * seite, 0, nz * seite, 0.5, 0],
        [...punkt(a, q, tiefe(a)), nx * seite, 0, nz * seite, 0.5, 0],
      );
    }
    // The underside joins the two lower edges of the faces, so it has to use the same tiefe
    // values; other values would open a seam.
    flaechen.fuege(
      [...punkt(a, -halb, tiefe(a)), 0, -1, 0, 0, 0.5],
      [...punkt(b, -halb, tiefe(b)), 0, -1, 0, 0, 0.5],
      [...punkt(b, halb, tiefe(b)), 0, -1, 0, 1, 0.5],
      [...punkt(a, halb, tiefe(a)), 0, -1, 0, 1, 0.5],
    );
  }
}

/**
 * Builds the part of one bridge that lies in the section from a to b and returns deck and pier
 * matrices. Arches go straight into flaechen. The span itself stays uncut, because the pier
 * spacing is worked out from its full length.
 */
function baueBruecke(von: number, bis: number, a: number, b: number, anker: Vector3, flaechen: Vierecke): Matrix4[][] {
  const deck: Matrix4[] = [];
  const pfeiler: Matrix4[] = [];
  // The deck runs three steps past both ends onto the land. Clipping to a and b, with b excluded,
  // keeps two adjoining sections from laying the same plate twice.
  for (let i = Math.max(a, von - 3); i < Math.min(b, bis + 3); i++) {
    const p = holeGleisPunkt((i + 0.5) * SCHRITT, 0);
    const neigung = Math.atan2(linie.gh[Math.min(linie.N, i + 1)] - linie.gh[i], SCHRITT);
    const drehung = new Quaternion().setFromAxisAngle(hoch, p.yaw);
    // The tilt is multiplied on the right and therefore acts first, in the plate's own axes,
    // before the yaw turns it. The reverse order would tilt plates about a fixed world axis.
    drehung.multiply(new Quaternion().setFromAxisAngle(new Vector3(0, 0, 1), neigung));
    const ort = new Vector3(p.x - anker.x, p.h - 0.06 - DECKHOEHE_M / 2 - anker.y, p.z - anker.z);
    deck.push(new Matrix4().compose(ort, drehung, new Vector3(1, 1, 1)));
  }
  const laenge = (bis - von) * SCHRITT;
  // Openings are fitted to the length: 50 m gives round(3.57) = 4 fields of 12.5 m, and a 5 m
  // bridge still gets one field. Counting k up to felder inclusive then sets one support more than
  // there are fields.
  const felder = Math.max(1, Math.round(laenge / OEFFNUNG_M));
  const takt = laenge / felder;
  for (let k = 0; k <= felder; k++) {
    const m = von * SCHRITT + k * takt;
    const i = Math.min(linie.N, Math.round(m / SCHRITT));
    // A support belongs to the section holding its nearest sample, so it is built once. The arch
    // to its right goes with it, even if it reaches into the next section.
    if (i < a || i >= b) continue;
    const p = holeGleisPunkt(m, 0);
    const tief = p.h - bodenHoeheAmSchritt(i);
    // The pier starts at the underside of the deck and ends 1.5 m below the ground: 10 m above
    // ground gives 10.2 m, so the foot is 11.5 m below the track. Near or below ground level the
    // minimum of 1.5 m applies.
    const hoehe = Math.max(1.5, tief + 1.5 - DECKHOEHE_M);
    // Widerlager reichen ins Land hinein und fassen die Böschung ein.
    const aussen = k === 0 ? -1 : k === felder ? 1 : 0;
    const dick = aussen ? WIDERLAGER_M : 2.2;
    // An abutment is moved outwards by 9 / 2 - 1.2 = 3.3 m, so 1.2 m of it stands in the opening
    // and 7.8 m in the land. For piers in between aussen is 0 and nothing moves.
    const weg = new Vector3(aussen * (dick / 2 - 1.2), 0, 0).applyAxisAngle(hoch, p.yaw);
    const ort = new Vector3(p.x - anker.x, p.h - DECKHOEHE_M - hoehe / 2 - anker.y, p.z - anker.z).add(weg);
    const mass = new Vector3(dick, hoehe, aussen ? DECKBREITE_M + 2.6 : DECKBREITE_M - 0.6);
    pfeiler.push(new Matrix4().compose(ort, new Quaternion().setFromAxisAngle(hoch, p.yaw), mass));
    // Low or narrow openings stay plain beams. The 1.1 m is half a pier's thickness, so the arch
    // springs from face to face.
    if (k < felder && tief > 5 && takt > 8) baueBogen(flaechen, m + 1.1, m + takt - 1.1, anker, tief);
  }
  return [deck, pfeiler];
}

/** So weit reicht das Mauerwerk hinein, bis der Berg das Gleis deckt. */
const ROEHRE_M = 30;
/** Die Stirn steht vor dem Hang, der erst über die Weite einer Masche ansteigt. */
const VORBAU_M = 6;
/** Mitte x, y, z und Maße; x zählt vom Portal in den Berg. */
const PORTALTEILE = [
  [0.6, 3.4, 6.3, 1.4, 11.6, 3.2],
  [0.6, 3.4, -6.3, 1.4, 11.6, 3.2],
  [0.6, 8.1, 0, 1.4, 2.2, 15.8],
  [0.5, 9.5, 0, 1.9, 0.6, 16.4],
  [ROEHRE_M / 2, 2.8, 5.9, ROEHRE_M, 9.6, 1.6],
  [ROEHRE_M / 2, 2.8, -5.9, ROEHRE_M, 9.6, 1.6],
  [ROEHRE_M / 2, 8.1, 0, ROEHRE_M, 1.2, 13.4],
] as const;

function bauePortale(a: number, b: number, anker: Vector3): void {
  const { tunnel } = linie;
  const steine: Matrix4[] = [];
  // Starts at 1 because each sample is compared with the one before it. A change right at a is
  // found here and not in the preceding section, which stops before its b.
  for (let i = Math.max(1, a); i < b; i++) {
    if (!!tunnel[i] === !!tunnel[i - 1]) continue;
    const hinein = tunnel[i] ? 1 : -1;
    // The boundary is taken halfway between the two samples and then moved 6 m out of the
    // mountain: backwards along the line at an entrance, forwards at an exit.
    const p = holeGleisPunkt((i - 0.5) * SCHRITT - hinein * VORBAU_M, 0);
    const drehung = new Quaternion().setFromAxisAngle(hoch, p.yaw);
    const ort = new Vector3(p.x - anker.x, p.h - anker.y, p.z - anker.z);
    const rahmen = new Matrix4().compose(ort, drehung, new Vector3(1, 1, 1));
    for (const [x, y, z, l, h, q] of PORTALTEILE) {
      // For an exit the sign mirrors the position alone. Negative scales would turn the faces
      // inside out, and a box looks the same either way.
      steine.push(rahmen.clone().multiply(new Matrix4().makeScale(l, h, q).setPosition(hinein * x, y, z)));
    }
    const loch = new Mesh(einheitsQuader, dunkel);
    loch.scale.set(0.4, 8.4, 10.6);
    // Dicht hinter der Stirn, weil der Hang gleich dahinter beginnt; der Zug fährt hindurch.
    const tief = new Vector3(hinein * 1.5, 3.2, 0).applyQuaternion(drehung);
    // ort is relative to anker, but this mesh is added to the scene directly and not through
    // stelle, so anker has to be added back.
    loch.position.copy(ort).add(tief).add(anker);
    loch.quaternion.copy(drehung);
    bauZiel.add(loch);
  }
  stelle(einheitsQuader, quaderStoff, steine, anker);
}

/** Baut Brücken und Portale zwischen zwei Proben. */
export function baueBauwerke(a: number, b: number): void {
  // One whole-metre origin near the section for everything built here. Vertices and matrices stay
  // small that way and keep their precision as 32-bit floats.
  const anker = new Vector3(Math.round(linie.gx[a]), Math.round(linie.gh[a]), Math.round(linie.gz[a]));
  const flaechen = new Vierecke();
  const deck: Matrix4[] = [];
  const pfeiler: Matrix4[] = [];
  // The search reaches 500 samples past both ends, so a bridge crossing the boundary is found with
  // its true ends and both sections arrive at the same piers.
  for (const { von, bis } of brueckenSpannen(a - 500, b + 500)) {
    if (bis < a || von > b) continue;
    const [platten, steine] = baueBruecke(von, bis, a, b, anker, flaechen);
    deck.push(...platten);
    pfeiler.push(...steine);
  }
  stelle(brueckenDeck(DECKBREITE_M, true, true), deckMaterial, deck, anker);
  stelle(einheitsQuader, pfeilerMaterial, pfeiler, anker);
  if (!flaechen.leer) {
    const mesh = new Mesh(flaechen.baue(), mauerMaterialBeidseitig);
    mesh.position.copy(anker);
    bauZiel.add(mesh);
  }
  bauePortale(a, b, anker);
}

/** Je Stoff ein Stück, damit sein Shader fertig ist, bevor die erste Brücke ins Bild kommt. */
export const bauwerksmuster = (): Mesh[] => [
  ...[deckMaterial, pfeilerMaterial, quaderStoff].map((stoff) => new InstancedMesh(einheitsQuader, stoff, 1)),
  ...[mauerMaterialBeidseitig, dunkel].map((stoff) => new Mesh(einheitsQuader, stoff)),
];
