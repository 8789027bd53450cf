/*
 * Draws the smokebox of a locomotive in side view as SVG text, in a round, boxed or block shape.
 * The exported component picks the shape by `form`; the round and boxed ones share one sheet
 * outline, with the crown from `rauchkammerScheitel` and the underside at `m.umlauf`, while a
 * block brings its own edges. As y grows downwards, `oben` is the smaller number. Parts are
 * painted in list order, so shade, rivets and door must follow the sheet they lie on.
 */
import { zeichneRauchkammertuer } from "../../fahrzeug/armaturen.ts";
import { heller, schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  gruppe,
  kreis,
  type Punkt,
  pfad,
  rechteck,
  reihe,
  svg,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { farbeVon, type Lokfarben, stufenVon } from "../anstrich/farbverweis.ts";
import type { Feld, Linienstueck, Lokzeichnung, MitTon, Strecke } from "../lokzeichnung.ts";
import { bauteil, rauchkammerScheitel } from "../zeichner.ts";

interface Kammer extends Strecke, MitTon {
  /** Ihr Scheitel liegt so hoch über der Kesselmitte. */
  r: number;
}

interface RundeKammer extends Kammer {
  form?: "glatt";
  /** Halbmesser der vorderen oberen Ecke */
  rund?: Punkt;
  /**
   * A given list replaces the default column at the rear edge, and an empty list therefore draws
   * no rivets.
   */
  nieten?: readonly (Linienstueck & { abstand?: number; r?: number; hell?: number })[];
  lichtB?: number;
  schatten?: { dy: number; h: number };
  ohneTuer?: boolean;
}

interface Kastenkammer extends Kammer {
  form: "kasten";
  rund: number;
  oben?: number;
}

interface Blockkammer extends Feld, MitTon {
  form: "block";
  r?: number;
  rx?: number;
  nieten?: { x: readonly number[]; zahl: number; dy: number; abstand: number; r: number; deckung: number };
}

export type Rauchkammer = RundeKammer | Kastenkammer | Blockkammer;

function zeichneMantel({ von, bis, oben, unten }: Feld, rund: Punkt, stil: string, licht?: string): string {
  // Runs from the rear along the top and round the front corner, moved inwards by `ein`. With
  // `von` 2, `oben` -20 and `rund` 2.4/3.2, inset 0 turns at x 4.4 and ends at 2/-16.8; inset 0.6
  // ends at 2.6/-16.8, which keeps the highlight inside the sheet.
  const kante = (ein: number) =>
    svg`M${bis - ein} ${oben + ein}H${von + rund.x}Q${von + ein} ${oben + ein} ${von + ein} ${oben + rund.y}`;
  return reihe(pfad(svg`${kante(0)}V${unten}H${bis}Z`, stil), licht && pfad(kante(0.6), licht));
}

function zeichneRauchkasten(kammer: Blockkammer, f: Lokfarben, w: number): string {
  const { von, bis, oben, unten, rx = 0.6, nieten } = kammer;
  return gruppe(
    "rauchkasten",
    feld(von, bis, oben, unten, voll(farbeVon(f, kammer.ton ?? "rauch"), w), rx),
    nieten?.x.map((x) =>
      wiederhole(nieten.zahl, (i) =>
        kreis(x, oben + nieten.dy + i * nieten.abstand, nieten.r, flaeche(f.kontur, nieten.deckung)),
      ),
    ),
  );
}

function zeichneKastenrauchkammer(kammer: Kastenkammer, f: Lokfarben, w: number, m: Lokzeichnung): string {
  const { von, bis, rund, oben = rauchkammerScheitel(m) } = kammer;
  const unten = m.umlauf;
  const blech = stufenVon(f, kammer.ton ?? "rauch");
  // The small block sticks out 0.5 in front of the sheet, and its rod sits at `oben` + 4.55, the
  // middle of its height of 1.1.
  return gruppe(
    "rauchkasten",
    zeichneMantel({ von, bis, oben, unten }, { x: rund, y: rund }, voll(blech.grund, w), stumpf(blech.licht, 0.7, 0.8)),
    feld(von + 0.4, bis - 0.4, unten - 2.6, unten - 0.4, flaeche(blech.schatten, 0.6)),
    waagrecht(von, bis, (oben + unten) / 2 + 0.6, stumpf(blech.schatten, 0.35)),
    nietung(heller(blech.grund, 0.35), 0.9, 0.22).spalte(bis - 0.8, oben + 1.2, unten - 0.8),
    rechteck(von - 0.5, oben + 4, 0.9, 1.1, fein(f.metall, w), 0.2),
    waagrecht(von - 1.6, von + 0.2, oben + 4.55, strich(schattiere(f.metall).licht, 0.4)),
  );
}

export const zeichneRauchkammer = bauteil("rauch", (kammer, f, w, m) => {
  if (kammer.form === "block") return zeichneRauchkasten(kammer, f, w);
  if (kammer.form === "kasten") return zeichneKastenrauchkammer(kammer, f, w, m);
  const { von, bis, rund = { x: 2.4, y: 3.2 }, lichtB = 0.6, schatten = { dy: 2.6, h: 2.2 } } = kammer;
  const [oben, unten] = [rauchkammerScheitel(m), m.umlauf];
  const blech = stufenVon(f, kammer.ton ?? "rauch");
  const mantel = (licht?: string) => zeichneMantel({ von, bis, oben, unten }, rund, voll(blech.grund, w), licht);
  // Leaves before rivets, shade and door, so those settings have no effect on this form; without
  // `licht` the highlight is dropped too.
  if (kammer.form === "glatt") return gruppe("rauchkammer", mantel());

  const nieten = kammer.nieten?.map((naht) =>
    nietung(heller(blech.grund, naht.hell ?? 0.3), naht.abstand ?? 1, naht.r ?? 0.22).schraeg(...naht.von, ...naht.bis),
  );
  // The door's top depends on whether `rund` was given, not on its default: without it the door
  // starts 2 below the crown, yet an explicit `y` of 3.2 puts it 2.4 below.
  return gruppe(
    "rauchkammer",
    mantel(stumpf(blech.licht, lichtB, 0.8)),
    rechteck(von + 0.4, unten - schatten.dy, bis - von - 0.8, schatten.h, flaeche(blech.schatten, 0.6)),
    nieten ?? nietung(blech.grund, 1.3, 0.22).spalte(bis - 0.7, oben + 1, unten - 0.6),
    !kammer.ohneTuer && zeichneRauchkammertuer(von, oben + (kammer.rund ? 0.75 * rund.y : 2), unten - 0.6, f, w),
  );
});
