/*
 * Offers to tow a standing train to its home depot or to a nearby choice of stations, inside a
 * section that folds open. Each render asks the game anew which offers hold, and the costly search
 * for stations waits until the section is open. An offer is confirmed by a question first; then
 * the game does the towing, the result becomes the message and the caller refreshes. That refresh
 * can make the offers vanish, so the message is kept apart from them.
 */
import { useState } from "react";
import { holeFehlenderVorrat } from "../../lauf/schaden/bergung.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Meldung } from "../bausteine/Meldung.tsx";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { schleppkosten } from "../fahrt/schleppknoepfe.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/** Holt den Zug nach Hause oder zurück zu einem Bahnhof, auch ohne Not. */
export function Schleppwahl({ spiel, aktualisiere }: Angaben) {
  const [meldung, setzeMeldung] = useState("");
  const heim = spiel.heimAngebot();
  // A derailed train does not count here, nor does one that is still moving.
  const unterwegs = spiel.steht && !spiel.imBahnhof() && !spiel.zustand.zugEntgleist;
  // At a station the train counts as stuck only if a supply is missing; out on the line, standing
  // still is enough.
  const liegtFest = unterwegs || (spiel.steht && holeFehlenderVorrat(spiel.zustand) !== null);
  // Starts open if the home offer comes with a reason. Later changes of that reason do not move
  // it; the player's folding does.
  const [auf, setzeAuf] = useState(Boolean(heim?.grund));
  // After a successful tow both offers may be gone. The message must still be shown then, or the
  // player would get no answer. The hooks stand above this return because React needs them in the
  // same order on each render.
  if (!heim && !unterwegs) return meldung ? <Meldung>{meldung}</Meldung> : null;
  // Die Ziele zu suchen kostet Zeit: nur wer aufklappt, fragt danach.
  const ziele = auf && liegtFest ? spiel.abschleppZiele(unterwegs) : [];

  const heimpreis = heim && (heim.euro > 0 ? euroText(heim.euro) : "kostenlos");
  const melde = (text: string) => {
    setzeMeldung(text);
    aktualisiere();
  };
  return (
    <details
      className="schleppwahl"
      data-teil="heimschleppen"
      open={auf}
      onToggle={({ currentTarget }) => {
        // Copies the state of the native element back into React. Opening it thereby causes the
        // render in which the stations are searched.
        setzeAuf(currentTarget.open);
        // Am Telefon lägen die Angebote sonst unter dem Fuß der Tafel.
        if (currentTarget.open) requestAnimationFrame(() => currentTarget.scrollIntoView({ block: "start" }));
      }}
    >
      {/* Am Bahnsteig liegt nur fest, wem Kohle oder Wasser fehlt: sonst ist es der Weg nach Hause. */}
      <summary>{liegtFest ? "Abschleppen lassen" : "Ins Startdepot schleppen lassen"}</summary>
      {heim && (
        <>
          {heim.grund && <p>{heim.grund}.</p>}
          <Rueckfrage
            knopf={`Ins Startdepot schleppen · ${heimpreis}`}
            frage={`Nach ${heim.ziel} schleppen lassen (${heimpreis})?${heim.verliert ? ` ${heim.verliert}.` : ""}`}
            ja="Schleppen lassen"
            beiJa={() => {
              const { erfolg, grund } = spiel.heimholen();
              melde(erfolg ? `Der Zug steht in ${heim.ziel}.` : (grund ?? "Das geht gerade nicht."));
            }}
          />
        </>
      )}
      {ziele.map(({ ziel, euro, lokschuppen }) => {
        // The button shows the total from this calculation, not the bare towing price of the
        // offer, and the same calculation decides whether it is locked.
        const { gesamtEuro, reisende, ladung, aus } = schleppkosten(spiel, euro, spiel.zustand.spielerGeldEuro);
        const nimmt = ladung && ` Die Bahn nimmt dafür ${ladung.text} zum Viertelpreis.`;
        const abbruch = ladung?.abbruch && ` ${ladung.abbruch}.`;
        return (
          <Rueckfrage
            key={ziel}
            knopf={`Nach ${ziel} schleppen${lokschuppen ? " (Lokschuppen)" : ""} · ${euroText(gesamtEuro)}`}
            frage={`Zurück nach ${ziel} schleppen lassen?${reisende}${nimmt ?? ""}${abbruch ?? ""}`}
            ja="Schleppen lassen"
            gesperrt={aus}
            beiJa={() => {
              // Uses the same flag as the search for the stations, so that offer and towing start
              // from the same situation. On failure the game's own hint is read after the call,
              // with a general sentence as fallback.
              const geschleppt = spiel.pfropfenAbschleppen(unterwegs, ziel);
              melde(geschleppt ? `Der Zug steht in ${ziel}.` : (spiel.hinweis?.detail ?? "Das geht gerade nicht."));
            }}
          />
        );
      })}
      {meldung && <Meldung>{meldung}</Meldung>}
    </details>
  );
}
