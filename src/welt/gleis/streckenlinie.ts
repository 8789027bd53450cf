// Die gezeichnete Linie der Fahrt, alle 2 m eine Probe: aus Netzstücken, wo die Gegend sie nennt, sonst aus dem Verlauf
// ihrer Kette.
import type { Gegend } from "../gegend/gegend.ts";
import type { Projektion, Punkt } from "../gegend/projektion.ts";
import { tunnelDerStrecke } from "./datenbauwerke.ts";
import type { Glattkurve } from "./glattkurve.ts";
import { gelaendemittel, legeProfil } from "./hoehenprofil.ts";
import { baueKettenlinie } from "./kettenlinie.ts";
import { baueNetzlinie, type Netzlinie } from "./netzlinie.ts";
import { SCHRITT_M } from "./proben.ts";
import type { Streckenkette } from "./streckenkette.ts";
import { type Streckenmeter, zaehleStreckenmeter } from "./streckenmeter.ts";

/**
 * Both ways of building the line end in this shape. Arrays by sample run from 0 to n inclusive, so
 * they hold n + 1 values.
 */
export interface Streckenlinie extends Omit<Netzlinie, "grenzen" | "stuecke" | "wenden"> {
  laenge: number;
  meter: Streckenmeter;
  /** die Netzstücke, aus denen sie besteht */
  stuecke?: Netzlinie["stuecke"];
  glaettung: { runden: number; halbmesser: number };
  kurve?: Glattkurve;
}

function ausNetzstuecken(gegend: Gegend, kette: Streckenkette): Streckenlinie {
  const linie = baueNetzlinie(gegend);
  const laenge = SCHRITT_M * linie.n;
  // The map makes a new array in which each kind of tunnel becomes 1, so later changes to these
  // marks leave linie.tunnel alone.
  return {
    ...linie,
    laenge,
    tunnel: linie.tunnel.map((art) => (art ? 1 : 0)),
    meter: zaehleStreckenmeter(gegend, kette, laenge, linie.grenzen, linie.wenden),
    glaettung: { runden: 0, halbmesser: Infinity },
  };
}

/**
 * The order matters: the line gives the length, the length gives the metre counts, and the tunnels
 * need ketteZuS from those counts before the height profile can be laid around them.
 */
function ausVerlauf(
  gegend: Gegend | null,
  kette: Streckenkette,
  zuLage: Projektion,
  welle: (x: number, z: number) => number,
): Streckenlinie {
  const punkte = kette.punkte.map(([laenge, breite]): Punkt => zuLage(laenge, breite));
  const abschnitte = gegend?.strecke.length ?? 0;
  const linie = baueKettenlinie(punkte, kette.enden, abschnitte === 0);
  const { n, x, z, laenge } = linie;
  const meter = zaehleStreckenmeter(gegend, kette, laenge);
  const profil = { gx: x, gz: z, N: n, ...meter };
  const gelaende = gelaendemittel(profil, welle, gegend?.hoeheAnfang);
  const zahn = new Uint8Array(n + 1);
  // A chain of 4 places needs exactly 3 described sections. With fewer or more, tunnel and zahn
  // stay all 0 and the heights are simply those of gelaende.
  const ganzBeschrieben = gegend && abschnitte > 0 && abschnitte === kette.kette.length - 1;
  const tunnel = ganzBeschrieben ? tunnelDerStrecke(gegend, n, meter.ketteZuS) : new Uint8Array(n + 1);
  const h = ganzBeschrieben ? legeProfil(gegend, profil, gelaende, tunnel, zahn) : gelaende;
  return { ...linie, h, tunnel, zahn, meter };
}

/**
 * Net pieces win as soon as the region names at least one; a null region or an empty list falls
 * back to the course of the chain. Only that second way uses zuLage and welle.
 */
export function legeStreckenlinie(
  gegend: Gegend | null,
  kette: Streckenkette,
  zuLage: Projektion,
  welle: (x: number, z: number) => number,
): Streckenlinie {
  return gegend?.teile?.length ? ausNetzstuecken(gegend, kette) : ausVerlauf(gegend, kette, zuLage, welle);
}
