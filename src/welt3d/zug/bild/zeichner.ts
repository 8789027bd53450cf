// Welche Seitenansicht ein Fahrzeug an seinem Platz im Zug bekommt.
import { setzeSchildSeite } from "../../../zeichnen/fahrzeug/beschriftung.ts";
import { type Enden, KUPPLUNG } from "../../../zeichnen/fahrzeug/kupplung.ts";
import { palette } from "../../../zeichnen/fahrzeug/palette.ts";
import { lokomotive } from "../../../zeichnen/lok/lokomotive.ts";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import { gueterwagen } from "../../../zeichnen/wagen/gueterwagen.ts";
import { tenderFuer } from "../../../zeichnen/wagen/tenderFuer.ts";
import { tenderKupplung } from "../../../zeichnen/wagen/zugmasse.ts";
import type { Bremsausruestung } from "../../../zeichnen/zug/wagenbremsen.ts";
import type { Fahrzeugplatz } from "../../../zeichnen/zug/zugliste.ts";

export const SOMMERTAG = palette(40, "sommer");

export interface Zeichner {
  /** Gleiche Schlüssel geben Bilder mit gleichen Maßen. */
  schluessel: string;
  /**
   * False at the last vehicle, and also where a tender follows on a short coupling.
   */
  kuppelt: boolean;
  /** 1 ist die Vorderseite der Karte, -1 ihre Rückseite. */
  zeichne(seite: 1 | -1): string;
}

/**
 * Only a mast or drum wagon with posten carries the amount of its first entry in the name, because
 * the name is also part of the key. Everything else is drawn under its plain gut.
 */
function bildname({ gut, posten }: Fahrzeugplatz): string {
  const bauwagen = gut === "Mast" ? "Mastwagen" : gut === "Drahttrommel" ? "Trommelwagen" : "";
  return bauwagen && posten ? `${bauwagen}:${posten[0].menge}` : gut;
}

export function zeichnerFuer(
  typ: string,
  fahrzeuge: readonly Fahrzeugplatz[],
  nr: number,
  { bremserhaus, luft, schlauchHinten }: Bremsausruestung,
): Zeichner {
  const platz = fahrzeuge[nr];
  const { art, kisten, posten } = platz;
  const masse = masseFuer(typ);
  // The test looks at the gap in front of vehicle k. For a close-coupled engine and tender, the
  // engine asks about nr + 1 and the tender about nr, so both sides of the same gap lose their
  // normal coupling. An index past the end yields undefined and counts as not short.
  const kurzGekuppelt = (k: number) => fahrzeuge[k]?.art === "tender" && tenderKupplung(masse) < KUPPLUNG;
  const [vorn, hinten] = [!kurzGekuppelt(nr), !kurzGekuppelt(nr + 1)];
  // The outer ends of the train keep their fittings but are not coupled to anything.
  const gekuppelt = { vorn: vorn && nr > 0, hinten: hinten && nr < fahrzeuge.length - 1 };
  const enden: Enden = { vorn, hinten, gekuppelt, schlauchHinten };
  const bild = () => {
    if (art === "lok") return lokomotive(SOMMERTAG, { ...masse, radwinkel: 0 }, enden);
    if (art === "tender") return tenderFuer(typ, SOMMERTAG, enden);
    return gueterwagen(bildname(platz), SOMMERTAG, `a${Math.round(platz.mitteM)}`, {
      bremserhaus,
      enden,
      luft,
      kisten,
      posten,
    });
  };
  // mitteM and kisten go into the wagon drawing but not into the key, so pictures under one key
  // agree in size, not necessarily in every detail.
  return {
    schluessel: JSON.stringify([art, art === "waggon" ? bildname(platz) : typ, posten, enden, bremserhaus, luft]),
    kuppelt: gekuppelt.hinten,
    zeichne(seite) {
      // The side is state shared by all drawings, so it is set just before drawing and put back to
      // the front in finally, even when drawing throws. This only works because bild runs
      // synchronously.
      setzeSchildSeite(seite);
      try {
        return bild();
      } finally {
        setzeSchildSeite(1);
      }
    },
  };
}
