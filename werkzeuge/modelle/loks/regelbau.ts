// Die Dampflok der Regelbauart. Länge, Treibachse, Zylinder und Kamin kommen aus den Hauptmaßen der Seitenansicht,
// Achsen und Dome aus ihrem Zeichenmodell; ein Entwurf sagt, was sonst auf und neben dem Kessel steht.
import { LOKMASSE_JE_MODELL } from "../../../src/zeichnen/lok/masse/masstabelle.ts";
import type { Feld } from "../baukasten/farben.ts";
import { stufen } from "../baukasten/formen.ts";
import type { Achse, Bauteilliste, Masse, Masssatz, Steuerungsmasse } from "../baukasten/satz.ts";
import { aufsaetzeVon } from "./aufsaetze.ts";
import { baueTender, type Tenderentwurf } from "./tender.ts";
import { achsenVon, bohlenVon, meter } from "./zeichenmasse.ts";

/**
 * x runs from the front buffers backwards and y upwards from the rail. Only what the drawing
 * tables lack is entered here; regelbau joins the two.
 */
export interface Entwurf {
  farben?: Masssatz["farben"];
  /** Mitte, Radius, Anfang der Rauchkammer, Anfang des Stehkessels */
  kessel: [y: number, r: number, rauchkammer: number, stehkessel: number];
  /** mit Holz verschalt und mit Messing gebunden */
  verschalt?: boolean;
  messingbaender?: boolean;
  /** so weit ragt der Stehkessel über den Langkessel; mit `feld` ist er unverkleidet */
  feuerbuechse?: { ueber: number; ecke?: number; feld?: Feld; kuppel?: Feld };
  /**
   * Height of the running plate. Frame, cab floor, side tanks, steps and plates are all reckoned
   * from it, so one change moves them together.
   */
  umlauf: number;
  /**
   * Half the width. The default 1.28 is repeated in fuehrerhaus, aufbauten, schilder and fahrwerk
   * and must stay equal there, or the parts no longer line up.
   */
  halb?: number;
  /**
   * Spread over the drawing's values in kesselgruppe, so an r given here replaces the one derived
   * from schlotRohr.
   */
  kamin: Pick<Masse["kamin"], "form" | "krone"> & { r?: number };
  /** x der Sandbehälter, die die Zeichnung als Dome führt */
  sandrohre?: number[];
  innenzylinder?: boolean;
  aussenrahmen?: boolean;
  /** Wo der Kessel endet und der Stand beginnt, und wo der endet */
  stand: [von: number, bis: number];
  haus?: { traufe: number; fenster: number[][]; tuer?: number[]; eckig?: boolean; stich?: number; luefter?: boolean };
  /**
   * Shapes the open stand and is used for the bruestung only when there is no haus; gelaender also
   * drops the number plate.
   */
  offen?: Pick<Masse["bruestung"], "gelaender" | "hinten" | "brille" | "dach">;
  /** Seitenkästen: von, bis, Oberkante */
  kaesten?: [von: number, bis: number, oben: number][];
  /** Kohlenkasten hinter dem Haus: bis, Oberkante */
  bunker?: [bis: number, oben: number];
  anschrift?: string;
  luft?: boolean;
  tender?: Tenderentwurf;
  /**
   * Appended to the rule-built parts by vereinige, whereas umbau is handed on separately and
   * unmerged.
   */
  dazu?: Bauteilliste;
  umbau?: Bauteilliste;
}

const BRUESTUNG_M = 1.02;
const ZYLINDER_Z = 1.02;

/**
 * A missing gear and the winkelhebel kind both end as "innen"; walschaerts becomes "heusinger",
 * and any other kind falls through to "allan".
 */
function steuerungVon(id: string, { stand, umlauf }: Entwurf): Steuerungsmasse {
  const { steuerung, treibradX, treibradR } = LOKMASSE_JE_MODELL[id];
  if (!steuerung || steuerung.art === "winkelhebel") return { art: "innen" };
  // Offset from the driving axle. The end lies 0.3 ahead of the stand but at least 0.3 ahead of
  // the axle: axle 5, stand 5.44 gives -0.74, while axle 6 would give 0.26 and is held at -0.3.
  const steuerstange = [Math.min(meter(treibradX) - stand[0] - 0.3, -0.3), umlauf - meter(treibradR) + 0.5];
  if (steuerung.art === "walschaerts") {
    return {
      art: "heusinger",
      schwinge: meter(treibradX - steuerung.schwingeX),
      welle: 0.72,
      steuerstange,
      steuerZ: 0.95,
    };
  }
  return { art: "allan", schwinge: meter(treibradX - steuerung.kulisseX), welle: 0.55, neigung: 8.5, steuerstange };
}

function triebwerk(id: string, entwurf: Entwurf): Bauteilliste {
  const {
    treibradX,
    treibradR,
    kurbelR,
    treibstange = 0,
    zylinderAnker,
    zylinderLaenge = 0,
    zylinderBreite = 0,
  } = LOKMASSE_JE_MODELL[id];
  const hub = meter(2 * kurbelR);
  // Without outside cylinders only the coupling rods remain; the stroke is still needed for them.
  if (entwurf.innenzylinder || !zylinderAnker) return { kuppelstangen: { hub } };
  // The drawing counts y downwards, hence the minus sign. Subtracting the wheel radius makes dy
  // relative to the axle centre instead of the rail.
  const [dx, dy] = [meter(zylinderAnker.x - treibradX), meter(-zylinderAnker.y - treibradR)];
  // Distances on the cylinder are measured along the line from axle to anchor. With dx = -3 and dy
  // = 0.2 the direction is about 176.2 degrees and the cover lies at 3.007; a cylinder 0.6 long
  // then spans 2.407 to 3.007.
  const deckel = Math.hypot(dx, dy);
  // Room between cylinder axis and running plate. The 0.25 minimum below keeps the carrier from
  // shrinking to nothing or turning negative when the cylinder sits high.
  const bisUmlauf = entwurf.umlauf - meter(-zylinderAnker.y) - 0.03;
  return {
    triebwerk: {
      richtung: (Math.atan2(dy, dx) * 180) / Math.PI,
      hub,
      stange: meter(treibstange),
      zylinder: [deckel - meter(zylinderLaenge), deckel],
      r: meter(zylinderBreite) / 2,
      z: ZYLINDER_Z,
      traeger: Math.max(0.25, bisUmlauf),
      block: Math.max(0.25, bisUmlauf - 0.02),
      steuerung: steuerungVon(id, entwurf),
    },
  };
}

function kesselgruppe(id: string, entwurf: Entwurf, achsen: readonly Achse[]): Bauteilliste {
  const { kessel, umlauf, stand, feuerbuechse, verschalt, sandrohre = [] } = entwurf;
  const [y, r, rauchVon, stehVon] = kessel;
  const { schlotX = 0, schlotKopfY = 0, schlotRohr = 0 } = LOKMASSE_JE_MODELL[id];
  // Mirrors the smokebox front about the chimney so that the chimney stands in the middle, with at
  // least 0.36 behind it. Front 0.38 and chimney 0.8 give 1.22; with the chimney at 0.5 the
  // minimum wins and gives 0.86.
  const rauchBis = Math.max(2 * meter(schlotX) - rauchVon, meter(schlotX) + 0.36);
  const scheitel = y + r;
  const decke = scheitel + (feuerbuechse?.ueber ?? 0.012);
  const gekuppelt = achsen.filter(({ art }) => art !== "lauf");
  // Finds the coupled wheel nearest to x and returns a point just ahead of its rim: a wheel at 3
  // with radius 0.7 gives 2.285. On a tie the earlier axle stays. reduce has no start value, so a
  // lok without a coupled axle would throw here.
  const vorRad = (x: number) => {
    const rad = gekuppelt.reduce((a, b) => (Math.abs(b.x - x) < Math.abs(a.x - x) ? b : a));
    return rad.x - rad.r * 0.85 - 0.12;
  };
  const kuppel = feuerbuechse?.kuppel;
  const ventilX = (stehVon + stand[0]) / 2 + (kuppel ? 0.2 : -0.1);
  const ventil = { x: ventilX, fuss: decke, hoehe: 0.36, waage: entwurf.haus || kuppel ? undefined : 0.45 };
  // Neighbouring parts overlap on purpose: the barrel starts 0.02 inside the smokebox and ends
  // 0.06 inside the firebox, so no gap shows at the joints. Sandboxes from aufsaetzeVon and from
  // sandrohre end up in one list.
  return vereinige(aufsaetzeVon(id, vorRad, ventil), {
    kessel: {
      von: rauchBis - 0.02,
      bis: stehVon + 0.06,
      y,
      r,
      baender: stufen(rauchBis + 0.14, stehVon - 0.1, Math.max(2, Math.round((stehVon - rauchBis) / 0.95))),
      bandFeld: verschalt || entwurf.messingbaender ? "messing" : "dunkel",
      dauben: verschalt,
    },
    rauchkammer: { von: rauchVon, bis: rauchBis, r: r + 0.06, fuss: Math.min(umlauf, y - r) - 0.02 },
    stehkessel: {
      von: stehVon,
      bis: stand[0] + 0.4,
      halb: r + (feuerbuechse ? 0.07 : 0.012),
      oben: decke,
      unten: Math.min(umlauf, y - r) - 0.25,
      ecke: feuerbuechse?.ecke,
      feld: feuerbuechse?.feld,
      kuppel,
      baender: kuppel ? [] : [stehVon + 0.1],
      asche: 0.32,
    },
    kamin: { x: meter(schlotX), r: meter(schlotRohr), oben: meter(-schlotKopfY), ...entwurf.kamin },
    sandkasten: sandrohre.map((x) => ({ x, zu: [vorRad(x)] })),
    pfeife: { x: stand[0] + (kuppel ? 0.2 : -0.14), y: decke - (kuppel ? 0.25 : 0.06), z: -0.24, hoehe: 0.55 },
    handlauf: { von: rauchVon + 0.1, bis: stand[0], stuetzen: stufen(rauchVon + 0.2, stehVon - 0.2, 3), winkel: 28 },
    speisung: {
      x: rauchBis + 0.55,
      weg: [
        [rauchBis + 0.55, umlauf + 0.1, r + 0.09],
        [stehVon, umlauf + 0.1, r + 0.09],
      ],
    },
    luftpumpe: entwurf.luft ? { x: rauchBis + 0.15, y: umlauf + 0.02, z: -r - 0.3 } : undefined,
  });
}

export function fuehrerhaus(
  { stand: [von, bis], umlauf, halb = 1.28 }: Pick<Entwurf, "stand" | "umlauf" | "halb">,
  haus: NonNullable<Entwurf["haus"]>,
): Masse["fuehrerhaus"] {
  const { traufe, fenster, tuer, eckig, stich = 0.28, luefter } = haus;
  const breite = halb - 0.04;
  // The parapet stays at least 0.95 below the eaves. offenAb lies 0.18 behind the last window, or
  // 0.48 behind the front wall if there is none, but no later than 0.2 before the rear edge.
  return {
    von,
    bis,
    boden: umlauf,
    bruestung: Math.min(umlauf + BRUESTUNG_M, traufe - 0.95),
    traufe,
    stich,
    halb: breite,
    fenster,
    fensterFeld: "fensterrahmen",
    tuer,
    ohneLuefter: !luefter,
    offenAb: Math.min(bis - 0.2, (fenster.at(-1)?.[1] ?? von + 0.3) + 0.18),
    dachBis: bis + (tuer ? 0.1 : 0.5),
    stirnfenster: eckig
      ? { eck: [breite - 0.5, breite - 0.13, traufe - 0.68, traufe - 0.12] }
      : { mitte: [breite - 0.38, traufe - 0.36], rund: [0.19, 0.22] },
  };
}

function aufbauten(entwurf: Entwurf): Bauteilliste {
  const { stand, umlauf, haus, offen, kessel, bunker, halb = 1.28 } = entwurf;
  const [von, bis] = stand;
  // Slightly less than the boiler radius, so the inner side of a tank dips into the boiler instead
  // of leaving a slit.
  const innen = kessel[1] - 0.02;
  const seitlich = (entwurf.kaesten ?? []).map(([a, b, oben]) => ({
    von: a,
    bis: b,
    unten: umlauf,
    oben,
    halb: halb - 0.06,
    innen,
    felder: Math.ceil((b - a) / 1.7),
  }));
  const letzter = seitlich.at(-1);
  // A bunker takes precedence; otherwise the coal lies on the rear end of the last side tank, at
  // most 1.1 long. With neither there is none, and a tender cancels it in any case.
  const kohle = bunker
    ? {
        von: bis + 0.04,
        bis: bunker[0] - 0.06,
        z: [0.15 - halb, halb - 0.15],
        y: bunker[1] + 0.02,
        hoehe: 0.3,
        brocken: 70,
      }
    : letzter && {
        von: Math.max(letzter.von + 0.1, letzter.bis - 1.1),
        bis: letzter.bis - 0.03,
        z: [innen + 0.08, halb - 0.1],
        y: letzter.oben + 0.01,
        hoehe: 0.14,
        brocken: 40,
        korn: 0.06,
        beidseits: true,
      };
  const blech = { von, bis, boden: umlauf, halb: halb - 0.04 };
  return {
    fuehrerhaus: haus && fuehrerhaus(entwurf, haus),
    stand: haus ? undefined : blech,
    bruestung: haus ? undefined : { ...blech, oben: umlauf + BRUESTUNG_M, ...offen },
    kaesten: [
      ...seitlich,
      ...(bunker ? [{ von: bis, bis: bunker[0], unten: umlauf, oben: bunker[1], halb: halb - 0.06 }] : []),
    ],
    kohle: entwurf.tender ? undefined : kohle,
    einlaeufe: seitlich
      .slice(0, 1)
      .map(({ von: x, oben }) => ({ x: x + 0.3, y: oben, z: (innen + halb) / 2, r: 0.14, hoehe: 0.1 })),
    spindel: entwurf.tender ? undefined : { x: bis - 0.22, z: 0.7, unten: umlauf, oben: umlauf + 1.1 },
    tritte: {
      x: haus?.tuer ? (haus.tuer[0] + haus.tuer[1]) / 2 : bis - 0.2,
      oben: umlauf - 0.02,
      stufen: stufen(0.42, umlauf, Math.round(umlauf / 0.55)).slice(0, -1),
      z: halb + 0.04,
    },
  };
}

function schilder({
  stand,
  umlauf,
  kaesten,
  kessel,
  anschrift = "",
  halb = 1.28,
  offen,
  haus,
}: Entwurf): Masse["schilder"][] {
  const kasten = kaesten?.at(-1);
  const name = kasten
    ? { x: (kasten[0] + kasten[1]) / 2, y: (umlauf + kasten[2]) / 2, z: halb - 0.06 }
    : { x: kessel[3] - 0.75, y: kessel[0] + 0.05, z: kessel[1] + 0.01 };
  // With an empty window list and a door, the number moves to the middle of the door. Otherwise it
  // sits 0.5 behind the front of the stand, or halfway along if the stand is shorter than 1.
  const aufDerTuer = haus?.fenster.length === 0 && haus.tuer;
  const nummer = {
    x: aufDerTuer ? (aufDerTuer[0] + aufDerTuer[1]) / 2 : stand[0] + Math.min(0.5, (stand[1] - stand[0]) / 2),
    y: umlauf + 0.52,
    z: halb - 0.04,
    text: anschrift,
    hoehe: 0.15,
  };
  return [{ ...name, breite: 0.8, name: true }, ...(offen?.gelaender ? [] : [nummer])];
}

function fahrwerk(id: string, entwurf: Entwurf, achsen: Achse[], laenge: number): Bauteilliste {
  const { umlauf, kessel, stand, halb = 1.28, tender, luft, aussenrahmen } = entwurf;
  const [vorn, hinten] = bohlenVon(id);
  const ende = tender ? laenge - 0.12 : hinten;
  const deck = Math.min(umlauf, 1.34);
  const ersteGekuppelt = achsen.find(({ art }) => art !== "lauf")!;
  // The step up should lie ahead of both smokebox and first coupled wheel, yet at least 0.7 behind
  // the front beam; that last limit wins if they conflict.
  const stufeX = Math.max(vorn + 0.7, Math.min(kessel[2] - 0.5, ersteGekuppelt.x - ersteGekuppelt.r - 0.7));
  // The front deck is capped at 1.34. A running plate at 1.5 therefore climbs from 1.34 over a
  // length of 0.5, while one at 1.3 runs level with two points.
  const weg =
    umlauf > deck
      ? [
          [vorn, deck],
          [stufeX, deck],
          [stufeX + 0.5, umlauf],
          [ende, umlauf],
        ]
      : [
          [vorn, umlauf],
          [ende, umlauf],
        ];
  const bohle = { y: [0.82, deck - 0.025], halb: halb - 0.03, luft };
  const gestelle = [...new Set(achsen.flatMap(({ gestell }) => gestell ?? []))];
  // Wheels that reach through the running plate ahead of the stand. They get a splasher and are
  // left out of the springs, which would otherwise stand in the same place.
  const ragtHoch = achsen.filter(({ x, r }) => 2 * r + 0.05 > umlauf && x - r * 0.6 < stand[0]);
  const federplatz = (x: number) =>
    !entwurf.kaesten?.some(([a, b]) => x > a - 0.4 && x < b + 0.4) && x < kessel[3] && x > kessel[2] + 0.9;
  return {
    drehgestell: gestelle.map((nummer) => ({ nummer })),
    rahmen: {
      von: vorn + 0.08,
      bis: ende - 0.08,
      oben: umlauf - 0.04,
      unten: 0.55,
      ende: 0.85,
      ...(aussenrahmen && {
        z: 0.98,
        unten: umlauf - 0.22,
        ende: umlauf - 0.22,
        feder: 0.75,
        fenster: false,
        schlank: true,
      }),
    },
    block: [
      {
        x: [kessel[2] + 0.1, kessel[3]],
        y: [entwurf.tender || entwurf.kaesten ? 0.75 : 0.4, kessel[0] - kessel[1] * 0.8],
        z: [-0.45, 0.45],
      },
    ],
    umlauf: { weg, halb, vornZu: Math.min(kessel[2] + 0.5, umlauf > deck ? stufeX : laenge) },
    radkaesten: ragtHoch.map(({ x, r }) => ({ x, r: r + 0.1, ab: umlauf - 0.01 })),
    federn: achsen
      .filter((achse) => !achse.gestell && !ragtHoch.includes(achse) && federplatz(achse.x) && !aussenrahmen)
      .map(({ x }) => ({
        x,
        y: umlauf + 0.09,
        breite: 0.8,
        z: kessel[1] + 0.1,
        bis: umlauf - 0.02,
        stuetze: umlauf - 0.04,
        lagen: 4,
      })),
    bohlen: [
      { x: vorn, ...bohle, raeumer: true },
      ...(tender ? [] : [{ x: hinten, ...bohle, y: [0.82, umlauf - 0.025], raeumer: true }]),
    ],
    kuppelkasten: tender && {
      x: [ende - 0.1, ende + 0.04],
      y: Math.min(umlauf, 1.4),
      halb: halb - 0.15,
      bruecke: 0.35,
    },
    laternen: [
      { x: vorn + 0.17, y: deck, z: 0.88, r: 0.16 },
      ...(tender ? [] : [{ x: hinten - 0.02, y: umlauf, z: 0.95, r: 0.11, nach: 1 }]),
    ],
  };
}

/** Gleichnamige Listen werden aneinandergehängt. */
function vereinige(...listen: Bauteilliste[]): Bauteilliste {
  // Empty values are dropped, so a later undefined cannot erase an earlier part. A name met once
  // keeps its value as it is; met again, both are flattened into one list: a, then [b, c], gives
  // [a, b, c]. Parts meant to be single, such as kessel, should thus come from one source only.
  const alle: Record<string, unknown> = {};
  for (const [name, wert] of listen.flatMap((liste) => Object.entries(liste))) {
    if (wert) alle[name] = name in alle ? [alle[name], wert].flat() : wert;
  }
  return alle;
}

export function regelbau(id: string, entwurf: Entwurf): Masssatz {
  const laenge = meter(LOKMASSE_JE_MODELL[id].laenge);
  const achsen = achsenVon(id);
  // dazu is merged last, so its entries follow the rule-built ones under the same name.
  return {
    laenge,
    achsen,
    farben: entwurf.farben,
    ...vereinige(
      fahrwerk(id, entwurf, achsen, laenge),
      triebwerk(id, entwurf),
      kesselgruppe(id, entwurf, achsen),
      aufbauten(entwurf),
      { schilder: schilder(entwurf) },
      entwurf.dazu ?? {},
    ),
    tender: entwurf.tender && baueTender(id, entwurf.tender, entwurf.luft),
    umbau: entwurf.umbau,
  };
}
