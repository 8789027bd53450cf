// Das Portal: zwei Pfeiler, die Stirn mit ihrem Bogen, dahinter ein gemauerter Kragen im Hang und davor die Flügel.
import { BufferAttribute, ExtrudeGeometry, type Material, Mesh, Shape } from "three";
import { hoeheRaster } from "../gleis/bodenhoehe";
import { holeGleisPunkt, linie, SCHRITT } from "../gleis/linie";
import { netzWerfer, tunnelDaecher } from "../gleis/netzwerfer";
import { ankerBei, Quaderreihe } from "../gleis/quader";
import { bauZiel, weltModell3d } from "../weltstand";
import { GEWOELBE_M, TUNNEL_HALBBREITE_M as HALB, TUNNEL_KAEMPFER_M, TUNNEL_SCHEITEL_M } from "./profil";

const STIRN_DICK_M = 1.4;
const PFEILER_M = 3;
const KRAGEN_M = 5.5;
const HOECHSTENS_M = 20;
const MUND_M = 24;
/** Der Boden steigt über eine Masche zum Berg an: So weit vor dem Portal muss er dem Gleis weichen. */
export const VORFELD_M = 12;
const FLUEGEL_STUFE_M = 2;

/** Wo der Boden für ein Portal offen bleibt. */
export interface Portalmund {
  x: number;
  z: number;
  /** in den Berg */
  dx: number;
  dz: number;
  h: number;
  steigung: number;
  tiefe: number;
}

/** Die Ecken zwischen Pfeilern und Stirn; x zeigt längs der Bahn. */
function zeichneZwickel(): ExtrudeGeometry {
  const umriss = new Shape().moveTo(-HALB, TUNNEL_SCHEITEL_M + 0.01).lineTo(-HALB, TUNNEL_KAEMPFER_M);
  umriss.absellipse(0, TUNNEL_KAEMPFER_M, HALB, GEWOELBE_M, Math.PI, 0, true).lineTo(HALB, TUNNEL_SCHEITEL_M + 0.01);
  const form = new ExtrudeGeometry(umriss, { depth: STIRN_DICK_M, bevelEnabled: false, curveSegments: 8 });
  // Ohne Umriss: Die Zwickel sind ein Stück der Stirn.
  form.setAttribute("uv", new BufferAttribute(new Float32Array(form.getAttribute("position").count * 2).fill(0.5), 2));
  form.userData.geteilt = true;
  return form.translate(0, 0, -STIRN_DICK_M / 2).rotateY(Math.PI / 2);
}

const zwickel = zeichneZwickel();

function mauerhoehe(s: number): number {
  const { x, z, h } = holeGleisPunkt(s, 0);
  return Math.min(HOECHSTENS_M, Math.max(TUNNEL_SCHEITEL_M + 1.5, weltModell3d.welle(x, z) - h));
}

function stirn(mauern: Quaderreihe, daecher: Quaderreihe, s: number): void {
  const mitte = holeGleisPunkt(s, 0);
  const krone = mitte.h + mauerhoehe(s);
  for (const seite of [-1, 1]) {
    const pfeiler = holeGleisPunkt(s, seite * (HALB + PFEILER_M / 2));
    mauern.setze(pfeiler, STIRN_DICK_M + 0.3, mitte.h - 2.5, krone + 0.5, PFEILER_M);
  }
  daecher.setze(mitte, STIRN_DICK_M, mitte.h + TUNNEL_SCHEITEL_M, krone, 2 * HALB + PFEILER_M);
}

function kragen(mauern: Quaderreihe, daecher: Quaderreihe, s: number): void {
  const mitte = holeGleisPunkt(s, 0);
  const krone = mitte.h + mauerhoehe(s);
  for (const seite of [-1, 1]) {
    mauern.setze(holeGleisPunkt(s, seite * (HALB + 1.7)), KRAGEN_M + 0.2, mitte.h - 2.5, krone + 0.5, 2.8);
  }
  daecher.setze(mitte, KRAGEN_M + 0.2, mitte.h + TUNNEL_SCHEITEL_M + 0.2, krone, 14.6);
}

/** In Stufen hinab, überall so hoch wie der Hang, den sie halten. */
function fluegel(mauern: Quaderreihe, s: number, hinein: number): void {
  for (const seite of [-1, 1]) {
    for (let weg = STIRN_DICK_M / 2; weg < VORFELD_M; weg += FLUEGEL_STUFE_M) {
      const innen = holeGleisPunkt(s - hinein * weg, seite * HALB);
      const hang = Math.min(hoeheRaster(innen.x, innen.z) - innen.h, TUNNEL_SCHEITEL_M);
      if (hang < 0.2) break;
      const mitte = holeGleisPunkt(s - hinein * (weg + FLUEGEL_STUFE_M / 2), seite * (HALB + 0.45));
      mauern.setze(mitte, FLUEGEL_STUFE_M, mitte.h - 1, mitte.h + hang + 0.4, 1);
    }
  }
}

/** `hinein`: 1, wenn der Tunnel in Richtung der Linie beginnt, sonst −1. */
export function bauePortal(probe: number, hinein: number, laengeM: number, stoff: Material): Portalmund {
  const s = probe * SCHRITT;
  const anker = ankerBei(probe);
  const mauern = new Quaderreihe(anker, stoff);
  const daecher = new Quaderreihe(anker, stoff);
  stirn(mauern, daecher, s);
  const ringe = Math.max(1, Math.min(4, Math.floor(laengeM / 2 / KRAGEN_M)));
  for (let k = 0; k < ringe; k++) kragen(mauern, daecher, s + hinein * (STIRN_DICK_M / 2 + KRAGEN_M * (k + 0.5)));
  fluegel(mauern, s, hinein);

  const { x, z, h, yaw } = holeGleisPunkt(s, 0);
  const bogen = new Mesh(zwickel, stoff);
  bogen.position.set(x, h, z);
  bogen.rotation.y = yaw;
  bauZiel.add(bogen);
  const dach = daecher.baue()!;
  tunnelDaecher.add(dach);
  for (const netz of [mauern.baue()!, dach, bogen]) netzWerfer.set(netz, true);

  const innen = Math.min(linie.N, Math.max(0, probe + 4 * hinein));
  const [dx, dz] = [linie.gx[innen] - x, linie.gz[innen] - z];
  const weg = Math.hypot(dx, dz) || 1;
  const steigung = (linie.gh[innen] - h) / weg;
  return { x, z, dx: dx / weg, dz: dz / weg, h, steigung, tiefe: Math.min(MUND_M, laengeM) };
}
