// Steht als Text in der gebauten Seite und läuft vor jedem Modul; darum kommt hier kein Import vor.

/**
 * Beginnt die Daten zu holen, die der Datenlader gleich verlangt. `<link rel="preload">` taugt dafür nicht: Aus dessen
 * Vorrat gibt Chromium beim Neuladen manche Datei nicht als Blob heraus.
 */
export function holeDatenVoraus(dateien: readonly string[]): void {
  globalThis.ferrovaneVoraus = new Map(
    dateien.map((datei) => {
      const { href } = new URL(datei, location.href);
      const inhalt = fetch(href).then((antwort) => antwort.blob());
      // Wer sie verlangt, fragt dann selbst noch einmal.
      inhalt.catch(() => {});
      return [href, inhalt];
    }),
  );
}

/** Kommt das Startskript nicht an, lädt die Seite einmal neu; ohne es gäbe es nicht einmal eine Fehlerseite. */
export function wacheUeberStartskript(): void {
  const beiFehler = ({ target }: Event) => {
    // Auch Erweiterungen des Browsers hängen Skripte ein.
    if (!(target instanceof HTMLScriptElement && target.src.startsWith(location.origin))) return;
    const [aufruf] = performance.getEntriesByType("navigation") as PerformanceNavigationTiming[];
    if (aufruf?.type !== "reload") return location.reload();
    const zeile = document.querySelector(".ladeschirm p:last-child");
    if (zeile) zeile.textContent = "Ferrovane ließ sich nicht laden. Bitte lade die Seite neu.";
  };
  addEventListener("error", beiFehler, true);
}
