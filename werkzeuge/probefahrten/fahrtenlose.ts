// Zieht Fahrten: eine steile Strecke, eine Lok und so viele Wagen, wie Karte und Knopf ihr gerade noch erlauben.
import { holeSteigungsprofil, rechneStreckenziel } from "../../src/lauf/strecke/fahrtprofil.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { streuung, type Zufall } from "../../src/zug/grund/zufall.ts";
import { zugtypen } from "../../src/zug/lok/lokModelle.ts";
import { abschnitte } from "../../src/zug/netz/netz.ts";
import { umkreis } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe } from "../../src/zug/netz/schluessel.ts";
import { streckenName } from "../../src/zug/strecke/profil.ts";
import { Strecke } from "../../src/zug/strecke/strecke.ts";
import { frageNach, haengeGueterwagenAn, haengePersonenwagenAn, type Probezug, type Wetterlage } from "./probespiel.ts";

export const LASTEN = ["leicht", "schwer", "mit Bremswagen", "Reisende leicht", "Reisende schwer"] as const;
export type Last = (typeof LASTEN)[number];

const STATIONEN_IM_UMKREIS = 16;
const KUERZESTE_M = 4000;
const LAENGSTE_M = 35_000;
const STEIL_PROMILLE = 18;
/** Wo es kaum hinaufgeht, hängen an der Lok mehr Wagen, als die Bremsen leicht halten. */
const SANFT_PROMILLE = 7;
const ANTEIL_NUR_BERGAB = 0.75;
const GEFAELLT_M = 60;
const STEIL_UEBER_M = 1000;
const WAGEN_HOECHSTENS = 60;
const VERSUCHE = 5;

/** Wie steil es über einen Kilometer höchstens hinab- und hinaufgeht. */
function findeSteilstes(strecke: Strecke): { hinab: number; hinauf: number } {
  const profil = holeSteigungsprofil(strecke);
  const bisM = rechneStreckenziel(strecke);
  const steilstes = { hinab: 0, hinauf: 0 };
  for (const { vonM } of profil) {
    let gefallen = 0;
    for (const stueck of profil) {
      const drinM = Math.min(stueck.bisM, vonM + STEIL_UEBER_M, bisM) - Math.max(stueck.vonM, vonM);
      if (drinM > 0) gefallen -= drinM * stueck.promille;
    }
    steilstes.hinab = Math.max(steilstes.hinab, gefallen / STEIL_UEBER_M);
    steilstes.hinauf = Math.max(steilstes.hinauf, -gefallen / STEIL_UEBER_M);
  }
  return steilstes;
}

export const waehle = <T>(aus: readonly T[], zufall: Zufall): T => aus[Math.floor(zufall() * aus.length)];

/** Zwei Bahnhöfe, zwischen denen es steil hinabgeht. */
export function zieheSteileStrecke(zufall: Zufall): { ort: string; ziel: string } {
  const alle = Object.keys(bahnhoefe);
  const hoechstensHinauf = zufall() < ANTEIL_NUR_BERGAB ? SANFT_PROMILLE : Number.POSITIVE_INFINITY;
  for (;;) {
    const ort = waehle(alle, zufall);
    const nahe = umkreis(ort, bahnhoefe, abschnitte, STATIONEN_IM_UMKREIS).halte;
    const [ziel, meter] = waehle(nahe, zufall);
    if (meter < KUERZESTE_M || meter > LAENGSTE_M) continue;
    if ((bahnhoefe[ort].hoehe_m ?? 0) - (bahnhoefe[ziel].hoehe_m ?? 0) < GEFAELLT_M) continue;
    const strecke = new Strecke();
    if (!strecke.ladeStrecke(streckenName(ort, ziel), true, [])) continue;
    const { hinab, hinauf } = findeSteilstes(strecke);
    if (hinab >= STEIL_PROMILLE && hinauf <= hoechstensHinauf) return { ort, ziel };
  }
}

/** Eine Dampflok; elektrische brauchten einen Fahrdraht. */
export function zieheLok(zufall: Zufall): string {
  const loks = Object.keys(zugtypen).filter((name) => {
    const { elektro, nur_fuer, zahnrad } = zugtypen[name];
    return !elektro && !nur_fuer && !zahnrad;
  });
  return waehle(loks, zufall);
}

/** Dieselbe Nummer und Saat ziehen immer dieselbe Fahrt. */
export function zieheFahrt(nr: number, saat: number, lagen: readonly Wetterlage[]): { zug: Probezug; last: Last } {
  const i = nr - 1;
  const wuerfle = streuung(1000 * saat + i);
  const { ort, ziel } = zieheSteileStrecke(wuerfle);
  const lok = zieheLok(wuerfle);
  const gefahrenKm = wuerfle() < 0.5 ? 500 : 10_000;
  const halteart = wuerfle() < 0.5 ? "alle" : "durch";
  return {
    zug: { ort, ziel, lok, wetter: lagen[i % lagen.length], saat: i, gefahrenKm, halteart },
    last: LASTEN[Math.floor(i / lagen.length) % LASTEN.length],
  };
}

/** Die größte Zahl bis `hoechstens`, die erlaubt ist; 0, wenn keine. */
export function findeMeiste(hoechstens: number, erlaubt: (wagen: number) => boolean): number {
  let unten = 0;
  let oben = hoechstens + 1;
  while (oben - unten > 1) {
    const mitte = (unten + oben) >> 1;
    if (erlaubt(mitte)) unten = mitte;
    else oben = mitte;
  }
  return unten;
}

export const ANS_GEFAELLE = /Bremsen halten/;

/** Hängt so viele Bremswagen dazu, wie das Spiel verlangt; helfen nur weniger Wagen, dann weniger. */
export function ruesteBremswagen(spiel: Spiel, lage: Wetterlage, wagenzahl: number, frage = frageNach): string {
  let wagen = wagenzahl;
  let bremswagen = 0;
  let verbot = "";
  while (wagen > 0) {
    for (let i = 0; i < VERSUCHE; i++) {
      haengeGueterwagenAn(spiel, wagen + bremswagen, bremswagen);
      verbot = frage(spiel, lage);
      if (!verbot) return `${wagen + bremswagen} Güterwagen, ${bremswagen} mit Bremserhaus`;
      const fehlen = verbot.match(/fehlen (\d+) Wagen/)?.[1] ?? (verbot.includes("fehlt ein Wagen") ? 1 : 0);
      if (!fehlen) break;
      bremswagen += Number(fehlen);
    }
    wagen = Math.floor(0.85 * wagen);
    bremswagen = 0;
  }
  return "";
}

/** Kuppelt den Zug für diese Last und sagt, was daran hängt; leer, wenn das Spiel keinen erlaubt. */
export function kuppleLast(spiel: Spiel, lage: Wetterlage, last: Last): string {
  const gueter = (bremsenEgal: boolean) => (wagen: number) => {
    haengeGueterwagenAn(spiel, wagen, 0);
    const verbot = frageNach(spiel, lage);
    return !verbot || (bremsenEgal && ANS_GEFAELLE.test(verbot));
  };
  if (last === "mit Bremswagen") {
    return ruesteBremswagen(spiel, lage, findeMeiste(WAGEN_HOECHSTENS, gueter(true)));
  }
  if (last === "leicht" || last === "schwer") {
    const meiste = findeMeiste(last === "leicht" ? 3 : WAGEN_HOECHSTENS, gueter(false));
    haengeGueterwagenAn(spiel, meiste, 0);
    return meiste > 0 && !frageNach(spiel, lage) ? `${meiste} Güterwagen` : "";
  }
  const meiste = findeMeiste(last === "Reisende leicht" ? 2 : WAGEN_HOECHSTENS / 3, (wagen) => {
    haengePersonenwagenAn(spiel, wagen);
    return !frageNach(spiel, lage);
  });
  haengePersonenwagenAn(spiel, meiste);
  return meiste > 0 && !frageNach(spiel, lage) ? `${meiste} Personenwagen` : "";
}
