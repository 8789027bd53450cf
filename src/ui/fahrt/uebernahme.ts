// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Fährt der Lokführer, zeigen die Hebel nur an. Greift der Spieler einen und zieht, fährt er selbst weiter.
import { type PointerEvent, useRef, useState } from "react";
import { ziehe } from "./hebelwerte";

export interface Uebernahme {
  geht: () => boolean;
  los: () => void;
}

interface Zug {
  zeiger: number;
  y: number;
  /** nach oben gezogen, bevor der Spieler übernahm */
  weg: number;
  wert: number;
  uebernommen: boolean;
}

const AB_PX = 6;

export function nutzeHebelgriff(
  uebernahme: Uebernahme | undefined,
  holeWert: () => number,
  beiWert: (wert: number) => void,
) {
  const zug = useRef<Zug | null>(null);
  const [zieht, setzeZieht] = useState(false);
  const beende = (ereignis: PointerEvent) => {
    if (zug.current?.zeiger !== ereignis.pointerId) return;
    zug.current = null;
    setzeZieht(false);
  };
  return {
    zieht,
    griff: {
      onPointerDown: (ereignis: PointerEvent<HTMLElement>) => {
        if (zug.current || !uebernahme?.geht()) return;
        ereignis.currentTarget.setPointerCapture(ereignis.pointerId);
        zug.current = {
          zeiger: ereignis.pointerId,
          y: ereignis.clientY,
          weg: 0,
          wert: holeWert(),
          uebernommen: false,
        };
        setzeZieht(true);
      },
      onPointerMove: (ereignis: PointerEvent<HTMLElement>) => {
        const jetzt = zug.current;
        if (jetzt?.zeiger !== ereignis.pointerId) return;
        let weg = jetzt.y - ereignis.clientY;
        jetzt.y = ereignis.clientY;
        if (!jetzt.uebernommen) {
          jetzt.weg += weg;
          if (Math.abs(jetzt.weg) < AB_PX) return;
          if (!uebernahme?.geht()) {
            beende(ereignis);
            return;
          }
          uebernahme.los();
          jetzt.uebernommen = true;
          weg = jetzt.weg;
        }
        jetzt.wert = ziehe(jetzt.wert, weg, ereignis.currentTarget.clientHeight);
        beiWert(jetzt.wert);
      },
      onPointerUp: beende,
      onPointerCancel: beende,
      onLostPointerCapture: beende,
    },
  };
}
