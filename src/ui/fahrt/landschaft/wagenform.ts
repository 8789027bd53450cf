// Silhouetten der Wagen aus Art, Länge und Achsen; die Ladung sieht man.
import { BREMSERHAUS } from "../../../zug/wagen/gueterwagen";
import {
  KUPPELABSTAND_M,
  PERSONENWAGEN_LUEP_M,
  type Personenwagenart,
  personenwagenArt,
  RADSTAND_M,
  wagenTaktM,
} from "../../../zug/wagen/wagenmasse";
import { wagenartVon } from "../../../zug/waren/waren";
import { type Bildrad, type Bildteil, dach, type Fahrzeugbild, kasten, kreis, reihe, vieleck } from "./fahrzeugbild";

const SCHWARZ = "#1b1d1e";
const DACH = "#55504a";
const LINIE = "#c9a455";
const RAD_M = 0.48;
const PERSONEN = "Personenwagen:";

/**
 * Typed over Personenwagenart, so a new coach type does not compile until it has a colour.
 */
const WAGENFARBE: Readonly<Record<Personenwagenart, string>> = {
  zweiachser3: "#6d4431",
  zweiachser23: "#2f5244",
  dreiachser: "#2f5244",
  vierachser: "#54392a",
  dzug: "#26453a",
  speise3: "#6e2a24",
  speise4: "#6e2a24",
};

const rad = (x: number): Bildrad => ({ x, radius: RAD_M });

/**
 * Wheel centres in metres from the left end. RADSTAND_M is read in two ways: for a short coach as
 * the distance between the outer axles, above 15 m as the distance between the two axles of one
 * bogie.
 */
function achsen(laengeM: number, art: Personenwagenart): Bildrad[] {
  const mitte = laengeM / 2;
  const halb = RADSTAND_M[art] / 2;
  // The pivots sit 2.6 m in from either end. At a length of 20 m they are at 2.6 and 17.4, and
  // each gets a wheel half a wheelbase to its left and right. The third axle is not considered on
  // this branch.
  if (laengeM > 15) {
    const drehzapfen = laengeM / 2 - 2.6;
    return [-drehzapfen, drehzapfen].flatMap((d) => [rad(mitte + d - halb), rad(mitte + d + halb)]);
  }
  const dritte = art === "dreiachser" || art === "speise3" ? [rad(mitte)] : [];
  return [rad(mitte - halb), ...dritte, rad(mitte + halb)];
}

function bauePersonenwagen(art: Personenwagenart): Fahrzeugbild {
  const laengeM = PERSONENWAGEN_LUEP_M[art];
  const von = KUPPELABSTAND_M;
  // Measured along the track: the body without the coupling gap at both ends.
  const breite = laengeM - 2 * von;
  // One window per 1.35 m of body, rounded: 12 m gives 8.9, so 9 windows.
  const fenster = Math.round(breite / 1.35);
  const teile: Bildteil[] = [
    { d: kasten(0.1, 0.94, laengeM - 0.2, 1.04), farbe: SCHWARZ },
    { d: kasten(von - 0.1, 0.86, breite + 0.2, 1.14), farbe: SCHWARZ },
    { d: kasten(von, 1.14, breite, 3.3), farbe: WAGENFARBE[art] },
    { d: reihe(von + 0.25, von + breite - 0.25, fenster, 0.82, 2.15, 3), farbe: "fenster" },
    { d: kasten(von, 1.92, breite, 1.98), farbe: LINIE },
    { d: dach(von - 0.25, 3.3, breite + 0.5, 0.45), farbe: DACH },
  ];
  if (art.startsWith("speise")) teile.push({ d: kasten(von + 1.2, 3.6, 0.3, 4.05), farbe: SCHWARZ });
  return { laengeM, teile, raeder: achsen(laengeM, art) };
}

/**
 * Keyed by the exact name of the goods. Goods without an entry still show, in the colour of KISTE.
 */
const LADUNG: Readonly<Record<string, string>> = {
  Kohle: "#232525",
  Koks: "#303232",
  Braunkohle: "#3a2d25",
  Eisenerz: "#7a4a35",
  Sand: "#c9b27c",
  Kies: "#a39a88",
  Stein: "#9a958a",
  Kalk: "#d8d3c4",
  Schutt: "#8a8074",
  Holz: "#a97c4c",
  Rüben: "#b99e74",
};
const KISTE = "#b08a57";

/** Ein Haufen, der über die Bordwand ragt */
const haufen = (von: number, breite: number, hoehe: number) =>
  vieleck(
    [von + 0.1, hoehe],
    [von + breite * 0.2, hoehe + 0.4],
    [von + breite * 0.5, hoehe + 0.55],
    [von + breite * 0.8, hoehe + 0.38],
    [von + breite - 0.1, hoehe],
  );

/**
 * ladung is null for an empty wagon. Builders that leave out the third parameter look the same
 * loaded and empty.
 */
type Aufbau = (von: number, breite: number, ladung: string | null) => Bildteil[];

/**
 * Translucent black darkens the body colour beneath it, so one helper serves different bodies, but
 * it has to follow the body in the list.
 */
const bretter = (von: number, breite: number, unten: number, oben: number): Bildteil => ({
  d: reihe(von, von + breite, 7, 0.03, unten, oben),
  farbe: "rgb(0 0 0 / 0.25)",
});

const AUFBAU: Readonly<Record<string, Aufbau>> = {
  // The heap starts at 2.2 and comes before the side wall, which reaches 2.25 and so hides its
  // lower edge.
  offen: (von, breite, ladung) => [
    ...(ladung ? [{ d: haufen(von, breite, 2.2), farbe: LADUNG[ladung] ?? KISTE }] : []),
    { d: kasten(von, 1.2, breite, 2.25), farbe: "#6f4a35" },
    bretter(von, breite, 1.2, 2.25),
  ],
  // Three blocks share the length: with breite 9 each is 9 / 3 - 0.25 = 2.75 m wide, which leaves
  // gaps between them. The stakes come last and stand in front of the load.
  flach: (von, breite, ladung) => [
    ...(ladung
      ? [{ d: reihe(von + 0.1, von + breite - 0.1, 3, breite / 3 - 0.25, 1.25, 2.2), farbe: LADUNG[ladung] ?? KISTE }]
      : []),
    { d: kasten(von, 1.1, breite, 1.25), farbe: "#6f4a35" },
    { d: reihe(von, von + breite, 5, 0.09, 1.25, 2.5), farbe: SCHWARZ },
  ],
  gedeckt: (von, breite) => [
    { d: kasten(von, 1.14, breite, 3.2), farbe: "#7a4431" },
    bretter(von, breite, 1.14, 3.2),
    { d: kasten(von + breite / 2 - 0.85, 1.2, 1.7, 3.1), farbe: "#66382a" },
    { d: dach(von - 0.15, 3.2, breite + 0.3, 0.4), farbe: DACH },
  ],
  // The thin plank at 2.6 follows the dark openings and splits each into an upper and a lower
  // slit.
  vieh: (von, breite) => [
    { d: kasten(von, 1.14, breite, 3.2), farbe: "#5d4a34" },
    { d: reihe(von + 0.2, von + breite - 0.2, 5, 0.85, 2.35, 2.9), farbe: "#211b14" },
    { d: kasten(von, 2.6, breite, 2.68), farbe: "#5d4a34" },
    { d: dach(von - 0.15, 3.2, breite + 0.3, 0.4), farbe: DACH },
  ],
  // The centre at 2.15 less the radius 0.95 is 1.2, just under the platform top at 1.25, so no gap
  // shows below the barrels.
  fass: (von, breite) => [
    { d: kasten(von, 1.1, breite, 1.25), farbe: "#6f4a35" },
    { d: kreis(von + breite * 0.28, 2.15, 0.95) + kreis(von + breite * 0.72, 2.15, 0.95), farbe: "#9a6a3c" },
    { d: kreis(von + breite * 0.28, 2.15, 0.14) + kreis(von + breite * 0.72, 2.15, 0.14), farbe: SCHWARZ },
  ],
  kessel: (von, breite) => [
    { d: kasten(von, 1.05, breite, 1.2), farbe: SCHWARZ },
    {
      d: `M${von + 0.6} -1.3H${von + breite - 0.6}q.5 0 .5 .5V-2.5q0 -.6 -.5 -.6H${von + 0.6}q-.5 0 -.5 .6V-1.8q0 .5 .5 .5z`,
      farbe: "#4a5458",
    },
    { d: kasten(von + breite / 2 - 0.3, 3.05, 0.6, 3.4), farbe: "#3b4448" },
  ],
  depot: (von, breite) => [
    { d: kasten(von, 1.14, breite, 3.2), farbe: "#3c5a4a" },
    { d: reihe(von + 0.6, von + breite - 0.6, 3, 0.7, 2.1, 2.8), farbe: "fenster" },
    { d: dach(von - 0.15, 3.2, breite + 0.3, 0.4), farbe: DACH },
  ],
  kran: (von, breite) => [
    { d: kasten(von, 1.05, breite, 1.4), farbe: SCHWARZ },
    { d: kasten(von + 0.5, 1.4, 2.2, 3.1), farbe: "#3c5a4a" },
    {
      d: vieleck([von + 2.4, 1.5], [von + 2.8, 1.5], [von + breite, 3.7], [von + breite - 0.2, 3.85]),
      farbe: "#b58a3c",
    },
  ],
  mast: (von, breite) => [
    { d: kasten(von, 1.1, breite, 1.25), farbe: "#6f4a35" },
    {
      d: reihe(0, 1, 1, 0, 0, 0) + kasten(von - 0.2, 1.35, breite + 0.4, 1.55) + kasten(von, 1.65, breite, 1.85),
      farbe: "#8d9490",
    },
  ],
  trommel: (von, breite) => [
    { d: kasten(von, 1.1, breite, 1.25), farbe: "#6f4a35" },
    { d: [0.2, 0.5, 0.8].map((x) => kreis(von + breite * x, 1.95, 0.7)).join(""), farbe: "#a97c4c" },
    { d: [0.2, 0.5, 0.8].map((x) => kreis(von + breite * x, 1.95, 0.3)).join(""), farbe: "#b4653a" },
  ],
};
/**
 * Matched by prefix, so a name may carry more text behind it. The second entry has to be a key of
 * AUFBAU, or the wagon falls back to gedeckt.
 */
const BAUWAGEN: readonly (readonly [string, string])[] = [
  ["Depotwagen", "depot"],
  ["Kranwagen", "kran"],
  ["Mastwagen", "mast"],
  ["Montagewagen", "depot"],
  ["Trommelwagen", "trommel"],
];
const LEERWAGEN = "Leerwagen:";
const RADSTAND = 3.3;

/** `gut` ist der Bildname des Fahrzeugs im Zug: Ware, Leerwagen, Personen- oder Sonderwagen. */
export function baueWagenbild(gut: string, mehrM = 0): Fahrzeugbild {
  // Coaches leave here first, so mehrM has no effect on them.
  if (gut.startsWith(PERSONEN)) return bauePersonenwagen(personenwagenArt(gut.slice(PERSONEN.length)));
  const leer = gut.startsWith(LEERWAGEN);
  const sonder = BAUWAGEN.find(([name]) => gut.startsWith(name))?.[1];
  // A special wagon wins over the rest. "Leerwagen:offen" gives "offen" and passes null as its
  // load below; other names count as goods and are looked up.
  const art = sonder ?? (leer ? gut.slice(LEERWAGEN.length) : wagenartVon(gut));
  const laengeM = wagenTaktM(gut) + mehrM;
  const von = KUPPELABSTAND_M + mehrM;
  // mehrM cancels out, as laengeM already contains it: the body keeps its usual width and moves
  // right by mehrM, which frees the left end for the brakeman's cabin.
  const breite = laengeM - KUPPELABSTAND_M * 2 - mehrM;
  // With mehrM = 1 the cabin is 0.85 m wide and ends 0.05 m before the body. At 0.15 or less no
  // width would remain.
  const bremserhaus: Bildteil[] =
    mehrM > 0
      ? [
          { d: kasten(von - mehrM + 0.1, 1.1, mehrM - 0.15, 3.5), farbe: "#5c4033" },
          { d: dach(von - mehrM - 0.02, 3.5, mehrM + 0.1, 0.2), farbe: DACH },
        ]
      : [];
  const halb = (mehrM > 0 ? BREMSERHAUS.radstandM : RADSTAND) / 2;
  return {
    laengeM,
    teile: [
      { d: kasten(0.1, 0.94, laengeM - 0.2, 1.04), farbe: SCHWARZ },
      { d: kasten(KUPPELABSTAND_M, 0.86, laengeM - 2 * KUPPELABSTAND_M, 1.14), farbe: SCHWARZ },
      ...(AUFBAU[art] ?? AUFBAU.gedeckt)(von, breite, leer ? null : gut),
      ...bremserhaus,
    ],
    raeder: [rad(laengeM / 2 - halb), rad(laengeM / 2 + halb)],
  };
}
