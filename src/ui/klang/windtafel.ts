// Wie der Wind in der Luft, im Laub, in Nadeln und in kahlen Ästen klingt: Terzpegel je Windstärke.

/** Proben der Schleifen je Sekunde */
export const WIND_TAKT = 24_000;

/**
 * `anheben` fills `anheb_db` in step with `TERZ_HZ`: 0 up to its start frequency, then rising over
 * two octaves to the full value. `anheben(1600, 5)` gives 2.4 dB at 3150 Hz and 5 dB from 6300 Hz
 * on.
 */
export interface Blattklang {
  /** Anhebung des Raschelns je Terz */
  anheb_db: readonly number[];
  flimmer_db: number;
  welle_db: number;
  /** wie sehr die Wellen auch die Höhen tragen */
  welle_spur: number;
  /** Rascheln je Sekunde */
  rate: number;
  hoehe_db: number;
  an_ms: number;
  ab_ms: number;
  /**
   * The one optional field. No step in the table sets it, so a reader must cope with undefined.
   */
  ausgleich_db?: number;
}

export interface Windstufe {
  kmh: number;
  /**
   * One value per entry of `TERZ_HZ`, matched by index. The values describe only the shape: 0 on
   * the plateau of the hump, negative on its slopes. Loudness comes from `pegel`.
   */
  terz_db: readonly number[];
  blatt?: Blattklang;
}

/**
 * `pegel` and `stufen` have separate wind speed grids, so an index in one says nothing about the
 * other: `luft` has five level points from 3 to 100 km/h but three steps from 10 to 60.
 */
export interface Windschicht {
  /**
   * Wind speed and level both rise from point to point, and the levels stay below 0 dB. Keep the
   * order when adding a point.
   */
  pegel: readonly (readonly [kmh: number, db: number])[];
  stufen: readonly Windstufe[];
}

/**
 * These names are the keys of `schichten`. Because that is a full Record, a new name does not
 * compile until the table has a layer for it.
 */
export type Schichtname = "luft" | "laub" | "nadel" | "kahl";

interface Windtafel {
  terz_hz: readonly number[];
  schichten: Readonly<Record<Schichtname, Windschicht>>;
  /**
   * Slow swings weigh most: 0.012 Hz, about 83 s per swing, has weight 1, while 0.5 Hz, or 2 s,
   * has 0.2. The weights add up to 3.2, so they are not shares of one.
   */
  boe_gewichte: readonly (readonly [hz: number, gewicht: number])[];
  baum_traege_s: number;
}

/**
 * Both helpers map over this list, so changing it changes the length of every `terz_db` and
 * `anheb_db` together. The top band of 10 kHz stays below 12 kHz, the highest frequency that loops
 * at `WIND_TAKT` can hold.
 */
const TERZ_HZ = [
  31.5, 40, 50, 63, 80, 100, 125, 160, 200, 250, 315, 400, 500, 630, 800, 1000, 1250, 1600, 2000, 2500, 3150, 4000,
  5000, 6300, 8000, 10000,
];

/** Ein Buckel um `mitteHz`, der nach unten und oben je Oktave abfällt. */
function terzen(mitteHz: number, hinabDb: number, hinaufDb: number, breiteOktaven: number): number[] {
  return TERZ_HZ.map((hz) => {
    const oktaven = Math.log2(hz / mitteHz);
    // Half the width on either side of the middle stays flat; only the octaves beyond it count.
    // With `terzen(500, 4, 6, 1.5)`, 1000 Hz lies one octave up, 0.25 past the plateau, and gets
    // -1.5 dB; 250 Hz lies as far down and gets -1 dB.
    const ab = Math.max(0, Math.abs(oktaven) - breiteOktaven / 2);
    return -Math.round(10 * ab * (oktaven < 0 ? hinabDb : hinaufDb)) / 10;
  });
}

/** Beim Rascheln schlagen Blätter aneinander: das hebt vor allem die Höhen. */
const anheben = (abHz: number, db: number) =>
  TERZ_HZ.map((hz) => Math.round(10 * db * Math.min(1, Math.max(0, Math.log2(hz / abHz) / 2))) / 10);

/**
 * In each layer with `blatt`, `welle_db` shrinks as the wind grows. The `nadel` steps set `rate`
 * to 0 but still fill in `hoehe_db`, `an_ms` and `ab_ms`, because the type demands them.
 */
export const WINDTAFEL: Readonly<Windtafel> = {
  terz_hz: TERZ_HZ,
  schichten: {
    luft: {
      pegel: [
        [3, -41],
        [10, -29],
        [30, -16],
        [60, -7],
        [100, -1],
      ],
      stufen: [
        { kmh: 10, terz_db: terzen(90, 3, 5.5, 1.5) },
        { kmh: 30, terz_db: terzen(140, 3, 5, 2) },
        { kmh: 60, terz_db: terzen(220, 3, 4.5, 2.5) },
      ],
    },
    laub: {
      pegel: [
        [4, -43],
        [10, -28],
        [20, -19],
        [40, -10],
        [80, -3],
      ],
      stufen: [
        {
          kmh: 10,
          terz_db: terzen(3200, 5, 5, 2),
          blatt: {
            anheb_db: anheben(1600, 5),
            flimmer_db: 2.5,
            welle_db: 3.5,
            welle_spur: 0.8,
            rate: 26,
            hoehe_db: 5,
            an_ms: 6,
            ab_ms: 30,
          },
        },
        {
          kmh: 30,
          terz_db: terzen(2200, 4, 5, 2.5),
          blatt: {
            anheb_db: anheben(1600, 4),
            flimmer_db: 2,
            welle_db: 3,
            welle_spur: 0.7,
            rate: 45,
            hoehe_db: 4,
            an_ms: 6,
            ab_ms: 26,
          },
        },
        {
          kmh: 60,
          terz_db: terzen(1500, 3.5, 4.5, 3),
          blatt: {
            anheb_db: anheben(1600, 3),
            flimmer_db: 1.5,
            welle_db: 2.5,
            welle_spur: 0.6,
            rate: 60,
            hoehe_db: 3,
            an_ms: 5,
            ab_ms: 22,
          },
        },
      ],
    },
    nadel: {
      pegel: [
        [5, -43],
        [10, -32],
        [20, -21],
        [40, -11],
        [80, -3],
      ],
      stufen: [
        {
          kmh: 10,
          terz_db: terzen(900, 5, 6, 1.5),
          blatt: {
            anheb_db: anheben(2000, 2),
            flimmer_db: 0.8,
            welle_db: 4,
            welle_spur: 1,
            rate: 0,
            hoehe_db: 2,
            an_ms: 10,
            ab_ms: 40,
          },
        },
        {
          kmh: 30,
          terz_db: terzen(1100, 5, 5.5, 1.8),
          blatt: {
            anheb_db: anheben(2000, 2),
            flimmer_db: 0.8,
            welle_db: 3.5,
            welle_spur: 1,
            rate: 0,
            hoehe_db: 2,
            an_ms: 10,
            ab_ms: 40,
          },
        },
        {
          kmh: 60,
          terz_db: terzen(1400, 4.5, 5, 2.2),
          blatt: {
            anheb_db: anheben(2000, 2),
            flimmer_db: 0.8,
            welle_db: 3,
            welle_spur: 0.9,
            rate: 0,
            hoehe_db: 2,
            an_ms: 10,
            ab_ms: 40,
          },
        },
      ],
    },
    kahl: {
      pegel: [
        [8, -47],
        [15, -33],
        [30, -20],
        [60, -10],
        [100, -4],
      ],
      stufen: [
        {
          kmh: 15,
          terz_db: terzen(500, 4, 6, 1.5),
          blatt: {
            anheb_db: anheben(1000, 4),
            flimmer_db: 0.5,
            welle_db: 4,
            welle_spur: 1,
            rate: 2,
            hoehe_db: 6,
            an_ms: 2,
            ab_ms: 14,
          },
        },
        {
          kmh: 35,
          terz_db: terzen(650, 4, 5.5, 1.8),
          blatt: {
            anheb_db: anheben(1000, 4),
            flimmer_db: 0.5,
            welle_db: 3.5,
            welle_spur: 1,
            rate: 5,
            hoehe_db: 5,
            an_ms: 2,
            ab_ms: 12,
          },
        },
        {
          kmh: 70,
          terz_db: terzen(900, 3.5, 5, 2.2),
          blatt: {
            anheb_db: anheben(1000, 3),
            flimmer_db: 0.5,
            welle_db: 3,
            welle_spur: 0.9,
            rate: 8,
            hoehe_db: 4,
            an_ms: 2,
            ab_ms: 12,
          },
        },
      ],
    },
  },
  boe_gewichte: [
    [0.012, 1],
    [0.04, 0.9],
    [0.11, 0.7],
    [0.3, 0.4],
    [0.5, 0.2],
  ],
  baum_traege_s: 2.4,
};
