// Fährt ausgeloste Fahrten von Hand und sagt, welche nicht am Bahnsteig enden und was der Spieler zuletzt sah.
import { zeitungsTag } from "../../src/spiel/auskunft/zeitungstag.ts";
import type { Spiel } from "../../src/spiel/spiel.ts";
import { streuung } from "../../src/zug/grund/zufall.ts";
import { nenneZeile } from "./fahrblick.ts";
import { nenneLok } from "./fahrtenlose.ts";
import { type Augenblick, fahreVonHand, type Handausgang, VERLUSTE } from "./handfahrt.ts";
import { BEDIENUNGEN, type Bedienung } from "./handgriffe.ts";
import { FRACHTEN, type Gegend, type Handfahrt, kuppleHandlast, zieheHandfahrt } from "./handlose.ts";
import { frageKarte, type Probenwunsch, ruesteZug, stelleSignaleAufHalt } from "./probespiel.ts";

/**
 * A drawn ride together with how it ended. Rides that are forbidden never become one, so the sums
 * at the end cover driven rides only.
 */
interface Handbefund extends Handfahrt {
  ausgang: Handausgang;
}

const ZEILEN_GENANNT = 3;

/**
 * Has to run after ruesteZug, because it takes back part of what that sets up: the known route,
 * the trained driver and, for the levers, the steering.
 */
function besetzeFuehrerstand(spiel: Spiel, { bedienung, neuland, fahrweise }: Handfahrt): void {
  const { zustand } = spiel;
  if (neuland) {
    zustand.bekannteAbschnitte = [];
    spiel.bekannteMenge = null;
    zustand.besuchteBahnhoefe = zustand.besuchteBahnhoefe.slice(0, 1);
  }
  // Die Zeitung ist gelesen und steht nicht über der Vorschau.
  zustand.zeitungGelesen = zeitungsTag(Date.now());
  zustand.personal.lokfuehrer.geschult = false;
  spiel.setzeFahrweise(fahrweise);
  spiel.setzeSteuerung(bedienung === "rad");
}

/**
 * An empty `wagen` means nothing could be coupled; the drawn kind of load then stands in its
 * place. Conditions that do not apply are false and drop out in the filter.
 */
function beschreibeFahrt(nr: number, fahrt: Handfahrt, wagen: string): string {
  const { zug, bedienung, gegend, fracht, neuland, halt, fahrweise } = fahrt;
  const umstaende = [
    nenneLok(zug),
    wagen || fracht,
    zug.wetter,
    neuland && "Neuland",
    halt && "Signale auf Halt",
    bedienung === "rad" && `Lokführer mit ${zug.gefahrenKm} km, Fahrweise ${fahrweise}`,
  ];
  return `${nr}. ${bedienung}, ${gegend}: ${zug.ort}–${zug.ziel}, ${umstaende.filter(Boolean).join(", ")}`;
}

/**
 * The speed is left out for a train at the platform. With "vorbei", 42.4 m, 12.6 min and 8.2 km/h
 * the text reads "42 m vorbei (13 min, 8 km/h)".
 */
function beschreibeAusgang({ art, minuten, kmh, zuWeitM, verboten, erschreckt }: Handausgang): string {
  const wo = art === "vorbei" ? `${zuWeitM.toFixed(0)} m vorbei` : art;
  const zahlen = [
    `${minuten.toFixed(0)} min`,
    art !== "am Bahnsteig" && `${kmh.toFixed(0)} km/h`,
    verboten && "las „hält gar nicht mehr“",
    erschreckt && "las „Zu schnell“",
  ];
  return `${wo} (${zahlen.filter(Boolean).join(", ")})`;
}

/** Wo, wie schnell und wie schnell gewollt, Gas und Bremse in Prozent und was oben auf dem Blatt stand. */
function beschreibeBlick({ minuten, km, blick, vorsatz, gas, bremse }: Augenblick): string {
  const hebel = `G${Math.round(100 * gas)} B${Math.round(100 * bremse)}${blick.fahrtrichtung < 0 ? " verkehrt" : ""}`;
  const tempo = `${blick.kmh.toFixed(0)} → ${vorsatz.kmh.toFixed(0)} km/h`;
  const zeilen = blick.zeilen.filter((zeile, i) => i < ZEILEN_GENANNT || zeile === vorsatz.wegen).map(nenneZeile);
  const kopf = `${minuten.toFixed(1)} min, km ${km.toFixed(2)}, ${tempo}, ${hebel}`;
  return `   ${[kopf, ...blick.meldungen, ...zeilen].join(" | ")}`;
}

/**
 * Rides whose player read "hält gar nicht mehr" are kept out of the main count, even if they
 * stopped at the platform. Those who read "Zu schnell" stay in it and are named once more. Of 10
 * rides with 2 of the first kind and 3 others of the second, the line starts with 8 rides, and the
 * 3 are among them.
 */
function fasseZusammen(name: string, befunde: readonly Handbefund[]): void {
  if (befunde.length === 0) return;
  const zaehle = (liste: readonly Handbefund[], art: Handausgang["art"]) =>
    liste.filter(({ ausgang }) => ausgang.art === art).length;
  const verboten = befunde.filter(({ ausgang }) => ausgang.verboten);
  const erlaubt = befunde.filter(({ ausgang }) => !ausgang.verboten);
  const erschreckt = erlaubt.filter(({ ausgang }) => ausgang.erschreckt);
  const las = (wort: string, liste: readonly Handbefund[]) =>
    liste.length > 0 && `${liste.length} lasen „${wort}“ und ${zaehle(liste, "am Bahnsteig")} davon hielten doch`;
  const worte = [
    `${String(erlaubt.length).padStart(4)} Fahrten, ${zaehle(erlaubt, "am Bahnsteig")} am Bahnsteig`,
    ...VERLUSTE.map((art) => zaehle(erlaubt, art) > 0 && `${zaehle(erlaubt, art)} ${art}`),
    las("Zu schnell", erschreckt),
    las("hält gar nicht mehr", verboten),
  ];
  console.log(`${name.padEnd(12)} ${worte.filter(Boolean).join(", ")}`);
}

/** Mit `genau` steht jeder Blick da, sonst nur die letzten vor einem Verlust. */
export async function fahreHandprobe(
  wunsch: Probenwunsch,
  bedienungen: readonly Bedienung[],
  gegenden: readonly Gegend[],
  genau: boolean,
): Promise<void> {
  const { anzahl, saat, ab, lagen, nachts } = wunsch;
  const befunde: Handbefund[] = [];
  // With `ab` 5 and `anzahl` 3 this drives 5, 6 and 7. A single ride can be repeated by its
  // number, as long as the seed and the choice of controls, regions and weather stay the same,
  // since the draw depends on them too.
  for (let nr = ab; nr < ab + anzahl; nr++) {
    const gezogen = zieheHandfahrt(nr, saat, bedienungen, gegenden, lagen);
    // The wish can only add the halt, not remove a drawn one. It is applied after the draw, so it
    // does not shift the other drawn values.
    const fahrt = { ...gezogen, halt: gezogen.halt || wunsch.halt };
    // The rides must run one after another: ruesteZug sets the clock and Math.random for the whole
    // process, and a second ride at the same time would disturb both.
    const spiel = await ruesteZug({ ...fahrt.zug, nachts });
    // Was die Karte erlaubt, hängt davon ab, wer fährt und was er von der Strecke kennt.
    besetzeFuehrerstand(spiel, fahrt);
    const wagen = kuppleHandlast(spiel, fahrt);
    const kopf = beschreibeFahrt(nr, fahrt, wagen);
    if (!wagen) {
      // When not even one passenger wagon is allowed, the train is left without any, and the card
      // may then have no objection. The fallback text covers that empty answer.
      console.log(`${kopf}: verboten (${frageKarte(spiel, fahrt.zug.wetter) || "schon mit einem Wagen"})`);
      continue;
    }
    if (fahrt.halt) stelleSignaleAufHalt(spiel);
    const beobachte = genau ? (augenblick: Augenblick) => console.log(beschreibeBlick(augenblick)) : undefined;
    // The player's dice depend on the ride number alone; `saat` acts only through the drawn ride.
    const ausgang = fahreVonHand(spiel, fahrt.bedienung, streuung(nr), beobachte);
    befunde.push({ ...fahrt, ausgang });
    console.log(`${kopf}: ${beschreibeAusgang(ausgang)}`);
    if (ausgang.art !== "am Bahnsteig" && !genau) console.log(ausgang.zuletzt.map(beschreibeBlick).join("\n"));
  }
  console.log("");
  const gruppe = (name: string, gehoertDazu: (befund: Handbefund) => boolean) =>
    fasseZusammen(name, befunde.filter(gehoertDazu));
  // Each loop sorts the same rides by another trait, so a ride counts once per loop and the lines
  // of different loops must not be added up. Groups without rides print nothing.
  for (const art of BEDIENUNGEN) gruppe(art, ({ bedienung }) => bedienung === art);
  for (const art of gegenden) gruppe(art, ({ gegend }) => gegend === art);
  for (const art of FRACHTEN) gruppe(art, ({ fracht }) => fracht === art);
  for (const lage of lagen) gruppe(lage, ({ zug }) => zug.wetter === lage);
  fasseZusammen("alle", befunde);
}
