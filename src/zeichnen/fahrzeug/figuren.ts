// Die zehn Reisenden. Die 3D-Seite wählt nach der Nummer, die Folge liegt also fest.

export type Hutart = "melone" | "stroh" | "muetze" | "damenhut" | "kopftuch" | "zoepfe";

export interface Figur {
  jacke: string;
  haar: string;
  hut?: Hutart | null;
  /** fehlt: die Haarfarbe */
  hutFarbe?: string;
  band?: string;
  bart?: boolean;
  frau?: boolean;
  kind?: boolean;
  feder?: boolean;
  /** Nummer in `HAUTTOENE` */
  haut?: 0 | 1 | 2;
}

export const HAUTTOENE = ["#d4ad8c", "#c9a17f", "#dcb898"] as const;
export const KRAGEN_WEISS = "#ece6d8";

export const FIGUREN: readonly Figur[] = [
  { jacke: "#2e3038", hutFarbe: "#1e1e22", haar: "#3a2a1e", hut: "melone", bart: true, haut: 0 },
  { jacke: "#3a2e44", hutFarbe: "#4a3a2a", haar: "#5a4030", hut: "damenhut", band: "#5a3a3e", frau: true, haut: 2 },
  { jacke: "#5a4e40", hutFarbe: "#d8c48a", haar: "#6a5038", hut: "stroh", band: "#2e2a26", haut: 1 },
  { jacke: "#5a3a3a", haar: "#3a2a1e", hut: "kopftuch", hutFarbe: "#5a3a30", frau: true, haut: 1 },
  { jacke: "#3e5a8a", haar: "#2a2420", hut: "muetze", hutFarbe: "#3a3028", bart: true, haut: 1 },
  { jacke: "#c8bca4", haar: "#6a5038", hut: "damenhut", hutFarbe: "#6a6050", band: "#3a4450", frau: true, haut: 0 },
  { jacke: "#5a6a7a", hutFarbe: "#3a3a40", haar: "#6a5038", hut: "muetze", kind: true, haut: 2 },
  { jacke: "#4a4038", haar: "#9a948a", hut: null, bart: true, haut: 0 },
  {
    jacke: "#3e5040",
    hutFarbe: "#2e2620",
    haar: "#2a2420",
    hut: "damenhut",
    band: "#4a4030",
    feder: true,
    frau: true,
    haut: 2,
  },
  { jacke: "#a84a4a", haar: "#6a5038", hut: "zoepfe", band: "#5a3a3e", kind: true, frau: true, haut: 0 },
];
