// Kurzschrift für die Teile, die fast jedes Modell mehrfach braucht.
import type { Paar } from "../../fahrzeug/formen.ts";
import type { Anbauart, Anbauteil } from "../anbau/anbauteil.ts";
import type { Weg } from "../anbau/grundformen.ts";
import type { Farbverweis, Mischverweis } from "../anstrich/farbverweis.ts";
import type { Namensschild } from "../aufbau/namensschild.ts";
import type { Rad } from "../fahrwerk/radsaetze.ts";
import type { Schriftmass } from "../lokzeichnung.ts";

/**
 * Picks the one member of the union with this `art` and makes its other fields optional. `art`
 * itself is removed, so an option passed to a helper cannot turn the part into another kind.
 */
type Wahl<Art extends Anbauart> = Partial<Omit<Extract<Anbauteil, { art: Art }>, "art">>;

/**
 * Returns copies and overwrites an `ebene` set earlier. The result is an array even for one part,
 * so it has to be spread into a list of parts.
 */
export const inEbene = (ebene: string, ...teile: Anbauteil[]): Anbauteil[] => teile.map((teil) => ({ ...teil, ebene }));

export const nurGezeichnet = (teil: Anbauteil): Anbauteil => ({ ...teil, seite: "gezeichnet" });

/**
 * Keeps the colour reference and the wanted step instead of a finished colour, so the tone is
 * still open when the model is built.
 */
export const licht = (ton: Farbverweis): Mischverweis => ({ ton, stufe: "licht" });
export const schatten = (ton: Farbverweis): Mischverweis => ({ ton, stufe: "schatten" });
export const verrusst = (anteil: number): Mischverweis => ({ ton: "lok", mit: "#151a20", anteil });
/** Eine feste Farbe, die Licht und Wetter folgt. */
export const roh = (ton: string): Mischverweis => ({ ton, daempfen: true });

/** Für Bahnen mit rotem oder schwarzem Fahrwerk: die Speichen sind mitgestrichen. */
export const ROTE_SPEICHEN = { speiche: "#8c392b", radLuecke: "#2a1a17" };
export const SCHWARZE_SPEICHEN = { speiche: "#45484a", radLuecke: "#141313" };

/**
 * `treib` must be exactly one of the numbers in `achsen`, since the comparison is strict: [20, 30]
 * with 30 gives a coupled and a driving wheel, but with 30.1 two coupled ones, and the test would
 * find no driving wheel. All axles share the radius `r`.
 */
export function gekuppelt(r: number, achsen: readonly number[], treib: number, speichen?: number): Rad[] {
  return achsen.map((x) => ({ x, r, art: x === treib ? "treib" : "kuppel", speichen }));
}

export const laufrad = (x: number, r: number, speichen = 10): Rad => ({ x, r, art: "lauf", speichen });

export function blech(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  ton: Farbverweis,
  wahl?: Wahl<"rechteck">,
): Anbauteil {
  // The options come last and so override the edges and the tone as well; leaving them out spreads
  // nothing.
  return { art: "rechteck", von, bis, oben, unten, ton, ...wahl };
}

/** Ein kleines Gussstück mit feinem Umriss. */
export function stueck(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  ton: Farbverweis,
  rx?: number,
): Anbauteil {
  return blech(von, bis, oben, unten, ton, { umriss: 0.3, rx });
}

export function block(von: number, bis: number, oben: number, unten: number, ton?: "lok" | "rahmen"): Anbauteil {
  return { art: "block", von, bis, oben, unten, ton };
}

export const platte = (ton: Farbverweis, umriss: number, ...punkte: Weg): Anbauteil => ({
  art: "platte",
  ton,
  umriss,
  punkte,
});

export function strebe(ton: Farbverweis, dicke: number, von: Paar, bis: Paar, wahl?: Wahl<"linie">): Anbauteil {
  return { art: "linie", von, bis, ton, dicke, ...wahl };
}

/**
 * Takes a `Weg`, whereas `rohr` accepts bare points only.
 */
export const kurve = (ton: Farbverweis, dicke: number, ...punkte: Weg): Anbauteil => ({
  art: "kurve",
  ton,
  dicke,
  punkte,
});

export const rohr = (ton: Farbverweis, dicke: number, ...punkte: Paar[]): Anbauteil => ({
  art: "leitung",
  ton,
  dicke,
  punkte,
});

/** Ein Rohr unter dem Umlauf, hinter den Rädern. */
export const unterrohr = (dicke: number, ...punkte: Paar[]): Anbauteil => ({ art: "rohrbogen", dicke, punkte });

/**
 * `wahl` is spread last; this is how `nahtAuf` passes in its tone and brightness.
 */
export const naht = (von: Paar, bis: Paar, wahl?: Wahl<"nieten">): Anbauteil => ({ art: "nieten", von, bis, ...wahl });

/** Eine Naht, die kaum heller ist als ihr Blech. */
export const nahtAuf = (ton: Farbverweis) => (von: Paar, bis: Paar) => naht(von, bis, { ton, hell: 0.15 });

/**
 * The tone is bound once here; the resulting functions take just the two end points and accept no
 * further options.
 */
export const rahmennaht = nahtAuf("rahmen");
export const rauchkammernaht = nahtAuf("rauch");
export const kesselnaht = nahtAuf("kessel");
export const blechnaht = nahtAuf("lok");

export const luke = (ton: Farbverweis, x: number, y: number): Anbauteil => ({ art: "luke", x, y, ton });

export const kante = (ton: Farbverweis, ...punkte: Paar[]): Anbauteil => ({ art: "kante", ton, punkte });

export const tritt = (x: number, oben: number, halter?: number, breite?: number): Anbauteil => ({
  art: "tritt",
  x,
  oben,
  halter,
  breite,
});

export const griff = (x: number, oben: number, unten: number): Anbauteil => ({ art: "griff", x, oben, unten });

/**
 * `fuss` is either a height or the word "dach", so code reading it must tell the two apart before
 * calculating.
 */
export const pfeife = (x: number, fuss: number | "dach", hoehe: number): Anbauteil => ({
  art: "pfeife",
  x,
  fuss,
  hoehe,
});

/**
 * Adding moves downwards: an upper edge of -40 ends at -37.6.
 */
export const speiseventil = (x: number, oben: number): Anbauteil => ({
  art: "speiseventil",
  x,
  oben,
  unten: oben + 2.4,
});

/**
 * One part holds all positions, while `raeumeisen` returns a separate block for each and must be
 * spread. Both end at -0.8, which keeps them 8 cm clear of the rail.
 */
export const raeumer = (oben: number, ...x: number[]): Anbauteil => ({ art: "raeumer", x, oben, unten: -0.8 });

/** Räumer aus Flacheisen */
export const raeumeisen = (oben: number, ...x: number[]) =>
  x.map((stelle) => block(stelle - 0.4, stelle + 0.4, oben, -0.8));

/**
 * The chains hang 4 units, or 40 cm, below their upper end.
 */
export const ketten = (oben: number, ...x: number[]): Anbauteil => ({ art: "kette", x, oben, unten: oben + 4 });

export function schild(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  text: string,
  messing = false,
): Anbauteil {
  return { art: "schild", von, bis, oben, unten, text, messing };
}

export function sandrohr(rad: number, r: number, richtung: number, y: number, ...oben: Paar[]): Anbauteil {
  return { art: "sandrohr", rad, r, richtung, y, oben };
}

/** Die Luftpumpe der Druckluftbremse: der Dampfzylinder über dem Luftzylinder, auf `fuss` stehend. */
export function luftpumpe(x: number, fuss: number): Anbauteil[] {
  // Takes the lower edge and builds upwards. With `fuss` at -20 the upper cylinder spans -28.3 to
  // -24.9 and the lower one -23.9 to -20.5. The rod runs from -29 to -20.6, so it bridges the gap
  // of 1 between them and stands out 0.7 at the top.
  const zylinder = (unten: number) => block(x - 1.3, x + 1.3, unten - 3.4, unten);
  return inEbene(
    "oben",
    { art: "stange", x, unten: fuss - 0.6, oben: fuss - 9, dicke: 1.1 },
    zylinder(fuss - 4.9),
    zylinder(fuss - 0.5),
  );
}

/** Das Dampfrohr von der Rauchkammer hinab zum Zylinder. */
export const einstroemrohr = (x: number, oben: number, unten: number) =>
  rohr("rauch", 1.1, [x + 0.8, oben], [x, oben + 2], [x, unten]);

/** Ein flacher Schieberkasten für Zylinder, die ohne den gewöhnlichen gezeichnet werden. */
export const schieberdeckel = (von: number, bis: number, oben: number, unten: number): Anbauteil => ({
  ...block(von, bis, oben, unten),
  ebene: "oben",
});

/** Ein Namensschild aus glattem Messing. */
export function messingtafel(x: number, y: number, breite: number, hoehe: number, schrift: Schriftmass): Namensschild {
  // Only place, size and lettering measures vary between plates. `schrift` carries no text, just
  // baseline, height and width.
  return {
    form: "tafel",
    x,
    y,
    breite,
    hoehe,
    rx: 0.4,
    ton: "messing",
    umriss: 0.35,
    rahmen: false,
    schriftTon: "#2a2a28",
    schrift,
  };
}
