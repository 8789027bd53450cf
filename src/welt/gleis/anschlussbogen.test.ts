/*
 * Measures how sharply the track bends beneath a train at a station, using the real network data.
 * One test joins every pair of sections at a junction as if a train ran through; the other builds
 * the window of a departure and looks at the track behind and ahead of it. Both hand their
 * sections to `engsterUnterZug`, with the station at metre 0, and collect readable messages, so a
 * failure names the places concerned.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { nachbarnVon } from "../../zug/netz/abgaenge.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { mussWenden } from "../../zug/netz/wenden.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { erzeugeAbbildung, GRUNDURSPRUNG } from "../gegend/projektion.ts";
import { baueStreckenfenster } from "../gegend/streckenfenster.ts";
import { abschnitteAmBahnhof, abschnittOrte } from "./netzindex.ts";
import { baueNetzlinie } from "./netzlinie.ts";

const ENGSTER_M = 70;
const HALBER_ZUG_PROBEN = 60;
const SEHNE = 5;

const ANFANG = { ueber: [], posM: 0, halbM: 500, ursprung: GRUNDURSPRUNG, freischaltungen: [] };
const { zuLage } = erzeugeAbbildung();

beforeAll(ladeTestdaten);

/** Der engste Bogen unter einem Zug, der über Meter 0 steht; Infinity, wenn er dort nicht steht, weil das Gleis endet. */
function engsterUnterZug(teile: Gegend["teile"]): number {
  const { x, z, n, kehren, wenden, grenzen } = baueNetzlinie({ zuLage, teile } as Gegend);
  const s = grenzen.s[grenzen.m.indexOf(0)];
  if (kehren.includes(s) || wenden.some(({ vorS, weitM }) => vorS === s && weitM === 0)) return Infinity;
  const mitte = s / 2;
  let halbmesser = Infinity;
  // The limits keep i - SEHNE and i + SEHNE inside the line, even near its ends.
  for (let i = Math.max(SEHNE, mitte - HALBER_ZUG_PROBEN); i <= Math.min(n - SEHNE, mitte + HALBER_ZUG_PROBEN); i++) {
    const hin = Math.atan2(z[i] - z[i - SEHNE], x[i] - x[i - SEHNE]);
    const weg = Math.atan2(z[i + SEHNE] - z[i], x[i + SEHNE] - x[i]);
    // Sine and cosine fold the difference into half a turn either way, so 350 degrees counts as
    // 10.
    const winkel = Math.abs(Math.atan2(Math.sin(weg - hin), Math.cos(weg - hin)));
    // An angle of 0.1 gives 10 / 0.1 = 100. Straight track has angle 0 and gets a huge radius
    // instead of a division by zero.
    halbmesser = Math.min(halbmesser, (2 * SEHNE) / (winkel || 1e-9));
  }
  return halbmesser;
}

/** Bahnhöfe zwischen Zermatt und Zug, an denen sich Strecken treffen. */
const treffpunkte = () =>
  Object.keys(bahnhoefe).filter((ort) => {
    // A station without a position falls to 0 and so out of the range.
    const { laenge = 0, breite = 0 } = bahnhoefe[ort].lage ?? {};
    return laenge > 7.6 && laenge < 8.7 && breite > 45.9 && breite < 47.3 && nachbarnVon(ort).size > 1;
  });

describe("Kein Zug steht um die Ecke", () => {
  it("wo er durch einen Bahnhof fährt", () => {
    const zuEng = treffpunkte().flatMap((ort) => {
      const hier = abschnitteAmBahnhof(ort);
      return hier.flatMap((a, i) =>
        hier.slice(i + 1).flatMap((b) => {
          const teile = [
            { key: a, rueck: abschnittOrte(a)[0] === ort, vonM: -1000, bisM: 0 },
            { key: b, rueck: abschnittOrte(b)[0] !== ort, vonM: 0, bisM: 1000 },
          ];
          const halbmesser = engsterUnterZug(teile);
          return halbmesser < ENGSTER_M ? [`${a} / ${b}: ${Math.round(halbmesser)} m`] : [];
        }),
      );
    });
    expect(zuEng).toEqual([]);
  });

  it("wo er seine Fahrt beginnt, auch wenn die Strecke dort abzweigt", () => {
    const schief = treffpunkte().flatMap((ort) => {
      if (nachbarnVon(ort).size < 3) return [];
      return [...nachbarnVon(ort)].flatMap((nach) => {
        const fenster = baueStreckenfenster({ von: ort, nach, ...ANFANG });
        const davor = fenster?.teile?.find(({ bisM }) => bisM === 0);
        if (!davor) return [];
        const hinten = abschnittOrte(davor.key).find((anderer) => anderer !== ort)!;
        const halbmesser = engsterUnterZug(fenster!.teile);
        const amPrellbock = halbmesser === Infinity && mussWenden(ort, hinten, nach);
        // Infinity passes only where the train has to turn round anyway; otherwise a finite radius
        // of at least 70 is required.
        const steht = amPrellbock || (halbmesser >= ENGSTER_M && halbmesser < Infinity);
        return steht ? [] : [`${ort} nach ${nach}: ${Math.round(halbmesser)} m`];
      });
    });
    expect(schief).toEqual([]);
  });
});
