// Lässt den Lokführer ausgeloste Fahrten fahren, die Karte und er selbst erlauben, und sagt, welche nicht heil ankommen.
import {
  FAHRTARTEN,
  FAHRTNAMEN,
  type Fahrt,
  type Fahrtart,
  type Fahrtname,
  nenneLok,
  zieheFahrt,
} from "./fahrtenlose.ts";
import { type Ausgang, spieleFahrt } from "./lokfuehrerfahrt.ts";
import { frageNach, haengePersonenwagenAn, type Probenwunsch, ruesteZug, stelleSignaleAufHalt } from "./probespiel.ts";
import { kuppleLast, LASTEN } from "./wagenlose.ts";

/**
 * A drawn ride with its result; it exists only for rides that were allowed and driven.
 */
interface Befund extends Fahrt {
  ausgang: Ausgang;
}

const minutenText = (sekunden: number) => `${(sekunden / 60).toFixed(1)} min`;

function beschreibeFahrt(nr: number, { art, zug, last, abwesenheit }: Fahrt, wagen: string): string {
  const umstaende = [
    nenneLok(zug),
    wagen || last,
    zug.wetter,
    zug.halteart === "alle" && "alle Halte",
    abwesenheit && `nach ${minutenText(abwesenheit.nachS)} für ${minutenText(abwesenheit.dauerS)} geschlossen`,
  ];
  return `${nr}. ${art}: ${zug.ort}–${zug.ziel}, ${umstaende.filter(Boolean).join(", ")}`;
}

/**
 * Excess speed is named from above 1 km/h, but spieleFahrt turns "heil" into "zu schnell" only
 * above 8. A ride 5 km/h over the limit therefore reads "heil" and still shows the 5. A negative
 * distance at the end means the train stands beyond the stopping point. The last message follows
 * only when the ride did not end well.
 */
function beschreibeAusgang({ art, minuten, beiKm, hoechstKmh, zuSchnellKmh, zuKurzM, meldung }: Ausgang): string {
  const zahlen = [
    `${minuten.toFixed(0)} min`,
    `km ${beiKm.toFixed(1)}`,
    `bis ${hoechstKmh.toFixed(0)} km/h`,
    zuSchnellKmh > 1 && `${zuSchnellKmh.toFixed(0)} km/h zu schnell`,
    `${zuKurzM.toFixed(0)} m zu kurz`,
  ];
  return `${art} (${zahlen.filter(Boolean).join(", ")})${art === "heil" ? "" : ` ${meldung}`}`;
}

/**
 * Only two outcomes are named; the other losses are the remainder. With 10 promised, 8 "heil" and
 * 1 before the descent, one ride was lost in some other way.
 */
function fasseZusammen(name: string, befunde: readonly Befund[]): void {
  if (befunde.length === 0) return;
  const zaehle = (art: Ausgang["art"]) => befunde.filter(({ ausgang }) => ausgang.art === art).length;
  const davor = zaehle("bleibt vor dem Gefälle");
  const worte = [`${String(befunde.length).padStart(4)} versprochen`, `${zaehle("heil")} heil am Ziel`];
  if (davor > 0) worte.push(`${davor} blieben vor dem Gefälle`);
  console.log(`${name.padEnd(16)} ${worte.join(", ")}`);
}

export async function fahreLokfuehrerprobe(
  wunsch: Probenwunsch,
  arten: readonly Fahrtname[],
  geschlossen: boolean,
): Promise<void> {
  const { anzahl, saat, ab, lagen, nachts, halt } = wunsch;
  const befunde: Befund[] = [];
  for (let nr = ab; nr < ab + anzahl; nr++) {
    const fahrt = zieheFahrt(nr, saat, arten, lagen, geschlossen);
    const { zug, last } = fahrt;
    const { trotz, haeltVorGefaelle }: Fahrtart = FAHRTARTEN[fahrt.art];
    // Binds the exception of this kind of ride, so that coupling and the printed reason judge by
    // the same rule. Without it, bans that this kind is meant to ignore would count as forbidden.
    const frage: typeof frageNach = (wen, lage) => frageNach(wen, lage, trotz);
    // Waits for each ride in turn, because the clock and Math.random it sets are shared by the
    // whole process.
    const spiel = await ruesteZug({ ...zug, nachts });
    // Nur mit Reisenden hält er unterwegs.
    if (haeltVorGefaelle) haengePersonenwagenAn(spiel, 1);
    const wagen = kuppleLast(spiel, zug.wetter, last, frage);
    const kopf = beschreibeFahrt(nr, fahrt, wagen);
    if (!wagen) {
      console.log(`${kopf}: verboten (${frage(spiel, zug.wetter)})`);
      continue;
    }
    // Marks only signals ahead of the engine's tip at this moment, so it has to come before the
    // train moves off.
    if (halt) stelleSignaleAufHalt(spiel);
    // If the game is closed on the way, spieleFahrt carries on with the one schliesseFuer returns.
    // After this call `spiel` may be outdated; the result should be read from `ausgang` alone.
    const ausgang = spieleFahrt(spiel, fahrt);
    befunde.push({ ...fahrt, ausgang });
    console.log(`${kopf}: ${beschreibeAusgang(ausgang)}`);
  }
  console.log("");
  const gruppe = (name: string, gehoertDazu: (befund: Befund) => boolean) =>
    fasseZusammen(name, befunde.filter(gehoertDazu));
  for (const name of FAHRTNAMEN) gruppe(name, ({ art }) => art === name);
  for (const lage of lagen) gruppe(lage, ({ zug }) => zug.wetter === lage);
  for (const name of LASTEN) gruppe(name, ({ last }) => last === name);
  // Cuts across the groups above: these rides are already counted there by kind, weather and load.
  gruppe("geschlossen", ({ abwesenheit }) => abwesenheit !== undefined);
  gruppe("alle", () => true);
}
