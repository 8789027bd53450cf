// Der Querschnitt der Tunnelröhre: senkrechte Wände unter einem flachen Gewölbe. Höhen zählen ab dem Planum.
import { SCHIENENOBERKANTE } from "../gleis/linie.ts";

export const TUNNEL_HALBBREITE_M = 4.5;
const TUNNEL_LICHTE_HOEHE_M = 8;
export const GEWOELBE_M = 2.4;
export const TUNNEL_SCHEITEL_M = SCHIENENOBERKANTE + TUNNEL_LICHTE_HOEHE_M;
export const TUNNEL_KAEMPFER_M = TUNNEL_SCHEITEL_M - GEWOELBE_M;
export const TUNNEL_SOHLE_M = -0.02;
/** Die Wände reichen unter die Sohle, damit zum Gelände kein Spalt bleibt. */
const SCHUERZE_M = 3;
const GEWOELBE_TEILE = 8;

/** Der Boden steigt über eine Masche zum Berg an: So weit vor dem Portal muss er dem Gleis weichen. */
export const VORFELD_M = 12;

/** In diesem Abstand von der Achse öffnet der Schnitt durch den Berg die Röhre. */
export const IM_TUNNEL_M = 4;

export const lichteHoehe = (quer: number): number =>
  TUNNEL_KAEMPFER_M + GEWOELBE_M * Math.sqrt(Math.max(0, 1 - (quer / TUNNEL_HALBBREITE_M) ** 2));

function zeichneProfil(): [quer: number, hoehe: number, um: number][] {
  const halb = TUNNEL_HALBBREITE_M;
  const gewoelbe = Array.from({ length: GEWOELBE_TEILE + 1 }, (_, k) => {
    const winkel = Math.PI * (1 - k / GEWOELBE_TEILE);
    return [halb * Math.cos(winkel), TUNNEL_KAEMPFER_M + GEWOELBE_M * Math.sin(winkel)];
  });
  const punkte = [
    [-halb, TUNNEL_SOHLE_M - SCHUERZE_M],
    [-halb, TUNNEL_SOHLE_M],
    ...gewoelbe,
    [halb, TUNNEL_SOHLE_M],
    [halb, TUNNEL_SOHLE_M - SCHUERZE_M],
    [halb, TUNNEL_SOHLE_M],
    [-halb, TUNNEL_SOHLE_M],
  ];
  let um = 0;
  return punkte.map(([quer, hoehe], k) => {
    if (k > 0) um += Math.hypot(quer - punkte[k - 1][0], hoehe - punkte[k - 1][1]);
    return [quer, hoehe, um];
  });
}

/** `um` ist der Weg am Umriss entlang; das letzte Stück ist die Sohle. */
export const ROEHRENPROFIL = zeichneProfil();
export const tunnelUmWand = ROEHRENPROFIL.at(-2)![2];
