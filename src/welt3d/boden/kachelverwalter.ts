// Der Kachelverwalter: bestellt Land, nimmt fertige Kacheln an, zeigt und verwirft sie.
import { Box3, BufferAttribute, BufferGeometry, Group, Mesh, Sphere, Vector3 } from "three";
import type { Workerantwort } from "../../welt/faeden/kachelnachrichten";
import { kacheldreiecke, kachelweite, type Landkachel, SAUM_ZAHLEN, STUFE_GENAU } from "../../welt/land/landkachel";
import type { Malvorgabe } from "../stufen";
import { type Arbeiterschaft, kachelschluessel } from "./arbeiter";
import { type Blick, imBlick } from "./blickfeld";
import { bodenMaterial } from "./bodenstoff";
import type { Grundplan } from "./grundplan";
import { type Wunsch, waehleKacheln } from "./kachelwahl";

const HOECHSTE_STUFE = 7;
const RUHE_MS = 15_000;
const VERSUCHE = 4;
const NAH_M = 900;
/** Was dahinter wartet, kommt mit der nächsten Auswahl. */
const HOECHSTENS_GEPRUEFT = 60;
const WARTE_NACH_FEHLER_MS = 3000;
const GROB_BLEIBEN_MS = 60_000;

interface Kachel {
  d: Landkachel;
  mesh: Mesh;
  gesehenMs: number;
}

interface Auftragsstand {
  versuche: number;
  wartetBisMs: number;
  unterwegs: boolean;
}

export class Kachelverwalter {
  readonly gruppe = new Group();
  private readonly kacheln = new Map<string, Kachel>();
  private readonly auftraege = new Map<string, Auftragsstand>();
  /** Kacheln, deren Teile nicht zu bekommen waren, und bis wann sie darum ganz bleiben */
  private readonly grobBisMs = new Map<string, number>();
  private readonly fertig: Landkachel[] = [];
  private readonly dreiecke = new BufferAttribute(kacheldreiecke(), 1);
  private sichtbar = new Set<string>();
  /** ob das Land um den Zug in voller Feinheit steht */
  nahDa = false;
  /** so weit ist fertig, was die Kamera gerade sieht */
  blickBisM = 0;
  private wuensche = 0;
  private offeneWuensche = 0;
  private schlange: Wunsch[] = [];

  constructor(
    private readonly vorgabe: Malvorgabe,
    private arbeiter: Arbeiterschaft,
    private grund: Grundplan,
    /** So weit stehen Bäume und Häuser auf genauem Boden. */
    private readonly genauBisM: number,
  ) {
    // Das Land bewegt sich nicht: sonst rechnete jedes Bild alle Lagen neu.
    this.gruppe.matrixAutoUpdate = false;
  }

  /** Nach einem Streckenwechsel bauen andere weiter; das Land selbst ist dasselbe. */
  wechsle(arbeiter: Arbeiterschaft, grund: Grundplan): void {
    this.arbeiter = arbeiter;
    this.grund = grund;
    this.auftraege.clear();
    this.fertig.length = 0;
    this.schlange = [];
  }

  /** Anteil des gewünschten Landes, das schon steht. */
  get anteil(): number {
    return this.wuensche === 0 ? 0 : 1 - this.offeneWuensche / this.wuensche;
  }

  get zahlen(): { kacheln: number; sichtbar: number } {
    return { kacheln: this.kacheln.size, sichtbar: this.sichtbar.size };
  }

  nimm(antwort: Workerantwort): void {
    if (antwort.art === "land") this.fertig.push(antwort.d);
  }

  verloren(schluessel: string, jetztMs: number): void {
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

  /** Wählt neu aus, bestellt Fehlendes und gibt frei, was lange niemand sah. */
  plane(blick: Blick, amGleis: (x0: number, z0: number, x1: number, z1: number) => boolean, jetztMs: number): void {
    const { feinheit, sichtM, gleisM } = this.vorgabe;
    const { zeigen, bauen } = waehleKacheln(
      { x: blick.x, z: blick.z, sichtM, feinheit, hoechsteStufe: HOECHSTE_STUFE },
      (stufe, i, j) => this.kacheln.has(kachelschluessel(stufe, i, j)),
      (stufe, i, j, abstand) => {
        if (stufe > STUFE_GENAU && abstand < this.genauBisM) return true;
        // Am Gleis muss der Boden zum Bahnkörper passen, so weit man ihn sieht.
        if (abstand > gleisM) return false;
        const weite = kachelweite(stufe);
        return amGleis(i * weite, j * weite, (i + 1) * weite, (j + 1) * weite);
      },
      (stufe, i, j) => this.grobBisMs.size > 0 && (this.grobBisMs.get(kachelschluessel(stufe, i, j)) ?? 0) > jetztMs,
    );
    this.wuensche = zeigen.length + bauen.length;
    this.offeneWuensche = bauen.length;
    this.nahDa = zeigen.length > 0 && bauen.every(({ abstand }) => abstand > NAH_M);
    this.zeige(
      zeigen.map(({ stufe, i, j }) => kachelschluessel(stufe, i, j)),
      jetztMs,
    );

    const zuSehen = ({ stufe, i, j }: Wunsch) => imBlick(blick, i, j, kachelweite(stufe));
    const rang = (wunsch: Wunsch) => (zuSehen(wunsch) ? 0 : 1e6) + wunsch.abstand;
    this.blickBisM = zeigen.length > 0 ? Infinity : 0;
    for (const wunsch of bauen) if (zuSehen(wunsch)) this.blickBisM = Math.min(this.blickBisM, wunsch.abstand);
    bauen.sort((a, b) => rang(a) - rang(b));
    this.schlange = bauen;
    for (const [schluessel, kachel] of this.kacheln) {
      if (!this.sichtbar.has(schluessel) && jetztMs - kachel.gesehenMs > RUHE_MS) this.verwirf(schluessel, kachel);
    }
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

  private zeige(schluessel: readonly string[], jetztMs: number): void {
    const neu = new Set(schluessel);
    for (const name of this.sichtbar) {
      const kachel = neu.has(name) ? undefined : this.kacheln.get(name);
      if (kachel) kachel.mesh.visible = false;
    }
    for (const name of neu) {
      const kachel = this.kacheln.get(name)!;
      kachel.gesehenMs = jetztMs;
      kachel.mesh.visible = true;
    }
    this.sichtbar = neu;
  }

  private verwirf(schluessel: string, kachel: Kachel): void {
    this.gruppe.remove(kachel.mesh);
    // Die Dreiecke teilen sich alle Kacheln: ohne sie gibt dispose nur die eigenen Felder frei.
    kachel.mesh.geometry.setIndex(null);
    kachel.mesh.geometry.dispose();
    this.kacheln.delete(schluessel);
  }

  /** Übernimmt fertige Kacheln, bis die Zeit um ist; mindestens eine je Bild. */
  uebernimm(bisMs: number): void {
    while (this.fertig.length > 0) {
      const d = this.fertig.shift()!;
      const schluessel = kachelschluessel(d.stufe, d.i, d.j);
      this.auftraege.delete(schluessel);
      if (!this.kacheln.has(schluessel)) this.kacheln.set(schluessel, this.baueKachel(d));
      if (performance.now() > bisMs) break;
    }
  }

  private baueKachel(d: Landkachel): Kachel {
    const weite = kachelweite(d.stufe);
    const form = new BufferGeometry();
    form.setIndex(this.dreiecke);
    form.setAttribute("position", new BufferAttribute(d.lage, 3));
    form.setAttribute("normal", new BufferAttribute(d.normale, 4, true));
    form.setAttribute("land", new BufferAttribute(d.land, 4, true));
    form.setAttribute("saum", new BufferAttribute(d.saum, SAUM_ZAHLEN));
    form.setAttribute("nutzung", new BufferAttribute(d.nutzung, 4, true));
    form.boundingBox = new Box3(new Vector3(0, d.unten, 0), new Vector3(weite, d.oben, weite));
    form.boundingSphere = form.boundingBox.getBoundingSphere(new Sphere());
    const mesh = new Mesh(form, bodenMaterial);
    mesh.position.set(d.i * weite, 0, d.j * weite);
    mesh.updateMatrix();
    mesh.matrixAutoUpdate = false;
    mesh.visible = false;
    this.gruppe.add(mesh);
    return { d, mesh, gesehenMs: performance.now() };
  }

  /** Höhe der nächsten Wasserfläche im Blick, NaN ohne. */
  wasserhoehe(x: number, z: number): number {
    let hoehe = Number.NaN;
    let naechste = 3000;
    for (const name of this.sichtbar) {
      const { d, mesh } = this.kacheln.get(name)!;
      if (d.stufe > STUFE_GENAU) continue;
      const weite = kachelweite(d.stufe);
      const abstand = Math.hypot(mesh.position.x + weite / 2 - x, mesh.position.z + weite / 2 - z);
      if (abstand >= naechste) continue;
      for (let k = 0; k < 1681; k += 7) {
        if (d.saum[k * SAUM_ZAHLEN] < 12) continue;
        hoehe = d.lage[k * 3 + 1];
        naechste = abstand;
        break;
      }
    }
    return hoehe;
  }
}
