// Die Kamera neben dem Zug: schräg voraus, so hoch, dass kein Hügel das Gleis verdeckt. Der Spieler dreht und zoomt.
import { PerspectiveCamera, Vector3 } from "three";
import { freiU } from "./boden/bewuchsstoff";
import { hoeheRaster } from "./gleis/bodenhoehe";
import { gleisBei, neueGleislage } from "./gleis/linie";
import { luftU } from "./licht/lichtwerte";
import { gegendDaten, weltModell3d } from "./weltstand";

const GRAD = Math.PI / 180;

export interface Kameraeinstellung {
  /** 1 rechts, −1 links der Strecke */
  seite: 1 | -1;
  /** Grad voraus gegen den Blick quer zum Gleis */
  dreh: number;
  /** Grad über der Waagerechten */
  neige: number;
  abstandM: number;
}

export const GRUNDBLICK: Readonly<Kameraeinstellung> = { seite: 1, dreh: 36, neige: 5, abstandM: 96 };
export const ABSTAND_GRENZEN = [22, 700] as const;

const weich = (von: number, nach: number, dt: number, zeitS: number) =>
  von + (nach - von) * (1 - Math.exp(-dt / zeitS));

export class Zugkamera {
  readonly kamera = new PerspectiveCamera(30, 1, 4, 80000);
  readonly ziel = new Vector3();
  readonly wunsch: Kameraeinstellung = { ...GRUNDBLICK };
  private readonly jetzt: Kameraeinstellung = { ...GRUNDBLICK };
  private kurs = Number.NaN;
  private hebung = 0;
  private ueberBerg = 0;
  private readonly lage = neueGleislage();

  constructor(private readonly festeSeite: boolean) {}

  stelleBild(breite: number, hoehe: number): void {
    this.kamera.aspect = breite / Math.max(1, hoehe);
    // Schmale Bilder sehen weiter, sonst passte der Zug nicht hinein.
    this.kamera.fov = Math.min(58, Math.max(30, 30 / Math.min(1, this.kamera.aspect) ** 0.6));
    this.kamera.updateProjectionMatrix();
  }

  wechsleSeite(): void {
    this.wunsch.seite = this.wunsch.seite > 0 ? -1 : 1;
  }

  drehe(grad: number, neige: number): void {
    if (this.festeSeite) return;
    this.wunsch.dreh += grad;
    this.wunsch.neige = Math.min(75, Math.max(1.5, this.wunsch.neige + neige));
  }

  zoome(faktor: number): void {
    const [nah, fern] = ABSTAND_GRENZEN;
    this.wunsch.abstandM = Math.min(fern, Math.max(nah, this.wunsch.abstandM * faktor));
  }

  stelleZurueck(): void {
    const { seite } = this.wunsch;
    Object.assign(this.wunsch, GRUNDBLICK, { seite });
  }

  /** Nach einem Sprung des Zuges steht auch die Kamera sofort richtig. */
  springe(): void {
    this.kurs = Number.NaN;
  }

  /** Nimmt die Seite mit der schöneren Aussicht: Wasser oder Berge hinter dem Gleis, kein Hang im Rücken. */
  private waehleSeite(): void {
    const [rechts, links] = [1, -1].map((seite) => this.bewerte(seite));
    if (Math.abs(rechts - links) > 0.02) this.wunsch.seite = rechts > links ? 1 : -1;
  }

  private bewerte(seite: number): number {
    const { x, z, h, tx, tz } = this.lage;
    const punkt = (m: number): [number, number] => [x - tz * seite * m, z + tx * seite * m];
    const ruecken = Math.max(...[30, 60, 95].map((m) => hoeheRaster(...punkt(m)) - h));
    let wert = -0.035 * Math.max(0, ruecken - 2);
    for (const m of [1500, 3000, 5000, 8000, 12000, 18000]) {
      const berg = (gegendDaten?.fernHoehe(...punkt(-m)) ?? h) - h;
      wert += 0.25 * Math.max(0, berg / m);
    }
    for (const m of [80, 160, 300, 600]) {
      const ufer = gegendDaten?.uferBei(...punkt(-m));
      if (ufer && ufer.abstand < 0) wert += 0.35;
      else if ((weltModell3d.flussBett(...punkt(-m))?.t ?? 0) > 0.5) wert += 0.1;
    }
    return wert;
  }

  /** 1, wenn das Land zur Gegenseite der Kamera hin steil fällt, −1, wenn es dorthin steigt. */
  private quergefaelle(seite: number): number {
    const { x, z, tx, tz } = this.lage;
    const hoehe = (m: number) => hoeheRaster(x - tz * seite * m, z + tx * seite * m);
    return Math.min(1, Math.max(-1, (hoehe(150) - hoehe(-150)) / 80));
  }

  /** Stellt die Kamera auf einen Punkt der Strecke. Im Tunnel folgt sie dem Zug oben über den Berg. */
  fuehre(s: number, dt: number, zugM = 80, imTunnel = false): void {
    const { kamera, ziel, wunsch, jetzt, lage } = this;
    const sofort = Number.isNaN(this.kurs);
    const zeit = sofort ? 1e-6 : 0.16;
    gleisBei(s, 0, lage);
    const darueber = imTunnel ? Math.max(0, hoeheRaster(lage.x, lage.z) + 2 - lage.h) : 0;
    this.ueberBerg = sofort ? darueber : weich(this.ueberBerg, darueber, dt, 1.1);
    ziel.set(lage.x, lage.h + 2.2 + this.ueberBerg, lage.z);
    if (sofort) {
      this.kurs = lage.yaw;
      this.waehleSeite();
    }
    const weg = Math.atan2(Math.sin(lage.yaw - this.kurs), Math.cos(lage.yaw - this.kurs));
    this.kurs += weg * (1 - Math.exp(-dt / 1.2));
    const seitenwechsel = wunsch.seite !== jetzt.seite;
    if (seitenwechsel) {
      jetzt.seite = wunsch.seite;
      jetzt.dreh = wunsch.dreh;
    }
    jetzt.dreh = weich(jetzt.dreh, this.festeSeite ? 0 : wunsch.dreh, dt, zeit);
    jetzt.neige = weich(jetzt.neige, wunsch.neige, dt, zeit);
    jetzt.abstandM = weich(jetzt.abstandM, wunsch.abstandM, dt, zeit);

    // Richtung vom Zug zum Auge: quer zum Gleis, um `dreh` nach hinten gedreht, damit der Blick vorauseilt.
    const quer = this.kurs + (jetzt.seite * Math.PI) / 2;
    // Über dem Berg ist kein Zug zu sehen: dort steigt das Auge und blickt die Strecke entlang ins Tal.
    const voraus = Math.min(1, this.ueberBerg / 10);
    const insTal = voraus > 0 ? 86 - 30 * this.quergefaelle(jetzt.seite) : 0;
    const winkel = quer + jetzt.seite * (jetzt.dreh + (insTal - jetzt.dreh) * voraus) * GRAD;
    const dx = Math.cos(winkel);
    const dz = Math.sin(winkel);
    const schmal = Math.max(1, 1.15 / kamera.aspect);
    // Ein kurzer Zug steht näher, sonst verliert er sich im Land.
    const kurz = Math.min(1, Math.max(0.45, (zugM + 42) / 115));
    const weit = jetzt.abstandM * Math.min(1.6, schmal) * kurz;
    const flach = weit * Math.cos(jetzt.neige * GRAD);
    const hoch = weit * Math.sin(jetzt.neige * GRAD);
    const x = ziel.x + dx * flach;
    const z = ziel.z + dz * flach;
    let mindestens = hoeheRaster(x, z) + 3 + 30 * voraus - ziel.y;
    for (let t = 0.15; t < 1; t += 0.17) {
      const boden = hoeheRaster(ziel.x + dx * flach * t, ziel.z + dz * flach * t) + 0.6 - ziel.y;
      mindestens = Math.max(mindestens, (boden - 0.4) / t);
    }
    const fehlt = Math.max(0, mindestens - hoch);
    this.hebung = sofort || seitenwechsel ? fehlt : weich(this.hebung, fehlt, dt, fehlt > this.hebung ? 0.35 : 1.4);
    kamera.position.set(x, ziel.y + hoch + this.hebung, z);
    // Das Gleis liegt im unteren Drittel: darüber ist Platz für Land und Himmel.
    const anheben = weit * 0.115 * (1 - Math.min(1, (hoch + this.hebung) / weit / 0.7));
    const zielhoehe = ziel.y + anheben;
    kamera.lookAt(ziel.x, zielhoehe + Math.max(0, kamera.position.y - 0.08 * weit - zielhoehe) * voraus, ziel.z);
    kamera.updateMatrixWorld();
    luftU.dunstGrund.value = lage.h - 20;

    freiU.freiPunkt.value.subVectors(ziel, kamera.position);
    const nx = -Math.sin(this.kurs) * jetzt.seite;
    const nz = Math.cos(this.kurs) * jetzt.seite;
    freiU.freiRichtung.value.set(Math.cos(this.kurs), Math.sin(this.kurs), nx, nz);
    freiU.freiWeite.value = Math.max(40, flach + 25);
  }
}
