// Eine Regel für die Breite jedes Umrisses.

const ANTEIL = 0.0011;

/** Solange `anteil` (der kürzeren Bildseite) über 0 liegt, gilt er; sonst das Größere aus Bildpunkten und Metern. */
export const STRICH = { px: 1.6, m: 0.035, anteil: ANTEIL };

/** Striche je Meter. Von weitem liegen die Knicke so dicht, dass sie in voller Breite das Fahrzeug schwärzten. */
export const KNICKE_VOLL_AB = 45;

export const TINTE = "#3a2e24";

export const STRICH_ANTEIL_U = {
  get value(): number {
    return STRICH.anteil > 0 ? STRICH.anteil : ANTEIL;
  },
};

const jetzt = { px: 0, m: 0 };

/** Immer derselbe Satz, neu gefüllt. */
export function strichJetzt(breite: number, hoehe: number): Readonly<typeof jetzt> {
  const nachBild = STRICH.anteil > 0;
  jetzt.px = nachBild ? STRICH.anteil * Math.min(breite, hoehe) : STRICH.px;
  jetzt.m = nachBild ? 0 : STRICH.m;
  return jetzt;
}
