// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Anleitungen, die durch mehrere Ansichten führen.
import { useEffect, useEffectEvent, useState } from "react";
import { merkeKarteOffen } from "../optionen/offeneKarten.ts";
import { type Anleitungsschritt, type Modus, RUNDGANG_EREIGNIS } from "./ansichten.ts";

interface Rundgang {
  schritte: readonly Anleitungsschritt[];
  nr: number;
  /** wohin es danach zurückgeht */
  ende: Modus;
}

/** Der Schritt in den Optionen zeigt auf eine Karte, die sonst zu wäre. */
function oeffneSteuerungskarte(): void {
  merkeKarteOffen("spiel", true);
  merkeKarteOffen("karte:Steuerung", true);
}

/** Der nächste Schritt, der sich jetzt zeigen lässt: Bahnhofsschritte entfallen unterwegs. */
export function naechsterSchritt(schritte: readonly Anleitungsschritt[], ab: number, imBahnhof: boolean): number {
  const nr = schritte.findIndex(({ ansicht }, i) => i >= ab && (ansicht !== "bahnhof" || imBahnhof));
  return nr < 0 ? schritte.length : nr;
}

interface Angaben {
  modus: Modus;
  zeige: (modus: Modus) => void;
  imBahnhof: () => boolean;
}

export function nutzeRundgang({ modus, zeige, imBahnhof }: Angaben) {
  const [rundgang, setzeRundgang] = useState<Rundgang | null>(null);

  const geheZu = (schritte: readonly Anleitungsschritt[], ab: number, ende: Modus) => {
    const nr = naechsterSchritt(schritte, ab, imBahnhof());
    const schritt = schritte[nr];
    setzeRundgang(schritt ? { schritte, nr, ende } : null);
    if (schritt?.ansicht === "optionen") oeffneSteuerungskarte();
    zeige(schritt?.ansicht ?? ende);
  };

  const beiEreignis = useEffectEvent(({ detail }: CustomEvent<readonly Anleitungsschritt[]>) => {
    if (Array.isArray(detail) && detail.length) geheZu(detail, 0, modus);
  });
  useEffect(() => {
    const hoere = (ereignis: Event) => beiEreignis(ereignis as CustomEvent);
    window.addEventListener(RUNDGANG_EREIGNIS, hoere);
    return () => window.removeEventListener(RUNDGANG_EREIGNIS, hoere);
  }, []);

  // Wer selbst woanders hingeht, ist mit der Anleitung fertig: Sie holt ihn später nicht zurück.
  const ansicht = rundgang?.schritte[rundgang.nr]?.ansicht;
  useEffect(() => {
    if (ansicht !== modus) setzeRundgang(null);
  }, [ansicht, modus]);

  return {
    rundgang,
    beginne: (schritte: readonly Anleitungsschritt[], ende: Modus) => geheZu(schritte, 0, ende),
    weiter: () => rundgang && geheZu(rundgang.schritte, rundgang.nr + 1, rundgang.ende),
  };
}
