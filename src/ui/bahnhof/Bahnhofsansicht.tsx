// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect } from "react";
import { GEMEINSAMES_LAGER_TAKT_MS } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { Karte, Klappkarte } from "../bausteine/Karte.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { zaehle } from "../bausteine/zahlen.ts";
import { nutzeZeitungsdruck } from "../fahrtenbuch/zeitung/nutzeAuftragstag.ts";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { Baukarte } from "./Baukarte.tsx";
import { Betriebskarte } from "./Betriebskarte.tsx";
import { Gesellschaftslagerkarte } from "./Gesellschaftslagerkarte.tsx";
import { Kaufkarte } from "./Kaufkarte.tsx";
import { Ladungskarte } from "./Ladungskarte.tsx";
import { Lagerkarte } from "./Lagerkarte.tsx";
import { LaufendeAuftraege } from "./LaufendeAuftraege.tsx";
import { Mitspielerkarte } from "./Mitspielerkarte.tsx";
import { PassagiereHier } from "./PassagiereHier.tsx";
import { passagiereKurz } from "./passagiertexte.ts";
import { Schnellreisekarte } from "./Schnellreisekarte.tsx";
import { Stuetzpunktkarte } from "./Stuetzpunktkarte.tsx";
import { Umstellkarten } from "./Umstellkarten.tsx";
import { Verkaufskarte } from "./Verkaufskarte.tsx";
import { Versorgungskarte } from "./Versorgungskarte.tsx";
import { WarenauftragsListe } from "./WarenauftragsListe.tsx";
import { offeneAuftraegeHier } from "./warenauftragstexte.ts";
import "./bahnhof.css";

type Angaben = Omit<Ansichtsangaben, "quelle">;

/** Andere handeln am selben Lager; solange der Zug hier steht, soll es stimmen. */
function nutzeGemeinsamesLager(spiel: Spiel, bahnhof: string): void {
  // Read on each render and listed among the effect's dependencies, so polling starts or stops
  // with the first render that sees a changed value.
  const handelt = weltdienst.handelt();
  useEffect(() => {
    // An empty `bahnhof` is how the caller switches polling off. The test sits inside the effect
    // because the hook itself must be called on every render.
    if (!handelt || !bahnhof) return;
    // Runs at once, then at every tick, and again when the page's visibility changes. That event
    // also fires on hiding; the `document.hidden` test turns this call and the ticks in the
    // background into no-ops, so the stock is refreshed as soon as the page is visible again.
    const hole = () => {
      // A failed fetch is dropped silently: the next tick tries again, and without the catch it
      // would surface as an unhandled rejection.
      if (!document.hidden) spiel.holeGemeinsamesLager().catch(() => {});
    };
    hole();
    const takt = setInterval(hole, GEMEINSAMES_LAGER_TAKT_MS);
    document.addEventListener("visibilitychange", hole);
    // Runs on unmount and before the effect restarts for another game, station or trading state.
    // Without it the old timer would keep fetching next to the new one.
    return () => {
      clearInterval(takt);
      document.removeEventListener("visibilitychange", hole);
    };
  }, [spiel, bahnhof, handelt]);
}

/**
 * Shown while the train is not standing in a station. The orders are passed `nurLesen`, and the
 * cargo card gets no station, unlike in `Bahnhof`.
 */
function Unterwegsansicht({ spiel, aktualisiere }: Angaben) {
  const { zielBahnhof } = spiel.strecke;
  return (
    <div className="ansicht bahnhof">
      <header className="ansicht-kopf">
        <h2>Unterwegs{zielBahnhof && ` ${spiel.bahnhofImSatz("nach", zielBahnhof)}`}</h2>
        <p className="leise">Nur zum Nachsehen – handeln, versorgen und die nächste Strecke wählen geht im Bahnhof.</p>
      </header>
      <div className="spalten">
        <LaufendeAuftraege spiel={spiel} aktualisiere={aktualisiere} nurLesen />
        <div className="spalte quer">
          <Ladungskarte spiel={spiel} />
        </div>
      </div>
    </div>
  );
}

/**
 * `bahnhof` is the network key here, made by `bahnhofSchluesselVon` in the caller, whereas
 * `Kaufkarte` and `Verkaufskarte` are given the station name. Mixing the two up would still pass
 * the type check, as both are strings.
 */
function Auftragskarte({ spiel, aktualisiere, bahnhof }: Omit<Angaben, "anzeige"> & { bahnhof: string }) {
  const offen = offeneAuftraegeHier(spiel, bahnhof);
  // A pending `warenMeldung` keeps the card on screen even without open orders; its short text is
  // then empty rather than a count of zero.
  if (offen === 0 && !spiel.zustand.warenMeldung) return null;
  return (
    <Klappkarte titel="Aufträge" teil="auftraege" kurz={offen > 0 ? zaehle(offen, "Ware", "Waren") : ""}>
      <WarenauftragsListe spiel={spiel} aktualisiere={aktualisiere} bahnhof={bahnhof} />
    </Klappkarte>
  );
}

/**
 * Arranges the cards for a standing train. It is rendered only after `Bahnhofsansicht` has found
 * the station's data; `Betriebskarte` additionally needs at least one entry in `betriebe`.
 */
function Bahnhof({ spiel, anzeige, aktualisiere }: Angaben) {
  const { bahnhofName: bahnhof } = anzeige;
  const schluessel = bahnhofSchluesselVon(bahnhof);
  const angaben = { spiel, aktualisiere };
  // Wagon places of this station minus those already taken: 10 places with 7 taken leave 3 for
  // `Kaufkarte`. Nothing is clamped, so 8 places with 10 taken give −2.
  const freieWaggons = spiel.wagenPlaetzeHier() - zaehleWagenplaetze(spiel.zustand);
  return (
    <div className="ansicht bahnhof">
      <div className="spalten">
        <LaufendeAuftraege {...angaben} />
        <div className="spalte">
          <Ladungskarte spiel={spiel} bahnhof={bahnhof} />
          <Umstellkarten
            {...angaben}
            karte={(titel, inhalt) => (
              <Karte key={titel} titel={titel}>
                {inhalt}
              </Karte>
            )}
          />
          <Versorgungskarte {...angaben} anzeige={anzeige} />
          <Stuetzpunktkarte {...angaben} />
          <Lagerkarte {...angaben} />
          <Gesellschaftslagerkarte {...angaben} />
          <Schnellreisekarte {...angaben} />
          <Baukarte {...angaben} bahnhof={bahnhof} />
        </div>
        <div className="spalte">
          <Klappkarte titel="Passagiere" teil="passagiere" kurz={passagiereKurz(spiel, bahnhof)}>
            <PassagiereHier {...angaben} bahnhof={bahnhof} />
          </Klappkarte>
          <Mitspielerkarte {...angaben} />
          <Kaufkarte {...angaben} bahnhof={bahnhof} freieWaggons={freieWaggons} />
          <Verkaufskarte {...angaben} bahnhof={bahnhof} />
          <Auftragskarte {...angaben} bahnhof={schluessel} />
          {(holeBahnhofsdatei(bahnhof)?.betriebe?.length ?? 0) > 0 && <Betriebskarte spiel={spiel} bahnhof={bahnhof} />}
        </div>
      </div>
    </div>
  );
}

/** Alles, was der Spieler an dem Bahnhof tun kann, in dem sein Zug steht. */
export function Bahnhofsansicht({ spiel, anzeige, aktualisiere }: Angaben) {
  const { zugStehtInBahnhof } = spiel.zustand;
  // Both hooks stand above the returns so that they run in the same order whether the train stands
  // or moves. The empty string stops the polling while under way.
  nutzeGemeinsamesLager(spiel, zugStehtInBahnhof ? anzeige.bahnhofName : "");
  nutzeZeitungsdruck(spiel);
  const angaben = { spiel, anzeige, aktualisiere };
  // Comes before the data lookup, so a moving train gets the under-way view even if `bahnhofName`
  // has no data; the other way round it would see the warning.
  if (!zugStehtInBahnhof) return <Unterwegsansicht {...angaben} />;
  if (!holeBahnhofsdatei(anzeige.bahnhofName)) {
    return (
      <div className="ansicht">
        <Meldung art="achtung">Keine Daten für Bahnhof "{anzeige.bahnhofName || "unbekannt"}" gefunden.</Meldung>
      </div>
    );
  }
  // Nach einer Schnellreise sagten die Karten sonst noch, was am vorigen Ort nicht ging.
  return <Bahnhof key={anzeige.bahnhofName} {...angaben} />;
}
