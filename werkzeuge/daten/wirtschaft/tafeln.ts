// Liest die von Hand geschriebenen Tafeln der Wirtschaft.
import { readFileSync } from "node:fs";
import type { Produktionskette } from "../../../src/zug/daten/wirtschaftsdaten.ts";
import type { Saisonangabe } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import type { Faktenort } from "../fakten.ts";

export interface Betriebsart {
  name: string;
  macht: string[];
  braucht: string[];
  /** Frachtweg in km, den fremde Ware schon hinter sich hat */
  aufschlagKm: number;
}

export interface Ortswerk {
  /** Betriebsart oder Gut */
  was: string;
  /**
   * 1 where the table gives no size.
   */
  groesse: number;
  firma: string;
}

/**
 * A list and not a map: the order of the table is kept, and a good named twice stays twice.
 */
export type Gewichte = [gut: string, gewicht: number][];

export interface Landstrich {
  name: string;
  laenge: number;
  breite: number;
  umkreisKm: number;
  hoechstensM: number;
  gueter: Gewichte;
}

export interface Bedarf {
  gut: string;
  /**
   * A rough threshold: the market scatters it per place between 0.75 and 1.25 times, so 1000 can
   * mean 750 or nearly 1250.
   */
  ab: number;
  /**
   * Applies exactly, without scatter; infinite where the table names no upper limit.
   */
  bis: number;
}

function zeilen(name: string): string[] {
  // Found relative to this module, so the working directory does not matter.
  const text = readFileSync(new URL(`./tafeln/${name}.txt`, import.meta.url), "utf8");
  // A comment line needs its # in the very first column; after a space it would be read as data.
  return text.split("\n").filter((zeile) => zeile.trim() && !zeile.startsWith("#"));
}

const spalten = (zeile: string) => zeile.split("|").map((feld) => feld.trim());
/**
 * Empty pieces fall out, so a separator at the end of a line does no harm.
 */
const liste = (text: string, zeichen = ",") =>
  text
    .split(zeichen)
    .map((wort) => wort.trim())
    .filter((wort) => wort);

function gewichte(text: string): Gewichte {
  return liste(text).map((eintrag) => {
    // Splits at the last space, because names may contain spaces themselves: "a b 3" gives "a b"
    // and 3. Each entry therefore needs its number.
    const leer = eintrag.lastIndexOf(" ");
    return [eintrag.slice(0, leer), Number(eintrag.slice(leer + 1))];
  });
}

/** Die Tafeln nennen Orte auch unter ihrem früheren Schlüssel. */
export function ausTafel<T>(tafel: ReadonlyMap<string, T>, ort: Faktenort): T | undefined {
  for (const name of [ort.key, ort.quelle, ...(ort.zusammengelegt ?? [])]) {
    // Asks with `has` because 0 is a valid entry and must not lead on to the next name. The
    // current key goes before the source name and the merged ones.
    if (name && tafel.has(name)) return tafel.get(name);
  }
  return undefined;
}

export function leseEinwohner(tafel: "einwohner" | "heutige" = "einwohner"): Map<string, number> {
  const eintraege = zeilen(tafel).flatMap((zeile) => liste(zeile, ";"));
  // If a name occurs twice, the later entry wins.
  return new Map(eintraege.map((e) => [e.slice(0, e.lastIndexOf(" ")), Number(e.slice(e.lastIndexOf(" ") + 1))]));
}

export function leseBetriebsarten(): Betriebsart[] {
  return zeilen("betriebsarten").map((zeile) => {
    const [name = "", macht = "", braucht = "", aufschlag = "0"] = spalten(zeile);
    return { name, macht: liste(macht), braucht: liste(braucht), aufschlagKm: Number(aufschlag) };
  });
}

export function leseOrtswerke(): Map<string, Ortswerk[]> {
  return new Map(
    zeilen("ortswerke").map((zeile) => {
      // The name before the colon is not trimmed: a space there becomes part of the name, and
      // pruefeOrtsnamen would then reject the place.
      const trenner = zeile.indexOf(":");
      const werke = liste(zeile.slice(trenner + 1)).map((eintrag): Ortswerk => {
        const [vorn = "", firma = ""] = eintrag.split("=");
        // "A*3=B" gives work A with size 3 and firm B; "A" alone gives size 1 and no firm.
        const [was = "", groesse = "1"] = vorn.split("*");
        return { was: was.trim(), groesse: Number(groesse), firma: firma.trim() };
      });
      return [zeile.slice(0, trenner), werke];
    }),
  );
}

/** Region -> was das Land hergibt und was die Kleinstädte treiben. */
export function leseRegionen(): Map<string, { land: Gewichte; gewerbe: Gewichte }> {
  return new Map(
    zeilen("landschaft").map((zeile) => {
      const [region = "", land = "", gewerbe = ""] = spalten(zeile);
      return [region, { land: gewichte(land), gewerbe: gewichte(gewerbe) }];
    }),
  );
}

export function leseLandstriche(): Landstrich[] {
  return zeilen("landstriche").map((zeile) => {
    // The numeric columns have no default; a missing one becomes NaN.
    const [name = "", laenge, breite, umkreis, hoehe, gueter = ""] = spalten(zeile);
    return {
      name,
      laenge: Number(laenge),
      breite: Number(breite),
      umkreisKm: Number(umkreis),
      hoechstensM: Number(hoehe),
      gueter: gewichte(gueter),
    };
  });
}

export function leseBedarf(): Bedarf[] {
  return zeilen("bedarf").flatMap((zeile) =>
    liste(zeile, ";").map((eintrag) => {
      // Splits at every space, so unlike in the weights a good's name must be a single word here.
      const [gut = "", ab, bis] = eintrag.split(" ");
      return { gut, ab: Number(ab), bis: bis ? Number(bis) : Number.POSITIVE_INFINITY };
    }),
  );
}

export function leseKetten(): Produktionskette[] {
  return zeilen("ketten").map((zeile) => {
    const [kette = "", koppel] = spalten(zeile);
    // Product before the <, raw materials with their yield after it: "A < B 2, C 3" makes A from B
    // and C.
    const [erzeugnis = "", rohstoffe = ""] = liste(kette, "<");
    const ergebnis: Produktionskette = {
      erzeugnis,
      rohstoffe: gewichte(rohstoffe).map(([gut, ausbeute]) => ({ gut, ausbeute })),
    };
    // Set only when the second column has text, so that the field is otherwise absent instead of
    // empty.
    if (koppel) ergebnis.koppel = koppel;
    return ergebnis;
  });
}

export function leseSaison(): { kaufen: Record<string, Saisonangabe>; verkaufen: Record<string, Saisonangabe> } {
  const ergebnis: ReturnType<typeof leseSaison> = { kaufen: {}, verkaufen: {} };
  for (const zeile of zeilen("saison")) {
    const [gut = "", richtung, fenster = "-", monate = "-"] = spalten(zeile);
    const angabe: Saisonangabe = {};
    // The placeholder "-" yields a single piece, `bis` stays undefined and no window is set.
    const [von, bis] = fenster.split(" ");
    if (von && bis) angabe.fenster = { von, bis };
    if (monate !== "-") angabe.monate = monate.split(" ").map(Number);
    // Anything other than "verkaufen" counts as buying. A second line for the same good and
    // direction replaces the first entirely.
    ergebnis[richtung === "verkaufen" ? "verkaufen" : "kaufen"][gut] = angabe;
  }
  return ergebnis;
}
