// Alle gekuppelten Luftschläuche eines Zuges in einem Netz, in jedem Bild neu gelegt.
import { BufferAttribute, BufferGeometry, DynamicDrawUsage, type Material, Mesh, Sphere, Vector3 } from "three";
import type { Wagenmodell3d } from "../modell/wagenmodell.ts";
import { fallBei, KOPF_M, reichweiteBei, schlauchTreffpunkt } from "./schlauchkurve.ts";

const RADIUS = 0.022;
const SEITEN = 10;
const RINGE = 15;
const KOPF = { laenge: 0.1, breite: 0.06, hoehe: 0.07 };
const ROHRECKEN = RINGE * SEITEN;
/** Der Treffpunkt kostet tausende Wurzeln; er gilt weiter, bis sich ein Ende um so viel verschoben hat. */
const RUHIG_M = 0.004;

const reihe = <T>(n: number, f: (k: number) => T) => Array.from({ length: n }, (_, k) => f(k));
const WEITE = reihe(RINGE, (k) => reichweiteBei(k / (RINGE - 1)));
const FALL = reihe(RINGE, (k) => fallBei(k / (RINGE - 1)));
const COS = reihe(SEITEN, (k) => Math.cos((2 * Math.PI * k) / SEITEN));
const SIN = reihe(SEITEN, (k) => Math.sin((2 * Math.PI * k) / SEITEN));

/** Je Fläche des Kopfs vier Ecken, als längs, hoch, seitwärts */
const KOPFECKEN = reihe(24, (k) => {
  // Three bits pick the face: k >> 3 is the axis it stands on, k & 4 its side. The lower two bits
  // walk round its four corners, and multiplying by seite reverses that walk on the negative side,
  // so that the triangles of both sides face outwards.
  const [achse, seite] = [k >> 3, k & 4 ? -1 : 1];
  const um = (werte: number[]) => reihe(3, (i) => werte[(i + 3 - achse) % 3]);
  return { ecke: um([seite, [-1, 1, 1, -1][k & 3] * seite, k & 2 ? 1 : -1]), normale: um([seite, 0, 0]) };
});
const ECKEN = ROHRECKEN + KOPFECKEN.length;

const viereck = (a: number, b: number, c: number, d: number) => [a, b, c, a, c, d];
const DREIECKE = [
  ...reihe(ROHRECKEN - SEITEN, (k) => {
    // The next corner on the same ring, wrapping at its end: for k = 19 it is 10, not 20, which
    // would already belong to the following ring.
    const nachbar = k - (k % SEITEN) + ((k + 1) % SEITEN);
    return viereck(k, k + SEITEN, nachbar + SEITEN, nachbar);
  }),
  ...reihe(6, (k) => viereck(0, 1, 2, 3).map((ecke) => ROHRECKEN + 4 * k + ecke)),
].flat();

const hin = new Vector3();

/**
 * Call beginne, then lege once per coupled pair, then schliesse, in each frame. Every pair owns
 * two blocks of 174 corners, 150 for the tube and 24 for the head, and both meshes draw the same
 * geometry. Positions are relative to the anchor passed to schliesse, so the points given to lege
 * must be too.
 */
export class Schlauchnetz {
  readonly netze: Mesh[];
  readonly #werte: Record<"position" | "normal" | "glattN" | "iDeck", BufferAttribute>;
  readonly #veraenderlich: BufferAttribute[];
  readonly #gemerkt: { f: number; hoeher: number; laenge: number; s: number; hm: number }[];
  #paare = 0;

  constructor(paare: number, { bild: { stoffe }, werte: { farben }, felder }: Wagenmodell3d) {
    const ecken = 2 * paare * ECKEN;
    const neu = (breite: number) =>
      new BufferAttribute(new Float32Array(ecken * breite), breite).setUsage(DynamicDrawUsage);
    this.#werte = { position: neu(3), normal: neu(3), glattN: neu(3), iDeck: neu(1) };
    this.#veraenderlich = Object.values(this.#werte);
    // No real distance is -1, so the first lege on each slot is sure to compute its meeting point.
    this.#gemerkt = reihe(paare, () => ({ f: -1, hoeher: 0, laenge: 0, s: 0, hm: 0 }));
    // One packed colour per corner, read below as four bytes. Colours depend only on the place
    // within a block, so they are written once and never again.
    const bytes = Uint32Array.from(
      { length: ecken },
      (_, k) => farben[(k % ECKEN < ROHRECKEN ? felder.gummi : felder.metall) ?? 0],
    );
    const form = new BufferGeometry()
      .setIndex(reihe(2 * paare, (k) => DREIECKE.map((ecke) => ecke + k * ECKEN)).flat())
      .setAttribute("farbe", new BufferAttribute(new Uint8Array(bytes.buffer), 4, true));
    for (const [name, werte] of Object.entries(this.#werte)) form.setAttribute(name, werte);
    form.boundingSphere = new Sphere();
    // Culling is off because the corners move in each frame while the bounding sphere stays the
    // empty one set above.
    const netz = (stoff: Material) =>
      Object.assign(new Mesh(form, stoff), { name: "schlauch", visible: false, frustumCulled: false });
    this.netze = [netz(stoffe.schlauch), netz(stoffe.schlauchHuelle)];
  }

  beginne(): void {
    this.#paare = 0;
  }

  /** Beide Enden zählen ab dem Anker. */
  lege(a: Vector3, laengeA: number, b: Vector3, laengeB: number, deck: number): void {
    const f = hin.subVectors(b, a).setY(0).length();
    const treff = this.#gemerkt[this.#paare];
    // Anchors on top of each other give no direction to divide by f for, and a pair beyond the
    // stock has no slot. Both are left out without taking up a place.
    if (f < 0.0001 || !treff) return;
    const hoeher = b.y - a.y;
    // Compares with the values of the last computation, not of the last frame, so slow creeping
    // adds up until it passes the limit. A new search costs up to 31 * 2 * 24 * 24 = 35,712 roots.
    // Slots go by order of calls, so a changed order only costs new searches.
    if (
      Math.abs(treff.f - f) + Math.abs(treff.hoeher - hoeher) + Math.abs(treff.laenge - laengeA - laengeB) >
      RUHIG_M
    ) {
      schlauchTreffpunkt(f, 0, hoeher, laengeA, laengeB, treff);
      treff.f = f;
      treff.hoeher = hoeher;
      treff.laenge = laengeA + laengeB;
    }
    const erste = 2 * this.#paare++ * ECKEN;
    // The second hose takes what the first leaves of the current f and hoeher. The heads therefore
    // face each other exactly even when the remembered point is slightly old, each ending 4 mm
    // short of it, since KOPF_M is 0.104 and a head 0.1 long.
    this.#schlauch(erste, a, hin.divideScalar(f), treff.s - KOPF_M, -treff.hm);
    this.#schlauch(erste + ECKEN, b, hin.negate(), f - treff.s - KOPF_M, hoeher - treff.hm);
    this.#werte.iDeck.array.fill(deck, erste, erste + 2 * ECKEN);
  }

  #schlauch(erste: number, start: Vector3, { x: nx, z: nz }: Vector3, bisKopf: number, tiefer: number): void {
    const { position, normal, glattN } = this.#werte;
    const weite = Math.max(0, bisKopf);
    const fall = Math.max(0, tiefer);
    let ecke = erste;
    for (let ring = 0; ring < RINGE; ring++) {
      // The direction of the tube at a ring comes from its neighbours on both sides; the end rings
      // use themselves in place of the missing one.
      const vor = Math.min(ring + 1, RINGE - 1);
      const nach = Math.max(ring - 1, 0);
      const laengs = weite * (WEITE[vor] - WEITE[nach]);
      // The tiny addition keeps schritt above zero when the hose has neither width nor sag;
      // otherwise the normals would become NaN.
      const ab = fall * (FALL[vor] - FALL[nach]) + 1e-9;
      const schritt = Math.sqrt(laengs * laengs + ab * ab);
      for (let k = 0; k < SEITEN; k++, ecke++) {
        // x, y and z form a unit vector square to the tube: COS goes sideways, SIN along the
        // upright plane of the hose. It serves as the normal and, times RADIUS, as the offset from
        // the centre line.
        const x = -nz * COS[k] + (nx * ab * SIN[k]) / schritt;
        const y = (laengs * SIN[k]) / schritt;
        const z = nx * COS[k] + (nz * ab * SIN[k]) / schritt;
        const weit = weite * WEITE[ring];
        const hoehe = start.y - fall * FALL[ring];
        position.setXYZ(ecke, start.x + nx * weit + RADIUS * x, hoehe + RADIUS * y, start.z + nz * weit + RADIUS * z);
        normal.setXYZ(ecke, x, y, z);
        glattN.setXYZ(ecke, x, y, z);
      }
    }
    for (const { ecke: e, normale: n } of KOPFECKEN) {
      // The head uses the unclamped bisKopf, unlike the tube. With anchors 0.15 m apart it starts
      // at -0.029 and ends at 0.071, so the 8 mm gap between the two heads remains.
      const weit = bisKopf + ((1 + e[0]) * KOPF.laenge) / 2;
      const seitlich = (e[2] * KOPF.breite) / 2;
      const hoehe = start.y - tiefer + (e[1] * KOPF.hoehe) / 2;
      position.setXYZ(ecke, start.x + nx * weit - nz * seitlich, hoehe, start.z + nz * weit + nx * seitlich);
      normal.setXYZ(ecke, nx * n[0] - nz * n[2], n[1], nz * n[0] + nx * n[2]);
      // The flat normal differs per face, while this one points along the corner's diagonal and is
      // the same for the three faces meeting there. Its length is √3, not 1.
      glattN.setXYZ(ecke++, nx * e[0] - nz * e[2], e[1], nz * e[0] + nx * e[2]);
    }
  }

  /** Gibt die Zahl der Netze, die gezeichnet werden. */
  schliesse(anker: Vector3): number {
    for (const netz of this.netze) {
      netz.visible = this.#paare > 0;
      netz.position.copy(anker);
    }
    if (this.#paare === 0) return 0;
    // Limits drawing to the pairs laid in this frame, so older corners behind them stay unseen.
    // Three pairs give 2 * 3 * 876 = 5256 indices. Setting it once is enough, as both meshes share
    // the geometry.
    this.netze[0].geometry.setDrawRange(0, 2 * this.#paare * DREIECKE.length);
    for (const werte of this.#veraenderlich) werte.needsUpdate = true;
    return this.netze.length;
  }

  entsorge(): void {
    this.netze[0].geometry.dispose();
  }
}
