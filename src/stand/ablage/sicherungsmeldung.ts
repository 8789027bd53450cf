// Sagt dem Spieler, wenn sein Spielstand nicht zu lesen oder nicht zu speichern war. Die Anzeige hört hier zu.
import { liesMerker, setzeMerker } from "./merker.ts";

export const MELDUNG = {
  voll: "Dein Spielstand ließ sich nicht speichern: Der Speicher des Browsers ist voll oder gesperrt. Der letzte gespeicherte Stand bleibt erhalten.",
  fehler: "Dein Spielstand ließ sich nicht speichern. Der letzte gespeicherte Stand bleibt erhalten.",
  datei: "Dein Spielstand ließ sich nicht in die Datei schreiben. Läuft der Starter noch?",
  fenster:
    "Das Spiel ist in einem anderen Fenster weitergegangen und wird dort gespeichert. Lade diese Seite neu, um hier weiterzuspielen.",
  lesefehler:
    "Der Speicher des Browsers war nicht zu lesen. Damit dein Spielstand nicht verloren geht, wird dieses Spiel nicht gespeichert. Lade die Seite neu, oder erlaube ihr das Speichern.",
  unlesbar: "Dein Spielstand ist beschädigt und ließ sich nicht laden. Er bleibt aufgehoben; ein neues Spiel beginnt.",
  frueher: "Dein letzter Spielstand ist beschädigt. Es geht mit dem Stand davor weiter.",
} as const;

export const dateimeldung = (grund: string) =>
  `Dein Spielstand ließ sich nicht in die Datei schreiben: ${grund}. Der letzte gespeicherte Stand bleibt erhalten.`;

/** Was der Spieler noch nicht lesen konnte; es überlebt das Neuladen. */
const UNGELESEN = "ferrovane:stand-meldung";
/** So lange steht eine Meldung mindestens im Bild. */
const GELESEN_NACH_MS = 8000;

type Hoerer = (text: string) => void;

const hoerer = new Set<Hoerer>();
/** Beim Laden hört noch niemand zu. */
let ungehoert: string[] = [];
let fehler: string | null = null;

export function meldeSpieler(text: string): void {
  if (hoerer.size === 0) ungehoert.push(text);
  setzeMerker(UNGELESEN, hoerer.size === 0 ? ungehoert.join(" ") : text);
  for (const hoere of hoerer) hoere(text);
}

/** Steht über jeder Ansicht, bis wieder eine Sicherung gelingt. */
export function meldeSicherungsfehler(text: string): void {
  fehler = text;
}

export function sicherungGelungen(): void {
  fehler = null;
}

/** Warum gerade nicht gespeichert wird; null, wenn alles gut ist. */
export function holeSicherungsfehler(): string | null {
  return fehler;
}

/** Hört auf Meldungen; was bisher niemand gehört hat, kommt gleich. Die Antwort meldet wieder ab. */
export function beiSicherungsmeldung(hoere: Hoerer): () => void {
  hoerer.add(hoere);
  const ungelesen = liesMerker(UNGELESEN);
  // In einem Satz: Über dem Bild steht nur die letzte Meldung.
  const bisher = ungehoert.join(" ") || ungelesen;
  ungehoert = [];
  if (bisher) {
    setTimeout(() => setzeMerker(UNGELESEN, null), GELESEN_NACH_MS);
    hoere(bisher);
  }
  return () => hoerer.delete(hoere);
}
