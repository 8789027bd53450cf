/*
 * Lets the player pick a locomotive from a list, each shown with its picture and name. The generic
 * Aufklappwahl works only with keys, and zeige turns a key into the picture when asked.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import type { Reiselok } from "../../spiel/ziele/reise.ts";
import { umbauEingebaut } from "../../zug/lok/ausruestung.ts";
import { eigeneLok, reicheSchilder } from "../bausteine/seitenbild/motive.ts";
import { Drehbild } from "../depot/Drehbild.tsx";
import { Aufklappwahl } from "./Aufklappwahl.tsx";

interface Angaben {
  spiel: Spiel;
  loks: readonly Reiselok[];
  gewaehlt: string | undefined;
  beiWahl: (lok: string) => void;
  titel: string;
}

/** Eine Lok aus dem Bestand, mit ihrem Bild. */
export function Lokauswahl({ spiel, loks, gewaehlt, beiWahl, titel }: Angaben) {
  // Passes the game state to the picture module before zeige asks it for the look of a locomotive.
  reicheSchilder(spiel.zustand);
  const zeige = (schluessel: string | undefined) => {
    // A missing selection or a key that is not in loks finds nothing and shows nothing.
    const lok = loks.find((eine) => eine.schluessel === schluessel);
    if (!lok) return null;
    // The key identifies the single locomotive, while zugtyp selects the picture and the
    // conversion. The remaining properties go to Drehbild unchanged. An empty player-given name
    // falls back to lok.name, since || is used.
    const { lok: zugtyp, ...aussehen } = eigeneLok(spiel.zustand, lok.schluessel);
    return (
      <span className="lokauswahl-lok">
        <Drehbild zugtyp={zugtyp} umbau={umbauEingebaut(spiel.zustand, zugtyp)} {...aussehen} />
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
