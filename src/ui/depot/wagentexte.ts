// Wie der Wagenreiter des Depots Züge und Wagen beschreibt.
import type { Personenwagenangebot, Reihenfahrzeug } from "../../spiel/depot/wagendepot.ts";
import type { JeKlasse } from "../../zug/reisende/reisendengruppe.ts";
import { SPEISEWAGEN_REICHWEITE } from "../../zug/reisende/speisewagen.ts";
import {
  PERSONENWAGEN,
  type Personenwagenbauart,
  TARIF_JE_KLASSE,
  wagenHoechstKmh,
  zugPlaetze,
  zugSitze,
} from "../../zug/wagen/personenwagen.ts";
import { KLASSEN } from "../../zug/wagen/wagenmasse.ts";
import { LOK_SCHLUESSEL, type Wagenposten } from "../../zug/wagen/zugreihe.ts";
import { mengeText } from "../../zug/waren/mengen.ts";
import { nenneWare } from "../../zug/waren/waren.ts";
import { schweizerStellen, zaehle } from "../bausteine/zahlen.ts";
import type { Lokwert } from "./lokwerte.ts";

/**
 * Types missing from both sets are described as wagons with two fixed axles.
 */
const DREHGESTELL_WAGEN: ReadonlySet<string> = new Set(["vierachser", "dzug", "speise4"]);
const DREIACHS_WAGEN: ReadonlySet<string> = new Set(["dreiachser", "speise3"]);

// \u00ad ist eine weiche Trennstelle: unter einem kleinen Bild ist wenig Platz.
const HANDY_KURZNAMEN: Readonly<Record<string, string>> = {
  zweiachser3: "3. Kl.",
  zweiachser23: "2./3. Kl.",
  dreiachser: "Drei\u00adachser",
  vierachser: "Vier\u00adachser",
  dzug: "D-Zug",
  speise3: "Speise alt",
  speise4: "Speise\u00adwagen",
};

/** Ein Wagen des Zuges, wie ihn der Wagenreiter zeigt. */
export interface Zugwagen extends Reihenfahrzeug {
  /** Art und Platz unter den Personenwagen */
  personen?: { typ: string; index: number };
}

/**
 * Drops the loco and gives each passenger wagon its type and its place in `imZug`. Both lists must
 * have the passenger wagons in the same order, since they are matched by counting alone.
 */
export function zugwagen(fahrzeuge: readonly Reihenfahrzeug[], imZug: readonly string[]): Zugwagen[] {
  let index = 0;
  return fahrzeuge
    .filter(({ schluessel }) => schluessel !== LOK_SCHLUESSEL)
    .map((fahrzeug) => {
      // Goods wagons pass unchanged and do not advance the counter, so `index` counts passenger
      // wagons only.
      if (!fahrzeug.schluessel.startsWith("p:")) return fahrzeug;
      const typ = imZug[index];
      return { ...fahrzeug, personen: { typ, index: index++ } };
    });
}

/**
 * Goods wagons have no `personen`, and a type without an entry has no short name; both keep their
 * own name.
 */
export const zugwagenName = ({ personen, name }: Zugwagen): string =>
  (personen && PERSONENWAGEN[personen.typ]?.kurz) ?? name;

export function handyName({ personen, name }: Zugwagen): string {
  // A name ending in "wagen" gets a soft hyphen before that ending, so a narrow screen can break
  // it there: "Güterwagen" may become "Güter-" and "wagen".
  return (personen && HANDY_KURZNAMEN[personen.typ]) ?? name.replace(/wagen$/, "\u00adwagen");
}

export const ladungText = (posten: readonly Wagenposten[]): string =>
  posten.map(({ gut, menge }) => nenneWare(mengeText(gut, menge), gut)).join(", ");

/**
 * Classes without seats are left out. A single one reads "50 in 3. Klasse", several read "20 in
 * 2., 30 in 3. Klasse".
 */
export function plaetzeText(sitze: Partial<JeKlasse>): string {
  const klassen = KLASSEN.filter((k) => (sitze[k] ?? 0) > 0);
  if (klassen.length === 1) return `${sitze[klassen[0]]} in ${klassen[0]}. Klasse`;
  return `${klassen.map((k) => `${sitze[k]} in ${k}.`).join(", ")} Klasse`;
}

interface Zugbelegung {
  imZug: readonly string[];
  /** alles mit Sitzen, ein Abteil der Lok zuerst */
  sitzwagen: readonly string[];
  wagenImZug: number;
  reisende: number;
}

/** Was der Zug an Plätzen bietet, in einem Satz. */
export function zugfassung({ imZug, sitzwagen, wagenImZug, reisende }: Zugbelegung): string {
  // More entries than passenger wagons mean that the loco has a compartment of its own. It has to
  // be the first entry, because only that one is counted here.
  const imAbteil = sitzwagen.length > imZug.length ? zugPlaetze(sitzwagen.slice(0, 1)).plaetze : 0;
  if (imZug.length === 0) {
    if (imAbteil === 0) return "Keine Personenwagen – ohne Wagen keine Reisenden.";
    return `Keine Personenwagen – die Lok nimmt ${imAbteil} Reisende im eigenen Abteil mit · ${reisende} an Bord`;
  }
  const { plaetze } = zugPlaetze(sitzwagen);
  const sitze = zugSitze(sitzwagen);
  // As soon as other wagons run in the train, a plain "Wagen" would give the wrong number.
  const wort = wagenImZug > imZug.length ? "Personenwagen" : "Wagen";
  const abteil = imAbteil > 0 ? " und das Abteil der Lok" : "";
  // If all seats are third class, the breakdown would only repeat the total. With 50 of 100 in
  // third it is shown.
  const klassen = sitze[3] < plaetze ? ` (${plaetzeText(sitze)})` : "";
  // The speed comes from `imZug`, so the loco's compartment has no say in it, though its seats are
  // part of `plaetze`.
  return `${imZug.length} ${wort}${abteil} · ${plaetze} Plätze${klassen} · bis ${wagenHoechstKmh(imZug)} km/h · ${zaehle(reisende, "Reisender", "Reisende")} an Bord`;
}

/**
 * Up to three decimal places, but none that are not needed.
 */
const zahl = (wert: number) => schweizerStellen(wert, 0, 3);

function achsenText(typ: string): string {
  if (DREHGESTELL_WAGEN.has(typ)) return "zwei Drehgestelle";
  return DREIACHS_WAGEN.has(typ) ? "drei feste Achsen" : "zwei feste Achsen";
}

/**
 * The same length means something different for each design: within one bogie, between the outer
 * axles, or between the two fixed ones. Hence the wording follows the same sets as `achsenText`.
 */
function radstandText(typ: string, radstandM: number): string {
  const radstand = `${zahl(radstandM)} m`;
  if (DREHGESTELL_WAGEN.has(typ)) return `Radstand im Drehgestell ${radstand}`;
  if (DREIACHS_WAGEN.has(typ)) return `Radstand außen ${radstand}, Mittelachse seitenverschiebbar`;
  return `fester Radstand ${radstand}`;
}

/**
 * One price per class the wagon carries, with at least two decimals, as in "0.50 € (3. Kl.)".
 */
function fahrpreisText({ klassen }: Personenwagenbauart): string {
  const jeKlasse = klassen.map((k) => `${schweizerStellen(TARIF_JE_KLASSE[k], 2, 3)}\u00a0€ (${k}. Kl.)`);
  return `${jeKlasse.join(" · ")} je Reisendem und km`;
}

/** Die Werteliste eines Personenwagens zum Kauf. */
export function wagenwerte(wagen: Personenwagenangebot): Lokwert[] {
  const { typ, tische, plaetze, einstiege } = wagen;
  const werte: Lokwert[] = [{ name: "Länge", wert: `${zahl(wagen.laengeM)} m über Puffer, ${achsenText(typ)}` }];
  // Tables mark a dining car. Its places are not for the journey, so seats and fare give way to
  // tables and the wagons it serves.
  if (tische) {
    const weite = SPEISEWAGEN_REICHWEITE;
    werte.push(
      { name: "Plätze", wert: `keine für die Fahrt – ${tische} Tischplätze im Speiseraum` },
      { name: "Bedient", wert: `${weite} Wagen vor und ${weite} hinter sich, soweit ein Durchgang hinführt` },
    );
  } else {
    werte.push({ name: "Plätze", wert: plaetzeText(wagen.sitze) }, { name: "Fahrpreis", wert: fahrpreisText(wagen) });
  }
  werte.push(
    { name: "Leergewicht", wert: `${zahl(wagen.leerKg / 1000)} t` },
    { name: "Höchstgeschwindigkeit", wert: `${wagen.hoechstKmh} km/h` },
  );
  // Dining cars skip this too, as nobody boards them for a journey.
  if (!tische) {
    // All entrances of one side work at the same time, so the total boarding time is divided by
    // their number and rounded to whole seconds; the two-axle third-class wagon comes to 14 s for
    // 50 passengers.
    const s = Math.round((plaetze * wagen.sJeReisendem) / einstiege);
    werte.push(
      { name: "Einstiege", wert: `${einstiege} je Seite – ${wagen.einstiegText}` },
      { name: "Ein- oder Aussteigen", wert: `${plaetze} Reisende in ${s} s` },
    );
  }
  // A factor relative to a goods wagon; the wheelbase behind it is given as the matching
  // dimension.
  const kurve = `${schweizerStellen(wagen.kurve, 2, 3)} × Güterwagen`;
  werte.push({ name: "Kurvenwiderstand", wert: `${kurve} – ${radstandText(typ, wagen.radstandM)}` });
  return werte;
}
