// Eine Lok als Modell: lädt sie und führt, was ihre Aufrufer in jedem Bild von ihr wollen.
import {
  MathUtils,
  Matrix4,
  type Mesh,
  type Object3D,
  type PerspectiveCamera,
  Vector3,
  type WebGLRenderer,
} from "three";
import type { Lok3dModell } from "../../../zug/lok/lokModelle.ts";
import { aktiveStufe } from "../../stufen.ts";
import type { Schattenwerfer } from "../schatten/zugschatten.ts";
import type { Fahrzeuglicht } from "../stoffe/fahrzeuglicht.ts";
import { baueTeile, type GebautesTeil } from "./bau/baueTeil.ts";
import { type Lokdatei, ladeLokdatei } from "./bau/lokdatei.ts";
import { Skelett } from "./bau/skelett.ts";
import { Ausruestung } from "./mechanik/ausruestung.ts";
import { Laufwerk } from "./mechanik/laufwerk.ts";
import { schreibeNamen } from "./mechanik/namensschild.ts";
import { drehe } from "./mechanik/stellglieder.ts";
import { Lokstoffe } from "./stoffe/lokstoffe.ts";
import type { Ende, Farbmodell3d, Lok3d, Punktart } from "./typen.ts";

/** Bildpunkte je Meter */
const FEINE_FIGUREN_PX = 90;
/**
 * Pixels per metre below which the fine parts are hidden; the sparing level drops them at four
 * times the size the full one does.
 */
const FEINHEITEN_AB_PX = { voll: 6, handy: 12, spar: 24 }[aktiveStufe];

/**
 * Shared by all engines and overwritten by stelle, stromabnehmer and nachStellen, so its value
 * must not be kept beyond a call. The same holds for the matrix below.
 */
const punkt = new Vector3();
const zurueck = new Matrix4();

/**
 * The parts hang in the drawn scene and are placed by stelle, while the file's nodes stay outside
 * it and serve as joints. In each frame the callers first place and move everything, then call
 * nachStellen, which marks the joint table as stale. The first moving mesh to be drawn works the
 * table out and the others use it. A joint moved without a following nachStellen doesn't show.
 */
class Lokmodell implements Lok3d {
  readonly teile: readonly GebautesTeil[];
  private readonly stoffe: Lokstoffe;
  private readonly skelett: Skelett;
  private readonly laufwerk: Laufwerk;
  private readonly anbauten: Ausruestung;
  private readonly alleWerfer: readonly Schattenwerfer[];
  /**
   * Per kind, the list handed out and the vectors it draws on. The store keeps its vectors when
   * the list gets shorter, so repeated queries create nothing new.
   */
  private readonly antworten = new Map<Punktart, { vorrat: Vector3[]; liste: Vector3[] }>();
  private readonly pflugnetze: readonly Object3D[];
  private name = "";

  constructor(
    datei: Lokdatei,
    private readonly licht: Fahrzeuglicht,
  ) {
    const { szene, clips } = datei;
    this.laufwerk = new Laufwerk(szene, clips);
    // Skelett.gelenkVon stores each joint's rest pose from its world matrix while the parts are
    // built, so the matrices must be current by now.
    szene.updateMatrixWorld(true);
    this.stoffe = new Lokstoffe(datei, licht);
    this.skelett = new Skelett(szene, clips);
    this.teile = baueTeile({ datei, stoffe: this.stoffe, skelett: this.skelett });
    // Several methods use the first part without asking, so an engine without parts must not come
    // into being.
    if (this.teile.length === 0) throw new Error(`${datei.ort}: kein Netz`);
    this.alleWerfer = this.teile.map(({ werfer }) => werfer);
    this.pflugnetze = this.teile[0].gruppe.children.filter(({ name }) => name.startsWith("bewegt_m_pflug"));
    for (const netz of this.pflugnetze) netz.visible = false;
    // Still sees the whole tree; schliesse, two lines on, takes out the branches that never move.
    this.anbauten = new Ausruestung(szene);
    // Only after baueTeile: the width of the table follows from the number of joints, and one
    // registered later would have no room in it.
    this.stoffe.werte.gelenke.value = this.skelett.schliesse();
    this.skelett.rechne();
    // Die Gelenke gehen erst beim Zeichnen zur Grafik: Bis dahin dürfen auch die Wagen noch an ihnen stellen.
    for (const { gruppe } of this.teile) {
      for (const netz of gruppe.children) if (netz.name.startsWith("bewegt")) netz.onBeforeRender = this.rechneGelenke;
    }
  }

  private gelenkeAlt = false;

  private readonly rechneGelenke = (): void => {
    if (this.gelenkeAlt) this.skelett.rechne();
    this.gelenkeAlt = false;
  };

  beschrifte(text: string): void {
    const name = text.trim();
    // Callers may pass the same text again and again; the plates are redrawn just when it changes.
    if (name === this.name) return;
    this.name = name;
    for (const { namen, namensfelder } of this.teile) {
      namen.visible = name !== "";
      for (const feld of namensfelder) schreibeNamen(feld, name, this.licht.licht.value);
    }
  }

  ausruestung(zahnrad: number, pflug: boolean, umbau = false): void {
    // Sets the nodes, while the plough's own meshes have to be switched separately below.
    this.anbauten.stelle(zahnrad, pflug, umbau);
    this.teile[0].stoss.setzePflug(pflug);
    for (let k = 0; k < this.pflugnetze.length; k++) this.pflugnetze[k].visible = pflug;
  }

  fahrgaeste(besetzung: number): void {
    this.anbauten.besetze(besetzung);
  }

  kohle(fuellung: number): void {
    for (const { kohle } of this.teile) for (const haufen of kohle) haufen.fuelle(fuellung);
  }

  stromabnehmer(hub: number, draht: Vector3): void {
    for (const { buegel, gruppe } of this.teile) {
      if (buegel.length === 0) continue;
      // Brings the wire into the frame of the part. That uses the group's world matrix, so stelle
      // must have run first.
      punkt.copy(draht).applyMatrix4(zurueck.copy(gruppe.matrixWorld).invert());
      for (const hebe of buegel) hebe(MathUtils.clamp(hub, 0, 1), punkt.y);
    }
  }

  bewege(umdrehungen: number, bremse: number, steuerung = 1): void {
    this.laufwerk.drehe(umdrehungen, steuerung);
    this.laufwerk.legeAn(bremse);
  }

  stelle(teil: GebautesTeil, vorn: Vector3, hinten: Vector3, richtungBei?: (x: number) => Vector3): void {
    const { gruppe, achsen, drehgestelle } = teil;
    // Taken out as plain numbers, so punkt is free again at once.
    const { x, y, z } = punkt.subVectors(vorn, hinten);
    const kurs = Math.atan2(-z, x);
    // The part's origin lies between its axles, not always halfway: axles 3 and -2 put it 2 / 5 =
    // 0.4 of the way from the rear point. Equal axles would divide by 0 and take the middle
    // instead.
    gruppe.position.lerpVectors(hinten, vorn, achsen[0] === achsen[1] ? 0.5 : -achsen[1] / (achsen[0] - achsen[1]));
    gruppe.rotation.set(0, kurs, Math.atan2(y, Math.sqrt(x * x + z * z)));
    // Hooks, points and wire heights are worked out from this matrix before the renderer would
    // refresh it.
    gruppe.updateMatrixWorld();
    if (!richtungBei) return;
    for (const gestell of drehgestelle) {
      const gleis = richtungBei(gestell.x);
      // The group already turns the bogie by its own heading, so just the difference to the track
      // is left.
      drehe(gestell, Math.atan2(-gleis.z, gleis.x) - kurs);
    }
  }

  stelleStoss({ stoss }: GebautesTeil, hub: Record<Ende, number>, haken: Record<Ende, Vector3 | null>): void {
    stoss.stelle(hub, haken);
  }

  haken({ stoss }: GebautesTeil, ende: Ende) {
    return stoss.haken(ende);
  }

  schlauch({ stoss }: GebautesTeil, ende: Ende) {
    return stoss.schlauch(ende);
  }

  schlauchGekuppelt({ stoss }: GebautesTeil, ende: Ende, gekuppelt: boolean): void {
    stoss.ueberlasse("schlaeuche", ende, gekuppelt);
  }

  kupplungVomWagen({ stoss }: GebautesTeil, ende: Ende, vomWagen: boolean): void {
    stoss.ueberlasse("kupplungen", ende, vomWagen);
  }

  nachStellen(kamera: PerspectiveCamera, renderer: WebGLRenderer): void {
    // Does two things at once: writes the size into the shader's value and returns it for the
    // height.
    const hoehe = renderer.getDrawingBufferSize(this.stoffe.werte.aufl.value).y;
    const abstand = Math.max(
      1,
      kamera.position.distanceTo(punkt.setFromMatrixPosition(this.teile[0].gruppe.matrixWorld)),
    );
    // 1080 pixels, 60 degrees and 100 m give 1080 / (2 * 0.577 * 100), about 9.4: enough for the
    // fine parts at "voll", too little at "handy". The distance is held at 1 m or more, so the
    // division can't run away.
    const pxJeMeter = hoehe / (2 * Math.tan(MathUtils.degToRad(kamera.fov / 2)) * abstand);
    this.stoffe.stelleStrich(pxJeMeter);
    this.anbauten.besetze(undefined, pxJeMeter >= FEINE_FIGUREN_PX);
    for (const { feinheiten } of this.teile)
      for (const netz of feinheiten) netz.visible = pxJeMeter >= FEINHEITEN_AB_PX;
    this.gelenkeAlt = true;
  }

  werfer(): readonly Schattenwerfer[] {
    return this.alleWerfer;
  }

  faerbe(farbmodell: Farbmodell3d | null, glanz = 0): void {
    this.stoffe.faerbe(farbmodell, glanz);
  }

  einblenden(anteil: number): void {
    this.stoffe.werte.einblend.value = MathUtils.clamp(anteil, 0, 1);
  }

  /**
   * World positions, valid until the next query of the same kind, which refills the same list even
   * for another teilart. Who wants to keep them must copy them.
   */
  punkte(art: Punktart, teilart?: string): readonly Vector3[] {
    if (!this.antworten.has(art)) this.antworten.set(art, { vorrat: [], liste: [] });
    const { vorrat, liste } = this.antworten.get(art)!;
    let zahl = 0;
    for (const teil of this.teile) {
      if (teilart !== undefined && teil.art !== teilart) continue;
      for (const ort of teil.punkte[art]) {
        liste[zahl] = (vorrat[zahl] ??= new Vector3()).copy(ort).applyMatrix4(teil.gruppe.matrixWorld);
        zahl++;
      }
    }
    // Cuts off what a longer earlier answer left behind.
    liste.length = zahl;
    return liste;
  }

  entsorge(): void {
    this.beschrifte("");
    this.stoffe.entsorge();
    for (const { gruppe, namensfelder } of this.teile) {
      // Groups have no geometry, hence the optional call. The plates' materials are released
      // separately below.
      gruppe.removeFromParent().traverse((ding) => (ding as Partial<Mesh>).geometry?.dispose());
      for (const { stoff } of namensfelder) stoff.dispose();
    }
  }
}

export const baueLok3d = (datei: Lokdatei, licht: Fahrzeuglicht): Lok3d => new Lokmodell(datei, licht);

/**
 * Rejects when a file fails to load or the model yields no part. The measures go to the console,
 * so a wrongly named node shows up as an odd length or a missing point.
 */
export async function ladeLok3d(modell: Lok3dModell, licht: Fahrzeuglicht): Promise<Lok3d> {
  const lok = baueLok3d(await ladeLokdatei(modell), licht);
  for (const { art, laengeM, bezugM, achsen, punkte } of lok.teile) {
    const masse = `${laengeM.toFixed(2)} m, Bezug ${bezugM.toFixed(2)}, Achsen ${achsen.map((x) => x.toFixed(2)).join("/")}`;
    const orte = Object.entries(punkte).map(([name, liste]) => `${name} ${liste.length}`);
    console.info(`Lok 3D ${modell.name} ${art}: ${masse}, Punkte ${orte.join(", ")}`);
  }
  return lok;
}
