// Womit ein Strahl aus Schlot, Ventil oder Pfeife beginnt. `fahrtMs` ist das Tempo der Mündung durch die Luft.
import { type DampfTafel, GASKONSTANTE_LUFT, LUFTDRUCK_PA, NULL_GRAD_K } from "./dampftafel.ts";

interface Strahl {
  r: number;
  u: number;
  p: number;
  dEq: number;
}

/**
 * Both jet functions fill a passed `ziel` in place and return it; without one, each call makes a
 * new record.
 */
export const neuerStrahl = (): Strahl => ({ r: 0, u: 0, p: 0, dEq: 0 });

/** m³ je kg an der Mündung */
const RAUM = { abdampf: 1.4, rauchgas: (GASKONSTANTE_LUFT * (300 + NULL_GRAD_K)) / LUFTDRUCK_PA, frischdampf: 1.8 };

export function schlotStrahl(
  { rhoLuft }: DampfTafel,
  dampfKgS: number,
  gasKgS: number,
  rohrM: number,
  fahrtMs: number,
  ziel = neuerStrahl(),
): Strahl {
  const raum = RAUM.abdampf * dampfKgS + RAUM.rauchgas * gasKgS;
  const masse = dampfKgS + gasKgS;
  ziel.r = rohrM;
  // Volume flow over pipe area, raised by half. Steam alone at 1 kg/s through a pipe of 0.2 m
  // radius gives 1.5 × 1.4 / 0.1257, about 16.7 m/s.
  ziel.u = (1.5 * raum) / (Math.PI * rohrM * rohrM);
  // `fahrtMs` and `rhoLuft` are divisors, so both must be above zero.
  ziel.p = (masse * ziel.u) / (fahrtMs * rhoLuft);
  // Without any flow `raum` is 0; taking a density of 1 then avoids 0/0.
  ziel.dEq = 2 * rohrM * Math.sqrt((raum > 0 ? masse / raum : 1) / rhoLuft);
  return ziel;
}

export function ventilStrahl(
  { rhoLuft }: DampfTafel,
  dampfKgS: number,
  austrittMs: number,
  fahrtMs: number,
  ziel = neuerStrahl(),
): Strahl {
  // 0.5 kg/s at 100 m/s gives about 0.054 m; a trickle still gets 2 cm.
  ziel.r = Math.max(0.02, Math.sqrt((RAUM.frischdampf * dampfKgS) / (Math.PI * austrittMs)));
  ziel.u = austrittMs;
  ziel.p = (dampfKgS * austrittMs) / (fahrtMs * rhoLuft);
  ziel.dEq = 2 * ziel.r * Math.sqrt(1 / RAUM.frischdampf / rhoLuft);
  return ziel;
}
