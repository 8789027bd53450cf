/*
 * Runs whole test games to check where a train stands after its route is loaded, and what follows
 * when it may not or cannot go on. Test data is changed in two places: the callback given to the
 * test helper edits the state before the route is loaded, while later edits act on a running game.
 * To load a second time, a test clones the state and builds a new game from it, so only what the
 * state holds survives. The later groups check paint purchases, the line that explains a halt, and
 * towing.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import { listeLokFarbmodelle } from "../../zug/lok/farbmodelle.ts";
import { holeStreckenprofil } from "../../zug/strecke/profil.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { schleppeFern, weiterZurueck } from "../fahrt/schleppen.ts";
import { patzerOrt } from "../fahrt/wache.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";

afterEach(() => {
  // Puts the console spies back, so that a warning silenced in one test is heard again in the
  // next.
  vi.restoreAllMocks();
});

describe("Strecke laden", () => {
  test("eine Strecke, die es nicht mehr gibt, weicht der Standardstrecke", async () => {
    const warnung = vi.spyOn(console, "warn").mockReturnValue();
    vi.spyOn(console, "error").mockReturnValue();
    const spiel = await neuesTestspiel({
      zustand: (zustand) => {
        zustand.streckeName = "Strecke Nirgendwo-Niemals";
        // A value kept from the missing route means nothing on the substitute. It has to be
        // cleared before the standard route loads, because loading copies it from the state into
        // the route.
        zustand.streckeWendeFreiM = 5;
      },
    });
    const { zustand, strecke } = spiel;
    expect(warnung).toHaveBeenCalledWith(
      'Strecke "Strecke Nirgendwo-Niemals" fehlt - setze auf Standardstrecke zurück.',
    );
    expect(strecke.laengeM).toBeGreaterThan(0);
    expect(zustand.streckeName).toBe(strecke.name);
    expect(zustand.streckeWendeFreiM).toBeUndefined();
    expect(patzerOrt(spiel)).toBe(spiel.bahnhofFuerSpieler(strecke.startBahnhof));
  });

  test("wer im Bahnhof stand, steht wieder an dessen Bahnsteig", async () => {
    const spiel = await neuesTestspiel({
      ort: "Basel SBB",
      ziel: "Olten",
      zustand: (zustand) => {
        // With this flag set, loading would put the train at the start position and the 3000 m
        // below would never be tested.
        zustand.streckeAnfangSetzen = undefined;
        zustand.streckePositionM = 3000;
      },
    });
    const { zustand, strecke } = spiel;
    const perron = strecke.segmente.find(({ params }) => params.name === "Basel SBB");
    // If the platform is not found, the limit becomes 0 and the check fails for a train standing
    // at 0 or beyond.
    expect(zustand.streckePositionM).toBeLessThan(perron?.end ?? 0);
    expect(zustand.zugStehtInBahnhof).toBe(true);
  });

  test("ein Zug, der länger ist als der Bahnsteig, bleibt stehen, wo er gehalten hat", async () => {
    const spiel = await neuesTestspiel({
      ort: "Olten",
      ziel: "Aarburg-Oftringen",
      zustand: (zustand) => {
        const wagen = { art: "gedeckt", bremserhaus: false, ladung: [] };
        zustand.gueterwagen = Array.from({ length: 60 }, (_, nr) => ({ ...wagen, nr }));
      },
    });
    const { zustand, strecke } = spiel;
    const { start, end, params } = strecke.segmente.findLast(({ type }) => type === "station")!;
    const laengeM = rechneZuglaenge(zustand);
    // Guards the premise: no shift could fit this train into the platform, so staying put is the
    // only sensible result.
    expect(laengeM).toBeGreaterThan(2 * (end - start));
    zustand.aktuellerBahnhofName = params.name!;
    // Mit der Spitze am Ende des Bahnsteigs, und so, dass die Lok gerade noch daran steht.
    for (const spitzeM of [end, start + 20]) {
      // The stored position is the middle of the train, so half the length is taken off the wanted
      // head position. With a head at 5000 m and a train of 600 m, the state holds 4700 m.
      zustand.streckePositionM = spitzeM - laengeM / 2;
      // The clone gives the new game a state of its own. Without it, a shift during loading would
      // also change the value it is compared with.
      const weiter = new Spiel(structuredClone(zustand));
      expect(weiter.zustand.streckePositionM).toBe(zustand.streckePositionM);
    }
  });

  test("wer zu früh gehalten hat, aber mit der Lok am Bahnsteig steht, bleibt dort", async () => {
    const spiel = await neuesTestspiel({
      ort: "Olten",
      ziel: "Aarburg-Oftringen",
      zustand: (zustand) => {
        const wagen = { art: "gedeckt", bremserhaus: false, ladung: [] };
        zustand.gueterwagen = Array.from({ length: 12 }, (_, nr) => ({ ...wagen, nr }));
      },
    });
    const { zustand, strecke } = spiel;
    const { start, end, params } = strecke.segmente.findLast(({ type }) => type === "station")!;
    const laengeM = rechneZuglaenge(zustand);
    // Here the train would fit, so loading could pull it fully in. It must not, because the stop
    // already counted.
    expect(laengeM).toBeLessThan(end - start);
    // The head is one metre more than a loco length past the start of the platform. With a start
    // at 1000 m, a loco of 15 m and a train of 120 m, the middle lies at 956 m, outside the
    // platform, so a check of the middle alone would miss the stop.
    zustand.streckePositionM = start + rechneLoklaenge(zustand) + 1 - laengeM / 2;
    // The game has to recognise the stop by itself; the test does not write the station name.
    spieleWeiter(spiel, 1);
    expect([zustand.zugStehtInBahnhof, zustand.aktuellerBahnhofName]).toEqual([true, params.name]);
    const weiter = new Spiel(structuredClone(zustand));
    expect(weiter.zustand.streckePositionM).toBe(zustand.streckePositionM);
    // Unloading must give the same result in both games, which shows that the loaded one still
    // counts as being at the station.
    expect(weiter.abladen()).toEqual(spiel.abladen());
  });

  test("ein entgleister Zug bleibt hinter dem Gleisende liegen, und der Spieler liest noch, warum", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Aarburg-Oftringen" });
    const { zustand, strecke, lauf } = spiel;
    // The middle lies one train length before the end of the track, so the head has half a length
    // left. With the brake released it runs over the end.
    zustand.streckePositionM = strecke.gleisEndeVorM(strecke.zielM) - rechneZuglaenge(zustand);
    zustand.zugGeschwindigkeitMs = 12;
    zustand.zugBremse = 0;
    spieleWeiter(spiel, 30);
    expect([zustand.zugEntgleist, lauf.entgleisungsGrund]).toEqual([true, "streckenende"]);
    // The reason is kept in the run, not in the state. The new game has to find it again in the
    // recorded mishaps, and it skips the position check that would otherwise move the train.
    const weiter = new Spiel(structuredClone(zustand));
    expect(weiter.zustand.streckePositionM).toBe(zustand.streckePositionM);
    expect(weiter.anzeige().entgleisungsGrund).toBe("streckenende");
  });

  test("an einer Wende fährt der Zug im Seitenbild danach so herum wie davor, auch wenn die Strecke anders liegt", async () => {
    const spiel = await neuesTestspiel({ ort: "Essingen (b. Aalen)", ziel: "Unterkochen" });
    const { zustand, strecke } = spiel;
    const [{ vonM, bisM }] = strecke.wenden;
    zustand.streckePositionM = (vonM + bisM) / 2;
    spieleWeiter(spiel, 3);
    expect(strecke.wendeFreiM).toBeDefined();
    // Loads the same state again with a few fields replaced and returns which way the side view
    // then faces.
    const nachOsten = (anders: Partial<typeof zustand>) =>
      new Spiel({ ...structuredClone(zustand), ...anders }).strecke.nachOsten;
    expect(nachOsten({})).toBe(strecke.nachOsten);
    // Frühere Stände merkten es sich nicht, und auf einer neuen Strecke gilt es nicht mehr.
    expect(nachOsten({ bildNachOsten: undefined })).toBe(!strecke.nachOsten);
    expect(nachOsten({ streckeAnfangSetzen: true })).toBe(!strecke.nachOsten);
  });

  test("wer früher halb über das Gleisende hinaus stand, steht ganz am Bahnsteig davor", async () => {
    const spiel = await neuesTestspiel({
      ort: "Olten",
      ziel: "Luzern",
      zustand: (zustand) => {
        zustand.streckeAnfangSetzen = undefined;
        // The target is used as the middle of the train, so the front half reaches beyond it.
        zustand.streckePositionM = holeStreckenprofil(zustand.streckeName)!.ziel_m!;
        zustand.zugStehtInBahnhof = true;
        zustand.aktuellerBahnhofName = "Luzern";
      },
    });
    const { zustand, strecke } = spiel;
    const halbM = rechneZuglaenge(zustand) / 2;
    const bahnsteig = strecke.segmente.find(({ type, params }) => type === "station" && params.name === "Luzern")!;
    expect(zustand.aktuellerBahnhofName).toBe("Luzern");
    expect(bahnsteig.end).toBe(strecke.laengeM - 10);
    expect(zustand.streckePositionM + halbM).toBeLessThanOrEqual(bahnsteig.end);
    expect(zustand.streckePositionM - halbM).toBeGreaterThanOrEqual(bahnsteig.start);
  });

  test("wer an einer Wende vor dem Prellbock hält, ist danach noch nicht abgefahren; wer in einem früheren Stand fuhr, schon", async () => {
    const { zustand, strecke } = await neuesTestspiel({ ort: "Flieden", ziel: "Schlüchtern", lok: "t3" });
    const [{ prellbockM }] = strecke.wenden;
    // Loading only asks whether the train has left a turn if its buffer stop matches this saved
    // value. The station flags must be empty too, since a train standing in a station never counts
    // as departed.
    Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", streckeWendeFreiM: prellbockM });
    const abgefahren = (zugGeschwindigkeitMs: number, hinterDemPrellbockM: number) => {
      // The second argument places the head relative to the buffer stop: -1 is one metre before
      // it, 3 is three metres past it.
      const streckePositionM = prellbockM + hinterDemPrellbockM - rechneZuglaenge(zustand) / 2;
      // This is the route of the newly loaded game; it hides the outer one, whose turn would not
      // change.
      const { strecke } = new Spiel(structuredClone({ ...zustand, zugGeschwindigkeitMs, streckePositionM }));
      return strecke.wenden[0].gefahren === true;
    };
    // Neither standing before the buffer stop nor setting back from there counts as departed.
    expect([abgefahren(0, -1), abgefahren(-1, -1)]).toEqual([false, false]);
    // Driving forward is enough even before the buffer stop. A standing train must have its head
    // more than 1 m past it, which 3 m fulfils.
    expect([abgefahren(5, -1), abgefahren(0, 3)]).toEqual([true, true]);
  });
});

describe("Anstriche", () => {
  test("kaufen, wählen und ablegen", async () => {
    const spiel = await neuesTestspiel({ geld: 1e6 });
    const { zustand } = spiel;
    const lok = zustand.aktuellerZugtypName;
    const [erstes, zweites] = listeLokFarbmodelle(zustand, lok);
    expect(spiel.waehleFarbmodell("fremd", erstes.id)).toEqual({ ok: false, grund: "Nur eigene Loks" });
    expect(spiel.kaufeFarbmodell(lok, "gibtsnicht")).toEqual({
      ok: false,
      grund: "Dieses Farbmodell gibt es für die Lok nicht",
    });
    expect(spiel.kaufeFarbmodell(lok, erstes.id)).toMatchObject({ grund: expect.stringMatching(/^Erst ab .+ km/) });
    // The threshold is in kilometres, the distance run by the loco in metres.
    zustand.lokStreckeM[lok] = erstes.abKm * 1000;
    expect(spiel.waehleFarbmodell(lok, erstes.id)).toEqual({ ok: false, grund: "Erst kaufen" });

    expect(spiel.kaufeFarbmodell(lok, erstes.id)).toEqual({ ok: true });
    expect(zustand.spielerGeldEuro).toBe(1e6 - erstes.preisEuro);
    // Buying also puts the paint on; no separate choice is needed.
    expect(zustand.lokFarbmodell?.[lok]).toBe(erstes.id);
    expect(spiel.waehleFarbmodell(lok, null)).toEqual({ ok: true });
    // Taking the paint off does not give it up. Buying it again succeeds, costs nothing and adds
    // no second entry.
    expect(spiel.kaufeFarbmodell(lok, erstes.id)).toEqual({ ok: true });
    expect(zustand.spielerGeldEuro).toBe(1e6 - erstes.preisEuro);
    expect(zustand.lokFarbenGekauft?.[lok]).toEqual([erstes.id]);

    // The distance is met first, so that the missing euro is the only reason left to refuse.
    zustand.lokStreckeM[lok] = zweites.abKm * 1000;
    zustand.spielerGeldEuro = zweites.preisEuro - 1;
    expect(spiel.kaufeFarbmodell(lok, zweites.id)).toEqual({ ok: false, grund: "Das Geld reicht nicht" });
  });
});

describe("Warum der Zug steht", () => {
  test("der dringendste Grund zuerst", async () => {
    // Only the date is frozen, so real timers keep running while the game is built. A fixed clock
    // makes the remaining times below exact.
    vi.useFakeTimers({ now: 1_700_000_000_000, toFake: ["Date"] });
    const spiel = await neuesTestspiel();
    const { zustand } = spiel;
    const jetzt = Date.now() / 1000;
    const arbeit = { vonAnteil: 0.5, zielAnteil: 1, startUnix: jetzt, bisUnix: jetzt + 90, kostenEuro: 9 };
    zustand.ausbesserung = { lok: zustand.aktuellerZugtypName, ...arbeit };
    // The repair is under way, but without throttle the player is not reminded of it.
    expect(spiel.vorfallEintrag()).toBeNull();
    zustand.zugGashebel = 0.4;
    expect(spiel.vorfallEintrag()).toMatchObject({
      text: "Die Werkstatt bessert die Lok aus",
      detail: "Der Zug steht noch 1 min 30 s",
    });
    // With the throttle closed the repair drops out, which lets the less urgent signals show.
    zustand.zugGashebel = 0;
    zustand.untersuchungSignale = 2;
    expect(spiel.vorfallEintrag()).toMatchObject({
      text: "2 Haltsignale überfahren",
      detail: "Die Vorfälle werden beim nächsten Halt aufgenommen · 10 min Halt",
      imSegment: false,
    });
    // A running inquiry goes before the signals still waiting to be recorded. 125 s become 2 min
    // 05 s, with the seconds padded to two digits.
    zustand.untersuchungBisUnix = jetzt + 125;
    expect(spiel.vorfallEintrag()?.detail).toBe("Der Zug steht noch 2 min 05 s");
    // One second left is enough to outrank the inquiry, which still has over two minutes to go.
    zustand.umstellungBisUnix = jetzt + 1;
    expect(spiel.vorfallEintrag()?.text).toBe("Die Lok wird umgestellt");
    vi.useRealTimers();
  });
});

describe("Schleppen", () => {
  const liegengeblieben = (geld: number) =>
    neuesTestspiel({
      ort: "Liestal",
      ziel: "Olten",
      geld,
      zustand: (zustand) => {
        zustand.besuchteBahnhoefe = ["Basel SBB", "Liestal"];
      },
    }).then((spiel) => {
      // The train is moved only after loading, because loading picks the position itself. It then
      // lies on the open line beyond Liestal and is marked as stuck at exactly that spot.
      const { zustand } = spiel;
      zustand.zugStehtInBahnhof = false;
      zustand.aktuellerBahnhofName = "";
      zustand.streckePositionM += 3000 + rechneZuglaenge(zustand);
      zustand.festgefahren = { strecke: zustand.streckeName, positionM: zustand.streckePositionM };
      return spiel;
    });

  test("bringt den Zug an den Bahnhof, wenn er es bezahlen kann", async () => {
    const spiel = await liegengeblieben(50_000);
    const { zustand } = spiel;
    // Opened on purpose, so that the closed throttle after towing is a real change.
    zustand.zugGashebel = 1;
    const angebot = spiel.abschleppAngebot();
    expect(angebot?.euro).toBeGreaterThan(0);
    expect(spiel.abschleppZiele().map(({ ziel }) => ziel)).toContain(angebot?.ziel);
    expect(spiel.pfropfenAbschleppen()).toBe(true);
    expect(zustand.spielerGeldEuro).toBeCloseTo(50_000 - (angebot?.euro ?? 0));
    expect(zustand).toMatchObject({ zugStehtInBahnhof: true, zugGashebel: 0, zugBremse: 1, festgefahren: undefined });
  });

  test("bietet keinen Weg dorthin an, wo der Zug schon steht", async () => {
    const spiel = await neuesTestspiel({ ort: "Pratteln", ziel: "Olten" });
    expect(spiel.zustand).toMatchObject({ zugStehtInBahnhof: true, aktuellerBahnhofName: "Pratteln" });
    // The damage makes towing available even though the train stands at a platform.
    spiel.zustand.lokSchaden = { art: "schmelzpfropfen", phase: "halten" };
    expect(spiel.abschleppAngebot()).not.toBeNull();
    expect(spiel.abschleppZiele().map(({ ziel }) => ziel)).not.toContain("Pratteln");
  });

  test("Reisende an Bord hindern niemanden, der das Schleppen bezahlen kann: sie bekommen, was übrig ist", async () => {
    const spiel = await liegengeblieben(0);
    const { zustand } = spiel;
    const gruppe = { von: "Basel SBB", ziel: "Olten", km: 40, anBordS: 900, klasse: 3 as const, wagen: 0 };
    zustand.reisende = [{ ...gruppe, anzahl: 50 }];
    // Covers the tow and 7 euros more. The passengers are owed more than that, so they get the 7
    // and the balance ends at 0, not below.
    zustand.spielerGeldEuro = (spiel.abschleppAngebot()?.euro ?? 0) + 7;
    expect(spiel.reisendeRausKosten().euro).toBeGreaterThan(7);
    expect(spiel.pfropfenAbschleppen()).toBe(true);
    expect(zustand).toMatchObject({ spielerGeldEuro: 0, reisende: [], zugStehtInBahnhof: true });
  });

  test("ohne Geld bleibt alles, wie es ist, auch die Reisenden", async () => {
    const spiel = await liegengeblieben(0);
    // The whole state is compared as text, so a refused tow may not leave even a partial change
    // behind.
    const vorher = JSON.stringify(spiel.zustand);
    expect(spiel.pfropfenAbschleppen()).toBe(false);
    expect(JSON.stringify(spiel.zustand)).toBe(vorher);
  });

  test("ein Lokschuppen abseits der Strecke: nie über sie zurück, und der Sprung ist gemeldet", async () => {
    const spiel = await liegengeblieben(50_000);
    const { zustand } = spiel;
    const angebot = weiterZurueck(spiel, 2, "Liestal");
    expect(angebot).toMatchObject({ ziel: "Basel SBB", lokschuppen: true, fern: { ort: "Basel SBB" } });
    expect(holeWerkstattArt(angebot?.fern?.ort)).toBe("lokschuppen");
    // Only narrows the type; a missing offer has already failed the checks above.
    if (!angebot) return;
    // Without Basel SBB among the visited stations no offer is left, and Olten does not take its
    // place.
    zustand.besuchteBahnhoefe = ["Liestal", "Olten"];
    expect(weiterZurueck(spiel, 2, "Liestal")).toBeNull();

    zustand.lokSchaden = { art: "schmelzpfropfen", phase: "halten" };
    // The offer made before the visited list changed is still carried out.
    expect(schleppeFern(spiel, angebot)).toBe(true);
    // The tow is counted as a change of place and as a tow, but not as a trip home.
    expect([spiel.ortsSprung, spiel.schleppSprung, spiel.heimSprung]).toEqual([1, 1, 0]);
    expect(zustand).toMatchObject({ aktuellerBahnhofName: "Basel SBB", zugMotorAn: false, lokSchaden: undefined });
    expect(spiel.strecke.startBahnhof).toBe("Basel SBB");
    // The same offer at a price beyond the 50,000 the player started with is refused.
    expect(schleppeFern(spiel, { ...angebot, euro: 1e9 })).toBe(false);
  });
});
