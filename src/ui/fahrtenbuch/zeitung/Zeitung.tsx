/*
 * Puts the whole newspaper page together. Zeitung finds out which edition is due and shows a
 * placeholder until its orders are ready; then it mounts Ausgabe, which builds the sheet, marks
 * the edition as read and hands the parts of the sheet to the sections. Answers from the online
 * service come in later and cause the sheet to be built again, so effects here must not depend on
 * values that change with every rebuild unless they may safely repeat.
 */
import { useEffect, useMemo, useReducer } from "react";
import { holeWeltLager } from "../../../spiel/gesellschaft/onlineHandel.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { handelt } from "../../../stand/online/dienst.ts";
import { Knopf } from "../../bausteine/Knopf.tsx";
import { Auftragstafel } from "./Auftragstafel.tsx";
import { baueBlatt } from "./blatt.ts";
import { Lokanzeige } from "./Lokanzeige.tsx";
import { ausgabenzeile, type Meldung } from "./meldungen.ts";
import { nutzeAuftragstag } from "./nutzeAuftragstag.ts";
import { nutzeAusgabe, nutzeFremdePatzer } from "./nutzeAusgabe.ts";
import { Sehenswert } from "./Sehenswert.tsx";
import { Depeschen, Markttafel, Saison, Wettertafel } from "./Tafeln.tsx";
import { waehleVermischtes } from "./vermischtes.ts";
import { Weltnachrichten } from "./Weltnachrichten.tsx";
import "./zeitung.css";

interface Angaben {
  spiel: Spiel;
  zeigeOrt: (schluessel: string) => void;
}

function Schlagzeile({ meldung, zeigeOrt }: { meldung: Meldung; zeigeOrt: Angaben["zeigeOrt"] }) {
  const { titel, vorspann, absaetze, ort } = meldung;
  return (
    <>
      <h3>{titel}</h3>
      <p className="vorspann">{vorspann}</p>
      <div className="satz">
        {absaetze.map((absatz) => (
          <p key={absatz}>{absatz}</p>
        ))}
      </div>
      {ort && (
        <p className="zeitung-karte">
          <Knopf onClick={() => zeigeOrt(ort)}>Auf der Karte zeigen</Knopf>
        </p>
      )}
    </>
  );
}

/** Der Eisenbahn-Bote. Wer ihn aufschlägt, hat ihn gelesen. */
export function Zeitung(angaben: Angaben) {
  const { ausgabe, heute } = nutzeAusgabe();
  // The hook sits in the condition but still runs on every render, as React requires. Ausgabe
  // mounts only once it reports ready, so an edition still in print is not marked as read.
  if (nutzeAuftragstag(angaben.spiel, ausgabe, heute)) return <Ausgabe {...angaben} id={ausgabe} heute={heute} />;
  return (
    <article className="zeitung" aria-label="Eisenbahn-Bote" aria-busy>
      <header className="zeitung-kopf">
        <h2>Eisenbahn-Bote</h2>
      </header>
      <p className="zeitung-zeile">Wird gedruckt …</p>
    </article>
  );
}

function Ausgabe({ spiel, zeigeOrt, id, heute }: Angaben & { id: string; heute: string }) {
  const fremdePatzer = nutzeFremdePatzer();
  // The number itself means nothing. Raising it changes a dependency of the sheet below and so has
  // it rebuilt; the reducer ignores whatever the promise passes in.
  const [gefragt, zaehleFrage] = useReducer((nr: number) => nr + 1, 0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: Tag und Antwort des Dienstes ändern, was aus den Aufträgen wurde
  const blatt = useMemo(() => baueBlatt(spiel, id, fremdePatzer), [spiel, id, fremdePatzer, heute, gefragt]);
  // Depends on the edition and not on the sheet, so a rebuild does not mark and save again. The
  // mark is set before saving.
  useEffect(() => {
    spiel.zeitungGelesen(id);
    spiel.speichern();
  }, [spiel, id]);
  const { tag, schlagzeile, kurz, wetter, markt, auftraege } = blatt;
  useEffect(() => spiel.nenneOrte(auftraege.flatMap(({ von, ziel }) => [von, ziel])), [spiel, auftraege]);
  // Joined into one string because effects compare arrays by identity. Each rebuild makes a new
  // order list; with an array as dependency, every answer would trigger a rebuild and the rebuild
  // another request, without end. The string stays equal as long as the places do.
  const werke = [...new Set(auftraege.map(({ von }) => von))].join("|");
  useEffect(() => {
    // Without orders the string is empty and nothing is asked; splitting it would yield one empty
    // key. If the request fails, the sheet simply stays as it is.
    if (handelt() && werke) holeWeltLager(spiel, werke.split("|")).then(zaehleFrage, () => {});
  }, [spiel, werke]);
  const vermischtes = waehleVermischtes(
    id,
    wetter.map(({ name }) => name),
  );
  return (
    <article className="zeitung" aria-label="Eisenbahn-Bote">
      <header className="zeitung-kopf">
        <h2>Eisenbahn-Bote</h2>
      </header>
      <p className="zeitung-zeile">
        <span>{ausgabenzeile(tag)}</span>
        <span>Morgenausgabe</span>
      </p>
      <div className="zeitung-blatt">
        <div>
          <Schlagzeile meldung={schlagzeile} zeigeOrt={zeigeOrt} />
          <div className="zeitung-kurz">
            {kurz.map(({ titel, vorspann, absaetze }) => (
              <section key={titel}>
                <h4>{titel}</h4>
                <p>
                  {vorspann} {absaetze[0]}
                </p>
              </section>
            ))}
            <Sehenswert key={blatt.sehenswert} was={blatt.sehenswert} zeigeOrt={zeigeOrt} />
            <Depeschen tag={tag} />
            {vermischtes.map(({ titel, text }) => (
              <section key={titel}>
                <h4>{titel}</h4>
                <p>{text}</p>
              </section>
            ))}
            <Saison tag={tag} />
            <Lokanzeige spiel={spiel} ausgabe={id} />
            <Weltnachrichten />
          </div>
        </div>
        <div className="zeitung-spalte">
          <Auftragstafel spiel={spiel} auftraege={auftraege} zeigeOrt={zeigeOrt} />
          <Wettertafel wetter={wetter} />
          <Markttafel markt={markt} zeigeOrt={zeigeOrt} />
        </div>
      </div>
    </article>
  );
}
