/*
 * Draws the name plate of an engine, either as a polished brass plate or as a painted board, along
 * with the maker's plate. Place and size come from the model, and what is missing there is derived
 * from the boiler. Brass plates share one drawing routine, which the side tanks use too. Brass is
 * taken from the colour set, so polished fittings change the plates as well.
 */
import { zeichneFabrikschild } from "../../fahrzeug/armaturen.ts";
import { schildSpiegel, zeichneSchildschrift, zeichneSchrift } from "../../fahrzeug/beschriftung.ts";
import { messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, mittig, type Punkt, pfad, svg } from "../../fahrzeug/formen.ts";
import { fein, stumpf, umrissen } from "../../fahrzeug/stile.ts";
import { type Farbverweis, farbeVon, type Lokfarben } from "../anstrich/farbverweis.ts";
import { fabrikschildFuer } from "../fabrikschilder.ts";
import type { Schildplatz } from "../haus/haus.ts";
import type { MitTon, Schriftmass } from "../lokzeichnung.ts";
import type { Zeichner } from "../zeichner.ts";

interface Schildmasse extends Partial<Punkt> {
  breite?: number;
  hoehe?: number;
  /** Auch ohne Namen zeichnen */
  immer?: boolean;
}

/**
 * `form` stays undefined here, which lets the compiler tell this plate from the board.
 */
interface Messingschild extends Schildmasse {
  form?: undefined;
  griff?: boolean;
  /** Eine kleine Zeile über dem Namen */
  oben?: string;
}

interface Tafel extends Schildmasse, MitTon {
  form: "tafel";
  rx?: number;
  umriss?: number;
  rahmen?: boolean;
  schrift: Schriftmass;
  schriftTon?: Farbverweis;
}

export type Namensschild = Messingschild | Tafel;

/** Ein blankes Schild mit eingeschlagenem Rand, mittig auf (x, y). */
export function zeichneMessingschild(
  x: number,
  y: number,
  breite: number,
  hoehe: number,
  f: Lokfarben,
  w: number,
): string {
  // The pressed rim lies 0.35 inside the edge on each side, hence the 0.7 taken from width and
  // height.
  const messing = schattiere(messingFarbe(f));
  return (
    mittig(x, y - hoehe / 2, breite, hoehe, fein(messing.grund, w), 0.25) +
    mittig(x, y - hoehe / 2 + 0.35, breite - 0.7, hoehe - 0.7, stumpf(messing.schatten, 0.18), 0.15)
  );
}

/**
 * No place means no plate. `schild` is set after the spread, so the plate looked up by type wins
 * over a field of the same name in `platz`.
 */
export function zeichneLokfabrikschild(platz: Schildplatz | undefined, f: Lokfarben, w: number): string {
  return platz ? zeichneFabrikschild(platz.x, platz.y, f, w, { ...platz, schild: fabrikschildFuer(platz.typ) }) : "";
}

export const zeichneNamensschild: Zeichner<[name: string]> = (m, f, w, name) => {
  // Without a boiler the plate is centred on the whole length and measured from the footplate.
  const { von = 0, bis = m.laenge, my = m.umlauf } = m.kessel ?? {};
  const schild = m.name ?? {};
  // A boiler from 10 to 50 puts the plate at x 30, with y 1.2 below the boiler's axis. Each value
  // can be overridden alone.
  const { x = (von + bis) / 2, y = my + 1.2, breite = 12, hoehe = 2 } = schild;
  const messing = messingFarbe(f);
  if (schild.form === "tafel") {
    const { rx = 0.2, umriss = 0.3, schrift, schriftTon = messing } = schild;
    // The same outline serves twice, once filled and once as the brass rim. The rim appears unless
    // `rahmen` is `false`.
    const tafel = (stil: string) => mittig(x, y - hoehe / 2, breite, hoehe, stil, rx);
    return gruppe(
      "namensschild",
      tafel(umrissen(farbeVon(f, schild.ton), w, umriss)),
      schild.rahmen !== false && tafel(stumpf(messing, 0.25)),
      zeichneSchildschrift(x, y + schrift.dy, schrift.h, schrift.b, name, farbeVon(f, schriftTon)),
    );
  }
  // The plate's centre lies 0.5 above y, so that the lettering's baseline falls on y itself. With
  // y -20 and height 2 the centre is -20.5 and the top -21.5.
  const mitte = y - 0.5;
  const oben = mitte - hoehe / 2;
  // A line above the name pushes the name down by 0.5 to make room. In the example the small line
  // then has its baseline at -20.5 and the name at -19.5.
  return gruppe(
    "namensschild",
    schild.griff && pfad(svg`M${x - 1} ${oben}v-0.8h2v0.8`, stumpf(messing, 0.3)),
    zeichneMessingschild(x, mitte, breite, hoehe, f, w),
    schild.oben &&
      zeichneSchrift(x, oben + 1, 0.65, schild.oben, f.lokDunkel, ` letter-spacing="0.15"${schildSpiegel(x)}`),
    zeichneSchildschrift(x, mitte + (schild.oben ? 1 : 0.5), 1.4, breite - 1.4, name, f.lokDunkel),
  );
};
