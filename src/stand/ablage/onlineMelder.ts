// Was das Speichern vom Onlinedienst braucht. Der Dienst hängt sich ein; ohne ihn geschieht hier nichts.

/** Herkunft eines Spielstands: wer ihn schrieb und auf welchem Stand des Dienstes er aufbaut. */
export interface Standherkunft {
  online_sitzung?: string;
  online_basis?: number;
}

/** Was der Spieler im Zug und in den Lagern hat, nach dem `nr`-ten Handel mit dem Dienst. */
export interface Ladungsuebersicht {
  nr: number;
  ware: Record<string, number>;
}

interface Onlinemelder {
  merkeOnline(text: string | (() => string), ladung?: Ladungsuebersicht): void;
  sichereBald(): void;
  standHerkunft(): Standherkunft;
  loescheOnline(): Promise<void>;
}

let melder: Partial<Onlinemelder> = {};

export function verbindeOnline(neue: Partial<Onlinemelder>): void {
  melder = { ...melder, ...neue };
}

/** Merkt den Spielstand zum Hochladen vor; den Text holt der Dienst sich nur, wenn er ihn braucht. */
export function merkeOnline(text: string | (() => string), ladung?: Ladungsuebersicht): void {
  melder.merkeOnline?.(text, ladung);
}

export function sichereBald(): void {
  melder.sichereBald?.();
}

export function standHerkunft(): Standherkunft {
  return melder.standHerkunft?.() ?? {};
}

export async function loescheOnline(): Promise<void> {
  await melder.loescheOnline?.();
}
