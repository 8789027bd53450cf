/*
 * Top component of the car view, which reads the depot state from `spiel` on each render and hands
 * it to the sections. Results of game calls come back to `zeige`, which keeps the reason of a
 * refusal and calls `aktualisiere`, or to `zeigeMitGlanz`, which also counts a success. That count
 * drives an effect that switches the glow on for a limited time.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import { istHandy } from "../../stand/geraet.ts";
import { Meldung } from "../bausteine/Meldung.tsx";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { BauwagenAbschnitt } from "./BauwagenAbschnitt.tsx";
import { DepotwagenAbschnitt } from "./DepotwagenAbschnitt.tsx";
import { GueterwagenAbschnitt } from "./GueterwagenAbschnitt.tsx";
import { Personenwagendepot } from "./Personenwagendepot.tsx";
import { Personenwagenkauf } from "./Personenwagenkauf.tsx";
import { zugwagen } from "./wagentexte.ts";
import { Zugabschnitt } from "./Zugabschnitt.tsx";
import "./depot.css";
import "./wagen.css";

/**
 * Milliseconds the glow lasts after the latest success.
 */
const GLANZ_MS = 3000;

/** Der Zug und alle Wagen: umstellen, an- und abhängen, kaufen und verkaufen. */
export function Wagendepot({ spiel, aktualisiere }: Pick<Ansichtsangaben, "spiel" | "aktualisiere">) {
  const stand = spiel.wagenDepot();
  const [meldung, setzeMeldung] = useState<string | null>(null);
  /** zählt, was gelungen ist; solange `glaenzt`, leuchtet der Speisewagen mit allen, die er bedient */
  const [gelungen, setzeGelungen] = useState(0);
  const [glaenzt, setzeGlaenzt] = useState(false);
  // `istHandy` is passed as initializer, so it is asked once on mounting and the layout stays the
  // same while the view is open.
  const [handy] = useState(istHandy);
  // Remembers the count from the first render, so the effect can tell mounting from a success;
  // otherwise the glow would start on opening the view.
  const erster = useRef(gelungen);

  const zeige = useCallback(
    ({ erfolg, grund }: Aktionsergebnis) => {
      // A success clears an older refusal, and a failure without `grund` leaves no message either.
      setzeMeldung(erfolg ? null : (grund ?? null));
      aktualisiere();
    },
    [aktualisiere],
  );
  const zeigeMitGlanz = (ergebnis: Aktionsergebnis) => {
    zeige(ergebnis);
    if (ergebnis.erfolg) setzeGelungen((nr) => nr + 1);
  };
  useEffect(() => {
    if (gelungen === erster.current) return;
    setzeGlaenzt(true);
    const ende = setTimeout(() => setzeGlaenzt(false), GLANZ_MS);
    // A second success after 1000 ms cancels the first timer, so the glow ends 3000 ms after the
    // second one and not in the middle of it.
    return () => clearTimeout(ende);
  }, [gelungen]);

  const wagen = zugwagen(spiel.zugReiheAuskunft().fahrzeuge, stand.imZug);
  const haengeAb = (schluessel: string) => {
    // The fallback object leaves both fields undefined, so a key that matches no car of the train
    // does nothing.
    const { gueterwagen, personen } = wagen.find((w) => w.schluessel === schluessel) ?? {};
    if (gueterwagen) zeige(spiel.haengeGueterwagenAb(gueterwagen.nr));
    else if (personen) zeige(spiel.haengeWagenAb(personen.index));
  };
  const handlung = { spiel, beiErgebnis: zeigeMitGlanz };
  // `glanz` is the parity of the count: the first success gives 1, the second 0, so the value
  // changes even while the glow is still on.
  return (
    <div className="wagendepot">
      {stand.hindernis && <Meldung>{stand.hindernis}</Meldung>}
      {meldung && (
        <div className="depot-meldung">
          <Meldung art="absage">{meldung}</Meldung>
        </div>
      )}
      <Zugabschnitt
        {...handlung}
        stand={stand}
        wagen={wagen}
        handy={handy}
        glanz={glaenzt ? ((gelungen % 2) as 0 | 1) : null}
        beiSchlicht={zeige}
      />
      {!stand.hindernis && <Personenwagendepot {...handlung} stand={stand} beiSchlicht={zeige} />}
      <GueterwagenAbschnitt {...handlung} ziehbar={!handy} beiAbhaengen={haengeAb} />
      <BauwagenAbschnitt {...handlung} />
      <DepotwagenAbschnitt {...handlung} />
      <Personenwagenkauf {...handlung} stand={stand} />
    </div>
  );
}
