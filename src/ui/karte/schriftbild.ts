// Zeichnet, was über dem Blatt liegt: die Fahrt in Rot, Zeichen und Namen, die einander ausweichen.
import {
  Belegung,
  type Fenster,
  type Namensplatz,
  type Namensschild,
  verteileNamen,
  wirdZerschnitten,
} from "./beschriftung.ts";
import type { Fahrtbild, Kartenzeichen } from "./fahrtbild.ts";
import { type Kartenblatt, legeZug, namenAb, punktRadius, strichstaerke } from "./kachelbild.ts";
import type { Kartenfarben } from "./kartenfarben.ts";
import type { Kartenort } from "./kartennetz.ts";
import { BESUCHT, GEMELDET, UNBEKANNT } from "./kartenwissen.ts";
import type { Zug } from "./projektion.ts";
import { DEPOT_HOCH_PX, ZEICHEN_PX, zeichneZeichen } from "./zeichenbild.ts";

/**
 * A map coordinate becomes a pixel of this piece by multiplying with massstab and then subtracting
 * x0 or y0. The functions below all convert this way, so the corner must belong to the same scale.
 */
export interface Bildstueck {
  massstab: number;
  /** Ecke in Bildpunkten dieses Maßstabs */
  x0: number;
  y0: number;
  breite: number;
  hoehe: number;
  /** der Teil, den der Spieler sieht */
  fenster?: Fenster;
}

/**
 * Indexed by the rank of the place. Entry 0 is no usable size, and the drawing loop in
 * schreibeNamen skips it.
 */
const SCHRIFT_PX = [0, 13, 14, 16, 19];
const ENDE_PX = 22;
const WASSER_PX = 15;
const ZEICHENNAME_PX = 13;
/** Neben dem Zeichen, dann immer weiter darunter und darüber */
const ZEICHENNAME_VERSATZ_PX = [0, 8, -8, 16, -16, 24, -24, 32, -32, 40, -40, 48, -48, 56, -56];
/**
 * The outline is stroked centred on the edge of the letters, so about half of this width shows
 * around them.
 */
const SAUM_PX = 4;

const schriftVon = (px: number, { schrift }: Kartenfarben) => `600 ${px}px ${schrift}`;

/** Namen messen kostet mehr als sie zu setzen. */
const breiten = new Map<string, number>();
/**
 * The key of a stored width holds size and text but not the typeface. Widths measured in another
 * typeface would therefore be reused until the store is emptied.
 */
export const vergissSchriftbreiten = () => breiten.clear();

/**
 * Sets the font of the stift only when the width is not stored yet. Callers cannot know which font
 * is active afterwards and must set their own before they write.
 */
function breiteVon(stift: CanvasRenderingContext2D, text: string, px: number, farben: Kartenfarben): number {
  const marke = `${px}|${text}`;
  let breite = breiten.get(marke);
  if (breite === undefined) {
    stift.font = schriftVon(px, farben);
    breiten.set(marke, (breite = stift.measureText(text).width));
  }
  return breite;
}

/**
 * One place in the picture with x and y already in pixels of the piece; ende marks start, goal or
 * the chosen place, betont a place with goods or a waypoint.
 */
interface Ortszeile {
  ort: Kartenort;
  wissen: number;
  ende: boolean;
  betont: boolean;
  x: number;
  y: number;
}

/** Sagt, wo die Namen der Orte stehen. */
export function zeichneSchriftbild(
  stift: CanvasRenderingContext2D,
  blatt: Kartenblatt,
  fahrtbild: Fahrtbild,
  stueck: Bildstueck,
  bisher: Map<string, number>,
): readonly Namensplatz[] {
  const { farben } = blatt;
  const { massstab, x0, y0, breite, hoehe } = stueck;
  stift.clearRect(0, 0, breite, hoehe);
  // Everything that must stay readable claims its area here, and whoever comes later gets only
  // what is left. The order of the calls below is thus the order of precedence: route, signs,
  // place names, sign names, waters.
  const belegung = new Belegung(breite, hoehe);
  stift.lineJoin = stift.lineCap = "round";
  zeichneFahrt(stift, farben, fahrtbild, stueck);
  // The line is claimed before a name looks for room, so that names keep off the route.
  for (const zug of [fahrtbild.fahrt, fahrtbild.vorschau]) if (zug) belegeZug(belegung, zug, stueck);

  const orte = sammleOrte(blatt, fahrtbild, stueck);
  zeichneOrtspunkte(stift, farben, fahrtbild, orte, massstab);
  const zeichen = fahrtbild.zeichen
    .map((marke) => {
      // The depot sign moves up before its area is claimed, so the claim lies where the sign is
      // drawn and not on the point of the station.
      const hoch = marke.art === "depot" ? DEPOT_HOCH_PX : 0;
      return { ...marke, x: marke.x * massstab - x0, y: marke.y * massstab - y0 - hoch };
    })
    .filter(({ x, y }) => x > 0 && y > 0 && x < breite && y < hoehe);
  for (const { x, y } of zeichen) belegung.belege(x - ZEICHEN_PX, y - ZEICHEN_PX, 2 * ZEICHEN_PX, 2 * ZEICHEN_PX);

  const namen = schreibeNamen(stift, blatt, fahrtbild, orte, stueck, belegung, bisher);
  // The areas were claimed before the names were placed, but the signs are painted only now, so
  // that they lie on top of a name that had to be set regardless.
  for (const marke of zeichen) zeichneZeichen(stift, farben, marke);
  schreibeZeichennamen(stift, farben, zeichen, stueck, belegung);
  schreibeGewaesser(stift, blatt, stueck, belegung);
  return namen;
}

function zeichneFahrt(
  stift: CanvasRenderingContext2D,
  farben: Kartenfarben,
  { fahrt, vorschau }: Fahrtbild,
  { massstab, x0, y0 }: Bildstueck,
): void {
  const g = strichstaerke(massstab);
  const ziehe = (zug: Zug, farbe: string, breite: number, strich: number[] = []) => {
    stift.beginPath();
    legeZug(stift, zug, massstab, x0, y0);
    stift.strokeStyle = farbe;
    stift.lineWidth = breite;
    stift.setLineDash(strich);
    stift.stroke();
  };
  if (fahrt) {
    // The wider stroke in paper colour comes first and leaves a rim of 2 * g on both sides of the
    // route, which sets it off from the lines of the map.
    ziehe(fahrt, farben.papier, 9 * g);
    ziehe(fahrt, farben.fahrt, 5 * g);
  }
  if (vorschau) {
    ziehe(vorschau, farben.papier, 8 * g);
    // With the round line caps set by the caller, a dash of 0.1 becomes a dot 3.4 * g across. The
    // preview is therefore a row of dots and not a dashed line.
    ziehe(vorschau, farben.fahrt, 3.4 * g, [0.1, 7 * g]);
  }
  // The dash pattern stays on the stift; without this reset the rings of the places and the
  // outlines of the names would be dotted too.
  stift.setLineDash([]);
}

function belegeZug(belegung: Belegung, zug: Zug, { massstab, x0, y0, breite, hoehe }: Bildstueck): void {
  const SCHRITT_PX = 4;
  for (let i = 2; i < zug.length; i += 2) {
    const ax = zug[i - 2] * massstab - x0;
    const ay = zug[i - 1] * massstab - y0;
    const dx = zug[i] * massstab - x0 - ax;
    const dy = zug[i + 1] * massstab - y0 - ay;
    // The steps are at most 4 px long and each claims a square of 4 px, so the claimed band has no
    // gaps: a piece of 10 px gets 3 steps and 4 squares. At least one step keeps the division
    // below from being 0 / 0 when two points coincide.
    const schritte = Math.max(1, Math.ceil(Math.hypot(dx, dy) / SCHRITT_PX));
    // Pieces wholly beside the picture are dropped before the loop, which would otherwise walk
    // through long stretches that claim nothing.
    if (Math.max(ax, ax + dx) < 0 || Math.min(ax, ax + dx) > breite) continue;
    if (Math.max(ay, ay + dy) < 0 || Math.min(ay, ay + dy) > hoehe) continue;
    for (let k = 0; k <= schritte; k++) {
      const x = ax + (dx * k) / schritte;
      const y = ay + (dy * k) / schritte;
      if (x >= 0 && y >= 0 && x < breite && y < hoehe) belegung.belege(x - 2, y - 2, 4, 4);
    }
  }
}

/** Die Orte im Bild, die einen Namen bekommen könnten; die wichtigsten zuerst. */
function sammleOrte(
  { netz, wissen }: Kartenblatt,
  { enden, halte, gewaehlt, wegpunkte, waren }: Fahrtbild,
  { massstab, x0, y0, breite, hoehe }: Bildstueck,
): Ortszeile[] {
  const ab = namenAb(massstab);
  const vorn: Ortszeile[] = [];
  const mitte: Ortszeile[] = [];
  const rest: Ortszeile[] = [];
  for (let i = 0; i < netz.orte.length; i++) {
    const ort = netz.orte[i];
    const x = ort.x * massstab - x0;
    const y = ort.y * massstab - y0;
    if (x < 0 || y < 0 || x > breite || y > hoehe) continue;
    const { schluessel } = ort;
    const ende = enden.has(schluessel) || gewaehlt === schluessel;
    const anFahrt = halte.has(schluessel);
    const betont = waren.has(schluessel) || wegpunkte.includes(schluessel);
    // wissen.orte runs parallel to netz.orte: the same index means the same place.
    const kennt = wissen.orte[i];
    // Places that are known well enough or lie on the route appear earlier when zooming in. With
    // ab = 3 a place of weight 2 counts as 3.4 and stays, while without the bonus it drops out.
    // Ends and emphasised places skip the threshold altogether.
    const nachlass = kennt >= GEMELDET || anFahrt ? 1.4 : 0;
    if (!ende && !betont && ort.gewicht + nachlass < ab) continue;
    const zeile = { ort, wissen: kennt, ende, betont, x, y };
    (ende ? vorn : betont || anFahrt ? mitte : rest).push(zeile);
  }
  // Within each group the order of the net remains. The order counts twice: the points are painted
  // from back to front of this list, and the names are handed on for placing in it.
  return [...vorn, ...mitte, ...rest];
}

function zeichneOrtspunkte(
  stift: CanvasRenderingContext2D,
  farben: Kartenfarben,
  { halte, waren, enden, wegpunkte, gewaehlt }: Fahrtbild,
  orte: readonly Ortszeile[],
  massstab: number,
): void {
  const punkt = (x: number, y: number, r: number, fuellung: string, rand: string, breite: number) => {
    stift.beginPath();
    // 7 is more than a full turn of about 6.28, so the circle closes.
    stift.arc(x, y, r, 0, 7);
    stift.fillStyle = fuellung;
    stift.fill();
    stift.lineWidth = breite;
    stift.strokeStyle = rand;
    stift.stroke();
  };
  // Backwards, so that the most important places are painted last and cover their neighbours.
  for (const { ort, x, y } of orte.toReversed()) {
    const { schluessel, rang } = ort;
    const ware = waren.get(schluessel);
    // The marks of one place lie over each other, and the later one wins. The disc of an end
    // reaches 8.25 px with its rim and so covers the goods disc (8 px) and the waypoint ring (7.25
    // px).
    if (ware) punkt(x, y, 7, farben[ware], farben.papier, 2);
    if (halte.has(schluessel)) punkt(x, y, punktRadius(rang, massstab) + 0.4, farben.papier, farben.fahrt, 1.7);
    if (wegpunkte.includes(schluessel)) punkt(x, y, 5.5, farben.papier, farben.fahrt, 3.5);
    if (enden.has(schluessel)) punkt(x, y, 7, farben.fahrt, farben.papier, 2.5);
    else if (schluessel === gewaehlt) {
      punkt(x, y, 8.5, farben.papier, farben.fahrt, 3);
      punkt(x, y, 3.5, farben.fahrt, farben.fahrt, 0.5);
    }
  }
}

function schreibeNamen(
  stift: CanvasRenderingContext2D,
  { farben }: Kartenblatt,
  { nurDiese, wegpunkte, waren }: Fahrtbild,
  orte: readonly Ortszeile[],
  { massstab, fenster }: Bildstueck,
  belegung: Belegung,
  bisher: Map<string, number>,
): readonly Namensplatz[] {
  // The key is the label object itself: verteileNamen hands the labels back in its places, and
  // through them the row with size and emphasis is found again.
  const zeilen = new Map<Namensschild, Ortszeile & { px: number }>();
  for (const zeile of orte) {
    const { ort, wissen, ende, x, y } = zeile;
    // Wer den Ort nicht kennt, liest seinen Namen auch auf der Karte nicht.
    if (wissen === UNBEKANNT) continue;
    const px = ende ? ENDE_PX : SCHRIFT_PX[ort.rang];
    // Measured from the middle of the point. 12 clears the widest mark, the ring of the chosen
    // place, which reaches 10 px with its stroke.
    const abstand = ende || waren.has(ort.schluessel) ? 12 : punktRadius(ort.rang, massstab) + 4;
    const schild = {
      schluessel: ort.schluessel,
      x,
      y,
      abstand: wegpunkte.includes(ort.schluessel) ? Math.max(10, abstand) : abstand,
      breite: breiteVon(stift, ort.name, px, farben),
      hoehe: px,
    };
    zeilen.set(schild, { ...zeile, px });
  }
  // Start und Ziel stehen immer da, große Bahnhöfe wenn es geht; die übrigen lassen auch die Punkte der Nachbarn frei.
  const ebenen: Namensschild[][] = [[], [], []];
  // Level 0 holds the ends, level 1 the places of rank 4, level 2 the rest. They are placed one
  // after the other, so a small place never takes the room of a large one.
  for (const [schild, { ende, ort }] of zeilen) ebenen[ende ? 0 : ort.rang === 4 ? 1 : 2].push(schild);
  const [enden, grosse, uebrige] = ebenen;
  const plaetze = verteileNamen(enden, belegung, bisher, true, fenster);
  // Der Ring um Start, Ziel und Zug deckte sonst den Namen eines Nachbarn zu.
  for (const { x, y } of enden) belegung.belege(x - ENDE_PX / 2, y - ENDE_PX / 2, ENDE_PX, ENDE_PX);
  plaetze.push(...verteileNamen(grosse, belegung, bisher, false, fenster));
  for (const { x, y, ort } of orte) {
    const r = punktRadius(ort.rang, massstab);
    belegung.belege(x - r, y - r, 2 * r, 2 * r);
  }
  plaetze.push(...verteileNamen(uebrige, belegung, bisher, false, fenster));
  // bisher still held the places of the last drawing for the three calls above. Only now may it be
  // replaced by the new ones; names that found no room are not remembered.
  bisher.clear();
  for (const { schild, platz } of plaetze) bisher.set(schild.schluessel, platz);
  stift.textBaseline = "middle";
  stift.lineWidth = SAUM_PX;
  stift.strokeStyle = farben.papier;
  // Nach Größe, weil jeder Wechsel der Schrift Zeit kostet.
  for (const px of [...SCHRIFT_PX.slice(1), ENDE_PX]) {
    stift.font = schriftVon(px, farben);
    for (const { schild, x, y } of plaetze) {
      const zeile = zeilen.get(schild)!;
      if (zeile.px !== px) continue;
      const { ort, wissen, ende, betont } = zeile;
      const waehlbar = !nurDiese || nurDiese.has(ort.schluessel);
      // The outline comes before the fill, otherwise its inner half would eat into the letters.
      stift.strokeText(ort.name, x, y);
      // Dark ink needs both: the place can be chosen, and it is an end, emphasised or visited.
      // Without nurDiese every place counts as choosable.
      stift.fillStyle = waehlbar && (ende || betont || wissen === BESUCHT) ? farben.tinte : farben.leise;
      stift.fillText(ort.name, x, y);
    }
  }
  return plaetze;
}

/** Mitspieler stehen oft im selben Bahnhof: ihre Namen rücken unter oder über den des Orts und untereinander. */
function schreibeZeichennamen(
  stift: CanvasRenderingContext2D,
  farben: Kartenfarben,
  zeichen: readonly Kartenzeichen[],
  { fenster }: Bildstueck,
  belegung: Belegung,
): void {
  stift.textBaseline = "middle";
  stift.lineWidth = SAUM_PX;
  stift.strokeStyle = farben.papier;
  for (const { name, x, y } of zeichen) {
    if (!name) continue;
    const breite = breiteVon(stift, name, ZEICHENNAME_PX, farben);
    // All offsets to the right of the sign are tried before the first one to the left. With x =
    // 100 and a name 40 px wide, the right side starts at 112 and the left one at 48, ending at
    // 88.
    const seiten = [x + ZEICHEN_PX + 3, x - ZEICHEN_PX - 3 - breite];
    const platz = seiten
      .flatMap((links) => ZEICHENNAME_VERSATZ_PX.map((versatz) => [links, y + versatz]))
      .find(([links, mitte]) => {
        const kasten = [links, mitte - ZEICHENNAME_PX / 2, breite, ZEICHENNAME_PX] as const;
        return belegung.istFrei(...kasten) && !(fenster && wirdZerschnitten(fenster, ...kasten));
      });
    // Where no place is free the name is left out; the sign itself is still drawn.
    if (!platz) continue;
    const [links, mitte] = platz;
    // The claim makes the name of the next player in the same station move on to another offset.
    belegung.belege(links, mitte - ZEICHENNAME_PX / 2, breite, ZEICHENNAME_PX);
    stift.font = schriftVon(ZEICHENNAME_PX, farben);
    stift.strokeText(name, links, mitte);
    stift.fillStyle = farben.tinte;
    stift.fillText(name, links, mitte);
  }
}

function schreibeGewaesser(
  stift: CanvasRenderingContext2D,
  { boden, farben }: Kartenblatt,
  { massstab, x0, y0, breite, hoehe, fenster }: Bildstueck,
  belegung: Belegung,
): void {
  stift.font = `italic ${schriftVon(WASSER_PX, farben)}`;
  stift.fillStyle = farben.wasser;
  for (const { name, rahmen } of boden.seen) {
    if (!name) continue;
    const weit = (rahmen.rechts - rahmen.links) * massstab;
    const lang = breiteVon(stift, name, WASSER_PX, farben);
    // The name may be a little wider than the water, but no more: 80 px of lake are too few for a
    // name of 90 px, since 81 would be needed.
    if (weit < lang * 0.9) continue;
    // Set again for each water, because breiteVon switches to the upright font whenever it has to
    // measure.
    stift.font = `italic ${schriftVon(WASSER_PX, farben)}`;
    const mitte = ((rahmen.links + rahmen.rechts) / 2) * massstab - x0;
    const y = ((rahmen.oben + rahmen.unten) / 2) * massstab - y0;
    if (mitte < 0 || mitte > breite || y < 0 || y > hoehe) continue;
    // First centred, then shifted by a fifth and by two fifths of the width of the water. With
    // mitte 300, weit 200 and lang 100 the left edges tried are 250, 210, 290, 170 and 330.
    const x = [0, -0.2, 0.2, -0.4, 0.4]
      .map((versatz) => mitte - lang / 2 + versatz * weit)
      .find(
        (links) =>
          belegung.istFrei(links, y - 8, lang, 16) && !(fenster && wirdZerschnitten(fenster, links, y - 8, lang, 16)),
      );
    // Compared with undefined, because 0 is a valid left edge.
    if (x === undefined) continue;
    belegung.belege(x, y - 8, lang, 16);
    stift.fillText(name, x, y);
  }
}
