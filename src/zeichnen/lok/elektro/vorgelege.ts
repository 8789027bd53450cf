/*
 * Draws two round gear parts of an engine as SVG text: a gearbox disc with bolts along its middle,
 * and a lettered cover with a ring of screws. Both drawers go through bauteil under the field name
 * that Vorgelegeteile declares for their data. Shapes are painted in the order listed, so the
 * lettering has to come after the discs it sits on.
 */
import { GRAD } from "../../../zug/grund/kreis.ts";
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { messingFarbe, schattiere } from "../../fahrzeug/farben.ts";
import { gruppe, kreis, type Punkt, pfad, rechteck, svg, umAchse, wiederhole } from "../../fahrzeug/formen.ts";
import { fein, flaeche, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import { umlaufend } from "../steuerung/punkte.ts";
import { bauteil } from "../zeichner.ts";

type Scheibe = Punkt & { r: number };

export interface Vorgelegeteile {
  getriebekasten?: Scheibe;
  vorgelegedeckel?: Scheibe & {
    nummer: string;
    /**
     * dy counts from the cover's centre and grows downwards, so a negative value lifts the line.
     */
    aufschriften: readonly (readonly [dy: number, groesse: number, hoechstens: number, text: string])[];
  };
}

export const zeichneGetriebekasten = bauteil("getriebekasten", ({ x, y, r }, f, w) => {
  const guss = schattiere(f.rahmen);
  // Both ends lie about 0.5 inside the rim: for r = 10 the arc starts at (7.2, -6.2) from the
  // centre, a distance of 9.5.
  const glanz = svg`M${x + 0.72 * r} ${y - 0.62 * r}A${r - 0.5} ${r - 0.5} 0 0 0 ${x + 0.05 * r} ${y - r + 0.5}`;
  return gruppe(
    "getriebekasten",
    kreis(x, y, r, voll(guss.grund, w)),
    pfad(glanz, strich(guss.licht, 0.22)),
    umAchse(x, r + 0.35, y - 0.3, y + 0.3, fein(guss.schatten, w)),
    [-4.4, -3.4, 3.4, 4.4].map((dx) => kreis(x + dx, y, 0.2, flaeche(guss.licht))),
    rechteck(x + 1.6, y - r - 0.5, 0.9, 0.8, fein(guss.schatten, w), 0.2),
  );
});

export const zeichneVorgelegedeckel = bauteil("vorgelegedeckel", ({ x, y, r, nummer, aufschriften }, f, w) => {
  const blech = schattiere(f.lok);
  const messing = messingFarbe(f);
  // Twenty steps of 18 degrees close the full 360, so count and angle have to change together.
  const schrauben = wiederhole(20, (i) => umlaufend({ x, y }, r - 0.45, 18 * i * GRAD));
  const glanz = svg`M${x + 0.75 * r} ${y - 0.45 * r}A${0.82 * r} ${0.82 * r} 0 0 0 ${x + 0.1 * r} ${y - 0.82 * r}`;
  return gruppe(
    "vorgelege-deckel",
    kreis(x, y, r, voll(blech.grund, w)),
    kreis(x, y, r - 0.9, strich(blech.schatten, 0.2)),
    schrauben.map((schraube) => kreis(schraube.x, schraube.y, 0.17, flaeche(blech.licht))),
    pfad(glanz, stumpf(blech.licht, 0.5, 0.6)),
    kreis(x, y, 1.5, fein(messing, w)),
    kreis(x, y, 1.15, flaeche(blech.schatten)),
    zeichneSchildschrift(x, y + 0.6, 1.6, 1.6, nummer, messing),
    aufschriften.map(([dy, groesse, hoechstens, text]) =>
      zeichneSchildschrift(x, y + dy, groesse, hoechstens, text, messing),
    ),
  );
});
