// Was eine Verladeanlage zeigt, wenn man ihr die Ware nennt.

export type Stueckgut = "kiste" | "sack" | "fass" | "ballen";
export type Kranlast = "stahl" | "holz" | "maschinen";

/** Was zweimal dasteht, kommt doppelt so oft. */
export const STUECKGUT_ARTEN: Readonly<Record<string, readonly Stueckgut[]>> = {
  Salz: ["sack", "fass", "fass"],
  Zucker: ["sack", "sack", "kiste"],
  Konserven: ["kiste", "kiste", "kiste"],
  Textilien: ["ballen", "ballen", "kiste"],
  Baumwolle: ["ballen"],
  Schokolade: ["kiste", "kiste", "sack"],
  Papier: ["ballen", "kiste"],
  Mehl: ["sack"],
  Maschinen: ["kiste"],
};

export const SCHUETTGUT_FARBEN: Readonly<Record<string, readonly [haufen: string, brocken: string, rand: string]>> = {
  Kohle: ["#2e2b29", "#57524c", "#1c1a19"],
  Zuckerrüben: ["#b89761", "#d6bb86", "#8a6d42"],
  Salz: ["#e4e1d8", "#fbfaf5", "#b9b5aa"],
  Kies: ["#a79d8a", "#c4bba8", "#7d7565"],
  Eisen: ["#6e4a3a", "#8e6250", "#4a3026"],
  Kalk: ["#d9d5c8", "#f0ede4", "#aca796"],
  Kartoffeln: ["#a8875a", "#c4a472", "#7a6040"],
  Schwefelkies: ["#a3965e", "#d2c488", "#6f653a"],
  Kiesabbrände: ["#7b3a3c", "#a2585a", "#4f2224"],
};

export const KRANLAST_ARTEN: Readonly<Record<string, Kranlast>> = {
  Stahl: "stahl",
  Eisen: "stahl",
  Holz: "holz",
  Maschinen: "maschinen",
};

/** Was die Anlagen neben einer Zeche zeigen: ihre Kohle und das Grubenholz, das sie braucht. */
export const WARE_DER_ZECHE: Readonly<Record<string, string>> = { schuettgut_buehne: "Kohle", ladekran: "Holz" };

export function fuerWare<T>(tafel: Readonly<Record<string, T>>, ware: string | undefined): T | undefined {
  return ware !== undefined && Object.hasOwn(tafel, ware) ? tafel[ware] : undefined;
}
