// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { messeFlaeche } from "../bausteine/flaeche.ts";
import { type Flaeche, schneideZu } from "./blasenlage.ts";

const SCHAU_NACH_MS = 250;
/** So viel Platz braucht die Blase über oder unter dem Ziel. */
const BLASE_PX = 170;
/** So weit bleibt der Rahmen von Kopf und Leiste weg. */
const RAND_PX = 10;

/** Am Telefon liegt unten die Leiste; sie bleibt frei. */
export function freieHoehe(): number {
  const oben = document.querySelector(".menue")?.getBoundingClientRect().top ?? 0;
  return oben > window.innerHeight / 2 ? oben : window.innerHeight;
}

/** Das Ziel soll ganz zu sehen sein, und daneben die Blase, ohne es zu verdecken. */
function bringeInsBild(element: HTMLElement): void {
  const kopf = document.querySelector(".kopf");
  if (kopf?.contains(element)) return;
  const { top, bottom, height } = messeFlaeche(element);
  const oben = kopf?.getBoundingClientRect().bottom ?? 0;
  const unten = freieHoehe();
  const platz = Math.max(top - oben, unten - bottom);
  if (top >= oben && bottom <= unten && platz >= BLASE_PX) return;
  element.scrollIntoView({ block: kopf && height + BLASE_PX < unten - oben ? "center" : "nearest" });
}

/** Safari kennt `checkVisibility` erst seit 17.4. */
const istZuSehen = (element: Element) => element.checkVisibility?.() ?? element.getClientRects().length > 0;

/** Das erste sichtbare Element der Auswahl; die Auswahlen stehen in der Reihenfolge, in der sie gelten. */
export function findeZiel(auswahl: string): HTMLElement | null {
  for (const teil of auswahl.split(",")) {
    for (const element of document.querySelectorAll<HTMLElement>(teil)) if (istZuSehen(element)) return element;
  }
  return null;
}

export function messe(element: HTMLElement): Flaeche {
  const { left, top, width, height } = messeFlaeche(element);
  return { x: Math.round(left), y: Math.round(top), b: Math.round(width), h: Math.round(height) };
}

/** Im Papier rollt die Ansicht unter Kopf und Leiste durch; was in ihnen selbst liegt, ist immer ganz zu sehen. */
function messeSichtbar(element: HTMLElement): Flaeche {
  const kopf = document.querySelector(".kopf");
  const ort = messe(element);
  if (!kopf || kopf.contains(element)) return ort;
  return schneideZu(ort, Math.round(kopf.getBoundingClientRect().bottom) + RAND_PX, freieHoehe() - RAND_PX);
}

const gleich = (a: Flaeche | null, b: Flaeche | null) =>
  a === b || (a !== null && b !== null && a.x === b.x && a.y === b.y && a.b === b.b && a.h === b.h);

/** Folgt dem gezeigten Element, auch wenn es erst später erscheint. Beim ersten Mal kommt es ins Bild. */
export function nutzeZielort(auswahl: string | undefined): Flaeche | null {
  const [ort, setzeOrt] = useState<Flaeche | null>(null);
  useEffect(() => {
    let gezeigt: HTMLElement | null = null;
    const schaue = () => {
      const element = auswahl ? findeZiel(auswahl) : null;
      if (element && element !== gezeigt) {
        gezeigt = element;
        bringeInsBild(element);
      }
      const neu = element && messeSichtbar(element);
      setzeOrt((alt) => (gleich(alt, neu) ? alt : neu));
    };
    schaue();
    const uhr = setInterval(schaue, SCHAU_NACH_MS);
    window.addEventListener("resize", schaue);
    window.addEventListener("scroll", schaue, { capture: true, passive: true });
    return () => {
      clearInterval(uhr);
      window.removeEventListener("resize", schaue);
      window.removeEventListener("scroll", schaue, { capture: true });
    };
  }, [auswahl]);
  return ort;
}
