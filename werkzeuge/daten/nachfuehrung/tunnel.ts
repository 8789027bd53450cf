// Wo eine Kehre über ihrem eigenen Gleis liegt, muss auch das untere im Berg sein: Der Boden kennt je Ort nur eine Höhe.
import { lotAuf, punktBei } from "../erdmass.ts";
import tafel from "../tafeln/nachfuehrung.json";
import { type Linien, streckeZwischen } from "./linien.ts";

export function verlaengereTunnel(linien: Linien): void {
  for (const { von, nach, abM, bisM } of tafel.laengereTunnel) {
    const s = streckeZwischen(linien, von, nach);
    const tunnel = s.werke?.find(({ art, mitte }) => {
      const m = lotAuf(s.verlauf, mitte).anteil * s.laenge_m;
      return art === "tunnel" && m > abM && m < bisM;
    });
    if (!tunnel) throw new Error(`Kein Tunnel bei ${abM} m: ${von} – ${nach}`);
    tunnel.mitte = punktBei(s.verlauf, (abM + bisM) / 2 / s.laenge_m);
    tunnel.laenge_m = bisM - abM;
  }
}
