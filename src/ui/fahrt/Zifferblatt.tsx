/*
 * Draws the dial that the gauges share, on a field of 100 by 100 units centred on 50 50. SVG
 * paints in document order, so the order of the elements is the order of the layers: face,
 * `unten`, ticks, numbers, `oben`, needle, and last the hub and the gloss. Callers supply scale,
 * extras and needle.
 */
import { type ReactNode, useId } from "react";
import { punktAuf, type Skalenstrich } from "./uhrmasse.ts";

interface Angaben {
  /**
   * The angle serves as the React key, so no two ticks may share one.
   */
  striche: readonly Skalenstrich[];
  zahlenRadius: number;
  zahlenGrad: (zahl: number) => number;
  /** innere und äußere Länge der Striche */
  strichGross: number;
  /** liegt unter den Strichen, etwa farbige Bögen */
  unten?: ReactNode;
  oben?: ReactNode;
  zeiger: ReactNode;
}

/** Messingring, Blatt, Skala, Zeiger und Glas: gleich für Druck und Wärme. */
export function Zifferblatt({ striche, zahlenRadius, zahlenGrad, strichGross, unten, oben, zeiger }: Angaben) {
  // Gradient ids count for the whole document. With fixed names, several dials on one page would
  // refer to each other's gradients.
  const kennung = useId();
  const rand = `${kennung}rand`;
  const blatt = `${kennung}blatt`;
  // The drawing is hidden from screen readers, so the caller has to put the reading into words.
  return (
    <svg viewBox="0 0 100 100" aria-hidden="true">
      <defs>
        <linearGradient id={rand} x1="0.2" x2="0.8" y1="0" y2="1">
          <stop offset="0" className="uhr__gold" />
          <stop offset="0.55" className="uhr__messing" />
          <stop offset="1" className="uhr__messing-dunkel" />
        </linearGradient>
        <radialGradient id={blatt} cx="0.5" cy="0.42" r="0.6">
          <stop offset="0.5" className="uhr__creme" />
          <stop offset="1" className="uhr__creme-dunkel" />
        </radialGradient>
      </defs>
      <circle className="uhr__rand" cx="50" cy="50" r="49" fill={`url(#${rand})`} />
      <circle className="uhr__kante" cx="50" cy="50" r="45" />
      <circle className="uhr__blatt" cx="50" cy="50" r="42" fill={`url(#${blatt})`} />
      {unten}
      {striche.map(({ grad, gross }) => (
        <path
          key={grad}
          className={gross ? "uhr__strich uhr__strich--gross" : "uhr__strich"}
          d={`M${punktAuf(grad, 40)}L${punktAuf(grad, gross ? strichGross : 36)}`}
        />
      ))}
      {striche.map(({ grad, zahl }) => {
        // Only a missing number is skipped. A plain truth test would also lose the 0 at the start
        // of the scale.
        if (zahl === undefined) return null;
        // `punktAuf` returns both coordinates as one text with a space between them. A path takes
        // it as it is, but `text` needs x and y apart.
        const [x, y] = punktAuf(grad, zahlenRadius).split(" ");
        return (
          <text key={grad} className="uhr__zahl" x={x} y={y} style={{ fontSize: `${zahlenGrad(zahl)}px` }}>
            {zahl}
          </text>
        );
      })}
      {oben}
      {zeiger}
      <circle className="uhr__nabe" cx="50" cy="50" r="4.2" />
      <path className="uhr__glanz" d="M18 38A35 35 0 0 1 62 17" />
    </svg>
  );
}

/**
 * Points straight up when not turned: the tip is 37 units above the centre and the tail 8 below.
 * It is widest at 50 50, under the hub.
 */
export const ZEIGERFORM = "M50 13L52.2 50 50 58 47.8 50z";
