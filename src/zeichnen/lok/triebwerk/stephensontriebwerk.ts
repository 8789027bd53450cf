// Das schwere Außentriebwerk der Engerth-Maschinen.
import { schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  feld,
  feldweg,
  gruppe,
  kreis,
  linie,
  mittig,
  pfad,
  rechteck,
  reihe,
  senkrecht,
  svg,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Kulissensteuerung } from "../masse/typen.ts";
import type { Stephensontriebwerk, Werk } from "./angaben.ts";
import { zeichneKreuzkopftrieb } from "./kreuzkopf.ts";
import { kulissenweg, zeichneExzenter } from "./kulissentriebwerk.ts";
import { bewegteLinie, bewegteStange, zeichneStange } from "./stangen.ts";
import { zylinderlage } from "./zylinderlage.ts";

/**
 * Draws everything as if the cylinder lay level and lets `geneigt` turn the whole set at once, so
 * no single part needs to know the slope.
 */
function zeichneZylinder(werk: Werk): string {
  const { f, w } = werk;
  const { von, bis, y, oben, unten, dicke, bei, geneigt } = zylinderlage(werk);
  const mantel = schattiere(f.rahmen);
  const kasten = schattiere(f.lokDunkel);
  const stahl = schattiere(f.metall);
  // Later parts cover earlier ones, so the body goes over the lower edge of the valve chest and
  // the bands go over light and shadow. The stripes scale with the thickness: at `dicke` 5 the
  // light runs from 0.35 to 1.45 below the top edge, the shadow from 1.3 to 0.3 above the bottom
  // edge.
  return geneigt(
    feld(von + 0.6, bis - 0.6, oben - 3.2, oben + 0.2, voll(kasten.grund, w), 0.4),
    feld(von + 0.9, bis - 0.9, oben - 3, oben - 2.3, flaeche(kasten.licht)),
    feld(von, bis, oben, unten, voll(mantel.grund, w), 0.9),
    feld(von + 0.6, bis - 0.6, oben + 0.35, oben + 0.35 + 0.22 * dicke, flaeche(mantel.licht)),
    feld(von + 0.6, bis - 0.6, unten - 0.26 * dicke, unten - 0.06 * dicke, flaeche(mantel.schatten)),
    [0.33, 0.66].map((anteil) => senkrecht(bei(anteil), oben, unten, strich(stahl.grund, 0.35))),
    [von, bis].map((x) => mittig(x, oben - 0.4, 1.6, dicke + 0.8, fein(stahl.grund, w), 0.4)),
    rechteck(bis + 0.6, y - 0.9, 0.9, 1.8, fein(stahl.schatten, w), 0.2),
    [von + 1.6, bis - 1.6].map((x) => senkrecht(x, unten, unten + 0.9, strich(stahl.schatten, 0.3))),
  );
}

/**
 * Mixes two kinds of parts: arm, pivot and guide are plain shapes at fixed places, while hanger,
 * link, valve rod and its connecting rod go through the helpers that tie them to their class and
 * pins.
 */
function zeichneKulisse(welleBis: number, { schieberX, schieberY }: Kulissensteuerung, { m, f, w, p }: Werk): string {
  const stahl = schattiere(f.metall);
  // The pivot takes its x from the hanger but its height from the running board, so the arm
  // between them changes its slope when either one moves.
  const arm = { x: p.haenger.x + 1.6, y: m.umlauf + 0.9 };
  // The control rod is drawn first so that the pivot disc covers its end. `ohneSteuerstange` drops
  // only this rod; the arm and its pivot stay.
  return reihe(
    !m.ohneSteuerstange && waagrecht(arm.x, welleBis, arm.y, strich(stahl.schatten, 0.35)),
    linie(p.haenger.x, p.haenger.y, arm.x, arm.y, strich(stahl.grund, 0.45)),
    kreis(arm.x, arm.y, 0.45, fein(stahl.grund, w)),
    bewegteLinie("haengeeisen", p, strich(stahl.schatten, 0.4)),
    bewegteStange("schwinge", p, (l) => [
      pfad(kulissenweg(l, 0.55, -0.6), fein(stahl.grund, w)),
      pfad(svg`M0.5 -0.05Q${l / 2} -0.55 ${l - 0.5} -0.05`, strich(UMRISS_FARBE, 0.32)),
    ]),
    rechteck(schieberX - 3.1, schieberY - 0.6, 1.6, 1.2, fein(f.rahmen, w), 0.2),
    senkrecht(schieberX - 2.3, schieberY - 0.6, m.umlauf + 0.6, strich(f.rahmen, 0.5)),
    bewegteLinie("schieberstange", p, stumpf(stahl.licht, 0.4)),
    zeichneStange("schieberschubstange", p, [0.55, 0.5], [0.42, 0.42], stahl, w),
  );
}

export function zeichneStephensonTriebwerk({ halbBahn, welleBis }: Stephensontriebwerk, werk: Werk): string {
  const { m, f, w, p, masse } = werk;
  // The crosshead comes nearest to the driving wheel at rod length minus crank radius; 3 units of
  // clearance follow. With the wheel at 60, a rod of 30 and a crank of 5 the guide ends at 60 - 30
  // + 5 + 3 = 38.
  const bahnBis = masse.treibradX - masse.treibstange + masse.kurbelR + 3;
  // Keeps the valve gear only if it has `kulisseX`, which also narrows its type. Otherwise the
  // value is falsy, and both the link and the eccentrics are left out below.
  const kulisse = masse.steuerung && "kulisseX" in masse.steuerung && masse.steuerung;
  // The order is the depth: the frame plate lies at the back, the cylinder covers parts of the
  // link gear, and the eccentrics lie over the rods.
  return gruppe(
    "triebwerk",
    pfad(
      feldweg(bahnBis - 0.3, bahnBis + 1.4, m.umlauf + 0.6, masse.zylinderAnker.y + halbBahn + 0.8),
      fein(f.rahmen, w),
    ),
    kulisse && zeichneKulisse(welleBis, kulisse, werk),
    zeichneZylinder(werk),
    zeichneKreuzkopftrieb(f, p, w, { halbBahn, bahnBis }).alle,
    kulisse &&
      zeichneExzenter(werk, {
        scheibe: 1.55,
        buegel: 1.85,
        buegelDicke: 0.45,
        ring: 2.07,
        schaft: [0.6, 0.5],
        auge: 0.45,
        glanz: true,
      }),
  );
}
