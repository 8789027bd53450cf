// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useEffectEvent, useState } from "react";
import { istHandy } from "../../stand/geraet.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { istStueckgut, stueckName } from "../../zug/waren/waren.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { ganzeZahl } from "../bausteine/zahlen.ts";
import { mengeText } from "./formate.ts";
import { anfangsmenge, getippteMenge } from "./kaufmenge.ts";

/**
 * Quantities in these props share one unit: pieces for piece goods, kg for loose goods. That goes
 * for hoechstens, voll, geraten and the amounts handed to the callbacks.
 */
interface Angaben {
  gut: string;
  /** je Einheit */
  preis: number;
  /**
   * Upper limit for the purchase. At 0 or below, the buying and preset buttons are disabled and
   * the line underneath shows grenze instead of the limit.
   */
  hoechstens: number;
  /** woran die Menge endet */
  grenze?: string;
  /** ein voller Wagen in Einheiten */
  voll: number;
  /** So viel rät die Anleitung. Damit beginnt die Wahl, bis der Spieler selbst etwas einstellt. */
  geraten?: number;
  beiKauf: (menge: number) => void;
  /**
   * Receives the amount on display after mounting and after each change, so a parent can calculate
   * along with it before anything is bought.
   */
  beiAnzahl?: (menge: number) => void;
  /** Preis der ganzen Menge, wenn er nicht einfach mitwächst */
  kosten?: (menge: number) => number;
  /** nur mit Geld warnt die Wahl vor einem leeren Beutel */
  geld?: number;
  zurueck?: boolean;
}

/**
 * Threshold for the low-money warning. Exactly 2000 left does not warn, 1999 does.
 */
const KNAPP_UNTER_EURO = 2000;

/** Groß die Zahl, klein die Einheit. */
function Mengentext({ text }: { text: string }) {
  // Splits at the first space, so the text must contain one: "12 Kisten" becomes "12" and a
  // smaller "Kisten".
  const luecke = text.indexOf(" ");
  return (
    <output className="mengenwahl-zahl">
      {text.slice(0, luecke)} <span className="einheit">{text.slice(luecke + 1)}</span>
    </output>
  );
}

/** Menge wählen und handeln. Die Taste nennt Menge und Preis. */
export function Kaufwahl(angaben: Angaben) {
  const { gut, preis, hoechstens, grenze, voll, geraten, beiKauf, beiAnzahl, geld, zurueck } = angaben;
  const kosten = angaben.kosten ?? ((menge: number) => menge * preis);
  // The initializer runs only on mount. A later change of hoechstens does not move this
  // suggestion; the purchase handler below sets it anew.
  const [vorschlag, setzeVorschlag] = useState(() => anfangsmenge(gut, hoechstens, voll));
  // null means the player has set nothing yet, so geraten or the suggestion applies.
  const [gewaehlt, setzeGewaehlt] = useState<number | null>(null);
  /** was im Feld steht, solange jemand tippt */
  const [entwurf, setzeEntwurf] = useState<string | null>(null);

  const stueckgut = istStueckgut(gut);
  const schritt = stueckgut ? 1 : 1000;
  // The player's own choice wins, then geraten, then the suggestion. The result is held between 1
  // and hoechstens on each render, so a choice of 5000 shrinks to 3200 when the limit falls to
  // 3200. With a limit of 0 the inner maximum keeps the amount at 1, and nichts blocks the
  // purchase.
  const menge = Math.max(1, Math.min(gewaehlt ?? geraten ?? vorschlag, Math.max(1, hoechstens)));
  const nichts = hoechstens <= 0;
  const summe = kosten(menge);
  // NaN fails both comparisons at the warning, which therefore stays away without geld or with
  // nothing to buy. With 5000 in hand and a sum of 3500, 1500 remain and the warning appears.
  const rest = geld === undefined || nichts ? Number.NaN : geld - summe;

  // The effect event calls the latest beiAnzahl without making it a dependency. Otherwise a parent
  // passing a new function on each render would trigger the effect each time.
  const melde = useEffectEvent((anzahl: number) => beiAnzahl?.(anzahl));
  useEffect(() => melde(menge), [menge]);

  // Discarding the draft lets the field show the new amount. Passing null returns to the automatic
  // choice.
  const waehle = (neu: number | null) => {
    setzeGewaehlt(neu);
    setzeEntwurf(null);
  };
  const tippe = (text: string) => {
    const neu = getippteMenge(text, hoechstens);
    // An entry that yields no amount empties the field but leaves the chosen amount alone, so the
    // purchase button keeps the last valid one. On blur the draft goes and that amount reappears.
    setzeEntwurf(neu === null ? "" : String(neu));
    if (neu !== null) setzeGewaehlt(neu);
  };

  return (
    <div className="mengenwahl">
      <div className="mengenwahl-menge">
        <button
          type="button"
          aria-label="Weniger"
          disabled={menge <= 1}
          onClick={() => waehle(Math.max(1, menge - schritt))}
        >
          −
        </button>
        {istHandy() ? (
          <Mengentext text={mengeText(gut, menge)} />
        ) : (
          <label>
            <input
              inputMode="numeric"
              autoComplete="off"
              aria-label={stueckgut ? `Anzahl ${stueckName(gut, 2)}` : "Menge in kg"}
              value={entwurf ?? ganzeZahl(menge)}
              onFocus={({ currentTarget }) => {
                // The draft starts with the bare digits, without the formatting ganzeZahl applies
                // for display.
                setzeEntwurf(String(menge));
                // Selecting waits a frame so that the draft value can be rendered first.
                // currentTarget is taken out of the event beforehand because React sets it only
                // while the handler runs.
                requestAnimationFrame(() => currentTarget.select());
              }}
              onChange={({ target }) => tippe(target.value)}
              onKeyDown={({ key, currentTarget }) => key === "Enter" && currentTarget.blur()}
              onBlur={() => setzeEntwurf(null)}
            />
            <span className="einheit">{stueckgut ? stueckName(gut, menge) : "kg"}</span>
          </label>
        )}
        <button
          type="button"
          aria-label="Mehr"
          disabled={menge >= hoechstens}
          onClick={() => waehle(Math.min(hoechstens, menge + schritt))}
        >
          +
        </button>
      </div>
      <div className="mengenwahl-vorwahl">
        <Knopf disabled={nichts || voll <= 0} onClick={() => waehle(Math.min(hoechstens, voll))}>
          1 Wagen voll
        </Knopf>
        <Knopf disabled={nichts} onClick={() => waehle(hoechstens)}>
          Alles · {mengeText(gut, Math.max(0, hoechstens))}
        </Knopf>
      </div>
      <Knopf
        art={zurueck ? undefined : "haupt"}
        breit
        einmal
        disabled={nichts}
        onClick={() => {
          beiKauf(menge);
          // This closure still holds the limit from before the purchase, hence the subtraction:
          // with 10000 available and 4000 bought, the next suggestion is worked out for 6000. The
          // reset that follows lets it take effect, unless geraten is set, which takes precedence.
          setzeVorschlag(anfangsmenge(gut, hoechstens - menge, voll));
          waehle(null);
        }}
      >
        {mengeText(gut, menge)}
        {zurueck && " zurück"} · {euroText(summe)}
      </Knopf>
      <p className="leise">
        {nichts ? grenze || "nichts zu kaufen" : `bis ${mengeText(gut, hoechstens)}${grenze ? ` · ${grenze}` : ""}`}
      </p>
      {rest >= 0 && rest < KNAPP_UNTER_EURO && (
        <Meldung art="achtung">
          Danach bleiben dir nur {euroText(rest)} – Kohle, Wasser und Lohn kosten auch Geld.
        </Meldung>
      )}
    </div>
  );
}
