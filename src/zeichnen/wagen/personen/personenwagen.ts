import { PERSONENWAGEN_LUEP_M, personenwagenArt } from "../../../zug/wagen/wagenmasse";
import { gruppeMit } from "../../fahrzeug/formen";
import type { Enden } from "../../fahrzeug/kupplung";
import type { Tagesfarben } from "../../fahrzeug/palette";
import { zeichnePufferpaar } from "../../fahrzeug/puffer";
import { bohlenBei, wagenEinheiten } from "../masse";
import type { Luftschlauchangabe } from "../typen";
import { PERSONENWAGEN } from "../wagenart";
import type { Wagenfarben } from "../wagenfarben";
import { PERSONENWAGEN_ANSICHT } from "./ansichten";
import { zeichnePersonenkasten } from "./kasten";
import { zeichnePersonenUntergestell } from "./laufwerk";

interface Ausruestung {
  /** mit Handbremse */
  gebremst?: boolean;
  enden?: Enden | null;
  luft?: Luftschlauchangabe | null;
}

export function zeichnePersonenwagen(
  artOderGattung: string,
  f: Tagesfarben,
  wf: Wagenfarben,
  kennung: string,
  { gebremst = false, enden, luft }: Ausruestung = {},
): string {
  const art = personenwagenArt(artOderGattung);
  const ansicht = PERSONENWAGEN_ANSICHT[art];
  const laenge = wagenEinheiten(PERSONENWAGEN + art);
  return gruppeMit(
    `class="wagen wagen--personen personenwagen--${art}" data-laenge="${PERSONENWAGEN_LUEP_M[art]}"`,
    zeichnePersonenUntergestell(ansicht, laenge, f, wf, kennung, gebremst, luft),
    zeichnePersonenkasten(ansicht, art, laenge, f, wf, gebremst, kennung),
    zeichnePufferpaar(bohlenBei(laenge), laenge, enden, f),
  );
}
