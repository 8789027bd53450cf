// Zieht Fahrten, die jemand von Hand fährt: steil und flach, zu Gleisenden und weiter, mit Gütern und mit Reisenden.
import type { Spiel } from "../../src/spiel/spiel.ts";
import { streuung, type Zufall } from "../../src/zug/grund/zufall.ts";
import { abschnitte } from "../../src/zug/netz/netz.ts";
import { umkreis } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe } from "../../src/zug/netz/schluessel.ts";
import { LOKFUEHRER_VOLL_KM } from "../../src/zug/personal/personal.ts";
import { endetGleisIn } from "../../src/zug/strecke/gleisende.ts";
import { streckenName } from "../../src/zug/strecke/profil.ts";
import { Strecke } from "../../src/zug/strecke/strecke.ts";
import { FAHRTARTEN, type Fahrtart, zieheDampflok } from "./fahrtenlose.ts";
import type { Bedienung } from "./handgriffe.ts";
import {
  ANS_GEFAELLE,
  frageKarte,
  haengeGueterwagenAn,
  haengePersonenwagenAn,
  type Probezug,
  type Wetterlage,
} from "./probespiel.ts";
import { waehle } from "./streckenlose.ts";
import { findeMeiste, ruesteBremswagen } from "./wagenlose.ts";

export const FRACHTEN = ["Güter", "Reisende"] as const;

export interface Handfahrt {
  zug: Probezug;
  bedienung: Bedienung;
  gegend: Gegend;
  fracht: (typeof FRACHTEN)[number];
  /** Der Spieler war hier noch nie. */
  neuland: boolean;
  /** Alle Signale zeigen ihm Halt. */
  halt: boolean;
  fahrweise: 1 | 2 | 3;
  /** so viele von den Wagen, die er nehmen darf */
  wagenanteil: number;
}

const STATIONEN_IM_UMKREIS = 12;
const KUERZESTE_M = 3000;
const LAENGSTE_M = 18_000;
/** Mehr fassen die Bahnsteige der Depots kaum. */
const GUETERWAGEN_HOECHSTENS = 40;
const PERSONENWAGEN_HOECHSTENS = 12;

const zieheStrecke = (zumGleisende: boolean) => (zufall: Zufall) => {
  const ziele = Object.keys(bahnhoefe).filter((ort) => endetGleisIn(ort) === zumGleisende);
  for (;;) {
    const ziel = waehle(ziele, zufall);
    const [ort, meter] = waehle(umkreis(ziel, bahnhoefe, abschnitte, STATIONEN_IM_UMKREIS).halte, zufall) ?? [];
    if (!ort || meter < KUERZESTE_M || meter > LAENGSTE_M) continue;
    if (new Strecke().ladeStrecke(streckenName(ort, ziel), true, [])) return { ort, ziel };
  }
};

/** Alles, was auch der Lokführer fährt, und dazu der Alltag. Wo die Bremsen nicht halten, führe niemand von Hand. */
const FAHRTEN = {
  ...FAHRTARTEN,
  zwischenhalt: { ...FAHRTARTEN.zwischenhalt, trotz: undefined },
  flach: { zieheWeg: zieheStrecke(false), zieheLok: zieheDampflok },
  gleisende: { zieheWeg: zieheStrecke(true), zieheLok: zieheDampflok },
} satisfies Record<string, Fahrtart>;
export type Gegend = keyof typeof FAHRTEN;
const GEGENDEN = Object.keys(FAHRTEN) as Gegend[];

/** Mit dem Gegendampf der Zahnstange und den Fahrstufen kommt ein Neuling an den Hebeln nicht zurecht. */
const NUR_AM_RAD: ReadonlySet<Gegend> = new Set<Gegend>(["bergbahn", "zahnstange", "draht"]);

export const listeGegenden = (bedienungen: readonly Bedienung[]): Gegend[] =>
  GEGENDEN.filter((gegend) => bedienungen.includes("rad") || !NUR_AM_RAD.has(gegend));

/** Dieselbe Nummer und Saat ziehen immer dieselbe Fahrt. */
export function zieheHandfahrt(
  nr: number,
  saat: number,
  bedienungen: readonly Bedienung[],
  gegenden: readonly Gegend[],
  lagen: readonly Wetterlage[],
): Handfahrt {
  const wuerfle = streuung(1000 * saat + nr);
  const gegend = gegenden[nr % gegenden.length];
  const { zieheWeg, zieheLok, haeltVorGefaelle }: Fahrtart = FAHRTEN[gegend];
  const zug: Probezug = {
    ...zieheWeg(wuerfle),
    ...zieheLok(wuerfle),
    wetter: waehle(lagen, wuerfle),
    saat: nr,
    gefahrenKm: LOKFUEHRER_VOLL_KM * waehle([0, 0.05, 1], wuerfle),
    halteart: wuerfle() < 0.5 || haeltVorGefaelle ? "alle" : "durch",
  };
  return {
    zug,
    gegend,
    bedienung: NUR_AM_RAD.has(gegend) ? "rad" : waehle(bedienungen, wuerfle),
    fracht: waehle(FRACHTEN, wuerfle),
    neuland: wuerfle() < 0.4,
    halt: wuerfle() < 0.2,
    fahrweise: waehle([1, 2, 3], wuerfle),
    wagenanteil: 0.1 + 0.9 * wuerfle() ** 2,
  };
}

/** Hängt Wagen an, wie das Depot sie verkauft: mit Bremserhaus nur, wenn die Karte es verlangt. Leer, wenn keiner darf. */
export function kuppleHandlast(spiel: Spiel, { zug, gegend, fracht, wagenanteil }: Handfahrt): string {
  const { trotz }: Fahrtart = FAHRTEN[gegend];
  const frage = (wen: Spiel, lage: Wetterlage) => frageKarte(wen, lage, trotz);
  const nimm = (meiste: number) => Math.ceil(wagenanteil * meiste);
  if (fracht === "Güter") {
    const meiste = findeMeiste(GUETERWAGEN_HOECHSTENS, (wagen) => {
      haengeGueterwagenAn(spiel, wagen, 0);
      const verbot = frage(spiel, zug.wetter);
      return !verbot || ANS_GEFAELLE.test(verbot);
    });
    return ruesteBremswagen(spiel, zug.wetter, nimm(meiste), frage);
  }
  const meiste = findeMeiste(PERSONENWAGEN_HOECHSTENS, (wagen) => {
    haengePersonenwagenAn(spiel, wagen);
    return !frage(spiel, zug.wetter);
  });
  haengePersonenwagenAn(spiel, nimm(meiste));
  return meiste > 0 && !frage(spiel, zug.wetter) ? `${nimm(meiste)} Personenwagen` : "";
}
