/*
 * Checks that the buttons for a new goal and for a waypoint ask about the compensation that is
 * later really paid, and that an outdated button does nothing. vollerZug seats fifty travellers in
 * a train, fahreBis drives it on, and the buttons are called as plain functions so that their
 * props can be read and pressed without rendering. A button keeps the state of the moment it was
 * built, so the tests hold on to old ones on purpose and build fresh ones for comparison.
 */
import { expect, test, vi } from "vitest";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "../../spiel/fahrt/lokfuehrerspiel.testhilfe.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import type { Halteart } from "../../zug/spielzustand.ts";
import { Wegpunktknopf } from "./Wegpunktknopf.tsx";
import { Zielknopf } from "./Zielknopf.tsx";

bereiteFahrtestsVor();

/**
 * Game time and system clock move on together, 0.25 s and 250 ms per step. After about 1000 s of
 * play without the condition coming true it throws, so a stuck train fails the test instead of
 * hanging it.
 */
function fahreBis(spiel: Spiel, fertig: () => boolean): void {
  for (let bild = 0; !fertig(); bild++) {
    if (bild > 4000) throw new Error("nicht so weit gekommen");
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
}

interface Fahrt {
  ort: string;
  ziel: string;
  /** wohin die Reisenden wollen */
  hin: string;
  halteart: Halteart;
}

const NACH_LIESTAL: Fahrt = { ort: "Basel SBB", ziel: "Liestal", hin: "Liestal", halteart: "durch" };

/** Fünfzig Reisende sitzen am ersten Bahnsteig im Zug. */
async function vollerZug({ ort, ziel, hin, halteart }: Fahrt): Promise<Spiel> {
  const spiel = await spielMitLokfuehrer({ ort, ziel });
  const { zustand } = spiel;
  // The places that the two cases below choose as goal or waypoint.
  zustand.besuchteBahnhoefe.push("Rheinfelden", "Thoßfell");
  zustand.startStrecke = undefined;
  zustand.halteart = halteart;
  zustand.reisendeHalt = { bahnhof: ort, restS: 0 };
  zustand.reisende = [{ von: ort, ziel: hin, anzahl: 50, km: 14, anBordS: 0, klasse: 3, wagen: 0 }];
  spiel.setzeSteuerung(true);
  // Checked already here: if the train did not set off, the later steps would fail for a
  // misleading reason.
  expect(spiel.schalteBisHalt(true)).toBe(true);
  return spiel;
}

test.each([
  {
    was: "das neue Ziel",
    fahrt: NACH_LIESTAL,
    // baue builds the button afresh for the present state, and waehle does what a confirmed press
    // stands for; halt is the station where the travellers are paid.
    baue: (spiel: Spiel, beiWahl: () => void) => Zielknopf({ spiel, ziel: "Rheinfelden", beiWahl }),
    waehle: (spiel: Spiel) => spiel.zielUnterwegs("Rheinfelden"),
    halt: "Pratteln",
  },
  {
    // Der Zug wendet schon in Syrau; der nächste große Bahnhof wäre der, an dem alle zustiegen.
    was: "der Wegpunkt hinter dem Zug",
    fahrt: { ort: "Plauen i. V. ob. Bf.", ziel: "Langenbernsdorf", hin: "Hohenleuben", halteart: "gross" as const },
    baue: (spiel: Spiel, beiWahl: () => void) => Wegpunktknopf({ spiel, ort: "Thoßfell", beiWahl }),
    waehle: (spiel: Spiel) => spiel.wegpunktSetzen("Thoßfell"),
    halt: "Syrau",
  },
])("$was kostet, was die Taste fragt, auch wenn der Zug inzwischen abfuhr", async (fall) => {
  const spiel = await vollerZug(fall.fahrt);
  const { zustand } = spiel;
  const beiWahl = vi.fn(() => fall.waehle(spiel));
  const knopf = () => fall.baue(spiel, beiWahl);
  const amBahnsteig = knopf();
  // At the platform there is nothing to ask, so the question is empty.
  expect(amBahnsteig.props.frage).toBe("");

  fahreBis(spiel, () => !spiel.bahnhofHier());
  // This button was built before departure and never showed a question. Pressed now, it must not
  // choose, since the choice costs money by this time.
  amBahnsteig.props.beiJa();
  expect(beiWahl).not.toHaveBeenCalled();
  // Dieselbe Taste wie am Bahnsteig: Sonst verlöre sie bei der Abfahrt den Fokus.
  expect(knopf().type).toBe(amBahnsteig.type);
  const { frage } = knopf().props;
  expect(frage).toMatch(/^50 Reisende kommen dann nicht ans Ziel/);
  fahreBis(spiel, () => spiel.lokSpitzeM() > 3000);
  // The amount asked for must not drift while the train rolls on, here until past 3000 m.
  expect(knopf().props.frage).toBe(frage);

  knopf().props.beiJa();
  expect(beiWahl).toHaveBeenCalledOnce();
  fahreBis(spiel, () => zustand.reisendeHalt?.bahnhof === fall.halt && !abfertigungLaeuft(zustand.reisendeHalt));
  const gezahlt = zustand.reisendeHalt?.entschaedigung ?? 0;
  expect(gezahlt).toBeGreaterThan(0);
  // The amount is compared as it is written on the button: 12.5 becomes 12,50 with a non-breaking
  // space before the euro sign.
  expect(frage).toContain(`${gezahlt.toFixed(2).replace(".", ",")}\u00a0€`);
});

test("ein Wegpunkt, an dem der Zug eben vorbeifuhr, wird nicht aus Versehen wieder einer", async () => {
  const spiel = await vollerZug(NACH_LIESTAL);
  expect(spiel.wegpunktSetzen("Muttenz").erfolg).toBe(true);
  const beiWahl = vi.fn();
  const weg = Wegpunktknopf({ spiel, ort: "Muttenz", beiWahl });
  weg.props.beiJa();
  expect(beiWahl).toHaveBeenCalledOnce();
  // Puts the train out on the line by hand; position and station fields have to change together.
  spiel.zustand.streckePositionM = 6000;
  Object.assign(spiel.zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  // The same old button again: the count stays at one, so the second press had no effect.
  weg.props.beiJa();
  expect(beiWahl).toHaveBeenCalledOnce();
});
