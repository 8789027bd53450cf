// Steht als Text in der gebauten Seite und läuft vor jedem Modul; darum kommt hier kein Import vor.

/** Läuft im eigenen Faden; wie alles hier kennt es nur sich selbst. */
function liesDateien(): void {
  async function lies(adresse: string, cache: RequestCache): Promise<ArrayBuffer> {
    const antwort = await fetch(adresse, { cache });
    if (!antwort.ok) throw new Error(adresse);
    const bytes = await antwort.arrayBuffer();
    const [a, b] = new Uint8Array(bytes);
    if (a !== 0x1f || b !== 0x8b) return bytes;
    return new Response(new Blob([bytes]).stream().pipeThrough(new DecompressionStream("gzip"))).arrayBuffer();
  }
  self.onmessage = ({ data: [adresse, doppelt] }: MessageEvent<[string, boolean]>) =>
    lies(adresse, "default")
      .catch(() => lies(adresse, "reload"))
      .then((datei) => {
        const dateien = doppelt ? [datei, datei.slice(0)] : [datei];
        self.postMessage([adresse, ...dateien], { transfer: dateien });
      })
      .catch(() => self.postMessage([adresse]));
  // Das erste Format lädt dem ganzen Browser die Schreibweisen: Hier wartet niemand darauf.
  setTimeout(() => {
    new Intl.NumberFormat("de-DE").format(1);
    new Intl.DateTimeFormat("de-DE", { timeZone: "Europe/Zurich", month: "long" }).format();
  });
}

/**
 * Beginnt die Daten zu holen, die der Datenlader gleich verlangt. Entpackt werden sie in einem Worker, während die Seite
 * das Programm liest. `<link rel="preload">` taugt dafür nicht: Aus dessen Vorrat gibt Chromium beim Neuladen manche
 * Datei nicht heraus. Was auch die Welt braucht, schreibt er gleich ab: Auf der Seite hielte das den Start auf.
 */
export function holeDatenVoraus(dateien: readonly string[], fuerWelt: readonly string[]): void {
  const worker = new Worker(URL.createObjectURL(new Blob([`(${liesDateien})()`], { type: "text/javascript" })));
  const nimm = new Map<string, (datei?: ArrayBuffer) => void>();
  const abschriften = (globalThis.ferrovaneAbschriften = new Map<string, ArrayBuffer>());
  globalThis.ferrovaneVoraus = new Map(
    dateien.map((datei) => {
      const { href } = new URL(datei, location.href);
      worker.postMessage([href, fuerWelt.includes(datei)]);
      return [href, new Promise((da) => nimm.set(href, da))];
    }),
  );
  worker.onmessage = ({ data: [adresse, datei, abschrift] }: MessageEvent<[string, ArrayBuffer?, ArrayBuffer?]>) => {
    if (abschrift) abschriften.set(adresse, abschrift);
    nimm.get(adresse)?.(datei);
    nimm.delete(adresse);
    if (nimm.size === 0) worker.terminate();
  };
  // Was fehlt, holt dann der Datenlader selbst.
  worker.onerror = () => {
    for (const gib of nimm.values()) gib();
  };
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
