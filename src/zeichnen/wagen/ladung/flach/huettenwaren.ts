// Was Hütte, Gießerei und Walzwerk liefern: in Lagen auf Kanthölzern, mit Ketten gehalten.
import { heller, holeDaempfung } from "../../../fahrzeug/farben.ts";
import { type Bildteil, ellipse, feld, rechteck, reihe, waagrecht, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../../fahrzeug/stile.ts";
import { zeichneVerzurrung } from "../../../fahrzeug/verzurrung.ts";
import { beiAnteilen, mitUmriss, querweg, type Rechteck, rechtecke, wege } from "../../striche.ts";
import { tiefer, type Wagenfarben } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";
import { zeichneBarrenstapel } from "../barren.ts";
import { KANTHOLZ, zeichneKanthoelzer, zeichneKetten } from "./sicherung.ts";

/**
 * `auflage` is already the top of the timbers, `stahl` the muted colour and `lagen` the loaded
 * count, so a drawer needs neither `anteil` nor the day's colours.
 */
type Lagenzeichner = (von: number, bis: number, auflage: number, stahl: string, lagen: number) => Bildteil;

/** `volle` Lagen reichen bis `hoehe`. */
function verzurrt(farbe: string, hoehe: number, volle: number, zeichne: Lagenzeichner) {
  // Gives every load the same signature. The chain height shrinks with the layers: for 6.6 and 5
  // full layers, a share of 0.4 leaves 2 layers and a height of 2.64. Timbers go under the load
  // and chains over it.
  return (von: number, bis: number, boden: number, f: Tagesfarben, wf: Wagenfarben, anteil: number) => {
    const lagen = geladene(volle, anteil);
    const { hoelzer, ketten } = zeichneVerzurrung(von, bis, boden, f, wf, (hoehe * lagen) / volle);
    return reihe(hoelzer, zeichne(von, bis, boden - KANTHOLZ, holeDaempfung(f)(farbe), lagen), ketten);
  };
}

/**
 * Highlights lie `tiefe` below each top edge and stop 0.2 short of both ends.
 */
const oberkanten = (lagen: readonly Rechteck[], tiefe: number) =>
  lagen.map(([x, y, laenge]) => querweg(x + 0.2, x + laenge - 0.2, y + tiefe));

export const zeichneSchienenladung = verzurrt("#4d535a", 6.6, 5, (von, bis, auflage, stahl, lagen) => {
  // All layers have the same length, but odd ones start 0.6 further along, so the rail ends are
  // staggered. A spacing of 1.15 for a height of 1 leaves a thin gap.
  const schienen = wiederhole(
    lagen,
    (i): Rechteck => [von + (i % 2 ? 1 : 0.4), auflage - 1.15 * i - 1, bis - von - 1.4, 1],
  );
  return [
    rechtecke(schienen, mitUmriss(stahl, 0.18)),
    wege(oberkanten(schienen, 0.15), strich(heller(stahl, 0.4), 0.22)),
  ];
});

export const zeichneTraegerladung = verzurrt("#59606a", 8.4, 3, (von, bis, auflage, stahl, lagen) =>
  wiederhole(lagen, (i) => {
    // Each layer is 0.8 shorter at both ends than the one below, which gives a stepped pile. The
    // dark field is drawn first; the two lighter strips over its top and bottom edges leave the
    // recessed web between them.
    const [links, rechts, unten] = [von + 0.5 + 0.8 * i, bis - 0.5 - 0.8 * i, auflage - 2.5 * i];
    return [
      feld(links, rechts, unten - 2.4, unten, mitUmriss(tiefer(stahl, 0.35), 0.2)),
      [unten - 2.4, unten - 0.5].map((y) => feld(links, rechts, y, y + 0.5, flaeche(stahl))),
      waagrecht(links + 0.3, rechts - 0.3, unten - 2.25, strich(heller(stahl, 0.3), 0.15)),
    ];
  }),
);

export const zeichneBlechladung = verzurrt("#7b828a", 5.2, 10, (von, bis, auflage, stahl, lagen) => {
  const tafeln = wiederhole(lagen, (i): Rechteck => {
    // The remainders make the edges uneven without using `zufall`, so the picture stays the same:
    // over three sheets the left inset runs 0.6, 0.9, 1.2 and the right one 0.6, 1.2, 0.9, then
    // both repeat.
    const links = von + 0.6 + 0.3 * ((7 * i) % 3);
    return [links, auflage - 0.42 * i - 0.4, bis - 0.6 - 0.3 * ((5 * i) % 3) - links, 0.4];
  });
  return [rechtecke(tafeln, mitUmriss(stahl, 0.12)), wege(oberkanten(tafeln, 0.04), strich(heller(stahl, 0.35), 0.08))];
});

export const zeichneRoehrenladung = verzurrt("#6a7178", 7.8, 4, (von, bis, auflage, stahl, lagen) =>
  wiederhole(lagen, (i) => {
    // Odd layers are drawn in by 1.3 instead of 0.5, so the pipe mouths do not stand in one line.
    // Each layer is 1.6 high at a spacing of 1.5 and overlaps the one below by 0.1.
    const rand = i % 2 ? 1.3 : 0.5;
    const [links, rechts, unten] = [von + rand, bis - rand, auflage - 1.5 * i];
    return [
      feld(links, rechts, unten - 1.6, unten, mitUmriss(stahl, 0.2)),
      ellipse(rechts - 0.4, unten - 0.8, 0.35, 0.7, mitUmriss(tiefer(stahl, 0.6), 0.12)),
      waagrecht(links + 0.3, rechts - 0.8, unten - 1.25, strich(heller(stahl, 0.3), 0.2, 0.7)),
    ];
  }),
);

/** Muffenrohre, die Muffe abwechselnd vorn und hinten. */
export function zeichneGusswaren(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
): string {
  const guss = holeDaempfung(f)("#2e2c2b");
  const lagen = geladene(3, anteil);
  const rohre = wiederhole(lagen, (i) => {
    // The lowest pipe ends 0.7 above the floor. Each further one is 1.3 shorter at both ends and,
    // at 2.6 high with a spacing of 2.35, overlaps the one below by 0.25.
    const [links, rechts, oben] = [von + 0.6 + 1.3 * i, bis - 0.6 - 1.3 * i, boden - 3.3 - 2.35 * i];
    return [
      feld(links, rechts, oben, oben + 2.6, mitUmriss(guss, 0.3), 1.3),
      rechteck(i % 2 ? rechts - 2.2 : links, oben - 0.4, 2.2, 3, mitUmriss(guss, 0.3), 0.5),
      waagrecht(links + 2.6, rechts - 2.6, oben + 0.6, strich(heller(guss, 0.3), 0.3, 0.6)),
    ];
  });
  // Does not go through `verzurrt`: timbers and chains are placed here, with 2.8 of chain height
  // for each loaded layer.
  return reihe(
    zeichneKanthoelzer(beiAnteilen(von, bis, 0.15, 0.5, 0.85), boden, wf),
    rohre,
    zeichneKetten(von, bis, 0.3, boden, 2.8 * lagen, f),
  );
}

export function zeichneAluminium(
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  anteil: number,
): string {
  // A partial load lacks whole stacks, not layers: a share of 0.5 leaves 2 of 3. The width is
  // still worked out for three, the height stays, and the chains span only the loaded thirds,
  // while timbers lie along the whole wagon.
  const stapel = geladene(3, anteil);
  return reihe(
    zeichneKanthoelzer(beiAnteilen(von + 0.7, bis + 0.7, 0.12, 0.24, 0.45, 0.57, 0.78, 0.9), boden, wf),
    zeichneBarrenstapel(
      von + 0.8,
      bis - 0.8,
      boden - KANTHOLZ,
      boden - 6.8,
      holeDaempfung(f)("#c9cdd1"),
      3,
      boden,
      false,
      stapel,
    ),
    zeichneKetten(von, von + ((bis - von) * stapel) / 3, 0.2, boden, 6.6, f),
  );
}
