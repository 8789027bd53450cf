/*
 * Draws a stone house front with a small door beside a wide pointed gateway, and cross-framed
 * windows above. The side chosen for the door also places the gateway and the chimney. Window data
 * for each storey is built separately and rendered in one call, after the jointed wall and before
 * the eaves, whose beam and struts lie over the wall. Roof, dormers and chimney close the stack.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { type Fensterlagen, zeichneFensterlagen, zeichneKreuzstockfenster } from "../fenster.ts";
import { zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, spitz, verteileAchsen, vieleck } from "../umrisse.ts";

const HAUSTEIN = "#c0bda2";

/** Die Scheibe ist so schmal, dass ihre oberen Ecken im Bogen bleiben. */
function spitzbogentor(s: Stadtstift, u: number): string {
  const dunkel = "#3c3a30";
  // The pane is centred in the 4.2 wide arch with 0.65 left on both sides, and the bars at 1.5 and
  // 2.7 are symmetrical too. Their ends repeat the pane's lower and upper edge, 0.65 and 0.65 +
  // 1.45 = 2.1.
  return reihe(
    s.pfad(spitz(u, 0.4, 4.2, 2.9), dunkel),
    s.pfad(rechteck(u + 0.65, 0.65, 2.9, 1.45), s.licht),
    s.striche(senkrechte([u + 1.5, u + 2.7], 0.65, 2.1), dunkel, 1.2),
  );
}

/**
 * Returns one storey: three single windows, or two pairs mirrored about the middle at 4. The first
 * pair covers 0.9 to 3.65, the second 4.35 to 7.1.
 */
function kreuzstoecke(v: number, gekuppelt: boolean): Fensterlagen[] {
  if (!gekuppelt) return verteileAchsen(0.3, 7.7, 3, 1.25).map((u) => zeichneKreuzstockfenster(u, v, 1.25, 1.95));
  // The stone post fills the gap between the partners exactly: the left window ends at u + 1.2 and
  // the right one starts at u + 1.55, a width of 0.35.
  return [0.9, 4.35].flatMap((u) => [
    zeichneKreuzstockfenster(u, v, 1.2, 1.9),
    zeichneKreuzstockfenster(u + 1.55, v, 1.2, 1.9),
    { gewaende: [rechteck(u + 1.2, v, 0.35, 2.06)] },
  ]);
}

function vordach(s: Stadtstift, v: number): string {
  // Each strut leans to the right, its head 0.44 beyond its foot. The last one starts at 6.85 and
  // reaches 7.47, so none leaves the 8 wide front.
  const buege = schritte(0.35, 7.7, 1.3).map((u) =>
    vieleck([u, v - 0.75], [u + 0.16, v - 0.75], [u + 0.62, v - 0.05], [u + 0.44, v - 0.05]),
  );
  return (
    s.kasten(0, v - 0.75, s.W, 0.75, "#5c4633") + s.lage(buege, "#7a5c40") + s.kasten(0, v - 0.1, s.W, 0.2, "#4a3828")
  );
}

export const zeichneFreiburgerAltstadthaus = stadtzeichner("haus-freiburg", 8, (s, zufall) => {
  const molasse = waehleAus(zufall, ["#a9a88c", "#a2a58c", "#b0ab91", "#9fa08a"]);
  const dach = waehleAus(zufall, ["#8a4a36", "#7e4636", "#6e5a4e"]);
  const geschosse = waehleAus(zufall, [2, 3, 3]);
  const gekuppelt = zufall() < 0.5;
  const tuerLinks = zufall() < 0.5;
  // Both layouts are symmetrical for a width of 1.2: the pair ends at 5.16 + 1.2 = 6.36, which is
  // 8 - 1.64, and the single dormer is centred on 4.
  const lukarnen = zufall() < 0.6 ? [1.64, 5.16] : [3.4];
  const obereLukarne = zufall() < 0.5;
  // Three storeys give 13.6. The taller window type then ends at 10.85 + 1.95 = 12.8, with the
  // eaves beam beginning at 12.85.
  const traufe = 3.5 + 3.3 * geschosse + 0.2;
  const gewalmt = { wand: HAUSTEIN, dach, walm: true };
  return reihe(
    s.kasten(0, 0, s.W, traufe, molasse),
    zeichneQuaderfugen(s, 0, traufe, 0.45, "#00000026", 1.2),
    zeichneHaustuer(s, tuerLinks ? 0.8 : 5.9, 1.3, 3, { form: "spitz", gewaende: HAUSTEIN, holz: "#5a3f2c" }),
    spitzbogentor(s, tuerLinks ? 3 : 0.7),
    s.kasten(0, 3.42, s.W, 0.18, HAUSTEIN),
    zeichneFensterlagen(
      s,
      { gewaende: HAUSTEIN },
      achsen(4.25, 3.3, geschosse).map((v) => kreuzstoecke(v, gekuppelt)),
    ),
    vordach(s, traufe),
    zeichneZeilendach(s, traufe, 7.2, dach, "#8c8a76", 0.52),
    je(lukarnen, (u) => zeichneLukarne(s, u, traufe + 1.5, 1.2, 1.7, gewalmt)),
    obereLukarne && zeichneLukarne(s, 3.55, traufe + 4.2, 0.9, 1.2, gewalmt),
    zeichneStadtkamin(s, tuerLinks ? 0.8 : 6.56, traufe + 4.5, 3.4, "#9a9280"),
  );
});
