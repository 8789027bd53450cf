// Die Zeit im Jahr, die die Welt gerade zeigt.

export type Jahreszeit = 0 | 1 | 2 | 3;

export const JAHRESZEIT = { fruehling: 0, sommer: 1, herbst: 2, winter: 3 } as const;
export const TAG_DER_JAHRESZEIT = [105, 196, 288, 15] as const;

export const jahresstand = {
  jahreszeit: JAHRESZEIT.sommer as Jahreszeit,
  /** 1 am ersten Januar */
  jahresTag: 196,
};

/** Dezember bis Februar ist Winter. */
export const jahreszeitVon = (datum: Date): Jahreszeit =>
  ([3, 3, 0, 0, 0, 1, 1, 1, 2, 2, 2, 3] as const)[datum.getMonth()];

export function tagDesJahres(datum: Date): number {
  const jahr = datum.getFullYear();
  return 1 + (Date.UTC(jahr, datum.getMonth(), datum.getDate()) - Date.UTC(jahr, 0, 1)) / 86_400_000;
}

/** Der Mittag eines Tages im Jahr 1903; der 366. Tag eines Schaltjahres bleibt im Dezember. */
export const datumVonTag = (tag: number): Date => new Date(1903, 0, Math.min(365, tag), 12);
