// Wo ein Teil der Form vor einem anderen steht.
import type { Flaeche } from "../haus/hausangaben.ts";
import type { Formteil } from "./teilangaben.ts";

/** Nur was hoch und geschlossen ist, nimmt einem Haus seine Fenster; Zäune und Halden stehen bloß davor. */
function ansichtVon(teil: Formteil): Flaeche[] {
  const { u, w, auf = 0 } = teil;
  const bis = (hoehe: number): Flaeche[] => [{ u0: u, u1: u + w, v0: auf, v1: auf + hoehe }];
  if (teil.art === "turm" || teil.art === "schlot") return bis(teil.h);
  if (teil.art) return [];
  const giebelhoehe = teil.seite === "giebel" ? (teil.dach?.h ?? 0) / 2 : 0;
  return bis(teil.stock.reduce((summe, { h }) => summe + h, giebelhoehe));
}

/** Spätere Teile stehen vor früheren. */
export function merkeVerdecktes(form: readonly Formteil[]): Formteil[] {
  return form.map((teil, i) => {
    if (teil.art) return teil;
    const { auf = 0 } = teil;
    const davor = form.slice(i + 1).flatMap(ansichtVon);
    return { ...teil, verdeckt: davor.map((flaeche) => ({ ...flaeche, v0: flaeche.v0 - auf, v1: flaeche.v1 - auf })) };
  });
}
