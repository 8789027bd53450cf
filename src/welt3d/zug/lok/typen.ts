// Eine geladene Lok, wie ihre Aufrufer sie kennen. x zeigt nach vorn, y zählt ab der Lauffläche.
import type { Group, PerspectiveCamera, Vector3, WebGLRenderer } from "three";
import type { Schattenwerfer } from "../schatten/zugschatten.ts";

export type Ende = "vorn" | "hinten";
export const ENDEN: readonly Ende[] = ["vorn", "hinten"];

export const PUNKTARTEN = ["rauch", "ventil", "pfeife", "klotz", "sand", "schein", "lampe"] as const;
export type Punktart = (typeof PUNKTARTEN)[number];

/** Farbfeld -> Farbe und ob sie glänzt */
export type Farbmodell3d = Readonly<Record<string, readonly [farbe: string, glaenzend: boolean]>>;

/** Haken oder Schlauch: wo er in der Welt ansetzt und wie lang er ist. */
export interface Anschluss {
  punkt: Vector3;
  laenge: number;
}

/** Lok, Tender oder ein Glied eines Triebzugs. Alle Längen zählen ab seiner Mitte. */
export interface Lok3dTeil {
  /** "lok", "tender" oder der Name des Glieds */
  art: string;
  gruppe: Group;
  laengeM: number;
  /** die beiden Achsen oder Drehzapfen, mit denen es auf dem Gleis steht */
  achsen: readonly [vorn: number, hinten: number];
  radsaetze: readonly number[];
  punkte: Readonly<Record<Punktart, readonly Vector3[]>>;
  /** Mitte und Abstand der Bezugspunkte; beide 0 ohne sie */
  mitteX: number;
  bezugM: number;
  hatBuegel: boolean;
}

/** Jeder Aufruf merkt sich seine Eingabe und kostet kaum etwas, solange sie bleibt. */
export interface Lok3d {
  readonly teile: readonly Lok3dTeil[];
  beschrifte(name: string): void;
  ausruestung(zahnrad: number, pflug: boolean, umbau?: boolean): void;
  fahrgaeste(besetzung: number): void;
  kohle(fuellung: number): void;
  stromabnehmer(hub: number, draht: Vector3): void;
  bewege(umdrehungen: number, bremse: number, steuerung?: number): void;
  stelle(teil: Lok3dTeil, vorn: Vector3, hinten: Vector3, richtungBei?: (x: number) => Vector3): void;
  stelleStoss(teil: Lok3dTeil, hub: Record<Ende, number>, haken: Record<Ende, Vector3 | null>): void;
  /** Die Antwort gehört der Lok und gilt bis zur nächsten Frage nach demselben Ende. */
  haken(teil: Lok3dTeil, ende: Ende): Anschluss | null;
  schlauch(teil: Lok3dTeil, ende: Ende): Anschluss | null;
  /** Gekuppelt zeichnet der Wagen Schlauch oder Kupplung, und die eigenen verschwinden. */
  schlauchGekuppelt(teil: Lok3dTeil, ende: Ende, gekuppelt: boolean): void;
  kupplungVomWagen(teil: Lok3dTeil, ende: Ende, vomWagen: boolean): void;
  nachStellen(kamera: PerspectiveCamera, renderer: WebGLRenderer): void;
  werfer(): readonly Schattenwerfer[];
  faerbe(farbmodell: Farbmodell3d | null, glanz?: number): void;
  einblenden(anteil: number): void;
  /** Punkte in der Welt. Liste und Punkte gehören der Lok und gelten bis zur nächsten Frage nach derselben Art. */
  punkte(art: Punktart, teilart?: string): readonly Vector3[];
  entsorge(): void;
}
