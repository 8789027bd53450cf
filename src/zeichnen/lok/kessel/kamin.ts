/*
 * Draws the chimney of a locomotive by picking the routine that matches its form. The regular
 * shapes are built here from a common foot and shaft plus an interchangeable head; the others are
 * delegated to the two neighbouring modules. Heights grow downwards, so the mouth has a smaller y
 * than the foot. The foot height is settled once before the choice, and the shapes that derive
 * their lower end differently do without it.
 */
import { messingFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { type Bildteil, drehkoerper, feld, senkrecht, trapez, umAchse } from "../../fahrzeug/formen.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { bauteil, rauchkammerScheitel } from "../zeichner.ts";
import {
  type Formschlot,
  zeichneGlockenkopfschlot,
  zeichneKeilschlot,
  zeichneLippenschlot,
  zeichneOfenrohrschlot,
  zeichneTrichterdeckelschlot,
} from "./formschlote.ts";
import {
  type Fruehschlot,
  zeichneKronenschlot,
  zeichneRingtrichterschlot,
  zeichneTellerschlot,
  zeichneTrichterschlot,
  zeichneTrompetenschlot,
} from "./fruehschlote.ts";
import { type Schlotmasse, schlotgruppe } from "./schlot.ts";

interface Regelschlot extends Schlotmasse {
  form?: "kobel" | "kragen" | "pfalz" | "rohr";
  kopfB: number;
  /**
   * Half-width of the foot; left out, it becomes twice the shaft's b.
   */
  fussB?: number;
  ring?: number;
}

export type Kamin = Regelschlot | Formschlot | Fruehschlot;

/**
 * Distance from kopfY down to where the shaft meets the head. These values have to match the heads
 * drawn in zeichneKopf, or shaft and head would come apart.
 */
const KOPFHOEHE = { kragen: 2.2, pfalz: 3.8, rohr: 0.6, kobel: 4.6 };

/**
 * Returns a list of parts without a group, so that zeichneRegelschlot can slot them between shaft
 * and ring. The pfalz head flares out from the shaft, kragen is a brass collar reaching down to
 * hals, and kobel and rohr share the final plain rim.
 */
function zeichneKopf({ x, b, kopfY, kopfB, form }: Regelschlot, hals: number, f: Lokfarben, w: number): Bildteil {
  const blech = schattiere(f.schlot);
  const messing = schattiere(messingFarbe(f));
  if (form === "pfalz") {
    return [
      drehkoerper(
        x,
        voll(blech.grund, w),
        [b, hals + 0.2],
        [b, kopfY + 2, kopfB - 0.5, kopfY + 1.4, kopfB, kopfY + 0.5],
      ),
      umAchse(x, kopfB + 0.2, kopfY, kopfY + 1, fein(blech.grund, w), 0.3),
      senkrecht(x + 0.55 * b, kopfY + 2.4, hals, stumpf(blech.licht, 0.5, 0.7)),
    ];
  }
  if (form === "kragen") {
    return [
      umAchse(x, kopfB, kopfY, hals, fein(messing.grund, w), 0.4),
      umAchse(x, kopfB + 0.4, kopfY - 0.6, kopfY + 0.2, fein(blech.grund, w), 0.3),
      senkrecht(x + 0.5 * kopfB, kopfY + 0.4, hals - 0.3, stumpf(messing.licht, 0.4)),
    ];
  }
  return [
    umAchse(x, kopfB + 0.3, kopfY, kopfY + 1, fein(blech.grund, w), 0.3),
    umAchse(x, kopfB - 0.1, kopfY + 1.6, kopfY + 2.1, flaeche(blech.schatten)),
  ];
}

function zeichneRegelschlot(schlot: Regelschlot, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, kopfB, form, ring, fussB = 2 * b } = schlot;
  const blech = schattiere(f.schlot);
  const stil = voll(blech.grund, w);
  // For kopfY = 10 the shaft of a kragen starts at 12.2 and that of a pfalz at 13.8.
  const hals = kopfY + KOPFHOEHE[form ?? "kobel"];
  // A kobel widens steadily from b at the foot to kopfB near the top, so it gets a trapezoid
  // instead of a straight shaft. The ring is compared with undefined because a height of 0 would
  // otherwise count as missing.
  return schlotgruppe(
    x,
    kopfB,
    kopfY,
    drehkoerper(x, stil, [fussB, fuss + 0.2], [1.15 * b, fuss - 0.4, 1.15 * b, fuss - 2.4]),
    form === "kobel" ? trapez(x, kopfY + 0.8, kopfB, fuss - 2.4, b, stil) : umAchse(x, b, hals, fuss - 2.4, stil),
    senkrecht(x + 0.45 * b, kopfY + 2, fuss - 3, stumpf(blech.licht, 0.55, 0.7)),
    feld(x - b + 0.05, x - 0.5 * b + 0.05, hals + 0.2, fuss - 2.6, flaeche(UMRISS_FARBE, 0.2)),
    zeichneKopf(schlot, hals, f, w),
    ring !== undefined && umAchse(x, b + 0.35, ring, ring + 0.6, fein(blech.schatten, w), 0.2),
  );
}

export const zeichneKamin = bauteil("kamin", (kamin, f, w, m) => {
  // The foot is set 0.3 below the smokebox crown so that no gap shows between them. An explicit
  // fuss replaces this, but keil and krone take no account of either.
  const { fuss = rauchkammerScheitel(m) + 0.3 } = kamin;
  switch (kamin.form) {
    case "lippe":
      return zeichneLippenschlot(kamin, f, w, fuss);
    case "glockenkopf":
      return zeichneGlockenkopfschlot(kamin, f, w, fuss);
    case "ofenrohr":
      return zeichneOfenrohrschlot(kamin, f, w, fuss);
    case "trichterdeckel":
      return zeichneTrichterdeckelschlot(kamin, f, w, fuss);
    case "keil":
      return zeichneKeilschlot(kamin, f, w, m);
    case "krone":
      return zeichneKronenschlot(kamin, f, w);
    case "ringtrichter":
      return zeichneRingtrichterschlot(kamin, f, w, fuss);
    case "teller":
      return zeichneTellerschlot(kamin, f, w, fuss);
    case "trompete":
      return zeichneTrompetenschlot(kamin, f, w, fuss);
    case "trichter":
      return zeichneTrichterschlot(kamin, f, w, fuss);
    // All regular forms land here, including an entry without form. A new form added to the union
    // without its own case would no longer fit zeichneRegelschlot, so the type check points it
    // out.
    default:
      return zeichneRegelschlot(kamin, f, w, fuss);
  }
});
