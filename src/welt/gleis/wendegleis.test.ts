/*
 * Checks that a train reversing in a through station has rails beneath it both while it rolls on
 * past the station and on its way back. For pairs of sections that force a reversal, it builds a
 * two-part route through the station and compares points of the turning stretch with the tracks
 * around that station. Misses are gathered as text, so one run lists them together instead of
 * stopping at the first.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { nachbarnVon } from "../../zug/netz/abgaenge.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import { endetGleisIn } from "../../zug/strecke/gleisende.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { erzeugeAbbildung } from "../gegend/projektion.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { abschnitteAmBahnhof, abschnittOrte, holeAbschnitt } from "./netzindex.ts";
import { baueNetzlinie } from "./netzlinie.ts";

const { zuLage } = erzeugeAbbildung();
const NEBEN_DEM_GLEIS_M = 1.5;

beforeAll(ladeTestdaten);

/** Bahnhöfe rund um Basel und Bern, durch die Züge auch durchfahren. */
const durchgangsbahnhoefe = () =>
  Object.keys(bahnhoefe).filter((ort) => {
    // A station without a position falls back to 0 / 0 and so drops out of the area below.
    const { laenge = 0, breite = 0 } = bahnhoefe[ort].lage ?? {};
    const hier = laenge > 7.2 && laenge < 8.2 && breite > 46.8 && breite < 47.6;
    return hier && nachbarnVon(ort).size > 2 && !endetGleisIn(ort);
  });

it("wo ein Zug in einem Durchgangsbahnhof wendet, liegen auf dem Hin- und dem Rückweg Schienen unter ihm", () => {
  const geprueft: string[] = [];
  const daneben: string[] = [];
  for (const ort of durchgangsbahnhoefe()) {
    const hier = abschnitteAmBahnhof(ort).filter((key) => !holeAbschnitt(key)?.variante);
    const nachbar = (key: string) => abschnittOrte(key).find((anderer) => anderer !== ort)!;
    const gleise = hier.flatMap((key) => holeNetzgleisform(zuLage, key) ?? []);
    for (const a of hier) {
      for (const b of hier) {
        // The string comparison skips a section paired with itself and takes two different
        // sections in one order only.
        if (a >= b || !mussWenden(ort, nachbar(a), nachbar(b))) continue;
        // The first part runs towards the station and ends at 0, the second leaves from there. A
        // part is marked rueck when its stored order of places runs against the journey: a if it
        // starts in the station, b if it does not.
        const teile = [
          { key: a, rueck: abschnittOrte(a)[0] === ort, vonM: -1000, bisM: 0 },
          { key: b, rueck: abschnittOrte(b)[0] !== ort, vonM: 0, bisM: 1000 },
        ];
        // The cast covers an object with just two fields; any other field of Gegend that
        // baueNetzlinie came to read would be undefined here.
        const { x, z, wenden } = baueNetzlinie({ zuLage, teile } as Gegend);
        const [{ vorS, nachS, weitM }] = wenden;
        // Takes the halfway point and the far end, counted forward from vorS and back from nachS.
        // With 1000, 1400 and weitM 200 that gives 1100, 1300, 1200 and 1200.
        const stellen = [0.5, 1].flatMap((anteil) => [vorS + anteil * weitM, nachS - anteil * weitM]);
        geprueft.push(ort);
        for (const i of stellen.map((s) => Math.round(s / 2))) {
          const abstand = Math.min(
            ...gleise.map((g) => Math.min(...g.x.map((gx, k) => Math.hypot(gx - x[i], g.z[k] - z[i])))),
          );
          if (abstand > NEBEN_DEM_GLEIS_M) daneben.push(`${a} / ${b}: ${Math.round(abstand)} m`);
        }
      }
    }
  }
  // Guards against an empty selection, with which the list of misses would be empty too and the
  // test would pass without checking anything.
  expect(geprueft.length).toBeGreaterThan(10);
  expect(daneben).toEqual([]);
});
