/*
 * Puts together the full card of one Lok: picture, name plate, data, equipment, paint and trade.
 * The card keeps no state; it splits the Lokeintrag among its parts and gives them the shared
 * spiel and melde. Equipment appears for an owned Lok, the paint choice also needs at least one
 * farbmodell, and the Konzession shows while it is missing.
 */
import type { ReactNode } from "react";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { Ausruestung } from "./Ausruestung.tsx";
import { Drehbild } from "./Drehbild.tsx";
import type { Depothandlung } from "./depothandlung.ts";
import { Farbwahl } from "./Farbwahl.tsx";
import { Lokhandel, type Lokhandelsangaben } from "./Lokhandel.tsx";
import { Lokkonzession } from "./Lokkonzession.tsx";
import { LokTaufe } from "./LokTaufe.tsx";
import { einsatzwort } from "./Lokzeile.tsx";
import { lokwerte } from "./lokwerte.ts";
import { Werteliste } from "./Werteliste.tsx";

/**
 * Lokhandelsangaben without the fields already in Depothandlung, so whatever Lokhandel needs is
 * demanded from the caller here and a new field there surfaces at the call.
 */
interface Angaben extends Depothandlung, Omit<Lokhandelsangaben, keyof Depothandlung> {
  lok: Lokeintrag;
  /**
   * The ready-made button for folding the card, or false when there is nothing to fold.
   */
  zuklappen: ReactNode;
}

/** Alles über eine Lok, die der Spieler kennt. */
export function LokKarte({ lok, zuklappen, ...rest }: Angaben) {
  // Read out of rest instead of being destructured in the parameters, because rest is spread into
  // Lokhandel and must still contain both.
  const { spiel, melde } = rest;
  // farbmodell is just an id and is looked up in farbmodelle for the picture; null or an unknown
  // id gives null, the plain paint. After a renaming, melde gets a success without text, which
  // reloads the data but shows no message.
  const { schluessel, name, lokName, hersteller, achsfolge, besessen, gefahren, pflug, farbmodelle, farbmodell } = lok;
  return (
    <article className={gefahren ? "lok lokkarte lok-gefahren" : "lok lokkarte"}>
      <Drehbild
        zugtyp={schluessel}
        pflugM={pflug?.stand === "angebaut" ? pflug.laengeM : 0}
        farbmodell={farbmodelle.find(({ id }) => id === farbmodell) ?? null}
        lokName={lokName ?? ""}
        umbau={lok.umbau?.eingebaut}
        drehen
      />
      <header>
        <h3>{name}</h3>
        {gefahren && <span className="lok-stand lok-stand-wort lok-stand-dampf">{einsatzwort(lok)}</span>}
        {zuklappen}
      </header>
      {lokName && <LokTaufe spiel={spiel} lok={schluessel} name={lokName} beiTaufe={() => melde({ erfolg: true })} />}
      <p>
        {[hersteller, achsfolge].filter(Boolean).join(" · ")}
        <br />
        <span className="leise">{lok.beschreibung}</span>
      </p>
      <Werteliste werte={lokwerte(lok)} />
      {besessen && <Ausruestung spiel={spiel} melde={melde} lok={lok} />}
      {besessen && farbmodelle.length > 0 && <Farbwahl spiel={spiel} melde={melde} lok={lok} />}
      {lok.konzessionFehlt && lok.konzession && <Lokkonzession konzession={lok.konzession} />}
      <Lokhandel lok={lok} {...rest} />
    </article>
  );
}
