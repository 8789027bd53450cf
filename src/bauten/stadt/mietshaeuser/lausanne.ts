/*
 * Draws the street front of a tenement as one SVG string: shops and a house door below, three or
 * four window storeys above, a bay in the middle and a gable in front of the roof. The exported
 * drawer makes its random choices first, derives the heights of eaves and roof foot from the
 * storey count, and hands them to the local helpers and the shared part drawers. Later parts paint
 * over earlier ones, so the list runs from back to front. Positions are mirrored about u = 7, half
 * the fixed width of 14.
 */
import { achsen, ecken, raster } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, ringweg } from "../../../zeichnen/stift/weg.ts";
import { zeichneOrtgang, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_LADENFARBEN, STADT_PORTALHOLZ } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneStadtfenster } from "../fenster.ts";
import { zeichneBaenderung, zeichneGurtgesims, zeichneStadtecksteine } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer, zeichneLadenfront } from "../tueren.ts";
import { vieleck } from "../umrisse.ts";
import { ERKERKRANZ, zeichneErker, zeichneGussbalkon } from "../vorbauten.ts";

const PARTERRE = 4.2;
const GESCHOSS = 3.3;
const HAUSTEIN = "#bdbaa2";
const LADENHOLZ = "#3f4a3e";

function bowWindow(s: Stadtstift, geschosse: number, wand: string, molasse: string): string {
  const h = geschosse * GESCHOSS - 0.4;
  // The balcony slab rests on the bay's top cornice, hence ERKERKRANZ. For geschosse = 2, h is 6.2
  // and the slab top lies at 4.85 + 6.2 + 0.19 = 11.24.
  const balkon = 4.85 + h + ERKERKRANZ;
  return reihe(
    zeichneErker(s, 7, 4.85, h, 2.2, 0.45, { stirn: wand, seite: "#b89a7c", gesims: molasse, konsole: 0.8 }),
    zeichneFensterlagen(
      s,
      { gewaende: molasse },
      // Das oberste ist die Tür zum Balkon.
      [...achsen(5.25, GESCHOSS, geschosse), balkon].map((v) =>
        zeichneStadtfenster(6.35, v, 1.3, 2.1, { g: 0.1, sprossen: "sechs", bank: false }),
      ),
    ),
    zeichneGussbalkon(s, 5.35, balkon, 3.3, molasse),
  );
}

function holztraufe(s: Stadtstift, v: number, holz: string): string {
  const konsolen = schritte(0.3, s.W - 0.28, 0.9).map((u) =>
    vieleck([u, v], [u + 0.28, v], [u + 0.28, v - 0.6], [u + 0.1, v - 0.8], [u, v - 0.8]),
  );
  // The dark strip goes behind the brackets and the board over their tops. 14.2 is the house width
  // of 14 plus 0.1 on both sides and must be changed along with it.
  return s.kasten(0, v - 0.9, s.W, 0.9, "#4e3e30") + s.lage(konsolen, holz) + s.kasten(-0.1, v - 0.05, 14.2, 0.2, holz);
}

function laubsaegewerk(s: Stadtstift, v: number, holz: string): string {
  const zaehne = [-1, 1].flatMap((seite) =>
    achsen(0.6, 0.45, 5).map((abstand) => {
      // Gives a point on the inner edge of the gable verge, x metres from the axis and `tiefer`
      // below the edge. The slope 0.92 matches the numbers handed to zeichneOrtgang, (3.55 - 1.2)
      // / 2.55, so the two have to change together.
      const amOrt = (x: number, tiefer = 0): Punkt => [7 + seite * x, v + 3.55 - 0.92 * x - tiefer];
      return vieleck(amOrt(abstand - 0.15), amOrt(abstand, 0.3), amOrt(abstand + 0.15));
    }),
  );
  return s.lage([ringweg(dreieck(6.1, 7.9, v + 2.95, 0.5)), ...zaehne], holz);
}

export const zeichneLausannerMietshaus = stadtzeichner("haus-lausanne", 14, (s, zufall) => {
  // The choices take their turns at zufall in this order; swapping or adding one shifts what the
  // later ones receive.
  const molasse = waehleAus(zufall, ["#a9a88f", "#a3a28a", "#b0ad96"]);
  const wand = waehleAus(zufall, ["#d9b98e", "#d8b3a0", "#dcc6a2", "#c9b79e", "#d4a98a"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const holz = waehleAus(zufall, ["#7a5a3e", "#6a4e36", "#8a6a4a"]);
  const geschosse = waehleAus(zufall, [3, 4, 4]);
  const laden = waehleAus(zufall, STADT_LADENFARBEN);
  // Three storeys put the eaves at 4.2 + 9.9 + 0.3 = 14.4, four at 17.7.
  const traufe = PARTERRE + GESCHOSS * geschosse + 0.3;
  const fuss = traufe + 0.1;
  // The side balconies end at u = 5.45 and start again at 8.55, exactly where the bay's flanks
  // stand. They and the bay get one storey fewer than the windows; the bay's own balcony serves
  // the top one.
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, PARTERRE, molasse),
    zeichneBaenderung(s, 0.8, 3.9, 0.45),
    zeichneLadenfront(s, 0.5, 4.8, 3.4, { holz: LADENHOLZ }),
    zeichneLadenfront(s, 8.7, 4.8, 3.4, { holz: LADENHOLZ, tuerLinks: true }),
    zeichneHaustuer(s, 6.3, 1.4, 3, { form: "stich", gewaende: HAUSTEIN, holz: STADT_PORTALHOLZ }),
    zeichneGurtgesims(s, 4.1, 0.3, HAUSTEIN, 0.06),
    zeichneStadtecksteine(s, 4.4, traufe - 0.3, molasse),
    zeichneFensterlagen(
      s,
      { gewaende: molasse, laden },
      achsen(PARTERRE + 0.6, GESCHOSS, geschosse).map((v, i) =>
        fensterreihe([1.3, 3.9, 8.95, 11.55], v, 1.15, 2.25, {
          g: 0.15,
          sprossen: "sechs",
          bank: false,
          laden: true,
          dach: i < 2 ? "gerade" : undefined,
        }),
      ),
    ),
    raster([0.9, 8.55], achsen(PARTERRE + 0.55, GESCHOSS, geschosse - 1), (u, v) =>
      zeichneGussbalkon(s, u, v, 4.55, molasse),
    ),
    bowWindow(s, geschosse - 1, wand, molasse),
    holztraufe(s, traufe, holz),
    zeichneZeilendach(s, fuss, 5.2, dach, "#a39a88"),
    s.eck(gespiegelt(ecken([9.3, traufe], [9.3, fuss + 1.4], [7, fuss + 3.6]), 7), wand),
    zeichneFensterlagen(s, { gewaende: molasse }, fensterreihe([5.85, 7.2], fuss + 0.3, 0.95, 1.6, { g: 0.12 })),
    zeichneOrtgang(s, 7, 2.9, 2.55, fuss + 1.2, fuss + 3.55, fuss + 4.1, dach),
    laubsaegewerk(s, fuss, holz),
    je([1.8, 11.6], (u) => zeichneStadtkamin(s, u, fuss + 3, 2.8)),
  );
});
