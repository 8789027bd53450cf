// Reisende im Zug und am Bahnsteig: Felder und Methoden des Spielobjekts, die Regeln stehen in den Dateien daneben.
import type { Reisendenumsteiger } from "../../stand/online/dienst.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { reisendeRaus, reisendeRausKosten, reisendeVerlust } from "./entschaedigung.ts";
import {
  lokfuehrerAbfahrtS,
  reisendeFernHier,
  reisendeFernSumme,
  reisendeFuerAnzeige,
  reisendeHaltStand,
  reisendeImZug,
  reisendeVorschau,
  reisendeWartendHier,
} from "./reisendeauskunft.ts";
import {
  reisendeErgebnisZeigen,
  reisendeHaltSchluss,
  reisendeHaltWeiter,
  reisendeSchritt,
  reisendeSteigtEin,
  reisendeUmsteigen,
} from "./reisendehalt.ts";
import { reisendePlanen, stehenGeblieben } from "./reisendeplan.ts";
import {
  ausflugAnkunft,
  holeReisendeMeldungen,
  korrigiereEinstieg,
  reisendeAbgeholt,
  reisendeVorgemerkteZurueck,
  reisendeVormerken,
  reisendeWartend,
  uebernimmAbholungen,
  uebernimmFahrkarte,
  uebernimmUmsteiger,
  umsteigerAnkunft,
  umsteigerHier,
  vormerkungGescheitert,
  wenigerVorgemerkt,
  zurueckAufDenBahnsteig,
} from "./reisendetoepfe.ts";
import {
  bimmel,
  einstiegsPlan,
  fernZieleNeu,
  haeltFuerReisende,
  haltePlan,
  nochZuBringen,
  reisendenHalte,
  setzeHalteart,
  stationenDerFahrt,
  stationenVoraus,
  stationenVorausLage,
} from "./reisendeziele.ts";
import { amBahnsteigVon, reisendeAnBord, sitzwagen, sitzwagenAmBahnsteig, verteileReisende } from "./sitzwagen.ts";

/** Ein Bahnhof auf der Strecke. */
export interface Fahrtstation {
  key: string;
  startM: number;
  endM: number;
}

/** Was der Dienst von den Reisenden eines Bahnhofs erfahren soll. */
export interface Reisendenmeldung {
  bahnhof: string;
  /** Topf -> wie viele einsteigen wollen */
  nimm: Record<string, number>;
  gib: Record<string, number>;
  um: Reisendenumsteiger[];
}

export interface Reisendenbelohnung {
  schluessel: string;
  summe: string;
  kopf: string;
  detail: string;
  gut: boolean;
}

/** Mit Spielsekunde, bis zu der etwas gezeigt wird. */
type Befristet<T> = T & { bisS: number };

interface ReisendeFelder {
  /** während hier noch ein- und ausgestiegen wird, begann eine neue Fahrt */
  reisendeNeuesZiel: boolean;
  /** Ort des Zugs beim Laden des Spiels; null, sobald er fuhr */
  reisendeLadeM: number | null | undefined;
  /** Wagen mit Sitzen, für die der Halt geplant ist; null, solange das nach dem Laden niemand weiß */
  reisendeSitze: string | null;
  reisendeFuerServer: Reisendenmeldung[];
  /** am laufenden Halt Angekommene, für das Gedächtnis der Tipps */
  reisendeAngekommen: { anzahl: number; km: number; klasse: number }[];
  reisendeBelohnung: Befristet<Reisendenbelohnung> | null;
  reisendeMeldung: Befristet<{ text: string }> | null;
  stationenSpeicher: { segmente: readonly Streckensegment[]; zielM: number; liste: readonly Fahrtstation[] } | null;
}

export const reisendeFelder = (): ReisendeFelder => ({
  reisendeNeuesZiel: false,
  reisendeLadeM: undefined,
  reisendeSitze: null,
  reisendeFuerServer: [],
  reisendeAngekommen: [],
  reisendeBelohnung: null,
  reisendeMeldung: null,
  stationenSpeicher: null,
});

export const reisendeMethoden = {
  amBahnsteigVon,
  ausflugAnkunft,
  bimmel,
  einstiegsPlan,
  fernZieleNeu,
  haeltFuerReisende,
  haltePlan,
  holeReisendeMeldungen,
  korrigiereEinstieg,
  lokfuehrerAbfahrtS,
  nochZuBringen,
  reisendeAbgeholt,
  reisendeAnBord,
  reisendeErgebnisZeigen,
  reisendeFernHier,
  reisendeFernSumme,
  reisendeFuerAnzeige,
  reisendeHaltSchluss,
  reisendeHaltStand,
  reisendeHaltWeiter,
  reisendeImZug,
  reisendenHalte,
  reisendePlanen,
  reisendeRaus,
  reisendeRausKosten,
  reisendeSchritt,
  reisendeSteigtEin,
  reisendeUmsteigen,
  reisendeVerlust,
  reisendeVorgemerkteZurueck,
  reisendeVormerken,
  reisendeVorschau,
  reisendeWartend,
  reisendeWartendHier,
  setzeHalteart,
  sitzwagen,
  sitzwagenAmBahnsteig,
  stationenDerFahrt,
  stationenVoraus,
  stationenVorausLage,
  stehenGeblieben,
  uebernimmAbholungen,
  uebernimmFahrkarte,
  uebernimmUmsteiger,
  umsteigerAnkunft,
  umsteigerHier,
  verteileReisende,
  vormerkungGescheitert,
  wenigerVorgemerkt,
  zurueckAufDenBahnsteig,
};
