// Zwei um 90 Grad versetzte Kurbeln ziehen über eine Radumdrehung ungleich; im Mittel ist der Faktor 1.

const VIERTEL = Math.PI / 2;

export const KURBEL_SPITZENFAKTOR = (Math.PI / 4) * Math.SQRT2;

export function rechneKurbelFaktorBei(winkel: number): number {
  return (Math.PI / 4) * (Math.abs(Math.sin(winkel)) + Math.abs(Math.cos(winkel)));
}

/** Stammfunktion von |sin| + |cos| */
function stamm(winkel: number): number {
  const viertel = Math.floor(winkel / VIERTEL);
  const rest = winkel - viertel * VIERTEL;
  return 2 * viertel + 1 - Math.cos(rest) + Math.sin(rest);
}

/** Mittel zwischen zwei Radwinkeln: ein rasch drehendes Rad ruckt in einem Schritt nicht mehr. */
export function rechneKurbelMittel(von: number, bis: number): number {
  const unten = Math.min(von, bis);
  const oben = Math.max(von, bis);
  if (oben - unten < 1e-6) return rechneKurbelFaktorBei(unten);
  return ((Math.PI / 4) * (stamm(oben) - stamm(unten))) / (oben - unten);
}
