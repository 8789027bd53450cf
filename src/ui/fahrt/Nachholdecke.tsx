/*
 * Polls the game for its catch-up progress and covers the view until offline() returns null. The
 * children are mounted only then, or at once if there was nothing to catch up.
 */
import { type ReactNode, useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";

const ALLE_MS = 100;

/**
 * Rounds to whole minutes before splitting off hours, so 3599 s gives "1 h 0 min" and never "60
 * min"; 5400 s gives "1 h 30 min".
 */
export function nachholDauer(sekunden: number): string {
  const minuten = Math.round(sekunden / 60);
  return minuten < 60 ? `${minuten} min` : `${Math.floor(minuten / 60)} h ${minuten % 60} min`;
}

type Nachholstand = ReturnType<Spiel["offline"]>;

const prozent = (stand: Nachholstand) => stand && Math.round(stand.anteil * 100);

/** Deckt das Bild zu, solange der Lokführer die geschlossene Zeit nachfährt. Erst danach beginnt die Landschaft zu laden. */
export function Nachholdecke({ spiel, children }: { spiel: Spiel; children: ReactNode }) {
  const [stand, setzeStand] = useState(() => spiel.offline());
  // Only ever goes from false to true: once mounted, the children stay, even if a later poll
  // reports progress again.
  const [bildDa, setzeBildDa] = useState(stand === null);
  useEffect(() => {
    const uhr = setInterval(() => {
      const neu = spiel.offline();
      // Keeping the old object while the rounded percentage is unchanged spares React a render.
      // Null stays distinct from 0, so the end is noticed even then.
      setzeStand((alt) => (prozent(alt) === prozent(neu) ? alt : neu));
      if (neu === null) setzeBildDa(true);
    }, ALLE_MS);
    return () => clearInterval(uhr);
  }, [spiel]);
  return (
    <>
      {bildDa && children}
      {stand && (
        <div className="nachholen">
          <span
            className="nachholen__balken"
            role="progressbar"
            aria-label="Nachgefahren"
            aria-valuemin={0}
            aria-valuemax={100}
            aria-valuenow={prozent(stand) ?? 0}
          >
            <i style={{ width: `${prozent(stand)}%` }} />
          </span>
          <p>Der Lokführer fährt die Zeit nach, die das Spiel zu war ({nachholDauer(stand.offlineS)})</p>
        </div>
      )}
    </>
  );
}
