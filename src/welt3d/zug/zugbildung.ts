// Liest den Zug aus seinem Text und reiht die Fahrzeuge auf; die Mitte des Zuges liegt bei 0, vorn ist größer.
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle";
import { KUPPELABSTAND_M, LOK_IM_BILD, wagenTaktM } from "../../zug/wagen/wagenmasse";
import type { Zugbildung3d } from "../../zug/welt3dNachrichten";

export interface Fahrzeug {
  art: "lok" | "tender" | "wagen";
  /** Bildname; bei der Lok die Baureihe */
  gut: string;
  /** über Puffer, ohne den Abstand zum nächsten */
  laengeM: number;
  mitteM: number;
}

const MIT_HAUS = "^BH";

/** "Posten=Kohle*5+Holz*2:1" und "Kisten=…" reisen unter dem ersten Gut. */
function gutVon(text: string): string {
  const liste = /^(?:Posten|Kisten)=(.*)$/.exec(text)?.[1];
  if (liste === undefined) return text;
  // Takes the first good with a positive amount: in "Kohle*0+Holz*2" Kohle is passed over and Holz
  // is returned. An entry without a number gives NaN, which fails the comparison too.
  const erstes = liste.split("+").find((teil) => Number(teil.split("*")[1]) > 0);
  return erstes?.split("*")[0] ?? "";
}

export function leseLadung(ladung: string): { gut: string; anzahl: number }[] {
  if (!ladung) return [];
  return ladung.split(",").map((posten) => {
    // Only the part after the last colon can be a count, since names contain colons themselves.
    // "Personenwagen:dreiachser:2" splits into name and 2, while "Personenwagen:dreiachser" gives
    // NaN, keeps its full name and counts as one.
    const trenner = posten.lastIndexOf(":");
    const zahl = trenner < 0 ? Number.NaN : Number(posten.slice(trenner + 1) || Number.NaN);
    const text = Number.isFinite(zahl) ? posten.slice(0, trenner) : posten;
    // The suffix must come off before the goods list is read, or "5^BH" would not parse as an
    // amount. It is put back on the result, so "Kisten=Bier*5^BH" becomes "Bier^BH".
    const haus = text.endsWith(MIT_HAUS);
    const gut = gutVon(haus ? text.slice(0, -MIT_HAUS.length) : text);
    return { gut: haus ? gut + MIT_HAUS : gut, anzahl: Number.isFinite(zahl) ? Math.max(0, Math.floor(zahl)) : 1 };
  });
}

/** Tender misst, was zur Lok gehört und nicht Lok ist. */
export function teileLok(baureihe: string): { lokM: number; tenderM: number } {
  const { laenge_mit_tender_m: ganz, gewicht_anhaenger_fix_kg: tenderKg, elektro } = holeZugtypEigenschaften(baureihe);
  if (elektro || tenderKg <= 0) return { lokM: ganz, tenderM: 0 };
  // The tender gets 39 percent of the length, held between 2.4 and 7.4. At 18 m it measures 7.02,
  // which leaves 10.68 for the locomotive after the 0.3 gap; at 20 m the cap leaves 12.3.
  const tenderM = Math.min(7.4, Math.max(2.4, ganz * 0.39));
  return { lokM: ganz - tenderM - 0.3, tenderM };
}

/**
 * Builds backwards from 0 into negative positions, with hinten as the running rear edge, and
 * shifts everything at the end.
 */
export function reiheZugAuf({ lok, ladung }: Pick<Zugbildung3d, "lok" | "ladung">): Fahrzeug[] {
  const zug: Fahrzeug[] = [];
  let hinten = 0;
  const haenge = (art: Fahrzeug["art"], gut: string, laengeM: number, luecke: number) => {
    if (zug.length > 0) hinten -= luecke;
    zug.push({ art, gut, laengeM, mitteM: hinten - laengeM / 2 });
    hinten -= laengeM;
  };
  const haengeLok = () => {
    const { lokM, tenderM } = teileLok(lok);
    haenge("lok", lok, lokM, KUPPELABSTAND_M);
    if (tenderM > 0) haenge("tender", lok, tenderM, 0.3);
  };
  const posten = leseLadung(ladung);
  if (!posten.some(({ gut }) => gut === LOK_IM_BILD)) haengeLok();
  // wagenTaktM includes the coupling distance, so it is taken off to get the length over buffers.
  // A count of 0 adds no wagon.
  for (const { gut, anzahl } of posten) {
    if (gut === LOK_IM_BILD) haengeLok();
    else for (let k = 0; k < anzahl; k++) haenge("wagen", gut, wagenTaktM(gut) - KUPPELABSTAND_M, KUPPELABSTAND_M);
  }
  // At this point hinten is minus the total length. Lengths 10 and 8 with a gap of 1 give centres
  // -5 and -15 and hinten -19; after the shift they are 4.5 and -5.5, with outer edges at 9.5 and
  // -9.5.
  for (const fahrzeug of zug) fahrzeug.mitteM -= hinten / 2;
  return zug;
}
