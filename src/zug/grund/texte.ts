// Schreibweisen der Anzeigen und das Kürzen der Loknamen aufs Schild.
import { bahnhofsName } from "../bau/depotorte";
import { LOKNAME_MAX } from "../lok/lokname";
import { netzKnoten } from "../netz/orte";
import type { Spielzustand } from "../spielzustand";
import { stueckKg, stueckWort } from "../waren/mengen";
import { istStueckgut } from "../waren/waren";

const GELD = new Intl.NumberFormat("de-DE", { style: "currency", currency: "EUR" });
const GANZE = new Intl.NumberFormat("de-DE", { maximumFractionDigits: 0 });
const ZEHNTEL = new Intl.NumberFormat("de-DE", { maximumFractionDigits: 1 });

export function euroText(betrag: number): string {
  // Reste unter einem halben Cent sollen kein Minus vor die Null setzen.
  return GELD.format(Math.abs(betrag) < 0.005 ? 0 : betrag);
}

/** Gebühr je Wagen, die ein Ort für Schutt nimmt; in älteren Spielen zahlen manche noch dafür. */
export function gebuehrText(betrag: number): string {
  if (betrag > 0) return euroText(betrag) + " Gebühr je Wagen";
  if (betrag < 0) return "zahlt " + euroText(-betrag) + " je Wagen (Zusage von früher)";
  return "umsonst";
}

export function distanzText(meter: number): string {
  return Math.abs(meter) < 1000 ? meter.toFixed(0) + " m" : (meter / 1000).toFixed(2) + " km";
}

/** MM:SS; die Minuten laufen über 59 hinaus. */
export function dauerText(sekunden: number): string {
  const ganze = Math.max(0, Math.floor(sekunden));
  const zweistellig = (zahl: number) => String(zahl).padStart(2, "0");
  return zweistellig(Math.floor(ganze / 60)) + ":" + zweistellig(ganze % 60);
}

export function kgText(kg: number): string {
  return kg <= 500 ? GANZE.format(kg) + " kg" : ZEHNTEL.format(kg / 1000) + " t";
}

export function mengeText(gut: string, stuecke: number): string {
  if (!istStueckgut(gut)) return kgText(stuecke * stueckKg(gut));
  const n = Math.round(stuecke);
  return GANZE.format(n) + " " + stueckWort(gut, n);
}

/** Zusätze der zweiten bis zehnten Lok gleichen Namens; danach folgen Ziffern. */
const ZAHLZEICHEN: readonly string[] = ["", " II", " III", " IV", " V", " VI", " VII", " VIII", " IX", " X"];

function kuerzeText(text: string, max = LOKNAME_MAX): string {
  const glatt = text.replace(/\s+/g, " ").trim();
  return glatt.length > max ? glatt.slice(0, max - 1).trimEnd() + "." : glatt;
}

type MitLoknamen = Pick<Spielzustand, "lokNamen">;

/** Name der Lok; hat sie keinen, bekommt sie einen aus dem Text und behält ihn. */
export function lokNameAusOrt(state: MitLoknamen, lok: string, text: string): string {
  state.lokNamen ??= {};
  const namen = state.lokNamen;
  if (Object.hasOwn(namen, lok) && namen[lok]) return namen[lok];
  const bahnhof = netzKnoten(text);
  const grundname = bahnhof === null ? text : bahnhofsName(bahnhof);
  if (!grundname.trim()) return "";
  const vergeben = new Set(Object.values(namen));
  let name = kuerzeText(grundname);
  for (let nummer = 1; vergeben.has(name); nummer++) {
    const zusatz = ZAHLZEICHEN[nummer] ?? " " + (nummer + 1);
    name = kuerzeText(grundname, LOKNAME_MAX - zusatz.length) + zusatz;
  }
  namen[lok] = name;
  return name;
}

/** Namen aus Zeiten längerer Schilder; läuft beim Start des Spiels. */
export function kuerzeLokNamen(state: MitLoknamen): void {
  for (const [lok, name] of Object.entries(state.lokNamen ?? {})) {
    if (name.length <= LOKNAME_MAX) continue;
    delete state.lokNamen[lok];
    lokNameAusOrt(state, lok, name);
  }
}

/** "2 min 05 s", auf ganze Sekunden aufgerundet */
export function formatiereMinSek(sekunden: number): string {
  const ganze = Math.max(0, Math.ceil(sekunden));
  return `${Math.floor(ganze / 60)} min ${String(ganze % 60).padStart(2, "0")} s`;
}
