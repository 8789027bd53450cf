/*
 * Shows announcements from the online service and news from the shared world inside the newspaper.
 * Both are fetched once after mounting and independently of each other, so either may appear
 * first. Without an online service, or until an answer comes, the component renders nothing.
 */
import { useEffect, useState } from "react";
import {
  type Ankuendigung,
  gibtOnlinedienst,
  holeAnkuendigungen,
  holeNachrichten,
} from "../../../stand/online/dienst.ts";

const NACHRICHTEN = 4;

/** Der Dienst schickt Sätze oder Einträge mit einem Satz; alles andere überliest die Zeitung. */
function leseNachrichten(antwort: Readonly<Record<string, unknown>> | null): string[] {
  // A null answer or a `ware` that is no array ends up as an empty list, which hides the news
  // section.
  const liste = Array.isArray(antwort?.ware) ? (antwort.ware as unknown[]) : [];
  // The cut to four comes after the filter, so unusable entries take no place from good ones.
  return liste
    .map((eintrag) => (typeof eintrag === "object" && eintrag ? (eintrag as { text?: unknown }).text : eintrag))
    .filter((text): text is string => typeof text === "string" && text.trim() !== "")
    .slice(0, NACHRICHTEN);
}

/** Was der Onlinedienst den Spielern mitteilt und was in der gemeinsamen Welt geschah. */
export function Weltnachrichten() {
  const [ankuendigungen, setzeAnkuendigungen] = useState<readonly Ankuendigung[]>([]);
  const [nachrichten, setzeNachrichten] = useState<readonly string[]>([]);
  useEffect(() => {
    if (!gibtOnlinedienst()) return;
    // Cleared on unmount, so that an answer arriving late no longer sets state.
    let offen = true;
    void holeAnkuendigungen().then((neue) => offen && setzeAnkuendigungen(neue));
    void holeNachrichten().then((antwort) => offen && setzeNachrichten(leseNachrichten(antwort)));
    return () => {
      offen = false;
    };
  }, []);
  return (
    <>
      {ankuendigungen.map(({ titel, text }) => (
        <section key={titel}>
          <h4>{titel}</h4>
          <p>{text}</p>
        </section>
      ))}
      {nachrichten.length > 0 && (
        <section>
          <h4>Von anderen Bahnen</h4>
          {nachrichten.map((text) => (
            <p key={text}>{text}</p>
          ))}
        </section>
      )}
    </>
  );
}
