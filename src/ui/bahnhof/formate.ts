// Wie die Karten des Bahnhofs Mengen, Preise und Zeiten schreiben. Alle sagen dasselbe auf dieselbe Weise.
import { spaeterWert } from "../../zug/grund/spaeteWerte.ts";
import { euroText, ganzeKm, gebuehrText } from "../../zug/grund/texte.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { wagennameFuer } from "../../zug/wagen/wagenliste.ts";
import { fassungVonArt, stueckeJeWagen, stueckKg } from "../../zug/waren/mengen.ts";
import {
  gebindeVon,
  istStueckgut,
  nenneWare,
  type Schuttabnehmer,
  stueckName,
  wagenartVon,
} from "../../zug/waren/waren.ts";
import { centZahl, ganzeZahl, hundertstelZahl, zehntelZahl } from "../bausteine/zahlen.ts";

/** Ab hier steht ein Gewicht in Tonnen. */
const TONNEN_AB_KG = 500;
/** Rechenreste sollen kein volles Kilo dazugeben. */
const REST_KG = 1e-6;

export const tonnenText = (kg: number) => `${zehntelZahl(kg / 1000)} t`;

export const gewichtText = (kg: number) => (kg < TONNEN_AB_KG ? `${Math.round(kg)} kg` : tonnenText(kg));

export const kiloText = (kg: number) => (kg < 1000 ? `${Math.ceil(kg - REST_KG)} kg` : tonnenText(kg));

export const anzahlText = hundertstelZahl;

export function mengeText(gut: string, menge: number): string {
  if (!istStueckgut(gut)) return gewichtText(menge);
  const stuecke = Math.round(menge);
  return `${ganzeZahl(stuecke)} ${stueckName(gut, stuecke)}`;
}

export const warenText = (gut: string, menge: number) => nenneWare(mengeText(gut, menge), gut);

export function einheitsPreisText(gut: string, preisJe: number): string {
  return istStueckgut(gut) ? `${euroText(preisJe)} je ${stueckName(gut)}` : `${euroText(preisJe * 1000)} je t`;
}

/** Das Geschlecht der Stückwörter: "eine Kiste", aber "ein Sack". */
const istWeiblich = (stueckwort: string) => /(e|Massel|Tafel|Trommel)$/.test(stueckwort);

/** Der Wagen für eine Ware im Satz: "offener Wagen", aber "Rungenwagen". */
export function wagenImSatz(gut: string): string {
  const name = wagennameFuer(gut);
  return name.includes("er Wagen") ? name[0].toLowerCase() + name.slice(1) : name;
}

/** Verpackung und wie viel davon in einen Wagen geht. */
export function gebindeText(gut: string): string {
  const gebinde = gebindeVon(gut);
  if (!gebinde) return "";
  const art = wagenartVon(gut);
  // „je“ steht mit dem Wenfall: je gedeckten Wagen.
  const wagen = wagenImSatz(gut).replace(/er Wagen$/, "en Wagen");
  const fassung = fassungVonArt(gut, art);
  if (gebinde.lose) return `lose · ${gewichtText(fassung)} je ${wagen}`;
  return `${gebinde.stueck} ${gewichtText(stueckKg(gut))} · ${mengeText(gut, fassung)} je ${wagen}`;
}

/** `rate`: Wagenladungen je Stunde */
export function nachschubText(gut: string, rate: number): string {
  const jeTag = rate * 24 * stueckeJeWagen(gut);
  if (!(jeTag > 0)) return "";
  if (!istStueckgut(gut)) return `+${gewichtText(jeTag)} je Tag`;
  if (jeTag >= 1) return `+${mengeText(gut, Math.floor(jeTag))} je Tag`;
  const wort = stueckName(gut);
  const eins = `${istWeiblich(wort) ? "eine" : "ein"} ${wort}`;
  const tage = Math.round(1 / jeTag);
  return tage === 1 ? `jeden Tag ${eins}` : `${eins} alle ${tage} Tage`;
}

export function belegungText(kg: number, hoechstKg: number): string {
  // Gerundet wird vorher: beide Zahlen sollen zusammen die ganze Größe ergeben.
  const belegtKg = Math.round(kg / 100) * 100;
  return `${tonnenText(belegtKg)} von ${tonnenText(hoechstKg)} · ${tonnenText(Math.max(0, hoechstKg - belegtKg))} frei`;
}

export function dauerStundenText(stunden: number): string {
  if (!Number.isFinite(stunden)) return "lange Zeit";
  if (stunden < 1) return `${Math.max(1, Math.round(stunden * 60))} min`;
  return stunden < 48 ? `${Math.round(stunden)} h` : `${Math.round(stunden / 24)} Tage`;
}

/** Zeit bis zu einem Augenblick in Unix-Sekunden. */
export function fristText(bisUnix: number, jetztMs = Date.now()): string {
  const minuten = Math.max(1, Math.ceil((bisUnix - jetztMs / 1000) / 60));
  if (minuten < 60) return `${minuten} min`;
  return `${Math.floor(minuten / 60)} h ${String(minuten % 60).padStart(2, "0")} min`;
}

const TAG_MS = 86_400_000;
const tagesdatum = spaeterWert(() => new Intl.DateTimeFormat("de-DE", { day: "numeric", month: "numeric" }));

export function datumText(ms: number, jetztMs = Date.now()): string {
  const tage = Math.max(0, Math.ceil((ms - jetztMs) / TAG_MS));
  const datum = tagesdatum().format(ms);
  return tage <= 1 ? `morgen (${datum})` : `in ${tage} Tagen (${datum})`;
}

/** Beide Preise gleich genau: kleine auf den Cent, große auf den Euro. */
export function preisSpanneText(von: number, bis: number): string {
  const schreibe = bis < 100 ? centZahl : ganzeZahl;
  if (Math.round(von) === Math.round(bis)) return `${schreibe(von)}\u00a0€`;
  return `${schreibe(von)} – ${schreibe(bis)}\u00a0€`;
}

interface Gewinntext {
  text: string;
  gewinn: boolean;
}

const mitVorzeichen = (ganze: number) => `${ganze < 0 ? "−" : "+"}${ganzeZahl(Math.abs(ganze))}`;

export function gewinnText(euro: number): Gewinntext {
  const ganze = Math.round(euro);
  return { text: `${mitVorzeichen(ganze)}\u00a0€`, gewinn: ganze >= 0 };
}

/** Wer die Preise nur ungefähr kennt, verspricht auch den Gewinn nur von bis. Offen ist er ohne Farbe. */
export function gewinnSpanne(von: number, bis: number): { text: string; klasse: "gewinn" | "verlust" | "" } {
  // Aus −0 wird 0, sonst stünde „+-0“ da.
  const [wenig, viel] = [Math.round(von) + 0, Math.round(bis) + 0];
  const klasse = wenig >= 0 ? "gewinn" : viel < 0 ? "verlust" : "";
  if (wenig === viel) return { text: gewinnText(viel).text, klasse };
  const text =
    wenig >= 0
      ? `+${ganzeZahl(wenig)} – ${ganzeZahl(viel)}\u00a0€`
      : `${mitVorzeichen(wenig)} bis ${mitVorzeichen(viel)}\u00a0€`;
  return { text, klasse };
}

export const ganzeKmText = (km: number) => `${ganzeKm(km)} km`;

export function abnehmerText(abnehmer: readonly Schuttabnehmer[]): string {
  return abnehmer
    .map(({ bahnhof, km, gebuehr }) => `${bahnhofsName(bahnhof)} (${km} km, ${gebuehrText(gebuehr)})`)
    .join(", ");
}

export const grossesWort = (wort: string) => wort[0].toUpperCase() + wort.slice(1);

/** Fügt zusammen, was nicht leer ist. */
export function verbinde(teile: readonly (string | false | null | undefined)[], womit = " · "): string {
  return teile.filter(Boolean).join(womit);
}
