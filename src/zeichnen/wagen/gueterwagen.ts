// Das Seitenbild eines Wagens, gleich welcher Art.
import { textStreuung } from "../../zug/grund/zufall.ts";
import { UMRISS_FARBE } from "../fahrzeug/farben.ts";
import { gruppeMit } from "../fahrzeug/formen.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import { zeichnePufferpaar } from "../fahrzeug/puffer.ts";
import { maskiereText } from "../stift/svgtext.ts";
import { zeichneBremserhaus } from "./gestell/bremserhaus.ts";
import { zeichneGueterUntergestell } from "./gestell/untergestell.ts";
import { zeichneFasswagen } from "./kasten/fasswagen.ts";
import { zeichneGedecktenWagen } from "./kasten/gedeckterWagen.ts";
import { zeichenbareKisten, zeichneKistenkasten } from "./kasten/kistenwagen.ts";
import { zeichneOffenenWagen } from "./kasten/offenerWagen.ts";
import { zeichneRungenwagen } from "./kasten/rungenwagen.ts";
import { zeichneViehwagen } from "./kasten/viehwagen.ts";
import { rechneAnteil } from "./ladung/anteil.ts";
import { BREMSERHAUS_ANFANG, GUETERWAGEN_EINHEITEN, KASTEN_ENDE, WAGENBOHLEN } from "./masse.ts";
import { zeichnePersonenwagen } from "./personen/personenwagen.ts";
import type { Wagenbildoptionen, Zufall } from "./typen.ts";
import { ohneHauszeichen, PERSONENWAGEN, wagenart } from "./wagenart.ts";
import { type Wagenfarben, waehleWagenfarben } from "./wagenfarben.ts";
import { zeichneDepotwagen } from "./werk/depotwagen.ts";
import { zeichneKranwagen } from "./werk/kranwagen.ts";
import { zeichneMastwagen } from "./werk/mastwagen.ts";
import { zeichneMontagewagen } from "./werk/montagewagen.ts";
import { zeichneTrommelwagen } from "./werk/trommelwagen.ts";

/**
 * Picks the drawing for the wagon body by its `art`. With a cabin the body ends where the cabin
 * begins, and this shortened `ende` is handed to all the body drawings.
 */
function zeichneKasten(schluessel: string, f: Tagesfarben, wf: Wagenfarben, zufall: Zufall, wahl: Wagenbildoptionen) {
  const { bremserhaus = false, leer, posten } = wahl;
  const ende = bremserhaus ? BREMSERHAUS_ANFANG : KASTEN_ENDE;
  const art = wagenart(schluessel);
  const anteil = rechneAnteil(posten, art, bremserhaus);
  // An empty wagon is passed on in different ways: open and cattle wagons get null in place of the
  // goods, while the flat wagon keeps its key and takes the state as an extra argument.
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
      // Crates replace the usual covered wagon, but only if at least one drawable crate is left
      // after filtering. Otherwise the goods show in the door.
      const kisten = zeichenbareKisten(wahl.kisten ?? []);
      if (kisten.length) return zeichneKistenkasten(f, wf, zufall, ende, kisten);
      return zeichneGedecktenWagen(f, wf, zufall, ende, schluessel, anteil);
    }
  }
}

/** Derselbe Schlüssel gibt immer denselben Wagen; `kennung` steht vor den Kennungen seiner Räder. */
export function gueterwagen(text: string, tag: Tagesfarben, kennung: string, wahl: Wagenbildoptionen = {}): string {
  const { bremserhaus = false, enden, luft } = wahl;
  // The suffix has to go before the key is used as a seed and for the lookup, so that "Kohle^BH"
  // and "Kohle" give the same wagon.
  const schluessel = ohneHauszeichen(text);
  // A copy, so the caller's palette keeps its own `kontur`.
  const f = { ...tag, kontur: UMRISS_FARBE };
  // One stream serves the colours first and the body afterwards. An extra draw or a changed order
  // shifts the values that follow and so alters the look of existing wagons.
  const zufall = textStreuung(schluessel);
  const wf = waehleWagenfarben(f, zufall);
  const art = wagenart(schluessel);
  // Passenger wagons build their whole picture themselves and get the key without its prefix,
  // which is cut off by length. For the others the order is the layering: undercarriage, body,
  // cabin, buffers. `art` can contain text from the key and is masked before it becomes a class
  // name.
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
  // `wahl` is spread last, so a caller can override `leer`.
  return gueterwagen(art === "kessel" ? "Petroleum" : `Leerwagen:${art}`, tag, kennung, { leer: true, ...wahl });
}
