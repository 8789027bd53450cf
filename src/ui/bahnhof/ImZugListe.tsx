/*
 * Lists the travellers on board by the station where they get off, with class and transfer details
 * in each row. The groups come ready-made from the game; an empty train shows nothing.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { ganzeZahl, zaehle } from "../bausteine/zahlen.ts";
import { klassenText } from "./passagiertexte.ts";

/** Wer an Bord ist, nach dem Ausstieg geordnet. */
export function ImZugListe({ spiel }: { spiel: Spiel }) {
  const gruppen = spiel.reisendeImZug();
  if (gruppen.length === 0) return null;
  // Total for the heading: groups of 12 and 5 give 17, and a total of 1 switches to the singular
  // verb. Inside the rows, summe means the number of that group.
  const summe = gruppen.reduce((bisher, gruppe) => bisher + gruppe.summe, 0);
  return (
    <section>
      <h4 className="zwischentitel">
        {ganzeZahl(summe)} im Zug · {summe === 1 ? "steigt" : "steigen"} aus in
      </h4>
      <Zeilen>
        {gruppen.map(({ ziel, summe, je, umsteigen }) => (
          <Zeile
            key={ziel}
            name={zielName(ziel)}
            wert={ganzeZahl(summe)}
            neben={klassenText(je) + (umsteigen > 0 ? ` · davon ${zaehle(umsteigen, "steigt", "steigen")} um` : "")}
          />
        ))}
      </Zeilen>
    </section>
  );
}
