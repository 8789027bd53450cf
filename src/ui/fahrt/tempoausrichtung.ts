// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Tempo und Soll stehen übereinander: das Tempofeld rückt mit seinem rechten Rand an den der Zielanzeige am Handrad.
import { type RefObject, useLayoutEffect } from "react";
import { messeFlaeche } from "../bausteine/flaeche.ts";

const AB_BREITE_PX = 641;

export function nutzeTempoausrichtung(feld: RefObject<HTMLElement | null>, an: boolean): void {
  useLayoutEffect(() => {
    const tempo = feld.current;
    const ziel = an ? document.querySelector<HTMLElement>('[data-teil="handrad-ziel"]') : null;
    if (!tempo || !ziel) return;
    const richteAus = () => {
      tempo.style.translate = "";
      if (innerWidth < AB_BREITE_PX) return;
      const um = messeFlaeche(ziel).right - messeFlaeche(tempo).right;
      if (um > 0) tempo.style.translate = `${Math.round(um)}px`;
    };
    const waechter = new ResizeObserver(richteAus);
    waechter.observe(tempo);
    waechter.observe(ziel);
    window.addEventListener("resize", richteAus);
    return () => {
      waechter.disconnect();
      window.removeEventListener("resize", richteAus);
      tempo.style.translate = "";
    };
  }, [feld, an]);
}
