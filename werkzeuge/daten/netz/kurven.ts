// Kurven aus dem Verlauf: Die Richtung wird in gleichen Schritten gelesen, gleiche Drehung wird ein Bogen.
import type { Kurve } from "../../../src/zug/daten/netzdaten.ts";
import { M_JE_BREITE, M_JE_LAENGE, teile } from "../erdmass.ts";
import tafel from "../tafeln/boegen.json";
import type { Netzstrecke } from "./netzbild.ts";

const SCHRITT_M = 60;
/** Flachere Bögen bremsen niemanden und bleiben weg. */
const FLACHSTER_M = 1600;
const UEBLICH = [
  60, 80, 100, 120, 150, 180, 200, 225, 250, 275, 300, 325, 350, 375, 400, 450, 500, 550, 600, 700, 800, 900, 1000,
  1200, 1500,
];

/** Abschnitt -> Halbmesser seines engsten Bogens, wo der vereinfachte Verlauf die Bögen begradigt. */
const ENGSTE: Record<string, number> = tafel;

/** Engster Bogen je Bauart: Zahnradbahn, Schmalspur, Nebenbahn, Hauptbahn. */
export function engsterBogenM(s: Netzstrecke, klasse: "lokal" | "neben" | "haupt"): number {
  if (s.spur === 800) return 60;
  if (s.spur === 1000) return 80;
  return klasse === "haupt" ? 280 : klasse === "neben" ? 180 : 120;
}

/** Schritte, die ein Bogen wenigstens hat, über die sein Kern gemessen wird, und die ein Auslauf für sich braucht. */
const KUERZESTER = 2;
const KERN = 5;
const AUSLAUF = 4;
/** Was schwächer gekrümmt ist als dieser Teil des Kerns, gehört nicht mehr zu ihm. */
const NOCH_KERN = 0.55;

interface Bogen {
  von: number;
  bis: number;
  kruemmung: number;
}

/** Der engste Teil einer Drehung gibt den Halbmesser; was davor und danach bleibt, wird für sich gemessen. */
function boegenIn(weich: readonly number[], anfang: number, ende: number, mindestens: number): Bogen[] {
  if (ende - anfang < mindestens) return [];
  const weite = Math.min(KERN, ende - anfang);
  const mittel = Array.from({ length: ende - anfang - weite + 1 }, (_, k) =>
    Math.abs(weich.slice(anfang + k, anfang + k + weite).reduce((summe, w) => summe + w) / weite),
  );
  const kruemmung = Math.max(...mittel);
  let von = anfang + mittel.indexOf(kruemmung);
  let bis = von + weite;
  while (von > anfang && Math.abs(weich[von - 1]) >= NOCH_KERN * kruemmung) von--;
  while (bis < ende && Math.abs(weich[bis]) >= NOCH_KERN * kruemmung) bis++;
  return [...boegenIn(weich, anfang, von, AUSLAUF), { von, bis, kruemmung }, ...boegenIn(weich, bis, ende, AUSLAUF)];
}

const ueblicher = (radius: number) =>
  UEBLICH.reduce((gut, u) => (Math.abs(u - radius) < Math.abs(gut - radius) ? u : gut));

/** Ist der engste Bogen bekannt, werden alle im selben Maß enger wie er. */
function nachTafel(s: Netzstrecke, kurven: Kurve[]): Kurve[] {
  const engster = ENGSTE[s.schluessel];
  const mass = engster / Math.min(...kurven.map(({ radius_m }) => radius_m));
  if (!(mass < 1)) return kurven;
  return kurven.map((k) => ({ ...k, radius_m: Math.max(engster, ueblicher(k.radius_m * mass)) }));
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
  for (let i = 1, j = 1; i < n; i = Math.max(j, i + 1)) {
    const vorzeichen = Math.sign(weich[i]!);
    j = i;
    while (j < n && weich[j]! * vorzeichen >= 1 / FLACHSTER_M) j++;
    for (const { von, bis, kruemmung } of boegenIn(weich, i, j, KUERZESTER)) {
      const radius = Math.max(engster, 1 / kruemmung);
      kurven.push({
        von_m: Math.round(von * schritt),
        bis_m: Math.round(bis * schritt),
        radius_m: Math.max(engster, ueblicher(radius)),
        richtung: vorzeichen > 0 ? "left" : "right",
      });
    }
  }
  return nachTafel(s, kurven);
}
