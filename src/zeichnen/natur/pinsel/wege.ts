// Wege für das Attribut `d`.
import type { Zufall } from "../../stift/typen.ts";
import { fest, formatiereFest } from "./festzahl.ts";
import { fuerJedes, type Ort, VOLLKREIS } from "./formen.ts";

const paar = (x: number, y: number) => `${formatiereFest(x)} ${formatiereFest(y)}`;

export const zug = (punkte: readonly Ort[]) => fuerJedes(punkte, ({ x, y }, i) => (i ? "L" : "M") + paar(x, y));

export const vieleck = (punkte: readonly Ort[]) => `${zug(punkte)}Z`;

export const kurve = (von: Ort, ueber: Ort, bis: Ort) =>
  `M${paar(von.x, von.y)}Q${paar(ueber.x, ueber.y)} ${paar(bis.x, bis.y)}`;

/** Zwei Bögen zwischen denselben Enden: ein Blatt, ein Riss in der Rinde. */
export const linse = (von: Ort, hin: Ort, bis: Ort, zurueck: Ort) =>
  `${kurve(von, hin, bis)}Q${paar(zurueck.x, zurueck.y)} ${paar(von.x, von.y)}Z`;

/** In Schritten vom linken Rand aus, also an jedem Ort derselbe Text. */
export function ovalAbLinks(rx: number, ry = rx): string {
  const haelfte = fest`a${rx} ${ry} 0 1 0 `;
  return fest`${haelfte}${2 * rx} 0${haelfte}${-2 * rx} 0Z`;
}

/** Als Weg, damit viele davon ein einziges Element werden. */
export const oval = (x: number, y: number, rx: number, ry = rx) => `M${paar(x - rx, y)}${ovalAbLinks(rx, ry)}`;

export function punktAufKurve(von: Ort, ueber: Ort, bis: Ort, t: number): Ort {
  const [a, b, c] = [(1 - t) ** 2, 2 * t * (1 - t), t * t];
  return { x: a * von.x + b * ueber.x + c * bis.x, y: a * von.y + b * ueber.y + c * bis.y };
}

/** Von `mitte` aus um `weite`, im Winkel `neigung` von der Senkrechten nach rechts. */
export function geneigt(mitte: Ort, neigung: number, weite: number): Ort {
  return { x: mitte.x + Math.sin(neigung) * weite, y: mitte.y - Math.cos(neigung) * weite };
}

/** Gleich verteilt in einer Ellipse; zieht den Winkel, dann den Abstand. */
export function streuePunkt(x: number, y: number, rx: number, ry: number, zufall: Zufall): Ort {
  const winkel = VOLLKREIS * zufall();
  const abstand = Math.sqrt(zufall());
  return { x: x + Math.cos(winkel) * rx * abstand, y: y + Math.sin(winkel) * ry * abstand };
}

/** Geschlossene Catmull-Rom-Kurve durch die Punkte. */
function glatterPfad(punkte: readonly Ort[]): string {
  const n = punkte.length;
  let weg = `M${paar(punkte[0].x, punkte[0].y)}`;
  for (let i = 0; i < n; i++) {
    const davor = punkte[(i + n - 1) % n];
    const von = punkte[i];
    const bis = punkte[(i + 1) % n];
    const danach = punkte[(i + 2) % n];
    const hinaus = paar(von.x + (bis.x - davor.x) / 6, von.y + (bis.y - davor.y) / 6);
    const herein = paar(bis.x - (danach.x - von.x) / 6, bis.y - (danach.y - von.y) / 6);
    weg += `C${hinaus} ${herein} ${paar(bis.x, bis.y)}`;
  }
  return `${weg}Z`;
}

/** Gebuchteter Umriss, unten etwas flacher; zieht `n` + 1 Zahlen. */
export function wolkenUmriss(x: number, y: number, rx: number, ry: number, zufall: Zufall, n = 16): string {
  const anfang = zufall() * VOLLKREIS;
  const punkte: Ort[] = [];
  let weite = 1;
  for (let k = 0; k < n; k++) {
    const winkel = anfang + (VOLLKREIS * k) / n;
    weite = 0.55 * weite + 0.45 * (0.82 + 0.32 * zufall());
    const r = weite * (k % 2 ? 0.93 : 1.05);
    const sin = Math.sin(winkel);
    punkte.push({ x: x + Math.cos(winkel) * rx * r, y: y + sin * ry * r * (sin > 0 ? 0.92 : 1) });
  }
  return glatterPfad(punkte);
}

/**
 * Für feste Gestalten: Der Weg steht in eigenen Einheiten da, jeder Punkt als "u,v", und wird an seinen Ort gesetzt.
 * Nach kleinen Buchstaben folgen wie in SVG Schritte statt Punkte.
 */
export function schablone(x: number, y: number, einheitX: number, einheitY = einheitX): (weg: string) => string {
  return (weg) =>
    weg.replace(/([a-z])([^a-z]*)/gi, (_, befehl: string, punkte: string) => {
      const [x0, y0] = befehl === befehl.toUpperCase() ? [x, y] : [0, 0];
      const setze = (_paar: string, u: string, v: string) => paar(x0 + Number(u) * einheitX, y0 + Number(v) * einheitY);
      return befehl + punkte.trim().replace(/(\S+),(\S+)/g, setze);
    });
}
