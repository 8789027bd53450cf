// Wo die Linie im Berg liegt und womit die Röhre dort ausgekleidet ist.
import { textZahl } from "../../zug/grund/zufall.ts";
import { type Bauwerksstelle, bauwerkeDerLinie } from "../gleis/bauwerksdaten.ts";
import { linie, SCHRITT } from "../gleis/linie.ts";

export type Tunnellauf = readonly [erste: number, letzte: number];
export type Auskleidung = "quader" | "bruch" | "fels";

const QUADER_PROZENT = 55;

/** Alle Tunnel, die in die Proben `von` bis `bis` reichen, jeder in ganzer Länge. */
export function sammleTunnelLaeufe(von: number, bis: number): Tunnellauf[] {
  const { tunnel, N } = linie;
  const laeufe: Tunnellauf[] = [];
  for (let i = Math.max(0, von); i <= Math.min(N, bis); i++) {
    if (!tunnel[i]) continue;
    let erste = i;
    while (erste > 0 && tunnel[erste - 1]) erste--;
    while (i < N && tunnel[i + 1]) i++;
    laeufe.push([erste, i]);
  }
  return laeufe;
}

const tunnelListe = (): Bauwerksstelle[] => bauwerkeDerLinie("tunnel").filter(({ s, davor }) => s > davor);

/** Granit trägt sich selbst; sonst entscheidet der Name, damit jeder Tunnel immer gleich aussieht. */
export function tunnelArt(a: number, b: number): Auskleidung {
  let tunnel: Bauwerksstelle["bauwerk"] | undefined;
  let meiste = 0;
  for (const { bauwerk, s, davor } of tunnelListe()) {
    const gemeinsam = Math.min(s, SCHRITT * b) - Math.max(davor, SCHRITT * a);
    if (gemeinsam >= meiste) [tunnel, meiste] = [bauwerk, gemeinsam];
  }
  if (tunnel?.gestein === "granit") return "fels";
  const name = tunnel?.name || `${Math.round(linie.gx[a])}|${Math.round(linie.gz[a])}`;
  return textZahl(name) % 100 < QUADER_PROZENT ? "quader" : "bruch";
}
