// Zwölf Orte, an denen sich die Welt bewähren muss.

/** Strecke, Meter, Tag des Jahres, Stunde */
const ORTE = {
  basel: ["Basel SBB|Liestal", 150, 170, 10],
  baselbiet: ["Liestal|Sissach", 3000, 115, 16],
  urnersee: ["Brunnen|Flüelen", 2800, 200, 9],
  wassen: ["Erstfeld|Göschenen", 21050, 20, 13],
  schwarzwald: ["Hornberg (Schwarzw.)|Triberg", 9000, 290, 15],
  loreley: ["Coblenz|Bingerbrück", 36000, 270, 17],
  coeln: ["Deutz|Cöln", 680, 170, 20],
  ruhr: ["Essen|Bochum", 6000, 320, 11],
  goeltzschtal: ["Reichenbach i. V. ob. Bf.|Netzschkau", 4055, 150, 14],
  berlin: ["Berlin Friedrichstraße|Berlin Alexanderplatz", 800, 60, 22],
  prignitz: ["Wittenberge|Ludwigslust", 12000, 205, 12],
  lombardei: ["Como|Monza", 15000, 230, 18],
} as const;

export type Ort = keyof typeof ORTE;
export const ORTSNAMEN = Object.keys(ORTE) as Ort[];

/** Wie die Adresse der 3D-Seite den Ort nennt. */
export function angabenFuer(ort: Ort) {
  const [strecke, pos, tag, stunde] = ORTE[ort];
  return { strecke, pos, tag, stunde };
}
