// Alles außer der Fahrt selbst: Sein Programm kommt erst, wenn jemand es braucht.
import type { Spiel } from "../../spiel/spiel.ts";
import { naechsteAufgabe } from "../../zug/grund/scheiben.ts";
import type { Baustellenangaben } from "../fahrt/Baustellenmenue.tsx";
import type {
  Ansichtsangaben,
  Fahrtangaben,
  Fahrtenbuchangaben,
  Hilfeangaben,
  Optionsangaben,
  Zielangaben,
  Zuginfoangaben,
} from "./ansichten.ts";
import { spaet, spaeteZugabe } from "./spaet.tsx";

export const Bahnhofsansicht = spaet<Ansichtsangaben>(async () => {
  const { Bahnhofsansicht } = await import("../bahnhof/Bahnhofsansicht.tsx");
  return Bahnhofsansicht;
});
export const Depotansicht = spaet<Ansichtsangaben>(
  async () => (await import("../depot/Depotansicht.tsx")).Depotansicht,
);
/** Post wartet, bis jemand sie zeigen kann. */
export const Entwicklerbrief = spaeteZugabe<{ spiel: Spiel }>(
  async () => (await import("../diagnose/Entwicklerbrief.tsx")).Entwicklerbrief,
);
/** Nur in der ersten Fahrt; der Zug ist schon zu fahren, ehe der Führer ihn gesehen hat. */
export const ErsteFahrtFuehrer = spaeteZugabe<Hilfeangaben>(
  async () => (await import("../hilfe/ErsteFahrtFuehrer.tsx")).ErsteFahrtFuehrer,
);
export const Personalansicht = spaet<Ansichtsangaben>(async () => {
  const { Personalansicht } = await import("../personal/Personalansicht.tsx");
  return Personalansicht;
});
export const Zielansicht = spaet<Zielangaben>(async () => (await import("../karte/Zielansicht.tsx")).Zielansicht);
export const Zuginfoansicht = spaet<Zuginfoangaben>(
  async () => (await import("../auskunft/Zuginfoansicht.tsx")).Zuginfoansicht,
);
export const Fahrtenbuchansicht = spaet<Fahrtenbuchangaben>(
  async () => (await import("../fahrtenbuch/Fahrtenbuchansicht.tsx")).Fahrtenbuchansicht,
);
export const Optionsansicht = spaet<Optionsangaben>(
  async () => (await import("../optionen/Optionsansicht.tsx")).Optionsansicht,
);
/** Zu hören ist ohnehin erst etwas, wenn das erste Bild steht. */
export const Fahrklang = spaet<Pick<Fahrtangaben, "spiel" | "quelle">>(async () => {
  const hole = () => import("../klang/Fahrklang.tsx");
  const klang = await hole()
    .catch(hole)
    .catch(() => null);
  // Kommt er nicht an, fährt der Zug eben stumm.
  return klang?.Fahrklang ?? (() => null);
});
/** Liegt über der Fahrt, aber erst, wenn der Zug an einer Baustelle steht. */
export const Baustellenmenue = spaet<Baustellenangaben>(
  async () => (await import("../fahrt/Baustellenmenue.tsx")).Baustellenmenue,
);
export const Hilfeansicht = spaet<object>(async () => (await import("../hilfe/Hilfeansicht.tsx")).Hilfeansicht);

/** Die kleinsten zuerst: Was sie mitbringen, muss der Browser bei den großen nicht auf einmal anfordern. */
const ALLE = [
  Hilfeansicht,
  Baustellenmenue,
  Optionsansicht,
  Personalansicht,
  Zuginfoansicht,
  Fahrtenbuchansicht,
  Depotansicht,
  Zielansicht,
  Bahnhofsansicht,
];

/** Holt nach, was der Spieler bald öffnet, sobald das Spiel läuft: alles auf einmal hielte es an. */
export async function ladeAnsichtenVor(): Promise<void> {
  for (const { ladeVor } of ALLE) {
    ladeVor();
    await naechsteAufgabe();
  }
}
