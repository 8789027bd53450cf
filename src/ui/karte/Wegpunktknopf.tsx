import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { entschaedigungText } from "../bahnhof/passagiertexte.ts";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { entschaedigungBeiWegpunkt } from "./zielwahl.ts";

/** Macht einen Ort zum Wegpunkt oder streicht ihn. Er fragt erst, wenn Reisende dann nicht ankämen. */
export function Wegpunktknopf({ spiel, ort, beiWahl }: { spiel: Spiel; ort: string; beiWahl: () => void }) {
  const verlust = entschaedigungBeiWegpunkt(spiel, ort);
  const istGesetzt = () => spiel.offeneWegpunkte().includes(ort);
  const gesetzt = istGesetzt();
  // Der Zug fährt weiter: Am Wegpunkt vorbei hieße „weg“ sonst „noch einmal hin“, und auch der Preis kann steigen.
  const waehle = () => {
    if (istGesetzt() === gesetzt && entschaedigungBeiWegpunkt(spiel, ort).euro <= verlust.euro) beiWahl();
  };
  const text = gesetzt ? "Wegpunkt weg" : "Wegpunkt";
  const frage = entschaedigungText(verlust);
  return (
    <Rueckfrage
      knopf={verlust.euro > 0 ? `${text} · ${euroText(verlust.euro)}` : text}
      frage={frage}
      ja={gesetzt ? "Wegpunkt streichen" : "Wegpunkt setzen"}
      beiJa={waehle}
    />
  );
}
