// Die Dateien der Wagen: jede Grundform nah und fern.
import { GUETERFORMEN } from "../../../src/welt3d/wagen/katalog/grundformen.ts";
import { wagenpaar } from "../../../src/welt3d/wagen/katalog/wagenkatalog.ts";
import { GUETERACHSEN, wagenEinheiten } from "../../../src/zeichnen/wagen/masse.ts";
import { BREMSERHAUS } from "../../../src/zug/wagen/gueterwagen.ts";
import { NORMALWAGEN_M, PERSONENWAGEN_LUEP_M, type Personenwagenart } from "../../../src/zug/wagen/wagenmasse.ts";
import type { Anstrich } from "../baukasten/farben.ts";
import { stufen } from "../baukasten/formen.ts";
import type { Modell, Stellung } from "../baukasten/modell.ts";
import { type Extras, Teil } from "../baukasten/teil.ts";
import { alsWagenmodell, ohneFeines } from "../baukasten/wagenmodell.ts";
import type { Modelldatei } from "../modelldatei.ts";
import { type Fahrgestell, fernesFahrgestell, nahesFahrgestell, wagenachsen } from "./fahrgestell.ts";
import { BREMSERSITZ, bremserhaus } from "./gueter/bremserhaus.ts";
import { plattformwagen, rungenwagen } from "./gueter/flachwagen.ts";
import { gedeckterWagen } from "./gueter/gedeckterWagen.ts";
import { offenerWagen } from "./gueter/offenerWagen.ts";
import { viehwagen } from "./gueter/viehwagen.ts";
import { personenwagen } from "./personen/personenwagen.ts";
import { personenriss } from "./personen/riss.ts";
import { depotwagen } from "./werk/depotwagen.ts";
import { KRANANGABEN, kranwagen } from "./werk/kranwagen.ts";
import { MONTAGEANGABEN, montagewagen } from "./werk/montagewagen.ts";

/**
 * A form is also a chassis description and is handed whole to the chassis builders. Its body is
 * added afterwards through `aufbau`, which runs once for the near and once for the far model.
 */
interface Grundform extends Fahrgestell {
  farben: Partial<Anstrich>;
  bremserhaus?: boolean;
  /** Gibt, was über die Maße hinaus in die Angaben des Modells kommt. */
  aufbau(teil: Teil, nah: boolean): Extras;
}

/**
 * Base colours for all wagons. A form's own `farben` are spread after them and win.
 */
const UNTEN: Partial<Anstrich> = {
  rahmen: "#2b2c2e",
  rad: "#36393b",
  reif: "#585a5b",
  stahl_matt: "#3d3f41",
  dach: "#6b675f",
};
/**
 * Wheel positions as shares of one turn; only the near model receives them.
 */
const UMDREHUNG = stufen(0, 1, 12).map((anteil): Stellung => [anteil, 1]);

const gestrichen = (holz: string, holz_hell: string, leiste: string) => ({ holz, holz_hell, leiste });
const ROTBRAUN = gestrichen("#743c2b", "#7d4330", "#4a271d");

/**
 * The keys must also exist in `GUETERFORMEN`, which supplies the name of each form.
 */
const GUETERWAGEN: Readonly<Record<string, [aufbau: (teil: Teil) => void, farben: Partial<Anstrich>]>> = {
  offen: [offenerWagen, gestrichen("#6c4130", "#764a36", "#35261f")],
  gedeckt: [gedeckterWagen, ROTBRAUN],
  flach: [rungenwagen, gestrichen("#66625a", "#7a6a52", "#38362f")],
  vieh: [viehwagen, gestrichen("#77583c", "#866647", "#3f2e21")],
  fass: [plattformwagen, gestrichen("#4f5a4a", "#586352", "#2c3229")],
};

/**
 * A brakeman's house lengthens the wagon and places the axles by its own wheelbase, centred: a
 * length of 10 with a wheelbase of 6 would give 2 and 8. Without the house the first axle comes
 * from the drawing, and the second mirrors it.
 */
function gueterwagen(kasten: (teil: Teil) => void, farben: Partial<Anstrich>, mitHaus = false): Grundform {
  const laenge = NORMALWAGEN_M + (mitHaus ? BREMSERHAUS.mehrLaengeM : 0);
  const ersteAchse = mitHaus ? (laenge - BREMSERHAUS.radstandM) / 2 : GUETERACHSEN[0] / 10;
  return {
    laenge,
    achsen: wagenachsen([ersteAchse, laenge - ersteAchse]),
    farben,
    bremserhaus: mitHaus,
    aufbau(teil) {
      kasten(teil);
      if (!mitHaus) return {};
      bremserhaus(teil);
      // The seat is given from the middle of the wagon with the front positive, as the axles are
      // in `baueWagen`.
      return { personen: { sitze: [[laenge / 2 - BREMSERSITZ.x, 0, BREMSERSITZ.y, 1]] } };
    },
  };
}

/**
 * Both works wagons share the signature of `kranwagen`: part, length and the near flag. The
 * drawing supplies the length, and the axles stand 1.7 m from either end.
 */
function bauwagen(schluessel: string, kasten: typeof kranwagen, angaben: Extras): Grundform {
  const laenge = wagenEinheiten(schluessel) / 10;
  return {
    laenge,
    achsen: wagenachsen([1.7, laenge - 1.7]),
    farben: ROTBRAUN,
    aufbau(teil, nah) {
      kasten(teil, laenge, nah);
      return angaben;
    },
  };
}

function reisewagen(art: Personenwagenart): Grundform {
  // Worked out once per form, so the near and far models rest on the same plan.
  const riss = personenriss(art);
  const { laenge, achsen, ansicht } = riss;
  return {
    laenge,
    achsen,
    personen: true,
    farben: ansicht.anstrich,
    aufbau: (teil, nah) => personenwagen(teil, riss, nah),
  };
}

/**
 * Each goods type appears twice, plain and with the ending `_bh` for the brakeman's house; the
 * works and passenger wagons appear once.
 */
function grundformen(): [string, Grundform][] {
  return [
    ...Object.entries(GUETERWAGEN).flatMap(([art, [kasten, farben]]): [string, Grundform][] => [
      [GUETERFORMEN[art], gueterwagen(kasten, farben)],
      [`${GUETERFORMEN[art]}_bh`, gueterwagen(kasten, farben, true)],
    ]),
    ["depotwagen", gueterwagen(depotwagen, gestrichen("#4d5a60", "#556369", "#2b3337"))],
    ["kranwagen", bauwagen("Kranwagen", kranwagen, KRANANGABEN)],
    ["montagewagen", bauwagen("Montagewagen", montagewagen, MONTAGEANGABEN)],
    ...(Object.keys(PERSONENWAGEN_LUEP_M) as Personenwagenart[]).map((art): [string, Grundform] => [
      `personen_${art}`,
      reisewagen(art),
    ]),
  ];
}

/**
 * Chassis first, then body, both into one fresh part. For the far model the builders get `nah` as
 * false, and `ohneFeines` then also strips what was added as fine detail.
 */
function baueWagen(form: Grundform, nah: boolean): Modell {
  const { laenge, achsen, bremserhaus: mitHaus = false } = form;
  const teil = new Teil("");
  (nah ? nahesFahrgestell : fernesFahrgestell)(teil, form);
  const angaben = form.aufbau(teil, nah);
  // Positions along the wagon are turned into distances from its middle: at a length of 10 an axle
  // at 2 becomes 3.
  const masse = { achsen: achsen.map(({ x, r }) => [laenge / 2 - x, r]), laenge_m: laenge, bremserhaus: mitHaus };
  // `angaben` is spread last, so an `aufbau` that returned its own `masse` would replace the one
  // computed here.
  return alsWagenmodell(nah ? teil : ohneFeines(teil), {
    extras: { masse, ...angaben },
    farben: { ...UNTEN, ...form.farben },
    ursprung: [laenge / 2, 0, 0],
    stellungen: nah ? UMDREHUNG : [],
    felder: ["gummi", "metall#6f7477"],
  });
}

/**
 * The forms are set up at once, but geometry is made only when `baue` is called, and anew on each
 * call.
 */
export const wagendateien = (): Modelldatei[] =>
  grundformen().flatMap(([name, form]) => [
    { name: wagenpaar(name).nah, baue: () => baueWagen(form, true) },
    { name: wagenpaar(name).fern, baue: () => baueWagen(form, false) },
  ]);
