/*
 * Shows the collected picture cards grouped by country and opens one in a dialog on a click. The
 * cards are read from the game on each render; the only state here is the card lying open. Each
 * picture loads by itself and shows the landmark's name until it is there. Suggestions for nearby
 * landmarks follow the album, and also stand below the hint while it is empty.
 */
import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { LAENDER_1903, landVon } from "../../wahrzeichen/laender.ts";
import { inAnfuehrung } from "../../zug/grund/texte.ts";
import { WAHRZEICHEN_NAMEN } from "../../zug/strecke/wahrzeichennamen.ts";
import { Dialog } from "../bausteine/Dialog.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import {
  ansichtskartenTitel,
  type GesammelteKarte,
  holeAnsichtskartenBild,
  listeAnsichtskarten,
} from "./ansichtskarten.ts";
import { NaheWahrzeichen } from "./NaheWahrzeichen.tsx";
import { bahnhofBeimWahrzeichen, holeWahrzeichenkunde } from "./wahrzeichenkunde.ts";

interface Angaben {
  spiel: Spiel;
  zeigeOrt: (schluessel: string) => void;
}

/**
 * Sections follow the order of LAENDER_1903, and countries without cards are dropped. A country
 * returned by landVon has to be in that list, or its cards land in no section.
 */
function nachLaendern(karten: readonly GesammelteKarte[]) {
  const aus = (land: string) => karten.filter(({ was }) => landVon(holeWahrzeichenkunde(was).gegend) === land);
  return LAENDER_1903.map((land) => [land, aus(land)] as const).filter(([, liste]) => liste.length > 0);
}

/**
 * Used for both the small and the large card, each with its own loading state.
 */
function Kartenbild({ karte }: { karte: GesammelteKarte }) {
  const [adresse, setzeAdresse] = useState("");
  useEffect(() => {
    // The cleanup clears this flag when the card changes or the picture disappears. A slow result
    // for the earlier card can then no longer overwrite the newer one.
    let offen = true;
    void holeAnsichtskartenBild(karte).then((bild) => offen && setzeAdresse(bild));
    return () => {
      offen = false;
    };
  }, [karte]);
  // An empty address means the picture has not arrived yet.
  if (adresse) return <img src={adresse} alt="" />;
  return <span className="ansichtskarte-leer">{WAHRZEICHEN_NAMEN[karte.was]}</span>;
}

/**
 * Leaves out the year on purpose of the text, which puts 1903 behind the day and month.
 */
const datum = new Intl.DateTimeFormat("de-DE", { day: "numeric", month: "long" });

/** Alle Karten, nach Ländern eingeklebt; ein Druck legt eine groß hin. */
export function Kartenalbum({ spiel, zeigeOrt }: Angaben) {
  // Holds the open card itself; null means the dialog is closed.
  const [gross, setzeGross] = useState<GesammelteKarte | null>(null);
  const karten = listeAnsichtskarten(spiel);
  if (karten.length === 0) {
    return (
      <>
        <Leer>
          Das Album wartet auf die erste Karte. Fahr an einem Wahrzeichen vorbei, dann klebt sie hier von selbst.
        </Leer>
        <NaheWahrzeichen spiel={spiel} zeigeOrt={zeigeOrt} />
      </>
    );
  }
  // Counts landmarks, not cards: three cards showing two landmarks give 2.
  const orte = new Set(karten.map(({ was }) => was)).size;
  // Without an open card, or without a station for its landmark, the button to the map is left
  // out.
  const ort = gross && bahnhofBeimWahrzeichen(gross.was);
  // The list key joins landmark and motif, because one landmark can have several cards.
  return (
    <>
      <p className="leise">
        {orte} von {Object.keys(WAHRZEICHEN_NAMEN).length} Wahrzeichen gesehen
      </p>
      {nachLaendern(karten).map(([land, liste]) => (
        <section key={land}>
          <h3 className="albumland">{land}</h3>
          <ul className="album">
            {liste.map((karte) => (
              <li key={`${karte.was}:${karte.motiv}`}>
                <button type="button" className="ansichtskarte" onClick={() => setzeGross(karte)}>
                  <Kartenbild karte={karte} />
                  <b>{ansichtskartenTitel(karte.was, karte.motiv)}</b>
                </button>
              </li>
            ))}
          </ul>
        </section>
      ))}
      <NaheWahrzeichen spiel={spiel} zeigeOrt={zeigeOrt} />
      {gross && (
        <Dialog
          titel={ansichtskartenTitel(gross.was, gross.motiv)}
          vorzeile={holeWahrzeichenkunde(gross.was).name}
          beiZu={() => setzeGross(null)}
        >
          <div className="ansichtskarte-gross">
            <Kartenbild karte={gross} />
          </div>
          <p>
            {datum.format(gross.zeit)} 1903{gross.lok && `, mit der Lok ${inAnfuehrung(gross.lok)}`}
            {gross.lage && `, ${gross.lage}`}
          </p>
          <div className="tasten">
            <Knopf art="haupt" onClick={() => setzeGross(null)}>
              Zurück ins Album
            </Knopf>
            {ort && <Knopf onClick={() => zeigeOrt(ort)}>Auf der Karte zeigen</Knopf>}
          </div>
        </Dialog>
      )}
    </>
  );
}
