/*
 * Finds a station by ware, by name or on the map, and reports the choice through beiWahl. The
 * search state belongs to the parent; this component holds only a counter that makes the lists
 * recompute. The counter rises on a fixed beat and when fetched stock brings something new. The
 * hits for the chosen ware feed both the list below and the colouring of the map.
 */
import { useEffect, useMemo, useState } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { lagerName } from "../../spiel/handel/abnehmer.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { Streckenkarte } from "../karte/Streckenkarte.tsx";
import { holeLagerGedrosselt } from "./lagerabruf.ts";
import { Ortssuchfeld } from "./Ortssuchfeld.tsx";
import { type Handelsseite, zeileVon } from "./preistexte.ts";
import { Warensuchfeld } from "./Warensuchfeld.tsx";
import { Warentrefferliste } from "./Warentrefferliste.tsx";

/** Vorräte wachsen mit der Zeit; so oft rechnen die Listen neu. */
const LISTEN_TAKT_MS = 5000;

/**
 * A ware of null means that none is chosen: the map then shows all visited stations and the list
 * of hits is left out.
 */
export interface Suchstand {
  ware: string | null;
  seite: Handelsseite;
  ortText: string;
}

interface Angaben {
  spiel: Spiel;
  anzeige: Anzeigestand;
  suche: Suchstand;
  beiSuche: (neu: Partial<Suchstand>) => void;
  beiWahl: (schluessel: string) => void;
}

/**
 * Defined outside the component so that the map gets the same function on every render.
 */
const knopfText = (station: string) => `Preise in ${station}`;

/** Einen Bahnhof finden: über eine Ware, seinen Namen oder die Karte. */
export function Preissuche({ spiel, anzeige, suche, beiSuche, beiWahl }: Angaben) {
  const { ware, seite, ortText } = suche;
  const [nr, setzeNr] = useState(0);
  const { zustand } = spiel;
  const aufgedeckt = spiel.aufgedeckteBahnhoefe();
  // Stands for the state of knowledge, since changes inside the game object do not alter its
  // identity. At count 3 with 12 stations it reads "3|12"; a further station gives "3|13", and
  // both lists below are computed again.
  const wissen = `${nr}|${aufgedeckt.length}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: `wissen` sagt, wann es Neues gibt
  const gueter = useMemo(() => spiel.handelsgueter(), [spiel, wissen]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: ebenso, und die Entfernungen hängen am Standort
  const treffer = useMemo(
    () => (ware === null ? [] : spiel.warensuche(ware)),
    [spiel, ware, anzeige.bahnhofName, wissen],
  );
  // Keeps the stations that have a line for the chosen side; switching sides filters again without
  // a new search in the game.
  const seitenTreffer = useMemo(() => treffer.filter((eintrag) => zeileVon(eintrag, seite)), [treffer, seite]);
  // Maps each remaining station to the side, for the colour; its keys also limit which stations
  // the map shows.
  const warenFarbe = useMemo(
    () => new Map(seitenTreffer.map(({ schluessel }) => [schluessel, seite])),
    [seitenTreffer, seite],
  );

  // The beat runs only while the search is mounted; the cleanup stops it.
  useEffect(() => {
    const takt = setInterval(() => setzeNr((alt) => alt + 1), LISTEN_TAKT_MS);
    return () => clearInterval(takt);
  }, []);
  // Depends on the game and the ware but not on the counter, otherwise each beat would ask for the
  // stock again.
  useEffect(() => {
    if (ware === null || !weltdienst.handelt()) return;
    // Cleared when the ware changes or the search closes, so that an old reply no longer moves the
    // counter.
    let offen = true;
    const namen = spiel.warensuche(ware).map(({ schluessel }) => lagerName(schluessel));
    // The reply only says whether there is news; the raised counter then makes the lists read the
    // game again.
    void holeLagerGedrosselt(spiel, namen).then((neues) => offen && neues && setzeNr((alt) => alt + 1));
    return () => {
      offen = false;
    };
  }, [spiel, ware]);

  return (
    <div className="preissuche" data-ware={ware !== null || undefined}>
      <Warensuchfeld
        gueter={gueter}
        ladung={[...new Set(zustand.zugLadung.map(({ gut }) => gut))]}
        ware={ware}
        beiWahl={(neue) => beiSuche({ ware: neue })}
        seite={seite}
        beiSeite={(neue) => beiSuche({ seite: neue })}
      />
      <Ortssuchfeld
        orte={aufgedeckt.map((schluessel) => ({ schluessel, name: bahnhofsName(schluessel) }))}
        text={ortText}
        beiText={(neuer) => beiSuche({ ortText: neuer })}
        beiWahl={beiWahl}
      />
      <div className="preiskarte">
        <Streckenkarte
          freischaltungen={zustand.freischaltungen}
          bauauftraege={zustand.bauauftraege ?? {}}
          auftragVon={zustand.gesellschaftsBau?.auftragVon}
          standort={anzeige.bahnhofName || spiel.strecke.startBahnhof}
          bekannt={spiel.bekannteBahnhoefe()}
          befahren={spiel.bekannteAbschnitte()}
          besucht={new Set(aufgedeckt)}
          gesellschaft={spiel.nurAusGesellschaft()}
          nurDiese={ware === null ? aufgedeckt : [...warenFarbe.keys()]}
          warenFarbe={ware === null ? undefined : warenFarbe}
          knopfText={knopfText}
          hinweis="Blau sind die Bahnhöfe, an denen du schon warst"
          ohneSuche
          beiWahl={beiWahl}
        />
      </div>
      {ware !== null && <Warentrefferliste ware={ware} seite={seite} treffer={seitenTreffer} beiWahl={beiWahl} />}
    </div>
  );
}
