// Hört mit, was den Hauptfaden aufhält und was der Spieler gerade tut.
import { aufZehntel } from "../../zug/grund/zahlen.ts";
import { aufnahme, merkeEreignis } from "./leistungsdaten.ts";

/**
 * A pointer press inside an element matching this selector starts a drag measurement in
 * hoereEingaben.
 */
export const SZENE = '[data-teil="bild"]';
const ANKLICKBAR = 'button, a, [role="button"], [role="tab"], [role="menuitem"], summary, label, input, select';
const TIPPFELDER = "input, textarea, select, [contenteditable]";
const NAME_ZEICHEN = 40;
const SKRIPTE = 5;

/**
 * These fields are optional because not every entry carries them; meldeLangesBild fills in 0 or an
 * empty list.
 */
interface LangesBild extends PerformanceEntry {
  blockingDuration?: number;
  styleAndLayoutStart?: number;
  scripts?: readonly {
    invoker: string;
    sourceFunctionName: string;
    sourceURL: string;
    sourceCharPosition: number;
    duration: number;
    forcedStyleAndLayoutDuration: number;
  }[];
}

/** Wie ein gedrücktes Element im Bericht heißt; nie, was jemand hineingetippt hat. */
function nenneElement(ziel: EventTarget | null): string {
  // An event target can also be the document or the window, which have no closest.
  if (typeof Element === "undefined" || !(ziel instanceof Element)) return "?";
  if (ziel.closest(".leistungsanzeige")) return "Leistungsanzeige";
  // Climbs to the nearest control, so a press on an icon inside a button is named after the
  // button.
  const element = ziel.closest(ANKLICKBAR) ?? ziel;
  // For an input only its type and name are read, not its value.
  const eingabe = element instanceof HTMLInputElement ? `${element.type} ${element.name}` : element.textContent;
  // Joined with || so that an empty label also falls through to the next source.
  const name = (element.getAttribute("aria-label") || element.getAttribute("title") || eingabe || "")
    .replace(/\s+/g, " ")
    .trim()
    .slice(0, NAME_ZEICHEN);
  // A button with class "knopf" and the text "Start" becomes "knopf: Start"; without a class the
  // tag name stands in front.
  const vorsatz = element.classList[0] ?? element.tagName.toLowerCase();
  return name ? `${vorsatz}: ${name}` : vorsatz;
}

function meldeLangesBild(eintrag: LangesBild): void {
  const { startTime, duration, blockingDuration = 0, styleAndLayoutStart = 0, scripts = [] } = eintrag;
  // Style and layout run from their start to the end of the image: start 1000, duration 120 and
  // layout from 1090 give 30 ms. A layout start of 0 means there was none and gives 0. Of each
  // script address only the last path segment is kept.
  merkeEreignis("langbild", {
    beginn: aufZehntel(startTime),
    ms: aufZehntel(duration),
    blockiert: aufZehntel(blockingDuration),
    stilLayout: styleAndLayoutStart > 0 ? aufZehntel(startTime + duration - styleAndLayoutStart) : 0,
    skripte: scripts.slice(0, SKRIPTE).map((skript) => ({
      wer: skript.invoker,
      fn: skript.sourceFunctionName,
      datei: skript.sourceURL.split("/").pop(),
      pos: skript.sourceCharPosition,
      ms: aufZehntel(skript.duration),
      erzwungen: aufZehntel(skript.forcedStyleAndLayoutDuration),
    })),
  });
}

function beobachteLangeBilder(): () => void {
  try {
    const arten = PerformanceObserver.supportedEntryTypes;
    // The order is a preference. Just one kind is observed, otherwise the same hold-up could be
    // reported twice.
    const type = ["long-animation-frame", "longtask"].find((art) => arten.includes(art));
    // An empty function lets starteFuehler call every ending without a check.
    if (!type) return () => {};
    const beobachter = new PerformanceObserver((liste) => {
      for (const eintrag of liste.getEntries()) {
        if (type === "long-animation-frame") meldeLangesBild(eintrag);
        else merkeEreignis("langaufgabe", { beginn: aufZehntel(eintrag.startTime), ms: aufZehntel(eintrag.duration) });
      }
    });
    beobachter.observe({ type });
    return () => beobachter.disconnect();
  } catch {
    // Where PerformanceObserver does not exist, the access above throws and lands here; the other
    // sensors keep running.
    return () => {};
  }
}

export const misstFreieZeit = (): boolean => typeof requestIdleCallback === "function";

function missLeerlauf(): () => void {
  if (!misstFreieZeit()) return () => {};
  // Each idle callback requests the next one, and wunsch holds the latest id, so the ending
  // cancels the request that is still pending.
  let wunsch = requestIdleCallback(function zaehle(rest) {
    // Adds up until nimmFadenprobe turns the sum into a load figure and sets it back to 0.
    aufnahme.freieZeitMs += rest.timeRemaining();
    wunsch = requestIdleCallback(zaehle);
  });
  return () => cancelIdleCallback(wunsch);
}

function hoereEingaben(signal: AbortSignal): void {
  // Capturing on the document runs before handlers on the elements, so an event is seen even if
  // they stop it, and an element is named before its click handler changes it. The shared signal
  // removes all listeners at once.
  const optionen = { signal, capture: true, passive: true };
  let ziehtSeitMs: number | null = null;
  // nimmWelt3dLeistung leaves out images whose gap contains this moment, since a pause of the page
  // would otherwise look like a stutter.
  const wechsle = () => {
    aufnahme.letzterSichtwechselMs = performance.now();
  };
  document.addEventListener("click", ({ target }) => merkeEreignis("klick", { was: nenneElement(target) }), optionen);
  document.addEventListener(
    "keydown",
    ({ key, target }) => {
      // Inside typing fields the key is replaced by a fixed word, so typed text does not reach the
      // recording.
      const tippt = target instanceof Element && target.closest(TIPPFELDER) !== null;
      merkeEreignis("taste", { taste: tippt ? "(Eingabe)" : key });
    },
    optionen,
  );
  document.addEventListener(
    "pointerdown",
    ({ target }) => {
      // A press outside the scene clears the start, so the following pointerup reports no drag.
      ziehtSeitMs = target instanceof Element && target.closest(SZENE) ? performance.now() : null;
    },
    optionen,
  );
  document.addEventListener(
    "pointerup",
    () => {
      if (ziehtSeitMs !== null) merkeEreignis("ziehen", { ms: aufZehntel(performance.now() - ziehtSeitMs) });
      ziehtSeitMs = null;
    },
    optionen,
  );
  document.addEventListener(
    "visibilitychange",
    () => {
      wechsle();
      merkeEreignis("sichtbar", { ja: document.visibilityState === "visible" });
    },
    optionen,
  );
  for (const [name, fokus] of [
    ["focus", true],
    ["blur", false],
  ] as const) {
    // Ohne `capture`: sonst meldete sich jedes Eingabefeld.
    window.addEventListener(
      name,
      () => {
        wechsle();
        merkeEreignis("fenster", { fokus });
      },
      { signal },
    );
  }
}

/** Misst bis zum Ruf der Antwort. */
export function starteFuehler(): () => void {
  const eingaben = new AbortController();
  hoereEingaben(eingaben.signal);
  // Each sensor starts right here and leaves its own ending in the list.
  const enden = [beobachteLangeBilder(), missLeerlauf(), () => eingaben.abort()];
  return () => {
    for (const beende of enden) beende();
  };
}
