// Werkstein in Blöcken und Schiefer in stehenden Platten.
import { heller, holeDaempfung } from "../../../fahrzeug/farben.ts";
import { pfad, rechteck, reihe, svg, waagrecht, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { beiAnteilen, mitUmriss, type Rechteck, rechtecke, wege } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";

/**
 * Returns bare path data for the face of one block, not finished elements. Since y grows
 * downwards, oben is the smaller value, and the lines are laid out between it and wandOben.
 */
type Maserung = (von: number, bis: number, oben: number, wandOben: number, zufall: Zufall) => string[];

const adern: Maserung = (von, bis, oben, wandOben, zufall) =>
  wiederhole(3, () => {
    // With zufall() in [0, 1), a vein starts between oben + 0.8 and wandOben + 0.4: for oben 10
    // and wandOben 14 that is 10.8 to 14.4.
    const start = oben + 0.8 + zufall() * (wandOben - oben - 0.4);
    // Keine Ader läuft über die Oberkante des Blocks hinaus.
    const ziel = Math.max(oben + 0.4, start + (zufall() - 0.5) * 2.4);
    const knickX = von + (bis - von) * (0.3 + 0.4 * zufall());
    return svg`M${von + 0.3} ${start}Q${knickX} ${(start + ziel) / 2 + (zufall() - 0.5) * 2.5} ${bis - 1.1} ${ziel}`;
  });

/**
 * Both ends share one y and just the middle control point moves, by at most 0.3, so the layers
 * stay level where adern lets its lines run askew.
 */
const schichten: Maserung = (von, bis, oben, wandOben, zufall) =>
  beiAnteilen(oben, wandOben, 0.35, 0.7).map(
    (y) => svg`M${von + 0.3} ${y}Q${(von + bis) / 2} ${y + (zufall() - 0.5) * 0.6} ${bis - 1.1} ${y}`,
  );

const MARMOR = { farbe: "#e2dfd7", linie: "#8d949a", breite: 0.2, maserung: adern };
const SANDSTEIN = { farbe: "#b8ad86", linie: "#948862", breite: 0.16, maserung: schichten };
const BLOCKFUGE = 1.6;

export function zeichneSteinbloecke(
  gut: string,
  von: number,
  bis: number,
  wandOben: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string {
  const sorte = gut === "Marmor" ? MARMOR : SANDSTEIN;
  const daempfe = holeDaempfung(f);
  const stein = daempfe(sorte.farbe);
  // Weights are drawn for all three blocks even when fewer are loaded. The sum below covers all of
  // them too, so a part load keeps the block widths of a full one.
  const gewichte = wiederhole(3, () => 0.85 + 0.3 * zufall());
  // Scales the weights so that three blocks, two joints and a margin of 0.5 at either end fill the
  // span exactly: for a span of 40 and weights adding up to 3, (40 - 1 - 3.2) / 3 = 11.93 per
  // unit.
  const einheit = (bis - von - 1 - 2 * BLOCKFUGE) / gewichte.reduce((a, b) => a + b);
  const linien: string[] = [];
  // Starts one joint before the margin, so the first pass, which adds a joint, puts links at von +
  // 0.5. The callback carries rechts on from block to block and therefore has to run from left to
  // right.
  let rechts = von + 0.5 - BLOCKFUGE;
  const bloecke = gewichte.slice(0, geladene(gewichte.length, anteil)).map((gewicht) => {
    const links = rechts + BLOCKFUGE;
    rechts = links + gewicht * einheit;
    const unten = boden - 0.8;
    const oben = unten - 10.8 - 2.2 * zufall();
    const schief = (zufall() - 0.5) * 0.5;
    linien.push(...sorte.maserung(links, rechts, oben, wandOben, zufall));
    const umriss = svg`M${links} ${unten}V${oben + 0.45}L${links + 0.45} ${oben}H${rechts - 0.7}L${rechts} ${oben + 0.35 + schief}V${unten}Z`;
    return [
      pfad(umriss, mitUmriss(stein, 0.35)),
      rechteck(rechts - 1, oben + 0.5 + schief, 0.85, boden - 1.3 - oben - schief, flaeche(tiefer(stein, 0.18))),
      waagrecht(links + 0.6, rechts - 1.1, oben + 0.3, strich(heller(stein, 0.4), 0.3, 0.8)),
    ];
  });
  // The grain of all blocks is collected first and drawn last, as a later element would otherwise
  // cover it.
  return reihe(bloecke, wege(linien, strich(daempfe(sorte.linie), sorte.breite, 0.65)));
}

const FAECHER = 5;

/** Von Fach zu Fach lehnen die Platten nach der anderen Seite. */
export function zeichneSchieferplatten(
  von: number,
  bis: number,
  wandOben: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  anteil = 1,
): string {
  const daempfe = holeDaempfung(f);
  const schiefer = daempfe("#4b5159");
  const fach = (bis - von - 1) / FAECHER;
  const platten: string[] = [];
  const kanten: string[] = [];
  const pfosten: Rechteck[] = [];
  // A part load fills compartments from the left, while fach is still measured for all five.
  for (let i = 0; i < geladene(FAECHER, anteil); i++) {
    const links = von + 0.5 + i * fach;
    const rechts = links + fach - 0.9;
    const nachHinten = i % 2 === 1;
    const neigung = nachHinten ? 1.1 : -1.1;
    // Compartment 1 leans right and 2 leans left against the same post: rechts + 0.05 of the one
    // and links - 0.85 of the other both give von + 2 * fach - 0.35.
    const pfostenX = nachHinten ? rechts + 0.05 : links - (i > 0 ? 0.85 : 0.05);
    if (pfostenX >= von && pfostenX + 0.75 <= bis)
      pfosten.push([pfostenX, wandOben - 3.4, 0.75, boden - wandOben + 3.4]);
    const fachOben = wandOben - 2.3 - 0.6 * zufall();
    // The feet keep 1.2 clear on the side towards which the plates lean. Leaning left, a foot at
    // links + 1.2 has its upper corner at links + 0.1.
    for (const x of nachHinten ? schritte(links, rechts - 1.2, 0.95) : schritte(links + 1.2, rechts, 0.95)) {
      const oben = fachOben - 0.9 * zufall();
      platten.push(svg`M${x} ${boden - 0.2}h0.7L${x + 0.7 + neigung} ${oben}h-0.7Z`);
      kanten.push(svg`M${x + neigung} ${oben + 0.1}h0.7`);
    }
  }
  return reihe(
    wege(platten, mitUmriss(schiefer, 0.1)),
    wege(kanten, stumpf(heller(schiefer, 0.35), 0.2)),
    rechtecke(pfosten, mitUmriss(daempfe("#8a6a45"), 0.18)),
  );
}
