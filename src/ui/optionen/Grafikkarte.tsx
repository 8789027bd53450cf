/*
 * Card for the graphics tier, the single picture settings and the performance display. Tier and
 * settings live outside React in stufe3d.ts; this component holds copies for drawing and refreshes
 * them through aendere after each change. The performance display runs on its own path, with its
 * own stored value and state.
 */
import { useState } from "react";
import { Auswahl } from "../bausteine/Auswahl.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import {
  holeEinstellung3d,
  loescheStufe3d,
  STUFE3D_NAME,
  type Stufe3d,
  setzeEinstellung3d,
  setzeStufe3d,
  stufe3d,
} from "../bausteine/stufe3d.ts";
import { ferrovaneLeistung, merkeLeistungsanzeige } from "../diagnose/leistung.ts";
import { Bildeinstellungen } from "./Bildeinstellungen.tsx";
import { Optionskarte } from "./Optionskarte.tsx";
import { Schalterzeile } from "./Schalterzeile.tsx";

/**
 * Built from STUFE3D_NAME, so the choices follow the order of its keys.
 */
const STUFEN = (Object.entries(STUFE3D_NAME) as [Stufe3d, string][]).map(([wert, text]) => ({ wert, text }));

/**
 * The Record type demands a text for each tier, so a new Stufe3d does not compile until it is
 * explained here.
 */
const ERKLAERUNG: Readonly<Record<Stufe3d, string>> = {
  voll: "Die ganze Landschaft mit Schatten, Wäldern und weiter Sicht. Für Rechner mit guter Grafikkarte.",
  handy: "Dieselbe Landschaft mit weniger Einzelheiten. Für Telefone, Tablets und ältere Rechner.",
  spar: "Zug und Landschaft in fester Seitenansicht. Läuft überall und schont den Akku.",
};

export function Grafikkarte() {
  // The functions themselves are passed, so React calls them for the first render only.
  const [stufe, setzeStufe] = useState(stufe3d);
  const [einstellung, setzeEinstellung] = useState(holeEinstellung3d);
  // Becomes true with the first change and stays so while the card is mounted, since changes apply
  // only on returning to the cab.
  const [neu, setzeNeu] = useState(false);
  const [anzeige, setzeAnzeige] = useState(ferrovaneLeistung.istAn);
  // Runs the given change first and then reads both values back. Reading earlier would show the
  // old state. Both are read because the caller does not say which one it touched: choosing a
  // tier, choosing a setting and measuring anew share this path.
  const aendere = (aendern: () => void) => {
    aendern();
    setzeStufe(stufe3d());
    setzeEinstellung(holeEinstellung3d());
    setzeNeu(true);
  };
  return (
    <Optionskarte schluessel="grafik" titel="Grafik" kurz={STUFE3D_NAME[stufe]}>
      <Auswahl
        name="Grafik"
        werte={STUFEN}
        gewaehlt={stufe}
        beiWahl={(wahl) => wahl !== stufe && aendere(() => setzeStufe3d(wahl))}
      />
      <p className="leise">{ERKLAERUNG[stufe]}</p>
      <Bildeinstellungen
        stufe={stufe}
        einstellung={einstellung}
        beiWahl={(name, wert) => aendere(() => setzeEinstellung3d(name, wert))}
      />
      <div className="tasten">
        <Knopf onClick={() => aendere(loescheStufe3d)}>Neu messen</Knopf>
      </div>
      <p className="leise">Vergisst deine Wahl und nimmt, was zu diesem Gerät passt.</p>
      {neu && <Meldung art="gut">Gilt, sobald du in den Führerstand zurückkommst.</Meldung>}
      <ul className="schalter">
        <Schalterzeile
          titel="Leistungsanzeige"
          text={
            anzeige
              ? "An: eine Tafel im Bild zeigt, wie flüssig das Spiel läuft und was es bremst."
              : "Aus: es wird nichts gemessen."
          }
          an={anzeige}
          beiSchalten={() => {
            // All steps use the value from this render. With anzeige true, false is stored, the
            // running display is switched off and the state becomes false, which also changes the
            // text of the row.
            merkeLeistungsanzeige(!anzeige);
            if (anzeige) ferrovaneLeistung.aus();
            else ferrovaneLeistung.an(true, false);
            setzeAnzeige(!anzeige);
          }}
        />
      </ul>
    </Optionskarte>
  );
}
