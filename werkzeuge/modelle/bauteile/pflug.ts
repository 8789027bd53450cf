/*
 * Shapes a wedge plough from one surface function and hangs it in its own node. schar turns two
 * shares from 0 to 1, across and upwards, into a point; plates, cutting edge, rim tubes and struts
 * take their points from it, so they stay joined when a dimension changes. lege draws each of them
 * on both sides.
 */
import type { Feld } from "../baukasten/farben.ts";
import { haut, rohr, stufen } from "../baukasten/formen.ts";
import type { Masse } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

const HALBE_BREITE = 1.38;
const SCHNEIDE_Y = 0.09;

/** Zwei hohle Scharen, die sich vorn zu einem Keil treffen; `spitze` ist die Ebene der Pufferteller. */
export function pflug(teil: Teil, { spitze, laenge, hoehe, eigeneStoffe }: Masse["pflug"]) {
  const knoten = teil.kind("schneepflug", [spitze, 0, 0], { art: "anbau", kennung: "schneepflug" });
  const lege = (name: string, feld: Feld, ...formen: Parameters<Teil["grob"]>[1][]) =>
    knoten.beidseits.netz(name, eigeneStoffe ? { stoff: `m_pflug_${name.replace("fein_", "")}` } : {}, feld, ...formen);
  /** `aussen` läuft vom Keil zum Flügel, `hoch` von der Schneide zum überhängenden Rand. */
  const schar = (aussen: number, hoch: number) => [
    spitze - laenge + (laenge + 0.12) * aussen + 0.3 * Math.sin(Math.PI * hoch * 0.85) * (1 - 0.6 * aussen),
    SCHNEIDE_Y + hoch * hoehe * (0.82 + 0.3 * aussen),
    HALBE_BREITE * aussen,
  ];
  const streifen = (von: number, bis: number, n: number) =>
    haut(
      stufen(0, 1, 4).map((aussen) => stufen(von, bis, n).map((hoch) => schar(aussen, hoch))),
      { offen: true },
    );
  // Plate and cutting edge meet at the share 0.09, which must match in both lines. Each open skin
  // gets a reversed copy 0.015 behind it, which forms the back.
  lege("blech", "rauch", streifen(0.09, 1, 6), streifen(0.09, 1, 6).gekehrt().nach(0.015));
  lege("schneide", "stahl", streifen(0, 0.09, 1), streifen(0, 0.09, 1).gekehrt().nach(0.015));
  lege(
    "fein_eisen",
    "eisen",
    rohr(
      stufen(0, 1, 6).map((hoch) => schar(0, hoch)),
      0.022,
    ),
    rohr(
      stufen(0, 1, 4).map((aussen) => schar(aussen, 1)),
      0.022,
    ),
    [0.25, 0.75].map((hoch) => rohr([schar(0.42, hoch), [spitze + 0.55, 1.05, 0.55]], 0.035)),
  );
}
