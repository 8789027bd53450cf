// Die Teile, aus denen ein Seitenriss einer Dampflok besteht.
import type { Triebwerk as Triebwerksdaten } from "../../../zug/lok/lokModelle";
import type { Aufsatz, Lokumriss } from "./lokumrisse";
import { dachbogen, type Form, kasten, linie, PUFFER_HOEHE, pfad, pufferAm, type Rad, type Riss } from "./riss";

/**
 * Centimetres per decimetre: outlines are given in decimetres, drawings in centimetres.
 */
export const DM = 10;
/** Ab hier stehen Treibräder so hoch, dass sie durch das Laufblech in Radkästen ragen. */
export const HOHES_RAD = 64;
/** vom Puffer bis zur Pufferbohle */
export const BOHLE = 45;
const TENDERRAD = 50;

type Zylindermass = Partial<Pick<Triebwerksdaten, "zylinder_mm" | "hub_mm">>;

/** `fuss` ist der Scheitel des Kessels; ein schlanker Kessel trägt einen schlanken Schlot. */
export function schlot([x, oben, form]: Lokumriss["schlot"], fuss: number, kesselradius: number): Form[] {
  // Scales widths but not heights: a boiler radius of 31 halves them, and from 62 upwards they
  // stay full.
  const dick = Math.min(1, kesselradius / 62);
  const kopf = oben - 7;
  // The last step of each shape is at hoehe - 7, which lands exactly on kopf once fuss is added,
  // so the pipe meets the rim without a gap.
  const hoehe = oben - fuss;
  // Halbe Breiten vom Fuß zum Kopf
  const stufen: [breite: number, hoehe: number][] = {
    rohr: [
      [26, 0],
      [20, 18],
      [17, hoehe - 7],
    ] as [number, number][],
    trichter: [
      [20, 0],
      [14, 18],
      [27, hoehe - 7],
    ] as [number, number][],
    kobel: [
      [19, 0],
      [15, hoehe * 0.42],
      [29, hoehe * 0.55],
      [28, hoehe * 0.68],
      [17, hoehe - 7],
    ] as [number, number][],
  }[form];
  const rand = stufen.map(([breite, h]): [number, number] => [breite * dick, fuss + h]);
  // Read before the reversal below, while the last entry is still the top.
  const kranz = rand[rand.length - 1][0] + 5;
  // Runs up the left side and down the right. reverse() changes rand in place, so the left side
  // has to be spread first.
  const umriss = [
    ...rand.map(([breite, h]) => [x - breite, h] as const),
    ...rand.reverse().map(([breite, h]) => [x + breite, h] as const),
  ];
  return [{ ton: "schwarz", d: `${linie(...umriss)}Z${kasten(x - kranz, x + kranz, kopf, oben, 2)}` }];
}

/**
 * The curve's control points lie at oben, so the dome itself ends a little lower: with half width
 * 30 and oben 300 the shoulder is at 274.5 and the top at about 293.6. The foot flares out by 6 on
 * both sides.
 */
export function dom([mitte, breite, hoch]: Aufsatz, fuss: number): string {
  const [x, b, oben] = [mitte * DM, (breite * DM) / 2, hoch * DM];
  const schulter = oben - b * 0.85;
  return pfad`M${x - b - 6} ${-fuss}Q${x - b} ${-fuss - 3} ${x - b} ${-fuss - 14}V${-schulter}C${x - b} ${-oben} ${x + b} ${-oben} ${x + b} ${-schulter}V${-fuss - 14}Q${x + b} ${-fuss - 3} ${x + b + 6} ${-fuss}Z`;
}

/**
 * "offen" and "schild" return early without the curved roof. The other forms share it; anything
 * except "dach" becomes a closed cab with window and door line.
 */
export function fuehrerstand([von, bis, dach, form]: Lokumriss["stand"], boden: number): Form[] {
  const [v, b, d] = [von * DM, bis * DM, dach * DM];
  if (form === "offen") {
    const mitte = (v + b) / 2;
    return [
      {
        ton: "schwarz",
        d: linie([v, boden], [v, d], [b, d], [b, boden]) + linie([mitte, d], [mitte, boden]),
        strich: 5,
      },
    ];
  }
  if (form === "schild") {
    return [
      { ton: "lack", d: kasten(v, v + 9, boden, d, 2) },
      { ton: "lack", d: kasten(v, b, boden, Math.min(d - 70, boden + 90), 3) },
      { ton: "schwarz", d: pfad`M${v - 8} ${-d}h34v-6h-34Z` },
    ];
  }
  const brust = boden + (d - boden) * 0.5;
  const formen: Form[] = [];
  if (form === "dach") {
    formen.push({ ton: "lack", d: kasten(v, b, boden, brust, 3) + kasten(v, v + 22, brust - 5, d) });
    formen.push({ ton: "schwarz", d: kasten(b - 9, b - 4, brust, d) });
  } else {
    // The window starts 24 behind the front wall and ends at 64 % of the cab's length: from 600 to
    // 800 it spans 624 to 728, leaving room for the door line at 744.
    const [links, rechts] = [v + 24, b - (b - v) * 0.36];
    // Gegenläufig umfahren, damit das Fenster ein Loch bleibt.
    const fenster = pfad`M${links} ${-brust}H${rechts}V${-d + 38}Q${(links + rechts) / 2} ${-d + 22} ${links} ${-d + 38}Z`;
    formen.push({ ton: "lack", d: kasten(v, b, boden, d) + fenster });
    formen.push({ ton: "linie", d: linie([rechts + 16, boden + 8], [rechts + 16, d - 14]), strich: 3 });
  }
  formen.push({ ton: "schwarz", d: dachbogen(v - 18, b + 18, d - 3, 11) });
  return formen;
}

/** Halbrunde Radkästen über hohen Rädern. */
export function radkaesten(raeder: readonly Rad[], blech: number): Form[] {
  const hohe = raeder.filter(({ r }) => r > HOHES_RAD);
  if (hohe.length === 0) return [];
  const bogen = ({ x, r }: Rad) => {
    const weit = r + 9;
    // Half the chord where the arch, 9 larger than the wheel, crosses the plate: r = 70 and blech
    // = 147 give √(79² − 77²) ≈ 17.7. If the arch stays below the plate the difference is
    // negative; the 0 avoids NaN and the arch vanishes.
    const halb = Math.sqrt(Math.max(0, weit * weit - (blech - r) ** 2));
    return pfad`M${x - halb} ${-blech}A${weit} ${weit} 0 0 1 ${x + halb} ${-blech}`;
  };
  // The arcs are kept open so that they serve twice: closed with Z for the filled area, and as
  // they are for a line without a bottom edge.
  const d = hohe.map(bogen);
  return [
    { ton: "lack", d: d.map((b) => `${b}Z`).join("") },
    { ton: "linie", d: d.join(""), strich: 3 },
  ];
}

/**
 * Sizes follow from the space between von and bis: above 700 it has three axles, below 350 smaller
 * wheels. The drawbar reaches back to von - 40, overlapping the engine's frame, which ends 15
 * before von.
 */
export function tender(von: number, bis: number, jahr: number): Pick<Riss, "formen" | "raeder"> {
  const laenge = bis - von;
  const achsen = laenge > 700 ? 3 : 2;
  const [links, rechts] = [von + 20, bis - BOHLE];
  const weite = rechts - links;
  const r = laenge < 350 ? 38 : TENDERRAD;
  const boden = 2 * r + 12;
  // Before 1860 the tank is 95 high above its floor, so it ends at 207 with wheels of 50; later
  // ones end at 255 whatever the wheels.
  const oben = jahr < 1860 ? boden + 95 : 255;
  // Spreads the axles from 18 % to 82 % of the body, with a third one at 50 %. Dividing by achsen
  // - 1 needs at least two.
  const raeder = Array.from({ length: achsen }, (_, i) => ({
    x: links + weite * (0.18 + (0.64 * i) / (achsen - 1)),
    r,
  }));
  const formen: Form[] = [
    {
      ton: "schwarz",
      d: pfad`M${links + 22} ${-oben}L${links + 60} ${-oben - 24}L${links + weite * 0.55} ${-oben - 30}L${rechts - 40} ${-oben - 10}L${rechts - 25} ${-oben}Z`,
    },
    { ton: "rahmen", d: kasten(links - 12, rechts + 6, boden - 24, boden + 6) },
    { ton: "lack", d: kasten(links, rechts, boden, oben, 5) },
    { ton: "linie", d: kasten(links + 18, rechts - 18, boden + 16, oben - 18, 4), strich: 3 },
    { ton: "rahmen", d: kasten(von - 40, links, PUFFER_HOEHE + 4, PUFFER_HOEHE + 15) },
    ...pufferAm(rechts, bis),
    { ton: "bohle", d: kasten(rechts, rechts + 12, PUFFER_HOEHE - 22, PUFFER_HOEHE + 22) },
  ];
  return { formen, raeder };
}

/** Zylinder mit seinen Deckeln, auf die Treibachse ausgerichtet. */
export function zylinderform(x: number, hoehe: number, { x: zielX, r: zielH }: Rad, triebwerk?: Zylindermass): string {
  // Missing measures fall back to 400 and 550, giving a half length of 27.5 + 16 = 43.5 and a half
  // thickness of 20 + 6 = 26.
  const { zylinder_mm = 400, hub_mm = 550 } = triebwerk ?? {};
  const [halb, dick] = [hub_mm / 20 + 16, zylinder_mm / 20 + 6];
  // The distance is a divisor below, so the cylinder must not sit exactly on the axle's centre.
  const weite = Math.hypot(zielX - x, zielH - hoehe);
  const [lx, lh] = [((zielX - x) / weite) * halb, ((zielH - hoehe) / weite) * halb];
  // The axis turned by a quarter and rescaled to the half thickness; ecke then reaches each corner
  // with factors of 1 and -1.
  const [qx, qh] = [(-lh / halb) * dick, (lx / halb) * dick];
  const ecke = (l: number, q: number): [number, number] => [x + l * lx + q * qx, hoehe + l * lh + q * qh];
  return `${linie(ecke(-1, -1), ecke(1, -1), ecke(1, 1), ecke(-1, 1))}Z`;
}

/** Der stehende, gegen die Steigung geneigte Kessel der ersten Bergbahnen. */
export function stehkessel([x, oben]: Lokumriss["schlot"], boden: number): Form[] {
  const [mitte, kopf] = [x * DM, oben * DM];
  // The centre line starts 18 behind mitte at the plate and moves 22 forward up to kopf, ending 4
  // in front of it.
  const [fuss, neigung] = [mitte + 18, -22];
  // Draws a slanted section with level ends. All sections take their centre from the same line, so
  // boiler, bands and chimney stay aligned; kopf must differ from boden, as their difference is
  // the divisor.
  const turm = (breite: number, von: number, bis: number) => {
    const lage = (h: number) => fuss + (neigung * (h - boden)) / (kopf - boden);
    return `${linie([lage(von) - breite, von], [lage(bis) - breite, bis], [lage(bis) + breite, bis], [lage(von) + breite, von])}Z`;
  };
  // The boiler takes 66 % of the height and the chimney the rest: from 121 to 421 the change comes
  // at 319.
  const schulter = boden + (kopf - boden) * 0.66;
  return [
    { ton: "lack", d: turm(52, boden, schulter) },
    { ton: "messing", d: turm(54, schulter - 22, schulter - 12) + turm(54, boden + 40, boden + 50) },
    { ton: "schwarz", d: turm(16, schulter, kopf) + turm(22, kopf - 8, kopf) },
  ];
}
