/*
 * Draws the choice rows for the finer picture settings within one graphics tier. A fixed table of
 * rows is filtered by the current tier, and each row's labels are paired by position with the
 * numeric values from WERTE. The component keeps no state: the parent passes in the current
 * settings and receives each choice through beiWahl as a name and a number.
 */
import { type Einstellung3d, type Stufe3d, type Vorgabe3d, WAHL3D } from "../../zug/welt3dEinstellungen.ts";
import { Auswahl } from "../bausteine/Auswahl.tsx";

type Name = keyof Vorgabe3d | "vordergrundAn";

interface Zeile {
  name: Name;
  titel: string;
  /** in der Reihenfolge von `WERTE` */
  texte: readonly string[];
  /** Stufen, auf denen die Wahl nichts bewirkt */
  nichtIn?: readonly Stufe3d[];
}

/**
 * Typed as a Record over Name, so a setting without a value list does not compile.
 */
const WERTE: Readonly<Record<Name, readonly number[]>> = { ...WAHL3D, vordergrundAn: [0, 1] };

/**
 * Texts match WERTE by index, so reordering one list without the other mislabels values. A missing
 * text becomes an empty label.
 */
const ZEILEN: readonly Zeile[] = [
  { name: "sicht", titel: "Häuser und Bäume bis", texte: ["5 km", "3 km", "2 km"], nichtIn: ["spar"] },
  { name: "bildschaerfe", titel: "Schärfe", texte: ["Hoch", "Mittel", "Gering"] },
  { name: "oberflaeche", titel: "Oberfläche des Zugs", texte: ["Schlicht", "Mittel", "Fein"] },
  { name: "rauch", titel: "Rauch der Schornsteine", texte: ["Viel", "Mittel", "Wenig"] },
  { name: "schatten", titel: "Schatten", texte: ["An", "Aus"] },
  { name: "vordergrundAn", titel: "Was vor dem Zug steht", texte: ["Sichtbar", "Durchsichtig"] },
];

interface Angaben {
  stufe: Stufe3d;
  einstellung: Einstellung3d;
  beiWahl: (name: Name, wert: number) => void;
}

/** Was sich innerhalb einer Stufe einzeln wählen lässt. */
export function Bildeinstellungen({ stufe, einstellung, beiWahl }: Angaben) {
  // On "spar" the row "sicht" drops out and five rows remain; the other tiers show six. Auswahl
  // works with strings here, so values go out through String and come back through Number.
  return ZEILEN.filter(({ nichtIn }) => !nichtIn?.includes(stufe)).map(({ name, titel, texte }) => (
    <div key={name}>
      <p className="leise">{titel}</p>
      <Auswahl
        name={titel}
        werte={WERTE[name].map((wert, i) => ({ wert: String(wert), text: texte[i] ?? "" }))}
        gewaehlt={String(Number(einstellung[name]))}
        beiWahl={(wahl) => beiWahl(name, Number(wahl))}
      />
    </div>
  ));
}
