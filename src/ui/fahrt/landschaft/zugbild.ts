// Der eigene Zug von der Seite. Bessere Bilder der Fahrzeuge treten hier an die Stelle der Silhouetten.

import { lokEigenschaften } from "../../../zug/lok/ausruestung";
import { grundfarbeVon, holeLokFarbmodell } from "../../../zug/lok/farbmodelle";
import type { Spielzustand } from "../../../zug/spielzustand";
import { LOK_IM_BILD } from "../../../zug/wagen/wagenmasse";
import { zugReiheMitLok } from "../../../zug/wagen/zugreihe";
import type { Fahrzeugbild } from "./fahrzeugbild";
import { baueLokbild } from "./lokform";
import { baueWagenbild } from "./wagenform";

export interface Zugteil {
  bild: Fahrzeugbild;
  /** wie weit seine Spitze hinter der Zugspitze liegt */
  hinterM: number;
  lok: boolean;
}

/** Von der Spitze nach hinten. */
export function baueZugbild(zustand: Spielzustand): Zugteil[] {
  let hinterM = 0;
  return zugReiheMitLok(zustand).map(({ gut, mehrM }) => {
    const lok = gut === LOK_IM_BILD;
    const bild = lok ? zeichneLok(zustand) : baueWagenbild(gut, mehrM);
    const teil = { bild, hinterM, lok };
    hinterM += bild.laengeM;
    return teil;
  });
}

function zeichneLok(zustand: Spielzustand): Fahrzeugbild {
  const name = zustand.aktuellerZugtypName;
  const modell = holeLokFarbmodell(zustand, name);
  return baueLokbild(lokEigenschaften(zustand), { ...modell, farbe: modell?.farbe ?? grundfarbeVon(name) });
}

/** Ändert sich, wenn der Zug anders aussieht; oft gefragt, darum kurz. */
export function zugbildMarke(zustand: Spielzustand): string {
  const { aktuellerZugtypName: lok, gueterwagen, personenwagen, bauwagen, depotwagen, zugReihe } = zustand;
  let marke = `${lok}|${zustand.lokFarbmodell?.[lok] ?? ""}|${depotwagen ?? ""}|${zugReihe?.join() ?? ""}`;
  for (const art of personenwagen) marke += `|${art}`;
  for (const { art, bremserhaus, ladung } of gueterwagen)
    marke += `|${art}${bremserhaus ? "+" : ""}${ladung[0]?.gut ?? ""}`;
  for (const { art } of bauwagen ?? []) marke += `|${art}`;
  return marke;
}
