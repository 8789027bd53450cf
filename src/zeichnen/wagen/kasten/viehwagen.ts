import { holeDaempfung, mischeFarbe, UMRISS_FARBE } from "../../fahrzeug/farben";
import {
  BEIDSEITS,
  ellipse,
  feld,
  gruppe,
  kreis,
  linie,
  pfad,
  rechteck,
  reihe,
  svg,
  waagrecht,
  wiederhole,
} from "../../fahrzeug/formen";
import { zeichneQuerlinien } from "../../fahrzeug/oberflaeche";
import type { Tagesfarben } from "../../fahrzeug/palette";
import { flaeche, strich } from "../../fahrzeug/stile";
import { zeichneEckbleche, zeichneWagendach } from "../beschlaege";
import { KASTEN_ANFANG, KASTEN_ENDE, WAGENBODEN_Y } from "../masse";
import { beiAnteilen, hochweg, kraeftig, querweg, type Rechteck, rechtecke, wege, zart } from "../striche";
import type { Zufall } from "../typen";
import type { Wagenfarben } from "../wagenfarben";

const OBEN = -31;
/** Darunter ist die Wand geschlossen. */
const BRUESTUNG = -17.2;
const PFOSTEN = 0.85;
const FELLE = [{ farbe: "#8b7b69" }, { farbe: "#b0643a", fleck: "#ece5d6" }, { farbe: "#2e2724", fleck: "#ece5d6" }];

/** `blick` ist -1 nach vorn, 1 nach hinten. */
function zeichneWagenrind(x: number, blick: number, farbe: string, fleck: string | undefined, f: Tagesfarben): string {
  const bei = (weit: number) => x + weit * blick;
  const beine = [-3.3, -2.1, 2.8, 3.8].map((dx) => hochweg(x + dx, -21.6, BRUESTUNG));
  const hoerner = BEIDSEITS.map(
    (s) => svg`M${bei(5.6 + 0.4 * s)} -26.2q${0.7 * s * blick} -0.3 ${0.5 * s * blick} -1.1`,
  );
  return reihe(
    wege(beine, strich(farbe, 0.7)),
    ellipse(x, -23.6, 5.2, 2.6, zart(farbe)),
    fleck &&
      pfad(
        svg`M${bei(-0.4)} -26.05Q${bei(0.9)} -23.8 ${bei(-1.2)} -22.2Q${bei(-4.2)} -22 ${bei(-3.8)} -25.2Q${bei(-2.2)} -26 ${bei(-0.4)} -26.05Z`,
        flaeche(fleck),
      ),
    ellipse(bei(5.9), -25.3, 1.6, 1.15, zart(farbe)),
    ellipse(bei(7), -24.85, 0.7, 0.62, flaeche(fleck ?? mischeFarbe(farbe, "#e0d4c0", 0.3))),
    wege(hoerner, strich(holeDaempfung(f)("#d8ccb0"), 0.3)),
  );
}

function zeichneRinder(ende: number, f: Tagesfarben, zufall: Zufall): string[] {
  const daempfe = holeDaempfung(f);
  const plaetze = ende === KASTEN_ENDE ? [0.19, 0.5, 0.8] : [0.24, 0.72];
  return beiAnteilen(KASTEN_ANFANG, ende, ...plaetze).map((x, i) => {
    const { farbe, fleck } = FELLE[Math.floor(zufall() * FELLE.length)];
    return zeichneWagenrind(x, i === 0 ? -1 : 1, daempfe(farbe), fleck && daempfe(fleck), f);
  });
}

export function zeichneViehwagen(f: Tagesfarben, wf: Wagenfarben, zufall: Zufall, ende: number, leer = false): string {
  const laenge = ende - KASTEN_ANFANG;
  const mitte = KASTEN_ANFANG + laenge / 2;
  const [links, rechts] = [mitte - 7, mitte + 7];
  const latten = wiederhole(6, (i) => -30 + 2.3 * i);
  const pfosten = [
    KASTEN_ANFANG,
    (KASTEN_ANFANG + links - PFOSTEN) / 2,
    links - PFOSTEN,
    rechts,
    (rechts + ende - PFOSTEN) / 2,
    ende - PFOSTEN,
  ].map((x): Rechteck => [x, OBEN, PFOSTEN, WAGENBODEN_Y - OBEN]);
  const riegel = [OBEN, -17.7].map((y): Rechteck => [KASTEN_ANFANG, y, laenge, 0.9]);
  return gruppe(
    "kasten",
    feld(KASTEN_ANFANG, ende, OBEN, BRUESTUNG, flaeche(wf.innen)),
    !leer && zeichneRinder(ende, f, zufall),
    rechtecke(
      latten.map((y) => [KASTEN_ANFANG, y, laenge, 1.05]),
      zart(wf.holz),
    ),
    wege(
      latten.map((y) => querweg(2.5, ende - 0.3, y + 0.25)),
      strich(wf.hell, 0.16, 0.6),
    ),
    feld(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, kraeftig(wf.holz)),
    zeichneQuerlinien(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, 3, UMRISS_FARBE),
    zeichneEckbleche(KASTEN_ANFANG, ende, BRUESTUNG, WAGENBODEN_Y, f),
    rechteck(3.85, -16.5, (links - KASTEN_ANFANG) / 2 - 2.45, 2.3, flaeche(wf.feld)),
    rechteck(ende - 3.65, -16.3, 2, 1.4, flaeche(wf.tafel)),
    rechtecke([...pfosten, ...riegel], zart(wf.dunkel)),
    feld(links, rechts, -29.8, -13.6, kraeftig("none")),
    linie(links + 0.4, -13.9, rechts - 0.4, BRUESTUNG + 0.4, strich(wf.dunkel, 0.6)),
    waagrecht(links - 0.5, Math.min(ende - 0.4, rechts + 13), -30, strich(f.rahmen, 0.45)),
    [links + 1.2, rechts - 1.2].map((x) => kreis(x, -30, 0.45, flaeche(f.rahmen))),
    zeichneWagendach(KASTEN_ANFANG, ende, OBEN, 2.2, wf),
  );
}
