// Wie weit Kran und Montagewagen mit ihrer Arbeit sind; die 3D-Seite stellt danach den Bautrupp.

/** Was Kran und Montagewagen des Bauzugs gerade tun. */
export interface Baubild {
  trupp: boolean;
  kran: Kranbild | null;
  montage: Montagebild | null;
  trommelM: number;
}

interface Arbeitsplatzbild {
  /** Fortschritt 0 bis 1, null ohne Arbeit */
  t: number | null;
  versatzM: number;
  zoneM: number;
  offen: boolean;
  mastM: number | null;
  naechsterM: number | null;
  platzM: number;
}

export interface Kranbild extends Arbeitsplatzbild {
  dauerS: number;
  vorn: boolean;
}

export interface Montagebild extends Arbeitsplatzbild {
  draht: boolean;
  drahtM: number | null;
}
