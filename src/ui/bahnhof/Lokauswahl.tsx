import type { Spiel } from "../../spiel/spiel";
import type { Reiselok } from "../../spiel/ziele/reise";
import { holeLokFarbmodell } from "../../zug/lok/farbmodelle";
import { Lokbild } from "../bausteine/Fahrzeugbild";
import { Aufklappwahl } from "./Aufklappwahl";

interface Angaben {
  spiel: Spiel;
  loks: readonly Reiselok[];
  gewaehlt: string | undefined;
  beiWahl: (lok: string) => void;
  titel: string;
}

/** Eine Lok aus dem Bestand, mit ihrem Bild. */
export function Lokauswahl({ spiel, loks, gewaehlt, beiWahl, titel }: Angaben) {
  const zeige = (schluessel: string | undefined) => {
    const lok = loks.find((eine) => eine.schluessel === schluessel);
    if (!lok) return null;
    return (
      <span className="lokauswahl-lok">
        <Lokbild lok={lok.schluessel} farbmodell={holeLokFarbmodell(spiel.zustand, lok.schluessel)} />
        {spiel.zustand.lokNamen[lok.schluessel] || lok.name}
      </span>
    );
  };
  return (
    <Aufklappwahl
      name={titel}
      werte={loks.map(({ schluessel }) => schluessel)}
      gewaehlt={gewaehlt}
      zeige={zeige}
      beiWahl={beiWahl}
    />
  );
}
