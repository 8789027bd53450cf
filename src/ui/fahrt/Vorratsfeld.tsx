/*
 * Lays out the supplies of the engine in one row. Vorratsfeld reads them once at the "langsam"
 * rate and picks either the overhead-wire field or the water and coal gauges; the engine's
 * condition follows in both cases. Tender passes the same values on to the two glass tubes, which
 * appear only when the player feeds water or fire by hand. A press changes the game first and then
 * asks for a refresh.
 */
import type { Spiel } from "../../spiel/spiel.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { liesVorrat, type Vorratswerte } from "./fahrtwerte.ts";
import { Glasrohr } from "./Glasrohr.tsx";
import { Lokzustand } from "./Lokzustand.tsx";
import { Netzfeld } from "./Netzfeld.tsx";
import { Pegel } from "./Pegel.tsx";
import { auffuellAktion } from "./vorratsaktionen.ts";

export interface Vorratsangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  beiAktualisieren: () => void;
}

/**
 * The subfields get finished values instead of the source, so that all of them show the same
 * reading.
 */
interface Gutangaben extends Omit<Vorratsangaben, "quelle"> {
  werte: Vorratswerte;
}

function Wasserstandsglas({ spiel, werte, beiAktualisieren }: Gutangaben) {
  // The null fallback only satisfies the type here: Tender leaves the glass out when there is no
  // boiler value.
  const prozent = begrenze(werte.kesselProzent ?? 0, 0, 100);
  // Feed water still on its way in; above 0 it marks the tube as feeding and adds a small "+n %"
  // to the level.
  const offen = werte.speiseOffenProzent;
  return (
    <Glasrohr
      art="kessel"
      name={`Kessel ${prozent}\u00a0% – antippen: 5 % nachspeisen`}
      kopf="Kessel"
      info="Wie hoch das Wasser im Glas steht. Antippen: 5 % nachspeisen."
      prozent={prozent}
      stufe={werte.kesselStufe}
      speist={offen > 0}
      beiKlick={() => {
        // Refreshing afterwards shows the new level without waiting for the next slow reading.
        spiel.speiseSchub();
        beiAktualisieren();
      }}
    >
      {prozent}
      {"\u202f"}%{offen > 0 && <small>+{offen}&nbsp;%</small>}
    </Glasrohr>
  );
}

/**
 * Unlike the water glass, this tube is locked while the engine is off. The text serves both as the
 * visible label and as the start of the accessible name.
 */
function Glutrohr({ spiel, werte, beiAktualisieren }: Gutangaben) {
  const text = `Glut ${werte.glutProzent}\u00a0%`;
  return (
    <Glasrohr
      art="glut"
      name={`${text} – antippen: 5 % nachlegen`}
      kopf="Glut"
      info="Das Feuer auf dem Rost – 100 % gibt volle Leistung. Antippen: 5 % nachlegen."
      prozent={werte.glutProzent}
      stufe={werte.glutStufe}
      gesperrt={!werte.motorAn}
      beiKlick={() => {
        spiel.glutSchub();
        beiAktualisieren();
      }}
    >
      {text}
    </Glasrohr>
  );
}

function Tender({ spiel, werte, beiAktualisieren }: Gutangaben) {
  const kinder = { spiel, werte, beiAktualisieren };
  // Null means no boiler share: Pegel then gets undefined and gives the water the whole bar. With
  // a boiler at 60 % and a half-full tank, the bar splits into 18.0 % boiler and 35.0 % water. The
  // action is passed even beside a glass; Pegelfeld drops it there when it is disabled.
  const { kesselProzent, kesselStufe } = werte;
  return (
    <>
      <Pegel
        art="wasser"
        name="Wasser"
        wert={werte.wasserKg}
        maximum={werte.wasserMaxKg}
        einheit="l"
        rate={werte.wasserRate}
        rateEinheit={werte.wasserRateEinheit}
        rateEinheiten={["l", "ml"]}
        kessel={kesselProzent === null ? undefined : { prozent: kesselProzent, stufe: kesselStufe }}
        aktion={auffuellAktion(spiel, "wasser", werte, beiAktualisieren)}
        extra={werte.vonHand && kesselProzent !== null && <Wasserstandsglas {...kinder} />}
      />
      <Pegel
        art="kohle"
        name="Kohle"
        wert={werte.kohleKg}
        maximum={werte.kohleMaxKg}
        einheit="kg"
        rate={werte.kohleRate}
        rateEinheit={werte.kohleRateEinheit}
        rateEinheiten={["kg", "g"]}
        aktion={auffuellAktion(spiel, "kohle", werte, beiAktualisieren)}
        extra={werte.handfeuer && <Glutrohr {...kinder} />}
      />
    </>
  );
}

/** Was die Lok mitführt und wie es ihr geht. */
export function Vorratsfeld({ spiel, quelle, beiAktualisieren }: Vorratsangaben) {
  // Both branches hang on this one reading, so the choice of fields and the class of the row
  // cannot disagree.
  const werte = nutzeAnzeige(quelle, "langsam", liesVorrat);
  return (
    <section
      className={werte.elektro ? "pegelreihe pegelreihe--elektro" : "pegelreihe"}
      data-teil="vorraete"
      aria-label="Vorräte"
    >
      {werte.elektro ? (
        <Netzfeld quelle={quelle} />
      ) : (
        <Tender spiel={spiel} werte={werte} beiAktualisieren={beiAktualisieren} />
      )}
      <Lokzustand spiel={spiel} quelle={quelle} werte={werte} beiAktualisieren={beiAktualisieren} />
    </section>
  );
}
