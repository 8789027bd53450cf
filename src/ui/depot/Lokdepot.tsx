/*
 * Runs the Lok list of the depot: it holds order, page, unfolded cards, target Lok and message,
 * and renders each Lok as a line, a full card or a hidden card. The list is a copy taken from
 * spiel.depot(), so it has to be read again after an action succeeds or when the train arrives at
 * or leaves a station. For display the copy passes through ordneLokliste and then lokseite.
 * Actions inside the cards report back through melde, which refreshes the copy and the surrounding
 * view.
 */
import { useCallback, useEffect, useRef, useState } from "react";
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Leer, Meldung } from "../bausteine/Meldung.tsx";
import type { Ansichtsangaben } from "../start/ansichten.ts";
import { Depotleiste } from "./Depotleiste.tsx";
import { LokKarte } from "./LokKarte.tsx";
import { Lokzeile } from "./Lokzeile.tsx";
import {
  type Depotordnung,
  ladeDepotordnung,
  lokseite,
  ordneLokliste,
  speichereDepotordnung,
  zaehleLaender,
} from "./lokordnung.ts";
import { Seitenwahl } from "./Seitenwahl.tsx";
import { VerborgeneLokKarte } from "./VerborgeneLokKarte.tsx";
import { ZielLokKarte } from "./ZielLokKarte.tsx";
import "./depot.css";

/**
 * One shared empty set; klappe copies before changing, so it stays empty.
 */
const NICHTS: ReadonlySet<string> = new Set();

/** Alle Loks des Spiels: ansehen, kaufen, umsteigen, ausrüsten. */
export function Lokdepot({ spiel, anzeige, aktualisiere }: Ansichtsangaben) {
  const [loks, setzeLoks] = useState(() => spiel.depot());
  const [zielId, setzeZielId] = useState(() => spiel.zielLok());
  const [ordnung, setzeOrdnung] = useState(ladeDepotordnung);
  // The wish, not the page shown: lokseite returns the seite that is rendered.
  const [gewuenschteSeite, setzeSeite] = useState(0);
  const [offene, setzeOffene] = useState(NICHTS);
  // Holds one schluessel, so opening the places of one Lok closes those of another.
  const [orteVon, setzeOrteVon] = useState<string | null>(null);
  const [meldung, setzeMeldung] = useState<{ text: string; gut: boolean } | null>(null);
  const leiste = useRef<HTMLDivElement>(null);
  const liste = useRef<HTMLDivElement>(null);
  // The Lok just folded or unfolded, kept until the effect after the next render has dealt with
  // the focus; empty means nothing to do.
  const geklappt = useRef("");

  const melde = useCallback(
    ({ erfolg, grund }: Aktionsergebnis, erfolgstext?: string) => {
      // A success without erfolgstext clears the message, as does a failure without grund. After a
      // failure the list is left as it was.
      const text = erfolg ? erfolgstext : grund;
      setzeMeldung(text ? { text, gut: erfolg } : null);
      if (!erfolg) return;
      setzeLoks(spiel.depot());
      setzeZielId(spiel.zielLok());
      aktualisiere();
    },
    [spiel, aktualisiere],
  );
  // Anhalten und Abfahren ändern, was hier zu kaufen und zu wechseln ist.
  const imBahnhof = anzeige.stehtInBahnhof && anzeige.steht;
  // Starts with the present value, so the first run of the effect does not read the list a second
  // time.
  const gelesenImBahnhof = useRef(imBahnhof);
  useEffect(() => {
    if (gelesenImBahnhof.current !== imBahnhof) setzeLoks(spiel.depot());
    gelesenImBahnhof.current = imBahnhof;
  }, [spiel, imBahnhof]);
  // A refused target leaves the display unchanged. On success the id is read back from the game
  // instead of taking the argument over.
  const merkeZiel = (lok: string | null) => {
    if (spiel.setzeZielLok(lok)) setzeZielId(spiel.zielLok());
  };

  const laender = zaehleLaender(loks);
  // A chosen Land that no Lok in the list has would leave the page empty, so all countries are
  // shown instead.
  const land = laender.some((eintrag) => eintrag.land === ordnung.land) ? ordnung.land : "";
  const gezeigt = { ...ordnung, land };
  const { loks: aufSeite, seite, seiten } = lokseite(ordneLokliste(loks, gezeigt), gewuenschteSeite);
  const waehleOrdnung = (neu: Partial<Depotordnung>) => {
    // Merges into ordnung and not into gezeigt, so the fallback for a missing Land is not itself
    // saved as the player's choice.
    const ganze = { ...ordnung, ...neu };
    setzeOrdnung(ganze);
    speichereDepotordnung(ganze);
    // A new filter or sorting changes what each page holds, so viewing starts again at the first.
    setzeSeite(0);
    // The detailed view opens all cards anyway; emptying the set means a return to the names
    // begins folded.
    if (neu.kompakt === false) setzeOffene(NICHTS);
  };
  const blaettere = (neu: number) => {
    setzeSeite(neu);
    setzeOffene(NICHTS);
  };
  // Zeile und Karte haben je ihre eigene Taste: die andere übernimmt den Fokus.
  useEffect(() => {
    // The effect has no dependency list and runs after each render, so this guard keeps it idle
    // unless something was just folded.
    if (!geklappt.current) return;
    const taste = liste.current?.querySelector<HTMLElement>(`[data-klappt="${geklappt.current}"]`);
    // Focus falls to the body when the pressed button vanishes. If it is already elsewhere, it is
    // left alone.
    if (document.activeElement === document.body) taste?.focus();
    geklappt.current = "";
  });
  const klappe = (id: string, auf: boolean) => {
    geklappt.current = id;
    // A copy is needed: React compares by reference and would skip the update for the same set.
    const neu = new Set(offene);
    if (auf) neu.add(id);
    else neu.delete(id);
    setzeOffene(neu);
  };

  // An owned Lok is no longer a target worth showing, so the card disappears after the purchase
  // even while zielId still names it.
  const ziel = loks.find(({ schluessel, besessen }) => schluessel === zielId && !besessen);
  const zeigeLok = (lok: Lokeintrag) => {
    const { schluessel, entdeckt } = lok;
    // In the compact view a line stands for each Lok not in offene; in the detailed view offene
    // plays no part.
    if (ordnung.kompakt && !offene.has(schluessel)) {
      return <Lokzeile key={schluessel} lok={lok} land={land} beiAuf={() => klappe(schluessel, true)} />;
    }
    const zuklappen = ordnung.kompakt && (
      <Knopf
        className="zuklappen"
        data-klappt={schluessel}
        aria-label="Zuklappen"
        onClick={() => klappe(schluessel, false)}
      >
        ▲
      </Knopf>
    );
    // Tested after the folding, so an undiscovered Lok also has a line first and reaches its
    // hidden card by unfolding.
    if (!entdeckt) return <VerborgeneLokKarte key={schluessel} lok={lok} zuklappen={zuklappen} />;
    return (
      <LokKarte
        key={schluessel}
        lok={lok}
        zuklappen={zuklappen}
        spiel={spiel}
        melde={melde}
        imBahnhof={imBahnhof}
        motorAn={anzeige.motorAn}
        istZiel={schluessel === zielId}
        beiZiel={merkeZiel}
        orteOffen={orteVon === schluessel}
        beiOrten={() => setzeOrteVon(orteVon === schluessel ? null : schluessel)}
      />
    );
  };

  return (
    <>
      {meldung && (
        <div className="depot-meldung">
          <Meldung art={meldung.gut ? "gut" : "absage"}>{meldung.text}</Meldung>
        </div>
      )}
      {ziel && <ZielLokKarte lok={ziel} geldEuro={anzeige.geldEuro} beiAufheben={() => merkeZiel(null)} />}
      <Depotleiste
        ref={leiste}
        ordnung={gezeigt}
        laender={laender}
        seite={seite}
        seiten={seiten}
        beiOrdnung={waehleOrdnung}
        beiSeite={blaettere}
      />
      <div ref={liste} className={ordnung.kompakt ? "loks" : "loks loks-ausfuehrlich"}>
        {aufSeite.map(zeigeLok)}
      </div>
      {aufSeite.length === 0 && <Leer>Keine Lok passt zu dieser Auswahl</Leer>}
      <div className="seitenfuss">
        <Seitenwahl
          seite={seite}
          seiten={seiten}
          beiSeite={(neu) => {
            blaettere(neu);
            // The lower page control sits under the list, so the view jumps back to the bar to
            // start the new page at its top. The upper control needs no jump.
            leiste.current?.scrollIntoView({ block: "start" });
          }}
        />
      </div>
    </>
  );
}
