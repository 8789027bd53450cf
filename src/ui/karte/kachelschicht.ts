// Das Blatt liegt in Kacheln unter dem Fenster. Schieben verschiebt nur die Ebene; gezeichnet wird, was neu ins Bild
// kommt, und höchstens so lange, wie ein Bild Zeit lässt. Wo noch nichts ist, scheint das ganze Netz im Kleinen durch.
import type { Ausschnitt, Feld } from "./ausschnitt.ts";
import { type Kartenblatt, zeichneKachel } from "./kachelbild.ts";
import { schiebeMit } from "./schicht.ts";

const KACHEL_PX = 512;
/** Mehr Bildpunkte je Punkt sieht auf einer Karte niemand. */
const DICHTE_HOECHSTENS = 2;
const VORRAT_HOECHSTENS = 12;
/** So viele Reihen um das Fenster werden vorausgezeichnet, so viele behalten. */
const VORAUS = 1;
const BEHALTEN = 2;

/** Erste und letzte Kachel je Richtung */
interface Bereich {
  links: number;
  oben: number;
  rechts: number;
  unten: number;
}

interface Ebene {
  massstab: number;
  sichtbar: Bereich;
  /** Kachel, an der die Ebene beginnt: so bleiben die Abstände klein */
  spalte0: number;
  zeile0: number;
  element: HTMLDivElement;
  kacheln: Map<string, HTMLCanvasElement>;
}

function bereichVon({ links, oben }: Ausschnitt, { breite, hoehe }: Feld): Bereich {
  const nummer = (px: number) => Math.floor(px / KACHEL_PX);
  return { links: nummer(links), oben: nummer(oben), rechts: nummer(links + breite), unten: nummer(oben + hoehe) };
}

const liegtIn = ({ links, oben, rechts, unten }: Bereich, spalte: number, zeile: number, rand = 0) =>
  spalte >= links - rand && spalte <= rechts + rand && zeile >= oben - rand && zeile <= unten + rand;

/** Die Kacheln, die noch fehlen, von der Mitte nach außen. */
function fehlendeKacheln({ sichtbar, kacheln }: Ebene, rand: number): [spalte: number, zeile: number][] {
  const mitteX = (sichtbar.links + sichtbar.rechts) / 2;
  const mitteY = (sichtbar.oben + sichtbar.unten) / 2;
  const liste: { platz: [number, number]; weit: number }[] = [];
  for (let spalte = sichtbar.links - rand; spalte <= sichtbar.rechts + rand; spalte++) {
    for (let zeile = sichtbar.oben - rand; zeile <= sichtbar.unten + rand; zeile++) {
      if (kacheln.has(`${spalte}|${zeile}`)) continue;
      const draussen = liegtIn(sichtbar, spalte, zeile) ? 0 : 100;
      liste.push({ platz: [spalte, zeile], weit: draussen + Math.hypot(spalte - mitteX, zeile - mitteY) });
    }
  }
  return liste.sort((a, b) => a.weit - b.weit).map(({ platz }) => platz);
}

export class Kachelschicht {
  private ebenen: Ebene[] = [];
  private uebersicht: Ebene | null = null;
  private uebersichtBlatt: Kartenblatt | null = null;
  private readonly vorrat: HTMLCanvasElement[] = [];

  constructor(
    private readonly halter: HTMLElement,
    private blatt: Kartenblatt,
  ) {}

  /** Das alte Bild bleibt darunter, bis das neue fertig ist. */
  setzeBlatt(blatt: Kartenblatt, ausschnitt: Ausschnitt, feld: Feld): void {
    this.blatt = blatt;
    this.beginneEbene(ausschnitt, feld);
  }

  /** Zeichnet im neuen Maßstab weiter, wenn er sich geändert hat. */
  stelleScharf(ausschnitt: Ausschnitt, feld: Feld): void {
    if (this.ebenen.at(-1)?.massstab !== ausschnitt.massstab) this.beginneEbene(ausschnitt, feld);
  }

  /** Um wie viel das Gezeichnete gerade vergrößert oder verkleinert erscheint; 1 ist scharf. */
  unschaerfe({ massstab }: Ausschnitt): number {
    const gezeichnet = this.ebenen.at(-1)?.massstab;
    return gezeichnet ? Math.max(massstab / gezeichnet, gezeichnet / massstab) : Number.POSITIVE_INFINITY;
  }

  zeige(ausschnitt: Ausschnitt): void {
    for (const ebene of this.ebenen) this.rueckeHin(ebene, ausschnitt);
    const { uebersicht } = this;
    if (!uebersicht) return;
    // Unter einem fertigen Bild kostete sie nur Zeit.
    const jetzige = this.ebenen.at(-1);
    uebersicht.element.hidden = jetzige?.massstab === ausschnitt.massstab && fehlendeKacheln(jetzige, 0).length === 0;
    if (!uebersicht.element.hidden) this.rueckeHin(uebersicht, ausschnitt);
  }

  /** Zeichnet fehlende Kacheln bis zu diesem Augenblick; wahr, wenn noch welche fehlen. */
  arbeite(ausschnitt: Ausschnitt, feld: Feld, bisMs: number): boolean {
    const ebene = this.ebenen.at(-1);
    if (!ebene) return false;
    // Während sich der Maßstab ändert, genügt, was beim Beginn der Ebene zu sehen war.
    const ruhig = ebene.massstab === ausschnitt.massstab;
    if (ruhig) ebene.sichtbar = bereichVon(ausschnitt, feld);
    const fehlende = fehlendeKacheln(ebene, ruhig ? VORAUS : 0);
    let getan = 0;
    // Eine je Bild muss sein, sonst wird ein langsames Gerät nie fertig.
    while (getan < fehlende.length && (getan === 0 || performance.now() < bisMs)) {
      this.zeichne(ebene, ...fehlende[getan++]);
    }
    if (!fehlende.slice(getan).some(([spalte, zeile]) => liegtIn(ebene.sichtbar, spalte, zeile))) {
      for (const alte of this.ebenen.splice(0, this.ebenen.length - 1)) this.raeumeAb(alte);
    }
    if (getan > 0) this.vergissFerne(ebene);
    return getan < fehlende.length;
  }

  /** Zeichnet eine Kachel des ganzen Netzes im Kleinen; wahr, wenn noch welche fehlen. */
  arbeiteAnUebersicht(ganz: Ausschnitt, feld: Feld): boolean {
    if (!this.uebersicht || this.uebersichtBlatt !== this.blatt) {
      if (this.uebersicht) this.raeumeAb(this.uebersicht);
      this.uebersicht = this.neueEbene(ganz, feld);
      this.uebersichtBlatt = this.blatt;
      this.halter.prepend(this.uebersicht.element);
    }
    const [erste, ...weitere] = fehlendeKacheln(this.uebersicht, 0);
    if (erste) this.zeichne(this.uebersicht, ...erste);
    return weitere.length > 0;
  }

  beende(): void {
    for (const { element } of this.ebenen) element.remove();
    this.uebersicht?.element.remove();
    this.ebenen = [];
    this.uebersicht = null;
  }

  private rueckeHin({ element, massstab, spalte0, zeile0 }: Ebene, ausschnitt: Ausschnitt): void {
    schiebeMit(element, massstab, spalte0 * KACHEL_PX, zeile0 * KACHEL_PX, ausschnitt);
  }

  private neueEbene(ausschnitt: Ausschnitt, feld: Feld): Ebene {
    const element = document.createElement("div");
    element.className = "kartenebene";
    const sichtbar = bereichVon(ausschnitt, feld);
    return {
      massstab: ausschnitt.massstab,
      sichtbar,
      spalte0: sichtbar.links,
      zeile0: sichtbar.oben,
      element,
      kacheln: new Map(),
    };
  }

  private beginneEbene(ausschnitt: Ausschnitt, feld: Feld): void {
    // Eine halbfertige Ebene zwischen alt und neu hilft niemandem.
    for (const ebene of this.ebenen.splice(1)) this.raeumeAb(ebene);
    const ebene = this.neueEbene(ausschnitt, feld);
    this.halter.append(ebene.element);
    this.ebenen.push(ebene);
  }

  private zeichne(ebene: Ebene, spalte: number, zeile: number): void {
    const dichte = Math.min(DICHTE_HOECHSTENS, devicePixelRatio || 1);
    const kachel = this.vorrat.pop() ?? document.createElement("canvas");
    const punkte = Math.round(KACHEL_PX * dichte);
    if (kachel.width !== punkte) kachel.width = kachel.height = punkte;
    kachel.style.left = `${(spalte - ebene.spalte0) * KACHEL_PX}px`;
    kachel.style.top = `${(zeile - ebene.zeile0) * KACHEL_PX}px`;
    const stift = kachel.getContext("2d", { alpha: false });
    if (stift) {
      stift.setTransform(dichte, 0, 0, dichte, 0, 0);
      zeichneKachel(stift, this.blatt, ebene.massstab, spalte * KACHEL_PX, zeile * KACHEL_PX, KACHEL_PX);
    }
    ebene.element.append(kachel);
    ebene.kacheln.set(`${spalte}|${zeile}`, kachel);
  }

  private vergissFerne({ kacheln, sichtbar }: Ebene): void {
    for (const [name, kachel] of kacheln) {
      const [spalte, zeile] = name.split("|").map(Number);
      if (liegtIn(sichtbar, spalte, zeile, BEHALTEN)) continue;
      kacheln.delete(name);
      this.legeZurueck(kachel);
    }
  }

  private raeumeAb({ element, kacheln }: Ebene): void {
    for (const kachel of kacheln.values()) this.legeZurueck(kachel);
    element.remove();
  }

  private legeZurueck(kachel: HTMLCanvasElement): void {
    kachel.remove();
    if (this.vorrat.length < VORRAT_HOECHSTENS) this.vorrat.push(kachel);
    else kachel.width = kachel.height = 0;
  }
}
