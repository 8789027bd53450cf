// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { zeitungsTag } from "../../../spiel/auskunft/zeitungstag.ts";
import { rechneAuftragszieleVor } from "../../../spiel/handel/auftragsziele.ts";
import type { Spiel } from "../../../spiel/spiel.ts";
import { rechneScheibe } from "../../../zug/grund/scheiben.ts";
import { tagSchluessel } from "../../../zug/waren/warenauftraege.ts";
import { bereiteBlattVor } from "./blatt.ts";

/** So lange darf ein Stück Arbeit ein Bild aufhalten. */
const STUECK_MS = 12;
/** Wer eben ankam, soll erst in Ruhe handeln können. */
const DRUCK_AB_MS = 4000;

/** Erst die Aufträge des ganzen Netzes, dann die Wege derer, die gedruckt werden. */
function* drucke(spiel: Spiel, ausgabe: string, tag: string): Generator<void, void> {
  while (!rechneAuftragszieleVor(tag, performance.now() + STUECK_MS)) yield;
  yield* bereiteBlattVor(spiel, ausgabe);
}

/** Rechnet in Stücken, damit der Zug dabei weiterfährt; die Antwort bricht es ab. */
function druckeNebenher(spiel: Spiel, ausgabe: string, tag: string, fertig?: () => void, inMs = 0): () => void {
  const druck = drucke(spiel, ausgabe, tag);
  let uhr = setTimeout(function weiter() {
    if (rechneScheibe(druck).done) fertig?.();
    else uhr = setTimeout(weiter);
  }, inMs);
  return () => clearTimeout(uhr);
}

/** Ob die Ausgabe fertig ist; bis dahin wird sie gedruckt. */
export function nutzeAuftragstag(spiel: Spiel, ausgabe: string, tag: string): boolean {
  const marke = `${ausgabe}|${tag}`;
  const [fertig, setzeFertig] = useState("");
  useEffect(() => {
    if (fertig !== marke) return druckeNebenher(spiel, ausgabe, tag, () => setzeFertig(marke));
  }, [fertig, marke, spiel, ausgabe, tag]);
  return fertig === marke;
}

/** Druckt die Zeitung, solange der Spieler am Bahnhof zu tun hat: so liegt sie bereit, wenn er sie aufschlägt. */
export function nutzeZeitungsdruck(spiel: Spiel): void {
  const jetztMs = Date.now();
  const [ausgabe, tag] = [zeitungsTag(jetztMs), tagSchluessel(jetztMs)];
  useEffect(() => druckeNebenher(spiel, ausgabe, tag, undefined, DRUCK_AB_MS), [spiel, ausgabe, tag]);
}
