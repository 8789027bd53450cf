// Beschreibt den Zug für andere: als Text für die Landschaft und als kurzen Satz für die Mitspieler.
import { lokEigenschaften } from "../../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../../zug/spielzustand.ts";
import { sitzDaten } from "../../../zug/wagen/personenwagen.ts";
import { KLASSEN } from "../../../zug/wagen/wagenmasse.ts";
import { rechneZuglaenge } from "../../../zug/wagen/zuglaenge.ts";
import { type Zugfahrzeug, zugReiheMitLok, zugReiheOhneLok } from "../../../zug/wagen/zugreihe.ts";
import type { Zugbild3d } from "../../../zug/welt3dNachrichten.ts";

/**
 * Counts entries of the row including the engine. It cuts only the picture: length and load text
 * still cover the whole train.
 */
const HOECHSTENS_WAGEN = 60;
/**
 * Wagons whose gut begins this way never get the ^BH suffix, even when mehrM is set.
 */
const OHNE_HAUS = /^(?:Mast|Trommel)wagen/;

/** Belegter Anteil der Sitze; null, wo es keine gibt. */
export interface Besetzung {
  lok: number;
  wagen: (number | null)[];
}

/**
 * A class the wagon does not have counts as 0 seats.
 */
const sitze = (id: string) => KLASSEN.reduce((summe, klasse) => summe + (sitzDaten(id).sitze[klasse] ?? 0), 0);

/** Alle setzen sich gleichmäßig über den Zug. */
export function berechneBesetzung({ zustand }: { zustand: Spielzustand }): Besetzung {
  const reisende = zustand.reisende.reduce((summe, gruppe) => summe + gruppe.anzahl, 0);
  const plaetze = zustand.personenwagen.reduce((summe, art) => summe + sitze(art), 0);
  // 90 travellers on 120 seats give 0.75, and 150 on 120 are capped at 1. Without any seats the
  // share is 0 instead of a division by zero.
  const anteil = plaetze > 0 ? Math.min(1, reisende / plaetze) : 0;
  // null marks a vehicle that is not a passenger wagon, in contrast to 0 for an empty one.
  const wagen = zugReiheOhneLok(zustand).map(({ gut }) => (gut.startsWith("Personenwagen:") ? anteil : null));
  return { lok: lokEigenschaften(zustand).abteil ? anteil : 0, wagen };
}

/** Ein Fahrzeug, wie es im Text des Zuges steht. */
function fahrzeugtext({ gut, posten, kisten, mehrM }: Zugfahrzeug): string {
  const haus = mehrM && !OHNE_HAUS.test(gut) ? "^BH" : "";
  // Crates must be tested before posten, since this form needs both. Ten crates of Uhren with
  // mehrM set become "Kisten=Uhren*10^BH". With more than one posten the crates are passed over
  // and the next line writes the items.
  if (kisten && posten?.length === 1) return `Kisten=${kisten.map((k) => `${k.gut}*${k.kisten}`).join("+")}${haus}`;
  if (posten) return `Posten=${posten.map((p) => `${p.gut}*${p.menge}`).join("+")}${haus}`;
  return gut + haus;
}

/** Von vorn nach hinten, jedes Fahrzeug einzeln gezählt. */
export const ladungstext = (zustand: Spielzustand): string =>
  zugReiheMitLok(zustand)
    .map((fahrzeug) => `${fahrzeugtext(fahrzeug)}:1`)
    .join(",");

export const hatLuftbremse = ({ eigenschaften }: { eigenschaften: Lokmodell }): boolean =>
  eigenschaften.bremse.art === "luft";

export function beschreibeZug(zustand: Spielzustand, masseKg: number, besetzung?: Besetzung | null): Zugbild3d {
  const lok = zustand.aktuellerZugtypName;
  const reihe = zugReiheMitLok(zustand).slice(0, HOECHSTENS_WAGEN);
  // Length and mass are rounded to one decimal: 123456 kg becomes 1235 tenths, so 123.5 t.
  const bild: Zugbild3d = {
    lok,
    wagen: reihe.map(fahrzeugtext),
    laengeM: Math.round(rechneZuglaenge(zustand) * 10) / 10,
    masseT: Math.round(masseKg / 100) / 10,
  };
  const farbe = zustand.lokFarbmodell?.[lok];
  if (farbe) bild.farbe = farbe;
  if (besetzung) {
    // besetzung.wagen has no entry for the engine, so this counter moves on only at other
    // vehicles, wherever the engine stands. Both rows must therefore list the wagons in the same
    // order. A wagon share of 0.75 becomes 75, and null becomes 0.
    let wagen = 0;
    bild.voll = reihe.map(({ schluessel }) =>
      Math.round(100 * ((schluessel === "lok" ? besetzung.lok : besetzung.wagen[wagen++]) ?? 0)),
    );
  }
  return bild;
}
