// Was die Führung auf der Strecke rät, wenn ein Lokführer die Hebel hat: nur noch, worauf das Handrad stehen soll.

import { hoechstesTempoAb } from "../../lauf/bremse/bremsaussicht.ts";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import type { Regel } from "./bahnhofsregeln.ts";
import type { Fahrtlage } from "./fahrtlage.ts";
import { nenneAusweg } from "./gasrat.ts";
import { FAEHRT_KMH, GREIFT_S, type Halteziel, LIEST_S, UEBERHOLT_ANTEIL } from "./heranfahrt.ts";
import { fahrrat, type Rat } from "./rat.ts";
import { amBahnsteig, haltDahinter, nenneVerpasst, rundeWeg, STEHT_RICHTIG, signalVorHalt } from "./streckenregeln.ts";

/** Bis der Spieler gelesen und der Lokführer das Rad gesehen und gebremst hat */
const REAGIERT_S = 14;
const REISE_KMH = 30;
/** Beim Heranfahren, das schnellste zuerst; rückwärts sieht die Mannschaft wenig. */
const TEMPI_KMH = { 1: [REISE_KMH, 15], "-1": [20, 10] };
const KRIECHT_KMH = 6;
/** Auf so viele Sekunden Fahrt und diesen Teil des Bremswegs genau hält der Zug, wo er soll. */
const GENAU_S = 6;
const GENAU_ANTEIL = 0.15;
/** So viel Abstand zur Grenze braucht ein Lokführer, der das Tempo noch nicht genau hält. */
const GRENZE_ANTEIL = 0.7;

/** Weiter soll er vorwärts nicht in den Bahnsteig hinein: Dahinter steht manchmal gleich der Prellbock. */
const HINEIN_ANTEIL = 2 / 3;

interface Wunsch {
  kmh: number;
  titel: string;
  warum: string;
}

/** Das schnellste Tempo, aus dem der Zug noch dort hält. Wo es auf Meter ankommt, kriecht er das letzte Stück. */
function rateTempo(lage: Fahrtlage, { vonM, besteM }: Halteziel, richtung: 1 | -1): number {
  const { sollKmh, kmh, rechneAnhaltewegM } = lage;
  const tempo = TEMPI_KMH[richtung].find((rat) => {
    const haltM = rechneAnhaltewegM(LIEST_S, richtung * rat);
    const genauM = (rat / 3.6) * GENAU_S + GENAU_ANTEIL * haltM;
    const genau = genauM <= besteM - vonM;
    // Wer schon so fährt, bleibt dabei, bis er halten muss.
    if (genau && kmh >= FAEHRT_KMH && sollKmh === richtung * rat) return true;
    return genau ? haltM < besteM : haltM + genauM < vonM;
  });
  return richtung * (tempo ?? KRIECHT_KMH);
}

/** Steht das Rad auf null, bleibt es so, bis der Zug steht; und wer es eben liest, soll nicht gleich anderes lesen. */
function zumHalten(lage: Fahrtlage, stelle: Halteziel, bisher: Rat | null, richtung: 1 | -1 = 1): number {
  const { sollKmh, kmh, rechneAnhaltewegM } = lage;
  const { vonM, bisM } = stelle;
  if (vonM <= 0) return 0;
  const besteM = richtung === 1 ? Math.min(stelle.besteM, vonM + HINEIN_ANTEIL * (bisM - vonM)) : stelle.besteM;
  const anteil = bisher?.regel === "handrad" && bisher.stelle === "0" ? UEBERHOLT_ANTEIL : 1;
  // Wer schon kriecht, hat die Hand am Rad.
  const liestS = sollKmh === richtung * KRIECHT_KMH ? GREIFT_S : LIEST_S;
  const mussHalten = () => sollKmh === 0 || rechneAnhaltewegM(liestS) >= besteM * anteil;
  return kmh >= FAEHRT_KMH * anteil && mussHalten() ? 0 : rateTempo(lage, { vonM, besteM, bisM }, richtung);
}

function wuenscheAmSignal(lage: Fahrtlage, bisher: Rat | null): Wunsch | null {
  const signalM = signalVorHalt(lage);
  if (signalM === null) return null;
  const vonM = signalM - SIGNAL_WARTEBEREICH_M;
  const warum = vonM > 0 ? `Es steht in ${rundeWeg(signalM)} m.` : "Bleib stehen, bis es Fahrt zeigt.";
  const ziel = { vonM, besteM: signalM - SIGNAL_WARTEBEREICH_M / 3, bisM: signalM };
  return { kmh: zumHalten(lage, ziel, bisher), titel: "Signal auf Halt", warum };
}

function wuenscheZurueck(lage: Fahrtlage, bisher: Rat | null): Wunsch | null {
  const verpasst = haltDahinter(lage);
  if (!verpasst) return null;
  const faehrtWeg = lage.kmh >= FAEHRT_KMH && !lage.rolltZurueck;
  return {
    kmh: faehrtWeg ? 0 : zumHalten(lage, amBahnsteig(verpasst, -1), bisher, -1),
    titel: nenneVerpasst(lage, verpasst),
    warum: "Der Bahnsteig liegt hinter dir.",
  };
}

function wuenscheAmHalt(lage: Fahrtlage, bisher: Rat | null): Wunsch | null {
  const { halt } = lage;
  if (!halt) return null;
  const ziel = amBahnsteig(halt, 1);
  if (ziel.vonM <= 0 && !halt.tafel) return { kmh: 0, titel: `Halt in ${halt.name}`, warum: STEHT_RICHTIG };
  return {
    kmh: zumHalten(lage, ziel, bisher),
    titel: `Bis ${halt.name}`,
    warum: `Es sind noch ${rundeWeg(ziel.vonM)} m.`,
  };
}

function wuenscheAnGrenzen({ grenzen, rechneAussicht }: Fahrtlage, richtung: 1 | -1): Wunsch[] {
  const aussicht = rechneAussicht(REAGIERT_S);
  return grenzen
    .filter(({ distanzM, kmh }) => distanzM === 0 || hoechstesTempoAb(aussicht, distanzM) > GRENZE_ANTEIL * kmh)
    .map(({ was, kmh, distanzM }) => ({
      kmh: richtung * Math.max(5, Math.floor((GRENZE_ANTEIL * kmh) / 5) * 5),
      titel: `Höchstens ${kmh} km/h`,
      warum: `${was} ${distanzM > 0 ? `in ${rundeWeg(distanzM)} m` : "hier"}.`,
    }));
}

export const handrad: Regel = (lage, bisher): Rat | undefined => {
  const { sollKmh, faehrtSelbst } = lage;
  if (sollKmh === null) return undefined;
  if (faehrtSelbst) {
    const text = "Er hält von selbst am nächsten Halt. Du kannst zusehen.";
    return { ...fahrrat("handrad", "vorschau", "Dein Lokführer fährt", text, "selbst"), dauerS: 14 };
  }
  if (lage.kommtNichtLos) {
    const text = `Dein Lokführer bringt ihn hier nicht weg. ${nenneAusweg(lage)}`;
    return fahrrat("hilfe", "menue", "Der Zug kommt nicht voran", text, "zuSchwer");
  }
  const zurueck = wuenscheZurueck(lage, bisher);
  const voraus = [wuenscheAmSignal(lage, bisher), wuenscheAmHalt(lage, bisher)].filter((w) => w !== null);
  const wuensche = [...(zurueck ? [] : voraus), ...wuenscheAnGrenzen(lage, zurueck ? -1 : 1)];
  const wunsch = wuensche.reduce<Wunsch>(
    (a, b) => (Math.abs(b.kmh) < Math.abs(a.kmh) ? b : a),
    zurueck ?? { kmh: REISE_KMH, titel: "Freie Fahrt", warum: "Vor dir ist nichts im Weg." },
  );
  const { kmh, titel, warum } = wunsch;
  if (Math.round(sollKmh) === kmh) {
    const text = `${warum} Das Handrad steht richtig, dein Lokführer ${kmh === 0 ? "hält" : "fährt"}.`;
    return fahrrat("handrad", "vorschau", titel, text, "passt");
  }
  const wie = kmh < 0 ? `nach links auf ${-kmh} km/h rückwärts` : `auf ${kmh} km/h`;
  return fahrrat("handrad", "handrad", titel, `${warum} Dreh das Handrad ${wie}.`, String(kmh));
};
