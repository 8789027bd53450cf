// Telegrafenleitung neben dem Gleis: Stangen mit Querträgern und Glocken aus Porzellan, dazwischen vier Drähte.
import { InstancedBufferAttribute, LOD, Mesh, Object3D, Sphere, Vector3 } from "three";
import { linie } from "../gleis/linie";
import { schattenGruppe, wirfSchatten } from "../licht/schattenkarte";
import { stufeMalen } from "../stufen";
import { bauZiel, weltModell3d } from "../weltstand";
import { baueStrichstoff, strichform, strichschatten } from "./strichstoff";
import {
  DRAEHTE,
  STANGE_FREI_M,
  STANGE_M,
  STANGE_QUER_M,
  type Stange,
  spanneDraehte,
  stelleStangen,
} from "./telegrafenlinie";

/** Weiter weg ist eine Stange schmaler als ein halber Bildpunkt. */
const SICHT_M = Math.min(1200, 0.8 * stufeMalen.gleisM);
const DRAHT_M = 0.034;
/** Der Fuß reicht in den Boden, auch wo das Netz der Kachel tiefer liegt. */
const IM_BODEN_M = 1.2;
const GLOCKE_M = 0.2;

type Farbe = readonly [number, number, number];
const HOLZ: Farbe = [0.3, 0.255, 0.21];
const PORZELLAN: Farbe = [0.86, 0.86, 0.8];
const DRAHT: Farbe = [0.24, 0.275, 0.314];

const strichstoff = baueStrichstoff(SICHT_M);

class Striche {
  private readonly von: number[] = [];
  private readonly bis: number[] = [];
  private readonly farbe: number[] = [];

  constructor(private readonly anker: Vector3) {}

  zieh(ax: number, ay: number, az: number, bx: number, by: number, bz: number, dick: number, farbe: Farbe): void {
    const { x, y, z } = this.anker;
    this.von.push(ax - x, ay - y, az - z);
    this.bis.push(bx - x, by - y, bz - z, dick);
    this.farbe.push(...farbe);
  }

  baue(): Mesh {
    const form = strichform();
    const feld = (name: string, werte: number[], je: number) =>
      form.setAttribute(name, new InstancedBufferAttribute(Float32Array.from(werte), je));
    feld("von", this.von, 3);
    feld("bis", this.bis, 4);
    feld("farbe", this.farbe, 3);
    form.instanceCount = this.von.length / 3;
    const punkte: Vector3[] = [];
    for (let k = 0; k < this.von.length; k += 3) punkte.push(new Vector3().fromArray(this.von, k));
    form.boundingSphere = new Sphere().setFromPoints(punkte);
    // Das letzte Feld reicht eine Spannweite über seinen Anfang hinaus.
    form.boundingSphere.radius += 8;
    return new Mesh(form, strichstoff);
  }
}

function stelleStange(striche: Striche, { x, z, oben, nx, nz }: Stange): void {
  const fuss = oben - STANGE_M;
  // Keine zwei Stämme sind gleich dunkel.
  const ton = 0.9 + 0.2 * Math.abs(Math.sin(x * 12.9898 + z * 78.233));
  const holz: Farbe = [HOLZ[0] * ton, HOLZ[1] * ton, HOLZ[2] * ton];
  striche.zieh(x, fuss - IM_BODEN_M, z, x, oben, z, 0.22, holz);
  for (const [unter, quer] of DRAEHTE) {
    const y = oben - unter - GLOCKE_M;
    // Jeder Querträger trägt zwei Drähte und entsteht mit dem ersten.
    if (quer < 0) {
      const halb = 0.16 - quer;
      striche.zieh(x - nx * halb, y, z - nz * halb, x + nx * halb, y, z + nz * halb, 0.12, holz);
    }
    const gx = x + nx * quer;
    const gz = z + nz * quer;
    striche.zieh(gx, y + 0.04, gz, gx, y + GLOCKE_M + 0.03, gz, 0.1, PORZELLAN);
  }
}

/** Hängt die Leitung eines Abschnitts ins Bauziel; in verdeckten Schritten baut sie ein anderes Netzstück. */
export function baueTelegrafenleitung(vonM: number, bisM: number, verdeckt: Uint8Array): void {
  const { netzstueck } = linie;
  const sperren = [verdeckt];
  if (netzstueck !== null) sperren.push(weltModell3d.netzMastGesperrt(netzstueck, STANGE_QUER_M, STANGE_FREI_M));
  const stangen = stelleStangen(vonM, bisM, (x, z) => weltModell3d.hoehe(x, z).h, ...sperren);
  const erste = stangen.find((stange) => stange !== null);
  if (!erste) return;
  const anker = new Vector3(erste.x, erste.oben, erste.z).round();
  const striche = new Striche(anker);
  const draht = spanneDraehte(stangen);
  for (let k = 0; k < draht.length; k += 6) {
    const [ax, ay, az, bx, by, bz] = draht.slice(k, k + 6);
    striche.zieh(ax, ay, az, bx, by, bz, DRAHT_M, DRAHT);
  }
  // Die letzte stellt der nächste Abschnitt.
  for (const stange of stangen.slice(0, -1)) if (stange) stelleStange(striche, stange);
  const mesh = striche.baue();
  const nah = new LOD();
  nah.position.copy(anker);
  nah.addLevel(mesh, 0);
  nah.addLevel(new Object3D(), SICHT_M + mesh.geometry.boundingSphere!.radius);
  bauZiel.add(nah);
  if (stufeMalen.schatten === 0) return;
  const schatten = wirfSchatten(mesh, strichschatten);
  schatten.matrix = nah.matrix;
  schatten.removeFromParent();
  // Er kommt und geht mit dem Abschnitt, auch wenn dessen Bau abbricht.
  bauZiel.addEventListener("added", () => schattenGruppe.add(schatten));
  bauZiel.addEventListener("removed", () => schatten.removeFromParent());
}
