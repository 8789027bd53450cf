/*
 * Draws an open loading yard with either a gantry crane, whose trolley travels back and forth, or
 * a fixed slewing crane. The goods decide the load, and the load limits the choice of crane and
 * material. The same kind of load then lies in the store and hangs from the hook. With the gantry,
 * the moving trolley is a drawing of its own placed after the still one, so that the animation
 * does not shift the yard.
 */
import { achsen, linien } from "../../zeichnen/elemente/aufriss.ts";
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../zeichnen/stift/block.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { formatiereZahl } from "../../zeichnen/stift/svgtext.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Zufall } from "../../zeichnen/stift/typen.ts";
import { linienzug, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { FABRIK_EISEN, RUSSSCHWARZ, SOCKELGRAU } from "../industrie/fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../industrie/fabrikstift.ts";
import { type Kreis, zeichneKreise, zeichneLinien } from "../industrie/formen.ts";
import { zickzack } from "../industrie/gitterwerk.ts";
import { fuerWare, KRANLAST_ARTEN, type Kranlast } from "./gueter.ts";
import { KRANLAGER, zeichneHakenlast } from "./kranlasten.ts";

/** Tempo der Laufkatze in Metern je Sekunde. */
const KATZE_MS = 0.6;
/**
 * One curve for each of the four stretches between the five key times: even for the waits, eased
 * for the runs. The number must match, or the animation is invalid.
 */
const KATZFAHRT_KURVEN = "0 0 1 1;0.42 0 0.58 1;0 0 1 1;0.42 0 0.58 1";

const HALT_S = 4;
const [KATZE_VON, KATZE_BIS] = [4, 18];
const [UNTERGURT, OBERGURT] = [7, 8.1];
const BEINE = [1.4, 20.6];

/** Hin, warten, zurück, warten; `phase` sorgt dafür, dass nicht alle Kräne im Gleichschritt fahren. */
function katzfahrt(s: Fabrikstift, phase: number): string {
  // The difference of two drawn positions carries the pen's scale and direction into the shift,
  // which a plain 14 would not.
  const px = formatiereZahl(Number(s.X(KATZE_BIS)) - Number(s.X(KATZE_VON)));
  // A run of 14 at 0.6 takes 23.3 seconds; with the wait of 4 and both directions that makes about
  // 54.7. The key times become 0, 0.073, 0.500, 0.573 and 1. The negative begin puts the crane in
  // the middle of its cycle from the start.
  const dauer = 2 * ((KATZE_BIS - KATZE_VON) / KATZE_MS + HALT_S);
  const zeiten = [HALT_S / dauer, 0.5, 0.5 + HALT_S / dauer].map((anteil) => anteil.toFixed(3)).join(";");
  return (
    `<animateTransform attributeName="transform" type="translate" values="0 0;0 0;${px} 0;${px} 0;0 0" ` +
    `keyTimes="0;${zeiten};1" calcMode="spline" keySplines="${KATZFAHRT_KURVEN}" ` +
    `dur="${dauer.toFixed(1)}s" begin="${(-phase * dauer).toFixed(1)}s" repeatCount="indefinite"/>`
  );
}

function portal(s: Fabrikstift, farbe: string, staerke: number): string {
  // 19 fields over a length of 21 are about 1.1 wide, as high as the girder, so the diagonals run
  // at nearly 45 degrees.
  const knoten = feldgrenzen(0.5, 21.5, 19);
  const gitter = [
    ...BEINE.flatMap((m) =>
      linienzug([
        [m - 1.1, 0],
        [m + 0.75, 2.45],
        [m - 0.55, 4.9],
        [m + 0.2, UNTERGURT],
      ]),
    ),
    ...senkrechte(knoten, UNTERGURT, OBERGURT),
    ...zickzack(knoten, OBERGURT, UNTERGURT),
  ];
  // The legs narrow from 1.1 to 0.2 on each side of their axis. The cross bars follow that taper:
  // at 0.35 of the height they reach 1.1 - 0.9 * 0.35 = 0.785.
  const bein = (m: number) =>
    linien(
      [m - 1.1, 0, m - 0.2, UNTERGURT],
      [m + 1.1, 0, m + 0.2, UNTERGURT],
      ...[0.35, 0.7].flatMap((t) => waagrechte([t * UNTERGURT], m - 1.1 + 0.9 * t, m + 1.1 - 0.9 * t)),
    );
  return reihe(
    zeichneLinien(s, gitter, skaliereFarbe(farbe, 1.15), 0.55 * staerke),
    zeichneLinien(s, [...BEINE.flatMap(bein), ...waagrechte([UNTERGURT, OBERGURT], 0.5, 21.5)], farbe, staerke),
    zeichneKreise(
      s,
      BEINE.flatMap((m) => BEIDSEITS.map((seite): Kreis => [m + 0.8 * seite, 0.2, 0.2])),
      RUSSSCHWARZ,
      null,
    ),
    zeichneLinien(s, [[-0.2, 0, 22.2, 0]], RUSSSCHWARZ, 0.8),
    s.kasten(0.9, 1.6, 1, 0.8, skaliereFarbe(farbe, 0.85)),
    zeichneKreise(s, [[1.3, 2, 0.3]], "none", RUSSSCHWARZ, 0.8),
  );
}

/**
 * Everything is drawn at KATZE_VON, the starting point of the run, and moved from there by the
 * animation. katzfahrt therefore has to stay in the same picture as trolley, ropes and load.
 */
function laufkatze(s: Fabrikstift, farbe: string, last: Kranlast, zufall: Zufall): string {
  const haken = 4.2 + 1.6 * zufall();
  return fabrikbild(
    "kranlast",
    katzfahrt(s, zufall()),
    s.kasten(KATZE_VON - 0.7, OBERGURT, 1.4, 0.6, skaliereFarbe(farbe, 0.9)),
    je(BEIDSEITS, (seite) => s.kreis(KATZE_VON + 0.4 * seite, OBERGURT, 0.16, RUSSSCHWARZ)),
    zeichneLinien(s, senkrechte([KATZE_VON - 0.1, KATZE_VON + 0.1], haken + 0.3, UNTERGURT), RUSSSCHWARZ, 0.5),
    zeichneHakenlast(s, last, KATZE_VON, haken),
  );
}

function drehkran(s: Fabrikstift, farbe: string, last: Kranlast, haken: number): string {
  // Seven uprights between the lower and upper edge of the jib, following the same lines as the
  // triangle below. At t = 0.5 the bar stands at x = 5.65 and runs from 4.15 to 6.05.
  const staebe = achsen(1 / 8, 1 / 8, 7).flatMap((t) => senkrechte([2.4 + 6.5 * t], 2.4 + 3.5 * t, 6.2 - 0.3 * t));
  return reihe(
    s.eck(trapez(2.4, 2.2, 1.6, 0, 0.9), SOCKELGRAU),
    zeichneBlock(s, 2.18, 0.9, 0.44, 5.3, farbe),
    zeichneLinien(s, [[2.32, 1, 2.32, 6.1]], skaliereFarbe(farbe, 1.25), 0.8),
    zeichneLinien(s, staebe, skaliereFarbe(farbe, 1.15), 0.7),
    zeichneLinien(
      s,
      linienzug([
        [2.4, 2.4],
        [8.9, 5.9],
        [2.4, 6.2],
      ]),
      farbe,
      1.8,
    ),
    s.kasten(2.6, 2.8, 0.9, 0.7, skaliereFarbe(farbe, 0.85)),
    s.kreis(8.9, 5.9, 0.2, RUSSSCHWARZ),
    zeichneLinien(s, [[8.9, 5.9, 8.9, haken + 0.3]], RUSSSCHWARZ),
    zeichneHakenlast(s, last, 8.9, haken),
  );
}

export const zeichneLadekran: Bauzeichner = (x0, boden, breite, _licht, zufall, ware) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 22);
  const verlangt = fuerWare(KRANLAST_ARTEN, ware);
  // Steel and machines that were asked for force the iron gantry. A load picked at random further
  // down does not, so those can also hang from the slewing crane or a wooden gantry.
  const schwer = verlangt === "stahl" || verlangt === "maschinen";
  // The draw stands before the check on schwer, so it is used up even when the result is already
  // settled.
  const mitPortal = waehleAus(zufall, ["portal", "portal", "dreh"]) === "portal" || schwer;
  const hoelzern = mitPortal && waehleAus(zufall, ["eisen", "eisen", "holz"]) === "holz" && !schwer;
  const farbe = hoelzern ? "#6f5a46" : waehleAus(zufall, [FABRIK_EISEN, "#4d5448", "#5a4a40"]);
  const last = verlangt ?? waehleAus<Kranlast>(zufall, ["stahl", "holz", "maschinen"]);

  // The store begins at 3.8, to the right of the mast and its base. Under the gantry it lies from
  // 2.8 to 19.2, because the feet of the legs reach 2.5 and 19.5.
  if (!mitPortal)
    return fabrikbild("ladekran", KRANLAGER[last](s, 3.8, 21.6, zufall), drehkran(s, farbe, last, 4 + zufall()));
  return (
    fabrikbild("ladekran", KRANLAGER[last](s, 2.8, 19.2, zufall), portal(s, farbe, hoelzern ? 2.4 : 1.6)) +
    laufkatze(s, farbe, last, zufall)
  );
};
