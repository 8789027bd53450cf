/**
 * Draws a labelled group of buttons and marks the one equal to `gewaehlt` as pressed. It holds no
 * state: a click only reports its value through `beiWahl`, and the caller has to pass the new
 * choice back in.
 */
interface Angaben<W extends string> {
  name: string;
  werte: readonly { wert: W; text: string; gesperrt?: boolean }[];
  gewaehlt: W | undefined;
  beiWahl: (wert: W) => void;
}

/** Eine von wenigen Möglichkeiten. */
export function Auswahl<W extends string>({ name, werte, gewaehlt, beiWahl }: Angaben<W>) {
  return (
    <fieldset className={werte.length === 4 ? "auswahl auswahl-vier" : "auswahl"} aria-label={name}>
      {werte.map(({ wert, text, gesperrt }) => (
        <button
          key={wert}
          type="button"
          aria-pressed={wert === gewaehlt}
          disabled={gesperrt}
          onClick={() => beiWahl(wert)}
        >
          {text}
        </button>
      ))}
    </fieldset>
  );
}
