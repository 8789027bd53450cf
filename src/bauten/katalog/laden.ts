import type { Bautyp, Katalogabschnitt } from "../../zeichnen/stift/bautyp.ts";
import { BAUART_NACH_NAME } from "./bauarten.ts";
import { bereiteAbschnitt } from "./bereiten.ts";
import { GRUPPEN, type Gruppenname } from "./gruppen.ts";

const geladen = new Map<Gruppenname, Katalogabschnitt>();

/** Scheitert das Laden, wird nichts gemerkt: der nächste Aufruf versucht es wieder. */
async function ladeGruppe(name: Gruppenname): Promise<Katalogabschnitt> {
  if (!geladen.has(name)) geladen.set(name, bereiteAbschnitt(await GRUPPEN[name]()));
  return geladen.get(name)!;
}

/** Der malfertige Typ dieses Namens; geladen wird nur seine Gruppe. */
export async function ladeBautyp(name: string): Promise<Bautyp | undefined> {
  const art = BAUART_NACH_NAME.get(name);
  if (!art) return undefined;
  const { eintraege } = await ladeGruppe(art.gruppe as Gruppenname);
  return eintraege.find((typ) => typ.name === name);
}
