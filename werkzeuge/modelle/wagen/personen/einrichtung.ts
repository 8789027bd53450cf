// Was man durch die Fenster sieht: Bänke, Tische, Lampen und Gepäck.
import type { Feld } from "../../baukasten/farben.ts";
import { blatt, drehteil, type Punkt, platte, quader, rechteck } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { FUSSBODEN, HALB, mitteVon, type Personenriss, type Raumspanne, TRAUFE } from "./riss.ts";

const [SITZ, INNEN, GANG] = [0.45, HALB - 0.08, 0.3];
const BEZUG: Readonly<Record<number, Feld>> = { 1: "polster1", 2: "polster2", 3: "bank" };
const LAMPE = "lampe#f0d890";

/** Die Lehne steht bei 0. */
const bankschnitt = (lehne: number) => [
  [0, 0.3],
  [0.48, 0.36],
  [0.48, SITZ],
  [0.11, SITZ],
  [0.04, lehne],
  [0, lehne],
];

/**
 * Puts two benches into a bay, backs to its ends and seats facing each other. The sign s turns the
 * same profile round: the front edges come to von + 0.5 and bis - 0.5.
 */
function baenke(teil: Teil, { von, bis, raum }: Raumspanne, ohneGang: boolean) {
  const schnitt = bankschnitt(raum.speise ? 0.9 : 1.12);
  for (const [x, s] of [
    [von, 1],
    [bis, -1],
  ]) {
    const umriss = schnitt.map(([u, v]) => [x + s * (u + 0.02), FUSSBODEN + v]);
    // Without an aisle one bench spans the full width; otherwise the piece from GANG to INNEN is
    // set on both sides. A room without a class counts as third.
    (ohneGang ? teil : teil.beidseits).fein(
      raum.speise ? "stuhl#5a3420" : BEZUG[raum.klasse ?? 3],
      platte(umriss, ohneGang ? -INNEN : GANG, INNEN),
    );
  }
}

function tisch(teil: Teil, x: number) {
  const oben = FUSSBODEN + 0.86;
  teil.beidseits.fein("tischtuch#f2eee2", quader(x - 0.25, x + 0.25, oben - 0.2, oben, GANG, INNEN)).fein(
    LAMPE,
    drehteil(
      [
        [0.02, oben],
        [0.015, oben + 0.26],
        [0.11, oben + 0.26],
        [0.04, oben + 0.4],
      ],
      4,
    ).nach(x, 0, INNEN - 0.18),
  );
}

/** Gibt die Sitze, wie die Angaben des Modells sie nennen: vorwärts, links, oben, Blickrichtung. */
export function einrichtung(teil: Teil, { ansicht, von, bis, buchten, laenge }: Personenriss): Punkt[] {
  const ohneGang = Boolean(ansicht.abteilwagen);
  const plaetze = ohneGang ? [-1.04, -0.52, 0, 0.52, 1.04] : [-1.06, -0.56, 0.56, 1.06];
  teil.fein("innen_boden", quader(von, bis, FUSSBODEN - 0.05, FUSSBODEN, -INNEN, INNEN));
  // Die Decke des Dachs reicht ins Freie und darf nachts nicht leuchten.
  teil.fein("innen_decke", quader(von + 0.06, bis - 0.06, TRAUFE - 0.03, TRAUFE, -INNEN, INNEN));
  return buchten.flatMap((bucht, nr) => {
    const mitte = mitteVon(bucht);
    // A partition stands where the room changes. In a compartment coach it also stands between
    // bays of one room, except in third class. The first bay needs none, as the coach end closes
    // it.
    if (nr > 0 && (buchten[nr - 1].raum !== bucht.raum || (ohneGang && bucht.raum.klasse !== 3))) {
      teil.fein("innen_tuer#8a6238", blatt(rechteck(-INNEN, INNEN, FUSSBODEN, TRAUFE), bucht.von).stirn());
    }
    // The kitchen has no seats, but its partition must be set before this return.
    if (bucht.raum.kueche) return [];
    baenke(teil, bucht, ohneGang);
    if (bucht.raum.speise) tisch(teil, mitte);
    else if (nr % 2) teil.fein("koffer1#6b4326", quader(bucht.von + 0.03, bucht.von + 0.3, 2.82, 3.02, 0.55, 1.15));
    // Short bays pull the seats together: a length of 1.6 gives 0.52, while 2.0 would give 0.72
    // and is capped at 0.6.
    const abstand = Math.min(0.6, (bucht.bis - bucht.von) / 2 - 0.28);
    // The drawing's x grows towards the rear, so it is subtracted from half the length. With s = 1
    // the seat lies behind the bay's middle and looks forward, with s = -1 the reverse, so the
    // pairs face each other.
    return [-1, 1].flatMap((s) => plaetze.map((z) => [laenge / 2 - mitte - s * abstand, z, FUSSBODEN + SITZ, s]));
  });
}
