// Wo das Empfangsgebäude an einer Strecke ohne Netz steht: hinter dem Bahnsteig, im Bogen so weit zurück wie nötig.
import { breiteVon, landFuer } from "../../bauten/bahnhofsbauten.ts";
import { type Bahnhofsplatz, groesseVon, TIEFE_M, ueblicheSeite, VORN_M } from "../../welt/gleis/bahnhofsplatz.ts";
import { holeNetzBahnhof } from "../../welt/gleis/netzindex.ts";
import { gleisBei, linie, SCHRITT } from "../gleis/linie.ts";
import { gegendLand, gegendName } from "../weltstand.ts";
import type { Halt } from "./halte.ts";

/**
 * The side follows from the track's direction at `s` alone. platzAmHalt derives it the same way,
 * so the staff placed with this value stand on the building's side.
 */
export function empfangsSeite(s: number): 1 | -1 {
  const { tx, tz } = gleisBei(s, 0);
  return ueblicheSeite(tx, tz);
}

export const artOhneAngabe = (name: string): string =>
  /[CK]öln/.test(name) ? "gross" : gegendName === "rigi" ? "klein" : "mittel";

/** null: nur zum Verladen oder im Tunnel. */
export function platzAmHalt({ s, name }: Halt): Bahnhofsplatz | null {
  const bahnhof = holeNetzBahnhof(name);
  if (bahnhof?.verlad || linie.tunnel[Math.round(s / SCHRITT)]) return null;
  const land = landFuer(bahnhof?.land ?? gegendLand);
  const groesse = groesseVon(bahnhof?.art ?? artOhneAngabe(name));
  const halb = breiteVon(land, groesse) / 2;
  const { x, z, h, tx, tz } = gleisBei(s, 0);
  const seite = ueblicheSeite(tx, tz);
  // Samples the track at both ends of the building and halfway to them, and measures how far it
  // swings towards the building's side. A swing away counts as 0 below. With tx 1, tz 0 and seite
  // 1, a track lying 2 m further along z at one end moves the front back to VORN_M + 2.
  const ausschlag = [-1, -0.5, 0.5, 1].map((anteil) => {
    const dort = gleisBei(s + anteil * halb, 0);
    return ((dort.z - z) * tx - (dort.x - x) * tz) * seite;
  });
  const vorn = (VORN_M + Math.max(0, ...ausschlag)) * seite;
  return {
    ort: name,
    land,
    groesse,
    x: x - tz * vorn,
    z: z + tx * vorn,
    h,
    tx,
    tz,
    seite,
    halb,
    tief: TIEFE_M[groesse],
  };
}
