/*
 * Lists the Bauwagen that spiel.bauwagenDepot() offers, one Sonderwagen row for each. The counts
 * amZug and imDepot settle the state text, whether a price is shown and which single action the
 * button carries. A press calls the matching method of spiel, and beiErgebnis is handed down to
 * the row to take the outcome.
 */
import type { Bauwagenangebot, Bauzugart } from "../../spiel/bau/bauwagen.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Sonderwagen } from "./Sonderwagen.tsx";
import type { Wagenhandlung } from "./wagenhandlung.ts";

/**
 * Keyed by Bauzugart, so a new kind does not compile until it has a picture and a text here.
 */
const BAUWAGEN: Readonly<Record<Bauzugart, { bild: string; text: string }>> = {
  kran: {
    bild: "Kranwagen:hinten",
    text: "Setzt die Masten der Elektrifizierung; hängt direkt hinter der Lok, dahinter die Mastwagen.",
  },
  montage: {
    bild: "Montagewagen",
    text: "Zieht Tragseil und Fahrdraht; hängt direkt hinter der Lok, dahinter die Trommelwagen.",
  },
};

/** Kran- und Montagewagen für den Fahrdraht. */
export function BauwagenAbschnitt({ spiel, beiErgebnis }: Wagenhandlung) {
  // The order of the cases matters: a wagon on the train wins over one in the depot. With amZug 1
  // and imDepot 1 the button reads "Abhängen"; with 0 and 1 "Anhängen"; buying is left for 0 and
  // 0. Each case takes the grund that belongs to its own action.
  const taste = ({ art, amZug, imDepot, kaufen, anhaengen, abhaengen }: Bauwagenangebot) => {
    if (amZug > 0) return { name: "Abhängen", grund: abhaengen, tue: () => spiel.haengeBauwagenAb(art) };
    if (imDepot > 0) return { name: "Anhängen", grund: anhaengen, tue: () => spiel.haengeBauwagenAn(art) };
    return { name: "Kaufen und anhängen", grund: kaufen, tue: () => spiel.kaufeBauwagen(art) };
  };
  return (
    <section className="karte">
      <h3>Bauwagen</h3>
      <ul className="sonderwagen">
        {spiel.bauwagenDepot().map((angebot) => {
          const { art, name, amZug, imDepot, preisEuro } = angebot;
          // Same precedence as in taste, so text and button agree. The leading space is needed
          // because wo is appended straight to the description.
          const wo = amZug > 0 ? " Am Zug." : imDepot > 0 ? " Steht im Depot bereit." : "";
          return (
            <Sonderwagen
              key={art}
              name={name}
              bild={BAUWAGEN[art].bild}
              text={BAUWAGEN[art].text + wo}
              preis={amZug + imDepot > 0 ? "" : euroText(preisEuro)}
              taste={taste(angebot)}
              beiErgebnis={beiErgebnis}
            />
          );
        })}
      </ul>
    </section>
  );
}
