/*
 * Draws an open hall on a loading ramp, filled with barrels or milk cans. The goods are settled
 * first, because they decide whether tanks stand beside the hall, and with that the ramp's length
 * and the side of the barrel ladder. The helpers return drawn pieces in layout coordinates, with
 * heights counted from the ground, and the order in which the pieces are joined decides what
 * covers what. They share one random source, so with a repeatable source an added or moved draw
 * changes the choices after it.
 */
import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../zeichnen/stift/block.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, je, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, linienzug, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichnePult, zeichneSpitzdach } from "../industrie/daecher.ts";
import { BRETTERTOENE, DACHPAPPE, RUSSSCHWARZ } from "../industrie/fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../industrie/fabrikstift.ts";
import { achsenfenster, oeffnungsgitter, zeichneBretter } from "../industrie/fassade.ts";
import { zeichneLinien, zeichneOeffnungen, zeichneVielecke, zeichneWandlagen } from "../industrie/formen.ts";
import { zeichneLiegendeFaesser, zeichneStehendeFaesser } from "./faesser.ts";
import { KANTENHOLZ, RAMPENHOEHE, RAMPENSTEINE } from "./rampe.ts";

/**
 * Left half of the can, mirrored about x = 0.2, which makes it 0.4 wide. The line across each can
 * in milchbank relies on that width.
 */
const MILCHKANNE = gespiegelt(ecken([0, 0], [0, 0.476], [0.112, 0.588], [0.112, 0.7]), 0.2);

/**
 * Sets one row of cans on the bench and a sparser one on the ramp below. The bench board starts at
 * 1.6 and is 0.12 thick, hence the upper row's height of 1.72.
 */
function milchbank(s: Fabrikstift, ende: number, holz: string, zufall: Zufall): string {
  // Cans are placed by their left edge. The limit ende - 1.2 keeps the last one on the bench: with
  // ende = 21.4 it starts at 20.2 at the latest and ends at 20.6, exactly where the board ends. A
  // random number is drawn for each place, also for those left empty.
  const kannen = (ab: number, abstand: number, y: number, anteil: number) =>
    schritte(ab, ende - 1.2, abstand)
      .filter(() => zufall() < anteil)
      .map((x): Punkt => [x, y]);
  const plaetze = [...kannen(1, 0.5, 1.72, 0.8), ...kannen(1.2, 0.55, RAMPENHOEHE, 0.45)];
  return reihe(
    s.kasten(0.8, 1.6, ende - 1.6, 0.12, holz),
    zeichneBretter(s, 1, ende - 0.8, 1.8, RAMPENHOEHE, 1.6, skaliereFarbe(holz, 0.75), 1),
    zeichneVielecke(
      s,
      plaetze.map(([x, y]) => setzeVorlage(MILCHKANNE, x, y, 1)),
      "#bfc3be",
      "#5a605c",
      0.45,
    ),
    zeichneLinien(
      s,
      plaetze.map(([x, y]) => [x, y + 0.45, x + 0.4, y + 0.45]),
      "#8a8f8a",
      0.5,
    ),
  );
}

/**
 * Stacks two or three layers of lying barrels. Each layer holds one barrel fewer than the one
 * below and is shifted by half a barrel's width.
 */
function fassstapel(s: Fabrikstift, ende: number, farbe: string, zufall: Zufall): string {
  // Without tanks ende is 21.4, and 20.4 / 1.35 gives 15 barrels in the bottom layer; with tanks
  // ende is 9.8 and 6 fit.
  const zahl = Math.floor((ende - 1) / 1.35);
  // The bottom layer is kept complete; above it about 15 in 100 barrels are left out. The rise of
  // 0.76 is a little less than the barrel height of 0.8, so the layers touch.
  const faesser = zaehle(waehleAus(zufall, [2, 3])).flatMap((lage) =>
    oeffnungsgitter(achsen(0.6 + 0.625 * lage, 1.35, zahl - lage), [RAMPENHOEHE + 0.76 * lage], 1.25, 0.8).filter(
      () => lage === 0 || zufall() < 0.85,
    ),
  );
  return zeichneLiegendeFaesser(s, faesser, farbe);
}

/**
 * Draws one tank whose wall starts at x, on a plinth that sticks out 0.3 on both sides. The body
 * is a flat rectangle; a lighter strip on the left and a darker one along the right edge make it
 * look round, so they must come after the body and before the seams.
 */
function standtank(s: Fabrikstift, x: number, stein: string, zufall: Zufall): string {
  const h = 5.5 + 1.5 * zufall();
  const farbe = waehleAus(zufall, ["#5f6762", "#6a5a4c", "#7a7e78", "#4d5a5f"]);
  // The ladder's left rail rises 0.9 above the wall, where the line from the roof's peak meets it.
  const [oben, leiter] = [0.5 + h, x + 4.3];
  const naehte = [
    ...waagrechte(schritte(1.75, oben, 1.25), x, x + 5.2),
    ...senkrechte([x + 1.716, x + 3.432], 0.5, oben),
  ];
  return reihe(
    s.kasten(x - 0.3, 0, 5.8, 0.5, stein),
    s.kasten(x, 0.5, 5.2, h, farbe),
    zeichneBlock(s, x + 0.624, 0.5, 0.728, h, skaliereFarbe(farbe, 1.14), false),
    zeichneBlock(s, x + 4.16, 0.5, 1.04, h, skaliereFarbe(farbe, 0.82), false),
    zeichneLinien(s, naehte, skaliereFarbe(farbe, 0.7), 0.5),
    zeichneSpitzdach(s, x + 2.6, 2.7, oben, oben + 0.7, skaliereFarbe(farbe, 0.9)),
    zeichneLinien(
      s,
      [
        [leiter, 0.5, leiter, oben + 0.9],
        [leiter + 0.45, 0.5, leiter + 0.45, oben + 0.5],
      ],
      RUSSSCHWARZ,
      0.7,
    ),
    zeichneLinien(s, waagrechte(schritte(0.9, oben, 0.35), leiter, leiter + 0.45), RUSSSCHWARZ, 0.45),
    zeichneLinien(s, [[x + 2.6, oben + 0.7, leiter, oben + 0.9]], RUSSSCHWARZ),
  );
}

/**
 * The argument is the x of the ramp's end. The pipe is drawn first so that the house hides its
 * middle. It ends at rampe + 3.8, which is also the first tank's left wall in zeichneFassrampe, so
 * the two offsets have to change together.
 */
function pumpenhaus(s: Fabrikstift, rampe: number): string {
  const [x, ziegel] = [rampe + 0.9, "#a85a40"];
  return reihe(
    zeichneLinien(
      s,
      linienzug([
        [rampe - 0.2, 0.7],
        [rampe + 3.8, 0.7],
        [rampe + 3.8, 1],
      ]),
      "#3a3d3a",
      1.3,
    ),
    s.kreis(rampe + 3.4, 0.7, 0.22, "#8a3a2a"),
    s.kasten(x, 0, 2.4, 2.6, ziegel),
    zeichneWandlagen(s, x, 0, 2.4, 2.6, 0.2, "#00000022"),
    zeichneOeffnungen(s, [[x + 0.7, 0, 1, 1.9]], "#4a3a2c", "stich"),
    s.eck(
      [
        [x, 2.6],
        [x + 2.4, 2.6],
        [x + 2.4, 3.05],
        [x, 2.65],
      ],
      ziegel,
      false,
    ),
    zeichnePult(s, [x - 0.3, 2.6, 2.85], [x + 2.7, 3.1, 3.35], DACHPAPPE),
  );
}

export const zeichneFassrampe: Bauzeichner = (x0, boden, breite, _licht, zufall, ware) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 26);
  // Goods passed in win and use no random draw. Only Petroleum brings tanks, and a name other than
  // Milch leads to barrels.
  const gut = ware ?? waehleAus(zufall, ["Petroleum", "Petroleum", "Wein", "Milch"]);
  const tanks = gut === "Petroleum" ? waehleAus(zufall, [1, 2]) : 0;
  const holz = waehleAus(zufall, BRETTERTOENE);
  const dauben = waehleAus(zufall, ["#7d5c3e", "#86633f", "#6f5236"]);
  const stein = waehleAus(zufall, RAMPENSTEINE);
  // With tanks the ramp is short and the ladder leans on its left end, because the tanks take the
  // space on the right. Without them the ramp fills the width and the ladder goes to the right;
  // seite carries that direction as -1 or 1.
  const [laenge, leiterX, seite] = tanks ? [11, 0, -1] : [22.6, 22.6, 1];
  const ende = laenge - 1.2;
  // Underside of the sloping roof, rising from 4.7 at x = -0.6 to 5.4 at x = ende + 0.8. These are
  // the corners given to zeichnePult below, so posts and braces meet the roof only while both
  // agree. For ende = 9.8 and x = 5 it gives 4.7 + 0.7 * 5.6 / 11.2 = 5.05.
  const unterDach = (x: number): Punkt => [x, 4.7 + (0.7 * (x + 0.6)) / (ende + 1.4)];
  // Fields of about 3.2: a length of 21.1 gives 7 fields, 9.5 gives 3.
  const pfosten = feldgrenzen(0.3, ende, Math.max(2, Math.round((ende - 0.3) / 3.2)));
  const buege = pfosten
    .slice(1, -1)
    .flatMap((x) => linienzug([unterDach(x - 0.6), [x, unterDach(x)[1] - 0.6], unterDach(x + 0.6)]));

  const rampe = reihe(
    s.kasten(0, 0, laenge, RAMPENHOEHE, stein),
    zeichneWandlagen(s, 0, 0, laenge, RAMPENHOEHE, 0.32),
    s.kasten(0, 0.92, laenge, 0.18, KANTENHOLZ, false),
  );
  // Back to front: the dark rear wall, the goods, then the posts and the roof before them.
  const halle = reihe(
    s.eck([[0.3, RAMPENHOEHE], [ende, RAMPENHOEHE], unterDach(ende), unterDach(0.3)], "#3e342b", false),
    gut === "Milch" ? milchbank(s, ende, holz, zufall) : fassstapel(s, ende, dauben, zufall),
    zeichneLinien(
      s,
      pfosten.map((x) => [x, RAMPENHOEHE, ...unterDach(x)]),
      skaliereFarbe(holz, 0.75),
      2,
    ),
    zeichneLinien(s, buege, skaliereFarbe(holz, 0.75), 1),
    zeichnePult(s, [-0.6, 4.7, 5.05], [ende + 0.8, 5.4, 5.75], DACHPAPPE),
    zeichneLinien(s, [[-0.6, 5.05, ende + 0.8, 5.75]], "#2c2f31", 0.8),
  );
  const schrotleiter = reihe(
    zeichneLinien(
      s,
      [0.4, 0.1].map((u) => [leiterX - u * seite, RAMPENHOEHE, leiterX + (2 - u) * seite, 0]),
      skaliereFarbe(holz, 0.7),
      1.4,
    ),
    zeichneStehendeFaesser(s, achsenfenster([leiterX + 2.25 * seite, leiterX + 2.9 * seite], [0], 0.62, 0.9), dauben),
  );
  // Tanks start 6 apart, at 14.8 and 20.8 for the short ramp; with none the list is empty. The
  // pump house comes last so that its pipe lies over the first tank's plinth.
  return fabrikbild(
    "fassrampe",
    rampe,
    halle,
    schrotleiter,
    je(achsen(laenge + 3.8, 6, tanks), (x) => standtank(s, x, stein, zufall)),
    tanks > 0 && pumpenhaus(s, laenge),
  );
};
