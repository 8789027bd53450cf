// Kleines Netz für Tests: zehn Bahnhöfe zwischen Basel und Luzern, ein Abzweig, zwei Neubauten, eine Sperre.
//
//   Basel Badischer Bahnhof
//            \
//   Basel SBB = Abzweig Basel SBB Ost - Muttenz - Pratteln ------ Stein --(gesperrt)-- Aarau
//                                          \         \                                /
//                              (adlertunnel) - Liestal - Sissach == Olten (elektrisch)
//                                                   (hauenstein_basis)   \ Luzern
import type { Abschnitt, Lagepunkt, Netzbahnhof } from "./netzdaten.ts";
import { leereAlleSpieldaten, type Spieldaten, setzeSpieldaten } from "./spieldaten.ts";

/**
 * The defaults stand before the spread, so an entry can replace them, as Basel Badischer Bahnhof
 * does with "DE" and "Baden". The position stands after it and therefore wins over a `lage` inside
 * `angaben`. Longitude comes first, then latitude, both in degrees.
 */
const ort = (laenge: number, breite: number, angaben: Netzbahnhof): Netzbahnhof => ({
  land: "CH",
  region: "Nordwestschweiz",
  ...angaben,
  lage: { laenge, breite },
});

/**
 * Each call builds new objects, so a test that changes a station does not spoil the net of the
 * next one.
 */
function bahnhoefe(): Record<string, Netzbahnhof> {
  // The keys must match `von` and `nach` of the sections and the halves of the keys in `verlauf`
  // letter by letter; each `name` repeats its key.
  return {
    "Basel SBB": ort(7.5896, 47.5475, { name: "Basel SBB", kurz: "Basel", art: "gross", hoehe_m: 277, perron_m: 300 }),
    "Abzweig Basel SBB Ost": ort(7.605, 47.5465, {
      name: "Abzweig Basel SBB Ost",
      art: "abzweig",
      hoehe_m: 277,
      stamm: "Basel SBB",
    }),
    "Basel Badischer Bahnhof": ort(7.607, 47.567, {
      name: "Basel Badischer Bahnhof",
      kurz: "Basel Bad.",
      art: "gross",
      hoehe_m: 256,
      land: "DE",
      region: "Baden",
      kopfbahnhof: true,
    }),
    Muttenz: ort(7.648, 47.533, { name: "Muttenz", art: "klein", hoehe_m: 280 }),
    Pratteln: ort(7.691, 47.523, { name: "Pratteln", art: "mittel", hoehe_m: 290 }),
    Liestal: ort(7.731, 47.484, { name: "Liestal", art: "mittel", hoehe_m: 327 }),
    Sissach: ort(7.811, 47.464, { name: "Sissach", art: "klein", hoehe_m: 376 }),
    Olten: ort(7.908, 47.352, { name: "Olten", art: "gross", hoehe_m: 396, quelle: "Olten SCB" }),
    Aarau: ort(8.051, 47.391, { name: "Aarau", art: "mittel", hoehe_m: 383, zusammengelegt: ["Aarau Nord"] }),
    Stein: ort(7.95, 47.54, { name: "Stein", art: "haltestelle", hoehe_m: 304 }),
    Luzern: ort(8.31, 47.05, { name: "Luzern", art: "gross", hoehe_m: 436, kopfbahnhof: true }),
  };
}

/**
 * The place in this list is the number that `Ortsfaecher` gives a section. Built on this list,
 * `zwischen("Sissach", "Olten")` yields [6, 12]: the old line and the variant `hauenstein_basis`.
 * A section inserted in the middle shifts the later numbers, so new ones go at the end.
 */
function abschnitte(): Abschnitt[] {
  // Spread into the sections of the old line; the two variants carry a `linie` of their own and
  // neither `bahn` nor `eroeffnet`.
  const hauenstein = { linie: "Hauensteinbahn", bahn: "SCB", eroeffnet: 1858 };
  const boezberg = { linie: "Bözbergbahn", bahn: "NOB", eroeffnet: 1875 };
  // Metres count from `von`. In `landschaft` each piece begins where the one before ended, and the
  // last `bis_m` equals `laenge_m`: 0 to 900, then 900 to 3700. For tunnels `bei_m` fits only as
  // the far end: 10795 - 2495 = 8300, just where the climb from Sissach stops. Gradients go with
  // the station heights: 5300 m at 7 per mille lift Pratteln's 290 m to Liestal's 327 m.
  return [
    { von: "Basel SBB", nach: "Abzweig Basel SBB Ost", ...hauenstein, laenge_m: 1200 },
    {
      von: "Abzweig Basel SBB Ost",
      nach: "Muttenz",
      ...hauenstein,
      laenge_m: 3700,
      landschaft: [
        { bis_m: 900, art: "stadt_rand" },
        { bis_m: 3700, art: "feld_offen", hang: "sanft" },
      ],
      bauwerke: [{ bei_m: 700, art: "bruecke", name: "Birsbrücke", laenge_m: 60, groesse: "gross", ueber: "wasser" }],
      hindernisse: [{ von_m: 1188, bis_m: 1400, art: "baustelle", name: "Gleiserneuerung", limit_kmh: 30 }],
    },
    {
      von: "Abzweig Basel SBB Ost",
      nach: "Basel Badischer Bahnhof",
      linie: "Verbindungsbahn",
      bahn: "SCB",
      laenge_m: 3300,
    },
    {
      von: "Muttenz",
      nach: "Pratteln",
      ...hauenstein,
      laenge_m: 3600,
      einzelstuecke: [{ bei_m: 900, was: "kapelle" }],
    },
    {
      von: "Pratteln",
      nach: "Liestal",
      ...hauenstein,
      laenge_m: 5900,
      steigungen: [{ von_m: 300, bis_m: 5600, promille: 7 }],
      kurven: [{ von_m: 500, bis_m: 1200, radius_m: 400, richtung: "right" }],
    },
    {
      von: "Liestal",
      nach: "Sissach",
      ...hauenstein,
      laenge_m: 7200,
      steigungen: [{ von_m: 300, bis_m: 6900, promille: 7.4 }],
    },
    {
      von: "Sissach",
      nach: "Olten",
      ...hauenstein,
      laenge_m: 18600,
      steigungen: [
        { von_m: 300, bis_m: 8300, promille: 23 },
        { von_m: 10800, bis_m: 18300, promille: -21 },
      ],
      kurven: [{ von_m: 4000, bis_m: 5000, radius_m: 250, richtung: "left" }],
      bauwerke: [{ bei_m: 10795, art: "tunnel", name: "Hauensteintunnel", laenge_m: 2495, gestein: "kalk" }],
      hindernisse: [{ von_m: 6000, bis_m: 6400, art: "schneeverwehung", name: "Schneeverwehung", limit_kmh: 20 }],
    },
    {
      von: "Olten",
      nach: "Aarau",
      linie: "Olten - Aarau",
      bahn: "SCB",
      eroeffnet: 1856,
      laenge_m: 13200,
      elektrisch: true,
    },
    { von: "Pratteln", nach: "Stein", ...boezberg, laenge_m: 20400 },
    {
      von: "Stein",
      nach: "Aarau",
      ...boezberg,
      klasse: "neben",
      laenge_m: 21500,
      hindernisse: [{ von_m: 9000, bis_m: 9120, art: "rutschung", name: "Hangrutsch", gesperrt: true }],
    },
    { von: "Olten", nach: "Luzern", linie: "Olten - Luzern", bahn: "SCB", eroeffnet: 1856, laenge_m: 53500 },
    {
      von: "Muttenz",
      nach: "Liestal",
      linie: "Adlerlinie",
      variante: "adlertunnel",
      laenge_m: 8400,
      bauwerke: [{ bei_m: 6700, art: "tunnel", name: "Adlertunnel", laenge_m: 5300, gestein: "kalk" }],
    },
    {
      von: "Sissach",
      nach: "Olten",
      linie: "Hauenstein-Basislinie",
      variante: "hauenstein_basis",
      laenge_m: 17900,
      bauwerke: [{ bei_m: 14100, art: "tunnel", name: "Hauenstein-Basistunnel", laenge_m: 8134, gestein: "kalk" }],
    },
  ];
}

/** In Pratteln verlassen beide Linien den Bahnhof nach Osten: dazwischen muss ein Zug wenden. */
function verlauf(): Record<string, Lagepunkt[]> {
  // Keys read "von|nach" in the direction of the section, points are longitude, then latitude. The
  // first and last point repeat the station positions, so moving a station means changing it here
  // too. The second points lie only 0.001 degrees of latitude apart, which makes both lines leave
  // eastward.
  return {
    "Pratteln|Liestal": [
      [7.691, 47.523],
      [7.697, 47.5215],
      [7.731, 47.484],
    ],
    "Pratteln|Stein": [
      [7.691, 47.523],
      [7.697, 47.5225],
      [7.95, 47.54],
    ],
  };
}

/** Alle Datensätze leer bis auf das kleine Netz und das, was der Test selbst mitgibt. */
export function setzeTestnetz(eigenes: Partial<Spieldaten> = {}): void {
  // Must come first: `setzeSpieldaten` leaves unnamed datasets as they are, so data from an
  // earlier test would otherwise remain.
  leereAlleSpieldaten();
  // `eigenes` comes last and replaces whole datasets without merging: passing `abschnittsDaten`
  // with one section leaves just that one. The spread also reads a getter in `eigenes` at once,
  // whereas `setzeSpieldaten` called directly would keep it lazy.
  setzeSpieldaten({
    abschnittsDaten: { abschnitte: abschnitte() },
    bahnhofsDaten: { bahnhoefe: bahnhoefe() },
    verlaufDaten: { abschnitte: verlauf() },
    versorgungsDaten: { bahnhoefe: { "Basel SBB": "wk", Liestal: "w", Olten: "wk", Luzern: "wk" } },
    ...eigenes,
  });
}
