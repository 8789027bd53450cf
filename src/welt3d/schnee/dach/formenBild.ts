// Eine Zeichnung als Bild ihrer Formen: Jede gefüllte bekommt ihre Nummer als Farbe. Gefüllt wird von Hand, denn jede
// Leinwand glättet die Kanten und mischte so zwei Nummern zu einer dritten.
import type { Schneelast } from "../../../zeichnen/elemente/schneelast.ts";
import { type Abbildung, aufBild, type Kasten, verkette } from "../../../zeichnen/svg/abbildung.ts";
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { type Figur, type Form, leseFiguren, zahlVon } from "../../../zeichnen/svg/figuren.ts";
import { pfadzuege } from "../../../zeichnen/svg/pfadzuege.ts";

const FORMENBLAU = 200;
/** Formen, von denen die Zeichnung sagt, was sie im Schnee tragen, haben ein eigenes Blau. */
const LASTBLAU: Readonly<Record<Schneelast, number>> = { dach: 201, wand: 202, boden: 203, fels: 204, laub: 205 };
export const LAST_NACH_BLAU = new Map(Object.entries(LASTBLAU).map(([last, blau]) => [blau, last as Schneelast]));

const HOECHSTE_NUMMER = 65000;
/** Was weniger deckt, ist Schatten oder Patina und keine eigene Fläche. */
const SICHTBAR_AB = 0.6;

function alphaDerFarbe(farbe: string): number {
  if (farbe === "none" || farbe === "transparent") return 0;
  if (/^#[\da-f]{8}$/i.test(farbe)) return Number.parseInt(farbe.slice(7), 16) / 255;
  if (/^#[\da-f]{4}$/i.test(farbe)) return Number.parseInt(farbe[4], 16) / 15;
  return farbe.startsWith("rgba") ? zahlVon(farbe.split(",")[3], 1) : 1;
}

/** Ruft `spanne` für jedes Stück einer Zeile, dessen Punktmitten in der Form liegen. */
function fuelle(form: Form, bild: Abbildung, w: number, h: number, spanne: (von: number, bis: number) => void): void {
  const zeilen = new Map<number, [x: number, sinn: number][]>();
  for (const zug of pfadzuege(form.d, verkette(bild, form.m))) {
    for (let i = 0; i < zug.length; i += 2) {
      const [x0, y0, x1, y1] = [zug[i], zug[i + 1], zug[(i + 2) % zug.length], zug[(i + 3) % zug.length]];
      const ende = Math.min(h, Math.ceil(Math.max(y0, y1) - 0.5));
      for (let y = Math.max(0, Math.ceil(Math.min(y0, y1) - 0.5)); y < ende; y++) {
        if (!zeilen.has(y)) zeilen.set(y, []);
        zeilen.get(y)!.push([x0 + ((x1 - x0) * (y + 0.5 - y0)) / (y1 - y0), y1 > y0 ? 1 : -1]);
      }
    }
  }
  const wechselnd = form.stil["fill-rule"] === "evenodd";
  const spalte = (x: number) => Math.min(w, Math.max(0, Math.ceil(x - 0.5)));
  for (const [y, schnitte] of zeilen) {
    schnitte.sort((a, b) => a[0] - b[0]);
    for (let k = 0, umlauf = 0; k < schnitte.length - 1; k++) {
      umlauf += schnitte[k][1];
      if (wechselnd ? umlauf & 1 : umlauf) spanne(y * w + spalte(schnitte[k][0]), y * w + spalte(schnitte[k + 1][0]));
    }
  }
}

/**
 * Rot und Grün tragen die Nummer der obersten Form, von 1 an; ohne Form bleibt der Punkt durchsichtig. Was die Zeichnung
 * als Dach oder Boden zusammenfasst, ist eine einzige Form; nur Wände bleiben einzeln.
 */
export function formenBild(markup: string, kasten: Kasten, w: number, h: number): Bildpunkte {
  const bild = aufBild(kasten, w, h);
  const data = new Uint8ClampedArray(w * h * 4);
  let nummer = 0;

  function beschneide(formen: readonly Form[], bisher: Uint8Array | null): Uint8Array {
    const offen = new Uint8Array(w * h);
    for (const form of formen) {
      fuelle(form, bild, w, h, (von, bis) =>
        bisher ? offen.set(bisher.subarray(von, bis), von) : offen.fill(1, von, bis),
      );
    }
    return offen;
  }

  function male(figur: Figur, aussen: number, offen: Uint8Array | null, last?: Schneelast, gemeinsam?: number): void {
    const deckung = aussen * figur.deckung;
    if (figur.art === "gruppe") {
      const innen = figur.ausschnitt ? beschneide(figur.ausschnitt, offen) : offen;
      const nr = !figur.last ? gemeinsam : figur.last === "wand" ? undefined : ++nummer;
      for (const kind of figur.kinder) male(kind, deckung, innen, figur.last ?? last, nr);
    }
    if (figur.art !== "form" || figur.element === "line" || figur.element === "polyline") return;
    const deckt = deckung * zahlVon(figur.stil["fill-opacity"], 1) * alphaDerFarbe(figur.stil.fill);
    if (deckt < SICHTBAR_AB || nummer >= HOECHSTE_NUMMER) return;
    const nr = gemeinsam ?? ++nummer;
    const farbe = [nr & 255, nr >> 8, last ? LASTBLAU[last] : FORMENBLAU, 255];
    fuelle(figur, bild, w, h, (von, bis) => {
      for (let i = von; i < bis; i++) if (!offen || offen[i]) data.set(farbe, 4 * i);
    });
  }

  male(leseFiguren(markup).wurzel, 1, null);
  return { width: w, height: h, data };
}
