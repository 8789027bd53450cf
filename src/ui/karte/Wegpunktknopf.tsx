import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { entschaedigungText } from "../bahnhof/passagiertexte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { nutzeEntschaedigung } from "./nutzeEntschaedigung.ts";
import { entschaedigungBeiWegpunkt } from "./zielwahl.ts";

/** Macht einen Ort zum Wegpunkt oder streicht ihn. Er fragt erst, wenn Reisende dann nicht ankämen. */
export function Wegpunktknopf({ spiel, ort, beiWahl }: { spiel: Spiel; ort: string; beiWahl: () => void }) {
  const verlust = nutzeEntschaedigung(spiel, ort, entschaedigungBeiWegpunkt);
  const gesetzt = spiel.offeneWegpunkte().includes(ort);
  const text = gesetzt ? "Wegpunkt weg" : "Wegpunkt";
  const frage = entschaedigungText(verlust);
  if (!frage) return <Knopf onClick={beiWahl}>{text}</Knopf>;
  return (
    <Rueckfrage
      knopf={`${text} · ${euroText(verlust.euro)}`}
      frage={frage}
      ja={gesetzt ? "Wegpunkt streichen" : "Wegpunkt setzen"}
      beiJa={beiWahl}
    />
  );
}
