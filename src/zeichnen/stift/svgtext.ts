/** Auf zwei Stellen gerundet, so kurz wie möglich: "12", "12.5", "-0.4". */
export function formatiereZahl(zahl: number): string {
  return String(Math.round(zahl * 100) / 100);
}

const ERSATZ: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;", "'": "&#39;" };

/** Macht einen Text für den Inhalt eines Elements oder den Wert eines Attributs unschädlich. */
export function maskiereText(text: string): string {
  return text.replace(/[&<>"']/g, (zeichen) => ERSATZ[zeichen]);
}
