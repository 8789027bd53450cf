// Was die Fahrphysik zwischen zwei Schritten behält und nie speichert. Nach dem Laden der Seite baut der erste
// Schritt aus den Anfangswerten alles Übrige auf.
import type { Sequenzschritt } from "../zug/lok/lokModelle.ts";
import type { Kette } from "./bewegung/kettenlauf.ts";
import type { Fahrregler } from "./lokfuehrer/fahrregler.ts";
import type { Wetter } from "./wetter/wetter.ts";

/** So groß, dass es „keine Grenze“ oder „gerade Strecke“ heißt. */
export const OHNE_GRENZE = 1e18;
/** Ein Zug, der schon so lange steht, hat sich gesetzt: Auch am Hang rollt er nicht gleich los. */
export const LANGE_GESTANDEN_S = 1e9;

/** Die engste Gefahr unter der Lok. */
interface Gefahrstelle {
  limitKmh: number;
  /** "zahnstange", "achslast" oder die Art des Hindernisses */
  art: string;
  stelleId?: string;
}

export interface Laufzustand {
  // Bewegung und Antrieb
  gesamtmasseKg: number;
  /** -1: der erste Schritt übernimmt die Stellung */
  reglerIst: number;
  dampfKraftN: number;
  motorkraftAktuellN: number;
  motorkraftMittelN: number;
  angezeigteKraftN: number;
  angezeigterSchlupf: boolean;
  kraftAnzeigeTimer: number;
  kurbelFaktor: number;
  treibWinkelRad: number;
  lokFaktor: number;
  umlegen?: { restS: number; nach: 1 | -1 };
  laufwerkRuhtS: number;
  kette?: Kette;

  // Schlupf und Haftung
  adhaesionsmultiplikator: number;
  schlupfAktiv: boolean;
  schlupfTimer: number;
  schlupfCooldown: number;
  treibGleiten?: "fest" | "zurueck";
  sandStaerke: number;
  sandNachlaufS: number;

  // Gleis unter dem Zug
  neigungswinkelGrad: number;
  kurvenRadiusM: number;
  kurvenRadiusLokM: number;
  streckenLimitKmh: number;
  hartLimitKmh?: number;
  gefahrStelle?: Gefahrstelle | null;
  kurvenGrenzeKmh?: number;
  zusatzWiderstandPromille: number;
  kurvenWiderstandPromille?: number;
  schneeKraftN?: number;
  zahnstangeUnterLok?: boolean;
  fahrdrahtUeberLok?: boolean;
  mauerAnstoss?: { id: string; beiM: number };
  gegenwindMs: number;
  /** der Bahnhof, in dem der fahrende Zug zuletzt stand */
  kommtAus?: string;

  // Bremsen; -1 wie beim Regler
  bremseLokIst: number;
  bremseWagenIst: number;
  bremseLuftIst?: number;
  bremseLuftLeitung?: number[];
  bremseLuftWagen?: number[];
  bremserVerzugS: number;
  bremserWeg: number[];
  lokBremskraftN: number;
  wagenBremskraftN: number;
  bremsLoesezeit?: { schluessel: string; s: number };

  // Signale
  signalHalt: string;
  signalDistanzM: number;
  signalWartenS: number;
  signalRotS?: number;
  freigegebeneSignale: number[];
  festeSignale?: Record<string, number>;
  signalStrecke?: string;

  // Entgleisung
  entgleisungsGrund: string | null;
  entgleisungsRumpeln: number;

  // An- und Abstellen
  sequenzLaeuft: boolean;
  sequenzTyp: "keine" | "start" | "stop";
  sequenzSchritte: Sequenzschritt[];
  sequenzStartUnix: number;
  sequenzSchrittIndex: number;
  sequenzFortschritt: number;

  // Kessel und Vorräte
  kesseldruckBar: number;
  kesselLok: string;
  dampfErzeugungKgS: number;
  dampfVerbrauchKgS: number;
  abdampfKgS: number;
  feuerGrenzeKgS: number;
  sicherheitsventil: boolean;
  abblasenKgS: number;
  /** zählt die Schaufeln von Hand; nach jeder qualmt der Schlot */
  nachgelegt: number;
  speisenKgS: number;
  gegendampfKgS?: number;
  pfeifeKgS?: number;
  pfeift?: boolean;
  wasserVerbrauchProS: number;
  kohleVerbrauchProS: number;
  wasserBedarfProS?: number;

  // Elektrischer Antrieb
  stromW?: number;
  stromEuroFahrt?: number;
  sicherungSchmelz?: number;
  sicherungDurchZaehler?: number;
  buegelAnZaehler?: number;
  buegelStehtS?: number;
  buegelNr?: number;

  // Personal, Wetter, Lokführer
  personalImWarmen?: boolean;
  wetter: Wetter | null;
  fahrregler?: Fahrregler;
  /** Der Lokführer hat noch an einem Mast zu tun, ehe der Zug wendet. */
  bautVorWende?: boolean;
}

export function erzeugeLauf(): Laufzustand {
  return {
    gesamtmasseKg: 0,
    reglerIst: -1,
    dampfKraftN: 0,
    motorkraftAktuellN: 0,
    motorkraftMittelN: 0,
    angezeigteKraftN: 0,
    angezeigterSchlupf: false,
    kraftAnzeigeTimer: 0,
    kurbelFaktor: 1,
    // hier ist der Kurbelfaktor genau 1: ein stehender Zug ruckt im ersten Schritt nicht
    treibWinkelRad: Math.asin(16 / Math.PI ** 2 - 1) / 2,
    lokFaktor: 1,
    laufwerkRuhtS: LANGE_GESTANDEN_S,
    adhaesionsmultiplikator: 1,
    schlupfAktiv: false,
    schlupfTimer: 0,
    schlupfCooldown: 0,
    sandStaerke: 0,
    sandNachlaufS: 0,
    neigungswinkelGrad: 0,
    kurvenRadiusM: OHNE_GRENZE,
    kurvenRadiusLokM: OHNE_GRENZE,
    streckenLimitKmh: OHNE_GRENZE,
    zusatzWiderstandPromille: 0,
    gegenwindMs: 0,
    bremseLokIst: -1,
    bremseWagenIst: -1,
    bremserVerzugS: 0,
    bremserWeg: [],
    lokBremskraftN: 0,
    wagenBremskraftN: 0,
    signalHalt: "",
    signalDistanzM: 0,
    signalWartenS: 0,
    freigegebeneSignale: [],
    entgleisungsGrund: null,
    entgleisungsRumpeln: 0,
    sequenzLaeuft: false,
    sequenzTyp: "keine",
    sequenzSchritte: [],
    sequenzStartUnix: 0,
    sequenzSchrittIndex: 0,
    sequenzFortschritt: 0,
    kesseldruckBar: -1,
    kesselLok: "",
    dampfErzeugungKgS: 0,
    dampfVerbrauchKgS: 0,
    abdampfKgS: 0,
    feuerGrenzeKgS: 0,
    sicherheitsventil: false,
    abblasenKgS: 0,
    nachgelegt: 0,
    speisenKgS: 0,
    wasserVerbrauchProS: 0,
    kohleVerbrauchProS: 0,
    wetter: null,
  };
}
