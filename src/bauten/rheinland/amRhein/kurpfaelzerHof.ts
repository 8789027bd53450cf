/*
 * Paints a half-timbered farmstead 19 units wide in one of three layouts: gabled house with gate
 * and barn, house and barn under one roof, or gabled house with a long barn behind it. Colours and
 * the timber figure are drawn once and handed to the chosen layout. Two layouts share the same
 * gabled house and the slatted barn, and they add the barn's roof themselves because its width
 * differs.
 */
import { zeichneFensterreihe, zeichneGiebelabschluss, zeichneSchalung } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneFirstkamin } from "./daecher.ts";
import { BIBERSCHWANZ, SANDSTEIN_ROT } from "./farben.ts";
import { type Fachwerkwahl, zeichneFachwerkgeschoss, zeichneRustika } from "./mauern.ts";
import { waehleVariante } from "./wahl.ts";

const HAUSTUER = "#5e3a26";
const SCHEUNENTOR = "#5e4430";

interface Fachwerkhof {
  gefach: string;
  balken: string;
  sandstein: string;
  dach: string;
  holz: string;
  figur: Fachwerkwahl["figur"];
  licht: string;
}

/**
 * The ground floor spans 0 to 8.6, and the timbered storey above projects 0.2 on each side. The
 * chimney is painted first, so the gable covers its foot.
 */
function giebelhaus(s: Zeichenstift, { gefach, balken, sandstein, dach, figur, licht }: Fachwerkhof): Malschicht {
  const erdgeschoss = [
    zeichneRustika(s, 8.6, 3, sandstein, [0.75, 1.5, 2.25]),
    zeichneFensterreihe(s, [1.2, 6.3], 1.1, 1, 1.3, licht, { gewaende: "#8a5446" }),
    s.kasten(3.7, 0, 1.2, 2.3, HAUSTUER),
  ];
  // The infill stops flat at 8.6, the same height given as walm to the verge. The posts at 1 and
  // 7.6 end lower, at 7.3, because the gable narrows towards the top.
  const giebel = [
    s.eck(trapez(4.3, 9, 4.6, 5.7, 8.6), gefach),
    s.buendel(
      [
        [4.3, 5.7, 4.3, 8.6],
        ...senkrechte([1, 7.6], 5.7, 7.3),
        [0.6, 7.2, 8, 7.2],
        [1, 5.8, 4.3, 7.2],
        [7.6, 5.8, 4.3, 7.2],
      ],
      balken,
      0.15,
    ),
    zeichneFensterreihe(s, [2, 5.6], 5.95, 0.8, 1, licht),
  ];
  return [
    zeichneFirstkamin(s, 4.3, 10.6),
    erdgeschoss,
    zeichneFachwerkgeschoss(s, -0.2, 8.8, 3, 5.7, balken, gefach, licht, { figur }),
    giebel,
    zeichneGiebelabschluss(s, -0.2, 8.8, 5.7, 10.5, dach, { ueber: 0.45, walm: 8.6, first: 10.6 }),
  ];
}

/** Über dem Steinsockel trocknet der Tabak hinter Latten. */
function lattenscheune(
  s: Zeichenstift,
  { sandstein, holz }: Fachwerkhof,
  x: number,
  sockel: number,
  latten: number,
): Malschicht {
  // The caller must match the number of gaps to the width, as nothing clips them at the right end
  // of 19: 16 gaps from x 14 end at 14.2 + 15 * 0.3 = 18.7, and 30 from 9.5 end at 18.4.
  const fugen = senkrechte(
    zaehle(latten).map((k) => x + 0.2 + 0.3 * k),
    sockel + 0.1,
    6.1,
  );
  return [
    s.kasten(x, 0, 19 - x, sockel, sandstein),
    s.kasten(x, sockel, 19 - x, 6.2 - sockel, holz),
    s.buendel(fugen, "#00000040", 0.05),
    zeichneTraufschatten(s, x, 19, 6, 0.35),
  ];
}

function torhof(s: Zeichenstift, hof: Fachwerkhof): Malschicht {
  // The pillars cover 9.2 to 9.8 and 13.4 to 14, so the gate fits exactly between them and the
  // barn adjoins the right one. The balls sink slightly into the pillar: 3.6 - 0.32 lies below
  // 3.4.
  const pfeiler = [9.2, 13.4].map((x) => [
    s.kasten(x, 0, 0.6, 3.4, hof.sandstein),
    s.kreis(x + 0.3, 3.6, 0.32, hof.sandstein),
  ]);
  const tor = [zeichneSchalung(s, 9.8, 13.4, 0, 2.6, hof.holz), s.strich(11.6, 0, 11.6, 2.6, "#00000050", 0.8)];
  return [
    lattenscheune(s, hof, 14, 2.6, 16),
    zeichneTraufdach(s, 13.8, 19.4, 6.15, 10, hof.dach),
    pfeiler,
    tor,
    giebelhaus(s, hof),
  ];
}

function einhaus(s: Zeichenstift, { gefach, balken, sandstein, dach, holz, figur, licht }: Fachwerkhof): Malschicht {
  // The barn precedes the house because the upper storey projects to 10.7, past the barn wall at
  // 10.5.
  const scheune = [
    s.kasten(10.5, 0, 8.5, 2.8, sandstein),
    zeichneSchalung(s, 10.5, 19, 2.8, 5.7, holz, 0.3, "#00000030"),
    zeichneSchalung(s, 12.4, 15.6, 0, 3.6, SCHEUNENTOR, 0.4),
    s.kasten(16.6, 0, 1.1, 2.1, SCHEUNENTOR),
  ];
  // The door is painted over the finished ground-floor framing and stands on the plinth at 0.8;
  // ohne names the field at the door.
  const haus = [
    s.kasten(0, 0, 10.5, 0.8, sandstein),
    zeichneFachwerkgeschoss(s, 0, 10.5, 0.8, 3.2, balken, gefach, licht, { figur, jedes2: true, ohne: [4] }),
    s.kasten(4.4, 0.8, 1.1, 2.2, HAUSTUER),
    zeichneFachwerkgeschoss(s, -0.2, 10.7, 3.2, 5.7, balken, gefach, licht, { figur }),
  ];
  // A single shadow and roof span both parts, which ties the shared eaves to 5.7, the top of the
  // storey and of the boarding.
  return [
    scheune,
    haus,
    zeichneTraufschatten(s, -0.2, 19, 5.7, 0.35),
    zeichneTraufdach(s, -0.6, 19.4, 5.65, 10.4, dach, { walm: 1.4, kr: 9 }),
    zeichneHofkamin(s, 3.6, 9.4, 0.55, 1.5),
  ];
}

function hakenhof(s: Zeichenstift, hof: Fachwerkhof): Malschicht {
  // The barn gate is 2.8 high, just like the plinth, so it ends where the slats begin. The house
  // comes last and overlaps the left edge of the barn roof.
  return [
    lattenscheune(s, hof, 9.5, 2.8, 30),
    s.kasten(12, 0, 3, 2.8, SCHEUNENTOR),
    zeichneTraufdach(s, 9.2, 19.4, 6.15, 10.4, hof.dach),
    giebelhaus(s, hof),
  ];
}

export const zeichneKurpfaelzerFachwerkhof = hofzeichner("k-kurpfaelzer-hof", 19, (s, licht, zufall) => {
  const hof: Fachwerkhof = {
    licht,
    gefach: waehleAus(zufall, ["#ece6d8", "#efe2c8", "#e9e2d4", "#e8d6c4"]),
    balken: waehleAus(zufall, ["#5a3626", "#4a3222", "#7a3a28"]),
    sandstein: waehleAus(zufall, SANDSTEIN_ROT),
    dach: waehleAus(zufall, BIBERSCHWANZ),
    holz: waehleAus(zufall, ["#7e5c3e", "#6e5a44", "#5d4a36"]),
    figur: zufall() < 0.6 ? "mann" : "kreuz",
  };
  // The layout is drawn after the colours, and the list order decides which index gives which
  // farmstead.
  return [torhof, einhaus, hakenhof][waehleVariante(zufall)](s, hof);
});
