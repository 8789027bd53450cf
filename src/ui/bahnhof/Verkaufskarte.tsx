/*
 * Lists the cargo on the train with what can be done with it here: return, sell, hand over, or
 * nothing because it belongs to an order. Each cargo item is sorted into one kind of row, and
 * purchases that can still be returned get a section of their own at the top. The rows trade
 * through functions made by handelMit, which send refusals back to the matching section. Below
 * follows what the place is looking for.
 */
import { useState } from "react";
import { handleMitMeldung } from "../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { zaehle } from "../bausteine/zahlen.ts";
import { Gefragtliste } from "./Gefragtliste.tsx";
import { Ruecknahmezeile } from "./Ruecknahmezeile.tsx";
import { Schuttzeile } from "./Schuttzeile.tsx";
import { Abgabezeile, Auftragsware, Verkaufszeile } from "./Verkaufszeile.tsx";
import { abladeHinweis, type Ladungshandel, verkaufsangebot } from "./verkaufsangebot.ts";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  bahnhof: string;
}

export function Verkaufsliste({ spiel, aktualisiere, bahnhof }: Angaben) {
  // Holds one refusal together with its goods; a later one replaces it, whichever row it comes
  // from.
  const [fehler, setzeFehler] = useState<{ gut: string; text: string } | null>(null);
  const { zugLadung } = spiel.zustand;
  const abladen = spiel.abladen();
  // filter keeps the same objects as in zugLadung, which the includes test further down depends
  // on. Rubble is left out, as it has its own row.
  const zuNehmen = zugLadung.filter(({ gut }) => gut !== SCHUTT && spiel.ruecknahme(gut).menge > 0);

  // Makes the trading function for one kind of goods. The table offers three actions and art picks
  // one; it is handed on as a function and not called here, so handleMitMeldung decides when it
  // runs.
  const handelMit =
    (gut: string): Ladungshandel =>
    (art, menge) => {
      const tue = {
        verkaufen: () => spiel.verkaufe(gut, menge),
        zurueck: () => spiel.gibZurueck(gut, menge),
        abgeben: () => spiel.gebeAb(gut, menge),
      }[art];
      // null or an empty text clears the message, whichever goods it belonged to.
      const zeige = (text: string | null) => setzeFehler(text ? { gut, text } : null);
      void handleMitMeldung(spiel, art, gut, menge, tue, aktualisiere, zeige);
    };
  const absage = (gut: string) => fehler?.gut === gut && <Meldung art="absage">{fehler.text}</Meldung>;

  /** nur die erste Ware, die hier gefragt ist, bekommt die rote Taste */
  let hauptVergeben = false;
  return (
    <>
      {zuNehmen.map(({ gut }) => (
        <section key={gut} className="handelszeile">
          <Ruecknahmezeile spiel={spiel} gut={gut} handle={handelMit(gut)} />
          {absage(gut)}
        </section>
      ))}
      {zugLadung.length > 0 && !abladen.ok && <Meldung art="achtung">{abladeHinweis(abladen)}</Meldung>}
      {zugLadung.map((posten) => {
        const { gut } = posten;
        if (gut === SCHUTT) {
          return (
            <section key={gut} className="handelszeile">
              <Schuttzeile
                spiel={spiel}
                posten={posten}
                bahnhof={bahnhof}
                gesperrt={!abladen.ok}
                aktualisiere={aktualisiere}
              />
            </section>
          );
        }
        // If not even one piece is free, the goods are tied to orders and get a row without
        // buttons. Spoiled goods skip this and go on below, even when tied.
        if (!posten.verdorben && !spiel.frei(gut, 1)) {
          return (
            <section key={gut} className="handelszeile">
              <Auftragsware spiel={spiel} posten={posten} />
            </section>
          );
        }
        const angebot = verkaufsangebot(spiel, bahnhof, gut);
        // An offer that takes 0 pieces does not count as demand; the goods then land in the
        // hand-over row, which still receives the offer for its text.
        const gefragt = angebot !== null && angebot.nimmt > 0;
        // True if the goods already have a return section above. Without demand here the second
        // row is dropped; with demand both appear, but a refusal is shown in the upper one alone.
        const nurZurueck = zuNehmen.includes(posten);
        if (!gefragt && nurZurueck) return null;
        const angaben = { spiel, posten, bahnhof, gesperrt: !abladen.ok, handle: handelMit(gut) };
        const haupt = gefragt && !hauptVergeben;
        // Must come after haupt is read. With cargo A not wanted, B and C wanted, B gets the main
        // button and sets the flag, and C goes without.
        hauptVergeben ||= gefragt;
        return (
          <section key={gut} className="handelszeile">
            {gefragt ? (
              <Verkaufszeile {...angaben} angebot={angebot} haupt={haupt} />
            ) : (
              <Abgabezeile {...angaben} angebot={angebot} />
            )}
            {!nurZurueck && absage(gut)}
          </section>
        );
      })}
      <Gefragtliste spiel={spiel} bahnhof={bahnhof} />
    </>
  );
}

/** Was die Ladung hier bringt und was der Ort sonst sucht. */
export function Verkaufskarte(angaben: Angaben) {
  const { spiel } = angaben;
  const { zugLadung } = spiel.zustand;
  // A missing station file or missing sales list becomes an empty object, so the counts below work
  // without further checks.
  const gesucht = holeBahnhofsdatei(angaben.bahnhof)?.gueter?.verkaufen ?? {};
  if (zugLadung.length === 0 && Object.keys(gesucht).length === 0) return null;
  // Goods wholly tied to orders do not count, though the place wants them, because none of them
  // could be sold.
  const passend = zugLadung.filter(({ gut }) => Object.hasOwn(gesucht, gut) && spiel.frei(gut, 1));
  const weitere = passend.length > 1 ? ` und ${passend.length - 1} weitere` : "";
  // The short line names the first matching goods and counts the rest: three matches give the
  // first name and "und 2 weitere". With no match it gives the number of goods wanted here.
  const kurz = passend.length > 0 ? passend[0].gut + weitere : zaehle(Object.keys(gesucht).length, "Ware", "Waren");
  return (
    <Klappkarte titel="Güter verkaufen" teil="verkaufen" klasse="vorn" kurz={`${kurz} gefragt`}>
      <Verkaufsliste {...angaben} />
    </Klappkarte>
  );
}
