// Außenzylinder alter Loks, deren Steuerung innen liegt.
import { heller, messingFarbe, messingFarbeLok, mischeFarbe, schattiere } from "../../fahrzeug/farben.ts";
import {
  BEIDSEITS,
  feld,
  feldweg,
  gruppe,
  gruppeMit,
  kreis,
  linie,
  mittig,
  pfad,
  rechteck,
  senkrecht,
  svg,
  verteile,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, umrissen, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Dampfmasse } from "../masse/typen.ts";
import { abstand, achsmitte } from "../masse/zylinderachse.ts";
import { entlang } from "../steuerung/punkte.ts";
import type { Innentriebwerk, Schraegtriebwerk, Werk, Zylindertriebwerk } from "./angaben.ts";
import { zeichneKreuzkopftrieb } from "./kreuzkopf.ts";
import { zylinderlage } from "./zylinderlage.ts";

const hahnstrich = (f: Lokfarben) => strich(schattiere(f.metall).schatten, 0.3);

/**
 * The first given value wins, `bauart` before `masse`, and a 0 counts as given. Otherwise it is
 * the crosshead's nearest point to the wheel plus `bahnVor`: wheel 70, rod 32, crank 6 and the
 * usual 2.6 give 46.6.
 */
const bahnende = ({ bahnBis, bahnVor = 2.6 }: Zylindertriebwerk, masse: Dampfmasse) =>
  bahnBis ?? masse.bahnBis ?? masse.treibradX - masse.treibstange + masse.kurbelR + bahnVor;

/**
 * The guide's end plate is drawn inside `geneigt` here, so it is placed from the level axis `y`
 * and tilts with the cylinder.
 */
export function zeichneSchlichtesTriebwerk(bauart: Zylindertriebwerk, werk: Werk): string {
  const { f, w, p } = werk;
  const { von, bis, y, oben, unten, dicke, bei, geneigt } = zylinderlage(werk);
  const mantel = schattiere(f.zylinder ?? f.lok);
  const bahnBis = bahnende(bauart, werk.masse);
  // The stripes are cut from the thickness, so they stay within the body on slim and thick
  // cylinders alike. The covers follow the body and its bands, and the rivets follow the covers.
  const zylinder = geneigt(
    feld(von, bis, oben, unten, voll(mantel.grund, w), 1.4),
    feld(von + 0.8, bis - 0.8, oben + 0.4, oben + 0.4 + 0.2 * dicke, flaeche(mantel.licht)),
    feld(von + 0.8, bis - 0.8, unten - 0.26 * dicke, unten - 0.06 * dicke, flaeche(mantel.schatten)),
    [0.3, 0.7].map((anteil) => senkrecht(bei(anteil), oben, unten, stumpf(f.metall, 0.35))),
    mittig(von, oben + 0.3, 1.6, dicke - 0.6, fein(f.metall, w), 0.5),
    rechteck(bis - 0.9, oben - 0.3, 1.6, dicke + 0.6, fein(f.metall, w), 0.4),
    [von, bis - 0.1].map((x) => nietung(f.metall, 0.6, 0.18).spalte(x, oben + 0.9, unten - 0.9)),
    [von + 1.6, bis - 1.6].map((x) => senkrecht(x, unten, unten + 0.9, hahnstrich(f))),
    rechteck(bahnBis - 0.3, y - 3, 1.2, 6, fein(f.rahmen, w)),
  );
  // `halbBahn` stands before the spread and is only a default that `bauart` may replace; `bahnBis`
  // stands after it, so the value worked out above holds.
  return gruppe("triebwerk", zylinder, zeichneKreuzkopftrieb(f, p, w, { halbBahn: 2.2, ...bauart, bahnBis }).alle);
}

/**
 * Unlike the plain form, the guide's support stays upright: it is drawn outside `geneigt` and must
 * therefore ask `achseY` how high the sloping axis lies at its place.
 */
export function zeichneBaendertriebwerk(bauart: Zylindertriebwerk, werk: Werk): string {
  const { m, f, w, p } = werk;
  const { von, bis, y, oben, unten, dicke, bei, achseY, geneigt } = zylinderlage(werk);
  const mantel = stufenVon(f, bauart.ton);
  const blank = fein(f.metall, w);
  const bahnBis = bahnende(bauart, werk.masse);
  // Bands are shares of the cylinder length, so 0.5 sits in the middle. They stand 0.15 over at
  // top and bottom to wrap the body; without `baender` nothing is drawn there.
  const zylinder = geneigt(
    feld(von, bis, oben, unten, voll(mantel.grund, w), 0.9),
    feld(von + 0.8, bis - 0.8, oben + 0.35, oben + 0.35 + 0.2 * dicke, flaeche(mantel.licht, 0.8)),
    feld(von + 0.8, bis - 0.8, unten - 0.27 * dicke, unten - 0.07 * dicke, flaeche(mantel.schatten)),
    bauart.baender?.map((anteil) => mittig(bei(anteil), oben - 0.15, 0.6, dicke + 0.3, fein(messingFarbeLok(f), w))),
    rechteck(von - 0.6, oben + 0.4, 0.9, dicke - 0.8, blank, 0.3),
    rechteck(bis - 0.2, oben + 0.6, 0.9, dicke - 1.2, blank, 0.3),
    rechteck(bis + 0.6, y - 0.75, 1, 1.5, blank, 0.25),
    linie(von + 1.4, unten, von + 1, unten + 0.7, hahnstrich(f)),
  );
  // The support goes first, so the cylinder and the guides lie over it. Its lower edge is 2.2
  // below the axis at `bahnBis`, which keeps it reaching the guides at any slope.
  return gruppe(
    "triebwerk",
    pfad(feldweg(bahnBis - 0.2, bahnBis + 1.1, m.umlaufUnten, achseY(bahnBis) + 2.2), fein(f.rahmen, w)),
    senkrecht(bahnBis + 0.75, m.umlaufUnten, achseY(bahnBis) + 2, stumpf(schattiere(f.rahmen).licht, 0.2)),
    zylinder,
    zeichneKreuzkopftrieb(f, p, w, { halbBahn: 1.45, ...bauart, bahnBis }).alle,
  );
}

export function zeichneHolztriebwerk(bauart: Zylindertriebwerk, werk: Werk): string {
  const { m, f, w, p } = werk;
  const { von, bis, y, oben, unten, dicke, bei, achseY, geneigt } = zylinderlage(werk);
  // Sets how many values `verteile` is asked for between the two edges, each drawn as one joint
  // between the staves; 5 if the description names none.
  const { dauben = 5 } = bauart;
  // Without its own tone the cladding takes the colour steps called "holz".
  const holz = stufenVon(f, bauart.ton ?? "holz");
  const messing = fein(messingFarbe(f), w);
  const bahnBis = bahnende(bauart, werk.masse);
  // The joints lie directly on the body, so the half-transparent light and shadow stripes tint
  // them too. Bands and covers come afterwards and hide the ends of the joints.
  const zylinder = geneigt(
    feld(von, bis, oben, unten, voll(holz.grund, w), 0.8),
    verteile(oben + 0.7, unten - 0.7, dauben).map((fuge) =>
      waagrecht(von + 0.9, bis - 0.9, fuge, stumpf(holz.schatten, 0.14)),
    ),
    feld(von + 0.8, bis - 0.8, oben + 0.3, oben + 0.3 + 0.16 * dicke, flaeche(holz.licht, 0.7)),
    feld(von + 0.8, bis - 0.8, unten - 0.24 * dicke, unten - 0.06 * dicke, flaeche(holz.schatten, 0.8)),
    bauart.baender?.map((anteil) => mittig(bei(anteil), oben - 0.12, 0.6, dicke + 0.24, messing)),
    rechteck(von - 0.8, oben + 0.3, 1.1, dicke - 0.6, fein(f.lokDunkel, w), 0.35),
    kreis(von - 0.85, y, 0.55, messing),
    rechteck(bis - 0.3, oben + 0.5, 1, dicke - 1, fein(f.lokDunkel, w), 0.3),
    rechteck(bis + 0.6, y - 0.7, 0.9, 1.4, fein(f.metall, w), 0.25),
    linie(von + 1.4, unten, von + 1, unten + 0.7, hahnstrich(f)),
  );
  // The saddle tapers by 1 on each side from the running board down to the top edge. It stays
  // unrotated and is drawn before the cylinder, which covers its foot when tilted.
  return gruppe(
    "triebwerk",
    pfad(feldweg(bahnBis - 0.2, bahnBis + 1, m.umlaufUnten, achseY(bahnBis) + 2), fein(f.rahmen, w)),
    pfad(svg`M${von + 2} ${m.umlaufUnten}H${bis - 2}L${bis - 3} ${oben}H${von + 3}Z`, fein(f.rahmen, w)),
    zylinder,
    zeichneKreuzkopftrieb(f, p, w, { halbBahn: 1.3, staerke: 0.85, ...bauart, bahnBis }).alle,
  );
}

/**
 * Draws no cylinder, only the rods and, if given, a block behind them. `deckung` sits on the rods'
 * group alone, so the block keeps its full colour while the rods let it show through.
 */
export function zeichneInnentriebwerk(
  { halbBahn = 1.5, staerke, deckung = 0.8, block }: Innentriebwerk,
  { f, w, p }: Werk,
) {
  const { alle } = zeichneKreuzkopftrieb(f, p, w, { halbBahn, staerke, schatten: true });
  const stangen = gruppeMit(`class="triebwerk triebwerk--innen" opacity="${deckung}"`, alle);
  // Without a block the rods are returned as they are, with no surrounding "innen" group.
  if (!block) return stangen;
  const stil = umrissen(farbeVon(f, block.ton), w, block.umriss ?? 0.3);
  return gruppe("innen", pfad(feldweg(block.von, block.bis, block.oben, block.unten), stil), stangen);
}

export function zeichneSchraegtriebwerk(bauart: Schraegtriebwerk, werk: Werk): string {
  const { f, w, p, masse } = werk;
  const { von, bis, y, oben, unten, dicke, geneigt } = zylinderlage(werk);
  const achse = achsmitte(masse);
  // Distance along the axis from the anchor to the end of the guides, not an x in the picture.
  // With 40 between anchor and axle, a rod of 28 and a crank of 5 it is 40 - 23 + 0.8 = 17.8.
  const fuehrung = abstand(masse.zylinderAnker, achse) - (masse.treibstange - masse.kurbelR) + 0.8;
  // The same end is needed twice: inside `geneigt` as `von + fuehrung` on the level axis, and here
  // as a true point on the sloping axis, because the strut is drawn unrotated.
  const ende = entlang(masse.zylinderAnker, achse, fuehrung);
  const messing = fein(farbeVon(f, bauart.messing), w);
  // The guide bars start at the gland and end exactly at `von + fuehrung`, where the cross plate
  // covers their ends; `BEIDSEITS` supplies the sign for above and below the axis.
  const zylinder = geneigt(
    feld(von, bis, oben, unten, voll(f.rahmen, w), 0.6),
    feld(von + 1, bis - 1, unten - 0.2, unten + 1.3, fein(mischeFarbe(f.rahmen, f.kontur, 0.3), w), 0.3),
    waagrecht(von + 1.2, bis - 1.2, oben + 0.6, stumpf(heller(f.rahmen, 0.3), 0.4, 0.8)),
    rechteck(von - 0.6, oben - 0.3, 1.1, dicke + 0.6, messing, 0.3),
    rechteck(bis - 0.5, oben - 0.3, 1, dicke + 0.6, messing, 0.3),
    rechteck(bis + 0.4, y - 0.6, 0.8, 1.2, fein(f.metall, w)),
    BEIDSEITS.map((s) => waagrecht(bis + 0.4, von + fuehrung, y + 1.1 * s, strich(f.metall, 0.45))),
    rechteck(von + fuehrung - 0.3, y - 1.6, 0.8, 3.2, fein(f.rahmen, w)),
  );
  // The strut goes first so that its upper end disappears behind the cross plate.
  return gruppe(
    "triebwerk",
    linie(ende.x, ende.y, ende.x + 1.4, bauart.strebeBis, strich(f.rahmen, 0.8)),
    zylinder,
    zeichneKreuzkopftrieb(f, p, w, { halbBahn: 1.1, staerke: 0.62, ...bauart }).alle,
  );
}
