// Findet für jeden Namen einen freien Platz neben seinem Punkt. Wichtige Orte kommen zuerst, und was schon stand,
// bleibt stehen, damit beim Schieben nichts springt.
import type { Flaeche } from "./ausschnitt.ts";

export const ZELLE_PX = 4;

/** Ein grobes Raster der vergebenen Fläche: eine Frage kostet nur die paar Zellen unter dem Namen. */
export class Belegung {
  private readonly spalten: number;
  private readonly zeilen: number;
  private readonly belegt: Uint8Array;

  constructor(breite: number, hoehe: number) {
    this.spalten = Math.ceil(breite / ZELLE_PX);
    this.zeilen = Math.ceil(hoehe / ZELLE_PX);
    this.belegt = new Uint8Array(this.spalten * this.zeilen);
  }

  belege(links: number, oben: number, breite: number, hoehe: number): void {
    const bis = this.bereich(links, oben, breite, hoehe);
    for (let z = bis.oben; z <= bis.unten; z++) {
      this.belegt.fill(1, z * this.spalten + bis.links, z * this.spalten + bis.rechts + 1);
    }
  }

  istFrei(links: number, oben: number, breite: number, hoehe: number): boolean {
    const bis = this.bereich(links, oben, breite, hoehe);
    for (let z = bis.oben; z <= bis.unten; z++) {
      for (let s = bis.links; s <= bis.rechts; s++) if (this.belegt[z * this.spalten + s]) return false;
    }
    return true;
  }

  private bereich(links: number, oben: number, breite: number, hoehe: number) {
    const klemme = (px: number, anzahl: number) => Math.max(0, Math.min(anzahl - 1, Math.floor(px / ZELLE_PX)));
    return {
      links: klemme(links, this.spalten),
      rechts: klemme(links + breite, this.spalten),
      oben: klemme(oben, this.zeilen),
      unten: klemme(oben + hoehe, this.zeilen),
    };
  }
}

export interface Namensschild {
  schluessel: string;
  /** Punkt, zu dem der Name gehört */
  x: number;
  y: number;
  /** vom Punkt bis zum Namen */
  abstand: number;
  breite: number;
  hoehe: number;
}

export interface Namensplatz {
  schild: Namensschild;
  /** linkes Ende der Mittellinie */
  x: number;
  y: number;
  platz: number;
}

/** Was der Spieler vom Gezeichneten gerade sieht. */
export interface Fenster extends Flaeche {
  /** was über der Karte liegt, vom Fenster aus */
  verdeckt?: readonly Flaeche[];
}

/** Wessen Name dort steht. */
export function nameUnter(namen: readonly Namensplatz[], x: number, y: number): string | undefined {
  const platz = namen.find(({ schild, x: links, y: mitte }) => {
    const { breite, hoehe } = schild;
    return x >= links && x <= links + breite && Math.abs(y - mitte) <= hoehe / 2;
  });
  return platz?.schild.schluessel;
}

const PLAETZE = 8;

/** So viel von der Höhe eines Namens ist über und unter den Buchstaben leer. */
const LUFT_PX = 6;

/** Ganz drinnen oder ganz draußen ist gut; dazwischen schnitte der Rand den Namen ab. Unter einer Taste liest ihn keiner. */
export function wirdZerschnitten(fenster: Fenster, x: number, y: number, b: number, h: number): boolean {
  const { links, oben, breite, hoehe, verdeckt = [] } = fenster;
  const rechts = links + breite;
  const unten = oben + hoehe;
  if (x >= rechts || x + b <= links || y >= unten || y + h <= oben) return false;
  if (x < links || x + b > rechts || y < oben || y + h > unten) return true;
  return verdeckt.some((teil) => {
    const [l, o] = [links + teil.links, oben + teil.oben];
    return x < l + teil.breite && x + b > l && y + LUFT_PX < o + teil.hoehe && y + h - LUFT_PX > o;
  });
}

/** Rechts, links, dann schräg, zuletzt darüber und darunter. */
function stelleFuer({ x, y, abstand: a, breite: b, hoehe }: Namensschild, platz: number): [number, number] {
  const h = hoehe * 0.55 + a * 0.7;
  switch (platz) {
    case 0:
      return [x + a, y];
    case 1:
      return [x - a - b, y];
    case 2:
      return [x + a * 0.7, y - h * 0.8];
    case 3:
      return [x + a * 0.7, y + h * 0.8];
    case 4:
      return [x - b - a * 0.7, y - h * 0.8];
    case 5:
      return [x - b - a * 0.7, y + h * 0.8];
    case 6:
      return [x - b / 2, y - h];
    default:
      return [x - b / 2, y + h];
  }
}

/**
 * `schilder` nach Wichtigkeit; `bisher` sagt, welchen Platz ein Name schon hatte. Mit `unbedingt` steht jeder Name da,
 * auch wenn kein Platz ganz frei ist. Am Rand des Fensters rückt ein Name lieber auf die andere Seite seines Punkts.
 */
export function verteileNamen(
  schilder: readonly Namensschild[],
  belegung: Belegung,
  bisher: ReadonlyMap<string, number>,
  unbedingt = false,
  fenster?: Fenster,
): Namensplatz[] {
  const plaetze: Namensplatz[] = [];
  const setze = (schild: Namensschild, platz: number, immer = false): boolean => {
    const [x, y] = stelleFuer(schild, platz);
    const { breite, hoehe } = schild;
    const oben = y - hoehe / 2;
    if (fenster && wirdZerschnitten(fenster, x, oben, breite, hoehe)) return false;
    if (!immer && !belegung.istFrei(x, oben, breite, hoehe)) return false;
    belegung.belege(x, oben, breite, hoehe);
    plaetze.push({ schild, x, y, platz });
    return true;
  };
  const offene = schilder.filter((schild) => {
    const platz = bisher.get(schild.schluessel);
    return platz === undefined || !setze(schild, platz);
  });
  for (const schild of offene) {
    let platz = 0;
    while (platz < PLAETZE && !setze(schild, platz)) platz++;
    if (platz < PLAETZE || !unbedingt) continue;
    platz = 0;
    while (platz < PLAETZE && !setze(schild, platz, true)) platz++;
  }
  return plaetze;
}
