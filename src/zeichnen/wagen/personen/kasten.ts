// Der Kasten eines Personenwagens, von innen nach außen: Gegenwand, Reisende, Seitenwand, Glas, Türen, Dach.
import { schildSpiegel, zeichneSchrift } from "../../fahrzeug/beschriftung.ts";
import { zeichneFahrgaeste } from "../../fahrzeug/fahrgaeste.ts";
import { holeDaempfung, schattiere } from "../../fahrzeug/farben.ts";
import {
  feld,
  feldweg,
  gelocht,
  gruppe,
  gruppeMit,
  mittig,
  type Paar,
  reihe,
  wiederhole,
} from "../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../fahrzeug/palette.ts";
import { flaeche, stumpf } from "../../fahrzeug/stile.ts";
import { KASTEN_ANFANG, WAGENBODEN_Y } from "../masse.ts";
import { feineLinie, hochweg, kraeftig, querweg, wege } from "../striche.ts";
import type { Wagenfarben } from "../wagenfarben.ts";
import type { Wagenansicht } from "./ansichten.ts";
import {
  type Aufriss,
  abteilmitte,
  FENSTER_OBEN,
  FENSTERBANK,
  fensterspanne,
  planeAufriss,
  WAND_OBEN,
} from "./aufriss.ts";
import { zeichnePersonendach } from "./dach.ts";
import { zeichneBremsspindel, zeichneBuehnengelaender, zeichneFaltenbalg, zeichneWagentuer } from "./einstiege.ts";
import { type Kastenfarben, kastenfarben, zeichneGegenwand, zeichneVerglasung } from "./fenster.ts";

/**
 * Heights are negative upwards throughout the body, so this value lies above the rails.
 */
const SITZ_Y = -17.7;

interface Anschrift {
  text: string;
  x: number;
}

/**
 * The lettering exists only if the view names a text and the plan has at least one dining window.
 * It sits at the middle of the span those windows cover: a span from 40 to 70 puts it at x = 55.
 */
function anschriftVon({ schrift }: Wagenansicht, { fenster }: Aufriss): Anschrift | null {
  const speiseraum = fensterspanne(fenster.filter(({ raum }) => raum.speise));
  return schrift && speiseraum ? { text: schrift, x: (speiseraum[0] + speiseraum[1]) / 2 } : null;
}

function zeichneSeitenwand(
  { von, bis, fenster }: Aufriss,
  oeffnungen: readonly Paar[],
  anschrift: Anschrift | null,
  k: Kastenfarben,
) {
  // The window outlines are joined into one path string and appended to the wall outline further
  // down, so they become holes in the same shape and the seats behind stay visible.
  const loecher = reihe(oeffnungen.map(([links, rechts]) => feldweg(links, rechts, FENSTER_OBEN, FENSTERBANK)));
  // Slicing off the first window makes `i` point at the left neighbour. A window at 10 with width
  // 4 followed by one at 16 gives a joint at (10 + 4 + 16) / 2 = 15. The windows must therefore be
  // ordered from left to right.
  const pfeiler = fenster.slice(1).map(({ x }, i) => (fenster[i].x + fenster[i].b + x) / 2);
  // Joints near the lettering are dropped so that no line runs through the text. Ten letters keep
  // 1.1 * 10 + 1.5 = 12.5 units free on either side of the centre.
  const fugen = [von + 0.3, ...pfeiler, bis - 0.3].filter(
    (x) => !anschrift || Math.abs(x - anschrift.x) > 1.1 * anschrift.text.length + 1.5,
  );
  // The lower colour fills the whole wall first and the upper colour is laid over it down to just
  // below the sill. Both fills need the same holes, otherwise one of them would close the windows
  // again.
  return reihe(
    gelocht(feldweg(von, bis, WAND_OBEN, WAGENBODEN_Y) + loecher, flaeche(k.unten)),
    feld(von, bis, WAND_OBEN, WAGENBODEN_Y, kraeftig("none")),
    gelocht(feldweg(von, bis, WAND_OBEN, FENSTERBANK + 0.6) + loecher, flaeche(k.oben)),
    feld(von, bis, -22, -21.4, flaeche(k.leiste)),
    feld(von, bis, -34.6, -34.1, flaeche(k.leiste, 0.8)),
    feld(von, bis, -14.2, WAGENBODEN_Y, flaeche(k.leiste)),
    wege(
      fugen.map((x) => hochweg(x, -21.2, -14.2)),
      stumpf(k.leiste, 0.4, 0.8),
    ),
    wege(
      fugen.map((x) => hochweg(x + 0.25, -21.2, -14.2)),
      stumpf(schattiere(k.unten).licht, 0.14, 0.5),
    ),
    feineLinie(von + 0.3, -35.7, bis - 0.3, -35.7, schattiere(k.oben).licht, 0.2, 0.6),
    k.zier &&
      wege(
        [-33.6, -21.5, -14.8].map((y) => querweg(von + 0.6, bis - 0.6, y)),
        stumpf(k.zier, 0.18, 0.8),
      ),
  );
}

function zeichneAnschrift({ text, x }: Anschrift, k: Kastenfarben): string {
  const schrift = zeichneSchrift(x, -16.9, 2.8, text, k.gold, ' letter-spacing="0.35"');
  return gruppeMit(`class="wagenschrift"${schildSpiegel(x)}`, schrift);
}

/** Römisch: ein goldener Balken je Klasse. */
function zeichneKlassenziffern(ansicht: Wagenansicht, { abteile, fenster }: Aufriss, k: Kastenfarben): string {
  // Centres the bars on `x`: class 3 puts them at -0.9, 0 and +0.9, class 2 at -0.45 and +0.45.
  const ziffer = (x: number, klasse: number) =>
    gruppe(
      "klasse",
      wiederhole(klasse, (i) => mittig(x + 0.9 * (i - (klasse - 1) / 2), -20.2, 0.4, 2.2, flaeche(k.gold))),
    );
  if (ansicht.abteilwagen) return reihe(abteile.map((abteil) => ziffer(abteilmitte(abteil), abteil.klasse)));
  return reihe(
    ansicht.abteile.map(({ klasse }, nummer) => {
      // The assertion relies on each compartment of the view owning at least one window in the
      // plan, even one without a class, because the span is unpacked before the class is looked
      // at.
      const [von, bis] = fensterspanne(fenster.filter(({ abteil }) => abteil === nummer))!;
      return klasse && ziffer((von + bis) / 2, klasse);
    }),
  );
}

/** Die Ziffern in `kennung` wählen die Reisenden. */
export function zeichnePersonenkasten(
  ansicht: Wagenansicht,
  art: string,
  laenge: number,
  f: Tagesfarben,
  wf: Wagenfarben,
  gebremst: boolean,
  kennung: string,
): string {
  const { buehne = 0 } = ansicht;
  const aufriss = planeAufriss(ansicht, laenge);
  const k = kastenfarben(ansicht.anstrich, f, wf);
  const anschrift = anschriftVon(ansicht, aufriss);
  // Only windows of rooms with a class get a back wall, passengers and a hole in the side wall.
  // The glazing further down runs over all windows, including those without a hole.
  const sitzfenster = aufriss.fenster.filter(({ raum }) => raum.klasse);
  const oeffnungen = sitzfenster.map(({ x, b }): Paar => [x, x + b]);
  // Fifteen digits are the most a number is sure to hold exactly, hence the cut. The length of
  // `art` shifts the seed, so equal digits still give different seeds for kinds whose names differ
  // in length.
  const saat = Number(kennung.replace(/\D/g, "").slice(0, 15)) + 3.1 * art.length;
  const ende = laenge - KASTEN_ANFANG;
  // Later parts paint over earlier ones. The passengers must come before the side wall, which
  // crops them to the same `oeffnungen` they were placed in. The handbrake shows in one of two
  // places: without a platform the roof is told about it, with one the spindle stands 0.45 of the
  // platform depth in from the end, so 1.8 units for a depth of 4.
  return gruppe(
    "kasten personenwagen",
    ansicht.faltenbalg && [zeichneFaltenbalg(0.6, 2.4, f), zeichneFaltenbalg(laenge - 2.4, laenge - 0.6, f)],
    zeichneBuehnengelaender(KASTEN_ANFANG, aufriss.von, KASTEN_ANFANG + 0.35, f, wf),
    zeichneBuehnengelaender(aufriss.bis, ende, ende - 0.35, f, wf),
    sitzfenster.map((fenster) => zeichneGegenwand(fenster, k)),
    zeichneFahrgaeste(oeffnungen, SITZ_Y, holeDaempfung(f), saat),
    zeichneSeitenwand(aufriss, oeffnungen, anschrift, k),
    aufriss.fenster.map((fenster) => zeichneVerglasung(fenster, k)),
    anschrift && zeichneAnschrift(anschrift, k),
    aufriss.tueren.map((x) => zeichneWagentuer(x, aufriss.tuerBreite, f, k)),
    zeichneKlassenziffern(ansicht, aufriss, k),
    zeichnePersonendach(ansicht, aufriss, gebremst && !buehne, f, wf, k),
    gebremst && buehne > 0 && zeichneBremsspindel(ende - 0.45 * buehne, f),
  );
}
