/*
 * Lists the freight orders on offer at one station and lets the player accept them. The offers are
 * read from the game on each render; an effect fetches the world stock and then asks for a redraw.
 * Accepting runs through nimm, directly when no waypoints are open and otherwise after a question
 * under that offer. The state holds at most one order being worked on and one being asked about.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { holeWeltLager, nimmAuftragAn } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Auftragsangebot } from "../../spiel/handel/warenauftraege.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { ZIELWECHSEL_FRAGE } from "../../spiel/ziele/zielwechsel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { AuftragsAngebot } from "./AuftragsAngebot.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { angeboteHier, auftragsMengeText, zielText } from "./warenauftragstexte.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  /** Schlüssel im Netz */
  bahnhof: string;
}

/** Die Warenaufträge der Werke an diesem Bahnhof. */
export function WarenauftragsListe({ spiel, aktualisiere, bahnhof }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  const [arbeitAn, setzeArbeitAn] = useState<string | null>(null);
  const [frage, setzeFrage] = useState<string | null>(null);
  const { zustand } = spiel;
  // Taken once per render, so that all offers are measured against the same moment.
  const jetztMs = Date.now();
  const angebote = angeboteHier(spiel, bahnhof);

  // Wrapped as an effect event, so a new aktualisiere from the parent does not restart the fetch;
  // only another game or station does.
  const zeigeNeues = useEffectEvent(aktualisiere);
  useEffect(() => {
    // A failed fetch is ignored on purpose by the empty handler: the list stays as it was drawn.
    holeWeltLager(spiel, [bahnhof]).then(zeigeNeues, () => {});
  }, [spiel, bahnhof]);

  // This early return has to stay below the hooks, which React needs in the same order on every
  // render.
  if (angebote.length === 0 && !zustand.warenMeldung && !meldung) return null;

  const nimm = async (auftrag: Auftragsangebot) => {
    setzeFrage(null);
    setzeArbeitAn(auftrag.id);
    try {
      const ergebnis = await nimmAuftragAn(spiel, auftrag.id);
      // Read after the await, so the comparison uses the route as it stands once the acceptance is
      // through.
      const faehrtHin = auftrag.ziel === spiel.strecke.zielBahnhof;
      const fahrt = faehrtHin ? `, die Fahrt nach ${zielText(auftrag.ziel)} steht` : "";
      zeige(ergebnis, `${auftragsMengeText(auftrag)} angenommen – die Wagen hängen am Zug${fahrt}`);
    } finally {
      // Runs after an exception too; otherwise the offer would stay marked as busy.
      setzeArbeitAn(null);
    }
  };

  return (
    <section className="auftragsliste">
      <h4 className="zwischentitel">Warenaufträge</h4>
      {zustand.warenMeldung && (
        <Meldung art="achtung">
          {zustand.warenMeldung}{" "}
          <Knopf
            art="text"
            onClick={() => {
              spiel.warenMeldungGelesen();
              aktualisiere();
            }}
          >
            gelesen
          </Knopf>
        </Meldung>
      )}
      {angebote.map((auftrag) => (
        <div key={auftrag.id}>
          <AuftragsAngebot
            spiel={spiel}
            auftrag={auftrag}
            jetztMs={jetztMs}
            arbeitet={arbeitAn === auftrag.id}
            beiAnnahme={() => {
              if (spiel.offeneWegpunkte().length > 0) setzeFrage(auftrag.id);
              else void nimm(auftrag);
            }}
          />
          {frage === auftrag.id && (
            <div className="rueckfrage">
              <p>{ZIELWECHSEL_FRAGE}</p>
              <div className="tasten">
                <Knopf art="haupt" einmal onClick={() => void nimm(auftrag)}>
                  Ja, annehmen
                </Knopf>
                <Knopf onClick={() => setzeFrage(null)}>Nein</Knopf>
              </div>
            </div>
          )}
        </div>
      ))}
      {meldung}
    </section>
  );
}
