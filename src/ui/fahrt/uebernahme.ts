// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Der Zug am Hebel. Ihn rechnet das Spiel selbst: Ältere Browser halten einen senkrechten Regler für einen liegenden.
// Fährt der Lokführer, zeigen die Hebel nur an; greift der Spieler einen und zieht, fährt er selbst weiter.
import { type PointerEvent, useRef } from "react";
import { messeFlaeche } from "../bausteine/flaeche.ts";
import { fasse, ziehe } from "./hebelwerte.ts";

export interface Uebernahme {
  geht: () => boolean;
  los: () => void;
}

interface Zug {
  zeiger: number;
  /** wo der Zeiger zugriff, und der Wert des Hebels dort */
  y: number;
  wert: number;
  /** Der Lokführer fährt noch. */
  wartet: boolean;
}

interface Angaben {
  /** fehlt, wenn der Spieler schon selbst fährt */
  uebernahme: Uebernahme | undefined;
  holeWert: () => number;
  beiWert: (wert: number) => void;
  beiGriff: () => void;
}

const AB_PX = 6;

/** Der Schacht, wie er im Fenster steht, und wie viele Pixel des Fensters auf eines von ihm kommen. */
function messeSchacht(schacht: HTMLElement) {
  const { bottom, height } = messeFlaeche(schacht);
  return { unten: bottom, hoehe: schacht.offsetHeight, massstab: height / schacht.offsetHeight || 1 };
}

export function nutzeHebelgriff({ uebernahme, holeWert, beiWert, beiGriff }: Angaben) {
  const zug = useRef<Zug | null>(null);
  const beende = ({ pointerId }: PointerEvent) => {
    if (zug.current?.zeiger === pointerId) zug.current = null;
  };
  return {
    onPointerDown: (ereignis: PointerEvent<HTMLElement>) => {
      const { currentTarget: schacht, pointerId: zeiger, clientY: y, button } = ereignis;
      // Entgleist der Zug mitten im Ziehen, kommt das Ende nicht mehr an.
      const ziehtNoch = zug.current !== null && schacht.hasPointerCapture(zug.current.zeiger);
      if (button !== 0 || ziehtNoch || uebernahme?.geht() === false) return;
      schacht.setPointerCapture(zeiger);
      let wert = holeWert();
      if (!uebernahme) {
        const { unten, hoehe, massstab } = messeSchacht(schacht);
        wert = fasse(wert, (unten - y) / massstab, hoehe);
        beiGriff();
        beiWert(wert);
      }
      zug.current = { zeiger, y, wert, wartet: uebernahme !== undefined };
    },
    onPointerMove: (ereignis: PointerEvent<HTMLElement>) => {
      const jetzt = zug.current;
      if (jetzt?.zeiger !== ereignis.pointerId) return;
      const weg = jetzt.y - ereignis.clientY;
      if (jetzt.wartet) {
        if (Math.abs(weg) < AB_PX) return;
        if (!uebernahme?.geht()) {
          beende(ereignis);
          return;
        }
        uebernahme.los();
        jetzt.wartet = false;
      }
      const { hoehe, massstab } = messeSchacht(ereignis.currentTarget);
      beiWert(ziehe(jetzt.wert, weg / massstab, hoehe));
    },
    onPointerUp: beende,
    onPointerCancel: beende,
    onLostPointerCapture: beende,
  };
}
