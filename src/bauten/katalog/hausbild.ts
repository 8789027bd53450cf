// Jeder Typ in den drei Formen, in denen er in der Welt steht.
import type { Bautyp } from "../../zeichnen/stift/bautyp.ts";
import { fangeKoepfe, merkeKopfpunkt } from "../../zeichnen/stift/kopfpunkte.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { erzeugeZufall, streuung } from "../../zug/grund/zufall.ts";
import { zeichneIn } from "../see/landesfahne.ts";
import { WARE_DER_ZECHE } from "../verlad/gueter.ts";
import { type Flaggenland, HAUSFORMEN } from "./bauarten.ts";
import { nennbreiteVon } from "./bereiten.ts";

/** Der erste Zug eines Zeichners wählt die Form, die übrigen Farben und Zierat. */
function formzufall(typ: string, form: number): Zufall {
  // Mit dieser Saat fällt der erste Zug immer auf die erste Form.
  if (form === 0) return erzeugeZufall(31 * typ.length);
  const zufall = streuung(form + typ.length);
  let wahl: number | undefined = (form + 0.5) / HAUSFORMEN;
  return () => {
    const zug = wahl ?? zufall();
    wahl = undefined;
    return zug;
  };
}

function spiegle(breite: number, zeichne: () => string): string {
  let bild = "";
  const koepfe = fangeKoepfe(() => void (bild = zeichne()));
  for (const [x, y, b, art] of koepfe) merkeKopfpunkt(breite - x, y, b, art);
  return `<g transform="translate(${breite} 0) scale(-1 1)">${bild}</g>`;
}

/** Von Hand gezeichnete Höfe unterscheiden sich sonst nur in den Farben. Keiner trägt eine Schrift oder eine Uhr. */
const istGespiegelt = ({ formen, rolle }: Bautyp, form: number) =>
  !formen && form === 1 && (rolle === "hof" || rolle === "nebenbau");

/** `typ` ist malfertig; die Zeichnung beginnt bei 0 und steht auf 0. */
export function zeichneHausform(
  typ: Bautyp,
  form: number,
  pxJeMeter: number,
  licht: string,
  land: Flaggenland = "CH",
): string {
  const breite = pxJeMeter * nennbreiteVon(typ);
  const zeichne = () =>
    zeichneIn(land, () => typ.zeichne(0, 0, breite, licht, formzufall(typ.name, form), WARE_DER_ZECHE[typ.name]));
  return istGespiegelt(typ, form) ? spiegle(breite, zeichne) : zeichne();
}
