// Holt alles, was das Spiel braucht, bevor es entstehen kann: Programm, Daten, Wetter.
import type { ComponentType } from "react";
import { ladeSpieldaten, leseAusNetz } from "../../zug/datenlader";

/** Datendateien, Wetter und Programm; die kleine Lok rückt mit jedem Stück vor. */
const STUECKE = 13;

function zeigeLadestand(anteil: number): void {
  document.documentElement.style.setProperty("--ladestand", String(Math.min(1, anteil)));
}

let laden: Promise<ComponentType> | undefined;

/** Mehrere Rufe teilen sich ein Laden. Das Ergebnis ist der fertige Rahmen des Spiels. */
export function ladeSpiel(): Promise<ComponentType> {
  laden ??= ladeAlles();
  return laden;
}

/** Die Verteilungen des Wetters rechnet ein eigener Faden, während hier die Daten eintreffen. */
async function bereiteWetter(): Promise<void> {
  const { bereiteWetterVor, uebernimmVerteilungen } = await import("../../lauf/wetter");
  try {
    uebernimmVerteilungen(await frageWetterfaden());
  } catch {
    await bereiteWetterVor();
  }
}

function frageWetterfaden(): Promise<Float64Array[]> {
  return new Promise((nimm, scheitert) => {
    const faden = new Worker(new URL("./wetterFaden.ts", import.meta.url), { type: "module" });
    faden.onmessage = ({ data }: MessageEvent<Float64Array[]>) => {
      nimm(data);
      faden.terminate();
    };
    faden.onerror = scheitert;
  });
}

async function ladeAlles(): Promise<ComponentType> {
  let fertig = 0;
  const zaehle = <T>(stueck: T): T => {
    zeigeLadestand(++fertig / STUECKE);
    return stueck;
  };
  const [{ Spielrahmen }] = await Promise.all([
    import("./Spielrahmen").then(zaehle),
    bereiteWetter().then(zaehle),
    ladeSpieldaten((adresse) => leseAusNetz(adresse).then(zaehle)),
  ]);
  return Spielrahmen;
}
