import { useEffect, useState } from "react";
import type { Zuginfo } from "../../spiel/auskunft/zuginfo";
import type { Spiel } from "../../spiel/spiel";
import { SICHERUNG_EURO } from "../../zug/lok/elektro";
import { HalteartWahl } from "../bahnhof/HalteartWahl";
import { Handlung } from "../bahnhof/Handlung";
import { ImZugListe } from "../bahnhof/ImZugListe";
import { Umstellkarten } from "../bahnhof/Umstellkarten";
import { Karte } from "../bausteine/Karte";
import { Reihenfolgefeld } from "../personal/Reihenfolgefeld";
import type { Zuginfoangaben } from "../start/ansichten";
import { Wagentafel } from "./Wagentafel";
import { Wertetafel } from "./Wertetafel";
import {
  fahrtblock,
  gewichtsblock,
  hundertstelText,
  kesselblock,
  motorenblock,
  treibachsblock,
  untertitel,
  verderbblock,
  vorratsblock,
} from "./zuginfotexte";
import "../bahnhof/bahnhof.css";
import "./zuginfo.css";

const ZUGINFO_TAKT_MS = 220;

interface Handlungsangaben {
  spiel: Spiel;
  aktualisiere: () => void;
}

function Sicherung({ spiel, aktualisiere }: Handlungsangaben) {
  return (
    <Karte titel="Sicherung">
      <p className="verlust">Durchgebrannt – zu viel Strom. Der Hauptschalter ist gefallen.</p>
      <Handlung
        name="Sicherung ersetzen"
        detail={
          spiel.steht
            ? `${hundertstelText(SICHERUNG_EURO)}\u00a0€, dann die Lok wieder anstellen`
            : "erst anhalten – in der Fahrt steigt niemand aufs Dach"
        }
        gesperrt={!spiel.steht}
        beiDruck={() => {
          spiel.sicherungErsetzen();
          aktualisiere();
        }}
      />
    </Karte>
  );
}

function Reisende({ spiel, aktualisiere }: Handlungsangaben) {
  return (
    <Karte titel="Reisende">
      <HalteartWahl spiel={spiel} aktualisiere={aktualisiere} />
      <p className="leise">
        {spiel.reisendeAnBord()} an Bord · gilt ab dem nächsten Halt, wer schon sitzt, fährt zu seinem Ziel
      </p>
      <ImZugListe spiel={spiel} />
    </Karte>
  );
}

/** Das Datenblatt des Zugs und was man an ihm stellen kann. */
export function Zuginfoansicht({ spiel }: Zuginfoangaben) {
  const [info, setzeInfo] = useState<Zuginfo>(() => spiel.zuginfo());
  const [, setzeNr] = useState(0);
  useEffect(() => {
    const takt = setInterval(() => setzeInfo(spiel.zuginfo()), ZUGINFO_TAKT_MS);
    return () => clearInterval(takt);
  }, [spiel]);
  const handlung = { spiel, aktualisiere: () => setzeNr((nr) => nr + 1) };
  const verderb = verderbblock(info);
  const { elektrik } = info;
  return (
    <section className="ansicht zuginfo" aria-labelledby="zuginfo-titel">
      <div className="ansicht-kopf">
        <h2 id="zuginfo-titel">Zuginformation</h2>
        <p>{untertitel(info)}</p>
      </div>
      <div className="zuginfo-spalten">
        <div className="spalte">
          {spiel.sicherungDurch && <Sicherung {...handlung} />}
          <Karte titel="Reihenfolge">
            <Reihenfolgefeld {...handlung} />
          </Karte>
          <Umstellkarten
            {...handlung}
            karte={(titel, inhalt) => (
              <Karte key={titel} titel={titel}>
                {inhalt}
              </Karte>
            )}
          />
          {spiel.sitzwagen().length > 0 && <Reisende {...handlung} />}
          <Wertetafel {...gewichtsblock(info)} />
          {info.gewicht.wagen.length > 0 && <Wagentafel wagen={info.gewicht.wagen} />}
          {verderb && <Wertetafel {...verderb} />}
        </div>
        <div className="spalte">
          <Wertetafel {...treibachsblock(info)} />
          <Wertetafel {...(elektrik ? motorenblock(elektrik) : kesselblock(info))} />
        </div>
        <div className="spalte">
          <Wertetafel {...vorratsblock(info)} />
          <Wertetafel {...fahrtblock(info)} />
        </div>
      </div>
    </section>
  );
}
