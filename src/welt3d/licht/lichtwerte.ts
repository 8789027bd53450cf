// Licht, Luft und Lampen als gemeinsame Werte: Wer sie hier setzt, ändert jeden Stoff der Szene. Farben sind linear.
import { Color, Matrix4, type Texture, Vector2, Vector3, Vector4 } from "three";
import { imLichtblock } from "./lichtblock.ts";

const karte = () => ({ value: null as Texture | null });

/** Einheitsvektor zur Sonne. */
export const sonnenRichtung = new Vector3(-0.4, 0.8, 0.45).normalize();
export const mondRichtung = new Vector3(0, -1, 0);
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
export const mondLicht = { value: 0 };
imLichtblock({ nacht: nachtWert, sonneDir: { value: sonnenRichtung } });
/** Höhe der Schneegrenze; 99999 heißt schneefrei */
export const schneeG = { value: 99999 };
/** Wie grau das Wasser unter Wolken wird, und die Uhr seiner Wellen. */
export const wasserGrau = { value: 0 };
export const zeit = { value: 0 };

export const lichtstand = {
  /** Helligkeit des Lichts ohne Blitz; danach richten sich die Laternen. */
  lichtHelligkeit: 1,
  /** 0 bis zur Dämmerung, 1 in tiefer Nacht */
  nachtTiefe: 0,
  /** 1 mitten in einer Stadt, deren Laternen die Nacht aufhellen */
  stadtlicht: 0,
  /** steigt mit jeder Änderung des Lichts */
  lichtNr: 1,
};

/** Laternen der eigenen Lok. `form`: Kosinus außen und innen, Reichweite. */
export const LAMPE = {
  pos: { value: new Vector3() },
  richt: { value: new Vector3(1, 0, 0) },
  an: { value: 0 },
  form: { value: new Vector3(0.76, 0.94, 170) },
};
/** 1, wenn die Laternen nur des Tunnels wegen brennen */
export const lampeTag = { value: 0 };
imLichtblock({ lampePos: LAMPE.pos, lampeRicht: LAMPE.richt, lampeAn: LAMPE.an, lampeForm: LAMPE.form });

/** Der Blick durch die Erde auf einen Tunnel; ohne Tunnel bleibt `schnittAn` 0. */
export const roehreU = {
  ...imLichtblock({
    schnittEbene: { value: new Vector4(0, 0, 1, 0) },
    /** Höhe der Sohle unter dem Blick und ihre Steigung längs der Schnittfläche */
    schnittY: { value: new Vector2(0, 0) },
    /** Mitte der Grube längs der Schnittfläche und ihre Weite */
    schnittGrube: { value: new Vector2(0, 120) },
    /** So weit liegen die Ecken ihres Bodens längs der Schnittfläche auseinander. */
    schnittMasche: { value: 16 },
    /** Höhe der Kuppe, bis auf die der Berg auch hinter der Schnittfläche fehlt */
    schnittKuppe: { value: 1e5 },
    schnittAn: { value: 0 },
    schnittWeg: { value: 0 },
    /** Warmes Dämmerlicht statt Finsternis: Man fährt minutenlang darin und will seinen Zug sehen. */
    roehreLicht: { value: new Color(0.9, 0.76, 0.56) },
    lampeTag,
  }),
  schnittT: karte(),
};

export const nachtU = {
  ...imLichtblock({
    /** wie weit Unbeleuchtetes in `nachtFarbe` versinkt */
    nachtStaerke: { value: 0 },
    nachtGrau: { value: 0 },
    nachtFarbe: { value: new Color(0.008, 0.012, 0.03) },
    /** Richtung zum Mond und sein Glanz */
    mondGlanz: { value: new Vector4(0, -1, 0, 0) },
    /** Schein der Fenster auf ihre Umgebung */
    nachtSchein: { value: new Color(0, 0, 0) },
    /** x: wie weit die Lichtinseln der Orte schrumpfen, y: ihre Stärke; z, w: Stärke und Reichweite der Insel des Zuges */
    ortLicht: { value: new Vector4(0.12, 1, 0, 30) },
    /** die beiden Enden des Zuges */
    zugA: { value: new Vector3() },
    zugB: { value: new Vector3() },
    /** Bis x um den Zug bleibt die Nacht licht, ab y ist sie ganz da. */
    inselR: { value: new Vector2(30, 170) },
    /** Regenwand: Stärke, Beginn und Ende ab dem Zug, und wie weit die Orte darin verblassen */
    regenW: { value: new Vector4(0, 120, 600, 0) },
    /** Ecke (x, z) der Lichtkarte und Kehrwert ihrer Kante */
    lichtKarteOrt: { value: new Vector3(0, 0, 0) },
  }),
  /** Licht der Orte */
  lichtKarte: karte(),
};

/** Der Blick des laufenden Gangs; `mitBlickUrsprung` sagt, wozu. */
export const blickU = imLichtblock({
  /** Blickmatrix für Lagen ab `urspr` */
  viewR: { value: new Matrix4() },
  urspr: { value: new Vector3() },
  augeAb: { value: new Vector3() },
  /** sein Auge; `cameraPosition` reichte die Seite jedem Programm einzeln */
  blickAuge: { value: new Vector3() },
});

/** Die feine Schattenkarte der Züge; Lagen zählen ab `zugUrspr`. */
export const zugU = {
  ...imLichtblock({
    zugMat: { value: new Matrix4() },
    zugUrspr: { value: new Vector3() },
    zugAn: { value: 0 },
    zugTexel: { value: 1 / 2048 },
    zugTexelM: { value: 0.05 },
  }),
  zugTiefe: karte(),
};

export const RAUCHSCHATTEN = {
  mat: { value: new Matrix4() },
  karte: karte(),
  an: { value: 0 },
  urspr: { value: new Vector3() },
  aus: false,
};

/** Schatten der Sonne rund um den Zug; Lagen zählen ab `urspr`. */
export const SCHATTEN = {
  /** was Tageszeit und Wetter an Schatten hergeben, und wie dunkel es am Fuß der Dinge ist */
  staerke: { value: 1 },
  kontakt: { value: 1 },
  /** Stärke der gezeichneten Karte, 0 ohne */
  an: { value: 0 },
  karte: karte(),
  mat: { value: new Matrix4() },
  urspr: { value: new Vector3() },
  /** 0 im Bild, 1 während die Karte der Sonne entsteht, 2 die der Laternen */
  sonnenPass: { value: 0 },
  /** Bits der `SCHATTEN_ARTEN`, die im laufenden Gang keinen Schatten werfen */
  schattenAus: { value: 64 },
};

export const LAMPENSCHATTEN = {
  an: { value: 0 },
  karte: karte(),
  mat: { value: new Matrix4() },
  urspr: { value: new Vector3() },
};

imLichtblock({
  sonnenPass: SCHATTEN.sonnenPass,
  schattenAus: SCHATTEN.schattenAus,
  schattenAn: SCHATTEN.an,
  schattenMat: SCHATTEN.mat,
  schattenUrspr: SCHATTEN.urspr,
  lampenSchattenAn: LAMPENSCHATTEN.an,
  lampenMat: LAMPENSCHATTEN.mat,
  lampenUrspr: LAMPENSCHATTEN.urspr,
  rauchAn: RAUCHSCHATTEN.an,
  rauchMat: RAUCHSCHATTEN.mat,
  rauchUrspr: RAUCHSCHATTEN.urspr,
});

/** Himmelsrand und Dunst, als fertige Bildfarben: So gemischt entsteht der ruhige, gezeichnete Ton der Ferne. */
export const dunstU = imLichtblock({
  sonneWahr: { value: new Vector3(0, 1, 0) },
  himmelOben: { value: new Vector3(0.4, 0.6, 0.75) },
  himmelMitte: { value: new Vector3(0.6, 0.75, 0.85) },
  himmelUnten: { value: new Vector3(0.85, 0.9, 0.88) },
  /** Schein am Himmelsrand unter der Sonne; `glut` ist seine Stärke */
  himmelGlut: { value: new Vector3(1, 0.9, 0.7) },
  glut: { value: 0 },
  fernblau: { value: new Vector3(0.53, 0.65, 0.69) },
  /** Meter, nach denen die Ferne im Dunst versinkt */
  dunstWeite: { value: 13000 },
  /** Höhe, über der der Dunst dünner wird */
  dunstGrund: { value: 0 },
});

/** Dasselbe Licht für Stoffe, die in Bildfarben rechnen. */
export const luftU = {
  /** woher das Land sein Licht bekommt: nie zu flach, nachts vom Mond */
  sonne: { value: sonnenRichtung.clone() },
  bildLicht: { value: new Vector3(1, 1, 1) },
  bildSchatten: { value: new Vector3(0.55, 0.62, 0.7) },
  bewoelkung: { value: 0.25 },
  schneeG,
};

/** Die Karten, aus denen `lichtGlsl` liest. Seine Zahlen stehen im Lichtblock: Kein Stoff nennt sie. */
export const lichtkartenU = {
  schattenKarte: SCHATTEN.karte,
  lampenKarte: LAMPENSCHATTEN.karte,
  rauchKarte: RAUCHSCHATTEN.karte,
  zugTiefe: zugU.zugTiefe,
  lichtKarte: nachtU.lichtKarte,
  schnittT: roehreU.schnittT,
};

/** Was ein Stoff zu `lichtGlsl` nennt, dazu Lichtfarbe und Schneegrenze. */
export const lichtU = { ...lichtkartenU, lichtFarbe, schneeG };

/** Was nur Himmel und Wolken brauchen. */
export const himmelU = {
  horizont: { value: new Color("#bcdcec") },
  sonneFarbe: { value: new Color(1, 0.95, 0.8) },
  /** wie klar Sonne und Mond durch Nebel und Wolkendecke zu sehen sind */
  durchblick: { value: 1 },
  wolkeHell: { value: new Color(0.95, 0.94, 0.91) },
  wolkeSchatten: { value: new Color(0.56, 0.62, 0.72) },
};
