// Hängt so viele Wagen an, wie Karte und Knopf der Lok gerade noch erlauben.
import type { Spiel } from "../../src/spiel/spiel.ts";
import { ANS_GEFAELLE, frageNach, haengeGueterwagenAn, haengePersonenwagenAn, type Wetterlage } from "./probespiel.ts";

interface Wagenzug {
  wagen: string;
  hoechstens: number;
  haenge: (spiel: Spiel, wagen: number) => void;
}

const WAGEN_HOECHSTENS = 60;
const HALB_VOLL_KG = 5000;

const WAGENZUEGE = {
  leicht: {
    wagen: "halb volle Güterwagen",
    hoechstens: 3,
    haenge: (spiel, wagen) => haengeGueterwagenAn(spiel, wagen, 0, HALB_VOLL_KG),
  },
  schwer: {
    wagen: "Güterwagen",
    hoechstens: WAGEN_HOECHSTENS,
    haenge: (spiel, wagen) => haengeGueterwagenAn(spiel, wagen, 0),
  },
  "Reisende leicht": {
    wagen: "zweiachsige Personenwagen",
    hoechstens: 2,
    haenge: (spiel, wagen) => haengePersonenwagenAn(spiel, wagen, "zweiachser3"),
  },
  "Reisende schwer": { wagen: "Personenwagen", hoechstens: WAGEN_HOECHSTENS / 3, haenge: haengePersonenwagenAn },
} satisfies Record<string, Wagenzug>;

const MIT_BREMSWAGEN = "mit Bremswagen";
export type Last = keyof typeof WAGENZUEGE | typeof MIT_BREMSWAGEN;
export const LASTEN = [...(Object.keys(WAGENZUEGE) as Last[]), MIT_BREMSWAGEN] as const;

const VERSUCHE = 5;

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
export function kuppleLast(spiel: Spiel, lage: Wetterlage, last: Last, frage = frageNach): string {
  if (last === MIT_BREMSWAGEN) {
    const meiste = findeMeiste(WAGEN_HOECHSTENS, (wagen) => {
      haengeGueterwagenAn(spiel, wagen, 0);
      const verbot = frage(spiel, lage);
      return !verbot || ANS_GEFAELLE.test(verbot);
    });
    return ruesteBremswagen(spiel, lage, meiste, frage);
  }
  const { wagen: name, hoechstens, haenge }: Wagenzug = WAGENZUEGE[last];
  const meiste = findeMeiste(hoechstens, (wagen) => {
    haenge(spiel, wagen);
    return !frage(spiel, lage);
  });
  // Darf auch ein einziger nicht, hängt er trotzdem dort: so ist zu erfahren, warum.
  const wagen = Math.max(1, meiste);
  haenge(spiel, wagen);
  return frage(spiel, lage) ? "" : `${wagen} ${name}`;
}
