// Zahnradbahnen: ganz mit Zahnstange, oder gemischt mit flachen Stücken ohne und steilen mit.
import type { Bereich, Steigung } from "../../../src/zug/daten/netzdaten.ts";
import tafel from "../tafeln/zahnstangen.json";
import type { Netzstrecke } from "./netzbild.ts";

interface Zahnbahn {
  ganz?: boolean;
  /** Promille mit Zahnstange, Promille ohne, und ab welcher mittleren Neigung ein Abschnitt eine bekommt. */
  rampe?: number;
  ohne?: number;
  ab?: number;
  /** So weit läuft die Bergbahn noch eben neben der Talbahn. */
  talM?: number;
}
const ZAHNBAHNEN: Record<string, Zahnbahn> = tafel;

interface Zahnprofil {
  steigungen: Steigung[];
  zahnstange: Bereich[];
}

const hundertstel = (promille: number) => Math.round(promille * 100) / 100;

export const istReineZahnradbahn = (s: Netzstrecke): boolean => ZAHNBAHNEN[s.linie]?.ganz === true;

/** Steiler fährt eine Zahnradbahn nur mit ihrer Zahnstange. */
export const reibungsgrenze = (s: Netzstrecke): number => ZAHNBAHNEN[s.linie]?.ohne ?? Infinity;

export function zahnprofil(s: Netzstrecke, ebenVon: number, ebenNach: number): Zahnprofil | undefined {
  const bahn = s.variante ? undefined : ZAHNBAHNEN[s.linie];
  if (!bahn) return undefined;
  const l = s.laenge_m;
  const hub = s.nach.hoehe - s.von.hoehe;
  const { talM = 0 } = bahn;
  const a = Math.max(hub > 0 ? talM : 0, Math.round(Math.min(ebenVon, 60)));
  const b = l - Math.max(hub < 0 ? talM : 0, Math.round(Math.min(ebenNach, 60)));
  const mittel = Math.abs((hub / (b - a)) * 1000);
  const eben = (von_m: number, bis_m: number): Steigung => ({ von_m, bis_m, promille: 0 });
  if (bahn.ganz)
    return {
      steigungen: [eben(0, a), { von_m: a, bis_m: b, promille: hundertstel((hub / (b - a)) * 1000) }, eben(b, l)],
      zahnstange: [{ von_m: 0, bis_m: l }],
    };
  const { rampe = 100, ohne = 25, ab = 30 } = bahn;
  if (mittel < ab) return undefined;
  // So viel Rampe, dass der Rest mit Reibung zu fahren ist; sie liegt in der Mitte, vorn und hinten bleibt Anlauf.
  const steil = Math.max(rampe, mittel * 1.1);
  const anteil = (mittel - ohne) / (steil - ohne);
  const rampeM = Math.round((b - a) * anteil);
  const von = Math.round(a + (b - a - rampeM) * 0.45);
  const bis = von + rampeM;
  const flach = hundertstel(ohne * Math.sign(hub));
  const rest = (hub * 1000 - flach * (von - a + b - bis)) / rampeM;
  return {
    steigungen: [
      eben(0, a),
      { von_m: a, bis_m: von, promille: flach },
      { von_m: von, bis_m: bis, promille: hundertstel(rest) },
      { von_m: bis, bis_m: b, promille: flach },
      eben(b, l),
    ],
    zahnstange: [{ von_m: von, bis_m: bis }],
  };
}
