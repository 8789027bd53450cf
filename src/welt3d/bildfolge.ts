// Die feste Folge eines Bildes. Ein Teil nennt seine Schritte bei diesen Namen; tun mehrere dasselbe, dann in der
// Reihenfolge von `weltteile`.

/**
 * "immer": in jedem Bild. "belebt": beim Laden höchstens einmal je Sekunde, denn dann sieht niemand hin.
 * "sichtbar": nur in Bildern, die gezeichnet werden. "nebenbei": je Bild einmal, aber am liebsten davor: Wo die Stufe
 * Bilder auslässt, wächst die Welt in den ausgelassenen, und was dem Zug nicht folgt, bewegt sich dort.
 */
export type Anlass = "immer" | "belebt" | "sichtbar" | "nebenbei";

/** Name, wann der Schritt läuft, und worauf der Leistungsbericht seine Zeit bucht. */
export const BILDFOLGE = [
  ["rauchBeginn", "belebt", "effekte"],
  ["fahrt", "immer", "zug"],
  ["kamera", "immer", "kamera"],
  ["tunnelschnitt", "belebt", "kamera"],
  ["eigenerZug", "belebt", "zug"],
  ["lampen", "belebt", "zug"],
  ["schlotrauch", "belebt", "effekte"],
  ["fremderZug", "belebt", "zug"],
  ["raeder", "belebt", "zug"],
  ["wetter", "belebt", "wetter"],
  ["schnee", "belebt", "wetter"],
  ["effekte", "belebt", "effekte"],
  ["blendung", "belebt", "effekte"],
  ["schienenklang", "belebt", "klang"],
  ["wind", "belebt", "klang"],
  ["schranken", "belebt", "bauten"],
  ["baustelle", "belebt", "bauten"],
  ["zugschatten", "sichtbar", "zeichnen"],
  ["regendaecher", "sichtbar", "zeichnen"],
  ["voegel", "nebenbei", "voegel"],
  ["kaminrauch", "nebenbei", "effekte"],
  ["aussicht", "nebenbei", "kamera"],
  ["kacheln", "nebenbei", "landschaft"],
  ["grund", "nebenbei", "grund"],
  ["bauten", "nebenbei", "bauten"],
  ["wartende", "nebenbei", "bauten"],
  ["malen", "nebenbei", "malen"],
  ["strassen", "nebenbei", "landschaft"],
  ["fernorte", "nebenbei", "landschaft"],
  ["hochladen", "nebenbei", "hoch"],
  ["mips", "sichtbar", "hoch"],
  ["lichtkarte", "sichtbar", "wetter"],
  ["schatten", "sichtbar", "zeichnen"],
  ["rauchschatten", "sichtbar", "zeichnen"],
  ["himmel", "sichtbar", "wetter"],
  ["spiegel", "sichtbar", "zeichnen"],
  ["zeichnen", "sichtbar", "zeichnen"],
] as const satisfies readonly (readonly [name: string, anlass: Anlass, konto: string])[];

export type Bildschritt = (typeof BILDFOLGE)[number][0];
