// Worin die Seite läuft: im Browser, in der App oder im Programm für den Rechner.

/** Was das Programm für den Rechner der Seite anbietet. */
interface Desktopbruecke {
  bereit?(): Promise<unknown>;
  beiFortschritt?(melde: (geladen: number, gesamt: number) => void): () => void;
  aktualisieren?(): Promise<{ weg?: string }>;
}

/** Was die App der Seite anbietet. */
interface Appbruecke {
  istApp?(): boolean;
  /** Meldet eine Erweiterung der Hülle an; nichts, wenn diese Hülle sie nicht mitbringt. */
  erweiterung?(name: "Aktualisierer" | "SystemBars"): object | null | undefined;
}

interface Seitenfenster {
  ferrovaneDesktop?: Desktopbruecke;
  ferrovaneApp?: Appbruecke;
}

const seite = (): Seitenfenster | undefined =>
  typeof window === "undefined" ? undefined : (window as unknown as Seitenfenster);

export function desktopBruecke(): Desktopbruecke | null {
  return seite()?.ferrovaneDesktop ?? null;
}

export function appBruecke(): Appbruecke | null {
  return seite()?.ferrovaneApp ?? null;
}

export function aufDemRechner(): boolean {
  return desktopBruecke() !== null;
}

export function inDerApp(): boolean {
  if (!seite()) return false;
  if (aufDemRechner()) return true;
  const bruecke = appBruecke();
  // Ohne Brücke verrät es die Herkunft: die App liefert ihre Seite selbst aus.
  return bruecke?.istApp ? bruecke.istApp() : globalThis.location?.origin === "https://localhost";
}
