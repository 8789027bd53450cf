// Handlauf, Sicherheitsventile und Pfeife an ihren üblichen Plätzen.
import { zeichnePfeife } from "../../fahrzeug/armaturen.ts";
import { zeichneHandlauf } from "../../fahrzeug/aufstieg.ts";
import { hebelGruppe } from "../../fahrzeug/beweglich.ts";
import { messingFarbe, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import { BEIDSEITS, gruppe, kreis, linie, pfad, svg, umAchse, verteile } from "../../fahrzeug/formen.ts";
import { fein, strich, stumpf } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Linienstueck } from "../lokzeichnung.ts";
import { bauteil, kesselScheitel, stehkesselScheitel, type Zeichner } from "../zeichner.ts";

interface Trommelpfeife {
  form: "trommel";
  x: number;
  r: number;
  /**
   * Pull rod or line, drawn from its own absolute end points and left out if not given; it does
   * not move with x.
   */
  zug?: Linienstueck;
}

export interface Kesselarmaturen {
  handlaufY?: number;
  handlaufVon?: number;
  handlaufBis?: number;
  handlaufStuetzen?: readonly number[];
  handlaufStuetze?: number;
  handlaufTon?: Farbverweis;
  ventile?: { x: number; kopfY: number } | null;
  /** Ohne Angabe steht sie vor dem Führerhaus; null lässt sie weg. */
  pfeife?: Trommelpfeife | null;
}

/**
 * For a boiler from 10 to 50 the rail runs from 10.6 to 49.4 and the three supports are spread
 * between 11.4 and 48.6. The default supports follow the boiler, not handlaufVon and handlaufBis,
 * so a shortened rail needs its own handlaufStuetzen.
 */
export const zeichneKesselhandlauf = bauteil("kessel", ({ von, bis }, f, w, m) =>
  zeichneHandlauf(
    m.handlaufVon ?? von + 0.6,
    m.handlaufBis ?? bis - 0.6,
    m.handlaufY ?? kesselScheitel(m) + 1.2,
    f,
    w,
    {
      stuetzen: m.handlaufStuetzen ?? verteile(von + 1.4, bis - 1.4, 3),
      lang: m.handlaufStuetze ?? 0.5,
      ton: farbeVon(f, m.handlaufTon ?? "metall"),
    },
  ),
);

/**
 * The valves stand on the firebox crown, which may differ in height from the barrel. The caps
 * overlap the bodies by 0.1 and are drawn second, covering their upper edges.
 */
export const zeichneVentile = bauteil("ventile", ({ x, kopfY }, f, w, m) => {
  const messing = schattiere(messingFarbe(f));
  return gruppe(
    "ventil",
    BEIDSEITS.map((s) => umAchse(x + s, 0.5, kopfY, stehkesselScheitel(m), fein(messing.grund, w))),
    BEIDSEITS.map((s) => umAchse(x + s, 0.8, kopfY - 0.5, kopfY + 0.1, fein(messing.schatten, w))),
  );
});

function zeichneTrommelpfeife({ x, r, zug }: Trommelpfeife, f: Lokfarben, w: number, scheitel: number): string {
  const blech = schattiere(f.lok);
  const messing = schattiere(messingFarbeLok(f));
  // Heights are stacked upwards from the boiler crown: with scheitel = 20 and r = 1, the drum's
  // centre is at 18.4, stiel at 16.9 and oben at 15.2. The tip of the whistle reaches 15.3, so the
  // steam point sits just above it.
  const mitte = scheitel - 1.6;
  const stiel = mitte - r - 0.5;
  const oben = stiel - 1.7;
  // Radius of the highlight arc inside the drum; r must exceed 0.35 for it to exist.
  const glanz = r - 0.35;
  return gruppe(
    "pfeife",
    zug && linie(...zug.von, ...zug.bis, strich(schattiere(f.metall).schatten, 0.3)),
    umAchse(x, 0.6, mitte + r - 0.2, scheitel + 0.3, fein(blech.schatten, w)),
    kreis(x, mitte, r, fein(blech.grund, w)),
    pfad(
      svg`M${x - glanz} ${mitte - 0.2}A${glanz} ${glanz} 0 0 1 ${x + glanz} ${mitte - 0.2}`,
      stumpf(blech.licht, 0.3),
    ),
    umAchse(x, 0.2, stiel, mitte - r + 0.1, fein(messing.schatten, w)),
    pfad(svg`M${x - 0.4} ${stiel - 0.2}l0.08 -1.2q0.32 -0.4 0.64 0l0.08 1.2Z`, fein(messing.grund, w)),
    hebelGruppe(x, oben, "", 0, "pfeife"),
  );
}

/** Die Pfeife mit der Stelle, an der ihr Dampf austritt. */
export const zeichneDampfpfeife = (x: number, fuss: number, hoehe: number, f: Lokfarben, w: number) =>
  zeichnePfeife(x, fuss, f, w, { hoehe }) + hebelGruppe(x, fuss - hoehe, "", 0, "pfeife");

/**
 * An explicit drum whistle wins and stands on the barrel.
 */
export const zeichneLokpfeife: Zeichner = (m, f, w) => {
  if (m.pfeife) return zeichneTrommelpfeife(m.pfeife, f, w, kesselScheitel(m));
  // null suppresses the whistle, whereas undefined falls through to the default, which needs a cab
  // to take its position from.
  if (m.pfeife === null || !m.haus) return "";
  // With the cab starting at 60 and the firebox crown at 10, the whistle stands at 58.8 with its
  // foot at 10.3, and its steam leaves at 6.3.
  return zeichneDampfpfeife(m.haus.von - 1.2, stehkesselScheitel(m) + 0.3, 4, f, w);
};
