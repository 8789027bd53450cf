// Was auf eigenen Rädern auf dem Rungenwagen steht.
import { heller, holeDaempfung, UMRISS_FARBE } from "../../../fahrzeug/farben.ts";
import { feld, kreis, linie, pfad, reihe, senkrecht, svg, waagrecht, wiederhole } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { flaeche, strich } from "../../../fahrzeug/stile.ts";
import { mitUmriss, rechtecke, wege } from "../../striche.ts";
import { tiefer } from "../../wagenfarben.ts";

function zeichneLadungsrad(x: number, y: number, r: number, farbe: string): string {
  // Spokes start at the hub, 45 degrees apart, and end at 0.85 of the radius. The rim's stroke is
  // centred on the radius and begins at 0.89, so they stay inside it.
  const speiche = (i: number) =>
    svg`M${x} ${y}l${0.85 * r * Math.cos((i * Math.PI) / 4)} ${0.85 * r * Math.sin((i * Math.PI) / 4)}`;
  return reihe(
    kreis(x, y, r, strich(farbe, 0.22 * r)),
    wege(wiederhole(8, speiche), strich(farbe, 0.14)),
    kreis(x, y, 0.18 * r, flaeche(UMRISS_FARBE)),
  );
}

/** Eine Dreschmaschine mit hochgebundener Deichsel. */
export function zeichneLandmaschine(anfang: number, ende: number, boden: number, f: Tagesfarben): string {
  const daempfe = holeDaempfung(f);
  const [rot, holz] = [daempfe("#9a3b2a"), daempfe("#5a3a22")];
  // The body leaves 3 units free in front and 9 behind; the drawbar, which rises from the body's
  // rear edge to 1.2 before `ende`, needs that room.
  const [von, bis, oben, unten] = [anfang + 3, ende - 9, boden - 9.6, boden - 4];
  const r = 2.7;
  // With a radius of 2.7, axles 2.9 in from the body's ends keep the wheels within its length.
  const achsen = [von + 2.9, bis - 2.9];
  // Left edges of flaps 3.2 wide: the outer two keep 2.5 from the body's ends, and the middle one
  // is centred by taking off half its width.
  const klappen = [von + 2.5, (von + bis) / 2 - 1.6, bis - 5.7];
  // The axle supports are drawn over the body and the wheels last, so that each wheel hides the
  // lower end of its support.
  return reihe(
    pfad(
      svg`M${von} ${unten}V${oben + 1.6}L${von + 2} ${oben}H${bis - 1.4}L${bis} ${oben + 1.4}V${unten}Z`,
      mitUmriss(rot, 0.35),
    ),
    waagrecht(von + 1, bis - 0.6, oben + 1.6, strich(heller(rot, 0.25), 0.3)),
    rechtecke(
      klappen.map((x) => [x, unten - 3.6, 3.2, 2.4]),
      mitUmriss(tiefer(rot, 0.4), 0.15),
    ),
    linie(bis, unten - 0.6, ende - 1.2, boden - 7.6, strich(holz, 0.6)),
    achsen.map((x) => senkrecht(x, boden - r, unten, strich(f.rahmen, 0.5))),
    achsen.map((x) => zeichneLadungsrad(x, boden - r, r, holz)),
  );
}

/** Der Kühler zeigt zum hinteren Wagenende. */
function zeichneAutomobil(von: number, bis: number, boden: number, lack: string, messing: string): string {
  // The cabin fills the half before `mitte`, the bonnet and radiator the half after it. Upright
  // measures are fixed distances from the floor, so a longer place stretches the car but does not
  // raise it.
  const [mitte, oben, unten] = [(von + bis) / 2, boden - 8.2, boden - 3.4];
  const achsen = [von + 2.8, bis - 2.8];
  const aufbau =
    svg`M${von + 0.4} ${unten}V${oben + 1.2}Q${von + 0.6} ${oben} ${von + 2} ${oben}` +
    svg`H${mitte - 0.6}Q${mitte} ${oben + 0.2} ${mitte} ${oben + 1.2}V${unten}Z`;
  // Two mirrored curves meet above the axle at 5.3 over the floor, half a unit above the wheel
  // circle, whose top lies at 4.8.
  const kotfluegel = (x: number) => svg`M${x - 2.7} ${boden - 2.2}q0.3 -3.1 2.7 -3.1q2.4 0 2.7 3.1`;
  // Wheels come last so that they cover the lower edge of body and mudguards.
  return reihe(
    pfad(aufbau, mitUmriss(lack, 0.3)),
    feld(mitte, bis - 1.2, boden - 6.2, unten, mitUmriss(tiefer(lack, 0.45), 0.3)),
    feld(bis - 1.4, bis - 0.5, boden - 6.6, unten, mitUmriss(messing, 0.15)),
    waagrecht(von + 1, mitte - 0.6, oben + 0.6, strich(heller(lack, 0.25), 0.25)),
    linie(mitte + 0.4, boden - 6.2, mitte - 0.6, boden - 8.6, strich(UMRISS_FARBE, 0.3)),
    waagrecht(mitte - 1.4, mitte + 0.2, boden - 8.8, strich(UMRISS_FARBE, 0.35)),
    wege(achsen.map(kotfluegel), strich(UMRISS_FARBE, 0.4)),
    achsen.map((x) => zeichneLadungsrad(x, boden - 2.4, 2.4, UMRISS_FARBE)),
  );
}

export function zeichneAutomobile(von: number, bis: number, boden: number, f: Tagesfarben): string {
  const daempfe = holeDaempfung(f);
  // Each car gets half the length less 1 unit at both ends, which leaves 2 units between them.
  // There is no share to pass: this load is always two cars.
  const platz = (bis - von) / 2;
  const automobil = (lack: string, i: number) =>
    zeichneAutomobil(von + i * platz + 1, von + (i + 1) * platz - 1, boden, daempfe(lack), daempfe("#b8902e"));
  return reihe(["#2f4a3a", "#6a2a2a"].map(automobil));
}
