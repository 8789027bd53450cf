/*
 * Follows other players' trains the whole way, from the test service's answer through
 * `Welt3dBruecke` to the message posted to the page's window. The bridge fetches them only in the
 * state "zeigt", so the test first calls `beginne` and then reports the landscape as finished.
 */
import { afterEach, expect, it, vi } from "vitest";
import { json, Testdienst } from "../../../stand/online/dienst.testhilfe.ts";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

it("bringt fahrende und stehende Züge der Mitspieler vom Dienst zur 3D-Seite", async () => {
  const dienst = new Testdienst();
  dienst.schalteEin();
  const spiel = await (await import("../../../spiel/testspiel.testhilfe.ts")).neuesTestspiel({ ort: "Olten" });
  await (await import("../../../stand/online/dienst.ts")).onlineVorbereiten();
  const zug = (await import("../../start/spielmelder.ts")).beschreibeFuerMitspieler(spiel);
  const stehend = ["Anna", "Beat"].map((name) => ({ name, bahnhof: "Olten", zug }));
  const [von, nach] = (await import("./fremdmeldungen.ts")).stationenVon(spiel.strecke.segmente);
  // Cleo runs from the second station back to the first and is halfway, which is why the middle
  // and direction -1 are expected below.
  const zuege = [{ name: "Cleo", von: nach.k, nach: von.k, anteil: 0.5, kmh: 40, ms: 1, zug }];
  dienst.sonder["welt/zuege"] = () => json({ jetzt: 1, zuege, stehend });

  const { Welt3dBruecke } = await import("./bruecke.ts");
  // The bridge's `takt` reads `document.hidden` and would send no state or trains if it were true.
  vi.stubGlobal("document", { hidden: false });
  const fenster = { postMessage: vi.fn() };
  const bruecke = new Welt3dBruecke(spiel, () => fenster, "hier", vi.fn());
  bruecke.beginne();
  bruecke.nimm({
    source: fenster,
    origin: "hier",
    data: { ferrovane3dLaden: { anteil: 1, fertig: true, schritte: [] } },
  });
  const fremde = () => fenster.postMessage.mock.calls.find(([post]) => post.ferrovane3dFremde)?.[0].ferrovane3dFremde;
  // `ruhe` stops the bridge's interval even if the wait fails.
  await vi.waitUntil(fremde, 20_000).finally(() => bruecke.ruhe());
  // Anna is missing although her record differs from Beat's only in the name: it is the player's
  // own.
  expect(fremde()).toMatchObject([
    { id: "Cleo", kmh: 40, lage: { m: expect.closeTo((von.beiM + nach.beiM) / 2), richtung: -1 } },
    { id: "Beat", kmh: 0, zug: { lok: spiel.zustand.aktuellerZugtypName } },
  ]);
}, 120_000);
