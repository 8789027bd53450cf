// Was der eigene Zug außer seiner Lage zeigt. Ohne das Spiel gilt, was die Adresse sagt.
import type { Welt3dZustand, Zugeffekte } from "../../../zug/welt3dNachrichten.ts";
import { seitenParameter, zahlAus } from "../../seitenparameter.ts";

const gesetzt = (name: string) => seitenParameter.get(name) === "1";
/**
 * Null when the parameter is absent, which leaves farbe in the state null as well.
 */
const farbe = seitenParameter.get("farbe");

/**
 * One object shared by its readers and changed in place. The values here hold until the first
 * message replaces them; temperature and humidity start as NaN, meaning not reported yet.
 */
export const effektStand: Zugeffekte & { temperaturC: number; feuchte: number } = {
  ventil: 0,
  pfeifeGezogen: false,
  pfiffe: [],
  pfeifeKgS: 0.15,
  bremsen: { lok: 0, lokBlockiert: false, wagen: [] },
  versatz: null,
  holz: false,
  haftung: 1,
  schlupf: false,
  sandet: zahlAus("sand", 0),
  fahrtrichtung: 1,
  hoechstMs: 25,
  steuerung: { richtung: 1, fuellung: 0, umlegen: false },
  schlotFunken: 0,
  elektro: false,
  zahnrad: gesetzt("zahnrad"),
  pflug: gesetzt("pflug"),
  umbau: gesetzt("umbau"),
  kohle: zahlAus("kohle", 1),
  farbe: farbe === null ? null : { id: farbe, glanz: seitenParameter.get("glanz") ?? undefined },
  buegel: zahlAus("buegel", 1),
  rauch: {
    bereit: true,
    regler: 0.5,
    abdampfAnteil: 0.5,
    feuerStaerke: 1,
    abdampfKgS: 0.5,
    kohleJeDampf: 0.15,
    dickesFeuer: 0,
    handfeuer: false,
    nachgelegt: 0,
    kolbenUebersetzung: 1,
    gegenwindMs: 0,
    feuerKgH: 300,
    nennKgS: 0.6,
    blaeserKgS: 0,
    drilling: false,
  },
  temperaturC: Number.NaN,
  feuchte: Number.NaN,
};

export function nimmEffekte({ effekte, wetter }: Partial<Welt3dZustand>): void {
  // Only the top level is merged: a new rauch replaces the old one entirely. Readers should
  // therefore fetch rauch from effektStand each time rather than keep a reference to it. Without
  // effekte nothing changes.
  Object.assign(effektStand, effekte);
  // A message without a numeric temperature leaves the last known one standing.
  if (typeof wetter?.temperaturC === "number") effektStand.temperaturC = wetter.temperaturC;
  if (typeof wetter?.feuchte === "number") effektStand.feuchte = wetter.feuchte;
}
