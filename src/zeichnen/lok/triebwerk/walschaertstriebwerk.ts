/*
 * Draws the outside valve gear with a curved link and layers it between the pieces of an already
 * drawn crosshead drive. Fixed parts such as bracket and control shaft are placed directly at
 * their joints, while rods and levers are drawn in their own coordinates and handed over with a
 * class and the shared points. The parts are built first and joined at the end, where their order
 * alone decides what covers what. `fest` arrives as finished picture text and lies at the very
 * back.
 */
import { schubGruppe } from "../../fahrzeug/beweglich.ts";
import { dunkler, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { gruppe, kreis, mittig, pfad, rechteck, svg, trapez, waagrecht } from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf } from "../../fahrzeug/stile.ts";
import type { Walschaertssteuerung } from "../masse/typen.ts";
import { abstand } from "../masse/zylinderachse.ts";
import type { Werk } from "./angaben.ts";
import type { Kreuzkopftrieb } from "./kreuzkopf.ts";
import { kulissenweg } from "./kulissentriebwerk.ts";
import { bewegteLinie, bewegteStange, schaftweg, zeichneStange } from "./stangen.ts";

function zeichneSchwinge(s: Walschaertssteuerung, { f, w, p }: Werk): string {
  const stahl = schattiere(f.metall);
  // Die Schwinge ist mit der Länge der Schieberschubstange gekrümmt.
  const radius = abstand(p.stein, p.voreil);
  return bewegteStange("schwinge", p, (l) => {
    // The root gives the distance from the circle's centre to the chord, the difference the height
    // of the arc. It is doubled because a quadratic curve reaches only half the height of its
    // control point. With radius 50 and `l` 12 the arc is about 0.36 high and `bauch` about 0.72.
    // The `Math.max` keeps the root real when the link is longer than the circle's diameter.
    const bauch = 2 * (radius - Math.sqrt(Math.max(0, radius ** 2 - (l / 2) ** 2)));
    return [
      pfad(kulissenweg(l, 0.75, bauch), fein(stahl.grund, w)),
      pfad(svg`M0.5 0Q${l / 2} ${bauch} ${l - 0.9} 0`, stumpf(UMRISS_FARBE, 0.35, 0.75)),
      kreis(s.schwingeOben, 0, 0.45, fein(stahl.schatten, w)),
    ];
  });
}

export function zeichneWalschaertsTriebwerk(s: Walschaertssteuerung, werk: Werk, fest: string, trieb: Kreuzkopftrieb) {
  const { m, f, w, p } = werk;
  const stahl = schattiere(f.metall);
  const blank = fein(stahl.grund, w);
  const bolzen = flaeche(stahl.schatten);
  const guss = fein(dunkler(f.rahmen, 0.1), w);
  const { schwingeDreh: lager, hubarm, schieberBuchse: buchse } = p;

  const traeger = gruppe(
    "schwingentraeger",
    trapez(lager.x, m.umlaufUnten, 1.6, lager.y + 0.6, 1, guss),
    kreis(lager.x, lager.y, 0.85, guss),
  );
  // The rod to the cab needs a cab to end in, so it is missing without `m.haus` as well as with
  // `ohneSteuerstange`. It ends 1 past the cab's near edge.
  const steuerwelle = gruppe(
    "steuerwelle",
    rechteck(hubarm.x - 0.2, hubarm.y - 0.35, 1.6, 0.7, guss, 0.3),
    kreis(hubarm.x + 1.2, hubarm.y, 0.55, guss),
    !m.ohneSteuerstange &&
      m.haus &&
      waagrecht(hubarm.x + 1.2, m.haus.von + 1, hubarm.y - 0.1, stumpf(stahl.schatten, 0.4)),
  );
  // `voreilA` counts along the lever from its first pin, so the middle pin keeps its place on the
  // lever at any slope.
  const voreilhebel = bewegteStange("voreilhebel", p, (l) => [
    pfad(schaftweg(l, 0.9, 0.7), blank),
    kreis(0, 0, 0.45, blank),
    kreis(s.voreilA, 0, 0.35, bolzen),
    kreis(l, 0, 0.4, blank),
  ]);
  // Drawn relative to the crosshead pin at 0,0 and given the crosshead's class, so the arm shares
  // that part's shift; `armDx` and `armDy` are offsets, not places in the picture.
  const kreuzkopfarm = schubGruppe(
    "kreuzkopf",
    p.kreuzkopf,
    pfad(svg`M-0.4 0L${s.armDx - 0.35} ${s.armDy}H${s.armDx + 0.35}L0.4 0Z`, blank),
    kreis(s.armDx, s.armDy, 0.35, bolzen),
  );
  const gegenkurbel = bewegteStange("gegenkurbel", p, (l) => [
    pfad(schaftweg(l, 2, 1.1), blank),
    kreis(0, 0, 1, blank),
    kreis(l, 0, 0.55, blank),
    kreis(l, 0, 0.22, bolzen),
  ]);
  // The drive is taken apart here: guides at the back, piston and crosshead over the valve gear,
  // the main rod over the union link, and the pins last, over the return crank.
  return gruppe(
    "triebwerk triebwerk--walschaerts",
    fest,
    trieb.bahn,
    traeger,
    zeichneSchwinge(s, werk),
    schubGruppe("kulissenstein", p.stein, mittig(0, -0.55, 1.1, 1.1, fein(stahl.licht, w), 0.2)),
    steuerwelle,
    bewegteLinie("hubstange", p, strich(stahl.schatten, 0.45)),
    zeichneStange("schieberschubstange schieberschubstange--walschaerts", p, [0.75, 0.6], [0.55, 0.45], stahl, w),
    bewegteLinie("schieberstange", p, stumpf(stahl.licht, 0.45)),
    rechteck(buchse.x - 0.2, buchse.y - 0.6, 0.9, 1.2, guss, 0.2),
    voreilhebel,
    trieb.kolben,
    trieb.kreuz,
    kreuzkopfarm,
    zeichneStange("lenker", p, [0.45, 0.45], [0.35, 0.35], stahl, w),
    trieb.treib,
    zeichneStange("schwingenstange", p, [0.7, 0.6], [0.6, 0.45], stahl, w),
    gegenkurbel,
    trieb.zapfen,
  );
}
