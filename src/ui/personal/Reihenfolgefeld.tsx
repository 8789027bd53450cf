/*
 * Draws the train as a row of buttons and moves the selected vehicle one place at a time. The
 * order itself belongs to the game: each render asks for it anew, and a move goes to the game,
 * which may refuse it with a reason. Only the selection and the last refusal are kept here. An
 * obstacle locks the row and takes the place of the position text and the refusal.
 */
import { type CSSProperties, useState } from "react";
import type { Reihenfahrzeug } from "../../spiel/depot/wagendepot.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { bauwagenHinweise } from "../../zug/bau/bauwagen.ts";
import { BLANK, grundfarbeVon, holeLokFarbmodell } from "../../zug/lok/farbmodelle.ts";
import type { Reihenschluessel } from "../../zug/wagen/zugreihe.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { fahrzeugzeichen, ZEICHEN_HOEHE } from "./reihenzeichen.ts";
import "./reihenfolge.css";

/** px je Einheit: so ist jedes Fahrzeug groß genug für einen Finger */
const ZEICHEN_MASSSTAB = 2.1;
/** Das Feld eines Fahrzeugs ragt beiderseits eine Einheit über sein Zeichen. */
const RAND = 1;

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/** Der ganze Zug auf einer Zeile, vorn rechts; ein Fahrzeug antippen und Platz für Platz verschieben. */
export function Reihenfolgefeld({ spiel, aktualisiere }: Angaben) {
  // Remembers the key and not the position, so the selection travels with the vehicle when it
  // moves.
  const [gewaehlt, setzeGewaehlt] = useState<Reihenschluessel | null>(null);
  const [absage, setzeAbsage] = useState<string | null>(null);
  const { fahrzeuge, hindernis } = spiel.zugReiheAuskunft();
  // -1 stands for no selection, an obstacle, or a vehicle that has left the train. Both move
  // buttons are locked then, so verschiebe runs with a real place.
  const platz = hindernis ? -1 : fahrzeuge.findIndex(({ schluessel }) => schluessel === gewaehlt);
  // Place 0 is the front, so 1 moves towards the rear and -1 towards the front.
  const verschiebe = (schritt: -1 | 1) => {
    const { erfolg, grund } = spiel.stelleZugReihe(platz, schritt);
    // A successful move also clears the refusal left by an earlier one.
    setzeAbsage(erfolg ? null : (grund ?? null));
    aktualisiere();
  };
  const lok = spiel.zustand.aktuellerZugtypName;
  const anstrich = holeLokFarbmodell(spiel.zustand, lok);
  // The russisch mark goes before the paint's own colour; without either, the locomotive's basic
  // colour applies. The stylesheet gets the result as a custom property.
  const lack = anstrich?.russisch ? BLANK.russisch : (anstrich?.farbe ?? grundfarbeVon(lok));
  return (
    <div className="reihenfolge" style={{ "--lack": lack } as CSSProperties}>
      <fieldset className="reihenzug" aria-label="Der Zug von vorn nach hinten" disabled={hindernis !== null}>
        {fahrzeuge.map((fahrzeug, i) => (
          <Fahrzeugtaste
            key={fahrzeug.schluessel}
            fahrzeug={fahrzeug}
            gewaehlt={i === platz}
            beiDruck={() => setzeGewaehlt(i === platz ? null : fahrzeug.schluessel)}
          />
        ))}
      </fieldset>
      <p role="status">{hindernis ?? standort(fahrzeuge, platz)}</p>
      <div className="tasten">
        <Knopf
          aria-label="Nach hinten"
          disabled={platz < 0 || platz === fahrzeuge.length - 1}
          onClick={() => verschiebe(1)}
        >
          ◀
        </Knopf>
        <Knopf aria-label="Nach vorn" disabled={platz <= 0} onClick={() => verschiebe(-1)}>
          ▶
        </Knopf>
      </div>
      {absage && !hindernis && <Meldung art="absage">{absage}</Meldung>}
      {bauwagenHinweise(fahrzeuge.map(({ schluessel }) => schluessel)).map(({ text, rot }) => (
        <p key={text} className={rot ? "verlust" : "leise"}>
          {text}
        </p>
      ))}
    </div>
  );
}

/**
 * Names the place counted from the front, starting at one: place 2 reads "3. von vorn". Place -1
 * finds no vehicle and gives the prompt instead.
 */
export function standort(fahrzeuge: readonly Pick<Reihenfahrzeug, "name" | "rot">[], platz: number): string {
  const fahrzeug = fahrzeuge[platz];
  if (!fahrzeug) return "Fahrzeug antippen, um es umzustellen – vorn ist rechts";
  const wo = platz === 0 ? "vorn" : `${platz + 1}. von vorn`;
  // The filter removes a missing red note, so no separator is left hanging at the end.
  return [fahrzeug.name, wo, fahrzeug.rot].filter(Boolean).join(" · ");
}

interface Tastenangaben {
  fahrzeug: Reihenfahrzeug;
  gewaehlt: boolean;
  beiDruck: () => void;
}

/**
 * Keeps no state of its own; whether it is pressed comes from the row. The drawing is hidden from
 * screen readers, so the label has to carry the name.
 */
function Fahrzeugtaste({ fahrzeug, gewaehlt, beiDruck }: Tastenangaben) {
  const { schluessel, gut, name, rot } = fahrzeug;
  const { breite, formen } = fahrzeugzeichen(schluessel, gut);
  // One unit of margin on both sides: a symbol 20 wide gives 22, drawn 46.2 px wide. The viewBox
  // starts at -1 so that the symbol stays in the middle.
  const weite = breite + 2 * RAND;
  return (
    <button
      type="button"
      className={rot ? "reihe-rot" : undefined}
      aria-label={name}
      aria-pressed={gewaehlt}
      onClick={beiDruck}
    >
      <svg
        className="reihenzeichen"
        viewBox={`${-RAND} 0 ${weite} ${ZEICHEN_HOEHE}`}
        width={weite * ZEICHEN_MASSSTAB}
        height={ZEICHEN_HOEHE * ZEICHEN_MASSSTAB}
        aria-hidden="true"
      >
        {formen.map(({ ton, d, strich }) => (
          <path
            key={d}
            className={strich ? `zeichen-strich zeichen-${ton}` : `zeichen-${ton}`}
            d={d}
            strokeWidth={strich}
          />
        ))}
      </svg>
    </button>
  );
}
