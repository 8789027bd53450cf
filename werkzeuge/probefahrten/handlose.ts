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
import { ANS_GEFAELLE, findeMeiste, ruesteBremswagen, waehle, zieheLok, zieheSteileStrecke } from "./fahrtenlose.ts";
import type { Bedienung } from "./handgriffe.ts";
import {
  frageKarte,
  haengeGueterwagenAn,
  haengePersonenwagenAn,
  type Probezug,
  type Wetterlage,
} from "./probespiel.ts";

export const GEGENDEN = ["steil", "flach", "Gleisende"] as const;
export const FRACHTEN = ["Güter", "Reisende"] as const;

export interface Handfahrt {
  zug: Probezug;
  bedienung: Bedienung;
  gegend: (typeof GEGENDEN)[number];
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

function zieheStrecke(zufall: Zufall, zumGleisende: boolean): { ort: string; ziel: string } {
  const ziele = Object.keys(bahnhoefe).filter((ort) => endetGleisIn(ort) === zumGleisende);
  for (;;) {
    const ziel = waehle(ziele, zufall);
    const [ort, meter] = waehle(umkreis(ziel, bahnhoefe, abschnitte, STATIONEN_IM_UMKREIS).halte, zufall) ?? [];
    if (!ort || meter < KUERZESTE_M || meter > LAENGSTE_M) continue;
    if (new Strecke().ladeStrecke(streckenName(ort, ziel), true, [])) return { ort, ziel };
  }
}

/** Dieselbe Nummer und Saat ziehen immer dieselbe Fahrt. */
export function zieheHandfahrt(
  nr: number,
  saat: number,
  bedienungen: readonly Bedienung[],
  lagen: readonly Wetterlage[],
): Handfahrt {
  const wuerfle = streuung(1000 * saat + nr);
  const gegend = GEGENDEN[nr % GEGENDEN.length];
  const { ort, ziel } =
    gegend === "steil" ? zieheSteileStrecke(wuerfle) : zieheStrecke(wuerfle, gegend === "Gleisende");
  const zug: Probezug = {
    ort,
    ziel,
    lok: zieheLok(wuerfle),
    wetter: waehle(lagen, wuerfle),
    saat: nr,
    gefahrenKm: LOKFUEHRER_VOLL_KM * waehle([0, 0.05, 1], wuerfle),
    halteart: wuerfle() < 0.5 ? "alle" : "durch",
  };
  return {
    zug,
    gegend,
    bedienung: waehle(bedienungen, wuerfle),
    fracht: waehle(FRACHTEN, wuerfle),
    neuland: wuerfle() < 0.4,
    halt: wuerfle() < 0.2,
    fahrweise: waehle([1, 2, 3], wuerfle),
    wagenanteil: 0.1 + 0.9 * wuerfle() ** 2,
  };
}

/** Hängt Wagen an, wie das Depot sie verkauft: mit Bremserhaus nur, wenn die Karte es verlangt. Leer, wenn keiner darf. */
export function kuppleHandlast(spiel: Spiel, { zug, fracht, wagenanteil }: Handfahrt): string {
  const nimm = (meiste: number) => Math.ceil(wagenanteil * meiste);
  if (fracht === "Güter") {
    const meiste = findeMeiste(GUETERWAGEN_HOECHSTENS, (wagen) => {
      haengeGueterwagenAn(spiel, wagen, 0);
      const verbot = frageKarte(spiel, zug.wetter);
      return !verbot || ANS_GEFAELLE.test(verbot);
    });
    return ruesteBremswagen(spiel, zug.wetter, nimm(meiste), frageKarte);
  }
  const meiste = findeMeiste(PERSONENWAGEN_HOECHSTENS, (wagen) => {
    haengePersonenwagenAn(spiel, wagen);
    return !frageKarte(spiel, zug.wetter);
  });
  haengePersonenwagenAn(spiel, nimm(meiste));
  return meiste > 0 && !frageKarte(spiel, zug.wetter) ? `${nimm(meiste)} Personenwagen` : "";
}
