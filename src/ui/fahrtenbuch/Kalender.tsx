/*
 * Shows the days as tear-off calendar leaves: one large, with buttons to page and a list of all
 * days beside it. The list comes fresh from the game and the clock on every render, while the
 * state holds only the chosen day's id. The position is looked up from that id each time, and both
 * the buttons and the list change it through the same setter.
 */
import { useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { geraeteTagSchluessel } from "../../zug/statistik.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { ansichtskartenTitel, listeAnsichtskarten } from "./ansichtskarten.ts";
import { type Kalenderblatt, listeKalenderblaetter, sonnenzeiten } from "./kalenderblaetter.ts";
import { nutzeUhr } from "./nutzeUhr.ts";
import { wahrzeichenDesTages } from "./wahrzeichenkunde.ts";
import { monatsname } from "./zeitung/ausgabe.ts";
import { DEPESCHEN } from "./zeitung/depeschen.ts";
import { glatterPreis } from "./zeitung/meldungen.ts";

/**
 * One leaf with the day's sun times, takings, collected cards and a footer. The footer prefers a
 * dispatch for that date and otherwise names a sight.
 */
function Blatt({ spiel, blatt: { tag, einnahmenEuro } }: { spiel: Spiel; blatt: Kalenderblatt }) {
  const sonne = sonnenzeiten(tag, spiel.ortDesZuges() ?? undefined);
  const { name, stadt, gegend } = wahrzeichenDesTages(tag.id);
  // Leaves out repeated places: the town if the landmark's name already contains it, the region if
  // it equals the town. "Kölner Dom" with the town Köln is not followed by Köln.
  const sehenswert = [name, !name.includes(stadt) && stadt, gegend !== stadt && gegend].filter(Boolean).join(", ");
  // tag.monat counts from 0, the dispatches count from 1.
  const geschehen = DEPESCHEN.find((depesche) => depesche.tag === tag.tag && depesche.monat === tag.monat + 1);
  // Both sides must use the same form of day key, so the card's time is turned into the device's
  // day first.
  const karten = listeAnsichtskarten(spiel).filter(({ zeit }) => geraeteTagSchluessel(new Date(zeit)) === tag.id);
  // React would write data-sonntag="false" for a plain false; undefined leaves the attribute out.
  return (
    <article className="kalenderblatt" data-sonntag={tag.wochentag === "Sonntag" || undefined}>
      <p className="kalenderblatt-monat">
        <span>{monatsname(tag.monat)}</span>
        <span>1903</span>
      </p>
      <p className="kalenderblatt-tag">{tag.tag}</p>
      <h3>{tag.wochentag}</h3>
      {sonne && (
        <p className="leise">
          Sonne {sonne.auf} bis {sonne.unter} Uhr
        </p>
      )}
      <p className="kalenderblatt-einnahme">
        {einnahmenEuro > 0 ? (
          <>
            Eingenommen <b>{glatterPreis(einnahmenEuro)}</b>
          </>
        ) : (
          "Nichts eingenommen"
        )}
      </p>
      {karten.map(({ was, motiv }) => (
        <p key={`${was}:${motiv}`}>Ansichtskarte: {ansichtskartenTitel(was, motiv)}</p>
      ))}
      <p className="kalenderblatt-fuss">
        {geschehen ? `${geschehen.ort}: ${geschehen.text}` : `Sehenswert: ${sehenswert}`}
      </p>
    </article>
  );
}

/** Das oberste Blatt groß, daneben die abgerissenen. */
export function Kalender({ spiel }: { spiel: Spiel }) {
  const blaetter = listeKalenderblaetter(spiel, nutzeUhr());
  // Gemerkt ist der Tag: Um Mitternacht rücken die Blätter weiter. Ohne Wahl liegt das von heute oben.
  const [tagId, setzeTagId] = useState<string | null>(null);
  // findIndex returns -1 without a choice or when the chosen day is no longer listed; the maximum
  // turns that into the first leaf.
  const gewaehlt = Math.max(
    0,
    blaetter.findIndex(({ tag }) => tag.id === tagId),
  );
  // Position 0 is stored as null so that the top leaf stays on top when a new day arrives. An
  // older day keeps its id: chosen at position 1, it is found at 2 after midnight.
  const setzeNr = (nr: number) => setzeTagId(nr === 0 ? null : blaetter[nr].tag.id);
  // A single leaf needs neither paging nor list. This return must stay below the hooks, which
  // React expects in the same order on every render.
  if (blaetter.length === 1) {
    return (
      <div className="kalender kalender-neu">
        <Blatt spiel={spiel} blatt={blaetter[0]} />
      </div>
    );
  }
  // Higher positions are earlier days, so "Tag davor" adds one. The disabled states keep setzeNr
  // within the list.
  return (
    <div className="kalender">
      <div>
        <Blatt spiel={spiel} blatt={blaetter[gewaehlt]} />
        <div className="tasten kalender-blaettern">
          <Knopf disabled={gewaehlt >= blaetter.length - 1} onClick={() => setzeNr(gewaehlt + 1)}>
            ‹ Tag davor
          </Knopf>
          <Knopf disabled={gewaehlt === 0} onClick={() => setzeNr(gewaehlt - 1)}>
            Tag danach ›
          </Knopf>
        </div>
      </div>
      <ul className="abrisse" aria-label="Frühere Tage">
        {blaetter.map(({ tag, einnahmenEuro }, stelle) => (
          <li key={tag.id}>
            <button type="button" aria-pressed={stelle === gewaehlt} onClick={() => setzeNr(stelle)}>
              <small>{tag.wochentag.slice(0, 2)}</small>
              <b>{tag.tag}.</b>
              <span>{einnahmenEuro > 0 ? glatterPreis(einnahmenEuro) : "–"}</span>
            </button>
          </li>
        ))}
      </ul>
    </div>
  );
}
