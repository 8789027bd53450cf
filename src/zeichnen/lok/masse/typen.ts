// Maße einer Lok in Zeicheneinheiten (10 je Meter): x von der Spitze nach hinten, y ab Schienenoberkante,
// nach oben negativ. Winkel im Bogenmaß.
import type { Punkt } from "../../fahrzeug/formen.ts";

/** Ein Exzenter treibt einen Schwinghebel, der hinter der Treibachse hängt. */
export interface Winkelhebelsteuerung {
  art: "winkelhebel";
  voreilung: number;
  exzenter: number;
  hebelX: number;
  hebelY: number;
  hebelL: number;
}

interface Schieber {
  /** Gelenk der Schieberstange in Mittellage */
  schieberX: number;
  schieberY: number;
  schieberBuchseX: number;
}

interface Aufwerfhebel {
  hubX: number;
  hubY: number;
  /** Abstand des Hubbolzens vom Stein, entlang der Schieberschubstange */
  hubAbstand: number;
}

interface Kulisse extends Schieber {
  voreilung: number;
  exzenter: number;
  kulisseX: number;
  kulisseY: number;
  /** Mindestens das Vierfache von `exzenter`, sonst kippt die Kulisse zu weit. */
  kulisseL: number;
  /** Lage des Steins als Anteil der Kulisse, von oben */
  stein: number;
  haengerX: number;
  haengerY: number;
}

export type Kulissensteuerung = (Kulisse & { art: "stephenson" }) | (Kulisse & Aufwerfhebel & { art: "allan" });

export interface Walschaertssteuerung extends Schieber, Aufwerfhebel {
  art: "walschaerts";
  schwingeX: number;
  schwingeY: number;
  schwingeUnten: number;
  schwingeOben: number;
  /** Abstand des Steins über dem Drehpunkt der Schwinge */
  stein: number;
  gegenkurbel: number;
  gegenWinkel: number;
  /** Am Voreilhebel: vom Schieber zur Schieberschubstange und zum Lenker */
  voreilA: number;
  voreilC: number;
  /** Arm des Kreuzkopfs */
  armDx: number;
  armDy: number;
}

export type Steuerung = Winkelhebelsteuerung | Kulissensteuerung | Walschaertssteuerung;

export interface Kurbelmasse {
  treibradX: number;
  treibradR: number;
  kurbelR: number;
}

interface Zylindermasse {
  treibstange: number;
  /** Der von der Achse abgewandte Deckel; die Zylinderachse zielt von hier auf die Treibachse. */
  zylinderAnker: Punkt;
  zylinderLaenge: number;
  zylinderBreite: number;
}

/** Ein Dampftriebwerk. */
export interface Triebwerksmasse extends Kurbelmasse, Zylindermasse {
  /** Ende der Gleitbahnen */
  bahnBis?: number;
  steuerung?: Steuerung;
}

export interface Lampe extends Punkt {
  /** Ohne Fuß wird keine Laterne gezeichnet. */
  fuss?: number;
}

export interface Lokmasse extends Kurbelmasse, Partial<Omit<Triebwerksmasse, keyof Kurbelmasse>> {
  /** Schlüssel in `LOKZEICHNUNGEN` */
  bau: string;
  /** Keine Seitenansicht, nur ein unsichtbarer Platzhalter. */
  nur3d?: boolean;
  laenge: number;
  hoehe?: number;
  kuppelachsen: number;
  fuehrerhaus: string;
  lampe?: Lampe;
  /** Die ältesten Loks haben noch keine. */
  ohnePfeife?: true;

  /** Zweites Triebwerk einer Gelenklok: was hier steht, liegt über den Maßen des ersten. */
  zweites?: Partial<Triebwerksmasse>;
  /** Die Kuppelzapfen stehen der Treibkurbel gegenüber. */
  kuppelGegenueber?: boolean;

  schlotX?: number;
  schlotKopfY?: number;
  /** So hoch liegt die Mündung über `schlotKopfY`. */
  schlotMuendung?: number;
  /** Lichter Halbmesser des Schlots */
  schlotRohr?: number;
  /** Lichter Halbmesser in Metern, alle 5 cm unter der Mündung */
  schlotProfil?: readonly number[];
  /** Dampf- und Radpunkte je Teil; fehlen sie, misst die 3D-Seite am Bild. */
  teile?: Readonly<Record<string, unknown>>;

  tenderlok?: boolean;
  /** Der Tender ist Teil des Lokfahrzeugs. */
  stuetztender?: boolean;
  tenderLaenge?: number;
  tenderHoehe?: number;
  /** Lücke zum Tender; unter `KUPPLUNG` ist er kurz gekuppelt. */
  tenderKupplung?: number;

  // Die Stellung, in der ein Aufrufer die Lok gezeichnet haben will.
  radwinkel?: number;
  /** Anteil, zu dem der Stromabnehmer gehoben ist */
  buegel?: number;
}

export type Dampfmasse = Lokmasse & Zylindermasse;

export const hatZylinder = (masse: Lokmasse): masse is Dampfmasse => masse.zylinderAnker !== undefined;
