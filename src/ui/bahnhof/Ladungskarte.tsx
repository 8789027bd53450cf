/*
 * Lists what the train is pulling, read from the game state without changing it. The card first
 * decides whether there is anything to list, then sets out passengers, special wagons, goods and
 * grouped goods wagons, and closes with a total. The total comes from the wagon weights and not
 * from adding up the rows above. Goods thrown away at this station are announced in both cases,
 * even when the train is empty.
 */
import type { ReactNode } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { bauwagenGesamtKg } from "../../zug/bau/bauwagen.ts";
import {
  depotwagenKg,
  gueterwagenKg,
  gueterwagenUebersicht,
  uebrigeWagenKg,
  wagenZahl,
} from "../../zug/wagen/zugreihe.ts";
import { stueckKg } from "../../zug/waren/mengen.ts";
import { istVerderblich, verdorbenWort } from "../../zug/waren/verderb.ts";
import { istKistengut, type Ladeposten } from "../../zug/waren/waren.ts";
import { Karte } from "../bausteine/Karte.tsx";
import { Leer, Meldung } from "../bausteine/Meldung.tsx";
import { Zeile, Zeilen } from "../bausteine/Zeile.tsx";
import { zaehle } from "../bausteine/zahlen.ts";
import { beschreibeEinstieg } from "../fahrt/reisendenzeilen.ts";
import { Frischezeile } from "./Frischezeile.tsx";
import { einheitsPreisText, gebindeText, tonnenText, verbinde, warenText } from "./formate.ts";
import { fasseWagenZusammen } from "./wagengruppen.ts";

function Ladungszeile({ posten, spiel }: { posten: Ladeposten; spiel: Spiel }) {
  const { gut, menge, kaufpreis_je } = posten;
  // Crated goods name the weight of one crate in place of the general packaging text. Their total
  // is marked as goods weight, since it is menge times stueckKg: 5 crates of 40 kg make 200 kg.
  const kiste = istKistengut(gut);
  const gebinde = kiste ? `Kiste ${stueckKg(gut)} kg` : gebindeText(gut);
  const wert: ReactNode = (
    <>
      <small>zusammen </small>
      {tonnenText(menge * stueckKg(gut))}
      {kiste && <small> Ware</small>}
    </>
  );
  return (
    <Zeile
      name={<b>{warenText(gut, menge)}</b>}
      wert={wert}
      neben={
        <>
          {verbinde([`gekauft zu ${einheitsPreisText(gut, kaufpreis_je)}`, gebinde])}
          {istVerderblich(gut) && (
            <>
              <br />
              <Frischezeile posten={posten} spiel={spiel} />
            </>
          )}
        </>
      }
    />
  );
}

/** Hier weggeworfene Ware; am nächsten Bahnhof ist das kein Thema mehr. */
function Entsorgt({ spiel, bahnhof }: { spiel: Spiel; bahnhof: string | undefined }) {
  const { entsorgt } = spiel.zustand;
  // The record applies only to the station where the goods were discarded. Without a bahnhof prop,
  // a record that names a station does not match either, and the notice stays away.
  if (!entsorgt || entsorgt.bahnhof !== bahnhof) return null;
  const waren = entsorgt.waren.map(({ gut, menge }) => `${warenText(gut, menge)} (${verdorbenWort(gut)})`);
  return <Meldung art="achtung">Hier ohne Ertrag entsorgt: {waren.join(", ")}</Meldung>;
}

/** Was der Zug hinter der Lok hat. Ändert nichts. */
export function Ladungskarte({ spiel, bahnhof }: { spiel: Spiel; bahnhof?: string }) {
  const { zustand } = spiel;
  const { zugLadung, gueterwagen, personenwagen, depotwagen, depotwagenArt, bauwagen = [] } = zustand;
  // Seats can exist without a passenger wagon. The row then speaks of the compartment in the
  // locomotive.
  const sitze = spiel.sitzwagen().length > 0;
  // Goods wagons do not count here: a train with nothing but empty goods wagons gets the short
  // card with "Keine Ladung". Each further kind of load needs its own condition here, or it would
  // be hidden whenever it travels alone.
  if (zugLadung.length === 0 && !depotwagen && !sitze && bauwagen.length === 0) {
    return (
      <Karte titel="Aktuelle Ladung">
        <Entsorgt spiel={spiel} bahnhof={bahnhof} />
        <Leer>Keine Ladung</Leer>
      </Karte>
    );
  }
  const halt = spiel.reisendeHaltStand();
  // Without a current stop for passengers, halt is passed on as it is and the boarding row is
  // dropped.
  const einstieg = halt && beschreibeEinstieg(halt.restS, halt.aus, halt.ein, true, halt.wagen, halt.von);
  // uebrigeWagenKg covers the depot wagon and construction wagons too, so both are subtracted for
  // the passenger row. With 60 t in all, 15 t depot and 10 t construction, 35 t remain. The total
  // row uses the undivided value and so counts nothing twice.
  const depotKg = depotwagenKg(zustand);
  const bauKg = bauwagenGesamtKg(zustand);
  const station = depotwagenArt === "station";
  // Counts wagons only. Three goods wagons, a depot wagon and two passenger wagons make 6, while a
  // compartment in the locomotive adds none.
  const wagen = wagenZahl(gueterwagen) + (depotwagen ? 1 : 0) + personenwagen.length + bauwagen.length;
  return (
    <Karte titel="Aktuelle Ladung">
      <Entsorgt spiel={spiel} bahnhof={bahnhof} />
      <Zeilen>
        {sitze && (
          <Zeile
            name={<b>{personenwagen.length > 0 ? `${personenwagen.length} Personenwagen` : "Abteil der Lok"}</b>}
            wert={tonnenText(uebrigeWagenKg(zustand) - depotKg - bauKg)}
            neben={`${zaehle(spiel.reisendeAnBord(), "Reisender", "Reisende")} an Bord`}
          />
        )}
        {einstieg && <Zeile name={<b>{einstieg.kopf}</b>} neben={einstieg.detail} />}
        {depotwagen && (
          <Zeile
            name={<b>{station ? "Stationswagen" : "Depotwagen"}</b>}
            wert={tonnenText(depotKg)}
            neben={station ? "Material für eine Lokstation" : "Werkzeug für ein neues Depot"}
          />
        )}
        {bauwagen.length > 0 && <Zeile name={<b>{bauwagen.length} Bauwagen</b>} wert={tonnenText(bauKg)} />}
        {zugLadung.map((posten) => (
          <Ladungszeile key={posten.gut} posten={posten} spiel={spiel} />
        ))}
        {fasseWagenZusammen(gueterwagenUebersicht(gueterwagen)).map(({ name, ladung, anzahl, gewichtKg }) => (
          <li key={`${name} ${ladung}`} className="zeile wagenzeile">
            <span>
              {anzahl > 1 && <b>{anzahl} × </b>}
              {name}{" "}
              <span className="leise">
                {anzahl > 1 && ladung && "je "}
                {ladung || "leer"}
              </span>
            </span>
            <span className="wert">{tonnenText(gewichtKg)}</span>
          </li>
        ))}
        <Zeile
          summe
          name={`Hinter der Lok: ${wagen} Wagen`}
          wert={tonnenText(gueterwagenKg(gueterwagen) + uebrigeWagenKg(zustand))}
        />
      </Zeilen>
    </Karte>
  );
}
