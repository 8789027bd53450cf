// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { zeitungsTag } from "../../../spiel/auskunft/zeitungstag.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { rechneScheibe } from "../../../zug/grund/scheiben.ts";
import { tagSchluessel } from "../../../zug/waren/warenauftraege.ts";
import { bereiteBlattVor } from "./blatt.ts";

/** Wer eben ankam, soll erst in Ruhe handeln können. */
const DRUCK_AB_MS = 4000;
/** So lange rechnet der Druck am Stück, wenn schon jemand die Zeitung aufgeschlagen hat. */
const EILDRUCK_MS = 30;

/** Rechnet in Scheiben, damit der Zug dabei weiterfährt; die Antwort bricht es ab. */
function druckeNebenher(spiel: Spiel, ausgabe: string): () => void {
  const druck = bereiteBlattVor(spiel, ausgabe, false);
  let uhr = setTimeout(function weiter() {
    if (!rechneScheibe(druck).done) uhr = setTimeout(weiter);
  }, DRUCK_AB_MS);
  return () => clearTimeout(uhr);
}

/** Zwischen zwei Aufgaben lässt der Browser 4 ms vergehen: In kleinen Scheiben wartete der Leser doppelt so lange. */
function druckeEilig(spiel: Spiel, ausgabe: string, fertig: () => void): () => void {
  const druck = bereiteBlattVor(spiel, ausgabe, true);
  let uhr = setTimeout(function weiter() {
    const bisMs = performance.now() + EILDRUCK_MS;
    while (performance.now() < bisMs) if (rechneScheibe(druck).done) return fertig();
    uhr = setTimeout(weiter);
  });
  return () => clearTimeout(uhr);
}

/** Ob die Ausgabe fertig ist; bis dahin wird sie gedruckt. */
export function nutzeAuftragstag(spiel: Spiel, ausgabe: string, tag: string): boolean {
  const marke = `${ausgabe}|${tag}`;
  const [fertig, setzeFertig] = useState("");
  useEffect(() => {
    if (fertig !== marke) return druckeEilig(spiel, ausgabe, () => setzeFertig(marke));
  }, [fertig, marke, spiel, ausgabe]);
  return fertig === marke;
}

/** Druckt die Zeitung, solange der Spieler am Bahnhof zu tun hat: so liegt sie bereit, wenn er sie aufschlägt. */
export function nutzeZeitungsdruck(spiel: Spiel): void {
  const jetztMs = Date.now();
  const [ausgabe, tag] = [zeitungsTag(jetztMs), tagSchluessel(jetztMs)];
  const ort = spiel.bahnhofHier();
  // biome-ignore lint/correctness/useExhaustiveDependencies: um Mitternacht gibt es neue Aufträge
  useEffect(() => (ort ? druckeNebenher(spiel, ausgabe) : undefined), [spiel, ausgabe, tag, ort]);
}
