// Der Kachelverwalter: bestellt Land, nimmt fertige Kacheln an, zeigt und verwirft sie.
import { Box3, type Camera, Frustum, Matrix4 } from "three";
import type { Workerantwort } from "../../welt/faeden/kachelnachrichten.ts";
import { kachelweite, type Landkachel, STUFE_GENAU } from "../../welt/land/landkachel.ts";
import { quadrat } from "../../welt/zellen.ts";
import { nurNahes } from "../erstesBild.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import type { Malvorgabe } from "../stufen.ts";
import { type Arbeiterschaft, kachelschluessel } from "./arbeiter.ts";
import { abstandZumFeld, type Blick, imBlick, nebenDemBild } from "./blickfeld.ts";
import { Bodennetz } from "./bodennetz.ts";
import { bodenMaterial } from "./bodenstoff.ts";
import type { Grundplan } from "./grundplan.ts";
import { abstandZumViertel, grobfehler, type Kachelviertel, viertele } from "./kachelviertel.ts";
import { type AmGleis, ERSTER_BODEN, type Gebaut, type Wunsch, waehleLand } from "./kachelwahl.ts";

const RUHE_MS = 15_000;
const VERSUCHE = 4;
const NAH_M = 900;
/** Was dahinter wartet, kommt mit der nächsten Auswahl. */
const HOECHSTENS_GEPRUEFT = 60;
const WARTE_NACH_FEHLER_MS = 3000;
/** Je Meter Kantenlänge ist eine Wasserfläche noch aus so vielen Metern Abstand mehr als ein Strich. */
const SPIEGELT_JE_M = 3;
/** Land, das sich kaum über das Wasser hebt, gibt kein Spiegelbild. */
const SPIEGELT_AB_STEIGUNG = 0.02;
const GROB_BLEIBEN_MS = 60_000;
/** So weit formt ein Damm oder Einschnitt den Boden. */
const GLEIS_FORMT_M = 100;
/** Das Spiegelbild ist klein und zittert: Dahinter genügt ihm das grobe Gitter. */
const SPIEGEL_FEIN_M = 200;
const NACHSICHT = { schritt: 1.1, hoechstens: 4, zurueck: 1.01, zurueckUnter: 0.85 };
/** So hoch hebt der Shader den fernen Wald. */
const WIPFEL_M = 12;

interface Kachel extends Omit<Landkachel, "ecken"> {
  zeile: number;
  gesehenMs: number;
  abstand: number;
  viertel: Kachelviertel[];
}

const sichtraum = new Frustum();
const abbildung = new Matrix4();
const kasten = new Box3();

function imSichtraum(x: number, z: number, weite: number, unten: number, oben: number, wasserhoehe?: number): boolean {
  kasten.min.set(x, wasserhoehe === undefined ? unten : 2 * wasserhoehe - oben, z);
  kasten.max.set(x + weite, wasserhoehe === undefined ? oben : 2 * wasserhoehe - unten, z + weite);
  return sichtraum.intersectsBox(kasten);
}

interface Auftragsstand {
  versuche: number;
  wartetBisMs: number;
  unterwegs: boolean;
}

export class Kachelverwalter {
  readonly netz = new Bodennetz(bodenMaterial);
  private readonly kacheln = new Map<string, Kachel>();
  private readonly auftraege = new Map<string, Auftragsstand>();
  /** Kacheln, deren Teile nicht zu bekommen waren, und bis wann sie darum ganz bleiben */
  private readonly grobBisMs = new Map<string, number>();
  /** Liegen an einem neuen Gleis und bleiben, bis ihr Ersatz da ist. */
  private readonly veraltet = new Set<string>();
  private readonly fertig: Landkachel[] = [];
  /** schon gerechnet, wartet auf den, der es sehen will */
  private readonly vorrat = new Map<string, Landkachel>();
  /** Land für den nächsten Besuch; ohne Wert, solange ein Worker daran rechnet */
  private readonly sammlung = new Map<string, Landkachel | undefined>();
  /** Eine Kachel war nicht zu bekommen: Hier wird nicht weiter gesammelt, sonst fragte der stehende Zug ohne Ende. */
  private sammlungLueckt = false;
  /** von nah nach fern: Was verdeckt ist, wird gar nicht erst gefärbt. */
  private sichtbar: Kachel[] = [];
  private gewaehltMs = 0;
  /** Vielfaches des `bodenfehler`, mit dem die Dreiecke gerade reichen */
  private nachsicht = 1;
  /** ob das Land um den Zug in voller Feinheit steht */
  nahDa = false;
  /** so weit ist fertig, was die Kamera gerade sieht */
  blickBisM = 0;
  private wuensche = 0;
  private offeneWuensche = 0;
  private schlange: Wunsch[] = [];

  constructor(
    private readonly vorgabe: Malvorgabe,
    private readonly arbeiter: Arbeiterschaft,
    private readonly grund: Grundplan,
    /** So weit stehen Bäume und Häuser auf genauem Boden. */
    private readonly genauBisM: number,
  ) {}

  neuesGleis({ nah, gelaende }: Gleiswechsel): void {
    this.vergissSammlung();
    this.vorrat.clear();
    while (this.uebernimm());
    for (const [schluessel, { stufe, i, j }] of this.kacheln) {
      if (stufe > STUFE_GENAU && !gelaende) continue;
      if (nah(quadrat(i, j, kachelweite(stufe)), GLEIS_FORMT_M)) this.veraltet.add(schluessel);
    }
  }

  /** Anteil des gewünschten Landes, das schon steht. */
  get anteil(): number {
    return this.wuensche === 0 ? 0 : 1 - this.offeneWuensche / this.wuensche;
  }

  get zahlen(): { kacheln: number; sichtbar: number } {
    return { kacheln: this.kacheln.size, sichtbar: this.sichtbar.length };
  }

  nimm(antwort: Workerantwort): void {
    if (antwort.art !== "land") return;
    const schluessel = kachelschluessel(antwort.d.stufe, antwort.d.i, antwort.d.j);
    // Was jetzt das erste Bild zeigt, braucht auch das nächste.
    if (nurNahes() || this.sammlung.has(schluessel)) this.sammlung.set(schluessel, antwort.d);
    this.fertig.push(antwort.d);
  }

  verloren(schluessel: string, jetztMs: number): void {
    if (this.sammlung.delete(schluessel)) this.sammlungLueckt = true;
    const stand = this.auftraege.get(schluessel);
    if (!stand) return;
    stand.unterwegs = false;
    stand.versuche++;
    stand.wartetBisMs = jetztMs + WARTE_NACH_FEHLER_MS * stand.versuche;
    if (stand.versuche < VERSUCHE) return;
    // Statt eines Lochs zeigt die gröbere Kachel das Land; später wird es noch einmal versucht.
    this.auftraege.delete(schluessel);
    const [stufe, i, j] = schluessel.split("|").map(Number);
    this.grobBisMs.set(kachelschluessel(stufe + 1, i >> 1, j >> 1), jetztMs + GROB_BLEIBEN_MS);
  }

  private waehle(blick: Blick, amGleis: AmGleis, jetztMs: number, eilig: boolean, da: Gebaut) {
    const { feinheit, gleisM, sichtM } = this.vorgabe;
    const guete = eilig ? ERSTER_BODEN : { feinheit, genauBisM: this.genauBisM, gleisM };
    return waehleLand(
      { x: blick.x, z: blick.z, sichtM },
      guete,
      amGleis,
      da,
      (stufe, i, j) => this.grobBisMs.size > 0 && (this.grobBisMs.get(kachelschluessel(stufe, i, j)) ?? 0) > jetztMs,
    );
  }

  /**
   * Das Land, mit dem eine Seite hier beginnt. Die Worker rechnen es noch einmal, denn was schon liegt, liegt auf der
   * Grafikkarte; bis alles beisammen ist, antwortet jeder Ruf mit nichts.
   */
  sammleErstesBild(blick: Blick, amGleis: AmGleis, jetztMs: number): Landkachel[] | undefined {
    if (this.sammlungLueckt) return undefined;
    const { zeigen } = this.waehle(blick, amGleis, jetztMs, true, () => true);
    const gesucht = zeigen.filter(
      ({ stufe, i, j }) => stufe <= STUFE_GENAU || imBlick(blick, i, j, kachelweite(stufe)),
    );
    for (const { stufe, i, j } of gesucht) {
      const schluessel = kachelschluessel(stufe, i, j);
      if (this.sammlung.has(schluessel) || !this.arbeiter.baue({ art: "land", stufe, i, j }, jetztMs)) continue;
      this.sammlung.set(schluessel, undefined);
    }
    const land = gesucht.map(({ stufe, i, j }) => this.sammlung.get(kachelschluessel(stufe, i, j)));
    return land.every((kachel) => kachel !== undefined) ? land : undefined;
  }

  vergissSammlung(): void {
    this.sammlung.clear();
    this.sammlungLueckt = false;
  }

  uebernimmVorrat(land: readonly Landkachel[]): void {
    for (const d of land) this.vorrat.set(kachelschluessel(d.stufe, d.i, d.j), d);
  }

  /** Was im Vorrat liegt, kommt an, als hätte es eben ein Worker gebaut. */
  private nimmAusVorrat({ stufe, i, j }: Wunsch): boolean {
    const schluessel = kachelschluessel(stufe, i, j);
    const d = this.vorrat.get(schluessel);
    if (!d) return false;
    this.vorrat.delete(schluessel);
    this.nimm({ art: "land", d, ms: 0 });
    return true;
  }

  /** Wählt neu aus, bestellt Fehlendes und gibt frei, was lange niemand sah. */
  plane(blick: Blick, amGleis: AmGleis, jetztMs: number): void {
    const eilig = nurNahes();
    const { zeigen, bauen } = this.waehle(blick, amGleis, jetztMs, eilig, (stufe, i, j) =>
      this.kacheln.has(kachelschluessel(stufe, i, j)),
    );
    this.wuensche = zeigen.length + bauen.length;
    this.offeneWuensche = bauen.length;
    this.nahDa = zeigen.length > 0 && bauen.every(({ abstand }) => abstand > NAH_M);
    this.gewaehltMs = jetztMs;
    this.sichtbar = zeigen.map(({ stufe, i, j }) => {
      const abstand = abstandZumFeld(blick.x, blick.z, i, j, kachelweite(stufe));
      return Object.assign(this.kacheln.get(kachelschluessel(stufe, i, j))!, { gesehenMs: jetztMs, abstand });
    });
    this.sichtbar.sort((a, b) => a.abstand - b.abstand);

    const zuSehen = new Set(bauen.filter(({ stufe, i, j }) => imBlick(blick, i, j, kachelweite(stufe))));
    const rang = (wunsch: Wunsch) => (zuSehen.has(wunsch) ? 0 : 1e6) + wunsch.abstand;
    this.blickBisM = zeigen.length > 0 ? Infinity : 0;
    for (const wunsch of zuSehen) this.blickBisM = Math.min(this.blickBisM, wunsch.abstand);
    bauen.sort((a, b) => rang(a) - rang(b));
    this.schlange = eilig ? bauen.filter((wunsch) => zuSehen.has(wunsch) || wunsch.stufe <= STUFE_GENAU) : bauen;
    if (eilig) this.schlange = this.schlange.filter((wunsch) => !this.nimmAusVorrat(wunsch));
    else this.vorrat.clear();
    if (this.veraltet.size > 0) {
      const istAlt = ({ stufe, i, j }: Kachel) => this.veraltet.has(kachelschluessel(stufe, i, j));
      this.schlange.push(...this.sichtbar.filter(istAlt));
    }
    this.verwirfUngesehene(jetztMs - RUHE_MS);
  }

  /** Gibt freien Workern die nächsten Kacheln; sie warten nicht auf das nächste Bild. */
  beliefere(jetztMs: number): void {
    if (!this.arbeiter.frei) return;
    this.schlange = this.schlange.filter(({ stufe, i, j }, k) => {
      const schluessel = kachelschluessel(stufe, i, j);
      const stand = this.auftraege.get(schluessel) ?? { versuche: 0, wartetBisMs: 0, unterwegs: false };
      if (stand.unterwegs || k > HOECHSTENS_GEPRUEFT) return false;
      if (stand.wartetBisMs > jetztMs) return true;
      const weite = kachelweite(stufe);
      if (stufe <= STUFE_GENAU && !this.grund.bereit(i * weite, j * weite, (i + 1) * weite, (j + 1) * weite))
        return true;
      if (
        !this.arbeiter.frei ||
        !this.arbeiter.baue({ art: "land", stufe, i, j, notfalls: stand.versuche > 1 }, jetztMs)
      )
        return true;
      stand.unterwegs = true;
      this.auftraege.set(schluessel, stand);
      return false;
    });
  }

  private verwirfUngesehene(seitMs: number): void {
    for (const [schluessel, { gesehenMs, zeile }] of this.kacheln) {
      if (gesehenMs >= seitMs) continue;
      this.netz.gibFrei(zeile);
      this.kacheln.delete(schluessel);
      this.veraltet.delete(schluessel);
    }
  }

  /** Vor jedem Gang: nur, was die Kamera sieht; mit einer Wasserhöhe das, was sich darin spiegelt. */
  waehleFuer(kamera: Camera, wasserhoehe?: number): void {
    sichtraum.setFromProjectionMatrix(abbildung.multiplyMatrices(kamera.projectionMatrix, kamera.matrixWorldInverse));
    this.fuelleNetz(kamera, wasserhoehe);
    if (wasserhoehe === undefined) this.halteMass(kamera);
    this.netz.ende();
  }

  /** Gröber wird es sofort, feiner erst mit Luft nach oben: Sonst flackerten die Berge. */
  private halteMass(kamera: Camera): void {
    const { bodenDreiecke } = this.vorgabe;
    if (this.netz.dreiecke < NACHSICHT.zurueckUnter * bodenDreiecke)
      this.nachsicht = Math.max(1, this.nachsicht / NACHSICHT.zurueck);
    while (this.netz.dreiecke > bodenDreiecke && this.nachsicht < NACHSICHT.hoechstens) {
      this.nachsicht *= NACHSICHT.schritt;
      this.fuelleNetz(kamera);
    }
  }

  private fuelleNetz(kamera: Camera, wasserhoehe?: number): void {
    this.netz.beginne();
    for (const kachel of this.sichtbar) {
      const { i, j, unten, oben, abstand } = kachel;
      if (wasserhoehe !== undefined && oben - wasserhoehe < SPIEGELT_AB_STEIGUNG * abstand) continue;
      const weite = kachelweite(kachel.stufe);
      if (imSichtraum(i * weite, j * weite, weite, unten, oben, wasserhoehe))
        this.waehleViertel(kachel, kamera, wasserhoehe);
    }
  }

  private waehleViertel(kachel: Kachel, { position, projectionMatrix }: Camera, wasserhoehe?: number): void {
    const grobBis = (2 * this.vorgabe.bodenfehler * this.nachsicht) / projectionMatrix.elements[5];
    for (const viertel of kachel.viertel) {
      const { x, z, weite, oben } = viertel;
      if (!imSichtraum(x, z, weite, kachel.unten, oben + WIPFEL_M, wasserhoehe)) continue;
      const abstand = abstandZumViertel(viertel, position);
      const grob =
        wasserhoehe === undefined ? grobfehler(viertel, abstand, position.y) < grobBis : abstand > SPIEGEL_FEIN_M;
      (grob ? this.netz.grob : this.netz.fein).zeichne(viertel, kachel.zeile);
    }
  }

  /** Übernimmt die nächste fertige Kachel; false, wenn keine wartet. */
  uebernimm(): boolean {
    const fertige = this.fertig.shift();
    if (!fertige) return false;
    const { ecken, ...d } = fertige;
    const schluessel = kachelschluessel(d.stufe, d.i, d.j);
    this.auftraege.delete(schluessel);
    const alte = this.veraltet.delete(schluessel) && this.kacheln.get(schluessel);
    if (alte) {
      this.netz.gibFrei(alte.zeile);
      Object.assign(alte, d, { zeile: this.netz.lege(ecken), viertel: viertele({ ...d, ecken }) });
      return true;
    }
    if (this.netz.voll) this.verwirfUngesehene(this.gewaehltMs);
    if (!this.kacheln.has(schluessel) && !this.netz.voll) {
      const [zeile, viertel] = [this.netz.lege(ecken), viertele({ ...d, ecken })];
      this.kacheln.set(schluessel, { ...d, zeile, viertel, gesehenMs: this.gewaehltMs, abstand: 0 });
    }
    return true;
  }

  /** Höhe der nächsten Wasserfläche im Bild; NaN, wenn keine groß genug für ein Spiegelbild ist. */
  wasserhoehe(blick: Blick): number {
    const spiegelt = ({ i, j, stufe, wasser, abstand }: Kachel) =>
      wasser &&
      abstand < SPIEGELT_JE_M * Math.sqrt(wasser.flaeche) &&
      nebenDemBild(blick, i, j, kachelweite(stufe)) <= 0;
    return this.sichtbar.find(spiegelt)?.wasser?.hoehe ?? Number.NaN;
  }
}
