/*
 * Builds the drawing string for a corner house 18 wide with a tower at one end. A single random
 * draw picks the left or right layout, and every position that depends on the side comes from that
 * record. The window axes computed from it are shared by the flats and the dormers. The upper
 * tower and its cap are painted after the main roof, because the roof runs on behind the tower.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { zeichneLukarne, zeichneMansarddach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_PORTALHOLZ, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { fensterreihe, type Verdachung, zeichneFensterlagen } from "../fenster.ts";
import { zeichneBalustrade, zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { type Haubenform, zeichneTurmhaube } from "../turmhaube.ts";
import { rechteck, stich, verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const PARTERRE = 4.6;
const KRANZ = 18.7;
const TURM = 5.2;
const GESIMS = "#c2b494";
const GEWAENDE = { gewaende: "#bdae8e" };
const VERDACHUNGEN: Verdachung[] = ["dreieck", "gerade", "gerade"];

/**
 * The second record is the first mirrored about u = 9: the tower moves from 0 to 18 - 5.2 = 12.8
 * and the front from 5.5–17.6 to 0.4–12.5. Both must be edited together. The roof starts 2 inside
 * the tower's inner edge, so the tower hides its end.
 */
const TURM_LINKS = { turm: 0, front: [5.5, 17.6], mansarde: [3.2, 18], kamin: 14.8 } as const;
const TURM_RECHTS = { turm: 12.8, front: [0.4, 12.5], mansarde: [0, 14.8], kamin: 2.6 } as const;

/**
 * The two panes end at 2.85 and start again at 3.05; the dark arch behind shows through as a
 * crossbar.
 */
function ladenboegen(s: Stadtstift, kanten: number[]): string {
  return reihe(
    s.lage(
      kanten.map((u) => stich(u, 0.3, 2.4, 3.8, 0.35)),
      "#3b352d",
    ),
    s.lage(
      kanten.flatMap((u) => [rechteck(u + 0.15, 0.55, 2.1, 2.3), rechteck(u + 0.15, 3.05, 2.1, 0.7)]),
      s.licht,
    ),
  );
}

/**
 * The sills lie at 5.55, 8.95, 12.35 and 15.75. VERDACHUNGEN has three entries, so the fourth
 * floor reads undefined and gets no hood. The tower windows switch off their own sills because one
 * sill 4.6 wide runs below all three.
 */
function wohnungsfenster(kanten: number[], turm: number) {
  return achsen(PARTERRE + 0.95, 3.4, 4).map((v, i) => {
    const h = i === 3 ? 1.8 : 2.15;
    return [
      fensterreihe(kanten, v, 1.15, h, { g: 0.16, sprossen: "sechs", dach: VERDACHUNGEN[i] }),
      fensterreihe(
        [0.75, 2.1, 3.35].map((u) => turm + u),
        v,
        1,
        h,
        { g: 0.1, sprossen: "sechs", bank: false, form: i ? "recht" : "rund" },
      ),
      { bank: [rechteck(turm + 0.3, v - 0.16, 4.6, 0.16)] },
    ];
  });
}

/**
 * The heights from 19.6 to 25 are absolute, so a new KRANZ does not move the windows or the top.
 * The upper part is 0.2 narrower on each side than the shaft. The second pair of shadow strips
 * belongs to the shaft below KRANZ.
 */
function turmaufsatz(s: Stadtstift, u: number, stein: string): string {
  const kanten = achsen(u + 0.85, 1.25, 3);
  return reihe(
    s.kasten(u + 0.2, KRANZ, TURM - 0.4, 25 - KRANZ, stein),
    zeichneFensterlagen(
      s,
      GEWAENDE,
      fensterreihe(kanten, 19.6, 1, 2.1, { g: 0.12, dach: "gerade" }),
      fensterreihe(kanten, 22.6, 1, 1.9, { g: 0.12, form: "rund" }),
    ),
    s.kasten(u + 0.2, 21.95, TURM - 0.4, 0.2, GESIMS),
    je([u + 0.2, u + TURM - 0.8], (links) => s.kasten(links, KRANZ, 0.6, 25 - KRANZ, "#00000022", false)),
    je([u, u + TURM - 0.55], (links) => s.kasten(links, PARTERRE, 0.55, KRANZ - PARTERRE, "#00000022", false)),
    s.kasten(u, 25, TURM, 0.35, GESIMS),
  );
}

export const zeichneEckhausMitTurm = stadtzeichner("haus-eckturm", 18, (s, zufall) => {
  const stein = waehleAus(zufall, ["#cfc3a6", "#c7b996", "#d3c8b0"]);
  // stein is among the choices, so front and tower can come out in the same colour.
  const wand = waehleAus(zufall, ["#d8c8a8", "#c8c0ae", stein, "#d4b596"]);
  const schiefer = waehleAus(zufall, STADT_SCHIEFERFARBEN);
  const haube = waehleAus(zufall, ["#5d7d6e", schiefer, "#6b8a78"]);
  const form = waehleAus<Haubenform>(zufall, ["kuppel", "kuppel", "helm", "welsch"]);
  // All four values come from the same record, so tower, front, roof and chimney cannot end up on
  // different sides.
  const { turm, front, mansarde, kamin } = zufall() < 0.5 ? TURM_LINKS : TURM_RECHTS;
  const kanten = verteileAchsen(front[0], front[1], 5, 1.15);
  const fuss = KRANZ + 0.02;
  // The cap starts at 25.35, the upper edge of the cornice that turmaufsatz places at 25 with a
  // height of 0.35. The balcony at 8.75 lies just below the tower's second row of sills at 8.95.
  return reihe(
    s.kasten(0, 0, s.W, KRANZ, wand),
    s.kasten(0, 0, s.W, PARTERRE, stein),
    zeichneQuaderfugen(s, 0, PARTERRE, 0.5, "#00000024", 1.4),
    ladenboegen(s, verteileAchsen(front[0], front[1], 4, 2.4)),
    s.kasten(turm, 0, TURM, KRANZ, stein),
    zeichneHaustuer(s, turm + 1.7, 1.8, 3.6, { form: "rund", gewaende: "#b3a584", holz: STADT_PORTALHOLZ }),
    zeichneGurtgesims(s, 4.5, 0.35, "#b8aa8c", 0.08),
    zeichneFensterlagen(s, GEWAENDE, wohnungsfenster(kanten, turm)),
    zeichneGussbalkon(s, turm + 0.35, 8.75, TURM - 0.7, stein),
    zeichneBalustrade(s, KRANZ - 0.3, GESIMS, "#00000030"),
    zeichneMansarddach(s, mansarde[0], mansarde[1], fuss, fuss + 3.8, fuss + 5, schiefer),
    je([0, 2, 4], (k) =>
      zeichneLukarne(s, kanten[k] - 0.25, fuss + 0.8, 1.65, 2.2, {
        wand: stein,
        dach: schiefer,
        fw: 0.95,
        form: "stich",
      }),
    ),
    zeichneStadtkamin(s, kamin, fuss + 3.4, 2.3),
    turmaufsatz(s, turm, stein),
    zeichneTurmhaube(s, turm + 0.1, turm + TURM - 0.1, 25.35, form, haube),
  );
});
