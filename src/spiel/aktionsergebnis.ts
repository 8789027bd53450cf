/** Antwort auf eine Handlung des Spielers; `grund` ist der deutsche Satz, den er liest. */
export interface Aktionsergebnis {
  erfolg: boolean;
  grund?: string;
}

export const GELUNGEN: Aktionsergebnis = Object.freeze({ erfolg: true });

export const lehneAb = (grund: string): Aktionsergebnis => ({ erfolg: false, grund });

export const KEIN_FAHRDRAHT = "Bis dorthin hängt kein Fahrdraht – die Elektrolok kommt nicht hin";
export const KEIN_WEG = "Dorthin führt kein Weg";
export const KEINE_WAGEN = "Dieser Zug nimmt keine Wagen an";
export const KEINE_ANTWORT = "Der Server antwortet nicht";
