// Die Farben, die ein Modell mitbringt, noch ohne Licht und Wetter.

const ROT = "#7a3024";
const SCHWARZ = "#1f1d1c";
const ELFENBEIN = "#b9b08c";

export const BOHLEN_ROT = ROT;

/** Ohne `fahrwerk` behalten Rahmen und Räder die Tagesfarben. */
export const BAHNFARBEN = {
  kpev: { lok: "#2f4a37", linie: ELFENBEIN, fahrwerk: ROT },
  bme: { lok: "#3d5a3c", linie: ELFENBEIN, fahrwerk: ROT },
  werk: { lok: "#262a2f", linie: "#c9a227", fahrwerk: "#2c2a2a" },
  baden: { lok: "#2c4232", linie: ELFENBEIN, fahrwerk: null },
  bayern: { lok: "#2f4a37", linie: ELFENBEIN, fahrwerk: null },
  plm: { lok: "#4f6b4b", linie: "#b4462e", fahrwerk: SCHWARZ },
  gotthard: { lok: "#2a2c30", linie: "#4a4d52", fahrwerk: SCHWARZ },
  js: { lok: "#25272a", linie: "#4a4d52", fahrwerk: SCHWARZ },
  scb: { lok: "#2d4a37", linie: ELFENBEIN, fahrwerk: ROT },
  uetliberg: { lok: "#35513d", linie: ELFENBEIN, fahrwerk: SCHWARZ },
  sachsen: { lok: "#394233", linie: ELFENBEIN, fahrwerk: ROT },
  marsch: { lok: "#3b4a33", linie: ELFENBEIN, fahrwerk: ROT },
} as const;

/** `lokDunkel`, `rahmen` und `rad` dürfen "palette" sein: dann bleibt die Tagesfarbe. */
export interface Modellfarben {
  lok?: string;
  lokDunkel?: string;
  schlot?: string;
  linie?: string;
  rahmen?: string;
  rad?: string;
  bohleRot?: string;
  speiche?: string;
  radLuecke?: string;
  reifen?: string;
  holz?: string;
  /** Anteil Messing im angelaufenen Metall der Armaturen */
  messingAusMetall?: number;
  weitere?: Readonly<Record<string, string>>;
  /** Gibt die Schlüssel name, nameHell und nameDunkel; zur Parade in `blank` werden sie poliert. */
  saetze?: Readonly<Record<string, { mittel: string; hell: string; dunkel: string; blank?: string }>>;
  /** Schlüssel, die einem anderen Schlüssel des umgefärbten Satzes folgen, oder feste Farben. */
  nachFarbmodell?: Readonly<Record<string, string>>;
}

export interface Anstrich {
  farbe?: keyof typeof BAHNFARBEN;
  farben?: Modellfarben;
  toene?: {
    kessel?: string;
    /** "lok" folgt dem Lack; mit null wählt jeder Dom selbst. */
    dom?: string | null;
    zylinder?: string;
    feuerbuechse?: string;
    radkasten?: string;
    rauch?: string;
    schlot?: string;
  };
}
