/*
 * Checks the calculations behind the controls and displays with fixed numbers, without rendering a
 * component. The cases sit mostly at limits: ends of travel, rounding, wrap-around and the step
 * from one wording to the next. The tests share only constant inputs, so they can run in any
 * order.
 */
import { describe, expect, test } from "vitest";
import { wagenFuerStuecke } from "../../spiel/bau/wagenzahl.ts";
import { erreichtStadt, liesSchuttlage, schuttVorschlag, waehleSchutt } from "./baustellenwerte.ts";
import { findeMassstab, waechstUm } from "./einpassen.ts";
import { folgeSpiel, haltknopfName, kmhJeDrehung } from "./handradwerte.ts";
import { beschrifteHebel, fasse, rasteEin, sprichHebel, ziehe } from "./hebelwerte.ts";
import { breiteProzent, fasseSequenzZusammen, setzeTrennstellen } from "./motorfolge.ts";
import { nachholDauer } from "./Nachholdecke.tsx";
import { druckSkalaAtm, druckStriche, druckUhrText, druckWinkel, waermeLage, waermeUhrText } from "./uhrmasse.ts";
import { bewerteWind, nenneHimmelsrichtung } from "./wind.ts";

describe("Hebel", () => {
  test("rastet in Stufen und sagt, was er verlangt", () => {
    // Four stages lie 25 apart, so 60 falls between 50 and 75 and settles on the nearer 50.
    expect(rasteEin(60, 4)).toBe(50);
    expect(beschrifteHebel(50, { stufen: 4 })).toEqual({ zahl: "Stufe 2" });
    // 0.4 percent of 40 km/h is just 0.16 km/h, which is named "aus" instead of a number.
    expect(beschrifteHebel(0.4, { zielKmh: 40 }).zahl).toBe("aus");
    expect(beschrifteHebel(50, { zielKmh: 40 })).toEqual({ zahl: "20", einheit: "km/h" });
    expect(sprichHebel(30.2, 9.8, {})).toBe("30%, wirkt 10%");
  });

  test("folgt dem Finger über den Weg des Griffs und bleibt am Ende stehen", () => {
    // Of a track of 126, 100 count as travel, so moving by 6 changes the value by 6.
    expect(ziehe(0, 6, 126)).toBe(6);
    expect(ziehe(95, 50, 126)).toBe(100);
    expect(ziehe(50, -1, 10)).toBe(0);
  });

  test("am Griff gefasst bleibt er stehen, daneben springt er unter den Finger", () => {
    // At 50 the middle of the handle is at 63. Touches up to 13 to either side, from 50 to 76,
    // leave the value alone.
    expect([50, 63, 76].map((stelle) => fasse(50, stelle, 126))).toEqual([50, 50, 50]);
    // Beside the handle the same 13 are taken off: 33 - 13 = 20. Both ends of the track are
    // clamped to 0 and 100.
    expect([0, 33, 126].map((stelle) => fasse(50, stelle, 126))).toEqual([0, 20, 100]);
  });
});

describe("Handrad", () => {
  test("eine Umdrehung sind zehn km/h, auch über den Rand des Winkels hinweg", () => {
    let kmh = 0;
    // 24 steps of 15 degrees make one turn. Both angles are folded into -180 to 180, so one step
    // goes from 165 to -180 and must still count as +15.
    for (let grad = -90; grad < 270; grad += 15)
      kmh += kmhJeDrehung(((grad + 540) % 360) - 180, ((grad + 555) % 360) - 180);
    expect(kmh).toBeCloseTo(10);
    // Across the seam the short way counts: 2 degrees, at 36 degrees for each km/h.
    expect(kmhJeDrehung(179, -179)).toBeCloseTo(2 / 36);
    expect(kmhJeDrehung(0, -90)).toBeCloseTo(-2.5);
  });

  test("folgt dem Spiel, sobald es den Wert begrenzt", () => {
    // A difference of 0.15 keeps the wheel's own value, while 0.2 already takes over that of the
    // game.
    expect(folgeSpiel(50.15, 50)).toBe(50.15);
    expect(folgeSpiel(50.2, 50)).toBe(50);
  });

  test("nennt den Grund, wenn die Fahrt bis zum Halt nicht geht", () => {
    const stand = { bisHaltAn: false, bisHaltGeht: false, bisHaltGrund: "Strecke unbekannt", bisHaltLernt: false };
    expect(haltknopfName(stand)).toBe("Fahre bis zum nächsten Halt – geht nicht: Strecke unbekannt");
  });
});

describe("Einpassen", () => {
  test("erst wachsen die Schächte, dann schrumpfen alle Felder", () => {
    // Growth is cut to whole numbers and held between 0 and 384.
    expect([-3, 50.7, 500].map(waechstUm)).toEqual([0, 50, 384]);
    expect(findeMassstab(550, 1, (massstab) => 500 * massstab)).toBe(1);
    // 500 / 600 would be 0.8333. The result stays just below it, and 600 * 0.832 = 499.2 fits.
    expect(findeMassstab(500, 1, (massstab) => 600 * massstab)).toBe(0.832);
    // Fitting 600 into 5 would need less than 0.01, but the scale stops at 0.35 even though the
    // content is still too tall.
    expect(findeMassstab(5, 1, (massstab) => 600 * massstab)).toBe(0.35);
  });

  test("ein Kopf, der beim Wachsen umbricht, bleibt, wie er war", () => {
    let eingestellt = 0;
    // Measuring also applies the scale, as it would on a real element. The last scale tried must
    // therefore be the one returned, which `eingestellt` checks.
    const messe = (massstab: number) => {
      eingestellt = massstab;
      return 250 * massstab + (massstab > 1 ? 60 : 0);
    };
    // Anything above 1 adds 60 and so exceeds 310, too much for 300. At 1 the height is 250.
    expect(findeMassstab(300, 1.25, messe)).toBe(1);
    expect(eingestellt).toBe(1);
  });

  test("wie auch immer der Text umbricht, er passt in den Raum", () => {
    // The number of lines jumps with the scale, 10 at 1 and 13 at 1.25, so the height does not
    // grow smoothly.
    const zeilen = (massstab: number) => Math.ceil(9.3 * massstab ** 1.5);
    for (let raum = 60; raum < 400; raum += 7) {
      const messe = (massstab: number) => (40 + 20 * zeilen(massstab)) * massstab;
      const massstab = findeMassstab(raum, 1.25, messe);
      // At the lowest scale the content may still be too tall, so that case is left out. Otherwise
      // half a pixel of excess is tolerated.
      if (massstab > 0.35) expect(messe(massstab), `${raum} px`).toBeLessThanOrEqual(raum + 0.5);
    }
  });
});

describe("Anstellen", () => {
  const schritte = [10, 20, 30, 40].map((dauer_s) => ({ beschreibung: "Bremsprobe", dauer_s }));
  test("fasst die Folge zusammen", () => {
    const folge = fasseSequenzZusammen("start", schritte, 1, 0.5);
    // The first step and half of the second make 10 + 10 of 100 seconds, hence 0.2 and 80 left.
    // `weitere` includes the running step.
    expect(folge).toMatchObject({ titel: "heizt an", erledigt: 1, weitere: 3, restS: 80, anteil: 0.2 });
    expect(folge?.schritte.map(({ stand }) => stand)).toEqual(["erledigt", "laeuft", "kommt", "kommt"]);
    expect(fasseSequenzZusammen("keine", schritte, 0, 0)).toBeUndefined();
  });

  test("trennt nur die Wörter, die zu lang sind", () => {
    // The soft hyphen is invisible, so it is swapped for a bar before comparing.
    expect(setzeTrennstellen("Dampfdruck prüfen").replaceAll("\u00ad", "|")).toBe("Dampf|druck prüfen");
    expect(breiteProzent(1.4)).toBe("100%");
  });
});

describe("Uhren", () => {
  test("die Druckskala reicht ein Viertel über den Nenndruck", () => {
    expect(druckSkalaAtm(12)).toBe(15);
    const zahlen = (gross: boolean) =>
      druckStriche(12, gross).flatMap(({ zahl }) => (zahl === undefined ? [] : [zahl]));
    // The scale ends at 15. The small dial numbers every 4 up to 12, the large one every 2 up to
    // 14.
    expect(zahlen(false)).toEqual([0, 4, 8, 12]);
    expect(zahlen(true)).toEqual([0, 2, 4, 6, 8, 10, 12, 14]);
    // Below zero the needle rests at the start. Far above the scale it stops 3 percent past the
    // end, at 143.1 degrees.
    expect([druckWinkel(-3, 12), druckWinkel(99, 12)]).toEqual([-135, -135 + 270 * 1.03]);
    // Both figures are divided by 1.01325: 10.1325 gives 10.0, and 12 gives 11.84, shown as 11.8.
    expect(druckUhrText(10.1325, 12)).toBe("Kesseldruck 10.0 Atmosphären, rote Marke bei 11.8");
  });

  test("heiße Motoren warnen, bevor sie gedrosselt werden", () => {
    // Without electric data `waermeLage` still supplies name and limits, so only the temperature
    // is replaced.
    const lage = { ...waermeLage({ elektro: null }, "motor"), waermeC: 95 };
    expect(waermeUhrText(lage)).toBe("Motoren 95 Grad, zu heiß: ausschalten und abkühlen lassen");
  });
});

test("der Wind, wie ihn der Zug spürt", () => {
  // The third argument is in metres per second, hence the division by 3.6.
  const bei = (kmh: number, laengsKmh: number) => bewerteWind(kmh, 0, laengsKmh / 3.6, true);
  expect(bei(0.4, 0)).toMatchObject({ art: "still", kmh: 0 });
  expect(bei(0.6, 0)).toMatchObject({ art: "schwach", kmh: 1 });
  // 15 of 20 along the track counts as headwind and shows that share. With 14 it is a side wind
  // and shows the full 20.
  expect(bei(20, 15)).toMatchObject({ art: "gegen", kmh: 15, bildRichtung: -1 });
  expect(bei(20, 14)).toMatchObject({ art: "seite", kmh: 20 });
  expect(bei(20, -18)).toMatchObject({ art: "ruecken", bildRichtung: 1 });
  // Each direction spans 45 degrees, so north ends at 22.5. -90 is the same as 270, which is west.
  expect([350, 22, 23, -90].map(nenneHimmelsrichtung)).toEqual(["N", "N", "NO", "W"]);
});

test("wie lange das Spiel zu war", () => {
  // Input is in seconds. From one full hour on, hours are named, even with 0 minutes left over.
  expect([59 * 60, 3600, 125 * 60].map(nachholDauer)).toEqual(["59 min", "1 h 0 min", "2 h 5 min"]);
});

describe("Baustelle", () => {
  const stadt = {
    bahnhof: "Olten",
    name: "Olten",
    km: 9,
    gebuehr: 0,
    promille: 10,
    hoechstens: 5,
    zuSchwer: false,
    bahnsteig: 4,
  };
  const schaetzung = { hier: 8, hierZuSchwer: false, staedte: [stadt] };

  test("angebrochene Wagen zählen ganz, fremder Schutt geht nicht mit", () => {
    expect(wagenFuerStuecke("Schutt", 0)).toBe(0);
    const von = { name: "Steinschlag", ziel: "a" };
    const posten = { gut: "Schutt", menge: 5, kaufpreis_je: 0, schutt: { von: "Felssturz", ziel: "b", abnehmer: [] } };
    // The 5 pieces belong to another site, so they add nothing here and only that site's name is
    // reported.
    expect(liesSchuttlage([posten], von)).toEqual({ hierMenge: 0, hierWagen: 0, fremd: "Felssturz" });
  });

  test("geladen wird, was am Ziel noch an den Bahnsteig passt", () => {
    // The platform holds 4 and 3 are in the train, so 1 is left, less than the 5 and 8 allowed
    // otherwise.
    expect(schuttVorschlag(schaetzung, 3)).toBe(1);
    expect([1, 2].map((dazu) => erreichtStadt(stadt, 3, dazu))).toEqual([true, false]);
    const baustelle = { abfahren: { Schutt: 12 } };
    // Without a wish the suggestion counts: the smallest of 12 open, 8 here, 5 at most and 4 at
    // the platform.
    expect(waehleSchutt(baustelle, schaetzung, 0, null)).toEqual({ offen: 12, gewaehlt: 4, zuSchwer: false });
    // A wish of 99 is cut to the 12 still open. That is more than the 8 possible here, so it is
    // too heavy.
    expect(waehleSchutt(baustelle, schaetzung, 0, 99)).toEqual({ offen: 12, gewaehlt: 12, zuSchwer: true });
  });
});
