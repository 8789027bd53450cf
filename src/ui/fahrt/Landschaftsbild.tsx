import { useEffect, useLayoutEffect, useRef } from "react";
import type { Spiel } from "../../spiel/spiel";
import { gibtFehlerberichte, merkeBerichtsbild } from "../diagnose/berichtsbild";
import type { Anzeigequelle } from "../start/anzeigequelle";
import { uhrPausiert } from "../start/spielpause";
import { Landschaftsmaler } from "./landschaft/maler";

/** Mehr Pixel sieht im Fahren niemand, sie kosten nur. */
const DICHTE_HOECHSTENS = 2;

/** Wartet das Spiel auf die Landschaft in 3D, bewegt sich hier nur der Rauch: Die Zeit braucht sie dringender. */
const IM_STAND_MS = 120;

/** Die Fahrt als gezeichnetes Bild von der Seite: solange die Landschaft lädt und wo das Gerät sie nicht malen kann. */
export function Landschaftsbild({ spiel, quelle }: { spiel: Spiel; quelle: Anzeigequelle }) {
  const ort = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const leinwand = ort.current;
    if (!leinwand) return;
    const ruhig = matchMedia("(prefers-reduced-motion: reduce)").matches;
    const maler = new Landschaftsmaler(leinwand, spiel, quelle.jetzt(), ruhig);
    let bild = 0;
    let gemaltMs = 0;
    const male = (jetztMs: number) => {
      bild = requestAnimationFrame(male);
      if (uhrPausiert() && jetztMs - gemaltMs < IM_STAND_MS) return;
      gemaltMs = jetztMs;
      maler.male(jetztMs / 1000);
    };
    const messe = () => {
      const { clientWidth: breite, clientHeight: hoehe } = leinwand;
      // Hinter einer anderen Ansicht misst die Leinwand null; dafür wird nichts neu gerastert.
      if (breite === 0 || hoehe === 0) return;
      const dichte = Math.min(DICHTE_HOECHSTENS, devicePixelRatio || 1);
      leinwand.width = Math.max(1, Math.round(breite * dichte));
      leinwand.height = Math.max(1, Math.round(hoehe * dichte));
      maler.setzeGroesse(breite, hoehe);
      // Eine neue Leinwand ist schwarz, bis jemand malt.
      maler.male(performance.now() / 1000);
      bild ||= requestAnimationFrame(male);
    };
    const uebernimm = () => maler.uebernimm(quelle.jetzt(), performance.now() / 1000);
    uebernimm();
    // Meldet sich auch gleich zu Anfang: Das erste Malen hat damit seine eigene Aufgabe.
    const groesse = new ResizeObserver(messe);
    groesse.observe(leinwand);
    const abmelden = quelle.abonniere("schnell", uebernimm);
    return () => {
      cancelAnimationFrame(bild);
      abmelden();
      groesse.disconnect();
      maler.beende();
    };
  }, [spiel, quelle]);
  useLayoutEffect(
    () => () => {
      if (ort.current && gibtFehlerberichte()) merkeBerichtsbild(ort.current);
    },
    [],
  );
  return <canvas ref={ort} className="landschaftsbild" />;
}
