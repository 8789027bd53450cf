// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { zeitungsTag } from "../../../spiel/auskunft/zeitungstag.ts";
import { holeGesellschaftsZeitung } from "../../../stand/online/dienst.ts";
import { leseStatistik, type Patzer } from "../../../zug/statistik.ts";
import { tagSchluessel } from "../../../zug/waren/warenauftraege.ts";
import { nutzeUhr } from "../nutzeUhr.ts";

/** Missgeschicke der Gesellschaft kommen von fremden Geräten: gelesen wird wie ein fremder Spielstand. */
export function nutzeFremdePatzer(): readonly Patzer[] {
  const [patzer, setzePatzer] = useState<readonly Patzer[]>([]);
  useEffect(() => {
    let offen = true;
    void holeGesellschaftsZeitung().then((antwort) => {
      if (offen && antwort) setzePatzer(leseStatistik({ patzer: antwort.patzer }, false).patzer ?? []);
    });
    return () => {
      offen = false;
    };
  }, []);
  return patzer;
}

/** Die Ausgabe wechselt um acht, der Tag ihrer Aufträge um Mitternacht: auch vor den Augen des Lesers. */
export function nutzeAusgabe(): { ausgabe: string; heute: string } {
  const jetztMs = nutzeUhr();
  return { ausgabe: zeitungsTag(jetztMs), heute: tagSchluessel(jetztMs) };
}
