// Was ein Seitenbild zeigt und wie groß es ist. Die Zeichner selbst werden erst geholt, wenn jemand das Bild braucht.
import { ZEICHEN_EINHEITEN_JE_METER } from "../../../zeichnen/fahrzeug/formen.ts";
import { KUPPLUNG } from "../../../zeichnen/fahrzeug/kupplung.ts";
import { fabrikschildFuer, setzeFabrikschilder, setzeLokNamen } from "../../../zeichnen/lok/fabrikschilder.ts";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import { GUETERWAGEN_EINHEITEN, wagenEinheiten } from "../../../zeichnen/wagen/masse.ts";
import type { Kistenposten, Ladeposten } from "../../../zeichnen/wagen/typen.ts";
import { wagenart } from "../../../zeichnen/wagen/wagenart.ts";
import { pflugDaten } from "../../../zug/lok/ausruestung.ts";
import { fabrikschilder } from "../../../zug/lok/fabrikschilder.ts";
import { holeLokFarbmodell } from "../../../zug/lok/farbmodelle.ts";
import type { Farbmodell } from "../../../zug/lok/farbtabelle.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";

export interface Lokwahl {
  lok: string;
  farbmodell?: Partial<Farbmodell> | null;
  lokName?: string;
  /** Länge eines angebauten Schneepflugs */
  pflugM?: number;
  buegelOben?: boolean;
}

export interface Wagenwahl {
  /** Bildname im Zug, etwa "Leerwagen:offen" oder eine Ware */
  bild: string;
  /** Die Bauart eines Güterwagens; sie gilt, wo die Ware sonst in einem anderen Wagen reist. */
  art?: string;
  bremserhaus?: boolean;
  kisten?: readonly Kistenposten[] | null;
  /** Was der Wagen trägt; ohne Liste ist er voll. */
  posten?: readonly Ladeposten[];
}

/** Maße in Zeicheneinheiten; x zählt von der Spitze des Fahrzeugs nach hinten, die Schiene ist die Unterkante. */
export interface Motiv {
  /** Gleiche Marke heißt gleiches Bild. */
  marke: string;
  /** ohne Puffer */
  laenge: number;
  von: number;
  bis: number;
  hoehe: number;
  wahl: Lokwahl | Wagenwahl;
}

const RAND = 4;
/** Alle Wagen und fast alle Loks: gleiche Bildhöhe heißt gleicher Maßstab. */
const REGELHOEHE = 52;
const BUEGEL_HOEHE = 56;
/** So weit ragt der Ausleger über das Ende des Kranwagens. */
const AUSLEGER = 69;

export function lokmotiv(wahl: Lokwahl): Motiv {
  const { lok, farbmodell, lokName = "", pflugM = 0, buegelOben = false } = wahl;
  const { laenge: lokLaenge, hoehe = 0, tenderLaenge, tenderKupplung = KUPPLUNG } = masseFuer(lok);
  const laenge = tenderLaenge ? lokLaenge + tenderKupplung + tenderLaenge : lokLaenge;
  return {
    marke: JSON.stringify([lok, farbmodell, lokName, pflugM, buegelOben, fabrikschildFuer(lok)]),
    laenge,
    von: -RAND - pflugM * ZEICHEN_EINHEITEN_JE_METER,
    bis: laenge + RAND,
    hoehe: Math.max(buegelOben ? BUEGEL_HOEHE : REGELHOEHE, hoehe + 1),
    wahl,
  };
}

export function wagenmotiv(wahl: Wagenwahl): Motiv {
  const { bild, art, bremserhaus = false, kisten = null, posten } = wahl;
  const bildart = wagenart(bild);
  const laenge = bildart === "personen" ? wagenEinheiten(bild) : GUETERWAGEN_EINHEITEN;
  const nachHinten = bild.endsWith(":hinten");
  return {
    marke: JSON.stringify([bild, art, bremserhaus, kisten, posten]),
    laenge,
    von: bildart === "kran" && !nachHinten ? -AUSLEGER : -RAND,
    bis: laenge + (bildart === "kran" && nachHinten ? AUSLEGER : RAND),
    hoehe: REGELHOEHE,
    wahl,
  };
}

/** Auf `seite` 1 wird das Bild gespiegelt gezeigt. */
export async function zeichneMotiv({ wahl }: Pick<Motiv, "wahl">, seite: 1 | -1, radwinkel?: number): Promise<string> {
  if ("lok" in wahl) return (await import("./lokblatt.ts")).zeichneLokblatt(wahl, seite, radwinkel);
  return (await import("./wagenblatt.ts")).zeichneWagenblatt(wahl, seite);
}

/** Vor dem Zeichnen eigener Loks zu rufen: danach tragen sie ihre Fabrikschilder. */
export function reicheSchilder(zustand: Spielzustand): void {
  setzeLokNamen(zustand.lokNamen);
  setzeFabrikschilder(fabrikschilder(zustand));
}

/** Eine Lok des Spielers, wie sie jetzt aussieht. */
export function eigeneLok(zustand: Spielzustand, lok: string) {
  return {
    lok,
    farbmodell: holeLokFarbmodell(zustand, lok),
    lokName: zustand.lokNamen[lok],
    pflugM: zustand.ausruestung[lok]?.schneepflug === "angebaut" ? pflugDaten(lok).laengeM : 0,
  };
}
