/*
 * Draws an engine's lanterns: the head lamp, a second lamp in front and the rear lamps of tank
 * engines. The three entry points choose place and colours, and one shared routine draws the
 * housing from a `Bauweise`. A lamp's x and y mark the lens, and the body lies to one side of it,
 * so turning the light round takes no more than a change of sign. Smaller x is further forward,
 * smaller y is higher.
 */
import { mischeFarbe } from "../../fahrzeug/farben.ts";
import { gruppe, mittig, pfad, rechteck, reihe, svg, trapez, umAchse } from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, grundstrichFuer, stumpf, umrissStrich } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import type { Lampe } from "../masse/typen.ts";

type Laternenplatz = Partial<Lampe>;

export interface Laternenangaben {
  /** Nur Tenderloks führen hinten Licht. */
  laterneHinten?: Laternenplatz | readonly Laternenplatz[];
  laterneTon?: Farbverweis;
  /**
   * An absolute stroke width. Without it the outline is 0.6 of the engine's basic stroke.
   */
  laterneStrich?: number;
  laterneKamin?: boolean;
}

interface Bauweise {
  /** 1: das Gehäuse liegt hinter der Linse, das Licht geht nach vorn. */
  tiefe: 1 | -1;
  gehaeuse: string;
  halter?: string;
  kamin?: boolean;
  /**
   * Finished stroke attributes, appended as they are to the fill.
   */
  umriss: string;
}

/**
 * Stacks post, body, tapered top, chimney and lens. The lens is painted last because it overlaps
 * the body's edge. `fuss` is the y where the post ends, and the post needs both a colour and a
 * foot.
 */
function zeichneGehaeuse(
  { x, y, fuss }: Lampe,
  f: Tagesfarben,
  { tiefe, gehaeuse, halter, kamin, umriss }: Bauweise,
): string {
  const stil = (farbe: string) => `${flaeche(farbe)} ${umriss}`;
  // With x 10 the body's centre is 11.65 for a light facing forward and 8.35 for one facing back.
  // The body is 2.7 wide, so its near edge is 0.3 from x, within the lens's half width.
  const mitte = x + 1.65 * tiefe;
  return reihe(
    halter && fuss !== undefined && umAchse(x + 1.55 * tiefe, 0.45, y + 1.5, fuss, stil(halter)),
    mittig(mitte, y - 1.6, 2.7, 3.1, stil(gehaeuse), 0.3),
    trapez(mitte, y - 2.5, 0.95, y - 1.6, 1.65, stil(gehaeuse)),
    kamin && mittig(mitte, y - 3.3, 0.8, 0.8, stil(gehaeuse)),
    mittig(x + 0.025 * tiefe, y - 1.15, 0.75, 2.3, stil(f.daempfen("#a8843c")), 0.3),
  );
}

const laternenblech = (f: Lokfarben) => mischeFarbe(f.lokDunkel, "#2a2d31", 0.6);

/** Das Spitzenlicht; es trägt nicht den Anstrich der Lok. */
export function zeichneLaterne(tag: Tagesfarben, lampe: Lampe | undefined, w = 0.3): string {
  // A lamp without a foot has nothing to stand on and is left out, just like a missing lamp.
  if (lampe?.fuss === undefined) return "";
  const { x, y } = lampe;
  const { rahmen } = tag;
  // Housing and post take the frame colour of the day. The window and the carrying handle are
  // drawn over the housing and sit on this lantern alone.
  return gruppe(
    "laterne",
    zeichneGehaeuse(lampe, tag, {
      tiefe: 1,
      gehaeuse: rahmen,
      halter: rahmen,
      kamin: true,
      umriss: umrissStrich(0.6 * w),
    }),
    rechteck(x + 1.6, y - 0.8, 0.9, 1.4, flaeche(tag.fenster, 0.8)),
    pfad(svg`M${x + 0.9} ${y - 2.5}Q${x + 1.65} ${y - 4.6} ${x + 2.4} ${y - 2.5}`, stumpf(rahmen, 0.35)),
  );
}

/**
 * `fuss` is handed on in either case. `halter` decides whether the post gets a colour, and without
 * one it is not drawn.
 */
export function zeichneZweiteLaterne(x: number, y: number, fuss: number, f: Lokfarben, w: number, halter: boolean) {
  const gehaeuse = laternenblech(f);
  const bauweise: Bauweise = {
    tiefe: 1,
    gehaeuse,
    halter: halter ? gehaeuse : undefined,
    umriss: umrissStrich(0.6 * w),
  };
  return gruppe("laterne laterne--zweite", zeichneGehaeuse({ x, y, fuss }, f, bauweise));
}

export function zeichneHinterlaterne(m: Lokzeichnung, f: Lokfarben): string {
  if (!m.tenderlok) return "";
  const bauweise: Bauweise = {
    tiefe: -1,
    gehaeuse: m.laterneTon ? farbeVon(f, m.laterneTon) : laternenblech(f),
    halter: f.rahmen,
    kamin: m.laterneKamin,
    umriss: umrissStrich(m.laterneStrich ?? 0.6 * grundstrichFuer(m)),
  };
  // Without a roof height the lamp sits 2.2 above the footplate. As the foot defaults to y + 2.2,
  // it then stands exactly on it: footplate -10 gives y -12.2 and foot -10.
  const regelhoehe = m.haus && "dachY" in m.haus ? m.haus.dachY + 6 : m.umlauf - 2.2;
  // One lamp, a list or nothing all become a flat list. Nothing gives one lamp at the standard
  // place, an empty list gives none. The foot's default reads y, so a lamp moved in height takes
  // its foot along.
  const laternen = [m.laterneHinten ?? {}]
    .flat()
    .map(({ x = m.bohle.hinten + 0.6, y = regelhoehe, fuss = y + 2.2 }: Laternenplatz) =>
      gruppe("laterne laterne--hinten", zeichneGehaeuse({ x, y, fuss }, f, bauweise)),
    );
  return reihe(laternen);
}
