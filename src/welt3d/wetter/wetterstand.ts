// Stunde, Wetter und Wind, wie die Seite sie gerade zeigt.
import { Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { WETTERWERTE, type Wettereigenschaft } from "./wetterarten.ts";

/**
 * Der Übergang von einer Wetterart zur nächsten; `uebrig` sind die Sekunden bis zum nächsten Wechsel von selbst. Schwaches
 * Wetter liegt zwischen seiner Art und dem trockenen Himmel dahinter.
 */
export const wetterLauf = {
  von: 0,
  vonHimmel: 0,
  vonStaerke: 1,
  nach: 0,
  nachHimmel: 0,
  nachStaerke: 1,
  /** dorthin wächst oder sinkt `nachStaerke` */
  zielStaerke: 1,
  t: 1,
  uebrig: 480,
  auto: true,
};

export const tagesStand = {
  stunde: 13,
  /** die zuletzt gesetzte Wetterart */
  wetter: 0,
  /** Helligkeit des Blitzes */
  blitz: 0,
  naechsterBlitz: 3,
  /** Zeitraffer: 0 oder 360 */
  raffer: 0,
  /** 0: Sonne und Laternen werfen keine Schatten */
  schatten: 1,
  lichtTakt: 0,
  mondAlter: 0,
  /** Stunde und Tag folgen der Uhr des Geräts. */
  geraeteUhr: false,
  /** leer bei schlichtem Regen oder Schnee */
  niederschlagArt: "" as "" | "schneeregen" | "graupel",
};

export const wolkenStand = {
  /** wo das Wolkenfeld zuletzt entstand; NaN verlangt sofort ein neues */
  x: Number.NaN,
  z: Number.NaN,
  boden: 0,
  /** wie weit die Wolken seit dem Start gezogen sind */
  wind: new Vector3(),
  /** Der Wind weht nach (cos, 0, −sin). */
  windR: 0.4,
  bodenWindMs: Number.NaN,
  /** Richtung der Wolkenstraßen, einmal gewählt */
  str: Number.NaN,
};

/** Der Blitz, wie die Wolken ihn sehen; `innen` ist 1 bei Wetterleuchten. */
export const blitzU = { blitz: { value: 0 }, innen: { value: 0 }, blitzOrt: { value: new Vector3(0, -1e6, 0) } };

function abgeschwaecht(eigenschaft: Wettereigenschaft, art: number, himmel: number, staerke: number): number {
  const werte = WETTERWERTE[eigenschaft];
  // Halber Nebel lässt nicht halb so weit sehen wie klare Luft, sondern viel weniger.
  if (eigenschaft === "dicht") return werte[himmel] * (werte[art] / werte[himmel]) ** staerke;
  return werte[himmel] + (werte[art] - werte[himmel]) * staerke;
}

export function wetterWert(eigenschaft: Wettereigenschaft): number {
  const { von, vonHimmel, vonStaerke, nach, nachHimmel, nachStaerke, t } = wetterLauf;
  const anfang = abgeschwaecht(eigenschaft, von, vonHimmel, vonStaerke);
  return anfang + (abgeschwaecht(eigenschaft, nach, nachHimmel, nachStaerke) - anfang) * glatt(0, 1, t);
}

/** Am Boden weht dieser Anteil des Windes der Wolken. */
export const BODENWIND_ANTEIL = 0.4;

export const holeBodenWind = (): number =>
  Number.isFinite(wolkenStand.bodenWindMs) ? wolkenStand.bodenWindMs : BODENWIND_ANTEIL * wetterWert("wind");

export const holeWolkenBasis = (): number => wolkenStand.boden + wetterWert("basis");
