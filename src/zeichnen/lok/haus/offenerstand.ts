/*
 * Draws two open driver's stands, one behind a sheet-metal parapet and one behind a plain railing.
 * Both are handed the floor height `boden`, and since y grows downwards, everything standing on it
 * has smaller values. Each function returns a single group whose parts are painted in the order
 * given, so highlights and rails must follow what they lie on.
 */
import { zeichneHandlauf } from "../../fahrzeug/aufstieg.ts";
import { schildSpiegel, zeichneSchrift } from "../../fahrzeug/beschriftung.ts";
import { messingFarbe, messingFarbeLok, schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  gruppe,
  gruppeMit,
  kreis,
  linie,
  pfad,
  rechteck,
  senkrecht,
  svg,
  verschoben,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, gerandet, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import { zeichneLokfabrikschild } from "../aufbau/namensschild.ts";
import type { Bruestungsstand, Gelaenderstand } from "./haus.ts";

export function zeichneBruestungsstand(stand: Bruestungsstand, f: Lokfarben, w: number, boden: number): string {
  const { von, bis, brust, teilung, gattung, bahnschild } = stand;
  const blech = schattiere(f.lok);
  const messing = schattiere(messingFarbeLok(f));
  // The rail runs 0.8 above the parapet; columns and both scrolls start from the same height.
  const holm = brust - 0.8;
  const schrift = gattung.x + gattung.b / 2;
  const schriftzug = `${stumpf(messing.grund, 0.22)} stroke-dasharray="0.35 0.15"`;
  // `aussen` is -1 or 1 and mirrors the curl, so that it turns away from the stand at either end.
  // It begins where the handrail stops, 0.4 beyond `von` and `bis`.
  const schnecke = (x: number, aussen: number) =>
    pfad(
      svg`M${x} ${holm}q${0.9 * aussen} 0 ${0.9 * aussen} 0.8q0 0.6 ${-0.6 * aussen} 0.6`,
      strich(messing.grund, 0.35),
    );
  // The lower sign carries a dashed stroke in place of letters. `teilung` is compared with
  // `undefined`, so a position of 0 would still be drawn.
  return gruppe(
    "stand",
    feld(von, bis, brust, boden, voll(blech.grund, w)),
    feld(von + 0.3, bis - 0.3, brust + 0.3, brust + 0.8, flaeche(blech.licht, 0.7)),
    teilung !== undefined && senkrecht(teilung, brust, boden, stumpf(blech.schatten, 0.3)),
    rechteck(gattung.x, brust + 1, gattung.b, 1.9, gerandet(f.lokDunkel, messing.grund, 0.25), 0.2),
    zeichneSchrift(schrift, brust + 2.5, 1.4, gattung.text, messing.grund, schildSpiegel(schrift)),
    rechteck(bahnschild.x, brust + 3.7, bahnschild.b, 1.1, gerandet(f.lokDunkel, messing.grund, 0.2), 0.15),
    waagrecht(bahnschild.x + 0.5, bahnschild.x + bahnschild.b - 0.5, brust + 4.25, schriftzug),
    zeichneLokfabrikschild(stand.fabrikschild, f, w),
    stand.saeulen.map((x) => [
      senkrecht(x, holm, boden, stumpf(messing.schatten, 0.4)),
      senkrecht(x + 0.1, holm + 0.3, boden - 0.3, stumpf(messing.licht, 0.14)),
      kreis(x, boden - 0.2, 0.35, fein(messing.grund, w)),
    ]),
    zeichneHandlauf(von - 0.4, bis + 0.4, holm, f, w, { ton: messing.grund }),
    schnecke(von - 0.4, -1),
    schnecke(bis + 0.4, 1),
  );
}

export function zeichneGelaenderstand(
  { von, bis, staebe, oben, mitte }: Gelaenderstand,
  f: Lokfarben,
  w: number,
  boden: number,
) {
  const stahl = schattiere(f.metall);
  const messing = messingFarbe(f);
  // `oben` and `mitte` are heights above the floor: with `boden` 60 and `oben` 8 the rail lies at
  // 52.
  const holm = boden - oben;
  // The lever is drawn with its foot at 0, 0 and only then moved to `von + 3.4` on the floor.
  const regler = gruppeMit(
    'class="hebelDreh" data-hebel="regler" data-grad="-29"',
    linie(0, 0, 1.2, -6.4, strich(stahl.schatten, 0.5)),
    kreis(1.2, -6.6, 0.4, fein(messing, w)),
  );
  // `staebe` needs at least one entry and must be in order along the stand, because the middle
  // rail is stretched from the first to the last.
  return gruppe(
    "stand",
    staebe.map(
      (x) =>
        senkrecht(x, holm, boden, stumpf(stahl.schatten, 0.45)) +
        senkrecht(x + 0.12, holm, boden, stumpf(stahl.licht, 0.14)),
    ),
    zeichneHandlauf(von + 0.6, bis - 0.2, holm, f, w, { ton: messing }),
    waagrecht(staebe[0], staebe.at(-1)!, boden - mitte, stumpf(stahl.schatten, 0.35)),
    pfad(svg`M${von + 2} ${boden - 4.2}A3.2 3.2 0 0 1 ${von + 5.6} ${boden - 4.6}`, stumpf(messing, 0.55)),
    verschoben(von + 3.4, boden, regler),
  );
}
