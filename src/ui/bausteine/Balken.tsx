/*
 * Draws a bar whose fill reaches the stylesheet as the custom property `--anteil`, in whole
 * percent.
 */
import type { CSSProperties } from "react";
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Fortschritt oder Bestand; `anteil` von 0 bis 1. */
export function Balken({ anteil, gold, name }: { anteil: number; gold?: boolean; name?: string }) {
  const prozent = Math.round(begrenze(anteil) * 100);
  const klasse = gold ? "balken balken-gold" : "balken";
  // The cast is needed because `CSSProperties` does not know custom properties.
  const stil = { "--anteil": `${prozent}%` } as CSSProperties;
  // Without a name the bar is mere decoration and hidden from screen readers; with one it is
  // announced as a meter.
  if (!name)
    return (
      <div className={klasse} style={stil} aria-hidden="true">
        <i />
      </div>
    );
  return (
    <div
      className={klasse}
      style={stil}
      role="meter"
      aria-label={name}
      aria-valuenow={prozent}
      aria-valuemin={0}
      aria-valuemax={100}
    >
      <i />
    </div>
  );
}
