// Die zehn Reisenden. Die 3D-Seite wählt nach der Nummer, die Folge liegt also fest.
import { MENSCHEN } from "../figuren/menschen.ts";

type Hutart = "melone" | "stroh" | "muetze" | "damenhut" | "kopftuch" | "zoepfe";

export interface Figur {
  jacke: string;
  haar: string;
  /**
   * `null` means bareheaded.
   */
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

/**
 * `haut` in a figure is an index into this list, so reordering it recolours faces.
 */
export const HAUTTOENE = ["#d4ad8c", "#c9a17f", "#dcb898"] as const;
export const KRAGEN_WEISS = "#ece6d8";

// Wer im Zug sitzt, trägt dasselbe wie die Leute am Bahnsteig.
type Typ = "herr" | "dame" | "baeuerin" | "bauer" | "kind";
/**
 * Used where a figure sets its own hat colour or has no need of one. `nummer` must exist in
 * `varianten`: the lookup runs while the module loads, so a wrong one stops the import itself.
 */
const jackeVon = (typ: Typ, nummer: number) => ({ jacke: MENSCHEN[typ].varianten[nummer].jacke });
const jackeUndHut = (typ: Typ, nummer: number) => ({
  ...jackeVon(typ, nummer),
  hutFarbe: MENSCHEN[typ].varianten[nummer].hutFarbe,
});

/**
 * The position in this list is the figure's identity. Passenger choice takes a scattered number
 * times the length and then steps by 3 and 6 round the list, so adding, removing or moving an
 * entry changes who sits in existing carriages. With nine entries, the steps 0 and 9 would put the
 * same person twice at one window.
 */
export const FIGUREN: readonly Figur[] = [
  { ...jackeUndHut("herr", 0), haar: "#3a2a1e", hut: "melone", bart: true, haut: 0 },
  { ...jackeUndHut("dame", 0), haar: "#5a4030", hut: "damenhut", band: "#5a3a3e", frau: true, haut: 2 },
  { ...jackeUndHut("herr", 1), haar: "#6a5038", hut: "stroh", band: "#2e2a26", haut: 1 },
  { ...jackeVon("baeuerin", 0), haar: "#3a2a1e", hut: "kopftuch", hutFarbe: "#5a3a30", frau: true, haut: 1 },
  { ...jackeVon("bauer", 0), haar: "#2a2420", hut: "muetze", hutFarbe: "#3a3028", bart: true, haut: 1 },
  {
    ...jackeVon("dame", 1),
    haar: "#6a5038",
    hut: "damenhut",
    hutFarbe: "#6a6050",
    band: "#3a4450",
    frau: true,
    haut: 0,
  },
  { ...jackeUndHut("kind", 0), haar: "#6a5038", hut: "muetze", kind: true, haut: 2 },
  { jacke: "#4a4038", haar: "#9a948a", hut: null, bart: true, haut: 0 },
  { ...jackeUndHut("dame", 2), haar: "#2a2420", hut: "damenhut", band: "#4a4030", feder: true, frau: true, haut: 2 },
  { ...jackeVon("kind", 1), haar: "#6a5038", hut: "zoepfe", band: "#5a3a3e", kind: true, frau: true, haut: 0 },
];
