/*
 * Offers three ways to act on a quantity: one unit, a typed number or everything. Internally it
 * counts in steps, a tonne for loose goods and a piece otherwise, and converts back before calling
 * beiMenge. If a reason speaks against it or less than one step is available, a disabled button
 * with an explanation takes the place of the choice.
 */
import { useState } from "react";
import { euroText } from "../../zug/grund/texte.ts";
import { istStueckgut, stueckName } from "../../zug/waren/waren.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { hundertstelZahl } from "../bausteine/zahlen.ts";
import { kiloText } from "./formate.ts";
import { ganzeSchritte, getippteSchritte } from "./kaufmenge.ts";

interface Angaben {
  /** eine Ware oder der Name gezählter Teile */
  gut: string;
  /** was die Tasten tun: "Anhängen", "Einlagern" … */
  wort: string;
  /** Einheiten, bei losem Gut kg */
  max: number;
  grund?: string | null;
  /**
   * Locks the action buttons but not the input field, so a typed number is kept.
   */
  gesperrt?: boolean;
  /** gezählte Teile, die kein Einheitswort brauchen */
  stueck?: boolean;
  /** was so viele kosten; jede Taste nennt es */
  kosten?: (menge: number) => number;
  /**
   * Receives pieces or, for loose goods, kg, never the number of tonnes.
   */
  beiMenge: (menge: number) => void;
}

const TONNE_KG = 1000;

/** Eine Einheit, eine Anzahl oder alles. Loses geht tonnenweise. */
export function Mengenwahl({ gut, wort, max, grund, gesperrt, stueck, kosten, beiMenge }: Angaben) {
  const [text, setzeText] = useState("");
  // stueck is tested first because gut may then be just the name of a part and not a good.
  const tonnen = !stueck && !istStueckgut(gut);
  const schritt = tonnen ? TONNE_KG : 1;
  const da = ganzeSchritte(max, schritt);
  if (grund || da < 1) {
    // This text is used only if no grund was passed: 800 kg of loose goods are named as less than
    // a tonne, an empty stock as "nichts da".
    const zuWenig = tonnen && max > 0 ? `nur ${kiloText(max)} – weniger als eine Tonne` : "nichts da";
    return (
      <div className="schrittwahl-grund">
        <Knopf disabled>{wort}</Knopf>
        <span className="tastengrund">{grund || zuWenig}</span>
      </div>
    );
  }
  const einheit = (n: number) => (tonnen ? " t" : stueck ? "" : ` ${stueckName(gut, n)}`);
  const anzahl = (n: number) => hundertstelZahl(n) + einheit(n);
  // The parameter text hides the state of the same name; it is the label to which the price is
  // added.
  const mitPreis = (text: string, menge: number) => (kosten ? `${text} · ${euroText(kosten(menge))}` : text);
  // For loose goods "everything" means the exact kg and not full tonnes, so 3400 kg are passed on
  // whole and no remainder is left behind.
  const alles = tonnen ? max : da;
  const getippt = getippteSchritte(text, da);
  return (
    <fieldset className="schrittwahl" aria-label={`${wort}: ${gut}`}>
      <p className="leise">
        <b>{wort}</b> – da: {anzahl(da)}
      </p>
      <div className="tasten">
        <Knopf disabled={gesperrt} onClick={() => beiMenge(schritt)}>
          {tonnen ? "Eine" : "Eins"} <small>{mitPreis(anzahl(1), schritt)}</small>
        </Knopf>
        <span className="schrittwahl-anzahl">
          <input
            className="feld"
            inputMode="decimal"
            aria-label={`${wort}: Anzahl`}
            placeholder={`1–${da}`}
            value={text}
            onChange={({ target }) => setzeText(target.value)}
          />
          <Knopf
            disabled={gesperrt || getippt < 1}
            onClick={() => {
              // Converts the typed steps back: 2 becomes 2000 kg for loose goods and stays 2 for
              // pieces. The field is then cleared for the next entry.
              beiMenge(getippt * schritt);
              setzeText("");
            }}
          >
            Anzahl <small>{getippt > 0 ? mitPreis(anzahl(getippt), getippt * schritt) : "eingeben"}</small>
          </Knopf>
        </span>
        <Knopf disabled={gesperrt} onClick={() => beiMenge(alles)}>
          Alle <small>{mitPreis(tonnen ? kiloText(max) : anzahl(da), alles)}</small>
        </Knopf>
      </div>
    </fieldset>
  );
}
