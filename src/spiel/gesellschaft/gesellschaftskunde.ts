// Was die Gesellschaft gemeinsam kennt. Es wandert in Einträgen mit einem Kürzel vorn: h: Bahnhof, n: Name, a: Abschnitt.

export interface Gesellschaftskunde {
  id: number;
  /** höchste Nummer, die schon angekommen ist */
  nach: number;
  /** Bahnhof -> wer ihn gefunden hat */
  halte: Map<string, { von: string; ms: number }>;
  namen: Set<string>;
  abschnitte: Set<string>;
  /** wächst mit jedem neuen Wissen */
  stand: number;
}

/** Kommt vom Dienst: kein Feld ist sicher. */
export interface Kundeneintrag {
  s?: unknown;
  nr?: unknown;
  von?: unknown;
  ms?: unknown;
}

interface Kundenlisten {
  h: readonly string[];
  n: readonly string[];
  a: readonly string[];
}

export type Kundenstand = Record<keyof Kundenlisten, number>;

const SCHEIBE_HOECHSTENS = 1500;
const ARTEN = ["h", "n", "a"] as const;

export function neueKunde(id: number): Gesellschaftskunde {
  return { id, nach: 0, halte: new Map(), namen: new Set(), abschnitte: new Set(), stand: 0 };
}

function merke(menge: Set<string>, wert: string): boolean {
  if (menge.has(wert)) return false;
  menge.add(wert);
  return true;
}

export function mischeKunde(kunde: Gesellschaftskunde, eintraege: readonly Kundeneintrag[]): boolean {
  let neu = false;
  for (const { s, nr, von, ms } of eintraege) {
    if (typeof s !== "string" || s.length < 3) continue;
    if (typeof nr === "number" && Number.isFinite(nr) && nr > kunde.nach) kunde.nach = nr;
    const wert = s.slice(2);
    const art = s.slice(0, 2);
    if (art === "h:" && !kunde.halte.has(wert)) {
      const finder = typeof von === "string" || typeof von === "number" ? String(von) : "";
      kunde.halte.set(wert, { von: finder, ms: typeof ms === "number" && Number.isFinite(ms) ? ms : 0 });
      neu = true;
    } else if (art === "n:") neu = merke(kunde.namen, wert) || neu;
    else if (art === "a:") neu = merke(kunde.abschnitte, wert) || neu;
  }
  if (neu) kunde.stand++;
  return neu;
}

/** Die nächsten Einträge für den Dienst und wie weit die Listen dann gemeldet sind. */
export function naechsteKundeScheibe(
  listen: Kundenlisten,
  bis: Partial<Kundenstand> | null | undefined,
  hoechstens = SCHEIBE_HOECHSTENS,
): { neu: string[]; bis: Kundenstand } {
  const neu: string[] = [];
  const stand: Kundenstand = { h: 0, n: 0, a: 0 };
  for (const art of ARTEN) {
    const liste = listen[art];
    const gemeldet = bis?.[art] ?? 0;
    let i = gemeldet > liste.length ? 0 : gemeldet;
    for (; i < liste.length && neu.length < hoechstens; i++) if (liste[i]) neu.push(`${art}:${liste[i]}`);
    stand[art] = i;
  }
  return { neu, bis: stand };
}
