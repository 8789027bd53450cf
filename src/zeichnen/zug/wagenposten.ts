// Liest den Text, in dem das Spiel und die Mitspieler einen Zug beschreiben.
import { istGueterwagenArt } from "../../zug/wagen/wagenliste.ts";

/** Gleiche Wagen hintereinander. */
export interface Wagenposten {
  /** Ware oder Fahrzeug, mit "^BH" dahinter, wenn der Wagen ein Bremserhaus trägt */
  gut: string;
  anzahl: number;
  kisten?: { gut: string; kisten: number }[];
  posten?: { gut: string; menge: number }[];
}

const MIT_HAUS = "^BH";
const LEERWAGEN = "Leerwagen:";
const POSTEN = "Posten=";
const KISTEN = "Kisten=";

const zahlOderNull = (text: string | undefined) => (Number.isFinite(Number(text)) ? Number(text) : 0);

function lesePaare(text: string): [gut: string, zahl: number][] {
  return text.split("+").flatMap((paar) => {
    const [gut, zahl] = paar.split("*");
    return gut && zahlOderNull(zahl) > 0 ? [[gut, Number(zahl)] as [string, number]] : [];
  });
}

/** Ein einzelner Wagen, also ohne Anzahl dahinter. */
export function leseWagen(wagen: string): Wagenposten {
  const haus = wagen.endsWith(MIT_HAUS) ? MIT_HAUS : "";
  const text = wagen.slice(0, wagen.length - haus.length);
  if (text.startsWith(POSTEN)) {
    const posten = lesePaare(text.slice(POSTEN.length)).map(([gut, menge]) => ({ gut, menge }));
    return { gut: (posten[0]?.gut ?? "") + haus, anzahl: 1, posten };
  }
  if (text.startsWith(KISTEN)) {
    const kisten = lesePaare(text.slice(KISTEN.length)).map(([gut, zahl]) => ({ gut, kisten: zahl }));
    return { gut: (kisten[0]?.gut ?? "") + haus, anzahl: 1, kisten };
  }
  const geladen = zahlOderNull(text.split(":")[1]);
  if (text.startsWith("Mastwagen")) return { gut: "Mast", anzahl: 1, posten: [{ gut: "Mast", menge: geladen }] };
  if (text.startsWith("Trommelwagen")) {
    return { gut: "Drahttrommel", anzahl: 1, posten: [{ gut: "Drahttrommel", menge: Math.ceil(geladen) }] };
  }
  // Die Art gerät in die Zeichnung, und der Text kann von einem Mitspieler stammen.
  const unbekannt = text.startsWith(LEERWAGEN) && !istGueterwagenArt(text.slice(LEERWAGEN.length));
  return { gut: (unbekannt ? `${LEERWAGEN}gedeckt` : text) + haus, anzahl: 1 };
}

export function leseWagenposten(posten: string): Wagenposten {
  const trenner = posten.lastIndexOf(":");
  const anzahl = trenner < 0 ? Number.NaN : Number(posten.slice(trenner + 1) || Number.NaN);
  return Number.isFinite(anzahl) ? { ...leseWagen(posten.slice(0, trenner)), anzahl } : leseWagen(posten);
}

export const leseLadung = (ladung: string): Wagenposten[] => (ladung ? ladung.split(",").map(leseWagenposten) : []);
