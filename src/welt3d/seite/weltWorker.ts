// Der Faden der Welt beginnt klein: So läuft er schon, ehe ihr Programm über die Leitung kommt. Die erste Post ruft danach.
import type { Weltpost } from "./weltpost.ts";

let programm: Promise<typeof import("./weltpost")> | undefined;

self.onmessage = ({ data }: MessageEvent<Weltpost>) => {
  programm ??= import("./weltpost.ts");
  // Was hier scheitert, hört die Seite als Fehler des Fadens.
  programm.then(({ nimmWeltpost }) => nimmWeltpost(data)).catch(reportError);
};
