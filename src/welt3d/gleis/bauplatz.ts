// Der Abschnitt, an dem gebaut wird. Während eines Schritts ist `linie` seine Linie und `bauZiel` seine Gruppe.
import type { Group } from "three";

export interface Bauplatz {
  /** Netzstück, sonst null */
  key: string | null;
  /** erste und letzte Probe */
  von: number;
  bis: number;
  /** 1, wo schon ein anderes Netzstück das Gleis zeichnet */
  verdeckt: Uint8Array;
  gruppe: Group;
  /** Was beim Abriss zu tun ist, auch wenn der Bau abbricht: Bildplätze freigeben, Listen räumen. */
  beimAbriss: (() => void)[];
}

/** Die Strecken, die kein anderes Netzstück schon zeichnet. */
export function freieTeile({ verdeckt, von, bis }: Pick<Bauplatz, "verdeckt" | "von" | "bis">): [number, number][] {
  const teile: [number, number][] = [];
  for (let i = von; i < bis; i++) {
    if (verdeckt[i] && verdeckt[i + 1]) continue;
    const letzter = teile.at(-1);
    if (letzter?.[1] === i) letzter[1]++;
    else teile.push([i, i + 1]);
  }
  return teile;
}
