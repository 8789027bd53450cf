// Was längs der Straßen steht: Häuser in bis zu drei Reihen, Laternen, Brunnen, Fuhrwerke und Leute.
import { STRASSENDINGE } from "../../zeichnen/natur/landschaft/strassendinge.ts";
import type { Zufall } from "../../zug/grund/zufall.ts";
import { istBebaut, LANDKLASSE } from "../land/landklassen.ts";
import { INNENSTADT_AB, STADT_AB } from "../land/stadtgrad.ts";
import { eines, ziehe } from "../los.ts";
import { abstandZwischen } from "../strassen/polylinie.ts";
import { BELAG } from "../strassen/strassenzug.ts";
import type { Baumeister } from "./baumeister.ts";
import { ENGSTER_STAND } from "./hausraster.ts";
import { type Kachelbau, ortsZufall, SALZ } from "./kachelbau.ts";

const OFFENES_ENDE_M = 40;
/** So weit vom Bordstein hat auch das breiteste seine Mitte, ohne auf dem Gehweg zu stehen. */
const MIETSHAUS_AB_BORD_M = 11;
/** Werke sind breit und tief: Mit dem Abstand eines Wohnhauses stünden sie auf der Straße und entfielen. */
const WERK = { breitM: 30, abBordM: 19, anteil: 0.7 };
const PASSANTEN = {
  werk: ["herr", "bauer"],
  stadt: ["herr", "dame", "kind", "dame"],
  dorf: ["bauer", "baeuerin", "kind", "herr"],
};

/** Ein Punkt der Straße, ihre Richtung und halbe Breite. */
interface Strassenplatz {
  x: number;
  z: number;
  ux: number;
  uz: number;
  halb: number;
}

function bebaue(bau: Kachelbau, meister: Baumeister, platz: Strassenplatz, hausM: number, grad: number): void {
  const { ux, uz, halb } = platz;
  // Asked once at the street point, so both sides and all rows share the same size and spacing.
  const imWerk = bau.klasse(platz.x, platz.z) === LANDKLASSE.werk;
  const groesse = imWerk ? WERK.breitM : hausM;
  // Hinter der Kante führt die Nachbarkachel die Reihe fort. Was zur Seite hinüberragt, baut nur diese.
  const zumNachbarn = ENGSTER_STAND * groesse;
  if ([-zumNachbarn, zumNachbarn].some((m) => !bau.drin(platz.x + ux * m, platz.z + uz * m))) return;
  // In der Innenstadt stehen hinter der ersten Reihe die Blöcke.
  const geschlossen = grad > INNENSTADT_AB;
  for (let reihe = 0; reihe < (geschlossen ? 1 : grad < 0.5 ? 2 : 3); reihe++) {
    for (const seite of [-1, 1]) {
      const vomBord = imWerk ? WERK.abBordM : 3 - 1.5 * grad + 0.3 * groesse;
      const zurMitte = geschlossen ? MIETSHAUS_AB_BORD_M : vomBord;
      // With grad 0.2, groesse 12 and halb 3, the first row stands 3 + 6.3 = 9.3 m from the axis
      // and the second 12.6 m further out, at 21.9 m.
      const abstand = halb + zurMitte + reihe * (0.6 * groesse + 6 - 3 * grad);
      const x = platz.x - uz * seite * abstand;
      const z = platz.z + ux * seite * abstand;
      // Seeded by the house's own position, so the result does not depend on which houses came
      // before. The order of the draws below matters: an extra one would change the later ones.
      const zufall = ortsZufall(x, z, SALZ.strassenhaus);
      if (reihe > 0 && zufall() > 0.55 + 0.45 * grad) continue;
      const klasse = bau.klasse(x, z);
      if (!istBebaut(klasse)) continue;
      const kernnaehe = Math.exp(-bau.welt.kernAbstand(x, z) / 450);
      // The largest of the three chances counts. With grad 0.2 and 450 m to the core they are 0.24
      // and about 0.59, so 0.59 applies; it never drops below 0.35.
      if (zufall() >= Math.max(1.2 * grad, 0.35 + 0.65 * kernnaehe, imWerk ? WERK.anteil : 0)) continue;
      // Closed rows skip the density test, which would otherwise be able to tear holes in them.
      if (bau.gleisM(x, z) < 9 || (!geschlossen && !bau.dichteErlaubt(x, z, SALZ.hausdichte))) continue;
      meister.setzeOrtshaus("yes", groesse, klasse, x, z, {
        winkel: Math.atan2(uz, ux) + 0.3 * (zufall() - 0.5),
        blick: [uz * seite, -ux * seite],
        vorM: abstand - halb - 0.35 * groesse,
      });
    }
  }
}

export function* baueStrassenhaeuser(
  bau: Kachelbau,
  meister: Baumeister,
  strassen: readonly number[],
): Generator<void> {
  const { welt } = bau;
  for (const [zahl, nummer] of strassen.entries()) {
    if ((zahl + 1) % 6 === 0) yield;
    const punkte = welt.STRASSEN_P[nummer];
    const halb = welt.G!.strassen[nummer].b / 2;
    // luecke is the distance left until the next house. It carries over from point to point and
    // starts anew on each street.
    for (let k = 1, luecke = 0; k < punkte.length; k++) {
      if (k % 8 === 0) yield;
      const laenge = abstandZwischen(punkte[k - 1], punkte[k]);
      luecke -= laenge;
      // A zero length must be skipped here, because laenge is the divisor for ux and uz below.
      if (laenge === 0 || luecke > 0) continue;
      const [x, z] = punkte[k];
      const grad = welt.stadtGrad(x, z);
      const zufall = ortsZufall(x, z, SALZ.strassenhaus);
      const groesse = zufall() < 0.2 ? 7 + 3 * zufall() : 10 + 8 * zufall();
      // A 12 m house takes 13.5 to 16.5 m at grad 0, but only 9.84 m at grad 1.
      luecke = groesse * (grad > 0.4 ? 0.82 : 1) + (1 - grad) * (1.5 + 3 * zufall());
      // Must come after luecke is set: each tile walks the whole street with the same gaps, so the
      // rhythm matches across the edge.
      if (!bau.drin(x, z)) continue;
      const platz = { x, z, ux: (x - punkte[k - 1][0]) / laenge, uz: (z - punkte[k - 1][1]) / laenge, halb };
      // Die Zone kennt jeder Faden nur nahe der Kachel; darum zählt sie erst hier.
      bebaue(bau, meister, platz, groesse, welt.bauGrad(x, z));
    }
  }
}

function moebliere(bau: Kachelbau, platz: Strassenplatz, gepflastert: boolean, zufall: Zufall): void {
  const { ux, uz, halb } = platz;
  const seite = zufall() < 0.5 ? -1 : 1;
  const x = platz.x - uz * seite * (halb + 1.3);
  const z = platz.z + ux * seite * (halb + 1.3);
  const klasse = bau.klasse(x, z);
  // Land that is not built on gets 0 and drops out at the next line, without asking for the track.
  const gleisM = istBebaut(klasse) ? bau.gleisM(x, z) : 0;
  if (gleisM < 6) return;
  const zumKern = bau.welt.bauGrad(x, z) > STADT_AB ? 0 : bau.welt.kernAbstand(x, z);
  // The limit differs by use: 230 m from the core, the things are those of a village (200) while
  // the people are already townsfolk (250).
  const viertel = (stadtBisM: number) => (klasse === LANDKLASSE.werk ? "werk" : zumKern < stadtBisM ? "stadt" : "dorf");
  const ort = viertel(200);
  bau.setzeDing(ziehe(STRASSENDINGE[ort === "stadt" && !gepflastert ? "kleinstadt" : ort], zufall()) ?? "", x, z);
  if (zufall() < 0.18 && zumKern < 400 && gleisM > 40) {
    // The signs below are the reverse of those above, which puts the person across the street from
    // the thing, and 3 m further along.
    const drueben = seite * (halb + 0.9);
    const wer = eines(PASSANTEN[viertel(250)], zufall());
    bau.stelleArt(`mensch:${wer}:`, platz.x + uz * drueben + 3 * ux, platz.z - ux * drueben + 3 * uz);
  }
}

export function* belebeStrassen(bau: Kachelbau, strassen: readonly number[]): Generator<void> {
  const { welt } = bau;
  for (const [zahl, nummer] of strassen.entries()) {
    // Counts on from strassen.length, as if the same list had already been walked once.
    if ((strassen.length + zahl + 1) % 6 === 0) yield;
    const punkte = welt.STRASSEN_P[nummer];
    const { b, belag, o, br } = welt.G!.strassen[nummer];
    // Auf einer Brücke stünde alles auf dem Grund des Flusses.
    if (br) continue;
    const laengen = punkte.map((punkt, k) => (k > 0 ? abstandZwischen(punkte[k - 1], punkt) : 0));
    const gesamt = laengen.reduce((summe, laenge) => summe + laenge, 0);
    // The first gap of up to 8 m is seeded by the street's first point, so it is the same for
    // every tile that walks this street.
    for (let k = 1, weg = 0, luecke = 8 * ortsZufall(...punkte[0], SALZ.strassending)(); k < punkte.length; k++) {
      const laenge = laengen[k];
      weg += laenge;
      luecke -= laenge;
      if (laenge === 0 || luecke > 0) continue;
      const [x, z] = punkte[k];
      const zufall = ortsZufall(x, z, SALZ.strassending);
      luecke = 15 + 25 * zufall();
      // Stands on the street line itself and is decided before the check for open ends, so a cart
      // may also appear near one.
      if (belag !== BELAG.pflaster && zufall() < 0.045 && bau.drin(x, z) && bau.gleisM(x, z) > 12) {
        bau.stelleArt("ding:fuhrwerk:", x, z);
      }
      // weg is measured from the first point and gesamt - weg from the last, so each open end
      // keeps its own 40 m clear.
      if ((o[0] && weg < OFFENES_ENDE_M) || (o[1] && gesamt - weg < OFFENES_ENDE_M) || !bau.drin(x, z)) continue;
      moebliere(
        bau,
        { x, z, ux: (x - punkte[k - 1][0]) / laenge, uz: (z - punkte[k - 1][1]) / laenge, halb: b / 2 },
        belag === BELAG.pflaster,
        zufall,
      );
    }
  }
}
