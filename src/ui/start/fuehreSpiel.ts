// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Das eine Spiel der Seite: anlegen, laufen lassen, zeigen und beim Gehen sichern.
import { useEffect, useState } from "react";
import { Spiel } from "../../spiel/spiel.ts";
import { merkeSpielFuerBerichte } from "../diagnose/fehlerbericht.ts";
import { Anzeigequelle } from "./anzeigequelle.ts";
import { starteHauptschleife } from "./hauptschleife.ts";
import { meldeSpiel } from "./spielmelder.ts";
import { merkeStreckenvorrat } from "./streckenvorrat.ts";
import { rechneWetterNebenan } from "./wetterfaden.ts";

interface Spielfuehrung {
  spiel: Spiel;
  quelle: Anzeigequelle;
  /** zeigt das Ergebnis einer Handlung sofort auf beiden Kanälen */
  aktualisiere: () => void;
}

function beginne(): Spielfuehrung {
  rechneWetterNebenan();
  const spiel = new Spiel();
  // Schon vor dem ersten Bild: auch ein Absturz beim Zeichnen soll vom Spiel berichten.
  meldeSpiel(spiel);
  merkeSpielFuerBerichte(spiel);
  const quelle = new Anzeigequelle(spiel.anzeige());
  return { spiel, quelle, aktualisiere: () => quelle.melde(spiel.anzeige(), ["schnell", "langsam"]) };
}

export function fuehreSpiel(): Spielfuehrung {
  const [fuehrung] = useState(beginne);
  const { spiel, quelle } = fuehrung;
  useEffect(() => starteHauptschleife(spiel, quelle), [spiel, quelle]);
  useEffect(() => {
    const sichere = () => {
      spiel.speichern();
      merkeStreckenvorrat(spiel);
    };
    const sichereVerdeckt = () => {
      if (document.visibilityState === "hidden") sichere();
    };
    window.addEventListener("pagehide", sichere);
    document.addEventListener("visibilitychange", sichereVerdeckt);
    return () => {
      window.removeEventListener("pagehide", sichere);
      document.removeEventListener("visibilitychange", sichereVerdeckt);
      sichere();
    };
  }, [spiel]);
  return fuehrung;
}
