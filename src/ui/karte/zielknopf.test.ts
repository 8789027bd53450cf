import { expect, test, vi } from "vitest";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "../../spiel/fahrt/lokfuehrerspiel.testhilfe.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { Rueckfrage } from "../bausteine/Rueckfrage.tsx";
import { Wegpunktknopf } from "./Wegpunktknopf.tsx";
import { Zielknopf } from "./Zielknopf.tsx";

bereiteFahrtestsVor();

function fahreBis(spiel: Spiel, fertig: () => boolean): void {
  for (let bild = 0; !fertig(); bild++) {
    if (bild > 4000) throw new Error("nicht so weit gekommen");
    spiel.tick(0.25);
    vi.setSystemTime(Date.now() + 250);
  }
}

/** Fünfzig Reisende sitzen am Bahnsteig von Basel im Zug nach Liestal. */
async function vollerZug(): Promise<Spiel> {
  const spiel = await spielMitLokfuehrer({ ort: "Basel SBB", ziel: "Liestal" });
  const { zustand } = spiel;
  zustand.besuchteBahnhoefe.push("Rheinfelden");
  zustand.startStrecke = undefined;
  zustand.halteart = "durch";
  zustand.reisendeHalt = { bahnhof: "Basel SBB", restS: 0 };
  zustand.reisende = [{ von: "Basel SBB", ziel: "Liestal", anzahl: 50, km: 14, anBordS: 0, klasse: 3, wagen: 0 }];
  spiel.setzeSteuerung(true);
  expect(spiel.schalteBisHalt(true)).toBe(true);
  return spiel;
}

test("das neue Ziel kostet, was die Taste fragt, auch wenn der Zug inzwischen abfuhr", async () => {
  const spiel = await vollerZug();
  const { zustand } = spiel;
  const beiWahl = vi.fn(() => spiel.zielUnterwegs("Rheinfelden"));
  const knopf = () => Zielknopf({ spiel, ziel: "Rheinfelden", beiWahl });
  const amBahnsteig = knopf();
  expect(amBahnsteig.type).not.toBe(Rueckfrage);

  fahreBis(spiel, () => !spiel.bahnhofHier());
  amBahnsteig.props.onClick();
  expect(beiWahl).not.toHaveBeenCalled();
  const { frage } = knopf().props;
  expect(frage).toMatch(/^50 Reisende kommen dann nicht ans Ziel/);
  fahreBis(spiel, () => spiel.lokSpitzeM() > 3000);
  expect(knopf().props.frage).toBe(frage);

  knopf().props.beiJa();
  expect(beiWahl).toHaveBeenCalledOnce();
  fahreBis(spiel, () => zustand.reisendeHalt?.bahnhof === "Pratteln" && !abfertigungLaeuft(zustand.reisendeHalt));
  const gezahlt = zustand.reisendeHalt?.entschaedigung ?? 0;
  expect(gezahlt).toBeGreaterThan(0);
  expect(frage).toContain(`${gezahlt.toFixed(2).replace(".", ",")}\u00a0€`);
});

test("ein Wegpunkt, an dem der Zug eben vorbeifuhr, wird nicht aus Versehen wieder einer", async () => {
  const spiel = await vollerZug();
  expect(spiel.wegpunktSetzen("Muttenz").erfolg).toBe(true);
  const beiWahl = vi.fn();
  const weg = Wegpunktknopf({ spiel, ort: "Muttenz", beiWahl });
  weg.props.onClick();
  expect(beiWahl).toHaveBeenCalledOnce();
  spiel.zustand.streckePositionM = 6000;
  Object.assign(spiel.zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  weg.props.onClick();
  expect(beiWahl).toHaveBeenCalledOnce();
});
