// Was die Welt über die Seite weiß, auf der sie zu sehen ist. Rechnet sie in einem eigenen Faden, steht es bei dessen
// Start in seinem Namen, und die Seite schreibt fort, was sich ändert.
import { EINSTELLUNG_VORSATZ } from "../zug/welt3dEinstellungen.ts";

export interface Seitenlage {
  adresse: string;
  /** Größe in Pixeln der Seite, und wie viele Bildpunkte auf eines davon kommen */
  breite: number;
  hoehe: number;
  dichte: number;
  schirmhoehe: number;
  /** mit dem Finger bedient oder klein */
  handlich: boolean;
  /** Niemand sieht hin. */
  verdeckt: boolean;
  /** Das Spiel zeigt gerade sie und keine andere Ansicht. */
  gezeigt: boolean;
  /** Einstellungen und Kleinigkeiten früherer Besuche */
  speicher: Record<string, string | undefined>;
}

const HANDLICH_UNTER_PX = 600;

function istHandlich(): boolean {
  try {
    return matchMedia("(pointer: coarse)").matches || Math.min(screen.width, screen.height) < HANDLICH_UNTER_PX;
  } catch {
    return false;
  }
}

/** Gefragt wird bei jedem Lesen; in Workern und Tests ohne Seite gilt die leere. */
const eigene: Seitenlage = {
  get adresse() {
    return globalThis.location?.href ?? "";
  },
  get breite() {
    return globalThis.document?.documentElement?.clientWidth ?? 0;
  },
  get hoehe() {
    return globalThis.document?.documentElement?.clientHeight ?? 0;
  },
  get dichte() {
    return globalThis.devicePixelRatio || 1;
  },
  get schirmhoehe() {
    return globalThis.screen?.height ?? 0;
  },
  get handlich() {
    return istHandlich();
  },
  get verdeckt() {
    return globalThis.document?.hidden ?? false;
  },
  get gezeigt() {
    return globalThis.window?.frameElement?.checkVisibility?.() ?? true;
  },
  get speicher() {
    // Was der Speicher nicht nahm, gilt für diesen Besuch und liegt im Fenster des Spiels.
    const { ferrovaneMerker = {} } = (globalThis.window && spielfenster()) ?? globalThis;
    try {
      const { localStorage } = globalThis;
      return Object.keys(ferrovaneMerker).length > 0 ? { ...localStorage, ...ferrovaneMerker } : localStorage;
    } catch {
      return ferrovaneMerker;
    }
  },
};

/** Dasselbe zum Verschicken. Im Speicher liegt auch der Spielstand: Mit kommt nur, was die Welt angeht. */
export function packeSeitenlage(): Seitenlage {
  const speicher: Seitenlage["speicher"] = {};
  try {
    const alles = eigene.speicher;
    for (const name of Object.keys(alles)) if (name.startsWith(EINSTELLUNG_VORSATZ)) speicher[name] = alles[name];
  } catch {
    // Ohne Speicher ist nichts gemerkt.
  }
  const { adresse, breite, hoehe, dichte, schirmhoehe, handlich, verdeckt, gezeigt } = eigene;
  return { adresse, breite, hoehe, dichte, schirmhoehe, handlich, verdeckt, gezeigt, speicher };
}

const fadenname = typeof document === "undefined" ? ((globalThis as { name?: string }).name ?? "") : "";

/** Die Welt rechnet nicht auf ihrer Seite. */
export const imEigenenFaden = fadenname.startsWith("{");

export const seitenlage: Seitenlage = imEigenenFaden ? JSON.parse(fadenname) : eigene;

/** Auf der Seite: das Fenster des Spiels, in dem sie steckt. Eines fremder Herkunft gibt sich nicht zu erkennen. */
export const spielfenster = () => window.frameElement?.ownerDocument.defaultView;

/** Finger und Größe: das Fenster selbst, im eigenen Faden sein Echo. */
export const fenster: Pick<Window, "addEventListener" | "dispatchEvent"> = globalThis.window ?? new EventTarget();
