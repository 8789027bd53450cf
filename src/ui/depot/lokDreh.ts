// Die drehenden Loks des Depots. Alle teilen sich einen Zeichner, denn eine Seite bekommt nur wenige; gezeichnet wird
// nur, was zu sehen ist und sich dreht oder geändert hat.
import { WebGLRenderer } from "three";
import {
  type Drehscheibe,
  ladeDrehscheibe,
  type Vorschaustand,
  zeichneDrehscheibe,
} from "../../welt3d/zug/vorschau/drehscheibe.ts";

export type { Vorschaustand };

export interface Lokvorschau {
  setze(stand: Vorschaustand): void;
  drehe(an: boolean): void;
  weg(): void;
}

interface Vorschau {
  leinwand: HTMLCanvasElement;
  stand: Vorschaustand;
  /** bis zum ersten Bild */
  bereit: (() => void) | null;
  fehlt?: () => void;
  sichtbar: boolean;
  veraltet: boolean;
  dreht: boolean;
  winkel: number;
  gedrehtMs: number;
}

const UMDREHUNG_MS = 30_000;
const SCHRITT_HOECHST_MS = 100;
const STEHENDE_JE_BILD = 2;

/**
 * Keyed by the canvas, so that an observer entry leads straight to its preview.
 */
const vorschauen = new Map<Element, Vorschau>();
/**
 * One promise per type, shared by the previews that want it; `modelle` gets its entry only when
 * loading has worked.
 */
const ladungen = new Map<string, Promise<void>>();
const modelle = new Map<string, Drehscheibe>();
/**
 * Undefined until the first preview asks for it, null once creating it has failed; it is tried
 * only once.
 */
let renderer: WebGLRenderer | null | undefined;
let bestellt = false;

const istFaellig = ({ sichtbar, dreht, veraltet, stand }: Vorschau) =>
  sichtbar && (dreht || veraltet) && modelle.has(stand.zugtyp);

/**
 * Orders at most one frame at a time and none when nothing is due, so the drawing loop ends by
 * itself.
 */
function plane(): void {
  if (bestellt || ![...vorschauen.values()].some(istFaellig)) return;
  bestellt = true;
  requestAnimationFrame(zeichneFaellige);
}

function zeichne(vorschau: Vorschau): void {
  const { leinwand, stand, winkel } = vorschau;
  // Cleared before the width check, or a still canvas without width would order frame after frame.
  vorschau.veraltet = false;
  // Bekommt sie wieder Breite, meldet es der Beobachter.
  if (!renderer || leinwand.clientWidth === 0) return;
  const dichte = Math.min(2, devicePixelRatio || 1);
  const [breite, hoehe] = [leinwand.clientWidth, leinwand.clientHeight].map((px) =>
    Math.max(1, Math.round(px * dichte)),
  );
  // Setting the size empties a canvas even when the value stays the same, so only a real change is
  // written.
  if (leinwand.width !== breite || leinwand.height !== hoehe) Object.assign(leinwand, { width: breite, height: hoehe });
  const quelle = renderer.domElement;
  if (quelle.width !== breite || quelle.height !== hoehe) renderer.setSize(breite, hoehe, false);
  zeichneDrehscheibe(renderer, modelle.get(stand.zugtyp)!, stand, winkel);
  const stift = leinwand.getContext("2d");
  stift?.clearRect(0, 0, breite, hoehe);
  // Has to follow the drawing at once: without `preserveDrawingBuffer` the WebGL picture may be
  // gone later.
  stift?.drawImage(quelle, 0, 0);
  vorschau.bereit?.();
  vorschau.bereit = null;
}

function zeichneFaellige(): void {
  bestellt = false;
  const jetzt = performance.now();
  let stehende = 0;
  for (const vorschau of vorschauen.values()) {
    if (!istFaellig(vorschau)) continue;
    if (vorschau.dreht) {
      // 15 ms after the last frame this turns by 15/30000 of a circle, 0.18°. After a long gap the
      // step is held at 100 ms, 1.2°, so the loco does not jump.
      vorschau.winkel -= (Math.min(SCHRITT_HOECHST_MS, jetzt - vorschau.gedrehtMs) / UMDREHUNG_MS) * 2 * Math.PI;
      vorschau.gedrehtMs = jetzt;
    }
    // Turning ones are not counted, because `||` stops before the counter. Of the still ones two
    // are drawn per frame; the others stay `veraltet` and get their turn in the next.
    if (vorschau.dreht || stehende++ < STEHENDE_JE_BILD) zeichne(vorschau);
  }
  plane();
}

/**
 * Catches its own error, so those waiting go on and recognise the failure by the missing entry in
 * `modelle`.
 */
async function lade(typ: string): Promise<void> {
  try {
    modelle.set(typ, await ladeDrehscheibe(typ));
  } catch (fehler) {
    console.warn("3D-Lok im Depot:", fehler);
  }
}

async function frischeAuf(vorschau: Vorschau): Promise<void> {
  const { zugtyp } = vorschau.stand;
  vorschau.veraltet = true;
  // Out of sight nothing is loaded; the observer calls again when the canvas comes into view.
  if (!vorschau.sichtbar) return;
  if (!ladungen.has(zugtyp)) ladungen.set(zugtyp, lade(zugtyp));
  await ladungen.get(zugtyp);
  // During the wait another type may have been set; then its own call reports.
  if (!modelle.has(zugtyp) && vorschau.stand.zugtyp === zugtyp) vorschau.fehlt?.();
  plane();
}

function beobachtet(eintraege: readonly { target: Element; isIntersecting?: boolean }[]): void {
  for (const { target, isIntersecting } of eintraege) {
    const vorschau = vorschauen.get(target);
    if (!vorschau) continue;
    // Entries of the size observer carry no `isIntersecting`, so the visibility stays as it was.
    vorschau.sichtbar = isIntersecting ?? vorschau.sichtbar;
    void frischeAuf(vorschau);
  }
}

const sicht = typeof IntersectionObserver === "undefined" ? null : new IntersectionObserver(beobachtet);
const groesse = typeof ResizeObserver === "undefined" ? null : new ResizeObserver(beobachtet);

function neuerRenderer(): WebGLRenderer | null {
  try {
    return new WebGLRenderer({ antialias: true, alpha: true });
  } catch {
    return null;
  }
}

/** Null, wenn das Gerät keine 3D-Grafik gibt. `bereit` kommt nach dem ersten Bild, `fehlt` statt seiner. */
export function zeige(
  leinwand: HTMLCanvasElement,
  stand: Vorschaustand,
  bereit: () => void,
  fehlt?: () => void,
): Lokvorschau | null {
  if (renderer === undefined) renderer = neuerRenderer();
  if (!renderer) return null;
  const vorschau: Vorschau = {
    leinwand,
    stand,
    bereit,
    fehlt,
    sichtbar: !sicht,
    veraltet: true,
    dreht: false,
    winkel: -0.5,
    gedrehtMs: 0,
  };
  vorschauen.set(leinwand, vorschau);
  sicht?.observe(leinwand);
  groesse?.observe(leinwand);
  void frischeAuf(vorschau);
  return {
    setze(neu) {
      vorschau.stand = neu;
      void frischeAuf(vorschau);
    },
    drehe(an) {
      vorschau.dreht = an;
      // Starts the clock anew, so that time spent standing still is not turned afterwards.
      vorschau.gedrehtMs = performance.now();
      plane();
    },
    weg() {
      vorschauen.delete(leinwand);
      sicht?.unobserve(leinwand);
      groesse?.unobserve(leinwand);
    },
  };
}
