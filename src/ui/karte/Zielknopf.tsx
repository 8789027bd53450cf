import type { Spiel } from "../../spiel/spiel.ts";
import { ZIELWECHSEL_FRAGE } from "../../spiel/ziele/zielwechsel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { entschaedigungText } from "../bahnhof/passagiertexte.ts";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { entschaedigungBei } from "./zielwahl.ts";

/** Macht einen Ort zum Ziel der Fahrt. Er fragt erst, wenn Wegpunkte verloren gehen oder Reisende nicht ankämen. */
export function Zielknopf({ spiel, ziel, beiWahl }: { spiel: Spiel; ziel: string; beiWahl: () => void }) {
  const verlust = entschaedigungBei(spiel, ziel);
  // Der Zug fährt weiter: Kostet es seit dem letzten Bild mehr, steht erst der neue Preis da.
  const waehle = () => {
    if (entschaedigungBei(spiel, ziel).euro <= verlust.euro) beiWahl();
  };
  const text = "Als Ziel wählen";
  const fragen = [spiel.offeneWegpunkte().length > 0 ? ZIELWECHSEL_FRAGE : "", entschaedigungText(verlust)];
  const frage = fragen.filter(Boolean).join(" ");
  const knopf = verlust.euro > 0 ? `${text} · ${euroText(verlust.euro)}` : text;
  return <Rueckfrage haupt knopf={knopf} frage={frage} ja="Neues Ziel setzen" beiJa={waehle} />;
}
