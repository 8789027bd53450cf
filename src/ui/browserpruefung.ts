// Steht als Text in der Seite und läuft vor allem anderen; ein alter Browser muss es lesen können. Darum kommt hier kein
// Import vor und nichts, was jünger ist als Funktionspfeile.

const ZU_ALT =
  "Dieser Browser ist zu alt für Ferrovane. Es spielt in Safari ab 16.4 (iPhone und iPad ab iOS 16.4), in Firefox ab 128 und in Chrome und Edge ab 111.";

/** Stellvertretend für alles, was das Spiel braucht: Safari fehlt eines bis 16.3, Firefox bis 125, Chrome bis 110. */
const kannSpielen = () =>
  "DecompressionStream" in window &&
  CSS.supports("color", "color-mix(in srgb, red, blue)") &&
  CSS.supports("zoom", "2");

/** Zu alten Browsern sagt die Seite, was sie brauchen, statt mitten im Programm zu scheitern. */
export function pruefeBrowser(): void {
  if (kannSpielen()) return;
  // Was in der Seite noch folgt, kommt nicht mehr, auch keine Schriften und Farben.
  window.stop();
  const seite = document.createElement("body");
  seite.style.cssText =
    "margin:0;padding:15vh 24px;background:#16302a;color:#f4ecd8;font:20px/1.5 Georgia,serif;text-align:center";
  const satz = document.createElement("p");
  satz.style.cssText = "max-width:32em;margin:auto";
  satz.textContent = ZU_ALT;
  seite.appendChild(satz);
  document.body = seite;
}
