/*
 * Listens on the document for pointer, focus and key events and turns them into one piece of
 * state, the info now shown. Hover and focus set it after a delay, a press at once; both share a
 * single timer, so a new trigger replaces the one still waiting. Once the bubble is rendered, a
 * layout effect measures it and places it beside its element.
 */
import { useEffect, useLayoutEffect, useRef, useState } from "react";
import { holeOberflaeche } from "../../spiel/auskunft/oberflaeche.ts";
import { messeFlaeche } from "../bausteine/flaeche.ts";
import { legeBlase } from "./blasenlage.ts";
import "./blase.css";

const RUHE_MS = 450;
export const TIPPEN_MS = 4000;
const TRAEGER = "[data-info]";
/** Was man antippt, um es zu bedienen, erklärt sich nicht bei jedem Druck; `data-info-druck` tut es doch, so viele ms. */
const BEDIENT = "button, a, input, select, textarea, summary, [role=slider], [role=button]";

interface Info {
  element: Element;
  kopf: string;
  text: string;
}

/**
 * An empty or absent data-info gives null, which leaves no bubble on screen.
 */
function liesInfo(element: Element): Info | null {
  const text = element.getAttribute("data-info") ?? "";
  return text ? { element, text, kopf: element.getAttribute("data-info-kopf") ?? "" } : null;
}

/** Erklärt, was `data-info` trägt, sobald die Maus darauf ruht, die Tastatur dort steht oder ein Finger es antippt. */
export function InfoBlasen() {
  const [info, setzeInfo] = useState<Info | null>(null);
  const blase = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const maus = matchMedia("(hover: hover) and (pointer: fine)");
    let uhr: ReturnType<typeof setTimeout> | undefined;
    // Remembers the carrier under the mouse: pointerover also fires when moving between its
    // children, and without this the wait would start afresh each time.
    let ueber: Element | null = null;
    const zeige = (element: Element, nachMs: number) => {
      clearTimeout(uhr);
      // The element may have left the page during the wait. Its text is read only now, so a change
      // made meanwhile is shown.
      uhr = setTimeout(() => element.isConnected && setzeInfo(liesInfo(element)), nachMs);
    };
    const weg = () => {
      clearTimeout(uhr);
      // Forgetting the carrier lets the next pointerover on it start a new wait, for instance
      // after scrolling.
      ueber = null;
      setzeInfo(null);
    };
    const beiZeiger = ({ target, pointerType }: PointerEvent) => {
      if (pointerType !== "mouse" || !maus.matches) return;
      const element = (target as Element).closest?.(TRAEGER) ?? null;
      if (element === ueber) return;
      weg();
      ueber = element;
      if (element && holeOberflaeche().mausHinweise) zeige(element, RUHE_MS);
    };
    const beiDruck = ({ target, pointerType }: PointerEvent) => {
      weg();
      const element = (target as Element).closest?.(TRAEGER);
      if (!element) return;
      // A missing attribute becomes 0. So a button with "1500" shows its bubble for 1500 ms on a
      // press, a button without it shows none, and a tapped plain text stays for TIPPEN_MS.
      const dauerMs = Number(element.getAttribute("data-info-druck"));
      if (!dauerMs && (pointerType === "mouse" || element.closest(BEDIENT))) return;
      setzeInfo(liesInfo(element));
      uhr = setTimeout(weg, dauerMs || TIPPEN_MS);
    };
    const beiFokus = ({ target }: FocusEvent) => {
      const element = (target as Element).closest?.(TRAEGER);
      // The carrier itself must hold the visible focus; a focused child inside it is not enough.
      if (element?.matches(":focus-visible") && holeOberflaeche().mausHinweise) zeige(element, RUHE_MS);
    };
    // Ein Druck nimmt dem vorigen Element den Fokus; die Blase, die er eben öffnete, bleibt.
    const beiFokusweg = ({ target }: FocusEvent) => (target as Element).closest?.(TRAEGER) && weg();
    const beiTaste = ({ key }: KeyboardEvent) => key === "Escape" && weg();
    document.addEventListener("pointerover", beiZeiger);
    document.addEventListener("pointerdown", beiDruck);
    document.addEventListener("focusin", beiFokus);
    document.addEventListener("focusout", beiFokusweg);
    document.addEventListener("keydown", beiTaste);
    // Scroll events of inner elements do not bubble, so only the capture phase catches them here.
    // Removal must name capture too, or the listener stays.
    window.addEventListener("scroll", weg, { capture: true, passive: true });
    // Am Handrad scrollt nichts: Wer es mit dem Mausrad dreht, will das Tempo lesen, das daneben steht.
    window.addEventListener("wheel", weg, { capture: true, passive: true });
    return () => {
      clearTimeout(uhr);
      document.removeEventListener("pointerover", beiZeiger);
      document.removeEventListener("pointerdown", beiDruck);
      document.removeEventListener("focusin", beiFokus);
      document.removeEventListener("focusout", beiFokusweg);
      document.removeEventListener("keydown", beiTaste);
      window.removeEventListener("scroll", weg, { capture: true });
      window.removeEventListener("wheel", weg, { capture: true });
    };
  }, []);

  // Runs before the browser paints, so the bubble is not seen unplaced. Every liesInfo result is a
  // new object, so showing the same element again measures again.
  useLayoutEffect(() => {
    const zettel = blase.current;
    if (!zettel || !info) return;
    const { left, top, width, height } = messeFlaeche(info.element);
    const masse = { b: zettel.offsetWidth, h: zettel.offsetHeight };
    const fenster = { b: document.documentElement.clientWidth, h: window.innerHeight };
    const { x, y } = legeBlase({ x: left, y: top, b: width, h: height }, masse, fenster);
    zettel.style.left = `${x}px`;
    zettel.style.top = `${y}px`;
  }, [info]);

  if (!info) return null;
  return (
    <div ref={blase} className="infoblase" role="tooltip">
      {info.kopf && <b>{info.kopf}</b>}
      {info.text}
    </div>
  );
}
