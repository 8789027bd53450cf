// Eine kleine erdachte Gegend für Tests: gerade Linien auf einem Gelände, das der Test als Formel angibt.
import type { Abschnitt, Lagepunkt, Netzbahnhof } from "../../zug/daten/netzdaten.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { erzeugeKlassenspeicher } from "../land/klassenspeicher.ts";
import type { Gegend, Wasserlauf } from "./gegend.ts";
import { erzeugeAbbildung } from "./projektion.ts";

/**
 * Both the projection and the nullpunkt of testgegend come from this pair, so they cannot drift
 * apart.
 */
const URSPRUNG = [8, 47] as const;
const abbildung = erzeugeAbbildung(URSPRUNG);

/** Ort in Metern der Ebene. */
export const lageAus = (x: number, z: number): Lagepunkt => abbildung.zuLonLat(x, z);

interface Testort {
  x: number;
  z: number;
  hoehe: number;
  angaben?: Netzbahnhof;
}

export interface Testlinie extends Partial<Abschnitt> {
  von: string;
  nach: string;
  ueber?: [x: number, z: number][];
}

/**
 * Replaces the game data as a whole: whatever an earlier test had set is emptied first, so only
 * these places and lines remain. Each von and nach has to be a key of orte, otherwise reading the
 * coordinates of the missing point throws.
 */
export function setzeTestwelt(orte: Record<string, Testort>, linien: readonly Testlinie[]): void {
  leereAlleSpieldaten();
  const bahnhoefe: Record<string, Netzbahnhof> = {};
  for (const [name, { x, z, hoehe, angaben }] of Object.entries(orte)) {
    const [laenge, breite] = lageAus(x, z);
    // The spread stands last, so values in angaben replace the defaults before it, such as region
    // or land.
    bahnhoefe[name] = { name, lage: { laenge, breite }, hoehe_m: hoehe, region: "Testland", land: "CH", ...angaben };
  }
  const verlaeufe: Record<string, Lagepunkt[]> = {};
  const abschnitte = linien.map(({ ueber = [], ...linie }): Abschnitt => {
    // ueber is taken out of the line here and serves only as bends between the two ends; it does
    // not reach the Abschnitt.
    const punkte = [orte[linie.von], ...ueber.map(([x, z]) => ({ x, z })), orte[linie.nach]];
    let laenge = 0;
    for (let i = 1; i < punkte.length; i++) {
      laenge += Math.hypot(punkte[i].x - punkte[i - 1].x, punkte[i].z - punkte[i - 1].z);
    }
    // The same "from|to" form that testgegend builds from neighbours in kette, so its parts find
    // this course when the line was given in that direction.
    verlaeufe[linie.von + "|" + linie.nach] = punkte.map(({ x, z }) => lageAus(x, z));
    // A laenge_m given with the line wins over the measured one. Without it, a line from (0, 0) to
    // (300, 400) gets 500.
    return { laenge_m: Math.round(laenge), ...linie };
  });
  setzeSpieldaten({
    bahnhofsDaten: { bahnhoefe },
    abschnittsDaten: { abschnitte },
    verlaufDaten: { abschnitte: verlaeufe },
  });
}

/** Gegend, deren Strecke aus ganzen Netzstücken besteht. */
export function testgegend(
  kette: string[],
  hoehe: (x: number, z: number) => number,
  rest: Partial<Gegend> & { fluesse?: Wasserlauf[] } = {},
  laengen: readonly number[] = [],
): Gegend {
  // Running end of the last part. With kette A, B, C and laengen [1000] the parts cover 0 to 1000
  // and 1000 to 5000, because a missing length counts as 4000, and halteM becomes [0, 1000, 5000].
  let vonM = 0;
  const halteM = [0];
  const teile = kette.slice(1).map((nach, i) => {
    const bisM = vonM + (laengen[i] ?? 4000);
    const teil = { key: kette[i] + "|" + nach, rueck: false, vonM, bisM };
    halteM.push(bisM);
    vonM = bisM;
    return teil;
  });
  return {
    ...abbildung,
    ...erzeugeKlassenspeicher(),
    kette,
    strecke: teile.map(({ vonM: a, bisM: b }) => ({
      laenge: b - a,
      steigungen: [],
      zahn: [],
      bogen: 1000,
      landschaft: [],
      einzelstuecke: [],
      bauwerke: [],
    })),
    teile,
    halteM,
    anfangM: 0,
    nullpunkt: [...URSPRUNG],
    regionen: [],
    signale: [],
    hoehe,
    hoeheDa: () => true,
    wald: () => 0,
    wasser: () => 0,
    seeBei: () => null,
    uferBei: () => null,
    fernHoehe: hoehe,
    fernWasser: () => 0,
    fluesse: [],
    orte: [],
    strassen: [],
    stand: { version: 0 },
    vorbereiten: () => Promise.resolve(),
    ...rest,
  };
}
