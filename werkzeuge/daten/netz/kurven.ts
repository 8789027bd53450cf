// Kurven aus dem Verlauf: Die Richtung wird in gleichen Schritten gelesen, gleiche Drehung wird ein Bogen.
import type { Kurve } from "../../../src/zug/daten/netzdaten";
import { M_JE_BREITE, M_JE_LAENGE, teile } from "../erdmass";
import type { Netzstrecke } from "./netzbild";

const SCHRITT_M = 60;
/** Flachere Bögen bremsen niemanden und bleiben weg. */
const FLACHSTER_M = 1600;
const UEBLICH = [
  60, 80, 100, 120, 150, 180, 200, 225, 250, 275, 300, 325, 350, 375, 400, 450, 500, 550, 600, 700, 800, 900, 1000,
  1200, 1500,
];

/** Engster Bogen je Bauart: Zahnradbahn, Schmalspur, Nebenbahn, Hauptbahn. */
export function engsterBogenM(s: Netzstrecke, klasse: "lokal" | "neben" | "haupt"): number {
  if (s.spur === 800) return 60;
  if (s.spur === 1000) return 80;
  return klasse === "haupt" ? 280 : klasse === "neben" ? 180 : 120;
}

export function kurvenAus(s: Netzstrecke, engster: number): Kurve[] {
  const n = Math.max(2, Math.round(s.laenge_m / SCHRITT_M));
  const punkte = teile(s.verlauf, n);
  const cos = Math.cos((punkte[0]![1] * Math.PI) / 180);
  const schritt = s.laenge_m / n;
  const richtung: number[] = [];
  for (let i = 0; i < n; i++) {
    const a = punkte[i]!;
    const b = punkte[i + 1]!;
    richtung.push(Math.atan2((b[1] - a[1]) * M_JE_BREITE, (b[0] - a[0]) * M_JE_LAENGE * cos));
  }
  const dreh = richtung.map((r, i) =>
    i === 0 ? 0 : Math.atan2(Math.sin(r - richtung[i - 1]!), Math.cos(r - richtung[i - 1]!)),
  );
  // Der vereinfachte Verlauf dreht nur an seinen Ecken; über drei Nachbarn verteilt wird daraus wieder ein Bogen.
  const weich = dreh.map((_, i) => {
    let summe = 0;
    let gewicht = 0;
    for (let k = -3; k <= 3; k++) {
      const d = dreh[i + k];
      if (d === undefined) continue;
      const w = 4 - Math.abs(k);
      summe += d * w;
      gewicht += w;
    }
    return summe / gewicht / schritt;
  });
  const kurven: Kurve[] = [];
  let i = 1;
  while (i < n) {
    const vorzeichen = Math.sign(weich[i]!);
    if (Math.abs(weich[i]!) < 1 / FLACHSTER_M) {
      i++;
      continue;
    }
    let j = i;
    let winkel = 0;
    while (j < n && Math.sign(weich[j]!) === vorzeichen && Math.abs(weich[j]!) >= 1 / FLACHSTER_M)
      winkel += weich[j++]! * schritt;
    const laenge = (j - i) * schritt;
    const radius = Math.max(engster, laenge / Math.abs(winkel));
    if (laenge >= 100 && radius < FLACHSTER_M && Math.abs(winkel) > 0.05) {
      const r = UEBLICH.reduce((gut, u) => (Math.abs(u - radius) < Math.abs(gut - radius) ? u : gut));
      kurven.push({
        von_m: Math.round(i * schritt),
        bis_m: Math.round(j * schritt),
        radius_m: Math.max(engster, r),
        richtung: vorzeichen > 0 ? "left" : "right",
      });
    }
    i = j;
  }
  return kurven;
}
