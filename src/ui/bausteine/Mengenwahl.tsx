/*
 * Lets a number be typed, stepped or picked from presets and hands it over on submit. Each of
 * these inputs goes through waehle, which stores a bounded number in gewuenscht; what is shown,
 * labelled and submitted is menge, bounded once more against the current limit.
 */
import { type ReactNode, useId, useState } from "react";
import { Knopf } from "./Knopf";

interface Angaben {
  /** "Stück", "Kisten", "t" …, passend zur Menge */
  einheit: (menge: number) => string;
  hoechstens: number;
  schritt?: number;
  anfang?: number;
  /** Vorwahl unter der Menge, etwa ein voller Wagen */
  vorwahl?: readonly { text: string; menge: number }[];
  /** Text der roten Taste; nennt Menge und Preis */
  taste: (menge: number) => ReactNode;
  grenze?: ReactNode;
  gesperrt?: boolean;
  /**
   * Gets the bounded number on each choice, but not the starting value, nor the drop when
   * hoechstens shrinks.
   */
  beiMenge?: (menge: number) => void;
  beiTaste: (menge: number) => void;
}

/** Menge wählen und handeln; die Taste sagt, was sie tut. */
export function Mengenwahl(angaben: Angaben) {
  const { einheit, hoechstens, schritt = 1, vorwahl = [], taste, grenze, gesperrt, beiMenge, beiTaste } = angaben;
  const [gewuenscht, setzeGewuenscht] = useState(angaben.anfang ?? Math.min(schritt, hoechstens));
  const feld = useId();
  // The limit can fall between renders while the state keeps the old wish: with 8 chosen and
  // hoechstens now 5 this gives 5, and 8 returns if the limit rises again.
  const menge = Math.max(0, Math.min(gewuenscht, hoechstens));
  const waehle = (neu: number) => {
    // An emptied field gives 0, and a step past an end stops there: 3 minus 5 becomes 0, 8 plus 5
    // under a limit of 10 becomes 10.
    const gueltig = Math.max(0, Math.min(hoechstens, Number.isFinite(neu) ? Math.floor(neu) : 0));
    setzeGewuenscht(gueltig);
    beiMenge?.(gueltig);
  };
  return (
    <form
      className="mengenwahl"
      onSubmit={(ereignis) => {
        ereignis.preventDefault();
        if (menge > 0 && !gesperrt) beiTaste(menge);
      }}
    >
      <div className="mengenwahl-menge">
        <button type="button" aria-label="Weniger" disabled={menge <= 0} onClick={() => waehle(menge - schritt)}>
          −
        </button>
        <label htmlFor={feld}>
          <input
            id={feld}
            inputMode="numeric"
            aria-label="Menge"
            value={menge}
            onChange={(ereignis) => waehle(Number(ereignis.target.value.replace(/\D/g, "")))}
          />
          <span className="einheit">{einheit(menge)}</span>
        </label>
        <button type="button" aria-label="Mehr" disabled={menge >= hoechstens} onClick={() => waehle(menge + schritt)}>
          +
        </button>
      </div>
      {vorwahl.length > 0 && (
        <div className="mengenwahl-vorwahl">
          {vorwahl.map(({ text, menge: vorgabe }) => (
            <Knopf key={text} onClick={() => waehle(vorgabe)}>
              {text}
            </Knopf>
          ))}
        </div>
      )}
      <Knopf type="submit" art="haupt" breit disabled={gesperrt || menge <= 0}>
        {taste(menge)}
      </Knopf>
      {grenze !== undefined && <p className="leise">{grenze}</p>}
    </form>
  );
}
