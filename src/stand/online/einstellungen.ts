// Einstellungen des Baus für den Onlinedienst. Ohne Adresse gibt es keinen: das Spiel bleibt auf dem Gerät und fragt
// niemanden. Gesetzt werden sie beim Bauen als Umgebung oder in einer Datei `.env.local`:
//
//   VITE_DIENST_ADRESSE   Webseite des Dienstes, etwa https://spiel.example; auch für den Bau, der dort selbst liegt
//   VITE_DIENST_SALZ      zehn ASCII-Zeichen vor dem Namen im Anmeldeschlüssel; der Dienst braucht dieselben
//   VITE_HANDY_APK        Pfad des Android-Pakets auf der Webseite
//   VITE_HANDY_VERSION    Pfad der Datei, die seinen neuesten Bau nennt
import { liesSpeicher } from "./speicher.ts";

type Einstellung = "VITE_DIENST_ADRESSE" | "VITE_DIENST_SALZ" | "VITE_HANDY_APK" | "VITE_HANDY_VERSION";

function lies(name: Einstellung, sonst = ""): string {
  // Werkzeuge laden diese Datei auch ohne den Bauer, der die Umgebung mitbringt.
  const umgebung: Record<string, string | undefined> = import.meta.env ?? {};
  return umgebung[name] || sonst;
}

/** Webseite des Dienstes ohne Schrägstrich am Ende; ein Gerät kann eine eigene Adresse haben. Leer: kein Dienst. */
export function dienstAdresse(): string {
  return (liesSpeicher("ferrovane:online-adresse") || lies("VITE_DIENST_ADRESSE")).replace(/\/+$/, "");
}

export function hatDienst(): boolean {
  return dienstAdresse() !== "";
}

export function salzVorsatz(): string {
  return lies("VITE_DIENST_SALZ", "ferrovane-");
}

function aufDerWebseite(pfad: string): string {
  const webseite = lies("VITE_DIENST_ADRESSE").replace(/\/+$/, "");
  return webseite && webseite + pfad;
}

/** Ohne Dienst leer: dann gibt es auch keine App zu holen. */
export const HANDY_APK = aufDerWebseite(lies("VITE_HANDY_APK", "/download/ferrovane.apk"));
export const HANDY_VERSION = aufDerWebseite(lies("VITE_HANDY_VERSION", "/handy/version.json"));
