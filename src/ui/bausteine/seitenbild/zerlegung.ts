// Der Browser liest ein SVG-Bild an einem Stück, und eine Lok mit all ihren Nieten hielte damit die Hebel auf. Darum
// zerfällt ihre Zeichnung in kleinere, die übereinander gelegt dasselbe Bild geben.

const FORMEN_JE_STUECK = 50;

const MARKE = /<(\/?)(\w+)([^>]*?)(\/?)>/g;
/** Solche Gruppen wirken als Ganzes. */
const UNTEILBAR = /\s(opacity|mask|clip-path|filter|style)=/;
/** Worauf sich Formen überall in der Zeichnung berufen */
const VORLAGEN = /<(defs|mask|clipPath)\b.*?<\/\1>/gs;

/** Die Stücke, das hinterste zuerst. */
export function zerlegeZeichnung(zeichnung: string): string[] {
  const vorlagen = (zeichnung.match(VORLAGEN) ?? []).join("");
  const stuecke: string[] = [];
  /** offene Gruppen von außen nach innen; an ihrer Stelle "" für alles, was zusammenbleibt */
  const offen: string[] = [];
  let kopf = "";
  let ab = 0;
  let formen = 0;
  const schneide = (bis: number) => {
    stuecke.push(vorlagen + kopf + zeichnung.slice(ab, bis) + "</g>".repeat(offen.length));
    kopf = offen.join("");
    ab = bis;
    formen = 0;
  };
  for (const { 0: marke, 1: schliesst, 2: art, 3: angaben, 4: leer, index } of zeichnung.matchAll(MARKE)) {
    if (schliesst) offen.pop();
    else {
      formen++;
      if (!leer) offen.push(art === "g" && !UNTEILBAR.test(angaben) ? marke : "");
    }
    if (formen >= FORMEN_JE_STUECK && (schliesst || leer) && !offen.includes("")) schneide(index + marke.length);
  }
  if (formen > 0 || stuecke.length === 0) schneide(zeichnung.length);
  return stuecke;
}
