// Die Karte hängt jede Linie an den nächsten Stationspunkt, notfalls mit einem Haken, und kennt kaum eine
// Verbindungskurve. Beides ließe Züge wenden, wo sie durchfuhren.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import { abstandM, linienlaengeM, punktBei } from "../erdmass.ts";
import type { Faktenstrecke } from "../fakten.ts";
import { abMeter, bisMeter, setzeVerlauf, verbindet, verlaufAb } from "../gabeln.ts";
import tafel from "../tafeln/nachfuehrung.json";
import { type Linien, lege, streckeZwischen, streiche } from "./linien.ts";

type Dreieck = (typeof tafel.dreiecke)[number];

const BOGENPUNKTE = 14;
const RICHTUNG_M = 120;
/** So weit, als Anteil der Sehne, folgt ein Bogen der Richtung seiner Enden. */
const GRIFF = 0.45;

/** Führt das Ende des einen Verlaufs ohne Knick in den Anfang des anderen; nennt nur die Punkte dazwischen. */
function bogen(davor: readonly Lagepunkt[], danach: readonly Lagepunkt[]): Lagepunkt[] {
  const sehneM = abstandM(davor.at(-1)!, danach[0]);
  const [[a, griffA], [b, griffB]] = [davor.toReversed(), danach].map((verlauf) => {
    const [ende, innen] = [verlauf[0], punktBei(verlauf, Math.min(1, RICHTUNG_M / linienlaengeM(verlauf)))];
    const weit = (GRIFF * sehneM) / abstandM(ende, innen);
    return [ende, ende.map((wert, k) => wert + (wert - innen[k]) * weit)];
  });
  return Array.from({ length: BOGENPUNKTE }, (_, i) => {
    const t = (i + 1) / (BOGENPUNKTE + 1);
    const u = 1 - t;
    const achse = (k: number) => u ** 3 * a[k] + 3 * u * t * (u * griffA[k] + t * griffB[k]) + t ** 3 * b[k];
    return [achse(0), achse(1)];
  });
}

/** Das Gleis nach `nach` verlässt `am` als Fortsetzung dessen von `von`. */
function schliesseAn(linien: Linien, { von, am, nach, abM }: (typeof tafel.anschluesse)[number]): void {
  const davor = verlaufAb(streckeZwischen(linien, von, am), von);
  const s = streckeZwischen(linien, am, nach);
  const rest = abMeter(verlaufAb(s, am), abM);
  setzeVerlauf(s, am, [davor.at(-1)!, ...bogen(davor, rest), ...rest]);
}

/** Ein neues Gleis von `von` an `am` vorbei nach `nach`; mit `statt` ersetzt es das von `am` dorthin. */
function legeKurve(linien: Linien, { von, am, nach, abM, statt }: (typeof tafel.kurven)[number]): void {
  if (linien.strecken.some((s) => verbindet(s, von, nach))) throw new Error(`Schon verbunden: ${von} – ${nach}`);
  const [her, hin] = [von, nach].map((ort) => streckeZwischen(linien, am, ort));
  const davor = abMeter(verlaufAb(her, am), abM[0]).toReversed();
  const danach = abMeter(verlaufAb(hin, am), abM[1]);
  const verlauf = abM[0] + abM[1] ? [...davor, ...bogen(davor, danach), ...danach] : [...davor, ...danach.slice(1)];
  const werke = [...(her.werke ?? []), ...(hin.werke ?? [])];
  lege(linien, { ...hin, von, nach, verlauf, werke });
  if (statt) streiche(linien, am, nach);
}

/** Setzt einen Abzweig in das Gleis von `am` aus und nennt das Stück dahinter. */
function legeWeiche(linien: Linien, am: string, { name, nach, abM }: Dreieck["weichen"][number]): Faktenstrecke {
  const ganz = streckeZwischen(linien, am, nach);
  const [davor, dahinter] = [bisMeter(verlaufAb(ganz, am), abM), abMeter(verlaufAb(ganz, am), abM)];
  const { land, region, hoehe_m, eroeffnet } = linien.orte.find(({ key }) => key === am)!;
  const [lon, lat] = dahinter[0];
  linien.orte.push({ key: name, name, art: "abzweig", lon, lat, land, region, hoehe_m, eroeffnet });
  streiche(linien, am, nach);
  lege(linien, { ...ganz, von: am, nach: name, verlauf: davor });
  return lege(linien, { ...ganz, von: name, nach, verlauf: dahinter });
}

/** Am Berg bekommt eine Kurve eigene Weichen: Zwei Abschnitte auf demselben Gleis fänden dort nicht dieselbe Höhe. */
function legeDreieck(linien: Linien, { am, weichen }: Dreieck): void {
  const [her, hin] = weichen.map((weiche) => legeWeiche(linien, am, weiche));
  const verlauf = [her.verlauf[0], ...bogen(her.verlauf.toReversed(), hin.verlauf), hin.verlauf[0]];
  lege(linien, { ...hin, von: her.von, nach: hin.von, verlauf, werke: [] });
}

export function legeBoegen(linien: Linien): void {
  for (const anschluss of tafel.anschluesse) schliesseAn(linien, anschluss);
  for (const kurve of tafel.kurven) legeKurve(linien, kurve);
  for (const dreieck of tafel.dreiecke) legeDreieck(linien, dreieck);
  for (const [von, nach] of tafel.haken) streiche(linien, von, nach);
}
