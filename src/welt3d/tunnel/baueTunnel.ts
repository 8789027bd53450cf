// Die Tunnel eines Abschnitts: die Röhre, so weit sie in ihm liegt, und die Portale, die in ihm stehen.
import { BufferAttribute, BufferGeometry, type Material, Mesh } from "three";
import { nimmZahlen } from "../feldvorrat.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { tunnelDaecher } from "../gleis/netzwerfer.ts";
import { ankerBei } from "../gleis/quader.ts";
import { richtungBei } from "../gleis/querschnitt.ts";
import { bauZiel } from "../weltstand.ts";
import { bauePortal, type Portalmund } from "./portal.ts";
import { ROEHRENPROFIL } from "./profil.ts";
import { roehrenStoffe } from "./roehrenstoff.ts";
import { sammleTunnelLaeufe, type Tunnellauf, tunnelArt } from "./tunnellaeufe.ts";

const RING_ALLE = 2;
const RINGE_JE_SCHRITT = 40;
/** Nach dieser Länge wiederholt sich der Verband. */
const MUSTER_M = 180;

/**
 * Lays the profile as a ring at every second probe and joins neighbouring rings with triangles.
 * The last ring is clamped to the end: from 200 to 251 there are 27 rings, the last at 251 instead
 * of 252, so adjoining sections meet without a gap. The build target is read only after the last
 * slice and must be set then.
 */
function* baueRoehre([erste, letzte]: Tunnellauf, von: number, bis: number, stoff: Material): Generator<void, void> {
  const { gx, gz, gh } = linie;
  // Vertices are stored relative to this anchor and the mesh is moved there, which keeps the
  // 32-bit numbers small and precise.
  const anker = ankerBei(von);
  const ringe = Math.ceil((bis - von) / RING_ALLE) + 1;
  const zahl = ROEHRENPROFIL.length;
  const lage = nimmZahlen(ringe * zahl * 3);
  const wand = nimmZahlen(ringe * zahl * 4);
  const index: number[] = [];
  // Taking off whole pattern lengths keeps the bond continuous across sections: one that begins at
  // 500 m takes off 360 and starts at 140.
  const musterAb = MUSTER_M * Math.floor((SCHRITT * von) / MUSTER_M);
  for (let ring = 0, e = 0; ring < ringe; ring++) {
    if (ring % RINGE_JE_SCHRITT === RINGE_JE_SCHRITT - 1) yield;
    const i = Math.min(bis, von + ring * RING_ALLE);
    const [tx, tz] = richtungBei(i);
    // Measured to the ends of the whole tunnel, not of the section, so the value does not jump at
    // a section boundary.
    const zumPortal = SCHRITT * Math.min(i - erste, letzte - i);
    for (let k = 0; k < zahl; k++, e++) {
      const [quer, hoehe, um] = ROEHRENPROFIL[k];
      lage.set([gx[i] - quer * tz - anker.x, gh[i] + hoehe - anker.y, gz[i] + quer * tx - anker.z], e * 3);
      wand.set([SCHRITT * i - musterAb, um, hoehe, zumPortal], e * 4);
      // Two triangles per field; e - zahl is the same profile point on the previous ring.
      if (ring > 0 && k > 0) index.push(e - zahl - 1, e - 1, e - zahl, e - zahl, e - 1, e);
    }
  }
  const form = new BufferGeometry().setIndex(index);
  form.setAttribute("position", new BufferAttribute(lage, 3));
  form.setAttribute("wand", new BufferAttribute(wand, 4));
  const roehre = new Mesh(form, stoff);
  roehre.position.copy(anker);
  bauZiel.add(roehre);
  tunnelDaecher.add(roehre);
}

/** In Scheiben. Die Röhre reicht bis zur Probe `bis`; ein Portal dort gehört schon dem nächsten Abschnitt. */
export function* baueTunnel(von: number, bis: number): Generator<void, Portalmund[]> {
  const muender: Portalmund[] = [];
  // The end is excluded so that a portal on a shared boundary is built once. The last probe of the
  // line has no next section and therefore counts.
  const gehoertDazu = (probe: number) => probe >= von && (probe < bis || probe === linie.N) && probe <= bis;
  for (const lauf of sammleTunnelLaeufe(von, bis)) {
    const [erste, letzte] = lauf;
    if (erste === letzte) continue;
    const art = tunnelArt(erste, letzte);
    const [anfang, ende] = [Math.max(erste, von), Math.min(letzte, bis)];
    // A tunnel that touches the section at a single probe adds no tube here, but may still add its
    // portal.
    if (anfang < ende) yield* baueRoehre(lauf, anfang, ende, roehrenStoffe[art]);
    yield;
    const laengeM = SCHRITT * (letzte - erste);
    if (gehoertDazu(erste)) muender.push(yield* bauePortal(erste, 1, laengeM, art));
    if (gehoertDazu(letzte)) muender.push(yield* bauePortal(letzte, -1, laengeM, art));
  }
  return muender;
}
