import { formname, HAUSFORMEN } from "../../bauten/katalog/bauarten.ts";
import { hashZ } from "../zellen.ts";

/**
 * Das Bild des Hauses, das hier steht: Seine Form hängt wie sein Typ nur am Ort, seine Flagge am Land. `nummer` kennt die
 * Bildliste; fehlt ihr die Form, steht dort die erste.
 */
export function hausbildAm<Nummer>(
  nummer: (name: string) => Nummer | undefined,
  typ: string,
  x: number,
  z: number,
  land?: string,
): Nummer | undefined {
  const form = Math.floor(HAUSFORMEN * hashZ(Math.round(x), Math.round(z)));
  return nummer(formname(typ, form, land)) ?? nummer(typ);
}
