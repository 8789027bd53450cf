// Das Land um den Zug eines neuen Spiels liegt dem Bau bei: Ein erster Besuch wartet nicht, bis die Worker es haben.
import { entpackeFelder } from "../../welt/felderpaket.ts";
import { fensterFuer } from "../fahrt/fahrtfenster.ts";
import type { Landvorrat } from "./landvorrat.ts";

/** Hier steht der Zug, wenn ein neuer Spieler ihn zum ersten Mal sieht. */
export const STARTLAGE = { strecke: "Basel SBB|Liestal", pos: 0 };
export const STARTGEGEND = fensterFuer(STARTLAGE).schluessel;

export interface Startland extends Pick<Landvorrat, "schluessel" | "gleise" | "grund" | "boden"> {
  bau: string;
}

/** Fehlt es, rechnen eben die Worker. */
export async function ladeStartland(): Promise<Startland | null> {
  try {
    const antwort = await fetch(`${import.meta.env.BASE_URL}startland.bin`);
    return antwort.ok ? (entpackeFelder(await antwort.arrayBuffer()) as Startland) : null;
  } catch {
    return null;
  }
}
