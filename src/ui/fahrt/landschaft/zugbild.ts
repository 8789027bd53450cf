// Der eigene Zug von der Seite: seine Fahrzeuge, Puffer an Puffer.

import { ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { KUPPLUNG } from "../../../zeichnen/fahrzeug/kupplung.ts";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import type { Lokmasse } from "../../../zeichnen/lok/masse/typen.ts";
import { bauwagenEtikett } from "../../../zug/bau/bauwagen.ts";
import { pflugAngebaut } from "../../../zug/lok/ausruestung.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { LOK_IM_BILD } from "../../../zug/wagen/wagenmasse.ts";
import { type Zugfahrzeug, zugReiheMitLok } from "../../../zug/wagen/zugreihe.ts";
import { eigeneLok, lokmotiv, type Motiv, reicheSchilder, wagenmotiv } from "../../bausteine/seitenbild/motive.ts";

export interface Zugteil {
  /** sein Schlüssel in der Zugreihe */
  schluessel: string;
  motiv: Motiv;
  /** wie weit der Anfang seiner Zeichnung hinter der Zugspitze liegt */
  hinterM: number;
  /** nur bei der Lok */
  masse?: Lokmasse;
}

function motivDesWagens({ gut, kisten, posten, quelle }: Zugfahrzeug, zustand: Spielzustand): Motiv {
  const wagen = quelle?.art === "ladung" ? zustand.gueterwagen[quelle.index] : undefined;
  return wagenmotiv({ bild: gut, art: wagen?.art, bremserhaus: wagen?.bremserhaus, kisten, posten });
}

/** Von der Spitze nach hinten. */
export function baueZugbild(zustand: Spielzustand, buegelOben: boolean): Zugteil[] {
  const lok = zustand.aktuellerZugtypName;
  reicheSchilder(zustand);
  let hinter = 0;
  return zugReiheMitLok(zustand).map((fahrzeug) => {
    const masse = fahrzeug.gut === LOK_IM_BILD ? masseFuer(lok) : undefined;
    const motiv = masse ? lokmotiv({ ...eigeneLok(zustand, lok), buegelOben }) : motivDesWagens(fahrzeug, zustand);
    const hinterM = hinter / ZEICHEN_EINHEITEN_JE_METER;
    hinter += motiv.laenge + KUPPLUNG;
    return { schluessel: fahrzeug.schluessel, motiv, hinterM, masse };
  });
}

/** Ändert sich, wenn der Zug anders aussieht; oft gefragt, darum kurz. */
export function zugbildMarke(zustand: Spielzustand, buegelOben: boolean): string {
  const { aktuellerZugtypName: lok, gueterwagen, personenwagen, bauwagen, depotwagen, zugReihe } = zustand;
  let marke = `${lok}|${zustand.lokFarbmodell?.[lok]}|${zustand.lokNamen[lok]}|${pflugAngebaut(zustand)}|${buegelOben}`;
  marke += `|${depotwagen}|${zugReihe}|${personenwagen}`;
  for (const { nr, ladung } of gueterwagen) {
    marke += `|${nr}`;
    for (const { gut, menge } of ladung) marke += `${gut}${menge}`;
  }
  // Eine Trommel, die abläuft, gibt erst dann ein neues Bild, wenn sie leer ist.
  for (const wagen of bauwagen ?? []) marke += `|${bauwagenEtikett(wagen).split(".", 1)}`;
  return marke;
}
