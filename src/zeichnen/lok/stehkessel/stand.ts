// Der Führerstand neben dem stehenden Kessel.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { rohrleger } from "../../fahrzeug/armaturen.ts";
import { zeichneGriff } from "../../fahrzeug/aufstieg.ts";
import { dunkler, heller, messingFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, kreis, linie, type Punkt, pfad, svg, umAchse, wiederhole } from "../../fahrzeug/formen.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Feld, Hoehen, Strecke } from "../lokzeichnung.ts";
import { umlaufend } from "../steuerung/punkte.ts";
import { bauteil } from "../zeichner.ts";
import type { Stehkessel } from "./stehkessel.ts";

export interface Bergbahnstand extends Strecke {
  unten: number;
  /** Oberkante des Seitenblechs an seinen Enden */
  vorn: number;
  /**
   * Differs from vorn to give the sheet a sloping top; both are heights, not x positions.
   */
  hinten: number;
  kasten: Feld;
  /**
   * buegel is the height of the step's lowest bar, below the cab floor.
   */
  einstieg: Strecke & { buegel: number };
  glas?: Hoehen & { x: number };
  handrad?: Punkt;
}

/** Wo ein Arm in der Höhe y am Kessel ansetzt. */
function ansatzBei({ x, y, r, neigung }: Stehkessel, hoehe: number): number {
  // The tilt moves the boiler axis sideways with height, and a level cut through the tilted shell
  // is r / cos wide. The last 0.3 sinks the arm into the shell so no gap shows. For the Rigi
  // boiler at height -20.6 this gives 27.3 - 2.33 + 5.70 - 0.3 = 30.37.
  return x + Math.tan(neigung * GRAD) * (hoehe - y) + r / Math.cos(neigung * GRAD) - 0.3;
}

function zeichneWasserstand({ x, oben, unten }: Hoehen & { x: number }, kessel: Stehkessel, f: Lokfarben, w: number) {
  const messing = schattiere(messingFarbe(f));
  // The two arms sit 0.4 inside the ends of the tube, and the glass is drawn over the brass so
  // that a rim remains.
  return gruppe(
    "wasserstand",
    [oben + 0.4, unten - 0.4].map((y) => feld(ansatzBei(kessel, y), x, y - 0.25, y + 0.25, fein(messing.schatten, w))),
    umAchse(x, 0.35, oben, unten, fein(messing.grund, w), 0.25),
    umAchse(x, 0.15, oben + 0.9, unten - 0.9, flaeche(heller(f.fenster, 0.2))),
  );
}

function zeichneHandrad(mitte: Punkt, kessel: Stehkessel, f: Lokfarben, w: number): string {
  const { x, y } = mitte;
  const stahl = schattiere(f.metall);
  // The spokes end at 0.85, just inside the rim, whose inner edge is at 0.95 - 0.13 = 0.82. The
  // 0.4 is already in radians and turns the cross off the vertical.
  const speichen = wiederhole(4, (i) => umlaufend(mitte, 0.85, 0.4 + 90 * i * GRAD));
  // The rim is stroked twice; the narrower steel stroke leaves 0.08 of outline colour showing on
  // either side.
  return gruppe(
    "handrad",
    feld(ansatzBei(kessel, y), x, y - 0.2, y + 0.2, fein(stahl.schatten, w)),
    kreis(x, y, 0.95, stumpf(UMRISS_FARBE, 0.42)),
    kreis(x, y, 0.95, stumpf(stahl.grund, 0.26)),
    speichen.map((ende) => linie(x, y, ende.x, ende.y, stumpf(stahl.schatten, 0.2))),
    kreis(x, y, 0.3, fein(stahl.licht, w)),
  );
}

export const zeichneStand = bauteil("stand", (stand, f, w, { stehkessel }) => {
  const { von, bis, unten, vorn, hinten, kasten, einstieg, glas, handrad } = stand;
  const blech = schattiere(f.lok);
  // ein draws the same outline further inwards, so sheet and trim lines share one shape.
  const seitenblech = (ein: number) =>
    svg`M${von + ein} ${unten - ein}V${vorn + ein}L${bis - ein} ${hinten + ein}V${unten - ein}Z`;
  // Left open on purpose: kastenblech closes it into a full outline, while the highlight needs
  // just the top edge. The corner starts 3 before the right edge whatever the inset, so the curve
  // tightens as ein grows.
  const kastendecke = (ein: number) =>
    svg`M${kasten.von + ein} ${kasten.oben + ein}H${kasten.bis - 3}Q${kasten.bis - ein} ${kasten.oben + ein} ${kasten.bis - ein} ${kasten.oben + 3}`;
  const kastenblech = (ein: number) => svg`${kastendecke(ein)}V${kasten.unten - ein}H${kasten.von + ein}Z`;
  const liniert = (umriss: (ein: number) => string) => [
    pfad(umriss(0), voll(blech.grund, w)),
    pfad(umriss(1), stumpf(f.linie, 0.3)),
    pfad(umriss(1.6), stumpf(farbeVon(f, "gold"), 0.18)),
  ];
  // Both uprights of the step stand 1.2 inside the entrance, at 38.2 and 43.4 for the Rigi model.
  const [links, rechts] = [einstieg.von + 1.2, einstieg.bis - 1.2];
  // Gauge and handwheel need the boiler to find where their arms begin, so they are omitted
  // without one. The dark field of the entrance comes before the sheets, whose outlines then cover
  // its edges.
  return gruppe(
    "fuehrerstand",
    stehkessel && [
      glas && zeichneWasserstand(glas, stehkessel, f, w),
      handrad && zeichneHandrad(handrad, stehkessel, f, w),
    ],
    feld(bis, kasten.von, hinten + 0.4, unten, flaeche(dunkler(f.lokDunkel, 0.45), 0.85)),
    [seitenblech, kastenblech].map(liniert),
    pfad(svg`M${von + 0.3} ${vorn + 0.3}L${bis - 0.3} ${hinten + 0.3}${kastendecke(0.3)}`, stumpf(blech.licht, 0.26)),
    zeichneGriff(einstieg.von + 0.6, hinten + 0.3, unten - 0.6, f),
    zeichneGriff(einstieg.bis - 0.6, kasten.oben + 2, unten - 0.6, f),
    feld(einstieg.von - 0.4, einstieg.bis + 0.4, unten, unten + 0.6, fein(schattiere(f.rahmen).licht, w)),
    rohrleger(f, w, f.lokDunkel)(
      0.35,
      [links, unten + 0.6],
      [links, einstieg.buegel],
      [rechts, einstieg.buegel],
      [rechts, unten + 0.6],
    ),
  );
});
