// Was die Netzdaten über Brücken und Tunnel der Linie sagen, an der gerade gebaut wird.
import type { Gegendbauwerk } from "../../welt/gegend/gegend.ts";
import { holeAbschnitt } from "../../welt/gleis/netzindex.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { linie, SCHRITT } from "./linie.ts";

export interface Bauwerksstelle {
  bauwerk: Gegendbauwerk;
  /** `bei_m` in Metern der Linie */
  s: number;
  /** eine Länge des Bauwerks davor */
  davor: number;
}

export function bauwerkeDerLinie(art: Gegendbauwerk["art"]): Bauwerksstelle[] {
  const stellen = (bauwerke: readonly Gegendbauwerk[], zuS: (m: number) => number) =>
    bauwerke
      .filter((bauwerk) => bauwerk.art === art)
      .map((bauwerk) => ({ bauwerk, s: zuS(bauwerk.bei_m), davor: zuS(bauwerk.bei_m - (bauwerk.laenge_m ?? 0)) }));
  const key = linie.netzstueck;
  if (key !== null) {
    const massstab = (linie.N * SCHRITT) / weltModell3d.netzStueck(key)!.g.spielLaenge;
    return stellen(holeAbschnitt(key)?.bauwerke ?? [], (m) => m * massstab);
  }
  let anfang = 0;
  return (gegendDaten?.strecke ?? []).flatMap(({ laenge, bauwerke }) => {
    const hier = stellen(bauwerke, (m) => weltModell3d.ketteZuS(anfang + m));
    anfang += laenge;
    return hier;
  });
}
