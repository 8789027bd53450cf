// Was der Handel von der gemeinsamen Welt braucht. Der Onlinedienst hängt sich ein; ohne ihn spielt jeder für sich,
// und keine dieser Fragen geht hinaus.
import type { Abholung } from "../../zug/spielzustand.ts";
import type { Bahnhofsvorrat } from "../../zug/waren/vorrat.ts";

/** Antwort des Dienstes; kein Feld von `j` ist sicher. */
export interface Weltantwort {
  status: number;
  j: Readonly<Record<string, unknown>>;
}

export interface Lagerstand {
  lager: Bahnhofsvorrat;
  stand_unix: number;
}

/** Was der Dienst über einen Warenauftrag weiß. */
export interface Auftragswelt {
  genommen?: boolean;
  reserviert?: { bisMs: number; name: string; eigen?: boolean } | null;
  verpasst?: boolean;
}

export interface Werkstand {
  kaufen?: Record<string, number>;
  zusatz?: Record<string, number>;
  auftraege: Record<string, Auftragswelt>;
}

export interface Personentafel {
  spieler: string[];
  abholungen: Record<string, Abholung>;
  ueberweisen: { ichKm: number; empfaenger: string[] } | null;
}

export interface Handelsauftrag {
  id: string;
  liefern?: boolean;
}

interface Kontogesellschaft {
  id: number;
  seit_ms?: number;
}

/** Wer an einem Abschnitt die Fahrleitung baut. */
export interface Elektrosperre {
  ok: boolean;
  meins: boolean;
  von: string;
  restMs: number;
}

interface Weltdienst {
  /** ob gerade in der gemeinsamen Welt gespielt wird */
  handelt(): boolean;
  /** Name des angemeldeten Kontos */
  kontoName(): string | null;
  /** Gesellschaft des angemeldeten Kontos */
  kontoGesellschaft(): Kontogesellschaft | null;
  holeLager(bahnhof: string): Promise<Bahnhofsvorrat | null>;
  holeLagerstand(orte: string[]): Promise<Record<string, Lagerstand | null> | null>;
  holeLagerVon(orte: string[]): Promise<Record<string, Bahnhofsvorrat | null> | null>;
  holeWarenStand(orte: string[]): Promise<Record<string, Werkstand | null> | null>;
  holePersonenTafel(bahnhof: string): Promise<Personentafel | null>;
  sendeHandel(
    art: string,
    bahnhof: string,
    gut: string,
    menge: number,
    auftrag?: Handelsauftrag,
  ): Promise<Weltantwort | null>;
  meldeFahrt(art: string, bahnhof: string): Promise<boolean>;
  reserviereAuftrag(bahnhof: string, auftrag: string): Promise<{ ok: boolean; bisMs?: number; fehler?: string }>;
  sendeUeberweisung(bahnhof: string, an: string, euro: number): Promise<{ ok?: true; fehler?: string } | null>;
  gesellschaftsLagerAnfrage(anfrage: Readonly<Record<string, unknown>>): Promise<Weltantwort | null>;
  gesellschaftsBauteileAnfrage(anfrage: Readonly<Record<string, unknown>>): Promise<Weltantwort | null>;
  elektroSperreAnfrage(paar: string, art?: "anmelden" | "fragen" | "frei"): Promise<Elektrosperre | null>;
}

const niemand = async () => null;

const ALLEIN: Readonly<Weltdienst> = {
  handelt: () => false,
  kontoName: () => null,
  kontoGesellschaft: () => null,
  holeLager: niemand,
  holeLagerstand: niemand,
  holeLagerVon: niemand,
  holeWarenStand: niemand,
  holePersonenTafel: niemand,
  sendeHandel: niemand,
  meldeFahrt: async () => false,
  reserviereAuftrag: async () => ({ ok: false }),
  sendeUeberweisung: niemand,
  gesellschaftsLagerAnfrage: niemand,
  gesellschaftsBauteileAnfrage: niemand,
  elektroSperreAnfrage: niemand,
};

/** Immer über dieses Objekt rufen: der Dienst kann sich auch später einhängen. */
export const weltdienst: Weltdienst = { ...ALLEIN };

export function verbindeWeltdienst(dienst: Partial<Weltdienst>): void {
  Object.assign(weltdienst, dienst);
}

export function trenneWeltdienst(): void {
  Object.assign(weltdienst, ALLEIN);
}
