/*
 * Checks which track counts as changed when the list of new constructions changes, and that a line
 * crossing it gains or loses an arc as a result. The list is global state, so it is cleared after
 * each case.
 */
import { afterEach, beforeEach, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { erzeugeAbbildung } from "../../welt/gegend/projektion.ts";
import { zeigeNeubauten } from "../../welt/gleis/netzindex.ts";
import { vergissKreuzungen } from "../../welt/gleis/netzregister.ts";
import { baueWeltmodell } from "../../welt/weltmodell.ts";
import { vergleicheNeubauten } from "./gleiswechsel.ts";

const BEGONNEN = "bauauftrag:ausbau:tunnel";
const gegend = { ...testgegend(["N", "S"], () => 400), ...erzeugeAbbildung([8, 47]) };

beforeEach(() => {
  const ort = (x: number, z: number, hoehe: number) => ({ x, z, hoehe });
  setzeTestwelt({ A: ort(0, 0, 400), B: ort(4000, 0, 400), N: ort(2000, -2000, 409), S: ort(2000, 2000, 409) }, [
    { von: "A", nach: "B", variante: "tunnel" },
    { von: "N", nach: "S" },
  ]);
});
afterEach(() => zeigeNeubauten([]));

it("kennt das Gleis einer begonnenen Linie; öffnet sie, liegt es schon", () => {
  const wechsel = vergleicheNeubauten([], [BEGONNEN], gegend.zuLage)!;
  expect([...wechsel.keys]).toEqual(["A|B"]);
  const nah = (z: number) => wechsel.nah([1900, z, 2100, z + 100], 300);
  // A|B runs along z = 0. With the 300 m margin the box at -500 reaches only to -100 and the one
  // at 400 starts at 100, while -350 reaches 50 and 250 starts at -50.
  expect([-500, -350, 250, 400].map(nah)).toEqual([false, true, true, false]);
  expect(vergleicheNeubauten([BEGONNEN], ["tunnel"], gegend.zuLage)).toBeUndefined();
  expect(vergleicheNeubauten(["tunnel"], [], gegend.zuLage)?.keys.size).toBe(1);
});

it("die alte Linie bekommt einen Bogen, sobald der Spieler unter ihr eine neue legt, und verliert ihn mit ihr", () => {
  const stelle = (vorher: string[], jetzt: string[]) => {
    zeigeNeubauten(jetzt);
    const wechsel = vergleicheNeubauten(vorher, jetzt, gegend.zuLage);
    if (wechsel) vergissKreuzungen(gegend.zuLage, wechsel.nah);
    return baueWeltmodell(gegend, "").netzBoegen("N|S").length;
  };
  // Evaluated from left to right, each call continuing from the list the previous one left: no
  // tunnel, one under N|S, gone again.
  expect([stelle([], []), stelle([], [BEGONNEN]), stelle([BEGONNEN], [])]).toEqual([0, 1, 0]);
});
