// Linienzüge von Flüssen und Straßen: glätten, verdichten, messen.
import { fussanteil } from "../fussanteil.ts";
import type { Punkt } from "../gegend/projektion.ts";

const TEIL_M = 10;
/**
 * Viele Stücke sind genau so lang wie mehrere Teile, bis auf die letzte Stelle: Die rundet jeder Browser anders. Ohne
 * diesen Spielraum teilte er die Straße anders, und mit ihr stünden andere Häuser da.
 */
const SPIELRAUM = 1e-6;

/** Teilt auf etwa 10 m und rückt innere Punkte je Runde halb zur Mitte ihrer Nachbarn; feste Punkte bleiben. */
export function glaettePolylinie(punkte: Punkt[], runden = 40, feste: readonly number[] = []): Punkt[] {
  if (punkte.length < 2) return punkte;
  const fest = new Set(feste);
  const neu: Punkt[] = [[punkte[0][0], punkte[0][1]]];
  const gehalten: boolean[] = [true];
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const teile = Math.max(1, Math.round(Math.hypot(bx - ax, bz - az) / TEIL_M));
    for (let k = 1; k <= teile; k++) {
      neu.push([ax + ((bx - ax) * k) / teile, az + ((bz - az) * k) / teile]);
      gehalten.push(k === teile && fest.has(i));
    }
  }
  for (let runde = 0; runde < runden; runde++) {
    for (let i = 1; i < neu.length - 1; i++) {
      if (gehalten[i]) continue;
      const hier = neu[i];
      hier[0] += ((neu[i - 1][0] + neu[i + 1][0]) / 2 - hier[0]) / 2;
      hier[1] += ((neu[i - 1][1] + neu[i + 1][1]) / 2 - hier[1]) / 2;
    }
  }
  return neu;
}

export const abstandZwischen = (a: Punkt, b: Punkt): number => Math.hypot(b[0] - a[0], b[1] - a[1]);

/** Der nächste Punkt auf der Strecke von a nach b. */
export function fusspunkt(x: number, z: number, [ax, az]: Punkt, [bx, bz]: Punkt): Punkt {
  const dx = bx - ax;
  const dz = bz - az;
  const t = fussanteil(x - ax, z - az, dx, dz);
  return [ax + dx * t, az + dz * t];
}

/** Setzt Punkte dazwischen, bis kein Stück länger ist als erlaubt; die alten Punkte bleiben dieselben. */
export function verdichte(punkte: readonly Punkt[], hoechstensM: number): Punkt[] {
  const neu = punkte.slice(0, 1);
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const teile = Math.ceil(Math.hypot(bx - ax, bz - az) / hoechstensM - SPIELRAUM);
    for (let k = 1; k < teile; k++) neu.push([ax + ((bx - ax) * k) / teile, az + ((bz - az) * k) / teile]);
    neu.push(punkte[i]);
  }
  return neu;
}
