// Was alle Ladungen teilen. Der Ursprung liegt mitten auf dem Wagenboden.
import { Color } from "three";
import type { Feld } from "../baukasten/farben.ts";
import { drehteil, quader, reihe, type Zug } from "../baukasten/formen.ts";
import type { Extras, Teil } from "../baukasten/teil.ts";

export interface Mass {
  l: number;
  b: number;
  h: number;
  nah: boolean;
  wurf: () => number;
}

/** Ein Stück der Ware, mittig auf dem Ursprung, längs in x. */
export type Gestalt = (teil: Teil, mass: Mass) => void;

export interface Ladung {
  /** der volle Wagen; `mass` ist das eines Stücks */
  voll: Gestalt;
  stueck?: Gestalt;
  extras?: Extras;
}

export type Ladungstafel = Readonly<Record<string, Ladung>>;

/** `stoff` bestimmt die Oberfläche; `hell` hebt oder senkt die Farbe. */
export const feld = (stoff: string, farbe: string, hell = 1): Feld =>
  `${stoff}#${new Color(farbe).multiplyScalar(hell).getHexString()}`;

/** Kein Stück gleicht ganz seinem Nachbarn. */
export const gestreut = (stoff: string, farbe: string, wurf: () => number) =>
  feld(stoff, farbe, [0.8, 1, 1.15][Math.floor(wurf() * 3)]);

export const klotz = (l: number, h: number, b: number, y = 0) => quader(-l / 2, l / 2, y, y + h, -b / 2, b / 2);

/** Ein liegendes Drehteil aus [Radius, x], die Achse auf Höhe `y` */
export const gedrechselt = (profil: Zug, n: number, y: number) => drehteil(profil, n).laengs().nach(0, y);

/** `n` Mitten im Abstand `schritt`, um 0 */
export const mitten = (n: number, schritt: number) => reihe(n, (k) => (k - (n - 1) / 2) * schritt);

export const gewendet = (teil: Teil, winkel = Math.PI / 2) => teil.mit((form) => form.dreheY(winkel));

export interface Stapelplan {
  laengs: number;
  quer: number;
  hoch: number;
  /** Die Stücke liegen quer zum Wagen. */
  gedreht?: boolean;
  /** Runde Stücke liegen in den Kehlen der Lage darunter. */
  imSattel?: boolean;
  /** Luft zwischen den Stücken, längs und quer */
  luft?: [number, number];
  boden?: number;
  /** Lagen darunter verdeckt die Bordwand; ein Klotz dieser Farbe füllt sie. */
  verdeckt?: [lagen: number, feld: Feld];
}

export function stapel(teil: Teil, gestalt: Gestalt, mass: Mass, plan: Stapelplan) {
  const { gedreht, imSattel, luft = [0.02, 0.01], boden = 0, verdeckt } = plan;
  const [schrittX, schrittZ] = [(gedreht ? mass.b : mass.l) + luft[0], (gedreht ? mass.l : mass.b) + luft[1]];
  const schrittY = mass.h * (imSattel ? 0.87 : 1);
  const ab = verdeckt?.[0] ?? 0;
  if (verdeckt)
    teil.fein(verdeckt[1], klotz(plan.laengs * schrittX - 0.04, ab * schrittY, plan.quer * schrittZ - 0.04, boden));
  for (let lage = ab; lage < plan.hoch; lage++) {
    const weniger = imSattel ? lage % 2 : 0;
    for (const x of mitten(plan.laengs - (gedreht ? weniger : 0), schrittX)) {
      for (const z of mitten(plan.quer - (gedreht ? 0 : weniger), schrittZ)) {
        const rutscht = (mass.wurf() - 0.5) * 0.04 * mass.l;
        const platz = teil.an(x + (gedreht ? 0 : rutscht), boden + lage * schrittY, z + (gedreht ? rutscht / 2 : 0));
        gestalt(gedreht ? gewendet(platz) : platz, mass);
      }
    }
  }
}

/** `anders` fasst dünne Stücke zu Paketen zusammen oder kürzt sie auf den Wagen. */
export const gestapelt = (stueck: Gestalt, plan: Stapelplan, anders: Partial<Mass> = {}): Ladung => ({
  stueck,
  voll: (teil, mass) => stapel(teil, stueck, { ...mass, ...anders }, plan),
});
