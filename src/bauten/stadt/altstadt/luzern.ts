/*
 * Draws a plastered house front with a shop arch, stepped window groups and a wide cross gable in
 * the roof. The first two upper storeys share one window pattern, higher ones use plain rows, and
 * a painted zigzag band closes the wall under the eaves. The cross gable reuses the wall, frame
 * and roof colours and is added after the main roof, because it rises in front of it.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import { gespiegelt, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneOrtgang, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { STADT_BOGENDUNKEL, STADT_DACHFARBEN, STADT_KAMIN } from "../farben.ts";
import {
  type Fensterlagen,
  fensterreihe,
  zeichneFensterlagen,
  zeichneOchsenauge,
  zeichneStaffelfenster,
} from "../fenster.ts";
import { zeichneStadtecksteine } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { stich, verteileAchsen, zickzack } from "../umrisse.ts";

/**
 * The arch starts at 0.5, on top of the plinth. Its sides are straight up to 0.5 + 2.8 - 0.45 =
 * 2.85, so the glass, which ends at 2.35, stays below the curve.
 */
function ladenbogen(s: Stadtstift, u: number): string {
  return reihe(
    s.pfad(stich(u, 0.5, 3.5, 2.8, 0.45), STADT_BOGENDUNKEL),
    s.kasten(u + 0.25, 0.75, 3, 1.6, s.licht),
    s.striche(senkrechte([u + 1.75], 0.75, 2.35), STADT_BOGENDUNKEL, 1.2),
  );
}

/**
 * The group is centred on 4. The five-part form takes more width and stands alone; the three-part
 * form leaves room for a single window on either side, at 1.05 and 6.05.
 */
function stubenfenster(v: number, fuenfteilig: boolean): Fensterlagen[] {
  if (fuenfteilig) return zeichneStaffelfenster(4, v, 0.6, [1.5, 1.7, 1.9, 1.7, 1.5]);
  return [
    ...zeichneStaffelfenster(4, v, 0.78, [1.65, 1.95, 1.65]),
    ...fensterreihe([1.05, 6.05], v, 0.9, 1.65, { g: 0.13 }),
  ];
}

/**
 * v is the eaves height. The wall starts 0.4 below it to cover the eaves board, which begins at
 * traufe - 0.35. The verge comes last and hides the sloping edges of the wall.
 */
function quergiebel(s: Stadtstift, v: number, wand: string, rahmen: string, dach: string): string {
  // Three corners on the right are mirrored at 4, giving a wall from 2 to 6 with its peak at v +
  // 3.3.
  return reihe(
    s.eck(gespiegelt(ecken([6, v - 0.4], [6, v + 0.9], [4, v + 3.3]), 4), wand),
    zeichneFensterlagen(s, { gewaende: rahmen }, fensterreihe([2.8, 4.35], v + 0.05, 0.85, 1.25, { g: 0.12 })),
    zeichneOchsenauge(s, 4, v + 1.95, 0.32, 0.2, rahmen),
    zeichneOrtgang(s, 4, 2.4, 1.9, v + 0.75, v + 3.12, v + 3.6, dach),
  );
}

export const zeichneLuzernerAltstadthaus = stadtzeichner("haus-luzern", 8, (s, zufall) => {
  const wand = waehleAus(zufall, ["#e2d3b0", "#d7c7ac", "#cfc9b4", "#e0c7a8", "#c9d0c0"]);
  const rahmen = waehleAus(zufall, ["#9a5a44", "#6d7a8a", "#8a6a3c", "#5f7a62"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const fuenfteilig = zufall() < 0.4;
  const bogenLinks = zufall() < 0.5;
  // Three storeys give 13.4. The top row ends at 10.95 + 1.55 = 12.5, exactly where the painted
  // band starts at traufe - 0.9. With at least three storeys the top row is the lower, plain kind;
  // a stepped group would run into the band.
  const traufe = 3.6 + 3.2 * geschosse + 0.2;
  // The zigzag teeth are 0.5 wide and start at 1, the last at 6.5, so they end at 7 and leave 0.2
  // of the band free at both ends. They use the wall colour and must follow the band.
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, 0.5, "#9c9482"),
    ladenbogen(s, bogenLinks ? 0.5 : 4),
    zeichneHaustuer(s, bogenLinks ? 6.1 : 0.7, 1.2, 2.7, { form: "stich", gewaende: rahmen }),
    zeichneStadtecksteine(s, 3.6, traufe - 0.9, "#aaa392"),
    zeichneFensterlagen(
      s,
      { gewaende: rahmen },
      achsen(4.55, 3.2, geschosse).map((v, i) =>
        i < 2
          ? stubenfenster(v, fuenfteilig)
          : fensterreihe(verteileAchsen(0.9, 7.1, 3, 0.9), v, 0.9, 1.55, { g: 0.13 }),
      ),
    ),
    s.kasten(0.8, traufe - 0.9, 6.4, 0.45, rahmen, false),
    s.striche(zickzack(schritte(1, 6.8, 0.5), 0.5, traufe - 0.8, traufe - 0.55), wand, 0.9),
    s.kasten(0, traufe - 0.35, s.W, 0.4, "#56697a"),
    zeichneZeilendach(s, traufe, 5.2, dach, "#978d7d"),
    quergiebel(s, traufe, wand, rahmen, dach),
    zeichneStadtkamin(s, bogenLinks ? 0.96 : 6.4, traufe + 3, 3, STADT_KAMIN, 0.55),
  );
});
