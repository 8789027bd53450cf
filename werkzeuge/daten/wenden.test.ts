// Züge zwischen den hundert größten Städten wenden nur, wo die Gleise von 1903 es verlangten, und im ganzen Netz dort, wo
// auch die gezeichneten Gleise nicht durchlaufen.
import { beforeAll, expect, it } from "vitest";
import { erzeugeAbbildung } from "../../src/welt/gegend/projektion.ts";
import { holeNetzgleisform } from "../../src/welt/gleis/netzgleis.ts";
import { abschnitteAmBahnhof, abschnittOrte } from "../../src/welt/gleis/netzindex.ts";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { alleWege, findePfad, pfadAus, wendenAuf } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe, istAbzweig, knoten } from "../../src/zug/netz/schluessel.ts";
import { mussWenden, wendeRegeln } from "../../src/zug/netz/wenden.ts";
import { linienlaengeM, punktBei, winkelGrad } from "./erdmass.ts";

/**
 * Routes trains between pairs of populous stations and checks where they reverse, both against the
 * list below and against the drawn track. The setup loads the test data, then collects from the
 * routes each passage as a triple of previous place, place and next place. The first two tests
 * read that shared map, so it has to be filled before they run. The third covers the whole network
 * and the last finds its own paths; both need only the loaded data. Offending passages are
 * gathered in lists, so a failing run names them.
 */
const KOPF = "Kopfbahnhof";

/** Ort -> warum dort gewendet wurde. Bei einem Durchgangsbahnhof: die Linien, die auf derselben Seite einmünden. */
const WIRKLICHE_WENDEN: Readonly<Record<string, string>> = {
  Cassel: KOPF,
  "Frankfurt (Main)": KOPF,
  Kiel: KOPF,
  "Leipzig Dresdner Bahnhof": KOPF,
  Ludwigshafen: KOPF,
  Luzern: KOPF,
  Stuttgart: KOPF,
  "Zürich HB": KOPF,
  Darmstadt: "Kopfbahnhof der Ludwigsbahn, bis 1912",
  Elm: "Spitzkehre, bis 1914",

  // Die Kurve, die das Wenden erspart, kam erst später.
  Altenbeken: "Warburg und Hameln, Kurve von 1958",
  Bebra: "Frankfurt und Eisenach, Kurve von 1914",
  Immendingen: "Singen und Tuttlingen, Abkürzung von 1934",
  "Löhne (Westf.)": "Osnabrück und Herford, Kurve von 1904",
  Lehrte: "Hannover und Celle, gerade Linie von 1938",
  "Hannover Südbahnhof": "Göttingen und Linden, Umgehung von 1909",
  Wildpark: "Nauen und Brandenburg, Kurven der Umgehungsbahn nach 1903",

  // Zwei Linien kreuzen sich, und wer auf die andere will, setzt um.
  "Beuthen (O.-S.)": "Tarnowitz und Morgenroth",
  Bürstadt: "Worms und Mannheim",
  "Falkenberg (Elster)": "Cottbus, Torgau und Jüterbog",
  Güterglück: "Magdeburg und Belzig",
  "Hervest-Dorsten": "Haltern und Gladbeck",
  "Horka (Lausitz)": "Görlitz und Hoyerswerda",
  Malsfeld: "Bebra und Treysa",
  "Stralau-Rummelsburg": "Ringbahn und Ostbahn",

  // Wege zu den Kopfbahnhöfen einer Großstadt, die kein Zug geradeaus erreichte.
  Baumschulenweg: "Ringbahn und Görlitzer Bahnhof",
  "Breslau Hauptbahnhof": "Verbindungsbahn und Freiburger Bahnhof",
  Gesundbrunnen: "Ringbahn und Stettiner Bahnhof",
  Halensee: "Nordring und Stadtbahn",
  "Hamburg Klosterthor": "Elbbrücken und Lübecker Bahnhof",
  Papestraße: "Anhalter und Potsdamer Bahnhof",
  Putlitzstraße: "Lehrter Bahnhof und Nordring",

  // Von Norden
  Bamberg: "Schweinfurt und Lichtenfels",
  Börßum: "Wolfenbüttel und Jerxheim",
  Düren: "Euskirchen und Jülich",
  Hagen: "Schwerte und Witten",
  "Magdeburg Neustadt": "Stendal und Biederitz",
  "Northeim (Hann.)": "Kreiensen und Herzberg",
  "Roßlau (Elbe)": "Magdeburg und Wittenberg",
  Olten: "Basel und Aarau",
  Cöln: "Bonn und Neuss",
  Dirschau: "Konitz und Danzig; von Süden Bromberg und Marienburg",

  // Von Osten
  "Basel SBB": "Badischer Bahnhof, Olten und Delsberg",
  "Betzdorf (Sieg)": "Gießen und Siegen",
  Biederitz: "Berlin und Zerbst",
  Cottbus: "Guben und Görlitz",
  Delémont: "Basel und Moutier",
  Donaueschingen: "Immendingen und Neustadt",
  Erfurt: "Nordhausen und Weimar",
  Essen: "Bochum und Werden",
  Glogau: "Lissa und Breslau",
  "Hanau Ost": "Fulda, Friedberg, Aschaffenburg und Odenwald",
  Hannover: "Lehrte und Südbahn",
  Heilbronn: "Hall und Jagstfeld",
  Hildesheim: "Lehrte und Goslar",
  Leinefelde: "Nordhausen und Eschwege",
  Letmathe: "Siegen und Iserlohn",
  "Marienburg (Westpr.)": "Elbing und Marienwerder",
  Mehltheuer: "Weida und Plauen",
  "Oppeln (O.-S.)": "Cosel und Kreuzburg",
  Paderborn: "Altenbeken und Sennebahn",
  Regensburg: "München und Hof",
  Rittershausen: "Hagen, Remscheid und Wichlinghausen",
  Sellerhausen: "Wurzen und Connewitz",
  Sonceboz: "Biel und Tavannes",
  Unna: "Hamm und Fröndenberg",
  Waldshut: "Schaffhausen und Turgi",
  Wichlinghausen: "Rittershausen und Hattingen",
  Würzburg: "Heidelberg und Schweinfurt",

  // Von Süden
  Brackwede: "Osnabrück und Paderborn",
  Büchen: "Lüneburg und Berlin",
  Düsseldorf: "Neuss und Cöln",
  "Freiburg im Breisgau": "Basel und Höllental",
  Gießen: "Frankfurt und Wetzlar",
  "Halle (Saale)": "Cassel und Leipzig",
  Ingolstadt: "Regensburg und Augsburg",
  Kreiensen: "Göttingen und Holzminden",
  Ludwigslust: "Parchim und Dömitz",
  Neuss: "Cöln und Gladbach; von Norden Düsseldorf und Crefeld",
  Ohligs: "Cöln und Solingen",
  Plagwitz: "Zeitz, Lützen und Connewitz",
  Wannsee: "Wetzlarer Bahn und Potsdam",
  Worms: "Ludwigshafen und Alzey",

  // Von Westen
  Biel: "Sonceboz und Neuenburg",
  Bismarckhütte: "Königshütte und Gleiwitz",
  Charlottenburg: "Spandau, Ring und Wetzlarer Bahn",
  "Dresden Hauptbahnhof": "Chemnitz und Neustadt",
  Euskirchen: "Trier und Düren",
  Glauchau: "Gößnitz und Zwickau",
  Hameln: "Altenbeken und Löhne",
  Kohlfurt: "Sorau und Görlitz",
  Morgenroth: "Beuthen und Gleiwitz",
  Nordhausen: "Erfurt und Northeim",
  Nürnberg: "Fürth, Ansbach und Treuchtlingen",
  Oels: "Breslau und Jarotschin",
  Schweinfurt: "Würzburg und Meiningen",
  Singen: "Immendingen und Schaffhausen",
  Turgi: "Brugg und Waldshut",
  Vohwinkel: "Düsseldorf und Steele",
  "Warburg (Westf.)": "Altenbeken und Volkmarsen",
  Wulften: "Northeim und Duderstadt",
};

const STAEDTE = 100;
/**
 * The angle at a junction is measured to points this many metres out along each line.
 */
const ABGANG_M = 150;
const SPITZ_GRAD = 60;
/** Stärker knickt kein Gleis unter einem Zug. */
const ECKE_COS = Math.cos((45 * Math.PI) / 180);

/** Jede Durchfahrt, die auf den Wegen vorkommt. */
const durchfahrten = new Map<string, [von: string, ort: string, nach: string]>();

// Loading must finish before anything else here, because the population figures, the stations and
// the route search all read what it fills in.
beforeAll(async () => {
  await ladeTestdaten();
  const { schweiz, uebrige } = spieldaten.einwohner;
  // Swiss figures are plain numbers, the others carry theirs in ort. A place found in neither
  // table counts as 0 and sorts to the end.
  const leute = (ort: string) => schweiz[ort] ?? uebrige[ort]?.ort ?? 0;
  const staedte = Object.keys(bahnhoefe)
    .sort((a, b) => leute(b) - leute(a))
    .slice(0, STAEDTE);
  // Each pair is routed once, from the place ranked earlier to the one ranked later, so 100 places
  // give 4950 routes. The search from one start serves all its targets, which is why it runs per
  // start and not per pair.
  for (const [i, von] of staedte.entries()) {
    const { vorher } = alleWege(von);
    for (const nach of staedte.slice(i + 1)) {
      // A step run backwards ends at the von of its edge, any other at its nach; with the start in
      // front this gives the places in travel order. A route A, B, C, D then yields the passages
      // A-B-C and B-C-D, and one of only two places yields none.
      const orte = [von, ...pfadAus(vorher, von, nach).map((s) => (s.rueckwaerts ? s.kante.von : s.kante.nach))];
      for (let k = 2; k < orte.length; k++)
        durchfahrten.set(`${orte[k - 2]}|${orte[k - 1]}|${orte[k]}`, [orte[k - 2], orte[k - 1], orte[k]]);
    }
  }
}, 120_000);

it("wendet an den Orten der Liste und an keinem anderen", () => {
  const orte = [...durchfahrten.values()]
    .filter(([von, ort, nach]) => mussWenden(ort, von, nach))
    .map(([, ort]) => ort);
  // Whole sets are compared: a listed place where no route reverses fails the test just as an
  // unlisted one where a route does. One reversing passage is enough for a place to count.
  expect([...new Set(orte)].sort()).toEqual(Object.keys(WIRKLICHE_WENDEN).sort());
});

it("fährt durch keinen Abzweig im spitzen Winkel, statt im Bahnhof dahinter zu wenden", () => {
  const verlaeufe = spieldaten.verlaufDaten.abschnitte;
  // The course may be stored under either direction. The result has to begin at ort, as the angle
  // below takes its first point for the junction; toReversed makes a copy, so the shared data
  // keeps its order.
  const ab = (ort: string, zu: string) => verlaeufe[`${ort}|${zu}`] ?? verlaeufe[`${zu}|${ort}`].toReversed();
  const spitze = [...durchfahrten].filter(([, [von, ort, nach]]) => {
    // punktBei takes a share of the length, not metres: on a line of 3000 m the 150 m become 0.05.
    const [a, b] = [ab(ort, von), ab(ort, nach)].map((verlauf) => punktBei(verlauf, ABGANG_M / linienlaengeM(verlauf)));
    // Running straight on gives an angle near 180 degrees, doubling back one near 0. Stations are
    // exempt, since a train may reverse there.
    return istAbzweig(ort) && winkelGrad(a, ab(ort, von)[0], b) < SPITZ_GRAD;
  });
  expect(spitze.map(([name]) => name)).toEqual([]);
});

/** Ob kein Zug hier von einem Nachbarn zum anderen kommt, auch nicht mit einer Wende. */
function istVersperrt(ort: string, von: string, nach: string): boolean {
  // Where a junction has a stamm, a passage must have it on one side: with stamm A and neighbours
  // A, B and C, only B to C is barred. Without one, a pair that the rules would make reverse is
  // barred, because nothing reverses at a junction. For stations the answer is false.
  const stamm = knoten[ort].stamm;
  return istAbzweig(ort) && (stamm ? von !== stamm && nach !== stamm : !!wendeRegeln(ort).get(von)?.has(nach));
}

it("wendet in jedem Bahnhof genau dort, wo die Gleise eine Ecke machen, und fährt über keinen Abzweig um eine", () => {
  const { zuLage } = erzeugeAbbildung();
  // Gleise zu legen dauert, und zwischen nur zwei Strecken ist nichts zu entscheiden.
  const treffpunkte = Object.keys(knoten).filter((ort) => abschnitteAmBahnhof(ort).length > 2);
  const uneins = treffpunkte.flatMap((ort) => {
    const abgaenge = abschnitteAmBahnhof(ort).flatMap((key) => {
      // Sections without a drawn form are left out, so their passages go unchecked.
      const gleis = holeNetzgleisform(zuLage, key);
      const [a, b] = abschnittOrte(key);
      if (!gleis) return [];
      // Both tangents point along the section from its first place to its second. The one at the
      // far end is negated, so that every direction here points away from ort, whichever end of
      // the section lies there.
      return a === ort
        ? [{ nachbar: b, x: gleis.ta[0], z: gleis.ta[1] }]
        : [{ nachbar: a, x: -gleis.tb[0], z: -gleis.tb[1] }];
    });
    // Comparing only with earlier entries takes each pair once and never a section with itself.
    return abgaenge.flatMap((a, i) =>
      abgaenge.slice(0, i).flatMap((b) => {
        // On straight track the two outward directions are opposite and the negated product is 1.
        // A bend of 30 degrees gives about 0.87 and passes; two lines leaving on the same side
        // give about -1 and count as a corner. This holds only for tangents of length one.
        const ecke = -(a.x * b.x + a.z * b.z) < ECKE_COS;
        // Two sections to the same neighbour form no passage, and the rules know lines only by
        // neighbour. Barred pairs may have a corner, since no train takes them.
        if (a.nachbar === b.nachbar || istVersperrt(ort, a.nachbar, b.nachbar)) return [];
        // Disagreement counts both ways: a corner without a reversal and a reversal without a
        // corner.
        return ecke === mussWenden(ort, a.nachbar, b.nachbar) ? [] : [`${a.nachbar} - ${ort} - ${b.nachbar}`];
      }),
    );
  });
  expect(uneins).toEqual([]);
}, 120_000);

it.each([
  ["Cöln", "Düsseldorf"],
  ["Altona", "Kiel"],
  ["Yverdon", "Genève"],
  ["Kieritzsch", "Chemnitz"],
])("fährt von %s nach %s ohne Wende", (von, nach) => {
  // The whole path must be free of reversals, not just its ends.
  expect(wendenAuf(findePfad(von, nach)!.weg)).toEqual([]);
});
