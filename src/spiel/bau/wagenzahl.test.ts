/*
 * Checks that wagon counts for pieces and for ordered loads agree with what a train carries and
 * hands over. One test pins the rounding at the edge of a full wagon. The table then plays whole
 * deliveries for each good and compares the count still owed with the count still on the train
 * before every handover.
 */
import { describe, expect, test } from "vitest";
import { liefereMaterial, type Material } from "../../zug/bau/bauauftraege.ts";
import { fassungVonArt } from "../../zug/waren/mengen.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import { stueckeVonWagen, wagenFuerLadungen, wagenFuerStuecke, wagenText } from "./wagenzahl.ts";

test("erst was nicht mehr hineingeht, braucht einen weiteren Wagen", () => {
  const zweiVolle = stueckeVonWagen("Zement", 2);
  expect(wagenText(wagenFuerStuecke("Zement", zweiVolle))).toBe("2 Wagen");
  expect(wagenFuerStuecke("Zement", zweiVolle + 1)).toBe(3);
  expect(wagenText(wagenFuerStuecke("Zement", 1))).toBe("1 Wagen");
});

describe.each(["Holz", "Stahl", "Zement", "Stein", "Sand", "Schienen", "Träger", "Ziegel", "Sandstein"])(
  "%s",
  (gut) => {
    const jeWagen = fassungVonArt(gut, wagenartVon(gut));

    test("zählt wie die Wagen am Zug", () => {
      for (const volle of [1, 2, 5, 17]) expect(wagenFuerStuecke(gut, volle * jeWagen)).toBe(volle);
    });

    test.each([1, 2, 5, 28])(
      "bei %i bestellten Wagenladungen wird abgegeben, was vorher und nachher dasteht",
      (ladungen) => {
        const auftrag: Material = { liefern: { [gut]: ladungen }, abfahren: {} };
        const noetig = wagenFuerLadungen(gut, ladungen);
        const zug = { gueterwagen: [], zugLadung: [{ gut, menge: noetig * jeWagen, kaufpreis_je: 1 }] };
        // liefereMaterial changes both zug and auftrag, so both counts are read afresh on each
        // pass and must fall together.
        for (let noch = noetig; noch > 0; noch--) {
          expect([wagenFuerLadungen(gut, auftrag.liefern[gut]), wagenFuerStuecke(gut, zug.zugLadung[0].menge)]).toEqual(
            [noch, noch],
          );
          // The last handover may be less than a full wagon; rounding up still makes it one.
          expect(wagenFuerStuecke(gut, liefereMaterial(zug, auftrag, gut, stueckeVonWagen(gut, 1)))).toBe(1);
        }
        expect(auftrag.liefern[gut]).toBe(0);
      },
    );
  },
);
