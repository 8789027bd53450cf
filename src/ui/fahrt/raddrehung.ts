// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Ziehen, Mausrad und Tasten am Handrad.
import { type KeyboardEvent, type PointerEvent, type RefObject, useEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { messeFlaeche } from "../bausteine/flaeche.ts";
import { folgeSpiel, handradstand, kmhJeDrehung, kmhJeMausrad, kmhJeTaste } from "./handradwerte.ts";

/**
 * One drag in progress: the pointer that owns it, its angle at the last event and the speed
 * reached so far. It sits in a ref and is changed in place, so moves that arrive between two
 * renders still add up.
 */
interface Zug {
  zeiger: number;
  grad: number;
  kmh: number;
}

/**
 * Angle of the pointer around the middle of the element, in degrees: 0 points right, 90 points
 * down because clientY grows downwards. Crossing the left side jumps between 180 and -180, so a
 * plain difference of two results can be off by a full turn.
 */
function winkelZu({ clientX, clientY, currentTarget }: PointerEvent<HTMLElement>): number {
  const { left, top, width, height } = messeFlaeche(currentTarget);
  return (Math.atan2(clientY - top - height / 2, clientX - left - width / 2) * 180) / Math.PI;
}

interface Angaben {
  spiel: Spiel;
  rad: RefObject<HTMLElement | null>;
  sollKmh: number;
  gesperrt: boolean;
  setze: (kmh: number) => void;
  beiAktualisieren: () => void;
}

export function nutzeRaddrehung({ spiel, rad, sollKmh, gesperrt, setze, beiAktualisieren }: Angaben) {
  const zug = useRef<Zug | null>(null);
  const [gezogen, setzeGezogen] = useState<number | null>(null);
  const kmh = gezogen ?? sollKmh;
  // Asks the game at the moment of the event; the sollKmh prop is only as fresh as the last
  // render.
  const sollJetzt = () => spiel.anzeige(false).sollKmh;

  const rolle = useRef<(ereignis: WheelEvent) => void>(() => {});
  // Replaced on each render, so the listener below, registered once, still sees the current
  // gesperrt and setze.
  rolle.current = (ereignis) => {
    if (gesperrt) return;
    ereignis.preventDefault();
    setze(sollJetzt() + kmhJeMausrad(ereignis.deltaY));
  };
  useEffect(() => {
    const element = rad.current;
    const beiMausrad = (ereignis: WheelEvent) => rolle.current(ereignis);
    // Registered by hand because preventDefault needs a listener that is not passive, and React
    // attaches its own wheel listeners as passive.
    element?.addEventListener("wheel", beiMausrad, { passive: false });
    return () => {
      element?.removeEventListener("wheel", beiMausrad);
      // If the component goes away in mid-drag, beende may not run any more, and the shared flag
      // would stay set.
      handradstand.dreht = false;
    };
  }, [rad]);

  const beende = (ereignis: PointerEvent, mitAnzeige: boolean) => {
    // Releasing the pointer also fires lostpointercapture. By then the ref is empty, so that
    // second call ends here, as do events of other fingers.
    if (zug.current?.zeiger !== ereignis.pointerId) return;
    zug.current = null;
    handradstand.dreht = false;
    setzeGezogen(null);
    if (mitAnzeige) beiAktualisieren();
  };

  return {
    kmh,
    zieht: gezogen !== null,
    eingaben: {
      onKeyDown: (ereignis: KeyboardEvent) => {
        const um = kmhJeTaste(ereignis.key);
        // Leaves before preventDefault, so keys without a meaning here keep their browser
        // function.
        if (um === undefined || gesperrt) return;
        ereignis.preventDefault();
        setze(kmh + um);
      },
      onPointerDown: (ereignis: PointerEvent<HTMLElement>) => {
        if (gesperrt || zug.current) return;
        ereignis.currentTarget.setPointerCapture(ereignis.pointerId);
        handradstand.dreht = true;
        zug.current = { zeiger: ereignis.pointerId, grad: winkelZu(ereignis), kmh };
        setzeGezogen(kmh);
      },
      onPointerMove: (ereignis: PointerEvent<HTMLElement>) => {
        const jetzt = zug.current;
        if (jetzt?.zeiger !== ereignis.pointerId) return;
        const grad = winkelZu(ereignis);
        jetzt.kmh += kmhJeDrehung(jetzt.grad, grad);
        jetzt.grad = grad;
        // The game gets the new speed first; what it then reports is merged back, so the next move
        // starts from a value that has taken the game's answer into account.
        spiel.setzeSollTempo(jetzt.kmh);
        jetzt.kmh = folgeSpiel(jetzt.kmh, sollJetzt());
        setzeGezogen(jetzt.kmh);
      },
      onPointerUp: (ereignis: PointerEvent) => beende(ereignis, true),
      onPointerCancel: (ereignis: PointerEvent) => beende(ereignis, false),
      onLostPointerCapture: (ereignis: PointerEvent) => beende(ereignis, false),
    },
  };
}
