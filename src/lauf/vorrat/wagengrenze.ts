// Reicht der Vorrat auch voll nicht hinauf, hilft kein Auffüllen: Mit wie vielen Wagen käme der Zug hin?
import { beantworteVorratsfrage, type Steigungsteil, type Verbrauchsmodell, type Vorratsfrage } from "./verbrauch.ts";

export interface Wagengrenze {
  knapp: "kohle" | "wasser";
  /** der erste Bahnhof, den er nicht erreicht */
  bisKey: string;
  /** was dann hilft; nur auf der Zahnstange, denn anderswo bleibt ein so schwerer Zug eher stecken */
  rat?: string;
}

function nenneRat(hoechstens: number): string {
  if (hoechstens < 0) return "auch ohne Wagen nicht";
  return hoechstens > 0 ? `höchstens ${hoechstens} Wagen` : "nur ohne Wagen";
}

/** `modell`: der Zug mit so vielen seiner Wagen; null, wenn ein voller Vorrat reicht. */
export function findeWagengrenze(
  teile: readonly Steigungsteil[],
  frage: Omit<Vorratsfrage, "lok" | "vorrat">,
  wagen: number,
  modell: (wagen: number) => Verbrauchsmodell,
): Wagengrenze | null {
  const pruefe = (zahl: number) => {
    const tank = beantworteVorratsfrage(teile, { ...frage, vorrat: frage.voll, lok: modell(zahl) });
    return tank?.aussichtslos ? tank : null;
  };
  const tank = pruefe(wagen);
  if (!tank) return null;
  const { knapp, bisKey } = tank;
  if (!modell(wagen).zahnrad || !teile.some(({ zahnstange }) => zahnstange)) return { knapp, bisKey };
  let hoechstens = wagen - 1;
  while (hoechstens >= 0 && pruefe(hoechstens)) hoechstens--;
  return { knapp, bisKey, rat: nenneRat(hoechstens) };
}
