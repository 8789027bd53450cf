/*
 * Draws a villa front with a loggia, a balustrade above it and a belvedere tower on the left or
 * right. The random choices come first; the loggia and tower helpers then receive the chosen
 * colours and the tower position. The parts are painted from back to front: façade, main roof,
 * tower over that roof, and last the tower's own roof and the chimney.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import { zeichneKonsolenwalmdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_EISEN, STADT_SCHIEFERFARBEN } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { zeichneDocken, zeichneQuaderfugen, zeichneStadtecksteine } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { raute, rechteck, rund } from "../umrisse.ts";

const SOCKEL = 1.3;
const TRAUFE = 9.7;
const TURM = 4.2;
/**
 * Left edges of the windows, not their centres. With a width of 1.2 they mirror about u = 8: the
 * first ends at 2.4, the last runs from 13.6 to 14.8.
 */
const ACHSEN = [1.2, 3.3, 11.5, 13.6];

/**
 * The steps grow downwards from the plinth: the top one is 2.8 wide and flush with SOCKEL, the
 * fourth 2.8 + 1.8 = 4.6 wide and ends 0.02 above the ground.
 */
function loggia(s: Stadtstift, stein: string): string {
  return reihe(
    s.lage(
      achsen(5.1, 2.05, 3).map((u) => rund(u, SOCKEL, 1.7, 3.3)),
      "#4a4036",
    ),
    s.lage([rechteck(7.4, SOCKEL, 1.2, 2.5), rechteck(5.45, 2.2, 1, 1.6), rechteck(9.55, 2.2, 1, 1.6)], s.licht),
    s.lage(
      zaehle(4).map((k) => rechteck(6.6 - 0.3 * k, SOCKEL - 0.32 * (k + 1), 2.8 + 0.6 * k, 0.32)),
      stein,
    ),
    s.kasten(4.8, 4.65, 6.4, 0.3, stein),
  );
}

/**
 * The wall starts at 8.6 and hides the façade's frieze there, so the strip at 8.65 is painted
 * again. It ends at 8.6 + 5.3 = 13.9, the height the caller gives the tower roof. Arches 1.02 wide
 * at a spacing of 1.22 leave gaps of 0.2 for columns of 0.15, whose tops at 12.7 meet the
 * springing of the arches (13.2 - 0.51).
 */
function belvedere(s: Stadtstift, u: number, wand: string, stein: string, fries: string): string {
  return reihe(
    s.kasten(u, 8.6, TURM, 5.3, wand),
    s.kasten(u, 8.65, TURM, 0.7, fries, false),
    je([u - 0.25, u + TURM], (links) => s.kasten(links, 0, 0.25, 8.6, "#00000026", false)),
    s.lage(
      achsen(u + 0.35, 1.22, 3).map((links) => rund(links, 11, 1.02, 2.2)),
      "#3c352c",
    ),
    s.lage(
      achsen(u + 0.175, 1.22, 4).map((links) => rechteck(links, 11, 0.15, 1.7)),
      stein,
    ),
    s.kasten(u - 0.1, 10.85, TURM + 0.2, 0.18, stein),
    s.strich(u + 0.35, 11.65, u + 3.81, 11.65, STADT_EISEN),
  );
}

export const zeichneFabrikantenvilla = stadtzeichner("villa-renaissance", 16, (s, zufall) => {
  const wand = waehleAus(zufall, ["#dcc6a0", "#d8b89c", "#e0d2b4", "#cdbd9e"]);
  const stein = waehleAus(zufall, ["#bfae8c", "#b6a88e", "#c4b08a"]);
  const dach = waehleAus(zufall, [...STADT_SCHIEFERFARBEN, "#8a4a36"]);
  const fries = waehleAus(zufall, ["#8a5a3e", "#5e6e7a", "#6e7a5a", "#9a6a48"]);
  // Tower and chimney are drawn as a pair so that they land on opposite sides. Both tower
  // positions keep 0.4 from the edge: 11.4 + 4.2 = 15.6.
  const [turm, kamin] = zufall() < 0.5 ? [0.4, 12.6] : [11.4, 2.6];
  const mitEcksteinen = zufall() < 0.5;
  const gerahmt = { g: 0.18, sprossen: "sechs" } as const;
  // The balusters stand at 4.95, on top of the loggia cornice (4.65 + 0.3), and end at 5.65, where
  // their rail begins. The lozenges are centred at v = 9, the middle of the frieze.
  return reihe(
    s.kasten(0, 0, s.W, TRAUFE, wand),
    s.kasten(0, 0, s.W, SOCKEL, stein),
    zeichneQuaderfugen(s, 0, SOCKEL, 0.43, "#00000028", 1.2),
    mitEcksteinen && zeichneStadtecksteine(s, SOCKEL, 9.1, stein),
    loggia(s, stein),
    zeichneFensterlagen(
      s,
      { gewaende: stein },
      zeichneStadtfenster(7.35, 5.6, 1.3, 2.6, { ...gerahmt, form: "rund", bank: false }),
      fensterreihe(ACHSEN, 2.2, 1.2, 2.5, { ...gerahmt, dach: "dreieck" }),
      fensterreihe(ACHSEN, 6.1, 1.2, 2.2, { ...gerahmt, dach: "gerade" }),
    ),
    zeichneDocken(s, schritte(5, 11, 0.32), 4.95, 0.7, stein),
    s.kasten(4.8, 5.65, 6.4, 0.18, stein),
    s.kasten(0, 5.25, s.W, 0.2, stein),
    s.kasten(0, 8.65, s.W, 0.7, fries, false),
    s.lage(
      schritte(0.4, 15.5, 1).map((u) => raute(u, 9, 0.6, 0.5)),
      "#d8c49a",
      false,
    ),
    zeichneKonsolenwalmdach(s, 0, s.W, TRAUFE, 2.4, dach, stein, 0.9),
    belvedere(s, turm, wand, stein, fries),
    zeichneKonsolenwalmdach(s, turm, turm + TURM, 13.9, 1.6, dach, stein, 0.55),
    zeichneStadtkamin(s, kamin, 10.9, 2.2, "#a09080", 0.65),
  );
});
