// Die Stützmauern der gebauten Abschnitte, wie die Maske des Bodens sie braucht.

/** Anfang x, z, Richtung x, z, Länge, Tiefe, Fußhöhe vorn und hinten, Normale x, z */
export type Mauersegment = [number, number, number, number, number, number, number, number, number, number];

/** Stützmauern, vor denen der Boden weichen muss. */
export const stuetzMauern = new Map<string, Mauersegment[]>();

/** Mit dem Abschnitt gehen auch seine Mauern. */
export function vergissStuetzMauern(netzstueck: string | null, von: number, bis: number): void {
  for (const name of stuetzMauern.keys()) {
    const [stueck, ab] = name.split("#");
    if (stueck !== (netzstueck ?? "") || Number(ab) < von || Number(ab) >= bis) continue;
    stuetzMauern.delete(name);
  }
}
