/*
 * Checks the choice of trees and shrubs against the real tables: first which species a mix holds
 * at a given place and height, then which form and size the lots pick from it. The expected values
 * are rows of the tables, so a changed weight, height range or row order can make a test here
 * fail. Several tests sit exactly on the edges of height ranges and height steps, because the
 * mixes are cached per step and a wrong key would show there first.
 */
import { expect, test } from "vitest";
import { streuung } from "../../../zug/grund/zufall.ts";
import { LANDSCHAFTSTYPEN } from "../landschaft/landschaftstyp.ts";
import { ARTEN, istStrauch } from "./arten.ts";
import { BAUM_HOEHENBEREICHE } from "./baummischungen.ts";
import { ermittleBaumMischung, ermittleStrauchMischung, waehleBaum, waehleStrauch } from "./baumwahl.ts";
import { STRAUCH_HOEHENBEREICHE } from "./strauchmischungen.ts";
import { VARIANTEN } from "./wuchsformen.ts";

/**
 * Keeps the species names in mix order and drops the weights. Without a height the query uses the
 * reference height.
 */
const arten = (...frage: Parameters<typeof ermittleBaumMischung>) => ermittleBaumMischung(...frage).map(([art]) => art);

// The upper end of a range still belongs to it: vogelbeere ends at 2200 and is present there, but
// gone half a metre higher. Both queries run through the same cache, so 2200 and 2200.5 must have
// different keys. At 2350 m the field mix is empty and the height lies above the tree line, so no
// substitute wood is used and the choice is null.
test("mit der Höhe bleiben die Arten zurück, jede erst über ihrer Grenze", () => {
  expect(arten("alpen", "alp", 2200)).toEqual(["laerche", "vogelbeere"]);
  expect(arten("alpen", "alp", 2200.5)).toEqual(["laerche"]);
  expect(arten("alpen", "wald", 2300)).toEqual(["laerche", "arve", "bergfoehre"]);
  expect(arten("alpen", "wald", 2301)).toEqual(["arve", "bergfoehre"]);
  expect(waehleBaum("mittelland", "feld", 2350, [0.5, 0.5, 0.5])).toBeNull();
});

// A cached mix is built from the first height asked for within a step and then reused for the
// whole step. A range ending at 1020, say, would make the result depend on which height between
// 1000 and 1050 came first.
test("Höhenbereiche enden auf den Stufen, nach denen Mischungen gemerkt werden", () => {
  const grenzen = Object.values({ ...BAUM_HOEHENBEREICHE, ...STRAUCH_HOEHENBEREICHE }).flat();
  expect(grenzen.filter((grenze) => grenze % 50)).toEqual([]);
});

// Poebene wood contains no conifer from the list, so its `nadelwald` comes out empty and the
// alpine wood steps in, which includes birke.
test("ein Nadelwald hat nur Nadelbäume, außer wo der Bergwald einspringen muss", () => {
  expect(arten("mittelland", "nadelwald")).toEqual(["fichte", "tanne", "waldfoehre", "laerche"]);
  expect(arten("poebene", "nadelwald", 100)).toContain("birke");
});

// -2 is raised to 0 and so falls on the step itself, while 5 lies between steps. These are two
// separate cache entries that must hold the same species.
test("die Marsch unter dem Meeresspiegel ist bewachsen", () => {
  expect(arten("norddeutschland", "ried", -2)).toEqual(arten("norddeutschland", "ried", 5));
});

// An addition to a species already in the mix keeps that species in its place, while a new one
// such as sanddorn goes to the end. The town gets no regional shrubs and so stays at its four. At
// the edge of the wood, birke has 2 from the mittelland wood plus 6 from the addition.
test("Zusätze erhöhen vorhandene Arten an ihrem Platz und hängen neue an", () => {
  const hecke = ermittleStrauchMischung("norddeutschland", "feld", 20);
  expect(hecke.slice(0, 3)).toEqual([
    ["hasel", 18],
    ["weissdorn", 22],
    ["schlehe", 20],
  ]);
  expect(hecke.at(-1)).toEqual(["sanddorn", 3]);
  expect(ermittleStrauchMischung("norddeutschland", "stadt", 20)).toHaveLength(4);
  expect(ermittleBaumMischung("mittelland", "waldrand")).toContainEqual(["birke", 8]);
});

// The first lot 0 takes the first species of the mix. The second runs evenly through [0, 1) at the
// middles of 300 equal parts, so the counts are exact shares and not random samples: 100 of 300 is
// a third, 60 of 300 a fifth. Field and village also read different form tables.
test("im Feld steht jeder dritte Haselstrauch in der Hecke, im Dorf jeder fünfte Holunder", () => {
  const inDerHecke = (standort: "feld" | "dorf") =>
    Array.from({ length: 300 }, (_, i) => waehleStrauch("mittelland", standort, 400, [0, (i + 0.5) / 300, 0])!).filter(
      ({ art, variante }) => VARIANTEN[art][variante].typ === "hecke",
    ).length;
  expect([inDerHecke("feld"), inDerHecke("dorf")]).toEqual([100, 60]);
});

// Dividing by the species height and the form's share leaves the size factor alone. For trees it
// runs from 0.75 to just under 1.05, which is 0.9 give or take 0.15. The heights end at 1900 m,
// below the tree line, so there is a tree for every query.
test("jede Wahl nennt eine Form ihrer Art und bleibt nahe an deren Höhe", () => {
  const zufall = streuung(1);
  for (const gegend of LANDSCHAFTSTYPEN) {
    for (const standort of ["wald", "feld", "ufer", "stadt", "ried", "alp"] as const) {
      for (let i = 0; i < 20; i++) {
        const { art, variante, hoeheM } = waehleBaum(gegend, standort, 100 * i, [zufall(), zufall(), zufall()])!;
        expect(istStrauch(art)).toBe(false);
        expect(Math.abs(hoeheM / ARTEN[art].hoeheM / VARIANTEN[art][variante].hoehe - 0.9)).toBeLessThanOrEqual(0.15);
      }
    }
  }
});

// A choice stores its form as an index into `VARIANTEN`, so the position of a form matters as well
// as its content. `hoehe` is a share of the species height, not a length in metres.
test("Jungwuchs folgt den eigenen Formen", () => {
  expect(VARIANTEN.fichte[8]).toMatchObject({ name: "Dickung, 8 m", typ: "jungwuchs", hoehe: 8 / 35, saat: 67 });
  expect(VARIANTEN.birne.at(-1)!.name).toBe("Frisch gesetzt, 3,5 m");
});
