/*
 * Renders one list entry for a car with picture, text, optional price and a single button. The
 * caller decides what the button does; its result goes straight to `beiErgebnis`.
 */
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import { Wagenbild } from "../bausteine/Fahrzeugbild.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import type { Wagenhandlung } from "./wagenhandlung.ts";

interface Angaben extends Pick<Wagenhandlung, "beiErgebnis"> {
  name: string;
  bild: string;
  text: string;
  preis: string;
  /**
   * `grund` is `null` while the button may be pressed; a text locks it and stands beside it. `tue`
   * runs on the click, not while rendering.
   */
  taste: { name: string; grund: string | null; tue: () => Aktionsergebnis };
}

/** Ein Wagen, von dem der Zug höchstens einen führt. */
export function Sonderwagen({ name, bild, text, preis, taste, beiErgebnis }: Angaben) {
  return (
    <li>
      <Wagenbild bild={bild} name={name} gespiegelt />
      <p>
        <b>{name}</b>
        <span className="leise">{text}</span>
      </p>
      <div className="tasten">
        {preis && <b className="wert">{preis}</b>}
        <Knopf einmal disabled={taste.grund !== null} onClick={() => beiErgebnis(taste.tue())}>
          {taste.name}
        </Knopf>
        {taste.grund && <span className="leise">{taste.grund}</span>}
      </div>
    </li>
  );
}
