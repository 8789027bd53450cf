import type { Aktionsergebnis } from "../../spiel/aktionsergebnis";
import { Wagenbild } from "../bausteine/Fahrzeugbild";
import { Knopf } from "../bausteine/Knopf";
import type { Wagenhandlung } from "./wagenhandlung";

interface Angaben extends Pick<Wagenhandlung, "beiErgebnis"> {
  name: string;
  bild: string;
  text: string;
  preis: string;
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
