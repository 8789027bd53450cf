// Was die Fahransicht vom Wetter sagt, und ob es die Schienen glatt macht.

import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { rechneSchienenHaftung } from "../../lauf/wetter/wetterwirkung.ts";
import { nenneHimmelsrichtung } from "./wind.ts";

const WIND_AB_KMH = 12;
const LAUB_AB = 0.3;
const GLATT_UNTER = 0.92;

/** Leer bei wenig Wind. */
export function windText({ windKmh, windRichtungGrad }: Wetter): string {
  // Rounded before the comparison, so 11.5 km/h already shows as 12 while 11.4 stays empty.
  const wind = Math.round(windKmh);
  return wind >= WIND_AB_KMH ? `${wind} km/h ${nenneHimmelsrichtung(windRichtungGrad)}` : "";
}

export function wetterText({ lage, temperaturC }: Wetter): string {
  // An empty lage drops out together with its separator.
  return [lage, `${Math.round(temperaturC) || 0} °C`].filter(Boolean).join(" · ");
}

export function schienenWarnung(wetter: Wetter, laubHier: number): string {
  const laub = laubHier > LAUB_AB;
  // Leaves alone do not warn: the computed grip must also fall below 0.92. If it does, leaves take
  // precedence in the text.
  if (rechneSchienenHaftung(wetter, null, laub ? 1 : 0) >= GLATT_UNTER) return "";
  return laub ? "Laub auf den Schienen" : "Schienen glatt";
}
