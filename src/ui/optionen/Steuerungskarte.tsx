/*
 * Lets the player choose between direct and indirect control, and which manual tasks to take on.
 * The game object holds the truth and changes without React noticing, so each handler writes to it
 * first and then updates state or forces a redraw. A refused choice, or a driver who is not
 * working, brings up a message with a way to the staff view.
 */
import { useReducer, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { arbeitet } from "../../zug/personal/personal.ts";
import { Auswahl } from "../bausteine/Auswahl.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import type { Optionsangaben } from "../start/ansichten.ts";
import { HANDARBEITEN } from "./handarbeit.ts";
import { Schalterzeile } from "./Schalterzeile.tsx";

const WERTE = [
  { wert: "direkt", text: "Direkt" },
  { wert: "indirekt", text: "Indirekt" },
] as const;

function Handarbeiten({ spiel }: Pick<Optionsangaben, "spiel">) {
  // gilt reads from the game on each render, so a bare counter is enough to show a changed switch.
  const [, zeichneNeu] = useReducer((nr: number) => nr + 1, 0);
  // While this is true, the tasks marked amKessel are hidden.
  const faehrtSelbst = spiel.zustand.bisHalt === true;
  return (
    <ul className="schalter">
      {HANDARBEITEN.filter(({ amKessel }) => !(amKessel && faehrtSelbst)).map(({ titel, an, aus, gilt, stelle }) => (
        <Schalterzeile
          key={titel}
          titel={titel}
          text={gilt(spiel) ? an : aus}
          an={gilt(spiel)}
          beiSchalten={() => {
            stelle(spiel, !gilt(spiel));
            zeichneNeu();
          }}
        />
      ))}
    </ul>
  );
}

/**
 * Picks the reason in order: not employed, contract resting, and otherwise money. The last one is
 * a remainder, so call this only when the driver is known to be missing or idle.
 */
function fuehrerFehlt({ zustand }: Spiel): string {
  const { lokfuehrer } = zustand.personal;
  if (!lokfuehrer.angestellt) return "Dafür brauchst du einen Lokführer.";
  return lokfuehrer.ruht ? "Der Vertrag deines Lokführers ruht." : "Ohne Geld arbeitet dein Lokführer nicht.";
}

/** Wer Regler und Bremse bedient: der Spieler oder sein Lokführer. */
export function Steuerungskarte({ spiel, zurFahrt, zumPersonal }: Optionsangaben) {
  const [wahl, setzeWahl] = useState(spiel.zustand.steuerung === "indirekt" ? "indirekt" : "direkt");
  const [geaendert, setzeGeaendert] = useState(false);
  const [abgelehnt, setzeAbgelehnt] = useState(false);
  const indirekt = wahl === "indirekt";
  // Covers two cases: the game just refused the change, or indirect control is set but the driver
  // has stopped working.
  const ohneFuehrer = abgelehnt || (indirekt && !arbeitet(spiel.zustand.personal.lokfuehrer));
  return (
    <>
      <Auswahl
        name="Steuerung"
        werte={WERTE}
        gewaehlt={wahl}
        beiWahl={(neu) => {
          // setzeSteuerung reports whether the change was accepted. If "indirekt" is refused, the
          // message appears although the choice still stands on "direkt".
          setzeAbgelehnt(!spiel.setzeSteuerung(neu === "indirekt"));
          // Takes over what the game now holds, not what was clicked, so a refused choice jumps
          // back.
          setzeWahl(spiel.zustand.steuerung === "indirekt" ? "indirekt" : "direkt");
          // Set even after a refusal, but the way back to the drive stays hidden as long as the
          // driver message shows.
          setzeGeaendert(true);
        }}
      />
      <p className="leise">
        {indirekt
          ? "Am Handrad stellst du das Tempo ein, der Lokführer bedient Regler und Bremse."
          : "Du bedienst Regler und Bremse selbst."}
      </p>
      {ohneFuehrer && (
        <Meldung art="achtung">
          {fuehrerFehlt(spiel)}{" "}
          <Knopf art="text" onClick={zumPersonal}>
            Zum Personal ›
          </Knopf>
        </Meldung>
      )}
      {geaendert && !ohneFuehrer && (
        <Knopf art="text" onClick={zurFahrt}>
          Zur Fahrt ›
        </Knopf>
      )}
      <Handarbeiten spiel={spiel} />
    </>
  );
}
