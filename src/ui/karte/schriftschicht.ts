// Die Ebene mit Fahrt, Zeichen und Namen. Sie reicht über den Rand des Fensters: beim Schieben wandert sie nur mit.
import type { Ausschnitt, Feld } from "./ausschnitt.ts";
import { type Namensplatz, nameUnter, ZELLE_PX } from "./beschriftung.ts";
import type { Fahrtbild } from "./fahrtbild.ts";
import type { Kartenblatt } from "./kachelbild.ts";
import type { Stelle } from "./projektion.ts";
import { schiebeMit } from "./schicht.ts";
import { type Bildstueck, zeichneSchriftbild } from "./schriftbild.ts";

const UEBERSTAND_PX = 220;
/** So nah am Rand des Gezeichneten wird neu gezeichnet. */
const RESERVE_PX = 40;
const DICHTE_HOECHSTENS = 2;

export class Schriftschicht {
  private readonly leinwand = document.createElement("canvas");
  private stueck: Required<Bildstueck> | null = null;
  private readonly plaetze = new Map<string, number>();
  private namen: readonly Namensplatz[] = [];

  constructor(halter: HTMLElement) {
    this.leinwand.className = "kartenschrift";
    halter.append(this.leinwand);
  }

  /** Ob der Ausschnitt über das Gezeichnete hinausgeht oder einen anderen Maßstab hat. */
  istVeraltet({ massstab, links, oben }: Ausschnitt, { breite, hoehe }: Feld): boolean {
    const stueck = this.stueck;
    if (!stueck || stueck.massstab !== massstab) return true;
    const { x0, y0 } = stueck;
    return (
      links - x0 < RESERVE_PX ||
      oben - y0 < RESERVE_PX ||
      x0 + stueck.breite - links - breite < RESERVE_PX ||
      y0 + stueck.hoehe - oben - hoehe < RESERVE_PX
    );
  }

  /** Das Fenster zeigt ein anderes Stück als beim Zeichnen: sein Rand kann jetzt durch Namen gehen. */
  istVerschoben({ links, oben }: Ausschnitt): boolean {
    if (!this.stueck) return false;
    const { x0, y0, fenster } = this.stueck;
    return x0 + fenster.links !== Math.round(links) || y0 + fenster.oben !== Math.round(oben);
  }

  zeichne(blatt: Kartenblatt, fahrtbild: Fahrtbild, { massstab, links, oben }: Ausschnitt, feld: Feld): void {
    if (this.stueck?.massstab !== massstab) this.plaetze.clear();
    const dichte = Math.min(DICHTE_HOECHSTENS, devicePixelRatio || 1);
    const breite = Math.ceil(feld.breite) + 2 * UEBERSTAND_PX;
    const hoehe = Math.ceil(feld.hoehe) + 2 * UEBERSTAND_PX;
    const { leinwand } = this;
    if (leinwand.width !== Math.round(breite * dichte) || leinwand.height !== Math.round(hoehe * dichte)) {
      leinwand.width = Math.round(breite * dichte);
      leinwand.height = Math.round(hoehe * dichte);
      leinwand.style.width = `${breite}px`;
      leinwand.style.height = `${hoehe}px`;
    }
    // Auf dem Raster der Belegung: sonst fänden dieselben Namen nach jedem Schieben andere Plätze.
    const x0 = Math.floor(links / ZELLE_PX) * ZELLE_PX - UEBERSTAND_PX;
    const y0 = Math.floor(oben / ZELLE_PX) * ZELLE_PX - UEBERSTAND_PX;
    const fenster = { links: Math.round(links) - x0, oben: Math.round(oben) - y0, ...feld };
    this.stueck = { massstab, x0, y0, breite, hoehe, fenster };
    const stift = leinwand.getContext("2d");
    if (!stift) return;
    stift.setTransform(dichte, 0, 0, dichte, 0, 0);
    this.namen = zeichneSchriftbild(stift, blatt, fahrtbild, this.stueck, this.plaetze);
  }

  /** Der Ort, dessen Name unter dem Zeiger steht. */
  findeName({ massstab, links, oben }: Ausschnitt, { x, y }: Stelle): string | undefined {
    const stueck = this.stueck;
    if (stueck?.massstab !== massstab) return undefined;
    return nameUnter(this.namen, x + links - stueck.x0, y + oben - stueck.y0);
  }

  zeige(ausschnitt: Ausschnitt): void {
    if (this.stueck) schiebeMit(this.leinwand, this.stueck.massstab, this.stueck.x0, this.stueck.y0, ausschnitt);
  }

  beende(): void {
    this.leinwand.remove();
  }
}
