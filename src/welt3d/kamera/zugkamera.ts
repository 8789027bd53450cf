// Die Kamera neben dem Zug: der Zug im unteren Drittel, dahinter das Land, darüber Rücken und Himmel. Sie sucht selbst
// den schönsten Blick und geht weich dorthin; der Spieler dreht und zoomt.
import { PerspectiveCamera, Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { drehungZu, GRAD, imKreis } from "../../zug/grund/kreis.ts";
import { freiU } from "../bilder/freierBlick.ts";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { dunstU } from "../licht/lichtwerte.ts";
import { fenster } from "../tunnel/fenster.ts";
import { Aussicht } from "./aussicht.ts";
import type { Seite } from "./blickwert.ts";
import { type Bildwunsch, felderIn, NEIGE, neuerRahmen, OEFFNUNG, rahme, ZUGMITTE_UEBER_GLEIS_M } from "./rahmen.ts";
import { bodenAb, brueckentiefe, STEIL_HOECHSTENS, sichtAufZug, ueberDieKuppe } from "./sichtlinie.ts";

const OBEN = new Vector3(0, 1, 0);

interface Kameraeinstellung {
  /** 1 rechts, −1 links der Strecke */
  seite: Seite;
  /** Grad voraus gegen den Blick quer zum Gleis */
  dreh: number;
  /** Grad über der Waagerechten */
  neige: number;
  /** Vielfaches des Abstands, aus dem der Zug das Bild füllt */
  weite: number;
}

const GRUNDBLICK: Readonly<Kameraeinstellung> = { seite: 1, dreh: 22, neige: NEIGE, weite: 1 };
const WEITE = { nah: 0.28, fern: 8 };
/** Aus so viel größerem Abstand reicht keine Lok mehr zu Tempo und Wind hinab. */
const UEBER_DEN_FELDERN_AB = 1.5;
/** Hochkant öffnet sich das Bild weiter, sonst passte die Lok nicht hinein. */
const OEFFNUNG_HOCHKANT = 56;
/** Die Lage des Zuges ist seine Mitte, bei langen Zügen die Stelle so weit hinter der Spitze. */
export const LOK_IM_BILD_M = 50;
/** Wie lange ein Zug braucht, bis er sein Ziel fast erreicht hat. */
const HAND_S = 0.2;
const SEITE_S = 1.6;
const VON_SELBST_S = 6;
/** Weite Schwenks dauern länger, damit sie nicht schneller werden. */
const VON_SELBST_JE_GRAD_S = 0.06;
const HEBEN_S = 2.4;
const SENKEN_S = 5;
const GLEICH_S = 2.2;
const VERDECKT_BILDER = 30;
/** Abseits dieser Strecke am Gleis räumt niemand die Bäume weg. */
const FREI_LAENGS_M = 230;
const BAUM_M = 19;
const UEBER_DEN_WAGEN_M = 8;
const AUFGETAUCHT_M = 1.2;
/** Der offene Berg schließt sich erst, wenn deutlich weniger Höhe genügt, als ihn geöffnet hat. */
const STEIL_WIEDER = 0.6 * STEIL_HOECHSTENS;
/** So schnell knickt kein Gleis: Der Zug steht auf einem anderen. Kehrt es gar um, hat er gewendet. */
const KNICK_COS = 0.8;
const GEWENDET_COS = -0.3;
/** Weiter als so fährt keine Lok um ihren Zug herum: Er steht anderswo. */
const UMZUG_HOECHSTENS_M = 200;
/** So weit wendet sich das Bild bei einem Schnitt mindestens. */
const SCHNITT_GRAD = 40;

const weich = (von: number, nach: number, dt: number, zeitS: number) =>
  von + (nach - von) * (1 - Math.exp(-dt / zeitS));

const winkelVon = ({ seite, dreh }: Pick<Kameraeinstellung, "seite" | "dreh">): number =>
  seite > 0 ? 90 + dreh : 270 - dreh;

/** Geht an und kommt an, ohne zu rucken, wie groß der Schritt auch ist. */
class Schwung {
  private tempo = 0;
  constructor(public wert: number) {}

  /** Ohne Zeit ist er sofort da. */
  folge(ziel: number, dt: number, zeitS: number): void {
    if (zeitS === 0) {
      this.wert = ziel;
      this.tempo = 0;
      return;
    }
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
  private readonly bild: Bildwunsch = {
    zugM: 80,
    format: 1,
    oeffnung: OEFFNUNG,
    dreh: 0,
    tiefeM: 0,
    weite: 1,
    felder: felderIn(1000, 1000),
  };
  private readonly rahmen = neuerRahmen();
  private readonly aussicht: Aussicht;
  /** Der Spieler hat selbst gedreht. */
  private eigenerBlick = false;
  private readonly winkel = new Schwung(126);
  private readonly oeffnung = new Schwung(OEFFNUNG);
  private readonly totale = new Schwung(1);
  private readonly tiefe = new Schwung(0);
  private schwenkS = HAND_S;
  private neige = GRUNDBLICK.neige;
  private weite = GRUNDBLICK.weite;
  private kurs = Number.NaN;
  private readonly hebung = new Schwung(0);
  private neueLinie = false;
  /** Himmelsrichtung des Auges vor einem Schnitt, in Grad; sonst NaN */
  private schnittAb = Number.NaN;
  /** Wechselt die Lok ans andere Ende, wandert der Blick ihr nach: von wo, und wie viel vom Weg noch fehlt. */
  private readonly vorDerWende = { auge: new Vector3(), ziel: new Vector3() };
  private readonly nachweg = new Schwung(0);
  private letztesS = Number.NaN;
  private tempo = 0;
  /** Das Auge bleibt im Berg, statt über ihn zu steigen. */
  private bleibtUnten = false;
  private verdeckteBilder = 0;
  private readonly lage = neueGleislage();

  constructor(
    private readonly festeSeite: boolean,
    readonly kamera = new PerspectiveCamera(OEFFNUNG, 1, 4, 80000),
  ) {
    this.aussicht = new Aussicht(this.bild, festeSeite);
  }

  /** Breite und Höhe in Pixeln der Seite */
  stelleBild(breite: number, hoehe: number): void {
    this.bild.format = this.kamera.aspect = breite / Math.max(1, hoehe);
    this.bild.felder = felderIn(breite, Math.max(1, hoehe));
    this.kamera.updateProjectionMatrix();
  }

  wechsleSeite(): void {
    this.wunsch.seite = this.wunsch.seite > 0 ? -1 : 1;
    this.aussicht.halteSeite(this.wunsch.seite);
    if (!this.eigenerBlick) this.wunsch.dreh = this.aussicht.wahl.dreh;
    this.schwenkS = SEITE_S;
  }

  /** Die Seite, von der aus der Zug vor dem Neuladen zu sehen war. */
  beginneAuf(seite: Seite): void {
    this.wunsch.seite = seite;
    this.aussicht.beginneAuf(seite);
  }

  /** Wo das Auge steht, auch wenn der Spieler es herumgedreht hat. */
  get seite(): Seite {
    return Math.sin(this.zielwinkel * GRAD) < 0 ? -1 : 1;
  }

  drehe(grad: number, neige: number): void {
    if (this.festeSeite) return;
    this.eigenerBlick = true;
    this.schwenkS = HAND_S;
    this.wunsch.dreh += grad;
    this.wunsch.neige = Math.min(75, Math.max(1.5, this.wunsch.neige + neige));
  }

  zoome(faktor: number): void {
    this.wunsch.weite = Math.min(WEITE.fern, Math.max(WEITE.nah, this.wunsch.weite * faktor));
  }

  /** Zurück zum Blick, den die Kamera selbst sucht. */
  stelleZurueck(): void {
    this.eigenerBlick = false;
    this.schwenkS = SEITE_S;
    this.winkel.wert = imKreis(this.winkel.wert);
    this.aussicht.halteSeite(null);
    const { seite, dreh } = this.aussicht.wahl;
    Object.assign(this.wunsch, GRUNDBLICK, { seite, dreh });
  }

  /** Vorher steht sie vielleicht hinter einer Stange, die eben erst gesetzt wurde. */
  get kenntStangen(): boolean {
    return this.aussicht.kenntStangen;
  }

  /** Nach einem Sprung des Zuges steht auch die Kamera sofort richtig. */
  springe(): void {
    this.kurs = Number.NaN;
  }

  /** Der Zug steht gleich auf einem anderen Gleis: Ein neues Bild verbirgt, dass er rückt. */
  schneide(): void {
    // Solange noch niemand zusieht, gibt es kein bisheriges Bild.
    if (this.verdeckt) {
      this.springe();
      return;
    }
    this.aussicht.gibSeiteFrei();
    this.schnittAb = this.kurs / GRAD + this.winkel.wert;
    this.springe();
  }

  /** Die Linie zählt ihre Meter anders, und der Punkt, dem sie folgt, liegt nun bei `s`: Gefahren ist er dabei nicht. */
  zaehleNeu(s: number): void {
    this.letztesS = this.spitzeS(s);
  }

  /** Der Zug steht, wo er stand, doch seine nächste Fahrt zählt auf einer anderen Linie. */
  wechsleLinie(): void {
    this.neueLinie = true;
    this.aussicht.gibSeiteFrei();
    this.aussicht.pruefeNeu();
  }

  private spitzeS(s: number): number {
    return s + Math.min(this.bild.zugM / 2, LOK_IM_BILD_M);
  }

  /** Rundum gezählt: 90 rechts quer, 180 hinter dem Zug, 270 links quer. Der Wechsel der Seite führt hinten herum. */
  private get zielwinkel(): number {
    return winkelVon(this.wunsch);
  }

  /** Bewertet nach und nach, von wo der Zug bald am besten zu sehen ist; nach `fuehre`. */
  seheVoraus(dt: number): void {
    if (!this.verdeckt) this.aussicht.schritt(this.letztesS, this.tempo, dt);
  }

  /** Läuft die Linie unter dem Zug plötzlich anders, bleibt das Auge vorerst, wo es ist, und sieht, was es sah. */
  private folgeDerWende(s: number): void {
    const { aussicht, wunsch, winkel, vorDerWende, ziel } = this;
    const { x, z, yaw } = gleisBei(s, 0, this.lage);
    const gleichlauf = Math.cos(yaw - this.kurs);
    const folgt = !Number.isNaN(this.kurs) && (gleichlauf < KNICK_COS || this.neueLinie);
    this.neueLinie = false;
    if (!folgt) return;
    if (Math.hypot(x - ziel.x, z - ziel.z) > UMZUG_HOECHSTENS_M) {
      this.springe();
      return;
    }
    vorDerWende.auge.copy(this.kamera.position);
    vorDerWende.ziel.copy(ziel);
    this.nachweg.folge(1, 0, 0);
    if (gleichlauf < GEWENDET_COS) {
      aussicht.wende();
      wunsch.seite = wunsch.seite > 0 ? -1 : 1;
      wunsch.dreh = this.eigenerBlick ? -wunsch.dreh : aussicht.wahl.dreh;
    } else aussicht.pruefeNeu();
    const bisher = winkel.wert + (this.kurs - yaw) / GRAD;
    winkel.wert = this.zielwinkel + drehungZu(this.zielwinkel, bisher);
    this.kurs = yaw;
    this.schwenkS = VON_SELBST_S;
  }

  /** Beim Laden kommt immer mehr Land an; ab und zu neu hinsehen genügt. */
  private folgeDemLaden(spitzeS: number): void {
    const { aussicht } = this;
    if (++this.verdeckteBilder % VERDECKT_BILDER === 0 || aussicht.landKam(spitzeS))
      aussicht.waehleSofort(spitzeS, true);
    else if (!aussicht.kenntStangen) aussicht.beachteStangen(spitzeS);
  }

  private waehleNeu(spitzeS: number): void {
    const kurs = gleisBei(spitzeS, 0, this.lage).yaw / GRAD;
    const { schnittAb } = this;
    this.schnittAb = Number.NaN;
    this.aussicht.schneide(spitzeS, (blick) => Math.abs(drehungZu(schnittAb, kurs + winkelVon(blick))) < SCHNITT_GRAD);
  }

  private sucheAussicht(spitzeS: number, dt: number, sofort: boolean): void {
    const { aussicht, wunsch } = this;
    const tempo = (spitzeS - this.letztesS) / Math.max(0.001, dt);
    this.letztesS = spitzeS;
    this.tempo = sofort || Math.abs(tempo) > 80 ? 0 : weich(this.tempo, tempo, dt, 1);
    if (sofort) this.waehleNeu(spitzeS);
    else if (this.verdeckt) this.folgeDemLaden(spitzeS);
    const { seite, dreh } = aussicht.wahl;
    if (this.eigenerBlick || (seite === wunsch.seite && dreh === wunsch.dreh)) return;
    wunsch.seite = seite;
    wunsch.dreh = dreh;
    this.schwenkS = VON_SELBST_S + VON_SELBST_JE_GRAD_S * Math.abs(this.zielwinkel - this.winkel.wert);
  }

  /** Führt Winkel, Öffnung und Abstand ihren Zielen nach und rahmt den Zug neu. */
  private folgeDemWunsch(s: number, dt: number, sofort: boolean): void {
    const { kamera, wunsch, bild } = this;
    const { yaw } = gleisBei(s, 0, this.lage);
    if (sofort) this.kurs = yaw;
    this.kurs = weich(this.kurs, this.kurs + Math.atan2(Math.sin(yaw - this.kurs), Math.cos(yaw - this.kurs)), dt, 1.2);
    this.neige = sofort ? wunsch.neige : weich(this.neige, wunsch.neige, dt, 0.16);
    this.weite = sofort ? wunsch.weite : weich(this.weite, wunsch.weite, dt, 0.16);
    const springt = sofort || this.verdeckt;
    const hochkant = Math.min(OEFFNUNG_HOCHKANT, OEFFNUNG / Math.min(1, bild.format) ** 0.8);
    this.winkel.folge(this.zielwinkel, dt, springt ? 0 : this.schwenkS);
    this.oeffnung.folge(Math.max(hochkant, this.aussicht.wahl.oeffnung), dt, springt ? 0 : VON_SELBST_S);
    this.tiefe.folge(brueckentiefe(s + this.tempo * GLEICH_S), dt, springt ? 0 : VON_SELBST_S);
    this.totale.folge(this.eigenerBlick ? 1 : this.aussicht.wahl.weite, dt, springt ? 0 : VON_SELBST_S);
    bild.weite = this.totale.wert;
    bild.oeffnung = kamera.fov = this.oeffnung.wert;
    bild.dreh = Math.asin(-Math.cos(this.winkel.wert * GRAD)) / GRAD;
    bild.tiefeM = this.tiefe.wert;
    rahme(bild, this.rahmen);
    kamera.updateProjectionMatrix();
  }

  /** So hoch muss das Auge über (x, z) stehen, um den Zug zu sehen: jetzt und dort, wo er gleich sein wird. */
  private freieSicht(spitzeS: number, x: number, z: number): number {
    const { tx, tz } = this.lage;
    const zugM = this.rahmen.zugM * Math.min(1, this.weite);
    const gleich = this.tempo * GLEICH_S;
    const jetzt = Math.max(bodenAb(x, z), sichtAufZug(spitzeS, zugM, x, z));
    const [gx, gz] = [x + tx * gleich, z + tz * gleich];
    return gleich === 0 ? jetzt : Math.max(jetzt, bodenAb(gx, gz), sichtAufZug(spitzeS + gleich, zugM, gx, gz));
  }

  /** Hebt das Auge über den Hang. Müsste es zu hoch hinaus, bleibt es unten, und der Schnitt öffnet den Berg. */
  private hebe(ueberDenHangM: number, ohnehinM: number, weit: number, imTunnel: boolean, dt: number, springt: boolean) {
    const steil = this.bleibtUnten && !springt ? STEIL_WIEDER : STEIL_HOECHSTENS;
    this.bleibtUnten = imTunnel || ueberDenHangM > steil * weit;
    const fehlt = Math.max(0, ohnehinM, this.bleibtUnten ? 0 : ueberDenHangM);
    this.hebung.folge(fehlt, dt, springt ? 0 : fehlt > this.hebung.wert ? HEBEN_S : SENKEN_S);
    // Der Berg bleibt offen, bis das Auge aus ihm aufgetaucht ist.
    this.brauchtSchnitt = this.bleibtUnten || (this.brauchtSchnitt && fehlt - this.hebung.wert > AUFGETAUCHT_M);
  }

  /** Stellt die Kamera auf einen Punkt der Strecke. Im Tunnel bleibt sie auf seiner Höhe, mitten im Berg. */
  fuehre(s: number, dt: number, zugM = 80, imTunnel = false): void {
    const { kamera, ziel, lage, rahmen } = this;
    this.folgeDerWende(s);
    const sofort = Number.isNaN(this.kurs);
    this.bild.zugM = zugM;
    const spitzeS = this.spitzeS(s);
    this.sucheAussicht(spitzeS, dt, sofort);
    this.folgeDemWunsch(s, dt, sofort);
    // Wer heranrückt, rückt zur Lok.
    this.zielS = spitzeS - rahmen.hinterSpitzeM * Math.min(1, this.weite);
    gleisBei(this.zielS, 0, lage);
    ziel.set(lage.x, lage.h + ZUGMITTE_UEBER_GLEIS_M, lage.z);
    this.nachweg.folge(0, dt, sofort || this.verdeckt ? 0 : VON_SELBST_S);

    const rundum = imKreis(this.winkel.wert) * GRAD;
    const quer = Math.abs(Math.sin(rundum));
    // Hinter dem Zug herum führt der Weg über die Wagen hinweg.
    const drueber = 1 - glatt(0.1, 0.38, quer);
    const neige = (this.neige - rahmen.senkung + Math.max(0, 14 - this.neige) * drueber) * GRAD;
    const weit = rahmen.abstandM * this.weite;
    const flach = weit * Math.cos(neige);
    const hoch = weit * Math.sin(neige);
    const x = ziel.x + Math.cos(this.kurs + rundum) * flach;
    const z = ziel.z + Math.sin(this.kurs + rundum) * flach;
    const baeume = BAUM_M * glatt(FREI_LAENGS_M - 50, FREI_LAENGS_M, flach * Math.abs(Math.cos(rundum)));
    const noetig = imTunnel ? -Infinity : this.freieSicht(spitzeS, x, z) + baeume;
    const insTal = imTunnel && fenster.offen > 0;
    const kuppe = insTal ? ueberDieKuppe(flach, lage, (x - ziel.x) / flach, (z - ziel.z) / flach, quer) : 0;
    this.hebe(
      noetig - ziel.y - hoch,
      Math.max(drueber * (UEBER_DEN_WAGEN_M - hoch), insTal ? fenster.offen * (kuppe - hoch) : 0),
      weit,
      imTunnel,
      dt,
      sofort || this.verdeckt,
    );
    const { position } = kamera;
    position.set(x, ziel.y + hoch + this.hebung.wert, z).lerp(this.vorDerWende.auge, this.nachweg.wert);
    ziel.lerp(this.vorDerWende.ziel, this.nachweg.wert);
    // Kommt ein Hang schneller, als das Auge steigt, weicht er ihm.
    this.brauchtSchnitt ||= position.y < hoeheRaster(position.x, position.z) + AUFGETAUCHT_M;
    const seite = rundum < Math.PI ? 1 : -1;
    const neben = rahmen.neben * (1 - glatt(1, UEBER_DEN_FELDERN_AB, this.weite));
    const schwenk = seite * (rahmen.schwenk + neben) + rahmen.nachRechts;
    this.richteAus(
      Math.hypot(position.x - ziel.x, position.z - ziel.z),
      schwenk * glatt(0, 0.45, quer) * Math.min(1, this.weite),
    );
    this.raeumeDenBlick(seite, (flach * quer + 24) * (1 - drueber));
    dunstU.dunstGrund.value = lage.h - 20;
  }

  /** Je steiler der Spieler hinabsieht, desto mehr rückt der Zug in die Mitte. */
  private richteAus(flach: number, schwenk: number): void {
    const { kamera, ziel } = this;
    const hinab = Math.atan2(kamera.position.y - ziel.y, flach);
    const ueberDenZug = Math.atan(-this.rahmen.zugY * Math.tan((kamera.fov * GRAD) / 2));
    const blick = ueberDenZug * (1 - glatt(15 * GRAD, 50 * GRAD, hinab)) - hinab;
    kamera.lookAt(ziel.x, kamera.position.y + Math.tan(blick) * flach, ziel.z);
    kamera.rotateOnWorldAxis(OBEN, -schwenk);
    kamera.updateMatrixWorld();
  }

  /** Beim Wechsel der Seite wächst der Wald hier zu und dort auf, ohne zu springen. */
  private raeumeDenBlick(seite: Seite, weiteM: number): void {
    const [c, n] = [Math.cos(this.kurs), Math.sin(this.kurs)];
    freiU.freiPunkt.value.subVectors(this.ziel, this.kamera.position);
    freiU.freiRichtung.value.set(c, n, -n * seite, c * seite);
    freiU.freiWeite.value = 1 + weiteM;
  }
}
