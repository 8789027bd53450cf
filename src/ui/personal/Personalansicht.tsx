/*
 * Shows the staff as one card per role and swaps the whole view for the price list on request. The
 * rows are a snapshot from the game, renewed every second and right after each action, so the
 * cards themselves hold no state. Actions run through one function that also tells the surrounding
 * view to refresh.
 */
import { useEffect, useState } from "react";
import { Preisauskunft } from "../auskunft/Preisauskunft.tsx";
import { haltZusammen } from "../bausteine/umbruch.ts";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { lohnsummeText, ruheText } from "./personaltexte.ts";
import { Rollenkarte } from "./Rollenkarte.tsx";
import "./personal.css";

/** Löhne und Erfahrung wachsen, während der Spieler sie liest. */
const TAKT_MS = 1000;

/** Die Leute im Zug: einstellen, ruhen lassen, schulen. */
export function Personalansicht({ spiel, anzeige, aktualisiere }: Omit<Ansichtsangaben, "quelle">) {
  const [zeilen, setzeZeilen] = useState(() => spiel.personal());
  const [zeigtPreise, setzeZeigtPreise] = useState(false);
  useEffect(() => {
    const takt = setInterval(() => setzeZeilen(spiel.personal()), TAKT_MS);
    // Stops the timer when the view closes or another game comes in; otherwise old timers would go
    // on setting rows.
    return () => clearInterval(takt);
  }, [spiel]);

  /** Beide Ansichten beginnen oben: mit der Suche, mit dem Lohn. */
  const wechsle = (zuPreisen: boolean) => {
    setzeZeigtPreise(zuPreisen);
    window.scrollTo(0, 0);
  };
  // Stands after the hooks, since React needs them in the same order on each render. The timer
  // keeps running behind the price list.
  if (zeigtPreise) {
    return <Preisauskunft {...{ spiel, anzeige, aktualisiere }} beiZurueck={() => wechsle(false)} />;
  }
  // The action has to come first, because the rows read afterwards must already show its result.
  const tue = (handlung: () => unknown) => {
    handlung();
    setzeZeilen(spiel.personal());
    aktualisiere();
  };
  const ausgeruhtS = spiel.zustand.ausgeruhtS ?? 0;
  // The first role in the list that is not hired and affordable gets the highlighted button. A fee
  // equal to the money still counts; if nobody fits, no card is highlighted.
  const naechster = zeilen.find(
    ({ angestellt, gebuehr }) => !angestellt && gebuehr <= spiel.zustand.spielerGeldEuro,
  )?.rolle;
  return (
    <section className="ansicht" aria-label="Personal">
      <div className="ansicht-kopf">
        <h2>Personal</h2>
        <p>
          {lohnsummeText(zeilen)}
          <br />
          <span className={ausgeruhtS > 0 ? "gewinn" : "leise"}>{haltZusammen(ruheText(ausgeruhtS))}</span>
        </p>
      </div>
      <div className="mannschaft">
        {zeilen.map((zeile) => (
          <Rollenkarte
            key={zeile.rolle}
            spiel={spiel}
            zeile={zeile}
            haupt={zeile.rolle === naechster}
            tue={tue}
            beiPreisen={() => wechsle(true)}
          />
        ))}
      </div>
    </section>
  );
}
