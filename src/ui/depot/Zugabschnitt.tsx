/*
 * Builds the section for the coupled cars and bundles lock reasons, glow and actions into one
 * `Zugangaben` object, which the phone and desktop views share. Moves report to `beiErgebnis`,
 * uncoupling to `beiSchlicht`. A drop on the desktop view runs through `setzeAb`, which may couple
 * a car from the depot before placing it. Pressing a locked uncouple button on a passenger car
 * leaves the game alone and makes `Sperrgrund` appear afresh.
 */
import { useEffect, useRef, useState } from "react";
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Wagendepotauskunft } from "../../spiel/depot/wagendepot.ts";
import { bauwagenHinweise } from "../../zug/bau/bauwagen.ts";
import { speisewagenZuordnung } from "../../zug/reisende/speisewagen.ts";
import { istSpeisewagen } from "../../zug/wagen/personenwagen.ts";
import { LOK_SCHLUESSEL } from "../../zug/wagen/zugreihe.ts";
import { Wagenleiste } from "./Wagenleiste.tsx";
import { Wagenzug } from "./Wagenzug.tsx";
import { liesDepotladung, type Wagenhandlung } from "./wagenhandlung.ts";
import { type Zugwagen, zugfassung } from "./wagentexte.ts";
import { PersonenwagenBild } from "./ZugwagenBild.tsx";

interface Angaben extends Wagenhandlung {
  stand: Wagendepotauskunft;
  wagen: readonly Zugwagen[];
  handy: boolean;
  /** Wechselt mit jedem Erfolg, damit das Leuchten neu beginnt; null ohne. */
  glanz: 0 | 1 | null;
  /** Ergebnis ohne Leuchten */
  beiSchlicht: (ergebnis: Aktionsergebnis) => void;
}

export interface Zugangaben {
  wagen: readonly Zugwagen[];
  /**
   * Why the order cannot be changed, `null` when it can.
   */
  umstellen: string | null;
  /** warum kein Personenwagen abzuhängen ist */
  personenFest: string | null;
  /**
   * The same for freight cars, which have their own lock.
   */
  gueterFest: string | null;
  glaenzt: (wagen: Zugwagen) => 0 | 1 | null;
  /** Wagen dieser Art im Zug */
  gleiche: (wagen: Zugwagen) => number;
  /**
   * `schritt` -1 moves towards the front, 1 towards the rear.
   */
  beiVerschieben: (schluessel: string, schritt: -1 | 1) => void;
  beiAbhaengen: (wagen: Zugwagen, alle: boolean) => void;
}

/** Der Zug ohne die Lok, mit allem, was sich an ihm ändern lässt. */
export function Zugabschnitt({ spiel, stand, wagen, handy, glanz, beiErgebnis, beiSchlicht }: Angaben) {
  /** zählt Drücke auf gesperrtes „Abhängen“: jeder lässt den Grund neu aufblinken */
  const [gefragt, setzeGefragt] = useState(0);
  const { imZug, abhaengen, umstellen, reisende } = stand;
  // Looked up by `personen.index`; a value of 0 or more lets that car glow along with the dining
  // cars.
  const bedient = speisewagenZuordnung(imZug);
  const zug: Zugangaben = {
    wagen,
    umstellen,
    personenFest: abhaengen,
    gueterFest: spiel.gueterwagenDepot().abhaengen,
    glaenzt: ({ personen }) =>
      personen && (istSpeisewagen(personen.typ) || bedient[personen.index] >= 0) ? glanz : null,
    // With a, b, a in the train, a car of type a gives 2; a freight car gives 0.
    gleiche: ({ personen }) => (personen ? imZug.filter((typ) => typ === personen.typ).length : 0),
    beiVerschieben: (schluessel, schritt) => beiErgebnis(spiel.verschiebeAnhaenger(schluessel, schritt)),
    beiAbhaengen: ({ personen, gueterwagen }, alle) => {
      // Handled first because `abhaengen` concerns passenger cars and must not stop a freight car.
      if (gueterwagen) return beiSchlicht(spiel.haengeGueterwagenAb(gueterwagen.nr));
      if (!personen) return;
      // Counts the press instead of calling the game; the count is the key of `Sperrgrund`, so a
      // new element is mounted.
      if (abhaengen) return setzeGefragt((nr) => nr + 1);
      // All cars of a kind are removed by type, a single one by its index.
      beiSchlicht(alle ? spiel.haengeWagenartAb(personen.typ) : spiel.haengeWagenAb(personen.index));
    },
  };

  /** `gezogen` ist ein Wagen des Zuges oder einer aus dem Depot, der erst angehängt und dann umgestellt wird. */
  const setzeAb = (gezogen: string, platz: number) => {
    const ausDepot = liesDepotladung(gezogen);
    // Text that is no depot load is taken as the key of a car already in the train.
    if (!ausDepot) return beiErgebnis(spiel.setzeAnhaenger(gezogen, platz));
    const angehaengt = spiel.haengeGueterwagenAn(ausDepot.art, ausDepot.bremserhaus);
    // A refused coupling ends here, as there is no car to place.
    if (!angehaengt.erfolg) return beiErgebnis(angehaengt);
    // Asks the game again because `wagen` dates from before the coupling. The rearmost vehicle
    // other than the engine is taken as the new one, which relies on `haengeGueterwagenAn` adding
    // it at the end.
    const neuer = spiel.zugReiheAuskunft().fahrzeuge.findLast(({ schluessel }) => schluessel !== LOK_SCHLUESSEL);
    // One drop reports one result, so a successful coupling is not announced separately before the
    // placing.
    beiErgebnis(neuer ? spiel.setzeAnhaenger(neuer.schluessel, platz) : angehaengt);
  };

  // The uncoupling reason takes precedence; the one about the order matters only from two cars on.
  const grund = abhaengen ?? (wagen.length > 1 ? umstellen : null);
  return (
    <section className="karte">
      <h3>Im Zug</h3>
      <p className="leise">{zugfassung({ imZug, sitzwagen: spiel.sitzwagen(), wagenImZug: wagen.length, reisende })}</p>
      {wagen.length === 0 && handy ? (
        <div className="wagenleer">
          <PersonenwagenBild />
        </div>
      ) : handy ? (
        <Wagenleiste {...zug} />
      ) : (
        <Wagenzug {...zug} beiAbsetzen={setzeAb} />
      )}
      {bauwagenHinweise(spiel.zugReiheAuskunft().fahrzeuge.map(({ schluessel }) => schluessel)).map(({ text, rot }) => (
        <p key={text} className={rot ? "verlust" : "leise"}>
          {text}
        </p>
      ))}
      {wagen.length > 0 && grund && <Sperrgrund key={gefragt} text={grund} gefragt={gefragt > 0} />}
    </section>
  );
}

/** Steht mit jeder Frage neu da und rollt sich dabei einmal ins Bild. */
function Sperrgrund({ text, gefragt }: { text: string; gefragt: boolean }) {
  const zeile = useRef<HTMLParagraphElement>(null);
  // Each press mounts this component anew through its key, so the effect runs again although
  // `gefragt` stays true. Before the first press it is false and the page does not scroll.
  useEffect(() => {
    // Players who asked their system for less motion get a jump instead of smooth scrolling.
    const ruhig = matchMedia("(prefers-reduced-motion: reduce)").matches;
    if (gefragt) zeile.current?.scrollIntoView({ block: "nearest", behavior: ruhig ? "auto" : "smooth" });
  }, [gefragt]);
  return (
    <p className={gefragt ? "meldung sperrgrund" : "leise"} role="status" ref={zeile}>
      {text}
    </p>
  );
}
