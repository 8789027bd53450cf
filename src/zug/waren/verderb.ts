// Verderbliche Ware: wie lange sie bei einer Temperatur hält und wie sie unterwegs altert.

type Haltbarkeit =
  /** hält `h10` Stunden bei 10 °C und halb so lang je 10 °C mehr; gefroren manche für immer */
  | { art: "q10"; h10: number; gefriert: boolean }
  /** hält `h20` Stunden bei 20 °C, unter dem Gefrierpunkt für immer */
  | { art: "schmelzen"; h20: number };

const q10 = (h10: number, gefriert = false): Haltbarkeit => ({ art: "q10", h10, gefriert });

const HALTBARKEIT: Readonly<Record<string, Haltbarkeit>> = {
  Milch: q10(24, true),
  Fisch: q10(48, true),
  Spargel: q10(72),
  Wild: q10(120, true),
  Gemüse: q10(168),
  Tafeltrauben: q10(168),
  Obst: q10(504),
  Eier: q10(720),
  Schnittblumen: q10(72),
  Seefisch: q10(48, true),
  Hefe: q10(96),
  Frühgemüse: q10(120),
  Feingebäck: q10(504),
  Butter: q10(504),
  Zitrusfrüchte: q10(672),
  Blumenzwiebeln: q10(1440),
  Eis: { art: "schmelzen", h20: 48 },
};

/** Was ein Ladeposten für das Verderben mitbringt. */
export interface Frischeposten {
  gut: string;
  /** 0..1, fehlt bei frischer Ware */
  frische?: number;
  verdorben?: boolean;
}

// Darunter ist alles durchgefroren.
const FROST_C = -2;

export function istVerderblich(gut: string): boolean {
  return Object.hasOwn(HALTBARKEIT, gut);
}

export function haltbarStunden(gut: string, temperaturC: number): number {
  if (!istVerderblich(gut)) return Number.POSITIVE_INFINITY;
  const regel = HALTBARKEIT[gut];
  const ueberFrost = temperaturC - FROST_C;
  if (regel.art === "schmelzen") return ueberFrost > 0 ? (regel.h20 * 22) / ueberFrost : Number.POSITIVE_INFINITY;
  if (!regel.gefriert || temperaturC >= 0) return regel.h10 * 2 ** ((10 - temperaturC) / 10);
  return ueberFrost > 0 ? (regel.h10 * 2) / (ueberFrost / 2) : Number.POSITIVE_INFINITY;
}

/** Stunden, die der Posten bei dieser Temperatur noch hält. */
export function restHaltbarkeit(posten: Frischeposten, temperaturC: number): number {
  if (!istVerderblich(posten.gut)) return Number.POSITIVE_INFINITY;
  if (posten.verdorben) return 0;
  return (posten.frische ?? 1) * haltbarStunden(posten.gut, temperaturC);
}

export function istVerdorbenGeladen({ zugLadung }: { zugLadung: readonly Frischeposten[] }, gut: string): boolean {
  for (const posten of zugLadung) if (posten.gut === gut) return posten.verdorben === true;
  return false;
}

const NICHTS: readonly string[] = [];

/** Lässt die Ladung altern und nennt, was dabei verdorben ist. Läuft in jedem Schritt des Spiels. */
export function frischeSchritt(
  ladung: readonly Frischeposten[],
  sekunden: number,
  temperaturC: number,
): readonly string[] {
  if (!(sekunden > 0)) return NICHTS;
  let verdorben: string[] | undefined;
  for (let i = 0; i < ladung.length; i++) {
    const posten = ladung[i];
    if (posten.verdorben || !istVerderblich(posten.gut)) continue;
    const haelt = haltbarStunden(posten.gut, temperaturC);
    if (haelt === Number.POSITIVE_INFINITY) continue;
    posten.frische = Math.max(0, (posten.frische ?? 1) - sekunden / 3600 / haelt);
    if (posten.frische > 0) continue;
    posten.verdorben = true;
    (verdorben ??= []).push(posten.gut);
  }
  return verdorben ?? NICHTS;
}

export function verdorbenWort(gut: string): string {
  return istVerderblich(gut) && HALTBARKEIT[gut].art === "schmelzen" ? "geschmolzen" : "verdorben";
}

export function haltbarText(stunden: number): string {
  if (stunden === Number.POSITIVE_INFINITY) return "hält im Frost";
  if (!(stunden > 0)) return "verdorben";
  if (stunden < 1) return "noch " + Math.max(1, Math.round(stunden * 60)) + " min";
  if (stunden < 48) return "noch " + Math.round(stunden) + " h";
  return "noch " + Math.round(stunden / 24) + " Tage";
}
