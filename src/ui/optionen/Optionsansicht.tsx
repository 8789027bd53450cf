/*
 * Lays out the options page from its cards. Spielkarte gets all the properties, because its
 * controls also lead to other views; the other cards get at most the game. The cards keep their
 * own state, so this component only decides what appears: vouchers depend on gibtGutscheine, the
 * key card on the pointer, and Kontokarte removes itself when there is no online service.
 * Statistikkarte stands outside the two columns.
 */
import { gibtGutscheine } from "../../spiel/gutschein.ts";
import { nutzeMedium } from "../bausteine/nutzeMedium.ts";
import type { Optionsangaben } from "../start/ansichten.ts";
import { Codefeld } from "./Codefeld.tsx";
import { Fehlerberichtkarte } from "./Fehlerberichtkarte.tsx";
import { Grafikkarte } from "./Grafikkarte.tsx";
import { Klangkarte } from "./Klangkarte.tsx";
import { Kontokarte } from "./Kontokarte.tsx";
import { Neuanfang } from "./Neuanfang.tsx";
import { Optionskarte } from "./Optionskarte.tsx";
import { Speicherkarte } from "./Speicherkarte.tsx";
import { Spielkarte } from "./Spielkarte.tsx";
import { Statistikkarte } from "./Statistikkarte.tsx";
import { Tastenkarte } from "./Tastenkarte.tsx";
import "./optionen.css";

export function Optionsansicht(angaben: Optionsangaben) {
  const { spiel } = angaben;
  // Asks for any fine pointer, not just the main one, so a touch device with a mouse attached
  // counts too.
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
