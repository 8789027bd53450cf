/*
 * Labelled slider for whole numbers that holds no value of its own. The caller passes wert and
 * must pass the new one after beiWert, otherwise React puts the handle back.
 */
import { useId } from "react";

interface Angaben {
  name: string;
  wert: number;
  von: number;
  bis: number;
  /** der Wert, wie er daneben steht */
  text: string;
  beiWert: (wert: number) => void;
}

export function Schieberegler({ name, wert, von, bis, text, beiWert }: Angaben) {
  // Gives each slider its own id, so label and output point to the right input when several are on
  // the page.
  const feld = useId();
  return (
    <div className="schieberegler">
      <label htmlFor={feld}>{name}</label>
      <output htmlFor={feld}>{text}</output>
      <input
        id={feld}
        type="range"
        min={von}
        max={bis}
        step={1}
        value={wert}
        aria-valuetext={text}
        onChange={({ target }) => beiWert(Number(target.value))}
      />
    </div>
  );
}
