// Tiere hinter den Latten des Viehwagens. Großvieh steht am Boden, Kleinvieh in zwei Stockwerken, Geflügel in Körben.
import { holeDaempfung, mischeFarbe } from "../../fahrzeug/farben.ts";
import { BEIDSEITS, ellipse, feld, kreis, pfad, reihe, svg, wiederhole } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../fahrzeug/stile.ts";
import { feldmitten } from "../../stift/teilung.ts";
import { beiAnteilen, hochweg, mitUmriss, wege, zart } from "../striche.ts";
import type { Zufall } from "../typen.ts";
import { eintragIn } from "../wagenart.ts";
import { tiefer, type Wagenfarben } from "../wagenfarben.ts";
import { geladene } from "./anteil.ts";

/**
 * A place for one animal or basket. Heights are negative above the rails, so a higher deck has a
 * smaller boden.
 */
interface Stelle {
  x: number;
  /** worauf das Tier steht */
  boden: number;
  /** -1 nach vorn, 1 nach hinten */
  blick: number;
}

/**
 * The shared signature lets zeichneVieh call whichever animal the cargo asks for. Cattle and
 * horses do not read boden and stand at fixed heights, so they belong on the wagon floor; the
 * others measure upwards from boden.
 */
type Tierzeichner = (stelle: Stelle, f: Tagesfarben, zufall: Zufall) => string;

/**
 * zufall must return values from 0 up to but not including 1: with three entries, 0.7 gives index
 * 2, while 1 would point past the end. An empty list yields undefined.
 */
const waehle = <T>(liste: readonly T[], zufall: Zufall): T => liste[Math.floor(zufall() * liste.length)];

/**
 * The path stops half a stroke width above boden, which leaves room for a line end of that radius.
 * With boden -13.2 and dicke 0.8 it ends at -13.6.
 */
const zeichneBeine = (stellen: readonly number[], oben: number, boden: number, farbe: string, dicke: number) =>
  wege(
    stellen.map((x) => hochweg(x, oben, boden - dicke / 2)),
    strich(farbe, dicke),
  );

/**
 * A coat without fleck is allowed and means a plain animal.
 */
const RINDERFELLE = [
  { farbe: "#8b7b69" },
  { farbe: "#b0643a", fleck: "#ece5d6" },
  { farbe: "#2e2724", fleck: "#ece5d6" },
];

/**
 * Later shapes cover earlier ones: the body hides the tops of the legs, the patch lies on the
 * body, and the muzzle lies on the head. The leg offsets are added to x directly and are not
 * mirrored with blick.
 */
const zeichneRind: Tierzeichner = ({ x, blick }, f, zufall) => {
  const daempfe = holeDaempfung(f);
  const fell = waehle(RINDERFELLE, zufall);
  const farbe = daempfe(fell.farbe);
  // Stays undefined for the plain coat. Then no patch is drawn, and the muzzle takes a paler mix
  // of the coat colour instead.
  const fleck = fell.fleck && daempfe(fell.fleck);
  // Mirrors a distance along the body. With x = 20, the head at bei(5.9) lies at 25.9 for blick 1
  // and at 14.1 for blick -1.
  const bei = (weit: number) => x + weit * blick;
  // The curve after q is relative, so bei cannot mirror it and its horizontal parts are multiplied
  // by blick directly.
  const hoerner = BEIDSEITS.map(
    (s) => svg`M${bei(5.6 + 0.4 * s)} -26.2q${0.7 * s * blick} -0.3 ${0.5 * s * blick} -1.1`,
  );
  // The patch stays inside the body ellipse, whose top lies at -26.2, so it needs no clipping.
  // Changing the ellipse means checking these points again.
  const flecken = svg`M${bei(-0.4)} -26.05Q${bei(0.9)} -23.8 ${bei(-1.2)} -22.2Q${bei(-4.2)} -22 ${bei(-3.8)} -25.2Q${bei(-2.2)} -26 ${bei(-0.4)} -26.05Z`;
  return reihe(
    zeichneBeine([x - 3.3, x - 2.1, x + 2.8, x + 3.8], -21.6, -17.2, farbe, 0.7),
    ellipse(x, -23.6, 5.2, 2.6, zart(farbe)),
    fleck && pfad(flecken, flaeche(fleck)),
    ellipse(bei(5.9), -25.3, 1.6, 1.15, zart(farbe)),
    ellipse(bei(7), -24.85, 0.7, 0.62, flaeche(fleck ?? mischeFarbe(farbe, "#e0d4c0", 0.3))),
    wege(hoerner, strich(daempfe("#d8ccb0"), 0.3)),
  );
};

const PFERDEFELLE = ["#6b3f24", "#2b2420", "#b9b4aa", "#94582c"];

/**
 * Tail and neck are drawn before the body so that it covers their roots. The mane comes after the
 * neck, or the neck would hide it.
 */
const zeichnePferd: Tierzeichner = ({ x, blick }, f, zufall) => {
  const daempfe = holeDaempfung(f);
  const farbe = daempfe(waehle(PFERDEFELLE, zufall));
  const haar = daempfe("#221b17");
  const bei = (weit: number) => x + weit * blick;
  // Both strings form one closed outline: the second goes on with a curve from where the first
  // stops, so the two must stay joined in this order.
  const halsUndKopf =
    svg`M${bei(2.2)} -26.2Q${bei(4.4)} -27.6 ${bei(5.4)} -30.3L${bei(6.3)} -30.5L${bei(8.7)} -27.9` +
    svg`Q${bei(8.6)} -26.9 ${bei(7.7)} -27.2L${bei(6.2)} -28.2Q${bei(5.6)} -25.6 ${bei(4.6)} -23.6Z`;
  return reihe(
    zeichneBeine([x - 3.6, x - 2.6, x + 2.6, x + 3.6], -22.2, -17.2, farbe, 0.75),
    pfad(svg`M${bei(-4.6)} -25.8q${-1.5 * blick} 1 ${-1.1 * blick} 6.4`, strich(haar, 0.9)),
    pfad(halsUndKopf, zart(farbe)),
    ellipse(x, -24.4, 4.9, 2.4, zart(farbe)),
    pfad(svg`M${bei(2)} -26.6Q${bei(4.2)} -27.9 ${bei(5.3)} -30.6`, strich(haar, 0.7)),
    pfad(svg`M${bei(5.6)} -30.3l${0.2 * blick} -1`, strich(farbe, 0.45)),
  );
};

const SCHWEINEFELLE = ["#dba896", "#e2b8a4", "#d39c88"];

/** Der Kopf braucht Platz: Um so viel rückt der Rumpf nach hinten. */
const KOPF = 0.8;

const zeichneSchwein: Tierzeichner = ({ x: mitte, boden, blick }, f, zufall) => {
  // With mitte 20 and blick 1 the body centre moves to 19.2. Body and snout then reach from 15.6
  // to 24.7, roughly even around the given place.
  const x = mitte - KOPF * blick;
  const farbe = holeDaempfung(f)(waehle(SCHWEINEFELLE, zufall));
  const rosa = tiefer(farbe, 0.2);
  const bei = (weit: number) => x + weit * blick;
  return reihe(
    zeichneBeine([x - 2.3, x + 1.9], boden - 2.4, boden, farbe, 0.8),
    ellipse(x, boden - 4, 3.6, 2.2, zart(farbe)),
    ellipse(bei(3.6), boden - 3.9, 1.5, 1.4, zart(farbe)),
    ellipse(bei(5), boden - 3.4, 0.5, 0.7, zart(rosa)),
    pfad(svg`M${bei(2.6)} ${boden - 5.2}l${0.4 * blick} -1l${1.2 * blick} 0.9Z`, zart(rosa)),
    pfad(svg`M${bei(-3.4)} ${boden - 4.8}q${-0.9 * blick} -0.9 ${-0.5 * blick} 0.5`, strich(rosa, 0.25)),
  );
};

const SCHAFFELLE = [
  { wolle: "#ddd3ba", gesicht: "#3a322c" },
  { wolle: "#e6dec9", gesicht: "#cbbba4" },
  { wolle: "#6a5646", gesicht: "#3a322c" },
];
/** Die Wolle als Bausch neben Bausch: Abstand von der Mitte, Höhe und Halbmesser */
const BAEUSCHE = [
  [-2.6, 4.6, 1.4],
  [-1.2, 5.9, 1.5],
  [0.5, 6.1, 1.5],
  [2, 5.3, 1.5],
  [-2, 3.8, 1.5],
  [0, 3.9, 1.7],
  [1.9, 3.9, 1.5],
];

/**
 * Legs and head share the face colour. The fleece goes over the tops of the legs, and the head is
 * drawn after it so that it stays visible in front of the wool.
 */
const zeichneSchaf: Tierzeichner = ({ x: mitte, boden, blick }, f, zufall) => {
  const x = mitte - KOPF * blick;
  const daempfe = holeDaempfung(f);
  const { wolle, gesicht } = waehle(SCHAFFELLE, zufall);
  const vlies = daempfe(wolle);
  // farbe is a complete style here, not a colour string. Both calls must place the same circles,
  // because the second pass hides the outlines that the first leaves inside the fleece.
  const bausch = (farbe: ReturnType<typeof zart>) =>
    BAEUSCHE.map(([weit, hoehe, r]) => kreis(x + weit * blick, boden - hoehe, r, farbe));
  return reihe(
    zeichneBeine([x - 1.9, x + 1.7], boden - 3, boden, daempfe(gesicht), 0.5),
    bausch(mitUmriss(vlies, 0.35)),
    // Darüber ohne Umriss: So bleibt nur der äußere Rand stehen.
    bausch(flaeche(vlies)),
    ellipse(x + 3.9 * blick, boden - 6.3, 1.25, 0.85, zart(daempfe(gesicht))),
    pfad(svg`M${x + 3.2 * blick} ${boden - 6.8}l${-0.9 * blick} 0.5`, strich(daempfe(gesicht), 0.5)),
  );
};

/**
 * hoehe is also the distance between the stacked layers in VIEHARTEN, so a change here moves the
 * whole stack. The length suits six places on 59.6 units, which lie about 9.93 apart.
 */
const KORB = { laenge: 9.9, hoehe: 4 };
/**
 * The pale colour is listed twice and so comes up in half of the draws.
 */
const HUEHNER = ["#efe9dc", "#9a5a2c", "#efe9dc", "#3a322c"];

/**
 * Built from back to front: dark interior, three hens, seven upright bars, then the rims above and
 * below. The bars must follow the hens, or these would seem to sit outside the basket. blick is
 * not used, so the combs point the same way in all baskets.
 */
const zeichneHuehnerkorb: Tierzeichner = ({ x, boden }, f, zufall) => {
  const daempfe = holeDaempfung(f);
  const weide = daempfe("#b08f58");
  // Insets of 0.2 keep neighbouring baskets and layers apart. For x = 10 and boden -13.2 the
  // basket spans 5.25 to 14.75 and starts at -17.
  const [links, rechts, oben] = [x - KORB.laenge / 2 + 0.2, x + KORB.laenge / 2 - 0.2, boden - KORB.hoehe + 0.2];
  const huhn = (mitte: number) => [
    ellipse(mitte, boden - 1.5, 1.5, 1.1, flaeche(daempfe(waehle(HUEHNER, zufall)))),
    kreis(mitte - 1.3, boden - 2.7, 0.45, flaeche(daempfe("#c0302a"))),
  ];
  return reihe(
    feld(links, rechts, oben, boden, mitUmriss(tiefer(weide, 0.6), 0.2)),
    feldmitten(links, rechts, 3).map(huhn),
    wege(
      feldmitten(links, rechts, 7).map((stab) => hochweg(stab, oben, boden)),
      strich(weide, 0.25),
    ),
    [oben, boden - 0.5].map((y) => feld(links, rechts, y, y + 0.5, flaeche(weide))),
  );
};

interface Viehart {
  zeichne: Tierzeichner;
  /** die Mitten der Tiere als Anteile der Wagenlänge, im Wagen mit Bremserhaus weniger */
  plaetze: readonly [lang: readonly number[], kurz: readonly number[]];
  /** Höhen der Stockwerke über dem Boden, das zuerst beladene voran */
  stockwerke: readonly number[];
}

/**
 * Doubles as a marker: zeichneVieh draws the deck when the first entry of stockwerke equals this
 * value. Another kind of cargo whose list starts with 9 would get the deck too.
 */
const ZWISCHENBODEN = 9;
/**
 * Separates the two lists in plaetze by body length: 59.6 units take the first, 49.6 the second.
 */
const LANG_AB = 55;

/**
 * Gives the centres of equal fields as shares: for 5 they are 0.1, 0.3, 0.5, 0.7 and 0.9.
 */
const gleichmaessig = (zahl: number) => wiederhole(zahl, (i) => (i + 0.5) / zahl);

/**
 * Without "as const" the lists would widen to plain arrays and no longer fit the pair that Viehart
 * asks for.
 */
const GROSSVIEH = {
  plaetze: [
    [0.19, 0.5, 0.8],
    [0.24, 0.72],
  ],
  stockwerke: [0],
} as const;
/**
 * The upper deck stands first, so at a given place it is filled before the floor.
 */
const KLEINVIEH = { plaetze: [gleichmaessig(6), gleichmaessig(5)], stockwerke: [ZWISCHENBODEN, 0] } as const;

/**
 * Kept outside the table because it also serves as the fallback for a cargo that VIEHARTEN does
 * not list.
 */
const RINDER: Viehart = { zeichne: zeichneRind, ...GROSSVIEH };
const VIEHARTEN: Readonly<Record<string, Viehart>> = {
  Pferde: { zeichne: zeichnePferd, ...GROSSVIEH },
  Schweine: { zeichne: zeichneSchwein, ...KLEINVIEH },
  Schafe: { zeichne: zeichneSchaf, ...KLEINVIEH },
  Geflügel: {
    zeichne: zeichneHuehnerkorb,
    plaetze: [gleichmaessig(6), gleichmaessig(5)],
    stockwerke: wiederhole(4, (lage) => lage * KORB.hoehe),
  },
};

/**
 * Looks up the kind, turns its shares into places, cuts the list to the load and draws what is
 * left. Cutting before drawing means that empty places use up no random numbers. The deck is drawn
 * before the animals and stays even when no animal is loaded.
 */
export function zeichneVieh(
  gut: string,
  von: number,
  bis: number,
  boden: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  zufall: Zufall,
  anteil: number,
): string {
  const { zeichne, plaetze, stockwerke } = eintragIn(VIEHARTEN, gut) ?? RINDER;
  const mitten = beiAnteilen(von, bis, ...plaetze[bis - von > LANG_AB ? 0 : 1]);
  // The order is place by place, with all decks of a place together. If 6 of 12 pigs are loaded,
  // the first three places are full on both decks and the others empty. The animals at the first
  // place look forward, the rest back.
  const stellen = mitten.flatMap((x, i) =>
    stockwerke.map((hoehe): Stelle => ({ x, boden: boden - hoehe, blick: i === 0 ? -1 : 1 })),
  );
  return reihe(
    stockwerke[0] === ZWISCHENBODEN &&
      feld(von, bis, boden - ZWISCHENBODEN, boden - ZWISCHENBODEN + 0.7, zart(wf.dunkel)),
    stellen.slice(0, geladene(stellen.length, anteil)).map((stelle) => zeichne(stelle, f, zufall)),
  );
}
