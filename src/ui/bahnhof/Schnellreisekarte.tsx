/*
 * Takes the player by rail to another depot, where the journey goes on with a locomotive kept
 * there. schnellreiseAuskunft supplies destinations, prices, a waiting time and a possible
 * obstacle; the card and its content both drop depots without a locomotive and show nothing if
 * none is left. The choice of destination and locomotive lives in merk, outside React, so a change
 * there needs a redraw by hand. Passengers on board can be let out first, after a confirmation.
 */
import { useEffect, useReducer } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { ganzeZahl, zaehle } from "../bausteine/zahlen.ts";
import { verbinde } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { Lokauswahl } from "./Lokauswahl.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { Zieldepotwahl } from "./Zieldepotwahl.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * Interval between redraws while a wait is running, in milliseconds.
 */
const WARTEN_ZEIGEN_MS = 30_000;

/** Überdauert das Schließen des Bahnhofs, gilt aber nur an diesem Ort. */
const merk = { ort: "", ziel: "", lok: undefined as string | undefined };

/**
 * Draws nothing with nobody on board. Otherwise the cost is asked for before the confirmation, so
 * the compensation is named in advance; at 0 euros both the button and the question leave it out.
 */
function AlleAussteigen({ spiel, aktualisiere }: Angaben) {
  if (spiel.reisendeAnBord() <= 0) return null;
  const { anzahl, euro } = spiel.reisendeRausKosten();
  const einer = anzahl === 1;
  return (
    <Rueckfrage
      knopf={`Alle Reisenden aussteigen lassen${euro > 0 ? ` (${euroText(euro)} Entschädigung)` : ""}`}
      frage={`${einer ? "Einen Reisenden" : `${ganzeZahl(anzahl)} Reisende`} aussteigen lassen?${euro > 0 ? ` ${einer ? "Er bekommt" : "Sie bekommen"} ${euroText(euro)} Entschädigung.` : ""}`}
      ja="Ja, aussteigen lassen"
      beiJa={() => {
        // Ist der Zug inzwischen abgefahren, kostete es auch für die, die hier einstiegen.
        if (spiel.bahnhofHier()) spiel.reisendeRaus();
        // Redraws in either case, so that the button also goes away when the train has left and
        // nothing was done.
        aktualisiere();
      }}
    />
  );
}

function Schnellreise({ spiel, aktualisiere }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // A bare counter whose only use is to force a redraw. Inside this component it hides the
  // imported zaehle, which the card below uses for its text.
  const [, zaehle] = useReducer((nr: number) => nr + 1, 0);
  const auskunft = spiel.schnellreiseAuskunft();
  const wartet = (auskunft?.wartenMs ?? 0) > 0;

  // While a wait is running, redraws regularly so that the information is read anew; once the wait
  // is over, wartet turns false and the cleanup stops the timer. Depending on the boolean and not
  // on the milliseconds keeps the timer from restarting at each tick. The hook has to stand before
  // the early return below.
  useEffect(() => {
    if (!wartet) return;
    const takt = setInterval(zaehle, WARTEN_ZEIGEN_MS);
    return () => clearInterval(takt);
  }, [wartet]);

  // The filter guarantees at least one locomotive per destination, and the return below at least
  // one destination; ziele[0] and loks[0] rely on that.
  const ziele = auskunft?.ziele.filter(({ loks }) => loks.length > 0) ?? [];
  if (!auskunft || ziele.length === 0) return null;
  const { aktuellerBahnhofName: ort, spielerGeldEuro } = spiel.zustand;
  // At another station the remembered choice is dropped before it is read, so a destination picked
  // elsewhere does not carry over.
  if (merk.ort !== ort) Object.assign(merk, { ort, ziel: "", lok: undefined });
  const waehle = (neu: Partial<typeof merk>) => {
    Object.assign(merk, neu);
    zaehle();
  };
  // Depots left out by the filter: of 5 known depots with 3 on offer, the note at the bottom
  // mentions 2.
  const ohneLok = auskunft.ziele.length - ziele.length;
  const ziel = ziele.find(({ depot }) => depot === merk.ziel);
  // With no destination chosen yet, the first depot fills the locomotive list as a preview. The
  // button stays locked, because it looks at ziel and not at this fallback.
  const { name: zielname, loks } = ziel ?? ziele[0];
  // After a change of destination the remembered locomotive may not stand in the new depot; then
  // the first one there is taken.
  const lok = loks.find(({ schluessel }) => schluessel === merk.lok)?.schluessel ?? loks[0].schluessel;
  // A price equal to the cash in hand is still affordable: 100 euros pay for a 100 euro ticket,
  // but not for one at 101.
  const zuTeuer = ziel && ziel.preisEuro > spielerGeldEuro && "Das Geld reicht nicht";
  // The first reason wins: a general obstacle, then the missing destination, then the money. A
  // false or undefined result means the journey can start.
  const grund = auskunft.hindernis ?? (ziel ? zuTeuer : "erst ein Ziel wählen");

  return (
    <div className="handlungen">
      <p className="leise">
        Mit der Bahn zu einem anderen Depot – dort geht es mit einer eigenen Lok weiter, die schon einmal dort war. Die
        Lok von hier bleibt im Depot.{auskunft.hindernis && ` ${auskunft.hindernis}.`} Die Personenwagen bleiben hier im
        Depot.
      </p>
      <AlleAussteigen spiel={spiel} aktualisiere={aktualisiere} />
      <div className="schnellreise-wahl">
        <span>Nach</span>
        <Zieldepotwahl ziele={ziele} gewaehlt={ziel?.depot ?? ""} beiWahl={(depot) => waehle({ ziel: depot })} />
        <span>Lok</span>
        <Lokauswahl
          spiel={spiel}
          loks={loks}
          gewaehlt={lok}
          beiWahl={(neu) => waehle({ lok: neu })}
          titel={`Lok in ${zielname}`}
        />
      </div>
      <Handlung
        name={ziel ? `Nach ${ziel.name}` : "Reisen"}
        detail={verbinde([ziel && `${ganzeZahl(ziel.km)} km · Fahrkarten ${euroText(ziel.preisEuro)}`, grund])}
        haupt={!grund}
        gesperrt={Boolean(grund)}
        beiDruck={() => ziel && zeige(spiel.schnellreise(ziel.depot, lok))}
      />
      {ohneLok > 0 && (
        <p className="leise">
          {ohneLok === 1 ? "Ein weiteres Depot" : `${ohneLok} weitere Depots`} ohne eigene Lok – dorthin erst eine Lok
          bringen.
        </p>
      )}
      {meldung}
    </div>
  );
}

/** Ohne den Zug in ein anderes eigenes Depot. */
export function Schnellreisekarte(angaben: Angaben) {
  const zahl = angaben.spiel.schnellreiseAuskunft()?.ziele.filter(({ loks }) => loks.length > 0).length ?? 0;
  if (zahl === 0) return null;
  return (
    <Klappkarte titel="Schnellreise" teil="schnellreise" kurz={`zu ${zaehle(zahl, "Depot", "Depots")}`}>
      <Schnellreise {...angaben} />
    </Klappkarte>
  );
}
