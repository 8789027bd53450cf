// Der Wagen, von dem aus die Drähte gehängt werden. Im Modell stehen Bühne und Rollen in Arbeitsstellung.
import { blatt, quader, rechteck, rohr, strich, stufen, walze } from "../../baukasten/formen.ts";
import type { Extras, Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { anschrift, ladeflaeche } from "../gueter/ladeflaeche.ts";
import { bretter } from "../waende.ts";
import { gitter, stehend } from "./gitter.ts";
import { KRANFARBE, werkfenster } from "./kranwagen.ts";

const [HALB, DACH] = [1.3, 3.2];
/** x ab der Wagenmitte nach vorn; quer zählt zum Nachbargleis hin. */
const BUEHNE = { x: 0.9, y: 4.4, hub: 0.7, schub: 4.1, senken: 0.9, halb: 0.7, quer: [-0.7, 4.2] };
/**
 * Distance ahead of the wagon's middle; the model subtracts it, as forward is negative x.
 */
const TURM_X = 3.25;
const [NACHBARGLEIS, ROLLE_R] = [3.5, 0.17];
/** Höhe der Rollen und wie weit sie zur Fahrt unter den Draht sinken */
const ETAGEN = { trag: { y: 7.05, einfahren: 1.85 }, fahr: { y: 5.5, einfahren: 0.65 } };

/**
 * Combines each level with the own and the neighbouring track, giving four rollers. The names
 * serve both the exported values and the nodes in rollenturm, so they can't drift apart.
 */
const ROLLEN = Object.entries(ETAGEN).flatMap(([etage, { y }]) => [
  { name: `rolle_${etage}`, etage, y, quer: 0 },
  { name: `rolle_${etage}_gegen`, etage, y, quer: NACHBARGLEIS },
]);

/**
 * Sideways values change sign against BUEHNE and ROLLEN. rolle_fahr_gegen, for example, becomes
 * 3.25, -3.5, 5.5 and radius 0.17. The height is the top of the roller, where the wire runs, not
 * its axle.
 */
export const MONTAGEANGABEN: Extras = {
  buehne_unten_m: BUEHNE.y,
  buehne_hub_m: BUEHNE.hub,
  buehne_schub_m: BUEHNE.schub,
  buehne_senken_m: BUEHNE.senken,
  arm_drehpunkt: [BUEHNE.x, 0, BUEHNE.y],
  fahrstellung_grad: -90,
  sitz_m: 0.45,
  einfahren: { hub_buehne: BUEHNE.senken, arm_trag: ETAGEN.trag.einfahren, arm_fahr: ETAGEN.fahr.einfahren },
  rollen: Object.fromEntries(ROLLEN.map(({ name, y, quer }) => [name, [TURM_X, -quer, y, ROLLE_R]])),
  rolle_trag_gegen: [TURM_X, -NACHBARGLEIS, ETAGEN.trag.y],
};

const BAU = { art: "bau" };

function werkstatt(teil: Teil, von: number, bis: number) {
  const seite = teil.beidseits;
  teil.grob("holz", quader(von, bis, LADEBODEN, DACH, -HALB, HALB));
  teil.grob("dach", quader(von - 0.06, bis + 0.06, DACH, DACH + 0.06, -HALB - 0.06, HALB + 0.06));
  bretter(seite, von, bis, LADEBODEN, DACH, HALB, { stehend: true });
  seite.fein(
    "leiste",
    strich(rechteck(von + 0.04, bis - 0.04, LADEBODEN + 0.04, DACH - 0.04), 0.08, HALB + 0.004, true),
  );
  // Two gaps make three windows. The last ends 1.7 m before bis and so clears the door, which
  // begins at 1.2 m.
  for (const x of stufen(von + 0.5, bis - 2.4, 2)) werkfenster(seite, x, x + 0.7, 2.3, 2.9, HALB);
  aufgemalt(seite, "leiste", blatt(rechteck(bis - 1.2, bis - 0.45, LADEBODEN + 0.05, 3), HALB + 0.014));
  anschrift(teil, "FAHRLEITUNG", von + 2.3, 1.8, HALB, 0.16);
}

function buehne(teil: Teil, x: number, nah: boolean) {
  const { y, halb, quer } = BUEHNE;
  // The sign flip also swaps the order: -0.7 to 4.2 becomes -4.2 to 0.7, with a as the smaller
  // value.
  const [a, b] = [-quer[1], -quer[0]];
  // Three nested nodes: the slide carries the lift, and the lift carries the deck. Each can be
  // moved on its own and takes along what hangs below it.
  const hub = teil.kind("schlitten", [x, DACH, 0], BAU).kind("hub_buehne", [x, y, 0], BAU);
  // The column rises with the lift. Its foot at 2.4 m is 0.8 m below the roof, so after the full
  // lift of 0.7 m it still ends inside the workshop.
  hub.grob("stahl", walze(0.22, 2.4, y - 0.1, nah ? 10 : 5).nach(x));
  const deck = hub.kind("buehne", [x, y, 0], BAU).an(x, y);
  deck
    .grob("brett#9a7247", quader(-halb, halb, -0.06, 0, a, b))
    .grob(KRANFARBE, quader(-0.3, 0.3, -0.2, -0.06, a + 0.4, b));
  // Bench tops are 0.45 m above the deck, the same value as sitz_m, which is written out
  // separately; change both together.
  deck.fein(
    "holz_hell",
    [1.45, 2.05].map((z) => quader(-0.55, 0.55, 0.39, 0.45, -z - 0.17, -z + 0.17)),
  );
  // The first corner is repeated at the end to close the rail.
  const rund = (h: number) =>
    rohr(
      [
        [-halb, h, a],
        [-halb, h, b],
        [halb, h, b],
        [halb, h, a],
        [-halb, h, a],
      ],
      0.025,
      { n: 3 },
    );
  const pfosten = stufen(a, b, nah ? 5 : 2).flatMap((z) =>
    [-halb, halb].map((u) =>
      rohr(
        [
          [u, 0, z],
          [u, 0.95, z],
        ],
        0.022,
        { n: 3 },
      ),
    ),
  );
  // The middle rail belongs to the near model; in the far one a plain false is passed in its
  // place.
  aufgemalt(deck, KRANFARBE, rund(0.95), nah && rund(0.5), pfosten);
}

function rollenturm(teil: Teil, x: number, nah: boolean) {
  const { gurte, streben } = gitter(stehend(x, LADEBODEN, 0.4), stehend(x, 4.5, 0.2), nah ? 7 : 3, 0.04);
  aufgemalt(teil, KRANFARBE, gurte, streben);
  // Two nodes share one pivot at the tower top, so two separate movements can be applied to
  // everything above.
  const oben = teil.kind("arm", [x, 4.5, 0], BAU).kind("turm_oben", [x, 4.5, 0], BAU);
  for (const [etage, { y }] of Object.entries(ETAGEN)) {
    const arm = oben.kind(`arm_${etage}`, [x, y, 0], BAU);
    // The beam is centred 0.4 m below the wire height. Its top is then at 0.35 m and the roller's
    // underside at 0.34 m, which leaves 1 cm for turning.
    const traeger = y - 2 * ROLLE_R - 0.06;
    // Both masts stand on the same axis; the upper one is thinner, 0.08 against 0.13 m, and so
    // runs inside the lower.
    arm.grob("stahl", walze(etage === "trag" ? 0.08 : 0.13, 3.6, traeger, nah ? 8 : 4).nach(x));
    arm.grob(KRANFARBE, quader(x - 0.05, x + 0.05, traeger - 0.05, traeger + 0.05, -NACHBARGLEIS - 0.15, 0.15));
    // The far model has no roller nodes, although MONTAGEANGABEN still lists all four.
    for (const { name, quer } of nah ? ROLLEN.filter((rolle) => rolle.etage === etage) : []) {
      const ort = [x, y - ROLLE_R, -quer];
      // The bracket is fixed to the arm, outside the roller's faces at 0.04 m. The roller gets its
      // own node at the axle and can spin without it.
      arm.an(...ort).fein("eisen", quader(-0.03, 0.03, -ROLLE_R - 0.02, 0.03, 0.05, 0.07).beide());
      arm
        .kind(name, ort, BAU)
        .an(...ort)
        .grob("stahl_hell", walze(ROLLE_R, -0.04, 0.04, 10).quer())
        .fein("rad", quader(-0.14, 0.14, -0.02, 0.02, -0.045, 0.045));
    }
  }
}

export function montagewagen(teil: Teil, laenge: number, nah: boolean) {
  const mitte = laenge / 2;
  ladeflaeche(teil, 1.35, { von: KASTEN.von, bis: laenge - KASTEN.von });
  // The workshop starts 0.7 m behind the tower's axis, which clears the tower's foot of 0.4 m half
  // width.
  werkstatt(teil, mitte - TURM_X + 0.7, laenge - KASTEN.von - 0.05);
  // Roof rails for the slide: they begin 1.4 m ahead of its resting place and end 0.2 m past its
  // full travel of 4.1 m towards the rear.
  teil.beidseits.fein(
    "eisen",
    quader(mitte - BUEHNE.x - 1.4, mitte - BUEHNE.x + BUEHNE.schub + 0.2, DACH + 0.06, DACH + 0.14, 0.24, 0.32),
  );
  buehne(teil, mitte - BUEHNE.x, nah);
  rollenturm(teil, mitte - TURM_X, nah);
}
