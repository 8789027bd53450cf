/*
 * Draws a glass tube as a button whose fill level reaches the stylesheet as a custom property,
 * while the caller supplies the texts, the stage and the click action.
 */
import type { CSSProperties, ReactNode } from "react";
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Kesselstufe } from "./fahrtwerte.ts";

interface Angaben {
  art: "kessel" | "glut";
  /** wird vorgelesen */
  name: string;
  kopf: string;
  info: string;
  /**
   * Clamped to 0 to 100 for the fill only: 112 fills the tube like 100, and the number in children
   * is not touched.
   */
  prozent: number;
  stufe: Kesselstufe;
  /**
   * False and missing look alike: both leave the attribute off.
   */
  speist?: boolean;
  gesperrt?: boolean;
  beiKlick: () => void;
  children: ReactNode;
}

/** Wasserstand oder Glut in einem Rohr; antippen gibt nach. */
export function Glasrohr({ art, name, kopf, info, prozent, stufe, speist, gesperrt, beiKlick, children }: Angaben) {
  return (
    <button
      type="button"
      className={`glas glas--${art}`}
      data-stufe={stufe}
      data-speist={speist || undefined}
      data-info={info}
      data-info-kopf={kopf}
      style={{ "--fuellung-prozent": begrenze(prozent, 0, 100) } as CSSProperties}
      aria-label={name}
      disabled={gesperrt}
      onClick={beiKlick}
    >
      <span className="glas__rohr">
        <i />
      </span>
      <span className="glas__zahl">{children}</span>
    </button>
  );
}
