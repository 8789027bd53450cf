import { useEffect, useState } from "react";
import { type Ankuendigung, hatDienst, holeAnkuendigungen, online } from "../../../stand/online/dienst";

/** Was der Onlinedienst den Spielern mitteilt. */
export function Weltnachrichten() {
  const [ankuendigungen, setzeAnkuendigungen] = useState<readonly Ankuendigung[]>([]);
  useEffect(() => {
    if (!hatDienst() && !online.aufDerSeite) return;
    let offen = true;
    void holeAnkuendigungen().then((neue) => offen && setzeAnkuendigungen(neue));
    return () => {
      offen = false;
    };
  }, []);
  return ankuendigungen.map(({ titel, text }) => (
    <section key={titel}>
      <h4>{titel}</h4>
      <p>{text}</p>
    </section>
  ));
}
