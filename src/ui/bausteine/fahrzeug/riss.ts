// Seitenrisse der Fahrzeuge als bloße Zeichendaten, ohne React: Depot und Fahransicht zeichnen dieselben.
// Maße in cm; vorn ist links (x = 0 am vorderen Puffer), y = 0 liegt auf der Schiene, nach oben wird y kleiner.

/** Womit eine Form gefärbt wird; die Farben dazu stehen in `fahrzeugbild.css`. */
export type Ton =
  | "lack"
  | "schwarz"
  | "rahmen"
  | "rad"
  | "bohle"
  | "linie"
  | "messing"
  | "stahl"
  | "last"
  | "holz"
  | "braun"
  | "gruen"
  | "oliv"
  | "rot"
  | "blech"
  | "glas";

export interface Form {
  ton: Ton;
  d: string;
  /** Strichbreite; ohne sie ist die Form gefüllt */
  strich?: number;
}

export interface Rad {
  x: number;
  r: number;
}

/** Zylinder, Treib- und Kuppelstangen; die Kurbeln stehen bei jedem Winkel richtig. */
export interface Triebwerk {
  /** Mitte des Zylinders */
  zylinder: readonly [x: number, hoehe: number] | null;
  treibrad: Rad;
  /** x der gekuppelten Räder, das Treibrad mitgezählt */
  kuppelraeder: readonly number[];
}

export interface Riss {
  /** Länge über Puffer */
  laenge: number;
  raeder: readonly Rad[];
  formen: readonly Form[];
  triebwerk?: Triebwerk;
}

/** Höhe der Bildfläche: Platz bis über den höchsten Schornstein */
export const RISS_HOEHE = 440;
export const PUFFER_HOEHE = 105;
const UNTEN = Math.PI / 2;

const rund = (zahl: number) => Math.round(zahl * 10) / 10;

/** Schreibt einen Pfad; Höhen zählen von der Schiene nach oben. */
export function pfad(teile: TemplateStringsArray, ...zahlen: readonly number[]): string {
  return String.raw({ raw: teile }, ...zahlen.map(rund));
}

export function kasten(von: number, bis: number, unten: number, oben: number, ecke = 0): string {
  if (ecke <= 0) return pfad`M${von} ${-unten}V${-oben}H${bis}V${-unten}Z`;
  const bogen = (x: number, y: number) => pfad`a${ecke} ${ecke} 0 0 1 ${x} ${y}`;
  return (
    pfad`M${von} ${-unten - ecke}V${-oben + ecke}` +
    bogen(ecke, -ecke) +
    pfad`H${bis - ecke}` +
    bogen(ecke, ecke) +
    pfad`V${-unten - ecke}` +
    bogen(-ecke, ecke) +
    pfad`H${von + ecke}` +
    bogen(-ecke, -ecke) +
    "Z"
  );
}

export function kreis(x: number, hoehe: number, r: number): string {
  return pfad`M${x - r} ${-hoehe}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
}

export function linie(...punkte: readonly (readonly [x: number, hoehe: number])[]): string {
  return punkte.map(([x, hoehe], i) => (i === 0 ? "M" : "L") + pfad`${x} ${-hoehe}`).join("");
}

/** Gewölbtes Dach mit Überstand */
export function dachbogen(von: number, bis: number, unten: number, woelbung: number): string {
  return pfad`M${von} ${-unten}v${-5}Q${(von + bis) / 2} ${-unten - 5 - 2 * woelbung} ${bis} ${-unten - 5}v${5}Z`;
}

/** Puffer und Pufferbohle an einem Ende; `nach` ist -1 vorn, 1 hinten. */
export function pufferAm(bohleX: number, endeX: number): Form[] {
  const nach = Math.sign(endeX - bohleX);
  const [links, rechts] = [Math.min(bohleX, endeX), Math.max(bohleX, endeX)];
  return [
    { ton: "rahmen", d: kasten(links, rechts, PUFFER_HOEHE - 7, PUFFER_HOEHE + 7) },
    {
      ton: "rahmen",
      d: kasten(
        Math.min(endeX, endeX - 8 * nach),
        Math.max(endeX, endeX - 8 * nach),
        PUFFER_HOEHE - 20,
        PUFFER_HOEHE + 20,
        3,
      ),
    },
  ];
}

/** Ein Rad um den Nullpunkt, damit es sich drehen lässt; Treibräder tragen ein Gegengewicht. */
export function radformen(r: number, getrieben = false): Form[] {
  const nabe = Math.max(7, r * 0.17);
  const speichen = 2 * Math.round(4 + r / 16);
  const reifen = r > 55 ? 9 : 8;
  let d = "";
  for (let i = 0; i < speichen; i++) {
    const winkel = (2 * Math.PI * i) / speichen;
    const [cos, sin] = [Math.cos(winkel), Math.sin(winkel)];
    d += pfad`M${nabe * cos} ${nabe * sin}L${(r - reifen) * cos} ${(r - reifen) * sin}`;
  }
  const formen: Form[] = [
    { ton: "rad", d: kreis(0, 0, r - reifen / 2), strich: reifen },
    { ton: "rad", d, strich: 3.2 },
    { ton: "rad", d: kreis(0, 0, nabe) },
  ];
  if (getrieben) {
    const innen = r - reifen;
    const [x, y] = [innen * Math.sin(0.55), innen * Math.cos(0.55)];
    formen.push({ ton: "rad", d: pfad`M${x} ${y}A${innen} ${innen} 0 0 1 ${-x} ${y}Z` });
  }
  return formen;
}

const kurbelVon = ({ r }: Rad) => Math.min(30, Math.max(14, r * 0.36));

/** Stangen bei dieser Kurbelstellung (0 zeigt nach hinten, im Uhrzeigersinn). */
export function stangenformen({ zylinder, treibrad, kuppelraeder }: Triebwerk, winkel = UNTEN): Form[] {
  const kurbel = kurbelVon(treibrad);
  const [dx, dy] = [kurbel * Math.cos(winkel), kurbel * Math.sin(winkel)];
  const zapfenHoehe = treibrad.r - dy;
  const formen: Form[] = [];
  if (zylinder) {
    const [zx, zh] = zylinder;
    const [wegX, wegH] = [treibrad.x - zx, treibrad.r - zh];
    const weite = Math.hypot(wegX, wegH);
    const [ex, eh] = [wegX / weite, wegH / weite];
    const stange = Math.max(kurbel * 1.6, weite - 50 - 2 * kurbel);
    // Der Kreuzkopf läuft auf der Achse des Zylinders: so weit vor der Treibachse, wie die Stange reicht.
    const laengs = dx * ex - dy * eh;
    const quer = dx * eh + dy * ex;
    const ort = laengs - Math.sqrt(stange * stange - quer * quer);
    const kreuzkopf: [number, number] = [treibrad.x + ort * ex, treibrad.r + ort * eh];
    formen.push(
      { ton: "stahl", d: linie([zx + 40 * ex, zh + 40 * eh], kreuzkopf), strich: 7 },
      { ton: "stahl", d: linie(kreuzkopf, [treibrad.x + dx, zapfenHoehe]), strich: 9 },
    );
  }
  if (kuppelraeder.length > 1) {
    const [von, bis] = [Math.min(...kuppelraeder) + dx, Math.max(...kuppelraeder) + dx];
    formen.push({ ton: "stahl", d: linie([von, zapfenHoehe], [bis, zapfenHoehe]), strich: 9 });
  }
  formen.push({ ton: "messing", d: kuppelraeder.map((x) => kreis(x + dx, zapfenHoehe, 6)).join("") });
  return formen;
}

/** Schneepflug vor der Lok, so weit er vor die Puffer ragt. */
export function pflugformen(laenge: number): Form[] {
  return [
    { ton: "rahmen", d: pfad`M48 -18H${-laenge}Q${-laenge * 0.2} -80 ${-laenge * 0.35} -178L48 -150Z` },
    { ton: "linie", d: pfad`M40 -40L${-laenge * 0.3} -150M40 -95L${-laenge * 0.32} -168`, strich: 3 },
  ];
}
