// Die letzten Fehler der Seite, damit ein Bericht sie mitnehmen kann.

interface Logeintrag {
  zeit: number;
  art: "fehler" | "warnung" | "ausnahme";
  text: string;
}

const EINTRAEGE = 30;
const ZEICHEN = 600;

const log: Logeintrag[] = [];

function alsText(wert: unknown): string {
  if (typeof wert === "string") return wert;
  if (wert instanceof Error) {
    // Die erste Zeile des Stapels wiederholt nur die Meldung.
    const stapel = wert.stack?.split("\n").slice(1, 4) ?? [];
    return [`${wert.name}: ${wert.message}`, ...stapel].join("\n");
  }
  try {
    return JSON.stringify(wert) ?? String(wert);
  } catch {
    return String(wert);
  }
}

export function merkeLogEintrag(art: Logeintrag["art"], werte: readonly unknown[]): void {
  log.push({ zeit: Date.now(), art, text: werte.map(alsText).join(" ").slice(0, ZEICHEN) });
  if (log.length > EINTRAEGE) log.shift();
}

export function holeFehlerLog(): Logeintrag[] {
  return [...log];
}

let eingehaengt = false;

/** Hört ab jetzt alles mit, was schiefgeht; die Konsole zeigt es wie zuvor. */
export function installiereFehlerhaken(): void {
  if (eingehaengt || typeof window === "undefined") return;
  eingehaengt = true;
  for (const [name, art] of [
    ["error", "fehler"],
    ["warn", "warnung"],
  ] as const) {
    const schreibe = console[name].bind(console);
    console[name] = (...werte: unknown[]) => {
      merkeLogEintrag(art, werte);
      schreibe(...werte);
    };
  }
  window.addEventListener("error", ({ error, message, filename, lineno }) =>
    merkeLogEintrag("ausnahme", [error ?? message, `${filename}:${lineno}`]),
  );
  window.addEventListener("unhandledrejection", ({ reason }) => merkeLogEintrag("ausnahme", [reason]));
}
