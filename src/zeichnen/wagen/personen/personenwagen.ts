/*
 * Assembles a complete passenger coach into one SVG group. The given name is first resolved to a
 * kind, which selects both the view and the length that the parts share. Underframe, body and
 * buffers are painted in that order, so the body covers the frame wherever they overlap.
 */
import { PERSONENWAGEN_LUEP_M, personenwagenArt } from "../../../zug/wagen/wagenmasse.ts";
import { gruppeMit } from "../../fahrzeug/formen.ts";
import type { Enden } from "../../fahrzeug/kupplung.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { zeichnePufferpaar } from "../../fahrzeug/puffer.ts";
import { bohlenBei, wagenEinheiten } from "../masse.ts";
import type { Luftschlauchangabe } from "../typen.ts";
import { PERSONENWAGEN } from "../wagenart.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import { PERSONENWAGEN_ANSICHT } from "./ansichten.ts";
import { zeichnePersonenkasten } from "./kasten.ts";
import { zeichnePersonenUntergestell } from "./laufwerk.ts";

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
  // The length lookup needs the prefixed key, whereas the view and the `data-laenge` table are
  // indexed by the bare kind; a new kind has to be known to all three.
  const laenge = wagenEinheiten(PERSONENWAGEN + art);
  return gruppeMit(
    `class="wagen wagen--personen personenwagen--${art}" data-laenge="${PERSONENWAGEN_LUEP_M[art]}"`,
    zeichnePersonenUntergestell(ansicht, laenge, f, wf, kennung, gebremst, luft),
    zeichnePersonenkasten(ansicht, art, laenge, f, wf, gebremst, kennung),
    zeichnePufferpaar(bohlenBei(laenge), laenge, enden, f),
  );
}
