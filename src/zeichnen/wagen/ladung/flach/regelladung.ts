// Stämme, Stabstahl und, für alles Übrige, eine Maschine unter der Plane.
import { holeDaempfung, UMRISS_FARBE } from "../../../fahrzeug/farben.ts";
import { ellipse, feld, pfad, reihe, svg, waagrecht, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich, stumpf } from "../../../fahrzeug/stile.ts";
import { beiAnteilen, gestrichelt, kraeftig, querweg, wege, zart } from "../../striche.ts";
import type { Zufall } from "../../typen.ts";
import { tiefer, type Wagenfarben } from "../../wagenfarben.ts";
import { geladene } from "../anteil.ts";
import { KANTHOLZ, zeichneKanthoelzer, zeichneSpannkette } from "./sicherung.ts";

/**
 * Each layer takes three random values in a fixed order: bark, left end, right end. Fewer layers
 * therefore leave the lower trunks unchanged for the same sequence.
 */
function zeichneStaemme(von: number, bis: number, boden: number, f: Tagesfarben, zufall: Zufall, lagen: number) {
  const daempfe = holeDaempfung(f);
  return wiederhole(lagen, (lage) => {
    const rinde = daempfe(zufall() < 0.5 ? "#6d4f35" : "#7a5a3c");
    // The random part moves each end by up to 0.8; the extra 0.3 per layer makes upper trunks
    // shorter on average.
    const links = von + 0.2 + 0.8 * zufall() + 0.3 * lage;
    const rechts = bis - 0.2 - 0.8 * zufall() - 0.3 * lage;
    // This is the middle of the trunk, not its top. Trunks are 3 thick at a spacing of 2.7, so
    // each overlaps the one below by 0.3.
    const y = boden - 1.7 - 2.7 * lage;
    const risse = [querweg(links + 1.5, rechts - 2.5, y - 0.5), querweg(links + 3, rechts - 1.5, y + 0.5)];
    return [
      feld(links, rechts, y - 1.5, y + 1.5, kraeftig(rinde), 1.5),
      wege(risse, gestrichelt(stumpf(UMRISS_FARBE, 0.16, 0.5), "2.2 0.8")),
      [links + 0.7, rechts - 0.7].map((x) => ellipse(x, y, 0.5, 1.25, flaeche(daempfe("#d6ae78")))),
    ];
  });
}

function zeichneStabstahl(von: number, bis: number, boden: number, f: Tagesfarben, wf: Wagenfarben, lagen: number) {
  return wiederhole(lagen, (lage) => {
    // Every layer rests on timbers of its own, so the bars lie `KANTHOLZ` above this line, and the
    // next set of timbers starts 1.8 higher.
    const auflage = boden - 1.8 * lage;
    const oben = auflage - KANTHOLZ - 1.1;
    return [
      zeichneKanthoelzer(beiAnteilen(von, bis, 0.1, 0.35, 0.65, 0.9), auflage, wf),
      feld(von + 0.5, bis - 0.5, oben, oben + 1.1, zart(tiefer(f.metall, 0.35))),
      waagrecht(von + 0.8, bis - 0.8, oben + 0.3, strich(f.metall, 0.2)),
    ];
  });
}

function zeichnePlane(von: number, bis: number, boden: number, f: Tagesfarben): string {
  const daempfe = holeDaempfung(f);
  const [links, rechts] = [von + 1.2, bis - 1.2];
  // Turns a fraction of the length and a height above the floor into a point: from 10 to 50,
  // `bei(0.5, 9.5)` lies at x 30, 9.5 above `boden`. Points made this way move with the length but
  // keep their height.
  const bei = (anteil: number, hoehe: number) => svg`${von + anteil * (bis - von)} ${boden - hoehe}`;
  // The corners keep fixed distances from the ends, while the hump in the middle is set by
  // fractions. A shorter cover therefore squeezes the hump but not the corners.
  const umriss =
    svg`M${links} ${boden}L${links + 0.8} ${boden - 7.5}Q${links + 1} ${boden - 9.5} ${links + 3.5} ${boden - 9.5}` +
    `Q${bei(0.3, 8.9)} ${bei(0.5, 9.5)}Q${bei(0.55, 11)} ${bei(0.62, 11)}Q${bei(0.7, 11)} ${bei(0.76, 9.7)}` +
    svg`L${rechts - 3.5} ${boden - 9.3}Q${rechts - 1} ${boden - 9.3} ${rechts - 0.8} ${boden - 7.5}L${rechts} ${boden}Z`;
  const falten = [0.18, 0.5, 0.8].map((x) => `M${bei(x, 9)}Q${bei(x - 0.03, 5)} ${bei(x - 0.01, 1.5)}`);
  // One rope runs over the middle and down to both ends, two more hang straight down at 0.3 and
  // 0.7 of the length.
  const seile = [
    svg`M${links + 0.3} ${boden - 1.5}L${bei(0.5, 9.5)}L${rechts - 0.3} ${boden - 1.5}`,
    `M${bei(0.3, 9.2)}L${bei(0.3, 0)}M${bei(0.7, 10.6)}L${bei(0.7, 0)}`,
  ];
  return reihe(
    pfad(umriss, kraeftig(daempfe("#6d6a4e"))),
    wege(falten, strich(UMRISS_FARBE, 0.25, 0.4)),
    wege(seile, strich(daempfe("#b39b6b"), 0.32)),
  );
}

export function zeichneRegelladung(
  gut: string,
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  zufall: Zufall,
  wf: Wagenfarben,
  anteil = 1,
): string {
  // Counts layers for wood and steel, but for other goods the quarters of the length that are
  // covered: at a share of 0.5 the cover ends halfway along the wagon, at full height.
  const lagen = (volle: number) => geladene(volle, anteil);
  const ketten = (hoehe: number) =>
    beiAnteilen(von, bis, 0.3, 0.7).map((x) => zeichneSpannkette(x, boden - hoehe, boden, f));
  // The chains sink with the pile: a share of 0.5 leaves 2 of 3 layers and a chain height of about
  // 5.73 instead of 8.6. The trunks are drawn first so that the chains lie over them.
  if (gut === "Holz") return reihe(zeichneStaemme(von, bis, boden, f, zufall, lagen(3)), ketten((8.6 * lagen(3)) / 3));
  // At the same share, 2 of 4 layers remain and the chains reach 3.75.
  if (gut === "Stahl") return reihe(zeichneStabstahl(von, bis, boden, f, wf, lagen(4)), ketten((7.5 * lagen(4)) / 4));
  // Unter der Plane stehen vier Maschinen hintereinander.
  return zeichnePlane(von, von + ((bis - von) * lagen(4)) / 4, boden, f);
}
