/*
 * Checks that a day's orders can be found again by station and by id: the id must lead to the very
 * same object, and an unknown station gives an empty list.
 */
import { beforeAll, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { alleAuftragsziele, auftragszieleVon, auftragszielMitId } from "./auftragsziele.ts";

beforeAll(ladeTestdaten);

test("Warenaufträge eines Tages sind nach Bahnhof und Kennung zu finden", () => {
  const tag = "2026-03-02";
  const alle = alleAuftragsziele(tag);
  expect(alle.length).toBeGreaterThan(0);
  expect(auftragszielMitId(alle[0].id)).toBe(alle[0]);
  expect(auftragszieleVon(tag, alle[0].von)).toContain(alle[0]);
  expect(auftragszieleVon(tag, "Nirgendwo")).toEqual([]);
});
