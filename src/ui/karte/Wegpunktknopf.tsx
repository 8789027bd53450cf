import type { Spiel } from "../../spiel/spiel";
import { euroText } from "../../zug/grund/texte";
import { entschaedigungText } from "../bahnhof/passagiertexte";
import { Knopf } from "../bausteine/Knopf";
import { Rueckfrage } from "../bausteine/Rueckfrage";
import { nutzeEntschaedigung } from "./nutzeEntschaedigung";
import { entschaedigungBeiWegpunkt } from "./zielwahl";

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
