// Erkennt beim nächsten Start, dass ein Laden nie fertig wurde (die Seite starb dabei). Steht als Text in der
// Seite und läuft vor jedem Modul; darum kommt hier kein Import vor und kein Fehler heraus.

declare global {
  interface Window {
    /** false, sobald die Landschaft fertig geladen ist */
    __ferrovaneLaedt?: boolean;
  }
}

const TAKT_MS = 5000;
const TOT_NACH_MS = 20000;

export function Ladewache(): void {
  try {
    if (navigator.userAgent.includes("FerrovanePruefung") && !new URLSearchParams(location.search).has("speicherwache"))
      return;
    let tab = sessionStorage.getItem("ferrovane:tab-laedt") ?? "";
    if (!tab) {
      tab = Math.random().toString(36).slice(2, 10).padEnd(8, "0");
      sessionStorage.setItem("ferrovane:tab-laedt", tab);
    }
    const letzter = (localStorage.getItem("ferrovane:laedt") ?? "").split(":");
    if (letzter[0] && (letzter[0] === tab || Date.now() - Number(letzter[1]) > TOT_NACH_MS)) {
      localStorage.setItem("ferrovane:laden-abgebrochen", String(Date.now()));
      localStorage.removeItem("ferrovane:laden-schonend-gesetzt");
    }
    const schlage = () => {
      try {
        if (window.__ferrovaneLaedt !== false && document.visibilityState === "visible")
          localStorage.setItem("ferrovane:laedt", `${tab}:${Date.now()}`);
      } catch {}
    };
    const raeume = () => {
      try {
        if (localStorage.getItem("ferrovane:laedt")?.split(":")[0] === tab) localStorage.removeItem("ferrovane:laedt");
      } catch {}
    };
    schlage();
    setInterval(schlage, TAKT_MS);
    document.addEventListener("visibilitychange", () =>
      document.visibilityState === "visible" ? schlage() : raeume(),
    );
    window.addEventListener("pagehide", raeume);
    window.addEventListener("pageshow", schlage);
  } catch {}
}
