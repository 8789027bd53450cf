// Seitenriss einer Lok aus ihrem Datensatz und ihrem Umriss.
import { holeZugtypEigenschaften, type Lokmodell } from "../../../zug/lok/lokModelle";
import { KASTENRISSE } from "./kastenriss";
import {
  BOHLE,
  DM,
  dom,
  fuehrerstand,
  HOHES_RAD,
  radkaesten,
  schlot,
  stehkessel,
  tender,
  zylinderform,
} from "./lokteile";
import { LOKUMRISSE, type Lokumriss } from "./lokumrisse";
import { type Form, kasten, linie, PUFFER_HOEHE, pfad, pufferAm, type Rad, type Riss, type Triebwerk } from "./riss";

/**
 * Fixed height for engines with wheels above HOHES_RAD; lower wheels push the plate up with their
 * own size.
 */
const LAUFBLECH_HOEHE = 138;

/** Der Fuß, auf dem die Rauchkammer steht. */
function sattel(vorn: number, hinten: number, unten: number, oben: number): string {
  const breit = hinten - vorn;
  const [links, rechts] = [vorn + breit * 0.2, hinten - breit * 0.1];
  return pfad`M${links - 8} ${-unten}L${links + 8} ${-oben - 4}H${rechts - 8}L${rechts + 8} ${-unten}Z`;
}

/**
 * Builds the drawing from two sources: the outline gives positions in decimetres, the model gives
 * length, wheel diameter, tender weight and year. Everything is converted to centimetres first,
 * since the parts from lokteile.ts are stacked on shared heights such as blech, boden and
 * scheitel.
 */
function dampflok(umriss: Lokumriss, lok: Lokmodell): Riss {
  const { treib, kessel, kaesten = [], glocke } = umriss;
  // Diameter in millimetres to radius in centimetres: 1000 / 20 = 50, which is also the value
  // without a triebwerk.
  const r = (lok.triebwerk?.treibrad_mm ?? 1000) / 20;
  const lokEnde = umriss.laenge * DM;
  const ende = lok.laenge_mit_tender_m * 100;
  // A tender needs its own weight in the data and more than 150 cm behind the engine; otherwise
  // the engine gets the rear buffers itself.
  const hatTender = lok.gewicht_anhaenger_fix_kg > 0 && ende - lokEnde > 150;

  const treibraeder = treib.map((x): Rad => ({ x: x * DM, r }));
  const laufraeder = (umriss.lauf ?? []).map(([x, radius]): Rad => ({ x: x * DM, r: radius * DM }));
  // The plate clears low wheels by 12: r = 50 gives 112. At r = 70 it stays at 138, below the
  // wheel top of 140, and radkaesten covers what sticks out. The comparison must match the one
  // there.
  const blech = r > HOHES_RAD ? LAUFBLECH_HOEHE : 2 * r + 12;
  const boden = blech + 9;

  const [vorn, rohrwand, kesselende, achse, radius] = kessel.map((zahl) => zahl * DM);
  const [scheitel, bauch] = [achse + radius, achse - radius];
  const hinten = hatTender ? lokEnde - 15 : lokEnde - BOHLE;
  // The firebox takes the rear 24 % of the barrel: from 200 to 600 it starts at 504.
  const feuerbuechse = kesselende - (kesselende - rohrwand) * 0.24;

  const formen: Form[] = [
    { ton: "rahmen", d: kasten(BOHLE, hinten, blech - 26, blech + 2) },
    ...pufferAm(BOHLE, 0),
    { ton: "bohle", d: kasten(BOHLE - 10, BOHLE + 4, PUFFER_HOEHE - 24, Math.max(blech, PUFFER_HOEHE + 22)) },
  ];
  if (!hatTender) {
    formen.push(...pufferAm(lokEnde - BOHLE, ende), {
      ton: "bohle",
      d: kasten(lokEnde - BOHLE - 4, lokEnde - BOHLE + 10, PUFFER_HOEHE - 24, Math.max(blech, PUFFER_HOEHE + 22)),
    });
  }
  // A radius of 0 in the outline stands for an upright boiler, which stehkessel draws with its own
  // chimney.
  if (radius > 0) {
    formen.push(
      ...schlot([umriss.schlot[0] * DM, umriss.schlot[1] * DM, umriss.schlot[2]], scheitel - 5, radius),
      { ton: "lack", d: kasten(feuerbuechse, kesselende, blech, scheitel - 12, 4) },
      { ton: "lack", d: kasten(rohrwand - 4, kesselende, bauch, scheitel, 4) },
      { ton: "schwarz", d: kasten(vorn, rohrwand, bauch - 5, scheitel + 4, 5) },
      { ton: "schwarz", d: sattel(vorn, rohrwand, blech, bauch) },
      {
        ton: "messing",
        d: [0.28, 0.62]
          .map((teil) =>
            linie(
              [rohrwand + (kesselende - rohrwand) * teil, bauch],
              [rohrwand + (kesselende - rohrwand) * teil, scheitel],
            ),
          )
          .join(""),
        strich: 4,
      },
    );
  } else formen.push(...stehkessel(umriss.schlot, blech));
  // The foot is set 5 below the boiler's crown, so no gap shows where the barrel's edge is
  // rounded.
  for (const aufsatz of umriss.sand ?? []) formen.push({ ton: "lack", d: dom(aufsatz, scheitel - 5) });
  for (const aufsatz of umriss.dome ?? []) formen.push({ ton: "messing", d: dom(aufsatz, scheitel - 5) });
  if (glocke) {
    const [von, bis, oben] = glocke.map((zahl) => zahl * DM);
    const halb = (bis - von) / 2;
    formen.push({
      ton: "messing",
      d: pfad`M${von} ${-blech}V${-oben + halb * 0.9}C${von} ${-oben - 8} ${bis} ${-oben - 8} ${bis} ${-oben + halb * 0.9}V${-blech}Z`,
    });
  }
  for (const [von, bis, oben] of kaesten) {
    const [v, b, o] = [von * DM, bis * DM, oben * DM];
    formen.push({ ton: "lack", d: kasten(v, b, boden, o, 4) });
    // Boxes up to 110 long get no lining.
    if (b - v > 110) formen.push({ ton: "linie", d: kasten(v + 12, b - 12, boden + 12, o - 12, 4), strich: 3 });
  }
  formen.push(...fuehrerstand(umriss.stand, boden), { ton: "schwarz", d: kasten(BOHLE - 4, hinten, blech, boden) });
  formen.push(...radkaesten(treibraeder, boden));

  // The first entry of treib is the driven wheel that the cylinder is aimed at, so the order in
  // the outline matters.
  const triebwerk: Triebwerk = {
    zylinder: null,
    treibrad: treibraeder[0],
    kuppelraeder: treibraeder.map(({ x }) => x),
  };
  if (umriss.zylinder) {
    const [x, hoehe] = umriss.zylinder.map((zahl) => zahl * DM);
    triebwerk.zylinder = [x, hoehe];
    formen.push({ ton: "schwarz", d: zylinderform(x, hoehe, triebwerk.treibrad, lok.triebwerk) });
  }
  const raeder = [...laufraeder, ...treibraeder];
  if (hatTender) {
    const dahinter = tender(lokEnde, ende, lok.jahr);
    formen.push(...dahinter.formen);
    raeder.push(...dahinter.raeder);
  }
  return { laenge: ende, raeder, formen, triebwerk };
}

/**
 * Keeps each drawing for the life of the module. Callers share the object, so changing one in
 * place would alter it for all of them.
 */
const risse = new Map<string, Riss>();

/** Seitenriss einer Baureihe mit ihrem Tender; immer dasselbe Objekt. */
export function lokRiss(id: string): Riss {
  let riss = risse.get(id);
  if (!riss) {
    // hasOwn keeps inherited names such as "toString" from being taken for an entry.
    const eigener = Object.hasOwn(KASTENRISSE, id) ? KASTENRISSE[id]() : undefined;
    // An id without an outline borrows that of hohenz, but still uses its own length, wheels and
    // year from the model.
    const umriss = Object.hasOwn(LOKUMRISSE, id) ? LOKUMRISSE[id] : LOKUMRISSE.hohenz;
    riss = eigener ?? dampflok(umriss, holeZugtypEigenschaften(id));
    risse.set(id, riss);
  }
  return riss;
}
