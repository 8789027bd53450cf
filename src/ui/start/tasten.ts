// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
// Wenige Handlungen liegen auf Tasten, die der Spieler umlegen kann. Ansichten binden sie, solange sie zu sehen sind.
import { useEffect, useRef } from "react";
import { liesMerkersatz, setzeMerker } from "../../stand/ablage/merker.ts";
import type { VonWelt3d } from "../../zug/welt3dNachrichten.ts";

export type Tastenhandlung = "karte" | "pfeife" | "seite" | "licht";

export const TASTEN: Readonly<Record<Tastenhandlung, { taste: string; was: string }>> = {
  karte: { taste: "m", was: "Karte auf und zu" },
  pfeife: { taste: "h", was: "Pfeifen, solange gedrückt" },
  seite: { taste: "v", was: "Kamera auf die andere Seite des Zugs (Welt in 3D)" },
  licht: { taste: "l", was: "Laternen der Lok anzünden und löschen" },
};

const SPEICHER = "ferrovane-tasten";
const HANDLUNGEN = Object.keys(TASTEN) as Tastenhandlung[];

type Belegung = Partial<Record<Tastenhandlung, string>>;
let belegung: Belegung | undefined;

function liesBelegung(): Belegung {
  const gemerkt = liesMerkersatz(SPEICHER);
  const gelesen: Belegung = {};
  for (const handlung of HANDLUNGEN) {
    const taste = gemerkt[handlung];
    if (typeof taste === "string" && taste) gelesen[handlung] = taste;
  }
  return gelesen;
}

export function holeTaste(handlung: Tastenhandlung): string {
  belegung ??= liesBelegung();
  return belegung[handlung] || TASTEN[handlung].taste;
}

/** Wer die Taste bisher hatte, bekommt die alte dieser Handlung. */
export function setzeTaste(handlung: Tastenhandlung, taste: string): void {
  const alte = holeTaste(handlung);
  const bisher = HANDLUNGEN.find((andere) => andere !== handlung && holeTaste(andere) === taste);
  const neu: Belegung = { ...belegung, [handlung]: taste };
  if (bisher) neu[bisher] = alte;
  for (const name of HANDLUNGEN) if (neu[name] === TASTEN[name].taste) delete neu[name];
  belegung = neu;
  setzeMerker(SPEICHER, JSON.stringify(neu));
}

export function setzeTastenZurueck(): void {
  belegung = {};
  setzeMerker(SPEICHER, null);
}

const UNBELEGBAR = new Set("escape shift control alt altgraph meta os capslock dead unidentified process".split(" "));

export function istBelegbar(taste: string): boolean {
  return !UNBELEGBAR.has(taste);
}

const TASTENNAMEN: Readonly<Record<string, string>> = {
  " ": "Leertaste",
  arrowup: "↑",
  arrowdown: "↓",
  arrowleft: "←",
  arrowright: "→",
  enter: "Eingabe",
  backspace: "Rücktaste",
  tab: "Tab",
  delete: "Entf",
  insert: "Einfg",
  home: "Pos1",
  end: "Ende",
  pageup: "Bild ↑",
  pagedown: "Bild ↓",
};

export function nenneTaste(taste: string): string {
  return TASTENNAMEN[taste] ?? taste.charAt(0).toUpperCase() + taste.slice(1);
}

interface Bindung {
  druecke: () => void;
  lasseLos?: () => void;
}

const bindungen = new Map<Tastenhandlung, Bindung>();
const gehalten = new Set<Tastenhandlung>();
let unterbrechungen = 0;

function lasseLos(handlung: Tastenhandlung): void {
  if (gehalten.delete(handlung)) bindungen.get(handlung)?.lasseLos?.();
}

function lasseAlleLos(): void {
  for (const handlung of [...gehalten]) lasseLos(handlung);
}

/** Regler und Schalter nehmen keinen Text: dort gelten die Tasten des Spiels weiter. */
const OHNE_TEXT = new Set(["range", "checkbox", "radio", "button", "submit", "reset", "color", "file"]);

function istTippfeld(ziel: EventTarget | null): boolean {
  const { tagName, type, isContentEditable } = (ziel ?? {}) as Partial<HTMLInputElement>;
  if (isContentEditable || tagName === "TEXTAREA" || tagName === "SELECT") return true;
  return tagName === "INPUT" && !OHNE_TEXT.has(type ?? "text");
}

function beiTasteRunter(ereignis: KeyboardEvent): void {
  const { ctrlKey, altKey, metaKey } = ereignis;
  if (unterbrechungen || ereignis.defaultPrevented || ereignis.repeat || ereignis.isComposing) return;
  if (ctrlKey || altKey || metaKey || istTippfeld(ereignis.target)) return;
  const taste = ereignis.key.toLowerCase();
  for (const [handlung, bindung] of bindungen) {
    if (holeTaste(handlung) !== taste) continue;
    ereignis.preventDefault();
    bindung.druecke();
    if (bindung.lasseLos) gehalten.add(handlung);
    return;
  }
}

function beiTasteHoch({ key }: KeyboardEvent): void {
  // Füllt der Browser ein Feld selbst aus, fehlt dem Ereignis die Taste.
  const taste = key?.toLowerCase();
  for (const handlung of [...gehalten]) if (holeTaste(handlung) === taste) lasseLos(handlung);
}

let lauscht = false;

function lausche(): void {
  if (lauscht) return;
  lauscht = true;
  window.addEventListener("keydown", beiTasteRunter);
  window.addEventListener("keyup", beiTasteHoch);
  window.addEventListener("blur", lasseAlleLos);
}

/** Bindet ohne Ansicht; die Antwort löst wieder, wenn die Bindung noch gilt. */
export function belegeTaste(handlung: Tastenhandlung, druecke: () => void, los?: () => void): () => void {
  lausche();
  lasseLos(handlung);
  const bindung: Bindung = { druecke, lasseLos: los };
  bindungen.set(handlung, bindung);
  return () => {
    if (bindungen.get(handlung) !== bindung) return;
    lasseLos(handlung);
    bindungen.delete(handlung);
  };
}

/** Bindet die Handlung, solange die rufende Ansicht zu sehen ist; die zuletzt gezeigte gewinnt. */
export function bindeTaste(handlung: Tastenhandlung, druecke: () => void, los?: () => void): void {
  const neueste = useRef({ druecke, los });
  neueste.current = { druecke, los };
  const haelt = los !== undefined;
  useEffect(
    () => belegeTaste(handlung, () => neueste.current.druecke(), haelt ? () => neueste.current.los?.() : undefined),
    [handlung, haelt],
  );
}

/** Was in der Landschaft gedrückt wird, gilt, als sei es im Spiel gedrückt. */
export function reicheTasteWeiter({ taste, gedrueckt }: VonWelt3d["ferrovane3dTastendruck"]): void {
  const art = gedrueckt ? "keydown" : "keyup";
  document.body.dispatchEvent(new KeyboardEvent(art, { key: String(taste), bubbles: true, cancelable: true }));
}

/** Solange jemand selbst Tasten liest, kommt keine bei den Bindungen an. Die Antwort beendet es. */
export function unterbrecheTasten(): () => void {
  unterbrechungen++;
  lasseAlleLos();
  let offen = true;
  return () => {
    if (offen) unterbrechungen--;
    offen = false;
  };
}
