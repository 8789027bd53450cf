// Ein Bahnübergang: Bohlen zwischen den Schienen und auf jeder Seite eine rot-weiße Schranke, nur nicht zwischen zwei
// Gleisen.
import {
  BufferAttribute,
  BufferGeometry,
  DataTexture,
  DoubleSide,
  Group,
  LinearFilter,
  LinearMipmapLinearFilter,
  Mesh,
  MeshBasicMaterial,
  RepeatWrapping,
  SRGBColorSpace,
} from "three";
import { bunteForm, bunterStoff, kasten } from "../bahn/bunteKoerper.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { beleuchteStoffe, schneideStoffe } from "../licht/shaderbibliothek.ts";
import { nimmSchranke } from "./schranken.ts";
import { type Bahnuebergang, BOHLEN_M, uebergangHalbbreite as HALB, uebergangsRampe } from "./uebergaenge.ts";

const SCHRANKE_ABSTAND_M = 1.6;
const STREIFEN_M = 0.5;
const BOHLENTOENE = [0.62, 0.56, 0.6, 0.53, 0.58, 0.55, 0.61, 0.57];
const BOHLE_PX = 32;
const FUGE_PX = 2;
const EISEN = "#3b3b3b";

/** Acht Bohlen auf zwei Meter. */
function maleBohlen(): DataTexture {
  // Each tone yields 32 rows of one pixel, the first two dark as a joint, so eight tones give 256
  // rows. Tone 0.62 gives a red of 150 * 0.62 + 40 = 133.
  const zeilen = BOHLENTOENE.flatMap((ton) =>
    Array.from({ length: BOHLE_PX }, (_, y) =>
      y < FUGE_PX ? [53, 40, 28, 255] : [150 * ton + 40, 118 * ton + 30, 84 * ton + 22, 255],
    ),
  );
  const bild = new DataTexture(Uint8Array.from(zeilen.flat(), Math.round), 1, zeilen.length);
  bild.wrapS = bild.wrapT = RepeatWrapping;
  return Object.assign(bild, {
    colorSpace: SRGBColorSpace,
    magFilter: LinearFilter,
    minFilter: LinearMipmapLinearFilter,
    generateMipmaps: true,
    anisotropy: 4,
    needsUpdate: true,
  });
}

export const bohlenStoff = new MeshBasicMaterial({ map: maleBohlen(), side: DoubleSide });
beleuchteStoffe(bohlenStoff);
schneideStoffe(bohlenStoff);

/** Die Platte und ihre Stirnen bis in den Schotter. */
function bohlen({ b, sinW, tx, tz, nx, nz }: Bahnuebergang): Mesh {
  // A slanting road takes up more of the track: with b = 4 the plate reaches 2.5 m each way at a
  // right angle, but 5 m at sinW = 0.5.
  const halb = (b / 2 + 0.5) / sinW;
  // Heights count from the formation, because the group sits at u.h. The outer ribs lie lower and
  // 0.3 m further out, which makes the sloping ends.
  const rippen = [
    [-halb - 0.3, 0.2],
    [-halb, BOHLEN_M],
    [halb, BOHLEN_M],
    [halb + 0.3, 0.2],
  ];
  const ecken = rippen.flatMap(([laengs, y]) => [-HALB, HALB].map((quer) => ({ laengs, quer, y })));
  const lage = ecken.flatMap(({ laengs, quer, y }) => [laengs * tx + quer * nx, y, laengs * tz + quer * nz]);
  // Each rib puts two corners in a row, so the quads between neighbouring ribs start at corners 0,
  // 2 and 4.
  const form = new BufferGeometry().setIndex([0, 2, 4].flatMap((k) => [k, k + 1, k + 2, k + 1, k + 3, k + 2]));
  form.setAttribute("position", new BufferAttribute(Float32Array.from(lage), 3));
  // Half a texture per metre spreads the eight planks over two metres across the track, 25 cm
  // each, with their length along the rails. The coordinates also go negative, which needs the
  // repeat wrapping.
  form.setAttribute("uv", new BufferAttribute(Float32Array.from(ecken.flatMap((e) => [e.laengs / 2, e.quer / 2])), 2));
  return new Mesh(form, bohlenStoff);
}

const pfosten = bunteForm([
  kasten([0.5, 1.6, 0.5], [0, -0.65, 0], "#7a7166"),
  kasten([0.2, 1.2, 0.2], [0, 0.6, 0], "#d8d2c4"),
]);
// All crossings share this geometry, so clearing one of them away must not destroy it.
pfosten.userData.geteilt = true;

/** Es gibt nur wenige Straßenbreiten. */
const schlagbaeume = new Map<number, BufferGeometry>();

/** x zeigt vom Drehpunkt über die Straße. */
function schlagbaum(laenge: number): BufferGeometry {
  const bekannt = schlagbaeume.get(laenge);
  if (bekannt) return bekannt;
  // Rounded up to whole stripes: 5 m gives 10, while 5.2 m gives 11 and a striped part of 5.5 m.
  const streifen = Array.from({ length: Math.ceil(laenge / STREIFEN_M) }, (_, k) =>
    kasten([STREIFEN_M, 0.12, 0.12], [0.12 + (k + 0.5) * STREIFEN_M, 0, 0], k % 2 ? "#efe9dc" : "#b8261e"),
  );
  const gewicht = kasten([0.7, 0.22, 0.2], [-0.45, 0, 0], EISEN);
  const form = bunteForm([...streifen, gewicht, kasten([0.16, 0.16, 0.3], [0, 0, 0], EISEN)]);
  form.userData.geteilt = true;
  schlagbaeume.set(laenge, form);
  return form;
}

/** Die Gruppe muss vor dem nächsten Bild in der Szene hängen, sonst fallen ihre Schranken weg. */
export function baueUebergang(u: Bahnuebergang): Group {
  const gruppe = new Group().add(bohlen(u));
  gruppe.position.set(u.x, u.h, u.z);
  const hinueber = u.rx * u.nx + u.rz * u.nz < 0 ? -1 : 1;
  for (const seite of [-hinueber, hinueber]) {
    if (u.reihe.some(({ x, z }) => ((x - u.x) * u.nx + (z - u.z) * u.nz) * seite > 0)) continue;
    // Measured along the road; dividing by sinW keeps the distance from the track the same when
    // the road slants.
    const weg = (seite * (HALB + SCHRANKE_ABSTAND_M)) / u.sinW;
    // Square to the road, and turned round with the side, so the two posts stand diagonally
    // opposite each other.
    const [qx, qz] = [seite * u.rz, -seite * u.rx];
    const [x, z] = [u.rx * weg + qx * (u.b / 2 + 0.6), u.rz * weg + qz * (u.b / 2 + 0.6)];
    // Der Baum muss über der Rampe liegen, nicht in ihr.
    const fuss = uebergangsRampe([u], u.x + x, u.z + z, hoeheRaster(u.x + x, u.z + z)) - u.h;
    const staender = new Mesh(pfosten, bunterStoff);
    staender.position.set(x, fuss, z);
    // The pivot stands 0.6 m outside the road edge. With b = 4 the 5 m beam therefore reaches
    // about half a metre past the far edge.
    const baum = new Mesh(schlagbaum(u.b + 1), bunterStoff);
    baum.position.set(x, fuss + 1.05, z);
    // The yaw points the beam's x axis along -q, across the road. The z angle stays free for
    // bewegeSchranken, which lifts the beam in its own upright plane.
    baum.rotation.set(0, Math.atan2(qz, -qx), 0, "YZX");
    gruppe.add(staender, baum);
    for (const netz of [staender, baum]) netzWerfer.set(netz, false);
    // The whole row is handed over, so a barrier also answers to a train on a neighbouring track
    // of the same row.
    nimmSchranke(baum, gruppe, u.reihe);
  }
  return gruppe;
}
