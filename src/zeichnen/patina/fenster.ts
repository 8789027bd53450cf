// Vorhänge, Läden und Blumen am Wohnhaus; zerbrochene und vernagelte Scheiben am Werk.
import { skaliereFarbe } from "../stift/farbe.ts";
import { waehleAus, wirksameGuete } from "../stift/kern.ts";
import { feldmitten, je, zaehle } from "../stift/teilung.ts";
import type { Punkt } from "../stift/typen.ts";
import { type Fenster, fugenzahl, type Koerper, koerperVon, type Patina } from "./befund.ts";
import { d, ellipse, fuellung, pfad, RUSS, rechteck, ring, strich, umrandet, viereck, zug } from "./schreiben.ts";

/**
 * The first green stands in the list twice, so an even draw picks it twice as often as another
 * colour.
 */
const LADENFARBEN = ["#4f6b45", "#5d7a52", "#7a3a2e", "#5d6f7a", "#8a6a46", "#cfcabd", "#4f6b45"];
const VORHANG = "#efe3c6";

/** Bei einem Bogenfenster beginnt das ganze Glas erst unter dem Bogen. */
const glaskante = ({ y, w, h, rund }: Fenster) => (rund ? y + Math.min(0.3 * h, 0.5 * w) : y);

/**
 * Divides the glass below the arch into three rows and two or three columns and breaks one pane.
 * The row is 1 or 2, so the top row stays whole.
 */
function zerbrochen({ m, s, licht, zufall }: Patina, fenster: Fenster): string {
  const { x, y, w, h } = fenster;
  const [oben, spalten] = [glaskante(fenster), w > 1.4 * m ? 3 : 2];
  const [spalte, zeile] = [Math.floor(zufall() * spalten), 1 + Math.floor(zufall() * 2)];
  // Turns fractions of the chosen pane into pixels: (0, 0) is its upper left corner, (1, 1) its
  // lower right one. Hole, cracks and the remaining shard thus fit a pane of any size.
  const bei = (u: number, v: number): Punkt => [
    x + ((spalte + u) * w) / spalten,
    oben + ((zeile + v) * (y + h - oben)) / 3,
  ];
  const loch = bei(0.45, 0.42);
  const spruenge = zug([bei(0.15, 0), loch, bei(0, 0.7)]) + zug([loch, bei(1, 0.3)]) + zug([loch, bei(0.62, 1)]);
  return (
    pfad(ring([bei(0, 0), bei(1, 0), bei(1, 1), bei(0, 1)]), fuellung("#2b2622")) +
    pfad(spruenge, `${strich("#d9dee2", 0.35 * s)} opacity="0.8"`) +
    pfad(ring([loch, bei(1, 0.3), bei(1, 0), bei(0.55, 0)]), fuellung(licht, 0.9))
  );
}

function vernagelt({ m, s }: Patina, fenster: Fenster): string {
  const { x, w, h } = fenster;
  const dicke = Math.max(0.12 * m, 0.12 * h);
  // The relative steps run along the top, down by the thickness and back by the same slope, so
  // both long edges stay parallel. A board juts out by 4 % of the window width on either side.
  const brett = (anteil: number, neigung: number, farbe: string) =>
    pfad(
      d`M${x - 0.04 * w} ${glaskante(fenster) + anteil * h}l${1.08 * w} ${neigung * dicke}v${dicke}l${-1.08 * w} ${-neigung * dicke}Z`,
      umrandet(farbe, 0.5 * s),
    );
  return brett(0.25, 0.6, "#8a6a46") + brett(0.62, -0.4, "#7a5c3c");
}

/**
 * A single draw `los` decides among the variants. In a homely building, below 0.16 gives side
 * curtains, below 0.26 a half curtain, below 0.6 a gleam if the drawing is fine enough, and the
 * rest stays empty. Elsewhere the gleam takes the whole range below 0.6.
 */
function hinterDemGlas({ wohnlich, fein }: Patina, fenster: Fenster, los: number): string {
  const { x, y, w, h } = fenster;
  const oben = glaskante(fenster);
  const hoehe = y + h - oben;
  if (wohnlich && los < 0.16) {
    // A negative `b` mirrors the shape, so the same path hangs from the right edge too.
    const schal = (kante: number, b: number) =>
      d`M${kante} ${oben}h${b}q${-0.5 * b} ${hoehe / 2} ${-0.2 * b} ${hoehe}H${kante}Z`;
    return pfad(schal(x, 0.24 * w) + schal(x + w, -0.24 * w), fuellung(VORHANG, 0.8));
  }
  if (wohnlich && los < 0.26) return rechteck(x, y + 0.55 * h, w, 0.45 * h, fuellung(VORHANG, 0.7));
  if (!fein || los >= 0.6) return "";
  const g = 0.22 * Math.min(w, h);
  return pfad(d`M${x + 0.12 * w} ${oben + 0.55 * hoehe}l${g} ${-g}h${0.7 * g}l${-g} ${g}Z`, fuellung("#ffffff", 0.28));
}

function sohlbank({ m, cm, s, boden, flaechen }: Patina, { x, y, w, h }: Fenster): string {
  const unten = y + h;
  if (cm(h) >= 260 || boden - unten <= 0.3 * m) return "";
  // An existing sill is a flat rectangle that begins near the lower edge of the window and spans
  // its width, give or take 6 cm. Without this test a second one would be painted over it.
  const hatSchonEine = flaechen.some(
    (f) =>
      f.y >= unten - 0.06 * m &&
      f.y <= unten + 0.25 * m &&
      f.h < 0.35 * m &&
      f.x <= x + 0.06 * m &&
      f.x + f.w >= x + w - 0.06 * m,
  );
  return hatSchonEine ? "" : rechteck(x - 0.06 * m, unten, w + 0.12 * m, 0.08 * m, umrandet("#c9c1ae", 0.45 * s));
}

/**
 * Looks for bodies about as high as a window, narrower than it and touching one of its sides. One
 * hit at one window is enough, and the caller then hangs no shutters on the whole house.
 */
function hatLaeden({ m, fenster }: Patina, koerper: readonly Koerper[]): boolean {
  return fenster.some(({ x, w, h }) =>
    koerper.some(
      (k) =>
        Math.abs(k.h - h) < 0.2 * h &&
        k.w > 0.15 * w &&
        k.w < 0.9 * w &&
        (Math.abs(k.x + k.w - x) < 0.2 * m || Math.abs(k.x - x - w) < 0.2 * m),
    ),
  );
}

/** Wo die beiden offenen Flügel links beginnen. */
const ladenkanten = ({ m }: Patina, { x, w }: Fenster) => [x - w / 2 - 0.02 * m, x + w + 0.02 * m];

/** Ein offener Flügel liegt auf der Wand seines Fensters, nicht neben dem Erker und nicht auf Quadern oder Türen. */
function liegtAufDerWand(
  { m }: Patina,
  { x, y, w, h, ende }: Fenster,
  links: number,
  koerper: readonly Koerper[],
): boolean {
  const rechts = links + w / 2;
  // Breiter ist schon die Wand einer Gaube.
  const istGewaende = (k: Koerper) => k.x < x && k.x + k.w > x + w && k.w < w + 0.5 * m && k.h < h + 0.8 * m;
  // The bodies come in painting order, so the last match painted before the window is the one
  // visible under the leaf. Surrounds are skipped because a leaf may cover them.
  const grund = koerper.findLast(
    (k) =>
      k.ende < ende &&
      Math.min(k.x + k.w, rechts) - Math.max(k.x, links) > 0.05 * m &&
      Math.min(k.y + k.h, y + h) - Math.max(k.y, y) > 0.2 * h &&
      !istGewaende(k),
  );
  const spiel = 0.03 * m;
  // No body underneath counts as fitting. Otherwise it has to carry window and leaf together: a
  // window from 9 m to 10 m has its left leaf begin at 8.48 m, so a pillar that begins at 8.8 m is
  // too narrow.
  return !grund || (grund.x < Math.min(x, links) + spiel && grund.x + grund.w > Math.max(x + w, rechts) - spiel);
}

function passenLaeden(patina: Patina, eines: Fenster, koerper: readonly Koerper[]): boolean {
  const { m, cm, boden, fenster } = patina;
  const { x, y, w, h } = eines;
  if (cm(h) <= 80 || cm(h) >= 240 || cm(w) >= 160 || boden - y - h <= 0.4 * m) return false;
  // `luecke` is the free wall between two windows. For a 1 m window, gaps up to 0.58 m are too
  // tight. A clearly negative gap means the other window is not on this side; that also keeps a
  // window from blocking itself.
  const zuEng = (luecke: number) => luecke >= -0.01 && luecke <= 0.5 * w + 0.08 * m;
  return (
    !fenster.some((f) => Math.abs(f.y - y) <= 0.5 * h && (zuEng(x - f.x - f.w) || zuEng(f.x - x - w))) &&
    ladenkanten(patina, eines).every((links) => liegtAufDerWand(patina, eines, links, koerper))
  );
}

/** Kann eines der gleichen Fenster einer Reihe keine Läden haben, hat keines welche. */
function fensterMitLaeden(patina: Patina, koerper: readonly Koerper[]): ReadonlySet<Fenster> {
  const { m, fenster } = patina;
  const ohne = fenster.filter((eines) => !passenLaeden(patina, eines, koerper));
  const gleich = (a: Fenster, b: Fenster) =>
    [a.y - b.y, a.w - b.w, a.h - b.h].every((abweichung) => Math.abs(abweichung) < 0.05 * m);
  // A window in `ohne` equals itself and so drops out along with its likes. The set holds the very
  // objects from `fenster`, which the later lookup by identity relies on.
  return new Set(fenster.filter((eines) => !ohne.some((anderes) => gleich(eines, anderes))));
}

function laeden(patina: Patina, fenster: Fenster, farbe: string, geschlossen: boolean): string {
  const { m, s } = patina;
  const { x, y, w, h } = fenster;
  const b = w / 2;
  // Closed leaves cover the two halves of the glass, open ones stand beside it.
  const kanten = geschlossen ? [x, x + b] : ladenkanten(patina, fenster);
  const fluegel = pfad(
    je(kanten, (links) => viereck(links, y, b, h)),
    umrandet(farbe, 0.5 * s),
  );
  if (wirksameGuete("textur") === "leicht") return fluegel;
  // Slats keep at least 9 cm distance. A 1.5 m window gets 12 cm, so 1.2 m of slatted height holds
  // 10 of them.
  const abstand = Math.max(0.09 * m, 0.08 * h);
  const lamellen = je(kanten, (links) =>
    je(zaehle(fugenzahl(0.8 * h, abstand)), (k) => d`M${links + 0.15 * b} ${y + 0.12 * h + k * abstand}h${0.7 * b}`),
  );
  return fluegel + pfad(lamellen, strich(skaliereFarbe(farbe, 0.7), 0.4 * s));
}

function blumenkasten({ m, s }: Patina, { x, y, w, h }: Fenster): string {
  const hoehe = Math.max(0.18 * m, 0.12 * h);
  const stoecke = feldmitten(x + 0.08 * w, x + 0.92 * w, Math.max(3, Math.round(w / (0.22 * m))));
  const tupfen = (mitte: number, hoch: number) => ellipse(mitte, y + h - hoch * hoehe, 0.32 * hoehe, 0.32 * hoehe);
  // The box comes last and hides the lower part of the greenery, whose dots reach below the window
  // edge.
  return (
    pfad(
      je(stoecke, (mitte) => tupfen(mitte, 0.1)),
      fuellung("#3f6b34"),
    ) +
    pfad(
      je(stoecke, (mitte, i) => (i % 2 ? "" : tupfen(mitte, 0.35))),
      fuellung("#c8323a"),
    ) +
    rechteck(x + 0.02 * w, y + h, 0.96 * w, hoehe, umrandet("#7a5233", 0.5 * s))
  );
}

/** Gibt die geschlossenen Läden zurück: sie gehören ans Ende der Zeichnung, über die Sprossen. */
export function belebeFenster(patina: Patina, ohneLaeden: boolean): string {
  const { m, boden, fenster, elemente, zufall, wohnhaus, gewerbe, fein, setze } = patina;
  const ladenfarbe = waehleAus(zufall, LADENFARBEN);
  const koerper = wohnhaus ? koerperVon(elemente) : [];
  // `ohneLaeden` stands last on purpose of order: the draw before it happens either way, so
  // switching shutters off does not shift the random sequence at this point.
  const bekommtLaeden = wohnhaus && !hatLaeden(patina, koerper) && zufall() < 0.75 && !ohneLaeden;
  const mitLaeden = bekommtLaeden ? fensterMitLaeden(patina, koerper) : undefined;
  const kaputt = gewerbe && fenster.length > 3 && zufall() < 0.75 && waehleAus(zufall, fenster);
  // May hit the same window as `kaputt`; the loop then shows it broken, not boarded up. Without a
  // hit both values are `false` or `undefined` and match no window.
  const zugenagelt = gewerbe && fenster.length > 6 && zufall() < 0.35 && waehleAus(zufall, fenster);

  let geschlossene = "";
  for (const eines of fenster) {
    const { x, y, w, h, rund, ende } = eines;
    const los = zufall();
    if (eines === kaputt || eines === zugenagelt) {
      setze(ende, (eines === kaputt ? zerbrochen : vernagelt)(patina, eines));
      continue;
    }
    const sturzschatten = rund ? "" : rechteck(x, y, w, Math.min(0.14 * h, 0.16 * m), fuellung(RUSS, 0.22));
    setze(ende, hinterDemGlas(patina, eines, los) + sturzschatten + sohlbank(patina, eines));
    if (mitLaeden?.has(eines)) {
      // Closed shutters are collected instead of set, and `continue` leaves out the flower box,
      // which would otherwise hang under a shut window.
      if (zufall() < 0.1) {
        geschlossene += laeden(patina, eines, ladenfarbe, true);
        continue;
      }
      setze(ende, laeden(patina, eines, ladenfarbe, false));
    }
    if (wohnhaus && fein && zufall() < 0.12 && boden - y - h > 0.9 * m) setze(ende, blumenkasten(patina, eines));
  }
  return geschlossene;
}
