// Der Leistungsmonitor liegt offen auf der Seite, sobald sein Programm geladen ist.
const SPEICHER = "ferrovane:leistungsanzeige";

interface Monitor {
  an: (anzeige?: boolean, senden?: boolean) => void;
  aus: () => void;
  istAn: () => boolean;
}

export interface Leistungsanzeige {
  an: boolean;
  setze: (an: boolean) => void;
}

export function leistungsanzeige(): Leistungsanzeige | null {
  const { ferrovaneLeistung: monitor } = globalThis as { ferrovaneLeistung?: Monitor };
  if (!monitor) return null;
  return {
    an: monitor.istAn(),
    setze: (an) => {
      try {
        if (an) localStorage.setItem(SPEICHER, "1");
        else localStorage.removeItem(SPEICHER);
      } catch {
        // Dann gilt es bis zum Neuladen.
      }
      if (an) monitor.an(true, false);
      else monitor.aus();
    },
  };
}
