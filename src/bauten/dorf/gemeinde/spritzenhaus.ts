/*
 * Draws a fire engine shed with a hose tower to its right. remise fills the width up to REMISE,
 * and schlauchturm the rest up to W. The tower comes second because its wall must cover the shed
 * roof's right overhang. It ends in either a pointed helm or a small gable, both resting on the
 * same height of 12.9.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_GOLD, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { turmspitze, zeichneDorfgiebeldach } from "../daecher.ts";
import { GRAUER_SANDSTEIN, LUKE, TUERHOLZ } from "../farben.ts";
import { zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 9;
/** Breite der Remise; rechts davon steht der Schlauchturm. */
const REMISE = 6.3;
/**
 * Derived, so shed and tower share the wall line at REMISE and together always fill W.
 */
const TURM = W - REMISE;
const ACHSE = REMISE + TURM / 2;

function remise(s: Dorfstift, putz: string, stein: string, dach: string, tor: string): string {
  const mitte = REMISE / 2;
  // The gate leaves a 0.2 stone rim inside the frame. Its four joints divide the 2.8 width into
  // five boards of 0.56, and the outer ones stop at 2.6 because the arch drops towards the sides.
  return reihe(
    zeichneGiebelwand(s, 0, REMISE, 0, 3.8, 6.3, putz),
    s.kasten(0, 0, REMISE, 0.4, stein),
    s.bogen(mitte - 1.6, 0, 3.2, 3.55, stein),
    s.bogen(mitte - 1.4, 0, 2.8, 3.35, tor),
    s.striche(
      [...senkrechte([mitte - 0.84, mitte + 0.84], 0, 2.6), ...senkrechte([mitte - 0.28, mitte + 0.28], 0, 3.2)],
      "#00000040",
      0.7,
    ),
    s.strich(mitte, 0, mitte, 3.35, "#00000070", 1),
    s.kasten(mitte - 0.45, 4.1, 0.9, 0.6, LUKE),
    s.striche(senkrechte(achsen(mitte - 0.225, 0.225, 3), 4.1, 4.7), DORF_DUNKEL, 0.8),
    zeichneDorfgiebeldach(s, 3.8, 6.3, dach, { x1: REMISE, ueber: 0.035 * W, dicke: 0.35 }),
  );
}

/**
 * bretter holds the cladding colour, or undefined for a tower plastered all the way up. It thus
 * decides the wall above 4.4, the board joints, the slats and the cornice.
 */
function schlauchturm(s: Dorfstift, putz: string, stein: string, bretter: string | undefined): string {
  // The five slats start at 11.7 and rise by 0.14 each; the last ends at 12.88, just under the
  // cornice at 12.9.
  return reihe(
    s.kasten(REMISE, 0, TURM, 4.4, putz),
    s.kasten(REMISE, 0, TURM, 0.4, stein),
    s.kasten(REMISE, 4.4, TURM, 8.8, bretter ?? putz),
    bretter && s.striche(senkrechte(schritte(REMISE + 0.3, W - 0.1, 0.3), 4.5, 11.5), "#00000026", 0.6),
    s.kasten(REMISE, 4.3, TURM, 0.2, stein),
    s.kasten(ACHSE - 0.45, 0.4, 0.9, 2, TUERHOLZ),
    je([6.2, 9], (y) => zeichneDorffenster(s, ACHSE - 0.3, y, 0.6, 0.9)),
    s.kasten(REMISE, 11.6, TURM, 1.3, "#2e2824"),
    je(achsen(11.7, 0.26, 5), (y) => s.strich(REMISE + 0.1, y, W - 0.1, y + 0.14, bretter ?? "#8a6a48", 1.6)),
    s.kasten(REMISE - 0.1, 12.9, TURM + 0.2, 0.3, bretter ? "#5a3e28" : stein),
  );
}

function spitzhelm(s: Dorfstift, dach: string): string {
  // The triangle begins at the cornice's lower edge and hides it. It ends at 12.9 + 3.3 = 16.2,
  // where turmspitze starts.
  return reihe(
    s.kasten(REMISE, 12.3, TURM, 0.6, DORF_SCHATTEN, false),
    s.eck(dreieck(REMISE - 0.45, W + 0.45, 12.9, 3.3), dach),
    turmspitze(s, ACHSE, 16.2, 17),
    s.kreis(ACHSE, 16.3, 0.12, DORF_GOLD),
  );
}

function turmgiebel(s: Dorfstift, wand: string, dach: string): string {
  // Matches the cornice, which sticks out 0.1 on both sides, so the gable wall covers it exactly.
  const [x0, x1] = [REMISE - 0.1, W + 0.1];
  return reihe(
    zeichneGiebelwand(s, x0, x1, 12.9, 13.2, 14.9, wand),
    zeichneDorfgiebeldach(s, 13.2, 14.9, dach, { x0, x1, ueber: 0.35, dicke: 0.3 }),
    turmspitze(s, ACHSE, 15.2, 15.9),
  );
}

export const zeichneSpritzenhaus = dorfzeichner("spritzenhaus", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#e6dcc4", "#ddd4c0", "#e9e1cf"]);
  const stein = waehleAus(zufall, GRAUER_SANDSTEIN);
  const dach = waehleAus(zufall, ["#9c4a36", "#8a4332", "#7d4a3a"]);
  const tor = waehleAus(zufall, ["#7a3a2a", "#5d6a4a", "#6b4a2e"]);
  // Chosen even if the tower stays plastered, so that the draw for mitHelm does not depend on
  // bretter.
  const holz = waehleAus(zufall, ["#8a6242", "#7a5a3e", "#94704a"]);
  const bretter = zufall() < 0.65 ? holz : undefined;
  const mitHelm = zufall() < 2 / 3;
  return reihe(
    remise(s, putz, stein, dach, tor),
    schlauchturm(s, putz, stein, bretter),
    mitHelm ? spitzhelm(s, dach) : turmgiebel(s, bretter ?? putz, dach),
  );
});
