// Zeichnet ein Stück des Blatts: Land, Wasser, Gleise und Punkte. Namen und die eigene Fahrt liegen darüber.
import { begrenze } from "../../zug/grund/zahlen.ts";
import type { Kartenfarben } from "./kartenfarben.ts";
import type { Kartenboden, Kartengewaesser, Kartennetz } from "./kartennetz.ts";
import { BENANNT, BESUCHT, GEMELDET, type Kartenwissen, UNBEKANNT } from "./kartenwissen.ts";
import { type Rahmen, trifft, type Zug } from "./projektion.ts";

/**
 * The arrays in wissen are read with the same index as netz.gleise and netz.orte, so wissen has to
 * be built from the very netz it is stored with.
 */
export interface Kartenblatt {
  netz: Kartennetz;
  boden: Kartenboden;
  wissen: Kartenwissen;
  farben: Kartenfarben;
}

/** Punkte, die näher beisammen liegen, sieht niemand auseinander. */
const NAHT_PX = 0.7;
/**
 * Must exceed the widest reach of a stroke or point, or shapes would be cut at tile seams. The
 * largest visited point reaches 4.4 * 1.25 + 1.2 + 0.85 = 7.55 pixels from its centre.
 */
const RAND_PX = 8;
/** Fahrdraht liegt als blauer Saum unter dem Gleis. */
const DRAHT_BREITE = 5;
const LAENDER_BIS = 5;

/** Strichstärke wächst mit dem Maßstab. */
export const strichstaerke = (massstab: number) => Math.max(0.75, Math.min(1.5, massstab / 7.5));

/** Ab welchem Gewicht ein Ort bei diesem Maßstab einen Namen bekommt. */
export const namenAb = (massstab: number) => Math.min(7.6, 7.3 - 1.15 * Math.log2(massstab / 0.85));
/**
 * Points appear 1.1 weight units before their names. At scale 0.85 names start at weight 7.3 and
 * points at 6.2. Kartenbild.findeUnter subtracts the same 1.1, so both values have to change
 * together.
 */
const PUNKT_VOR_NAME = 1.1;

/**
 * Indexed by rang; index 0 is a filler, as zeichnePunkte starts at rang 1.
 */
const PUNKT_PX = [0, 1.6, 2.2, 3.2, 4.4];

/**
 * At scale 3 the factor is 0.75 + 0.1 = 0.85, which gives rang 4 a radius of 3.74 pixels. From
 * about scale 8.6 the factor stays at 1.25.
 */
export const punktRadius = (rang: number, massstab: number) =>
  PUNKT_PX[rang] * Math.min(1.25, strichstaerke(massstab) + 0.1);

/** Legt einen Zug in den Pfad des Stifts, in Bildpunkten ab der linken oberen Ecke des Stücks. */
export function legeZug(stift: CanvasRenderingContext2D, zug: Zug, massstab: number, x0: number, y0: number): void {
  // Converted to sheet units and squared, so the loop needs no square root. At scale 2 this is
  // 0.35 squared, or 0.1225.
  const naht = (NAHT_PX / massstab) ** 2;
  // Coordinates lie flat as x, y, x, y. From here on x and y hold the last point drawn, not the
  // last one read.
  let x = zug[0];
  let y = zug[1];
  stift.moveTo(x * massstab - x0, y * massstab - y0);
  const ende = zug.length - 2;
  for (let i = 2; i <= ende; i += 2) {
    const dx = zug[i] - x;
    const dy = zug[i + 1] - y;
    // Because the distance counts from the last drawn point, many tiny steps add up until one is
    // drawn. The final point is exempt, so that adjoining lines still meet.
    if (i < ende && dx * dx + dy * dy < naht) continue;
    x = zug[i];
    y = zug[i + 1];
    stift.lineTo(x * massstab - x0, y * massstab - y0);
  }
}

/**
 * An empty strich means a solid line.
 */
interface Gleisart {
  breite: number;
  strich: readonly number[];
}

/** Fernbahnen tragen das Bild aus der Ferne; von nahem ist jede Hauptbahn gleich stark. */
function gleisart(stufe: number, fern: boolean, massstab: number): Gleisart {
  const g = strichstaerke(massstab);
  // The pen has round caps, which lengthen a dash by the line width. At scale 2 a dash of 1
  // therefore looks about 2 pixels long and its gap about 2.5.
  if (stufe === 0) return { breite: 1.3 * g, strich: massstab < 2 ? [] : [1, 3.5] };
  if (stufe === 1) return { breite: 1.1 * g, strich: [] };
  if (fern) return { breite: 2.5 * g, strich: [] };
  // The argument runs from 0 at scale 3 to 1 at scale 15. A factor of 1 gives 1.1 + 1.4 = 2.5, the
  // width of the long-distance lines above.
  const nah = begrenze((massstab - 3) / 12);
  return { breite: (1.1 + 1.4 * nah) * g, strich: [] };
}

/**
 * This is also the painting order: the last entry ends up on top where lines cross. The second
 * value matters for stufe 2 alone.
 */
const GLEISARTEN = [
  [0, false],
  [1, false],
  [2, false],
  [2, true],
] as const;

/**
 * x0 and y0 are the tile's corner in pixels of the whole sheet at this scale. The layers cover one
 * another, so their order counts; the edge comes last because it paints over whatever reaches
 * beyond the sheet.
 */
export function zeichneKachel(
  stift: CanvasRenderingContext2D,
  blatt: Kartenblatt,
  massstab: number,
  x0: number,
  y0: number,
  groesse: number,
): void {
  const rand = RAND_PX / massstab;
  // The frames of the paths are in sheet units, so the tile is converted back. With x0 = 512,
  // scale 2 and size 512 it spans 256 to 512, plus 4 on either side.
  const stueck: Rahmen = {
    links: x0 / massstab - rand,
    oben: y0 / massstab - rand,
    rechts: (x0 + groesse) / massstab + rand,
    unten: (y0 + groesse) / massstab + rand,
  };
  stift.fillStyle = blatt.farben.papier;
  // Kachelschicht hands in used canvases again, so the old picture has to be painted over first.
  stift.fillRect(0, 0, groesse, groesse);
  stift.lineJoin = stift.lineCap = "round";
  zeichneBoden(stift, blatt, massstab, x0, y0, stueck);
  zeichneGleise(stift, blatt, massstab, x0, y0, stueck);
  zeichnePunkte(stift, blatt, massstab, x0, y0, stueck);
  zeichneBlattrand(stift, blatt, massstab, x0, y0);
}

/** Die Karte ist ein Blatt auf dem Tisch: um das Land läuft eine Doppellinie, dahinter liegt der Tisch. */
function zeichneBlattrand(
  stift: CanvasRenderingContext2D,
  { boden: { blatt }, farben }: Kartenblatt,
  massstab: number,
  x0: number,
  y0: number,
): void {
  const links = blatt.links * massstab - x0;
  const oben = blatt.oben * massstab - y0;
  const breite = (blatt.rechts - blatt.links) * massstab;
  const hoehe = (blatt.unten - blatt.oben) * massstab;
  stift.beginPath();
  // Under the even-odd rule the inner rectangle becomes a hole in the huge outer one, so the table
  // colour lands outside the sheet only.
  stift.rect(links - 1e5, oben - 1e5, breite + 2e5, hoehe + 2e5);
  stift.rect(links, oben, breite, hoehe);
  stift.fillStyle = farben.tisch;
  stift.fill("evenodd");
  stift.strokeStyle = farben.leise;
  stift.lineWidth = 2.5;
  stift.strokeRect(links, oben, breite, hoehe);
  stift.lineWidth = 1;
  stift.strokeRect(links + 6, oben + 6, breite - 12, hoehe - 12);
}

function zeichneBoden(
  stift: CanvasRenderingContext2D,
  { boden, farben }: Kartenblatt,
  massstab: number,
  x0: number,
  y0: number,
  stueck: Rahmen,
): void {
  // Collects the whole list in one path. Rings inside other rings can then be left out by an
  // even-odd fill, which separate fills could not do.
  const lege = (liste: readonly Kartengewaesser[]) => {
    stift.beginPath();
    for (const { zuege, rahmen } of liste) {
      if (trifft(rahmen, stueck)) for (const zug of zuege) legeZug(stift, zug, massstab, x0, y0);
    }
  };
  const ziehe = (liste: readonly Kartengewaesser[], farbe: string, breite: number, strich: readonly number[] = []) => {
    lege(liste);
    stift.strokeStyle = farbe;
    stift.lineWidth = breite;
    stift.setLineDash([...strich]);
    stift.stroke();
  };
  const g = strichstaerke(massstab);
  lege(boden.meer);
  stift.fillStyle = farben.see;
  stift.fill("evenodd");
  // Von nahem sind diese Umrisse zu grob.
  if (massstab < LAENDER_BIS) ziehe(boden.laender, farben.land, 1);
  ziehe(boden.grenzen, farben.land, 2.2, [7, 4, 1, 4]);
  if (massstab > 1.5) ziehe(boden.fluesse, farben.see, 1.7 * g);
  // The fill colour is still the one set for the sea, since ziehe changes stroke settings only.
  lege(boden.seen);
  stift.fill();
  // At small scales the dashes of the borders would otherwise carry over to the overhead wire.
  stift.setLineDash([]);
}

function zeichneGleise(
  stift: CanvasRenderingContext2D,
  { netz, wissen, farben }: Kartenblatt,
  massstab: number,
  x0: number,
  y0: number,
  stueck: Rahmen,
): void {
  // Preselected once for the passes below. Tracks with state 2 are dropped here and so get no wire
  // either.
  const hier: number[] = [];
  for (let i = 0; i < netz.gleise.length; i++) {
    if (wissen.gleise[i] !== 2 && trifft(netz.gleise[i].rahmen, stueck)) hier.push(i);
  }
  stift.beginPath();
  for (const i of hier) if (wissen.draht[i]) legeZug(stift, netz.gleise[i].zug, massstab, x0, y0);
  stift.strokeStyle = farben.wasser;
  stift.lineWidth = DRAHT_BREITE * strichstaerke(massstab);
  stift.stroke();
  // Bekanntes zuletzt: es liegt über dem Blassen.
  for (const bekannt of [0, 1]) {
    stift.strokeStyle = bekannt ? farben.tinte : farben.blass;
    for (const [stufe, fern] of GLEISARTEN) {
      const { breite, strich } = gleisart(stufe, fern, massstab);
      stift.beginPath();
      let leer = true;
      for (const i of hier) {
        const gleis = netz.gleise[i];
        // One path per state and kind allows a single stroke for many tracks. fern is compared for
        // stufe 2 only, otherwise long-distance tracks of lower stufe would vanish.
        if (wissen.gleise[i] !== bekannt || gleis.stufe !== stufe || (stufe === 2 && gleis.fern !== fern)) continue;
        legeZug(stift, gleis.zug, massstab, x0, y0);
        leer = false;
      }
      if (leer) continue;
      stift.lineWidth = breite;
      stift.setLineDash([...strich]);
      stift.stroke();
    }
  }
  stift.setLineDash([]);
}

function zeichnePunkte(
  stift: CanvasRenderingContext2D,
  { netz, wissen, farben }: Kartenblatt,
  massstab: number,
  x0: number,
  y0: number,
  stueck: Rahmen,
): void {
  const ab = namenAb(massstab) - PUNKT_VOR_NAME;
  const hier: number[] = [];
  for (let i = 0; i < netz.orte.length; i++) {
    const { x, y, gewicht } = netz.orte[i];
    if (x < stueck.links || x > stueck.rechts || y < stueck.oben || y > stueck.unten) continue;
    // Reported and visited places show at any scale, whatever their weight. The comparison relies
    // on the states being ordered numbers.
    if (gewicht >= ab || wissen.orte[i] >= GEMELDET) hier.push(i);
  }
  // Painted in this order, so a visited place covers its less known neighbours.
  const arten: [stand: number, rand: string, fuellung: string][] = [
    [UNBEKANNT, farben.blass, farben.papier],
    [BENANNT, farben.leise, farben.papier],
    [GEMELDET, farben.besucht, farben.papier],
    [BESUCHT, farben.papier, farben.besucht],
  ];
  for (const [stand, rand, fuellung] of arten) {
    stift.fillStyle = fuellung;
    stift.strokeStyle = rand;
    // Je Rang ein Pfad: so bleibt es bei wenigen Strichen.
    for (let rang = 1; rang <= 4; rang++) {
      // The outline of visited places has the paper colour and eats into the disc by half its
      // width; the larger radius makes up for that.
      const r = punktRadius(rang, massstab) + (stand === BESUCHT ? 1.2 : 0);
      let leer = true;
      stift.beginPath();
      for (const i of hier) {
        const ort = netz.orte[i];
        if (wissen.orte[i] !== stand || ort.rang !== rang) continue;
        const x = ort.x * massstab - x0;
        const y = ort.y * massstab - y0;
        // Without this move the path would join one circle to the next with a straight line.
        stift.moveTo(x + r, y);
        // An end angle of 7 exceeds a full turn of about 6.28, so the circle closes.
        stift.arc(x, y, r, 0, 7);
        leer = false;
      }
      if (leer) continue;
      stift.lineWidth = rang > 2 ? 1.7 : 1.2;
      stift.fill();
      stift.stroke();
    }
  }
}
