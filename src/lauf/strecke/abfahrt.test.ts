/*
 * Checks that a train standing at a turning point already reads ahead and counts its remaining way
 * as if it had left from the other end. The table cases stop the train beside the platform middle,
 * release the turn with pruefeKopfbahnhof and then really depart with fahreAusDerWende. The
 * preview read at a stand has to match the one after departure, and the remaining way stays the
 * same throughout. The last test is the counterpart, where the train rolls back and the turn must
 * not count.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, gueterwagen } from "../lauf.testhilfe.ts";
import { baueFahrtvorschau } from "../vorschau/vorschau.ts";
import { holeAbfahrtsstrecke, rechneAbfahrtM, rechneRestwegM } from "./abfahrt.ts";
import { fahreAusDerWende, ladeFahrtStrecke, pruefeKopfbahnhof } from "./fahrtStrecke.ts";

let kontext: Kontext;
beforeEach(() => {
  setzeTestnetz();
  kontext = baueKontext({ gueterwagen: gueterwagen("---"), zugBremse: 1 });
});

/**
 * Whole metres only, so that two readings can be compared exactly despite rounding in the
 * positions.
 */
const liesVoraus = () =>
  baueFahrtvorschau(
    holeAbfahrtsstrecke(kontext),
    rechneAbfahrtM(kontext),
    1.5,
    rechneZuglaenge(kontext.zustand) / 2,
  ).map(({ text, distanzM }) => `${text} ${Math.round(distanzM)}`);

it.each([
  ["im Durchgangsbahnhof", "Muttenz", "Stein", ["Liestal", "Pratteln"], "Liestal", 12],
  ["am Gleisende", "Sissach", "Aarau", ["Luzern"], "Luzern", 7],
])("%s liest der stehende Zug schon, was nach der Abfahrt gilt", (_, von, nach, ueber, bahnhof, nebenDerMitteM) => {
  const { zustand, strecke } = kontext;
  ladeFahrtStrecke(kontext, streckenName(von, nach, ueber), true);
  const [{ vonM, bisM, prellbockM }] = strecke.wenden;
  const mitteM = (vonM + bisM) / 2;
  zustand.streckePositionM = mitteM;
  const restM = rechneRestwegM(kontext);
  // Before the release the turn is still ahead: 12 m further means 12 m less to the goal but twice
  // 12 m for the turn, in sum 12 m more.
  zustand.streckePositionM += nebenDerMitteM;
  // Wer über den Haltepunkt hinausfährt, muss das Stück auch zurück.
  expect(rechneRestwegM(kontext)).toBeCloseTo(restM + nebenDerMitteM, 6);
  expect(liesVoraus()).toContainEqual(expect.stringMatching(/^Wende in /));

  pruefeKopfbahnhof(kontext, bahnhof, zustand.streckePositionM + rechneZuglaenge(zustand) / 2);
  const imStand = liesVoraus();
  expect(rechneRestwegM(kontext)).toBeCloseTo(restM + nebenDerMitteM, 6);
  expect([strecke.wenden[0].gefahren, strecke.wenden[0].prellbockM]).toEqual([undefined, prellbockM]);
  // toBe compares identity: the turned route has to come from the cache, not be built anew on each
  // call.
  expect(holeAbfahrtsstrecke(kontext)).toBe(holeAbfahrtsstrecke(kontext));

  zustand.zugGeschwindigkeitMs = 0.2;
  fahreAusDerWende(kontext);
  expect(strecke.wenden[0].gefahren).toBe(true);
  expect(holeAbfahrtsstrecke(kontext)).toBe(strecke);
  expect(liesVoraus()).toEqual(imStand);
  expect(rechneRestwegM(kontext)).toBeCloseTo(restM + nebenDerMitteM, 6);
});

it("rollt der Zug von der Wende zurück, liegt vor ihm, was hinter ihm lag", () => {
  const { zustand, strecke } = kontext;
  ladeFahrtStrecke(kontext, streckenName("Muttenz", "Stein", ["Liestal", "Pratteln"]), true);
  const [{ vonM, bisM }] = strecke.wenden;
  zustand.streckePositionM = (vonM + bisM) / 2 + 12;
  pruefeKopfbahnhof(kontext, "Liestal", zustand.streckePositionM + rechneZuglaenge(zustand) / 2);
  // The turn is released, yet with negative speed the train keeps its real position and the
  // unturned route.
  zustand.zugGeschwindigkeitMs = -0.2;
  expect([rechneAbfahrtM(kontext), holeAbfahrtsstrecke(kontext)]).toEqual([zustand.streckePositionM, strecke]);
});
