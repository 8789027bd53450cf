// Was die Führung auf der Strecke rät, wenn ein Lokführer die Hebel hat: nur noch, worauf das Handrad stehen soll.
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale.ts";
import type { Regel } from "./bahnhofsregeln.ts";
import { haltewegM, hoechstesTempoAb } from "./bremsaussicht.ts";
import type { Fahrtlage } from "./fahrtlage.ts";
import { FAEHRT_KMH } from "./heranfahrt.ts";
import { fahrrat, type Rat } from "./rat.ts";
import { rundeWeg, signalVorHalt } from "./streckenregeln.ts";

/** Bis der Spieler gelesen und der Lokführer das Rad gesehen und gebremst hat */
const REAGIERT_S = 14;
const REISE_KMH = 30;
/** So viel Abstand zur Grenze braucht ein Lokführer, der das Tempo noch nicht genau hält. */
const GRENZE_ANTEIL = 0.7;
/** Wie weit es noch ist, und wie schnell der Zug dort höchstens fährt */
const STUFEN: readonly (readonly [abM: number, kmh: number])[] = [
  [1000, REISE_KMH],
  [300, 15],
  [0, 6],
];

interface Wunsch {
  kmh: number;
  titel: string;
  warum: string;
}

const tempoBis = (wegM: number) => STUFEN.find(([abM]) => wegM >= abM)?.[1] ?? 0;

/** Steht das Rad auf null, bleibt es so, bis der Zug steht. */
function zumHalten({ sollKmh, kmh, rechneAussicht }: Fahrtlage, besteM: number, vonM: number): number {
  if (sollKmh === 0 && kmh >= FAEHRT_KMH) return 0;
  // Ein Lokführer bremst, so stark es nötig ist.
  if (kmh >= FAEHRT_KMH && haltewegM(rechneAussicht(REAGIERT_S, false, true)) >= besteM) return 0;
  return vonM <= 0 ? 0 : tempoBis(besteM);
}

function wuenscheAmSignal(lage: Fahrtlage): Wunsch | null {
  const signalM = signalVorHalt(lage);
  if (signalM === null) return null;
  const vonM = signalM - SIGNAL_WARTEBEREICH_M;
  const warum = vonM > 0 ? `Es steht in ${rundeWeg(signalM)} m.` : "Bleib stehen, bis es Fahrt zeigt.";
  return { kmh: zumHalten(lage, signalM - SIGNAL_WARTEBEREICH_M / 3, vonM), titel: "Signal auf Halt", warum };
}

function wuenscheAmHalt(lage: Fahrtlage): Wunsch | null {
  const { halt, verpasst, kmh, rolltZurueck } = lage;
  const hinten = !halt || (verpasst && halt.endeM > -verpasst.endeM) || rolltZurueck ? (verpasst ?? halt) : null;
  if (hinten && hinten.haltM < 0) {
    const warum = "Der Bahnsteig liegt hinter dir.";
    const spielM = hinten.endeM - hinten.haltM;
    const steht = kmh < FAEHRT_KMH;
    const zurueck = steht || rolltZurueck ? zumHalten(lage, -hinten.haltM + spielM / 2, -hinten.haltM - spielM) : 0;
    return { kmh: -Math.min(6, zurueck) || 0, titel: `${hinten.name} verpasst`, warum };
  }
  if (!halt) return null;
  const { name, haltM, endeM } = halt;
  const spielM = endeM - haltM;
  const wunsch = zumHalten(lage, haltM + spielM / 2, haltM - spielM);
  return { kmh: wunsch, titel: `Bis ${name}`, warum: `Es sind noch ${rundeWeg(Math.max(10, haltM))} m.` };
}

function wuenscheAnGrenzen({ grenzen, rechneAussicht }: Fahrtlage): Wunsch[] {
  const aussicht = rechneAussicht(REAGIERT_S);
  return grenzen
    .filter(({ distanzM, kmh }) => distanzM === 0 || hoechstesTempoAb(aussicht, distanzM) > GRENZE_ANTEIL * kmh)
    .map(({ was, kmh, distanzM }) => ({
      kmh: Math.max(5, Math.floor((GRENZE_ANTEIL * kmh) / 5) * 5),
      titel: `Höchstens ${kmh} km/h`,
      warum: `${was} ${distanzM > 0 ? `in ${rundeWeg(distanzM)} m` : "hier"}.`,
    }));
}

export const handrad: Regel = (lage): Rat | undefined => {
  const { sollKmh, faehrtSelbst } = lage;
  if (sollKmh === null) return undefined;
  if (faehrtSelbst) {
    const text = "Er hält von selbst am nächsten Halt. Du kannst zusehen.";
    return { ...fahrrat("handrad", "vorschau", "Dein Lokführer fährt", text, "selbst"), dauerS: 14 };
  }
  const wuensche = [wuenscheAmSignal(lage), wuenscheAmHalt(lage), ...wuenscheAnGrenzen(lage)].filter((w) => w !== null);
  const wunsch = wuensche.reduce<Wunsch>((a, b) => (Math.abs(b.kmh) < Math.abs(a.kmh) ? b : a), {
    kmh: REISE_KMH,
    titel: "Freie Fahrt",
    warum: "Vor dir ist nichts im Weg.",
  });
  const { kmh, titel, warum } = wunsch;
  if (Math.round(sollKmh) === kmh) {
    const text = `${warum} Das Handrad steht richtig, dein Lokführer fährt.`;
    return fahrrat("handrad", "vorschau", titel, text, "passt");
  }
  const wie = kmh < 0 ? `nach links auf ${-kmh} km/h rückwärts` : `auf ${kmh} km/h`;
  return fahrrat("handrad", "handrad", titel, `${warum} Dreh das Handrad ${wie}.`, String(kmh));
};
