import { gibtGutscheine } from "../../spiel/gutschein";
import { nutzeMedium } from "../bausteine/nutzeMedium";
import type { Optionsangaben } from "../start/ansichten";
import { Codefeld } from "./Codefeld";
import { Fehlerberichtkarte } from "./Fehlerberichtkarte";
import { Grafikkarte } from "./Grafikkarte";
import { Klangkarte } from "./Klangkarte";
import { Kontokarte } from "./Kontokarte";
import { Neuanfang } from "./Neuanfang";
import { Optionskarte } from "./Optionskarte";
import { Speicherkarte } from "./Speicherkarte";
import { Spielkarte } from "./Spielkarte";
import { Statistikkarte } from "./Statistikkarte";
import { Tastenkarte } from "./Tastenkarte";
import "./optionen.css";

export function Optionsansicht(angaben: Optionsangaben) {
  const { spiel } = angaben;
  const mitZeiger = nutzeMedium("(any-pointer: fine)");
  return (
    <section className="ansicht optionen" aria-label="Optionen">
      <div className="ansicht-kopf">
        <h2>Optionen</h2>
      </div>
      <div className="spalten">
        <div className="spalte">
          <Spielkarte {...angaben} />
        </div>
        <div className="spalte">
          <Optionskarte schluessel="spieldaten" titel="Spieldaten" kurz="Speichern und Konto" offen>
            <Speicherkarte spiel={spiel} />
            <Kontokarte spiel={spiel} />
            {gibtGutscheine() && <Codefeld spiel={spiel} />}
            <Neuanfang />
          </Optionskarte>
          <Grafikkarte />
          <Klangkarte />
          {/* Am Telefon gibt es keine Tasten zu belegen; ein Tablett mit Tastatur hat auch einen Zeiger. */}
          {mitZeiger && <Tastenkarte />}
          <Fehlerberichtkarte spiel={spiel} />
        </div>
        <Statistikkarte spiel={spiel} />
      </div>
    </section>
  );
}
