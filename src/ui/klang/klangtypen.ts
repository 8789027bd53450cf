// Was das Klangwerk vom Zug erfährt. Strecken in Metern, Seiten von -1 (links) bis 1, Zeiten in Sekunden.

/** Ein Ort, an dem es klingt, vom Hörer aus. */
export interface Klangort {
  dM: number;
  seite: number;
}

export interface Schienenstoss {
  laut: number;
  seite: number;
  /** bis das Rad den Stoß trifft; negativ: eben vorbei */
  inS: number;
}

export interface Bremsrad {
  /** `abstandsPegel` des Rads */
  nah: number;
  seite: number;
  /** 1 bei blockiertem Rad */
  staerke: number;
}

export interface Motorklang {
  /** Die Lok nimmt Strom. */
  an: boolean;
  /** Zugkraft durch die Nennkraft des Gangs */
  last: number;
  strom: number;
  drehzahl: number;
  frequenzHz: number;
  polpaare: number;
  nuten: number;
  ritzel: number;
  motoren: number;
  umrichter: boolean;
  kmh: number;
}

/** Der eigene Zug in einem Augenblick. */
export interface Klangschritt {
  /** Auspuffschläge, fortlaufend gezählt */
  schlaege: number;
  wegSeitSchlagM: number;
  schrittM: number;
  /** Dampf des letzten Schlags; 0, wenn ihn niemand kennt */
  schlagKg: number;
  tempoMs: number;
  radMs: number;
  fuellung: number;
  regler: number;
  unterDampf: boolean;
  bauart: string;
  zylinderL: number;
  kesselAnteil: number;
  heizflaecheM2: number;
  ventile: number;
  tunnel: number;
  /** Ein Tunnel liegt voraus oder um den Hörer. */
  tunnelNah: boolean;
  lok: Klangort;
  /** Abstand des nächsten Rads */
  luftM: number;
  rad: { summe: number; seite: number; stoesse: readonly Schienenstoss[] };
  bremse: readonly Bremsrad[];
  druckluft: boolean;
  bremsHebel: number;
  motorOrte?: readonly Klangort[];
  elektro?: Motorklang;
}

export interface Fremdschritt extends Klangort {
  tempoMs: number;
  wegM: number;
  umfangM: number;
  dampf: boolean;
  sichtbar: number;
}

export interface Windschritt {
  windKmh: number;
  boeenKmh: number;
  /** Anteile der Bäume um den Hörer */
  laub: number;
  nadel: number;
  kahl: number;
  tunnel: number;
}

/** false: Dampfpfeife, true: Luftpfeife */
export type Pfeifenart = boolean | "hupe";
