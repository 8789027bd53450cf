// Farben des Landes durch das Jahr, in Bildfarben.
import { Vector3 } from "three";

export type Jahreszeit = 0 | 1 | 2 | 3;

export const JAHRESZEIT = { fruehling: 0, sommer: 1, herbst: 2, winter: 3 } as const;

interface Farbsatz {
  wiese: string;
  laub: string;
  nadel: string;
  /** vier Sorten Acker: reifes Korn, Stoppel, Grünes, Brache */
  felder: readonly [string, string, string, string];
}

const FARBEN: readonly [Farbsatz, Farbsatz, Farbsatz, Farbsatz] = [
  { wiese: "#8fab6a", laub: "#6d9a55", nadel: "#466a4f", felder: ["#9a8a64", "#86b05f", "#b9b46a", "#7aa35a"] },
  { wiese: "#889d69", laub: "#54804f", nadel: "#3f634c", felder: ["#cdb984", "#bfb582", "#8b9c63", "#b4b27c"] },
  { wiese: "#9a9f66", laub: "#a9803f", nadel: "#4a6549", felder: ["#a98f62", "#8d7a58", "#b7a668", "#9aa060"] },
  { wiese: "#a3a58b", laub: "#857a68", nadel: "#4b6152", felder: ["#a39a82", "#b5ae98", "#8f9a7c", "#9d927a"] },
];

const vektor = () => ({ value: new Vector3() });

export const jahresU = {
  wieseF: vektor(),
  laubF: vektor(),
  nadelF: vektor(),
  feldF: { value: [new Vector3(), new Vector3(), new Vector3(), new Vector3()] },
  /** 1, solange Laub an den Bäumen hängt */
  belaubt: { value: 1 },
  /** 1, wenn Garben auf den Feldern stehen */
  ernte: { value: 1 },
};

/** Der Wald als Fläche: unten gemischt, oben Nadeln. Bäume in der Ferne nehmen denselben Ton an. */
export const waldGlsl = /* glsl */ `
uniform vec3 laubF, nadelF; uniform float schneeG;
vec3 waldton(float y){ return mix(mix(mix(laubF, nadelF, .5), nadelF, smoothstep(500., 1300., y)), vec3(.74, .79, .84), .5 * smoothstep(-120., 120., y - schneeG)); }
`;

function setze(ziel: Vector3, farbe: string): void {
  const wert = Number.parseInt(farbe.slice(1), 16);
  ziel.set((wert >> 16) / 255, ((wert >> 8) & 255) / 255, (wert & 255) / 255);
}

export function stelleJahreszeit(zeit: Jahreszeit): void {
  const { wiese, laub, nadel, felder } = FARBEN[zeit];
  setze(jahresU.wieseF.value, wiese);
  setze(jahresU.laubF.value, laub);
  setze(jahresU.nadelF.value, nadel);
  for (const [k, farbe] of felder.entries()) setze(jahresU.feldF.value[k], farbe);
  jahresU.belaubt.value = zeit === JAHRESZEIT.winter ? 0 : 1;
  jahresU.ernte.value = zeit === JAHRESZEIT.sommer || zeit === JAHRESZEIT.herbst ? 1 : 0;
}

/** Dezember bis Februar ist Winter. */
export const jahreszeitVon = (datum: Date): Jahreszeit =>
  ([3, 3, 0, 0, 0, 1, 1, 1, 2, 2, 2, 3] as const)[datum.getMonth()];

export const tagDesJahres = (datum: Date): number =>
  1 +
  Math.floor(
    (Date.UTC(datum.getFullYear(), datum.getMonth(), datum.getDate()) - Date.UTC(datum.getFullYear(), 0, 1)) /
      86_400_000,
  );

stelleJahreszeit(JAHRESZEIT.sommer);
