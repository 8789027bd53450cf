// Alles, was Fahransicht, Instrumente, Warnungen und das Bild der Welt vom laufenden Spiel sehen: ein flacher Satz,
// bei jedem Abruf frisch. Namen enden auf ihre Einheit; `Prozent` geht bis 100, `Anteil` bis 1.

import type { Bremsbild } from "../../lauf/bremse/bremsauskunft.ts";
import type { Laufzustand } from "../../lauf/laufzustand.ts";
import type { Bergungsangebot } from "../../lauf/schaden/bergung.ts";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import type { Baubild } from "../../zug/bau/baubild.ts";
import type { ElektroAusgeloest } from "../../zug/spielzustand.ts";
import type { Reisendenanzeige } from "../reisende/reisendeauskunft.ts";
import type { Betriebsschaden } from "./betriebsschaden.ts";
import type { Hinweis } from "./hinweis.ts";
import type { Schlotlage } from "./schlotlage.ts";

/** Das Feuer, wenn der Spieler selbst schaufelt. */
export interface Feuerlage {
  handfeuer: boolean;
  /** Feuerbett; 1 ist das normale, ohne Handfeuer immer */
  glutAnteil: number;
  schlacke: number;
}

/** "" harmlos; "wirkt": Gegendampf zehrt gerade an den Zylindern; "droht": er täte es, sobald der Regler aufgeht */
export type Gegendampflage = "" | "wirkt" | "droht";

export interface Elektrostand {
  /** Wicklung: jetzt, ab wann sie gedrosselt wird und höchstens */
  motorC: number;
  drosselnC: number;
  grenzeC: number;
  widerstandC: number;
  widerstandGrenzeC: number;
  fahrdraht: boolean;
  amNetz: boolean;
  buegel: "oben" | "unten" | "bewegt";
  leistungKw: number;
  stromA: number;
  spannungV: number;
  gangKmh: number;
  stromEuroFahrt: number;
  stufe: number;
  stufen: number;
  umrichter: boolean;
  nennA: number;
}

export interface Bergungsangebote {
  mitWagen: Bergungsangebot;
  ohneWagen: Bergungsangebot;
}

export interface BisHaltStand {
  an: boolean;
  geht: boolean;
  grund: string;
  /** "Strecke ab … unbekannt", wenn er nur darum nicht fährt */
  unbekannt?: string;
  /** Der Lokführer trifft die Tempi noch nicht. */
  lernt: boolean;
}

export interface Anzeigestand extends Schlotlage, Feuerlage {
  // Bewegung und Hebel
  /** mit Vorzeichen, vorwärts auf der Strecke positiv */
  geschwindigkeitKmh: number;
  kraftN: number;
  schlupf: boolean;
  gashebelProzent: number;
  reglerIstProzent: number;
  umlegenNach: 1 | -1 | null;
  fahrtrichtung: 1 | -1;
  zugkraftN: number;
  bremseProzent: number;
  lokBremskraftN: number;
  wagenBremskraftN: number;
  bremsWirkungProzent: number;
  bremsenImZug: Bremsbild;
  treibFest: boolean;
  /** je Fahrzeug die Verschiebung gegen die Lok */
  verbandVersatzM: number[] | null;
  gesamtmasseKg: number;
  neigungPromille: number;
  motorAn: boolean;
  steht: boolean;
  stehtInBahnhof: boolean;

  // Strecke und Geld
  streckeName: string;
  zielBahnhof: string;
  startBahnhof: string;
  positionM: number;
  streckenLaengeM: number;
  zielM: number;
  verbleibendM: number;
  reisezeitS: number;
  geldEuro: number;
  streckeAbgeschlossen: boolean;
  bahnhofName: string;
  fahrtNachRechts: boolean;

  // Vorräte
  wasserKg: number;
  kohleKg: number;
  wasserMaxKg: number;
  kohleMaxKg: number;
  wasserVerbrauchProS: number;
  kohleVerbrauchProS: number;
  sandstreuer: boolean;
  sandet: number;
  sandKg: number;
  sandMaxKg: number;

  // Warnungen und Vorfälle
  heimGrund: string;
  vorratAus: "kohle" | "wasser" | "";
  festgefahren: boolean;
  entgleist: boolean;
  entgleisungsGrund: string | null;
  rumpeln: number;
  entgleistAnteil: number;
  betriebsschaden: Betriebsschaden | null;
  untersuchungOffen: boolean;
  untersuchungRestS: number;
  bahnsteigHinweis: string;
  hinweis: Hinweis | null;
  lokZustandProzent: number;
  lokZustandWarnung: boolean;
  ausbesserungRestS: number;
  ausbesserungZielProzent: number;
  bergung: Bergungsangebote | null;
  rueckwaertsHinweis: string;
  fuehrerstandHinweis: string;
  personalWaermeProzent: number;
  aufwaermen: "bahnhof" | "unterwegs" | "";
  aufwaermenRestS: number;
  laubHier: number;

  // Dampf und Kessel
  kesseldruckBar: number;
  nenndruckBar: number;
  sicherheitsventil: boolean;
  sequenzLaeuft: boolean;
  sequenzTyp: Laufzustand["sequenzTyp"];
  sequenzBeschreibung: string;
  sequenzFortschritt: number;
  /** ab 1 gezählt */
  sequenzSchritt: number;
  sequenzSchritteGesamt: number;
  feuerStaerke: number;
  kesselAnteil: number | null;
  speist: boolean;
  vonHand: boolean;
  speisenAn: boolean;
  speiseOffenAnteil: number;
  kaeltegrad: number;
  startdauerS: number;
  abstelldauerS: number;
  ausgeloest?: ElektroAusgeloest["art"];
  gegendampf: Gegendampflage;
  /** null bei Dampfloks */
  elektro: Elektrostand | null;

  // Tempogrenzen und Lokführer
  tempolimitKmh: number;
  hoechstKmh: number;
  rueckwaertsLimitKmh: number;
  bremsAnteilBergab: number;
  steuerungIndirekt: boolean;
  sollKmh: number;
  sollGrenzeKmh: number;
  pendelKmh: number;
  bisHalt: BisHaltStand | null;
  fahrweise: 1 | 2 | 3;
  lokfuehrerFehler: number;

  // Signale, Wetter, Vorschau
  signalHalt: string;
  signalDistanzM: number;
  signalWartenS: number;
  signalRotS: number;
  windKmh: number;
  windRichtungGrad: number;
  /** positiv gegen den Zug */
  gegenwindMs: number;
  vorschau: Vorschauzeile[];
  zusatzhilfeTitel: string;

  // Bauen, Zeitung, Reisende
  baustelleHier: string;
  elektroBau: string;
  elektroBauDetail: string;
  bauBild: Baubild | null;
  stuetzpunktBau: string;
  baustelleVoraus: { name: string; abstandM: number } | null;
  zeitungNeu: string;
  reisende: Reisendenanzeige | null;
}
