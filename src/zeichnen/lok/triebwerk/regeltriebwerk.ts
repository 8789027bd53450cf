/*
 * Draws a drive with an outside cylinder and picks the valve gear that goes with it. The carrier
 * of the guide bars and the cylinder form the fixed part, zeichneKreuzkopftrieb supplies the rods,
 * and `masse.steuerung` decides which function stacks the two.
 */
import { messingFarbe, russiger, schattiere } from "../../fahrzeug/farben.ts";
import { feld, feldweg, gruppe, linie, mittig, pfad, rechteck, reihe, senkrecht } from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon } from "../anstrich/farbverweis.ts";
import type { Regeltriebwerk, Werk } from "./angaben.ts";
import { zeichneKreuzkopftrieb } from "./kreuzkopf.ts";
import { zeichneKulissentriebwerk } from "./kulissentriebwerk.ts";
import { zeichneWalschaertsTriebwerk } from "./walschaertstriebwerk.ts";
import { zylinderlage } from "./zylinderlage.ts";

function zeichneSchieberkasten({ kastenNieten }: Regeltriebwerk, werk: Werk): string {
  const { m, f, w } = werk;
  const { von, bis, oben } = zylinderlage(werk);
  // With the default the chest reaches from oben - 3 to oben + 0.2. Its lowest 0.2 vanish behind
  // the cylinder, which is painted afterwards.
  const hoehe = m.schieberHoehe ?? 3.2;
  const guss = schattiere(f.lokDunkel);
  return reihe(
    feld(von + 0.5, bis - 0.5, oben - hoehe + 0.2, oben + 0.2, voll(guss.grund, w), 0.4),
    feld(von + 0.8, bis - 0.8, oben - hoehe + 0.4, oben - hoehe + 1, flaeche(guss.licht)),
    kastenNieten &&
      nietung(guss.grund, kastenNieten.abstand ?? 1.1, kastenNieten.r ?? 0.16).zeile(von + 1.2, bis - 1.2, oben - 1.4),
  );
}

function zeichneZylinder(bauart: Regeltriebwerk, werk: Werk): string {
  const { m, f, w } = werk;
  const { von, bis, y, oben, unten, dicke, bei, geneigt } = zylinderlage(werk);
  // A tone given for this drive wins over the cylinder colour of the livery; without either, a
  // sooty version of the engine colour is used.
  const mantel = schattiere(bauart.ton ? farbeVon(f, bauart.ton) : (f.zylinder ?? russiger(f.lok, 0.65)));
  const blank = fein(f.metall, w);
  const hahn = strich(schattiere(f.metall).schatten, 0.3);
  const { deckelNieten } = bauart;
  const nieten = deckelNieten && nietung(f.metall, deckelNieten.abstand ?? 0.62, deckelNieten.r ?? 0.17);
  // Everything passes through `geneigt` together, so the chest and fittings share the cylinder's
  // slope. The strips of light and shade grow with `dicke`: at 10 the light one is 2 high.
  return geneigt(
    m.steuerung !== "innen" && m.schieberkasten !== false && zeichneSchieberkasten(bauart, werk),
    feld(von, bis, oben, unten, voll(mantel.grund, w), 1),
    feld(von + 0.7, bis - 0.7, oben + 0.35, oben + 0.35 + 0.2 * dicke, flaeche(mantel.licht, 0.9)),
    feld(von + 0.7, bis - 0.7, unten - 0.26 * dicke, unten - 0.06 * dicke, flaeche(mantel.schatten)),
    bauart.messingBaender?.map((anteil) => mittig(bei(anteil), oben - 0.1, 0.5, dicke + 0.2, fein(messingFarbe(f), w))),
    mittig(von, oben + 0.4, 1.2, dicke - 0.8, blank, 0.4),
    mittig(bis, oben + 0.3, 1.2, dicke - 0.6, blank, 0.4),
    nieten && [von, bis].map((x) => nieten.spalte(x, oben + 0.9, unten - 0.9)),
    bauart.stopfbuchse && rechteck(bis + 0.5, y - 0.7, 0.9, 1.4, blank, 0.25),
    rechteck(bis - 0.2, oben - 2, 0.9, 1.2, blank, 0.2),
    bauart.haehne && [
      linie(von + 1.4, unten, von + 1, unten + 0.8, hahn),
      linie(bis - 1.4, unten, bis - 1, unten + 0.8, hahn),
    ],
  );
}

export function zeichneRegeltriebwerk(bauart: Regeltriebwerk, werk: Werk): string {
  const { m, f, w, masse, p } = werk;
  // The value serves both the bars and the carrier, so the default is set once here.
  const { halbBahn = 1.45, eineBahn } = m;
  const { bahnBis = masse.bahnBis, staerke = 0.9 } = bauart;
  const trieb = zeichneKreuzkopftrieb(f, p, w, { halbBahn, bahnBis, staerke, eineBahn });

  const zeichneTraeger = (x: number) => {
    // Without a fixed value the carrier ends below the lower guide bar: an axis at -20 and
    // `halbBahn` 1.45 give -17.85.
    const unten = m.traegerUnten ?? zylinderlage(werk).achseY(x) + halbBahn + 0.7;
    return reihe(
      pfad(feldweg(x - 0.2, x + 1.2, m.umlaufUnten, unten), fein(f.rahmen, w)),
      bauart.traegerLicht && senkrecht(x + 0.85, m.umlaufUnten, unten - 0.2, stumpf(schattiere(f.rahmen).licht, 0.2)),
    );
  };
  // Without an end for the guide bars there is no carrier either.
  const fest = reihe(bahnBis !== undefined && zeichneTraeger(bahnBis), zeichneZylinder(bauart, werk));

  const { steuerung } = masse;
  // Asked first, so this gear is drawn even if the engine is marked as having inside gear.
  if (steuerung?.art === "walschaerts") return zeichneWalschaertsTriebwerk(steuerung, werk, fest, trieb);
  // Here only cylinder, bars and rods appear, with no valve gear. The link gears are what remains
  // for the last call.
  if (m.steuerung === "innen" || !steuerung || steuerung.art === "winkelhebel") {
    return gruppe("triebwerk triebwerk--innensteuerung", fest, trieb.alle);
  }
  return zeichneKulissentriebwerk(bauart, steuerung, werk, fest, trieb);
}
