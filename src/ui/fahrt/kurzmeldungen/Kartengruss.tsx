/*
 * Greets new picture cards with a small figure that is given the offset to the menu key as CSS
 * variables. The listener loads title and picture asynchronously, measures the flight, sets the
 * state and starts two timers: one removes the figure, the other makes the key pulse shortly
 * before. A running number lets the newest greeting win over slower, older loads.
 */
import { type CSSProperties, useEffect, useRef, useState } from "react";
import { WAHRZEICHEN_NAMEN } from "../../../zug/strecke/wahrzeichennamen.ts";
import { type Ansichtskarte, beiNeuenAnsichtskarten } from "../../fahrtenbuch/kartenmelder.ts";

const GRUSS_MS = 3400;
const PULS_VORHER_MS = 250;
const PULS_MS = 700;

interface Gruss {
  karte: Ansichtskarte;
  titel: string;
  weitere: number;
  bild: string;
  flug: { x: number; y: number };
  nr: number;
}

function weitereText(weitere: number): string {
  if (weitere <= 0) return "";
  return weitere === 1 ? " und eine weitere" : ` und ${weitere} weitere`;
}

/** Von der Karte zur Menütaste, in der das Fahrtenbuch liegt. */
function messeFlug(mitte: Element | null, taste: Element | null): Gruss["flug"] {
  if (!mitte || !taste) return { x: 0, y: 0 };
  const von = mitte.getBoundingClientRect();
  const nach = taste.getBoundingClientRect();
  // From the top left corner of the start element to the centre of the key: a key at left 900, 40
  // wide, seen from 500 gives x = 420.
  return { x: nach.left + nach.width / 2 - von.left, y: nach.top + nach.height / 2 - von.top };
}

function lassePulsieren(taste: Element | null): void {
  if (!taste || matchMedia("(prefers-reduced-motion: reduce)").matches) return;
  // Cancels a pulse that is still running, so that two do not overlap on the key; other animations
  // are left alone.
  for (const alt of taste.getAnimations()) if (alt.id === "puls") alt.cancel();
  taste.animate([{ scale: 1 }, { scale: 1.16, offset: 0.35 }, { scale: 1 }], {
    id: "puls",
    duration: PULS_MS,
    easing: "ease-out",
  });
}

/** Eine neue Ansichtskarte zeigt sich und fliegt ins Menü. */
export function Kartengruss() {
  const ort = useRef<HTMLDivElement>(null);
  const [gruss, setzeGruss] = useState<Gruss | null>(null);
  useEffect(() => {
    const uhren: ReturnType<typeof setTimeout>[] = [];
    const raeume = () => {
      for (const uhr of uhren.splice(0)) clearTimeout(uhr);
    };
    let letzte = 0;
    const beende = beiNeuenAnsichtskarten(async (karten) => {
      const [karte] = karten;
      // An empty list brings no greeting and does not use up a number.
      if (!karte) return;
      const nr = ++letzte;
      // Wer eine Karte sammelt, hat das Album schon geladen; der Start braucht es nicht.
      const { ansichtskartenTitel, holeAnsichtskartenBild } = await import("../../fahrtenbuch/ansichtskarten.ts");
      const bild = await holeAnsichtskartenBild(karte).catch(() => "");
      // Inzwischen kam eine neuere, oder die Ansicht ist zu.
      if (nr !== letzte) return;
      const taste = document.querySelector('[data-teil="menue"]');
      const flug = messeFlug(ort.current, taste);
      const titel = ansichtskartenTitel(karte.was, karte.motiv);
      setzeGruss({ karte, titel, weitere: karten.length - 1, bild, flug, nr });
      // The timers of the previous card must go first, or they would hide this one too early.
      raeume();
      uhren.push(
        setTimeout(() => setzeGruss(null), GRUSS_MS),
        setTimeout(() => lassePulsieren(taste), GRUSS_MS - PULS_VORHER_MS),
      );
    });
    return () => {
      // NaN equals nothing, so a load still under way fails the comparison above and neither sets
      // state nor starts timers after unmounting.
      letzte = Number.NaN;
      raeume();
      beende();
    };
  }, []);
  return (
    <div ref={ort} className="kartengruss-ort">
      {gruss && (
        <figure
          key={gruss.nr}
          className="kartengruss"
          role="status"
          style={{ "--flug-x": `${gruss.flug.x}px`, "--flug-y": `${gruss.flug.y}px` } as CSSProperties}
        >
          {gruss.bild && <img src={gruss.bild} alt="" />}
          <figcaption>
            <b>
              {gruss.titel}
              {weitereText(gruss.weitere)}
            </b>
            <span>{WAHRZEICHEN_NAMEN[gruss.karte.was]} · ins Fahrtenbuch</span>
          </figcaption>
        </figure>
      )}
    </div>
  );
}
