// Wer ohne Konto spielt, hört gelegentlich davon; und der Dienst zählt, wie weit Gäste kommen.
import { istZahl } from "../../zug/grund/zahlen.ts";
import { alsJson, rufeApi } from "./anfrage.ts";
import { inDerApp } from "./app.ts";
import { hatDienst } from "./einstellungen.ts";
import { gastStand } from "./gaststand.ts";
import { ERINNERUNG_S, online } from "./onlinezustand.ts";
import { liesSpeicher, schreibeSpeicher } from "./speicher.ts";

const HINWEIS = "ferrovane:konto-hinweis";
const ERINNERUNG = "ferrovane:konto-erinnerung";
const STUFEN: readonly [bisS: number, stufe: string][] = [
  [600, "neu"],
  [3600, "bis1h"],
  [18000, "bis5h"],
];

/** Selbsttätige Prüfungen der Seite sollen den Dienst nicht beschäftigen. */
export function istPruefLauf(): boolean {
  try {
    if (!/headless|ferrovanepruefung/i.test(navigator.userAgent)) return false;
    return (
      !new URLSearchParams(location.search).has("online") && sessionStorage.getItem("ferrovane:pruef-online") !== "1"
    );
  } catch {
    return false;
  }
}

export function ohneKonto(): boolean {
  return (
    hatDienst() && (online.aufDerSeite || inDerApp()) && online.name === null && !online.veraltet && !istPruefLauf()
  );
}

export function zeigeKontoHinweis(): boolean {
  return ohneKonto() && liesSpeicher(HINWEIS) === null;
}

export function kontoHinweisGesehen(): void {
  schreibeSpeicher(HINWEIS, String(Date.now()));
}

/** `bereit`: der Zug steht, und die Frage stört nicht. */
export function erinnerungFaellig(spielS: number, bereit: boolean): boolean {
  if (!ohneKonto()) return false;
  const faelligS = Number(liesSpeicher(ERINNERUNG)) || 0;
  if (faelligS <= 0 || faelligS - spielS > ERINNERUNG_S) {
    erinnerungSpaeter(spielS);
    return false;
  }
  return bereit && spielS >= faelligS;
}

export function erinnerungSpaeter(spielS: number): void {
  schreibeSpeicher(ERINNERUNG, String(Math.round(spielS + ERINNERUNG_S)));
}

/** Wie viele Spieler schon ein Konto haben; null, wenn der Dienst es nicht sagt. */
export async function holeGeschenke(): Promise<number | null> {
  const antwort = await rufeApi("spielerzahl", {}, 3000);
  return antwort?.status === 200 && istZahl(antwort.j.geschenke) ? antwort.j.geschenke : null;
}

export async function meldeBesuch(art: "seite" | "app"): Promise<void> {
  if (liesSpeicher("ferrovane:nicht-zaehlen") !== null) return;
  const spielzeitS = gastStand()?.spielzeitS ?? 0;
  const stufe = STUFEN.find(([bisS]) => spielzeitS < bisS)?.[1] ?? "mehr";
  await rufeApi("besuch", alsJson({ art, stufe }), 4000);
}
