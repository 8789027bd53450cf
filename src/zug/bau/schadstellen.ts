// Was Karte und Bahnhof vom Bauen zeigen: Schadstellen, Baustellen und den Stand der Elektrifizierung.

import type { Abschnitt, Hindernis } from "../daten/netzdaten.ts";
import { abschnitte } from "../netz/netz.ts";
import { findeStelle, gleisAb } from "../netz/stellengleise.ts";
import { offeneAbschnitte } from "../netz/streckenab.ts";
import { BAUGLEIS, baustelleAm, zielName } from "../netz/varianten.ts";
import {
  BAUAUFTRAG,
  BEHELF,
  EINGESTUERZT,
  FREIGERAEUMT,
  nochNichtAktiv,
  REPARIERBAR,
  REPARIERT,
  stellenId,
} from "../netz/weltmarken.ts";

/**
 * One damaged place as the station view gets it: fixed data of the section merged with the marks
 * in the unlock list. Optional fields are left out, not set to false, when they do not apply.
 */
export interface Schadstelle {
  id: string;
  art: string;
  name: string;
  von: string;
  nach: string;
  laengeM: number;
  limitKmh?: number;
  repariert: boolean;
  gesperrt: boolean;
  behelf?: true;
  freigeraeumt?: true;
  preisEuro?: number;
}

/**
 * Every anteil is a fraction of the section length counted from von, so 0 is the von end and 1 the
 * nach end.
 */
interface Kartenbaustellen {
  punkte: {
    schluessel: string;
    von: string;
    nach: string;
    anteil: number;
    name: string;
    /** Bahnhöfe, in denen das Gleis zu einer gesperrten Stelle beginnt */
    gleisAb?: readonly string[];
  }[];
  gleise: { von: string; nach: string; anteilVon: number; anteilBis: number }[];
}

const AUFTRAG_STELLE = BAUAUFTRAG + "stelle:";
const AUFTRAG_AUSBAU = BAUAUFTRAG + "ausbau:";

/**
 * Starts from the values in the network data and then lets the marks overwrite them. The order
 * matters: the collapse check comes last, so it replaces the name set for the temporary bridge.
 */
function schadstelle(abschnitt: Abschnitt, hindernis: Hindernis, gesetzt: ReadonlySet<string>): Schadstelle {
  const id = stellenId(abschnitt, hindernis);
  const stelle: Schadstelle = {
    id,
    art: hindernis.art,
    name: hindernis.name ?? "",
    von: abschnitt.von,
    nach: abschnitt.nach,
    laengeM: Math.abs(hindernis.bis_m - hindernis.von_m),
    repariert: gesetzt.has(REPARIERT + id),
    gesperrt: hindernis.gesperrt === true,
  };
  if (hindernis.limit_kmh !== undefined) stelle.limitKmh = hindernis.limit_kmh;
  if (hindernis.preis_euro !== undefined) stelle.preisEuro = hindernis.preis_euro;
  if (gesetzt.has(BEHELF + id)) {
    stelle.behelf = true;
    stelle.name = "Behelfsbrücke";
  }
  if (gesetzt.has(FREIGERAEUMT + id)) stelle.freigeraeumt = true;
  // Ein Einsturz zählt mehr als die Behelfsbrücke, die vorher dort stand.
  if (gesetzt.has(EINGESTUERZT + id)) {
    stelle.art = "eingestuerzt";
    stelle.name = "Eingestürzte Brücke";
    stelle.gesperrt = true;
  }
  return stelle;
}

/** Schadstellen rund um einen Bahnhof, bis zum übernächsten Abschnitt. */
export function schadstellenAm(bahnhof: string, freischaltungen: readonly string[] = []): Schadstelle[] {
  const gesetzt = new Set(freischaltungen);
  const offene = offeneAbschnitte(freischaltungen);
  // Holds the station and its direct neighbours. A section touching any of them is then kept,
  // which reaches two sections out. Only open sections count, both for finding neighbours and for
  // the result.
  const umgebung = new Set([bahnhof]);
  for (const { von, nach } of offene) {
    if (von === bahnhof) umgebung.add(nach);
    else if (nach === bahnhof) umgebung.add(von);
  }
  return offene
    .filter(({ von, nach }) => umgebung.has(von) || umgebung.has(nach))
    .flatMap((abschnitt) =>
      (abschnitt.hindernisse ?? [])
        .filter((hindernis) => REPARIERBAR.has(hindernis.art) && !nochNichtAktiv(hindernis, freischaltungen))
        .map((hindernis) => schadstelle(abschnitt, hindernis, gesetzt)),
    );
}

/**
 * Turns building orders into map points and pieces of track. Other unlocks, and orders whose place
 * or variant cannot be found, are passed over silently.
 */
export function baustellenAufKarte(freischaltungen: readonly string[] = []): Kartenbaustellen {
  const karte: Kartenbaustellen = { punkte: [], gleise: [] };
  for (const auftrag of freischaltungen) {
    // Cut before the prefix is checked, which is harmless because only the two branches with a
    // matching prefix use it. The kind stays in the key, as in "ausbau:adlertunnel".
    const schluessel = auftrag.slice(BAUAUFTRAG.length);
    if (auftrag.startsWith(AUFTRAG_STELLE)) {
      const id = auftrag.slice(AUFTRAG_STELLE.length);
      const stelle = findeStelle(id);
      if (!stelle) continue;
      const [{ von, nach, laenge_m }, { von_m, bis_m, name }] = stelle;
      karte.punkte.push({
        schluessel,
        von,
        nach,
        anteil: (von_m + bis_m) / 2 / laenge_m,
        name: name ?? "",
        gleisAb: gleisAb(id, freischaltungen),
      });
    } else if (auftrag.startsWith(AUFTRAG_AUSBAU)) {
      const variante = auftrag.slice(AUFTRAG_AUSBAU.length);
      const abschnitt = abschnitte.find((kandidat) => kandidat.variante === variante);
      if (!abschnitt) continue;
      const { von, nach, laenge_m } = abschnitt;
      // An extension can be dug from both ends, so one order gives up to two points with the same
      // schluessel.
      for (const ende of [von, nach]) {
        const baustelle = baustelleAm(variante, ende);
        if (!baustelle) continue;
        // portalM counts from the end at hand. From nach the fraction must be mirrored: a portal
        // 0.202 of the length away from nach lies at 0.798.
        const weit = baustelle.portalM / laenge_m;
        const anteil = ende === von ? weit : 1 - weit;
        karte.punkte.push({ schluessel, von, nach, anteil, name: zielName(BAUGLEIS + variante) });
        // The track runs from the station end to the portal: 0 to 0.167 on the von side, 0.798 to
        // 1 on the nach side.
        karte.gleise.push({
          von,
          nach,
          anteilVon: ende === von ? 0 : anteil,
          anteilBis: ende === von ? anteil : 1,
        });
      }
    }
  }
  return karte;
}
