// Das Seitenbild eines Wagens, gleich welcher Art.
import { textStreuung } from "../../zug/grund/zufall";
import { UMRISS_FARBE } from "../fahrzeug/farben";
import { gruppeMit } from "../fahrzeug/formen";
import type { Tagesfarben } from "../fahrzeug/palette";
import { zeichnePufferpaar } from "../fahrzeug/puffer";
import { maskiereText } from "../stift/svgtext";
import { zeichneBremserhaus } from "./gestell/bremserhaus";
import { zeichneGueterUntergestell } from "./gestell/untergestell";
import { zeichneFasswagen } from "./kasten/fasswagen";
import { zeichneGedecktenWagen } from "./kasten/gedeckterWagen";
import { zeichenbareKisten, zeichneKistenkasten } from "./kasten/kistenwagen";
import { zeichneOffenenWagen } from "./kasten/offenerWagen";
import { zeichneRungenwagen } from "./kasten/rungenwagen";
import { zeichneViehwagen } from "./kasten/viehwagen";
import { rechneAnteil } from "./ladung/anteil";
import { BREMSERHAUS_ANFANG, GUETERWAGEN_EINHEITEN, KASTEN_ENDE, WAGENBOHLEN } from "./masse";
import { zeichnePersonenwagen } from "./personen/personenwagen";
import type { Wagenbildoptionen, Zufall } from "./typen";
import { ohneHauszeichen, PERSONENWAGEN, wagenart } from "./wagenart";
import { type Wagenfarben, waehleWagenfarben } from "./wagenfarben";
import { zeichneDepotwagen } from "./werk/depotwagen";
import { zeichneKranwagen } from "./werk/kranwagen";
import { zeichneMastwagen } from "./werk/mastwagen";
import { zeichneMontagewagen } from "./werk/montagewagen";
import { zeichneTrommelwagen } from "./werk/trommelwagen";

function zeichneKasten(schluessel: string, f: Tagesfarben, wf: Wagenfarben, zufall: Zufall, wahl: Wagenbildoptionen) {
  const { bremserhaus = false, leer, posten } = wahl;
  const ende = bremserhaus ? BREMSERHAUS_ANFANG : KASTEN_ENDE;
  const art = wagenart(schluessel);
  const anteil = rechneAnteil(posten, art, bremserhaus);
  switch (art) {
    case "offen":
      return zeichneOffenenWagen(f, wf, zufall, ende, leer ? null : schluessel, anteil);
    case "flach":
      return zeichneRungenwagen(f, wf, zufall, ende, schluessel, leer ? "" : null, anteil);
    case "vieh":
      return zeichneViehwagen(f, wf, zufall, ende, leer ? null : schluessel, anteil);
    case "fass":
      return zeichneFasswagen(f, wf, zufall, ende, schluessel, anteil);
    case "depot":
      return zeichneDepotwagen(f, wf, zufall, ende);
    case "kran":
      return zeichneKranwagen(f, wf, ende, schluessel);
    case "mast":
      return zeichneMastwagen(f, wf, zufall, ende, schluessel);
    case "montage":
      return zeichneMontagewagen(f, wf, ende);
    case "trommel":
      return zeichneTrommelwagen(f, wf, ende, schluessel);
    default: {
      const kisten = zeichenbareKisten(wahl.kisten ?? []);
      if (kisten.length) return zeichneKistenkasten(f, wf, zufall, ende, kisten);
      return zeichneGedecktenWagen(f, wf, zufall, ende, schluessel, anteil);
    }
  }
}

/** Derselbe Schlüssel gibt immer denselben Wagen; `kennung` steht vor den Kennungen seiner Räder. */
export function gueterwagen(text: string, tag: Tagesfarben, kennung: string, wahl: Wagenbildoptionen = {}): string {
  const { bremserhaus = false, enden, luft } = wahl;
  const schluessel = ohneHauszeichen(text);
  const f = { ...tag, kontur: UMRISS_FARBE };
  const zufall = textStreuung(schluessel);
  const wf = waehleWagenfarben(f, zufall);
  const art = wagenart(schluessel);
  const bild =
    art === "personen"
      ? zeichnePersonenwagen(schluessel.slice(PERSONENWAGEN.length), f, wf, kennung, {
          gebremst: bremserhaus,
          enden,
          luft,
        })
      : gruppeMit(
          `class="wagen wagen--${maskiereText(art)}" data-bahn="${wf.bahn}"`,
          zeichneGueterUntergestell(f, wf, kennung, bremserhaus, luft),
          zeichneKasten(schluessel, f, wf, zufall, wahl),
          bremserhaus && zeichneBremserhaus(f, wf),
          zeichnePufferpaar(WAGENBOHLEN, GUETERWAGEN_EINHEITEN, enden, f),
        );
  // Zeilenwechsel können nur mit fremdem Text hineingeraten.
  return /[\r\n]/.test(bild)
    ? bild
        .split(/\r\n?|\n/)
        .map((zeile) => zeile.trim())
        .join(" ")
    : bild;
}

/** Ein Güterwagen, wie er ohne Ware im Depot steht. Der Kesselwagen ist auch leer ein Kessel. */
export function zeichneLeerwagen(art: string, tag: Tagesfarben, kennung: string, wahl: Wagenbildoptionen = {}): string {
  return gueterwagen(art === "kessel" ? "Petroleum" : `Leerwagen:${art}`, tag, kennung, { leer: true, ...wahl });
}
