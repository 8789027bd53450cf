import type { Depotauskunft } from "../../spiel/depots";
import { DEPOTWAGEN_PREIS_EURO, STATIONSWAGEN_PREIS_EURO } from "../../zug/depots";
import { euroText } from "../../zug/texte";
import { DEPOTWAGEN, DEPOTWAGEN_KG, STATIONSWAGEN_KG } from "../../zug/zugreihe";
import { schweizerZahl, zehntelZahl } from "../bausteine/zahlen";
import { Hinweisliste } from "../karte/Hinweisliste";
import "../karte/karte.css";
import { Sonderwagen } from "./Sonderwagen";
import type { Wagenhandlung } from "./wagenhandlung";

const KAUF_NUR_IM_DEPOT = "Nur in einem Bahnhof mit Depot";
const RUECKGABE_NUR_DORT = "Nur in einem Bahnhof mit Depot oder Lokschuppen";

/** Wo noch ein Depot entstehen kann; genannt sind nur die nächsten Orte. */
export function freieOrteText({
  freieOrte,
  freieOrteZahl,
}: Pick<Depotauskunft, "freieOrte" | "freieOrteZahl">): string {
  if (freieOrte.length === 0) return "";
  const weitere = freieOrteZahl - freieOrte.length;
  const orte = freieOrte.map(({ name, km }) => `${name} (${schweizerZahl(km)} km)`).join(", ");
  return ` Noch ohne Depot: ${orte}${weitere > 0 ? ` und ${weitere} weitere` : ""}.`;
}

const restpreis = (auskunft: { bauPreisEuro: number } | null) =>
  auskunft ? ` Der Bau kostet dann noch ${euroText(auskunft.bauPreisEuro)}.` : "";
const gewicht = (kg: number) => ` ${zehntelZahl(kg / 1000)} t.`;

/** Die Wagen mit dem Material für ein neues Depot oder eine Lokstation. */
export function DepotwagenAbschnitt({ spiel, beiErgebnis }: Wagenhandlung) {
  const depot = spiel.depotAuskunft();
  const station = spiel.lokstationAuskunft();
  const wagen = [
    {
      name: "Depotwagen",
      text: `Werkzeug für ein neues Depot an einem großen Bahnhof.${depot ? freieOrteText(depot) : ""}${restpreis(depot)}${gewicht(DEPOTWAGEN_KG)}`,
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
