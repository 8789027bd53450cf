/*
 * Builds the drawing string for a tenement 15 wide with two shop fronts and three or four upper
 * floors. Two independent choices shape it: a bay window or balconies, and a mansard or a plain
 * roof. The storey count fixes the eaves, and everything on the roof is measured from there. The
 * five window axes are shared with the dormers, and the window helper must know about the bay,
 * which takes the place of the middle windows.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";
import {
  zeichneBrandmauern,
  zeichneLukarne,
  zeichneMansarddach,
  zeichneStadtdach,
  zeichneStadtkamin,
} from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_EISEN, STADT_PORTALHOLZ, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { type Verdachung, zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { zeichneBaenderung, zeichneBalustrade, zeichneGurtgesims, zeichneStadtecksteine } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer, zeichneLadenfront } from "../tueren.ts";
import { rechteck, verteileAchsen } from "../umrisse.ts";
import { ERKERKRANZ, zeichneErker, zeichneGussbalkon } from "../vorbauten.ts";

const PARTERRE = 4.3;
const GESCHOSS = 3.4;
/**
 * Five fields of 2.68, so the middle window runs from 6.925 to 8.075 around 7.5. The bay and
 * balconies use literal positions based on these centres.
 */
const ACHSEN = verteileAchsen(0.8, 14.2, 5, 1.15);
const BELETAGE: Verdachung[] = ["gerade", "stich", "dreieck", "stich", "gerade"];

/**
 * With a bay the middle axis stays empty on all floors but the top one, because the bay is built
 * one storey shorter. Hoods vary by axis on the first floor, are straight on the second, and
 * higher up the lookup yields undefined, so there are none.
 */
function wohnungsfenster(geschosse: number, mitErker: boolean) {
  return achsen(PARTERRE + 0.95, GESCHOSS, geschosse).map((v, i) => {
    const zuoberst = i === geschosse - 1;
    return [
      ACHSEN.map(
        (u, k) =>
          (!mitErker || k !== 2 || zuoberst) &&
          zeichneStadtfenster(u, v, 1.15, zuoberst ? 1.8 : 2.15, {
            g: 0.16,
            sprossen: "sechs",
            dach: [BELETAGE[k], "gerade" as const][i],
          }),
      ),
      { bank: [rechteck(0.3, v - 0.2, 14.4, 0.08)] },
    ];
  });
}

/**
 * With four floors a second middle balcony hangs two storeys higher, at 5.05 + 6.8 = 11.85. The
 * outer pair is centred on the first and last axes, at 2.14 and 12.86.
 */
function balkone(s: Stadtstift, geschosse: number, stein: string): string {
  const v = PARTERRE + 0.75;
  return reihe(
    je(geschosse === 4 ? [v, v + 2 * GESCHOSS] : [v], (platte) => zeichneGussbalkon(s, 6.325, platte, 2.35, stein)),
    je([1.165, 11.885], (u) => zeichneGussbalkon(s, u, v, 1.95, stein)),
  );
}

/**
 * geschosse is the number of storeys the bay covers, which the caller sets to one less than the
 * house has. For three, h is 9.9 and the body ends at 15. The railing on top then stands in front
 * of the middle window of the highest floor.
 */
function kastenerker(s: Stadtstift, geschosse: number, stein: string): string {
  const h = GESCHOSS * geschosse - 0.3;
  const oben = 5.1 + h + ERKERKRANZ;
  return reihe(
    zeichneErker(s, 7.5, 5.1, h, 2.4, 0.35, { stirn: stein, gesims: stein, seite: "#9c9078", konsole: 0.9 }),
    zeichneFensterlagen(
      s,
      { gewaende: "#cfc2a4" },
      achsen(5.5, GESCHOSS, geschosse).map((v) => zeichneStadtfenster(6.85, v, 1.3, 2, { g: 0.1, sprossen: "sechs" })),
    ),
    s.striche(senkrechte(schritte(5.95, 9.05, 0.18), oben, oben + 0.9), STADT_EISEN, 0.6),
    s.kasten(5.95, oben + 0.85, 3.1, 0.08, STADT_EISEN, false),
  );
}

export const zeichneMietshausGruenderzeit = stadtzeichner("haus-miets", 15, (s, zufall) => {
  const wand = waehleAus(zufall, ["#d9cbb0", "#d4b98e", "#c9c3b3", "#d8bea8", "#cdb89a"]);
  const stein = waehleAus(zufall, ["#b9ab8e", "#c4b69a", "#a9a08c"]);
  const geschosse = waehleAus(zufall, [3, 4, 4]);
  const mitErker = waehleAus(zufall, [false, false, true]);
  const mansarde = zufall() < 0.5;
  // The roof shape must be settled first, since it decides which colour list applies.
  const dach = waehleAus(zufall, mansarde ? STADT_SCHIEFERFARBEN : STADT_DACHFARBEN);
  // Three floors give 4.3 + 10.2 + 0.6 = 15.1, four give 18.5.
  const kranz = PARTERRE + GESCHOSS * geschosse + 0.6;
  const fuss = kranz + 0.02;
  // Roof and party walls both end at this height, so they must share the value.
  const first = fuss + (mansarde ? 5.2 : 5.8);
  return reihe(
    s.kasten(0, 0, s.W, kranz, wand),
    s.kasten(0, 0, s.W, PARTERRE, stein),
    zeichneBaenderung(s, 0.9, 4, 0.42),
    zeichneLadenfront(s, 0.6, 5, 3.4),
    zeichneLadenfront(s, 9.4, 5, 3.4, { tuerLinks: true }),
    zeichneHaustuer(s, 6.75, 1.5, 3.2, { form: "rund", gewaende: wand, holz: STADT_PORTALHOLZ }),
    zeichneGurtgesims(s, 4.2, 0.35, stein, 0.08),
    zeichneStadtecksteine(s, 4.55, kranz - 0.6, stein),
    zeichneFensterlagen(s, { gewaende: stein }, wohnungsfenster(geschosse, mitErker)),
    mitErker ? kastenerker(s, geschosse - 1, stein) : balkone(s, geschosse, stein),
    zeichneBalustrade(s, kranz - 0.3, stein, "#00000030"),
    mansarde
      ? zeichneMansarddach(s, -0.1, 15.1, fuss, fuss + 4, first, dach)
      : zeichneStadtdach(s, fuss, first, dach, { walm: 0.2 }),
    zeichneBrandmauern(s, fuss, first, "#9a9080"),
    je([0, 2, 4], (k) =>
      zeichneLukarne(s, ACHSEN[k] - 0.25, fuss + 0.9, 1.65, 2.2, {
        wand: stein,
        dach,
        fw: 0.95,
        form: mansarde ? "stich" : "recht",
      }),
    ),
    je([2.3, 12.1], (u) => zeichneStadtkamin(s, u, fuss + 3.4, mansarde ? 2.6 : 3.2)),
  );
});
