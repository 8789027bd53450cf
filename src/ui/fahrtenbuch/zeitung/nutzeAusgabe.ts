// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { useEffect, useState } from "react";
import { zeitungsTag } from "../../../spiel/auskunft/zeitungstag";
import { holeGesellschaftsZeitung } from "../../../stand/online/dienst";
import { leseStatistik, type Patzer } from "../../../zug/statistik";

const SCHAUT_MS = 60_000;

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

export function nutzeAusgabe(): string {
  const [id, setzeId] = useState(() => zeitungsTag(Date.now()));
  useEffect(() => {
    const uhr = setInterval(() => setzeId(zeitungsTag(Date.now())), SCHAUT_MS);
    return () => clearInterval(uhr);
  }, []);
  return id;
}
