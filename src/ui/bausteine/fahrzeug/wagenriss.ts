// Seitenrisse der Wagen aus ihrem Bildnamen: Länge und Achsen aus den Maßen, Aufbau und Ladung nach der Art.

import { personenwagenArt, RADSTAND_M, wagenTaktM } from "../../../zug/wagen/wagenmasse";
import { wagenartVon } from "../../../zug/waren/waren";
import { dachbogen, type Form, kasten, kreis, linie, pfad, pufferAm, type Rad, type Riss, type Ton } from "./riss";

export type Wagenart = string;

const BAUWAGEN: readonly (readonly [vorsatz: string, art: Wagenart])[] = [
  ["Depotwagen", "depot"],
  ["Kranwagen", "kran"],
  ["Mastwagen", "mast"],
  ["Montagewagen", "montage"],
  ["Trommelwagen", "trommel"],
  ["Personenwagen:", "personen"],
];
const LEER = "Leerwagen:";
const MIT_HAUS = "^BH";

/** Wie ein Wagen mit diesem Bildnamen aussieht; bei einer Ware die Wagenart, in der sie reist. */
export function wagenart(bild: string): Wagenart {
  if (bild.startsWith(LEER)) return bild.slice(LEER.length);
  return BAUWAGEN.find(([vorsatz]) => bild.startsWith(vorsatz))?.[1] ?? wagenartVon(bild);
}

const RAD = 50;
const BODEN = 118;
const PUFFER = 30;
const HAUS = 95;
const RADSTAND = 330;

interface Aufbau {
  /** Anfang und Ende des Kastens */
  von: number;
  bis: number;
  beladen: boolean;
  /** Rest des Bildnamens: Menge der Ladung, Richtung des Krans */
  zusatz: string;
}

const bretter = (von: number, bis: number, hoehen: readonly number[]) =>
  hoehen.map((h) => linie([von, h], [bis, h])).join("");
const stuetzen = (orte: readonly number[], unten: number, oben: number) =>
  orte.map((x) => linie([x, unten], [x, oben])).join("");
const teile = (von: number, bis: number, anzahl: number) =>
  Array.from({ length: anzahl + 1 }, (_, i) => von + ((bis - von) * i) / anzahl);

function gedeckt({ von, bis }: Aufbau): Form[] {
  const mitte = (von + bis) / 2;
  return [
    { ton: "braun", d: kasten(von, bis, BODEN, 312) },
    { ton: "linie", d: stuetzen([...teile(von, mitte - 70, 2), ...teile(mitte + 70, bis, 2)], BODEN, 310), strich: 3 },
    {
      ton: "linie",
      d: linie([mitte - 70, 304], [mitte + 90, 304]) + linie([mitte - 66, 130], [mitte + 66, 296]),
      strich: 3,
    },
    { ton: "schwarz", d: dachbogen(von - 10, bis + 10, 310, 15) },
  ];
}

const AUFBAUTEN: Readonly<Record<Wagenart, (aufbau: Aufbau) => Form[]>> = {
  gedeckt,
  depot: (aufbau) => [
    { ton: "schwarz", d: kasten(aufbau.bis - 120, aufbau.bis - 106, 320, 385) },
    ...gedeckt(aufbau),
    {
      ton: "glas",
      d: kasten(aufbau.von + 40, aufbau.von + 110, 215, 270) + kasten(aufbau.bis - 110, aufbau.bis - 40, 215, 270),
    },
  ],
  vieh: ({ von, bis }) => [
    {
      ton: "braun",
      d: kasten(von, bis, BODEN, 222) + [232, 254, 276].map((h) => kasten(von, bis, h, h + 13)).join(""),
    },
    { ton: "braun", d: stuetzen(teile(von + 4, bis - 4, 6), BODEN, 312), strich: 9 },
    { ton: "linie", d: bretter(von, bis, [152, 186]), strich: 3 },
    { ton: "schwarz", d: dachbogen(von - 10, bis + 10, 308, 15) },
  ],
  offen: ({ von, bis, beladen }) => [
    ...(beladen
      ? [
          {
            ton: "last",
            d: pfad`M${von + 15} -215Q${von + 130} -285 ${(von + bis) / 2} -262T${bis - 15} -215Z`,
          } as const,
        ]
      : []),
    { ton: "braun", d: kasten(von, bis, BODEN, 222) },
    { ton: "linie", d: bretter(von, bis, [152, 187]), strich: 3 },
    { ton: "schwarz", d: stuetzen(teile(von + 5, bis - 5, 4), BODEN - 6, 226), strich: 8 },
  ],
  flach: ({ von, bis, beladen }) => [
    ...(beladen
      ? ([
          { ton: "holz", d: kasten(von + 20, bis - 20, BODEN + 12, 232, 6) },
          { ton: "linie", d: bretter(von + 20, bis - 20, [160, 196]), strich: 3 },
        ] as const)
      : []),
    { ton: "braun", d: kasten(von, bis, BODEN - 6, BODEN + 12) },
    { ton: "schwarz", d: stuetzen(teile(von + 12, bis - 12, 5), BODEN - 8, 262), strich: 8 },
  ],
  fass: ({ von, bis }) => {
    const orte = teile(von, bis, 2);
    const fass = (i: number) => {
      const [links, rechts] = [orte[i] + 18, orte[i + 1] - 18];
      return pfad`M${links} -150Q${links - 8} -212 ${links} -274Q${(links + rechts) / 2} -300 ${rechts} -274Q${rechts + 8} -212 ${rechts} -150Q${(links + rechts) / 2} -124 ${links} -150Z`;
    };
    const reifen = [0, 1].flatMap((i) =>
      [0.16, 0.36, 0.64, 0.84].map((teil) => orte[i] + (orte[i + 1] - orte[i]) * teil),
    );
    return [
      { ton: "holz", d: fass(0) + fass(1) },
      { ton: "schwarz", d: stuetzen(reifen, 138, 286), strich: 5 },
      {
        ton: "rahmen",
        d:
          kasten(von, bis, BODEN - 6, BODEN + 14) +
          teile(von + 14, bis - 14, 2)
            .map((x) => kasten(x - 10, x + 10, BODEN, 160))
            .join(""),
      },
    ];
  },
  kessel: ({ von, bis }) => [
    { ton: "schwarz", d: kasten((von + bis) / 2 - 34, (von + bis) / 2 + 34, 280, 322, 8) },
    { ton: "blech", d: kasten(von + 14, bis - 14, 140, 292, 40) },
    { ton: "schwarz", d: stuetzen(teile(von + 90, bis - 90, 2), 140, 292), strich: 5 },
    {
      ton: "rahmen",
      d:
        kasten(von, bis, BODEN - 6, BODEN + 14) +
        kasten(von + 50, von + 90, BODEN, 165) +
        kasten(bis - 90, bis - 50, BODEN, 165),
    },
  ],
  mast: ({ von, bis }) => [
    { ton: "stahl", d: bretter(von - 30, bis + 30, [150, 172, 194, 216]), strich: 5 },
    {
      ton: "stahl",
      d: [150, 194]
        .map((h) => linie(...teile(von - 30, bis + 30, 16).map((x, i): [number, number] => [x, i % 2 ? h + 22 : h])))
        .join(""),
      strich: 3,
    },
    { ton: "braun", d: kasten(von, bis, BODEN - 6, BODEN + 14) },
    { ton: "schwarz", d: stuetzen(teile(von + 12, bis - 12, 3), BODEN, 240), strich: 8 },
  ],
  trommel: ({ von, bis }) => {
    const orte = teile(von + 75, bis - 75, 3);
    return [
      { ton: "holz", d: orte.map((x) => kreis(x, 202, 70)).join("") },
      { ton: "messing", d: orte.map((x) => kreis(x, 202, 42)).join("") },
      { ton: "schwarz", d: orte.map((x) => kreis(x, 202, 12)).join("") },
      { ton: "braun", d: kasten(von, bis, BODEN - 6, BODEN + 14) },
    ];
  },
  kran: ({ von, bis, zusatz }) => {
    const vorn = zusatz === "vorn";
    const x = (teil: number) => (vorn ? bis - (bis - von) * teil : von + (bis - von) * teil);
    const [wand, rueck] = [Math.min(x(0), x(0.42)), Math.max(x(0), x(0.42))];
    const spitze: [number, number] = [x(1.02), 372];
    return [
      { ton: "schwarz", d: linie([x(0.4), 165], spitze) + linie([x(0.4), 255], spitze), strich: 11 },
      { ton: "stahl", d: linie([x(0.1), 300], spitze) + linie(spitze, [spitze[0], 232]), strich: 4 },
      { ton: "schwarz", d: kasten(spitze[0] - 11, spitze[0] + 11, 208, 236, 5) },
      {
        ton: "gruen",
        d: kasten(wand, rueck, BODEN + 12, 300, 5) + pfad`M${wand + 35} -220H${rueck - 35}V-272H${wand + 35}Z`,
      },
      { ton: "schwarz", d: dachbogen(wand - 8, rueck + 8, 298, 8) },
      { ton: "rahmen", d: kasten(von, bis, BODEN - 14, BODEN + 14) },
    ];
  },
  montage: ({ von, bis }) => [
    { ton: "stahl", d: stuetzen([von + 60, von + 210], BODEN, 385), strich: 8 },
    {
      ton: "stahl",
      d: linie(...[0, 1, 2, 3, 4, 5].map((i): [number, number] => [i % 2 ? von + 210 : von + 60, BODEN + 12 + i * 50])),
      strich: 4,
    },
    { ton: "holz", d: kasten(von + 15, von + 265, 385, 400) },
    {
      ton: "gruen",
      d: kasten(von + 320, bis, BODEN + 10, 300, 4) + pfad`M${von + 360} -215H${von + 450}V-268H${von + 360}Z`,
    },
    { ton: "schwarz", d: dachbogen(von + 310, bis + 10, 298, 10) },
    { ton: "rahmen", d: kasten(von, bis, BODEN - 8, BODEN + 12) },
  ],
};

const VIERACHSIG = new Set(["vierachser", "dzug", "speise4"]);
const KASTENFARBE: Readonly<Record<string, Ton>> = {
  zweiachser3: "braun",
  zweiachser23: "gruen",
  dreiachser: "braun",
  vierachser: "gruen",
  dzug: "oliv",
  speise3: "rot",
  speise4: "rot",
};
/** Wagen mit offenen Bühnen: so weit springt der Kasten zurück. */
const BUEHNE: Readonly<Record<string, number>> = { dreiachser: 95, speise3: 95 };
const ABTEILE: Readonly<Record<string, number>> = {
  zweiachser3: 5,
  zweiachser23: 5,
  dreiachser: 8,
  vierachser: 10,
  dzug: 9,
  speise3: 6,
  speise4: 9,
};

function personenwagen(typ: string, laenge: number): Riss {
  const art = personenwagenArt(typ);
  const drehgestelle = VIERACHSIG.has(art);
  const radstand = RADSTAND_M[art] * 100;
  const mitte = laenge / 2;
  const raeder: Rad[] = [];
  if (drehgestelle) {
    const zapfen = laenge / 2 - 290;
    for (const x of [mitte - zapfen, mitte + zapfen]) {
      raeder.push({ x: x - radstand / 2, r: RAD }, { x: x + radstand / 2, r: RAD });
    }
  } else {
    const achsen = art === "dreiachser" || art === "speise3" ? 3 : 2;
    for (const x of teile(mitte - radstand / 2, mitte + radstand / 2, achsen - 1)) raeder.push({ x, r: RAD });
  }
  const [von, bis] = [PUFFER + 8, laenge - PUFFER - 8];
  const buehne = BUEHNE[art] ?? 0;
  const [links, rechts] = [von + buehne, bis - buehne];
  const [fensterUnten, fensterOben, dach] = [225, 295, 330];
  const anzahl = ABTEILE[art];
  const abteil = (rechts - links) / anzahl;
  let fenster = "";
  let tueren = "";
  const mitTueren = art.startsWith("zweiachser");
  for (let i = 0; i < anzahl; i++) {
    const x = links + abteil * i;
    const [breit, versatz] = mitTueren ? [abteil * 0.24, [0.06, 0.38, 0.7]] : [abteil * 0.66, [0.17]];
    for (const teil of versatz) {
      fenster += pfad`M${x + abteil * teil} ${-fensterUnten}h${breit}V${-fensterOben}h${-breit}Z`;
    }
    if (mitTueren)
      tueren +=
        linie([x + abteil * 0.345, 128], [x + abteil * 0.345, 308]) +
        linie([x + abteil * 0.655, 128], [x + abteil * 0.655, 308]);
  }
  const formen: Form[] = [
    { ton: "rahmen", d: kasten(von, bis, 98, BODEN + 4) },
    ...pufferAm(von, 0),
    ...pufferAm(bis, laenge),
    { ton: KASTENFARBE[art], d: kasten(links, rechts, BODEN, dach) + fenster },
    { ton: "linie", d: linie([links + 6, 208], [rechts - 6, 208]) + tueren, strich: 3 },
  ];
  if (buehne > 0) {
    const gelaender = (a: number, b: number) =>
      linie([a, BODEN], [a, 212], [b, 212]) + linie([(a + b) / 2, BODEN], [(a + b) / 2, 212]);
    formen.push({
      ton: "schwarz",
      d:
        gelaender(von + 4, links) +
        gelaender(bis - 4, rechts) +
        linie([von + 4, 212], [von + 4, dach]) +
        linie([bis - 4, 212], [bis - 4, dach]),
      strich: 5,
    });
  }
  if (art === "dzug" || art === "speise4") {
    formen.push({ ton: "schwarz", d: kasten(4, von, 130, 315, 4) + kasten(bis, laenge - 4, 130, 315, 4) });
  }
  formen.push({ ton: "schwarz", d: dachbogen(von - 6, bis + 6, dach - 2, 13) });
  if (drehgestelle) {
    formen.push({ ton: "schwarz", d: kasten(links + 90, rechts - 90, dach + 2, dach + 32, 6) });
    for (const [a, b] of [raeder.slice(0, 2), raeder.slice(2)]) {
      formen.push({
        ton: "rahmen",
        d: kasten(a.x - 25, b.x + 25, 46, 62) + kasten((a.x + b.x) / 2 - 22, (a.x + b.x) / 2 + 22, 50, 100),
      });
    }
  } else formen.push(achslager(raeder));
  return { laenge, raeder, formen };
}

function achslager(raeder: readonly Rad[]): Form {
  const d = raeder.map(
    ({ x }) => pfad`M${x - 42} ${-100}Q${x} ${-62} ${x + 42} ${-100}` + kasten(x - 9, x + 9, 40, 84, 2),
  );
  return { ton: "rahmen", d: d.join("") };
}

function bremserhaus(von: number, boden: number): Form[] {
  return [
    {
      ton: "braun",
      d: kasten(von + 6, von + HAUS, boden, 352, 2) + pfad`M${von + 30} -285H${von + 70}V-330H${von + 30}Z`,
    },
    { ton: "schwarz", d: dachbogen(von - 4, von + HAUS + 8, 350, 6) },
  ];
}

const risse = new Map<string, Riss>();

/** Seitenriss eines Wagens; `bild` ist sein Bildname im Zug, eine Ware steht für einen beladenen Wagen. */
export function wagenRiss(bild: string, mitBremserhaus = false): Riss {
  const name = bild.endsWith(MIT_HAUS) ? bild.slice(0, -MIT_HAUS.length) : bild;
  const haus = mitBremserhaus || name !== bild;
  const marke = haus ? name + MIT_HAUS : name;
  const bekannt = risse.get(marke);
  if (bekannt) return bekannt;
  const riss = zeichneWagen(name, haus, Math.round(wagenTaktM(marke) * 100));
  risse.set(marke, riss);
  return riss;
}

function zeichneWagen(name: string, haus: boolean, laenge: number): Riss {
  const art = wagenart(name);
  const [, zusatz = ""] = name.split(":");
  if (art === "personen") return personenwagen(zusatz, laenge);
  const [von, bis] = [PUFFER + 8, laenge - PUFFER - 8];
  const radstand = haus ? RADSTAND + 50 : RADSTAND;
  const mitte = laenge / 2;
  const raeder = art === "kran" ? teile(von + 110, bis - 110, 2) : [mitte - radstand / 2, mitte + radstand / 2];
  const achsen = raeder.map((x): Rad => ({ x, r: RAD }));
  const aufbau = AUFBAUTEN[art] ?? gedeckt;
  const beladen = !name.startsWith(LEER);
  const formen: Form[] = [
    { ton: "rahmen", d: kasten(von, bis, 98, BODEN) },
    ...pufferAm(von, 0),
    ...pufferAm(bis, laenge),
    ...(haus ? bremserhaus(von, BODEN) : []),
    ...aufbau({ von: haus ? von + HAUS + 8 : von, bis, beladen, zusatz }),
    achslager(achsen),
  ];
  return { laenge, raeder: achsen, formen };
}
