// Wie die sieben Personenwagen aussehen; Maße in Zeicheneinheiten.
import { type Personenwagenart, RADSTAND_M } from "../../../zug/wagen/wagenmasse.ts";
import { BEIDSEITS, ZEICHEN_EINHEITEN_JE_METER } from "../../fahrzeug/formen.ts";
import { WAGENRAD_R } from "../masse.ts";

export interface Anstrich {
  unten: string;
  oben: string;
  leiste: string;
  /** Goldene Zierlinien */
  zier?: string;
}

/** Ein Abschnitt des Wagens: `anzahl` Abteile mit eigener Tür oder ein Raum mit `fenster` Fenstern. */
export interface Wagenabschnitt {
  /**
   * Left out, it counts as 3 when compartments are divided up.
   */
  klasse?: 1 | 2 | 3;
  kueche?: boolean;
  speise?: boolean;
  /**
   * Read for an abteilwagen, where fenster has no effect; in other cars fenster counts and anzahl
   * does not.
   */
  anzahl?: number;
  fenster?: number;
  /** Breite der Fenster gegenüber den übrigen */
  breit?: number;
  /**
   * Windows move together two by two, with a narrow pillar inside the pair and a wide one between
   * pairs.
   */
  paare?: boolean;
}

/**
 * Describes one type of car for both the wall plan and the running gear. buehne shortens the side
 * wall at both ends, while vorraum lies inside the wall and only moves the windows inwards. If
 * drehgestelle is given, achsen is ignored.
 */
export interface Wagenansicht {
  anstrich: Anstrich;
  abteile: readonly Wagenabschnitt[];
  abteilwagen?: boolean;
  /** Tiefe der offenen Plattformen */
  buehne?: number;
  /** Länge der geschlossenen Einstiegsräume */
  vorraum?: number;
  oberlicht?: boolean;
  faltenbalg?: boolean;
  /**
   * Number of roof lamps in cars without separate compartments. With compartments there is one
   * lamp for each, whatever is entered here.
   */
  laternen?: number;
  schrift?: string;
  /** Feste Achsen, ab der Wagenmitte */
  achsen?: readonly number[];
  /**
   * abstand runs between the centres of the two bogies, radstand between the two axles of one
   * bogie, both in drawing units.
   */
  drehgestelle?: { abstand: number; radstand: number };
  sprengwerk?: boolean;
}

/**
 * Both dining cars share this object, so a change of colour affects the two alike.
 */
const SPEISEWAGEN_ANSTRICH: Anstrich = { unten: "#8a5229", oben: "#8a5229", leiste: "#45250f", zier: "#d4b05a" };

/**
 * The table holds metres, while the drawing needs its own units.
 */
const radstand = (art: Personenwagenart) => RADSTAND_M[art] * ZEICHEN_EINHEITEN_JE_METER;
/**
 * Offsets from the middle of the car: a wheelbase of 40 units gives -20 and 20.
 * personenwagenAchsen adds half the car length later.
 */
const zweiAchsen = (art: Personenwagenart) => [-radstand(art) / 2, radstand(art) / 2];
const dreiAchsen = (art: Personenwagenart) => [-radstand(art) / 2, 0, radstand(art) / 2];

/**
 * The Record type demands an entry for each Personenwagenart, so a new type of car fails to
 * compile until its view is added. The order of abteile is the order along the car, and the index
 * there serves as the section number in the wall plan.
 */
export const PERSONENWAGEN_ANSICHT: Readonly<Record<Personenwagenart, Wagenansicht>> = {
  zweiachser3: {
    anstrich: { unten: "#74492c", oben: "#74492c", leiste: "#3c2415" },
    abteilwagen: true,
    abteile: [{ klasse: 3, anzahl: 5 }],
    laternen: 5,
    achsen: zweiAchsen("zweiachser3"),
  },
  zweiachser23: {
    anstrich: { unten: "#3e5a42", oben: "#d8cca6", leiste: "#26382a" },
    abteilwagen: true,
    abteile: [
      { klasse: 2, anzahl: 2 },
      { klasse: 3, anzahl: 3 },
    ],
    laternen: 5,
    achsen: zweiAchsen("zweiachser23"),
  },
  dreiachser: {
    anstrich: { unten: "#3e5a42", oben: "#3e5a42", leiste: "#26382a" },
    buehne: 7,
    abteile: [{ klasse: 3, fenster: 8 }],
    laternen: 3,
    achsen: dreiAchsen("dreiachser"),
  },
  vierachser: {
    anstrich: { unten: "#5c2b20", oben: "#5c2b20", leiste: "#33160f", zier: "#c9a64a" },
    vorraum: 10,
    abteile: [
      { klasse: 1, fenster: 3, breit: 1.2 },
      { klasse: 2, fenster: 6 },
    ],
    oberlicht: true,
    drehgestelle: { abstand: 108, radstand: radstand("vierachser") },
    sprengwerk: true,
  },
  dzug: {
    anstrich: { unten: "#2c4535", oben: "#2c4535", leiste: "#18281e", zier: "#c9a64a" },
    vorraum: 10,
    faltenbalg: true,
    abteile: [
      { klasse: 1, fenster: 6, paare: true, breit: 1.1 },
      { klasse: 2, fenster: 8, paare: true },
    ],
    oberlicht: true,
    drehgestelle: { abstand: 124, radstand: radstand("dzug") },
    sprengwerk: true,
  },
  speise3: {
    anstrich: SPEISEWAGEN_ANSTRICH,
    buehne: 7,
    abteile: [
      { kueche: true, fenster: 2, breit: 0.6 },
      { speise: true, fenster: 5, breit: 1.3 },
    ],
    schrift: "Speisewagen",
    laternen: 2,
    achsen: dreiAchsen("speise3"),
  },
  speise4: {
    anstrich: SPEISEWAGEN_ANSTRICH,
    vorraum: 10,
    faltenbalg: true,
    abteile: [
      { kueche: true, fenster: 4, breit: 0.6 },
      { speise: true, fenster: 7, breit: 1.4 },
    ],
    oberlicht: true,
    schrift: "Speisewagen",
    drehgestelle: { abstand: 134, radstand: radstand("speise4") },
    sprengwerk: true,
  },
};

/**
 * Position along the car and radius of one wheel, measured from the front end rather than from the
 * middle.
 */
export interface Wagenrad {
  x: number;
  r: number;
  /** Nummer des Drehgestells; -1 bei festen Achsen */
  gestell: number;
}

/**
 * Bogie wheels are smaller than the fixed ones, which use WAGENRAD_R.
 */
const DREHGESTELLRAD_R = 4.6;

/**
 * Turns offsets from the middle into positions along the car. A view with neither kind of axle
 * gives an empty list.
 */
export function personenwagenAchsen({ achsen = [], drehgestelle }: Wagenansicht, laenge: number): Wagenrad[] {
  if (!drehgestelle) return achsen.map((x) => ({ x: laenge / 2 + x, r: WAGENRAD_R, gestell: -1 }));
  // The final halving serves all three lengths at once. With laenge 200, abstand 108 and radstand
  // 20 the wheels stand at 36, 56, 144 and 164, the first two in bogie 0 and the last two in bogie
  // 1.
  return BEIDSEITS.flatMap((ende, gestell) =>
    BEIDSEITS.map((seite) => ({
      x: (laenge + ende * drehgestelle.abstand + seite * drehgestelle.radstand) / 2,
      r: DREHGESTELLRAD_R,
      gestell,
    })),
  );
}
