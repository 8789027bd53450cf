// Der Schnitt durch die Erde: eine senkrechte Fläche, die dem Gleis in festem Abstand zur Kamera hin folgt.
import { glatt } from "../../welt/glatt.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";
import { portalmuender } from "./bodenmasken.ts";
import { SCHNITTKURVE } from "./grube.ts";
import type { Portalmund } from "./portal.ts";
import { VORN_M } from "./portalstirn.ts";
import { IM_TUNNEL_M } from "./profil.ts";

const { halbM: HALB_M, punkte: PUNKTE } = SCHNITTKURVE;
const PUNKT_M = (2 * HALB_M) / (PUNKTE - 1);
const KEIN_TUNNEL = -100000;
/** Draußen lässt der Schnitt den Schotter ganz. */
const IM_FREIEN_M = 6.2;
/** So weit vor dem Portal rückt die Fläche schon heran: Sonst blieben Flügelmauern vor dem Gleis stehen. */
const AM_PORTAL_PROBEN = 32 / SCHRITT;
/** Dreht sich das Gleis weiter von der Fläche weg, läuft sie geradeaus: Sie darf sich nicht falten. */
const FOLGT_BIS_COS = 0.5;
/** So weit neben der letzten Probe, der die Fläche folgt, gehört sie noch zu deren Röhre. */
const ROEHRE_NAH_M = 12;
const HALBIERUNGEN = 7;
/** So nah an der letzten Probe der Röhre ist es ihr Portal. */
const PORTAL_NAH_M = 2 * SCHRITT;
const DUNKEL_AB_M = 3;
const DUNKEL_VOLL_M = 40;

function tunnelTiefe(probe: number): number {
  const { tunnel } = linie;
  let k = 0;
  while (k * SCHRITT < DUNKEL_VOLL_M && tunnel[probe - k - 1] && tunnel[probe + k + 1]) k++;
  return glatt(DUNKEL_AB_M, DUNKEL_VOLL_M, k * SCHRITT);
}

export class Schnittkurve {
  readonly x: number;
  readonly z: number;
  /** je Punkt: Tiefe der Fläche, Höhe des Tunnels, seine Dunkelheit, Weg von der Fläche zur Achse */
  readonly werte = new Float32Array(PUNKTE * 4);
  /** Die Proben, denen die Fläche folgt: an ihrem linken und rechten Ende. */
  private readonly enden: readonly [number, number];

  /** (rx, rz) zeigt vom Gleis zur Kamera. */
  constructor(
    mitte: number,
    readonly rx: number,
    readonly rz: number,
  ) {
    const { gx, gz, gh, tunnel } = linie;
    this.x = gx[mitte] + IM_TUNNEL_M * rx;
    this.z = gz[mitte] + IM_TUNNEL_M * rz;
    const [a, b] = [this.folge(mitte, -1), this.folge(mitte, 1)];
    this.enden = this.quer(a) < this.quer(b) ? [a, b] : [b, a];
    for (let k = 0; k < PUNKTE; k++) {
      const u = k * PUNKT_M - HALB_M;
      const probe = this.naechste(u);
      const versatz = this.versatz(probe);
      const imBerg = tunnel[probe] > 0 && Math.abs(this.quer(probe) - u) < PUNKT_M;
      const punkt = [this.tiefe(probe) + versatz, imBerg ? gh[probe] : KEIN_TUNNEL, imBerg ? tunnelTiefe(probe) : 0];
      this.werte.set([...punkt, versatz], 4 * k);
    }
  }

  private querBei(x: number, z: number): number {
    return (z - this.z) * this.rx - (x - this.x) * this.rz;
  }

  quer(probe: number): number {
    return this.querBei(linie.gx[probe], linie.gz[probe]);
  }

  private tiefe(probe: number): number {
    return (linie.gx[probe] - this.x) * this.rx + (linie.gz[probe] - this.z) * this.rz;
  }

  /** 1, wo das Gleis längs der Fläche läuft, 0 quer zu ihr. */
  private laengs(probe: number): number {
    const i = Math.min(linie.N - 1, probe);
    return Math.abs(this.quer(i + 1) - this.quer(i)) / SCHRITT;
  }

  private folge(probe: number, schritt: number): number {
    const weiter = (i: number) =>
      i >= 0 && i <= linie.N && Math.abs(this.quer(i)) < HALB_M && this.laengs(i) >= FOLGT_BIS_COS;
    const richtung = Math.sign(this.quer(probe + schritt) - this.quer(probe));
    // An einer Spitzkehre läuft die Linie in sich zurück.
    while (weiter(probe + schritt) && Math.sign(this.quer(probe + schritt) - this.quer(probe)) === richtung)
      probe += schritt;
    return probe;
  }

  /** Läuft das Gleis schräg, rückt die Fläche weiter vor und behält so ihren Abstand. */
  private versatz(probe: number): number {
    const [von, bis] = [Math.max(0, probe - AM_PORTAL_PROBEN), probe + AM_PORTAL_PROBEN + 1];
    const amTunnel = linie.tunnel.subarray(von, bis).some(Boolean);
    return (amTunnel ? IM_TUNNEL_M : IM_FREIEN_M) / Math.max(FOLGT_BIS_COS, this.laengs(probe));
  }

  /** Die Probe, die an einer Stelle der Fläche hinter ihr liegt. */
  naechste(u: number): number {
    let [links, rechts] = this.enden;
    while (Math.abs(rechts - links) > 1) {
      const probe = (links + rechts) >> 1;
      if (this.quer(probe) < u) links = probe;
      else rechts = probe;
    }
    return u - this.quer(links) < this.quer(rechts) - u ? links : rechts;
  }

  inDerRoehre(u: number): boolean {
    const probe = this.naechste(u);
    return linie.tunnel[probe] > 0 && Math.abs(this.quer(probe) - u) < ROEHRE_NAH_M;
  }

  /** Wo zwischen einer Stelle in der Röhre und einer davor die Stirn des Portals steht. */
  portalZwischen(drinnen: number, davor: number): number {
    for (let mal = 0; mal < HALBIERUNGEN; mal++) {
      const mitte = (drinnen + davor) / 2;
      if (this.inDerRoehre(mitte)) drinnen = mitte;
      else davor = mitte;
    }
    const probe = this.naechste(drinnen);
    // Die Proben der Fahrt liegen etwas neben denen, nach denen das Portal gebaut ist.
    const [x, z] = [linie.gx[probe], linie.gz[probe]];
    for (const mund of portalmuender) {
      if (Math.hypot(mund.x - x, mund.z - z) < PORTAL_NAH_M) return this.querDerStirn(mund);
    }
    return this.quer(probe) + Math.sign(davor - drinnen) * VORN_M * this.laengs(probe);
  }

  /** Wo die Fläche aus der Vorderseite einer Stirn tritt. */
  private querDerStirn({ x, z, dx, dz }: Portalmund): number {
    const seite = dx * this.rz - dz * this.rx < 0 ? -IM_TUNNEL_M : IM_TUNNEL_M;
    return this.querBei(x - VORN_M * dx - seite * dz, z - VORN_M * dz + seite * dx);
  }

  /** Meter der Linie an einer Stelle der Fläche: Daran haftet die Zeichnung, wenn die Fläche weiterrückt. */
  meter(u: number): number {
    const probe = this.naechste(u);
    return probe * SCHRITT + (u - this.quer(probe)) * Math.sign(this.enden[1] - this.enden[0]);
  }

  /** Der Punkt der Fläche, wie auch die Shader ihn aus `werte` lesen. */
  punkt(u: number): [x: number, z: number] {
    const stelle = (u + HALB_M) / PUNKT_M;
    const k = Math.min(PUNKTE - 2, Math.floor(stelle));
    const tiefe = this.werte[4 * k] + (this.werte[4 * k + 4] - this.werte[4 * k]) * (stelle - k);
    return [this.x - u * this.rz + tiefe * this.rx, this.z + u * this.rx + tiefe * this.rz];
  }
}
