// Was Karte, Bahnhof und Zeitung gleich brauchen und was für das ganze Netz gilt: gerechnet, solange der Spieler noch auf
// seine Lok schaut.
import { zeitungsTag } from "../../spiel/auskunft/zeitungstag.ts";
import { rechneAuftragstag } from "../../spiel/handel/auftragsziele.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { netzMarken } from "../../zug/netz/netzmarken.ts";
import { holeNetzgraph } from "../../zug/netz/pfade.ts";
import { SPERREN_BEACHTEN } from "../../zug/netz/weltmarken.ts";
import { rechneAlleWenden } from "../../zug/netz/wenden.ts";
import { tagSchluessel } from "../../zug/waren/warenauftraege.ts";

export function* rechneVor({ zustand }: Spiel): Generator<void> {
  yield* holeNetzgraph([...zustand.freischaltungen, SPERREN_BEACHTEN]);
  yield* netzMarken();
  const jetztMs = Date.now();
  // Die Zeitung wählt aus den Aufträgen aller Bahnhöfe; ist sie gelesen, braucht sie niemand mehr.
  if (zustand.zeitungGelesen !== zeitungsTag(jetztMs)) yield* rechneAuftragstag(tagSchluessel(jetztMs));
  yield* rechneAlleWenden();
}
