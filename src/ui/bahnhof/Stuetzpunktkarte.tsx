/*
 * Buys, returns and uses up the special wagons from which depots and locomotive stations are
 * built. The path runs over several stops: buy the wagon at a depot, haul it to another station,
 * pay for the building there. depotAuskunft and lokstationAuskunft describe what is possible at
 * the present stop, and the two button groups turn that into actions. Both report through one
 * shared message area at the foot of the card.
 */
import type { Depotauskunft, Lokstationsauskunft } from "../../spiel/depot/depots.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { DEPOTWAGEN_KG } from "../../zug/wagen/zugreihe.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { tonnenText, verbinde } from "./formate.ts";
import { Handlung } from "./Handlung.tsx";
import { type Ergebnisanzeige, nutzeErgebnis } from "./nutzeErgebnis.tsx";
import { freiePlaetzeText, keinDepotHierText, stuetzpunktKurz, suchtDepotplatz } from "./stuetzpunkttexte.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

/**
 * The buttons for the depot wagon. bau, wagenKauf and wagenRueckgabe are each null when the step
 * is allowed; otherwise they hold the reason, which locks the button and takes the place of its
 * usual description.
 */
function Depottasten({
  spiel,
  auskunft,
  zeige,
}: { spiel: Spiel; auskunft: Depotauskunft } & Pick<Ergebnisanzeige, "zeige">) {
  // At a depot, a return that is not possible stays visible but locked, with its reason; elsewhere
  // the return button is left out in that case. Building is offered where there is no depot yet
  // and the place is suitable, buying where a depot stands and no depot wagon is on the train.
  const { bahnhof, hat, baubar, depotwagenDabei, wagenKauf, wagenRueckgabe, bau, freieOrte } = auskunft;
  const wagenpreis = euroText(auskunft.wagenPreisEuro);
  // The building is paid for on top of the wagon, which it uses up: a wagon at 1,000 and a
  // building at 4,000 come to 5,000 in total.
  const baupreis = euroText(auskunft.bauPreisEuro);
  return (
    <>
      {depotwagenDabei && (hat || !wagenRueckgabe) && (
        <Handlung
          name="Depotwagen abgeben"
          detail={verbinde([`+${wagenpreis}`, wagenRueckgabe ?? "der volle Kaufpreis zurück"])}
          gesperrt={wagenRueckgabe !== null}
          beiDruck={() => zeige(spiel.gibDepotwagenAb(), `Depotwagen abgegeben – ${wagenpreis} zurück`)}
        />
      )}
      {!hat && baubar && (
        <Handlung
          name="Depot bauen"
          haupt={bau === null}
          detail={verbinde([baupreis, bau ?? "der Depotwagen wird verbraucht"])}
          gesperrt={bau !== null}
          beiDruck={() => zeige(spiel.baueDepot(), `Depot ${bahnhof} gebaut`)}
        />
      )}
      {suchtDepotplatz(auskunft) && <Handlung name="Depot bauen" detail={keinDepotHierText(auskunft)} gesperrt />}
      {hat && !depotwagenDabei && (
        <Handlung
          name="Depotwagen kaufen"
          detail={verbinde([
            wagenpreis,
            wagenKauf ??
              `${tonnenText(DEPOTWAGEN_KG)}, ${freiePlaetzeText(auskunft)} · der Bau des Depots kostet dann noch ${baupreis}`,
          ])}
          gesperrt={wagenKauf !== null}
          beiDruck={() => {
            // The places come from the information read before the purchase, and the message lists
            // them as the remaining sites.
            const orte = freieOrte.map(({ name }) => name).join(", ");
            zeige(spiel.kaufeDepotwagen(), `Depotwagen angehängt – bauen lässt sich ein Depot noch in ${orte}`);
          }}
        />
      )}
    </>
  );
}

/**
 * The buttons for the station wagon, with the same null-or-reason fields as for the depot wagon.
 * One difference: a return that is not possible hides the button here, so its reason is not shown.
 */
function Stationstasten({
  spiel,
  auskunft,
  zeige,
}: { spiel: Spiel; auskunft: Lokstationsauskunft } & Pick<Ergebnisanzeige, "zeige">) {
  // Buying needs a depot at this stop, building needs a stop with neither depot nor locomotive
  // station. With the wagon on the train, a depot therefore offers at most its return.
  const { bahnhof, depot, lokstation, wagenDabei, wagenKg, wagenKauf, wagenRueckgabe, bau } = auskunft;
  const wagenpreis = euroText(auskunft.wagenPreisEuro);
  const baupreis = euroText(auskunft.bauPreisEuro);
  return (
    <>
      {wagenDabei && !wagenRueckgabe && (
        <Handlung
          name="Stationswagen abgeben"
          detail={`+${wagenpreis} · der volle Kaufpreis zurück`}
          beiDruck={() => zeige(spiel.gibStationswagenAb(), `Stationswagen abgegeben – ${wagenpreis} zurück`)}
        />
      )}
      {!depot && !lokstation && wagenDabei && (
        <Handlung
          name="Lokstation bauen"
          haupt={bau === null}
          detail={verbinde([baupreis, bau ?? "der Stationswagen wird verbraucht"])}
          gesperrt={bau !== null}
          beiDruck={() => zeige(spiel.baueLokstation(), `Lokstation ${bahnhof} gebaut`)}
        />
      )}
      {depot && !wagenDabei && (
        <Handlung
          name="Stationswagen kaufen"
          detail={verbinde([
            wagenpreis,
            wagenKauf ??
              `${tonnenText(wagenKg)}, baut eine Lokstation an jedem Bahnhof ohne Depot · der Bau kostet dann noch ${baupreis}`,
          ])}
          gesperrt={wagenKauf !== null}
          beiDruck={() =>
            zeige(
              spiel.kaufeStationswagen(),
              "Stationswagen angehängt – an jedem Bahnhof ohne Depot lässt sich jetzt eine Lokstation bauen",
            )
          }
        />
      )}
    </>
  );
}

function Stuetzpunkt({ spiel, aktualisiere }: Angaben) {
  // One result display serves both groups, so a new result from either appears in the same place.
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // Either piece of information may be missing; its button group is then left out while the other
  // still works.
  const depot = spiel.depotAuskunft();
  const station = spiel.lokstationAuskunft();
  // The effects of a depot wagon on the train are worked out and shown just when it could be
  // bought now: a depot here, no such wagon attached and no obstacle to buying.
  const zeigtWirkung = depot?.hat && !depot.depotwagenDabei && !depot.wagenKauf;
  return (
    <div className="handlungen">
      {depot?.hat && <p className="leise">Lok wechseln und Zubehör im Menü „Depot“.</p>}
      {station?.lokstation && <p className="leise">Lok wechseln im Menü „Depot“, auch unter Dampf.</p>}
      {depot && <Depottasten spiel={spiel} auskunft={depot} zeige={zeige} />}
      {station && <Stationstasten spiel={spiel} auskunft={station} zeige={zeige} />}
      {zeigtWirkung &&
        spiel.depotwagenWirkung().map(({ stufe, text }) => (
          <p key={text} className={`hinweis-${stufe}`}>
            {text}
          </p>
        ))}
      {meldung}
    </div>
  );
}

/** Depot und Lokstation: was hier steht und was hier entstehen kann. */
export function Stuetzpunktkarte(angaben: Angaben) {
  const depot = angaben.spiel.depotAuskunft();
  const station = angaben.spiel.lokstationAuskunft();
  // The card disappears only when both are missing; one is enough to show it.
  if (!depot && !station) return null;
  return (
    <Klappkarte titel="Stützpunkt" teil="stuetzpunkt" kurz={stuetzpunktKurz(depot, station)}>
      <Stuetzpunkt {...angaben} />
    </Klappkarte>
  );
}
