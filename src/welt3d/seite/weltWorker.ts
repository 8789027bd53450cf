// Der Faden der Welt beginnt klein: So läuft er schon, ehe ihr Programm über die Leitung kommt. Die erste Post ruft danach.
import { oeffneBildCache } from "../bilder/speicher/bildcache.ts";
import type { Weltpost } from "./weltpost.ts";

let programm: Promise<typeof import("./weltpost")> | undefined;
globalThis.ferrovaneVoraus = new Map();

function ladeProgramm(): Promise<typeof import("./weltpost")> {
  // Die Datenbank lässt sich Zeit, und ihre Antwort hört der Faden nur, solange er noch nichts rechnet.
  void oeffneBildCache();
  return import("./weltpost.ts");
}

self.onmessage = ({ data }: MessageEvent<Weltpost>) => {
  if (data.datei) {
    const [adresse, inhalt] = data.datei;
    globalThis.ferrovaneVoraus?.set(adresse, Promise.resolve(inhalt));
    return;
  }
  programm ??= ladeProgramm();
  // Was hier scheitert, hört die Seite als Fehler des Fadens.
  programm.then(({ nimmWeltpost }) => nimmWeltpost(data)).catch(reportError);
};
