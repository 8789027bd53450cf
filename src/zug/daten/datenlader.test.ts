/*
 * These tests check that packed network data survives a round trip and that the loader behaves
 * around it. Packed values go through JSON text before they are unpacked, as they would from a
 * file. The tests share the module state `spieldaten`: the second fills it, and the last empties
 * it before it checks a failed load. The file test uses readers that note each address they are
 * asked for.
 */
import { readFile } from "node:fs/promises";
import { isDeepStrictEqual } from "node:util";
import { expect, it } from "vitest";
import { brauchtWelt, fuelleSpieldaten, ladeNetzdaten, ladeSpieldaten, ladeZugtypen } from "./datenlader.ts";
import type { Abschnitt } from "./netzdaten.ts";
import { entfalteAbschnitte, entfalteVerlaeufe, packeAbschnitte, packeVerlaeufe } from "./netzkodierung.ts";
import { ladeTestdaten } from "./spieldaten.testhilfe.ts";
import { setzeSpieldaten, spieldaten } from "./spieldaten.ts";

/**
 * Fills each of the five lazily unpacked columns. Bands, slopes and curves keep the order the
 * differences count on, and the slopes join without a gap from 0 on.
 */
const MUSTER: Abschnitt = {
  von: "Alt",
  nach: "Neu",
  laenge_m: 4263,
  linie: "Alt - Neu",
  eroeffnet: 1858,
  bahn: "SCB",
  variante: "adlertunnel",
  landschaft: [
    { bis_m: 400, art: "dorf_kern" },
    { bis_m: 3000, art: "ufer", hang: "rebhang", fluss: "Ergolz" },
    { bis_m: 4263, art: "tunnel" },
  ],
  bauwerke: [
    { bei_m: 403, art: "bruecke", laenge_m: 24, name: "Rheinbrücke", ueber: "tal" },
    { bei_m: 2666, art: "tunnel", laenge_m: 2484, name: "Hauenstein", gestein: "kalk" },
    { bei_m: 2700, art: "uebergang", strasse: "feldweg" },
  ],
  einzelstuecke: [
    { bei_m: 90, was: "kapelle", name: "Ludwigskapelle" },
    { bei_m: 91, was: "hochstand" },
  ],
  steigungen: [
    { von_m: 0, bis_m: 100, promille: 0 },
    { von_m: 100, bis_m: 4263, promille: -26.35 },
  ],
  kurven: [
    { von_m: 50, bis_m: 300, radius_m: 300, richtung: "left" },
    { von_m: 900, bis_m: 1000, radius_m: 450, richtung: "right" },
  ],
  hindernisse: [{ von_m: 5, bis_m: 9, art: "baustelle", name: "Gleisbaustelle", limit_kmh: 30 }],
};

/** Mit allem, was ein Abschnitt erst auf Nachfrage auspackt. */
const ausgepackt = (a: Abschnitt): Abschnitt => {
  // These five are getters on the class, which spreading `a` alone would skip, so they are read by
  // name here.
  const { landschaft, bauwerke, einzelstuecke, steigungen, kurven } = a;
  return { ...a, landschaft, bauwerke, einzelstuecke, steigungen, kurven };
};

it("gibt beim Entfalten genau das Gepackte zurück", () => {
  // Has no rows to unpack, and its first summit is 0: the pair must survive because the 80 is not
  // zero.
  const ende: Abschnitt = { von: "Neu", nach: "Ende", laenge_m: 10, gipfel_m: [0, 80] };
  const dicht = JSON.parse(JSON.stringify(packeAbschnitte([MUSTER, ende])));
  const { abschnitte, mitWahrzeichen } = entfalteAbschnitte(dicht);
  expect(abschnitte.map(ausgepackt)).toEqual([MUSTER, ende]);
  expect(mitWahrzeichen).toEqual([]);
  const punkte: [number, number][] = [
    [7.58973, 47.54741],
    [7.5892, 47.54802],
    [-0.5, 45],
  ];
  // The third section repeats the key of the first, so the table has two entries while the boxes
  // below still come three times.
  const verlaeufe = entfalteVerlaeufe(() => packeVerlaeufe([punkte, punkte.slice(1), punkte]), [MUSTER, ende, MUSTER]);
  expect(Object.entries(verlaeufe.abschnitte)).toEqual([
    ["Alt|Neu", punkte],
    ["Neu|Ende", punkte.slice(1)],
  ]);
  expect(verlaeufe.abschnitte["Neu|Alt"]).toBeUndefined();
  const [ganz, kurz] = [
    [-0.5, 45, 7.58973, 47.54802],
    [-0.5, 45, 7.5892, 47.54802],
  ];
  expect([...verlaeufe.kaesten!()]).toEqual([...ganz, ...kurz, ...ganz]);
});

it("bringt das ganze Netz dicht gepackt unverändert in den Browser", async () => {
  await ladeTestdaten();
  const zeilen = spieldaten.abschnittsDaten.abschnitte;
  const { abschnitte, mitWahrzeichen } = entfalteAbschnitte(JSON.parse(JSON.stringify(packeAbschnitte(zeilen))));
  expect(abschnitte).toHaveLength(zeilen.length);
  // The JSON trip drops undefined fields, which the strict comparison would count as a difference.
  // -1 means no row differs.
  expect(abschnitte.findIndex((a, i) => !isDeepStrictEqual(JSON.parse(JSON.stringify(ausgepackt(a))), zeilen[i]))).toBe(
    -1,
  );
  expect(mitWahrzeichen!.length).toBeGreaterThan(200);
});

it("weiß, welche Dateien die Welt in 3D liest: Das Spiel reicht sie ihr weiter", async () => {
  // Hands the very same URL object on, because `brauchtWelt` compares by identity.
  const mitschrift = (liste: URL[]) => (adresse: URL) => {
    liste.push(adresse);
    return readFile(adresse);
  };
  const [derWelt, alle]: [URL[], URL[]] = [[], []];
  await Promise.all([ladeNetzdaten(mitschrift(derWelt)), ladeZugtypen(mitschrift(derWelt))]);
  await fuelleSpieldaten(mitschrift(alle));
  // Compared as sets, since the order of parallel requests does not matter.
  expect(new Set(alle.filter(brauchtWelt))).toEqual(new Set(derWelt));
});

it("setzt nach einem Fehler nichts und lädt beim nächsten Ruf neu", async () => {
  // Emptied first, so that the zero length below proves the failed load set nothing.
  setzeSpieldaten({ abschnittsDaten: { abschnitte: [] } });
  await expect(
    ladeSpieldaten(async (adresse) => {
      // One failing file must reject the whole load, although the others answer with an empty
      // object.
      if (adresse.pathname.includes("tafeln")) throw new Error("weg");
      return new TextEncoder().encode("{}");
    }),
  ).rejects.toThrow("weg");
  expect(spieldaten.abschnittsDaten.abschnitte).toHaveLength(0);
  await ladeTestdaten();
  expect(spieldaten.abschnittsDaten.abschnitte.length).toBeGreaterThan(10000);
});
