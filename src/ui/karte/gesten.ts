// Finger, Maus, Rad und Tasten auf der Karte.
import type { Kartenbild } from "./kartenbild.ts";
import type { Stelle } from "./projektion.ts";

/** Weniger Bewegung ist ein Tippen. */
const TIPPEN_PX = 8;
const DOPPELT_MS = 320;
/**
 * Drag samples older than this are dropped, and the last one must be under 40 ms old on release
 * for the map to keep gliding.
 */
const SCHWUNG_AUS_MS = 80;
const TASTE_PX = 90;

interface Spur {
  x: number;
  y: number;
  ms: number;
}

/** Bindet alles an das Element; die Antwort löst es wieder. */
export function bindeGesten(element: HTMLElement, karte: Kartenbild, beiTippen: (stelle: Stelle) => void): () => void {
  // Holds the last position of each pressed pointer. Moves without an entry, such as a hovering
  // mouse, are ignored.
  const finger = new Map<number, Stelle>();
  // Adds up the path, not the distance from the start: 5 px out and 5 px back make 10 and no
  // longer count as a tap.
  let weg = 0;
  let spur: Spur[] = [];
  let letzterTipp: Spur | null = null;
  const ende = new AbortController();
  const { signal } = ende;

  const stelle = ({ clientX, clientY }: MouseEvent): Stelle => {
    const { left, top } = element.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };

  const beginne = (ereignis: PointerEvent) => {
    if (ereignis.pointerType === "mouse" && ereignis.button !== 0) return;
    // Capture keeps moves and the release coming even when the pointer leaves the element;
    // otherwise an entry could stay in `finger`.
    element.setPointerCapture(ereignis.pointerId);
    finger.set(ereignis.pointerId, stelle(ereignis));
    karte.haltAn();
    // Ein zweiter Finger macht aus dem Tippen eine Geste.
    weg = finger.size > 1 ? Number.POSITIVE_INFINITY : 0;
    spur = [];
  };

  const bewege = (ereignis: PointerEvent) => {
    const alt = finger.get(ereignis.pointerId);
    if (!alt) return;
    const neu = stelle(ereignis);
    const anderer = [...finger].find(([nummer]) => nummer !== ereignis.pointerId)?.[1];
    finger.set(ereignis.pointerId, neu);
    if (anderer) {
      const vorher = Math.hypot(alt.x - anderer.x, alt.y - anderer.y);
      const jetzt = Math.hypot(neu.x - anderer.x, neu.y - anderer.y);
      // With one of two fingers moving, their midpoint travels half as far, hence the halves. A
      // gap growing from 100 to 110 px zooms by 1.1; a gap of zero is skipped because it would
      // divide by zero.
      karte.schiebe((neu.x - alt.x) / 2, (neu.y - alt.y) / 2);
      if (vorher > 0) karte.zoome(jetzt / vorher, { x: (neu.x + anderer.x) / 2, y: (neu.y + anderer.y) / 2 });
      return;
    }
    // After a pinch `weg` is still infinite, so the remaining finger drags at once and its release
    // is no tap.
    weg += Math.hypot(neu.x - alt.x, neu.y - alt.y);
    if (weg < TIPPEN_PX) return;
    karte.schiebe(neu.x - alt.x, neu.y - alt.y);
    spur.push({ ...neu, ms: ereignis.timeStamp });
    // The sample just pushed has age zero, so the loop stops before `spur` is empty.
    while (ereignis.timeStamp - spur[0].ms > SCHWUNG_AUS_MS) spur.shift();
  };

  const beende = (ereignis: PointerEvent) => {
    // Only the last finger to lift can end in a tap or a glide; a cancelled pointer is just
    // removed.
    if (!finger.delete(ereignis.pointerId) || ereignis.type === "pointercancel" || finger.size > 0) return;
    const hier = stelle(ereignis);
    if (weg < TIPPEN_PX) {
      const doppelt =
        letzterTipp &&
        ereignis.timeStamp - letzterTipp.ms < DOPPELT_MS &&
        Math.hypot(hier.x - letzterTipp.x, hier.y - letzterTipp.y) < 30;
      // The first tap has already reached `beiTippen` when the second one zooms. Clearing the
      // memory makes a third tap start afresh.
      letzterTipp = doppelt ? null : { ...hier, ms: ereignis.timeStamp };
      if (doppelt) karte.zoomeSanft(2, hier);
      else beiTippen(hier);
      return;
    }
    const [erste] = spur;
    // Without samples the duration is 0, which also keeps the next line from reading an empty
    // `spur`. Speed is in pixels per millisecond: 60 px in 50 ms gives 1.2.
    const dauer = erste ? ereignis.timeStamp - erste.ms : 0;
    if (dauer > 8 && ereignis.timeStamp - spur[spur.length - 1].ms < SCHWUNG_AUS_MS / 2) {
      karte.gibSchwung((hier.x - erste.x) / dauer, (hier.y - erste.y) / dauer);
    }
  };

  const rolle = (ereignis: WheelEvent) => {
    ereignis.preventDefault();
    // Mode 1 reports lines instead of pixels, so each line counts as 24 px.
    const zeile = ereignis.deltaMode === 1 ? 24 : 1;
    // Das Zusammenziehen auf einem Tastfeld kommt als Rad mit Strg und in kleinen Schritten.
    const staerke = ereignis.ctrlKey ? 0.01 : 0.0016;
    // The exponential makes equal turns back and forth cancel out: a `deltaY` of -100 zooms by
    // about 1.17, and +100 by about 0.85.
    karte.zoome(Math.exp(-ereignis.deltaY * zeile * staerke), stelle(ereignis));
  };

  const taste = (ereignis: KeyboardEvent) => {
    if (ereignis.ctrlKey || ereignis.altKey || ereignis.metaKey) return;
    const weiten: Record<string, [number, number]> = {
      ArrowLeft: [TASTE_PX, 0],
      ArrowRight: [-TASTE_PX, 0],
      ArrowUp: [0, TASTE_PX],
      ArrowDown: [0, -TASTE_PX],
    };
    const weite = weiten[ereignis.key];
    if (weite) karte.schiebe(...weite);
    else if (ereignis.key === "+" || ereignis.key === "=") karte.zoomeSanft(1.5);
    else if (ereignis.key === "-") karte.zoomeSanft(1 / 1.5);
    else if (ereignis.key === "Enter" || ereignis.key === " ") beiTippen(karte.mitte);
    else return;
    // Reached only by keys handled above; others, such as Tab, keep their normal effect.
    ereignis.preventDefault();
  };

  element.addEventListener("pointerdown", beginne, { signal });
  element.addEventListener("pointermove", bewege, { signal });
  element.addEventListener("pointerup", beende, { signal });
  element.addEventListener("pointercancel", beende, { signal });
  // Must not be passive, or `preventDefault` in `rolle` would have no effect and the page could
  // scroll along.
  element.addEventListener("wheel", rolle, { signal, passive: false });
  element.addEventListener("keydown", taste, { signal });
  return () => ende.abort();
}
