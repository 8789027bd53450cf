// Geht einem Gerät der Speicher aus, beendet der Browser die Seite ohne jede Meldung. Ein Herzschlag verrät es beim
// nächsten Start; danach zeichnet das Spiel eine Stufe weniger.
import { liesMerkersatz, setzeMerker } from "../../stand/ablage/merker.ts";
import { zahlenkarteAus } from "../../stand/format/lesehilfen.ts";
import { STUFE3D_NAME, type Stufe3d, setzeStufe3d, stufe3d } from "../bausteine/stufe3d.ts";
import type { Grafiknachricht } from "../start/Grafikmeldung.tsx";

const TAB = "ferrovane:tab";
const HERZSCHLAEGE = "ferrovane:laeuft";
export const SPEICHER_EREIGNIS = "ferrovane-speicher-angepasst";
const TAKT_MS = 5000;
const VERSTUMMT_MS = 20_000;
const FAST_VOLL = 0.8;
const MB = 1024 * 1024;

const STUFE_TIEFER: Readonly<Record<Stufe3d, Stufe3d | null>> = { voll: "handy", handy: "spar", spar: null };

let gestartet = false;

function tabKennung(): string {
  try {
    let kennung = sessionStorage.getItem(TAB);
    if (!kennung) {
      kennung = Array.from({ length: 8 }, () => Math.floor(Math.random() * 36).toString(36)).join("");
      sessionStorage.setItem(TAB, kennung);
    }
    return kennung;
  } catch {
    return "";
  }
}

const liesHerzschlaege = () => zahlenkarteAus(liesMerkersatz(HERZSCHLAEGE));

function schreibeHerzschlaege(schlaege: Readonly<Record<string, number>>): void {
  setzeMerker(HERZSCHLAEGE, Object.keys(schlaege).length > 0 ? JSON.stringify(schlaege) : null);
}

/** Eine Stufe weniger Landschaft; sagt, was sich änderte. */
function senkeGrafik(): string[] {
  const alt = stufe3d();
  const neu = STUFE_TIEFER[alt];
  if (!neu) return [];
  setzeStufe3d(neu);
  return [`Grafik: ${STUFE3D_NAME[alt]} → ${STUFE3D_NAME[neu]}`];
}

function meldeGrafikAngepasst(nachricht: Grafiknachricht): void {
  try {
    window.dispatchEvent(new CustomEvent(SPEICHER_EREIGNIS, { detail: nachricht }));
  } catch {
    // Umgestellt ist die Grafik auch ohne Aushang.
  }
}

/** Räumt Herzschläge weg, die niemand zurücknahm: ihre Seite endete, während sie zu sehen war. */
function findeAbbruch(tab: string): boolean {
  const schlaege = Object.entries(liesHerzschlaege());
  const jetzt = Date.now();
  const lebende = schlaege.filter(([wer, ms]) => wer !== tab && jetzt - ms <= VERSTUMMT_MS);
  if (lebende.length === schlaege.length) return false;
  schreibeHerzschlaege(Object.fromEntries(lebende));
  return true;
}

function fuehreHerzschlag(tab: string): () => void {
  const sichtbar = () => document.visibilityState === "visible";
  const schlage = () => schreibeHerzschlaege({ ...liesHerzschlaege(), [tab]: Date.now() });
  const verstumme = () => {
    const { [tab]: _, ...andere } = liesHerzschlaege();
    schreibeHerzschlaege(andere);
  };
  const schlageSichtbar = () => {
    if (sichtbar()) schlage();
  };
  schlageSichtbar();
  document.addEventListener("visibilitychange", () => (sichtbar() ? schlage() : verstumme()));
  window.addEventListener("pagehide", verstumme);
  window.addEventListener("pageshow", ({ persisted }) => persisted && schlageSichtbar());
  return schlageSichtbar;
}

/** Nur manche Browser verraten, wie voll der Speicher der Skripte ist. */
function pruefeSpeicher(): boolean {
  const { memory } = performance as { memory?: { usedJSHeapSize: number; jsHeapSizeLimit: number } };
  if (!memory || !(memory.jsHeapSizeLimit > 0)) return false;
  const { usedJSHeapSize: belegt, jsHeapSizeLimit: grenze } = memory;
  if (belegt <= FAST_VOLL * grenze) return false;
  console.warn(
    `[Speicherwache] Speicher der Skripte fast voll: ${Math.round(belegt / MB)} von ${Math.round(grenze / MB)} MB`,
  );
  const liste = senkeGrafik();
  if (liste.length > 0) meldeGrafikAngepasst({ grund: "knapp", liste });
  return true;
}

function istUnbewacht(): boolean {
  return (
    navigator.userAgent.includes("FerrovanePruefung") && !new URLSearchParams(location.search).has("speicherwache")
  );
}

let abbruch: Grafiknachricht | null | undefined;

/** Läuft vor der ersten Landschaft, damit schon sie eine Stufe weniger zeichnet. */
export function pruefeLetztesEnde(): void {
  if (abbruch !== undefined) return;
  abbruch = null;
  if (istUnbewacht() || !findeAbbruch(tabKennung())) return;
  const liste = senkeGrafik();
  if (liste.length === 0) return;
  abbruch = { grund: "beendet", liste };
  const umgestellt = liste.join("; ");
  console.warn(
    `[Speicherwache] Das Spiel wurde beim letzten Mal unterwegs beendet - Grafik heruntergestellt ${umgestellt}`,
  );
}

/** Wacht einmal je Seite. Antwortet, wenn die letzte unterwegs beendet wurde und die Grafik darum sank. */
export function Speicherwache(): Grafiknachricht | null {
  if (gestartet || typeof window === "undefined") return null;
  gestartet = true;
  pruefeLetztesEnde();
  if (istUnbewacht()) return null;
  const schlage = fuehreHerzschlag(tabKennung());
  let gewarnt = false;
  setInterval(() => {
    schlage();
    if (!gewarnt) gewarnt = pruefeSpeicher();
  }, TAKT_MS);
  return abbruch ?? null;
}
