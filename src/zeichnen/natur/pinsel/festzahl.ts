// Pflanzen und Tiere schreiben jede Zahl mit genau zwei Stellen.

const NACHKOMMA = Array.from({ length: 100 }, (_, i) => `.${String(i).padStart(2, "0")}`);

/** Wie `toFixed(2)`, nur schneller: Ein Baum hat zehntausend Zahlen. */
export function formatiereFest(zahl: number): string {
  const genau = Math.abs(zahl) * 100;
  const hundertstel = Math.round(genau);
  // Dicht an der Hälfte hätte schon das Malnehmen gerundet.
  if (!(genau < 1e9) || Math.abs(genau - hundertstel) > 0.4999) return zahl.toFixed(2);
  const rest = hundertstel % 100;
  return (zahl < 0 ? "-" : "") + (hundertstel - rest) / 100 + NACHKOMMA[rest];
}

/** Vorlage, die jede eingesetzte Zahl so schreibt. */
export function fest(texte: TemplateStringsArray, ...werte: (number | string)[]): string {
  let text = texte[0];
  for (let i = 0; i < werte.length; i++) {
    const wert = werte[i];
    text += (typeof wert === "number" ? formatiereFest(wert) : wert) + texte[i + 1];
  }
  return text;
}
