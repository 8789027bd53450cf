/*
 * Offers the two wagons that carry the material for a new Depot or a Lokstation. Both are
 * described by the same record shape, filled from depotAuskunft() and lokstationAuskunft(), and
 * then drawn by one shared loop. Either answer can be null; prices then come from the constants
 * and the button gets a fixed reason text. Below the rows a list of effects appears when a
 * Depotwagen could be bought right now.
 */
import type { Depotauskunft } from "../../spiel/depot/depots.ts";
import { DEPOTWAGEN_PREIS_EURO, STATIONSWAGEN_PREIS_EURO } from "../../zug/bau/depotorte.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { DEPOTWAGEN, DEPOTWAGEN_KG, STATIONSWAGEN_KG } from "../../zug/wagen/zugreihe.ts";
import { grossesWort } from "../bahnhof/formate.ts";
import { freiePlaetzeText } from "../bahnhof/stuetzpunkttexte.ts";
import { zehntelZahl } from "../bausteine/zahlen.ts";
import { Hinweisliste } from "../karte/Hinweisliste.tsx";
import "../karte/karte.css";
import { Sonderwagen } from "./Sonderwagen.tsx";
import type { Wagenhandlung } from "./wagenhandlung.ts";

/**
 * Stands in as the reason against buying when there is no Auskunft that could give its own.
 */
const KAUF_NUR_IM_DEPOT = "Nur in einem Bahnhof mit Depot";
const RUECKGABE_NUR_DORT = "Nur in einem Bahnhof mit Depot oder Lokschuppen";

/**
 * Gives an empty string both for a null depot and for an empty freieOrte, because a length of 0 is
 * falsy. Otherwise the sentence starts with a space, as the parts are joined without separators.
 */
const freieOrteText = (depot: Depotauskunft | null) =>
  depot?.freieOrte.length ? ` ${grossesWort(freiePlaetzeText(depot))}.` : "";

/**
 * Takes just the one field it needs, so the answers for Depot and Lokstation both fit.
 */
const restpreis = (auskunft: { bauPreisEuro: number } | null) =>
  auskunft ? ` Der Bau kostet dann noch ${euroText(auskunft.bauPreisEuro)}.` : "";
/**
 * Converts kilograms to tonnes: 12500 becomes 12.5 before formatting.
 */
const gewicht = (kg: number) => ` ${zehntelZahl(kg / 1000)} t.`;

/** Die Wagen mit dem Material für ein neues Depot oder eine Lokstation. */
export function DepotwagenAbschnitt({ spiel, beiErgebnis }: Wagenhandlung) {
  // Both answers are read anew on each render, so the rows follow the game as soon as the parent
  // renders again.
  const depot = spiel.depotAuskunft();
  const station = spiel.lokstationAuskunft();
  // The button choice further down tests auskunft itself instead of using ??. A null in wagenKauf
  // or wagenRueckgabe is an answer of its own, and ?? would replace it with the fixed reason text.
  const wagen = [
    {
      name: "Depotwagen",
      text: `Werkzeug für ein neues Depot an einem großen Bahnhof.${freieOrteText(depot)}${restpreis(depot)}${gewicht(DEPOTWAGEN_KG)}`,
      preisEuro: depot?.wagenPreisEuro ?? DEPOTWAGEN_PREIS_EURO,
      dabei: depot?.depotwagenDabei ?? false,
      auskunft: depot,
      kaufe: () => spiel.kaufeDepotwagen(),
      gibAb: () => spiel.gibDepotwagenAb(),
    },
    {
      name: "Stationswagen",
      text: `Material für eine Lokstation, an jedem Bahnhof ohne Depot.${restpreis(station)}${gewicht(STATIONSWAGEN_KG)}`,
      preisEuro: station?.wagenPreisEuro ?? STATIONSWAGEN_PREIS_EURO,
      dabei: station?.wagenDabei ?? false,
      auskunft: station,
      kaufe: () => spiel.kaufeStationswagen(),
      gibAb: () => spiel.gibStationswagenAb(),
    },
  ];
  // Needs a depot here, no Depotwagen on the train and no reason against the purchase. Without an
  // Auskunft the result is undefined, which React renders as nothing.
  const zeigtWirkung = depot?.hat && !depot.depotwagenDabei && depot.wagenKauf === null;
  return (
    <section className="karte">
      <h3>Depot- und Stationswagen</h3>
      <ul className="sonderwagen">
        {wagen.map(({ name, text, preisEuro, dabei, auskunft, kaufe, gibAb }) => (
          <Sonderwagen
            key={name}
            name={name}
            bild={DEPOTWAGEN}
            text={dabei ? `${text} Am Zug.` : text}
            preis={euroText(preisEuro)}
            taste={
              dabei
                ? {
                    name: `Abgeben (+${euroText(preisEuro)})`,
                    grund: auskunft ? auskunft.wagenRueckgabe : RUECKGABE_NUR_DORT,
                    tue: gibAb,
                  }
                : {
                    name: "Kaufen und anhängen",
                    grund: auskunft ? auskunft.wagenKauf : KAUF_NUR_IM_DEPOT,
                    tue: kaufe,
                  }
            }
            beiErgebnis={beiErgebnis}
          />
        ))}
      </ul>
      {zeigtWirkung && <Hinweisliste hinweise={spiel.depotwagenWirkung()} />}
    </section>
  );
}
