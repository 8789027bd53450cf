// Eine Lok, die nur auf der Zahnstange läuft, entgleist daneben schon bei geringem Tempo: wo sie schleichen muss.
import { OHNE_ZAHNSTANGE_KMH } from "../../zug/lok/ausruestung.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { type Sichtangabe, sieht } from "../../zug/strecke/streckenkunde.ts";
import { holeStreckenlisten } from "../strecke/streckenlisten.ts";
import type { Vorschauzeile } from "./vorschaueintrag.ts";

interface Schleichstueck {
  vonM: number;
  bisM: number;
}

/** Für die Zugspitze. Die Lok kann auch am Schluss schieben: frei ist erst, wenn der ganze Zug auf der Zahnstange ist. */
export function stueckeOhneZahnstange(strecke: Pick<Strecke, "segmente">, zugLaengeM: number): Schleichstueck[] {
  const stuecke: Schleichstueck[] = [];
  let abM = Number.NEGATIVE_INFINITY;
  for (const { start, end } of holeStreckenlisten(strecke).zahnstangen) {
    if (start > abM) stuecke.push({ vonM: abM, bisM: start + zugLaengeM });
    abM = Math.max(abM, end);
  }
  stuecke.push({ vonM: abM, bisM: Number.POSITIVE_INFINITY });
  return stuecke;
}

export function vorschauOhneZahnstange(
  strecke: Pick<Strecke, "segmente" | "laengeM">,
  frontM: number,
  zugLaengeM: number,
  sicht: Sichtangabe,
): Vorschauzeile[] {
  return stueckeOhneZahnstange(strecke, zugLaengeM).flatMap(({ vonM, bisM }): Vorschauzeile[] => {
    if (bisM <= frontM || vonM >= strecke.laengeM) return [];
    const imSegment = vonM <= frontM;
    if (!imSegment && !sieht(sicht, vonM - frontM, vonM, false)) return [];
    return [
      {
        art: "hindernis",
        text: "Ohne Zahnstange",
        detail: `max ${OHNE_ZAHNSTANGE_KMH} km/h`,
        limitKmh: OHNE_ZAHNSTANGE_KMH,
        distanzM: imSegment ? Math.max(0, Math.min(bisM, strecke.laengeM) - frontM) : vonM - frontM,
        imSegment,
      },
    ];
  });
}
