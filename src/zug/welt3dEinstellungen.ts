// Was der Spieler am Bild einstellen kann und was jede Stufe vorgibt, solange er es nicht tut.

export type Stufe3d = "voll" | "handy" | "spar";

export const EINSTELLUNG_VORSATZ = "ferrovane.welt3d.";

/** Was zur Wahl steht; alles andere im Speicher zählt nicht. */
export const WAHL3D = {
  /** so weit stehen Bäume und Häuser, in m */
  sicht: [5000, 3000, 2000],
  bildschaerfe: [1, 0.5, 0.25],
  rauch: [1, 0.4, 0.2],
  oberflaeche: [0, 1, 2],
  /** Sonne und Laternen werfen Schatten. */
  schatten: [1, 0],
} as const;

export type Vorgabe3d = Record<keyof typeof WAHL3D, number>;

export const STUFE3D_VORGABE: Readonly<Record<Stufe3d, Vorgabe3d>> = {
  voll: { sicht: 3000, bildschaerfe: 1, rauch: 1, oberflaeche: 2, schatten: 1 },
  handy: { sicht: 2000, bildschaerfe: 0.5, rauch: 0.2, oberflaeche: 0, schatten: 0 },
  spar: { sicht: 2000, bildschaerfe: 0.25, rauch: 0.2, oberflaeche: 0, schatten: 0 },
};

export interface Einstellung3d extends Vorgabe3d {
  /** Was vor dem Zug steht, wird durchsichtig. */
  vordergrundAn: boolean;
  /** Arten, die keinen Schatten werfen sollen */
  ohneSchatten: { sonne: string[]; lampe: string[] };
}

function abgeschaltet(text: string | null): string[] {
  try {
    return Object.entries(JSON.parse(text ?? "{}")).flatMap(([art, an]) => (an === false ? [art] : []));
  } catch {
    return [];
  }
}

export function liesEinstellung3d(stufe: Stufe3d, lies: (name: string) => string | null): Einstellung3d {
  const zahl = (name: keyof Vorgabe3d) => {
    const text = lies(name);
    return (WAHL3D[name] as readonly number[]).find((wert) => String(wert) === text) ?? STUFE3D_VORGABE[stufe][name];
  };
  return {
    sicht: zahl("sicht"),
    bildschaerfe: zahl("bildschaerfe"),
    rauch: zahl("rauch"),
    oberflaeche: zahl("oberflaeche"),
    schatten: zahl("schatten"),
    vordergrundAn: lies("vordergrundAn") === "1",
    ohneSchatten: {
      sonne: abgeschaltet(lies("schattenarten.sonne")),
      lampe: abgeschaltet(lies("schattenarten.lampe")),
    },
  };
}
