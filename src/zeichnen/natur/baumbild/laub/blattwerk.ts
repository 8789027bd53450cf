// Einzelne Blätter über den Kanten einer Laubwolke. Ohne sie glänzt jede Wolke wie ein Kiesel, und alle Arten
// tragen dasselbe Laub.
import { streuung } from "../../../../zug/grund/zufall.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { flaeche, fuerJedes, type Toene, VOLLKREIS } from "../../pinsel/formen.ts";

interface Blattschnitt {
  /** Die Ecken eines Blatts der Länge 1, vom Stiel aus: längs und quer im Wechsel. */
  ecken: readonly number[];
  /** im Verhältnis zu einem gewöhnlichen Blatt */
  groesse: number;
  /** Wohin es die Blätter zieht; bei 0 stehen sie nach außen, über 0 hängen sie. */
  zug: readonly [zurSeite: number, hinab: number];
}

// biome-ignore format: Umrisse
const BLATTSCHNITTE = {
  eifoermig: { groesse: 1.15, zug: [0, 0.4], ecken: [0.25, 0.3, 0.65, 0.27, 1, 0, 0.65, -0.27, 0.25, -0.3] },
  lagig: { groesse: 1.3, zug: [2.2, 0.5], ecken: [0.3, 0.2, 0.7, 0.16, 1, 0, 0.6, -0.18, 0.25, -0.17] },
  herz: { groesse: 0.95, zug: [0, 1.1], ecken: [-0.05, 0.3, 0.35, 0.45, 1, 0, 0.35, -0.45, -0.05, -0.3] },
  raute: { groesse: 1.35, zug: [0, 2.5], ecken: [0.3, 0.34, 1, 0, 0.3, -0.34] },
  zunge: { groesse: 1.2, zug: [0, -1.6], ecken: [0.3, 0.3, 1, 0, 0.3, -0.3] },
  gelappt: { groesse: 1, zug: [0, 0], ecken: [0.3, 0.42, 0.62, 0.48, 0.64, 0.2, 0.98, 0.18, 1, -0.16, 0.66, -0.22, 0.6, -0.5, 0.28, -0.4] },
  hand: { groesse: 1.15, zug: [0, 0.7], ecken: [0.1, 0.5, 0.32, 0.25, 0.72, 0.45, 0.6, 0.14, 1, 0, 0.6, -0.14, 0.72, -0.45, 0.32, -0.25, 0.1, -0.5] },
  gefiedert: { groesse: 1.4, zug: [0.3, 0.4], ecken: [0.42, 0.3, 0.36, 0.05, 0.8, 0.26, 0.7, 0.04, 1, 0, 0.7, -0.04, 0.8, -0.26, 0.36, -0.05, 0.42, -0.3] },
  lanzett: { groesse: 1.7, zug: [0, 0.3], ecken: [0.4, 0.17, 1, 0, 0.4, -0.17] },
  weide: { groesse: 2, zug: [0.3, 1.2], ecken: [0.4, 0.14, 1, 0, 0.4, -0.1] },
  nadel: { groesse: 1.25, zug: [0, -0.9], ecken: [0.7, 0.55, 0.3, 0.1, 0.95, 0.2, 0.34, 0, 0.95, -0.2, 0.3, -0.1, 0.7, -0.55] },
  quaste: { groesse: 2, zug: [0.8, 1], ecken: [0.25, 0.1, 1, 0, 0.25, -0.1] },
} satisfies Record<string, Blattschnitt>;

export type Blattform = keyof typeof BLATTSCHNITTE;

/** Die Blätter sitzen auf den Rändern der drei Töne: Mitte und Radien in Radien der Wolke. */
const KRAENZE = [
  { dx: 0, dy: -0.03, rx: 1, ry: 0.97, blaetter: 19 },
  { dx: -0.14, dy: -0.2, rx: 0.76, ry: 0.72, blaetter: 13 },
  { dx: -0.3, dy: -0.36, rx: 0.38, ry: 0.32, blaetter: 7 },
];
const RICHTUNGEN = 16;
const BLATT_JE_RADIUS = 0.3;

/** Der Weg eines Blatts, das an dieser Stelle des Kranzes sitzt, in Schritten von seiner Mitte aus. */
function schneideBlatt({ ecken, zug }: Blattschnitt, winkel: number, laenge: number): string {
  const richtung = Math.atan2(Math.sin(winkel) + zug[1], Math.cos(winkel) * (1 + zug[0]));
  const [cos, sin] = [Math.cos(richtung) * laenge, Math.sin(richtung) * laenge];
  let weg = fest`m${-0.45 * cos} ${-0.45 * sin}`;
  for (let i = 0; i < ecken.length; i += 2) {
    const laengs = ecken[i] - (ecken[i - 2] ?? 0);
    const quer = ecken[i + 1] - (ecken[i - 1] ?? 0);
    weg += fest`l${laengs * cos - quer * sin} ${laengs * sin + quer * cos}`;
  }
  return `${weg}z`;
}

type Blattwerk = (x: number, y: number, rx: number, ry: number, farben: Toene, saat: number) => string;

/** Die Blätter werden einmal je Baum geschnitten, passend zum mittleren Radius seiner Wolken. */
export function baueBlattwerk(form: Blattform, radius: number): Blattwerk {
  const schnitt: Blattschnitt = BLATTSCHNITTE[form];
  const laenge = BLATT_JE_RADIUS * radius * schnitt.groesse;
  const blaetter = Array.from({ length: RICHTUNGEN }, (_, i) =>
    schneideBlatt(schnitt, (VOLLKREIS * i) / RICHTUNGEN, laenge),
  );
  return (x, y, rx, ry, farben, saat) => {
    const zufall = streuung(saat + 1);
    return fuerJedes(KRAENZE, (kranz, ton) => {
      let weg = "";
      for (let i = 0; i < kranz.blaetter; i++) {
        const anteil = (i + zufall()) / kranz.blaetter;
        const weite = 0.88 + 0.22 * zufall();
        const blattX = x + rx * (kranz.dx + kranz.rx * weite * Math.cos(VOLLKREIS * anteil));
        const blattY = y + ry * (kranz.dy + kranz.ry * weite * Math.sin(VOLLKREIS * anteil));
        weg += fest`M${blattX} ${blattY}${blaetter[Math.floor(RICHTUNGEN * (anteil + 1) + 3 * zufall() - 1) % RICHTUNGEN]}`;
      }
      return flaeche(weg, farben[ton]);
    });
  };
}
