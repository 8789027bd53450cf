// Die erste Fahrt eines neuen Spielers: Ware kaufen, zum nächsten Halt fahren, verkaufen. Jeder Rat folgt allein aus der
// Lage, darum stimmt er auch nach Umwegen und nach dem Neuladen.
import { rechneBremsVerzoegerung } from "../../lauf/bremse/bremsvermoegen";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand";
import type { Spiel } from "../../spiel/spiel";
import { euroText } from "../../zug/grund/texte";
import { SIGNAL_WARTEBEREICH_M } from "../../zug/strecke/signale";
import type { Modus } from "../start/ansichten";
import { type Geschaeft, halteVoraus, nimmtAb } from "./erstesGeschaeft";

export interface Fahrtlage {
  modus: Modus;
  /** Name des Bahnhofs, in dem der Zug steht */
  ort: string;
  kmh: number;
  entgleist: boolean;
  motorAn: boolean;
  heiztAn: boolean;
  /** wer jetzt abfährt, lässt Reisende stehen */
  steigenEin: boolean;
  gasProzent: number;
  bremseProzent: number;
  /** was geladen ist und nicht von hier stammt */
  ware: string | null;
  /** die Ware wurde hier gekauft */
  vonHier: boolean;
  hierGefragt: boolean;
  /** abgeladen wird nur ein Zug, der ganz am Bahnsteig stillsteht */
  amBahnsteig: "ja" | "zuKurz" | "zuWeit" | "rollt";
  /** der nächste Halt, der die Ware nimmt */
  halt: { name: string; distanzM: number } | null;
  /** ab hier sollte der Spieler bremsen, in m vor dem Halt */
  bremswegM: number;
  /** die nächste Stelle, für die der Zug zu schnell ist oder es gleich wird */
  langsam: { was: string; kmh: number; distanzM: number } | null;
  /** so weit vor dem Zug steht das nächste Signal auf Halt */
  rotesSignalM: number | null;
  /** der Zug ist auf dieser Fahrt entgleist und geborgen worden */
  geborgen: boolean;
  einnahmenEuro: number;
  ausgabenEuro: number;
}

export interface Rat {
  id: string;
  titel: string;
  text: string;
  ziel?: string;
  /** bleibt dabei zu sehen */
  neben?: string;
  /** geht nach so vielen Sekunden von selbst */
  dauerS?: number;
  /** der letzte Rat: was die Fahrt gebracht hat */
  gewinnEuro?: number;
}

const teil = (name: string) => `[data-teil="${name}"]`;
/** Ist das Menü offen, zeigt die Blase auf den Eintrag, sonst auf den Weg dorthin. */
const weg = (modus: Modus) =>
  `.hauptmenue-liste [data-modus="${modus}"], .menue [data-modus="${modus}"], ${teil("menue")}`;

const FAEHRT_KMH = 1;
const ROLLT_KMH = 15;
const AM_HALT_M = 250;
const VOR_DEM_HALT_M = 1500;
/** Ein Neuling bremst weder mit aller Kraft noch sofort. */
const BREMST_ANTEIL = 0.6;
const LIEST_S = 15;
/** So knapp unter einer Grenze wächst ein Zug unter Dampf noch hinein. */
const WARNT_UNTER_KMH = 5;

function rechneWeg({ zustand, eigenschaften }: Spiel, kmh: number): number {
  if (kmh < FAEHRT_KMH) return 0;
  const tempoMs = kmh / 3.6;
  return (
    tempoMs ** 2 / (2 * BREMST_ANTEIL * rechneBremsVerzoegerung(zustand, eigenschaften, 0, kmh)) + LIEST_S * tempoMs
  );
}

/** Grob genug, dass der Zettel nicht flimmert. */
const rundeWeg = (meter: number) => Math.max(10, Math.floor(meter / (meter > 100 ? 50 : 10)) * (meter > 100 ? 50 : 10));

function findeLangsameStelle({ vorschau }: Anzeigestand, kmh: number, bremswegM: number): Fahrtlage["langsam"] {
  let langsam: Fahrtlage["langsam"] = null;
  for (const { text, limitKmh, distanzM, imSegment } of vorschau) {
    if (!limitKmh || kmh < limitKmh - WARNT_UNTER_KMH || (!imSegment && distanzM > bremswegM)) continue;
    if (!langsam || limitKmh < langsam.kmh) langsam = { was: text, kmh: limitKmh, distanzM: imSegment ? 0 : distanzM };
  }
  return langsam;
}

function liesBahnsteig(spiel: Spiel): Fahrtlage["amBahnsteig"] {
  const { ok, vorM, zurueckM } = spiel.abladen();
  if (ok) return "ja";
  if (vorM !== undefined) return "zuKurz";
  return zurueckM !== undefined ? "zuWeit" : "rollt";
}

export function liesFahrtlage(spiel: Spiel, stand: Anzeigestand, modus: Modus): Fahrtlage {
  const { zugLadung, kaufBahnhof, statistik } = spiel.zustand;
  const ware = zugLadung.find(({ schutt }) => !schutt)?.gut ?? null;
  const ort = stand.stehtInBahnhof ? stand.bahnhofName : "";
  const kmh = Math.abs(stand.geschwindigkeitKmh);
  const bremswegM = rechneWeg(spiel, kmh);
  return {
    modus,
    ort,
    kmh,
    entgleist: stand.entgleist,
    motorAn: stand.motorAn,
    heiztAn: stand.sequenzLaeuft,
    steigenEin: (stand.reisende?.haltRestS ?? 0) > 0,
    gasProzent: stand.gashebelProzent,
    bremseProzent: stand.bremseProzent,
    ware,
    vonHier: ort !== "" && ort === kaufBahnhof,
    hierGefragt: ware !== null && ort !== "" && nimmtAb(ort, ware),
    amBahnsteig: liesBahnsteig(spiel),
    halt: ware === null ? null : (halteVoraus(spiel).find(({ name }) => name !== ort && nimmtAb(name, ware)) ?? null),
    bremswegM,
    langsam: findeLangsameStelle(stand, kmh, bremswegM),
    rotesSignalM: stand.signalHalt ? stand.signalDistanzM : null,
    geborgen: statistik.entgleisungen > 0,
    einnahmenEuro: statistik.einnahmenEuro,
    ausgabenEuro: statistik.ausgabenEuro,
  };
}

function rateAnfang({ modus, ort }: Fahrtlage, geschaeft: Geschaeft | null): Rat | null {
  if (!ort) return null;
  if (modus === "bahnhof") {
    const ware = geschaeft && `[data-ware="${geschaeft.gut}"]`;
    return {
      id: "kaufen",
      ziel: ware ? `${ware} .mengenwahl, ${ware}, ${teil("kaufen")}` : teil("kaufen"),
      titel: geschaeft ? `Kauf ${geschaeft.gut}` : "Kauf eine Ware",
      text: "Unter „Güter kaufen“ nimmst du einen Wagen voll. Den passenden Wagen hängt der Bahnhof selbst an.",
    };
  }
  const wohin = geschaeft
    ? `In ${geschaeft.halt}, dem nächsten Halt, fehlt ${geschaeft.gut}. Ein Wagen voll bringt dir dort etwa ${euroText(geschaeft.gewinnEuro).replace(",00", "")} Gewinn.`
    : "Was es hier billig gibt, fehlt anderswo. Damit verdienst du dein erstes Geld.";
  return {
    id: "willkommen",
    ziel: weg("bahnhof"),
    titel: `Willkommen in ${ort}`,
    text: `${wohin} Öffne das Menü und geh in den Bahnhof.`,
  };
}

function rateAbfahrt(lage: Fahrtlage): Rat | null {
  const { modus, motorAn, heiztAn, steigenEin, bremseProzent, gasProzent, ware, halt, vonHier } = lage;
  if (!halt && vonHier) {
    return {
      id: `falsch ${ware}`,
      ziel: modus === "bahnhof" ? undefined : weg("bahnhof"),
      titel: `${ware} braucht hier niemand`,
      text: "An deiner Strecke nimmt das keiner. Im Bahnhof gibst du es noch eine Stunde lang zum Kaufpreis zurück.",
    };
  }
  if (!halt) {
    return {
      id: "ziel",
      ziel: modus === "ziel" ? undefined : weg("ziel"),
      titel: `Wohin mit ${ware}?`,
      text: "Auf dieser Strecke nimmt es keiner. Auf der Karte wählst du ein neues Ziel: Goldene Punkte nehmen deine Ladung.",
    };
  }
  if (modus !== "fahrt") {
    return { id: "los", ziel: weg("fahrt"), titel: `${ware} ist geladen`, text: "Zurück in den Führerstand." };
  }
  if (heiztAn || steigenEin) return null;
  if (!motorAn) {
    return { id: "motor", ziel: teil("motor"), titel: "Die Lok anheizen", text: "„Zug an“, dann macht sie Dampf." };
  }
  if (bremseProzent > 0) {
    return {
      id: "bremse",
      ziel: teil("bremse"),
      neben: teil("vorschau"),
      titel: "Bremse lösen",
      text: "Zieh den roten Hebel ganz nach unten.",
    };
  }
  if (gasProzent === 0) {
    return {
      id: "gas",
      ziel: teil("gas"),
      neben: teil("vorschau"),
      titel: "Gas geben",
      text: "Schieb den goldenen Hebel langsam nach oben, und der Zug rollt an.",
    };
  }
  return null;
}

const VORZIEHEN: Rat = {
  id: "vorziehen",
  ziel: teil("gas"),
  neben: teil("vorschau"),
  titel: "Noch ein kleines Stück",
  text: "Handeln kannst du erst am Bahnsteig. Lös die Bremse und gib ganz wenig Gas.",
};

/** Wer an einem roten Signal vorbeifährt, zahlt mehr Strafe, als manche Ladung einbringt. */
function rateAmSignal(signalM: number, kmh: number, bremswegM: number): Rat | null {
  const steht = kmh < FAEHRT_KMH;
  if (steht && signalM <= SIGNAL_WARTEBEREICH_M) {
    return {
      id: "signal warten",
      ziel: teil("vorschau"),
      neben: teil("vorschau"),
      titel: "Warten am Signal",
      text: "Bleib stehen, bis das Signal Fahrt zeigt. Das dauert höchstens eine Minute.",
    };
  }
  if (steht && signalM < VOR_DEM_HALT_M) {
    return {
      ...VORZIEHEN,
      id: "signal vorziehen",
      text: `Fahrt gibt es erst, wenn du höchstens ${SIGNAL_WARTEBEREICH_M} m vor dem Signal stehst. Lös die Bremse und gib ganz wenig Gas.`,
    };
  }
  if (signalM > Math.max(SIGNAL_WARTEBEREICH_M, bremswegM)) return null;
  return {
    id: "signal",
    ziel: teil("bremse"),
    neben: teil("vorschau"),
    titel: "Signal auf Halt",
    text: `Nimm das Gas weg und halt kurz vor dem Signal in ${rundeWeg(signalM)} m. Vorbeifahren kostet Strafe.`,
  };
}

function rateUnterwegs(lage: Fahrtlage): Rat | null {
  const { modus, kmh, halt, bremswegM, langsam, rotesSignalM, gasProzent } = lage;
  if (modus !== "fahrt" || !halt) return null;
  const amSignal =
    rotesSignalM !== null && rotesSignalM < halt.distanzM ? rateAmSignal(rotesSignalM, kmh, bremswegM) : null;
  if (amSignal) return amSignal;
  if (kmh < FAEHRT_KMH && halt.distanzM < VOR_DEM_HALT_M) return VORZIEHEN;
  if (halt.distanzM > Math.max(AM_HALT_M, bremswegM)) {
    if (langsam) {
      const zuSchnell = kmh > langsam.kmh;
      const wo = langsam.distanzM > 0 ? `in ${rundeWeg(langsam.distanzM)} m` : "hier";
      return {
        id: `langsam ${langsam.was} ${zuSchnell}`,
        ziel: teil(zuSchnell ? "bremse" : "gas"),
        neben: teil("vorschau"),
        titel: `Höchstens ${langsam.kmh} km/h`,
        text: `${langsam.was} ${wo}. Nimm das Gas weg${zuSchnell ? " und brems, sonst entgleist der Zug" : ""}.`,
      };
    }
    if (kmh < ROLLT_KMH && gasProzent === 0) {
      return {
        id: "weiter",
        ziel: teil("gas"),
        neben: teil("vorschau"),
        titel: "Weiter geht es",
        text: "Lös die Bremse und gib wieder Gas.",
      };
    }
    return {
      id: "unterwegs",
      dauerS: 14,
      ziel: teil("vorschau"),
      neben: teil("vorschau"),
      titel: "Was vor dir liegt",
      text: `Behalte bis ${halt.name} diese Liste im Auge: Wird eine Zeile rot, bist du zu schnell.`,
    };
  }
  return {
    id: "anhalten",
    ziel: teil("bremse"),
    neben: teil("vorschau"),
    titel: `Gleich kommt ${halt.name}`,
    text: `Nimm das Gas weg und brems sanft. Der Bahnsteig endet in ${rundeWeg(halt.distanzM)} m.`,
  };
}

/** Im Bahnhof, aber noch nicht so, dass der Zug stehen bleibt und abladen kann. */
function rateHalten({ modus, ort, kmh, gasProzent, amBahnsteig }: Fahrtlage): Rat | null {
  // Wie weit er zurücksetzen muss, sagt die Liste selbst.
  if (modus !== "fahrt" || amBahnsteig === "zuWeit") return null;
  const ziehtAn = amBahnsteig === "rollt" && gasProzent > 0 && kmh < FAEHRT_KMH;
  if (amBahnsteig === "zuKurz" || ziehtAn) return VORZIEHEN;
  return {
    id: "anhalten",
    ziel: teil("bremse"),
    neben: teil("vorschau"),
    titel: `Halt in ${ort}`,
    text: "Nimm das Gas weg und brems, bis der Zug steht.",
  };
}

/** Was der Spieler jetzt tun soll; null, solange er es schon tut. */
export function waehleRat(lage: Fahrtlage, geschaeft: Geschaeft | null): Rat | null {
  const { modus, ort, ware, entgleist, vonHier, hierGefragt, einnahmenEuro, ausgabenEuro } = lage;
  if (entgleist) return null;
  if (ware === null) {
    if (einnahmenEuro <= 0) return rateAnfang(lage, geschaeft);
    const gewinnEuro = Math.round(einnahmenEuro - ausgabenEuro);
    return {
      id: "fertig",
      titel: gewinnEuro > 0 ? "Dein erster Gewinn!" : "Dein erster Verkauf!",
      text: "So fährt man Güter. Und so geht es weiter:",
      gewinnEuro,
    };
  }
  if (ort && hierGefragt && !vonHier) {
    if (lage.amBahnsteig !== "ja" || (modus === "fahrt" && lage.gasProzent > 0)) return rateHalten(lage);
    if (modus !== "bahnhof") {
      return {
        id: "angekommen",
        ziel: weg("bahnhof"),
        titel: `${ort}!`,
        text: `${lage.geborgen ? "Das Bergen war teuer, aber du bist da" : "Gut gefahren"}. Hier wartet man auf deine Ware: Öffne das Menü und geh in den Bahnhof.`,
      };
    }
    return {
      id: "verkaufen",
      ziel: teil("verkaufen"),
      titel: `Verkauf ${ware}`,
      text: "Klapp die Karte auf und verkauf alles.",
    };
  }
  return ort ? rateAbfahrt(lage) : rateUnterwegs(lage);
}
