// Prüft die mitgelieferten Netzdaten: Regeln, auf die sich Wegsuche, Schlüssel und Karte verlassen, und feste Tatsachen.
import { createHash } from "node:crypto";
import { readdirSync, readFileSync } from "node:fs";
import { basename, join } from "node:path";
import { beforeAll, describe, expect, it } from "vitest";
import berichtigung from "../../fakten/berichtigung-1903.json";
import { WETTERSTATIONEN } from "../../src/lauf/wetter/wetterstationen.ts";
import type { Abschnitt, Netzbahnhof } from "../../src/zug/daten/netzdaten.ts";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { klasseVon } from "../../src/zug/netz/linienklassen.ts";
import { datenSchluessel, meterLage } from "../../src/zug/netz/netz.ts";
import { alleStaedte } from "../../src/zug/netz/orte.ts";
import { alleWege, findePfad } from "../../src/zug/netz/pfade.ts";
import { bahnhoefe, STARTORTE } from "../../src/zug/netz/schluessel.ts";
import { TUNNELPROJEKTE } from "../../src/zug/netz/tunnelprojekte.ts";
import { GLEISUMBAU } from "../../src/zug/netz/umlegung.ts";
import { baustelleAm, bauvariantenAm } from "../../src/zug/netz/varianten.ts";
import { REPARIERBAR } from "../../src/zug/netz/weltmarken.ts";
import { istVerdeckt, wahrzeichenLage } from "../../src/zug/strecke/wahrzeichenlage.ts";
import { WAHRZEICHEN_NAMEN } from "../../src/zug/strecke/wahrzeichennamen.ts";
import { abstandM, grosskreisM, lotAuf } from "./erdmass.ts";
import { wahrzeichenDatei } from "./netz/einzelstuecke.ts";
import { packeDatei } from "./packen.ts";
import rampen from "./tafeln/rampen.json";
import zahnstangen from "./tafeln/zahnstangen.json";
import { ohneTabelle, umlegungsdaten, umlegungstafel } from "./umlegungstafel.ts";

/**
 * Checks the finished network data as the game loads it, first for internal consistency and then
 * against known facts of 1903. Both variables are filled once before the tests and shared by them,
 * so no test may change them. Rules about single sections go through a helper that collects the
 * offenders, while facts about routes search a path and examine its edges. Several expectations
 * compare stored data with freshly computed data, so a change to the generator also requires the
 * stored data to be rebuilt.
 */
let abschnitte: Abschnitt[];
let orte: Record<string, Netzbahnhof>;

// Loading all the data can take longer than the default time limit, so this hook gets a minute.
beforeAll(async () => {
  await ladeTestdaten();
  abschnitte = spieldaten.abschnittsDaten.abschnitte;
  orte = spieldaten.bahnhofsDaten.bahnhoefe;
}, 60000);

/**
 * The same key addresses the course of the section in `verlaufDaten`, so the direction from `von`
 * to `nach` matters.
 */
const name = (a: Abschnitt) => `${a.von}|${a.nach}`;
/**
 * Longitude comes first, the order the distance functions expect.
 */
const lage = (key: string): [number, number] => [orte[key]!.lage!.laenge, orte[key]!.lage!.breite];
/** Nennt alle Verstöße auf einmal, damit ein Fehler im Erzeuger gleich ganz zu sehen ist. */
const verstoesse = (regel: (a: Abschnitt) => boolean) => abschnitte.filter((a) => !regel(a)).map(name);
/**
 * Without a path the result is NaN, which fails every greater-than or less-than comparison instead
 * of passing as a short distance.
 */
const km = (von: string, nach: string) => (findePfad(von, nach)?.laenge ?? Number.NaN) / 1000;

describe("Form", () => {
  it("kennt jeden Ort, misst nie kürzer als die Luftlinie und hat je Paar nur einen Abschnitt ohne Variante", () => {
    // This has to hold first, because the next check looks up the position of both ends and would
    // throw on an unknown place.
    expect(verstoesse((a) => !!orte[a.von] && !!orte[a.nach] && a.von !== a.nach)).toEqual([]);
    expect(verstoesse((a) => a.laenge_m >= grosskreisM(lage(a.von), lage(a.nach)))).toEqual([]);
    expect(verstoesse((a) => (spieldaten.verlaufDaten.abschnitte[name(a)]?.length ?? 0) >= 2)).toEqual([]);
    const paare = new Set<string>();
    for (const a of abschnitte) {
      // Sorting makes A|B and B|A the same pair, so a section in the opposite direction counts as
      // a duplicate too.
      const paar = [a.von, a.nach].sort().join("|");
      // Only a section without a variant can fail here, and it fails even if the earlier one was a
      // variant. Variants must therefore come after the ordinary section of their pair.
      expect(paare.has(paar) && !a.variante, paar).toBe(false);
      paare.add(paar);
    }
  });

  it("hat Schlüssel, die keine Grammatik stören", () => {
    // Rejects the separators | > @ # and the sequences ", " and " über " anywhere in a key, but ~
    // and ^ only at its beginning.
    expect(Object.keys(orte).filter((key) => /[|>@#]|, | über |^[~^]/.test(key))).toEqual([]);
  });

  it("reiht Bänder, Neigungen und Kurven lückenlos und führt von Höhe zu Höhe", () => {
    expect(verstoesse((a) => a.landschaft!.at(-1)!.bis_m === a.laenge_m)).toEqual([]);
    // Bands store only their end, so strictly rising ends are enough to rule out gaps and
    // overlaps. The first one is compared with 0.
    expect(verstoesse((a) => a.landschaft!.every((b, i) => b.bis_m > (a.landschaft![i - 1]?.bis_m ?? 0)))).toEqual([]);
    expect(
      verstoesse((a) => {
        // Walks the gradients from the start, carrying position and height along. A piece of 500 m
        // at 10 promille moves m by 500 and h by 5.
        let m = 0;
        let h = orte[a.von]!.hoehe_m!;
        for (const s of a.steigungen!) {
          if (s.von_m !== m || s.bis_m <= m) return false;
          h += ((s.bis_m - m) * s.promille) / 1000;
          m = s.bis_m;
        }
        // The last piece must end exactly at the section length, while the height may miss the far
        // station by less than a metre, since rounded gradients add up to small errors.
        return m === a.laenge_m && Math.abs(h - orte[a.nach]!.hoehe_m!) < 1;
      }),
    ).toEqual([]);
    // Unlike gradients, curves may leave straight track between them. They must only be ordered
    // and free of overlap, with no radius below 60 m; a section without curves passes.
    expect(
      verstoesse((a) =>
        (a.kurven ?? []).every(
          (k, i) => k.radius_m >= 60 && k.bis_m > k.von_m && k.von_m >= (a.kurven![i - 1]?.bis_m ?? 0),
        ),
      ),
    ).toEqual([]);
  });

  it("lässt Bauwerke, Hindernisse und Bahnsteige auf ihrem Abschnitt", () => {
    expect(
      verstoesse((a) =>
        (a.bauwerke ?? []).every((b) => {
          // A tunnel's position is its far end, that of other structures their middle. With a
          // length of 300 m at position 1000, a tunnel covers 700 to 1000 and a bridge 850 to
          // 1150.
          const l = b.laenge_m ?? 0;
          return b.art === "tunnel"
            ? b.bei_m - l >= 0 && b.bei_m <= a.laenge_m
            : b.bei_m >= l / 2 && b.bei_m + l / 2 <= a.laenge_m;
        }),
      ),
    ).toEqual([]);
    expect(
      verstoesse((a) => (a.hindernisse ?? []).every((h) => h.von_m >= 0 && h.bis_m > h.von_m && h.bis_m <= a.laenge_m)),
    ).toEqual([]);
    // Half of each platform is counted on the section, and the two halves must not fill it:
    // platforms of 300 m and 200 m need more than 250 m of track.
    expect(verstoesse((a) => (orte[a.von]!.perron_m ?? 0) + (orte[a.nach]!.perron_m ?? 0) < 2 * a.laenge_m)).toEqual(
      [],
    );
  });

  it("trägt Spielstände jeder früheren Nummer herüber (npm run umlegen)", () => {
    expect(ohneTabelle(umlegungstafel)).toEqual([]);
    // The stored relocations must equal those computed from the table now, so a changed table
    // without a new run shows up here.
    expect(spieldaten.umlegungen).toEqual(umlegungsdaten(umlegungstafel));
  });

  it("misst jeden Abschnitt so lang wie die Spielstände dieser Nummer", () => {
    // Sorting removes the order of the sections from the fingerprint. What remains are keys and
    // lengths, so a single metre of difference changes the hash.
    const laengen = abschnitte.map((a) => `${datenSchluessel(a)} ${a.laenge_m}`).sort();
    const abdruck = createHash("sha256").update(laengen.join("\n")).digest("hex").slice(0, 12);
    const rat = "Gleise sind verlegt: GLEISUMBAU um eins erhöhen, npm run umlegen, dann beides hier eintragen";
    // Number and fingerprint are compared as one object, so a failure shows both values that have
    // to be entered together.
    expect({ GLEISUMBAU, abdruck }, rat).toEqual({ GLEISUMBAU: 15, abdruck: "21730ecefa37" });
  });

  it("gibt jeder Schadstelle einen eigenen Namen", () => {
    const namen = abschnitte.flatMap((a) =>
      (a.hindernisse ?? []).filter((h) => REPARIERBAR.has(h.art)).map((h) => h.name),
    );
    // The lower bound keeps the uniqueness check from passing on an empty or nearly empty list.
    expect(namen.length).toBeGreaterThan(200);
    expect(new Set(namen).size).toBe(namen.length);
  });
});

describe("Netz", () => {
  it("verbindet jeden Bahnhof mit Basel, auch über die Abzweige und um gesperrte Stellen herum", () => {
    // The second run searches with closures respected, so a station reachable only through a
    // blocked section would be listed there.
    for (const schluessel of [[], ["sperren-beachten"]]) {
      const { laenge } = alleWege("Basel SBB", schluessel);
      // The distances may arrive as a Map or as a plain object, and each needs its own membership
      // test.
      const fern = Object.keys(bahnhoefe).filter((key) => !(laenge instanceof Map ? laenge.has(key) : key in laenge));
      expect(fern).toEqual([]);
    }
  });

  it("hat zu jedem Neubau zwei Baustellen und öffnet keinen von selbst", () => {
    for (const variante of Object.keys(TUNNELPROJEKTE)) {
      const a = abschnitte.find((x) => x.variante === variante);
      expect(a, variante).toBeDefined();
      expect(a!.freigeschaltet).toBeUndefined();
      for (const ort of [a!.von, a!.nach])
        expect(baustelleAm(variante, ort)?.portalM, `${variante} ${ort}`).toBeGreaterThan(100);
      // The existing way round must be more than one percent longer than the new section,
      // otherwise building it would gain nothing.
      const umweg = bauvariantenAm(a!.von).find((v) => v.variante === variante)!.umwegM;
      expect(umweg, variante).toBeGreaterThan(a!.laenge_m * 1.01);
    }
    // Every project was found above, so equal counts also prove that none has two sections and
    // that no section carries an unknown variant.
    expect(abschnitte.filter((a) => a.variante)).toHaveLength(Object.keys(TUNNELPROJEKTE).length);
  });

  it("versorgt dicht genug und kennt alle Orte, die die Regeln beim Namen nennen", () => {
    const codes = spieldaten.versorgungsDaten.bahnhoefe;
    expect(codes["Basel SBB"]).toBe("wk");
    // Wo nur Zahnstangen aus dem Tal führen, steht der Schuppen der Bergbahn; wo andere Züge halten, versorgen die Nachbarn.
    expect([codes.Vitznau, codes["Grindelwald Grund"]]).toEqual(["wk", undefined]);
    for (const ziel of ["Milano Centrale", "Königsberg i. Pr. Ostbahnhof"]) {
      // `m` is the distance from Basel, the other two the position of the last supply point. Both
      // may start at 0 because Basel was just shown to offer water and coal.
      let m = 0;
      let wasser = 0;
      let kohle = 0;
      for (const { kante, rueckwaerts } of findePfad("Basel SBB", ziel)!.weg) {
        m += kante.laenge_m;
        // An edge travelled backwards ends at its `von`, so the place reached depends on the
        // direction.
        const ort = rueckwaerts ? kante.von : kante.nach;
        // Measured before the reset below, so the stretch leading up to a supply point counts as
        // well. The limit lies above the 19 km used when filling gaps, because a gap without a
        // suitable place in between stays longer.
        expect(m - wasser, `Wasser bis ${ort}`).toBeLessThan(24000);
        expect(m - kohle, `Kohle bis ${ort}`).toBeLessThan(52000);
        if (codes[ort]) wasser = m;
        // Coal needs the code "wk", whereas any code at all is enough for water.
        if (codes[ort] === "wk") kohle = m;
      }
    }
    const genannt = [
      ...STARTORTE.map((s) => s.ort),
      ...WETTERSTATIONEN,
      ..."Straßburg|Frankfurt (Main)|München|Hannover|Cassel|Neuhausen|Schlieren|Rastatt|Uerdingen|Ehrenfeld|Mombach|Deutz|Cronenberg|Hochdahl|Hinterzarten|Kirchheim|Wieblingen|Abzweig Heidelberg West|Biel|Fribourg|Sierre|Twann|Ligerz|Basel Badischer Bahnhof".split(
        "|",
      ),
    ];
    // These names are used as keys elsewhere, so renaming a place in the data must fail here and
    // not during play.
    expect(genannt.filter((key) => !orte[key])).toEqual([]);
    expect(Object.keys(orte).filter((key) => key.startsWith("Zeche ")).length).toBeGreaterThan(2);
    for (const stadt of ["Basel SBB", "Zürich HB", "Olten", "Freiburg im Breisgau"])
      expect(alleStaedte().has(stadt), stadt).toBe(true);
  });

  it("stellt jedes Wahrzeichen an eine Strecke", () => {
    const da = new Set(abschnitte.flatMap((a) => a.einzelstuecke?.map((e) => e.was) ?? []));
    expect(Object.keys(WAHRZEICHEN_NAMEN).filter((key) => !da.has(key))).toEqual([]);
    // Compares the stored landmarks with a fresh calculation; the message names the command that
    // renews them.
    expect(spieldaten.wahrzeichenDatei, "npm run wahrzeichen").toEqual(wahrzeichenDatei());
  });

  it("nennt zu jedem sichtbaren Wahrzeichen eine Stelle, von der es nicht weit ist", () => {
    const fern = abschnitte.flatMap((a) =>
      (a.einzelstuecke ?? []).filter(({ was, bei_m }) => {
        const ort = wahrzeichenLage(was);
        // Landmarks without a position and hidden ones are skipped. For the rest, the point on the
        // track must lie within 2000 m.
        return ort && !istVerdeckt(was) && abstandM(meterLage(a, orte, bei_m)!, ort) > 2000;
      }),
    );
    expect(fern).toEqual([]);
  });
});

describe("Tatsachen von 1903", () => {
  it("misst bekannte Strecken richtig", () => {
    // Each row holds start, destination and the lower and upper limit in kilometres, both
    // exclusive.
    const strecken: [string, string, number, number][] = [
      ["Göschenen", "Airolo", 15, 16],
      ["Berlin Lehrter Stadtbahnhof", "Hamburg Klosterthor", 278, 294],
      ["Basel SBB", "Olten", 38, 41],
      ["Luzern", "Chiasso", 220, 230],
      ["Offenburg", "Singen", 145, 153],
      ["Cöln", "Bonn", 32, 36],
      ["Zürich HB", "Bern", 125, 132],
    ];
    for (const [von, nach, ab, bis] of strecken) {
      expect(km(von, nach), `${von} – ${nach}`).toBeGreaterThan(ab);
      expect(km(von, nach), `${von} – ${nach}`).toBeLessThan(bis);
    }
    expect(km("Basel SBB", "Königsberg i. Pr. Ostbahnhof")).toBeGreaterThan(1200);
    expect(km("Basel SBB", "Milano Centrale")).toBeLessThan(390);
  });

  it("hat den Gotthard, aber weder Simplon noch Lötschberg", () => {
    // The lookup depends on the stored direction; the reversed key would find nothing.
    const gotthard = abschnitte.find((a) => name(a) === "Göschenen|Airolo")!;
    expect(gotthard.bauwerke!.find((b) => b.art === "tunnel")).toMatchObject({
      name: "Gotthardtunnel",
      laenge_m: 15003,
    });
    const offen = abschnitte.filter((a) => !a.variante);
    // Counts sections touching a place at either end. Variants are left out beforehand, because
    // the later tunnels would otherwise give both places a second neighbour.
    const nachbarn = (key: string) => offen.filter((a) => a.von === key || a.nach === key).length;
    expect(nachbarn("Brig")).toBe(1);
    expect(nachbarn("Frutigen")).toBe(1);
  });

  it("ist nur mit Zahnstange oder auf Bergbahnen steiler als 30 Promille", () => {
    const steil = abschnitte.filter((a) => !a.zahnstange && a.steigungen!.some((s) => Math.abs(s.promille) > 30));
    // The list must match exactly: a new steep line fails, and so does one that no longer has a
    // steep section.
    expect([...new Set(steil.map((a) => a.linie))].sort()).toEqual([
      "Aachen Rheinischer Bahnhof - Warburg (Westf.)",
      "Pfäffikon - Arth-Goldau",
      "Tösstalbahn",
      "Uetlibergbahn",
      "Wädenswil - Einsiedeln",
    ]);
  });
});

describe("Das wahre Land", () => {
  // Throws if the two places are not connected, so a missing route cannot pass as an empty list.
  const auf = (von: string, nach: string) => findePfad(von, nach)!.weg.map(({ kante }) => kante);
  const bauwerke = (liste: readonly Abschnitt[], art: string) =>
    liste.flatMap((a) => a.bauwerke ?? []).filter((b) => b.art === art);

  it.each<[string, number]>([
    ["Calw", 347],
    ["Werdohl", 195],
    ["Herborn (Dillkr.)", 210],
    ["Oberammergau", 837],
    ["St. Goar", 75],
  ])("%s liegt auf %i m", (ort, hoehe) => expect(Math.abs(orte[ort]!.hoehe_m! - hoehe)).toBeLessThan(10));

  it.each<[string, string, number, number]>([
    ["Potschappel (Sachs.)", "Klingenberg-Colmnitz", 24, 27],
    ["Neuenmarkt-Wirsberg", "Marktschorgast", 23, 26],
    ["Geislingen (Steige)", "Amstetten (Württ.)", 21, 23],
    ["Coblenz", "Bingerbrück", 1, 6],
    ["Wittenberge", "Ludwigslust", 1, 5],
  ])("von %s nach %s ist die steilste Stelle %i bis %i Promille", (von, nach, ab, bis) => {
    // Absolute values make the result independent of the direction in which the sections are
    // stored.
    const steilste = Math.max(...auf(von, nach).flatMap((a) => a.steigungen!.map((s) => Math.abs(s.promille))));
    expect(steilste).toBeGreaterThan(ab);
    expect(steilste).toBeLessThan(bis);
  });

  it("legt jede Zahnstange der Tafel und kennt jede Linie mit Rampe", () => {
    const mitZahn = new Set(abschnitte.filter((a) => a.zahnstange).map((a) => a.linie));
    // For the rack table a single section with a rack is enough per line. The ramp table below
    // only requires that the line exists.
    expect(Object.keys(zahnstangen).filter((linie) => !mitZahn.has(linie))).toEqual([]);
    expect(Object.keys(rampen).filter((linie) => !abschnitte.some((a) => a.linie === linie))).toEqual([]);
    expect(auf("Honau (Württ.)", "Lichtenstein")[0].zahnstange).toBeDefined();
  });

  it.each<[string, string]>([
    ["Seetalbahn", "lokal"],
    ["Uetlibergbahn", "lokal"],
    ["Volmetalbahn", "neben"],
    ["Stolberg - Mariadorf - Herzogenrath", "neben"],
  ])("lässt die %s in der Klasse, in der die Listen des Spiels sie führen", (linie, klasse) => {
    // Comparing sets demands that all sections of the line share one class, and that the line has
    // at least one section.
    expect(new Set(abschnitte.filter((a) => a.linie === linie).map(klasseVon))).toEqual(new Set([klasse]));
  });

  it.each<[string, string, number]>([
    ["Stalden", "Zermatt", 90],
    ["Himmelreich", "Hinterzarten", 230],
  ])("führt von %s nach %s durch Bögen von %i m", (von, nach, engster) => {
    // The tightest curve of the whole route must match exactly, so a slightly wider or narrower
    // one fails as well.
    expect(Math.min(...auf(von, nach).flatMap((a) => a.kurven!.map((k) => k.radius_m)))).toBe(engster);
  });

  it("steigt von Blankenburg nach Rübeland mit Zahnstange, und nur mit ihr über 25 Promille", () => {
    const harz = auf("Blankenburg (Harz)", "Rübeland");
    const steilste = (liste: readonly Abschnitt[]) =>
      Math.max(...liste.flatMap((a) => a.steigungen!.map((s) => Math.abs(s.promille))));
    // The steepest rack section must come within 1 promille of 60. Without any rack section the
    // maximum would be -Infinity, and the check would fail.
    expect(Math.abs(steilste(harz.filter((a) => a.zahnstange)) - 60)).toBeLessThan(1);
    expect(steilste(harz.filter((a) => !a.zahnstange))).toBeLessThan(25.5);
  });

  it("hat die Tunnel und Bögen der Bergbahnen", () => {
    // A lower limit only, whereas the Rhine route in the next line must have exactly three
    // tunnels.
    expect(bauwerke(auf("Offenburg", "Singen"), "tunnel").length).toBeGreaterThanOrEqual(37);
    expect(bauwerke(auf("Coblenz", "Bingerbrück"), "tunnel")).toHaveLength(3);
    const engster = Math.min(...auf("Gurtnellen", "Göschenen").flatMap((a) => a.kurven!.map((k) => k.radius_m)));
    expect(engster).toBeLessThanOrEqual(300);
  });

  it("quert die Ströme, wo die Bahn es tat, einmal und auf ganzer Breite", () => {
    // Lists only bridges over more than 160 m of water. Comparing the whole list of names proves
    // both the right bridge and that the river is crossed just once.
    const ueberStrom = (von: string, nach: string) =>
      bauwerke(auf(von, nach), "bruecke")
        .filter((b) => b.gewaesser_m! > 160)
        .map((b) => b.name);
    expect(ueberStrom("Basel SBB", "Basel Badischer Bahnhof")).toEqual(["Rheinbrücke Basel"]);
    expect(ueberStrom("Dirschau", "Simonsdorf")).toEqual(["Weichselbrücke Dirschau"]);
    expect(ueberStrom("Mainz Neuthor", "Gustavsburg")).toEqual(["Rheinbrücke Mainz"]);
    // An empty list means the route stays on its bank, without any wide crossing.
    expect(ueberStrom("Cöln", "Bingerbrück")).toEqual([]);
    expect(ueberStrom("Niederlahnstein", "Rüdesheim (Rhein)")).toEqual([]);
    const namen = bauwerke(abschnitte, "bruecke").map((b) => b.name!);
    expect(
      namen.filter((name) => /^Rhin|^(Weiße|Schwarze|Kleine|Zwickauer|Lausitzer|Glatzer) \S+brücke/.test(name)),
    ).toEqual([]);
  });

  it.each([
    ["Nittel", "Perl"],
    ["Gurkow", "Landsberg a. d. Warthe"],
    ["Angermünde", "Schwedt (Oder)"],
    ["Vlotho", "Löhne (Westf.)"],
    ["Wörth (Isar)", "Dingolfing"],
    ["Rosenheim", "Kiefersfelden"],
  ])("bleibt von %s bis %s auf einem Ufer", (von, nach) => {
    // Bridges over less than 60 m of water are allowed, so side streams do not disturb the check.
    expect(bauwerke(auf(von, nach), "bruecke").filter((b) => b.gewaesser_m! >= 60)).toEqual([]);
  });

  it.each([
    ["Groß Breesen", "Guben", 0],
    ["Guben Süd", "Guben", 0],
    ["Amtitz", "Guben", 1],
    ["Guben", "Merzwiese", 1],
  ])("quert zwischen %s und %s die Neiße %d-mal", (von, nach, mal) => {
    // Counts every bridge over at least 40 m of water on the route, whatever its name; zero means
    // that the line stays on its side.
    expect(bauwerke(auf(von, nach), "bruecke").filter((b) => b.gewaesser_m! >= 40)).toHaveLength(mal);
  });

  it("nennt Brücken nach dem Fluss, nicht nach seinem längsten Zufluss", () => {
    const grosse = bauwerke(auf("Wetzlar", "Limburg (Lahn)"), "bruecke").filter((b) => b.gewaesser_m! >= 40);
    // The set folds several bridges into one name and would be empty, and so unequal, if none were
    // found.
    expect(new Set(grosse.map((b) => b.name))).toEqual(new Set(["Lahnbrücke"]));
  });

  it.each<[string, number, number]>([
    ["Ricken (1910)", 9.05, 47.26],
    ["Hauenstein-Basis (1916)", 7.91, 47.42],
    ["Grenchenberg (1915)", 7.38, 47.23],
    ["Mont d'Or (1915)", 6.34, 46.72],
    ["Mittenwald (1912)", 11.26, 47.44],
    ["Murgtal bei Forbach (1910)", 8.36, 48.66],
    ["Schluchsee (1926)", 8.17, 47.82],
    ["Hindenburgdamm (1927)", 8.55, 54.885],
    ["Donauwörth–Treuchtlingen (1906)", 10.82, 48.85],
    ["Gauselfingen (1908)", 9.18, 48.25],
    ["Rangendingen (1912)", 8.886, 48.384],
    ["Besana (1911)", 9.29, 45.7],
    ["Lenggries (1924)", 11.57, 47.69],
    ["Neu Bentschen (1925)", 15.81, 52.22],
  ])("kennt noch kein Gleis: %s", (_, laenge, breite) => {
    // Measures from the given point to the nearest spot on the course of the section. Any track
    // within a kilometre counts as already built; variants are exempt, since they are meant to
    // come later.
    const fern = (a: Abschnitt) =>
      lotAuf(spieldaten.verlaufDaten.abschnitte[name(a)], [laenge, breite]).abstandM > 1000;
    expect(verstoesse((a) => !!a.variante || fern(a))).toEqual([]);
  });

  it("stellt an einen Weiler nur dann einen größeren Bahnhof, wenn sich dort schon Linien trennten", () => {
    expect(["Titisee", "Schlobitten", "Eichenberg", "Villingen"].map((ort) => orte[ort]!.art)).toEqual([
      "klein",
      "klein",
      "mittel",
      "mittel",
    ]);
  });

  it.each<[string, string, number, number]>([
    ["Tingleff", "Sonderburg", 37, 45],
    ["Sondrio", "Tirano", 24, 28],
    ["Zürich HB", "Rapperswil", 33, 42],
    ["Zillerthal-Erdmannsdorf", "Krummhübel", 6, 9],
    ["Cremona", "Mantova", 58, 66],
    ["Engstingen", "Gammertingen", 17, 21],
  ])("fährt schon von %s nach %s", (von, nach, ab, bis) => {
    expect(km(von, nach)).toBeGreaterThan(ab);
    expect(km(von, nach)).toBeLessThan(bis);
  });

  it("hat keinen Halt, den es noch nicht gab, außer wo sich Linien trennen", () => {
    // The two names are the permitted exceptions. The comparison is exact, so the list must also
    // shrink if one of them disappears from the data.
    expect(Object.keys(berichtigung.spaeter).filter((key) => orte[key])).toEqual(["Darmstadt Nord", "Eichenweiler"]);
  });

  it("legt Tirano in sein Tal und nicht auf den Hang", () => {
    expect(orte["Tirano"]!.hoehe_m).toBe(428);
    expect(bauwerke(auf("Sondrio", "Tirano"), "tunnel")).toEqual([]);
    // Matching against an array with one element also fixes the number of tunnels at one.
    expect(bauwerke(auf("Zürich Letten", "Zürich Stadelhofen"), "tunnel")).toMatchObject([{ laenge_m: 2093 }]);
  });

  it("führt und beschildert die Linien wie 1903", () => {
    // Takes both ends of each edge because edges may be travelled backwards. Inner stops therefore
    // appear twice, which does not matter for a membership test.
    const halte = (von: string, nach: string) => auf(von, nach).flatMap((a) => [a.von, a.nach]);
    expect(halte("Schlüchtern", "Fulda")).toContain("Elm");
    expect(halte("Basel Badischer Bahnhof", "Freiburg im Breisgau")).not.toContain("Wiehre");
    // The displayed name replaces the key only where one is set, so the key of a place can differ
    // from what its sign says.
    expect(["Koblenz", "Idar-Oberstein", "Potschappel (Sachs.)"].map((ort) => orte[ort]!.name ?? ort)).toEqual([
      "Koblenz",
      "Oberstein",
      "Tharandt",
    ]);
    expect(halte("Basel Badischer Bahnhof", "Karlsruhe").filter((ort) => orte[ort]!.region === "Elsass")).toEqual([]);
    expect(new Set(auf("Wandsbek", "Oldesloe").map(klasseVon))).toEqual(new Set(["haupt"]));
  });
});

it("bleibt klein genug für die erste Fahrt", () => {
  const ordner = new URL("../../data", import.meta.url).pathname;
  let bytes = 0;
  // Includes subfolders and adds up the packed sizes, not those on disk. The bare file name is
  // passed on because `packeDatei` recognises `abschnitte.json` by it and encodes it more tightly.
  for (const datei of readdirSync(ordner, { recursive: true, encoding: "utf8" }))
    if (datei.endsWith(".json")) bytes += packeDatei(basename(datei), readFileSync(join(ordner, datei), "utf8")).length;
  expect(bytes).toBeLessThan(6_000_000);
});
