// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Wie Ansichten das Spiel lesen: das Spiel legt Anzeigestände auf zwei Kanäle, jede Ansicht nimmt sich die paar Werte,
// die sie zeigt, und zeichnet nur neu, wenn sich daran etwas ändert.
import { type RefCallback, useCallback, useRef, useSyncExternalStore } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";

export type Kanal = "schnell" | "langsam";
type Hoerer = () => void;

const BEIDE: readonly Kanal[] = ["schnell", "langsam"];
const SCHNELL: readonly Kanal[] = ["schnell"];
const LANGSAM: readonly Kanal[] = ["langsam"];
const KEINER: readonly Kanal[] = [];
const HOERER_JE_AUFGABE = 6;

/** Entscheidet, welche Kanäle fällig sind: etwa 20-mal und 5-mal in der Sekunde, möglichst nie im selben Bild. */
export class Anzeigetakt {
  schnellRest = 0;
  langsamRest = 0;

  constructor(
    readonly schnellS = 1 / 20,
    readonly langsamS = 1 / 5,
  ) {}

  schritt(dtS: number): readonly Kanal[] {
    this.schnellRest += dtS;
    this.langsamRest += dtS;
    const schnell = this.schnellRest >= this.schnellS;
    const langsam = this.langsamRest >= (schnell ? this.langsamS + this.schnellS : this.langsamS);
    if (schnell) this.schnellRest = 0;
    if (langsam) this.langsamRest = 0;
    if (schnell) return langsam ? BEIDE : SCHNELL;
    return langsam ? LANGSAM : KEINER;
  }
}

export class Anzeigequelle {
  readonly stand: Record<Kanal, Anzeigestand>;
  readonly hoerer: Record<Kanal, Set<Hoerer>> = { schnell: new Set(), langsam: new Set() };

  constructor(erster: Anzeigestand) {
    this.stand = { schnell: erster, langsam: erster };
  }

  jetzt(kanal: Kanal = "schnell"): Anzeigestand {
    return this.stand[kanal];
  }

  melde(stand: Anzeigestand, kanaele: readonly Kanal[]): void {
    for (const kanal of kanaele) this.stand[kanal] = stand;
    // Die Kopie, weil sich ein Hörer beim Ruf abmelden darf.
    for (const kanal of kanaele) for (const ruf of [...this.hoerer[kanal]]) ruf();
  }

  /** Wie `melde`, aber die Ansichten zeichnen in mehreren Aufgaben neu: Beim ersten Mal dauert es. */
  *meldeNachUndNach(stand: Anzeigestand, kanal: Kanal): Generator<void, void> {
    this.stand[kanal] = stand;
    for (const [i, ruf] of [...this.hoerer[kanal]].entries()) {
      if (i > 0 && i % HOERER_JE_AUFGABE === 0) yield;
      ruf();
    }
  }

  abonniere(kanal: Kanal, hoerer: Hoerer): () => void {
    this.hoerer[kanal].add(hoerer);
    return () => void this.hoerer[kanal].delete(hoerer);
  }

  anzahlHoerer(kanal: Kanal): number {
    return this.hoerer[kanal].size;
  }
}

/** Gleich auf der obersten Ebene; tiefer zählt nur dasselbe Objekt. */
export function flachGleich(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== "object" || typeof b !== "object" || !a || !b || Array.isArray(a) !== Array.isArray(b)) return false;
  const namen = Object.keys(a);
  if (namen.length !== Object.keys(b).length) return false;
  const [links, rechts] = [a as Record<string, unknown>, b as Record<string, unknown>];
  return namen.every((name) => Object.hasOwn(rechts, name) && Object.is(links[name], rechts[name]));
}

type Auswahl<T> = (stand: Anzeigestand) => T;
type Gemerkt<T> = { stand: Anzeigestand; waehle: Auswahl<T>; wert: T };

/** Liest Werte aus der Anzeige; die Ansicht zeichnet nur neu, wenn sich der gewählte Wert ändert. */
export function nutzeAnzeige<T>(
  quelle: Anzeigequelle,
  kanal: Kanal,
  waehle: Auswahl<T>,
  gleich: (a: T, b: T) => boolean = flachGleich,
): T {
  const gemerkt = useRef<Gemerkt<T> | null>(null);
  const abonniere = useCallback((hoerer: Hoerer) => quelle.abonniere(kanal, hoerer), [quelle, kanal]);
  const lies = (): T => {
    const stand = quelle.jetzt(kanal);
    const alt = gemerkt.current;
    if (alt && alt.stand === stand && alt.waehle === waehle) return alt.wert;
    const neu = waehle(stand);
    const wert = alt && gleich(alt.wert, neu) ? alt.wert : neu;
    gemerkt.current = { stand, waehle, wert };
    return wert;
  };
  return useSyncExternalStore(abonniere, lies);
}

/**
 * Schreibt einen Wert bei jeder Meldung geradewegs in ein Element, ohne die Ansicht neu zu zeichnen: für Zeiger und
 * Zahlen, die sich oft ändern. Das Ergebnis ist die `ref` des Elements.
 */
export function bindeAnzeigeAnElement<E extends Element, T>(
  quelle: Anzeigequelle,
  kanal: Kanal,
  waehle: Auswahl<T>,
  schreibe: (element: E, wert: T) => void,
): RefCallback<E> {
  const neueste = useRef({ waehle, schreibe });
  neueste.current = { waehle, schreibe };
  return useCallback(
    (element: E | null) => {
      if (!element) return;
      let geschrieben: { wert: T } | undefined;
      const uebertrage = () => {
        const wert = neueste.current.waehle(quelle.jetzt(kanal));
        if (geschrieben && Object.is(geschrieben.wert, wert)) return;
        geschrieben = { wert };
        neueste.current.schreibe(element, wert);
      };
      uebertrage();
      return quelle.abonniere(kanal, uebertrage);
    },
    [quelle, kanal],
  );
}

export function setzeTextInhalt(element: Element, wert: string | number): void {
  element.textContent = String(wert);
}
