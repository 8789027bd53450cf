// Wo eine Blase neben dem steht, was sie erklärt: dicht daran, aber nie darüber und nie über den Rand hinaus.

export interface Flaeche {
  x: number;
  y: number;
  b: number;
  h: number;
}

type Blasenseite = "unten" | "oben" | "rechts" | "links";

export interface Blasenlage {
  x: number;
  y: number;
  /** wo die Blase vom Ziel aus steht; null, wenn neben dem Ziel kein Platz ist */
  seite: Blasenseite | null;
  /** Stelle der Spitze an der Kante der Blase */
  spitze: number;
  /** flach über der Landschaft oder gleich darunter */
  imHimmel?: "oben" | "unten";
}

type Masse = Pick<Flaeche, "b" | "h">;

interface Bildhoehe {
  oben: number;
  unten: number;
}

interface Umgebung {
  /** das Bild der Fahrt; sonst gibt es keines */
  bild: Bildhoehe | null;
  /** etwas anderes als das Ziel soll zu sehen bleiben */
  haeltFrei: boolean;
  /** der Zug im Bild soll zu sehen bleiben */
  unterBild?: boolean;
  /** Telefon quer */
  flach: boolean;
  /** die Kasse, wo sie nicht über dem Bild steht */
  geld: Flaeche | null;
  /** der Tacho auf der Fahrt */
  tempo?: Flaeche | null;
}

const ABSTAND = 14;
const RAND = 10;
const SPITZE_RAND = 18;

const klemme = (wert: number, von: number, bis: number) => Math.max(von, Math.min(bis, wert));

/** Was vom Ziel zwischen Kopf und Leiste liegt; ist es ganz weggerollt, ein Strich an der Kante, hinter der es ist. */
export function schneideZu(ziel: Flaeche, oben: number, unten: number): Flaeche {
  const y = klemme(ziel.y, oben, unten);
  return { ...ziel, y, h: klemme(ziel.y + ziel.h, oben, unten) - y };
}

/** Schmalere Fenster sind Telefone, hoch gehalten. */
const SCHMAL_BIS = 640;
/** In schmaleren liegt die Bremse unter dem Tacho, wenn sie niedrig sind. */
const BREIT_AB = 1000;
/** Menü und Kasse liegen oben über dem Bild. */
const KOPF_PX = 46;
/** Quer stehen sie links und rechts vom Zettel; rechts kommt die Druckuhr dazu. */
const MENUE_PX = 92;
const KASSE_UND_UHR_PX = 211;
/** So breit ist quer die Leiste, wo kein Bild ist. */
const LEISTE_PX = 80;

/** Ein niedrigeres Bild deckte sie zu, samt dem Tempo. */
const HIMMEL_AB_PX = 160;

/**
 * Oben im Bild verdeckt sie weder den Zug noch die Uhren; ein schmales Bild hat rechts oben die Druckuhr. Ist es zu
 * niedrig, liegt sie gleich darunter, über dem Ziel der Fahrt.
 */
function legeInDenHimmel(blase: Masse, fenster: Masse, bild: Bildhoehe, flach: boolean, unterBild = false): Blasenlage {
  const frei = flach ? { von: MENUE_PX, bis: fenster.b - KASSE_UND_UHR_PX } : { von: 0, bis: fenster.b };
  const x = fenster.b <= SCHMAL_BIS && !flach ? RAND : Math.max(RAND, (frei.von + frei.bis - blase.b) / 2);
  const y = bild.oben + (flach ? 0 : KOPF_PX) + RAND;
  const darunter = !flach && (unterBild || bild.unten - bild.oben < HIMMEL_AB_PX);
  return { x, y: darunter ? bild.unten : y, seite: null, spitze: 0, imHimmel: darunter ? "unten" : "oben" };
}

/** Rückt zur Seite; die Spitze zeigt weiter auf das Ziel. */
const rueckeNach = (lage: Blasenlage, x: number, blase: Masse): Blasenlage => ({
  ...lage,
  x,
  spitze: klemme(lage.spitze + lage.x - x, SPITZE_RAND, blase.b - SPITZE_RAND),
});

const verdeckt = ({ x, y }: Blasenlage, { b, h }: Masse, was: Flaeche): boolean =>
  x < was.x + was.b && was.x < x + b && y < was.y + was.h && was.y < y + h;

/** Was er noch hat, soll der Spieler immer sehen: Der Zettel rückt links daneben, und passt er dort nicht, darunter. */
function meideGeld(lage: Blasenlage, blase: Masse, geld: Flaeche | null): Blasenlage {
  if (!geld || !verdeckt(lage, blase, geld)) return lage;
  const x = geld.x - RAND - blase.b;
  return x < RAND ? { ...lage, y: geld.y + geld.h + RAND } : rueckeNach(lage, x, blase);
}

/** Auf der Fahrt bleiben Hebel, Vorschau und Zug frei, sonst steht die Blase neben dem Ziel. */
export function legeZettel(ziel: Flaeche | null, blase: Masse, fenster: Masse, umgebung: Umgebung): Blasenlage {
  const { bild, haeltFrei, unterBild, flach, tempo } = umgebung;
  const telefon = flach || fenster.b <= SCHMAL_BIS;
  // Am Telefon quer reichen die Hebel bis an den Tacho: über ihnen läge er auf dem Tempo.
  const himmel = bild && (haeltFrei || (telefon && ziel && (flach || ziel.y < bild.unten)));
  if (himmel) return legeInDenHimmel(blase, fenster, bild, flach, unterBild);
  // Am Telefon quer stehen die Tasten des Menüs links untereinander: unter einer läge er auf der nächsten.
  const inLeiste = flach && ziel !== null && ziel.x + ziel.b < fenster.b / 5;
  const lage = meideGeld(legeBlase(ziel, blase, fenster, inLeiste), blase, umgebung.geld);
  const aufTempo = bild && tempo && fenster.b < BREIT_AB && verdeckt(lage, blase, tempo);
  if (aufTempo) return legeInDenHimmel(blase, fenster, bild, flach);
  return flach && lage.x < LEISTE_PX ? rueckeNach(lage, LEISTE_PX, blase) : lage;
}

export function legeBlase(ziel: Flaeche | null, blase: Masse, fenster: Masse, daneben = false): Blasenlage {
  const hoechstensX = Math.max(RAND, fenster.b - blase.b - RAND);
  const hoechstensY = Math.max(RAND, fenster.h - blase.h - RAND);
  const unten = { x: klemme((fenster.b - blase.b) / 2, RAND, hoechstensX), y: hoechstensY, seite: null, spitze: 0 };
  if (!ziel) return unten;

  const mitteX = ziel.x + ziel.b / 2;
  const mitteY = ziel.y + ziel.h / 2;
  const x = klemme(mitteX - blase.b / 2, RAND, hoechstensX);
  const y = klemme(mitteY - blase.h / 2, RAND, hoechstensY);
  const hoch = blase.h + ABSTAND + RAND;
  const breit = blase.b + ABSTAND + RAND;
  const quer = (seite: Blasenseite, oben: number): Blasenlage => {
    return { x, y: oben, seite, spitze: klemme(mitteX - x, SPITZE_RAND, blase.b - SPITZE_RAND) };
  };
  const laengs = (seite: Blasenseite, links: number): Blasenlage => {
    return { x: links, y, seite, spitze: klemme(mitteY - y, SPITZE_RAND, blase.h - SPITZE_RAND) };
  };
  const unter = !daneben && fenster.h - ziel.y - ziel.h >= hoch;
  const ueber = !daneben && ziel.y >= hoch;
  // Unten liegen auf der Fahrt die Hebel: dorthin nur, wenn das Ziel oben steht.
  if (ueber && (!unter || mitteY > fenster.h * 0.45)) return quer("oben", ziel.y - ABSTAND - blase.h);
  if (unter) return quer("unten", ziel.y + ziel.h + ABSTAND);
  if (fenster.b - ziel.x - ziel.b >= breit) return laengs("rechts", ziel.x + ziel.b + ABSTAND);
  if (ziel.x >= breit) return laengs("links", ziel.x - ABSTAND - blase.b);
  // Das Ziel füllt das Fenster: an den Rand, an dem es weniger verdeckt.
  return mitteY > fenster.h / 2 ? { ...unten, y: RAND } : unten;
}
