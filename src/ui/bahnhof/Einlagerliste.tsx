/*
 * Lists the goods that can go from the train into a store, each with a quantity picker. It holds
 * no state: the caller passes in goods, lock and hint, and gets good and quantity back through the
 * callback.
 */
import type { Einlagerbares } from "../../spiel/handel/lager.ts";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Mengenwahl } from "./Mengenwahl.tsx";

interface Angaben {
  /**
   * Each good may appear only once, because its name is the React key of the row.
   */
  zug: readonly Einlagerbares[];
  /**
   * Locks the pickers of all rows together, whereas grund belongs to a single good and also
   * suppresses its hint.
   */
  gesperrt?: boolean;
  /** was beim Einlagern dieser Ware zu bedenken ist */
  hinweis?: (gut: string) => string | false;
  beiMenge: (gut: string, menge: number) => void;
}

/** Was vom Zug ins Lager kann. */
export function Einlagerliste({ zug, gesperrt, hinweis, beiMenge }: Angaben) {
  if (zug.length === 0) return null;
  return (
    <section>
      <h4 className="zwischentitel">Aus dem Zug einlagern</h4>
      <Zeilen>
        {zug.map(({ gut, imZug, grund }) => (
          <Zeile
            key={gut}
            name={<b>{gut}</b>}
            neben={
              <>
                {!grund && hinweis?.(gut)}
                <Mengenwahl
                  gut={gut}
                  wort="Einlagern"
                  max={imZug}
                  grund={grund}
                  gesperrt={gesperrt}
                  beiMenge={(menge) => beiMenge(gut, menge)}
                />
              </>
            }
          />
        ))}
      </Zeilen>
    </section>
  );
}
