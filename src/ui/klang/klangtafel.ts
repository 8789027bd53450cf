// Wie die Aufnahmen in `oeffentlich/klang/` gebaut sind. `werkzeuge/klang/` erzeugt sie nach dieser Tafel.

export interface Pfeifentafel {
  /** Zahl der Abfahrtspfiffe */
  abfahrt: number;
  /** je Aufnahme, von wann bis wann sie bläst */
  stoesse: Readonly<Record<string, readonly (readonly [vonS: number, bisS: number])[]>>;
}

interface Klangtafel {
  /** Sekunden vor dem Einsatz des Schlags */
  vorlauf_s: { fahrt: number; schwer: number; kurz: number };
  /** Aufnahmen je Schlagart */
  varianten: number;
  /** Abstand der Schläge bei der Aufnahme */
  periode_aufnahme_s: number;
  luftpumpe: { varianten: number; doppelhub_s: number };
  hall_skala?: number;
  gleisfeld?: { skala: number };
  rad?: { v_bezug_ms: number; abseits_m: number; nah_rollen_m: number; varianten: number };
  pfiffe: Pfeifentafel;
  luftpfiffe: Pfeifentafel;
  hupen: Pfeifentafel;
}

type Stoss = readonly [vonS: number, bisS: number];

/** Jeder Lokführer zieht anders: meist ein Ruf, manchmal ein kurzer vorweg oder hinterher. */
const RUFE: readonly (readonly Stoss[])[] = [
  [[0, 1.15]],
  [[0, 0.95]],
  [[0, 1.35]],
  [
    [0, 0.3],
    [0.48, 1.45],
  ],
  [[0, 1.05]],
  [
    [0, 0.9],
    [1.08, 1.34],
  ],
  [[0, 1.5]],
  [[0, 0.8]],
  [
    [0, 0.42],
    [0.6, 1.3],
  ],
  [[0, 1.22]],
];

/** Der lange Ruf vor dem Tunnel; die Handpfeife hält seine Mitte fest. */
const TUNNELRUF: readonly Stoss[] = [[0, 1.9]];

function rufe(art: string): Pfeifentafel {
  const abfahrt = RUFE.map((stoesse, i) => [`${art}_abfahrt_${i}`, stoesse] as const);
  return { abfahrt: RUFE.length, stoesse: Object.fromEntries([...abfahrt, [`${art}_tunnel_0`, TUNNELRUF]]) };
}

export const KLANGTAFEL: Readonly<Klangtafel> = {
  vorlauf_s: { fahrt: 0.02, schwer: 0.035, kurz: 0.012 },
  varianten: 6,
  periode_aufnahme_s: 0.26,
  luftpumpe: { varianten: 4, doppelhub_s: 1.05 },
  hall_skala: 0.08,
  gleisfeld: { skala: 0.15 },
  rad: { v_bezug_ms: 20.7, abseits_m: 8, nah_rollen_m: 15, varianten: 8 },
  pfiffe: rufe("pfiff"),
  luftpfiffe: rufe("luftpfiff"),
  hupen: rufe("hupe"),
};

export const RADKLANG = KLANGTAFEL.rad ?? { v_bezug_ms: 20.7, abseits_m: 8, nah_rollen_m: 15, varianten: 8 };
export const HALL_PEGEL = KLANGTAFEL.hall_skala ?? 0.08;
export const GLEISFELD_PEGEL = KLANGTAFEL.gleisfeld?.skala ?? 0.15;

const reihe = (name: string, anzahl: number) => Array.from({ length: anzahl }, (_, i) => `${name}_${i}`);

/** Alle Aufnahmen des Klangwerks; jede liegt als `<name>.ogg` bereit. */
export const AUFNAHMEN: readonly string[] = [
  "anfahrdampf",
  "kessel",
  "rad_rollen",
  "hall_tunnel",
  "raum_gleisfeld",
  ...["schlag_fahrt", "schlag_kurz", "schlag_schwer"].flatMap((art) => reihe(art, KLANGTAFEL.varianten)),
  ...reihe("stoss", RADKLANG.varianten),
  ...reihe("luftpumpe", KLANGTAFEL.luftpumpe.varianten),
  ...["pfiff", "luftpfiff", "hupe"].flatMap((art) => [...reihe(`${art}_abfahrt`, RUFE.length), `${art}_tunnel_0`]),
];
