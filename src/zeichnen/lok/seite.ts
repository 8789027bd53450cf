/*
 * Reduces a model to what the side being drawn shows, merging in that side's overrides and
 * dropping parts meant for the other.
 */
import { seiteFuer } from "../fahrzeug/beschriftung.ts";
import type { Lokzeichnung, Seitenwahl } from "./lokzeichnung.ts";

/** Das Modell, wie man es von der gerade gezeichneten Seite sieht. */
export function loeseSeite(modell: Lokzeichnung): Lokzeichnung {
  const { gezeichneteSeite = "rechts" } = modell;
  const seite = seiteFuer(gezeichneteSeite);
  const sichtbar = (wahl?: Seitenwahl) => !wahl || seite === (wahl === "gezeichnet" ? gezeichneteSeite : wahl);
  const abweichend = modell.seiten?.[seite];
  // Overrides replace whole fields, but anbauten are joined from both sources, since spreading
  // alone would lose the common ones.
  return {
    ...modell,
    ...abweichend,
    ...(!sichtbar(modell.steuerstange) && { ohneSteuerstange: true }),
    anbauten: [...(modell.anbauten ?? []), ...(abweichend?.anbauten ?? [])].filter((teil) => sichtbar(teil.seite)),
  };
}
