// Die Kamera neben dem Zug: der Zug im unteren Drittel, dahinter das Land, darüber Rücken und Himmel. Sie sucht selbst
// den weitesten Blick und geht weich dorthin; der Spieler dreht und zoomt.
import { PerspectiveCamera, Vector3 } from "three";
import { glatt } from "../../welt/glatt";
import { freiU } from "../bilder/freierBlick";
import { gleisBei, neueGleislage } from "../gleis/linie";
import { luftU } from "../licht/lichtwerte";
import { Aussicht, bodenAb, type Seite, sichtAb } from "./aussicht";

const GRAD = Math.PI / 180;

export interface Kameraeinstellung {
  /** 1 rechts, −1 links der Strecke */
  seite: Seite;
  /** Grad voraus gegen den Blick quer zum Gleis */
  dreh: number;
  /** Grad über der Waagerechten */
  neige: number;
  abstandM: number;
}

export const GRUNDBLICK: Readonly<Kameraeinstellung> = { seite: 1, dreh: 36, neige: 5, abstandM: 84 };
export const ABSTAND_GRENZEN = [22, 700] as const;

/** Öffnung des Bildes in Grad; unter hohen Bergen weiter, dann rückt das Auge heran und der Zug bleibt gleich groß. */
const OEFFNUNG = 30;
const OEFFNUNG_BERG = 39;
/** Anteil der Öffnung, um den der Zug unter der Bildmitte liegt, in der Ebene und unter Bergen. */
const ZUG_TIEF = 0.2;
const ZUG_TIEF_BERG = 0.26;
/** So weit vom Rand bleibt die Spitze der Lok, Anteil der halben Bildbreite. */
const LOK_RAND = 0.74;
/** So weit hinter der Spitze liegt die Stelle, auf die geblickt wird, höchstens. */
const BLICK_HINTER_SPITZE_M = 50;
/** Wie lange ein Zug braucht, bis er sein Ziel fast erreicht hat. */
const HAND_S = 0.2;
const SEITE_S = 1.6;
const VON_SELBST_S = 5;
const SEITE_VON_SELBST_S = 10;
const HEBEN_S = 2.4;
const SENKEN_S = 5;
const GLEICH_S = 1.6;
const VERDECKT_BILDER = 15;
/** Abseits dieser Strecke am Gleis räumt niemand die Bäume weg. */
const FREI_LAENGS_M = 230;
const BAUM_M = 19;
const AUFGETAUCHT_M = 1.2;

const weich = (von: number, nach: number, dt: number, zeitS: number) =>
  von + (nach - von) * (1 - Math.exp(-dt / zeitS));

const imKreis = (grad: number) => ((grad % 360) + 360) % 360;

/** Geht an und kommt an, ohne zu rucken, wie groß der Schritt auch ist. */
class Schwung {
  private tempo = 0;
  constructor(public wert: number) {}

  setze(wert: number): void {
    this.wert = wert;
    this.tempo = 0;
  }

  folge(ziel: number, dt: number, zeitS: number): void {
    const w = 4 / zeitS;
    const x = w * dt;
    const zahm = 1 / (1 + x + 0.48 * x * x + 0.235 * x * x * x);
    const weg = this.wert - ziel;
    const schub = (this.tempo + w * weg) * dt;
    this.tempo = (this.tempo - w * schub) * zahm;
    this.wert = ziel + (weg + schub) * zahm;
  }
}

export class Zugkamera {
  readonly ziel = new Vector3();
  /** Meter der Linie, auf den geblickt wird */
  zielS = 0;
  readonly wunsch: Kameraeinstellung = { ...GRUNDBLICK };
  /** Solange noch niemand zusieht, springt die Kamera, statt zu schwenken. */
  verdeckt = false;
  /** Zwischen Auge und Zug liegt Erde: Der Schnitt muss sie wegnehmen. */
  brauchtSchnitt = false;
  private readonly aussicht = new Aussicht();
  /** Der Spieler hat selbst gedreht. */
  private eigenerBlick = false;
  private readonly winkel = new Schwung(126);
  private readonly bergwinkel = new Schwung(0);
  private schwenkS = HAND_S;
  private neige = GRUNDBLICK.neige;
  private abstandM = GRUNDBLICK.abstandM;
  private kurs = Number.NaN;
  private readonly hebung = new Schwung(0);
  private letztesS = Number.NaN;
  private tempo = 0;
  private schmal = 1;
  private verdeckteBilder = 0;
  private readonly lage = neueGleislage();

  constructor(
    private readonly festeSeite: boolean,
    readonly kamera = new PerspectiveCamera(OEFFNUNG, 1, 4, 80000),
  ) {}

  stelleBild(breite: number, hoehe: number): void {
    this.kamera.aspect = breite / Math.max(1, hoehe);
    // Schmale Bilder sehen weiter, sonst passte der Zug nicht hinein.
    this.schmal = Math.min(1.9, Math.max(1, Math.min(1, this.kamera.aspect) ** -0.6));
    this.stelleOeffnung();
  }

  private stelleOeffnung(): void {
    const grad = Math.min(58, (OEFFNUNG + (OEFFNUNG_BERG - OEFFNUNG) * this.bergwinkel.wert) * this.schmal);
    if (Math.abs(grad - this.kamera.fov) > 0.01) this.kamera.fov = grad;
    this.kamera.updateProjectionMatrix();
  }

  wechsleSeite(): void {
    this.wunsch.seite = this.wunsch.seite > 0 ? -1 : 1;
    this.aussicht.halteSeite(this.wunsch.seite);
    if (!this.eigenerBlick) this.wunsch.dreh = this.aussicht.dreh;
    this.schwenkS = SEITE_S;
  }

  drehe(grad: number, neige: number): void {
    if (this.festeSeite) return;
    this.eigenerBlick = true;
    this.schwenkS = HAND_S;
    this.wunsch.dreh += grad;
    this.wunsch.neige = Math.min(75, Math.max(1.5, this.wunsch.neige + neige));
  }

  zoome(faktor: number): void {
    const [nah, fern] = ABSTAND_GRENZEN;
    this.wunsch.abstandM = Math.min(fern, Math.max(nah, this.wunsch.abstandM * faktor));
  }

  /** Zurück zum Blick, den die Kamera selbst sucht. */
  stelleZurueck(): void {
    this.eigenerBlick = false;
    this.schwenkS = SEITE_S;
    this.winkel.wert = imKreis(this.winkel.wert);
    this.aussicht.halteSeite(null);
    const { seite, dreh } = this.aussicht;
    Object.assign(this.wunsch, GRUNDBLICK, { seite, dreh });
  }

  /** Nach einem Sprung des Zuges steht auch die Kamera sofort richtig. */
  springe(): void {
    this.kurs = Number.NaN;
  }

  /** Rundum gezählt: 90 rechts quer, 180 hinter dem Zug, 270 links quer. Der Wechsel der Seite führt hinten herum. */
  private get zielwinkel(): number {
    const { seite, dreh } = this.wunsch;
    // Flach am Gleis entlang sähe man nicht in die Röhre.
    const hoechstens = this.brauchtSchnitt && !this.eigenerBlick ? GRUNDBLICK.dreh : Infinity;
    const voraus = this.festeSeite ? 0 : Math.min(dreh, hoechstens);
    return seite > 0 ? 90 + voraus : 270 - voraus;
  }

  private sucheAussicht(s: number, dt: number, weit: number, sofort: boolean): void {
    const { aussicht, wunsch, kamera } = this;
    const tempo = (s - this.letztesS) / Math.max(0.001, dt);
    this.letztesS = s;
    if (sofort || Math.abs(tempo) > 80) this.tempo = 0;
    else this.tempo = weich(this.tempo, tempo, dt, 1);
    const halb = Math.tan((kamera.fov * GRAD) / 2) * kamera.aspect;
    const neige = Math.tan(GRUNDBLICK.neige * GRAD);
    if (sofort) aussicht.waehleSofort(s, weit, neige, halb);
    else if (this.verdeckt) {
      // Beim Laden kommt immer mehr Land an; ab und zu neu hinsehen genügt.
      if (++this.verdeckteBilder % VERDECKT_BILDER === 0) aussicht.waehleSofort(s, weit, neige, halb, true);
    } else if (!this.brauchtSchnitt) aussicht.schritt(s, this.tempo, dt, weit, neige, halb);
    if (this.eigenerBlick) return;
    if (aussicht.seite === wunsch.seite && aussicht.dreh === wunsch.dreh) return;
    this.schwenkS = aussicht.seite === wunsch.seite ? VON_SELBST_S : SEITE_VON_SELBST_S;
    wunsch.seite = aussicht.seite;
    wunsch.dreh = aussicht.dreh;
  }

  /** Stellt die Kamera auf einen Punkt der Strecke. Im Tunnel bleibt sie auf seiner Höhe, mitten im Berg. */
  fuehre(s: number, dt: number, zugM = 80, imTunnel = false): void {
    const { kamera, ziel, wunsch, lage, winkel } = this;
    const sofort = Number.isNaN(this.kurs);
    gleisBei(s, 0, lage);
    if (sofort) this.kurs = lage.yaw;
    const weg = Math.atan2(Math.sin(lage.yaw - this.kurs), Math.cos(lage.yaw - this.kurs));
    this.kurs += weg * (1 - Math.exp(-dt / 1.2));

    this.neige = sofort ? wunsch.neige : weich(this.neige, wunsch.neige, dt, 0.16);
    this.abstandM = sofort ? wunsch.abstandM : weich(this.abstandM, wunsch.abstandM, dt, 0.16);
    // Ein kurzer Zug steht näher, sonst verliert er sich im Land.
    const kurz = Math.min(1, Math.max(0.45, (zugM + 42) / 115));
    const fern = this.abstandM * Math.min(1.6, Math.max(1, 1.15 / kamera.aspect)) * kurz;
    this.sucheAussicht(s, dt, fern, sofort);
    const springt = sofort || this.verdeckt;
    if (springt) winkel.setze(this.zielwinkel);
    else winkel.folge(this.zielwinkel, dt, this.schwenkS);
    // Reicht das Land über den Bildrand, öffnet sich das Bild.
    const hochland = glatt(0.14, 0.26, this.aussicht.kante);
    if (springt) this.bergwinkel.setze(hochland);
    else this.bergwinkel.folge(hochland, dt, VON_SELBST_S);
    this.stelleOeffnung();
    const offen = Math.tan((kamera.fov * GRAD) / 2);
    const weit = (fern * Math.tan((OEFFNUNG * this.schmal * GRAD) / 2)) / offen;

    // Die Spitze des Zuges bleibt im Bild, wie schmal es auch ist.
    const rundum = imKreis(winkel.wert);
    const quer = Math.abs(Math.sin(rundum * GRAD));
    const laengs = -Math.cos(rundum * GRAD);
    const rand = LOK_RAND * offen * kamera.aspect;
    const platz = quer > rand * laengs ? (rand * weit) / (quer - rand * laengs) : BLICK_HINTER_SPITZE_M;
    const hinter = Math.min(zugM / 2, BLICK_HINTER_SPITZE_M);
    // Flach am Gleis entlang wäre sie weit weg: dann rückt das Auge zu ihr vor.
    this.zielS = s + Math.max(0, hinter - platz, hinter * 0.8 * glatt(0.55, 0.95, laengs));
    gleisBei(this.zielS, 0, lage);

    ziel.set(lage.x, lage.h + 2.2, lage.z);
    const a = this.kurs + rundum * GRAD;
    const dx = Math.cos(a);
    const dz = Math.sin(a);
    // Hinter dem Zug herum führt der Weg über die Wagen hinweg.
    const drueber = 1 - glatt(0.1, 0.42, quer);
    const neige = Math.max(this.neige, this.neige + (14 - this.neige) * drueber) * GRAD;
    const flach = weit * Math.cos(neige);
    const hoch = weit * Math.sin(neige);
    const x = ziel.x + dx * flach;
    const z = ziel.z + dz * flach;
    const imBerg = imTunnel || this.festeSeite;
    let mindestens = imBerg ? -Infinity : sichtAb(ziel.x, ziel.z, ziel.y, dx * flach, dz * flach);
    if (!imBerg) {
      const [hx, hz] = [ziel.x - lage.tx * hinter * 0.7, ziel.z - lage.tz * hinter * 0.7];
      mindestens = Math.max(mindestens, sichtAb(hx, hz, ziel.y, x - hx, z - hz));
    }
    // Auch dort, wo der Zug gleich sein wird, darf kein Hang im Weg stehen.
    const gleich = this.tempo * GLEICH_S;
    if (!imBerg && gleich !== 0) {
      const [gx, gz] = [ziel.x + lage.tx * gleich, ziel.z + lage.tz * gleich];
      mindestens = Math.max(mindestens, sichtAb(gx, gz, ziel.y, dx * flach, dz * flach));
    }
    mindestens += BAUM_M * glatt(FREI_LAENGS_M - 50, FREI_LAENGS_M, flach * Math.abs(laengs));
    const fehlt = Math.max(0, mindestens - ziel.y - hoch, 8 * drueber - hoch);
    if (springt) this.hebung.setze(fehlt);
    else this.hebung.folge(fehlt, dt, fehlt > this.hebung.wert ? HEBEN_S : SENKEN_S);
    // Nach dem Tunnel bleibt der Berg offen, bis das Auge aus ihm aufgetaucht ist.
    this.brauchtSchnitt = imBerg || (this.brauchtSchnitt && fehlt - this.hebung.wert > AUFGETAUCHT_M);
    const y = ziel.y + hoch + this.hebung.wert;
    kamera.position.set(x, this.brauchtSchnitt ? y : Math.max(y, bodenAb(x, z) - 1.4), z);

    const von = Math.atan2(kamera.position.y - ziel.y, flach);
    const tief = (ZUG_TIEF + (ZUG_TIEF_BERG - ZUG_TIEF) * this.bergwinkel.wert) * kamera.fov * GRAD;
    const blick = tief * (1 - Math.min(1, von / (50 * GRAD))) - von;
    kamera.lookAt(ziel.x, kamera.position.y + Math.tan(blick) * flach, ziel.z);
    kamera.updateMatrixWorld();
    luftU.dunstGrund.value = lage.h - 20;

    freiU.freiPunkt.value.subVectors(ziel, kamera.position);
    const seite = rundum < 180 ? 1 : -1;
    const [c, n] = [Math.cos(this.kurs), Math.sin(this.kurs)];
    freiU.freiRichtung.value.set(c, n, -n * seite, c * seite);
    // Beim Wechsel der Seite wächst der Wald hier zu und dort auf, ohne zu springen.
    freiU.freiWeite.value = 1 + (flach * quer + 24) * (1 - drueber);
  }
}
