/*
 * Switches between the station search and the prices of one station, and keeps the path walked
 * from station to station. Picking a station puts its price data on the path and starts a refresh
 * of its trade routes, whose result later replaces the last entry. The ref beside the path names
 * the station now on screen, so that a late result can be told from a current one. The header is
 * drawn through a portal into an element outside this component.
 */
import { useEffect, useRef, useState } from "react";
import { createPortal } from "react-dom";
import type { Preisauskunft as Auskunft } from "../../spiel/handel/markt.ts";
import { Ortsschild } from "../bausteine/Ortsschild.tsx";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { Bahnhofspreise } from "./Bahnhofspreise.tsx";
import { frischeHandelswege } from "./lagerabruf.ts";
import { Preissuche, type Suchstand } from "./Preissuche.tsx";
import "./preise.css";

interface Angaben extends Omit<Ansichtsangaben, "quelle"> {
  beiZurueck: () => void;
}

interface Blick {
  schluessel: string;
  auskunft: Auskunft;
}

/** Rückweg und Bahnhof stehen im Kopf des Spiels, damit für die Preise mehr Platz bleibt. */
function Preiskopf({ zurueck, titel, beiZurueck }: { zurueck: string; titel?: string; beiZurueck: () => void }) {
  const [platz, setzePlatz] = useState<HTMLElement | null>(null);
  // The element is looked up after mounting, so the first render draws nothing; if it does not
  // exist, the header stays away.
  useEffect(() => setzePlatz(document.getElementById("kopfleiste-platz")), []);
  if (!platz) return null;
  return createPortal(
    <>
      <button
        type="button"
        className="preiskopf-zurueck"
        aria-label={`Zurück zu ${zurueck}`}
        data-info={`Zurück zu ${zurueck}`}
        onClick={beiZurueck}
      >
        ←
      </button>
      {titel && <Ortsschild name={titel} />}
    </>,
    platz,
  );
}

/** Was der Zugführer über die Preise aller Bahnhöfe weiß, an denen man schon war. */
export function Preisauskunft({ spiel, anzeige, aktualisiere, beiZurueck }: Angaben) {
  /** Der Weg von Bahnhof zu Bahnhof; der letzte ist zu sehen, ohne einen die Suche. */
  const [blicke, setzeBlicke] = useState<readonly Blick[]>([]);
  // Held here because the search is unmounted while a station is shown; on return the ware, side
  // and text are still there.
  const [suche, setzeSuche] = useState<Suchstand>({ ware: null, seite: "kaufen", ortText: "" });
  const gezeigt = useRef<string | null>(null);
  const blick = blicke.at(-1);
  useEffect(
    () => () => {
      // After unmounting no key matches any more, so a late refresh finds its station no longer
      // shown.
      gezeigt.current = null;
    },
    [],
  );

  const gehe = (weg: readonly Blick[]) => {
    // Every change of path goes through here, which keeps the ref in step with the last entry.
    // With the path A, B, going back leaves A; going back again leaves an empty path, which shows
    // the search.
    gezeigt.current = weg.at(-1)?.schluessel ?? null;
    setzeBlicke(weg);
    window.scrollTo(0, 0);
  };
  const zeigeBahnhof = (schluessel: string, weg: readonly Blick[]) => {
    const auskunft = spiel.preisauskunft(schluessel, true);
    // Without price data the path is emptied, which leads back to the search.
    gehe(auskunft ? [...weg, { schluessel, auskunft }] : []);
    if (!auskunft) return;
    // Swaps the last entry only, so it is right only while this station is still on top; the check
    // passed along below answers that.
    const ersetze = (frische: Auskunft) =>
      setzeBlicke((alle) => [...alle.slice(0, -1), { schluessel, auskunft: frische }]);
    void frischeHandelswege(spiel, schluessel, auskunft, () => gezeigt.current === schluessel, ersetze);
  };

  return (
    <section className="ansicht preise" aria-label={blick ? `Preise in ${blick.auskunft.bahnhof}` : "Preisauskunft"}>
      <Preiskopf
        zurueck={blick ? (blicke.at(-2)?.auskunft.bahnhof ?? "Karte") : "Personal"}
        titel={blick?.auskunft.bahnhof}
        beiZurueck={() => (blick ? gehe(blicke.slice(0, -1)) : beiZurueck())}
      />
      {blick ? (
        <Bahnhofspreise
          key={blick.schluessel}
          {...{ spiel, anzeige, aktualisiere }}
          {...blick}
          beiWahl={(schluessel) => zeigeBahnhof(schluessel, blicke)}
        />
      ) : (
        <Preissuche
          spiel={spiel}
          anzeige={anzeige}
          suche={suche}
          beiSuche={(neu) => setzeSuche((alt) => ({ ...alt, ...neu }))}
          beiWahl={(schluessel) => zeigeBahnhof(schluessel, [])}
        />
      )}
    </section>
  );
}
