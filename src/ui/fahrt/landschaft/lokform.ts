// Die Silhouette einer Lok aus ihren Katalogwerten: Länge, Achsfolge, Treibrad, Tender, Führerstand und Baujahr.
import { BLANK, type Farbmodell } from "../../../zug/lok/farbmodelle";
import type { Lokmodell } from "../../../zug/lok/lokModelle";
import { type Bildrad, type Bildteil, dach, type Fahrzeugbild, kasten, kreis, reihe, vieleck } from "./fahrzeugbild";

const SCHWARZ = "#1b1d1e";
const PUFFER_M = 0.4;
const LAUFRAD_M = 0.46;
const RADROT = "#8c2a23";

/**
 * The model's colours, of which several may be absent and get a fallback where they are used, plus
 * the body colour, which must be given.
 */
export type Lokfarben = Pick<Farbmodell, "linie" | "rahmen" | "rad" | "dunkel" | "blank"> & { farbe: string };

interface Achse {
  radius: number;
  trieb: boolean;
}

/** "2B n2v" -> zwei Laufachsen, zwei gekuppelte; von vorn nach hinten */
export function leseAchsfolge(achsfolge: string, treibradM: number): Achse[] {
  // Only the first word counts. "1C1 h2" gives one carrying axle, three coupled ones and one
  // carrying axle; characters other than digits and A to F are passed over, and an empty result is
  // possible.
  const achsen: Achse[] = [];
  for (const zeichen of achsfolge.split(" ")[0]) {
    const laufend = Number(zeichen);
    if (laufend > 0) for (let i = 0; i < laufend; i++) achsen.push({ radius: LAUFRAD_M, trieb: false });
    else if (zeichen >= "A" && zeichen <= "F") {
      for (let i = 0; i <= zeichen.charCodeAt(0) - 65; i++) achsen.push({ radius: treibradM, trieb: true });
    }
  }
  return achsen;
}

/** Stellt die Achsen von vorn nach hinten; der feste Achsstand gilt den gekuppelten, sonst stehen sie dicht. */
function stelleAchsen(achsen: readonly Achse[], lok: Lokmodell, laengeM: number): { x: number; achse: Achse }[] {
  const gekuppelt = achsen.filter(({ trieb }) => trieb).length;
  // The fixed wheelbase spans all coupled axles, so it is shared among the gaps: 3.6 m over three
  // axles makes 1.8 m each. A single coupled axle has no gap, and the check avoids dividing by
  // zero.
  const kuppelM = gekuppelt > 1 ? (lok.fester_achsstand_m ?? 0) / (gekuppelt - 1) : 0;
  const abstaende = achsen.slice(1).map((achse, i) => {
    // slice(1) shifts the index by one, so achsen[i] is the axle in front of this one.
    const davor = achsen[i];
    const dicht = davor.radius + achse.radius + 0.12;
    // Coupled wheels take the catalogue spacing unless they would touch. Other pairs get a little
    // more air: radii 0.46 and 0.8 give 1.38 + 0.15 = 1.53 m.
    return davor.trieb && achse.trieb ? Math.max(dicht, kuppelM) : dicht + 0.15;
  });
  const vorn = Math.min(lok.vorderrad_m ?? 1.6, laengeM * 0.35);
  const weit = abstaende.reduce((summe, abstand) => summe + abstand, 0);
  const letzter = achsen.at(-1)?.radius ?? 0;
  const platz = laengeM - vorn - letzter - PUFFER_M;
  // Gaps are shrunk to fit but never stretched: 5 m of room for 6.25 m of gaps gives 0.8. The 0.1
  // guards the case of one axle or none, where weit is 0.
  const enger = Math.min(1, platz / Math.max(0.1, weit));
  // x counts from the rear end, so the front axle has the largest value and the walk goes
  // downwards.
  let x = laengeM - vorn;
  return achsen.map((achse, i) => {
    if (i > 0) x -= abstaende[i - 1] * enger;
    return { x, achse };
  });
}

/**
 * Carrying wheels pass no colour on, which leaves theirs to whoever draws the Bildrad.
 */
const alsRad = ({ x, achse }: { x: number; achse: Achse }, farbe: string): Bildrad => ({
  x,
  radius: achse.radius,
  trieb: achse.trieb,
  farbe: achse.trieb ? farbe : undefined,
});

function puffer(x: number, vorn: boolean): string {
  // The sign turns the buffer outwards. At the front with x = 10 the shank reaches 10.28 and the
  // plate 10.4; at the rear both widths are negative and grow backwards.
  const b = vorn ? PUFFER_M : -PUFFER_M;
  return `${kasten(x, 0.96, b * 0.7, 1.1)}${kasten(x + b * 0.7, 0.86, b * 0.3, 1.2)}`;
}

/** Ein Mann auf dem Führerstand; ohne Dach sieht man ihn. */
function mann(x: number, steht: number): Bildteil[] {
  return [
    { d: `${kasten(x - 0.17, steht, 0.34, steht + 1.35)}`, farbe: "#26313c" },
    { d: kreis(x, steht + 1.52, 0.15), farbe: "#d9b08c" },
    { d: kasten(x - 0.18, steht + 1.6, 0.38, steht + 1.7), farbe: SCHWARZ },
  ];
}

/**
 * The tender starts at x = 0, the rear end of the whole vehicle, so its parts and wheels enter the
 * finished picture without being shifted.
 */
function tender(laengeM: number, jahr: number, farben: Lokfarben): { teile: Bildteil[]; raeder: Bildrad[] } {
  const frueh = jahr < 1845;
  const hoch = frueh ? 1.75 : 2.35;
  const achsen = laengeM > 5.6 ? 3 : 2;
  const von = PUFFER_M;
  // Leaves the buffer free at the rear and a gap of 0.1 m towards the engine, which matches hinten
  // in baueDampflok.
  const breite = laengeM - PUFFER_M - 0.1;
  const linie = farben.linie ?? "#c9a455";
  const teile: Bildteil[] = [
    { d: puffer(von, false), farbe: farben.rahmen ?? SCHWARZ },
    { d: kasten(von, 0.85, breite, 1.1), farbe: SCHWARZ },
  ];
  if (frueh) {
    // Ein Fass auf Rädern
    teile.push(
      { d: kasten(von + 0.1, 1.1, breite - 0.2, 1.2), farbe: farben.farbe },
      { d: `${kreis(von + 0.72, 1.85, 0.62)}${kasten(von + 0.72, 1.23, breite - 1.1, 2.47)}`, farbe: "#8a6038" },
      { d: reihe(von + 0.5, von + breite - 0.4, 3, 0.06, 1.23, 2.47), farbe: SCHWARZ },
    );
  } else {
    // The heap stands with its foot exactly on the upper edge of the box, so a change to hoch
    // moves both together.
    const berg = vieleck(
      [von + 0.4, hoch],
      [von + breite * 0.3, hoch + 0.42],
      [von + breite * 0.6, hoch + 0.34],
      [von + breite - 0.3, hoch],
    );
    teile.push(
      { d: berg, farbe: "#202222" },
      { d: kasten(von, 1.1, breite, hoch), farbe: farben.farbe },
      {
        d: `${kasten(von + 0.2, hoch - 0.22, breite - 0.4, hoch - 0.17)}${kasten(von + 0.2, 1.28, breite - 0.4, 1.33)}`,
        farbe: linie,
      },
    );
  }
  // Axles sit at fixed fractions of the box, mirrored about its middle, so they keep their
  // proportions at any length.
  const raeder = Array.from(
    { length: achsen },
    (_, i): Bildrad => ({
      x: von + breite * (achsen === 3 ? [0.17, 0.5, 0.83][i] : [0.24, 0.76][i]),
      radius: frueh ? 0.42 : 0.48,
    }),
  );
  return { teile, raeder };
}

/** Dampflok mit oder ohne Tender */
function baueDampflok(lok: Lokmodell, farben: Lokfarben): Fahrzeugbild {
  // The rear end is x = 0: first the tender, then the engine from hinten to vorn. With ganzM 16, a
  // tender and jahr 1850, tenderM is 6.4, hinten 6.5 and vorn 15.6.
  const { jahr, laenge_mit_tender_m: ganzM, fuehrerstand = "fenster" } = lok;
  // Whether there is a tender is read from the fixed trailing weight, not from a field of its own.
  const mitTender = lok.gewicht_anhaenger_fix_kg > 0;
  const tenderM = mitTender ? ganzM * (jahr < 1845 ? 0.38 : 0.4) : 0;
  const hinten = tenderM + (mitTender ? 0.1 : PUFFER_M);
  const vorn = ganzM - PUFFER_M;
  // Diameter in millimetres to radius in metres: 1980 becomes 0.99.
  const treibradM = (lok.triebwerk?.treibrad_mm ?? 1100) / 2000;
  // The axles are laid out over the engine's length alone, so their x does not include the tender.
  // Wheels and splashers must both add tenderM.
  const achsen = stelleAchsen(leseAchsfolge(lok.achsfolge ?? "B", treibradM), lok, ganzM - tenderM);
  const raeder = achsen.map((ort) => alsRad({ ...ort, x: ort.x + tenderM }, farben.rad ?? RADROT));

  const frueh = jahr < 1845;
  const linie = farben.linie ?? "#c9a455";
  const metall = farben.blank ? BLANK[farben.blank] : linie;
  // The footplate follows the driving wheel within limits: radius 0.8 gives 1.35 m, while very
  // small or large wheels stop at 1.2 and 1.5.
  const umlauf = frueh ? 1.05 : Math.max(1.2, Math.min(1.5, treibradM + 0.55));
  const dick = frueh ? 0.98 : jahr < 1865 ? 1.15 : 1.42;
  // The higher of two demands wins: resting above the footplate, or clearing the driving wheels.
  // For 1870 with a tender and radius 0.8 these are 2.18 and 2.202, so the boiler spans 1.492 to
  // 2.912.
  const achse = Math.max(umlauf + dick * 0.5 + (mitTender ? 0.12 : 0.02), treibradM * 1.24 + dick / 2 + 0.5);
  const [unten, oben] = [achse - dick / 2, achse + dick / 2];
  const haus = fuehrerstand === "keiner" ? 1.15 : fuehrerstand === "schutzwand" ? 1.5 : 1.9;
  // With a cab or a screen the boiler begins 0.15 m inside it, so no gap opens between the two.
  const kesselAb = hinten + (fuehrerstand === "keiner" ? 1 : haus - 0.15);
  // Later engines give the smokebox 24 percent of the length left in front of the cab, capped at
  // 1.1 m. 7.35 m would give 1.76 and is therefore cut.
  const rauchM = frueh ? 0.5 : Math.min(1.1, (vorn - kesselAb) * 0.24);
  const rauchAb = vorn - rauchM - (frueh ? 0.15 : 0.35);
  const schlotX = rauchAb + rauchM * 0.55;
  const schlotOben = frueh ? 4.3 : jahr < 1870 ? 4.15 : 4.1;
  const kesselfarbe = farben.dunkel ?? (frueh ? farben.farbe : "#24302c");

  const teile: Bildteil[] = [
    { d: puffer(vorn, true) + (mitTender ? "" : puffer(hinten, false)), farbe: farben.rahmen ?? RADROT },
    { d: kasten(hinten, umlauf - 0.3, vorn - hinten, umlauf - 0.02), farbe: farben.rahmen ?? SCHWARZ },
    { d: kasten(kesselAb, unten, rauchAb - kesselAb, oben), farbe: kesselfarbe },
    // Stehkessel
    { d: kasten(kesselAb, umlauf, 1.1, oben), farbe: kesselfarbe },
    { d: reihe(kesselAb + 0.9, rauchAb + 0.2, 3, 0.06, unten, oben), farbe: metall },
    { d: kasten(rauchAb, unten - 0.05, rauchM, oben + 0.03), farbe: SCHWARZ },
    { d: kasten(rauchAb + 0.1, umlauf - 0.02, rauchM * 0.7, unten), farbe: SCHWARZ },
  ];

  // Schlot: früh ein hohes Rohr mit Krone, später kurz und kegelig
  const halb = frueh ? 0.16 : 0.22;
  // Half the width at the top, against halb at the foot; both are mirrored about schlotX. A spark
  // arrester outranks the year.
  const weiter = lok.funkenfaenger ? 0.42 : frueh ? 0.2 : 0.29;
  teile.push(
    {
      d: vieleck(
        [schlotX - halb, oben],
        [schlotX + halb, oben],
        [schlotX + weiter, schlotOben],
        [schlotX - weiter, schlotOben],
      ),
      farbe: lok.name === "Rocket" ? "#efe9dc" : SCHWARZ,
    },
    {
      d: kasten(schlotX - weiter - 0.06, schlotOben - 0.16, 2 * weiter + 0.12, schlotOben),
      farbe: frueh ? SCHWARZ : metall,
    },
  );

  // Dom und Sandkasten
  const mitte = kesselAb + (rauchAb - kesselAb) * 0.48;
  // From 1845 there are dome and sandbox, from 1833 to 1844 a round dome near the rear of the
  // boiler, and before that neither.
  if (!frueh) {
    teile.push(
      { d: kasten(mitte - 0.3, oben - 0.05, 0.6, oben + 0.42) + kreis(mitte, oben + 0.42, 0.3), farbe: metall },
      { d: kasten(mitte + 0.95, oben - 0.05, 0.5, oben + 0.3), farbe: farben.farbe },
    );
  } else if (jahr > 1832) {
    teile.push({ d: kreis(kesselAb + 0.5, oben, 0.5), farbe: metall });
  }

  // Zylinder: bei den ältesten schräg hinten, sonst waagrecht vorn
  const schraeg = jahr < 1832;
  // The point handed on with the picture, with y negative upwards. In the front case umlauf - 0.48
  // is the mid-height of the box drawn below, so the two must be changed together.
  const zylinder = schraeg ? { x: hinten + 1.25, y: -1.85 } : { x: vorn - 1.35, y: -(umlauf - 0.48) };
  teile.push({
    d: schraeg
      ? vieleck([hinten + 0.3, 2.15], [hinten + 1.2, 1.7], [hinten + 1.35, 1.98], [hinten + 0.45, 2.43])
      : kasten(vorn - 1.35, umlauf - 0.72, 0.95, umlauf - 0.24),
    farbe: SCHWARZ,
  });

  // Radschutz über hohen Treibrädern
  for (const {
    x,
    achse: { radius, trieb },
  } of achsen) {
    // A splasher is needed only where the wheel's top stands at least 0.1 m above the footplate.
    if (!trieb || 2 * radius < umlauf + 0.1) continue;
    const r = radius + 0.1;
    // Half the chord that the footplate cuts from the enlarged wheel circle. Radius 1 with umlauf
    // 1.5 gives r = 1.1 and the root of 1.21 - 0.25, about 0.98. The max keeps the root from a
    // negative value.
    const halbe = Math.sqrt(Math.max(0, r * r - (umlauf - radius) ** 2));
    const mitteX = x + tenderM;
    // This path is written by hand, so it needs the minus for upwards itself. Sweep flag 1 bows
    // the arc over the wheel, and z closes it along the footplate.
    teile.push({
      d: `M${(mitteX - halbe).toFixed(3)} ${-umlauf}A${r.toFixed(3)} ${r.toFixed(3)} 0 0 1 ${(mitteX + halbe).toFixed(3)} ${-umlauf}z`,
      farbe: farben.farbe,
    });
  }

  // Wasserkästen der Tenderlok
  if (!mitTender && !frueh) {
    // The tanks cover 62 percent of the stretch from kesselAb to the smokebox, which leaves the
    // front of the boiler visible.
    const kastenM = (rauchAb - kesselAb) * 0.62;
    teile.push(
      { d: kasten(kesselAb - 0.2, umlauf, kastenM, umlauf + 1.12), farbe: farben.farbe },
      { d: kasten(kesselAb, umlauf + 0.95, kastenM - 0.4, umlauf + 1), farbe: linie },
    );
  }

  const standhoehe = umlauf;
  if (fuehrerstand === "keiner") {
    teile.push(...mann(hinten + 0.55, standhoehe));
    teile.push({
      d:
        kasten(hinten + 0.05, standhoehe, 0.05, standhoehe + 0.95) +
        kasten(hinten + 0.05, standhoehe + 0.9, 0.95, standhoehe + 0.95),
      farbe: SCHWARZ,
    });
  } else if (fuehrerstand === "schutzwand") {
    teile.push(...mann(hinten + 0.55, standhoehe));
    teile.push({
      d:
        kasten(hinten + haus - 0.25, standhoehe, 0.12, 3.35) +
        kasten(hinten, standhoehe, haus - 0.15, standhoehe + 0.9),
      farbe: farben.farbe,
    });
  } else {
    const hoch = 3.5;
    // A mere roof has a thin rear post and a lower side wall. The opening must use the same
    // numbers: 0.12 + (1.9 - 0.47) = 1.55, just where the 0.35 m front wall begins.
    const offen = fuehrerstand === "dach";
    teile.push(
      { d: kasten(hinten, standhoehe, haus, standhoehe + (offen ? 1 : 1.15)), farbe: farben.farbe },
      { d: kasten(hinten + haus - (offen ? 0.35 : 0.3), standhoehe, offen ? 0.35 : 0.3, hoch), farbe: farben.farbe },
      { d: kasten(hinten, standhoehe, offen ? 0.12 : 0.45, hoch), farbe: farben.farbe },
      { d: kasten(hinten, hoch - 0.35, haus, hoch), farbe: farben.farbe },
      {
        d: kasten(
          hinten + (offen ? 0.12 : 0.45),
          standhoehe + (offen ? 1 : 1.15),
          haus - (offen ? 0.47 : 0.75),
          hoch - 0.35,
        ),
        farbe: "feuer",
      },
      { d: dach(hinten - 0.2, hoch, haus + 0.4, 0.22), farbe: "#55504a" },
    );
  }
  const hintererTeil = mitTender ? tender(tenderM, jahr, farben) : null;
  // Tender parts come first in the list, then the engine's. Chimney, lantern and cylinder are
  // points with negative y for upwards, unlike the heights given to kasten.
  return {
    laengeM: ganzM,
    teile: [...(hintererTeil?.teile ?? []), ...teile],
    raeder: [...(hintererTeil?.raeder ?? []), ...raeder],
    schlot: { x: schlotX, y: -schlotOben },
    laterne: { x: vorn + 0.05, y: -(umlauf + 0.35) },
    zylinder,
  };
}

/** Elektrische Lok oder Triebwagen: ein Kasten mit Fenstern */
function baueKastenlok(lok: Lokmodell, farben: Lokfarben): Fahrzeugbild {
  const { laenge_mit_tender_m: laengeM, elektro } = lok;
  const von = PUFFER_M;
  const breite = laengeM - 2 * PUFFER_M;
  // One window for about 1.35 m of body, at least three: 10 m gives 7.
  const fenster = Math.max(3, Math.round(breite / 1.35));
  const treibradM = (lok.triebwerk?.treibrad_mm ?? 1000) / 2000;
  const vorderrad = lok.vorderrad_m ?? 1.8;
  // Long vehicles without triebwerk data stand on two bogies, and their wheels then do not count
  // as driven.
  const drehgestelle = laengeM > 11.5 && !lok.triebwerk;
  const achsstand = lok.fester_achsstand_m ?? 3;
  // The bogies mirror each other: 15 m with the defaults gives 1.8, 4.8, 10.2 and 13.2. Otherwise
  // two axles are measured from the front, so 8 m gives 6.2 and 3.2.
  const orte = drehgestelle
    ? [vorderrad, vorderrad + achsstand, laengeM - vorderrad - achsstand, laengeM - vorderrad]
    : [laengeM - vorderrad, laengeM - vorderrad - achsstand];
  return {
    laengeM,
    teile: [
      { d: puffer(von, false) + puffer(von + breite, true), farbe: farben.rahmen ?? SCHWARZ },
      { d: kasten(von, 0.8, breite, 1.1), farbe: SCHWARZ },
      { d: kasten(von, 1.1, breite, 3.45), farbe: farben.farbe },
      { d: kasten(von, 1.95, breite, 2), farbe: farben.linie ?? "#c9a455" },
      { d: dach(von - 0.1, 3.45, breite + 0.2, 0.35), farbe: "#55504a" },
      { d: reihe(von + 0.3, von + breite - 0.3, fenster, 0.75, 2.15, 3.1), farbe: "fenster" },
    ],
    raeder: orte.map((x) => ({ x, radius: treibradM, trieb: !drehgestelle, farbe: farben.rad ?? "#3a3c3c" })),
    schlot: elektro ? undefined : { x: laengeM - 1.3, y: -4 },
    laterne: { x: laengeM - PUFFER_M, y: -1.6 },
    buegel: elektro ? [laengeM * 0.32, laengeM * 0.68] : undefined,
  };
}

/** Ein ganzer Zug aus einem Stück: Triebköpfe mit schräger Nase, dazwischen Wagen */
function baueTriebzug(lok: Lokmodell): Fahrzeugbild {
  const { laenge_mit_tender_m: ganzM, achsfolge = "" } = lok;
  // Each plus sign separates two vehicles, so "2+2+2" makes three. The caller sends only values
  // with a plus, hence at least two, and no vehicle is both tail and head.
  const anzahl = achsfolge.split("+").length;
  const teilM = ganzM / anzahl;
  const teile: Bildteil[] = [];
  const raeder: Bildrad[] = [];
  for (let i = 0; i < anzahl; i++) {
    // 0.15 m is taken off at both ends, which leaves 0.3 m between neighbours.
    const von = i * teilM + 0.15;
    const bis = (i + 1) * teilM - 0.15;
    const [heck, bug] = [i === 0, i === anzahl - 1];
    // Only the outer ends slope, over 4.5 m; at the inner ends both corners share one x and the
    // wall stays upright.
    const form = vieleck(
      [von, 0.7],
      [bis, 0.7],
      [bis, bug ? 1.5 : 3.85],
      [bug ? bis - 4.5 : bis, 3.85],
      [heck ? von + 4.5 : von, 3.85],
      [von, heck ? 1.5 : 3.85],
    );
    // The window band keeps 0.8 m from an inner end and 4.8 m from a nose, hence 5.6 m less in the
    // end vehicles.
    teile.push(
      { d: form, farbe: "#e9e7e1" },
      { d: kasten(von, 1.35, bis - von, 1.6), farbe: "#c8322b" },
      {
        d: kasten(von + (heck ? 4.8 : 0.8), 2.1, bis - von - (heck || bug ? 5.6 : 1.6), 2.95),
        farbe: heck || bug ? "#3a3f44" : "fenster",
      },
    );
    for (const x of [von + 2.6, von + 5.3, bis - 5.3, bis - 2.6]) raeder.push({ x, radius: 0.46 });
  }
  return {
    laengeM: ganzM,
    teile,
    raeder,
    laterne: { x: ganzM - 0.3, y: -1.5 },
    buegel: [teilM * 0.6, ganzM - teilM * 0.6],
  };
}

/**
 * The plus sign is tested first, as a trainset that is also electric would otherwise become a
 * single box. What is neither electric nor marked abteil is built as a steam engine.
 */
export function baueLokbild(lok: Lokmodell, farben: Lokfarben): Fahrzeugbild {
  if (lok.achsfolge?.includes("+")) return baueTriebzug(lok);
  if (lok.elektro || lok.abteil) return baueKastenlok(lok, farben);
  return baueDampflok(lok, farben);
}
