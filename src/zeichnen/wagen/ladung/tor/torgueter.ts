// Wie die Waren aussehen, die man im offenen Tor eines gedeckten Wagens sieht.

export interface Sackmarke {
  /**
   * "band" gives two upright stripes, "druck" a framed print. zeichneSackmarke tests for "band"
   * alone, so a new kind would come out as a print until it gets its own branch.
   */
  art: "band" | "druck";
  /**
   * Like the other colours in these tables, this is the undimmed value. The drawing code adapts it
   * to the Tagesfarben.
   */
  farbe: string;
}

/**
 * Without a marke the sack stays plain, as for Weizen and Roggen. Even with one, a sack cut off at
 * the gate shows none.
 */
export interface Sackgut {
  farbe: string;
  marke?: Sackmarke;
}

/**
 * hoch is in drawing units, not metres. It is the pitch of the layers, and the bale itself is
 * drawn 0.1 lower so that a gap remains.
 */
export interface Ballengut {
  farbe: string;
  /**
   * Colour of the two straps around the bale.
   */
  band: string;
  /** Höhe einer Lage */
  hoch: number;
  /** Blätter oder Fasern an der Stirn */
  blatt?: boolean;
}

/**
 * Describes one crate; how many there are follows from its size and the opening of the gate.
 */
export interface Kistenware {
  holz: string;
  /**
   * Selects the way of drawing in zeichneWarenkiste: "etikett" and "stroh" are closed crates, the
   * rest are slatted ones with the goods visible. A new value needs its own case there or an entry
   * of the same name in FRUECHTE.
   */
  inhalt: "etikett" | "stroh" | "aepfel" | "eis" | "eier" | "gemuese" | "trauben" | "spargel";
  /** des Inhalts, der Zeile auf dem Etikett oder des Strohs */
  farbe: string;
  /**
   * Pitch along the row in drawing units, 5 if absent. The crate is drawn 0.2 narrower to leave a
   * gap.
   */
  b?: number;
  /**
   * If absent, 3 for "etikett" and 3.6 for the others. The layer pitch is h + 0.2 and the crate is
   * drawn h - 0.05 high: Zigarren with 1.7 are stacked every 1.9 and drawn 1.65 high.
   */
  h?: number;
}

/**
 * The keys are the names of goods and must match exactly, umlauts included. An entry in this or
 * one of the two tables below is enough to make zeigtTorladung true for that name. A name listed
 * in several tables is taken from this one first, then from bales, then from crates. The size is
 * the same for all sacks and is set in torladung.ts.
 */
export const SACK_GUETER: Readonly<Record<string, Sackgut>> = {
  Weizen: { farbe: "#c4a15c" },
  Reis: { farbe: "#e3d6b2", marke: { art: "band", farbe: "#b0412e" } },
  Mehl: { farbe: "#ece6d8", marke: { art: "druck", farbe: "#3d5f8c" } },
  Zucker: { farbe: "#f1eee6", marke: { art: "band", farbe: "#2f5a9a" } },
  Salz: { farbe: "#dde2e4", marke: { art: "band", farbe: "#b03a2e" } },
  Kaffee: { farbe: "#9c9a6c", marke: { art: "druck", farbe: "#3f4a2e" } },
  Zement: { farbe: "#9b9a94", marke: { art: "druck", farbe: "#3b3d40" } },
  Gips: { farbe: "#e6e2d6", marke: { art: "druck", farbe: "#7a6a52" } },
  Dünger: { farbe: "#8a6b47", marke: { art: "band", farbe: "#d8cfa8" } },
  Kakaobohnen: { farbe: "#8d6c49", marke: { art: "druck", farbe: "#3a2a1c" } },
  Marroni: { farbe: "#9b7a52", marke: { art: "band", farbe: "#a8402e" } },
  Roggen: { farbe: "#a88f5a" },
  Gerste: { farbe: "#d6bf7c", marke: { art: "band", farbe: "#7a6a3a" } },
  Hafer: { farbe: "#c9b98e", marke: { art: "druck", farbe: "#6a5a32" } },
  Mais: { farbe: "#d9a43a", marke: { art: "band", farbe: "#3f6a2e" } },
  Malz: { farbe: "#b07a3e", marke: { art: "druck", farbe: "#5a3a1c" } },
  Hülsenfrüchte: { farbe: "#a8946a", marke: { art: "band", farbe: "#5f8a3a" } },
  Futtermittel: { farbe: "#8f7a52", marke: { art: "druck", farbe: "#3f3a2a" } },
  Chilesalpeter: { farbe: "#eae6dc", marke: { art: "band", farbe: "#c0392b" } },
  Soda: { farbe: "#ecebe6", marke: { art: "druck", farbe: "#5b6470" } },
  Zichorie: { farbe: "#7a5a3a", marke: { art: "band", farbe: "#2f5a9a" } },
  Nüsse: { farbe: "#a07a4a", marke: { art: "band", farbe: "#c9a227" } },
  Gewürze: { farbe: "#b8956a", marke: { art: "druck", farbe: "#a8402e" } },
  Holzkohle: { farbe: "#3a3632", marke: { art: "band", farbe: "#9a8a6a" } },
  Schwefel: { farbe: "#e4cf5a", marke: { art: "druck", farbe: "#6a5a1a" } },
  Kaolin: { farbe: "#f2f0ea", marke: { art: "druck", farbe: "#9a9a9a" } },
  Graphit: { farbe: "#5a5e62", marke: { art: "band", farbe: "#cfd2d4" } },
  Ölsaaten: { farbe: "#8a7246", marke: { art: "druck", farbe: "#d8c27a" } },
  Trockenobst: { farbe: "#9b6a4a", marke: { art: "band", farbe: "#5e3a6e" } },
};

/**
 * The number of layers is what fits whole into the stack height, so a larger hoch means fewer
 * layers: in a height of 15, Hopfen at 6.6 gives two and Seile at 2.8 gives five. A value above
 * the stack height would leave no layer at all.
 */
export const BALLEN_GUETER: Readonly<Record<string, Ballengut>> = {
  Baumwolle: { farbe: "#efebe0", band: "#5b5e63", hoch: 5.2 },
  Wolle: { farbe: "#d9ccab", band: "#8a6d45", hoch: 4.6 },
  Tabak: { farbe: "#7f5730", band: "#d1b98a", hoch: 3.8, blatt: true },
  Leinen: { farbe: "#d6ccb0", band: "#7a6a4c", hoch: 3.6 },
  Hopfen: { farbe: "#b9c27e", band: "#5d6e2e", hoch: 6.6 },
  Rohseide: { farbe: "#f0e4c2", band: "#b8902e", hoch: 3 },
  Strohwaren: { farbe: "#d4bd72", band: "#8a6d3a", hoch: 4, blatt: true },
  Flachs: { farbe: "#d8c99a", band: "#8a7a4a", hoch: 4.4 },
  Hanf: { farbe: "#b8a670", band: "#6a5a32", hoch: 4.8 },
  Jute: { farbe: "#c2a46a", band: "#4a3a22", hoch: 5 },
  Garn: { farbe: "#f3efe6", band: "#2f5a9a", hoch: 3.4 },
  Kork: { farbe: "#a87a4e", band: "#5a3a22", hoch: 4.2 },
  Häute: { farbe: "#8a5a3c", band: "#c9b28a", hoch: 3.2 },
  Stockfisch: { farbe: "#cfc4a6", band: "#6a6050", hoch: 3.6, blatt: true },
  Zellstoff: { farbe: "#e8e4da", band: "#7a7a7a", hoch: 4 },
  Säcke: { farbe: "#b89a62", band: "#6a5032", hoch: 3 },
  Seile: { farbe: "#c8b07a", band: "#7a5a32", hoch: 2.8, blatt: true },
  Linoleum: { farbe: "#7a6a4a", band: "#3a3a3a", hoch: 5.6 },
  Kautschuk: { farbe: "#4a3a2e", band: "#8a7a6a", hoch: 3.4 },
  Draht: { farbe: "#7a8088", band: "#3a3e44", hoch: 3 },
};

/**
 * Goods may borrow the look of others and differ by farbe alone: Schnittblumen use "gemuese",
 * Blumenzwiebeln "eier" and Zitrusfrüchte "aepfel". The second fruit colour belongs to inhalt and
 * is therefore shared by all of them. With "eis", farbe fills the crate behind the fish, whose own
 * colour is fixed.
 */
export const KISTEN_GUETER: Readonly<Record<string, Kistenware>> = {
  Kondensmilch: { holz: "#b08a58", inhalt: "etikett", farbe: "#2f5a9a" },
  Obst: { holz: "#a77d4c", inhalt: "aepfel", farbe: "#b8322a" },
  Fisch: { holz: "#9e8a6c", inhalt: "eis", farbe: "#dfeef3" },
  Keramik: { holz: "#a98a5e", inhalt: "stroh", farbe: "#d8c27a" },
  Eier: { holz: "#b39468", inhalt: "eier", farbe: "#efe6d2" },
  Gemüse: { holz: "#a77d4c", inhalt: "gemuese", farbe: "#5f8a3a" },
  Tafeltrauben: { holz: "#a77d4c", inhalt: "trauben", farbe: "#5e3a6e" },
  Spargel: { holz: "#b39468", inhalt: "spargel", farbe: "#eee9d6" },
  Konserven: { holz: "#b08a58", inhalt: "etikett", farbe: "#b0412e" },
  Suppenwürze: { holz: "#b08a58", inhalt: "etikett", farbe: "#c9932a" },
  Zigarren: { holz: "#c8955f", inhalt: "etikett", farbe: "#c9a227", b: 3.4, h: 1.7 },
  Butter: { holz: "#b39468", inhalt: "etikett", farbe: "#e8c84a" },
  Margarine: { holz: "#b08a58", inhalt: "etikett", farbe: "#d88a2a" },
  Fleischwaren: { holz: "#a77d4c", inhalt: "etikett", farbe: "#8a3a2a" },
  Feingebäck: { holz: "#a98a5e", inhalt: "etikett", farbe: "#7a4a2a" },
  Süßwaren: { holz: "#c8955f", inhalt: "etikett", farbe: "#c9608a" },
  Teigwaren: { holz: "#b08a58", inhalt: "etikett", farbe: "#e2c25a", b: 4.2 },
  Hefe: { holz: "#b39468", inhalt: "etikett", farbe: "#ece6d0", b: 3.6, h: 2.2 },
  Hering: { holz: "#9e8a6c", inhalt: "etikett", farbe: "#9aa6ae" },
  Seefisch: { holz: "#8e7a5c", inhalt: "eis", farbe: "#d6e8ee" },
  Zitrusfrüchte: { holz: "#a77d4c", inhalt: "aepfel", farbe: "#e08a2a" },
  Frühgemüse: { holz: "#b39468", inhalt: "gemuese", farbe: "#7aa04a" },
  Schnittblumen: { holz: "#a77d4c", inhalt: "gemuese", farbe: "#d0607a" },
  Blumenzwiebeln: { holz: "#b39468", inhalt: "eier", farbe: "#a88a5a" },
  Porzellan: { holz: "#a98a5e", inhalt: "stroh", farbe: "#e4d6a0" },
  Tafelglas: { holz: "#9e8a6c", inhalt: "stroh", farbe: "#cfe0e6" },
  Mineralwasser: { holz: "#a98a5e", inhalt: "stroh", farbe: "#b8c2a0", b: 4.4 },
  Seife: { holz: "#b08a58", inhalt: "etikett", farbe: "#5f8a3a" },
  Kerzen: { holz: "#b39468", inhalt: "etikett", farbe: "#efe8cf", b: 4.6 },
  Zündhölzer: { holz: "#c8955f", inhalt: "etikett", farbe: "#b03a2e", b: 3, h: 1.6 },
  Gummiwaren: { holz: "#8e7a5c", inhalt: "etikett", farbe: "#3a3a3a" },
  Werkzeuge: { holz: "#9e8a6c", inhalt: "etikett", farbe: "#5b6470" },
  Elektrowaren: { holz: "#a98a5e", inhalt: "etikett", farbe: "#c9a227", b: 5.6, h: 4 },
  Nähmaschinen: { holz: "#a77d4c", inhalt: "etikett", farbe: "#2a2a2a", b: 5.2, h: 4.2 },
  Fahrräder: { holz: "#c8a36a", inhalt: "stroh", farbe: "#b8a070", b: 6.4, h: 4.4 },
  Möbel: { holz: "#9a7650", inhalt: "stroh", farbe: "#c8b27a", b: 7, h: 5 },
  Spielwaren: { holz: "#c8955f", inhalt: "etikett", farbe: "#3f6fa8", b: 4, h: 3 },
};
