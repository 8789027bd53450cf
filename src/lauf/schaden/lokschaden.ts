// Pannen der Lok: was sie bedeuten, wie oft sie kommen und wie schnell der Zug fahren darf, ohne sie herauszufordern.
import { BAUZUG_KMH } from "../../zug/bau/bauwagen.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { LokschadenArt, Spielzustand } from "../../zug/spielzustand.ts";
import { stehtZug } from "../../zug/stillstand.ts";
import { wagenHoechstKmh } from "../../zug/wagen/personenwagen.ts";

interface Lokschadenangabe {
  name: string;
  /** Reparatur an Ort und Stelle */
  reparaturS: number;
  /** Notfahrt höchstens so schnell */
  notKmh: number;
  /** Anteil der Zugkraft auf Notfahrt */
  kraft: number;
  /** erwartete Fälle je km bei 20 km/h über der Schadensgrenze */
  jeKmBei20: number;
  /** Verlust an Zustand */
  lokzustand: number;
  /** trifft nur Loks mit Kuppelstangen */
  nurMitStangen?: true;
  was: string;
  /** Anfang des Satzes, der die Notfahrt erklärt: „… höchstens 20 km/h bis zum nächsten Bahnhof mit Lokschuppen“ */
  danach: string;
  /** wo der Satz nur zu einer Dampflok passt */
  danachElektro?: string;
  /** wozu die Lok dorthin muss, wenn es nicht zum Ausbessern ist */
  wozu?: string;
}

type Schadensstand = Pick<Spielzustand, "lokSchaden" | "zugGeschwindigkeitMs">;
type Wagenstand = Pick<Spielzustand, "personenwagen" | "bauwagen">;

/** Gewürfelt wird in dieser Reihenfolge. */
export const LOKSCHAEDEN: Readonly<Record<LokschadenArt, Lokschadenangabe>> = {
  stangenbruch: {
    name: "Stangenbruch",
    reparaturS: 540,
    notKmh: 30,
    kraft: 0.5,
    jeKmBei20: 1 / 100,
    lokzustand: 0.1,
    nurMitStangen: true,
    was: "Eine Kuppelstange ist gebrochen. Die Stangen dieser Seite werden abgebaut",
    danach: "Weiter auf einem Zylinder: halbe Kraft,",
    danachElektro: "Weiter mit halber Kraft,",
  },
  heisslaeufer: {
    name: "Heißläufer",
    reparaturS: 300,
    notKmh: 20,
    kraft: 1,
    jeKmBei20: 1 / 20,
    lokzustand: 0.03,
    was: "Ein Achslager ist heißgelaufen. Das Lager kühlt ab und wird geschmiert",
    danach: "Das Lager hält, aber",
  },
  schmelzpfropfen: {
    name: "Schmelzpfropfen",
    reparaturS: 1080,
    notKmh: 30,
    kraft: 1,
    jeKmBei20: 0,
    lokzustand: 0,
    was:
      "Das Wasser stand zu tief: der Schmelzpfropfen ist geschmolzen, Dampf hat das Feuer gelöscht. " +
      "Neuer Pfropfen, Kessel füllen, neu anfeuern",
    danach: "Der Kessel ist geflickt und gefüllt -",
    wozu: "zur Kesselprüfung",
  },
};

const SCHADENSARTEN = Object.keys(LOKSCHAEDEN) as LokschadenArt[];

export function istLokschadenArt(x: unknown): x is LokschadenArt {
  return typeof x === "string" && Object.hasOwn(LOKSCHAEDEN, x);
}

const UEBERDREH_BEZUG_KMH = 20;
const BEZUG_U_JE_MIN = 300;

/** Wie weit eine Lok über ihr Höchsttempo darf: wer seine Räder langsam dreht, hat mehr Spielraum. */
function rechneUeberdrehFaktor(lok: Pick<Lokmodell, "triebwerk" | "max_speed_kmh">): number {
  const radM = (lok.triebwerk?.treibrad_mm ?? 0) / 1000;
  if (!(radM > 0) || !(lok.max_speed_kmh > 0)) return 1.1;
  const uJeMin = (lok.max_speed_kmh / 3.6 / (Math.PI * radM)) * 60;
  return Math.min(1.5, Math.max(1.1, BEZUG_U_JE_MIN / uJeMin));
}

export function rechneSchadenGrenzKmh(
  lok: Pick<Lokmodell, "triebwerk" | "max_speed_kmh">,
  kmh = lok.max_speed_kmh,
): number {
  return Math.round(kmh * rechneUeberdrehFaktor(lok));
}

/** Gekuppelte Treibachsen; einzeln angetriebene schreiben ein kleines o dahinter. */
export function hatKuppelstangen(achsfolge: string | undefined): boolean {
  return achsfolge !== undefined && /^[^ ,]*[BCD](?!o)/.test(achsfolge);
}

function rechneSchadenRateJeKm(art: LokschadenArt, kmh: number, grenzeKmh: number): number {
  const zuviel = Math.abs(kmh) - grenzeKmh;
  return zuviel > 0 ? LOKSCHAEDEN[art].jeKmBei20 * (zuviel / UEBERDREH_BEZUG_KMH) ** 3 : 0;
}

function trifftEin(art: LokschadenArt, km: number, kmh: number, grenzeKmh: number, zufall: () => number): boolean {
  const chance = 1 - Math.exp(-rechneSchadenRateJeKm(art, kmh, grenzeKmh) * Math.max(0, km));
  return chance > 0 && zufall() < chance;
}

export function wuerfleLokSchaden(
  km: number,
  kmh: number,
  grenzeKmh: number,
  zufall: () => number = Math.random,
  mitStangen = true,
): LokschadenArt | null {
  for (const art of SCHADENSARTEN) {
    if (LOKSCHAEDEN[art].nurMitStangen && !mitStangen) continue;
    if (trifftEin(art, km, kmh, grenzeKmh, zufall)) return art;
  }
  return null;
}

export function schalteSchadensPhase(zustand: Schadensstand, jetztUnix: number): void {
  const schaden = zustand.lokSchaden;
  if (!schaden) return;
  if (schaden.phase === "halten" && stehtZug(zustand)) {
    schaden.phase = "reparatur";
    schaden.reparaturBisUnix = jetztUnix + LOKSCHAEDEN[schaden.art].reparaturS;
  } else if (schaden.phase === "reparatur" && jetztUnix >= (schaden.reparaturBisUnix ?? 0)) {
    schaden.phase = "notfahrt";
  }
}

export function istLokLahmgelegt(zustand: Pick<Spielzustand, "lokSchaden">): boolean {
  return zustand.lokSchaden !== undefined && zustand.lokSchaden.phase !== "notfahrt";
}

export function rechneSchadenKraftAnteil(zustand: Schadensstand): number {
  const schaden = zustand.lokSchaden;
  if (!schaden) return 1;
  if (schaden.phase !== "notfahrt") return 0;
  const { notKmh, kraft } = LOKSCHAEDEN[schaden.art];
  return Math.abs(zustand.zugGeschwindigkeitMs) * 3.6 > notKmh ? 0 : kraft;
}

export function holeNotfahrtKmh(zustand: Pick<Spielzustand, "lokSchaden">): number | null {
  const schaden = zustand.lokSchaden;
  return schaden?.phase === "notfahrt" ? LOKSCHAEDEN[schaden.art].notKmh : null;
}

interface Schadensfolge {
  name: string;
  kmh: number;
  /** Anteil der Zugkraft */
  kraft: number;
}

/** Womit bis zur nächsten Werkstatt zu rechnen ist, auch schon während der Reparatur an Ort und Stelle. */
export function holeSchadensfolge({ lokSchaden }: Pick<Spielzustand, "lokSchaden">): Schadensfolge | null {
  if (!lokSchaden) return null;
  const { name, notKmh, kraft } = LOKSCHAEDEN[lokSchaden.art];
  return { name, kmh: notKmh, kraft };
}

export function holeLokHoechstKmh(lok: Pick<Lokmodell, "max_speed_kmh" | "rueckwaerts_kmh">, richtung = 1): number {
  if (richtung >= 0) return lok.max_speed_kmh;
  return Math.min(lok.max_speed_kmh, lok.rueckwaerts_kmh ?? lok.max_speed_kmh);
}

function wagengrenzeKmh(zustand: Wagenstand): number {
  const bauzug = zustand.bauwagen && zustand.bauwagen.length > 0 ? BAUZUG_KMH : Number.POSITIVE_INFINITY;
  return Math.min(bauzug, wagenHoechstKmh(zustand.personenwagen));
}

export function rechneZugHoechstKmh(
  zustand: Wagenstand,
  lok: Pick<Lokmodell, "max_speed_kmh" | "rueckwaerts_kmh">,
  richtung = 1,
): number {
  return Math.min(holeLokHoechstKmh(lok, richtung), wagengrenzeKmh(zustand));
}

export function rechneZugSchadenGrenzKmh(
  zustand: Wagenstand,
  lok: Pick<Lokmodell, "triebwerk" | "max_speed_kmh" | "rueckwaerts_kmh">,
  richtung = 1,
): number {
  return Math.min(rechneSchadenGrenzKmh(lok, holeLokHoechstKmh(lok, richtung)), wagengrenzeKmh(zustand));
}
