// Licht, Luft und Lampen als gemeinsame Werte: Wer sie hier setzt, ändert jeden Stoff der Szene.
import { Color, Matrix4, Vector2, Vector3, Vector4 } from "three";

/** Einheitsvektor zur Sonne, nachts zum Mond. */
export const sonnenRichtung = new Vector3(-0.4, 0.8, 0.45).normalize();
export const lichtFarbe = { value: new Color(1, 1, 1) };
export const umgebung = {
  himmelLicht: { value: new Color(0.5, 0.7, 0.85) },
  bodenLicht: { value: new Color(0.15, 0.2, 0.1) },
};
export const nebelWerte = {
  farbe: { value: new Color("#bcdcec") },
  nah: { value: 3000 },
  fern: { value: 45000 },
};
/** 0 am Tag, 1 in der Nacht */
export const nachtWert = { value: 0 };
/** Höhe der Schneegrenze; 99999 heißt schneefrei */
export const schneeG = { value: 99999 };

/** Laternen der eigenen Lok. `form`: Kosinus außen und innen, Reichweite. */
export const LAMPE = {
  pos: { value: new Vector3() },
  richt: { value: new Vector3(1, 0, 0) },
  an: { value: 0 },
  form: { value: new Vector3(0.76, 0.94, 170) },
};
/** 1, wenn die Laternen nur des Tunnels wegen brennen */
export const lampeTag = { value: 0 };

export const lampenU = { lampePos: LAMPE.pos, lampeRicht: LAMPE.richt, lampeAn: LAMPE.an, lampeForm: LAMPE.form };
export const nebelU = { nebelFarbe: nebelWerte.farbe, nebelNah: nebelWerte.nah, nebelFern: nebelWerte.fern };

/** Der Blick durch die Erde auf einen Tunnel; ohne Tunnel bleibt `schnittAn` 0. */
export const roehreU = {
  schnittEbene: { value: new Vector4(0, 0, 1, 0) },
  schnittY: { value: new Vector2(0, 0) },
  schnittAn: { value: 0 },
  schnittWeg: { value: 0 },
  schnittT: { value: null as unknown },
  roehreLicht: { value: new Color(0.028, 0.026, 0.024) },
  lampeTag,
};

export const nachtU = {
  nachtStaerke: { value: 0 },
  nachtGrau: { value: 0 },
  nachtFarbe: { value: new Color(0.008, 0.012, 0.03) },
};

/** Karte der Sonnenschatten rund um den Zug; Lagen zählen ab `schattenUrspr`. */
export const schattenU = {
  schattenAn: { value: 0 },
  schattenKarte: { value: null as unknown },
  schattenMat: { value: new Matrix4() },
  schattenUrspr: { value: new Vector3() },
  schattenTexel: { value: 1 / 2048 },
};

/** Landschaft und Himmel rechnen mit fertigen Bildfarben; daraus entsteht der ruhige, gezeichnete Ton. */
export const luftU = {
  sonne: { value: sonnenRichtung },
  sonneWahr: { value: new Vector3(0, 1, 0) },
  bildLicht: { value: new Vector3(1, 1, 1) },
  bildSchatten: { value: new Vector3(0.55, 0.62, 0.7) },
  himmelOben: { value: new Vector3(0.4, 0.6, 0.75) },
  himmelMitte: { value: new Vector3(0.6, 0.75, 0.85) },
  himmelUnten: { value: new Vector3(0.85, 0.9, 0.88) },
  /** Schein am Himmelsrand unter der Sonne; `glut` ist seine Stärke */
  himmelGlut: { value: new Vector3(1, 0.9, 0.7) },
  glut: { value: 0 },
  fernblau: { value: new Vector3(0.53, 0.65, 0.69) },
  nacht: nachtWert,
  /** Meter, nach denen die Ferne im Dunst versinkt */
  dunstWeite: { value: 13000 },
  /** Höhe, über der der Dunst dünner wird */
  dunstGrund: { value: 0 },
  bewoelkung: { value: 0.25 },
  schneeG,
};

/** Was nur der Himmel selbst braucht. */
export const himmelU = {
  wolkeHell: { value: new Vector3(1, 1, 1) },
  wolkeDunkel: { value: new Vector3(0.7, 0.75, 0.8) },
  /** Dichte, ab der eine Wolke zu sehen ist */
  wolkenAb: { value: 0.6 },
  mond: { value: new Vector3(0, -1, 0) },
  /** woher das Licht auf den Mond fällt */
  mondLicht: { value: new Vector3(0, 0, 1) },
};
