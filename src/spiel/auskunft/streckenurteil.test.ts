/*
 * Pins the German sentences that bewerteStrecke and fahrzeitText build, largely by comparing
 * complete strings, so wording, rounding and order are all part of what is tested. A test starts
 * from a known route without findings, adds the findings it is about and reads the result through
 * a helper that leaves map-only entries out. Where a whole list is compared, the test also fails
 * when an extra message turns up. The cases run from slopes and loads through brakes to slow
 * places.
 */
import { describe, expect, test } from "vitest";
import {
  bewerteStrecke,
  fahrzeitText,
  type Lastbefund,
  type Rampenbefund,
  type Streckenauskunft,
} from "./streckenurteil.ts";

/**
 * Serves as the base for each auskunft, because hinweise and achslast are walked without a check
 * and have to be arrays even when nothing is reported.
 */
const bekannt: Streckenauskunft = { bekannt: true, hinweise: [], achslast: [] };

/**
 * Takes kilometres but fills vonM and bisM in metres, with a fixed length of 500 m. For a ramp at
 * km 7.4 and a train head at km 4 the texts say „in 3,4 km“.
 */
const rampe = (promille: number, beiKm: number, hoechstensKg: number): Rampenbefund => ({
  rampe: { promille, vonM: beiKm * 1000, bisM: beiKm * 1000 + 500 },
  beiKm,
  hoechstensKg,
  karte: { von: "Sissach", nach: "Läufelfingen", anteil: 0.4 },
});

/**
 * Entries marked nurKarte are dropped here, so a test that is about map marks has to call
 * bewerteStrecke itself.
 */
const texte = (auskunft: Partial<Streckenauskunft>) =>
  bewerteStrecke({ ...bekannt, ...auskunft })
    .filter(({ nurKarte }) => !nurKarte)
    .map(({ text }) => text);

// 3500 s are 58.3 min: the nearest five minutes would be 60, so the hour format takes over. 4000 s
// are 66.7 min, and above an hour the step is ten minutes, which gives 70 and not 65.
test.each([
  [250, "unter 5 min"],
  [1900, "etwa 30 min"],
  [3500, "etwa 1 h"],
  [4000, "etwa 1 h 10 min"],
  [7150, "etwa 2 h"],
])("%i s heißen „%s“", (sekunden, text) => {
  expect(fahrzeitText(sekunden)).toBe(text);
});

describe("Rampen", () => {
  test("was der Zug schafft", () => {
    expect(texte({ steilste: { promille: 18.4, beiKm: 12.6 } })).toEqual([
      "Steilste Rampe 18 ‰ bei km 13: schafft er, auch nach einem Halt",
    ]);
    expect(texte({})).toEqual(["Strecke bekannt: der Zug schafft sie, auch nach einem Halt"]);
  });

  // At 12,000 kg per wagon, 40,000 kg allow 3 of the 8. Below one loaded wagon the empty weight of
  // 5000 kg counts: 4000 kg leave no wagon, 5500 kg an empty one, 9000 kg one with 4 t. 96,000 kg
  // cover exactly the 8 wagons present, so no limit is named.
  test.each([
    [12_000, " – höchstens 3 Wagen", 40_000],
    [12_000, " – dort nur ohne Wagen", 4000],
    [12_000, " – höchstens ein leerer Wagen", 5500],
    [12_000, " – höchstens ein Wagen mit 4 t Ladung", 9000],
    [12_000, "", 96_000],
  ])("acht Wagen zu %i kg: „%s“", (jeWagenKg, grenze, hoechstensKg) => {
    const befund = { steckt: rampe(25, 7.4, hoechstensKg), jeWagenKg, leerJeWagenKg: 5000, wagen: 8, spitzeKm: 4 };
    expect(texte(befund)).toEqual([`Zu schwer: 25 ‰ in 3,4 km${grenze}`]);
  });

  // A full wagon weighs 14,000 kg, so none of these limits allows one. Compared with the empty
  // 11,000 kg, the 12,500 kg leave 1500 kg for 20 travellers, 11,000 kg leave nothing and 10,000
  // kg do not even carry the wagon.
  test.each([
    [" – höchstens ein Wagen mit 20 Reisenden", 12_500],
    [" – höchstens ein Wagen ohne Reisende", 11_000],
    [" – dort nur ohne Wagen", 10_000],
  ])("Personenwagen haben keine Ladung: „%s“", (grenze, hoechstensKg) => {
    const voll = { steckt: rampe(25, 7.4, hoechstensKg), jeWagenKg: 14_000 };
    const zug = { jeWagenKg: 11_000, leerJeWagenKg: 11_000, wagen: 2, nurReisende: true, spitzeKm: 4 };
    expect(texte({ ...zug, voll }).at(-1)).toBe(`Voll besetzt – zu schwer: 25 ‰ in 3,4 km${grenze}`);
  });

  // The first three rows have a lower gear that holds the train up less than the current one, so
  // the gear itself is the advice. In the last row it still gets stuck, but 72,000 kg allow 6
  // wagons instead of 3, and that better number is quoted.
  test.each<[string, string, Lastbefund, Lastbefund]>([
    ["Zu schwer", "schafft er es", { steckt: rampe(25, 7.4, 40_000) }, {}],
    ["Nicht anhalten", "fährt er wieder an", { anfahren: rampe(25, 7.4, 40_000) }, {}],
    ["Zu schwer", "schafft er es ohne Halt am Berg", { steckt: rampe(25, 7.4, 1) }, { anfahren: rampe(25, 7.4, 1) }],
    ["Zu schwer", "höchstens 6 Wagen", { steckt: rampe(25, 7.4, 40_000) }, { steckt: rampe(25, 7.4, 72_000) }],
  ])("hilft einer elektrischen Lok der kleinste Gang, steht er da: %s, %s", (was, hilft, befund, darin) => {
    const zug = { jeWagenKg: 12_000, wagen: 8, spitzeKm: 4, kleinsterGang: { kmh: 50, ...darin } };
    expect(texte({ ...zug, ...befund })).toEqual([`${was}: 25 ‰ in 3,4 km – im Gang für 50 km/h ${hilft}`]);
  });

  // Both gears lead to the same limit of 3 wagons, so naming the gear would add nothing and the
  // plain sentence remains.
  test("hilft er nicht, zählen die Wagen wie sonst", () => {
    const steckt = rampe(25, 7.4, 40_000);
    const zug = { jeWagenKg: 12_000, wagen: 8, spitzeKm: 4, steckt, kleinsterGang: { kmh: 50, steckt } };
    expect(texte(zug)).toEqual(["Zu schwer: 25 ‰ in 3,4 km – höchstens 3 Wagen"]);
  });

  // The 8000 s are left out on purpose: with a gangrat neither the travel time nor the praise for
  // the route nor the free run at 75 km/h may appear, which is why exactly one text is expected.
  test("wird die Lok im schnellen Gang zu heiß, verspricht niemand eine Fahrzeit darin", () => {
    expect(texte({ fahrzeitS: 8000, gangrat: { kmh: 50, fahrzeitS: 900 }, zugKmh: 75 })).toEqual([
      "In diesem Gang wird die Lok zu heiß und bleibt unterwegs stehen – im Gang für 50 km/h etwa 15 min",
    ]);
  });

  // Several limits can apply at once, and the sentence has to quote the smallest that matters. The
  // start alone allows 14 wagons, but the ramp behind it only 7, so 7 is named. A limit that
  // applies just after a stop is added separately, here 4, or „ohne Halt am Berg“ when it allows
  // no wagon.
  test("wer die genannte Grenze einhält, liest danach von keiner kleineren", () => {
    const zug = { jeWagenKg: 10_000, wagen: 20 };
    const zuSchwer = { promille: 0, hoechstensKg: 145_000 };
    const steckt = rampe(8, 3, 75_000);
    const zuHaus = "Zu schwer zum Anfahren: die Lok bringt den Zug nicht los – höchstens";
    expect(texte({ ...zug, zuSchwer })).toEqual([`${zuHaus} 14 Wagen`]);
    expect(texte({ ...zug, zuSchwer, steckt })).toEqual([`${zuHaus} 7 Wagen`]);
    expect(texte({ ...zug, steckt, anfahren: rampe(9, 5, 42_000) })).toEqual([
      "Zu schwer: 8 ‰ bei km 3 – höchstens 7 Wagen, mit Halt am Berg 4",
    ]);
    expect(texte({ ...zug, zuSchwer, steckt, anfahren: rampe(9, 5, 2000) })).toEqual([
      `${zuHaus} 7 Wagen ohne Halt am Berg`,
    ]);
    // With 4000 kg empty weight, 9500 kg leave room for 5 t and 7500 kg for 3 t, so the addition
    // after a stop is given in tonnes instead of wagons.
    const einer = { ...zug, leerJeWagenKg: 4000, steckt: rampe(26, 3, 9500) };
    expect(texte({ ...einer, anfahren: rampe(26, 3, 7500) })).toEqual([
      "Zu schwer: 26 ‰ bei km 3 – höchstens ein Wagen mit 5 t Ladung, mit Halt am Berg 3 t",
    ]);
  });

  // Getting stuck removes the good news, whether it happens on a ramp or at the start. A ramp that
  // matters just after a stop does not, because the train still arrives if it keeps moving.
  test("wer stecken bleibt, liest keine Fahrzeit und keine freie Fahrt", () => {
    const fahrt = { fahrzeitS: 1500, zugKmh: 60, jeWagenKg: 10_000, wagen: 20 };
    const gut = ["Fahrzeit etwa 25 min", "Keine Stelle langsamer als der Zug: durchgehend bis 60 km/h"];
    expect(texte({ ...fahrt, steckt: rampe(8, 3, 75_000) })).toEqual(["Zu schwer: 8 ‰ bei km 3 – höchstens 7 Wagen"]);
    expect(texte({ ...fahrt, zuSchwer: { promille: 8, hoechstensKg: 75_000 } })).toHaveLength(1);
    expect(texte({ ...fahrt, anfahren: rampe(8, 3, 75_000) })).toEqual(expect.arrayContaining(gut));
  });

  // Identical findings on both rails become one sentence with a bracket, different ones are listed
  // apart, and no finding at all turns into praise that includes the wet rail.
  test("die schlechte Schiene steht nur dann eigens da, wenn sie etwas ändert", () => {
    const steckt = rampe(25, 7.4, 72_000);
    const zug = { jeWagenKg: 12_000, wagen: 8, spitzeKm: 4 };
    const nass = { lage: "nasser Schiene", sand: false };
    expect(texte({ ...zug, steckt, schlecht: { ...nass, steckt } })).toEqual([
      "Zu schwer: 25 ‰ in 3,4 km – höchstens 6 Wagen (auch bei nasser Schiene und ohne Sandstreuer)",
    ]);
    expect(texte({ ...zug, schlecht: { ...nass, sand: true, anfahren: steckt } })).toEqual([
      "Strecke bekannt: bei trockener Schiene schafft der Zug sie, auch nach einem Halt",
      "Bei nasser Schiene nicht anhalten: 25 ‰ in 3,4 km – höchstens 6 Wagen",
    ]);
    expect(texte({ ...zug, schlecht: { ...nass, sand: true } })).toEqual([
      "Strecke bekannt: der Zug schafft sie, auch nach einem Halt und bei nasser Schiene",
    ]);
  });

  // Two full wagons weigh 24,000 kg against a limit of 12,000 kg, so a new sentence appears. The
  // second call has a heavier train but no finding for it, and then the occupancy goes
  // unmentioned.
  test("volle Wagen werden nur genannt, wenn sie etwas ändern", () => {
    const zug = { jeWagenKg: 10_000, wagen: 2, schlecht: { lage: "nasser Schiene", sand: true } };
    const voll = { jeWagenKg: 12_000, anfahren: rampe(20, 2, 12_000) };
    expect(texte({ ...zug, voll }).at(-1)).toBe(
      "Voll besetzt – nicht anhalten: 20 ‰ bei km 2 – höchstens 1 Wagen (trockene Schiene)",
    );
    expect(texte({ ...zug, voll: { jeWagenKg: 12_000 } })).toHaveLength(1);
  });

  // The steilste of 30 ‰ must not show up, since slopes on an unknown route are not to be given
  // away. The start finding stays: 20,000 kg at 10,000 kg each give 2 wagons.
  test("von einer unbekannten Strecke weiß man nur, ob der Zug am Start wegkommt", () => {
    const auskunft = { bekannt: false, steil: true, zuSchwer: { promille: 8, hoechstensKg: 20_000 } };
    expect(texte({ ...auskunft, jeWagenKg: 10_000, wagen: 4, steilste: { promille: 30, beiKm: 1 } })).toEqual([
      "Zu schwer zum Anfahren bei 8 ‰: die Lok bringt den Zug nicht los – höchstens 2 Wagen",
      "Strecke sehr steil – könnte nicht geschafft werden",
      "Steigungen unbekannt – Strecke noch nicht ganz befahren",
    ]);
  });
});

describe("Bremsen", () => {
  // With something missing the speed is 0, meaning the brakes hold at no speed; otherwise they
  // hold up to 25 km/h.
  const tal = (fehlt?: string) => ({ promille: 26, beiKm: 4, kmh: fehlt ? 0 : 25, fehlt });
  const schnee = { lage: "verschneiter Schiene", sand: true };
  const drei = "es fehlen 3 Wagen mit Bremserhaus";

  // The slice cuts off a third text: the dry valley with its 25 km/h is also reported as the
  // slowest place.
  test("was erst bei Glätte fehlt, steht schon vor der Fahrt da", () => {
    const schafft = "Strecke bekannt: bei trockener Schiene schafft der Zug sie, auch nach einem Halt";
    expect(texte({ tal: tal(), schlecht: { ...schnee, tal: tal(drei) } }).slice(0, 2)).toEqual([
      schafft,
      `Bei verschneiter Schiene halten die Bremsen den Zug nicht – ${drei}`,
    ]);
  });

  // A dry finding silences the one for snow, which would repeat it. If it exists for snow alone,
  // the dry rail keeps its praise and the warning names the snow.
  test("hält ihn am Berg nur die Fahrt, verspricht niemand einen Halt", () => {
    const rollt = tal(drei);
    const warnung = `26 ‰ bei km 4, die Bremsen halten den Zug dort nicht – ${drei}`;
    expect(texte({ rollt, schlecht: { ...schnee, rollt } })).toEqual([`Nicht anhalten: ${warnung}`]);
    expect(texte({ schlecht: { ...schnee, rollt } })).toEqual([
      "Strecke bekannt: bei trockener Schiene schafft der Zug sie, auch nach einem Halt",
      `Bei verschneiter Schiene nicht anhalten: ${warnung}`,
    ]);
  });

  test("fehlt schon heute dasselbe, steht es einmal da", () => {
    expect(texte({ tal: tal(drei), schlecht: { ...schnee, tal: tal(drei) } })).toEqual([
      `Gefälle 26 ‰ bei km 4: die Bremsen halten den Zug nicht – ${drei}`,
    ]);
  });
});

describe("Langsame Stellen", () => {
  const karte = { von: "Olten", nach: "Aarburg", anteil: 0.5 };
  const stelle = (kmh: number, wo: string) =>
    ({
      stufe: "hindernis",
      art: "langsam",
      text: `${wo}: höchstens ${kmh} km/h`,
      wo,
      kmh,
      karte,
      folge: "Achtung",
    }) as const;

  // All three places become map entries, but the text names one: two share the minimum of 30 km/h,
  // so the first is spelled out and the other counted.
  test("die langsamste steht im Text, alle stehen auf der Karte", () => {
    const hinweise = [
      stelle(30, "Rutschung bei km 3,0"),
      stelle(40, "Brücke bei km 5,0"),
      stelle(30, "Damm bei km 8,0"),
    ];
    const alle = bewerteStrecke({ ...bekannt, hinweise, zugKmh: 60 });
    expect(alle.filter(({ nurKarte }) => nurKarte)).toHaveLength(3);
    expect(alle.find(({ nurKarte }) => nurKarte)?.karte).toEqual({
      ...karte,
      art: "langsam",
      info: "Rutschung bei km 3,0: höchstens 30 km/h. Achtung",
    });
    expect(texte({ hinweise, zugKmh: 60 }).at(-1)).toBe(
      "Langsamste Stelle: 30 km/h – Rutschung bei km 3,0; dazu 1 weitere Stelle mit 30 km/h",
    );
  });

  // 59.6 is cut to 59, so the text does not promise more than the train can do. A possible
  // snowdrift has no speed but still forbids the promise, leaving just the sentence about the
  // known route.
  test("ohne eine heißt es freie Fahrt, außer Schnee liegt im Weg", () => {
    expect(texte({ zugKmh: 59.6 }).at(-1)).toBe("Keine Stelle langsamer als der Zug: durchgehend bis 59 km/h");
    const wehe = { stufe: "moeglich", art: "wehe", text: "Schneewehe möglich bei km 4,0" } as const;
    expect(texte({ zugKmh: 60, hinweise: [wehe] })).toHaveLength(1);
  });
});
