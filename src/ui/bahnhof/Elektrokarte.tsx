/*
 * Shows the electrification card of a station: the lines that can be ordered or given up, and
 * below them the workshop in a depot or the player's leftover parts elsewhere. The card reads its
 * picture from the game on every render and keeps only the line about to be given up as its own
 * state. Actions from the card and its children run through one executor, which closes an open
 * question, awaits the result and passes it to the message hook. Shared stocks are fetched in the
 * background and trigger a redraw when something new arrives.
 */
import { useEffect, useEffectEvent, useState } from "react";
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Elektrobild, Elektrostrecke } from "../../spiel/bau/elektro.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { AUFGEBEN_EURO_JE_KM } from "../../zug/bau/elektrobau.ts";
import { BAUTEIL_KG, type Bauteil, fertigenEuro } from "../../zug/bau/werkstatt.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { Bauwagenliste } from "./Bauwagenliste.tsx";
import {
  bauauftragText,
  bauteilText,
  elektroKurz,
  fertigungsHindernis,
  MATERIAL,
  streckenbedarfText,
  werkstattText,
} from "./elektrotexte.ts";
import { anzahlText, belegungText, tonnenText } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { InArbeit } from "./InArbeit.tsx";
import { BAUTEIL_NAME } from "./lagertexte.ts";
import { Materialtafel } from "./Materialtafel.tsx";
import { Mengenwahl } from "./Mengenwahl.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { Unterkarte } from "./Unterkarte.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * Takes a function instead of a result, so the executor decides when the action starts. Direct and
 * promised results both fit, because the executor awaits them.
 */
type Ausfuehrer = (tue: () => Aktionsergebnis | Promise<Aktionsergebnis>) => void;

/**
 * Sets the order of the part kinds in the workshop rows and in the sentence about leftover parts.
 */
const TEILE: readonly Bauteil[] = ["masten", "trommeln"];

/**
 * Turns the material record of one part into entries of good and kilograms, as the table for a
 * single piece expects them.
 */
const materialFuer = (teil: Bauteil) => Object.entries(MATERIAL[teil]).map(([gut, kg]) => ({ gut, kg }));

function Werkstatt({ spiel, bild, fuehreAus }: { spiel: Spiel; bild: Elektrobild; fuehreAus: Ausfuehrer }) {
  // Without fertigen the quantity picker is missing, but the stock and the parts in progress are
  // still shown. The maximum and the reason for an obstacle come from the entry of the same part
  // kind.
  const { fertigen, bauteile, inArbeit } = bild;
  // The occupancy line needs a store that is not limited to collecting; with nurAbholen set it is
  // left out.
  const lager = spiel.depotLagerHier();
  return (
    <>
      <h4 className="zwischentitel">Werkstatt</h4>
      {lager && !lager.nurAbholen && <p>Dein Lager hier: {belegungText(lager.kg, lager.hoechstKg)}</p>}
      <Zeilen>
        {TEILE.map((teil) => (
          <Zeile
            key={teil}
            name={<b>{BAUTEIL_NAME[teil]}</b>}
            neben={
              <>
                {anzahlText(bauteile[teil])} im Depot ({tonnenText(bauteile[teil] * BAUTEIL_KG[teil])})
                <Materialtafel titel="je Stück" posten={materialFuer(teil)} />
                {inArbeit
                  .filter((auftrag) => auftrag.teil === teil)
                  .map((auftrag) => (
                    <InArbeit key={auftrag.restMs} {...auftrag} />
                  ))}
                {fertigen && (
                  <Mengenwahl
                    gut={BAUTEIL_NAME[teil]}
                    stueck
                    wort="Fertigen"
                    max={fertigen[teil].n}
                    grund={fertigungsHindernis(fertigen[teil])}
                    kosten={(n) => fertigenEuro(teil, n)}
                    beiMenge={(n) => fuehreAus(() => spiel.fertigeBauteile(teil, n))}
                  />
                )}
              </>
            }
          />
        ))}
      </Zeilen>
      <p className="tastengrund">{haltZusammen(werkstattText(spiel.gesellschaftsLagerHier() !== null))}</p>
      <Bauwagenliste spiel={spiel} fuehreAus={fuehreAus} />
    </>
  );
}

/** Eigene Teile in einem Depot, das der Spieler mit der Gesellschaft verlassen hat. */
function Restteile({ spiel, fuehreAus }: { spiel: Spiel; fuehreAus: Ausfuehrer }) {
  // Without a wagon picture there is nothing to list, so both the sentence and the wagon list are
  // dropped.
  const bild = spiel.bauwagenHier();
  if (!bild) return null;
  // Kinds with a depot stock of zero are left out of the sentence; if both kinds are there, they
  // are joined with "und".
  const da = TEILE.filter((teil) => bild[teil].imDepot > 0);
  return (
    <>
      <p>Von dir noch hier: {da.map((teil) => bauteilText(teil, bild[teil].imDepot)).join(" und ")}.</p>
      <Bauwagenliste spiel={spiel} fuehreAus={fuehreAus} />
    </>
  );
}

/** Masten und Draht fertigen und Strecken elektrifizieren. */
export function Elektrokarte({ spiel, aktualisiere }: Angaben) {
  const { meldung, zeige, loesche } = nutzeErgebnis(aktualisiere);
  // Holds the mark rather than the line itself, because the lines are read anew from the game on
  // every render. Null means that no question is open.
  const [aufzugeben, setzeAufzugeben] = useState<Elektrostrecke["marke"] | null>(null);
  const bild = spiel.elektroHier();
  // The picture may still be null here. The early return has to wait until after the effect, since
  // React needs the same hooks in the same order on every render.
  const depot = bild?.depot;

  // As an effect event this sees the current spiel and aktualisiere without making them
  // dependencies. Otherwise a new callback from the parent could start the fetch again.
  const hole = useEffectEvent(() => {
    // A falsy answer means there is nothing new, and the redraw is skipped.
    const beiNeuem = (neues: unknown) => {
      if (neues) aktualisiere();
    };
    // A failed fetch is swallowed on purpose: the card goes on showing what the game already
    // knows.
    spiel.holeGeteilteBauteile().then(beiNeuem, () => {});
    // The company store is asked for only where there is one; its answer is used here just to
    // trigger a redraw.
    if (spiel.gesellschaftsLagerHier()) spiel.gesellschaftsLagerZeigen().then(beiNeuem, () => {});
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: an jedem Depot liegt ein anderer Bestand
  useEffect(() => hole(), [depot]);

  if (!bild) return null;
  // Shared by ordering, giving up, the workshop and the wagon list, so their results all appear in
  // the same message.
  const fuehreAus: Ausfuehrer = async (tue) => {
    // Runs before the action, so the question disappears at once and not only when the answer
    // arrives.
    setzeAufzugeben(null);
    zeige(await tue());
  };
  // Searched again on every render: if the line is gone or no longer the player's, the question
  // vanishes even though its mark is still in the state.
  const aufgabe = bild.strecken.find(({ marke, meine }) => meine && marke === aufzugeben);

  return (
    <Unterkarte titel="Elektrifizierung" kurz={elektroKurz(bild)}>
      {bild.strecken.length > 0 && <h4 className="zwischentitel">Strecke elektrifizieren</h4>}
      {bild.strecken.map((strecke) => {
        // A grund of null means the order is possible. Any other value replaces the order text and
        // locks the button, so the player reads the reason in place of the offer.
        const { nach, marke, meine, grund, aufgebenEuro } = strecke;
        return (
          <section key={marke} className="handelszeile">
            <h5 className="handelszeile-kopf">nach {nach}</h5>
            <p className="leise">{streckenbedarfText(strecke)}</p>
            {meine ? (
              <Handlung
                name="Aufgeben"
                detail={`In Auftrag – aufgeben kostet ${euroText(aufgebenEuro)}`}
                beiDruck={() => {
                  loesche();
                  // The first press only opens the question below the lines; the order is given up
                  // by the "Ja" button there.
                  setzeAufzugeben(marke);
                }}
              />
            ) : (
              <Handlung
                name="In Auftrag geben"
                detail={grund ?? bauauftragText(strecke)}
                gesperrt={grund !== null}
                beiDruck={() => fuehreAus(() => spiel.gibElektroInAuftrag(marke))}
              />
            )}
          </section>
        );
      })}
      {aufgabe && (
        <div className="rueckfrage">
          <p>
            Aufgeben kostet {euroText(aufgabe.aufgebenEuro)} ({euroText(AUFGEBEN_EURO_JE_KM)} je km). Masten und Draht,
            die schon gebaut sind, bleiben; die Fundamente bezahlst du beim nächsten Auftrag noch einmal. Wirklich
            aufgeben?
          </p>
          <div className="tasten">
            <Knopf art="haupt" einmal onClick={() => fuehreAus(() => spiel.gibElektroAuf(aufgabe.marke))}>
              Ja, aufgeben
            </Knopf>
            <Knopf onClick={() => setzeAufzugeben(null)}>Nein</Knopf>
          </div>
        </div>
      )}
      {meldung}
      {depot ? (
        <Werkstatt spiel={spiel} bild={bild} fuehreAus={fuehreAus} />
      ) : (
        <>
          <p className="leise">Masten und Drahttrommeln fertigst du in einem Depot und bringst sie mit Bauwagen her.</p>
          <Restteile spiel={spiel} fuehreAus={fuehreAus} />
        </>
      )}
    </Unterkarte>
  );
}
