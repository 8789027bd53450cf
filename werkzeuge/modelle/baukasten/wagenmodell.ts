// Macht aus einem Teil das Modell eines Wagens, einer Ladung oder einer Figur. Seine Tafel hält nur, was es braucht.
import { type Anstrich, anstrich, type Feld, Tafel } from "./farben.ts";
import type { Punkt } from "./formen.ts";
import { alleKnoten, type Modell, type Stellung, zuKnoten } from "./modell.ts";
import type { Extras, Teil } from "./teil.ts";

interface Modellangaben {
  extras?: Extras;
  farben?: Partial<Anstrich>;
  ursprung?: Punkt;
  stellungen?: readonly Stellung[];
  /** kommen auch dann auf die Tafel, wenn keine Fläche sie trägt */
  felder?: readonly Feld[];
}

export function alsWagenmodell(teil: Teil, angaben: Modellangaben = {}): Modell {
  const { extras = {}, ursprung = [0, 0, 0], stellungen, felder = [] } = angaben;
  const tafel = new Tafel(anstrich(angaben.farben));
  const { nummerVon, farbfelder } = tafel;
  for (const feld of felder) nummerVon(feld);
  const knoten = zuKnoten(teil, ursprung, stellungen, "", nummerVon);
  for (const einer of alleKnoten(knoten)) if (/(^|_)fein_/.test(einer.name)) einer.extras = { art: "ohne_linie" };
  return { knoten, extras, farbtafel: tafel.bild(), tafelangaben: { farbfelder } };
}

/** Von weitem sieht niemand die feinen Teile. */
export function ohneFeines(teil: Teil): Teil {
  teil.netze.delete("fein_teile");
  teil.kinder.forEach(ohneFeines);
  return teil;
}

/** Ohne Linien wie die feinen Teile, bleibt aber auch von weitem. */
export const aufgemalt = (teil: Teil, feld: Feld, ...formen: Parameters<Teil["fein"]>[1][]) =>
  teil.netz("fein_farbe", {}, feld, formen);
