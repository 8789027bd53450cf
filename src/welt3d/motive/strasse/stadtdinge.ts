// Was in Stadt und Dorf an der Straße steht.
import { kreisD } from "../../../zeichnen/elemente/bogenpfade.ts";
import { FARBE } from "../../../zeichnen/elemente/farben.ts";
import { uhr } from "../../../zeichnen/elemente/uhr.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, trapez, waagrechte, weg } from "../../../zeichnen/stift/weg.ts";
import { bueste, denkmal, obelisk } from "./denkmaeler.ts";
import {
  block,
  type Dingteile,
  STADTFARBEN as F,
  HOLZTOENE,
  knauf,
  type Strassending,
  strassending,
} from "./stadtfarben.ts";

/**
 * `licht` colours the glass between 3.22 and 3.72. The glazing bar and the roof come after it,
 * because the glass would otherwise cover the bar.
 */
const gaslaterne: Dingteile = (s, licht) => [
  s.eck(trapez(0.3, 0.4, 0.3, 0, 0.5), F.eisengruen),
  block(s, 0.3, 0.48, 0.34, 0.08, F.eisengruenHell),
  s.eck(trapez(0.3, 0.16, 0.1, 0.56, 3.15), F.eisengruen),
  s.fein > 0 && s.kasten(0.31, 0.6, 0.03, 2.5, "#ffffff1a", false),
  block(s, 0.3, 3, 0.56, 0.05, F.eisengruen),
  s.eck(trapez(0.3, 0.24, 0.4, 3.12, 3.22), F.eisengruen),
  s.eck(trapez(0.3, 0.34, 0.48, 3.22, 3.72), licht),
  s.fein > 0 && s.kasten(0.285, 3.22, 0.03, 0.5, F.eisengruen, false),
  s.eck(dreieck(0.02, 0.58, 3.72, 0.26), F.eisengruen),
  knauf(s, 0.3, 3.96, 4.12, 0.04, F.eisengruen),
];

/**
 * The lamp hangs from the arm about the axis 0.74. Its rod reaches down to 3.06, inside the roof
 * from 3.04 to 3.15, which is drawn later and hides the end.
 */
const dorflaterne: Dingteile = (s, licht) => [
  block(s, 0.19, 0, 0.14, 3.6, HOLZTOENE[2], 0.05),
  s.strich(0.24, 3, 0.6, 3.37, HOLZTOENE[2], 0.06),
  s.kasten(0.12, 3.35, 0.78, 0.08, HOLZTOENE[2]),
  s.strich(0.74, 3.35, 0.74, 3.06, FARBE.eisen, 0.025),
  s.eck(trapez(0.74, 0.16, 0.22, 2.72, 3.04), licht),
  s.eck(dreieck(0.62, 0.86, 3.04, 0.11), F.schwarz),
  block(s, 0.74, 2.67, 0.2, 0.05, F.schwarz),
];

/**
 * Each leg is half an outline mirrored about its own u. The boards come afterwards and so lie in
 * front of the legs; the upper one ends at 0.82, just under the leg tops at 0.84.
 */
const bank: Dingteile = (s) => [
  ...[0.22, 1.67].map((u) =>
    s.eck(
      gespiegelt(
        [
          [u - 0.07, 0],
          [u - 0.035, 0.1],
          [u - 0.05, 0.42],
          [u - 0.025, 0.84],
        ],
        u,
      ),
      F.eisengruen,
    ),
  ),
  s.kasten(0.05, 0.42, 1.8, 0.07, HOLZTOENE[1]),
  s.kasten(0.05, 0.49, 1.8, 0.03, "#00000020", false),
  ...[0.62, 0.75].map((v) => s.kasten(0.05, v, 1.8, 0.07, HOLZTOENE[1])),
];

const handkarren: Dingteile = (s, _licht, zufall) => {
  // Drawn once and used for both shaft and box, so the cart is of one wood.
  const holz = waehleAus(zufall, HOLZTOENE);
  // The hub height equals the outer radius of the wheel, 0.3, so the wheel stands exactly on the
  // ground. Change both together.
  const [u, v, radholz] = [0.45, 0.3, "#4a3a2c"];
  // Spokes stand 36 degrees apart and run from radius 0.06 to 0.26. Both ends are a little too
  // long on purpose: the hub covers up to 0.065 and the rim begins at 0.25.
  const speichen = schritte(0, 2 * Math.PI, Math.PI / 5).map(
    (w): Linie => [u + 0.06 * Math.cos(w), v + 0.06 * Math.sin(w), u + 0.26 * Math.cos(w), v + 0.26 * Math.sin(w)],
  );
  // Two circles in one path make the rim. The even-odd rule, added to the finished element below,
  // leaves the inside open; under SVG's default rule, circles running the same way would fill into
  // a disc and hide the spokes.
  const felge = s.pfad((X, Y) => kreisD(X, Y, s.e, u, v, 0.3) + kreisD(X, Y, s.e, u, v, 0.25), radholz, false);
  return [
    s.eck(
      [
        [1, 0.46],
        [1.79, 0.05],
        [1.77, 0],
        [1, 0.39],
      ],
      holz,
    ),
    s.kasten(0.05, 0.38, 1, 0.45, holz),
    s.kasten(0.05, 0.38, 1, 0.06, F.schatten, false),
    s.fein > 0 && s.strich(0.05, 0.62, 1.05, 0.62, "#00000040", 0.015),
    s.striche(speichen, radholz, 0.025),
    felge.replace("/>", ' fill-rule="evenodd"/>'),
    s.ring(u, v, 0.295, FARBE.eisen, 0.02),
    s.kreis(u, v, 0.065, radholz),
    s.kreis(u, v, 0.03, FARBE.eisen, false),
  ];
};

/**
 * The third barrel appears when the draw is below 0.5. It rests at 0.8, the height of the lower
 * two, and at 0.38 it sits midway between them.
 */
const faesser: Dingteile = (s, _licht, zufall) => {
  // The handles lie 0.08 outside the staves, which makes the belly bulge by 0.04, as the curve
  // goes half as far as its handle. The iron hoops belong to the fine details.
  const fass = (u: number, v: number) =>
    s.pfad(
      weg`M${[u, v]} Q${[u - 0.08, v + 0.4]} ${[u, v + 0.8]} L${[u + 0.58, v + 0.8]} Q${[u + 0.66, v + 0.4]} ${[u + 0.58, v]} Z`,
      HOLZTOENE[1],
    ) + (s.fein > 0 ? s.striche(waagrechte([v + 0.12, v + 0.66], u - 0.005, u + 0.585), FARBE.eisen, 0.035) : "");
  return [
    fass(0.05, 0),
    fass(0.7, 0),
    zufall() < 0.5 && fass(0.38, 0.8),
    s.kasten(1.4, 0, 0.55, 0.5, "#9b8058"),
    s.kasten(1.45, 0.5, 0.45, 0.35, "#a58a60"),
  ];
};

/**
 * Back to front: pillar, spout, water, basin. The water ends at 0.8, within the rim from 0.75 to
 * 0.85, so the rim painted last makes it vanish into the basin.
 */
const laufbrunnen: Dingteile = (s) => [
  block(s, 2.41, 0.85, 0.32, 1.5, F.steinHell, 0.1),
  block(s, 2.41, 2.35, 0.46, 0.12, F.stein),
  s.eck(dreieck(2.25, 2.57, 2.47, 0.23), F.steinHell),
  s.kreis(2.41, 2.75, 0.07, F.steinDunkel),
  s.kasten(1.93, 1.75, 0.32, 0.045, FARBE.eisen, false),
  s.fein > 0 && s.linie(weg`M${[1.93, 1.77]} Q${[1.8, 1.7]} ${[1.8, 0.8]}`, "#8fb4c6", 0.04),
  block(s, 1.4, 0, 2.6, 0.75, F.stein),
  s.fein > 0 &&
    s.kasten(0.1, 0, 2.6, 0.12, F.steinDunkel, false) + s.strich(1.35, 0.12, 1.35, 0.75, F.steinDunkel, 0.03),
  block(s, 1.4, 0.75, 2.8, 0.1, F.steinHell),
];

const zierbrunnen: Dingteile = (s) => {
  // `rand` is the reach to the side, negative for the left. With 0.55 the water lands at 2.25 and
  // height 1.97, just above the bowl, whose edge is at 2.3; a reach beyond 0.6 would miss it.
  const strahl = (rand: number) =>
    s.linie(weg`M${[1.7, 2.9]} Q${[1.7 + 0.8 * rand, 2.95]} ${[1.7 + rand, 1.97]}`, "#a9c8d6", 0.035);
  return [
    s.eck(trapez(1.7, 0.32, 0.2, 0.72, 1.75), F.steinHell),
    s.eck(trapez(1.7, 0.4, 1.2, 1.72, 1.95), F.stein),
    block(s, 1.7, 1.95, 0.12, 0.3, F.steinHell),
    s.kreis(1.7, 2.3, 0.08, F.steinDunkel),
    s.fein > 0 && s.strich(1.7, 2.36, 1.7, 2.9, "#a9c8d6", 0.05) + strahl(-0.55) + strahl(0.55),
    block(s, 1.7, 0, 3.2, 0.62, F.stein, s.fein > 0 ? 0.6 : 0),
    s.fein > 0 && s.kasten(0.1, 0, 3.2, 0.12, F.steinDunkel, false),
    block(s, 1.7, 0.62, 3.4, 0.1, F.steinHell),
  ];
};

/**
 * Handle and spout begin inside the outline of the body, which is painted after them and hides
 * their joints. The wooden tub is centred on 0.88, below the mouth of the spout at 0.82 to 0.9.
 */
const pumpe: Dingteile = (s) => [
  s.kasten(0.15, 0, 1, 0.12, F.stein),
  s.linie(weg`M${[0.4, 1.22]} Q${[0.15, 1.32]} ${[0, 1.6]}`, F.eisengruen, 0.045),
  s.eck(
    [
      [0.5, 1.02],
      [0.9, 1.02],
      [0.9, 0.86],
      [0.82, 0.86],
      [0.82, 0.95],
      [0.5, 0.95],
    ],
    F.eisengruen,
  ),
  s.eck(trapez(0.45, 0.24, 0.16, 0.12, 1.3), F.eisengruen),
  s.eck(dreieck(0.33, 0.57, 1.3, 0.15), F.eisengruenHell),
  s.kreis(0.45, 1.48, 0.05, F.eisengruenHell),
  s.eck(trapez(0.88, 0.3, 0.38, 0.12, 0.45), HOLZTOENE[2]),
  s.fein > 0 && s.strich(0.7, 0.36, 1.06, 0.36, FARBE.eisen, 0.03),
];

const PLAKATFARBEN = ["#b8442f", "#d9b44a", "#3f5f8a", "#e9e2d2", "#6b8a52", F.schwarz];

/**
 * Pastes sheets from bottom to top until 2.7 is reached. The draws run in the order height,
 * colour, width, place; swapping them changes the picture for the same random source.
 */
const plakate: Dingteile = (s, _licht, zufall) => {
  const blaetter: string[] = [];
  // Without fine details the loop does not start, so no random number is used up and the list
  // stays empty.
  for (let v = 0.4; s.fein > 0 && v < 2.7; ) {
    const hoch = 0.35 + 0.5 * zufall();
    const farbe = waehleAus(zufall, PLAKATFARBEN);
    const breit = 0.4 + 0.5 * zufall();
    // The free space left of the sheet is at most 1.1 - breit, so for draws from 0 to 1 it stays
    // between 0.1 and 1.2 on the column. The height is cut at 2.8: a sheet of 0.7 starting at 2.6
    // shows 0.2.
    blaetter.push(s.kasten(0.1 + zufall() * (1.1 - breit), v, breit, Math.min(hoch, 2.8 - v), farbe, false));
    // Moves on by the drawn height, not the cut one, plus a gap of 0.06; this is what ends the
    // loop.
    v += hoch + 0.06;
  }
  return blaetter;
};

/**
 * The shadow strip follows the posters so that it darkens them as well as the paper; the cap
 * closes the column at 2.85.
 */
const litfass: Dingteile = (s, licht, zufall) => [
  block(s, 0.65, 0, 1.3, 0.3, F.eisengruen),
  block(s, 0.65, 0.3, 1.16, 2.55, F.papier),
  ...plakate(s, licht, zufall),
  s.kasten(0.95, 0.3, 0.28, 2.55, "#00000022", false),
  block(s, 0.65, 2.85, 1.36, 0.1, F.eisengruen),
  s.pfad(weg`M${[0.07, 2.95]} Q${[0.15, 3.45]} ${[0.65, 3.5]} Q${[1.15, 3.45]} ${[1.23, 2.95]} Z`, F.eisengruenHell),
  knauf(s, 0.65, 3.48, 3.68, 0.06, F.eisengruen),
];

/**
 * The dial around 3.35 with radius 0.34 reaches from 3.01 to 3.69 and fits between the post's end
 * at 3 and the knob at 3.72.
 */
const uhrsaeule: Dingteile = (s) => [
  s.eck(trapez(0.45, 0.44, 0.26, 0, 0.45), F.eisengruen),
  s.eck(trapez(0.45, 0.16, 0.12, 0.45, 3), F.eisengruen),
  uhr(s, 0.45, 3.35, 0.34, { blatt: "#f2ede0", zeiger: F.schwarz, rahmen: F.eisengruen }),
  knauf(s, 0.45, 3.72, 3.9, 0.05, F.eisengruen),
];

/**
 * Left edge and colour of a newspaper. With a width of 0.22 they must stay within the kiosk
 * window, which spans 0.3 to 2.1.
 */
const ZEITUNGEN = [
  [0.5, "#d9b44a"],
  [0.9, "#e9e2d2"],
  [1.35, "#e9e2d2"],
  [1.7, "#b8442f"],
] as const;

/**
 * Window, newspapers and sign lie on the body; the shadow comes last and darkens the right side
 * across all of them, from 1.9 to the body's edge at 2.3 and up to the roof at 2.32.
 */
const kiosk: Dingteile = (s, licht) => [
  block(s, 1.2, 0, 2.2, 2, "#3f5a4c"),
  block(s, 1.2, 0.95, 1.8, 0.85, licht),
  ...ZEITUNGEN.map(([u, farbe]) => s.fein > 0 && s.kasten(u, 1.35, 0.22, 0.32, farbe, false)),
  block(s, 1.2, 0.88, 2.4, 0.08, F.eisengruenHell),
  block(s, 1.2, 2, 2.2, 0.32, F.papier),
  s.fein > 0 && s.kasten(0.35, 2.09, 1.7, 0.14, F.schwarz, false),
  s.pfad(weg`M${[-0.1, 2.32]} Q${[0.9, 2.5]} ${[1.2, 3.05]} Q${[1.5, 2.5]} ${[2.5, 2.32]} Z`, F.eisengruenHell),
  knauf(s, 1.2, 3, 3.2, 0.05, F.eisengruen),
  s.kasten(1.9, 0, 0.4, 2.32, "#00000020", false),
];

/**
 * Gives the bare `true` in the table a readable name; entries without it leave the third place
 * undefined.
 */
const LEUCHTET = true;

/**
 * The width in metres has to match the drawing, whose axis is mostly half of it, as with 0.65 for
 * the litfass of 1.3. Variants of the denkmal carry their own key after a colon, and their own
 * width.
 */
const TAFEL: Record<string, [teile: Dingteile, breiteM: number, leuchtet?: boolean]> = {
  gaslaterne: [gaslaterne, 0.6, LEUCHTET],
  dorflaterne: [dorflaterne, 1, LEUCHTET],
  bank: [bank, 1.9],
  handkarren: [handkarren, 1.8],
  faesser: [faesser, 2],
  laufbrunnen: [laufbrunnen, 2.8],
  zierbrunnen: [zierbrunnen, 3.4],
  pumpe: [pumpe, 1.2],
  litfass: [litfass, 1.3],
  denkmal: [denkmal, 1.6],
  "denkmal:obelisk": [obelisk, 1.6],
  "denkmal:bueste": [bueste, 1.2],
  uhrsaeule: [uhrsaeule, 0.9],
  kiosk: [kiosk, 2.4, LEUCHTET],
};

/**
 * Built once when the module loads. The key serves twice, as the lookup name and as the ending of
 * the name handed to strassending, so renaming an entry changes both.
 */
export const STADTDINGE: Readonly<Record<string, Strassending>> = Object.fromEntries(
  Object.entries(TAFEL).map(([name, [teile, breiteM, leuchtet]]) => [
    name,
    strassending(`stadtding-${name}`, breiteM, teile, leuchtet),
  ]),
);
