import { useEffect, useLayoutEffect, useRef } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { naechsteAufgabe, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import { gibtFehlerberichte, merkeBerichtsbild } from "../diagnose/berichtsbild.ts";
import type { Anzeigequelle } from "../start/anzeigequelle.ts";
import { uhrPausiert } from "../start/spielpause.ts";
import { Landschaftsmaler } from "./landschaft/maler.ts";

/** Mehr Pixel sieht im Fahren niemand, sie kosten nur. */
const DICHTE_HOECHSTENS = 2;

/** Wartet das Spiel auf die Landschaft in 3D, bewegt sich hier nur der Rauch: Die Zeit braucht sie dringender. */
const IM_STAND_MS = 120;

const jetztS = () => performance.now() / 1000;

/** Malt bis zum Ruf der Antwort. */
function maleFahrt(leinwand: HTMLCanvasElement, spiel: Spiel, quelle: Anzeigequelle): () => void {
  const ruhig = matchMedia("(prefers-reduced-motion: reduce)").matches;
  let maler: Landschaftsmaler | undefined;
  let masse = "";
  let beendet = false;
  let bild = 0;
  let gemaltMs = 0;

  /** Die Landschaft in 3D blendet sich gerade darüber. */
  const wirdVerdeckt = () => leinwand.parentElement?.dataset.lage === "zeigt";
  const male = (jetztMs: number) => {
    bild = requestAnimationFrame(male);
    if (wirdVerdeckt() || (uhrPausiert() && jetztMs - gemaltMs < IM_STAND_MS)) return;
    gemaltMs = jetztMs;
    maler?.male(jetztMs / 1000);
  };
  /** Ob die Leinwand eine neue Größe hat. Hinter einer anderen Ansicht misst sie null; das zählt nicht. */
  const passeAn = (): boolean => {
    const { clientWidth: breite, clientHeight: hoehe } = leinwand;
    if (breite === 0 || hoehe === 0 || masse === `${breite}x${hoehe}`) return false;
    masse = `${breite}x${hoehe}`;
    const dichte = Math.min(DICHTE_HOECHSTENS, devicePixelRatio || 1);
    leinwand.width = Math.max(1, Math.round(breite * dichte));
    leinwand.height = Math.max(1, Math.round(hoehe * dichte));
    maler?.setzeGroesse(breite, hoehe);
    return true;
  };
  const groesse = new ResizeObserver(() => {
    // Eine neue Leinwand ist schwarz, bis jemand malt.
    if (passeAn()) maler?.male(jetztS());
    if (masse) bild ||= requestAnimationFrame(male);
  });
  const uebernimm = () => maler?.uebernimm(quelle.jetzt(), jetztS());
  const abmelden = quelle.abonniere("schnell", uebernimm);

  /** Was zum ersten Mal läuft, dauert: Das erste Bild entsteht verborgen und in Scheiben, und die Hebel antworten schon. */
  const beginne = async () => {
    leinwand.style.visibility = "hidden";
    await naechsteAufgabe();
    if (beendet) return;
    maler = new Landschaftsmaler(leinwand, spiel, quelle.jetzt(), ruhig);
    uebernimm();
    if (passeAn()) await rechneInScheiben(maler.maleSchichten(jetztS()));
    if (beendet) return;
    leinwand.style.visibility = "";
    groesse.observe(leinwand);
  };
  void beginne();

  return () => {
    beendet = true;
    cancelAnimationFrame(bild);
    abmelden();
    groesse.disconnect();
    maler?.beende();
  };
}

/** Die Fahrt als gezeichnetes Bild von der Seite: solange die Landschaft lädt und wo das Gerät sie nicht malen kann. */
export function Landschaftsbild({ spiel, quelle }: { spiel: Spiel; quelle: Anzeigequelle }) {
  const ort = useRef<HTMLCanvasElement>(null);
  useEffect(() => (ort.current ? maleFahrt(ort.current, spiel, quelle) : undefined), [spiel, quelle]);
  useLayoutEffect(
    () => () => {
      if (ort.current && gibtFehlerberichte()) merkeBerichtsbild(ort.current);
    },
    [],
  );
  return <canvas ref={ort} className="landschaftsbild" />;
}
